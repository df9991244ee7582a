/*
 * Shows how far the player's pieces reach towards a whole item. `onOpen` sets `needed` from the
 * use row, and the tap multiplies the chosen number of wholes by it.
 */
import { lanTxt } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LIGHT_NUMBER } from '#common/controls/NumChooseView';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { rowOf, useOf } from './itemTexts.ts';

const BAR = 178;

/** Pieces of an item. The player combines a fixed number of them into a whole one. */
export class ItemCollectTipView extends View('ItemCollectTipSkin', ItemTips) {
  /** Pieces that one use takes. */
  private needed = 1;

  override onOpen(vo: GridVo, canUse = true): void {
    this._gridVo = vo;
    showHead(this, vo);
    const count = vo.count || 0;
    // The fallback to 1 also replaces a zero, which would break the divisions below.
    this.needed = useOf(rowOf(vo))?.useParam || 1;
    const { needed, numChoose, btnUse } = this;
    this.lblValue.text = `${count}/${needed}`;
    // With 3 of 4 pieces the bar is 133 wide; 10 of 4 would give 445, so it stops at 178.
    this.imgBar.width = Math.min(BAR, Math.floor((BAR * count) / needed));
    this.imgBar.visible = count > 0;
    numChoose.textColor = LIGHT_NUMBER;
    numChoose.maxVal = Math.floor(count / needed);
    if (count >= needed) numChoose.curVal = 1;
    btnUse.label = lanTxt.k_874;
    btnUse.clk(this.useChosen, this);
    this.sections.show(this.useBox, canUse);
  }

  private useChosen(): void {
    const { curVal } = this.numChoose;
    // `use` counts pieces, not wholes: 2 wholes of 4 pieces pass 8.
    if (curVal > 0) this.use(curVal * this.needed);
    else ui.showMsg(lanTxt.k_1273);
  }
}
