import { Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import type { Avatar } from '../figure/Avatar.ts';
import type { Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import { map, myPlayer } from '../world.ts';

/** Ways to appear: this one stands there at once, in a burst of light. Any other one falls from the sky. */
const BURST = 2;
const FALL = { aside: 100, up: 300, ms: 200 } as const;
/** Milliseconds that the crack in the ground waits, and fades. */
const CRACK = { wait: 1000, fade: 1000 } as const;
const STAND_MS = 2000;
const FLYING = 'sgylboss_eff_fly';

type Landed = (point: Spot) => void;

interface Entrance {
  readonly unit: Role;
  readonly fun: Landed | null;
  readonly thisObj: unknown;
  readonly point: Spot;
  /** The figure's own scale. */
  readonly scale: number;
  lieEff: MovieClip | null;
}

/** How bosses appear. */
export class BornAni {
  static readonly ins = new BornAni();
  private readonly running = new Map<Avatar, Entrance>();

  /** Calls `fun` with the place where the boss has landed, as soon as it can fight. */
  play(
    unit: Role,
    type: number,
    fun: Landed | null,
    thisObj: unknown,
    point: Spot,
    viewer: Spot | null = myPlayer,
  ): void {
    if (type === BURST) {
      MovieClip.get().playAndAdd('us_bossdk1', 1, null, unit.upLayer);
      fun?.call(thisObj, point);
      return;
    }
    const { avatar } = unit;
    const again = this.running.has(avatar);
    this.stop(avatar);
    if (!type || again) {
      fun?.call(thisObj, point);
      return;
    }
    const toRight = !!viewer && viewer.x > point.x;
    const { scale } = avatar;
    unit.downLayer.loop(FLYING, FLYING, true);
    this.running.set(avatar, { unit, fun, thisObj, point, scale, lieEff: null });
    unit.changeDir(toRight ? 3 : 5);
    const from = { x: point.x + (toRight ? -FALL.aside : FALL.aside), y: point.y - FALL.up };
    const { shadowP } = unit;
    for (const falling of [avatar, ...(shadowP.hasEffect() ? [shadowP.shadowEffect] : [])]) {
      Object.assign(falling, from);
      Tween.getInfight(falling).to({ x: point.x, y: point.y }, FALL.ms, 'circIn');
    }
    avatar.scale = 2 * scale;
    Tween.getInfight(avatar)
      .to({ scaleX: scale, scaleY: scale }, FALL.ms, 'circIn')
      .call(this.onDown, this, [avatar]);
  }

  /** The boss hits the ground. */
  onDown(key: Avatar): void {
    const entrance = this.running.get(key);
    if (!entrance) return;
    const { upEffScene, downEffScene } = map.scene;
    MovieClip.get().playAndAdd('sgylboss_eff_down', 1, null, upEffScene, entrance.point);
    const crack = (entrance.lieEff = MovieClip.get(true));
    crack.playAndAdd('sgylboss_eff_lie', 0, null, downEffScene, entrance.point);
    Tween.getInfight(crack).wait(CRACK.wait).to({ alpha: 0 }, CRACK.fade);
    loopMgr.once(() => this.onEnd(key), entrance, STAND_MS);
  }

  /** The boss can fight. */
  onEnd(key: Avatar): void {
    const entrance = this.running.get(key);
    if (!entrance) return;
    const { fun, thisObj, point } = entrance;
    this.stop(key);
    fun?.call(thisObj, point);
  }

  /** Breaks an entrance off without calling `fun`; the boss stands where it was to land. */
  stop(key: Avatar): void {
    const entrance = this.running.get(key);
    if (!entrance) return;
    this.running.delete(key);
    loopMgr.clearAll(entrance);
    const { unit, point, scale, lieEff } = entrance;
    Tween.removeTweens(key);
    if (unit.shadowP.hasEffect()) Tween.removeTweens(unit.shadowP.shadowEffect);
    Object.assign(key, { x: point.x, y: point.y, scale });
    unit.downLayer.end(FLYING);
    lieEff?.recoverMc();
  }
}
