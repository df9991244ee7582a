/*
 * Turns a hunt notice into one line of text: the item's id gives its name and quality, which join
 * the player and the count.
 */
import { ColorUtil, fill, lanTxt } from '#pub';
import type { HuntNotice } from '#protocol/treasureHunt';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';

export class LotteryMsgRender extends Row('LotteryMsgRenderSkin')<HuntNotice> {
  protected override dataChanged(): void {
    const { player, itemId, count } = this.data;
    // An id without a table row gives an empty name in the colour of quality 1.
    const { name = '', quality = 1 } = gridModel.getIdCfg(itemId) ?? {};
    this.lblMsg.textFlow = fill(lanTxt.k_173, player, ColorUtil.COLOR_STR[quality], `${name}x${count}`);
  }
}
