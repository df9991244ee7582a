export const ISLAND_MONSTERS_CHANGED = 952;
/** With the time at which he came, and his goods. */
export const MERCHANT_CHANGED = 953;
export const ISLAND_MONSTER_FELL = 954;
export const ISLAND_RANKS_CHANGED = 956;
export const ISLAND_HURT_CHANGED = 957;
/** He shows his goods; with the same as `MERCHANT_CHANGED`. */
export const MERCHANT_OFFERS = 'petisland.merchantOffers';
