/*
 * The build lowers the syntax, but not what the code calls. The browser views of old phones get no updates any more
 * and lack these; each does as much as the client asks of it.
 */

type Test = (item: unknown, index: number) => unknown;
type Compare = (a: unknown, b: unknown) => number;

function supply(owner: object, methods: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(methods)) {
    // Not enumerable, so that loops over a list's keys don't find them.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
}

function at(this: ArrayLike<unknown>, index: number): unknown {
  return this[index < 0 ? this.length + index : index];
}

supply(Array.prototype, {
  at,
  flat(this: unknown[], depth = 1): unknown[] {
    const all: unknown[] = [];
    for (const item of this) {
      if (depth > 0 && Array.isArray(item)) for (const inner of item.flat(depth - 1)) all.push(inner);
      else all.push(item);
    }
    return all;
  },
  flatMap(this: unknown[], make: Test) {
    const made = this.map(make);
    return made.flat();
  },
  findLast(this: unknown[], test: Test) {
    return this[this.findLastIndex(test)];
  },
  findLastIndex(this: unknown[], test: Test) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index)) index--;
    return index;
  },
  toReversed(this: unknown[]) {
    return this.slice().reverse();
  },
  toSorted(this: unknown[], compare?: Compare) {
    return this.slice().sort(compare);
  },
  with(this: unknown[], index: number, item: unknown) {
    const copy = this.slice();
    copy[index] = item;
    return copy;
  },
});

/**
 * From this length on, Chromium before version 70 mixes up equal items of the lists that it sorts. The renderer sorts its
 * parts by priority, and doesn't start when equal ones change places.
 */
const MIXED_LENGTH = 11;
const { sort } = Array.prototype;
const sorted = Array.from({ length: MIXED_LENGTH }, (_, index) => index).sort(() => 0);
if (sorted.some((item, index) => item !== index)) {
  Array.prototype.sort = function (this: unknown[], compare?: Compare) {
    if (!compare || this.length < MIXED_LENGTH) return sort.call(this, compare);
    const items = this.slice();
    const order: number[] = [];
    items.forEach((item, index) => item !== undefined && order.push(index));
    sort.call(order, (a: number, b: number) => compare(items[a], items[b]) || a - b);
    order.forEach((from, to) => (this[to] = items[from]));
    // Undefined items come last, and `compare` never gets them.
    return this.fill(undefined, order.length);
  };
}

supply(String.prototype, {
  at,
  *matchAll(this: string, pattern: RegExp) {
    const own = new RegExp(pattern);
    for (let found = own.exec(this); found; found = own.exec(this)) {
      if (!found[0]) own.lastIndex++;
      yield found;
    }
  },
  replaceAll(this: string, what: string | RegExp, by: string) {
    const pattern = typeof what === 'string' ? new RegExp(what.replace(/\W/g, '\\$&'), 'g') : what;
    return this.replace(pattern, by);
  },
});

supply(Object, {
  hasOwn: (object: object, key: PropertyKey) => Object.prototype.hasOwnProperty.call(object, key),
  fromEntries(entries: Iterable<[PropertyKey, unknown]>) {
    const object = {};
    for (const [key, value] of entries) {
      // Assigned, a key "__proto__" would set the prototype.
      Object.defineProperty(object, key, { value, enumerable: true, writable: true, configurable: true });
    }
    return object;
  },
});

supply(Promise, {
  allSettled: (promises: Iterable<unknown>) =>
    Promise.all(
      Array.from(promises, (promise) =>
        Promise.resolve(promise).then(
          (value) => ({ status: 'fulfilled', value }),
          (reason: unknown) => ({ status: 'rejected', reason }),
        ),
      ),
    ),
});

supply(Blob.prototype, {
  arrayBuffer(this: Blob) {
    return new Response(this).arrayBuffer();
  },
});

supply(window, { structuredClone: (data: unknown): unknown => JSON.parse(JSON.stringify(data)) });
