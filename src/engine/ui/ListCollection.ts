import { Ev } from '../display/types.ts';
import { Dispatcher } from '../event/Dispatcher.ts';

/** A change of a collection: after `reset` it has other items, after `refresh` the same ones with new contents. */
export type ListChange = 'reset' | 'refresh';

/** The items of a list, which draws them again after each change. */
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
    this.post(Ev.CHANGE, 'reset' satisfies ListChange);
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

  /** Draws every row again. */
  refresh(): void {
    this.post(Ev.CHANGE, 'refresh' satisfies ListChange);
  }
}
