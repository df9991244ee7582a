import { fightLoopMgr } from '#pub';
import { isReport } from '#core/play/currentPlay';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { EffectPlay } from '../EffectPlay.ts';
import { EffectUtil } from '../EffectUtil.ts';
import { ChargePlug } from './ChargePlug.ts';
import { REPORT_REACH } from './EffectPlayCollidePlug.ts';

/** Pairs of a distance in pixels and the milliseconds that a charge over at least this distance takes. */
const TIMES = [
  [256, 1000],
  [192, 750],
  [128, 500],
  [64, 250],
] as const;
/** Milliseconds that the effect lasts, even if the charge is over sooner. */
const LASTS = 1166;
const NO_SKILL_REACH = 128;

/** A goddess charges in large strides. */
export class EffectPlayDUZ_BzhwPlug extends ChargePlug {
  override onStart(): void {
    const { owner, target } = this;
    if (!owner) return this.toEnd();
    this._display.visible = false;
    if (owner.isGoddess) owner.stopfollow = true;
    const { knocked, end } = this.findEnds();
    const distance = DirUtil.getDistance(owner, end);
    const time = TIMES.find(([from]) => distance >= from)?.[1] ?? 1;
    console.debug('DUZ ', owner.onlyId, end, time);
    if (target && knocked) {
      const wait = (DirUtil.getDistance(owner, target) - owner.margin) / (distance / time);
      this.knockAfter(knocked, Number.isFinite(wait) ? wait : 0);
    }
    owner.playRamEffect(end, time);
    fightLoopMgr.once(this.toEnd, this, LASTS);
  }

  /** Where the target is knocked to, and where the caster stops. Without a target she stays. */
  private findEnds(): { knocked: Spot | null; end: Spot } {
    const { target, cfg, collide } = this;
    const owner = this.owner!;
    if (!target) return { knocked: null, end: { x: owner.x, y: owner.y } };
    const here = { x: target.x, y: target.y };
    if (!collide && !cfg) return { knocked: { x: target.x + NO_SKILL_REACH, y: target.y }, end: here };
    const reach = isReport() ? REPORT_REACH : undefined;
    const knocked =
      (collide ? collide.targetPos : EffectUtil.getTargetEndPoint(owner, target, cfg, reach)) ?? here;
    if (collide?.myPos?.x && collide.myPos.y) return { knocked, end: collide.myPos };
    // Only the server can leave out the end. The client's own point may well be (0, 0), as in screens.
    if (collide) console.error('error params duz');
    return { knocked, end: EffectUtil.getAtkRoleEndPoint(owner, target, knocked) };
  }

  protected override toEnd(): void {
    this.release();
    super.toEnd();
  }
  /** Lets the goddess follow the hero again. */
  private release(): void {
    if (this.owner?.isGoddess) this.owner.stopfollow = false;
  }

  override dispose(): void {
    this.release();
    super.dispose();
  }
}
EffectPlay.registerPlug(12, EffectPlayDUZ_BzhwPlug);
