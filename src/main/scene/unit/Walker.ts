import { type Point, Tween, type TweenOptions } from '#engine';
import { type FunctionVO, Observer } from '#pub';
import { Play, roleSpeed } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { MapVO } from '../map/MapVO.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { MoveUtil } from '../move/MoveUtil.ts';
import { OccupyUtil } from '../move/OccupyUtil.ts';
import { map } from '../world.ts';
import { WayReport } from './WayReport.ts';

/** Posted on the unit itself when it was put somewhere, instead of walking there. */
export const PLACED = 39;

const FACING_PLAYER = 4;

type Easing = Parameters<Tween<Walker>['to']>[2];

/** Something that stands on the map and walks over it. Positions are pixels of the map. */
export abstract class Walker extends Observer {
  /** The unit's id on the map; null while it is in the pool. */
  onlyId: number | null = null;
  isMain = false;
  curDir = FACING_PLAYER;
  /** Pixels that the unit walks in a millisecond. */
  speed = roleSpeed;
  /** A factor on `speed`. */
  speedScale = 1;
  /** A path is being walked. */
  moving = false;
  /** The player leads the hero with his finger. */
  keepMove = false;
  isDead = false;
  /** Being pushed: the unit can't walk. */
  isRepel = false;
  /** Moved by an effect: the unit can't walk. */
  hunmi = false;
  /** Where the present path ends. */
  endPoint: Spot | null = null;
  /** Where the unit was put last. A monster wanders around this point, and returns to it from a fight. */
  basePoint: Spot = { x: 0, y: 0 };
  brothPoint: Spot = this.basePoint;
  moveEndFun: FunctionVO | null = null;
  private px = 0;
  private py = 0;
  private path: Point[] = [];
  private readonly from: Point = { x: 0, y: 0 };
  private to: Spot = this.from;
  private percent = 0;
  /** `isRepel` was set by `pushTo` and ends with its tween. */
  private pushed = false;
  private readonly report = new WayReport(this);

  /** Brings what is drawn to the unit's place. */
  protected abstract moved(x: number, y: number): void;
  abstract changeAct(action: string): void;
  protected abstract readonly curAct: string;

  get x(): number {
    return this.px;
  }
  set x(v: number) {
    this.px = v;
    this.moved(v, this.py);
  }
  get y(): number {
    return this.py;
  }
  set y(v: number) {
    this.py = v;
    this.moved(this.px, v);
  }
  set xy({ x, y }: Spot) {
    this.px = x;
    this.py = y;
    this.moved(x, y);
  }
  get isMove(): boolean {
    return this.moving;
  }

  /** Puts the unit somewhere at once. */
  setBornPoint(point: Spot): void {
    this.report.forget();
    this.stopMove();
    this.xy = point;
    this.basePoint = this.brothPoint = { x: point.x, y: point.y };
    OccupyUtil.updateNextOccupy(this, point);
    this.moveChange();
    this.post(PLACED);
  }

  /** The hero has come to another shared scene. */
  arrive(): void {
    this.report.arrives();
  }

  // ---- ways ----

  /**
   * Walks to a point. Returns whether the walk has started; if so, `endFun` runs at its end. While the player leads the
   * hero with his finger, only calls with `force` move it.
   */
  search(target: Spot | null | undefined, endFun?: FunctionVO | null, force = false): boolean | undefined {
    if (!force && this.keepMove) {
      endFun?.recycle();
      return undefined;
    }
    if (!target || !map.ready || this.isDead || this.isRepel || this.hunmi) {
      endFun?.recycle();
      return false;
    }
    if (this.moving && target.x === this.px && target.y === this.py) {
      this.dropEnd();
      endFun?.recycle(true);
      return false;
    }
    const paths =
      userModel.playsType === Play.teamDungeon
        ? { clientPath: [{ x: target.x, y: target.y }], serverPath: [] }
        : MoveUtil.calPaths(this, target, false, MapVO.current);
    const end = paths?.clientPath.at(-1);
    if (!end) {
      endFun?.recycle();
      return false;
    }
    this.dropEnd();
    this.moveEndFun = endFun ?? null;
    OccupyUtil.updateNextOccupy(this, end);
    this.movePath(paths!.clientPath, paths!.serverPath);
    return true;
  }

  /** Walks a ready path; tells how many milliseconds its first part takes. */
  movePath(clientPath: readonly Spot[] | null, serverPath?: readonly Point[] | null): number {
    this.path = (clientPath ?? []).map(({ x, y }) => ({ x, y }));
    this.endPoint = this.path.at(-1) ?? null;
    this.moving = true;
    if (this.isMain && serverPath?.length) this.report.walks(serverPath);
    if (this.endPoint) this.changeAct(DirUtil.ACTION_TYPE_MOVE);
    return this.doNextMove();
  }

  /** Walks straight through these points. */
  moveTo(positions: readonly Spot[]): void {
    this.dropEnd();
    this.movePath(positions);
  }

  /** Starts on the next part of the path; tells how long it takes. */
  doNextMove(): number {
    const next = this.path.shift();
    this.removeTweens();
    if (!next) {
      this.searchEnd();
      return 0;
    }
    this.from.x = this.px;
    this.from.y = this.py;
    this.to = next;
    this.percent = 0;
    const time = this.getMoveTime(DirUtil.getDistance(this.from, next));
    this.faceTo(next);
    this.getTween({ onChange: this.moveChange, onChangeObj: this })
      .to({ movePecent: 1 }, Math.round(time))
      .call(this.doNextMove, this);
    return time;
  }

  /** How much of the present part is done, from 0 to 1. */
  get movePecent(): number {
    return this.percent;
  }
  set movePecent(share: number) {
    const { from, to } = this;
    this.percent = share;
    this.px = from.x + (to.x - from.x) * share;
    this.py = from.y + (to.y - from.y) * share;
    this.moved(this.px, this.py);
  }

  /** The path is used up. */
  searchEnd(): void {
    this.halt();
    const end = this.moveEndFun;
    this.moveEndFun = null;
    end?.recycle(true);
  }

  /** Stops any movement where the unit is. The `endFun` of a walk doesn't run. */
  stopMove(): void {
    if (this.moving) this.report.stops();
    this.removeTweens();
    this.halt();
    this.dropEnd();
  }

  private halt(): void {
    this.path = [];
    this.endPoint = null;
    this.moving = false;
    if (this.curAct === DirUtil.ACTION_TYPE_MOVE) this.changeAct(DirUtil.ACTION_TYPE_STAND);
  }
  private dropEnd(): void {
    this.moveEndFun?.recycle();
    this.moveEndFun = null;
  }

  /** Goes straight to a point without walking. The server isn't told, as it orders such moves itself. */
  protected slideTo({ x, y }: Spot, ms: number, ease?: Easing): Tween<Walker> {
    this.report.forget();
    this.stopMove();
    return this.getTween({ onChange: this.moveChange, onChangeObj: this }).to({ x, y }, ms, ease);
  }
  /** Slides to a point, and can't walk until the push ends or is broken off. */
  protected pushTo(point: Spot, ms: number, ease?: Easing): Tween<Walker> {
    const tween = this.slideTo(point, ms, ease);
    this.pushed = this.isRepel = true;
    return tween.call(this.endPush, this);
  }
  private endPush(): void {
    if (this.pushed) this.pushed = this.isRepel = false;
  }

  /** Runs after each step of a move. */
  moveChange(): void {}

  // ---- pace and direction ----

  /** 100 is the usual pace. */
  changeSpeed(percent: number): void {
    this.speedScale = percent / 100;
  }
  /** The speed of the walking animation, compared to a usual walk. */
  get pace(): number {
    return this.speedScale;
  }
  getMoveTime(distance: number): number {
    return MoveUtil.getMoveTime(distance, this.speed * this.speedScale);
  }

  /** A tween of the unit at the speed of the battle. */
  getTween(options?: TweenOptions): Tween<Walker> {
    return Tween.getInfight<Walker>(this, options);
  }
  removeTweens(): void {
    Tween.removeTweens(this);
    this.endPush();
  }

  /** Turns to a point or unit; one that stands right here changes nothing. */
  faceTo(target: Spot, _turn?: boolean): void {
    if (target.x !== this.px || target.y !== this.py) this.changeDir(DirUtil.getDir(this, target), target);
  }
  changeDir(dir: number, _target?: Spot): void {
    this.curDir = dir;
  }
}
