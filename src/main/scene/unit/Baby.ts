import { Ev, type Point, Tween } from '#engine';
import { fightLoopMgr, lanTxt, objPool, StringUtil } from '#pub';
import { config } from '#core/tables/config';
import type { Avatar } from '../figure/Avatar.ts';
import { SimpleAvatar } from '../figure/SimpleAvatar.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { map } from '../world.ts';
import type { Role } from './Role.ts';
import { PLACED } from './Walker.ts';

const USUAL_HEIGHT = 120;
/** Pixels to the right of its unit. */
const ASIDE = 60;
/** The child only follows when its unit has gone farther than this. */
const NEAR = 10;
const FLIGHT_MS_PER_PIXEL = 4;
/** Flights below this distance start and end softly. */
const SHORT = 360;

/** The child that floats beside a unit whose clothes bring one. */
export class Baby extends SimpleAvatar {
  target: Role | null = null;
  private beside: Avatar | null = null;
  /** The place to which it has followed last. */
  private readonly anchor: Point = { x: 0, y: 0 };

  constructor() {
    super();
    // Taps on the child go to what lies behind it.
    this.touchChildren = false;
  }

  /** Null for a body without a child. */
  static create(unit: Role, reuse?: Baby | null): Baby | null {
    const { bodyResId } = unit.roleInfo.avatarInfo;
    if (!bodyResId) return null;
    const row = config.resBody?.get(bodyResId);
    if (!row) {
      console.warn(StringUtil.substitute(lanTxt.k_1152, bodyResId));
      return null;
    }
    const { effectRes } = row;
    if (!effectRes) return null;
    if (typeof effectRes === 'number') {
      console.warn(StringUtil.substitute(lanTxt.k_1153, bodyResId, effectRes));
      return null;
    }
    const baby = reuse ?? objPool.pop<Baby>(Baby);
    baby.setAvatarInfo({ bodyUrl: `${effectRes.slice(0, effectRes.lastIndexOf('_'))}_{0}_{1}` });
    baby.target = unit;
    baby.owner = unit.avatar;
    fightLoopMgr.doNextFrame(baby.ownerAddStage, baby);
    return baby;
  }

  get owner(): Avatar | null {
    return this.beside;
  }
  /** The unit's figure, with which the child comes and goes. */
  set owner(figure: Avatar | null) {
    this.beside?.role.off(PLACED, this.resetPos, this);
    this.beside?.off(Ev.ADDED, this.ownerAddStage, this);
    this.beside?.off(Ev.REMOVED, this.ownerRemveStage, this);
    this.beside = figure;
    figure?.role.on(PLACED, this.resetPos, this);
    figure?.on(Ev.ADDED, this.ownerAddStage, this);
    figure?.on(Ev.REMOVED, this.ownerRemveStage, this);
  }

  getAvatarHeight(): number {
    return this.target?.roleInfo.avatarHeight || USUAL_HEIGHT;
  }

  /** Puts it beside its unit at once; from further out it flies to its place next. */
  resetPos(dx = 60, dy = 85): void {
    const { target, beside } = this;
    if (!target || !beside) return;
    Tween.removeTweens(this);
    this.x = target.x + ASIDE + dx;
    this.y = target.y - this.getAvatarHeight() - dy;
    this.changeDir(target.curDir);
    this.anchor.x = dx || dy ? Infinity : beside.x;
    this.anchor.y = beside.y;
  }

  ownerAddStage(): void {
    if (this.beside?.parent !== map.scene.avatarScene) return;
    map.scene.avatarScene.addChild(this);
    this.resetPos(0, 0);
    this.disCheck();
    fightLoopMgr.frameLoop(this.disCheck, this);
  }
  ownerRemveStage(): void {
    fightLoopMgr.clear(this.disCheck, this);
    this.removeSelf();
  }

  /** Flies ahead to where its unit is going. */
  disCheck(): void {
    const { target, beside, anchor } = this;
    if (!target || !beside) return;
    this.visible = beside.visible;
    const goal: Spot = target.endPoint ?? beside;
    if (Math.abs(goal.x - anchor.x) < NEAR && Math.abs(goal.y - anchor.y) < NEAR) return;
    anchor.x = goal.x;
    anchor.y = goal.y;
    const to = { x: goal.x + ASIDE, y: goal.y - this.getAvatarHeight() };
    const distance = DirUtil.getDistance(this, to);
    Tween.removeTweens(this);
    this.changeDir(DirUtil.getDir(this, to));
    Tween.getInfight<Baby>(this).to(
      to,
      FLIGHT_MS_PER_PIXEL * distance,
      distance < SHORT ? 'quadInOut' : null,
    );
  }

  /** Flies from point to point. */
  movePath(points: readonly Spot[]): void {
    const [next, ...rest] = points;
    Tween.removeTweens(this);
    if (!next) return;
    this.changeDir(DirUtil.getDir(this, next));
    Tween.getInfight<Baby>(this)
      .to({ x: next.x, y: next.y }, DirUtil.getDistance(this, next))
      .call(this.movePath, this, [rest]);
  }

  override destroy(): void {
    this.ownerRemveStage();
    fightLoopMgr.clearAll(this);
    Tween.removeTweens(this);
    this.owner = this.target = null;
    super.destroy();
  }
}
