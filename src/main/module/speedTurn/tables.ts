import type { Pair } from '#core/tables/config';
import type { GridCfg } from '#core/items/GridModel';
import type { Row } from '#core/tables/Table';
import type { RankCfg } from '#activity/records/ranks';
import type { NodeCfg } from '#activity/records/rows';

/** What the first number of the board's request asks for. */
export const BoardOp = { one: 2, ten: 3, explore: 4, useItem: 5 } as const;
/** Rolls that go together at most. */
export const MOST_ROLLS = 10;

/** Names the payments for the privilege card, and the card itself among them. */
export const PRIVILEGE = { source: 11, id: 1, orderKey: 7107 } as const;

/** What an adventure is about, and so which part of its popup shows it. */
export const AdventureKind = { payment: 1, power: 2, answer: 3, gift: 4 } as const;
/** The currency of a payment. */
export const SpeedEventType = { gold: 1, goddessCoin: 2, actIntegral: 3 } as const;

/** A cell of the board. */
export interface BoardCfg extends NodeCfg {
  readonly pos: number;
  readonly itemName: string;
  readonly rewardKv: readonly Pair[];
  /** The counts to which its goods can rise, and how each of them looks. */
  readonly improveList?: readonly number[];
  readonly qualityList?: readonly number[];
}

/** A cell of the mall. */
export interface MallCfg extends NodeCfg {
  readonly tab: number;
  readonly grid: number;
  /** The cells that its purchase opens. */
  readonly pos?: string;
  readonly limit: number;
  readonly priceKv: readonly Pair[];
  /** 2 for a card, which `condition` names. */
  readonly type?: number;
}
export const CARD_GOODS = 2;

/** An exchange of cards for an item, or without one for the tab of another card. */
export interface CardShopCfg extends NodeCfg {
  readonly tab: number;
  readonly limit: number;
  readonly item?: string;
  readonly unlockItem?: number;
  readonly price: string;
  readonly priceKv: readonly Pair[];
}

/** Places, or for one of them what is given on top for that many points. */
export interface SpeedRankCfg extends RankCfg {
  readonly rankReward: string;
  readonly num?: number;
  /** The range that a reward on top belongs to. */
  readonly extraOf?: string;
}

/** An adventure on the board. */
export interface SpeedEventRow extends Row {
  readonly icon: string;
  /** Its time is limited. */
  readonly timeLimit?: number;
  readonly eventTitle: string;
  readonly uiType: number;
  readonly eventType?: number;
  /** The price or the goal. */
  readonly param?: number;
  readonly des: string;
  readonly resultDes: string;
  readonly target?: string;
  readonly reward?: readonly Pair[];
  /** The answers of a question; the right one comes first. */
  readonly options?: readonly string[];
}

/** What one of these items adds to the rolls. */
export interface SpeedItemRow extends Row {
  readonly rolls: number;
}

export interface SpecialItemRow extends GridCfg {
  readonly itemType?: number;
  readonly showUi?: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    speedTurnEvent: SpeedEventRow;
    speedTurnItem: SpeedItemRow;
    /** The cards of the turntable. */
    specialItem: SpecialItemRow;
  }
}
