/** On the controller: a roll has been made, with its `RollResult`. */
export const ROLLED = 294;
/** On the controller, with the activity's id: its ranking has come. */
export const SPEED_RANK_CHANGED = 295;
/** On the controller, with the cell's index: its goods are better now. */
export const CELL_IMPROVED = 298;
/** On the controller, with the adventure's id and the option: the server has judged an answer. */
export const ANSWER_JUDGED = 299;
/** On the controller, with the key and the seconds: the spirit has brought something. */
export const EXPLORED = 'speedTurn.explored';
/** On the controller, with the row and the cards: cards were bought in the mall. */
export const MALL_BOUGHT = 'speedTurn.mallBought';
/** The player's speed items have changed. */
export const SPEED_ITEMS_CHANGED = 303;
/** A card has reached its cell on the board, with the cell's index. */
export const CARD_LANDED = 304;
