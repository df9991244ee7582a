import { fightLoopMgr, lanTxt } from '#pub';
import type { Spot } from '#scene/move/DirUtil';
import { BaseEffectPlug } from '../BaseEffectPlug.ts';
import type { Collide, PlayParams, SkillOfEffect } from '../PlayParams.ts';

/** A caster that charges into its target, which is knocked away when it gets there. */
export abstract class ChargePlug extends BaseEffectPlug {
  protected cfg: SkillOfEffect | null = null;
  protected collide: Collide | null = null;
  /** Where the target will be knocked to, while that is still to come. */
  private knock: Spot | null = null;

  protected override prepare(params: PlayParams | null): void {
    this.cfg = params?.cfg ?? null;
    const param = params?.param;
    this.collide = param && !Array.isArray(param) ? (param as Collide) : null;
    if (!this.collide && this.isLedByServer) console.error(lanTxt.k_703);
  }

  /** Knocks the target to a point, after this time or at once. */
  protected knockAfter(point: Spot, wait: number): void {
    const { target } = this;
    if (!target) return;
    this.knock = point;
    if (wait > 0) {
      target.isRepel = true;
      fightLoopMgr.once(this.doKnock, this, wait);
    } else this.doKnock();
  }
  private doKnock(): void {
    const { knock, target } = this;
    this.knock = null;
    if (knock) target?.beRamEffect(knock);
  }

  protected override toEnd(): void {
    // The charge has arrived, so a knock that is still waiting comes now.
    this.doKnock();
    super.toEnd();
  }

  override dispose(): void {
    // The target can't move until it is knocked away. That won't happen any more, so it is released.
    if (this.knock && this.target) this.target.isRepel = false;
    this.knock = this.cfg = this.collide = null;
    super.dispose();
  }
}
