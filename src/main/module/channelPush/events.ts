/** The push service has answered. Posted with the kinds of messages that are switched off, joined by commas. */
export const PUSH_STATE_READ = 919;
export const REWARD_VIDEOS_CHANGED = 920;
