/*
 * Draws the hero twice, as he is and with the other sex, and uses up one item on a tap. The
 * drawing is left to `figures.painter`; while none is set, both holders stay empty.
 */
import { lanTxt } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { figures } from '../../appearance/figures.ts';
import { tipFacts } from '../tipFacts.ts';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';

/** Changes the hero's sex, with a preview. Married players can't use the item. */
export class TranssexualItemView extends View('TranssexualItemSkin', ItemTips) {
  override onOpen(vo: GridVo, canUse = true): void {
    this._gridVo = vo;
    showHead(this, vo);
    const look = ResNameUtil.getShowAvatarInfo(null, true);
    const { sex } = userModel;
    // The second figure gets sex 1 if the hero's is 0, and 0 in all other cases.
    for (const [holder, shown] of [
      [this.grpRole0, sex],
      [this.grpRole1, sex === 0 ? 1 : 0],
    ] as const) {
      holder.scale = 0.55;
      // Each call gets its own shallow copy of the look, so fields set on one don't show in the
      // other.
      figures.painter?.show({ ...look }, holder, false, shown);
    }
    this.btnUse.label = lanTxt.k_874;
    this.btnUse.clk(this.change, this);
    this.sections.show(this.useBox, canUse);
  }

  private change(): void {
    // Marriage is checked on the tap, and a refusal leaves the tip open.
    if (tipFacts.isMarried()) ui.showMsg(lanTxt.k_1339);
    else this.use(1);
  }
  override destroy(): void {
    figures.painter?.rmv(this.grpRole0);
    figures.painter?.rmv(this.grpRole1);
  }
}
