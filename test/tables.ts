import { onTestFinished } from 'vitest';
import { config } from '#core/tables/config';
import { type Row, Table } from '#core/tables/Table';

/** Replaces the rows of a table until the test ends. */
export function withTable<R extends Row>(name: string, rows: readonly R[]): void {
  const before: unknown = Object.hasOwn(config, name) && Reflect.get(config, name);
  Reflect.set(config, name, new Table(rows));
  onTestFinished(
    () => void (before ? Reflect.set(config, name, before) : Reflect.deleteProperty(config, name)),
  );
}
