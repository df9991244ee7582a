/** A map whose keys have places in a list. Taking one out moves the last key into its place, unless told not to. */
export class HashMap<K = string | number, V = unknown> {
  readonly keys: K[] = [];
  private readonly dic = new Map<K, V>();

  get length(): number {
    return this.keys.length;
  }
  /** In the order in which the keys first came. */
  get values(): V[] {
    return [...this.dic.values()];
  }

  set(key: K, value: V): void {
    if (!this.dic.has(key)) this.keys.push(key);
    this.dic.set(key, value);
  }
  /** Whether the key holds something: not for 0, an empty text or false, though these can be read and deleted. */
  has(key: K): boolean {
    return !!this.dic.get(key);
  }
  get(key: K): V | undefined {
    return this.dic.get(key);
  }

  /** Without `swap` the keys keep their order, which takes longer. */
  del(key: K, swap = true): void {
    if (!this.dic.delete(key)) return;
    const { keys } = this;
    const at = keys.indexOf(key);
    if (!swap) keys.splice(at, 1);
    else {
      const last = keys.pop()!;
      if (at < keys.length) keys[at] = last;
    }
  }

  reverse(): void {
    this.keys.reverse();
  }

  /** Calls the function from the last key to the first, until it returns something true. It may take keys out. */
  foEach<A extends unknown[]>(
    fn: (key: K, value: V, ...args: A) => unknown,
    owner?: unknown,
    ...args: A
  ): void {
    for (const key of this.keys.slice().reverse()) {
      if (this.dic.has(key) && fn.call(owner, key, this.dic.get(key)!, ...args)) return;
    }
  }

  clear(): void {
    this.keys.length = 0;
    this.dic.clear();
  }
  dispose(): void {
    this.clear();
  }
}
