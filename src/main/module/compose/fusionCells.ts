/*
 * Provides the slots of the fusion board and the cells of the list below it, for tarots and for
 * inscriptions. A tap changes nothing here: it posts a bubbling event with 1 or -1, and a listener
 * further up decides. Slot and cell read the same mutable select flag of an entry, so after it has
 * changed refush must be called on them to redraw the mark.
 */
import type { ComponentProps, KindOf, PartsOf } from '#engine';
import { lanTxt } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { BaseRender } from '#core/views/BaseRender';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { INSCRIPTION_PICKED, TAROT_PICKED } from './events.ts';

declare module '#engine' {
  interface Kinds {
    GodTarotComposeItemView: KindOf<GodTarotComposeItemView, ComponentProps>;
    MingWenComposeItemView: KindOf<MingWenComposeItemView, ComponentProps>;
  }
}

/** A piece of the bag that may be fused. */
export interface FusionEntry<T extends GridKey = GridKey> {
  readonly data: T;
  readonly quality: number;
  /** Pieces with the lowest order are listed first, and also used first. */
  readonly order: number;
  /** Whether the player has raised or washed the piece. */
  readonly isGrown: boolean;
  /** Whether the piece lies on the board. */
  select: boolean;
}

export interface FusionSlot extends PartsOf<'GodTarotComposeItemSkin'> {}
/** A place on the board. */
export class FusionSlot extends Component {
  data: FusionEntry | undefined;

  /**
   * Called by the subclasses on opening with their own event and hint, so both kinds of slot share
   * the handlers. The event carries just -1, which leaves the listener to find the piece by the
   * slot that posted it.
   */
  protected wire(event: number, hint: string): void {
    this.img_add.clk(() => ui.showMsg(hint), this);
    this.img_remove.clk(() => this.post(event, -1, true), this);
  }

  /**
   * Passing undefined empties the slot: the item is hidden and the plus sign returns. The entry is
   * kept by reference, so later changes to its select flag are seen by refush.
   */
  setData(entry: FusionEntry | undefined): void {
    this.data = entry;
    this.gridItem.setData(entry?.data);
    this.gridItem.visible = !!entry;
    this.img_add.visible = !entry;
    this.refush();
  }
  refush(): void {
    this.img_remove.visible = !!this.data?.select;
  }
}

export class GodTarotComposeItemView extends View('GodTarotComposeItemSkin', FusionSlot) {
  override onOpen(): void {
    this.wire(TAROT_PICKED, lanTxt.k_1247);
  }
}
export class MingWenComposeItemView extends View('MingWenComposeItemSkin', FusionSlot) {
  override onOpen(): void {
    this.wire(INSCRIPTION_PICKED, lanTxt.k_2027);
  }
}

export interface FusionCell extends PartsOf<'GodTarotComposeGridRenderSkin'> {}
/** A piece in the list below the board. */
export abstract class FusionCell extends BaseRender<FusionEntry> {
  /**
   * Read when a tap happens and not during construction, so the value set by the subclass is in
   * place by then.
   */
  protected abstract readonly event: number;

  override onToStage(): void {
    this.touchArea.clk(() => this.post(this.event, 1, true), this);
    this.img_remove.clk(() => this.post(this.event, -1, true), this);
  }
  protected override dataChanged(): void {
    this.gridItem.setData(this.data.data);
    this.refush();
  }
  /**
   * Redraws the mark alone, for when select has changed on an entry the cell already shows.
   */
  refush(): void {
    this.img_remove.visible = this.data.select;
  }
}

export class GodTarotComposeGridRender extends FusionCell {
  protected readonly event = TAROT_PICKED;
  constructor() {
    super();
    this.skinName = 'GodTarotComposeGridRenderSkin';
  }
}
export class MingWenComposeGridRender extends FusionCell {
  protected readonly event = INSCRIPTION_PICKED;
  constructor() {
    super();
    this.skinName = 'MingWenComposeGridRenderSkin';
  }
}
