/** The jewelry in the bag has changed. */
export const JEWELRY_CHANGED = 61;
/** A row of the replace popup has sent its request, so that the popup can close. */
export const JEWELRY_REQUESTED = 98;
export const WORN_JEWELRY_CHANGED = 99;

/** A row of the wear popup posts this up through its parents. Argument: the row's data. */
export const EQUIP_WANTED = 969;
export const CASTING_MATERIALS_CHANGED = 970;
/** The red dots for casting were updated. */
export const CASTING_MARKS_CHANGED = 971;
/** The store of equipment has changed. */
export const GODDESS_EQUIPS_CHANGED = 976;
/** Argument: the id of the new piece. */
export const EQUIP_CAST = 978;
/** Argument: whether the refining succeeded. */
export const EQUIP_REFINED = 'goddessGear.refined';
/** Argument: the materials that the recycled pieces gave. */
export const EQUIPS_SPLIT = 'goddessGear.split';
