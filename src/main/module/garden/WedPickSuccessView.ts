import { Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { View } from '#core/views/View';
import { wedFlowerModel } from './WedFlowerModel.ts';

const UNFOLDS = 150;
const CLOSE = { after: 160, ms: 300 } as const;
const LIGHT_AFTER = 180;

/** The flower is the player's. */
export class WedPickSuccessView extends View('WedPickSuccessSkin') {
  override anima = 0;
  private light: MovieClip | null = null;

  override onOpen(title = 'xb_title_gxhd_png'): void {
    const { imgBg, imgClose } = this;
    this.imgtitle.source = title;
    imgClose.alpha = 0;
    // The layout's own hint, where the popup doesn't bring one.
    imgClose.visible = !!this.showOpt.hideCloseImg;
    imgClose.clk(() => this.close(), this);
    imgBg.scaleY = 0;
    Tween.get(imgBg).to({ scaleY: 1 }, UNFOLDS, 'sineIn');
    loopMgr.doNextFrame(this.unfolded, this);
  }
  private unfolded(): void {
    Tween.get(this.imgClose).wait(CLOSE.after).to({ alpha: 1 }, CLOSE.ms);
    loopMgr.once(this.shine, this, LIGHT_AFTER);
  }
  private shine(): void {
    this.light = MovieClip.get(true).playAndAdd('xsjq_reminder', 0, null, this.mcGrp);
  }

  override close(): void {
    wedFlowerModel.enterRoom();
    super.close();
  }
  override destroy(): void {
    for (const part of [this.imgBg, this.imgClose]) Tween.removeTweens(part);
    this.light?.recoverMc();
    this.light = null;
  }
}
