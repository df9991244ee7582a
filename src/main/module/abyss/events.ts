/** The server has told everything, at the login and whenever the connection comes back. */
export const ABYSS_LOADED = 556;
export const ABYSS_BAG_CHANGED = 557;
/** Posted with the whole worn set by part. */
export const ABYSS_WORN_CHANGED = 558;
/** Posted with whether the star rose. */
export const ABYSS_STAR_FED = 559;
export const INSCRIPTIONS_CHANGED = 563;
/** Posted with `{ success, box }`. */
export const INSCRIPTIONS_FUSED = 564;
export const INSCRIPTION_PAGE_CHANGED = 566;
export const INSCRIPTION_SOCKETED = 567;
export const ABYSS_HOLE_OPENED = 568;
/** The player wants to choose an inscription; with the row of the hole. */
export const ABYSS_HOLE_WANTED = 569;
/** The page that fuses inscriptions was seen, which puts its dot out. */
export const INSCRIPTION_COMPOSE_SEEN = 570;
/** Posted with the items received. */
export const INSCRIPTIONS_RESOLVED = 'abyss.inscriptionsResolved';
export const STAR_ITEMS_CHANGED = 'abyss.starItemsChanged';
/** The worn-set page was shown for the first time since the login. */
export const ABYSS_FIRST_SHOWN = 'abyss.firstShown';
