/*
 * Shows the defeat screen: the title effect, advice with a button that follows it, and a list of
 * ways to grow if there are any. The exit button, the `CLOSE_LOST` event and the end of the
 * countdown all lead to the same `close()`.
 */
import { type DisplayObject, Tween } from '#engine';
import { CDUtil, lanTxt, observer } from '#pub';
import { FailEffect } from '#battle/result/FailEffect';
import { showWays } from '#battle/result/growWays';
import { showAdvice } from '#battle/result/lossAdvice';
import { View } from '#core/views/View';
import { CLOSE_LOST } from '#core/events';

const REVIVE_AFTER = 6;

/** The hero has fallen in the main city. He rises again when this closes. */
export class MainCityDieView extends View('MainCityDieSkin') {
  private readonly title = new FailEffect(this);

  override onOpen(): void {
    this.title.play();
    const { text, go } = showAdvice(this);
    this.btnGet.label = text;
    this.grpWay.visible = showWays(this.lstWay);
    this.btnExit.clk(() => this.close(), this);
    this.btnGet.clk(go, this);
    observer.on(CLOSE_LOST, () => this.close(), this);
    CDUtil.ins.addTxt(this.txtTime, REVIVE_AFTER, () => this.close(), this, lanTxt.k_228);
    this.enter();
  }
  override destroy(): void {
    // The countdown is registered under its label. Left there, it could still call `close()` on a
    // view that is already gone.
    CDUtil.ins.remove(this.txtTime);
    this.title.dispose();
  }

  /** The ground unfolds, then its parts appear one after the other. */
  private enter(): void {
    const { img_bg, grpMiddle, grpWay, grpLink, grpOenBtn } = this;
    Tween.removeTweens(img_bg);
    img_bg.alpha = img_bg.scaleY = 0;
    Tween.get<DisplayObject>(img_bg).wait(100).to({ alpha: 1, scaleY: 1 }, 320);
    // Waits grow by 80 ms for each part: 250, 330, 410 and 490. The first part thus begins before
    // the ground has finished unfolding at 420.
    [grpMiddle, grpWay, grpLink, grpOenBtn].forEach((part, i) => {
      Tween.removeTweens(part);
      part.alpha = 0;
      Tween.get<DisplayObject>(part)
        .wait(250 + 80 * i)
        .to({ alpha: 1 }, 80);
    });
  }
}
