import { Ev, Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

const WIDTH = 640;
const [SLIDE, STAY] = [100, 1000];

/** A strip with the name of the dungeon slides over the screen. A tap hurries it out. */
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
    // The tap that has led here doesn't count.
    loopMgr.once(() => this.stage!.once(Ev.TAP, this.leave, this), this, 1);
    group_all.x = -WIDTH;
    Tween.get(group_all)
      .to({ x: (app.stageWidth - WIDTH) / 2 }, SLIDE)
      .wait(STAY)
      .call(this.leave, this);
  }
  override destroy(): void {
    Tween.removeTweens(this.group_all);
  }

  private leave(): void {
    const { group_all } = this;
    Tween.removeTweens(group_all);
    Tween.get(group_all)
      .to({ x: app.stageWidth + WIDTH }, SLIDE)
      .call(() => this.close(), this);
  }
}
