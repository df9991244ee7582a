import type { int, long } from './wire.ts';

/** A currency, and what changed it last. */
export interface CurrencyInfo {
  id: int;
  /** The new count. */
  num: long;
  changeNum: long;
  /** Code of the reason. */
  operate: int;
}

/** The character's attributes: each field is the key of a `propertytype` row in lower case. */
export interface PropInfo {
  att: long;
  def: long;
  hp: long;
  hit: long;
  dodge: long;
  crit: long;
  tough: long;
  speed: long;
  critdmg: int;
  critres: int;
  pvedmg: int;
  pveres: int;
  pvpdmg: int;
  pvpres: int;
  vampire: int;
  reflect: int;
  attper: int;
  defper: int;
  hpper: int;
  goddmg: int;
}

/** A feature that was opened for the first time. */
export interface OnceOpenInfo {
  /** See `ModuIdType` and `OriginKey` of the model. */
  type: int;
  key: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the server's clock anew, after a pause in which the device's own may have stood still. */
    c_1016(): void;
    /** Enters a play. */
    c_1051(playType: int): void;
    /** Leaves the present play. */
    c_1053(): void;
  }

  interface Answers {
    /** The server's clock and calendar. Times in milliseconds; `zone` in hours east of UTC. */
    n_1015: {
      time: long;
      zone: int;
      openTime: long;
      /** When the operator's first server opened; 0 while that isn't known. */
      operatorTime: long;
      mergeCount: int;
      /** When the player's role was made. */
      createTime: long;
    };
    /** The character's attributes. */
    n_1019: { info: PropInfo | null };
    /** Combat power; `skillPer` in ten-thousandths. */
    n_1020: { power: long; basePower: long; skillPer: int };
    n_1021: { level: int };
    /** Currencies: `notify` is 0 for the whole state after a login, 1 for a change. */
    n_1026: { infos: CurrencyInfo[] | null; notify: byte };
    /** The server has put the player into a play. */
    n_1052: { portId: int; battleType: int };
    /** A feature was opened for the first time. */
    n_4021: { info: OnceOpenInfo | null };
    n_4022: { infos: OnceOpenInfo[] | null };
  }
}
