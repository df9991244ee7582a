/*
 * Joins the server's records of the player's pets with the config tables to work out levels,
 * grades, costs, bodies, attributes, combat power and red dots. Results are computed afresh on
 * each call from `pets`, which a subclass has to fill; until then levels, grades and sums read as
 * 0. The row id leads to the quality, the quality to the level rows, and a level row to the grade
 * cap, the skill level and the attribute formulas. The red dots build on the same lookups, adding
 * module checks and item counts.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import type { PetDataInfo } from '#protocol/pet';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import type { KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import type { FormulaInputs } from '#core/tables/Formula';
import { ComUtil } from '#core/util/ComUtil';
import { type PetEquipRow, type PetGradeRow, type PetLevelRow, type PetRow, type Props } from './tables.ts';

/** Screens show a larger figure than the map. */
const LARGE = 10_000;

/**
 * The pet module is part of every check: `isOpen()` tests it alone, `isOpen(Module.petStars)`
 * needs both.
 */
export const isOpen = (...modules: number[]): boolean =>
  [Module.pet, ...modules].every((id) => ModuleOpenUtil.checkModuleOpenById(id));

/**
 * `formulas` is a comma-separated list of formula ids; '3,4' is passed on as '$3' and '$4'.
 */
const scaled = (bases: Props, formulas: string, inputs: FormulaInputs): Props =>
  ComUtil.convertFormulaKVDatas(
    bases,
    formulas.split(',').map((id) => `$${id}`),
    inputs,
  );

/**
 * Merges pairs with the same key: 5 and 3 under one key become 8.
 */
function sums(pairs: Props): Map<string, number> {
  const byKey = new Map<string, number>();
  for (const { key, value } of pairs) byKey.set(key, (byKey.get(key) ?? 0) + value);
  return byKey;
}

/** The player's pets, and how they grow. An `id` is a row of `pet`; the server's id of a pet is a `petId`. */
export class HeldPets extends BaseModel {
  /** The player's pets by row; nothing until the server has sent them. */
  protected pets: Map<number, PetDataInfo> | undefined;

  /**
   * Undefined means not yet sent, an empty array means no pets. The array is new on each call, but
   * the pets in it are the stored objects.
   */
  getPetInfos(): PetDataInfo[] | undefined {
    return this.pets && [...this.pets.values()];
  }
  protected get held(): PetDataInfo[] {
    return this.getPetInfos() ?? [];
  }
  getPetInfoByCfgId(id: number): PetDataInfo | undefined {
    return this.pets?.get(id);
  }
  /**
   * Searches the values, because the map is keyed by row id and not by the server's id.
   */
  getPetInfoById(petId: number | undefined): PetDataInfo | undefined {
    return this.held.find((pet) => pet.petId === petId);
  }
  getPetCount(): number {
    return this.pets?.size ?? 0;
  }
  getAllPetLv(): number {
    return this.held.reduce((sum, { level }) => sum + level, 0);
  }
  getTotalGrade(): number {
    return this.held.reduce((sum, { grade }) => sum + grade, 0);
  }
  getCurLvl(id: number): number {
    return this.pets?.get(id)?.level ?? 0;
  }
  getCurGrade(id: number): number {
    return this.pets?.get(id)?.grade ?? 0;
  }

  /** Those that he has, then those that he can activate, then the rest; within each the best first. */
  getPetSortCfgs(): PetRow[] {
    // Ranks are 2 for held, 1 for ready to activate and 0 for the rest, so a held pet of quality 2
    // precedes an activatable one of quality 5. `toSorted` leaves the table's own list untouched,
    // and ties keep its order.
    const rank = ({ id }: PetRow): number => (this.pets?.has(id) ? 2 : Number(this.checkActRed(id)));
    return config.pet.list.toSorted((a, b) => rank(b) - rank(a) || b.quality - a.quality);
  }

  // ---- levels and grades ----

  private levelsOf(quality: number | undefined): readonly PetLevelRow[] {
    // The rows of one quality have to ascend by level, since the lookups below take the last row
    // as the top one.
    return config.petLevel.getCfgListByProp('quality', quality ?? 0) ?? [];
  }
  getMaxLvl(quality: number): number {
    return this.levelsOf(quality).at(-1)?.level ?? 0;
  }
  /**
   * The grade cap comes from the last row at or below the level, so a level past the table keeps
   * the top row's cap. With no such row the cap is 0.
   */
  getCurStarMaxLvl(quality: number, level: number): number {
    return this.levelsOf(quality).findLast((row) => row.level <= level)?.maxGrade ?? 0;
  }
  getLvlCfg(id: number, level: number): PetLevelRow | undefined {
    return this.levelsOf(config.pet.get(id)?.quality).find((row) => row.level === level);
  }
  checkLvlOut(id: number, level: number): boolean {
    return !this.getLvlCfg(id, level);
  }
  /**
   * All pets share the grade rows; the id only makes sure that the pet exists.
   */
  getGradeCfg(id: number, grade: number): PetGradeRow | undefined {
    return config.pet.get(id) && config.petGrade.get(grade);
  }
  checkGradeOut(id: number, grade: number): boolean {
    return !this.getGradeCfg(id, grade);
  }
  /** What the next grade costs; nothing at the cap. */
  getGradeCost(id: number): KVData<number, number>[] | undefined {
    // The cap depends on the pet's level, not only on the grade table. With a cap of 5, grade 4
    // gets the cost of 5, while grade 5 gets nothing because 6 is above the cap.
    const next = this.getCurGrade(id) + 1;
    const row = this.getGradeCfg(id, next);
    if (!row || next > this.getCurStarMaxLvl(config.pet.get(id)!.quality, this.getCurLvl(id)))
      return undefined;
    return ComUtil.convertFormulaKVData(row.cost, { PET_GRADE: next });
  }

  getPetSkillLvl(id: number): number {
    return this.getLvlCfg(id, this.getCurLvl(id))?.skillLevel ?? 0;
  }
  /** The pet's level at which its skill reaches this one. */
  getSkillOpenLvl(skillLevel: number, id: number): number | undefined {
    // Skill level 0 means no skill, so it yields undefined even if some rows carry 0.
    const levels = skillLevel ? this.levelsOf(config.pet.get(id)?.quality) : [];
    return levels.find((row) => row.skillLevel === skillLevel)?.level;
  }

  // ---- looks ----

  private stageAt(id: number, level: number) {
    // In a stage `value` is the first level and `key` the body. With stages from levels 1 and 5,
    // level 4 shows the first body; a level below 1 falls back to it too.
    const stages = config.pet.get(id)?.showRes ?? [];
    return stages.findLast(({ value }) => value <= level) ?? stages[0];
  }
  /** The level from which the body of this level shows. */
  getCurResLvl(id: number, level: number): number {
    return this.stageAt(id, level)?.value ?? 0;
  }
  getPetPlayRes(id: number, level: number): number {
    return this.stageAt(id, level)?.key ?? 0;
  }
  getPetShowRes(id: number, level = this.getCurLvl(id)): number {
    const body = this.getPetPlayRes(id, level);
    // Body 0 means none and stays 0, whereas 123 becomes 10123.
    return body && body + LARGE;
  }

  // ---- attributes ----

  getRoleLvlAddProps(id: number, level = 0): Props {
    // Level 0 stands for the current level. If that level has no row, the result is empty.
    const row = this.getLvlCfg(id, level || this.getCurLvl(id));
    return row ? scaled(config.pet.get(id)!.addProp, row.addParam, { PET_LEVEL: row.level }) : [];
  }
  getRoleLvlAddPropVos(id: number): PropVo[] {
    // The second list is for the next level; past the last level it is empty.
    return PropUtil.getPropVos(
      this.getRoleLvlAddProps(id),
      this.getRoleLvlAddProps(id, this.getCurLvl(id) + 1),
    );
  }
  /** With the shares that its equipment adds. */
  getRoleGradeAddProps(id: number, grade = 0): Props {
    const row = this.getGradeCfg(id, grade || this.getCurGrade(id));
    if (!row) return [];
    // Shares and bases are summed by key first, so each attribute is rounded once. A share of a
    // tenth of WHOLE turns 205 into 205 + round(20.5) = 226. A share for an attribute that the pet
    // does not grow adds nothing.
    const shares = sums(this.wornBy(id).flatMap(({ petLevelUp }) => petLevelUp));
    const bases = sums(scaled(config.pet.get(id)!.growProp, row.addParam, { PET_GRADE: row.id }));
    return [...bases].map(([key, value]) => ({
      key,
      value: value + Math.round((value * (shares.get(key) ?? 0)) / WHOLE),
    }));
  }
  wornBy(id: number): PetEquipRow[] {
    // Equipment ids without a row in the table drop out here.
    return (this.pets?.get(id)?.equips ?? []).flatMap(({ equipId }) => config.petEquip.get(equipId) ?? []);
  }
  getRoleEqpAddProps(id: number): Props {
    return this.wornBy(id).flatMap(({ addProp }) => addProp);
  }
  /**
   * The three lists are joined, not merged, so a key may occur more than once.
   */
  getAllProps(id: number): Props {
    return [...this.getRoleGradeAddProps(id), ...this.getRoleLvlAddProps(id), ...this.getRoleEqpAddProps(id)];
  }
  getPetTotalCombat(id: number): number {
    return PropUtil.getCombat(this.getAllProps(id));
  }

  // ---- red dots: of one pet, or of any ----

  protected anyHeld(id: number | undefined, test: (id: number) => boolean): boolean {
    // Without an id one passing pet is enough; with an id only that pet counts, and a pet that is
    // not held gives false.
    return this.held.some(({ configId }) => (!id || configId === id) && test(configId));
  }
  checkActRed(id?: number): boolean {
    const { pets } = this;
    // Without an id the pets must have arrived, or each pet would pass for one not yet held.
    if (!isOpen() || !(id || pets)) return false;
    return config.pet.list.some(
      (row) => (!id || row.id === id) && !pets?.has(row.id) && itemModel.getCountById(row.itemId) > 0,
    );
  }
  checkUpRed(only?: number): boolean {
    const canRise = (id: number): boolean => {
      // A level is paid with the same item that activates the pet. At the top level there is no
      // next row, and thus no dot.
      const next = this.getLvlCfg(id, this.getCurLvl(id) + 1);
      return !!next && itemModel.getCountById(config.pet.get(id)!.itemId) >= next.cost;
    };
    return isOpen(Module.petStars) && this.anyHeld(only, canRise);
  }
  checkGradeRed(only?: number): boolean {
    const canRise = (id: number): boolean => {
      const cost = this.getGradeCost(id);
      return !!cost && ComUtil.checkItemIsEnough(cost, false);
    };
    return isOpen() && this.anyHeld(only, canRise);
  }
}
