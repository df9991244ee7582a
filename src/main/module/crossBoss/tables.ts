import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { PRE_BOSS } from './ids.ts';

/** What stands in the battlefield in one of its modes. Lists of ids are joined by commas. */
export interface BattlefieldRow extends Row {
  /** One of `Mode`. */
  readonly battleId: number;
  /** Bosses of nobody, and those of either camp. */
  readonly bossId0: string;
  readonly bossId1: string;
  readonly bossId2: string;
  /** For each boss of a camp, by its place, what the camp suffers while it is dead. */
  readonly buffId: string;
}

export interface BattlefieldGradeRow extends Row {
  readonly name: string;
  readonly icon: string;
  /** Military points that it takes. */
  readonly need: number;
  readonly privilege?: readonly { readonly key: string; readonly value: number }[];
  readonly prop?: string;
  /** For who has it when the season ends. */
  readonly reward?: string;
}

export interface BattlefieldTaskRow extends Row {
  /** The first one of a chain. */
  readonly initial?: number;
  /** The task that comes after it. */
  readonly follow?: number;
  readonly name: string;
  readonly need: number;
  readonly reward: string;
  /** What the server counts for it. */
  readonly deed: string;
}

/** Rewards by place: in the season, or by the damage on a boss of a camp. */
export interface BattlefieldRankRow extends Row {
  readonly type: number;
  /** "4,10". */
  readonly rank: string;
  readonly reward: string;
}

/** A boss that a whole server calls. */
export interface WholeTestRow extends Row {
  /** What players hand in, and how many it takes. */
  readonly itemId: number;
  readonly itemNum: number;
  readonly portGroupId: number;
  /** What it may drop, and what everybody gets once it is dead. */
  readonly showReward: string;
  readonly npcReward: string;
  readonly npcTxt: string;
  /** When it can be fought. */
  readonly display: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    battlefield: BattlefieldRow;
    battlefieldGrade: BattlefieldGradeRow;
    battlefieldTask: BattlefieldTaskRow;
    battlefieldRank: BattlefieldRankRow;
    wholeTest: WholeTestRow;
  }
}
declare module '#core/tables/rows' {
  interface PortGroupRow {
    readonly name?: string;
  }
}
declare module '#scene/unit/rows' {
  interface MonsterRow {
    readonly level?: number;
  }
}
declare module '#module/boss/tables' {
  interface PortBossRewardRow {
    /** What its screen shows. */
    readonly UiBonus?: string;
  }
}

export const crossText = (id: number): string => config.crossCommon?.get(id)?.value ?? '';
export const crossNum = (id: number): number => Number(crossText(id)) || 0;

export const preBossRow = (): WholeTestRow | undefined => config.wholeTest?.get(PRE_BOSS);
export const rewardsByPlace = (kind: number): BattlefieldRankRow[] =>
  (config.battlefieldRank?.list ?? []).filter(({ type }) => type === kind);
