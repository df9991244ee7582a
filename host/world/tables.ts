import type { ConfigRows } from '#core/tables/config';
import { content } from '../../.gen/content.ts';
import type { Content } from '../Content.ts';

/** A table's rows from the content files of all features. */
export function rowsOf<Name extends keyof ConfigRows>(table: Name): ConfigRows[Name][] {
  const given = (kind: 'tables' | 'fallbacks') =>
    (Object.values(content) as Content[]).flatMap(
      (file) => (file[kind]?.[table] ?? []) as ConfigRows[Name][],
    );
  const rows = given('tables');
  return [...rows, ...given('fallbacks').filter(({ id }) => !rows.some((row) => row.id === id))];
}

type ById<Name extends keyof ConfigRows> = ReadonlyMap<number, ConfigRows[Name]>;
const known = new Map<string, ById<never>>();

/** A table's rows by their ids. They are cached, because attributes and prices are looked up with every blow. */
export function rowsById<Name extends keyof ConfigRows>(table: Name): ById<Name> {
  const rows =
    (known.get(table) as ById<Name> | undefined) ?? new Map(rowsOf(table).map((row) => [row.id, row]));
  known.set(table, rows as ById<never>);
  return rows;
}

/** The value of a row of the table `common`. */
export function constant(id: number): string {
  const row = rowsById('common').get(id);
  if (!row) throw new Error(`The table common has no row ${id}`);
  return row.value;
}
export const constantNumber = (id: number): number => Number(constant(id));
