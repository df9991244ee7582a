/*
 * Shows a reward either as a furniture picture or as an ordinary item cell, and decides whether
 * one more may be added. A refused tap ends here with a message, so `Choice` never hears of it.
 */
import { ColorUtil, lanTxt } from '#pub';
import { gridModel, GridType } from '#core/items/GridModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { tipFacts } from '../tipFacts.ts';
import type { ChoiceRow } from './Choice.ts';
import { listenToSteps } from './steps.ts';

/**
 * Colours the name when the item has no `quality` or can't be found.
 */
const USUAL_QUALITY = 4;

/** A piece of furniture, which a house holds only once, or another reward of the same chest. */
export class UseFurnitureRender extends Row('UseFurnitureRenderSkin')<ChoiceRow> {
  override onToStage(): void {
    listenToSteps(this, () => this.mayAdd());
  }

  private get vo() {
    return gridModel.getGridVo(this.data.item);
  }
  /**
   * Other rewards pass and are limited by the number of chests alone. Furniture passes only at
   * count 0 and if not owned: a second tap on the same piece finds count 1 and is refused.
   */
  private mayAdd(): boolean {
    const { vo } = this;
    if (vo?.type !== GridType.furniture) return true;
    const { styleName = '', name } = vo.cfg as typeof vo.cfg & { styleName?: string };
    const owned = tipFacts.hasFurniture(vo.id);
    if (owned) ui.showMsg(lanTxt.k_2077, [styleName, name]);
    else if (this.data.count) ui.showMsg(lanTxt.k_2076);
    return !owned && !this.data.count;
  }

  protected override dataChanged(): void {
    const { vo, itemView, imgIcon, lblName } = this;
    const isFurniture = vo?.type === GridType.furniture;
    const { name = '', quality = USUAL_QUALITY, icon } = vo?.cfg ?? {};
    imgIcon.source = isFurniture ? `${icon}_png` : '';
    itemView.visible = !isFurniture;
    // Furniture skips this, as its cell is hidden.
    if (!isFurniture) itemView.setData(vo);
    itemView.lblName.visible = false;
    lblName.text = name;
    lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.updateCountView();
  }
  updateCountView(): void {
    this.lblNum.text = this.data.count;
  }
}
