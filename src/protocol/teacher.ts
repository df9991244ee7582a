import type { BonusData } from './item.ts';
import type { ScenePlayer } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

export interface TeacherHead {
  head: int;
  headFrame: int;
  name: text;
  power: long;
}
/** A pair of master and apprentice. Id, head and look are those of the player's partner in it. */
export interface TeacherRelation {
  playerId: long;
  /** How many tasks the master has done for the pair. */
  masterTaskNum: int;
  /** How many tasks the apprentice has done. */
  pupilTaskNum: int;
  /** The milestones that the pair has claimed. */
  recList: int[];
  /** 1 if the apprentice has finished his training. */
  over: byte;
  headInfo: TeacherHead | null;
  surface: ScenePlayer | null;
}
export interface TeacherWallEntry {
  id: long;
  name: text;
  power: long;
  level: int;
  vip: int;
  head: int;
  headFrame: int;
  /** When the master went offline; 0 or less while he is online. */
  offlineTime: long;
  /** 1 if the player has applied to him. */
  asked: byte;
}
export interface TeacherApplication {
  id: long;
  name: text;
  power: long;
  vip: int;
  head: int;
  headFrame: int;
}
export interface TeacherTaskState {
  id: int;
  num: int;
  /** 1 if the reward is claimed. */
  rec: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Applies to a master; `source` is 0 for a typed id, 1 for the wall. */
    c_10901(masterId: long, source: byte): void;
    /** Claims the reward of a daily task. */
    c_10903(taskId: int): void;
    /** Claims a milestone of a pair. */
    c_10904(partnerId: long, milestoneId: int): void;
    /** Answers an application: 1 accepts it. */
    c_10907(applicantId: long, accepts: byte): void;
    /** Ends the relation with this player. */
    c_10908(playerId: long): void;
    /** Asks for other masters on the wall. */
    c_10920(): void;
    /** Puts the player's notice on the wall. */
    c_10922(): void;
    /** Calls for apprentices in the chat. */
    c_10924(): void;
  }
  interface Answers {
    /** The player's side and relations. He may begin a new relation from `waitUntil` on. */
    n_10900: {
      stateKey: byte;
      master: TeacherRelation | null;
      pupils: TeacherRelation[] | null;
      otherPupils: TeacherRelation[] | null;
      waitUntil: long;
    };
    n_10902: { tasks: TeacherTaskState[] | null };
    /** A task or a milestone was claimed. */
    n_10905: { rewards: BonusData[] | null };
    /** All applications that the player hasn't answered. */
    n_10906: { applications: TeacherApplication[] | null };
    /** These pairs have made progress. */
    n_10909: { relations: TeacherRelation[] | null };
    /** The wall, whether the player's own notice is on it, and when he may put one there again. */
    n_10921: { masters: TeacherWallEntry[] | null; onWall: byte; cdTime: long };
  }
}
