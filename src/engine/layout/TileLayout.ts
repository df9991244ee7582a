/*
 * Places the children of a group in a grid of equal cells, filled row by row. The cell size comes
 * from the set values or the largest child, and `columnCount` turns it into a number of columns.
 * Measuring and placing both go through that method, so a change to it affects the group's size
 * and the children's places alike. A changed setting only marks the group through `layoutChanged`;
 * the group calls the layout steps later.
 */
import type { Group } from './Group.ts';
import { FlowLayout } from './rows.ts';

/** Equal cells in rows: as many columns as asked for, or as fit. */
export class TileLayout extends FlowLayout {
  private hGap = 6;
  private vGap = 6;
  /**
   * For both counts 0 means that none is asked for.
   */
  private columns = 0;
  private rows = 0;
  /**
   * NaN means not set: the largest child then decides. It is the only value that differs from
   * itself, which is what the checks below use.
   */
  private cellW = NaN;
  private cellH = NaN;

  /**
   * Before the layout belongs to a group, settings are just stored.
   */
  private change(): void {
    this.group?.layoutChanged();
  }
  get horizontalGap(): number {
    return this.hGap;
  }
  set horizontalGap(v: number) {
    this.hGap = v;
    this.change();
  }
  get verticalGap(): number {
    return this.vGap;
  }
  set verticalGap(v: number) {
    this.vGap = v;
    this.change();
  }
  /** Both gaps at once; reads the horizontal one. */
  get gap(): number {
    return this.hGap;
  }
  set gap(v: number) {
    this.hGap = this.vGap = v;
    this.change();
  }
  get requestedColumnCount(): number {
    return this.columns;
  }
  set requestedColumnCount(v: number) {
    this.columns = v;
    this.change();
  }
  get requestedRowCount(): number {
    return this.rows;
  }
  set requestedRowCount(v: number) {
    this.rows = v;
    this.change();
  }
  /** The cells' size; the largest child's unless set. */
  get columnWidth(): number {
    return this.cellW;
  }
  set columnWidth(v: number) {
    this.cellW = v;
    this.change();
  }
  get rowHeight(): number {
    return this.cellH;
  }
  set rowHeight(v: number) {
    this.cellH = v;
    this.change();
  }

  cellWidth(group: Group): number {
    if (this.cellW === this.cellW) return this.cellW;
    let most = 0;
    for (const c of group.flow) most = Math.max(most, c.wishedWidth * Math.abs(c.scaleX));
    return most;
  }
  cellHeight(group: Group): number {
    if (this.cellH === this.cellH) return this.cellH;
    let most = 0;
    for (const c of group.flow) most = Math.max(most, c.wishedHeight * Math.abs(c.scaleY));
    return most;
  }

  /** How many columns `count` cells take in this width. */
  columnCount(count: number, cellWidth: number, width: number): number {
    // A number of columns wins over a number of rows. Rows only set the least number of columns: 5
    // cells in 4 rows need 2 columns, which fill just 3 rows.
    if (this.columns > 0) return this.columns;
    if (this.rows > 0) return Math.max(1, Math.ceil(count / this.rows));
    // The last cell has no gap after it, so one gap more makes each column take exactly cell plus
    // gap: (100 + 10) / (25 + 10) gives 3 columns.
    const room = width - this.paddingLeft - this.paddingRight + this.hGap;
    // A result of 0 or NaN becomes one column, so callers can divide by it.
    return Math.max(1, Math.min(count, Math.floor(room / (cellWidth + this.hGap)) || 1));
  }

  get wraps(): boolean {
    return !this.columns && !this.rows;
  }
  measureWidth(group: Group): number {
    const n = group.flow.length;
    if (!n) return this.paddingLeft + this.paddingRight;
    const cell = this.cellWidth(group);
    // More columns than children would measure empty cells: 3 children in 5 requested columns are
    // 3 cells wide.
    const columns = Math.min(
      n,
      this.columnCount(n, cell, group.hasSetWidth ? group.wishedWidth : group.maxWidth),
    );
    return columns * (cell + this.hGap) - this.hGap + this.paddingLeft + this.paddingRight;
  }
  giveWidths(group: Group): void {
    // NaN takes back a width that an earlier layout gave; cells never stretch their children.
    for (const c of group.flow) c.giveWidth(NaN);
  }
  measureHeight(group: Group): number {
    const n = group.flow.length;
    if (!n) return this.paddingTop + this.paddingBottom;
    // Uses the group's actual width, as `arrange` does, so the height fits the rows that are
    // really made.
    const lines = Math.ceil(n / this.columnCount(n, this.cellWidth(group), group.width));
    return lines * (this.cellHeight(group) + this.vGap) - this.vGap + this.paddingTop + this.paddingBottom;
  }
  arrange(group: Group, width: number): void {
    const n = group.flow.length;
    if (!n) return;
    const w = this.cellWidth(group);
    const h = this.cellHeight(group);
    const columns = this.columnCount(n, w, width);
    const used = Math.min(columns, n) * (w + this.hGap) - this.hGap;
    // When the cells need more than the width, nothing is free and the grid starts at the left
    // padding whatever the alignment.
    const free = Math.max(0, width - this.paddingLeft - this.paddingRight - used);
    const shift = this.horizontalAlign === 'center' ? free / 2 : this.horizontalAlign === 'right' ? free : 0;
    const x0 = this.paddingLeft + Math.round(shift);
    // Only children in the flow get an index, so one that is out of the layout leaves no empty
    // cell. With 3 columns, index 4 is column 1 of row 1.
    group.flow.forEach((c, i) => {
      c.giveHeight(NaN);
      c.moveBox(
        x0 + (i % columns) * (w + this.hGap),
        this.paddingTop + Math.floor(i / columns) * (h + this.vGap),
      );
    });
  }
}
