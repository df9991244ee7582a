import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** The event on which the player stands. */
export interface GodMazePlace {
  eventId: int;
  /** 0 open, 1 a talent waits for its choice, 2 done. */
  status: int;
  /** The talents to choose from. */
  talents: int[];
}
/** One of three things that a chest holds: a talent, or else an arm or an item by its id. */
export interface GodMazeChoice {
  talentId: int;
  id: int;
  count: int;
}
export interface GodMazeEvent {
  eventId: int;
  type: int;
  /** What a merchant has or who can be invited; of a fight against a goddess who she is. */
  configId: int[];
  /** Row of `portMonster`. */
  monster: int;
  /** The player has been there. */
  move: byte;
  status: int;
  talents: int[];
  rewards: GodMazeChoice[] | null;
}
/** What a goddess has left, in ten-thousandths. */
export interface GodMazeHp {
  id: long;
  scale: int;
}
export interface GodMazeGoddess {
  id: long;
  configId: int;
  /** Not 0 for one who has joined in the maze. */
  type: int;
}
export interface GodMazeTalent {
  talentId: int;
  level: int;
}
export interface GodMazeCircle {
  id: int;
  level: int;
}
export interface GodMazeInfo {
  nowEvent: GodMazePlace | null;
  eventInfo: GodMazeEvent[] | null;
  godInfo: GodMazeHp[] | null;
  godall: GodMazeGoddess[] | null;
  /** Arms that were gained, and cards that were bought. */
  equips: int[];
  privilege: int[];
  revivalCount: int;
  rankDay: int;
  exploreValue: long;
  explorePoints: long;
  bloodValue: long;
  revivalValue: long;
  circles: GodMazeCircle[] | null;
  /** Rows of the shop that the player wants to be reminded of. */
  reminders: int[];
  /** Goddesses by their place; 0 for a free one. */
  team: long[];
  /** Floors of the mazes that were broken through before. */
  passed: int;
}
export interface GodMazeRankInfo {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  guild: text;
  rankValue: long;
}
export interface GodMazeRank {
  rankInfo: GodMazeRankInfo | null;
}
/** Who stands together in a fight: 0 and 1 are the player's, 2 and 3 the enemy's. */
export interface GodMazeTeam {
  id: int;
  gods: long[];
}
export interface GodMazeUnit {
  id: long;
  /** Row of the monster table. */
  ownerId: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Takes one of a chest's three rewards, 1 to 3. */
    c_11007(eventId: int, choice: int): void;
    /** Takes one of the talents that wait. */
    c_11012(choice: int): void;
    /** Fights at an event. */
    c_11015(eventId: int): void;
    /** With kind 2 revives a goddess. */
    c_11019(kind: int, goddess: long): void;
    /** Raises a circle. */
    c_11020(circleId: int): void;
    /** Leaves the maze at its end for the next one. */
    c_11022(): void;
    c_11024(): void;
    /** Wants to be reminded of a shop's row, or no longer. */
    c_11026(shopId: int, on: byte): void;
    /** Invites one of three goddesses, buys one of three goods. */
    c_11032(eventId: int, choice: int): void;
    c_11033(eventId: int, choice: int): void;
    /** Drinks from a spring. */
    c_11035(eventId: int): void;
    c_11051(team: long[]): void;
  }
  interface Answers {
    n_11000: { info: GodMazeInfo | null };
    n_11003: { eventInfo: GodMazeEvent | null };
    n_11011: {
      godInfo: GodMazeHp[] | null;
      eventId: int;
      rewards: BonusData[] | null;
      /** 1: the player didn't want to see the fight. */
      jumpOver: byte;
      win: byte;
      monsterId: int;
      /** What the enemy has left, in ten-thousandths. */
      scale: int;
    };
    /** A fight begins: who is in which team. */
    n_11021: { teams: GodMazeTeam[] | null; units: GodMazeUnit[] | null; others: GodMazeUnit[] | null };
    n_11023: { nowEvent: GodMazePlace | null };
    n_11025: { ranks: GodMazeRank[] | null };
    n_11027: { circles: GodMazeCircle[] | null };
    /** With type 1 they are new. */
    n_11028: { talentInfo: GodMazeTalent[] | null; type: int };
    n_11029: { equips: int[] };
    n_11030: { privilege: int[] };
    n_11031: { godInfo: GodMazeHp[] | null; revivalCount: int };
    n_11034: { reminders: int[] };
    n_11036: { godInfo: GodMazeHp[] | null; scale: int };
    n_11037: { godall: GodMazeGoddess[] | null; godInfo: GodMazeHp[] | null };
    n_11038: { team: long[] };
  }
}
