import { type CostSource, costs, firstCost, type KVData } from '#core/items/costs';
import { common, config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { ComUtil } from '#core/util/ComUtil';

export interface RelicRow extends Row {
  readonly name: string;
  /** The text about the relic's special effect. */
  readonly describe: string;
  /** The relic's place in the list; with 0 it isn't listed. */
  readonly position: number;
  /** Set for the rare ones. */
  readonly relicType?: number;
  /** The items that are its parts, with commas between them. */
  readonly relicPartsId?: string;
  readonly cost?: CostSource;
  readonly condition?: CostSource;
  /** The attributes that the popup lists when the relic is activated. */
  readonly prop?: string;
  /** Attributes that count from the activation on. */
  readonly prop1?: string;
  /** The item that stands for it. */
  readonly itemId: number;
  readonly image: string;
  readonly res: string;
  readonly icon: string;
  readonly quality: number;
  readonly type: number;
}

/** What a step gives, and what it takes to reach it. */
interface Step extends Row {
  readonly prop: string;
  readonly cost: CostSource;
}
/** One row for all levels: formulas of `RELIC_LEVEL`. */
export interface RelicLevelRow extends Step {
  readonly relicId: number;
}
export interface RelicStarRow extends Step {
  readonly relicId: number;
  readonly star: number;
}
export interface RelicPartRow extends Step {
  readonly relicPartsId: number;
  readonly level: number;
  /** 1 for a breakthrough. */
  readonly break?: number;
}
export interface RelicAdvanceRow extends Step {
  readonly relicId: number;
  readonly advanced: number;
  readonly skillId: number;
  readonly skillLevel: number;
  /** How many holes are open. */
  readonly hole: number;
  /** Boosts of the attributes of all relics, in parts of 10,000. */
  readonly extraProp?: string;
}
export interface RelicSkillRow extends Row {
  readonly relicId: number;
  /** The level that every part must have. */
  readonly relicLevel: number;
  /** The skill and the level that it reaches. */
  readonly relicPartsSkill: CostSource;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    relic: RelicRow;
    relicLevel_new: RelicLevelRow;
    relicStar_new: RelicStarRow;
    relicParts: RelicPartRow;
    relicPartsSkill: RelicSkillRow;
    relicAdvanced: RelicAdvanceRow;
  }
}

export const HOLES = [1, 2, 3, 4, 5] as const;
/** The level cap without a star, and what each star adds to it. A server without this row has no cap. */
const LEVEL_CAPS = 12_001;

export const isRare = (relicId: number): boolean => !!config.relic.get(relicId)?.relicType;
export const partIdsOf = (relicId: number): number[] =>
  costs(config.relic.get(relicId)?.relicPartsId).map(({ key }) => key);

export function levelCapAt(star: number): number {
  const caps = common(LEVEL_CAPS);
  if (!caps) return Infinity;
  const [base = 0, step = 0] = caps.split(',').map(Number);
  return base + step * star;
}
const atLevel = <K>(relicId: number, column: 'prop' | 'cost', level: number): KVData<K, number>[] =>
  ComUtil.convertFormulaKVData<K>(
    costs(config.relicLevel_new.getCfgByProp('relicId', relicId)?.[column]) as KVData<K>[],
    { RELIC_LEVEL: level },
  );
export const levelProps = (relicId: number, level: number) => atLevel<string>(relicId, 'prop', level);
export const levelCost = (relicId: number, level: number) => atLevel<number>(relicId, 'cost', level);

export const starRow = (relicId: number, star: number): RelicStarRow | undefined =>
  config.relicStar_new.getCfgByProp(['relicId', 'star'], [relicId, star]);
export const partRow = (partId: number, level: number): RelicPartRow | undefined =>
  config.relicParts.getCfgByProp(['relicPartsId', 'level'], [partId, level]);

export const advanceRow = (relicId: number, advanced: number): RelicAdvanceRow | undefined =>
  config.relicAdvanced.getCfgByProp(['relicId', 'advanced'], [relicId, advanced]);
/** The advance levels of a relic, the lowest first. */
export const advanceRows = (relicId: number): RelicAdvanceRow[] =>
  (config.relicAdvanced.getCfgListByProp('relicId', relicId) ?? []).toSorted(
    (a, b) => a.advanced - b.advanced,
  );
export const openHoles = (relicId: number, advanced: number): number =>
  (advanced > 0 && advanceRow(relicId, advanced)?.hole) || 0;

export const skillRows = (relicId: number): RelicSkillRow[] =>
  (config.relicPartsSkill.getCfgListByProp('relicId', relicId) ?? []).toSorted((a, b) => a.id - b.id);
export const skillIdIn = (row?: RelicSkillRow): number => firstCost(row?.relicPartsSkill)?.key ?? 0;
export const skillLevelIn = (row?: RelicSkillRow): number => firstCost(row?.relicPartsSkill)?.value ?? 0;
