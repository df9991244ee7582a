/*
 * Draws one skill of a formation as a cell, in a list or standing alone through `show`, and opens
 * the skill's tips on a tap. Icon, name and level come from the model, with level 0 drawn as
 * locked.
 */
import { callPlt, ColorUtil, lanTxt, StringUtil } from '#pub';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { faZhenModel } from './FaZhenModel.ts';
import { FaZhenSkillTipsView } from './FaZhenSkillTipsView.ts';
import type { FormationSkillRow } from './tables.ts';

/** Ids of channels that word the stage of activation differently. */
const OTHER_WORDS = [11, 23];

export class FaZhenSkillRender extends Row('FaZhenSkillRenderSkin')<FormationSkillRow> {
  override onToStage(): void {
    this.clk(() => ui.popup(FaZhenSkillTipsView, { params: [this.data] }), this);
  }

  /** Fills a cell that isn't in a list. */
  show(skill: FormationSkillRow | undefined): void {
    // Without a skill the cell is only hidden; its former data stays in place.
    this.visible = !!skill;
    if (skill) this.data = skill;
  }

  protected override dataChanged(): void {
    const { data, lbl_lvl, lblStates } = this;
    const cfg = faZhenModel.getSkillCfg(data);
    const level = faZhenModel.getFaZhenSkillLv(data);
    this.img_icon.source = cfg?.icon ? `${cfg.icon}_png` : null;
    this.lbl_name.text = cfg?.name ?? '';
    // At most one of the two labels is seen: the level from 1 up, the condition at level 0, and
    // neither when the skill has no texts.
    lbl_lvl.visible = !!cfg && level > 0;
    lblStates.visible = !!cfg && !level;
    if (!cfg) return console.warn('法阵技能未配置', data.id);
    // The top level shows a fixed word instead of a number: with a maximum of 5, level 4 still
    // shows 4.
    const isTop = level >= faZhenModel.getFaZhenSkillMaxLevel(data);
    const locked = OTHER_WORDS.includes(Number(callPlt('pid'))) ? lanTxt.k_2730 : lanTxt.k_999;
    this.boxSkill.filters = level ? null : ColorUtil.FILTER_GRAY;
    lbl_lvl.text = isTop ? lanTxt.k_78 : StringUtil.substitute(lanTxt.k_81, level);
    lblStates.text = StringUtil.substitute(locked, faZhenModel.getFaZhenSkillActiveStage(data));
  }
}
