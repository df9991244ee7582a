import { type CheckBox, Ev, type Group, type Img, type ItemRenderer, Tween } from '#engine';
import { lanTxt } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { dropLateGains, showLateGains } from '#activity/lateGains';
import type { DataActivity } from '#activity/records/DataActivity';
import { showActivityRewards } from '#activity/rewardPopups';
import { ui } from '#core/views/UIMgr';
import { TurnTableCtrl } from './controllers.ts';
import { type Draw, lastDraw } from './draws.ts';
import { WheelOp } from './wheelIds.ts';

const TURNS = 4;
const TURNING_MS = 3000;
/** The time between the pointer's stop and the popup with the result. */
const PAUSE_MS = 400;

/**
 * A panel with a wheel: slots in a circle, the first at the top, and a pointer. When the server has sent a new draw,
 * the pointer turns to its slot. The panel only shows the new state and the result after that.
 */
export abstract class WheelPanel<A extends DataActivity = DataActivity> extends ActivityBasePanel<A> {
  /** The origin of this group is the middle of the wheel. */
  declare grpItem: Group;
  declare grpPointer: Group;
  declare imgLight: Img;
  declare checkAni: CheckBox;
  protected readonly radius: number = 168;
  private cells: ItemRenderer[] = [];
  private shownDraw = 0;
  /** The draw to whose slot the pointer is turning. */
  private pendingDraw: Draw | undefined;

  override onOpen(): void {
    this.checkAni.on(Ev.CHANGE, this.keepSkip, this);
  }
  private keepSkip(): void {
    if (this.activity) TurnTableCtrl.ins.setSkipAni(this.activity.activityType, this.checkAni.selected);
  }

  protected override begin(activity: A): void {
    this.endAnimation();
    dropLateGains(activity);
    this.shownDraw = lastDraw(activity).no;
    this.grpPointer.rotation = 0;
    this.checkAni.selected = TurnTableCtrl.ins.getSkipAni(activity.activityType);
  }
  override destroy(): void {
    const { activity, shownDraw } = this;
    const gainsOf = (now: DataActivity) => (lastDraw(now).no > shownDraw ? lastDraw(now).rewards : []);
    if (activity) showLateGains(activity, gainsOf);
    // A result popup that is still open can't draw again from here.
    this.activity = undefined;
    this.endAnimation();
  }
  private stop(): void {
    for (const part of [this.grpPointer, this.imgLight]) Tween.removeTweens(part);
    this.imgLight.visible = false;
    this.pendingDraw = undefined;
  }
  /** Ends the animation. If the pointer was still turning, shows the result at once. */
  private endAnimation(): void {
    const { pendingDraw } = this;
    this.stop();
    if (pendingDraw) this.showResult(pendingDraw);
  }

  protected override draw(activity: A): void {
    if (this.pendingDraw) return;
    const draw = lastDraw(activity);
    if (draw.no <= this.shownDraw) return this.show(activity);
    this.shownDraw = draw.no;
    if (this.checkAni.selected) this.arrive(draw);
    else this.turn(draw);
  }
  /** Updates everything except the pointer. */
  protected abstract show(activity: A): void;
  protected showResult({ rewards }: Draw): void {
    showActivityRewards(rewards);
  }

  private angleOf(slot: number): number {
    return (slot * 360) / Math.max(1, this.cells.length);
  }
  private turn(draw: Draw): void {
    const { grpPointer, imgLight } = this;
    this.pendingDraw = draw;
    imgLight.visible = true;
    Tween.get(imgLight, { loop: true }).to({ alpha: 0.2 }, 200).to({ alpha: 1 }, 200);
    grpPointer.rotation %= 360;
    Tween.get(grpPointer)
      .to({ rotation: TURNS * 360 + this.angleOf(draw.slot) }, TURNING_MS, 'quintOut')
      .call(this.focus, this, [draw.slot])
      .wait(PAUSE_MS)
      .call(this.arrive, this, [draw]);
  }
  private focus(slot: number): void {
    const mark = (this.cells[slot] as { imgFocus?: Img } | undefined)?.imgFocus;
    if (mark) mark.visible = true;
  }
  private arrive(draw: Draw): void {
    this.stop();
    this.grpPointer.rotation = this.angleOf(draw.slot);
    if (this.activity) this.show(this.activity);
    this.showResult(draw);
  }

  /** False while the pointer turns, and, with a message, once the activity's play is over. */
  protected mayDraw(): boolean {
    const { activity } = this;
    if (!activity || this.pendingDraw) return false;
    if (!activity.inActiveTime) ui.showMsg(lanTxt.k_129);
    return activity.inActiveTime;
  }
  protected spin(subId: number, kind = 1, op: number = WheelOp.draw): void {
    if (this.mayDraw()) this.activity?.operate(subId, op, kind);
  }

  /** Arranges the slots in a circle. */
  protected fillWheel<T>(slots: readonly NoInfer<T>[], cellClass: new () => ItemRenderer<T>): void {
    if (this.cells.length !== slots.length || !(this.cells[0] instanceof cellClass)) {
      this.grpItem.removeChildren();
      this.cells = slots.map(() => this.grpItem.addChild(new cellClass()) as ItemRenderer);
    }
    for (const [i, slot] of slots.entries()) {
      const cell = this.cells[i]!;
      const angle = ((this.angleOf(i) - 90) * Math.PI) / 180;
      cell.data = slot;
      cell.x = Math.round(this.radius * Math.cos(angle) - cell.width / 2);
      cell.y = Math.round(this.radius * Math.sin(angle) - cell.height / 2);
    }
  }
}
