/** Posted with the module whose page the trials show. */
export const TRIAL_TAB_CHANGED = 573;
/** The player's dungeons, or what he may still do in them. */
export const DUNGEONS_CHANGED = 'trial.dungeons';
/** The level of the goddess trial, the reward for its last boss, or its switch for quick fights. */
export const GOD_TRIAL_CHANGED = 'trial.goddess';
/** The day's free reward of the goddess trial. */
export const GOD_TRIAL_REWARD = 223;
