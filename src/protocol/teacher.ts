import type { BonusData } from './item.ts';
import type { ScenePlayer } from './scene.ts';
import type { byte, int, long, text } from './wire.ts';

export interface TeacherHead {
  head: int;
  headFrame: int;
  name: text;
  power: long;
}
/** A pair of master and apprentice, named by the one whom the player sees. */
export interface TeacherRelation {
  playerId: long;
  masterTaskNum: int;
  pupilTaskNum: int;
  /** The milestones that the pair has claimed. */
  recList: int[];
  /** 1: the apprentice has finished his training. */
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
  /** 0 or less while he is online. */
  offlineTime: long;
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
  /** 1: claimed. */
  rec: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Applies to a master; `source` is 0 for a typed id, 1 for the wall. */
    c_10901(masterId: long, source: byte): void;
    c_10903(taskId: int): void;
    c_10904(partnerId: long, milestoneId: int): void;
    c_10907(applicantId: long, accepts: byte): void;
    /** Ends the relation with this player. */
    c_10908(playerId: long): void;
    /** Other masters for the wall. */
    c_10920(): void;
    /** Puts the player's notice on the wall. */
    c_10922(): void;
    /** Calls for apprentices in the chat. */
    c_10924(): void;
  }
  interface Answers {
    /** The player's side and relations; before `waitUntil` he may begin no new one. */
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
    /** All who wait for an answer. */
    n_10906: { applications: TeacherApplication[] | null };
    /** These pairs have come further. */
    n_10909: { relations: TeacherRelation[] | null };
    /** The wall, whether the player's own notice is on it, and when he may publish again. */
    n_10921: { masters: TeacherWallEntry[] | null; onWall: byte; cdTime: long };
  }
}
