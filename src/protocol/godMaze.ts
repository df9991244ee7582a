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
/** One of the three rewards in a chest: a talent, or otherwise a weapon or item by its id. */
export interface GodMazeChoice {
  talentId: int;
  id: int;
  count: int;
}
export interface GodMazeEvent {
  eventId: int;
  type: int;
  /** The merchant's goods, the goddesses who can be invited, or the goddess to fight. */
  configId: int[];
  /** Row of `portMonster`. */
  monster: int;
  /** Whether the player has been there. */
  move: byte;
  status: int;
  talents: int[];
  rewards: GodMazeChoice[] | null;
}
/** A goddess's hit points, in parts of 10,000. */
export interface GodMazeHp {
  id: long;
  scale: int;
}
export interface GodMazeGoddess {
  id: long;
  configId: int;
  /** 0 for the player's own; any other number for a goddess who has joined in the maze. */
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
  /** The goddesses' weapons that the player has won. */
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
  /** The saved line-up: goddesses by place, 0 for a free one. */
  team: long[];
  /** The number of floors in the mazes before this one. */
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
/** A team in a fight: 0 and 1 are the player's, 2 and 3 the enemy's. */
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
    /** Chooses one of a chest's three rewards, 1 to 3. */
    c_11007(eventId: int, choice: int): void;
    /** Chooses one of the offered talents, 1 to 3. */
    c_11012(choice: int): void;
    /** Fights at an event. */
    c_11015(eventId: int): void;
    /** Revives a goddess; `kind` is always 2. */
    c_11019(kind: int, goddess: long): void;
    /** Raises a circle. */
    c_11020(circleId: int): void;
    /** Claims the reward for a finished maze and begins the next one. */
    c_11022(): void;
    c_11024(): void;
    /** Turns the reminder for a shop's row on or off. */
    c_11026(shopId: int, on: byte): void;
    /** Invites one of three goddesses. */
    c_11032(eventId: int, choice: int): void;
    /** Buys one of a merchant's three goods. */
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
      /** 1 if the player skips fights. */
      jumpOver: byte;
      win: byte;
      monsterId: int;
      /** The enemy's hit points, in parts of 10,000. */
      scale: int;
    };
    /** The teams of a fight that begins. */
    n_11021: { teams: GodMazeTeam[] | null; units: GodMazeUnit[] | null; others: GodMazeUnit[] | null };
    n_11023: { nowEvent: GodMazePlace | null };
    n_11025: { ranks: GodMazeRank[] | null };
    n_11027: { circles: GodMazeCircle[] | null };
    /** Newly gained talents if `type` is 1, otherwise all that the player has. */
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
