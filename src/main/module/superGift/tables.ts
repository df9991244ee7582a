import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** Which popup sells a gift bag. `one` has none, and `four` is a further kind of `three`. */
export const UITypeSuperGift = { zone: 0, one: 1, two: 2, three: 3, four: 4, rune: 5 } as const;

export interface SpecialGiftBagRow extends Row {
  /** 1 for a bag that is in use. */
  readonly switch: number;
  /** The one platform that has it; 0 for all. */
  readonly operatorId?: number;
  /** The order by which it is paid for. */
  readonly rechargeId?: number;
  readonly limit?: number;
  /** What brings it: several numbers, joined by commas. */
  readonly conditionType?: string | number;
  readonly UIType?: number;
  readonly sort?: number;
  readonly icon?: string;
  readonly areaType?: number;
  readonly name: string;
  /** An animation on its button, in place of the icon. */
  readonly mainEffect?: string;
  readonly msg: string;
  readonly reward: CostSource;
  /** Two animations in the popup: what is on offer, and what lies behind that. */
  readonly showRes?: string;
  readonly addEff?: string;
  /** The effect that the popup can preview. */
  readonly skillId?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    specialGiftBag: SpecialGiftBagRow;
  }
}

/** What the player has to raise: his combat power, or the number of his goddesses. */
export const RequiteGiftType = { Power: 1, GoddessNum: 2 } as const;
export type RequiteLine = (typeof RequiteGiftType)[keyof typeof RequiteGiftType];

export interface RequiteGiftRow extends NodeCfg {
  readonly type: RequiteLine;
  /** The combat power or the number of goddesses that it takes. */
  readonly param: number;
  /** The former price. */
  readonly originalCost: CostSource;
  /** 1 for a row that is announced. */
  readonly tips?: number;
}
