/** The state of the bay, or whether it is open. */
export const BAY_VIEW_CHANGED = 598;
/** Posted with the guild's ships of today; also when those that can be reserved have changed. */
export const BAY_SHIPS_CHANGED = 599;
/** Posted with the ships that can be plundered. */
export const BAY_PREY_CHANGED = 600;
/** The sailing of a ship that the player has escorted is over. */
export const BAY_VOYAGE_ENDED = 604;
/** The player's points, plunders or purchases. */
export const BAY_PERSONAL_CHANGED = 605;
/** Posted with the voyage of the player's ship, nothing without one. */
export const BAY_VOYAGE_ARRIVED = 607;
/** Posted with the ship that the player has picked. */
export const BAY_SHIP_AIMED = 608;
/** Posted with the message that tells what a shot has done. */
export const BAY_SHOT_SETTLED = 609;
/** Posted with the id of the guild whose ship is fired at. */
export const BAY_SHELL_FIRED = 610;
export const BAY_RESERVATION_CHANGED = 611;
export const BOAT_TASK_CHANGED = 612;
export const BAY_LOGS_ARRIVED = 'treasureBay.logs';
export const BAY_RANKS_ARRIVED = 'treasureBay.ranks';

/** For things that count for the repair of the ship and have no event of their own. */
export const BOAT_STEP_DONE = 248;
