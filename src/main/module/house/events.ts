/** The previewed piece of furniture has changed. */
export const FURNITURE_PREVIEWED = 628;
/** The data of the own house have arrived. */
export const OWN_HOUSE_ARRIVED = 629;
/** The placement screen has closed. */
export const PLACEMENT_CLOSED = 631;
/** The player has a new piece of furniture or a new housekeeper. */
export const HOUSE_FURNISHED = 632;
/** The partner's requests for furniture have changed. */
export const REQUESTS_CHANGED = 633;
/** The shown house has changed or was updated. */
export const HOUSE_SHOWN = 635;
/** The player is on his way to a friend's house. */
export const FRIEND_VISIT_BEGAN = 637;
/** The player has looked at the new pieces of a group. */
export const NEW_PIECES_SEEN = 638;
/** The placed furniture or the working housekeeper of the own house has changed. */
export const FURNITURE_PLACED = 639;
/** A panel of the house has to open: see `mainType` of `wedRoom`. */
export const HOUSE_PANEL_WANTED = 643;
export const KEEPER_RAISED = 646;
/** Level or furniture of the own house have changed. */
export const HOUSE_CHANGED = 776;
export const VISITORS_CHANGED = 778;
/** The furniture of another player's house, which is shown, has changed. */
export const SHOWN_FURNITURE_CHANGED = 780;
/** A panel that had taken the place of the buttons has closed. */
export const HOUSE_PANEL_CLOSED = 846;
export const HOUSE_LEVEL_APPLIED = 852;
