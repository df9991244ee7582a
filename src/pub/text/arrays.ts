/** How `sortOn` compares. Flags can be added. */
const options = { NORMAL: 0, CASEINSENSITIVE: 1, DESCENDING: 2, RETURNINDEXEDARRAY: 4, STRERIC: 8 } as const;

declare global {
  interface ArrayConstructor {
    readonly NORMAL: 0;
    readonly CASEINSENSITIVE: 1;
    readonly DESCENDING: 2;
    /** Returns a sorted copy. */
    readonly RETURNINDEXEDARRAY: 4;
    /** Compares as text. */
    readonly STRERIC: 8;
  }
  interface Array<T> {
    /** Appends what the list doesn't hold yet; returns the new length. */
    pushUnique(...values: T[]): number;
    /** Sorts by one or more fields, numbers and numeric texts as numbers; an empty name is the element itself. */
    sortOn(fields: string | readonly string[], options?: number | readonly number[]): T[] | void;
    /** Takes out the first occurrence; false when there was none. */
    remove(item: T): boolean;
    /** Shuffles. */
    upset(): true;
  }
}

type Members = Pick<unknown[], 'pushUnique' | 'sortOn' | 'remove' | 'upset'>;

const members: Members & ThisType<unknown[]> = {
  pushUnique(...values) {
    for (const value of values) if (!this.includes(value)) this.push(value);
    return this.length;
  },
  sortOn(fields, flags = options.NORMAL) {
    const all = Array.isArray(flags) ? (flags as number[]) : [flags as number];
    const names = Array.isArray(fields) ? (fields as string[]) : [fields as string];
    const compare = (a: unknown, b: unknown): number => {
      for (const [i, name] of names.entries()) {
        const order = compareBy(name, all[i] ?? options.NORMAL, a, b);
        if (order) return order;
      }
      return 0;
    };
    if (all[0]! & options.RETURNINDEXEDARRAY) return this.slice().sort(compare);
    this.sort(compare);
    return undefined;
  },
  remove(item) {
    const at = this.indexOf(item);
    if (at >= 0) this.splice(at, 1);
    return at >= 0;
  },
  upset() {
    for (let i = this.length; i > 1; i--) {
      const j = Math.floor(Math.random() * i);
      [this[i - 1], this[j]] = [this[j], this[i - 1]];
    }
    return true;
  },
};

function compareBy(name: string, flags: number, a: unknown, b: unknown): number {
  const one = keyOf(name, flags, a);
  const two = keyOf(name, flags, b);
  let order = Number(one !== undefined) - Number(two !== undefined);
  if (one !== undefined && two !== undefined) order = Number(one > two) - Number(one < two);
  return flags & options.DESCENDING ? -order : order;
}

function keyOf(name: string, flags: number, item: unknown): string | number | undefined {
  const value = name ? (item as Record<string, unknown> | null | undefined)?.[name] : item;
  if (value === undefined || value === null) return undefined;
  const text = String(value);
  if (!(flags & options.STRERIC) && text.trim() !== '' && !Number.isNaN(Number(value))) return Number(value);
  return flags & options.CASEINSENSITIVE ? text.toLowerCase() : text;
}

for (const [name, value] of Object.entries(members)) {
  // Not enumerable, so loops over a list don't see them.
  // oxlint-disable-next-line no-extend-native
  Object.defineProperty(Array.prototype, name, { value, configurable: true, writable: true });
}
for (const [name, value] of Object.entries(options))
  Object.defineProperty(Array, name, { value, configurable: true });

/** List helpers that take the list as an argument. */
export class ArrayUtil {
  static shuffle(list: unknown[]): void {
    list.upset();
  }

  /** Moves the element to the front; the rest keeps its order, and a list without it stays as it is. */
  static targetArrayIndex<T>(item: T, list: T[]): void {
    if (list.remove(item)) list.unshift(item);
  }
}
