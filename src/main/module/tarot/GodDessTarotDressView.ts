/*
 * Lets the player choose a card for one slot of a goddess, from the bag or from what other
 * goddesses wear. The view turns both sources into `DressRow` objects, filtered by the chosen type
 * and sorted by strength, and each row draws itself and sends the request for its card. Nothing is
 * changed locally after a request: the view waits for `WORN_TAROTS_CHANGED` and compares the slot
 * with the card it held at opening.
 */
import type { ComponentProps, KindOf } from '#engine';
import { lanTxt, markup, observer, request } from '#pub';
import { WearPopup } from '#common/goddess/WearPopup';
import { CHOICE_CHANGED } from '#common/controls/ComboBox1View';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { isKnown, isSameCard, setTypes, showName, slotIcon, strengthOf, typeName } from './cards.ts';
import { TAROTS_CHANGED, WORN_TAROTS_CHANGED } from './events.ts';
import { godTarotModel } from './GodTarotModel.ts';
import type { KnownTarot } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodDessTarotDressRender: KindOf<GodDessTarotDressRender, ComponentProps>;
  }
}

interface DressRow {
  readonly data: KnownTarot;
  /** The goddess who wears the card; for a card in the bag, the same as `curGodId`. */
  readonly godId: number;
  /** The goddess for whom the player selects a card. */
  readonly curGodId: number;
  /** Whether a goddess wears the card. */
  readonly wear: boolean;
  /**
   * The slot to fill, which is also the slot of the wearer's card.
   */
  readonly pos: number;
}

/** A card that the goddess could wear, or wears. */
export class GodDessTarotDressRender extends Row('GodDessTarotDressRenderSkin')<DressRow | null> {
  override onToStage(): void {
    this.btn_repleace.clk(this.putOn, this);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { data: card, godId, wear, pos } = this.data;
    const { prop, pos: slot } = card.tarotCfg;
    // Three cases follow from this: her own card shows a mark instead of the button, another
    // goddess's card has the button with `k_19`, and a card from the bag has it with `k_20`.
    const isHers = wear && godId === this.data.curGodId;
    const lines = PropUtil.getFormatPropStr(
      prop,
      PropUtil.format_1,
      '\n',
      '\t',
      { TAROT_LV: card.level },
      true,
    );
    showName(this.lbl_name, card);
    this.img_pos.source = slotIcon(slot);
    this.lbl_prop.textFlow = typeof lines === 'string' ? markup(lines) : lines;
    // The position must be set before `setData`, which uses it for the frame's name and the
    // picture's corner.
    this.tarotCard.pos = pos;
    this.tarotCard.setData(godId, card);
    this.img_bg.source = wear ? 'tl_zb_bg03_png' : 'tl_zb_bg_png';
    this.godIcon.visible = wear;
    if (wear) this.godIcon.setData(godId);
    this.lbl_curEquip.visible = isHers;
    this.btn_repleace.visible = !isHers;
    this.btn_repleace.label = wear ? lanTxt.k_19 : lanTxt.k_20;
  }

  /**
   * A card from the bag is named by its id, level and experience, a worn one by its wearer and
   * slot. Her own card sends nothing.
   */
  private putOn(): void {
    if (!this.data) return ui.showMsg(lanTxt.k_1022);
    const { data: card, godId, curGodId, wear, pos } = this.data;
    if (!wear) request(1418).c_1417(godId, card.id, card.level, card.exp);
    else if (godId !== curGodId) request(1418).c_1434(curGodId, pos, godId);
  }
}

/** Here the player selects a card for one slot of a goddess. The popup closes as soon as the slot has another card. */
export class GodDessTarotDressView extends View('GodDessTarotDressSkin', WearPopup) {
  protected readonly changes = [TAROTS_CHANGED, WORN_TAROTS_CHANGED];
  protected readonly list = this.list_item;
  protected readonly emptyMark = this.boxEmpty;

  override onOpen(godId = 0, pos = 1): void {
    const types = setTypes().map((type) => ({ type, name: typeName(type) }));
    // Type 0 stands for all types, because `offered` skips its filter for 0.
    this.comBox.setData([{ type: 0, name: lanTxt.tarotAllTypes }, ...types], 'name');
    this.comBox.on(CHOICE_CHANGED, this.showRows, this);
    super.onOpen(godId, pos);
    // `rowOf` uses `this.godId` and `this.pos`, which this class does not set itself, so the call
    // comes after `super.onOpen`. `own` stays undefined for an empty slot, and then the first card
    // put there counts as a change.
    const [own] = this.rowOf(godId);
    // The event may also be about another slot of the goddess: close only if this slot has changed.
    const isOther = () => !isSameCard(this.rowOf(godId)[0]?.data, own?.data);
    observer.on(WORN_TAROTS_CHANGED, () => isOther() && this.close(), this);
    this.wearTarot.data = own ?? null;
    this.currentState = own ? 'worn' : 'free';
  }

  /**
   * Leaves out the goddess herself, whose card stands apart in `wearTarot`.
   */
  protected wornRows(): DressRow[] {
    return this.offered(goddessModel.allActGodIds.flatMap((id) => (id === this.godId ? [] : this.rowOf(id))));
  }
  protected spareRows(): DressRow[] {
    const { godId, pos } = this;
    const cards = godTarotModel.myTarots.filter(isKnown).filter(({ tarotCfg }) => tarotCfg.pos === pos);
    return this.offered(cards.map((data) => ({ data, godId, curGodId: godId, wear: false, pos })));
  }

  /**
   * Gives a list of one row or none, so that `flatMap` drops goddesses with an empty slot.
   */
  private rowOf(wearer: number): DressRow[] {
    const { godId: curGodId, pos } = this;
    const data = godTarotModel.getTarotInfoByPos(wearer, pos);
    return data ? [{ data, godId: wearer, curGodId, wear: true, pos }] : [];
  }
  /**
   * The strongest card comes first. `filter` makes a new array, so sorting does not reorder the
   * one passed in.
   */
  private offered(rows: readonly DressRow[]): DressRow[] {
    const { type } = this.comBox.selectedItem as { type: number };
    return rows
      .filter(({ data }) => !type || data.tarotCfg.type === type)
      .sort((a, b) => strengthOf(b.data) - strengthOf(a.data));
  }
}
