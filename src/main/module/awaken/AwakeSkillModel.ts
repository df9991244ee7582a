import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { AWAKENING_CHANGED, JOB_CHANGED } from '#common/events';
import { answerSkillTips, type SkillRecord } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { skillModel, SkillRed } from '#module/skill/SkillModel';
import { AWAKENINGS_ARRIVED } from './events.ts';
import type { AwakeSkillRow } from './tables.ts';

/** A skill can be learnt or raised; parameters: the skill's id and its present level. */
export const AWAKE_SKILL_RED = 269;
/** The kind of these skills in the skill tip. */
const AWAKENING = 2;
const TREE_PLACES = 5;

export interface AwakeSkill extends SkillRecord {
  readonly name: string;
  /** The job stage whose tree has the skill. */
  readonly zsLvl: number;
  readonly vocation: number;
}

/** The awakening skills of both jobs: a small tree for each job stage. */
export class AwakeSkillModel extends BaseModel {
  private readonly levels = new Map<number, number>();

  override bindRedCheck(): void {
    const events = [AWAKENINGS_ARRIVED, AWAKENING_CHANGED, JOB_CHANGED, LIFE_STAGE_CHANGED, CURRENCY_CHANGED];
    const triggers = [...events, CONDITIONS_CHANGED, [ITEMS_CHANGED, 'passiveskill.cost'] as const];
    redMgr.bindCheck(AWAKE_SKILL_RED, triggers, this.checkCanLvlRed, this);
    redMgr.bindCheck(SkillRed.awakening, triggers, this.checkTab, this);
  }
  private checkTab(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.awakenSkills)) return false;
    return config.awakeSkill.list.some(({ skillId }) => this.checkCanLvlRed(skillId, this.levelOf(skillId)));
  }

  n_1723({ skills }: Msg<1723>): void {
    this.levels.clear();
    for (const { skillId, level } of skills ?? []) this.levels.set(skillId, level);
    observer.post(AWAKENINGS_ARRIVED);
  }
  n_1724({ skillId, level }: Msg<1724>): void {
    this.levels.set(skillId, level);
    const skill = this.getSkillById(skillId);
    if (skill) observer.post(AWAKENING_CHANGED, skill);
  }

  private levelOf(id: number): number {
    return this.levels.get(id) ?? 0;
  }
  getSkillById(id: number): AwakeSkill | undefined {
    const row = config.awakeSkill.getCfgByProp('skillId', id);
    return row && this.skillOf(row);
  }
  private skillOf({ skillId: id, reinLv: zsLvl, vocation }: AwakeSkillRow): AwakeSkill {
    const maxLvl = config.passiveskill.getCfgListByProp('skillId', id)?.length ?? 0;
    const name = skillModel.getSkillCfg(id)?.name ?? '';
    return { id, name, level: this.levelOf(id), maxLvl, skillType: AWAKENING, zsLvl, vocation };
  }

  /** The stages that have a tree, the lowest first. */
  get zsLvlList(): number[] {
    return [...new Set(config.awakeSkill.list.map(({ reinLv }) => reinLv))].sort((a, b) => a - b);
  }
  /** The skills of a tree by their places, of which some may be empty. */
  getZsTransSKills(stage: number, job: number): (AwakeSkill | undefined)[] {
    const rows = config.awakeSkill.getCfgListByProp(['reinLv', 'vocation'], [stage, job]) ?? [];
    return Array.from({ length: TREE_PLACES }, (_, place) => {
      const row = rows.find(({ pos }) => pos === place);
      return row && this.skillOf(row);
    });
  }

  /** Whether a skill of this level can be learnt or raised now. */
  checkCanLvlRed(id: number, level: number): boolean {
    const row = config.awakeSkill.getCfgByProp('skillId', id);
    if (row?.vocation !== skillModel.transId || userModel.reinStage < row.reinLv) return false;
    const next = skillModel.getSkillCfg(id, level + 1);
    if (!next?.cost || !ComUtil.checkItemIsEnough(next.cost, false)) return false;
    return costs(next.condition).every(({ key, value }) => this.levelOf(key) >= value);
  }

  /** The learnt skills that raise the attributes of a feature. */
  getAdditions(addiType: number): AwakeSkill[] {
    const rows = config.awakeSkill.getCfgListByProp('addiType', addiType) ?? [];
    return rows.map((row) => this.skillOf(row)).filter(({ level }) => level > 0);
  }
  /** The factor for the attributes of a feature. Without such a skill it is 0, which callers take for "no change". */
  getAddProPers(addiType: number): number {
    const rates = this.getAdditions(addiType).map(
      ({ id, level }) =>
        config.passiveskill.getCfgByProp(['skillId', 'skillLevel'], [id, level])?.addRate ?? 0,
    );
    return rates.length && rates.reduce((sum, rate) => sum + rate, WHOLE) / WHOLE;
  }
}

export const awakeSkillModel = new AwakeSkillModel();

answerSkillTips({ awakening: (id) => awakeSkillModel.getSkillById(id) });
