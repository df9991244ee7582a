/** Sign-up and teams. */
export const LEAGUE_TEAMS_CHANGED = 983;
/** The schedule, or the player's matches. */
export const LEAGUE_MATCHES_CHANGED = 985;
/** A goddess was tapped in the team editor; with her id. */
export const LEAGUE_GODDESS_TAPPED = 987;
export const LEAGUE_PURCHASES_CHANGED = 988;
/** With the ranking. */
export const LEAGUE_RANKS_ARRIVED = 989;
/** The team editor has changed its copy of the teams. */
export const LEAGUE_TEAMS_EDITED = 993;
/** Pairings, bets or results. */
export const LEAGUE_GUESSES_CHANGED = 'league.guessesChanged';
/** A fight of the league is to be replayed; with its report. */
export const LEAGUE_FIGHT_ARRIVED = 'league.fightArrived';
