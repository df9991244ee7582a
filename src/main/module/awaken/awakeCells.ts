/*
 * Draws awakening skills in two places: as cells of a stage's tree, and as a small hint on the
 * screen of a feature that they strengthen. Both read their state from awakeSkillModel and open
 * the same skill tip on a tap. A cell is redrawn when its data is set, while the hint listens for
 * awakening events itself.
 */
import type { ComponentProps, KindOf } from '#engine';
import { observer } from '#pub';
import { AWAKENING_CHANGED } from '#common/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { AWAKE_SKILL_RED, type AwakeSkill, awakeSkillModel } from './AwakeSkillModel.ts';
import { AWAKENINGS_ARRIVED } from './events.ts';

/**
 * Adds both classes to the engine's table of kinds, for type checking only.
 */
declare module '#engine' {
  interface Kinds {
    AwakeSkillGridRender: KindOf<AwakeSkillGridRender, ComponentProps>;
    AwakeSkillAddView: KindOf<AwakeSkillAddView, ComponentProps>;
  }
}

/** The kind of the skill tip. */
const AWAKENING_TIP = 11;
const DOTS = { small: { top: 15, right: 15 }, large: { top: 0, right: 10 } };

/** A skill in the tree of a job stage. The last one of a tree has a larger layout. */
export class AwakeSkillGridRender extends Row('AwakeSkillGridRenderSkin')<AwakeSkill> {
  override onToStage(): void {
    this.clk(() => openNamed('RoleSkillTipsView', { params: [this.data.id, AWAKENING_TIP, true] }), this);
  }

  protected override dataChanged(): void {
    const { id, name, level, maxLvl } = this.data;
    // The larger skin needs its red dot at another place, and the skin's name is what tells the
    // two layouts apart.
    const pos = this.skinName === 'AwakeSkillBigGridRenderSkin' ? DOTS.large : DOTS.small;
    this.imgIcon.source = ResNameUtil.getSkilIcon(id);
    this.txtName.text = name;
    this.imgMk.visible = level <= 0;
    // A skill with a single level shows no number, and neither does one that is not learnt yet.
    this.lvlGrp.visible = maxLvl > 1 && level > 0;
    this.txtLvl.text = level;
    this.imgState.visible = awakeSkillModel.checkCanLvlRed(id, level);
    this.imgState.source = level ? 'jn_bq_ksj_png' : 'jn_bq_kjh_png';
    // The binding carries the id and the level, so it is renewed whenever the cell receives data.
    this.bindRedCtrl(AWAKE_SKILL_RED, { ctrl: this, pos }, id, level);
  }
}

/** Shows on a feature's screen which awakening skill raises the feature's attributes. Hidden until one is learnt. */
export class AwakeSkillAddView extends View('AwakeSkillAddSkin') {
  private addiType = 0;
  private hostModuleId: number | undefined;
  private skill: AwakeSkill | undefined;

  override onOpen(): void {
    for (const event of [AWAKENINGS_ARRIVED, AWAKENING_CHANGED]) observer.on(event, this.showSkill, this);
    this.clk(this.describe, this);
    this.showSkill();
  }

  /**
   * The host says here which addition the hint stands for. Opening may come first, with type 0, so
   * the skill is looked up again.
   */
  setData(addiType: number, moduleId?: number): void {
    this.addiType = addiType;
    this.hostModuleId = moduleId;
    this.showSkill();
  }

  private showSkill(): void {
    // Of several matching skills the last one is shown. An empty list gives undefined, which hides
    // the hint.
    const skill = (this.skill = awakeSkillModel.getAdditions(this.addiType).at(-1));
    this.visible = !!skill;
    if (!skill) return;
    this.imgIcon.source = ResNameUtil.getSkilIcon(skill.id);
    this.txtName.text = skill.name;
    this.txtLvl.text = skill.level;
  }
  private describe(): void {
    const { skill, hostModuleId } = this;
    if (skill) openNamed('RoleSkillTipsView', { params: [skill.id, AWAKENING_TIP, false, hostModuleId] });
  }
}
