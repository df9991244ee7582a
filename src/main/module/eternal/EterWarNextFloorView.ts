/*
 * Plays a short transition over the change of floor: a disc grows until it covers the view, a line
 * of text slides in and fades, and the disc folds up again. Tweens move the parts, while two
 * timers started in onOpen decide when the disc shuts and when the view closes, 250 ms later.
 */
import { Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { View } from '#core/views/View';

const WIDTH = 640;
const DISC = { scale: 15, opens: 300, shut: 2300, closes: 250 } as const;
const TIP = { from: { x: 118, y: 455 }, to: 181, comes: 100, stays: 400, leaves: 2000, end: 485 } as const;

/** Covers the change of the floor. */
export class EterWarNextFloorView extends View('EterWarNextFloorSkin') {
  override anima = 0;
  override autoHideBackground = false;

  override onOpen(): void {
    const { img_mask, grp_tip } = this;
    this.x = Math.floor((app.stageWidth - WIDTH) / 2);
    img_mask.scale = 0;
    Object.assign(grp_tip, TIP.from, { alpha: 0 });
    Tween.get(img_mask).to({ scale: DISC.scale }, DISC.opens, 'circIn');
    Tween.get(grp_tip)
      .wait(DISC.opens)
      .to({ alpha: 1, x: TIP.to }, TIP.comes)
      .wait(TIP.stays)
      .to({ alpha: 0, y: TIP.end }, TIP.leaves);
    loopMgr.once(this.shut, this, DISC.shut, false);
    loopMgr.once(this.close, this, DISC.shut + DISC.closes, false);
  }
  override destroy(): void {
    // The view closes at 2300 + 250 = 2550 ms, but the tip's tween runs to 300 + 100 + 400 + 2000
    // = 2800 ms.
    for (const part of [this.img_mask, this.grp_tip]) Tween.removeTweens(part);
  }

  private shut(): void {
    Tween.get(this.img_mask).to({ scaleY: 0 }, DISC.closes, 'circOut');
  }
}
