import { Module } from '#core/jumps/modules';
import { fill } from '#pub';
import { config } from '#core/tables/config';
import type { GridKey } from '#core/items/gridSource';
import { gridModel } from '#core/items/GridModel';
import { picture } from '#core/items/icons';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** Where the player was robbed. */
export interface RobNotice {
  readonly type: 0 | 1 | 2;
  /** The robber's name. */
  readonly name: string;
  readonly robEquip?: readonly GridKey[] | string | null;
}

/** The half-length picture of the goddess who reports the robbery. The goddesses' feature sets it. */
export const speaker = { halfPng: (): string | undefined => undefined };

const HEIGHT = { plain: 173, withItems: 255 };
/**
 * By type of robbery: the row of `sysMSG` with the text, and the parameters that open the tab where the player can
 * strike back.
 */
const kinds = [
  { text: 61000, params: [] },
  { text: 61002, params: [Module.worldBoss] },
  { text: 61001, params: [Module.escort] },
] as const;

export class RevengeTipsView extends View('RevengeTipsSkin') {
  override anima = 2;
  private type: RobNotice['type'] = 0;

  /** Cuts off the part of the goddess that would show below the panel. */
  override onCreate(): void {
    this.imgBg.mask = { x: 0, y: 0, width: 640, height: 320 };
  }

  override onOpen({ type, name, robEquip }: RobNotice = { type: 0, name: '' }): void {
    this.type = type;
    const items = gridModel.getGridVoList(robEquip, false, false, false) ?? [];
    this.height = items.length ? HEIGHT.withItems : HEIGHT.plain;
    this.grp.visible = items.length > 0;
    this.lstItem.setDataArr(items);
    this.lblDesc.textFlow = fill(config.sysMSG?.get(kinds[type].text)?.des, name);
    this.imgBg.source = picture(speaker.halfPng(), 'goddess_halfBody');
    this.btnRevenge.showEffect = true;
    this.btnRevenge.clk(this.strikeBack, this);
    this.btnClose.clk(() => this.close(), this);
  }

  private strikeBack(): void {
    this.close();
    linkModel.doLinkTo(Module.revenge, false, kinds[this.type].params);
  }
}
