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
const TURNING = 3000;
/** The pointer rests on the slot before the result covers it. */
const REST = 400;

/**
 * A panel with a wheel: slots in a circle, the first at the top, and a pointer. When the server tells of a new draw the
 * pointer turns to it, and only then does the panel show what has changed.
 */
export abstract class WheelPanel<A extends DataActivity = DataActivity> extends ActivityBasePanel<A> {
  /** Its place is the middle of the wheel. */
  declare grpItem: Group;
  declare grpPointer: Group;
  declare imgLight: Img;
  declare checkAni: CheckBox;
  protected readonly radius: number = 168;
  private cells: ItemRenderer[] = [];
  private shownDraw = 0;
  /** The draw that the pointer is turning to. */
  private coming: Draw | undefined;

  override onOpen(): void {
    this.checkAni.on(Ev.CHANGE, this.keepSkip, this);
  }
  private keepSkip(): void {
    if (this.activity) TurnTableCtrl.ins.setSkipAni(this.activity.activityType, this.checkAni.selected);
  }

  protected override begin(activity: A): void {
    this.breakOff();
    dropLateGains(activity);
    this.shownDraw = lastDraw(activity).no;
    this.grpPointer.rotation = 0;
    this.checkAni.selected = TurnTableCtrl.ins.getSkipAni(activity.activityType);
  }
  override destroy(): void {
    const { activity, shownDraw } = this;
    const gainsOf = (now: DataActivity) => (lastDraw(now).no > shownDraw ? lastDraw(now).rewards : []);
    if (activity) showLateGains(activity, gainsOf);
    // Nobody can draw again from here.
    this.activity = undefined;
    this.breakOff();
  }
  private stop(): void {
    for (const part of [this.grpPointer, this.imgLight]) Tween.removeTweens(part);
    this.imgLight.visible = false;
    this.coming = undefined;
  }
  /** Who leaves while the pointer turns is told at once what he has won. */
  private breakOff(): void {
    const { coming } = this;
    this.stop();
    if (coming) this.showResult(coming);
  }

  protected override draw(activity: A): void {
    if (this.coming) return;
    const draw = lastDraw(activity);
    if (draw.no <= this.shownDraw) return this.show(activity);
    this.shownDraw = draw.no;
    if (this.checkAni.selected) this.arrive(draw);
    else this.turn(draw);
  }
  /** Draws all but the turning. */
  protected abstract show(activity: A): void;
  protected showResult({ rewards }: Draw): void {
    showActivityRewards(rewards);
  }

  private angleOf(slot: number): number {
    return (slot * 360) / Math.max(1, this.cells.length);
  }
  private turn(draw: Draw): void {
    const { grpPointer, imgLight } = this;
    this.coming = draw;
    imgLight.visible = true;
    Tween.get(imgLight, { loop: true }).to({ alpha: 0.2 }, 200).to({ alpha: 1 }, 200);
    grpPointer.rotation %= 360;
    Tween.get(grpPointer)
      .to({ rotation: TURNS * 360 + this.angleOf(draw.slot) }, TURNING, 'quintOut')
      .call(this.focus, this, [draw.slot])
      .wait(REST)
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

  /** Nobody draws while a draw is being shown, and after the play a tap only tells that it is over. */
  protected mayDraw(): boolean {
    const { activity } = this;
    if (!activity || this.coming) return false;
    if (!activity.inActiveTime) ui.showMsg(lanTxt.k_129);
    return activity.inActiveTime;
  }
  protected spin(subId: number, kind = 1, op: number = WheelOp.draw): void {
    if (this.mayDraw()) this.activity?.operate(subId, op, kind);
  }

  /** Puts the slots in a circle, each at its place in the list. */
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
