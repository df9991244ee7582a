import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export type { PortMonsterRow } from '#battle/report/BattleSay';

/** First and last. */
export type Range = readonly [first: number, last: number];
export const holds = ([first, last]: Range, value: number): boolean => value >= first && value <= last;

/** Stages that take turns on the same groups of waves. */
export interface PortChapterRow extends Row {
  readonly chapter: Range;
  readonly portGroupId: Range;
  /** Combat power that a player should have. */
  readonly power?: number;
}

/** A part of the world: the stages that lie in it. */
export interface ChapterRow extends Row {
  readonly name: string;
  readonly chapter: Range;
}

/** What a player gains in an hour on groups of waves: formulas by currency. */
export interface PortChapterRewardRow extends Row {
  readonly portChapter: Range;
  readonly inactive: readonly KVData[];
}

/** Players of the field who are none. */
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
  }
}
