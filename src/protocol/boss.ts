import type { BonusData } from './item.ts';
import type { ScenePlayer } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

export interface WorldBossInfo {
  /** Row of `portBossReward`. */
  id: int;
  /** Hit points in percent; 0 while the boss is dead. */
  rate: byte;
  rebirthTime: long;
  /** The end of the player's own cooldown with this boss; 0 for none. */
  cd: long;
  /** Players who fight it. */
  count: int;
}

/** The player's settings for the return of a boss; each field is 1 or 0. */
export interface BossSetting {
  id: int;
  remind: byte;
  autoFight: byte;
}

export interface BossDamage {
  playerId: long;
  name: text;
  hurt: long;
}

export interface BossOwner {
  onlyId: long;
  name: text;
  head: int;
  headFrame: int;
}

export interface BossKill {
  time: long;
  name: text;
  power: long;
}

export interface BossDrop {
  /** 1 from a world boss, else from one of the abyss. */
  dropType: byte;
  time: long;
  name: text;
  bossName: text;
  equipIds: int[];
}

/** Another player has taken a boss away from the player. */
export interface BossLoot {
  time: long;
  name: text;
  bossName: text;
}

/** A friend of the player on the channel. */
export interface TeamBossPartner {
  playerId: long;
  /** The address of the partner's picture on the channel, or "". */
  headUrl: text;
  head: int;
  headFrame: int;
  surfaceInfo: ScenePlayer | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the world bosses. */
    c_2401(): void;
    /** `kind` 0 is the reminder, 1 the automatic challenge. */
    c_2404(bossId: int, kind: byte, value: byte): void;
    /** Challenges a world boss. */
    c_2411(bossId: int): void;
    /** Shows an emoji over the hero; 0 takes it away. */
    c_2417(emojiId: int): void;
    /** Asks who has killed a boss. */
    c_2426(bossId: int): void;
    /** Asks for the rare drops. */
    c_2430(): void;
    /** Asks for the bosses that other players have taken from the player. */
    c_2435(): void;
    /** Asks who fights a boss. */
    c_2440(bossId: int): void;
    /** Turns the double reward of world bosses on (1) or off (0). */
    c_2442(on: byte): void;

    /** Asks for the personal bosses. */
    c_3000(): void;
    /** Challenges a personal boss. */
    c_3005(bossId: int): void;

    /** Challenges the team boss. */
    c_3052(): void;
    /** Accepts a friend's invitation to help against his team boss. */
    c_10860(inviterId: long, kind: byte): void;
    /** Spins the wheel. */
    c_10861(): void;
    /** The player's profile on the channel. */
    c_10870(avatarUrl: text, nickName: text): void;
  }

  interface Answers {
    /** `restoreTime` is when the next challenge comes back, 0 while none is missing. */
    n_2402: { restoreTime: long; worldCount: int; worldMaxCount: int; infos: WorldBossInfo[] | null };
    n_2405: { settings: BossSetting[] | null };
    /** The fight begins. `bossId` and `owner` are units; `defenceCd` is the end of the shield. */
    n_2406: { bossId: long; hurt: long; high: BossDamage | null; defenceCd: long; owner: long };
    n_2413: { targetId: long; defenceCd: long };
    /** A boss has another owner; 0 for none. */
    n_2415: { targetId: long; owner: long };
    /** Everybody's damage, the highest first, and the player's own. */
    n_2416: { ranks: BossDamage[] | null; hurt: long };
    /** The emoji over a player; 0 removes it. */
    n_2418: { playerId: long; id: int };
    /** The fight is over; the rewards were given `count` times. */
    n_2422: { win: byte; ower: BossOwner | null; count: byte; rewards: BonusData[] | null };
    n_2427: { kills: BossKill[] | null };
    n_2431: { drops: BossDrop[] | null };
    n_2436: { loots: BossLoot[] | null };
    n_2441: { ranks: BossDamage[] | null };
    n_2443: { world: byte };

    n_3003: { levelGroup: int; passList: int[] };

    /** `teamNum` counts the challenges that were used. */
    n_3051: { teamNum: int; surface: TeamBossPartner | null };
    n_3057: { rewards: BonusData[] | null };
    n_10862: { rewards: BonusData[] | null };
    /** A friend has helped against the team boss; `weName` is his name on the channel. */
    n_10863: { name: text; weName: text; head: int; headUrl: text; headFrame: int };
  }
}
