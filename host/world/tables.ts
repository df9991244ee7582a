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

export const rowsById = <Name extends keyof ConfigRows>(table: Name): ReadonlyMap<number, ConfigRows[Name]> =>
  new Map(rowsOf(table).map((row) => [row.id, row]));
