import { WHOLE } from '../tables/rates.ts';
import type { FormulaInputs } from '../tables/Formula.ts';
import { config } from '../tables/config.ts';
import { propEntries, type PropDict, type PropSource } from './props.ts';
import type { PropertyRow } from '../tables/rows.ts';
import { userModel } from './UserModel.ts';

/** Attributes that raise another one by ten-thousandths, with the one that they raise. */
const raised: Readonly<Record<number, number>> = { 17: 1, 18: 2, 19: 3 };
export const specialProps: readonly number[] = Object.keys(raised).map(Number);
const rateOf = new Map(Object.entries(raised).map(([rate, id]) => [id, Number(rate)]));

/** An attribute as it works in a fight: with the percentage that raises it. */
export const raisedProp = (props: PropDict, id: number): number =>
  (props[id] ?? 0) * (1 + (props[rateOf.get(id) ?? 0] ?? 0) / WHOLE);

const PPV_UNIT = 10_000_000;

/** The combat power that an attribute's value gives this player. */
export function scoreOf(value: number, { pv, ppv }: Pick<PropertyRow, 'pv' | 'ppv'>): number {
  const { baseCombat, baseSkillCombat } = userModel;
  return (value * pv + (baseCombat * (value * ppv)) / PPV_UNIT) * baseSkillCombat;
}

/** What percentages add to the combat power: they raise the attributes of all sources together. */
export function combatOfRates(props: PropDict): number {
  const gains = Object.entries(raised).map(([rate, id]) => {
    const gain = ((props[Number(rate)] ?? 0) / WHOLE) * (props[id] ?? 0);
    return gain * (config.propertytype.get(id)?.pv ?? 0);
  });
  return gains.reduce((sum, gain) => sum + gain, 0) * userModel.baseSkillCombat;
}

/** The combat power of a set of attributes. */
export function combatOf(source: PropSource, inputs?: FormulaInputs): number {
  let total = 0;
  const sums: PropDict = {};
  const entries = propEntries(source, inputs);
  for (const [row, value] of entries) {
    total += scoreOf(value, row);
    if (!raised[row.id]) sums[row.id] = (sums[row.id] ?? 0) + value;
  }
  for (const [{ id }, value] of entries) {
    const base = config.propertytype.get(raised[id]);
    if (base) total += scoreOf((value / WHOLE) * (sums[base.id] ?? 0), base);
  }
  return Math.floor(total);
}
