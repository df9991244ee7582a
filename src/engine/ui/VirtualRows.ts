import type { Layout } from '../layout/Layout.ts';
import { FlowLayout, HorizontalLayout, VerticalLayout } from '../layout/rows.ts';
import { TileLayout } from '../layout/TileLayout.ts';
import { LineSizes } from './LineSizes.ts';
import type { List, Row } from './List.ts';

const scaled = (row: Row, across: boolean): number =>
  across ? row.wishedWidth * Math.abs(row.scaleX) : row.wishedHeight * Math.abs(row.scaleY);

/**
 * Makes only the visible rows of a list. A row that scrolls out of view is reused for an item that scrolls in. The
 * selected row is never reused: selecting it again would look like a choice of the player.
 */
export class VirtualRows implements Layout {
  /** The rows that exist, by the index of their items. */
  readonly rows = new Map<number, Row>();
  private lines: LineSizes | null = null;
  private cellWidth = NaN;
  private working = false;

  // oxlint-disable-next-line typescript/no-explicit-any -- rows of any item
  constructor(private readonly list: List<any>) {}

  private get flow(): FlowLayout {
    return this.list.layout as FlowLayout;
  }
  private get sideways(): boolean {
    return this.flow instanceof HorizontalLayout;
  }
  /** Rows beside each other in a line. */
  private perLine = 1;

  /** The items or the layout have changed: works out all places anew. */
  refill(): void {
    const { list } = this;
    for (const [index, row] of this.rows) if (index >= list.itemCount) this.drop(index, row);
    for (const [index, row] of this.rows) list.fillRow(row, index);
    this.startOver();
    list.layoutChanged();
  }
  forget(): void {
    this.rows.clear();
    this.startOver();
  }
  private startOver(): void {
    this.lines = null;
    this.cellWidth = NaN;
  }

  rowAt(index: number): Row | undefined {
    if (!(index >= 0 && index < this.list.itemCount)) return undefined;
    return this.rows.get(index) ?? this.make(index);
  }
  private make(index: number): Row {
    const row = this.list.takeRow(index);
    if (this.lines) this.put(row, index);
    return row;
  }
  private drop(index: number, row: Row): void {
    this.rows.delete(index);
    this.list.dropRow(row);
  }

  private get places(): LineSizes {
    if (this.lines) return this.lines;
    const { list, flow } = this;
    const first = this.rowAt(0);
    this.perLine = flow instanceof TileLayout ? flow.columnCount(list.itemCount, this.cell(), list.width) : 1;
    const gap = flow instanceof TileLayout ? flow.verticalGap : (flow as VerticalLayout).gap;
    const lines = new LineSizes(Math.ceil(list.itemCount / this.perLine), gap);
    if (first) lines.measured(0, this.lineSize(first));
    return (this.lines = lines);
  }
  /** The width of a tile. It is kept, because asking the first row for it would bring that row back each time. */
  private cell(): number {
    if (this.cellWidth !== this.cellWidth) {
      const first = this.rowAt(0);
      this.cellWidth = (this.flow as TileLayout).columnWidth || (first ? scaled(first, true) : 0);
    }
    return this.cellWidth;
  }
  private lineSize(row: Row): number {
    const { flow } = this;
    return (flow instanceof TileLayout && flow.rowHeight) || scaled(row, this.sideways);
  }

  /** Brings the rows to where the list is scrolled to. */
  update(): void {
    const { list } = this;
    if (this.working || !list.itemCount) return;
    this.working = true;
    const lines = this.places;
    const [scroll, room] = this.sideways ? [list.scrollH, list.width] : [list.scrollV, list.height];
    const from = scroll - (this.sideways ? this.flow.paddingLeft : this.flow.paddingTop);
    const seen = list.scrollEnabled && lines.known;
    const first = seen ? lines.at(from) * this.perLine : 0;
    const end = seen ? (lines.at(from + room) + 1) * this.perLine : list.itemCount;
    this.show(first, Math.min(end, list.itemCount));
    this.working = false;
  }

  private show(first: number, end: number): void {
    const { list, rows } = this;
    const free: number[] = [];
    for (const index of rows.keys()) {
      if ((index < first || index >= end) && index !== list.selectedIndex) free.push(index);
    }
    for (let index = first; index < end; index++) {
      if (rows.has(index)) continue;
      const old = free.pop();
      if (old === undefined) {
        this.make(index);
        continue;
      }
      const row = rows.get(old)!;
      rows.delete(old);
      rows.set(index, row);
      list.fillRow(row, index);
      this.put(row, index);
      // The row's size may be the same, but its new line may have been counted with another one.
      if (this.lineSize(row) !== this.places.size(Math.floor(index / this.perLine))) list.layoutChanged();
    }
    // While the list scrolls, one more or one less line is visible all the time: so the rows of one line are kept.
    for (const index of free.slice(this.perLine)) this.drop(index, rows.get(index)!);
  }

  private put(row: Row, index: number): void {
    const { list, flow, perLine } = this;
    const along = this.places.start(Math.floor(index / perLine));
    if (this.sideways) {
      row.moveBox(flow.paddingLeft + along, flow.paddingTop);
      return;
    }
    if (!(flow instanceof TileLayout)) this.stretch(row, list.width);
    const room = list.width - flow.paddingLeft - flow.paddingRight;
    let x = 0;
    if (flow instanceof TileLayout) x = (index % perLine) * (this.cell() + flow.horizontalGap);
    else if (flow.horizontalAlign === 'center') x = Math.round((room - scaled(row, true)) / 2);
    else if (flow.horizontalAlign === 'right') x = room - scaled(row, true);
    row.moveBox(flow.paddingLeft + x, flow.paddingTop + along);
  }

  // ---- as the list's layout ----

  get wraps(): boolean {
    return this.flow instanceof TileLayout && this.flow.wraps;
  }
  measureWidth(): number {
    const { flow, list } = this;
    const padding = flow.paddingLeft + flow.paddingRight;
    if (this.sideways) return this.places.total + padding;
    if (flow instanceof TileLayout) {
      const room = list.hasSetWidth ? list.wishedWidth : list.maxWidth;
      const columns = Math.min(list.itemCount, flow.columnCount(list.itemCount, this.cell(), room));
      const gaps = Math.max(0, columns - 1) * flow.horizontalGap;
      return columns * this.cell() + gaps + padding;
    }
    let most = 0;
    for (const row of this.rows.values()) most = Math.max(most, scaled(row, true));
    return most + padding;
  }
  giveWidths(_list: unknown, width: number): void {
    const { flow, list } = this;
    if (flow instanceof TileLayout) {
      const columns = flow.columnCount(list.itemCount, this.cell(), width);
      if (columns !== this.perLine) this.lines = null;
      return;
    }
    for (const row of this.rows.values()) this.stretch(row, width);
  }
  /** Gives the row its width if that is a percentage of the list's. */
  private stretch(row: Row, width: number): void {
    const { flow } = this;
    const percent = flow.horizontalAlign === 'justify' ? 100 : row.place.percentWidth;
    const room = width - flow.paddingLeft - flow.paddingRight;
    row.giveWidth(this.sideways ? NaN : (room * percent) / 100 / Math.abs(row.scaleX || 1));
  }
  measureHeight(): number {
    const { flow } = this;
    const padding = flow.paddingTop + flow.paddingBottom;
    if (!this.sideways) return this.places.total + padding;
    let most = 0;
    for (const row of this.rows.values()) most = Math.max(most, scaled(row, false));
    return most + padding;
  }
  arrange(): void {
    this.update();
    const { list, rows } = this;
    if (!rows.size) return;
    const lines = this.places;
    const start = this.sideways ? list.scrollH : list.scrollV;
    const total = lines.total;
    let before = 0;
    if (!(this.flow instanceof TileLayout)) {
      for (const [index, row] of rows) {
        const above = lines.start(index) < start;
        const more = lines.measured(index, this.lineSize(row));
        if (above) before += more;
      }
    }
    // The content's length has changed, too.
    if (lines.total !== total) list.layoutChanged();
    for (const [index, row] of rows) this.put(row, index);
    // If lines above turned out larger than assumed, the visible rows stay where they are on the screen.
    if (before && this.sideways) list.scrollH += before;
    else if (before) list.scrollV += before;
  }
}
