// These four are posted on `bDragonModel`.

/** Posted with true when the black dragon comes or is attacked, and with false when it goes. */
export const DRAGON_FIGHT_CHANGED = 320;
/** The automatic mode may have changed. */
export const DRAGON_AUTO_CHANGED = 321;
export const DRAGON_OWNER_CHANGED = 322;
/** Somebody has brought the dragon's life below a mark. Posted with the server's message. */
export const DRAGON_WOUNDED = 323;

/** The damage ranking or the player's own damage has changed. Posted with `bDragonModel`. */
export const DRAGON_HURT_CHANGED = 324;
export const HATE_CHANGED = 325;

export const CITY_HURT_CHANGED = 468;
export const CITY_AUTO_CHANGED = 470;
/** The attacks of the day, their damage ranking or their drops have arrived. */
export const CITY_ATTACKS_CHANGED = 'city.attacks';
