import { Ev, Tween } from '#engine';
import { CDUtil, lanTxt, loopMgr, netSender, observer } from '#pub';
import { EXIT_WANTED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { FALLEN } from '#scene/events';
import { map, myPlayer } from '#scene/world';

const SECONDS = 5;
const FULL = 338;

/** The countdown before the hero leaves a fight that can't be left at once. A tap or the hero's death stops it. */
export class ExitCountdownView extends View('ExitCountdownSkin') {
  override onOpen(): void {
    this.visible = false;
    observer.on(EXIT_WANTED, this.onExit, this);
    observer.on(FALLEN, (id: number) => id === userModel.playerid && this.clearQuitTime(), this);
  }
  override destroy(): void {
    this.clearQuitTime();
  }

  private onExit(): void {
    // A dead hero may leave at once.
    if (myPlayer?.isDead) return this.leave();
    // The tap that asked for it is still on its way to the stage.
    this.stage?.off(Ev.TAP, this.clearQuitTime, this);
    loopMgr.doNextFrame(this.awaitTap, this);
    if (this.visible) return;
    map.touch.touchUnitId = 0;
    map.touch.resetOpTime();
    myPlayer?.stopMove();
    this.visible = true;
    this.barQuit.width = FULL;
    Tween.get(this.barQuit).to({ width: 0 }, SECONDS * 1000);
    CDUtil.ins.addTxt(this.txtEndTime, SECONDS, this.leave, this, lanTxt.exitCountdown);
  }
  private awaitTap(): void {
    if (this.visible) this.stage?.on(Ev.TAP, this.clearQuitTime, this);
  }

  clearQuitTime(): void {
    this.visible = false;
    this.stage?.off(Ev.TAP, this.clearQuitTime, this);
    Tween.removeTweens(this.barQuit);
    CDUtil.ins.remove(this.txtEndTime);
  }

  private leave(): void {
    this.clearQuitTime();
    netSender.c_1053();
  }
}
