export const TAROT_RANKS_ARRIVED = 879;
/** The rewards that the player can claim have changed. */
export const TAROT_REWARDS_CHANGED = 880;
export const TAROT_TEAM_CHANGED = 881;
/** Floors, open days or today's reward have changed. */
export const TAROT_MODES_CHANGED = 'tarotRealm.modesChanged';
export const TAROT_FIGHT_BEGUN = 'tarotRealm.fightBegun';
