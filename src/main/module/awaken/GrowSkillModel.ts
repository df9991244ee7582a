import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { GrowSkillInfo } from '#protocol/awaken';
import type { Msg } from '#protocol/wire';
import { JOB_CHANGED } from '#common/events';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { stageOf } from '#core/player/levelText';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { answerSkills, type GrowthSkill } from '#module/skill/skillAsks';
import { skillModel, SkillRed } from '#module/skill/SkillModel';
import { GROWTH_ARRIVED, GROWTH_CHANGED } from './events.ts';
import type { SkillTransferRow } from './tables.ts';

export const GrowRed = {
  /** A skill can be activated or gain a star; parameter: its id. */
  step: 271,
  /** Red dot for any skill of a lower job stage than the selected one. */
  left: 274,
  /** Red dot for any skill of a higher job stage than the selected one. */
  right: 275,
} as const;

/** A growth skill; its `level` is its number of stars. */
export interface GrowSkill extends GrowthSkill {
  /** The row at star 0. */
  readonly cfg: SkillTransferRow;
  /** The job stage that opens the skill. */
  readonly stage: number;
}

export const growRow = (id: number, star: number): SkillTransferRow | undefined =>
  config.skillTransfer.getCfgByProp(['skillID', 'starLevel'], [id, star]);

/** The row of the next star, or of star 0 before the activation; `undefined` at the top star. */
export const nextRowOf = ({ id, level, isActive }: GrowSkill): SkillTransferRow | undefined =>
  growRow(id, isActive ? level + 1 : 0);

/** The skills that grow with what the player does. */
export class GrowSkillModel extends BaseModel {
  private readonly active = new Map<number, GrowSkillInfo>();
  private selected: GrowSkill | undefined;

  override bindRedCheck(): void {
    const events = [GROWTH_ARRIVED, GROWTH_CHANGED, JOB_CHANGED, CONDITIONS_CHANGED, CURRENCY_CHANGED];
    const triggers = [...events, [ITEMS_CHANGED, 'skillTransfer.cost'] as const];
    redMgr.bindCheck(GrowRed.step, triggers, this.checkSkill, this);
    redMgr.bindCheck(GrowRed.left, triggers, this.checkLowerStages, this);
    redMgr.bindCheck(GrowRed.right, triggers, this.checkHigherStages, this);
    redMgr.bindCheck(SkillRed.growth, triggers, this.checkTab, this);
  }
  private canAnyStep(skills: readonly GrowSkill[]): boolean {
    return skills.some((skill) => this.canStep(skill));
  }
  private checkSkill(skillId: number): boolean {
    return this.canAnyStep(this.growSkillList.filter(({ id }) => id === skillId));
  }
  private checkLowerStages(): boolean {
    const { selected } = this;
    return !!selected && this.canAnyStep(this.growSkillList.filter(({ stage }) => stage < selected.stage));
  }
  private checkHigherStages(): boolean {
    const { selected } = this;
    return !!selected && this.canAnyStep(this.growSkillList.filter(({ stage }) => stage > selected.stage));
  }
  private checkTab(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.growthSkills) && this.canAnyStep(this.growSkillList);
  }

  n_1725({ skills }: Msg<1725>): void {
    this.active.clear();
    for (const info of skills ?? []) this.active.set(info.skillId, info);
    observer.post(GROWTH_ARRIVED);
  }
  n_1732({ skill }: Msg<1732>): void {
    if (skill) this.active.set(skill.skillId, skill);
    observer.post(GROWTH_CHANGED);
  }

  /** The growth skills, by rising stage. */
  get growSkillList(): GrowSkill[] {
    const rows = config.skillTransfer.getCfgListByProp('starLevel', 0) ?? [];
    return rows
      .toSorted((a, b) => a.level - b.level)
      .map((cfg) => {
        const info = this.active.get(cfg.skillID);
        const { star: level = 0, param = 0 } = info ?? {};
        return { id: cfg.skillID, level, param, isActive: !!info, cfg, stage: stageOf(cfg.level) };
      });
  }

  /** Whether the skill can be activated or gain a star now. */
  canStep(skill: GrowSkill): boolean {
    const next = nextRowOf(skill);
    if (!next || !skillModel.transId || userModel.reinStage < skill.stage) return false;
    return ComUtil.checkItemIsEnough(next.cost ?? [], false);
  }
  /** The first skill that can be activated or gain a star, else the first of all. */
  getCanLvlSkill(): GrowSkill | undefined {
    const skills = this.growSkillList;
    return skills.find((skill) => this.canStep(skill)) ?? skills[0];
  }

  /** The skill on display. */
  get select(): GrowSkill | undefined {
    return this.selected;
  }
  set select(v: GrowSkill | undefined) {
    this.selected = v;
    redMgr.resetRed(GrowRed.left);
    redMgr.resetRed(GrowRed.right);
  }
}

export const growSkillModel = new GrowSkillModel();

answerSkills({ growthSkills: () => growSkillModel.growSkillList });
