/*
 * Finds an item for each of two places from a cost in the tables, and writes its icon and the
 * number in the bag; it listens to nothing, so the caller repeats it when the bag changes.
 */
import type { Img, Label } from '#engine';
import { activityModel } from '#activity/ActivityModel';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { DataActivityHonour } from './DataActivityHonour.ts';

interface PurseParts {
  readonly imgIcon: Img;
  readonly lblCount: Label;
  readonly imgIcon0: Img;
  readonly lblCount0: Label;
}

/** Shows how many the player has of the items for the pass's middle column and for the festival's exchange. */
export function showPurse(
  { imgIcon, lblCount, imgIcon0, lblCount0 }: PurseParts,
  { moduleId, priceNode }: DataActivityHonour,
): void {
  const exchange = activityModel.findVisibleDataByType('ActivityLimitChange', moduleId);
  const places = [
    [imgIcon, lblCount, priceNode?.cfg.costDiamond2],
    [imgIcon0, lblCount0, exchange?.children[0]?.cfg.cost],
  ] as const;
  for (const [icon, count, cost] of places) {
    const id = firstCost(cost)?.key;
    // A place without a cost is emptied, so that no icon or count from an earlier call remains.
    icon.source = id ? ResNameUtil.getItemIconById(id) : null;
    count.text = id ? String(itemModel.getCountById(id)) : '';
  }
}
