import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';

/** One egg of the bag in the list from which the player selects eggs to hatch. */
export interface EggEntry {
  readonly itemId: number;
  readonly quality: number;
  readonly index: number;
  /** Whether the egg is selected. */
  selectItems?: boolean;
  /** The hatch slot that it goes to when it is selected. */
  slotId?: number;
}

/** The item of each egg in the bag; of one kind no more than there are hatch slots. */
export function eggsInBag(): number[] {
  const limit = config.petSlot.list.length;
  return config.petAwaken.list.flatMap(({ id }) =>
    Array.from({ length: Math.min(limit, itemModel.getCountById(id)) }, () => id),
  );
}

/** The eggs that the player selects for the empty hatch slots. */
export class EggSelection {
  selected: EggEntry[] = [];
  emptySlotIds: readonly number[] = [];
  private entries: EggEntry[] = [];

  /** Lists the eggs of the bag anew, lowest quality first. */
  listEggs(): EggEntry[] {
    this.entries = eggsInBag()
      .map((itemId, i) => ({ itemId, quality: config.item.get(itemId)?.quality ?? 0, index: i + 1 }))
      .sort((a, b) => a.quality - b.quality);
    return this.entries;
  }
  /** The same list, after this egg was selected or given up. */
  mark(egg: EggEntry): EggEntry[] {
    const entry = this.entries.find(({ index }) => index === egg.index);
    if (entry) entry.selectItems = this.placeOf(egg) >= 0;
    return this.entries;
  }
  /** The egg's index among the selected ones, or -1. */
  placeOf(egg: EggEntry): number {
    return this.selected.findIndex(({ index }) => index === egg.index);
  }
  /** Gives an egg that isn't selected yet the first slot that no selected one has. */
  assignSlot(egg: EggEntry): void {
    if (this.placeOf(egg) >= 0) return;
    egg.slotId = this.emptySlotIds.find((id) => !this.selected.some(({ slotId }) => slotId === id));
  }
}
