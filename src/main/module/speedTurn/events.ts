// Events on `SpeedTurnCtrl.ins`. What they pass stands in brackets.

/** The server has rolled the dice (`RollResult`). */
export const ROLLED = 294;
/** The ranking has arrived (the activity's id). */
export const SPEED_RANK_CHANGED = 295;
/** A cell has better goods now (the cell's index). */
export const CELL_IMPROVED = 298;
/** The server has judged an answer (the adventure's id, the chosen option). */
export const ANSWER_JUDGED = 299;
/** The spirit hands over its finds (the key for `getExplore`, the seconds that it took). */
export const EXPLORED = 'speedTurn.explored';
/** Cards were bought in the open mall (the row, the cards). */
export const MALL_BOUGHT = 'speedTurn.mallBought';

// Events on `observer`.

/** The player's speed items have changed. */
export const SPEED_ITEMS_CHANGED = 303;
/** A card has reached its cell on the board (the cell's index). */
export const CARD_LANDED = 304;
