/** The server has sent all abyss equipment, after the login or a reconnection. */
export const ABYSS_LOADED = 556;
export const ABYSS_BAG_CHANGED = 557;
/** The worn pieces have changed. Posted with all of them, by part. */
export const ABYSS_WORN_CHANGED = 558;
/** Materials were fed to the star of a worn piece. Posted with true if the star has risen. */
export const ABYSS_STAR_FED = 559;
export const INSCRIPTIONS_CHANGED = 563;
/** Inscriptions were fused, with or without success. Posted with `{ success, box }`. */
export const INSCRIPTIONS_FUSED = 564;
export const INSCRIPTION_PAGE_CHANGED = 566;
export const INSCRIPTION_SOCKETED = 567;
export const ABYSS_HOLE_OPENED = 568;
/** The player wants to choose an inscription for a hole. Posted with the `AbyssHoleRow`. */
export const ABYSS_HOLE_WANTED = 569;
/** The player has seen the page that fuses inscriptions, so its red dot goes out. */
export const INSCRIPTION_COMPOSE_SEEN = 570;
/** Inscriptions were resolved. Posted with the items that the player got for them. */
export const INSCRIPTIONS_RESOLVED = 'abyss.inscriptionsResolved';
export const STAR_ITEMS_CHANGED = 'abyss.starItemsChanged';
/** The worn-set page was shown for the first time since the login. */
export const ABYSS_FIRST_SHOWN = 'abyss.firstShown';
