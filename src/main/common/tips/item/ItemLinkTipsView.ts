/*
 * Shows an item whose button leads to another screen or, for some items, uses it at once. `onOpen`
 * stores the record first, because both the `isUsedHere` getter and `goThere` read it. The getter
 * is worked out again on the tap, so the action follows the state at that moment, not the one in
 * which the label was set.
 */
import { lanTxt, StringUtil } from '#pub';
import { firstCost } from '#core/items/costs';
import { GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { itemNameOf } from '#common/cells/cellLook';
import { tipFacts } from '../tipFacts.ts';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { rowOf } from './itemTexts.ts';

/** An item that is used on some screen: its button leads there. */
export class ItemLinkTipsView extends View('ItemLinkTipsSkin', ItemTips) {
  override onOpen(vo: GridVo): void {
    this._gridVo = vo;
    const row = rowOf(vo);
    showHead(this, vo, { name: itemNameOf(row) });
    const isJewelry = vo.type === GridType.jewelry;
    if (isJewelry) {
      this.lblRecover.text = StringUtil.substitute(lanTxt.k_481, firstCost(row.split)?.value ?? 0);
    }
    this.btnUse.label = this.isUsedHere || tipFacts.isTurntableItem(row.id) ? lanTxt.k_874 : lanTxt.k_876;
    this.btnUse.clk(this.goThere, this);
    this.sections.show(this.boxExtra, isJewelry);
    // Without `useMenu` there is no button, even for an item that could be used at once.
    this.sections.show(this.useBox, !!row.useMenu);
  }

  /** An item of the life tree is used on its screen the first time, and at once after that. */
  private get isUsedHere(): boolean {
    // Zero uses left still passes the first test, as only `undefined` rules an item out.
    return tipFacts.lifeUsesLeft(rowOf(this._gridVo).id) !== undefined && tipFacts.canUseLifeItem();
  }

  private goThere(): void {
    const { id, useMenu = 0 } = rowOf(this._gridVo);
    this.close();
    if (this.isUsedHere) {
      itemModel.userItem(this._gridVo, 1);
    } else if (!tipFacts.isTurntableItem(id)) {
      linkModel.doLinkTo(useMenu);
    } else if (tipFacts.turntableRuns()) {
      linkModel.linkToActivitySpeedTurn();
      openNamed('ActivitySpeedFoodieView');
    } else {
      // The tip is closed by now, so the message is all that the player sees.
      ui.showMsg(lanTxt.k_2171);
    }
  }
}
