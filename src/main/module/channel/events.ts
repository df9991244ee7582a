/** With reward id. */
export const CHANNEL_REWARD_CHANGED = 550;
