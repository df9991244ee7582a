/*
 * Holds the player's formation state and derives from it what the views show: stages, costs,
 * attributes, effects, skill levels and red dots. Server messages are the way in: each `n_`
 * handler stores its data first and then posts events, on which views and other models read the
 * new state. Rows come from the tables, while `records` tells which formations are active. The
 * single instance also feeds the passive skills and the combat power of the player.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { lanTxt, loopMgr, observer, StringUtil } from '#pub';
import type { MatrixInfo } from '#protocol/formation';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import {
  CONDITIONS_CHANGED,
  ITEMS_CHANGED,
  MAP_CHANGED,
  MAP_READY,
  PLAY_CHANGED,
  UNLOCK_TASK_PROGRESS,
} from '#core/events';
import { firstCost } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { classNamed } from '#core/views/classes';
import { openNamed } from '#core/views/openNamed';
import type { ViewClass } from '#core/views/ShowOpt';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { passiveRow, skillRow } from '#battle/skill/rows';
import { skillModel } from '#module/skill/SkillModel';
import { powerSources } from '#module/role/roleAsks';
import { BATTLE_FORMATION_CHANGED, FORMATION_CHAIN_CHANGED, FORMATION_CHANGED } from './events.ts';
import { FieldEffect } from './FieldEffect.ts';
import {
  ANY_FORMATION,
  FORMATION_RED,
  type FormationRow,
  formations,
  type FormationSkillRow,
  isChain,
  skillsOf,
  SkillType,
} from './tables.ts';

/** The stages from `start` to below `end` show this effect. */
export interface EffectRange {
  readonly index: number;
  readonly start: number;
  readonly end: number;
  readonly eff: string;
  /**
   * Marks the last range, which has no upper end.
   */
  readonly isMax: boolean;
}
export interface SkillGroups {
  readonly zhenYanSkill?: FormationSkillRow;
  /** All but the eye skill. */
  readonly zhenWeiSkills: readonly FormationSkillRow[];
  readonly beiDongSkill?: FormationSkillRow;
}
export type Step = { readonly FORMATION_LEVEL: number; readonly CHAIN_LEVEL: number };
type Attribute = { key: string; value: number };

/**
 * The `type` in message 9305 that opens the success view.
 */
const ACTIVATED = 0;
/**
 * Indexed by the tab of the main view, so the order here has to match the order of its tabs.
 */
const PANELS = ['FaZhenView', 'FaZhenChainView'] as const;

/** The boost of a skill at a level. Levels below or above the list take its first or last entry. */
const boostAt = ({ propUp = [] }: FormationSkillRow, level: number) =>
  propUp[Math.max(0, Math.min(level, propUp.length) - 1)];

/** The formations that are active, the chain that they share, and the one in battle. */
export class FaZhenModel extends BaseModel {
  chainLevel = 0;
  /** The formation in battle; 0 for none. */
  equipedId = 0;
  /**
   * The sum of the stages in `records`, kept up to date by `take`; the cap of the chain depends on
   * it.
   */
  totalStage = 0;
  /**
   * A formation is active when it has a record here, whatever its stage.
   */
  private readonly records = new Map<number, MatrixInfo>();
  /**
   * Built from the table alone, so an entry never has to be dropped when a stage changes.
   */
  private readonly ranges = new Map<number, readonly EffectRange[]>();
  private readonly groups = new Map<number, SkillGroups>();
  /**
   * Levels at the present stage of the formation. `take` must drop them when a record changes, or
   * the old level would stay.
   */
  private readonly skillLevels = new Map<number, number>();
  private readonly field = new FieldEffect();

  constructor() {
    super();
    // `PLAY_CHANGED` may come after `MAP_READY`, and would end the effect at once.
    const enter = () => FieldEffect.showsHere() && this.handlePlayEffect();
    observer.on(MAP_READY, () => loopMgr.doNextFrame(enter, this), this);
    for (const event of [PLAY_CHANGED, MAP_CHANGED]) observer.on(event, () => this.field.end(), this);
  }

  // ---- stages ----

  getFaZhenInfo(id: number): MatrixInfo | undefined {
    return this.records.get(id);
  }
  stageOf(id: number): number {
    return this.records.get(id)?.stage ?? 0;
  }
  get active(): FormationRow[] {
    return formations().filter(({ id }) => this.records.has(id));
  }
  /** The highest level that the chain can reach now. */
  getFaZhenLimit(): number {
    const reached = config.formationChain.list.filter(({ totalStage }) => totalStage <= this.totalStage);
    // The 0 stands for the case that no step is reached, as the maximum of nothing is -Infinity.
    // If steps at totals 10 and 30 give caps 5 and 8, a total of 20 gives 5.
    return Math.max(0, ...reached.map(({ limit }) => limit));
  }
  /** Whether a formation has its highest stage, or the chain is at its cap. */
  isAtTop(row: FormationRow): boolean {
    // The chain's top moves with `totalStage`, so raising a formation can make the chain raisable
    // again.
    if (isChain(row)) return this.chainLevel >= this.getFaZhenLimit();
    // Without a record a formation is never at its top, which leaves the way open to activate it.
    return this.records.has(row.id) && this.stageOf(row.id) >= row.formationLevelUp;
  }

  /** The inputs for the formulas of a row. The chain takes the stage of the formation in battle. */
  stepOf(row: FormationRow): Step {
    const FORMATION_LEVEL = this.stageOf(isChain(row) ? this.equipedId : row.id);
    return { FORMATION_LEVEL, CHAIN_LEVEL: this.chainLevel };
  }
  /**
   * An inactive formation counts as stage 0, so its next step is stage 1, the step that activation
   * is priced and previewed by.
   */
  nextStepOf(row: FormationRow): Step {
    const now = this.stepOf(row);
    const raised = isChain(row) ? 'CHAIN_LEVEL' : 'FORMATION_LEVEL';
    // Just one of the two inputs rises. A chain at level 4 with a stage 3 formation in battle
    // gives stage 3 and level 5.
    return { ...now, [raised]: now[raised] + 1 };
  }
  costOf(row: FormationRow): Pair | undefined {
    return firstCost(ComUtil.convertFormulaKVData(row.cost, this.nextStepOf(row)));
  }

  /**
   * The attributes of a row for any step, not just the present one, so that views can preview the
   * next. Skills that boost an attribute are worked in at the level they have at that step.
   */
  getFaZhenProp(id: number, params: Step): Attribute[] | undefined {
    const row = config.formation.get(id);
    if (!row) return undefined;
    // The boosts below change values in place, so they work on fresh objects and not on those that
    // `PropUtil` returned.
    const props = PropUtil.getPropKvDatas(row.prop, params).map(({ key, value }) => ({ key, value }));
    for (const skill of skillsOf(id).filter(({ type }) => type === SkillType.boost)) {
      // Passing the stage goes round the cached level, so a preview also includes a boost that the
      // next stage unlocks.
      const level = this.getFaZhenSkillLv(skill, params.FORMATION_LEVEL);
      const boost = level > 0 ? boostAt(skill, level) : undefined;
      for (const prop of props) {
        // Each gain is rounded up and later boosts build on it. With a boost of a tenth of
        // `WHOLE`, 101 gains 11 and becomes 112; a second such boost adds 12 and makes 124.
        if (prop.key === boost?.key) prop.value += Math.ceil((prop.value * boost.value) / WHOLE);
      }
    }
    return props;
  }

  /** The combat power that all formations and their chain add. */
  getTotalFight(): number {
    // The chain counts here even when no formation is active.
    const props = config.formation.list
      .filter((row) => isChain(row) || this.records.has(row.id))
      .flatMap((row) => this.getFaZhenProp(row.id, this.stepOf(row)) ?? []);
    return PropUtil.getCombat(props);
  }

  // ---- effects ----

  getFaZhenEffectInfoList(id: number | undefined): readonly EffectRange[] | undefined {
    const res = id ? config.formation.get(id)?.res : undefined;
    if (!id || !res?.length) return undefined;
    if (!this.ranges.has(id)) {
      // Each range ends where the next starts, so the entries must be in rising order. Starts at
      // 0, 3 and 6 give 0 to 2, 3 to 5, and 6 without an end.
      const ranges = res.map(({ key, value }, index): EffectRange => {
        const next = res[index + 1];
        const end = next ? next.value || 0 : Number.MAX_VALUE;
        return { index, start: value || 0, end, eff: key, isMax: !next };
      });
      this.ranges.set(id, ranges);
    }
    return this.ranges.get(id);
  }
  getFaZhenEffect(row: FormationRow | undefined, stage = 0): EffectRange | undefined {
    if (!row) return undefined;
    // The chain borrows the effect of the formation in battle, or that of the table's second row
    // while none is.
    const id = isChain(row) ? this.equipedId || config.formation.list[1]?.id : row.id;
    const ranges = this.getFaZhenEffectInfoList(id);
    if (!ranges) console.warn('法阵特效未配置', row.id, id);
    // A `stage` of 0 means the present stage, the same as leaving it out.
    const at = stage || this.stageOf(row.id);
    return ranges?.find(({ start, end }) => start <= at && at < end);
  }
  /** Shows the formation in battle around the hero. */
  handlePlayEffect(): void {
    // With no formation in battle there is no row, hence no range, and nothing is played.
    const row = config.formation.get(this.equipedId);
    const range = this.getFaZhenEffect(row);
    if (row && range) this.field.play(row, range.eff);
  }

  // ---- skills ----

  getFaZhenSkillList(id: number): SkillGroups | undefined {
    if (!config.formation.get(id)) return undefined;
    if (!this.groups.has(id)) {
      const rows = skillsOf(id);
      // The groups hold table rows and no levels, so they can be kept for good. A passive skill is
      // in `zhenWeiSkills` as well as in `beiDongSkill`.
      this.groups.set(id, {
        zhenYanSkill: rows.find(({ type }) => type === SkillType.eye),
        zhenWeiSkills: rows.filter(({ type }) => type !== SkillType.eye),
        beiDongSkill: rows.find(({ type }) => type === SkillType.passive),
      });
    }
    return this.groups.get(id);
  }
  getFaZhenSkillLv(skill: FormationSkillRow, stage?: number): number {
    // In `skillLevel` the key is a level and the value the stage that it needs, in rising order.
    // With level 1 at stage 1 and level 2 at stage 5, stage 4 gives level 1 and stage 0 gives 0,
    // which means locked.
    if (stage !== undefined) return skill.skillLevel.findLast(({ value }) => value <= stage)?.key ?? 0;
    // A cached 0 is falsy and is worked out again; only levels above 0 are really served from the
    // map.
    const level =
      this.skillLevels.get(skill.id) || this.getFaZhenSkillLv(skill, this.stageOf(skill.formationId));
    this.skillLevels.set(skill.id, level);
    return level;
  }
  getFaZhenSkillMaxLevel(skill: FormationSkillRow): number {
    return skill.skillLevel.at(-1)?.key ?? 0;
  }
  /**
   * The stage at which the skill first has a level above 0, for the text on a locked skill.
   */
  getFaZhenSkillActiveStage(skill: FormationSkillRow): number {
    return skill.skillLevel.find(({ key }) => key > 0)?.value ?? 0;
  }
  getSkillCfg(
    skill: FormationSkillRow,
    level = this.getFaZhenSkillLv(skill),
  ): { icon?: string; name: string; desc: string } | undefined {
    const isBoost = skill.type === SkillType.boost;
    // A boost takes only its icon and name from the row, so level 1 will do; its text below uses
    // the real level. Other skills show level 1 while locked.
    const shown = isBoost ? 1 : Math.max(level, 1);
    const row = (isBoost || skill.type === SkillType.passive ? passiveRow : skillRow)(skill.skill, shown);
    const formation = config.formation.get(skill.formationId);
    if (!row || !formation) return undefined;
    const { icon, name } = row;
    if (!isBoost) return { icon, name, desc: skillModel.getSkillDesc(skill.skill, shown) };
    // At level 0 `boostAt` falls back to the first entry, so a locked boost is described by its
    // first value. A value of 250 reads as 2.5%.
    const { key = '', value = 0 } = boostAt(skill, level) ?? {};
    const attribute = config.propertytype.getCfgByProp('key', key)?.name ?? '';
    const desc = StringUtil.substitute(lanTxt.k_1507, formation.name, attribute, `${value / 100}%`);
    return { icon, name, desc };
  }

  /**
   * Panels are found by name because `FaZhenView` itself imports the model, and importing it here
   * would close a circle. An index outside the list gives undefined.
   */
  getFaZhenPanelClassByKey(index: number): ViewClass | undefined {
    const name = PANELS[index];
    return name && classNamed(name);
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    // What `checkRed` depends on can change through stages, the chain level, the tasks of the
    // module, conditions or the items held, hence the events bound here.
    const triggers = [FORMATION_CHANGED, FORMATION_CHAIN_CHANGED, UNLOCK_TASK_PROGRESS, CONDITIONS_CHANGED];
    redMgr.bindCheck(FORMATION_RED, [[ITEMS_CHANGED, 'formation.cost'], ...triggers], this.checkRed, this);
  }
  /** Without an id, as on the module's button, the dot is about the chain and all formations. */
  private checkRed(id?: number): boolean {
    // `ANY_FORMATION` is not the id of a row, so it is handled before the lookup by id.
    if (id === ANY_FORMATION) return formations().some((row) => this.checkLianSuoRed(row.id));
    return this.checkLianSuoRed(id) || (!id && this.checkRed(ANY_FORMATION));
  }
  /** Whether this row can be raised; without an id, whether the chain can. */
  checkLianSuoRed(id?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.formation)) return false;
    // Until the module is claimed no row is looked at: the dot then says that its tasks are
    // complete, whatever the id.
    if (!moduleTaskModel.moduleIsInOpenList(Module.formation))
      return moduleTaskModel.checkModuleTaskComplete(Module.formation);
    return config.formation.list.some((row) => (id ? row.id === id : isChain(row)) && this.canRaise(row));
  }
  private canRaise(row: FormationRow): boolean {
    const cost = this.costOf(row);
    // A row without a cost is held back by its top alone.
    return !this.isAtTop(row) && (!cost || ComUtil.checkItemIsEnough(cost, false));
  }

  // ---- messages ----

  private take(matrix: MatrixInfo): void {
    this.records.set(matrix.id, matrix);
    // Summed afresh because a record may replace an older one: when stage 3 becomes 4 beside
    // another formation at 5, the total is 9 and not 12.
    this.totalStage = [...this.records.values()].reduce((sum, { stage }) => sum + stage, 0);
    for (const { id } of skillsOf(matrix.id)) this.skillLevels.delete(id);
  }
  /**
   * All fields are set before the first event goes out, so no listener sees new records with an
   * old chain level. Records that the message doesn't name stay as they are.
   */
  n_9301({ chainLevel, equipedId, matrixes }: Msg<9301>): void {
    for (const matrix of matrixes ?? []) this.take(matrix);
    Object.assign(this, { chainLevel, equipedId });
    for (const event of [FORMATION_CHAIN_CHANGED, BATTLE_FORMATION_CHANGED, FORMATION_CHANGED])
      observer.post(event);
  }
  n_9303({ chainLevel }: Msg<9303>): void {
    this.chainLevel = chainLevel;
    observer.post(FORMATION_CHAIN_CHANGED);
  }
  n_9305({ type, matrix }: Msg<9305>): void {
    if (!matrix) return;
    // The record has to be stored before the success view opens and the event goes out, since both
    // may lead to reads of the new stage.
    this.take(matrix);
    if (type === ACTIVATED) openNamed('FaZhenActiveSuccessView', { params: [matrix.id] });
    observer.post(FORMATION_CHANGED);
  }
  n_9307({ equipedId }: Msg<9307>): void {
    this.equipedId = equipedId;
    observer.post(BATTLE_FORMATION_CHANGED);
  }
}

export const faZhenModel = new FaZhenModel();

// Offers the passive skill of each active formation to the battle side, under the two events that
// can change stages or the chain. A skill at level 0 is left out, so a locked one has no effect.
passiveBuffModel.addSource('formation', [FORMATION_CHAIN_CHANGED, FORMATION_CHANGED], () =>
  faZhenModel.active.flatMap(({ id }) => {
    const passive = faZhenModel.getFaZhenSkillList(id)?.beiDongSkill;
    const level = passive ? faZhenModel.getFaZhenSkillLv(passive) : 0;
    return passive && level ? [{ skillId: passive.skill, level }] : [];
  }),
);
powerSources.add(Module.formation, () => faZhenModel.getTotalFight());
