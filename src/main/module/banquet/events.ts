/** A dish was selected or deselected for a banquet. */
export const DISH_CHOSEN = 772;
/** All dishes were chosen with one tap. */
export const DISHES_FILLED = 773;
/** The guest of a seat has changed. Posted with the seat's number. */
export const GUEST_CHOSEN = 774;
/** All seats were filled with one tap. */
export const GUESTS_FILLED = 775;
/** The banquet of the shown house has changed. */
export const BANQUET_CHANGED = 777;
/** The countdown of the present banquet is over. */
export const BANQUET_ENDED = 784;
/** The list of banquets has to show the bubble with the rewards for everybody. Posted with the banquet's row. */
export const TICKS_WANTED = 787;
/** The list of banquets has to hide the bubble with the rewards. */
export const TICKS_UNWANTED = 788;
/** The player's dishes have changed. */
export const DISHES_CHANGED = 'banquet.dishes';
/** The player has held a banquet, or a new day has begun: the number that he may still hold has changed. */
export const BANQUETS_LEFT_CHANGED = 'banquet.left';
