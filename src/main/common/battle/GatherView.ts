import { Shape, Tween } from '#engine';
import { observer } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/** Event: a unit has begun to gather something, or has stopped. Comes with the unit's id and its new state. */
export const UNIT_STATE = 19;
export const IDLE = 0;
const NOBODY = -1;
/** The server only starts to count when the request arrives, so the client waits a little longer. */
const SERVER_DELAY = 1000;
const TOP = -90;
const REACH = 200;

/** Tells the server that the hero has gathered something; set by the feature in which he gathers. */
export const gathering = { reqCollected: (_target: number | string): void => {} };

/** A ring that fills while the hero gathers something. It disappears if he is disturbed. */
export class GatherView extends View('GatherSkin') {
  override anima = 0;
  private target: number | string = NOBODY;
  private degrees = 0;
  private readonly pie = new Shape();

  /** `endTime` is when the gathering ends, in server time. */
  override onOpen(target: number | string = NOBODY, endTime = 0, showLabel = true): void {
    this.target = target;
    this.touchEnabled = this.touchChildren = false;
    this.lblcj.visible = showLabel;
    this.imgcj.visible = !showLabel;
    const { img_line: ring, pie } = this;
    pie.x = ring.x + ring.width / 2;
    pie.y = ring.y + ring.height / 2;
    ring.parent!.addChild(pie);
    ring.mask = pie;
    Tween.removeTweens(this);
    this.progress = 0;
    const time = Math.max(0, endTime - svrTmModel.serverTime) + SERVER_DELAY;
    Tween.get<GatherView>(this).to({ progress: 360 }, time).call(this.collectEnd, this);
    observer.on(UNIT_STATE, this.stateChanged, this);
  }

  /** Degrees of the ring that are seen, clockwise from the top. */
  get progress(): number {
    return this.degrees;
  }
  set progress(v: number) {
    this.degrees = v;
    this.pie.clear().fillPie(0, 0, REACH, TOP, TOP + v);
  }

  private stateChanged(unit: number | string, state: number): void {
    if (unit === userModel.playerid && state === IDLE) this.close();
  }

  private collectEnd(): void {
    if (this.stage && this.target !== NOBODY) gathering.reqCollected(this.target);
    this.close();
  }

  override destroy(): void {
    this.img_line.mask = null;
    this.pie.removeSelf();
    this.target = NOBODY;
  }
}
