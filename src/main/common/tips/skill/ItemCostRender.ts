/*
 * Draws one entry of a cost list: the item's icon, its name in the colour of its quality, and the
 * owned count against the needed one.
 */
import { ColorUtil, HtmlUtil, StringUtil } from '#pub';
import type { Pair } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';

const ENOUGH = '#FED265';
const SHORT = '#FF0C0C';

/** An item that the next level costs, with how many the player has. */
export class ItemCostRender extends Row('ItemCostRenderSkin')<Pair> {
  protected override dataChanged(): void {
    const { key, value } = this.data;
    const { name = '', quality = 1, icon } = gridModel.getIdCfg(key) ?? {};
    const owned = itemModel.getCountById(key);
    // Only the owned count is coloured: 3 of 5 shows the 3 in `SHORT`, while exactly 5 is already
    // enough.
    const have = StringUtil.getColorStr(StringUtil.getDigitString(owned), owned >= value ? ENOUGH : SHORT);
    this.imgCost.source = ResNameUtil.getItemIconByIcon(icon ?? key);
    this.txtCost.textFlow = HtmlUtil.getHtmlStr(
      `${StringUtil.getColorStr(name, ColorUtil.COLOR_STR[quality]!)} （${have}/${value}）`,
    );
  }
}
