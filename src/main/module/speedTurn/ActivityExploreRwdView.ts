/*
 * Shows the rewards stored under an explore key and, on closing, lets them fly to the box on the
 * board. A time above zero is shown with them.
 */
import type { TileLayout } from '#engine';
import { DateUtil, fill, lanTxt } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { gridModel } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

const COLUMNS = 4;
const ABOVE_BOX = 70;

/** The finds that the spirit hands over. */
export class ActivityExploreRwdView extends View('ActivityExploreRwdSkin') {
  override onOpen(key = 0, seconds = 0): void {
    const rewards = (gridModel.getGridVoList(SpeedTurnCtrl.ins.getExplore(key)) ?? []).map(
      (cell) => cell && { ...cell, com: { countAdd: true } },
    );
    this.txtTm.visible = this.img_di.visible = seconds > 0;
    this.txtTm.textFlow = fill(lanTxt.k_2318, DateUtil.getTmStr(seconds));
    // Few rewards get fewer columns: 3 give 3, 9 give 4. An empty list still asks for 1, as a
    // layout needs at least one column.
    (this.rwdList.layout as TileLayout).requestedColumnCount = Math.max(1, Math.min(rewards.length, COLUMNS));
    this.rwdList.setDataArr(rewards);
    this.btnCommon.clk(() => this.close(), this);
  }

  override onClose(): void {
    const box = SpeedTurnCtrl.ins.board?.box();
    // The flight starts from the rows on screen. `rowAt` may have none for an index, so gaps are
    // filtered out below.
    const cells = Array.from({ length: this.rwdList.itemCount }, (_, i) => this.rwdList.rowAt(i));
    if (box)
      ItemFlyTo.play(
        cells.filter((cell) => !!cell),
        null,
        { x: box.x, y: box.y - ABOVE_BOX },
      );
  }
}
