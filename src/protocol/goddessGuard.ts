import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** What somebody has done to the attackers. */
export interface GuardHurt {
  playerId: long;
  name: text;
  hurt: long;
}
export interface GuardRank {
  playerId: long;
  name: text;
  familyName: text;
  score: int;
}
/** A blessing that the hero holds, and how often it has come to him. */
export interface GuardBlessing {
  id: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Joins those who guard the goddess. */
    c_4800(): void;
    /** Claims the reward of a score, by its row. */
    c_4803(id: int): void;
    /** Takes one of the blessings that were offered. */
    c_4823(id: int): void;
  }

  interface Answers {
    /** The hero has come to her. `endTime` is when she is safe. */
    n_4801: { endTime: long; score: int; claimed: int[]; blessings: GuardBlessing[] | null };
    /** What goes on (a `GoddessFieldType`), in which wave, and when the next wave comes; 0 if none does. */
    n_4802: { state: int; wave: int; endTime: long };
    n_4804: { id: int };
    n_4805: { score: int };
    /** Her life, and how many attackers are left. */
    n_4806: { maxHP: long; remainHP: long; monsterNum: int };
    /** The attackers' boss and its row of the monster table; zeros once there is none. */
    n_4807: { bossId: long; monsterId: int; maxHp: long; hp: long };
    n_4808: { myHurt: long; ranks: GuardHurt[] | null };
    /** The player may choose a blessing. */
    n_4809: {};
    n_4810: { blessings: GuardBlessing[] | null };
    /** Something extra that he has been given. */
    n_4811: { rewards: BonusData[] | null };
    /** Everybody by score, the best first. */
    n_4813: { ranks: GuardRank[] | null };
    /** It is over. */
    n_4814: { ranks: GuardRank[] | null };
  }
}
