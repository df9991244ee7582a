import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** A boss of the battlefield. */
export interface CrossBossInfo {
  /** The boss's unit on the map. */
  id: long;
  /** Row of `monster`. */
  boosId: int;
  /** The camp that it belongs to, 0 for none. */
  campId: byte;
  /** 0 while the boss is alive. */
  status: byte;
  rebirthTime: long;
  x: int;
  y: int;
}

export interface CrossBuffInfo {
  buffId: int;
  endTime: long;
}

export interface CrossCampInfo {
  campId: byte;
  score: long;
}

export interface CrossBossDamage {
  playerId: long;
  name: text;
  hurt: long;
}

export interface CrossSeasonRank {
  playerId: long;
  name: text;
  points: int;
}

export interface CrossTaskInfo {
  /** Row of `battlefieldTask`. */
  id: int;
  count: int;
  /** 1 once the reward was claimed. */
  claimed: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Enters the battlefield. */
    c_8850(): void;
    /** Buys stamina `count` times. */
    c_8855(count: int): void;
    /** Asks for the ranking of the season. */
    c_8860(): void;
    /** Claims the reward of a task. */
    c_8863(taskId: int): void;
    /** Calls for help: 2 with a line in the guild chat, else 1. */
    c_8873(kind: int): void;
    /** Buys a buff. */
    c_8874(buffId: int): void;

    /** Asks for the state of the boss that the player fights alone. */
    c_8877(): void;
    /** Challenges the boss that the player fights alone, by its stage group. */
    c_10150(groupId: int): void;

    /** Asks for the state of the pre-boss. */
    c_9901(id: int): void;
    /** Fights the pre-boss. */
    c_9903(id: int): void;
    /** Hands in items that call the pre-boss. */
    c_9918(id: int, count: int): void;
    /** Claims the reward for the pre-boss. */
    c_9912(): void;
  }

  interface Answers {
    /** `phyRestoreTime`: seconds until a point of stamina comes back, 0 while none is missing. */
    n_8851: {
      assist: int;
      attribution: int;
      buyPhysical: int;
      buySelfCount: int;
      costRevival: int;
      invRevival: int;
      camps: CrossCampInfo[] | null;
      score: long;
      physical: int;
      phyRestoreTime: int;
    };
    /** The player is in the battlefield. `lowBattle`: his camp is the weaker one. */
    n_8852: {
      activityType: byte;
      campId: byte;
      infos: CrossBossInfo[] | null;
      lowBattle: byte;
      buffInfos: CrossBuffInfo[] | null;
    };
    n_8853: { info: CrossBossInfo | null };
    n_8854: {
      attribution: int;
      assist: int;
      buySelfCount: int;
      buyPhysical: int;
      costRevival: int;
      invRevival: int;
      physical: int;
    };
    /** The owner of a boss, 0 for none, and its damage ranking. `bossId` and `owner` are units. */
    n_8856: { bossId: long; owner: long; ranks: CrossBossDamage[] | null };
    /**
     * A boss has fallen: `type` 0 is sent to its owner, 1 to a helper. A helper gets no rewards once he has had all
     * of today's.
     */
    n_8857: {
      type: byte;
      count: int;
      ownerId: long;
      ownerName: text;
      ownerHead: int;
      ownerHeadFrame: int;
      rewards: BonusData[] | null;
    };
    n_8858: { gradeLv: int; points: int };
    /** The hero has fallen; `bonus` is what he has won since his last revival. */
    n_8859: { attackName: text; bonus: BonusData[] | null };
    n_8861: { ranks: CrossSeasonRank[] | null };
    n_8862: { tasks: CrossTaskInfo[] | null };
    n_8864: { taskId: int; rewards: BonusData[] | null };
    /** `status` 1 while the season runs, until `time`; else `time` is when the next one begins. */
    n_8865: { status: byte; time: long };
    /** A buff that was bought. */
    n_8866: { info: CrossBuffInfo | null };

    n_8878: { rebirthTime: long };

    /** `finished` 1: the pre-boss was killed. `npcRwds` are the bosses whose reward the player has claimed. */
    n_9902: { id: int; itemNum: int; finished: byte; npcRwds: int[] };
    n_9904: { id: int; itemNum: int };
    n_9905: { npcRwds: int[]; rewards: BonusData[] | null };
    /** For players who have helped to call the pre-boss: it has come, or with `finished` 1 it has fallen. */
    n_9906: { id: int; finished: byte };
  }
}
