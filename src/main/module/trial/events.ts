/** The trials show another page. Argument: the module of the page. */
export const TRIAL_TAB_CHANGED = 573;
/** The server has sent the player's records of the trial dungeons. */
export const DUNGEONS_CHANGED = 'trial.dungeons';
/** The server has sent the state of the goddess trial: its level, rewards and switch for quick fights. */
export const GOD_TRIAL_CHANGED = 'trial.goddess';
/** The state of the day's free reward in the goddess trial has changed. */
export const GOD_TRIAL_REWARD = 223;
