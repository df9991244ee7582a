import { Tween } from '#engine';
import { MovieClip } from '#pub';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { godBookSecretModel } from './GodBookSecretModel.ts';
import type { GodBookUpRow } from './tables.ts';

const BOOK_CLIP = { url: 'mjzs_book', loopCnt: 1 };
/** In milliseconds: between two labels, fading in, rising, and the longest time that the new power is held back. */
const Time = { step: 200, fade: 200, rise: 1000, power: 5200 } as const;
const LABEL_Y = { from: 520, to: 380 };

/** A label for one point that a type has gained. */
export class GodBookPointStrView extends View('GodBookPointStrSkin') {
  setData({ type }: GodBookUpRow): void {
    this.img_title.source = `${config.godBookUpType.get(type)?.title}_png`;
  }
}

/** Celebrates a secret upgrade: its points rise from a book, one after the other. */
export class GodBookSucView extends View('GodBookSucSkin') {
  override onOpen(): void {
    const row = config.godBookUp.get(godBookSecretModel.bookUpId);
    const points = row?.points ?? 0;
    this.dropLabels();
    MovieClip.addDisplayMc(this.grpEff, BOOK_CLIP, true);
    userModel.lockPowerChange(Time.power);
    for (let k = 0; k < points; k++) this.raiseLabel(row!, k);
    const duration = Time.step * points + Time.fade + Time.rise;
    // Another upgrade may come while the points of the last one still rise.
    Tween.removeTweens(this.grpShade);
    Tween.removeTweens(this);
    Tween.get(this.grpShade)
      .to({ alpha: 1 }, Time.fade)
      .wait(duration - 2 * Time.fade)
      .to({ alpha: 0 }, Time.fade);
    Tween.get<GodBookSucView>(this)
      .wait(duration)
      .call(() => this.close());
  }
  override destroy(): void {
    this.dropLabels();
    userModel.unlockPowerChange();
  }

  private raiseLabel(row: GodBookUpRow, k: number): void {
    const label = this.grpItem.addChild(new GodBookPointStrView());
    label.setData(row);
    Object.assign(label, { horizontalCenter: 0, y: LABEL_Y.from, alpha: 0 });
    Tween.get(label)
      .wait(Time.step * (k + 1))
      .to({ alpha: 1 }, Time.fade)
      .to({ y: LABEL_Y.to }, Time.rise)
      .set({ alpha: 0 });
  }
  private dropLabels(): void {
    for (const label of this.grpItem.children.slice()) label.removeSelf();
  }
}
