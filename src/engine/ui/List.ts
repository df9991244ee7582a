import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Change, PlacedNode } from '../display/PlacedNode.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';
import type { GameEvent } from '../event/Dispatcher.ts';
import { guard, report } from '../event/guard.ts';
import { Group } from '../layout/Group.ts';
import type { Layout } from '../layout/Layout.ts';
import { VerticalLayout } from '../layout/rows.ts';
import { Tween } from '../tween/Tween.ts';
import { ItemRenderer } from './ItemRenderer.ts';
import { findClass } from './kinds.ts';
import { type ListChange, ListCollection } from './ListCollection.ts';
import { scrollTarget } from './scrollTarget.ts';
import type { SkinData } from './skin.ts';
import { UIComponent } from './UIComponent.ts';
import { VirtualRows } from './VirtualRows.ts';

/** What a list sets on its rows. Any display class can be a row; `ItemRenderer` is made for it. */
export interface Row extends DisplayObject {
  data?: unknown;
  itemIndex?: number;
  selected?: boolean;
}
export type RowClass = new () => DisplayObject;

/** The data of `Ev.ITEM_TAP`. */
export interface ItemTap<T = unknown, R = Row> {
  item: T;
  itemIndex: number;
  itemRenderer: R | undefined;
}

/** The name lets paths to controls find a row by its index. */
function placeRow(row: Row, index: number): void {
  row.itemIndex = index;
  row.name = `RenderItem${index}`;
}

/** Lists with at most this many rows draw all of them, even those out of view. */
const DRAWN_ALWAYS = 24;
/** How far badges and glows of a row may reach beyond its box. */
const OVERHANG = 80;

/**
 * Shows a row for each item. With `useVirtualLayout` it only makes the visible rows; `rowAt` makes any other one when
 * it is asked for.
 */
export class List<T = unknown> extends Group {
  private items: ListCollection<T> | null = null;
  private cls: RowClass = ItemRenderer;
  private skin: string | SkinData | null = null;
  private chosen = -1;
  private virtual: VirtualRows | null = null;
  /** All rows in their order. The list can have other children above them, such as effects. */
  private readonly kept: Row[] = [];
  private readonly spare: Row[] = [];
  private scrolling: Tween<Group> | null = null;

  constructor() {
    super();
    this.layout = new VerticalLayout();
    this.on(Ev.TAP, (event: TouchEvent) => this.tapped(event));
  }

  // ---- what it shows ----

  get dataProvider(): ListCollection<T> | null {
    return this.items;
  }
  set dataProvider(v: ListCollection<T> | null) {
    if (v === this.items) return;
    this.items?.off(Ev.CHANGE, this.itemsChanged, this);
    this.items = v;
    v?.on(Ev.CHANGE, this.itemsChanged, this);
    this.chosen = -1;
    this.refill();
  }

  /** The rows' class, or its name. */
  get itemRenderer(): RowClass {
    return this.cls;
  }
  set itemRenderer(v: RowClass | string) {
    const cls = typeof v === 'string' ? findClass(v) : v;
    if (typeof cls !== 'function') report(new Error(`There is no row class "${String(v)}"`), 'list');
    if (typeof cls !== 'function' || cls === this.cls) return;
    this.cls = cls as RowClass;
    this.remake();
  }

  /** The rows' layout. Without one, the rows' class chooses it. */
  get itemRendererSkinName(): string | SkinData | null {
    return this.skin;
  }
  set itemRendererSkinName(v: string | SkinData | null) {
    if (v === this.skin) return;
    this.skin = v;
    this.remake();
  }

  /**
   * Makes only the visible rows. A row gets other items while the list scrolls, so it must not keep any state about its
   * item.
   */
  get useVirtualLayout(): boolean {
    return this.virtual !== null;
  }
  set useVirtualLayout(v: boolean) {
    if (v === this.useVirtualLayout) return;
    this.clear();
    this.virtual = v ? new VirtualRows(this) : null;
    this.refill();
  }
  protected override get usedLayout(): Layout {
    return this.virtual ?? super.usedLayout;
  }

  /**
   * Shows other items. With a number for `resetScroll` the list scrolls to that row; with true it selects the same item
   * again, or the one that is now in its place. Otherwise nothing is selected, and the list doesn't scroll.
   */
  setDataArr(items: readonly T[] | null | undefined, resetScroll: boolean | number = false): void {
    const { selectedItem, selectedIndex } = this;
    if (this.items) this.items.source = items;
    else this.dataProvider = new ListCollection(items);
    if (typeof resetScroll === 'number') this.scrollToIndex(resetScroll, 0);
    else if (resetScroll && items) {
      const at = selectedItem === undefined ? -1 : items.indexOf(selectedItem);
      this.scrollToIndex(at < 0 && selectedIndex < items.length ? selectedIndex : at, 0);
    }
  }

  // ---- rows ----

  /** The row of an item, even if it is out of view. */
  rowAt(index: number): Row | undefined {
    return this.virtual ? this.virtual.rowAt(index) : this.kept[index];
  }
  get itemCount(): number {
    return this.items?.length ?? 0;
  }
  override getChildByName(name: string): DisplayObject | undefined {
    const found = super.getChildByName(name);
    const index = found || !this.virtual ? NaN : Number(/\d+$/.exec(name)?.[0] ?? NaN);
    const row = index === index ? this.rowAt(index) : undefined;
    return found ?? (row?.name === name ? row : undefined);
  }

  /** Adds a row for this item; reuses an old one if there is any. */
  takeRow(index: number): Row {
    const row = this.spare.pop() ?? this.newRow();
    if (row instanceof ItemRenderer) row.expect(this.items?.getItemAt(index));
    placeRow(row, index);
    // A row that asks for a size while it is added or filled lays out the list, which must know it by then.
    this.virtual?.rows.set(index, row);
    this.kept.push(row);
    this.addChildAt(row, this.kept.length - 1);
    this.fillRow(row, index);
    return row;
  }
  private newRow(): Row {
    const row = new this.cls();
    if (!(row instanceof UIComponent)) return row;
    if (this.skin) row.skinName = this.skin;
    row.partsMade();
    return row;
  }
  fillRow(row: Row, index: number): void {
    const selected = index === this.chosen;
    placeRow(row, index);
    // Rows may react to being selected, and must have the right item then: so deselect before the change, select after
    // it.
    if (row.selected && !selected) row.selected = false;
    guard(setData, null, [row, this.items?.getItemAt(index)], 'list row');
    if (selected) row.selected = true;
  }
  dropRow(row: Row): void {
    if (row.selected) row.selected = false;
    this.kept.splice(this.kept.indexOf(row), 1);
    this.removeChild(row);
    row.node.renderable = true;
    this.spare.push(row);
  }

  /** Takes out all rows of a list that won't be shown again. `SpareRows` gives them to another list. */
  giveUpRows(): Row[] {
    this.clear();
    return this.spare.splice(0);
  }
  /** Takes rows that another list of the same kind has given up. */
  useRows(rows: readonly Row[]): void {
    this.spare.push(...rows);
  }

  private clear(): void {
    while (this.kept.length) this.dropRow(this.kept.at(-1)!);
    this.virtual?.forget();
  }
  /** Makes the rows again, after a change of their class or layout. */
  private remake(): void {
    this.clear();
    this.spare.length = 0;
    this.refill();
  }
  private refill(): void {
    if (this.virtual) return this.virtual.refill();
    const count = this.itemCount;
    while (this.kept.length > count) this.dropRow(this.kept.at(-1)!);
    for (let i = 0; i < count; i++) {
      const row = this.kept[i];
      if (row) this.fillRow(row, i);
      else this.takeRow(i);
    }
  }

  private itemsChanged({ data: change }: GameEvent<ListChange>): void {
    if (change === 'reset') this.chosen = -1;
    this.refill();
  }

  // ---- selection ----

  get selectedIndex(): number {
    return this.chosen;
  }
  set selectedIndex(v: number) {
    v = v >= 0 && v < this.itemCount ? v : -1;
    if (v === this.chosen) return;
    const old = this.liveRow(this.chosen);
    this.chosen = v;
    if (old?.selected) old.selected = false;
    const row = this.rowAt(v);
    if (row) row.selected = true;
  }
  get selectedItem(): T | undefined {
    return this.items?.getItemAt(this.chosen);
  }
  set selectedItem(v: T | null | undefined) {
    this.selectedIndex = v === null || v === undefined ? -1 : (this.items?.getItemIndex(v) ?? -1);
  }

  private liveRow(index: number): Row | undefined {
    return this.virtual ? this.virtual.rows.get(index) : this.kept[index];
  }

  private tapped(event: TouchEvent): void {
    let row: Row | null = event.target;
    while (row && row.parent !== this) row = row.parent;
    const index = row?.itemIndex ?? -1;
    if (!row || index < 0) return;
    const changed = index !== this.chosen;
    this.selectedIndex = index;
    this.tellTap(index);
    if (changed) this.post(Ev.CHANGE);
  }
  private tellTap(index: number): void {
    const item = this.items?.getItemAt(index) as T;
    this.post(Ev.ITEM_TAP, { item, itemIndex: index, itemRenderer: this.rowAt(index) } satisfies ItemTap<T>);
  }

  // ---- scrolling ----

  /**
   * Selects a row as if it had been tapped and scrolls it into view, in `tweenTime` ms or at once. If the whole row is
   * visible already, the list only scrolls with `toTop`.
   */
  scrollToIndex(index: number, tweenTime = -1, toTop = false): void {
    if (!(index >= 0 && index < this.itemCount)) return;
    this.selectedIndex = index;
    this.settle();
    if (this.rowAt(index)) this.tellTap(index);
    const target = scrollTarget(this, index, toTop);
    if (!target) return;
    this.stopScroll();
    if (tweenTime > 0) this.scrolling = Tween.get<Group>(this).to(target as never, tweenTime, 'quadOut');
    else Object.assign(this, target);
  }
  /**
   * Scrolls down to a place, at most to the end. Rows that come into view may turn out larger than assumed, so `place`
   * is called again until all of them are measured.
   */
  scrollDownTo(place: () => number): void {
    for (let tries = 0; tries < 4; tries++) {
      this.settle();
      this.scrollV = Math.min(place(), Math.max(0, this.contentHeight - this.height));
    }
  }
  scrollToEnd(): void {
    this.scrollDownTo(() => Infinity);
  }
  /** Ends a scroll that `scrollToIndex` began. */
  stopScroll(): void {
    Tween.removeTween(this.scrolling);
    this.scrolling = null;
  }

  override childChanged(child: PlacedNode, change: Change): void {
    // A row on its way into view by a tween must be drawn before it gets there.
    if (change === 'position') child.node.renderable = true;
    super.childChanged(child, change);
  }
  protected override showContent(): void {
    super.showContent();
    if (this.virtual) this.virtual.update();
    else this.drawSeen();
  }
  /** Doesn't draw rows that are out of view. */
  private drawSeen(): void {
    if (!this.scrollEnabled || this.numChildren <= DRAWN_ALWAYS) {
      // Some may have been out of view when the list was longer.
      for (const { node } of this.children) node.renderable = true;
      return;
    }
    const { scrollH, scrollV, width, height } = this;
    for (const { node, boxX, boxY, wishedWidth, wishedHeight } of this.children) {
      const seen =
        boxX - OVERHANG < scrollH + width &&
        boxX + wishedWidth + OVERHANG > scrollH &&
        boxY - OVERHANG < scrollV + height &&
        boxY + wishedHeight + OVERHANG > scrollV;
      if (node.renderable !== seen) node.renderable = seen;
    }
  }
}

function setData(row: Row, item: unknown): void {
  row.data = item;
}
