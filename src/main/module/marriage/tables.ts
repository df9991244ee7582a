import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface RingRow extends Row {
  /** The best quality is 5. */
  readonly quality: number;
  readonly prop: string;
  /** The first pair is the price. */
  readonly cost: readonly Pair[];
  readonly skillid: number;
}
export interface RingLevelRow extends Row {
  readonly level: number;
  readonly prop: string;
  /** Points needed for the next level. Each `item` gives one. */
  readonly cost: number;
  readonly item: number;
}
/** An achievement of couples. The rows of a type follow each other. */
export interface CoupleAchievementRow extends Row {
  readonly type: number;
  readonly need: number;
  readonly name: string;
  readonly desc: string;
  readonly reward: readonly Pair[];
  /** The module that the achievement's button opens. */
  readonly moduleID?: number;
}
export interface CoupleGiftRow extends Row {
  /** The recharge that the couple needs, in yuan. */
  readonly needNumber: number;
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    marriageRing: RingRow;
    marriageringLevel: RingLevelRow;
    marriageActive: CoupleAchievementRow;
    marriageRechargeAcc: CoupleGiftRow;
  }
}

/** Rows of `common`. */
export const MarriageConst = {
  gifts: 6103,
  giftPrices: 6104,
  usualBlessing: 6111,
  longestBlessing: 6112,
  /** Names, heads and texts of the system's blessings. */
  systemNames: 6113,
  systemHeads: 6114,
  systemTexts: 6115,
  regardGift: 6132,
  rose: 6133,
  regardAchievement: 6135,
  longestDeclaration: 6160,
} as const;

/** Rows of `sysMSG`. */
export const MarriageText = {
  wedding: 20_413,
  rosesFrom: 20_421,
  rosesTo: 20_422,
  declarations: [20_606, 20_607, 20_608],
  married: 20_609,
  engaged: 20_610,
} as const;
