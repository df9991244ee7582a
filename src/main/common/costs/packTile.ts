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

/** Where a tile has room for no more; a popup shows all. */
const MOST = 3;
/** More than two cells are smaller. */
const [LARGE, SMALL] = [0.8, 0.7];

/** Shows what a pack holds, and its worth in percent. */
export function showPack(tile: PackParts, reward: CostSource, rebate = 0, most = MOST): void {
  const items = costs(reward).slice(0, most);
  tile.list_reward.scale = items.length > 2 ? Math.min(SMALL, (SMALL * MOST) / items.length) : LARGE;
  tile.list_reward.setDataArr(gridModel.getGridVoList(items, false, false));
  tile.group_rate.visible = rebate > 0;
  tile.bmp_rate.textFlow = fill(lanTxt.k_476, rebate);
}

/** Shows how often the player has had it. */
export function showTimesHad(tile: PackParts, had: number, limit: number, isRed: boolean): void {
  tile.img_red.visible = isRed;
  tile.lbl_limitBuy.textFlow = fill(lanTxt.k_1388, had, limit);
  tile.group_notTimes.visible = limit <= had;
}
