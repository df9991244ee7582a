export const ISLAND_MONSTERS_CHANGED = 952;
/** Arguments: the time at which the merchant came, his goods. */
export const MERCHANT_CHANGED = 953;
export const ISLAND_MONSTER_FELL = 954;
export const ISLAND_RANKS_CHANGED = 956;
export const ISLAND_HURT_CHANGED = 957;
/** The merchant opens his shop. Arguments as of `MERCHANT_CHANGED`. */
export const MERCHANT_OFFERS = 'petisland.merchantOffers';
