// These four are posted on `bDragonModel`.

/** True when the black dragon comes or is attacked, false when it goes. */
export const DRAGON_FIGHT_CHANGED = 320;
/** A tap may have ended the automatic fight. */
export const DRAGON_AUTO_CHANGED = 321;
export const DRAGON_OWNER_CHANGED = 322;
/** With what happened: somebody has hurt it badly. */
export const DRAGON_WOUNDED = 323;

/** With `bDragonModel`: the damage of all, or the player's own. */
export const DRAGON_HURT_CHANGED = 324;
export const HATE_CHANGED = 325;

export const CITY_HURT_CHANGED = 468;
export const CITY_AUTO_CHANGED = 470;
/** The attacks of the day, or what is known of them. */
export const CITY_ATTACKS_CHANGED = 'city.attacks';
