/**
 * What features add to something that the core reads: each key once. A second registration of a key is a mistake
 * that would show much later, so it fails at the start.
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
  /** In the order in which they came. */
  get values(): V[] {
    return [...this.entries.values()];
  }
}
