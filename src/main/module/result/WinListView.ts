/*
 * Fits a list of reward cells to its content, up to four columns and two lines, and centres it.
 * `setData` also sets the view's own height, so whoever stacks something below has to read it
 * afterwards.
 */
import type { ComponentProps, KindOf } from '#engine';
import type { BonusData } from '#protocol/item';
import { gridModel } from '#core/items/GridModel';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    WinListView: KindOf<WinListView, ComponentProps>;
  }
}

const COLUMNS = 4;
const MOST_LINES = 2;
const CELL = { width: 90, height: 108, gap: 20 };
const AROUND = 64;

/** What a victory has given, the best first. */
export class WinListView extends View('WinListSkin') {
  override anima = 0;

  setData(rewards: readonly BonusData[]): void {
    // A reward without a grid entry is left out.
    const cells = rewards.flatMap((reward) => gridModel.getGridVo(reward) ?? []);
    cells.sort((a, b) => (b.cfg.quality ?? 0) - (a.cfg.quality ?? 0));
    const { scroller, list, imgListBg } = this;
    // At least one column, or an empty list would get a width of -20.
    const columns = Math.max(1, Math.min(cells.length, COLUMNS));
    const lines = Math.min(MOST_LINES, Math.ceil(cells.length / COLUMNS));
    // Five cells make four columns and two lines: 4 * 110 - 20 = 420 wide and 2 * 128 = 256 high.
    // More than eight don't make it higher.
    scroller.width = columns * (CELL.width + CELL.gap) - CELL.gap;
    scroller.x = (this.width - scroller.width) / 2;
    scroller.height = lines * (CELL.height + CELL.gap);
    this.height = imgListBg.height = scroller.height + AROUND;
    list.setDataArr(cells);
  }
}
