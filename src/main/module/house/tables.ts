import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const HouseStyle = { furniture: 1, keeper: 2 } as const;

/** A piece of furniture or a housekeeper. */
export interface HomeRow extends Row {
  /** Its group: one tab of the shop or of the housekeepers. */
  readonly styleId: number;
  readonly styleName: string;
  /** One of `HouseStyle`. */
  readonly style: number;
  /** Which slots of the house it fits; 0 for housekeepers. */
  readonly type: number;
  readonly name: string;
  readonly quality: number;
  readonly icon: string;
  readonly describe: string;
  /** Two prices to choose from. Without either it isn't for sale. */
  readonly cost: readonly Pair[];
  readonly cost1: readonly Pair[];
  /** A piece's picture in the house; the body of a housekeeper on the map. */
  readonly showRes: string;
  /** Its places, one for each slot: "x,y;x,y". */
  readonly offsetpos: string;
  /** What each level of a housekeeper raises is a formula. */
  readonly prop: string;
  readonly decoration: number;
  /** 1: the shop recommends it. */
  readonly isNew?: number;
  /** In the purchase popup. */
  readonly scale?: number;
  /** What the giver of a gift gets back. */
  readonly returnGive?: readonly Pair[];
  /** The item that stands for the piece in the bag. */
  readonly itemId?: number;

  // Housekeepers.
  readonly sort?: number;
  /** Body and wing in the interface. One without a body can't be hired yet. */
  readonly showRes1?: number;
  readonly showRes2?: number;
  readonly buffId?: number;
  /** 1 shortens tasks, 2 and 3 add money and experience to banquets. */
  readonly buffType?: number;
  /** Formula of the bonus, and its words. */
  readonly buffReward?: number;
  readonly buffDes?: string;
}

/** A level of the house, from 0. */
export interface HomeLevelRow extends Row {
  readonly needDecoration: number;
  readonly prop: string;
  /** The number in the name of its picture. */
  readonly pictureid: number;
  /** What the style of such a house is called. */
  readonly decoration: string;
  /** Picks in gardens a day. */
  readonly rewardNumber: number;
  /** Items a day. */
  readonly itemNumber: number;
  /** Seconds by which tasks are shorter. */
  readonly taskTime: number;
  /** Dishes and special guests of a banquet. */
  readonly foodNum: number;
  readonly guestNum: number;
}

export interface KeeperLevelRow extends Row {
  /** What raises him. */
  readonly item: number;
  /** Formulas of the experience to the next level, and of the decoration that it needs. */
  readonly cost: number;
  readonly needDecoration: number;
}

/** By type of furniture: the nodes of the map on which nobody walks while a piece stands there. */
export interface FootprintRow extends Row {
  readonly coordinate: readonly string[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    marriageHome: HomeRow;
    marriageHomeLevel: HomeLevelRow;
    housekeeperLevel: KeeperLevelRow;
    marriageCoordinate: FootprintRow;
  }
}

/** What a notice of the partner tells of: a gift, or a request. */
export const GIFT_TIP = 12;
export const REQUEST_NOTICE = 13;

/** Kinds of records in the log of gifts: pieces given and received, and wishes refused by the player or by his partner. */
export const GiftRecord = { given: 1, received: 2, refused: 3, wasRefused: 4 } as const;

export const HouseRed = {
  house: 247,
  logs: 248,
  requests: 249,
  newPieces: 250,
  gate: 253,
  tasks: 310,
  achievements: 312,
  shop: 313,
  banquet: 315,
  keepers: 327,
  boss: 369,
  garden: 372,
  level: 377,
} as const;

export const HOUSE_MONEY = 1209;

/** Rows of `common`. */
export const HouseConst = {
  /** The pieces of the ceremony, in the order in which they come. */
  ceremony: 6108,
  boss: 6146,
  greeting: 6162,
  gardenDialog: 6163,
} as const;

/** Rows of `sysMSG`: what housekeepers say. */
export const KeeperLine = { welcome: 20_450, welcomeGuest: 20_451, first: 20_452, count: 6 } as const;
