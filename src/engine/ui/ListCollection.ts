import { Ev } from '../display/types.ts';
import { Dispatcher } from '../event/Dispatcher.ts';

/** A change of a collection: `reset` is another source, `refresh` means the same items with other contents. */
export interface ListChange {
  kind: 'reset' | 'refresh' | 'add' | 'remove' | 'update';
  index: number;
}

/** The items of a list. The list follows every change that is made through here. */
export class ListCollection<T = unknown> extends Dispatcher {
  private items: T[];

  constructor(source?: readonly T[] | null) {
    super();
    this.items = (source ?? []) as T[];
  }

  get source(): T[] {
    return this.items;
  }
  set source(v: readonly T[] | null | undefined) {
    this.items = (v ?? []) as T[];
    this.tell('reset');
  }
  get length(): number {
    return this.items.length;
  }

  getItemAt(index: number): T | undefined {
    return this.items[index];
  }
  getItemIndex(item: T): number {
    return this.items.indexOf(item);
  }

  addItemAt(item: T, index: number): void {
    index = Math.max(0, Math.min(index, this.items.length));
    this.items.splice(index, 0, item);
    this.tell('add', index);
  }
  removeItemAt(index: number): T | undefined {
    if (index < 0 || index >= this.items.length) return undefined;
    const [item] = this.items.splice(index, 1);
    this.tell('remove', index);
    return item;
  }
  replaceItemAt(item: T, index: number): void {
    if (index < 0 || index >= this.items.length) return;
    this.items[index] = item;
    this.tell('update', index);
  }
  /** Draws every row again. */
  refresh(): void {
    this.tell('refresh');
  }

  private tell(kind: ListChange['kind'], index = -1): void {
    this.post(Ev.CHANGE, { kind, index } satisfies ListChange);
  }
}
