import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** A chest for personal points. */
export interface BayGrade {
  gradeId: int;
  /** 1: claimed. */
  state: byte;
}
export interface BaySailing {
  /** 0 while the ships lie in the harbour. */
  status: int;
  /** The end of the running sailing, else the start of the next one. */
  time: long;
}
export interface BaySeason {
  status: int;
}
export interface BayInfo {
  grades: BayGrade[] | null;
  escort: BaySailing | null;
  season: BaySeason | null;
  /** Escorts that the player may still join. */
  escortCount: int;
  /** Guards that the player has hired for today's ships. */
  hireCount: int;
  /** Guards that the player has hired for reserved ships. */
  reHireCount: int;
}
export interface BayPersonal {
  /** Plunders that were bought today. */
  arrestBuyCount: int;
  /** When the list of ships can be refreshed again. */
  refreshCdTime: long;
  /** How often the list of ships was refreshed today. */
  refreshcarcount: int;
  /** When the player can plunder again. */
  arrestCdTime: long;
}
/** A defender of a ship. */
export interface BayGuard {
  /** 1 once the defender has fallen. */
  status: byte;
  /** The hit points that are left, in parts of 10,000. */
  hpPro: int;
  /** A hired guard; 0 for a player, whom the other fields describe. */
  monsterId: int;
  fight: long;
  playerName: text;
  head: int;
  headFrame: int;
  level: int;
}
export interface BayShip {
  familyId: long;
  familyName: text;
  carLevel: int;
  /**
   * For today's ships of the guild: 0 the player can join, 1 he escorts the ship, 2 to 4 its voyage is over. For
   * reserved ones: 1 his own.
   */
  status: int;
  startTime: long;
  players: BayGuard[] | null;
  guardCount: int;
  myGuardCount: int;
  /** The guild points that the ship carries. */
  familyPoint: int;
  /** The attacks that have hit the ship. */
  hitCount: int;
  /** How many defenders are on board. */
  nowNum: int;
}
/** An entry in the log of a ship or a player. Its type decides which fields are used. */
export interface BayEvent {
  time: long;
  type: int;
  /** The server to be named; 0 for the player's own. */
  areaId: long;
  playerName: text;
  familyName: text;
  snatchFamily: text;
  snatchName: text;
  /** Level of the ship. */
  value: int;
  valueOne: int;
  valueTwo: int;
  valueThr: int;
  startTime: long;
  endTime: long;
}
/** The course of a voyage that is under way or over. */
export interface BayVoyage {
  carLevel: int;
  lessPoint: int;
  hitCount: int;
  snatchCount: int;
  familyPoint: int;
  perPoint: int;
  startTime: long;
  endTime: long;
  info: BayEvent[] | null;
  players: BayGuard[] | null;
}
/** The repair of the treasure ship, target by target and stage by stage. */
export interface BoatTask {
  curTarget: int;
  curStage: int;
  taskProgress: int;
  allFinish: byte;
  repairStart: byte;
  /** When the running repair is done. */
  recordTime: long;
}
export interface ShelledShip {
  familyId: long;
  familyName: text;
  carLevel: int;
}
export interface MetDefender {
  familyId: long;
  familyName: text;
  name: text;
}
export interface BayGuildRank {
  familyId: long;
  familyName: text;
  familyPoint: int;
}
export interface BayPlayerRank {
  playerName: text;
  head: int;
  headFrame: int;
  myPoint: int;
  familyId: long;
  familyName: text;
}
/** A member of the player's guild. */
export interface BayMemberRank {
  name: text;
  power: long;
  point: int;
}

declare module './wire.ts' {
  interface Requests {
    /** 1 joins the escort of today's ship 1 or 2, 2 leaves it. */
    c_8808(op: int, slot: int): void;
    /** Hires a guard for today's ship 1 or 2: 1 for an item, 2 for money. */
    c_8810(slot: int, payment: int): void;
    /** Claims a chest. */
    c_8812(rewardId: int): void;
    /** Requests other ships to plunder. */
    c_8813(): void;
    /** Buys plunders. */
    c_8816(count: int): void;
    /** Ends the wait before the next refresh. */
    c_8829(): void;
    /** Requests the voyage of the ship that the player escorts. */
    c_8830(): void;
    /** For tomorrow's ship 1 or 2: 1 reserves it, 2 gives it back, 3 and 4 hire a guard for an item or for money. */
    c_8836(op: int, slot: int): void;
    /** Fires the cannon at a guild's ship. */
    c_8838(familyId: long): void;
    c_8839(familyId: long): void;
    c_8841(): void;
    /** Starts the repair that is due, or opens the chest of one that is done. */
    c_8842(): void;
    c_8843(): void;
    c_8845(): void;
  }
  interface Answers {
    n_8809: { info: BayInfo | null; isOpen: byte };
    /** Today's ships of the player's guild. */
    n_8811: { ships: BayShip[] | null };
    /** Ships that can be plundered. */
    n_8814: { ships: BayShip[] | null };
    n_8815: { info: BayPersonal | null };
    n_8817: { ships: BayShip[] | null; count: int };
    /** The cannon was fired at the ship of this guild. */
    n_8818: { familyId: long };
    /** The result of the shot: 1 for a hit. */
    n_8825: { type: int; carInfo: ShelledShip | null; rewards: BonusData[] | null };
    /** The sailing of a ship that the player has escorted is over. */
    n_8831: { voyage: BayVoyage | null };
    /** The voyage of the ship that the player escorts; null if there is none. */
    n_8832: { voyage: BayVoyage | null };
    /** The result of a plunder, 1 for a victory, and the defenders that the player has fought. */
    n_8840: { type: int; info: MetDefender[] | null; rewards: BonusData[] | null };
    n_8844: { task: BoatTask | null };
    n_8846: { guild: BayEvent[] | null; personal: BayEvent[] | null };
    n_8847: {
      guilds: BayGuildRank[] | null;
      players: BayPlayerRank[] | null;
      members: BayMemberRank[] | null;
    };
  }
}
