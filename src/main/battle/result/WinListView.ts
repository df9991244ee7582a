import type { ComponentProps, KindOf, TileLayout } from '#engine';
import { battleAsks } from '../asks.ts';
import type { ResultVo } from './ResultVo.ts';
import { Play } from '#core/play/playTypes';
import { View } from '#core/views/View';
import { cellsOf } from './resultParts.ts';

declare module '#engine' {
  interface Kinds {
    WinListView: KindOf<WinListView, ComponentProps>;
  }
}

const CELL = { width: 90, height: 108 };
const GRID = { columns: 4, gap: 20, width: 520 };
const ROW = { gap: 13, width: 457 };
const MOST_LINES = 2;
/** `HEADING`: pixels above the cells if they have a heading. `MARGIN`: pixels below the cells. */
const [HEADING, MARGIN] = [48, 16];

/** What a victory has given, the best first. */
export class WinListView extends View('WinListSkin') {
  override anima = 0;

  /** A grid scrolls down, a row sideways. */
  setData(result: ResultVo, isGrid: boolean): void {
    const extra = result.playsType === Play.dailyTrial ? battleAsks.coupleRewards() : [];
    const cells = cellsOf([...result.rewards, ...extra]);
    const { scroller, list, imgListBg, grp_hdjl } = this;
    const { gap, width } = isGrid ? GRID : ROW;
    const columns = Math.max(1, isGrid ? Math.min(cells.length, GRID.columns) : cells.length);
    const lines = Math.min(MOST_LINES, Math.ceil(cells.length / columns));
    const layout = list.layout as TileLayout;
    layout.requestedColumnCount = columns;
    layout.gap = gap;
    // Names can be wider than their cells. This margin keeps the outer ones whole.
    layout.paddingLeft = layout.paddingRight = gap / 2;
    scroller.horizontal = isGrid ? 'off' : 'auto';
    scroller.vertical = isGrid ? 'auto' : 'off';
    scroller.width = Math.min(width, columns * (CELL.width + gap) - gap) + gap;
    scroller.height = lines * (CELL.height + GRID.gap);
    scroller.x = (this.width - scroller.width) / 2;
    scroller.y = grp_hdjl.visible ? HEADING : 2 * MARGIN;
    this.height = imgListBg.height = scroller.y + scroller.height + MARGIN;
    list.setDataArr(cells);
  }
}
