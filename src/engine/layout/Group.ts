import { Container } from '../display/Container.ts';
import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Change, PlacedNode } from '../display/PlacedNode.ts';
import type { Rect } from '../display/geom.ts';
import { report } from '../event/guard.ts';
import { Ev } from '../display/types.ts';
import { edgeLayout } from './EdgeLayout.ts';
import type { Layout } from './Layout.ts';
import { FlowLayout } from './rows.ts';

/** Groups with something to lay out before the next frame is drawn. */
const pending = new Set<Group>();

/** Lays out what changed since the last frame; what is off the stage waits until its size is read or it is added. */
export function layoutPending(): void {
  let steps = 0;
  for (const group of pending) {
    // A handler that changes sizes in turn adds to the set, which this loop then reaches too.
    pending.delete(group);
    if (group.stage) group.settle();
    if (++steps < MOST_STEPS) continue;
    pending.clear();
    report(new Error('Sizes that depend on each other never settle'), 'layout');
  }
}
const MOST_STEPS = 20_000;

/**
 * A container that places its children: by their edges and middles, or one after the other with a layout. It lays
 * out once a frame, only what changed, and at once when somebody reads a place or a size.
 */
export class Group extends Container {
  /** Lets touches through where no child is. */
  touchThrough = false;
  private arrangement: Layout | null = null;
  private widthsStale = false;
  private stale = false;
  private measuredW = NaN;
  private measuredH = NaN;
  /** Whether the measured size was read since the content last changed. */
  private wasMeasured = false;
  private canScroll = false;
  private fromX = 0;
  private fromY = 0;
  private lastW = NaN;
  private lastH = NaN;

  constructor() {
    super();
    this.touchEnabled = true;
  }

  /** A row, column or tiles; null places the children by their edges. */
  get layout(): Layout | null {
    return this.arrangement;
  }
  set layout(v: Layout | null) {
    if (v === this.arrangement) return;
    if (this.arrangement instanceof FlowLayout) this.arrangement.group = null;
    this.arrangement = v;
    if (v instanceof FlowLayout) v.group = this;
    this.layoutChanged();
  }

  /** The children that follow one another in rows, columns and tiles. */
  get flow(): readonly DisplayObject[] {
    const { children } = this;
    return children.every((c) => c.inLayout) ? children : children.filter((c) => c.inLayout);
  }

  /** The layout in use. Lists that make only the visible rows have one of their own. */
  protected get usedLayout(): Layout {
    return this.arrangement ?? edgeLayout;
  }

  // ---- what changed ----

  /** Everything about the children may have changed. */
  layoutChanged(): void {
    this.widthsStale = this.stale = true;
    if (this.stage) pending.add(this);
    this.contentChanged();
  }

  override childChanged(_child: PlacedNode, change: Change): void {
    if (change !== 'position') this.layoutChanged();
    else if (!this.arrangement) this.contentChanged();
  }
  protected override childrenChanged(): void {
    this.layoutChanged();
  }

  /**
   * The measured size may have changed. The parent only learns of it if it has read the size, and if that isn't fixed.
   */
  private contentChanged(): void {
    this.measuredW = this.measuredH = NaN;
    if (!this.wasMeasured) return;
    this.wasMeasured = false;
    if (!this.hasSetWidth || !this.hasSetHeight) this.parent?.childChanged(this, 'size');
  }

  protected override resized(): void {
    this.widthsStale = this.stale = true;
    // Texts inside may wrap at another place now.
    if (!this.hasSetHeight) this.measuredH = NaN;
    if (this.stage) pending.add(this);
  }

  protected override onAdded(): void {
    if (this.stale) pending.add(this);
  }

  // ---- sizes ----

  override get measuredWidth(): number {
    this.wasMeasured = true;
    if (this.measuredW !== this.measuredW) this.measuredW = this.usedLayout.measureWidth(this);
    return this.measuredW;
  }
  override get measuredHeight(): number {
    this.wasMeasured = true;
    this.spread();
    if (this.measuredH !== this.measuredH) this.measuredH = this.usedLayout.measureHeight(this);
    return this.measuredH;
  }

  /**
   * Whether the layout decides about this child. Reading the place or size of any other child never causes a layout.
   */
  private rules(child: PlacedNode): boolean {
    return child.isPlaced || this.usedLayout !== edgeLayout;
  }
  override settleFor(child: PlacedNode): void {
    if (this.stale && this.rules(child)) this.settle();
  }
  override settleWidths(child: PlacedNode): void {
    if (this.widthsStale && this.rules(child)) this.spread();
  }
  override settleHeights(child: PlacedNode): void {
    if (this.stale && this.rules(child)) this.settle();
  }

  /** Gives the children their widths. */
  private spread(): void {
    if (!this.widthsStale) return;
    this.widthsStale = false;
    this.usedLayout.giveWidths(this, this.width);
  }

  /** Lays the children out now, when anything is pending. */
  settle(): void {
    if (!this.stale) return;
    this.stale = false;
    pending.delete(this);
    this.spread();
    const { width, height } = this;
    this.usedLayout.arrange(this, width, height);
    if (this.canScroll) this.showContent();
    if (width === this.lastW && height === this.lastH) return;
    this.lastW = width;
    this.lastH = height;
    this.post(Ev.RESIZE);
  }

  // ---- scrolling: a scroller switches it on for its viewport ----

  get contentWidth(): number {
    return this.usedLayout.wraps ? Math.min(this.measuredWidth, this.width) : this.measuredWidth;
  }
  get contentHeight(): number {
    return this.measuredHeight;
  }

  get scrollEnabled(): boolean {
    return this.canScroll;
  }
  set scrollEnabled(v: boolean) {
    if (v === this.canScroll) return;
    this.canScroll = v;
    // As a render group of its own, the content moves by changing one matrix. Otherwise each scroll step would rebuild
    // the drawing of everything on the screen.
    if (v) this.drawApart();
    this.showContent();
  }
  get scrollH(): number {
    return this.fromX;
  }
  set scrollH(v: number) {
    if (v === this.fromX) return;
    this.fromX = v;
    this.scrolled();
  }
  get scrollV(): number {
    return this.fromY;
  }
  set scrollV(v: number) {
    if (v === this.fromY) return;
    this.fromY = v;
    this.scrolled();
  }

  /** Called after each scroll step, whatever has caused it; set by the scroller around this group. */
  onScroll: (() => void) | null = null;
  private scrolled(): void {
    if (this.canScroll) this.showContent();
    this.onScroll?.();
  }
  /** Shows the part of the content that is scrolled to; all of it when scrolling is off. */
  protected showContent(): void {
    const { canScroll, fromX, fromY, width, height } = this;
    // Only whole pixels of the screen: between two of them letters blur.
    const grain = this.stage?.pixelScale || 1;
    const x = Math.round(fromX * grain) / grain;
    const y = Math.round(fromY * grain) / grain;
    this.scrollRect = canScroll ? { x, y, width, height } : null;
  }

  // ---- touches ----

  override hit(parentX: number, parentY: number): DisplayObject | null {
    const target = super.hit(parentX, parentY);
    if (target || this.touchThrough) return target;
    if (!this.visible || !this.touchEnabled || this.hitArea || !this.scaleX || !this.scaleY) return null;
    const p = this.inward({ x: parentX, y: parentY });
    const { x, y } = this.scrollRect ?? ORIGIN;
    return p.x >= x && p.y >= y && p.x < x + this.width && p.y < y + this.height ? this : null;
  }
}

const ORIGIN: Pick<Rect, 'x' | 'y'> = { x: 0, y: 0 };
