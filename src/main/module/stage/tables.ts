import type { CostSource, KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export type { PortMonsterRow } from '#battle/report/BattleSay';

/** The first and the last number of a range. */
export type Range = readonly [first: number, last: number];
export const holds = ([first, last]: Range, value: number): boolean => value >= first && value <= last;

/** Stages that take turns on the same groups of waves. */
export interface PortChapterRow extends Row {
  readonly chapter: Range;
  readonly portGroupId: Range;
  /** Combat power that a player should have. */
  readonly power?: number;
  /** Rewards that the bosses of these stages drop. */
  readonly reward: CostSource;
}

/** A part of the world: the stages that lie in it. */
export interface ChapterRow extends Row {
  readonly name: string;
  readonly chapter: Range;
  /** The chapter's chronicle; 0 for none. */
  readonly groupId: number;
  /** The name of the picture with the chapter's goddess, without its ending. */
  readonly godShow: string;
  /** The name of the picture with the chapter's landscape, without its ending. */
  readonly mapShow: string;
  /** The first entry is the gold that the chapter adds. */
  readonly baseReward: readonly KVData[];
  /** Two lines, with a written "\n" between them. */
  readonly des: string;
  /** The reward for passing its last stage. */
  readonly reward: CostSource;
}

/** A run of stages that earns one chip of a chronicle. */
export interface PortRewardRow extends Row {
  readonly chapter: Range;
  readonly interval: number;
  readonly jigsawId: number;
}

/** The reward for passing a stage. The row's id is the stage. */
export interface PortPassRewardRow extends Row {
  readonly rwds: string;
}

/** The stage `chapter` can't be passed until the main quest is beyond `task`. */
export interface TaskPortRow extends Row {
  readonly chapter: number;
  readonly task: number;
}

/** The points of energy that a cast of the bonus skill takes. */
export interface SceneSkillRow extends Row {
  readonly skillId: number;
  readonly skillLevel: number;
  readonly energy: number;
}

/** What a player gains in an hour on groups of waves: formulas by currency. */
export interface PortChapterRewardRow extends Row {
  readonly portChapter: Range;
  readonly inactive: readonly KVData[];
}

/** The looks and attributes of robots that fight on the field beside the hero. */
export interface PortRobotRow extends Row {
  readonly resBody: number;
  readonly resWeapon: number;
  readonly prop: string;
}

declare module '#scene/unit/rows' {
  interface MonsterRow {
    /** Attributes; they grow with the hero's level. */
    readonly prop?: string;
  }
}
declare module '#core/tables/config' {
  interface ConfigRows {
    portChapter: PortChapterRow;
    chapter: ChapterRow;
    portChapterReward: PortChapterRewardRow;
    portRobot: PortRobotRow;
    portReward: PortRewardRow;
    portPassReward: PortPassRewardRow;
    taskPort: TaskPortRow;
    sceneSkill: SceneSkillRow;
  }
}
