/*
 * Places children one after the other, in a row or a column, and holds the paddings and alignments
 * that tiles use too. A group first asks for the width, gives widths, then asks for the height and
 * arranges. Along the line, children with a percentage share what the others and the gaps leave;
 * across it each child is sized and aligned by itself. Setters don't move anything: they mark the
 * group through `layoutChanged`.
 */
import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Group } from './Group.ts';
import type { Layout } from './Layout.ts';

export type HorizontalAlign = 'left' | 'center' | 'right' | 'justify';
export type VerticalAlign = 'top' | 'middle' | 'bottom' | 'justify';

/**
 * The part of the free room that goes before a child. `justify` has 0, since a stretched child
 * starts at the edge.
 */
const shares: Record<HorizontalAlign | VerticalAlign, number> = {
  left: 0,
  top: 0,
  justify: 0,
  center: 0.5,
  middle: 0.5,
  right: 1,
  bottom: 1,
};

/**
 * The paddings and alignments of all layouts that place one child after the other. Each change lays the group out anew.
 */
export abstract class FlowLayout implements Layout {
  /**
   * Set and cleared by `Group.layout`. There is room for one group only, so a layout object must
   * not be shared: its changes would reach just the group that took it last.
   */
  group: Group | null = null;
  private readonly values = {
    paddingLeft: 0,
    paddingRight: 0,
    paddingTop: 0,
    paddingBottom: 0,
    horizontalAlign: 'left' as HorizontalAlign,
    verticalAlign: 'top' as VerticalAlign,
  };
  protected set<K extends keyof FlowLayout['values']>(key: K, value: FlowLayout['values'][K]): void {
    // An equal value must not make the group stale, or it would be laid out again for nothing.
    if (this.values[key] === value) return;
    this.values[key] = value;
    this.group?.layoutChanged();
  }
  get paddingLeft(): number {
    return this.values.paddingLeft;
  }
  set paddingLeft(v: number) {
    this.set('paddingLeft', v);
  }
  get paddingRight(): number {
    return this.values.paddingRight;
  }
  set paddingRight(v: number) {
    this.set('paddingRight', v);
  }
  get paddingTop(): number {
    return this.values.paddingTop;
  }
  set paddingTop(v: number) {
    this.set('paddingTop', v);
  }
  get paddingBottom(): number {
    return this.values.paddingBottom;
  }
  set paddingBottom(v: number) {
    this.set('paddingBottom', v);
  }
  set padding(v: number) {
    // Runs four setters, which may mark the group up to four times; the layout itself still
    // happens once, later.
    this.paddingLeft = this.paddingRight = this.paddingTop = this.paddingBottom = v;
  }
  get horizontalAlign(): HorizontalAlign {
    return this.values.horizontalAlign;
  }
  set horizontalAlign(v: HorizontalAlign) {
    this.set('horizontalAlign', v);
  }
  get verticalAlign(): VerticalAlign {
    return this.values.verticalAlign;
  }
  set verticalAlign(v: VerticalAlign) {
    this.set('verticalAlign', v);
  }

  abstract measureWidth(group: Group): number;
  abstract giveWidths(group: Group, width: number): void;
  abstract measureHeight(group: Group): number;
  abstract arrange(group: Group, width: number, height: number): void;
}

/** A row or a column, with a gap between the children that may be negative. */
abstract class LineLayout extends FlowLayout {
  private space = 6;
  get gap(): number {
    return this.space;
  }
  set gap(v: number) {
    if (v === this.space) return;
    this.space = v;
    this.group?.layoutChanged();
  }

  protected gaps(group: Group): number {
    // An empty group has no gaps rather than minus one.
    return Math.max(0, group.flow.length - 1) * this.space;
  }

  /** Shares the room that is left among the children whose size is a percentage. */
  protected share(kids: readonly DisplayObject[], room: number, axis: Axis): void {
    let percents = 0;
    for (const c of kids) {
      const p = c.place[axis.percent];
      if (p === p) percents += p;
      else room -= c[axis.wished] * Math.abs(c[axis.scale]);
    }
    // Percentages below 100 in sum leave room empty, those above are scaled down to fit. With 150
    // left, two children of 50 get 75 each; a single one of 50 also gets 75, and two of 100 get 75
    // each.
    const unit = Math.max(0, room) / Math.max(percents, 100);
    for (const c of kids) {
      const p = c.place[axis.percent];
      // The size is in the child's own scale: a share of 75 at scale 0.5 becomes 150. A scale of 0
      // gives NaN instead of a division by zero.
      const size = p === p && c[axis.scale] ? (p * unit) / Math.abs(c[axis.scale]) : NaN;
      // Compares the object itself, so callers must pass `AXIS.x` or `AXIS.y` and not a copy.
      if (axis === AXIS.x) c.giveWidth(size);
      else c.giveHeight(size);
    }
  }
}

interface Axis {
  percent: 'percentWidth' | 'percentHeight';
  wished: 'wishedWidth' | 'wishedHeight';
  scale: 'scaleX' | 'scaleY';
}
const AXIS = {
  x: { percent: 'percentWidth', wished: 'wishedWidth', scale: 'scaleX' } as Axis,
  y: { percent: 'percentHeight', wished: 'wishedHeight', scale: 'scaleY' } as Axis,
};

/** The size across the line: the whole room, a part of it, or the child's own. */
function crossSize(justify: boolean, percent: number, room: number, scale: number): number {
  // NaN leaves the child its own size. `justify` overrides the percentage.
  if (!scale || (!justify && percent !== percent)) return NaN;
  // Half of a room of 80 at scale 2 is 40 on the parent, thus 20 for the child.
  return ((justify ? 1 : percent / 100) * Math.max(0, room)) / Math.abs(scale);
}

export class VerticalLayout extends LineLayout {
  measureWidth(group: Group): number {
    let most = 0;
    for (const c of group.flow) most = Math.max(most, c.wishedWidth * Math.abs(c.scaleX));
    return most + this.paddingLeft + this.paddingRight;
  }
  giveWidths(group: Group, width: number): void {
    const room = width - this.paddingLeft - this.paddingRight;
    const justify = this.horizontalAlign === 'justify';
    for (const c of group.flow) c.giveWidth(crossSize(justify, c.place.percentWidth, room, c.scaleX));
  }
  measureHeight(group: Group): number {
    let sum = this.gaps(group);
    // Heights may depend on the widths given, so `Group.measuredHeight` spreads the widths before
    // it calls this.
    for (const c of group.flow) sum += c.wishedHeight * Math.abs(c.scaleY);
    return sum + this.paddingTop + this.paddingBottom;
  }
  arrange(group: Group, width: number, height: number): void {
    const room = height - this.paddingTop - this.paddingBottom - this.gaps(group);
    // Must come before the sum below, which reads the heights that are given here.
    this.share(group.flow, room, AXIS.y);
    let used = 0;
    for (const c of group.flow) used += c.height * Math.abs(c.scaleY);
    // The gaps are already taken from `room`. Children that need more than it start at the top
    // padding and run over the end.
    let y = this.paddingTop + Math.round(Math.max(0, room - used) * shares[this.verticalAlign]);
    const inner = width - this.paddingLeft - this.paddingRight;
    for (const c of group.flow) {
      const w = c.width * Math.abs(c.scaleX);
      // Unlike the room along the line, this difference may be negative: a centered child of 70 in
      // 50 starts at -10 and sticks out at both sides.
      c.moveBox(this.paddingLeft + Math.round((inner - w) * shares[this.horizontalAlign]), y);
      y += c.height * Math.abs(c.scaleY) + this.gap;
    }
  }
}

export class HorizontalLayout extends LineLayout {
  measureWidth(group: Group): number {
    let sum = this.gaps(group);
    for (const c of group.flow) sum += c.wishedWidth * Math.abs(c.scaleX);
    return sum + this.paddingLeft + this.paddingRight;
  }
  giveWidths(group: Group, width: number): void {
    // Widths are shared here and not in `arrange`, because the heights of wrapping children count
    // only after they have them.
    this.share(group.flow, width - this.paddingLeft - this.paddingRight - this.gaps(group), AXIS.x);
  }
  measureHeight(group: Group): number {
    let most = 0;
    for (const c of group.flow) most = Math.max(most, c.wishedHeight * Math.abs(c.scaleY));
    return most + this.paddingTop + this.paddingBottom;
  }
  arrange(group: Group, width: number, height: number): void {
    const inner = height - this.paddingTop - this.paddingBottom;
    const justify = this.verticalAlign === 'justify';
    // Starts with the gaps, so a negative gap leaves more room free.
    let used = this.gaps(group);
    for (const c of group.flow) {
      c.giveHeight(crossSize(justify, c.place.percentHeight, inner, c.scaleY));
      // Reading a child's size here starts no second layout, since `Group.settle` clears its stale
      // mark before it arranges.
      used += c.width * Math.abs(c.scaleX);
    }
    const free = Math.max(0, width - this.paddingLeft - this.paddingRight - used);
    let x = this.paddingLeft + Math.round(free * shares[this.horizontalAlign]);
    for (const c of group.flow) {
      const h = c.height * Math.abs(c.scaleY);
      c.moveBox(x, this.paddingTop + Math.round((inner - h) * shares[this.verticalAlign]));
      // The step uses the unrounded width, so only the start of the row is sure to be a whole
      // number.
      x += c.width * Math.abs(c.scaleX) + this.gap;
    }
  }
}
