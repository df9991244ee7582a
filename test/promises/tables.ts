import { readdirSync, readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import { type CostSource, costs } from '#core/items/costs';
import type { ConfigRows, Pair } from '#core/tables/config';
import type { Content } from '#host/Content';
import { allPlans } from '#host/server/activity/plans';
import { rowsOf } from '#host/world/tables';
import { content } from '../../.gen/content.ts';

// Finds the rewards and prices in the tables of all features.

export type Counts = ReadonlyMap<number, number>;
export type Row = Readonly<Record<string, unknown>> & { readonly id: number };
/** The rewards and prices in the columns of a row. */
export interface Promised {
  readonly table: string;
  /** The table and the type of the row. */
  readonly kind: string;
  readonly rewards: readonly (readonly Pair[])[];
  /** Items that may drop; not all of them have to. */
  readonly previews: readonly Pair[];
  readonly prices: readonly (readonly Pair[])[];
}
export const REWARD = /reward|rwd|item|bonus|gift|show/i;
const PREVIEW = /show|^ui/i;
const PRICE = /cost|price/i;
/** Tables that describe things. Their ids don't stand for an action of the player. */
const THINGS = new Set(['item', 'common', 'equip', 'menu', 'recharge', 'sysMSG', 'rule', 'monster', 'map']);
export function pairsIn(value: unknown): Pair[] {
  if (typeof value === 'number' || (typeof value === 'string' && !/^[\d:,]+$/.test(value))) return [];
  return costs<Pair>(value as CostSource).filter((pair) => Number(pair.key) > 0 && Number(pair.value) > 0);
}
const columnsOf = (row: Row, isWanted: (name: string) => boolean): Pair[][] =>
  Object.entries(row)
    .filter(([name]) => isWanted(name))
    .map(([, value]) => pairsIn(value))
    .filter(({ length }) => length);
const promiseOf = (table: string, row: Row): Promised => ({
  table,
  kind: `${table} ${String(row['type'] ?? '')}`,
  rewards: columnsOf(row, (name) => REWARD.test(name) && !PRICE.test(name)),
  previews: columnsOf(row, (name) => PREVIEW.test(name)).flat(),
  prices: columnsOf(row, (name) => PRICE.test(name)),
});

export const rowsIn = (table: string): readonly Row[] =>
  rowsOf(table as keyof ConfigRows) as unknown as readonly Row[];
const bosses = new Map(rowsIn('portBossReward').map((row) => [row.id, row]));
/** Some requests name a boss by the group to which it belongs. */
const paidBy = (row: Row): Row => bosses.get((row['portMonster'] as number[] | undefined)?.[0] ?? 0) ?? row;
export const tables = new Set(
  (Object.values(content) as Content[]).flatMap((file) => Object.keys(file.tables ?? {})),
);
const promises = new Map(
  [...tables]
    .filter((table) => !THINGS.has(table))
    .map((table) => [table, rowsIn(table).map((row) => [row.id, promiseOf(table, paidBy(row))] as const)]),
);
/** The tables with rewards. */
export const rewarding = [...promises].flatMap(([table, rows]) =>
  rows.some(([, { rewards }]) => rewards.length) ? [table] : [],
);
/** The items in all promises. Equipment is left out, because it also drops at random. */
const pieces = new Set(rowsIn('equip').map(({ id }) => id));
export const goods = [
  ...new Set([
    ...rowsIn('item').map(({ id }) => id),
    ...[...promises.values()].flat().flatMap(([, { rewards }]) => rewards.flat().map(({ key }) => key)),
  ]),
].filter((id) => !pieces.has(id));

const SERVER = resolve(import.meta.dirname, '../../host/server');
const textOf = (path: string): string => readFileSync(path, 'utf8');
const filesOf = (feature: string): string[] =>
  readdirSync(SERVER, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .filter((file) => file === `${feature}.ts` || file.startsWith(`${feature}/`))
    .map((file) => resolve(SERVER, file));
/** The source of a feature's server. */
export const sourceOf = (feature: string): string => filesOf(feature).map(textOf).join('\n');
/** The files of a feature that send mails. */
export const sendersOf = (feature: string): string[] =>
  filesOf(feature)
    .filter((file) => /\bpostMail\(/.test(textOf(file)))
    .map((file) => relative(SERVER, file))
    .filter((file) => file !== 'mail.ts');
/** Whether a feature keeps something that ends with the day. */
export const isDaily = (feature: string): boolean => /newDay|\.daily\(/.test(sourceOf(feature));
const nearSources = new Map<string, string>();
/** The source of a feature and of the files that it imports. */
function nearSourceOf(feature: string): string {
  let source = nearSources.get(feature);
  if (source === undefined) {
    const files = filesOf(feature).flatMap((file) => {
      const imported = [...textOf(file).matchAll(/from '(\.[^']+)'/g)].map(([, path]) => path!);
      return [file, ...imported.map((path) => resolve(dirname(file), path))];
    });
    source = [...new Set(files)].map(textOf).join('\n');
    nearSources.set(feature, source);
  }
  return source;
}
/** The names of the tables that a feature declares. */
const tablesOf = (feature: string): string[] =>
  Object.keys((content as Readonly<Record<string, Content>>)[feature]?.tables ?? {});
/** The names of tables that a feature declares, or that its server or a file imported by it names. */
export const tablesNear = (feature: string, names: readonly string[]): string[] =>
  names.filter(
    (name) =>
      tablesOf(feature).includes(name) || new RegExp(`\\b${name}\\b`, 'i').test(nearSourceOf(feature)),
  );
let mostByTable: ReadonlyMap<string, Counts> | undefined;
/** For each table, also those of activities, the largest amount of each item in one column. */
function mostShown(): ReadonlyMap<string, Counts> {
  const ofPlans = allPlans().flatMap(({ promotion }) => Object.entries(promotion?.tables ?? {}));
  const all = [...[...tables].map((name) => [name, rowsIn(name)] as const), ...ofPlans];
  const found = new Map<string, Map<number, number>>();
  for (const [name, rows] of all) {
    const most = found.get(name) ?? new Map<number, number>();
    found.set(name, most);
    for (const { key, value } of (rows as readonly Row[]).flatMap((row) =>
      Object.values(row).flatMap(pairsIn),
    ))
      most.set(key, Math.max(most.get(key) ?? 0, value));
  }
  return found;
}
/** The largest amount of each item that the tables near a feature show in one column, whatever the row. */
export function mostShownNear(feature: string): Counts {
  mostByTable ??= mostShown();
  const most = new Map<number, number>();
  for (const name of tablesNear(feature, [...mostByTable.keys()]))
    for (const [key, count] of mostByTable.get(name)!) most.set(key, Math.max(most.get(key) ?? 0, count));
  return most;
}
/** The promises of the tables that a feature declares or that its server reads, by the ids of their rows. */
export function promisesOf(feature: string): Map<number, Promised[]> {
  const source = sourceOf(feature);
  const own = tablesOf(feature);
  const byId = new Map<number, Promised[]>();
  for (const [table, rows] of promises) {
    if (!own.includes(table) && !source.includes(`'${table}'`)) continue;
    for (const [id, one] of rows) if (one.rewards.length) byId.set(id, [...(byId.get(id) ?? []), one]);
  }
  return byId;
}

/** Tables of things that a player can own. */
const OWNED = [
  'cardChip',
  'dish',
  'equipHunting',
  'gemStone',
  'goddessJewelry',
  'petEquip',
  'rune',
  'thunderEquip',
  'equip',
  'item',
];
const names = new Map(OWNED.flatMap(rowsIn).map((row) => [row.id, String(row['name'])] as const));
/** The items with their names, since many ids are worked out and can't be found in the content. */
export const textOfItems = (items: Iterable<readonly [id: number, count: number]>): string =>
  [...items].map(([id, count]) => `${names.get(id) ?? ''}(${id}) x${count}`).join(', ');

export function totalOf(pairs: readonly Pair[]): Counts {
  const sum = new Map<number, number>();
  for (const { key, value } of pairs) sum.set(key, (sum.get(key) ?? 0) + value);
  return sum;
}
/** What is left of the items without those in a column; undefined if there aren't enough. */
export function without(items: Counts, column: readonly Pair[]): Counts | undefined {
  const left = new Map(items);
  for (const { key, value } of column) {
    const rest = (left.get(key) ?? 0) - value;
    if (rest < 0) return undefined;
    if (rest) left.set(key, rest);
    else left.delete(key);
  }
  return left;
}
/** The columns whose sum these items are, each at most once; undefined if they are no such sum. */
export function partsOf(
  items: Counts,
  columns: readonly (readonly Pair[])[],
): readonly (readonly Pair[])[] | undefined {
  const [first] = items.keys();
  if (first === undefined) return [];
  for (const [i, column] of columns.entries()) {
    const left = column.some(({ key }) => key === first) && without(items, column);
    const others = left && partsOf(left, columns.toSpliced(i, 1));
    if (others) return [column, ...others];
  }
  return undefined;
}
export const isSumOf = (items: Counts, columns: readonly (readonly Pair[])[]): boolean =>
  !!partsOf(items, columns);
