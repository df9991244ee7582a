/** The event or its current wish has changed. */
export const LIMIT_SUMMON_CHANGED = 761;
/** The numbers of summons that the player has made have changed. */
export const LIMIT_COUNTS_CHANGED = 763;
/** The whole team of the trial has changed. */
export const TRIAL_TEAM_SET = 765;
export const LIMIT_TRIAL_CHANGED = 766;
/** A goddess was chosen for the trial, or taken out. */
export const TRIAL_LINE_UP_CHANGED = 789;
export const ASSIST_PACKS_CHANGED = 'limitSummon.packs';
