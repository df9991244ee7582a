/** What can be forged, upgraded or put on has been worked out again. */
export const LEGEND_CHANGED = 'legend.changed';
/** A piece was forged. Comes with its id. */
export const LEGEND_FORGED = 'legend.forged';
export const COMPOSE_MARKS_CHANGED = 375;
export const EQUIP_RESOLVED = 493;
/** A piece of a suit was activated. Comes with the suit's id and the part. */
export const SUIT_PIECE_ACTIVATED = 886;
export const SUIT_MARKS_CHANGED = 887;
