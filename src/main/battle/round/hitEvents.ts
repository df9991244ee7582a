/*
 * Tells listeners of a hit while the target still has its old hit points: damage goes out with
 * copies of both units' data, and with `openGm` on, hits that involve the player's units are
 * posted a second time with the real change of hit points.
 */
import { observer } from '#pub';
import type { FightAction, FightHit } from '#protocol/scene';
import type { Role } from '#scene/unit/Role';
import { RoleInfo } from '#scene/unit/RoleInfo';
import { isMyUnits } from '../rules.ts';
import { DAMAGE_DEALT, GM_HIT } from '../events.ts';

/** A unit's data with its kind; empty for an attacker that has gone. */
export type FighterRecord = Omit<RoleInfo, 'reset'> & { readonly roleType: number };
const recordOf = (unit: Role | undefined): FighterRecord => ({
  ...(unit?.roleInfo ?? new RoleInfo()),
  roleType: unit?.roleType ?? 0,
});

/**
 * Losses are negative in a hit: -30 and -5 make 35, while healing gives 0 and so posts no damage.
 */
export const damageOf = ({ hurt, attributeHurt }: FightHit): number => Math.max(0, -(hurt + attributeHurt));

/** Posts a hit before it changes its target's hit points. */
export function postHit(caster: Role | undefined, target: Role, action: FightAction, hit: FightHit): void {
  const damage = damageOf(hit);
  if (damage) observer.post(DAMAGE_DEALT, recordOf(caster), recordOf(target), damage, damage);
  if (!js_gameVars.openGm || !caster || !(isMyUnits(caster) || isMyUnits(target))) return;
  const { hurt, remain } = hit;
  // From 50 hit points to a `remain` of 20 the real change is -30.
  const real = target.curHp > 0 ? remain - target.curHp : hurt;
  if (real * hurt < 0) console.warn(`伤害和血量冲突 realHurt = ${real} hurt = ${hurt} type = ${action.type}`);
  observer.post(GM_HIT, caster, target, action, real, hurt);
}
