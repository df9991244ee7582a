/*
 * Shows three boxes for the qualities to smelt automatically and writes each change straight to
 * `smeltModel`. The model posts `AUTO_SMELT_CHANGED`, upon which the boxes are set again from its
 * list, so the model and not the box holds the choice. While the gate is closed, a tick is undone
 * and the hint shown.
 */
import { type CheckBox, Ev } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { AUTO_SMELT_CHANGED } from './events.ts';
import { SmeltGate, smeltModel } from './SmeltModel.ts';

/** The qualities that are smelted at first: green and blue. */
const AT_FIRST = [2, 3];

/** Chooses the qualities that are smelted by themselves. Each box has its quality as its `zIndex`. */
export class SmeltHelperView extends View('SmeltHelperSkin') {
  override onOpen(): void {
    const isOpen = smeltModel.isOpen(SmeltGate.auto);
    this.lblTm.textFlow = fill(lanTxt.k_381, smeltModel.autoInterval);
    this.maxView.maxDesc = isOpen ? lanTxt.k_382 : smeltModel.hintOf(SmeltGate.auto);
    this.maxView.clk(this.toVip, this);
    // The defaults are for a player who has never chosen; an empty list counts as a choice and
    // stays empty. The two calls end up in one request.
    if (isOpen && !smeltModel.getAutoSmeltInit()) {
      for (const quality of AT_FIRST) smeltModel.setAutoSmelt(quality, true);
    }
    for (const box of this.boxes) box.on(Ev.CHANGE, () => store(box), this);
    observer.on(AUTO_SMELT_CHANGED, this.showColours, this);
    this.showColours();
  }

  private get boxes(): CheckBox[] {
    return [this.select0, this.select1, this.select2];
  }
  private showColours(): void {
    const colours = smeltModel.getAutoSmeltColors();
    for (const box of this.boxes) box.selected = colours.includes(box.zIndex);
  }

  private toVip(): void {
    this.close();
    ui.closeByName('SmeltView');
    linkModel.linkToVip();
  }
}

function store(box: CheckBox): void {
  // The gate is asked again at each change, since it may have opened after the popup did.
  if (smeltModel.isOpen(SmeltGate.auto)) return smeltModel.setAutoSmelt(box.zIndex, box.selected);
  box.selected = false;
  ui.showMsg(smeltModel.hintOf(SmeltGate.auto));
}
