import { findClass } from '#engine';
import { GodShowcase } from '#common/goddess/GodShowcase';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';

const PREVIEW = 'YinLongAoeView';
const OVER_THE_POPUP = { hideCloseImg: true, closeOnClick: true, bgAlpha: 0.5 } as const;

/** Presents a goddess with her skills, whether the player has her or not. */
export class GodDessGetTipsView extends View('GodDessGetTipsSkin') {
  private readonly showcase = new GodShowcase(this);

  override onOpen(godId = 0): void {
    const row = config.goddess.get(godId);
    this.visible = !!row;
    if (!row) return;
    this.btn_preViewSkill.visible = !!findClass(PREVIEW);
    this.btn_preViewSkill.clk(() => openNamed(PREVIEW, { params: [godId], ...OVER_THE_POPUP }), this);
    this.showcase.open(row);
    this.list_skill.setDataArr(
      goddessUpModel.getSkillInfos(godId, 2, goddessModel.getGoddessByID(godId), false),
    );
  }
  override destroy(): void {
    this.showcase.close();
  }
}
