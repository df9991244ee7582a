/*
 * Unfolds a popup from a flat background, then fades in its close hint and plays a light clip. The
 * steps hang on each other: opening sets the hidden start state, the next frame starts the hint
 * and a timer, and the timer adds the clip. A tap closes it and leads the player into the room.
 */
import { Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { View } from '#core/views/View';
import { wedFlowerModel } from './WedFlowerModel.ts';

const UNFOLD_MS = 150;
const CLOSE_HINT = { delayMs: 160, fadeMs: 300 } as const;
const LIGHT_DELAY_MS = 180;

/** Tells the player that his goddesses are picking the flower now. */
export class WedPickSuccessView extends View('WedPickSuccessSkin') {
  override anima = 0;
  private light: MovieClip | null = null;

  override onOpen(title = 'xb_title_gxhd_png'): void {
    const { imgBg, imgClose } = this;
    this.imgtitle.source = title;
    imgClose.alpha = 0;
    // The layout has a "close" hint of its own, for popups without the usual one.
    imgClose.visible = !!this.showOpt.hideCloseImg;
    this.clk(() => this.close(), this);
    imgBg.scaleY = 0;
    Tween.get(imgBg).to({ scaleY: 1 }, UNFOLD_MS, 'sineIn');
    loopMgr.doNextFrame(this.unfolded, this);
  }
  private unfolded(): void {
    // Counted from the frame after opening, the hint is fully visible at 160 + 300 = 460 ms; the
    // light starts earlier, at 180 ms.
    Tween.get(this.imgClose).wait(CLOSE_HINT.delayMs).to({ alpha: 1 }, CLOSE_HINT.fadeMs);
    loopMgr.once(this.shine, this, LIGHT_DELAY_MS);
  }
  private shine(): void {
    this.light = MovieClip.get(true).playAndAdd('xsjq_reminder', 0, null, this.mcGrp);
  }

  override close(): void {
    // This happens in close, not in destroy, so destroying the view alone sends the player
    // nowhere.
    wedFlowerModel.enterRoom();
    super.close();
  }
  override destroy(): void {
    for (const part of [this.imgBg, this.imgClose]) Tween.removeTweens(part);
    this.light?.recoverMc();
    this.light = null;
  }
}
