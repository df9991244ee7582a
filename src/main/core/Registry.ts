/**
 * Entries that features add for a lower layer to read. Adding a key twice throws at the start, because the mistake
 * would otherwise only show much later.
 */
export class Registry<K, V> {
  private readonly entries = new Map<K, V>();

  /** `what` names the keys in the error. */
  constructor(private readonly what: string) {}

  add(key: K, value: V): void {
    if (this.entries.has(key)) throw new Error(`${this.what} ${String(key)} is registered twice`);
    this.entries.set(key, value);
  }

  get(key: K): V | undefined {
    return this.entries.get(key);
  }
  /** In the order in which they were added. */
  get values(): V[] {
    return [...this.entries.values()];
  }
}
