import { config } from '#core/tables/config';
import type { Role } from '../unit/Role.ts';
import { BaseScene } from './BaseScene.ts';

/** The shadows of all units, below everything that stands on the ground, and effects at the feet of some monsters. */
export class MapShadowScene extends BaseScene {
  addShadow(unit: Role): void {
    const { shadow } = unit.shadowP;
    if (shadow.parent === this) return;
    this.addChild(shadow);
    this.addShadowEffect(unit);
  }
  removeShadow(unit: Role): void {
    unit.shadowP.shadow.removeSelf();
  }

  addShadowEffect(unit: Role): void {
    const row = unit.isMonster ? config.monster?.get(unit.roleInfo.basicInfo.id) : undefined;
    if (!row?.footBuff) return;
    const { shadowEffect } = unit.shadowP;
    shadowEffect.scale = row.footBuffScale || 1;
    this.addChild(shadowEffect.play(row.footBuff, 0));
  }
  removeShadowEffect(unit: Role): void {
    unit.shadowP.destroyEffect();
  }
}
