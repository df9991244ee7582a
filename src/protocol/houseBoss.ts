import type { byte, int, long, text } from './wire.ts';

export interface HouseBossInfo {
  isBossOpen: byte;
  /** Server time from which a fallen one may return. */
  bossAliveTime: long;
  bossHp: long;
}
/** What somebody has taken off it. */
export interface HouseBossHurt {
  /** The player. */
  id: long;
  name: text;
  hurt: long;
}
export interface HouseBossInvitation {
  playerId: long;
  /** As in `c_9170`. */
  kind: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Goes to the boss of a house. */
    c_9168(ownerId: long): void;
    /** Invites: 3 after a share, 4 one friend. */
    c_9170(kind: int, playerIds: long[]): void;
    /** Strikes the boss of a house. */
    c_9172(ownerId: long, power: int): void;
    /** Buys strikes. */
    c_9176(count: int): void;
  }

  interface Answers {
    /** The boss of the shown house, and what the player has to strike it with. */
    n_9167: {
      ownerId: long;
      bossInfo: HouseBossInfo | null;
      hurtInfo: HouseBossHurt[] | null;
      /** Strikes that cost nothing. */
      attackTimes: int;
      /** The time in which the player's strikes count double. */
      doubleStartTime: long;
      doubleEndTime: long;
    };
    /** Answers `c_9168`: the player stands before it. */
    n_9169: { ownerId: long };
    /** Whom the player has invited to the present boss. */
    n_9171: { invitations: HouseBossInvitation[] | null };
    /** Answers `c_9172`. */
    n_9173: { damage: long; attackTimes: int };
    /** Somebody has struck the boss of the shown house. */
    n_9174: { ownerId: long; bossInfo: HouseBossInfo | null; hurtInfo: HouseBossHurt[] | null };
    /** How many rewards the player has had for final blows and for ranks. */
    n_9175: { killTimes: int; rankTimes: int };
    /** How often he has bought strikes. */
    n_9177: { buyTimes: int };
    /** The boss in the shown house of another server has been hurt. */
    n_9185: { bossInfo: HouseBossInfo | null };
    /** A friend asks for help with his boss. */
    n_9186: { id: long; name: text };
  }
}
