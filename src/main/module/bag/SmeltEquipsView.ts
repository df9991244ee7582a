/*
 * Lets the player tick pieces for smelting as a draft. Ticks are written as `pending` marks on the
 * entries that `smeltModel` owns, not on copies, and `destroy` has the model apply or drop them
 * according to `confirmed`. `confirm` therefore sets the flag before it closes the view.
 */
import { Ev, type ItemTap } from '#engine';
import { fill, lanTxt } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { Pending, SMELT_SLOTS, type SmeltEntry, smeltModel } from './SmeltModel.ts';

/**
 * A mark outranks the stored selection, so a slotted piece marked for removal already shows as
 * unticked.
 */
const isTicked = ({ select, pending }: SmeltEntry): boolean => (pending ? pending === Pending.add : select);

export class EquipRender extends Row('EquipRenderSkin')<SmeltEntry> {
  protected override dataChanged(): void {
    this.baseItem.setData(this.data.equip);
    this.showTick();
  }
  showTick(): void {
    this.checkBox.selected = isTicked(this.data);
  }
}

/** Picks the pieces for the slots. Nothing changes unless the choice is confirmed. */
export class SmeltEquipsView extends View('SmeltEquipsSkin') {
  private confirmed = false;

  override onOpen(): void {
    const entries = smeltModel.getCanSelectEquips();
    this.confirmed = false;
    this.lstEquip.setDataArr(entries);
    this.lstEquip.scrollV = 0;
    this.lblNone.visible = !entries.length;
    this.lstEquip.on(Ev.ITEM_TAP, this.toggle, this);
    this.btnSure.clk(this.confirm, this);
    this.showCount();
  }
  override destroy(): void {
    smeltModel.updateSmeltStatus(this.confirmed);
  }

  private get count(): number {
    return smeltModel.getCanSelectEquips().filter(isTicked).length;
  }
  private showCount(): void {
    this.lblTips.textFlow = fill(lanTxt.k_248, this.count, SMELT_SLOTS);
  }

  private toggle({ data: { item, itemRenderer } }: { data: ItemTap<SmeltEntry> }): void {
    if (isTicked(item)) item.pending = Pending.remove;
    else if (this.count < SMELT_SLOTS) item.pending = Pending.add;
    (itemRenderer as EquipRender).showTick();
    this.showCount();
    // The tap that brings 11 ticks to 12 confirms at once. With 12 ticked already, a tap on
    // another piece adds nothing but still confirms, while a tap on a ticked one leaves 11 and the
    // view open.
    if (this.count >= SMELT_SLOTS) this.confirm();
  }
  private confirm(): void {
    this.confirmed = true;
    this.close();
  }
}
