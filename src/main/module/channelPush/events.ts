/** With the kinds of push messages that are switched off, joined by commas. */
export const PUSH_STATE_READ = 919;
export const REWARD_VIDEOS_CHANGED = 920;
