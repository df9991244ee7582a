/*
 * Shows the price of opening one hole of a worn part against the player's stock, and sends the
 * purchase on a tap. The price is looked up once, on opening; item changes only redraw the stock
 * against it, and the view closes itself once a hole has opened or the data has been loaded anew.
 */
import { ColorUtil, observer, purchase, StringUtil } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { showWaysTo } from '#common/costs/CostItemView';
import { abyssEquip } from './AbyssEquipModel.ts';
import { ABYSS_HOLE_OPENED, ABYSS_LOADED } from './events.ts';
import type { AbyssHoleRow } from './records.ts';

/** What the next hole of a part costs. */
export class AbyssEquipOpenHoleView extends View('AbyssEquipOpenHoleSkin') {
  override onOpen({ pos, holeIndex }: AbyssHoleRow): void {
    // Costs are looked up by an index one lower than `holeIndex`, so hole 3 asks for cost 2.
    // Without a cost, or with nothing worn on the part, the method returns before it binds a
    // button or an event.
    const cost = abyssEquip.getOpenHoleCost(holeIndex - 1);
    if (!cost || !abyssEquip.getWearEquipByPos(pos)) return;
    this.btnLink.clk(() => showWaysTo(gridModel.getGridVo(cost)), this);
    this.btnOpen.clk(() => ComUtil.checkItemIsEnough(cost) && purchase(11555).c_11554(pos), this);
    observer.on(ITEMS_CHANGED, () => this.showCost(cost), this);
    // After a reconnection (`ABYSS_LOADED`) the hole may already be open: another tap would pay for the next hole.
    for (const event of [ABYSS_LOADED, ABYSS_HOLE_OPENED]) observer.on(event, () => this.close(), this);
    this.showCost(cost);
  }

  private showCost({ key, value }: Pair): void {
    const owned = itemModel.getCountById(key);
    this.imgCost.source = gridModel.getGridSourceById(key)?.icon ?? null;
    this.txtNeed.text = `*${value}`;
    this.txtHas.text = StringUtil.getDigitString(owned);
    this.txtHas.textColor = ColorUtil.compareBackNumColor(owned, value);
    this.btnOpen.showEffect = owned >= value;
  }
}
