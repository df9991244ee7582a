import { Tween } from '#engine';
import { MathUtil } from '#core/util/MathUtil';
import { DirUtil } from '#scene/move/DirUtil';
import { BaseEffectPlug } from '../BaseEffectPlug.ts';
import { EffectPlay } from '../EffectPlay.ts';

const RADIUS = { least: 80, most: 150 };
/** A whole circle takes this many frames for each pixel of its radius. */
const FRAMES = 160 / 140;
/** Milliseconds of a frame. */
const FRAME = 1000 / 60;

/** The caster runs once around the target. */
export class EffectPlayToTargetCirclePlug extends BaseEffectPlug {
  /** How far the caster has come on the circle, in radians. */
  private readonly way = { angle: 0 };

  override onStart(): void {
    const { owner, target, way } = this;
    if (!owner || !target) return this.toEnd();
    const radius = Math.min(Math.max(DirUtil.getDistance(owner, target), RADIUS.least), RADIUS.most);
    const start = MathUtil.getAngle(target, owner);
    const middle = { x: target.x, y: target.y };
    const step = (): void => {
      const { owner } = this;
      if (!owner) return this.toEnd();
      owner.xy = MathUtil.getPointByRadian2(middle, start + way.angle, radius);
      owner.moveChange();
    };
    owner.hunmi = true;
    way.angle = 0;
    step();
    Tween.getInfight(way, { onChange: step })
      .to({ angle: 2 * Math.PI }, radius * FRAMES * FRAME)
      .call(this.toEnd, this);
  }

  protected override toEnd(): void {
    this.release();
    super.toEnd();
  }
  private release(): void {
    if (this.owner) this.owner.hunmi = false;
  }

  override dispose(): void {
    this.release();
    Tween.removeTweens(this.way);
    super.dispose();
  }
}
EffectPlay.registerPlug(4, EffectPlayToTargetCirclePlug);
