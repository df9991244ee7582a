/*
 * Shows one goddess, found by her id, by handing her table row to the showcase and her skills to a
 * list; the showcase is closed again when the view is destroyed.
 */
import { GodShowcase } from '#common/goddess/GodShowcase';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';

/** Presents a goddess with her skills, whether the player has her or not. */
export class GodDessGetTipsView extends View('GodDessGetTipsSkin') {
  private readonly showcase = new GodShowcase(this);

  override onOpen(godId = 0): void {
    const row = config.goddess.get(godId);
    // An id without a row only hides the view: nothing is wired or opened.
    this.visible = !!row;
    if (!row) return;
    this.btn_preViewSkill.clk(() => previewBigSkill(godId), this);
    this.showcase.open(row);
    this.list_skill.setDataArr(
      goddessUpModel.getSkillInfos(godId, 2, goddessModel.getGoddessByID(godId), false),
    );
  }
  override destroy(): void {
    this.showcase.close();
  }
}
