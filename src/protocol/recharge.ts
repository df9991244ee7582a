import type { byte, int, long } from './wire.ts';

/** A tier of the first-purchase offer. `state` is 0 until it is bought, 1 until its reward is claimed, then 2. */
export interface FirstTierInfo {
  id: int;
  state: byte;
}
/** The current period of the daily or weekly packs, and the group of packs on sale. */
export interface PackPeriod {
  type: int;
  group: int;
  endTime: long;
}
export interface PackCount {
  id: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of the recharge rewards, which changes each day. */
    c_3901(): void;
    /** Claims the reward of a first-purchase tier. */
    c_3904(tierId: int): void;
    /** Claims a free pack. */
    c_8903(packId: int): void;
    /** Asks which gifts are recommended now. */
    c_8904(): void;
    /** Pays for goods with a voucher. `param` and `orderId` are those of the offer. */
    c_9600(goodsId: int, param: int, orderId: int): void;
  }

  interface Answers {
    /** `firstTime` is 0 until the player has recharged for the first time. */
    n_3902: { firstTime: int };
    /**
     * `bought` are the store's goods that the player has bought: only the first purchase of each brings double
     * diamonds.
     */
    n_3903: { bought: int[]; tiers: FirstTierInfo[] | null };
    n_8900: { periods: PackPeriod[] | null };
    /** How often packs and recommended gifts were bought or claimed in their periods. */
    n_8902: { packs: PackCount[] | null; recommended: PackCount[] | null };
    n_8905: { ids: int[]; endTime: long };
    /**
     * The gift bag whose reward the player selects: it opens at `nextTime`, and `select` is 0 until he has selected
     * one.
     */
    n_8906: { nextTime: long; round: int; select: int };
  }
}
