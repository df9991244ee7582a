import type { ItemDataInfo } from '#protocol/item';
import { expOfItem, expOfLevel, recycleModel } from './SkillRecycleModel.ts';

/** An item of the bag in the selection. */
export interface RecycleRow {
  readonly itemInfo: ItemDataInfo;
  /** How many pieces are selected. The item's cell changes it. */
  selectCount: number;
}

/** The items that the player selects to recycle. */
export class RecycleSelection {
  readonly rows: readonly RecycleRow[];

  constructor(items: readonly ItemDataInfo[]) {
    this.rows = items.map((itemInfo) => ({ itemInfo, selectCount: 0 }));
  }

  get exp(): number {
    return this.rows.reduce(
      (sum, { itemInfo, selectCount }) => sum + selectCount * expOfItem(itemInfo.itemId),
      0,
    );
  }
  get selected(): RecycleRow[] {
    return this.rows.filter(({ selectCount }) => selectCount > 0);
  }

  /**
   * Whether the selected pieces reach the top level; with `without`, whether they do so without one piece of that row.
   */
  reachesTop(without?: RecycleRow): boolean {
    const less = without?.selectCount ? expOfItem(without.itemInfo.itemId) : 0;
    return recycleModel.reach(this.exp - less).level >= recycleModel.maxLvl;
  }

  /** Selects more pieces, row by row, until they bring two more levels than before. */
  fill(): void {
    const { level, exp, maxLvl } = recycleModel;
    const goal = Math.min(maxLvl, recycleModel.reach(this.exp).level + 2);
    let missing = -exp;
    for (let step = level + 1; step <= goal; step++) missing += expOfLevel(step);
    for (const row of this.rows) {
      const each = expOfItem(row.itemInfo.itemId);
      if (!each || missing <= 0) continue;
      const pieces = Math.min(row.itemInfo.count, Math.ceil(missing / each));
      row.selectCount = Math.max(row.selectCount, pieces);
      missing -= pieces * each;
    }
  }
}
