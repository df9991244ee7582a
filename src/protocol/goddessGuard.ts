import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** The damage that a player has dealt to the attackers. */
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
/** A blessing of the hero. The level says how often he has chosen it. */
export interface GuardBlessing {
  id: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Enters the play. */
    c_4800(): void;
    /** Claims a score reward, by its row. */
    c_4803(id: int): void;
    /** Chooses one of the offered blessings. */
    c_4823(id: int): void;
  }

  interface Answers {
    /** The hero has entered the play, which ends at `endTime`. */
    n_4801: { endTime: long; score: int; claimed: int[]; blessings: GuardBlessing[] | null };
    /** The phase (a `GoddessFieldType`), the wave, and when the next wave comes; 0 if no more do. */
    n_4802: { state: int; wave: int; endTime: long };
    n_4804: { id: int };
    n_4805: { score: int };
    /** The goddess's hit points, and the number of attackers that are left. */
    n_4806: { maxHP: long; remainHP: long; monsterNum: int };
    /** The attackers' boss, with its row of `monster`; zeros while there is none. */
    n_4807: { bossId: long; monsterId: int; maxHp: long; hp: long };
    n_4808: { myHurt: long; ranks: GuardHurt[] | null };
    /** The player may choose a blessing. */
    n_4809: {};
    n_4810: { blessings: GuardBlessing[] | null };
    /** Extra rewards that the player has received. */
    n_4811: { rewards: BonusData[] | null };
    /** The ranking of all players by score. */
    n_4813: { ranks: GuardRank[] | null };
    /** The play is over. */
    n_4814: { ranks: GuardRank[] | null };
  }
}
