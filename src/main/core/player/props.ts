import { TypeUtil } from '#pub';
import { config } from '../tables/config.ts';
import type { KVData } from '../items/costs.ts';
import type { FormulaInputs } from '../tables/Formula.ts';
import { MathUtil } from '../util/MathUtil.ts';
import type { PropertyRow } from '../tables/rows.ts';

/** Attribute id to value. */
export type PropDict = Record<number, number>;

/**
 * Attributes as tables, models and messages hold them: "ATT:100,HP:50", a pair, a list of pairs, or a record from
 * attribute key or id to value. Values may be formulas.
 */
export type PropSource =
  | string
  | KVData
  | readonly KVData[]
  | Readonly<Record<string | number, number | string | KVData | null | undefined>>
  | null
  | undefined;

type Entry = readonly [row: PropertyRow, value: number];

const byKey = (key: unknown): PropertyRow | undefined =>
  config.propertytype?.getCfgByProp('key', String(key));

function* read(source: PropSource): Generator<readonly [row: PropertyRow | undefined, value: unknown]> {
  if (!source) return;
  if (typeof source === 'string') {
    for (const part of source.split(',')) {
      const [key, value] = part.split(':');
      yield [byKey(key), value];
    }
  } else if (TypeUtil.isKVData(source)) {
    yield [byKey(source.key), source.value];
  } else {
    for (const [name, value] of Object.entries(source as Record<string, unknown>)) {
      if (TypeUtil.isKVData(value)) yield [byKey(value.key), value.value];
      else yield [byKey(name) ?? config.propertytype?.get(name), value];
    }
  }
}

/** Each attribute that the source names, in its order; names that no attribute has are left out. */
export function propEntries(source: PropSource, inputs?: FormulaInputs): Entry[] {
  const entries: Entry[] = [];
  for (const [row, value] of read(source)) {
    if (row) entries.push([row, MathUtil.getFormulaValue(value as number | string, inputs)]);
  }
  return entries;
}
