import { raisedProp } from '#core/player/combat';
import type { FightHit } from '#protocol/scene';
import type { Goddess } from '#scene/unit/Goddess';
import type { Role } from '#scene/unit/Role';
import { battleAsks } from '../asks.ts';
import { blowHurt } from '../hurt.ts';
import { round } from '../round/RoundPlayer.ts';
import { masterOf } from '../rules.ts';
import type { SkillVO } from '../skill/SkillVO.ts';

/** The share of the master's attack with which companions strike. */
const SHARE = 0.6;
const ATTACK = 1;
const ownAttackOf = (unit: Role): number => raisedProp(unit.roleInfo.props, ATTACK);

/** The hero's goddesses strike as hard as the player has raised them; all others have the fixed share. */
function shareOf(actor: Role, master: Role): number {
  const own = actor.isGoddess && master.isMain ? battleAsks.goddessAttack((actor as Goddess).cfgId) : 0;
  return own / (ownAttackOf(master) || Infinity) || SHARE;
}

/** Companions have no attack of their own: they take a share of their master's. */
export function attackOf(unit: Role): number {
  const master = masterOf(unit);
  return ownAttackOf(unit) || (master ? ownAttackOf(master) * shareOf(unit, master) : 0);
}

/** The hit of one cast on a unit, in fights that the client works out. */
export function getHurtInfo(
  actor: Role,
  target: Role,
  skill: SkillVO,
  random: () => number = Math.random,
): FightHit {
  // A companion with an attack of its own doesn't use its master's.
  const master = actor.getProp(ATTACK) ? null : masterOf(actor);
  const blow = blowHurt(
    {
      attacker: (master ?? actor).roleInfo.props,
      target: target.roleInfo.props,
      rate: skill.cfg?.hurtRate,
      share: master ? shareOf(actor, master) : 1,
      isGoddess: !!master,
    },
    random,
  );
  const spared = round.buff.spare(target.onlyId!, -blow.hurt);
  const remain = Math.max(0, target.curHp + blow.hurt + spared);
  return { ...blow, target: target.onlyId!, attributeHurt: 0, remain };
}
