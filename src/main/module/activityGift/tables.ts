import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** A pack that is free or costs items or money. */
export interface PackCfg extends NodeCfg {
  readonly name?: string;
  /** Used instead of `reward` by packs of festivals. */
  readonly giftReward?: CostSource;
  /** The picture of the panel. Only the first row has it. */
  readonly res?: string;
  /** The value in percent of the price. The name depends on the kind of pack. */
  readonly gifValue?: number;
  readonly rebateShow?: number;
  /** Used instead of `cost` and `giftRecharge` by packs for new servers. */
  readonly price?: CostSource;
  readonly rechargeId?: number;
}

export interface LimitGiftCfg extends NodeCfg {
  readonly name: string;
  readonly rechargeId: number;
  /** The key of the first pair is the original price in yuan. */
  readonly originalCost?: CostSource;
  /** 1 on the first row: the gifts can be bought again each week. */
  readonly refresh?: number;
}

export interface DirectGiftCfg extends NodeCfg {
  readonly name?: string;
  /** The value in diamonds. One diamond costs one cent. */
  readonly gifValue?: number;
}

export interface TimeGiftCfg extends NodeCfg {
  /** The effect or the picture that presents the gift. */
  readonly resEffect?: string;
  readonly res?: string;
}

export interface RookieCfg extends NodeCfg {
  readonly rechargeId: number;
  /** The value in percent of the price. */
  readonly rebate: number;
  /** The activity's day from which the offer is sold. */
  readonly day: number;
  /** Pictures, without their ending. */
  readonly showItem?: string;
  readonly title?: string;
}

export interface RebateCfg extends NodeCfg {
  readonly giftReward: CostSource;
  /** The points that the pack brings, and the points that the player needs for it. */
  readonly pointReward?: number;
  readonly point?: number;
  /** The price in diamonds. */
  readonly cost?: number;
}

/** The fixed rewards of the gift bag in one round, or a reward that the player can choose. */
export interface ChoiceRow extends Row {
  readonly type: number;
  readonly reward: CostSource;
  readonly round?: number;
  /** The server's day from which the reward can be chosen. */
  readonly day?: number;
}
export const ChoiceType = { round: 1, choice: 2 } as const;

declare module '#core/tables/config' {
  interface ConfigRows {
    rechargeChoise: ChoiceRow;
  }
}
