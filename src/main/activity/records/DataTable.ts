import { Observer } from '#pub';

type Id = number | string;
type Visit<R, Extra extends unknown[]> = (record: R, ...extra: Extra) => unknown;

/** Records by their ids. Loops go through number ids in ascending order first, then through text ids as inserted. */
export class DataTable<R = unknown> extends Observer {
  static readonly TABLE_UPDATE = 'DataTable::update';
  /** An object, because its keys have exactly that order. */
  private records: Record<string, R> = Object.create(null) as Record<string, R>;
  /** Cached values of `records`; null after a change. */
  private ordered: readonly R[] | null = null;

  constructor(readonly name: string) {
    super();
  }

  get length(): number {
    return this.all.length;
  }

  find(id: Id): R | undefined {
    return this.records[id];
  }
  /** A number equals its text: 5 finds "5". */
  findOn(field: keyof R, value: unknown): R | null {
    return this.filterOn(field, value)[0] ?? null;
  }
  filterOn(field: keyof R, value: unknown): R[] {
    // oxlint-disable-next-line eqeqeq
    return this.all.filter((record) => record[field] == value);
  }
  findByFunc<Extra extends unknown[]>(test: Visit<R, Extra>, ...extra: Extra): R | null {
    return this.all.find((record) => test(record, ...extra)) ?? null;
  }
  filterByFunc<Extra extends unknown[]>(test: Visit<R, Extra>, ...extra: Extra): R[] {
    return this.all.filter((record) => test(record, ...extra));
  }
  forEach<Extra extends unknown[]>(action: Visit<R, Extra>, ...extra: Extra): void {
    for (const record of this.all) action(record, ...extra);
  }
  toArray(): R[] {
    return [...this.all];
  }
  private get all(): readonly R[] {
    return (this.ordered ??= Object.values(this.records));
  }

  insert(id: Id, record: R | null | undefined): R | null {
    if (record === null || record === undefined) return null;
    this.ordered = null;
    return (this.records[id] = record);
  }
  remove(id: Id): R | undefined {
    const record = this.records[id];
    this.ordered = null;
    delete this.records[id];
    return record;
  }
  clear(): void {
    this.ordered = null;
    this.records = Object.create(null) as Record<string, R>;
  }
}
