/*
 * Shows one limited play as a banner that can be tapped. `updateData` may come before the view is
 * on the stage, in which case `onOpen` does the drawing.
 */
import { CDUtil, lanTxt, MovieClip } from '#pub';
import { enterLimitedPlay, LimitType } from '#core/mainScreen/limitedEntries';
import { View } from '#core/views/View';
import type { LimitedPlay } from '#core/mainScreen/asks';

/** A limited play, with the time until it begins or ends. */
export class MainBannerItemView extends View('MainBannerItemSkin') {
  private play: LimitedPlay | null = null;

  override onOpen(): void {
    this.imgBg.clk(() => enterLimitedPlay(this.play!.type), this);
    this.draw();
  }
  updateData(play: LimitedPlay): void {
    this.play = play;
    if (this.stage) this.draw();
  }

  private draw(): void {
    const { play, lblTm } = this;
    if (!play) return;
    const { type, isOpen, leftTm } = play;
    this.imgBg.source = `banner_${play.play}_${type}_png`;
    MovieClip.addDisplayMc(this.boxMc, { url: 'play_xsbanner', pos: { x: 0, y: 0 } }, true);
    // An open play may get no countdown of its own, so one left from the previous play would go on
    // writing to the label.
    CDUtil.ins.remove(lblTm);
    // Also runs when the countdown to the beginning ends, so the label changes without new data.
    const running = (): void => void (lblTm.text = lanTxt.k_202);
    // The time of an attack on the city runs until the enemy flees.
    if (isOpen && type === LimitType.cityAttack) CDUtil.ins.addTxt(lblTm, leftTm, null, this, lanTxt.k_434);
    else if (isOpen) running();
    else if (leftTm > 0) CDUtil.ins.addTxt(lblTm, leftTm, running, this, lanTxt.k_203);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
  }
}
