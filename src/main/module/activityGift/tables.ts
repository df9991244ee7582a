import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A pack that is free, costs an item or costs money. */
export interface PackCfg extends NodeCfg {
  readonly name?: string;
  /** The packs of festivals have this in place of `reward`. */
  readonly giftReward?: CostSource;
  /** The picture of the panel; only the first row has it. */
  readonly res?: string;
  /** Its worth in percent, under one of these names. */
  readonly gifValue?: number;
  readonly rebateShow?: number;
  /** The opening's packs have these in place of `cost` and `giftRecharge`. */
  readonly price?: CostSource;
  readonly rechargeId?: number;
}

export interface LimitGiftCfg extends NodeCfg {
  readonly name: string;
  readonly rechargeId: number;
  /** The key of its first pair is the former price, in whole yuan. */
  readonly originalCost?: CostSource;
  /** On the first row: 1 when the gifts can be had anew each week. */
  readonly refresh?: number;
}

export interface DirectGiftCfg extends NodeCfg {
  readonly name?: string;
  /** Its worth in diamonds, of which a cent buys one. */
  readonly gifValue?: number;
}

export interface TimeGiftCfg extends NodeCfg {
  /** What shows it off: an effect, or else a picture. */
  readonly resEffect?: string;
  readonly res?: string;
}

export interface RookieCfg extends NodeCfg {
  readonly rechargeId: number;
  /** Its worth in percent. */
  readonly rebate: number;
  /** The day of the activity from which it is sold. */
  readonly day: number;
  /** Pictures, without their ending. */
  readonly showItem?: string;
  readonly title?: string;
}

export interface RebateCfg extends NodeCfg {
  readonly giftReward: CostSource;
  /** The points that come with it, and those that it takes. */
  readonly pointReward?: number;
  readonly point?: number;
  /** In diamonds. */
  readonly cost?: number;
}

/** What the gift bag holds in a round, or one reward that the player can choose. */
export interface ChoiceRow extends Row {
  readonly type: number;
  readonly reward: readonly Pair[];
  readonly round?: number;
  /** The server's day from which it can be chosen. */
  readonly day?: number;
}
export const ChoiceType = { round: 1, choice: 2 } as const;

declare module '#core/tables/config' {
  interface ConfigRows {
    rechargeChoise: ChoiceRow;
  }
}
