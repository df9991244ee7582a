import type { BossDamage } from './boss.ts';
import type { byte, int, long, text } from './wire.ts';

/** A player's call for help against a bounty boss. */
export interface BountyHelp {
  playerId: long;
  playerName: text;
  createTime: long;
  /** The boss's `bossId` in its table; `bossLevel` is a row of `bountyDiff`. */
  bossId: int;
  bossLevel: int;
}

/** A card of the board. */
export interface BountyCard {
  bossId: int;
  /** 0 can be accepted, 1 escaped, 2 beaten. */
  state: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the board. */
    c_7900(): void;
    /** Accepts a bounty. */
    c_7902(bossId: int): void;
    /** Returns to the boss of the accepted bounty. */
    c_7904(): void;
    /** Calls for help against a bounty boss; 1 with a line in the guild chat. */
    c_7906(inGuild: byte): void;
    /** Goes to help a player. */
    c_7908(playerId: long, createTime: long): void;
    /** Draws the board anew. */
    c_7914(): void;
    /** Raises the bounty level. */
    c_7916(): void;
    /** Buys a challenge. */
    c_7919(): void;
  }
  interface Answers {
    /** The board. `bossId` is the accepted bounty, 0 for none, and `limitTime` its end. */
    n_7901: {
      bossList: BountyCard[] | null;
      bossId: int;
      limitTime: long;
      highestDps: long;
      wantedLevel: int;
      buyWantedNum: int;
      maxBuyNum: int;
      helpNum: int;
      /** Free refreshes that are left. */
      freeNum: int;
      /** The price of the next refresh in diamonds. */
      refreshCost: int;
    };
    /** The player's earnings, and his progress towards the next bounty level. */
    n_7903: {
      bounty: long;
      hisBounty: long;
      weekBounty: long;
      bboss: int;
      help: int;
      bbuy: int;
      diff: int;
      invite: int;
    };
    /** The fight begins. `bossId` is a unit, `cardId` its card; `isHelper` is 1 for a helper. */
    n_7905: { bossId: long; cardId: int; isHelper: byte; limitTime: long };
    /** The damage ranking, the player's own damage, and his damage per second. */
    n_7907: { ranks: BossDamage[] | null; hurt: long; dps: long };
    n_7909: { helps: BountyHelp[] | null };
  }
}
