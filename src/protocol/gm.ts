import type { PropInfo } from './player.ts';
import type { byte, int, long, text } from './wire.ts';

/** One goddess of a simulated player. */
export interface GmGoddess {
  /** The goddess; 0 for an empty slot. */
  config: int;
  level: int;
  star: int;
  skillLevel: int[];
  /** Kind and quality of the tarot cards, and their level. */
  tlType: int;
  tlQuality: int;
  tlLevel: int;
  /** Row of `goddessJewelrySet`, and the jewelry's level. */
  ssSuit: int;
  ssLevel: int;
}

/** A player with the parts of his combat power. */
export interface GmPowers {
  name: text;
  playerId: long;
  power: long;
  godPower: long;
  equipPower: long;
  wingPower: long;
  fashionPower: long;
  skillPower: long;
  skyBookPower: long;
  runePower: long;
  heartPower: long;
  relicPower: long;
}

/** What one fighter did in a simulated fight. */
export interface GmFighter {
  /** 0 the attacker's side. */
  side: byte;
  /** 0 a player, else a goddess. */
  type: byte;
  name: text;
  hurt: long;
  cure: long;
}
export interface GmReport {
  fightTime: int;
  /** 0 the attacker's. */
  winSide: byte;
  overHp: long;
  detail: GmFighter[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** A tester's command with its two numbers. */
    c_1022(type: int, first: int, second: int): void;
    c_10401(): void;
    /** Asks for one configuration: 1 a battlefield, 2 a player. */
    c_10403(kind: byte, name: text): void;
    c_10406(name: text, anger: int, second: int[], hurt: int[]): void;
    /** The goddesses as JSON. */
    c_10407(name: text, playerId: long, gods: text): void;
    /** Simulates fights; both sides as JSON. */
    c_10408(count: int, anger: int, second: int[], hurt: int[], attacker: text, defender: text): void;
    c_10409(playerId: long): void;
  }

  interface Answers {
    n_10402: { battles: text[]; players: text[] };
    n_10404: { value: text; anger: int; second: int[]; hurt: int[] };
    n_10405: { value: text; playerId: long; gods: GmGoddess[] | null };
    /** Level 0: there is no such player. */
    n_10410: { playerId: long; level: int; own: GmPowers | null; propInfo: PropInfo | null };
    /** Rates in hundredths of a percent, times in seconds. */
    n_10411: {
      count: int;
      attWinRate: int;
      defWinRate: int;
      fightTime: int;
      longestTime: int;
      shortestTime: int;
      reports: GmReport[] | null;
    };
  }
}
