import type { DisplayObject, Label, List } from '#engine';
import { fill, lanTxt } from '#pub';
import { costs, type CostSource } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';

/** What the tiles of packs have in common. */
interface PackParts {
  readonly list_reward: List;
  readonly group_rate: DisplayObject;
  readonly bmp_rate: Label;
  readonly img_red: DisplayObject;
  readonly lbl_limitBuy: Label;
  readonly group_notTimes: DisplayObject;
}

/** A tile only has room for this many items; the popup shows all of them. */
const MAX_ITEMS = 3;
/** The scale of two cells, and of three. */
const [LARGE, SMALL] = [0.8, 0.7];

/** Shows a pack's goods, and their value in percent of its price. */
export function showPack(tile: PackParts, reward: CostSource, rebate = 0, maxItems = MAX_ITEMS): void {
  const items = costs(reward).slice(0, maxItems);
  tile.list_reward.scale = items.length > 2 ? Math.min(SMALL, (SMALL * MAX_ITEMS) / items.length) : LARGE;
  tile.list_reward.setDataArr(gridModel.getGridVoList(items, false, false));
  tile.group_rate.visible = rebate > 0;
  tile.bmp_rate.textFlow = fill(lanTxt.k_476, rebate);
}

/** Shows how often a pack was bought or claimed. */
export function showBoughtCount(tile: PackParts, count: number, limit: number, isRed: boolean): void {
  tile.img_red.visible = isRed;
  tile.lbl_limitBuy.textFlow = fill(lanTxt.k_1388, count, limit);
  tile.group_notTimes.visible = limit <= count;
}
