import { WHOLE } from '#core/tables/rates';
import { commonNum } from '#core/tables/config';
import { attackOf } from '../field/strike.ts';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { masterOf } from '../rules.ts';
import type { BuffRow } from '../skill/rows.ts';
import { BuffType } from './types.ts';

const Prop = { pveHurt: 11, pveGuard: 12, pvpHurt: 13, pvpGuard: 14, goddessHurt: 25 } as const;
/** Rows of `common`: the most that a guard can take off, and `pvpShare`, the part of its damage that hits a player. */
const Limit = { pve: 903, pvp: 905, pvpShare: 906 } as const;

const COMPANIONS: readonly number[] = [RoleType.goddess, RoleType.pet];
const PLAYERS: readonly number[] = [RoleType.hero, RoleType.player, RoleType.robot, ...COMPANIONS];

export const isPvp = (a: Role, b: Role): boolean =>
  PLAYERS.includes(a.roleType) && PLAYERS.includes(b.roleType);

const base = (value: number, { rateParam = 0, extParam = 0 }: BuffRow): number =>
  (value * rateParam) / WHOLE + extParam;

/** The damage of a buff, below 0: it grows with the actor's attack and shrinks with the target's guard. */
export function cancelHurtValue(actor: Role, target: Role, row: BuffRow): number {
  const value = base(attackOf(actor), row);
  if (COMPANIONS.includes(actor.roleType)) {
    return -Math.floor(value * (1 + (masterOf(actor)?.getProp(Prop.goddessHurt) ?? 0) / WHOLE));
  }
  const cutOf = (limit: number, guard: number, hurt: number): number =>
    Math.min(commonNum(limit), target.getProp(guard) - actor.getProp(hurt)) / WHOLE;
  if (isPvp(actor, target)) {
    const cut = cutOf(Limit.pvp, Prop.pvpGuard, Prop.pvpHurt);
    return -Math.floor((value * (1 - cut) * commonNum(Limit.pvpShare)) / WHOLE);
  }
  return -Math.floor(value * (1 - cutOf(Limit.pve, Prop.pveGuard, Prop.pveHurt)));
}

/** What one stack of a buff changes at each of its effects. */
export function buffValue(actor: Role, target: Role, row: BuffRow): number {
  switch (row.buffType) {
    case BuffType.hurt:
    case BuffType.damage:
      return cancelHurtValue(actor, target, row);
    // A rebound hits the actor with the target's attack.
    case BuffType.rebound:
      return cancelHurtValue(target, actor, row);
    case BuffType.cure:
    case BuffType.restore:
    case BuffType.absorb:
    case BuffType.guard:
      return Math.floor(base(attackOf(actor), row));
    case BuffType.currentHp:
      return -Math.floor(base(target.curHp, row));
    case BuffType.maxHp:
      return -Math.floor(base(target.maxHp, row));
    case BuffType.lostHp:
      return Math.floor(base(target.maxHp - target.curHp, row));
    default:
      return 0;
  }
}
