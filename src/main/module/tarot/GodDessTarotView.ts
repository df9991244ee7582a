/*
 * Shows the slots of the selected goddess and the buttons that fill or empty them together. Taps
 * only open popups or send requests. What is worn changes when the answer reaches the model, whose
 * event runs `draw` again, as does the selection of another goddess.
 */
import { netSender, observer, sendEach } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GODDESS_SELECTED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { propsOf, showName, slotIcon } from './cards.ts';
import { WORN_TAROTS_CHANGED } from './events.ts';
import { openSlot, showSpread } from './GodDessTarotCardItemView.ts';
import { godTarotModel, TAROT_RED } from './GodTarotModel.ts';
import type { KnownTarot } from './tables.ts';

/** A slot of the selected goddess with the attributes of its card. */
export class GodDessTarotCardRender extends Row('GodDessTarotCardRenderSkin')<{
  readonly card?: KnownTarot;
}> {
  override onToStage(): void {
    // Rows count from 0 and slots from 1. The goddess is read at the tap, so the row needs no new
    // handler when another one is selected.
    this.clk(() => openSlot(goddessModel.godSelectId, this.itemIndex + 1, !!this.data.card), this);
  }

  protected override dataChanged(): void {
    const { card } = this.data;
    const pos = this.itemIndex + 1;
    this.img_cardPos.source = slotIcon(pos);
    this.bindRedCtrl(TAROT_RED.slot, this, goddessModel.godSelectId, pos);
    this.lbl_none.visible = !card;
    this.list_attr.visible = !!card;
    this.list_attr.setDataArr(card && propsOf(card));
    if (card) showName(this.lbl_name, card);
    else this.lbl_name.text = '';
  }
}

/** The tarot tab of the goddess panel. */
export class GodDessTarotView extends View('GodDessTarotSkin') {
  override onOpen(): void {
    for (const event of [GODDESS_SELECTED, WORN_TAROTS_CHANGED]) observer.on(event, this.draw, this);
    this.btn_oneKeyDress.clk(() => godTarotModel.oneKeyDress(goddessModel.godSelectId), this);
    this.btn_oneKeyUnDress.clk(this.takeAllOff, this);
    this.draw();
  }

  private draw(): void {
    const godId = goddessModel.godSelectId;
    // The goddess is a parameter of the red key, so the button is bound again with each drawing.
    this.bindRedCtrl(TAROT_RED.oneKey, { ctrl: this.btn_oneKeyDress, eff: true }, godId);
    this.list_cards.setDataArr(showSpread(this, godId).map((card) => ({ card })));
  }

  private takeAllOff(): void {
    const godId = goddessModel.godSelectId;
    // Goddess and slots are fixed before the first request: neither the answers nor another
    // selection can redirect the later ones.
    const slots = godTarotModel.getWornTarots(godId).map(({ tarotCfg }) => tarotCfg.pos);
    // `sendEach` goes on sending when the view closes.
    sendEach(slots, (slot) => netSender.c_1425(godId, slot));
  }
}
