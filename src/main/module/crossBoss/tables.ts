import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { PRE_BOSS } from './ids.ts';

/** What stands in the battlefield in one of its modes. Lists of ids are joined by commas. */
export interface BattlefieldRow extends Row {
  /** One of `Mode`. */
  readonly battleId: number;
  /** Neutral bosses, then those of the first and of the second camp. */
  readonly bossId0: string;
  readonly bossId1: string;
  readonly bossId2: string;
  /** The debuffs of a camp: the first one lasts while the camp's first boss is dead, and so on. */
  readonly buffId: string;
}

export interface BattlefieldGradeRow extends Row {
  readonly name: string;
  readonly icon: string;
  /** Military points from which a player has the grade. */
  readonly need: number;
  readonly privilege?: readonly { readonly key: string; readonly value: number }[];
  readonly prop?: string;
  /** What players of this grade get at the end of the season. */
  readonly reward?: string;
}

export interface BattlefieldTaskRow extends Row {
  /** Set for the first task of a chain. */
  readonly initial?: number;
  /** The id of the next task in the chain. */
  readonly follow?: number;
  readonly name: string;
  readonly need: number;
  readonly reward: string;
  /** What the server counts for the task. */
  readonly deed: string;
}

/** Rewards by place: in the season, or by the damage on a boss of a camp. */
export interface BattlefieldRankRow extends Row {
  readonly type: number;
  /** The places that get the reward: "4,10" means 4 to 10. */
  readonly rank: string;
  readonly reward: string;
}

/** The pre-boss, whom the players of a server call together. */
export interface WholeTestRow extends Row {
  /** The item that players hand in, and how many of it the boss takes. */
  readonly itemId: number;
  readonly itemNum: number;
  readonly portGroupId: number;
  /** Items that the boss may drop. */
  readonly showReward: string;
  /** The reward that everybody can claim once the boss is dead. */
  readonly npcReward: string;
  readonly npcTxt: string;
  /** The days and hours of the fight, in words. */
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
    /** The rewards that the boss's screen shows. */
    readonly UiBonus?: string;
  }
}

const GREAT_BOSSES: readonly (number | undefined)[] = [2, 4, 6];
/** The battlefield's great bosses, apart from the lesser ones around them. */
export const isGreatBoss = ({ boosId }: { readonly boosId: number }): boolean =>
  GREAT_BOSSES.includes(config.monster.get(boosId)?.type);

export const crossText = (id: number): string => config.crossCommon?.get(id)?.value ?? '';
export const crossNum = (id: number): number => Number(crossText(id)) || 0;

export const preBossRow = (): WholeTestRow | undefined => config.wholeTest?.get(PRE_BOSS);
export const rewardsByPlace = (kind: number): BattlefieldRankRow[] =>
  (config.battlefieldRank?.list ?? []).filter(({ type }) => type === kind);
