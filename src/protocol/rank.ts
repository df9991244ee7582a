import type { ChatBadge } from './chat.ts';
import type { PlayerEquipInfo } from './equip.ts';
import type { GoddessInfo } from './goddess.ts';
import type { BonusData } from './item.ts';
import type { PropInfo } from './player.ts';
import type { SceneStand } from './scene.ts';
import type { Answers, byte, int, long, text } from './wire.ts';

/** The details of a player that others may see. */
export type PlayerDetails = Answers['n_6602'];

/** The parts of a player's power. */
export interface PowerParts {
  playerId: long;
  name: text;
  head: int;
  headFrame: int;
  godPower: long;
  equipPower: long;
  wingPower: long;
  fashionPower: long;
  skillPower: long;
  skyBookPower: long;
  runePower: long;
  heartPower: long;
  relicPower: long;
}

export interface RankEntry {
  id: long;
  name: text;
  /** The place, from 1 on. */
  rankLv: int;
  rankValue: long;
  vipLv: int;
  vipCard: byte;
  blueDiamondInfo: ChatBadge | null;
  head: int;
  headFrame: int;
  /** In the ranking of goddesses: the ranked goddess. */
  godId: int;
  sex: byte;
  showStand: SceneStand | null;
  wingId: int;
}

/** The player who has reached a standard first. */
export interface StandardHolder {
  /** Row of the table `rankingReward`. */
  id: int;
  playerName: text;
  head: int;
  headFrame: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for a ranking. */
    c_2902(type: int): void;
    /** Claims the reward of a standard. */
    c_2951(id: int): void;
    /** Asks who has reached the standards. */
    c_2952(): void;
    /** Asks for a player's details. */
    c_6601(playerId: long): void;
    /** Asks for a comparison of another player's power with the player's own. */
    c_6605(playerId: long): void;
    /** Asks for a player's goddesses. */
    c_6607(playerId: long): void;
  }

  interface Answers {
    /** A ranking, which is valid until `refreshTime`. `myRank` is 0 if the player isn't in it. */
    n_2903: { type: int; entries: RankEntry[] | null; myRank: int; myValue: long; refreshTime: long };
    /** The standards that any player has reached, and those whose reward this player has claimed. */
    n_2953: { holders: StandardHolder[] | null; claimed: int[] };
    n_2954: { id: int; rewards: BonusData[] | null };
    n_6602: {
      /** Below 10,000 for a speaker that exists only in the chat. */
      playerId: long;
      name: text;
      sex: byte;
      level: int;
      power: long;
      vipLv: int;
      vipCard: byte;
      /** Empty without a guild. */
      guildName: text;
      showStand: SceneStand | null;
      wingId: int;
      propInfo: PropInfo | null;
      equips: PlayerEquipInfo[] | null;
    };
    n_6604: { playerId: long; goddesses: GoddessInfo[] | null };
    n_6606: { own: PowerParts | null; other: PowerParts | null };
  }
}
