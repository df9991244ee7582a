import type { ItemDataInfo } from '#protocol/item';
import { expOfItem, expOfLevel, recycleModel } from './SkillRecycleModel.ts';

/** An item and how many pieces of it are chosen; its cell writes that. */
export interface RecycleRow {
  readonly itemInfo: ItemDataInfo;
  selectCount: number;
}

/** The pieces that the player has chosen to recycle; none at first. */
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
  get chosen(): RecycleRow[] {
    return this.rows.filter(({ selectCount }) => selectCount > 0);
  }

  /** Whether the choice reaches the top level; where a row is given, even without its last piece. */
  reachesTop(without?: RecycleRow): boolean {
    const less = without?.selectCount ? expOfItem(without.itemInfo.itemId) : 0;
    return recycleModel.reach(this.exp - less).level >= recycleModel.maxLvl;
  }

  /** Chooses pieces, row after row, until they bring two more levels than the choice did so far. */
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
