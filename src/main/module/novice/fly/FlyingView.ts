import { type DisplayObject, type Group, type Point, Tween } from '#engine';
import { type EndFun, loopMgr, runEnd } from '#pub';
import { Component } from '#core/views/Component';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import type { ShowOpt, ViewClass } from '#core/views/ShowOpt';
import { LAYER, ui } from '#core/views/UIMgr';
import { taskModel } from '#module/quest/TaskModel';
import { myPlayer } from '#scene/world';

export const POP = 300;
const WAIT = 3000;
const FLIGHT = 500;
const FADE = 400;

export interface Flight {
  /** The control of the main screen where it lands. */
  readonly path: string;
  readonly endFun?: EndFun;
  /** Whether the control stays hidden until the view lands on it. */
  readonly hidesTarget?: boolean;
  /** Whether the main quest goes on after the landing. */
  readonly doTask?: boolean;
}

/** Opens a flying view. A view of this class that is still flying closes first, and shows its target control again. */
export function showFlying(cls: ViewClass, params: readonly unknown[]): void {
  ui.closeByName(cls);
  const showOpt: ShowOpt = {
    params,
    layoutOffset: { top: 0, left: 0 },
    closeOnClick: false,
    bgAlpha: 0,
    hideMask: true,
    addPopMask: false,
  };
  ui.popup(cls, showOpt as never, LAYER.tip);
}

/** Something new pops up over the dimmed screen, and flies to the control where the player will find it. */
export class FlyingView extends Component {
  override anima = 0;
  declare readonly dim: DisplayObject;
  declare readonly group_content: Group;
  private flight: Flight | null = null;
  private target: DisplayObject | undefined;

  /** How far the content has to move, in pixels of the stage, and its size at the end. */
  protected landing(_target: DisplayObject): Point & { scale: number } {
    return { x: 0, y: 0, scale: 1 };
  }
  /** Hides what doesn't fly along. */
  protected takeOff(): void {}

  protected popUp(flight: Flight): void {
    const { dim, group_content: content } = this;
    this.flight = flight;
    this.left = this.right = this.top = this.bottom = 0;
    this.target = FindUIPathUtil.getDisplayObjectByPath(flight.path);
    if (this.target && flight.hidesTarget) this.target.alpha = 0;
    dim.visible = true;
    Object.assign(content, { horizontalCenter: 0, verticalCenter: 0, scale: 0.1, alpha: 1 });
    Tween.get(content).to({ scale: 1 }, POP, 'sineInOut').call(this.wait, this);
    myPlayer?.stopMove();
  }

  private wait(): void {
    this.dim.clk(this.fly, this);
    loopMgr.once(this.fly, this, WAIT);
  }

  private fly(): void {
    const { dim, target, group_content: content } = this;
    dim.offclk(this.fly, this);
    loopMgr.clear(this.fly, this);
    if (!target) return this.close();
    const { x, y, scale } = this.landing(target);
    dim.visible = false;
    this.takeOff();
    Tween.get(content)
      .to({ horizontalCenter: x, verticalCenter: y, scale }, FLIGHT, 'sineInOut')
      .to({ alpha: 0 }, FADE)
      .call(this.close, this);
    Tween.get(target).wait(FLIGHT).to({ alpha: 1 }, FADE);
  }

  override destroy(): void {
    const { flight, target } = this;
    this.flight = null;
    this.target = undefined;
    Tween.removeTweens(this.group_content);
    if (target) target.alpha = 1;
    runEnd(flight?.endFun);
    if (flight?.doTask) taskModel.doTask();
  }
}
