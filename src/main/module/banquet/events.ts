/** The banquet of the shown house. */
export const BANQUET_CHANGED = 777;
/** It has come to its end while the player was looking. */
export const BANQUET_ENDED = 784;
