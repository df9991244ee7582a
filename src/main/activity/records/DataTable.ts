import { Observer } from '#pub';

type Id = number | string;
type Visit<R, Extra extends unknown[]> = (record: R, ...extra: Extra) => unknown;

/** Records by their ids. Walks take whole ids from 0 upwards first, then all others in the order in which they came. */
export class DataTable<R = unknown> extends Observer {
  static readonly TABLE_UPDATE = 'DataTable::update';
  /** An object has its keys in just that order. */
  private records: Record<string, R> = Object.create(null) as Record<string, R>;
  /** The records in that order, until one comes or goes: walks are far more frequent. */
  private walked: readonly R[] | null = null;

  constructor(readonly name: string) {
    super();
  }

  get length(): number {
    return this.all.length;
  }

  find(id: Id): R | undefined {
    return this.records[id];
  }
  /** Numbers equal their texts here. */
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
    return (this.walked ??= Object.values(this.records));
  }

  insert(id: Id, record: R | null | undefined): R | null {
    if (record === null || record === undefined) return null;
    this.walked = null;
    return (this.records[id] = record);
  }
  remove(id: Id): R | undefined {
    const record = this.records[id];
    this.walked = null;
    delete this.records[id];
    return record;
  }
  clear(): void {
    this.walked = null;
    this.records = Object.create(null) as Record<string, R>;
  }
}
