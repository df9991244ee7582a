import { WHOLE } from '#core/tables/rates';
import { BuffType, PassiveType } from '#battle/passive/types';
import type { PassiveRow } from '#battle/skill/rows';
import { GREAT_SKILL } from '../content/role.ts';
import { SECOND } from './clock.ts';
import { rowsById } from './tables.ts';

/** A passive skill that sometimes works when its owner strikes or is struck. */
export interface Chance {
  readonly on: 'strike' | 'critical' | 'struck';
  /** From 0 to 1. */
  readonly odds: number;
  /** Milliseconds in which the skill doesn't work again. */
  readonly cooldown: number;
  /** The damage that it adds to the owner's blow, or keeps from him, as a multiple of his attack. */
  readonly force: number;
  /** The skill gives its owner `force` back as life, instead of keeping damage from him. */
  readonly heals?: true;
}

/** By the `type` of a passive skill: when it can work. */
const OCCASIONS: Readonly<Record<number, Chance['on']>> = {
  [PassiveType.strike]: 'strike',
  [PassiveType.struck]: 'struck',
  [PassiveType.critical]: 'critical',
  [PassiveType.cast]: 'strike',
};
/** Buffs that work each second as long as they last. */
const EACH_SECOND: readonly number[] = [BuffType.hurt, BuffType.restore];

/** What a buff does in all its time, as a multiple of the attack. */
function effectOf(buffId: number): Pick<Chance, 'force' | 'heals'> {
  const { buffType = 0, rateParam = 0, time = 0 } = rowsById('buff').get(buffId) ?? {};
  const force = (rateParam / WHOLE) * (EACH_SECOND.includes(buffType) ? time / SECOND : 1);
  return buffType === BuffType.restore ? { force, heals: true } : { force };
}

/** The chance that a passive skill gives; `undefined` for one that always works. */
export function chanceOf({
  type = 0,
  param = '',
  cd = 0,
}: Pick<PassiveRow, 'type' | 'param' | 'cd'>): Chance | undefined {
  const on = OCCASIONS[type];
  if (!on) return undefined;
  const [buffId = 0, odds = 0] = param.split(',').map(Number);
  // A skill that casts another one strikes a second time, with a great skill.
  const effect = type === PassiveType.cast ? { force: GREAT_SKILL } : effectOf(buffId);
  return { on, odds: odds / WHOLE, cooldown: cd, ...effect };
}
