/** A dish was chosen for a banquet, or given up; dishes were chosen all at once. */
export const DISH_CHOSEN = 772;
export const DISHES_FILLED = 773;
/** With a seat: its guest has changed. All seats were filled at once. */
export const GUEST_CHOSEN = 774;
export const GUESTS_FILLED = 775;
/** The banquet of the shown house. */
export const BANQUET_CHANGED = 777;
/** It has come to its end while the player was looking. */
export const BANQUET_ENDED = 784;
/** In the list of banquets: what everybody in the house gets shows beside the selected row, or goes. */
export const TICKS_WANTED = 787;
export const TICKS_UNWANTED = 788;
/** The player's dishes. */
export const DISHES_CHANGED = 'banquet.dishes';
