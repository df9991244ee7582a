/*
 * Shows the slots for equipment that is to be smelted, and sends the smelting off. The view keeps
 * no list of its own: the slots, the choice and the candidates come from smeltModel, and events of
 * the model and of the observer make it draw again. A tap on a filled slot takes its piece out,
 * and a tap on another one opens the picker. When the model reports a smelting, the chosen rows
 * fade first and only then get their new data, so burn() has to come before draw().
 */
import { Ev, type ItemTap, Tween } from '#engine';
import { AppConfig, fill, lanTxt, MovieClip, observer, request } from '#pub';
import { EQUIP_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { AUTO_SMELT_CHANGED, SMELT_SLOTS_CHANGED, SMELTED } from './events.ts';
import { SmeltEquipsView } from './SmeltEquipsView.ts';
import { SmeltHelperView } from './SmeltHelperView.ts';
import { type SmeltEntry, SmeltGate, smeltModel } from './SmeltModel.ts';

const BURN = { clip: 'bag_rl1', pos: { x: 44, y: 43 }, ms: 500 };

export class SmeltRender extends Row('SmeltRenderSkin')<SmeltEntry | null> {
  /** True while a smelted piece fades out. Until then the cell doesn't show its new data. */
  private burning = false;

  protected override dataChanged(): void {
    this.refresh();
  }
  /**
   * Removing the tween also drops its final call to cool(), so the flag and the alpha are reset
   * here by hand.
   */
  override destroy(): void {
    Tween.removeTweens(this.baseItem);
    this.cool();
  }

  /**
   * An entry that was taken out may still be the row's data, so `select` decides whether its piece
   * is seen, not the mere presence of data.
   */
  refresh(): void {
    if (this.burning) return;
    const { data, baseItem } = this;
    baseItem.visible = !!data?.select;
    baseItem.setData(data?.select ? data.equip : null);
  }

  burn(): void {
    if (this.burning) return;
    this.burning = true;
    MovieClip.playViewMc({ contianer: this, playTp: BURN.clip, pos: BURN.pos });
    Tween.get(this.baseItem).to({ alpha: 0 }, BURN.ms).call(this.cool, this);
  }
  private cool(): void {
    this.burning = false;
    this.baseItem.alpha = 1;
    this.refresh();
  }
}

/**
 * The list of slots can hold nulls and entries that are no longer selected; both are dropped here.
 */
const chosen = (): SmeltEntry[] =>
  smeltModel.getSelectEquips().filter((entry) => !!entry?.select) as SmeltEntry[];

/** Turns equipment that nobody needs into materials. */
export class SmeltView extends View('SmeltSkin') {
  override onOpen(): void {
    this.btnKey.clk(this.smelt, this);
    this.lblInfo.clk(() => ui.popup(SmeltHelperView), this);
    this.lstEquip.on(Ev.ITEM_TAP, this.slotTapped, this);
    observer.on(EQUIP_CHANGED, this.equipChanged, this);
    observer.on(SMELT_SLOTS_CHANGED, this.showSlots, this);
    observer.on(AUTO_SMELT_CHANGED, this.showAuto, this);
    smeltModel.on(SMELTED, this.smelted, this);
    this.offerWorst();
  }

  private offerWorst(): void {
    smeltModel.updateAllSmeltEquips();
    smeltModel.selectWorst();
    this.draw();
  }
  /** When the pieces in the slots have been smelted, the next ones take their places. */
  private equipChanged(): void {
    // Has to be read before the update, as only the change from some chosen pieces to none calls
    // for a new offer. Slots that the player emptied himself stay empty.
    const hadSome = chosen().length > 0;
    smeltModel.updateAllSmeltEquips();
    if (hadSome && !chosen().length) this.offerWorst();
    else this.draw();
  }
  private draw(): void {
    const { oneKey, auto } = SmeltGate;
    const hasOneKey = smeltModel.isOpen(oneKey);
    smeltModel.updateAllSmeltEquips();
    this.showSlots();
    this.showAuto();
    this.btnKey.label = hasOneKey ? lanTxt.k_250 : lanTxt.k_249;
    // Names the next thing to unlock: the hint for one key while that is closed, afterwards the
    // one for the automatic smelting.
    this.maxView.maxDesc = smeltModel.hintOf(hasOneKey ? auto : oneKey);
    this.maxView.visible = !smeltModel.isOpen(auto) && !AppConfig.hideWxIosRmb;
  }
  private showAuto(): void {
    const isOn = smeltModel.getAutoSmeltColors().length > 0;
    this.lblOpen.visible = isOn;
    this.lblInfo.textFlow = fill('<u>{0}</u>', isOn ? lanTxt.k_451 : lanTxt.k_450);
  }
  private showSlots(): void {
    this.lstEquip.setDataArr(smeltModel.getSelectEquips());
    this.showChoice();
  }
  private showChoice(): void {
    const pieces = chosen();
    this.btnKey.showEffect = pieces.length > 0;
    // A double tap must not smelt the next pieces, which take the free slots by themselves.
    this.btnKey.aim = pieces.map(({ equip }) => equip.index).join();
  }

  private slotTapped({ data: { item, itemRenderer } }: { data: ItemTap<SmeltEntry | null> }): void {
    if (!item?.select) return void ui.popup(SmeltEquipsView);
    smeltModel.takeOut(item);
    // The list isn't given new data here, so the tapped row has to redraw itself.
    (itemRenderer as SmeltRender).refresh();
    this.showChoice();
  }

  private smelt(): void {
    const hasOneKey = smeltModel.isOpen(SmeltGate.oneKey);
    const entries = hasOneKey ? smeltModel.getCanSelectEquips() : chosen();
    const hasSome = smeltModel.getCanSelectEquips().length > 0;
    // With one key the entries are all candidates, so an empty list means that nothing can be
    // smelted. By hand it may also mean that nothing was chosen, which gets a message of its own.
    if (!entries.length) ui.showMsg(hasSome ? lanTxt.bagChooseToSmelt : lanTxt.k_321);
    else if (hasOneKey) request(1177).c_1133();
    else smeltModel.startSmelt(entries.map(({ equip }) => equip.index));
  }

  /**
   * Relies on the slots still holding the smelted pieces. The burning rows ignore the data that
   * draw() gives them until cool() refreshes them.
   */
  private smelted(): void {
    for (const [i, entry] of smeltModel.getSelectEquips().entries()) {
      if (entry?.select) (this.lstEquip.rowAt(i) as SmeltRender).burn();
    }
    this.draw();
  }
}
