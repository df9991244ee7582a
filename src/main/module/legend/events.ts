/** What can be forged, upgraded or put on has been worked out again. */
export const LEGEND_CHANGED = 'legend.changed';
/** With the id of the new piece. */
export const LEGEND_FORGED = 'legend.forged';
export const COMPOSE_MARKS_CHANGED = 375;
export const EQUIP_RESOLVED = 493;
/** With the suit's id and the part. */
export const SUIT_PIECE_ACTIVATED = 886;
export const SUIT_MARKS_CHANGED = 887;
