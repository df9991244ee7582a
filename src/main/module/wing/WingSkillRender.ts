/*
 * Draws one skill from its row in `data` and from the player's state in `wingModel`. From
 * `onToStage` on, both wing events call `dataChanged`, so a raised wing or skill redraws the entry
 * without a new row. A tap hands the row's id to the tip, which looks the skill up again.
 */
import { fill, lanTxt, observer } from '#pub';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { WING_CHANGED, WING_SKILL_CHANGED } from './events.ts';
import { WingRed, type WingSkillRow } from './tables.ts';
import { wingModel } from './WingModel.ts';
import { WingSkillTipView } from './WingSkillTipView.ts';

/** A skill of the wing with its level; for a locked one, with the wing's level that opens it. */
export class WingSkillRender extends Row('WingSkillRenderSkin')<WingSkillRow> {
  override onToStage(): void {
    for (const event of [WING_CHANGED, WING_SKILL_CHANGED]) observer.on(event, this.dataChanged, this);
    this.clk(() => ui.popup(WingSkillTipView, { params: [this.data.id] }), this);
  }

  protected override dataChanged(): void {
    const { id, icon, openLv } = this.data;
    const isOpen = wingModel.level >= openLv;
    this.img_icon.source = `${icon}_png`;
    this.img_lvlTip.visible = this.lbl_lvl.visible = isOpen;
    this.lbl_lvl.textFlow = fill(lanTxt.k_81, wingModel.getskillLev(id));
    this.grpStatus.visible = !isOpen;
    this.lblStates.textFlow = fill(lanTxt.k_1145, openLv);
    // The dot depends on the skill's id, so it is bound with the row's data and not once in
    // `onToStage`.
    this.bindRedCtrl(WingRed.skill, this, id);
  }
}
