import { Ev, Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

const STRIP_WIDTH = 640;
const [SLIDE_MS, STAY_MS] = [100, 1000];

/** A strip with the dungeon's name slides over the screen. A tap lets it leave at once. */
export class WedSayView extends View('WedSaySkin') {
  override anima = 0;

  static showView(): void {
    ui.popup(WedSayView, {
      closeOnClick: false,
      hideMask: true,
      hideCloseImg: true,
      layoutOffset: { left: 0, top: 150 },
    });
  }

  override onOpen(): void {
    const { group_all } = this;
    // Listens only from the next frame on: the tap that has opened the dungeon must not close the strip.
    loopMgr.once(() => this.stage!.once(Ev.TAP, this.leave, this), this, 1);
    group_all.x = -STRIP_WIDTH;
    Tween.get(group_all)
      .to({ x: (app.stageWidth - STRIP_WIDTH) / 2 }, SLIDE_MS)
      .wait(STAY_MS)
      .call(this.leave, this);
  }
  override destroy(): void {
    Tween.removeTweens(this.group_all);
  }

  private leave(): void {
    const { group_all } = this;
    Tween.removeTweens(group_all);
    Tween.get(group_all)
      .to({ x: app.stageWidth + STRIP_WIDTH }, SLIDE_MS)
      .call(() => this.close(), this);
  }
}
