/** Sign-up or saved teams have changed. */
export const LEAGUE_TEAMS_CHANGED = 983;
/** The schedule or the player's matches have changed. */
export const LEAGUE_MATCHES_CHANGED = 985;
/** A goddess was tapped in the team editor (her id). */
export const LEAGUE_GODDESS_TAPPED = 987;
export const LEAGUE_PURCHASES_CHANGED = 988;
/** The final ranking has arrived (its players). */
export const LEAGUE_RANKS_ARRIVED = 989;
/** The team editor has changed its copy of the teams. */
export const LEAGUE_TEAMS_EDITED = 993;
/** Pairings, bets or results have changed. */
export const LEAGUE_GUESSES_CHANGED = 'league.guessesChanged';
/** A match is to be replayed (its report). */
export const LEAGUE_FIGHT_ARRIVED = 'league.fightArrived';
