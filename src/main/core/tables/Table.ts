/** Every table has ids; the rest of a row belongs to the feature that declares it. */
export interface Row {
  readonly id: number;
}

type Column<R> = keyof R & string;
type Values<R, K> = K extends Column<R> ? R[K] : K extends readonly Column<R>[] ? readonly unknown[] : never;

/**
 * One configuration table. Rows keep the order of the file. Look-ups by one column use an index that is made when a
 * column is first asked for, so that asking often costs nothing.
 */
export class Table<R extends Row = Row> {
  private readonly byId = new Map<number, R>();
  private readonly indexes = new Map<Column<R>, Map<unknown, R[]>>();

  constructor(readonly list: readonly R[]) {
    for (const row of list) this.byId.set(row.id, row);
  }

  get(id: number | string | null | undefined): R | undefined {
    return this.byId.get(Number(id));
  }

  /** The first row whose column has the value, or whose columns have the values. */
  getCfgByProp<K extends Column<R> | readonly Column<R>[]>(column: K, value: Values<R, K>): R | undefined {
    return this.matches(column, value)?.[0];
  }

  /** All rows whose column has the value; `undefined` if there are none. */
  getCfgListByProp<K extends Column<R> | readonly Column<R>[]>(
    column: K,
    value: Values<R, K>,
  ): readonly R[] | undefined {
    const rows = this.matches(column, value);
    return rows?.length ? rows : undefined;
  }

  private matches(column: Column<R> | readonly Column<R>[], value: unknown): readonly R[] | undefined {
    if (typeof column === 'string') return this.index(column).get(value);
    const values = value as readonly unknown[];
    const first = this.index(column[0]!).get(values[0]);
    return first?.filter((row) => column.every((name, i) => row[name] === values[i]));
  }

  private index(column: Column<R>): Map<unknown, R[]> {
    let index = this.indexes.get(column);
    if (!index) {
      index = new Map();
      for (const row of this.list) {
        const rows = index.get(row[column]);
        if (rows) rows.push(row);
        else index.set(row[column], [row]);
      }
      this.indexes.set(column, index);
    }
    return index;
  }

  /** The rows in groups of equal columns, by those values (joined by "_" when there are several). */
  getCfgListMapByProp(column: Column<R> | readonly Column<R>[]): Record<string, R[]> {
    const columns = typeof column === 'string' ? [column] : column;
    const groups: Record<string, R[]> = {};
    for (const row of this.list) (groups[columns.map((name) => row[name]).join('_')] ??= []).push(row);
    return groups;
  }

  /** The different values of a column as texts, in the order of the rows. */
  getKeyVals(column: Column<R>): string[] {
    return [...new Set(this.list.map((row) => String(row[column])))];
  }

  /** Walks the rows until the test returns true. */
  firter(test: (row: R) => unknown, owner?: unknown): void {
    for (const row of this.list) if (test.call(owner, row) === true) return;
  }

  /** Walks all rows. */
  firters(each: (row: R) => unknown, owner?: unknown): void {
    for (const row of this.list) each.call(owner, row);
  }
}
