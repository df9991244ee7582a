import type { BonusData } from './item.ts';
import type { ScenePlayer } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** A duel that was fought. */
export interface PvpLogEntry {
  name: text;
  time: long;
  win: byte;
  rewards: BonusData[] | null;
}

// ---- the arena ----

export interface LadderRecord {
  /** The division. */
  dan: int;
  /** The server counts the stages of a division upwards. */
  stage: int;
  star: int;
  winCount: int;
}
/** Somebody whom the matching shows in passing. */
export interface LadderCandidate {
  head: int;
  dan: int;
  /** As it is shown. */
  stage: int;
  star: int;
}
export interface LadderRankEntry {
  rank: int;
  name: text;
  playInfo: LadderRecord | null;
}
/** The reward of a stage, as it is shown. */
export interface LadderClaim {
  dan: int;
  stage: int;
}

// ---- encounters ----

export interface MeetPlayer {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  power: long;
  baseInfo: ScenePlayer | null;
}

// ---- revenge ----

export interface RevengeLog {
  /** The enemy. */
  id: long;
  name: text;
  power: long;
  time: long;
  /** Not 0 once it is avenged. */
  result: byte;
  isCross: byte;
}
export interface RevengeData {
  kind: int;
  revengeCount: int;
  inventCount: int;
  /** How often the player may still help others. */
  assistCount: int;
  revengeLogs: RevengeLog[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Looks for an opponent. */
    c_3302(): void;
    /** Fights the one who was found; without one the server finds one. */
    c_3306(): void;
    /** Buys a fight. */
    c_3307(): void;
    /** A double fight takes two, and counts twice. */
    c_3308(on: byte): void;
    c_3309(dan: int, stage: int): void;
    /** The ranking. */
    c_3317(): void;

    c_3402(): void;
    c_3403(playerId: long): void;
    /** Pays for meeting somebody at once. */
    c_3406(): void;
    c_3407(on: byte): void;
    /** The duels of a play type. */
    c_3408(playType: int): void;

    c_3452(): void;
    c_3453(kind: int, enemyId: long, time: long, potions: int): void;
    c_3454(kind: int, invitationId: long, enemyId: long, time: long, potions: int): void;
    /** The revenge was seen. */
    c_3455(reportId: long): void;
    /** Asks what a call for help is about. */
    c_3457(invitationId: long): void;
    /** Asks the master to strike back. */
    c_3460(kind: int, enemyId: long, time: long): void;
    /** Asks the guild. */
    c_3461(kind: int, enemyId: long, time: long): void;
  }
  interface Answers {
    n_3301: {
      myInfo: LadderRecord | null;
      count: int;
      buysLeft: int;
      resetTime: long;
      dbl: byte;
      closed: byte;
      claims: LadderClaim[] | null;
    };
    /** The last of the candidates is the opponent. */
    n_3303: { candidates: LadderCandidate[] | null; enemy: ScenePlayer | null; combat: long };
    n_3311: {
      win: byte;
      skip: byte;
      dbl: byte;
      addStar: int;
      rewards: BonusData[] | null;
      myInfo: LadderRecord | null;
    };
    n_3318: { ranks: LadderRankEntry[] | null; own: LadderRankEntry | null };

    n_3401: {
      meetPlayers: MeetPlayer[] | null;
      nextMeetTime: long;
      findCount: int;
      pk: int;
      rank: int;
      /** When the ranking's rewards are sent. */
      settleTime: long;
      /** When the play ends for good; 0 while that isn't known. */
      closeTime: long;
      dbl: byte;
    };
    n_3405: {
      win: byte;
      skip: byte;
      dbl: byte;
      name: text;
      nextMeetTime: long;
      bonus: BonusData[] | null;
      oldPk: int;
      newPk: int;
      oldRank: int;
      newRank: int;
    };
    n_3409: { logs: PvpLogEntry[] | null };

    n_3450: { kinds: RevengeData[] | null };
    /** The player was robbed: 0 in an ambush, 1 at a boss, 2 on an escort. */
    n_3451: { type: byte; name: text; robEquip: text };
    n_3456: { win: byte; skip: byte; name: text; bonus: BonusData[] | null };
    n_3458: { kind: int; invitationId: long; enemyId: long; time: long };
    /** The guild was asked. */
    n_3462: { kind: int };
  }
}
