/** With the id of the reward whose record has changed; without one where all have come, or what counts for them. */
export const CHANNEL_REWARD_CHANGED = 550;
/** Which modules drop down from the grouping button has been worked out again. */
export const CHANNEL_GROUP_CHANGED = 549;
