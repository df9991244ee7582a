/** The state of the bay has changed, or the bay has opened or closed. */
export const BAY_VIEW_CHANGED = 598;
/** Today's ships of the guild, or those that can be reserved, have changed. Argument: today's ships. */
export const BAY_SHIPS_CHANGED = 599;
/** The ships that can be plundered have changed. Argument: these ships. */
export const BAY_PREY_CHANGED = 600;
/** The voyage of a ship that the player has escorted is over. */
export const BAY_VOYAGE_ENDED = 604;
/** The player's points, plunders or purchases have changed. */
export const BAY_PERSONAL_CHANGED = 605;
/** The server has sent the present voyage of the player's ship. Argument: the voyage, if there is one. */
export const BAY_VOYAGE_ARRIVED = 607;
/** The player has picked a ship as the cannon's target. Argument: the ship. */
export const BAY_SHIP_AIMED = 608;
/** The server has settled a shot. Argument: the message with its result. */
export const BAY_SHOT_SETTLED = 609;
/** A shell is fired at a ship. Argument: the id of the guild that owns the ship. */
export const BAY_SHELL_FIRED = 610;
export const BAY_RESERVATION_CHANGED = 611;
export const BOAT_TASK_CHANGED = 612;
export const BAY_LOGS_ARRIVED = 'treasureBay.logs';
export const BAY_RANKS_ARRIVED = 'treasureBay.ranks';

/** The player has done something that counts for the repair of the ship and has no event of its own. */
export const BOAT_STEP_DONE = 248;
