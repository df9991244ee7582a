import { observer } from '#pub';
import type { ItemDataInfo } from '#protocol/item';
import { BaseModel } from '../BaseModel.ts';
import { config, tableOf } from '../tables/config.ts';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '../events.ts';
import { Registry } from '../Registry.ts';

const CURRENCY = 1;
/** Kept, but never shown. */
export const HIDDEN = 22;

/** The tables whose items lie in stores of other features, in the order in which an id is looked up. */
const STORES = [
  'goddessJewelry',
  'rune',
  'cardChip',
  'equipHunting',
  'gemStone',
  'thunderEquip',
  'petEquip',
  'dish',
] as const;
type Store = (typeof STORES)[number];
export type CountOf = (id: number) => number;

/**
 * What the player holds. Whoever shows one item listens here under its id, and is only called when that one changes:
 * `itemModel.on(itemId, this.update, this)`.
 */
export class BagStore extends BaseModel {
  /** Counts of the ids in these tables; the features that keep them add theirs. */
  readonly stores = new Registry<Store, CountOf>('Store of items');
  /** Currencies that the account doesn't count itself, by item id. */
  readonly currencies = new Registry<number, CountOf>('Currency');
  protected readonly held = new Map<number, ItemDataInfo>();
  private readonly stacks = new Map<number, readonly ItemDataInfo[]>();

  constructor() {
    super();
    observer.on(CURRENCY_CHANGED, (id: number) => this.post(id), this);
  }

  /** Takes a changed record over; returns how many pieces came to it. */
  protected take(record: ItemDataInfo): number {
    const { itemId, count } = record;
    const before = this.held.get(itemId)?.count ?? 0;
    this.stacks.delete(itemId);
    if (count > 0) this.held.set(itemId, record);
    else this.held.delete(itemId);
    return count - before;
  }
  protected clearStacks(): void {
    this.stacks.clear();
  }
  /** For other stores too: tells everybody who shows one of these items. */
  tellChanged(ids: readonly number[]): void {
    observer.post(ITEMS_CHANGED, ids);
    for (const id of ids) this.post(id);
  }

  /** Apart, because the account's model may not load before this one. */
  protected accountCount(_id: number): number {
    return 0;
  }

  /** How many the player has, whichever feature keeps them. */
  getCountById(id: number): number {
    const row = config.item?.get(id);
    if (row) {
      if (row.itemType !== CURRENCY) return this.held.get(id)?.count ?? 0;
      return this.currencies.get(id)?.(id) ?? this.accountCount(id);
    }
    const store = STORES.find((table) => tableOf(table)?.get(id));
    return (store && this.stores.get(store)?.(id)) ?? 0;
  }

  /** The bag, with large amounts split into stacks. The records of items that haven't changed stay the same. */
  getItems(): ItemDataInfo[] {
    const items: ItemDataInfo[] = [];
    for (const id of this.held.keys()) {
      const row = config.item?.get(id);
      if (row && row.itemType !== HIDDEN) items.push(...this.getItemStackList(id));
    }
    return items;
  }

  getItemStackList(id: number): readonly ItemDataInfo[] {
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
