import type { BattleReport } from './battle.ts';
import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

/** A player in a room; the first one is the captain. */
export interface TeamMember {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  power: long;
  /** 1 for a robot that fills a free place. */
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

/** A player who may be invited to the team across servers. */
export interface TeamCandidate {
  id: long;
  name: text;
  head: int;
  headFrame: int;
  power: long;
  vip: int;
  vipCard: byte;
  /** The end of the player's present fight elsewhere. */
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
    /** Removes a player from the room; only the captain may. */
    c_11204(playerId: long): void;
    /** Starts the run; only the captain may. */
    c_11205(): void;
    /** Calls for players in the world's chat; with `withGuild` 1 in the guild's, too. */
    c_11206(withGuild: byte): void;
    /** Answers an invitation or a call: 1 joins. */
    c_11207(roomId: long, joins: byte): void;
    /** Invites a friend (1) or a member of the guild (2). */
    c_11209(kind: byte, playerId: long): void;
    /** Gives up the run. */
    c_11210(): void;
    c_11211(): void;
    /** Looks for a player of any server to fill a place. */
    c_11213(): void;
    /** The replay of a layer's fight has ended: asks for the next layer, or the result. */
    c_11214(): void;

    // The boss that teams of several servers fight.

    /** Opens a room at this grade. */
    c_12100(gradeId: int): void;
    c_12101(roomId: long): void;
    /** Looks once for a player to fill a place. */
    c_12102(): void;
    c_12103(): void;
    c_12104(roomId: long, joins: byte): void;
    c_12113(playerId: long): void;
    /** Asks for the guild members and friends who may be invited. */
    c_12115(): void;
    /** Calls for players in a channel of the chat. */
    c_12122(channel: int): void;
  }

  interface Answers {
    /** The player's room; 0 once he has left it. */
    n_11201: { roomId: long; members: TeamMember[] | null };
    /** Another player invites the player to his team. */
    n_11202: { roomId: long; name: text };
    /** The highest layer so far, and how many runs of today still give rewards. */
    n_11208: { best: int; left: int };
    n_11212: { ranks: TeamRecord[] | null };
    /** The run is over. `paid` is 0 without rewards: no layer was won, or today's rewarded runs are used up. */
    n_11215: { win: byte; layer: int; paid: byte; hurts: TeamHurt[] | null; rewards: BonusData[] | null };
    /** The fight of a layer as a replay, with the rewards of the layer. */
    n_11218: { report: BattleReport[] | null; layer: int; nowLayer: int; reward: BonusData[] | null };

    n_12105: { roomId: long; fightIndex: int; gradeId: int; members: TeamMember[] | null };
    n_12106: { roomId: long; name: text; gradeId: int };
    n_12107: { family: TeamCandidate[] | null; friends: TeamCandidate[] | null };
    /** The hero has come to the boss's place. */
    n_12108: { bossShowTime: long; endTime: long };
    n_12109: { hurts: TeamScore[] | null };
    /** The unit that the boss attacks; 0 for none. */
    n_12110: { unitId: long };
    /** The team has interrupted the boss's great skill. */
    n_12111: { skillId: int };
    /** The fight is over. Without rewards, today's rewarded fights are used up. */
    n_12112: { win: byte; rewards: BonusData[] | null; killRewards: BonusData[] | null };
    /** How many fights of today still give rewards. */
    n_12114: { left: int };
  }
}
