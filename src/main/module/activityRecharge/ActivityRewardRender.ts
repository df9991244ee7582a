/*
 * Draws a reward as an icon, a name and an amount from an id and value pair, and opens the item's
 * tips when a row of such a list is tapped.
 */
import { Ev, type List } from '#engine';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';

export class ActivityRewardRender extends Row('ActivityRewardRenderSkin')<Pair> {
  protected override dataChanged(): void {
    const { key, value } = this.data;
    this.imgIcon.source = ResNameUtil.getItemIconById(key);
    // An id without an entry leaves the name empty, while the amount still shows.
    this.lblName.text = gridModel.getGridVo(key)?.cfg.name ?? '';
    this.lblNum.text = String(value);
  }
}

/** Lets a tap on a row of the list describe its item. */
export function listenToRewards(list: List, owner: object): void {
  list.on(
    Ev.ITEM_TAP,
    () => list.selectedItem && linkModel.linkItemTips(gridModel.getGridVo(list.selectedItem)!),
    owner,
  );
}
