import type { Pair } from '#core/tables/config';
import type { GridCfg } from '#core/items/GridModel';
import type { Row } from '#core/tables/Table';
import { PaySource } from '#activity/ActivityType';
import type { RankCfg } from '#activity/records/ranks';
import type { NodeCfg } from '#activity/records/rows';

/** The board's operations: the first number of its request. */
export const BoardOp = { one: 2, ten: 3, explore: 4, useItem: 5 } as const;
/** The most rolls that can be made at once. */
export const MAX_ROLLS = 10;

/**
 * The privilege card as an offer for real money: `source` and `id` name it, `orderKey` is the constant with its order.
 */
export const PRIVILEGE = { source: PaySource.speedTurn, id: 1, orderKey: 7107 } as const;

/** The kind of an adventure decides which part of the popup shows it. */
export const AdventureKind = { payment: 1, power: 2, answer: 3, gift: 4 } as const;
/** The currency of a payment. */
export const SpeedEventType = { gold: 1, goddessCoin: 2, actIntegral: 3 } as const;

/** A cell of the board. */
export interface BoardCfg extends NodeCfg {
  readonly pos: number;
  readonly itemName: string;
  readonly rewardKv: readonly Pair[];
  /** The counts to which the cell's goods can rise. */
  readonly improveList?: readonly number[];
  /** The quality in which the goods are shown, for each count of `improveList`. */
  readonly qualityList?: readonly number[];
}

/** A cell of the mall. */
export interface MallCfg extends NodeCfg {
  readonly tab: number;
  readonly grid: number;
  /** The cells that a purchase opens, separated by commas. */
  readonly pos?: string;
  readonly limit: number;
  readonly priceKv: readonly Pair[];
  /** 2 for a card, which `condition` names. */
  readonly type?: number;
}
export const CARD_GOODS = 2;

/** An exchange of cards for an item. A row without an item opens the tab of the next card instead. */
export interface CardShopCfg extends NodeCfg {
  readonly tab: number;
  readonly limit: number;
  readonly item?: string;
  readonly unlockItem?: number;
  readonly price: string;
  readonly priceKv: readonly Pair[];
}

/** A range of places, or an extra reward for a range: players who hold it get the reward from `limit` points on. */
export interface SpeedRankCfg extends RankCfg {
  readonly rankReward: string;
  readonly num?: number;
  /** The range of places that an extra reward belongs to. */
  readonly extraOf?: string;
}

/** An adventure on the board. */
export interface SpeedEventRow extends Row {
  readonly icon: string;
  /** Set if the adventure ends after some time. */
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

/** An item that gives rolls. */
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
