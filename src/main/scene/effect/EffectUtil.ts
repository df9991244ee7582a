import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { MapVO, NODE } from '../map/MapVO.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import { RoleType } from '../unit/RoleInfo.ts';
import type { Collide, SkillOfEffect } from './PlayParams.ts';

/** Milliseconds that a charging unit takes for a pixel, and likewise the target that it knocks away. */
const PACE = 1.2;
const STEPS = [1, 2, 3, 4, 5];
/** A charge that would take less than these milliseconds takes `SHORTEST` instead. */
const SHORT = 450;
const SHORTEST = 300;
const FALL = 150;

type Unit = Role | null | undefined;
type Point = Spot | null | undefined;

/** The shape of a skill's area and its sizes. */
export const areaOf = (skill: SkillOfEffect | null | undefined): readonly number[] => {
  const area = skill?.aoeParam ?? [];
  return (typeof area === 'string' ? area.split(/[,:]/) : area).map(Number);
};

/** How long a charge over a distance takes. */
export function chargeTime(distance: number): number {
  const time = Math.round(PACE * distance);
  return time < SHORT ? SHORTEST : time;
}

/** Where and when charges and knocks end. */
export class EffectUtil {
  /** How long the caster charges; the server may say where that ends. */
  static getActRoleMoveTm(caster: Role, target: Unit, skill?: SkillOfEffect, collide?: Collide): number {
    if (!target) return 0;
    const knocked = collide ? collide.targetPos : this.getTargetEndPoint(caster, target, skill);
    const end = collide?.myPos ?? this.getAtkRoleEndPoint(caster, target, knocked);
    return chargeTime(DirUtil.getDistance(caster, end)) + 50;
  }

  /** Where a target that is knocked back comes to rest; nothing when it stays. */
  static getTargetEndPoint(
    caster: Role,
    target: Unit,
    skill?: SkillOfEffect | null,
    limit?: number,
  ): Spot | null {
    if (!target || target.roleType === RoleType.boss || userModel.playsType === Play.teamDungeon) return null;
    const reach = limit ?? (areaOf(skill)[1] || 0);
    const angle = DirUtil.getAngle(caster, target);
    let end: Spot | null = null;
    for (const step of STEPS) {
      if (step * NODE > reach) break;
      const point = DirUtil.getPointByAngel(target.x, target.y, angle, step * NODE);
      const node = MapVO.getNodeByPoint(point.x, point.y);
      if (node && !node.walkAble) break;
      if (node) end = point;
    }
    return end;
  }

  /** Where a charging caster stops: before the target, at the place where that comes to rest. */
  static getAtkRoleEndPoint(caster: Role, target: Unit, end?: Point, extra = 0): Spot {
    if (!target) return { x: caster.x, y: caster.y };
    const room = caster.margin + target.margin;
    const { x, y } = end ?? target;
    const stays = x === target.x && y === target.y;
    if (stays && DirUtil.getDistance(caster, target) <= room) return { x: caster.x, y: caster.y };
    return DirUtil.getPointByAngel(x, y, DirUtil.getAngle(target, caster), room + extra);
  }

  /** Milliseconds until a charge reaches its target. */
  static getTargetRamTm(caster: Role, target: Unit, end: Point): number {
    if (!target || !end) return 0;
    return Math.max(0, Math.round(PACE * (DirUtil.getDistance(caster, target) - NODE - target.margin)));
  }
  /** How long a ram takes in all, with the target's flight. */
  static getTargetRamDeadSumTm(caster: Role, target: Unit, end: Point): number {
    if (!target || !end) return 0;
    return this.getTargetRamTm(caster, target, end) + Math.round(PACE * DirUtil.getDistance(target, end));
  }
  /** How much longer a dead target stays. */
  static getTargetDeadSumTm(_caster: Unit, target: Unit): number {
    return target?.roleType === RoleType.monster ? FALL : 0;
  }
}
