import type { ConfigRows } from '#core/tables/config';
import { content } from '../../.gen/content.ts';
import type { Content } from '../Content.ts';

/** A table's rows from the content files of all features. */
export const rowsOf = <Name extends keyof ConfigRows>(table: Name): ConfigRows[Name][] =>
  (Object.values(content) as Content[]).flatMap(
    ({ tables }) => (tables?.[table] ?? []) as ConfigRows[Name][],
  );

export const rowsById = <Name extends keyof ConfigRows>(table: Name): ReadonlyMap<number, ConfigRows[Name]> =>
  new Map(rowsOf(table).map((row) => [row.id, row]));
