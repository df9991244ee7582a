import type { Fn } from '#engine';
import { common, tableOf } from '../tables/config.ts';

/**
 * Where a red key's items are named: an id, a column of costs ("wingStar.cost"), a global constant ("common.136"),
 * or a function that returns ids.
 */
export type ItemSource = number | `${string}.${string | number}` | Fn;

/** The items in each column that was read: several keys often depend on the same column. */
const columns = new Map<ItemSource, { table: object; ids: number[] }>();

export function itemIdsOf(source: ItemSource, owner: unknown): number[] {
  if (typeof source === 'number') return [source];
  if (typeof source === 'function') return costIds(source.call(owner));
  const dot = source.indexOf('.');
  const [name, column] = [source.slice(0, dot), source.slice(dot + 1)];
  if (name === 'common') return costIds(common(Number(column)));
  const table = tableOf(name);
  if (!table) return [];
  const known = columns.get(source);
  if (known?.table === table) return known.ids;
  const ids = [...new Set(table.list.flatMap((row) => costIds(row[column])))];
  columns.set(source, { table, ids });
  return ids;
}

/** The item ids in whatever a table holds as a cost; each once. */
export function costIds(value: unknown, into: number[] = []): number[] {
  if (typeof value === 'number') {
    if (value > 0 && !into.includes(value)) into.push(value);
  } else if (typeof value === 'string') {
    if (value.includes(',')) costIds(value.split(','), into);
    else costIds(Number(value.split(':')[0]), into);
  } else if (Array.isArray(value)) {
    for (const part of value) costIds(part, into);
  } else if (value && typeof value === 'object') {
    costIds(Number((value as { key?: unknown }).key), into);
  }
  return into;
}
