import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** The popup that sells a gift bag. `one` has no popup, `four` uses that of `three`. */
export const UITypeSuperGift = { zone: 0, one: 1, two: 2, three: 3, four: 4, rune: 5 } as const;

export interface SpecialGiftBagRow extends Row {
  /** 1 if the bag is sold. */
  readonly switch: number;
  /** The only platform that sells the bag; 0 for all. */
  readonly operatorId?: number;
  /** The order id of the payment. */
  readonly rechargeId?: number;
  readonly limit?: number;
  /** The conditions that bring the bag, as numbers joined by commas. */
  readonly conditionType?: string | number;
  readonly UIType?: number;
  readonly sort?: number;
  readonly icon?: string;
  readonly areaType?: number;
  readonly name: string;
  /** An animation that replaces the button's icon. */
  readonly mainEffect?: string;
  readonly msg: string;
  readonly reward: CostSource;
  /** The animation of the offer in the popup. */
  readonly showRes?: string;
  /** The animation behind the offer. */
  readonly addEff?: string;
  /** The skill that the popup can preview. */
  readonly skillId?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    specialGiftBag: SpecialGiftBagRow;
  }
}

/** Gifts for reaching a power, and gifts for owning a number of goddesses. */
export const RequiteGiftType = { Power: 1, GoddessNum: 2 } as const;
export type RequiteLine = (typeof RequiteGiftType)[keyof typeof RequiteGiftType];

export interface RequiteGiftRow extends NodeCfg {
  readonly type: RequiteLine;
  /** The power or the number of goddesses to reach. */
  readonly param: number;
  /** The original price. */
  readonly originalCost: CostSource;
  /** 1: a popup announces the gift when the player has reached its goal. */
  readonly tips?: number;
}
