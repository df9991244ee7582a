import type { Container } from '#engine';
import { fightLoopMgr } from '#pub';
import { isReport } from '#core/play/currentPlay';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { EffectPlay } from '../EffectPlay.ts';
import { chargeTime, EffectUtil } from '../EffectUtil.ts';
import { feetIn, GROUND } from '../placing.ts';
import { ChargePlug } from './ChargePlug.ts';

/** Pixels that a target is knocked at most in a battle that is replayed. */
export const REPORT_REACH = 128;
/** Pixels between the marks of the trail: sideways, and in all other directions. */
const GAP = { sideways: 75, other: 55 };

/** The caster charges into the target and knocks it away. */
export class EffectPlayCollidePlug extends ChargePlug {
  /** Where the marks of the trail go; only effects on the ground leave one. */
  private ground: Container | null = null;
  private marksLeft = 0;

  override onStart(): void {
    const { owner } = this;
    if (!owner) return this.toEnd();
    const end = this.findEnd();
    const distance = end ? DirUtil.getDistance(owner, end) : 0;
    const time = chargeTime(distance);
    if (end) {
      this.startTrail(distance, DirUtil.getDir(owner, end), time);
      owner.playRamEffect(end, time);
    }
    fightLoopMgr.once(this.toEnd, this, time);
  }

  /** Where the caster stops; nothing without a target. On the way the target is knocked away. */
  private findEnd(): Spot | null {
    const { owner, target, cfg, collide } = this;
    if (!owner || !target) return null;
    const reach = isReport() ? REPORT_REACH : undefined;
    const knocked = collide ? collide.targetPos : EffectUtil.getTargetEndPoint(owner, target, cfg, reach);
    const point = knocked ?? { x: target.x, y: target.y };
    const end = collide?.myPos ?? EffectUtil.getAtkRoleEndPoint(owner, target, point);
    this.knockAfter(point, EffectUtil.getTargetRamTm(owner, target, point));
    return end;
  }

  private startTrail(distance: number, dir: number, time: number): void {
    if (this._data.layer !== GROUND || distance <= 0) return;
    this.ground = this._display.parent;
    this._display.visible = false;
    const gap = dir === 2 || dir === 6 ? GAP.sideways : GAP.other;
    const count = (this.marksLeft = Math.floor(distance / gap) + 1);
    fightLoopMgr.loop(this.layTrail, this, time / count, true);
  }
  private layTrail(): void {
    const { owner, ground } = this;
    if (this.marksLeft <= 0) fightLoopMgr.clear(this.layTrail, this);
    else if (owner && ground) {
      this.marksLeft--;
      this.layMark(ground, feetIn(ground, owner));
    }
  }

  override dispose(): void {
    this.marksLeft = 0;
    this.ground = null;
    super.dispose();
  }
}
EffectPlay.registerPlug(1, EffectPlayCollidePlug);
