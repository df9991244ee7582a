import type { BossDamage, BossOwner } from './boss.ts';
import type { BonusData } from './item.ts';
import type { FightBuff, ScenePoint } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

export interface AbyssBossInfo {
  /** Row of `portBossReward`. */
  id: int;
  /** The end of the player's own cooldown with this boss; 0 for none. */
  cd: long;
  /** Hit points in parts of 10,000. */
  rate: int;
  rebirthTime: long;
  /** 0 alive, 1 being fought, 2 dead. */
  status: byte;
  /** Points of the magic shield; 0 while it is down. */
  shieldHp: int;
}

export interface AbyssReminder {
  id: int;
  remind: byte;
}

/** Another player on a world map; `familyId` 0 is no guild. */
export interface AbyssPlayer {
  id: long;
  familyId: long;
  positions: ScenePoint | null;
}

/** A guild in the ranking of the server's task. */
export interface AbyssGuildScore {
  name: text;
  score: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Opens the gate of the abyss. */
    c_8003(): void;
    /** Asks for the present state of these bosses. */
    c_8004(groupIds: int[]): void;
    /** Changes a setting of a boss. `kind` 0 is the reminder that he has revived; `value` 1 turns it on. */
    c_8007(groupId: int, kind: byte, value: byte): void;
    /** Enters the world map of a layer. */
    c_8009(layer: int): void;
    /** Challenges a boss; with `flag` 1 as a helper, which costs nothing. */
    c_8011(groupId: int, flag: int): void;
    /** Leaves the fight. */
    c_8020(): void;
    /** Calls for help. */
    c_8021(): void;

    /** Asks for the server's task, and hands in all that the player has for it. */
    c_4350(): void;
    c_4352(): void;
    /** Claims the reward of a goal. */
    c_4356(goalId: int): void;
  }

  interface Answers {
    /**
     * `layer` 0 brings the whole list, else that of a layer. `goodCount` is how many doubled rewards are left today,
     * `restoreTime` when the next challenge comes back.
     */
    n_8002: {
      restoreTime: long;
      goodCount: int;
      abyssCount: int;
      layer: int;
      infos: AbyssBossInfo[] | null;
      isClickOpen: byte;
    };
    /** The reminders, and the bosses that the player has beaten. */
    n_8005: { settings: AbyssReminder[] | null; beaten: int[] };
    n_8006: { infos: AbyssBossInfo | null };
    /** The player has come to a layer's world map. */
    n_8010: { layer: int };
    /** The fight begins. `bossId` is the boss's unit; `assist` 1 for a helper. */
    n_8012: { bossId: long; assist: byte; hurt: long; high: BossDamage | null };
    /** `state` 1 with no points left: the shield has just been broken. */
    n_8013: { bossId: int; hp: int; state: byte };
    /** Everybody's damage, the highest first, and the player's own. */
    n_8014: { ranks: BossDamage[] | null; hurt: long };
    n_8015: { players: AbyssPlayer[] | null };
    /** The buffs of all players who fight the boss. */
    n_8016: { buffs: FightBuff[] | null };
    /** The fight is over. `type` 0 are the owner's rewards, else those of a helper; they were given `count` times. */
    n_8017: { win: byte; type: byte; count: byte; ower: BossOwner | null; rewards: BonusData[] | null };

    /**
     * The server's task. `nextFlushTime` 0 while its boss stands at `bossPoint`; `claimed` are goals, `rank` is that of
     * the player's guild.
     */
    n_4351: {
      endTime: long;
      serverScore: long;
      claimed: int[];
      submIds: int[];
      nextFlushTime: long;
      bossPoint: ScenePoint | null;
      score: long;
      rank: int;
      ranks: AbyssGuildScore[] | null;
    };
    n_4357: { id: int; rewards: BonusData[] | null };
  }
}
