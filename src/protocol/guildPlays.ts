import type { BossDamage } from './boss.ts';
import type { FamilyTrialBuff } from './guild.ts';
import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** A line in a ranking of the guild's members. `value` is the highest wave in the invasion, the score in the trial. */
export interface GuildPlayRank {
  id: long;
  name: text;
  power: long;
  value: int;
}

/** A boss that a member has called. */
export interface CalledBoss {
  /** Row of `guildBoss`. */
  bossId: int;
  /** 0 for no end. */
  endTime: long;
  /** Hit points in percent. */
  rate: int;
}
export interface BossCall {
  time: long;
  name: text;
  bossId: int;
}

/** A goddess who helps in the trial. */
export interface TrialHelper {
  monsterId: int;
  endTime: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the ranking of the boss invasion. */
    c_5606(): void;

    /** Enters the guild trial. */
    c_5900(): void;
    /** Buys a buff in the trial. */
    c_5903(buffId: int): void;
    /** Claims a box of the trial. */
    c_5904(boxId: int): void;
    /** Asks for the ranking of the trial. */
    c_5905(): void;
    /** Calls a goddess into the trial. */
    c_5915(monsterId: int): void;

    /** Calls a boss. */
    c_6200(bossId: int): void;
    /** Enters the fight against the called boss. */
    c_6201(): void;
    /** Asks for the damage ranking of the boss that was called last. */
    c_6209(): void;
    /** Buys points for the assistant. */
    c_6215(count: int): void;
    /** Switches the assistant: 0 on, 1 off. */
    c_6216(off: byte): void;

    /** Enters the fight for the treasure. */
    c_11900(): void;
    /** 1 claims a goal for the damage, 2 opens the treasure. */
    c_11903(kind: byte, id: int): void;
  }

  interface Answers {
    /** `wave` is 0 outside the invasion. */
    n_5605: { wave: int; endTime: long; historyMaxWave: int };
    n_5607: { ranks: GuildPlayRank[] | null };
    n_5608: { buffs: FamilyTrialBuff[] | null };

    n_5906: { ranks: GuildPlayRank[] | null };
    /** The trial begins with these buffs. */
    n_5907: { initBuffs: FamilyTrialBuff[] | null };
    n_5908: {
      wave: int;
      endTime: long;
      score: int;
      helpers: TrialHelper[] | null;
      ranks: BossDamage[] | null;
    };
    /** The trial is over. */
    n_5909: { score: int; rewards: BonusData[] | null };

    n_6202: { boss: CalledBoss | null; calls: BossCall[] | null };
    /**
     * The assistant: its points, its fights of today, 1 while it is on, and the price of a point. `rewarded` is how many
     * called bosses have paid the player himself today.
     */
    n_6204: { points: int; times: int; rewarded: int; isOpen: byte; itemId: int; needCount: int };
    n_6210: { ranks: BossDamage[] | null };
    /** The player has entered a fight against a guild boss, or the boss has another unit. */
    n_6207: { unitId: long; endTime: long };
    /** Everybody's damage in that fight. */
    n_6208: { ranks: BossDamage[] | null };

    /** `level` is the difficulty that the guild has reached today. */
    n_11901: { level: int; hurt: long; claimedGoals: int[]; familyLotteryCount: int; lotteryCount: int };
  }
}
