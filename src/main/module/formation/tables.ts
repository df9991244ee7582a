import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const FORMATION_RED = 243;
/** Parameter of `FORMATION_RED` in place of an id: the dot shows if any formation can be raised. Ignores the chain. */
export const ANY_FORMATION = -1;

const CHAIN = 1;
/** Types of skills. All others are position skills. */
export const SkillType = { eye: 1, passive: 2, boost: 3 } as const;

export interface FormationRow extends Row {
  /** 1 describes the chain, which is never activated. */
  readonly type: number;
  readonly name: string;
  readonly quality: number;
  /** The formation's effects, each with the first stage that shows it. */
  readonly res?: readonly { readonly key: string; readonly value?: number }[];
  readonly prop: string;
  /** The cost of the next step. */
  readonly cost: string;
  /** The highest stage. */
  readonly formationLevelUp: number;
}
export interface FormationSkillRow extends Row {
  readonly formationId: number;
  readonly type: number;
  readonly skill: number;
  /** The skill's levels, each with the stage that the formation needs for it. */
  readonly skillLevel: readonly { readonly key: number; readonly value: number }[];
  /** For each level an attribute and its boost in parts of 10,000. */
  readonly propUp?: readonly { readonly key: string; readonly value: number }[];
}
/** The stages of all formations together lift the cap of the chain. */
export interface ChainCapRow extends Row {
  readonly totalStage: number;
  readonly limit: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    formation: FormationRow;
    formationSkill: FormationSkillRow;
    formationChain: ChainCapRow;
  }
}

export const isChain = (row: FormationRow): boolean => row.type === CHAIN;
/** All formations in the order of the table, without the chain's row. */
export const formations = (): FormationRow[] => config.formation.list.filter((row) => !isChain(row));
export const skillsOf = (formationId: number): readonly FormationSkillRow[] =>
  config.formationSkill.getCfgListByProp('formationId', formationId) ?? [];

/** The chain has the first id and no picture of its name. */
export const nameImage = (id: number): string => `fa_txt_${id - 1}_png`;
export const nameGround = (row: FormationRow): string => `fzjj_bg_${row.quality}_png`;
