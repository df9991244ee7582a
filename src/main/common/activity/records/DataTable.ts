import { Observer } from '#pub';

type Id = number | string;
type Visit<R, Extra extends unknown[]> = (record: R, ...extra: Extra) => unknown;

/** Records by their ids. Walks take whole ids from 0 upwards first, then all others in the order in which they came. */
export class DataTable<R = unknown> extends Observer {
  static readonly TABLE_UPDATE = 'DataTable::update';
  /** An object has its keys in just that order. */
  private records: Record<string, R> = Object.create(null) as Record<string, R>;

  constructor(readonly name: string) {
    super();
  }

  get length(): number {
    return Object.keys(this.records).length;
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
    return this.toArray().filter((record) => record[field] == value);
  }
  findByFunc<Extra extends unknown[]>(test: Visit<R, Extra>, ...extra: Extra): R | null {
    return this.toArray().find((record) => test(record, ...extra)) ?? null;
  }
  filterByFunc<Extra extends unknown[]>(test: Visit<R, Extra>, ...extra: Extra): R[] {
    return this.toArray().filter((record) => test(record, ...extra));
  }
  forEach<Extra extends unknown[]>(action: Visit<R, Extra>, ...extra: Extra): void {
    for (const record of this.toArray()) action(record, ...extra);
  }
  toArray(): R[] {
    return Object.values(this.records);
  }

  insert(id: Id, record: R | null | undefined): R | null {
    if (record === null || record === undefined) return null;
    return (this.records[id] = record);
  }
  remove(id: Id): R | undefined {
    const record = this.records[id];
    delete this.records[id];
    return record;
  }
  clear(): void {
    this.records = Object.create(null) as Record<string, R>;
  }
}
