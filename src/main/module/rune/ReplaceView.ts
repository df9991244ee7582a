/*
 * Offers the runes of the bag for one slot of the disc and sends the chosen one to be worn.
 * Opening reads the slot and its candidates from the rune model, and the button sends the request.
 * The popup never changes the model: it listens for the change of worn runes, and then either
 * redraws the upper part or closes.
 */
import { Ev } from '#engine';
import { lanTxt, observer, request } from '#pub';
import { WORN_RUNES_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { isWorn, type RuneCandidate, runeModel, type RuneSlot } from './RuneModel.ts';
import { showRune } from './showRune.ts';

type Offer = RuneCandidate & { readonly equipPos: number };

export class ReplaceRender extends Row('ReplaceRenderSkin')<Offer> {
  protected override dataChanged(): void {
    const { cfg, rune } = this.data;
    showRune(this, cfg, rune.runeLv);
    this.lstProps.setDataArr(runeModel.getRunePropsByPos(cfg, rune.runeLv, true));
  }
}

/**
 * The level is left out on purpose: slot 1 with rune 301 gives "1:301" both before and after an
 * upgrade, so only a different rune changes the string.
 */
const wornIds = (): string => runeModel.worn.map(({ pos, runeId }) => `${pos}:${runeId}`).join();

/** The runes of the bag that may go into a slot, below the one that is there. */
export class ReplaceView extends View('ReplaceSkin') {
  override onOpen(pos = 1): void {
    const { lstRune, btnWear } = this;
    const slot = runeModel.myRunes[pos];
    const worn = wornIds();
    // The answer to an upgrade may arrive only now. It doesn't change which runes are worn, so the popup stays open.
    observer.on(WORN_RUNES_CHANGED, () => (wornIds() === worn ? this.showWorn(slot) : this.close()), this);
    lstRune.on(Ev.ITEM_TAP, () => (btnWear.showEffect = true), this);
    btnWear.clk(this.wear, this);
    btnWear.showEffect = false;
    btnWear.label = isWorn(slot) ? lanTxt.k_19 : lanTxt.k_20;
    this.bgView.title = isWorn(slot) ? 'fw_title_fwth_png' : 'fw_title_fwxq_png';
    this.currentState = isWorn(slot) ? 'worn' : 'empty';
    // The model updates this slot object in place, so the listener above can pass the same
    // reference later and show the new level.
    this.showWorn(slot);
    const offers = runeModel.getRunesByType(pos).map((candidate): Offer => ({ ...candidate, equipPos: pos }));
    lstRune.setDataArr(offers, true);
    // Nothing is chosen at first, so `wear` answers with a message until the player taps a rune.
    lstRune.selectedIndex = -1;
    this.boxEmpty.visible = !offers.length;
  }

  private showWorn(slot: RuneSlot | undefined): void {
    if (!isWorn(slot)) return;
    showRune(this, slot.runeCfg, slot.runeLv);
    this.lstProps.setDataArr(runeModel.getRunePropsByPos(slot.runeCfg, slot.runeLv, true));
  }

  private wear(): void {
    const chosen = this.lstRune.selectedItem as Offer | undefined;
    if (!chosen) return ui.showMsg(lanTxt.k_395);
    if (request(2025).c_2004(chosen.rune.runeId, chosen.rune.runeLv, chosen.equipPos)) this.close();
  }
}
