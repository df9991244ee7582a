/*
 * Holds one shared registry of named tables; lookups of a missing table or record give undefined
 * or null.
 */
import { DataTable } from './DataTable.ts';

/** The tables of the server's records, by their names. */
export class DataBase {
  static readonly ins = new DataBase();
  private readonly tables = new Map<string, DataTable>();

  /**
   * A second table of the same name replaces the first in the map.
   */
  insertTable<R>(table: DataTable<R>): void {
    if (table.name) this.tables.set(table.name, table as DataTable);
  }
  getTable<R>(name: string): DataTable<R> | undefined {
    return this.tables.get(name) as DataTable<R> | undefined;
  }
  remove(name: string): void {
    // Code that still holds this table finds it empty afterwards.
    this.tables.get(name)?.clear();
    this.tables.delete(name);
  }

  /** Makes the table where it is missing. */
  insertData(name: string, id: number | string, record: unknown): void {
    if (!this.tables.has(name)) this.insertTable(new DataTable(name));
    // `insertTable` skips a table without a name, so such a record is dropped here.
    this.tables.get(name)?.insert(id, record);
  }
  findData<R>(name: string, id: number | string): R | null {
    return this.getTable<R>(name)?.find(id) ?? null;
  }
}
