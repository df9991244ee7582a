/*
 * Plays a timed curtain: two halves meet in the middle, an emblem lands on them, and after a rest
 * all of it moves apart. `onOpen` starts the part animations and a master tween that calls
 * `openHalves` and then `close`. The callback is run by `destroy`, not by the master tween, so it
 * also comes when the view is destroyed early.
 */
import { type DisplayObject, type Img, type Numbers, Tween } from '#engine';
import { app, type EndFun, runEnd } from '#pub';
import { PopupMaskContainer } from '#core/views/PopupMaskContainer';
import type { ShowOpt } from '#core/views/ShowOpt';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/** Milliseconds from the opening. */
const AT = { arrows: 250, emblem: 300, eyes: 900, open: 1250, end: 1750 };
const MIDDLE = 640;
const CLOSED = 300;
/**
 * 1750 - 1250 = 500 ms, so the halves are gone just when the master tween closes the view.
 */
const OPENED = AT.end - AT.open;
const HEIGHT = 1280;
/** How far a tall stage reaches beyond the layout, above and below. */
const margin = (): number => Math.max(0, (app.stageHeight - HEIGHT) / 2);
const ARROW = { long: 278, short: 117 };

/**
 * A curtain closes over the screen, shows its emblem and opens again. Then the callback runs, unless the player has
 * gone to another play meanwhile: `ui.popup(SceneEnterEffectView, { params: [callback] })`.
 */
export class SceneEnterEffectView extends View('SceneEnterEffectSkin') {
  override anima = 0;
  private end: EndFun = null;
  private play = 0;

  /** A tap must not close the curtain early. */
  override initShowOpt(showOpt: ShowOpt): void {
    showOpt.closeOnClick = false;
    super.initShowOpt(showOpt);
  }

  override onOpen(end?: EndFun): void {
    this.end = end;
    // Kept for `destroy`, which drops the callback if the play has changed by then.
    this.play = userModel.playsType;
    this.closeHalves();
    this.showEmblem();
    Tween.get(this as object)
      .wait(AT.open)
      .call(this.openHalves, this)
      .wait(OPENED)
      .call(() => this.close());
  }

  private closeHalves(): void {
    const { topImg, bottomImg, arrowLeft, arrowRight } = this;
    // A wider or higher stage is covered as well.
    topImg.scaleX = bottomImg.scaleX = Math.max(1, app.stageWidth / 640);
    // A stage 1600 high gives a scale of 1.25 and a margin of 160, so the halves start at -160 and
    // 1440.
    topImg.scaleY = Math.max(1, app.stageHeight / HEIGHT);
    // The negative scale mirrors the lower half, so that it reaches upwards from its `y`.
    bottomImg.scaleY = -topImg.scaleY;
    topImg.y = -margin();
    bottomImg.y = HEIGHT + margin();
    for (const half of [topImg, bottomImg]) Tween.get<Img>(half).to({ y: MIDDLE }, CLOSED, 'sineIn');
    for (const [arrow, side] of [
      [arrowLeft, -1],
      [arrowRight, 1],
    ] as const) {
      Object.assign(arrow, { alpha: 1, y: MIDDLE, width: ARROW.long, scaleX: 1.2 * side, scaleY: 1.2 });
      // Shrinks slightly too far and springs back, at rest after 400 ms, together with the emblem.
      // `side` keeps the left arrow mirrored throughout.
      Tween.get<Img>(arrow)
        .wait(AT.arrows)
        .to({ scaleX: 0.9 * side, scaleY: 0.9, width: ARROW.short }, 100)
        .to({ scaleX: side, scaleY: 1 }, 50);
    }
  }

  private showEmblem(): void {
    const { touGrp, shiziGrp, imgEye } = this;
    Object.assign(touGrp, { x: 320, y: MIDDLE, alpha: 1, scale: 3.5 });
    Tween.get(touGrp).to({ scale: 0.9 }, AT.emblem).to({ scale: 1 }, 100);
    imgEye.alpha = 0;
    // Eyes and shake start at 900 ms and end by 1200, before the halves open at 1250.
    Tween.get(imgEye).wait(AT.eyes).set({ alpha: 1 });
    shiziGrp.y = 0;
    Tween.get(shiziGrp).wait(AT.eyes).to({ y: 10 }, 100).to({ y: -15 }, 200);
  }

  private openHalves(): void {
    const { backPlane, topImg, bottomImg, arrowLeft, arrowRight, touGrp } = this;
    // Clears the popup's backdrop, or the scene would stay dimmed behind the parting halves.
    if (backPlane instanceof PopupMaskContainer) backPlane.bgAlpha = 0;
    const go = <T extends DisplayObject>(part: T, to: Numbers<DisplayObject>) =>
      Tween.get<DisplayObject>(part).to(to, OPENED, 'sineIn');
    go(topImg, { y: -margin() });
    go(bottomImg, { y: HEIGHT + margin() });
    for (const arrow of [arrowLeft, arrowRight]) go(arrow, { y: -60 });
    go(touGrp, { y: -152 });
  }

  override destroy(): void {
    const { topImg, bottomImg, arrowLeft, arrowRight, touGrp, shiziGrp, imgEye } = this;
    // Tweens still running would go on moving the parts after the view is gone.
    for (const part of [topImg, bottomImg, arrowLeft, arrowRight, touGrp, shiziGrp, imgEye])
      Tween.removeTweens(part);
    const { end } = this;
    // Cleared before the callback runs, so that a callback set by reopening the view isn't wiped.
    this.end = null;
    if (userModel.playsType === this.play) runEnd(end);
  }
}
