/** Hooks that pooled classes may have. */
interface Pooled {
  /** Clears the object when it goes back. */
  onRecycle?(): void;
  /** Runs when an object that was in the pool is taken out again. */
  onReset?(): void;
}

type Key = string | Function;

/** Idle objects by class. For objects that are needed in large numbers: units, effects, callback records. */
export class ObjPool {
  private readonly idle = new Map<Key, Set<object>>();

  /** An idle object of the class, or a new one. */
  pop<T extends object>(type: new () => T, key: Key = type): T {
    const pool = this.idle.get(key);
    for (const object of pool ?? []) {
      pool!.delete(object);
      (object as Pooled).onReset?.();
      return object as T;
    }
    return new type();
  }

  /** Puts an object into the pool, unless `cap` objects of its kind are idle already. */
  push(object: object, cap = Infinity, key: Key = object.constructor): void {
    let pool = this.idle.get(key);
    if (!pool) this.idle.set(key, (pool = new Set()));
    if (pool.has(object)) return;
    (object as Pooled).onRecycle?.();
    if (pool.size < cap) pool.add(object);
  }

  /** The number of idle objects, for leak checks. */
  get count(): number {
    let count = 0;
    for (const pool of this.idle.values()) count += pool.size;
    return count;
  }
}

export const objPool = new ObjPool();
