/** Posted with the module whose page the trials show. */
export const TRIAL_TAB_CHANGED = 573;
/** The server has sent the player's records of the trial dungeons. */
export const DUNGEONS_CHANGED = 'trial.dungeons';
/** The server has sent the state of the goddess trial: its level, rewards and switch for quick fights. */
export const GOD_TRIAL_CHANGED = 'trial.goddess';
/** The day's free reward of the goddess trial. */
export const GOD_TRIAL_REWARD = 223;
