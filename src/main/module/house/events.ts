/** Another piece is previewed, or none any more. */
export const FURNITURE_PREVIEWED = 628;
/** The own house's data have come. */
export const OWN_HOUSE_ARRIVED = 629;
/** The placement screen has closed. */
export const PLACEMENT_CLOSED = 631;
/** A piece of furniture has come, or a housekeeper. */
export const HOUSE_FURNISHED = 632;
/** The partner's requests. */
export const REQUESTS_CHANGED = 633;
/** Another house is shown, or the same one anew. */
export const HOUSE_SHOWN = 635;
/** The player goes to a friend's house. */
export const FRIEND_VISIT_BEGAN = 637;
/** The new pieces of a category have been looked at. */
export const NEW_PIECES_SEEN = 638;
/** What stands in the own house, or which housekeeper works. */
export const FURNITURE_PLACED = 639;
/** A panel of the house is to open: with 13 the partner's requests, else the placement screen. */
export const HOUSE_PANEL_WANTED = 643;
export const KEEPER_RAISED = 646;
/** Level or furniture of the own house. */
export const HOUSE_CHANGED = 776;
export const VISITORS_CHANGED = 778;
/** The furniture of the shown house, which is another's. */
export const SHOWN_FURNITURE_CHANGED = 780;
/** A panel of the house has closed: its buttons show again. */
export const HOUSE_PANEL_CLOSED = 846;
export const HOUSE_LEVEL_APPLIED = 852;
