/** The jewelry in the bag has changed. */
export const JEWELRY_CHANGED = 61;
/** A row of the replace popup has asked the server. */
export const JEWELRY_REQUESTED = 98;
export const WORN_JEWELRY_CHANGED = 99;

/** Posted by a row of the wear popup, up through its parents, with its data. */
export const EQUIP_WANTED = 969;
export const CASTING_MATERIALS_CHANGED = 970;
/** It is known anew what can be cast. */
export const CASTING_MARKS_CHANGED = 971;
/** The store of equipment has changed. */
export const GODDESS_EQUIPS_CHANGED = 976;
/** With the id of the new piece. */
export const EQUIP_CAST = 978;
/** With whether it succeeded. */
export const EQUIP_REFINED = 'goddessGear.refined';
/** With what the pieces left. */
export const EQUIPS_SPLIT = 'goddessGear.split';
