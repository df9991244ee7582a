import type { byte, int, long, text } from './wire.ts';

export interface HouseBossInfo {
  isBossOpen: byte;
  /** The server time at which a defeated boss comes back. */
  bossAliveTime: long;
  bossHp: long;
}
/** The damage that a player has dealt to a boss. */
export interface HouseBossHurt {
  /** The player. */
  id: long;
  name: text;
  hurt: long;
}
export interface HouseBossInvitation {
  playerId: long;
  /** The `kind` of `c_9170`. */
  kind: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Goes to the boss of a house. */
    c_9168(ownerId: long): void;
    /** Invites helpers; `kind` is 3 for a share on the channel, 4 for one friend. */
    c_9170(kind: int, playerIds: long[]): void;
    /** Strikes the boss of a house. */
    c_9172(ownerId: long, power: int): void;
    /** Buys strikes. */
    c_9176(count: int): void;
  }

  interface Answers {
    /** The boss of the shown house, and the player's strikes. */
    n_9167: {
      ownerId: long;
      bossInfo: HouseBossInfo | null;
      hurtInfo: HouseBossHurt[] | null;
      /** Free strikes that are left. */
      attackTimes: int;
      /** The time in which the player deals double damage. */
      doubleStartTime: long;
      doubleEndTime: long;
    };
    /** Answers `c_9168`: the player stands before the boss. */
    n_9169: { ownerId: long };
    /** The friends whom the player has invited for the present boss. */
    n_9171: { invitations: HouseBossInvitation[] | null };
    /** Answers `c_9172`. */
    n_9173: { damage: long; attackTimes: int };
    /** The boss of the shown house has taken damage. */
    n_9174: { ownerId: long; bossInfo: HouseBossInfo | null; hurtInfo: HouseBossHurt[] | null };
    /** The number of rewards that the player has got for final blows, and for places in rankings. */
    n_9175: { killTimes: int; rankTimes: int };
    /** How often the player has bought strikes today. */
    n_9177: { buyTimes: int };
    /** The boss of the shown house, which is on another server, has taken damage. */
    n_9185: { bossInfo: HouseBossInfo | null };
    /** A friend asks for help with his boss. */
    n_9186: { id: long; name: text };
  }
}
