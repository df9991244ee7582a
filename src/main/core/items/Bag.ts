import type { ItemDataInfo } from '#protocol/item';
import { config } from '../tables/config.ts';

/** Item type of items that the bag never shows. */
export const HIDDEN = 22;

/** The player's plain items: one record for each id, and the stacks in which the bag shows them. */
export class Bag {
  private readonly held = new Map<number, ItemDataInfo>();
  /** Kept until their record changes, so that screens get the same objects again. */
  private readonly stacks = new Map<number, readonly ItemDataInfo[]>();

  get records(): ReadonlyMap<number, ItemDataInfo> {
    return this.held;
  }
  countOf(id: number): number {
    return this.held.get(id)?.count ?? 0;
  }

  /** Stores a changed record. Returns how many pieces were gained. */
  take(record: ItemDataInfo): number {
    const { itemId, count } = record;
    const before = this.countOf(itemId);
    this.stacks.delete(itemId);
    if (count > 0) this.held.set(itemId, record);
    else this.held.delete(itemId);
    return count - before;
  }
  clear(): void {
    this.held.clear();
    this.stacks.clear();
  }

  /** All that the bag shows. */
  get items(): ItemDataInfo[] {
    const isShown = (id: number): boolean => {
      const row = config.item?.get(id);
      return !!row && row.itemType !== HIDDEN;
    };
    return [...this.held.keys()].filter(isShown).flatMap((id) => this.stacksOf(id));
  }
  stacksOf(id: number): readonly ItemDataInfo[] {
    let stacks = this.stacks.get(id);
    if (!stacks) {
      const record = this.held.get(id);
      stacks = record ? split(record, config.item?.get(id)?.stack) : [];
      this.stacks.set(id, stacks);
    }
    return stacks;
  }
}

function split(record: ItemDataInfo, stack = 0): ItemDataInfo[] {
  if (!(stack > 0) || stack > record.count) return [record];
  const full = Math.floor(record.count / stack);
  const rest = record.count % stack;
  const stacks = Array.from({ length: full }, () => ({ ...record, count: stack }));
  return rest ? [...stacks, { ...record, count: rest }] : stacks;
}
