import { Ev, Img } from '#engine';
import { objPool } from '#pub';
import { areaOf } from '../EffectUtil.ts';
import type { SkillOfEffect } from '../PlayParams.ts';

/** A picture on the ground as large as the circle that a skill will hit. */
export class WarnSkillBmp extends Img {
  skill: SkillOfEffect | null = null;

  constructor() {
    super();
    this.touchEnabled = false;
    this.on(Ev.COMPLETE, this.fit, this);
  }

  private fit(): void {
    const { measuredWidth, measuredHeight } = this;
    const radius = areaOf(this.skill)[1];
    this.setAnchor(Math.floor(measuredWidth / 2), Math.floor(measuredHeight / 2));
    this.scale = radius && measuredWidth ? (2 * radius) / measuredWidth : 1;
  }

  dispose(): void {
    this.removeSelf();
    this.skill = this.source = null;
    objPool.push(this);
  }
}
