import type { BonusData } from './item.ts';
import type { SceneStand } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

/** The leader of the guild that owns the domain. */
export interface WarKing {
  name: text;
  sex: byte;
  showStand: SceneStand | null;
  wingId: int;
}
export interface WarGuildRank {
  familyId: long;
  familyName: text;
  familyKingName: text;
  familyScore: int;
}
export interface WarPlayerRank {
  playerId: long;
  playerName: text;
  familyName: text;
  score: int;
}
export interface WarGuildScore {
  familyName: text;
  familyScore: int;
}

/** A flag on the war's map. */
export interface WarFlag {
  /** The flag's unit on the map. */
  tempId: long;
  /** The flag's row of `jehadZq`. */
  monsterId: int;
  /** The guild that owns the flag; 0 for none. */
  familyId: long;
  familyName: text;
  x: int;
  y: int;
  /** 1 while it can be taken. */
  status: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the domain's owner and the next war. */
    c_4700(): void;
    /** Asks for the last war's ranking of guilds. */
    c_4702(): void;
    /** Asks for the last war's ranking of players. */
    c_4704(): void;
    /** Enters the war. */
    c_4706(): void;
    /** Worships the king. */
    c_4722(): void;
    /** Asks for the running war's ranking of guilds. */
    c_4757(): void;
    /** Asks for the running war's ranking of players. */
    c_4759(): void;
    /** Claims the reward of a score. */
    c_4763(stage: int): void;
    /** Gives up a flag of the player's guild. */
    c_4769(flagId: long): void;
    /** Orders the guild's members to attack or defend a flag. */
    c_4771(flagId: long): void;
  }
  interface Answers {
    /** `lastFamilyId` is 0 while no guild owns the domain; `toked` is 1 once the player has worshipped today. */
    n_4701: {
      lastFamilyId: long;
      lastFamilyName: text;
      king: WarKing | null;
      toked: byte;
      enterCoolTime: long;
      startTime: long;
    };
    n_4703: { rankInfos: WarGuildRank[] | null };
    n_4705: { rankInfos: WarPlayerRank[] | null };
    n_4723: { toked: byte };
    /**
     * The player has entered. `endTime` ends the wait before the start; `offer` is the lowest post that may command.
     */
    n_4751: {
      status: int;
      endTime: long;
      offer: int;
      score: int;
      familyScore: int;
      stages: int[];
    };
    /** The unit of the statue. */
    n_4752: { bossId: long };
    n_4755: { status: int };
    n_4756: { threes: WarGuildScore[] | null };
    n_4758: { rankInfos: WarGuildRank[] | null };
    n_4760: { rankInfos: WarPlayerRank[] | null };
    n_4761: { score: int };
    n_4762: { familyScore: int };
    /** The reward of a score is claimed. */
    n_4764: { stage: int };
    /** The war is over. */
    n_4765: { kingFamilyName: text };
    /** The player has died or revived; `reliveRmb` is the present price of reviving at once, in diamonds. */
    n_4766: { isDead: byte; reliveRmb: int };
    n_4767: { flags: WarFlag[] | null };
    n_4768: { flag: WarFlag | null };
    /** The player's guild has given up a flag. */
    n_4770: { flag: WarFlag | null };
    n_4772: { flagId: long };
    /** The rewards that the next killed monster drops. */
    n_4773: { bonus: BonusData[] | null };
    /** A flag is attacked. */
    n_4774: { flag: WarFlag | null };
  }
}
