/*
 * Draws one entry with the icon of its type and hands a tap on to that type's `open`.
 */
import { MovieClip } from '#pub';
import { View } from '#core/views/View';
import { lcenterBtnModel, type TipEntry, tipKinds } from './LittleCenterBtnModel.ts';

const EFFECT = { url: 'manor_icon_eff', pos: { x: 2, y: -4 } };

/** One of the tips in the middle. */
export class TipCenterBtnView extends View('TipCenterBtnSkin') {
  declare data: TipEntry;

  override onOpen(entry: TipEntry): void {
    this.data = entry;
    const kind = tipKinds[entry.type]!;
    this.img_icon.source = kind.icon;
    MovieClip.addDisplayMc(this.grpEff, EFFECT, !kind.passive);
    this.clk(this.showPal, this);
  }

  private showPal(): void {
    const { data } = this;
    // Set before `open` runs, so that whatever it calls already finds the tapped entry here.
    lcenterBtnModel.isClick = data;
    tipKinds[data.type]!.open(data);
  }
}
