/** The state of rewards has changed. Posted with the id of the reward, or without one if all may have changed. */
export const CHANNEL_REWARD_CHANGED = 550;
/** The modules in the drop-down panel may have changed. */
export const CHANNEL_GROUP_CHANGED = 549;
