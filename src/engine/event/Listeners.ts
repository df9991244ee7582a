/** Event types are numbers for the client's own events and texts for those of the engine and the host. */
export type EventType = string | number;

// The classes that use this table have typed methods, which check a listener's parameters.
// oxlint-disable-next-line typescript/no-explicit-any
export type Fn = (...args: any[]) => unknown;

export interface Entry {
  readonly fn: Fn;
  readonly owner: unknown;
  readonly priority: number;
  readonly once: boolean;
  /** Set when the entry is taken out, so that a dispatch under way can tell. */
  gone: boolean;
}

interface List {
  entries: Entry[];
  /** Dispatches that walk `entries` right now; while there are any, changes are made to a copy. */
  walking: number;
}

/**
 * The listener table behind every event source: display objects, the bus and the models. One entry per type,
 * function and owner; a dispatch keeps the list that it started with.
 */
export class Listeners {
  private readonly lists = new Map<EventType, List>();

  /** False when the same function and owner already listen to the type. */
  add(type: EventType, fn: Fn, owner: unknown, priority = 0, once = false): boolean {
    let list = this.lists.get(type);
    if (!list) this.lists.set(type, (list = { entries: [], walking: 0 }));
    else if (list.entries.some((e) => e.fn === fn && e.owner === owner)) return false;
    const entries = this.writable(type, list);
    let at = entries.length;
    while (at > 0 && entries[at - 1]!.priority < priority) at--;
    entries.splice(at, 0, { fn, owner, priority, once, gone: false });
    return true;
  }

  remove(type: EventType, fn: Fn, owner: unknown): void {
    this.drop(type, (e) => e.fn === fn && e.owner === owner);
  }

  removeOwner(owner: unknown): void {
    for (const type of this.lists.keys()) this.drop(type, (e) => e.owner === owner);
  }

  has(type: EventType): boolean {
    return this.lists.has(type);
  }

  get size(): number {
    let n = 0;
    for (const list of this.lists.values()) n += list.entries.length;
    return n;
  }

  /** Calls `call` for each entry in order, until it returns true. A `once` entry is gone before its call. */
  walk(type: EventType, call: (entry: Entry) => boolean | void): void {
    const list = this.lists.get(type);
    if (!list) return;
    const { entries } = list;
    list.walking++;
    try {
      for (const entry of entries) {
        if (entry.once) {
          if (entry.gone) continue;
          this.remove(type, entry.fn, entry.owner);
        }
        if (call(entry)) return;
      }
    } finally {
      list.walking--;
    }
  }

  private drop(type: EventType, match: (e: Entry) => boolean): void {
    const list = this.lists.get(type);
    if (!list || !list.entries.some(match)) return;
    const entries = this.writable(type, list);
    for (let i = entries.length - 1; i >= 0; i--) {
      if (!match(entries[i]!)) continue;
      entries[i]!.gone = true;
      entries.splice(i, 1);
    }
    if (!entries.length) this.lists.delete(type);
  }

  /** The type's entries, copied first when a dispatch is walking them. */
  private writable(type: EventType, list: List): Entry[] {
    if (!list.walking) return list.entries;
    const copy: List = { entries: list.entries.slice(), walking: 0 };
    this.lists.set(type, copy);
    return copy.entries;
  }
}
