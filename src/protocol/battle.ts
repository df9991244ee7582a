import type { BonusData } from './item.ts';
import type { FightAction, FightBuff, SceneTeam, SceneUnit } from './scene.ts';
import type { int, long } from './wire.ts';

/** One side of a fight that the server has worked out. */
export interface ReportSide {
  /** 1 a player with his team, 0 monsters, or goddesses who fight alone. */
  type: int;
  player: SceneTeam | null;
  /** The other players of a team. */
  otherPlayers: SceneTeam[] | null;
  unitInfos: SceneUnit[] | null;
}
export interface AngerInfo {
  teamId: int;
  anger: int;
}
export interface BuffEnd {
  target: long;
  buffId: int;
}
/** All events of one frame, which lasts a tenth of a second. */
export interface ReportRound {
  frame: int;
  actions: FightAction[] | null;
  angerInfos: AngerInfo[] | null;
  /** Units that join the fight. */
  addUnitInfos: SceneUnit[] | null;
  addBuffs: FightBuff[] | null;
  delBuffs: BuffEnd[] | null;
}
/** A fight, or one wave of it. */
export interface BattleReport {
  id: long;
  /** The play type. */
  type: int;
  /** 0: the attackers have won. */
  battleResult: int;
  attacker: ReportSide | null;
  defender: ReportSide | null;
  rounds: ReportRound[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** The unit that the hero attacks in a shared scene; 0 for none. */
    c_1073(targetId: long): void;
    /** The boss of the present stage, as a row of the monster table. */
    c_1205(monsterId: int): void;

    // The player has seen a fight: its result can be handed out.
    c_1207(reportId: long): void;
    c_2206(dungeonId: int): void;
    c_2503(): void;
    c_3004(reportId: long): void;
    c_3056(reportId: long): void;
    c_3310(reportId: long): void;
    c_3404(reportId: long): void;
    c_5208(group: int): void;
    c_5506(): void;
    c_5763(activityId: int, boss: int): void;
    c_7709(): void;
    c_10151(): void;
    c_10370(): void;
    c_10711(reportId: long): void;
    c_11010(): void;
    c_11357(dungeonId: int): void;
  }
  interface Answers {
    /** A fight to be replayed, wave by wave: in every play but the team dungeon. */
    n_1206: { reports: BattleReport[] | null };
    /** The result of a fight, and the player's rewards. */
    n_1208: { win: byte; rewards: BonusData[] | null; playType: int };
    /** Whether the server lets the hero attack by itself; 0 for no. */
    n_1074: { state: int };
  }
}

export interface SkipSwitch {
  /** The play type. */
  key: int;
  /** 1: its fights are not replayed. */
  value: int;
}
declare module './wire.ts' {
  interface Requests {
    c_4024(playType: int, on: int): void;
  }
  interface Answers {
    n_4025: { infos: SkipSwitch[] | null };
    /** The combat powers in a fight: the player's and the opponent's. */
    n_1035: { powers: long[] };
  }
}
