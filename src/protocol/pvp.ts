import type { BonusData } from './item.ts';
import type { ScenePlayer } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** A past duel. */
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
  /** The stage within the division, counted upwards from 1. */
  stage: int;
  star: int;
  winCount: int;
}
/** One of the players who slide through the arena while it looks for an opponent. */
export interface LadderCandidate {
  head: int;
  dan: int;
  /** The stage as screens show it: counted downwards, so that 1 is the division's highest one. */
  stage: int;
  star: int;
}
export interface LadderRankEntry {
  rank: int;
  name: text;
  playInfo: LadderRecord | null;
}
/** A claimed reward. `stage` is counted downwards, as screens show it. */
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
  /** The id of the enemy. */
  id: long;
  name: text;
  power: long;
  time: long;
  /** Not 0 once the attack is avenged. */
  result: byte;
  isCross: byte;
}
export interface RevengeData {
  kind: int;
  /** How many revenges are left today. */
  revengeCount: int;
  /** How often the player may still ask his guild for help. */
  inventCount: int;
  /** How often he may still help others. */
  assistCount: int;
  revengeLogs: RevengeLog[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Looks for an opponent. */
    c_3302(): void;
    /** Fights the opponent who was found. If there is none, the server chooses one. */
    c_3306(): void;
    /** Buys a fight. */
    c_3307(): void;
    /** Switches double fights: each takes two fights of the day, and counts twice. */
    c_3308(on: byte): void;
    /** Claims the reward of a stage. */
    c_3309(dan: int, stage: int): void;
    /** Asks for the arena's ranking. */
    c_3317(): void;

    /** Asks for the encounters. */
    c_3402(): void;
    /** Fights a player whom the hero has met. */
    c_3403(playerId: long): void;
    /** Pays for a new encounter at once. */
    c_3406(): void;
    /** Switches double fights. */
    c_3407(on: byte): void;
    /** Asks for the past duels of a play. */
    c_3408(playType: int): void;

    /** Asks for the defeats that the player can avenge. */
    c_3452(): void;
    /** Avenges a defeat. */
    c_3453(kind: int, enemyId: long, time: long, potions: int): void;
    /** Avenges the defeat of a guild member. */
    c_3454(kind: int, invitationId: long, enemyId: long, time: long, potions: int): void;
    /** The player has seen the replay of a revenge. */
    c_3455(reportId: long): void;
    /** Asks for the details of a call for help. */
    c_3457(invitationId: long): void;
    /** Asks the player's master to avenge a defeat. */
    c_3460(kind: int, enemyId: long, time: long): void;
    /** Asks the guild to avenge a defeat. */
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
      /** When encounters end for good; 0 if that isn't planned. */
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
    /** The guild has got the player's call for help. */
    n_3462: { kind: int };
  }
}
