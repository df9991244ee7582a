import type { BattleReport } from './battle.ts';
import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** Somebody in a room; the first one is its captain. */
export interface TeamMember {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  power: long;
  /** 1 for one whom the match has brought to fill a place. */
  robot: byte;
  serverId: int;
}

/** What a member of the team has done in a run. */
export interface TeamHurt {
  playerId: long;
  name: text;
  head: int;
  headFrame: int;
  serverId: int;
  hurt: long;
}
export interface TeamRecord {
  playerId: long;
  name: text;
  power: long;
  layer: int;
}

/** Somebody who may be invited to the team across servers. */
export interface TeamCandidate {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  power: long;
  vip: int;
  vipCard: byte;
  /** Until then he fights elsewhere. */
  sceneEndTime: long;
}
export interface TeamScore {
  playerName: text;
  score: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Opens a room, or asks for the player's own. */
    c_11200(): void;
    /** Leaves the room. */
    c_11203(roomId: long): void;
    /** The captain throws somebody out. */
    c_11204(playerId: long): void;
    /** The captain starts the run. */
    c_11205(): void;
    /** Calls for others in the world's chat, and in the guild's, too. */
    c_11206(withGuild: byte): void;
    /** Answers an invitation or a call: 1 joins. */
    c_11207(roomId: long, joins: byte): void;
    /** Invites a friend (1) or a member of the guild (2). */
    c_11209(kind: byte, playerId: long): void;
    /** Gives the run up. */
    c_11210(): void;
    c_11211(): void;
    /** Tries to find somebody of any server. */
    c_11213(): void;
    /** A layer was seen to its end. */
    c_11214(): void;

    // The boss that teams of several servers fight.

    /** Opens a room at this grade. */
    c_12100(gradeId: int): void;
    c_12101(roomId: long): void;
    /** One attempt to find somebody. */
    c_12102(): void;
    c_12103(): void;
    c_12104(roomId: long, joins: byte): void;
    c_12113(playerId: long): void;
    /** Asks who of guild and friends may be invited. */
    c_12115(): void;
    /** Calls for others in a channel of the chat. */
    c_12122(channel: int): void;
  }

  interface Answers {
    /** The player's room; 0 when he is in none any more. */
    n_11201: { roomId: long; members: TeamMember[] | null };
    /** Somebody wants the player in his team. */
    n_11202: { roomId: long; name: text };
    /** The highest layer so far, and the runs of today that still give something. */
    n_11208: { best: int; left: int };
    n_11212: { ranks: TeamRecord[] | null };
    /** The run is over. `paid` is 0 after the last run of the day that gives something. */
    n_11215: { win: byte; layer: int; paid: byte; hurts: TeamHurt[] | null; rewards: BonusData[] | null };
    /** A layer, with what it gives. */
    n_11218: { report: BattleReport[] | null; layer: int; nowLayer: int; reward: BonusData[] | null };

    n_12105: { roomId: long; fightIndex: int; gradeId: int; members: TeamMember[] | null };
    n_12106: { roomId: long; name: text; gradeId: int };
    n_12107: { family: TeamCandidate[] | null; friends: TeamCandidate[] | null };
    /** The hero has come to the boss's place. */
    n_12108: { bossShowTime: long; endTime: long };
    n_12109: { hurts: TeamScore[] | null };
    /** Whom the boss is after, by his unit; 0 for nobody. */
    n_12110: { unitId: long };
    /** The team has kept the boss from its great skill. */
    n_12111: { skillId: int };
    n_12112: { win: byte; rewards: BonusData[] | null; killRewards: BonusData[] | null };
  }
}
