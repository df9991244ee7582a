import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const HouseStyle = { furniture: 1, keeper: 2 } as const;

/** A piece of furniture or a housekeeper. */
export interface HomeRow extends Row {
  /** The group, which is a tab of the shop or of the housekeepers. */
  readonly styleId: number;
  readonly styleName: string;
  /** One of `HouseStyle`. */
  readonly style: number;
  /** The type of slot that the piece fits; 0 for housekeepers. */
  readonly type: number;
  readonly name: string;
  readonly quality: number;
  readonly icon: string;
  readonly describe: string;
  /** Two prices, from which the player chooses. A row without either isn't for sale. */
  readonly cost: readonly Pair[];
  readonly cost1: readonly Pair[];
  /** The picture of a piece in the house, or the body of a housekeeper on the map. */
  readonly showRes: string;
  /** The piece's place in each slot of its type: "x,y;x,y". */
  readonly offsetpos: string;
  /** The attributes. Those of housekeepers are formulas of their level. */
  readonly prop: string;
  readonly decoration: number;
  /** 1 if the shop recommends the piece. */
  readonly isNew?: number;
  /** The picture's scale in the purchase popup. */
  readonly scale?: number;
  /** The reward for giving the piece to the partner. */
  readonly returnGive?: readonly Pair[];
  /** The item that gives the piece when it is used. */
  readonly itemId?: number;

  // Only for housekeepers:
  readonly sort?: number;
  /** Body and wing in the interface. A housekeeper without a body can't be hired yet. */
  readonly showRes1?: number;
  readonly showRes2?: number;
  readonly buffId?: number;
  /** 1 shortens tasks, 2 and 3 add money and experience to banquets. */
  readonly buffType?: number;
  /** The formula of the bonus, and its text. */
  readonly buffReward?: number;
  readonly buffDes?: string;
}

/** A level of the house, from 0. */
export interface HomeLevelRow extends Row {
  readonly needDecoration: number;
  readonly prop: string;
  /** The number in the name of its picture. */
  readonly pictureid: number;
  /** The name of the house's style at this level. */
  readonly decoration: string;
  /** Flowers that can be picked each day. */
  readonly rewardNumber: number;
  /** The number of items that the player gets each day. */
  readonly itemNumber: number;
  /** Seconds by which the tasks of the house are shorter. */
  readonly taskTime: number;
  /** The number of dishes and of special guests at a banquet. */
  readonly foodNum: number;
  readonly guestNum: number;
}

export interface KeeperLevelRow extends Row {
  /** The item for upgrades. */
  readonly item: number;
  /** Formulas: the experience for the next level, and the decoration that it requires. */
  readonly cost: number;
  readonly needDecoration: number;
}

/** The nodes of the map that a placed piece blocks. The row's id is the type of furniture. */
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

/** Tips about the partner: he has given a piece, or asks for one. */
export const GIFT_TIP = 12;
export const REQUEST_NOTICE = 13;

/**
 * Types of log entries: pieces given and received, and requests refused by the player (`refused`) or by his partner.
 */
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
  /** The pieces of the ceremony, in their order. */
  ceremony: 6108,
  boss: 6146,
  greeting: 6162,
  gardenDialog: 6163,
} as const;

/** Rows of `sysMSG` with the lines of housekeepers. */
export const KeeperLine = { welcome: 20_450, welcomeGuest: 20_451, first: 20_452, count: 6 } as const;
