import type { Container as Node } from 'pixi.js';
import { Dispatcher } from '../event/Dispatcher.ts';
import type { Container } from './Container.ts';
import type { Point, Rect } from './geom.ts';
import type { Place, SizeLimits } from './types.ts';

const NO_PLACE: Place = {
  left: NaN,
  right: NaN,
  top: NaN,
  bottom: NaN,
  horizontalCenter: NaN,
  verticalCenter: NaN,
  percentWidth: NaN,
  percentHeight: NaN,
};

const NO_LIMITS: SizeLimits = { minWidth: 0, maxWidth: Infinity, minHeight: 0, maxHeight: Infinity };

function turned(x: number, y: number, degrees: number): [x: number, y: number] {
  const angle = (degrees * Math.PI) / 180;
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return [x * cos - y * sin, x * sin + y * cos];
}

/**
 * What has changed about a child, for its parent's layout: its position (which only matters to a parent that is as
 * large as its children), its size, or the way it is to be placed.
 */
export type Change = 'position' | 'size' | 'place';

/**
 * A node of the renderer with a place and a size that a parent may lay out. Sizes are those of its own box, before
 * its scale: a set size wins, then the one that the parent's layout gives, then the measured one; reading one always
 * gives the final value.
 */
export abstract class PlacedNode extends Dispatcher {
  /** The node in the renderer's tree. It is `body` itself, unless a mask on a leaf needs a node around that. */
  node: Node;
  parent: Container | null = null;
  /** False for effects on a control: rows, columns and tiles leave them where they were put. */
  protected laidOut = true;

  private px = 0;
  private py = 0;
  private ax = 0;
  private ay = 0;
  private sx = 1;
  private sy = 1;
  private angle = 0;
  private setW = NaN;
  private setH = NaN;
  /** Sizes that the parent's layout gave. */
  private givenW = NaN;
  private givenH = NaN;
  private placed: Place = NO_PLACE;
  private limits: SizeLimits = NO_LIMITS;
  /** The visible part of the content, if it is cut; its corner lies at the object's origin. */
  protected clip: Rect | null = null;

  constructor(public body: Node) {
    super();
    this.node = body;
  }

  // ---- place ----

  get x(): number {
    this.parent?.settleFor(this);
    return this.px;
  }
  set x(v: number) {
    v = +v || 0;
    if (v === this.px) return;
    this.px = this.node.x = v;
    this.parent?.childChanged(this, 'position');
  }

  get y(): number {
    this.parent?.settleFor(this);
    return this.py;
  }
  set y(v: number) {
    v = +v || 0;
    if (v === this.py) return;
    this.py = this.node.y = v;
    this.parent?.childChanged(this, 'position');
  }

  /** The point of the own box, in pixels, that x and y place and that scale and rotation turn about. */
  get anchorX(): number {
    return this.ax;
  }
  set anchorX(v: number) {
    this.setAnchor(v, this.ay);
  }
  get anchorY(): number {
    return this.ay;
  }
  set anchorY(v: number) {
    this.setAnchor(this.ax, v);
  }
  setAnchor(x: number, y: number): void {
    this.ax = x;
    this.ay = y;
    this.applyScale();
    this.parent?.childChanged(this, 'place');
  }

  get scaleX(): number {
    return this.sx;
  }
  set scaleX(v: number) {
    if (v === this.sx) return;
    this.sx = v;
    this.applyScale();
    this.parent?.childChanged(this, 'size');
  }
  get scaleY(): number {
    return this.sy;
  }
  set scaleY(v: number) {
    if (v === this.sy) return;
    this.sy = v;
    this.applyScale();
    this.parent?.childChanged(this, 'size');
  }
  /** Both scales at once. */
  get scale(): number {
    return this.sx;
  }
  set scale(v: number) {
    this.scaleX = v;
    this.scaleY = v;
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this.angle;
  }
  set rotation(v: number) {
    this.angle = this.node.angle = v;
  }

  get alpha(): number {
    return this.node.alpha;
  }
  set alpha(v: number) {
    this.node.alpha = v;
  }

  get visible(): boolean {
    return this.node.visible;
  }
  set visible(v: boolean) {
    this.node.visible = !!v;
  }

  /** False keeps it out of its group's layout and size. */
  get inLayout(): boolean {
    return this.laidOut;
  }
  set inLayout(v: boolean) {
    if (v === this.laidOut) return;
    this.laidOut = v;
    this.parent?.childChanged(this, 'size');
  }

  // ---- size ----

  get width(): number {
    const fixed = this.fixedWidth;
    return this.limitW(fixed === fixed ? fixed : this.measuredWidth);
  }
  /** NaN gives the size back to layout and content. */
  set width(v: number) {
    if (Object.is(v, this.setW)) return;
    this.setW = v;
    this.sizeChanged();
  }

  get height(): number {
    const fixed = this.fixedHeight;
    return this.limitH(fixed === fixed ? fixed : this.measuredHeight);
  }
  set height(v: number) {
    if (Object.is(v, this.setH)) return;
    this.setH = v;
    this.sizeChanged();
  }

  /** The size of the content alone. */
  get measuredWidth(): number {
    return 0;
  }
  get measuredHeight(): number {
    return 0;
  }

  /** The size that the object asks of a layout: the set one, else the measured one. */
  get wishedWidth(): number {
    return this.limitW(this.setW === this.setW ? this.setW : this.measuredWidth);
  }
  get wishedHeight(): number {
    return this.limitH(this.setH === this.setH ? this.setH : this.measuredHeight);
  }
  get hasSetWidth(): boolean {
    return this.setW === this.setW;
  }
  get hasSetHeight(): boolean {
    return this.setH === this.setH;
  }

  /** The width that is fixed from outside, if any: what a text wraps at and a column stretches to. */
  protected get fixedWidth(): number {
    if (this.setW === this.setW) return this.setW;
    this.parent?.settleWidths(this);
    return this.givenW;
  }
  protected get fixedHeight(): number {
    if (this.setH === this.setH) return this.setH;
    this.parent?.settleHeights(this);
    return this.givenH;
  }

  /** For layouts: the size that this child gets; NaN leaves it its own. */
  giveWidth(v: number): void {
    if (Object.is(v, this.givenW)) return;
    this.givenW = v;
    if (!this.hasSetWidth) this.resized();
  }
  giveHeight(v: number): void {
    if (Object.is(v, this.givenH)) return;
    this.givenH = v;
    if (!this.hasSetHeight) this.resized();
  }

  /** For layouts: puts the box's left top corner there; NaN leaves that coordinate alone. */
  moveBox(left: number, top: number): void {
    const { sx, sy } = this;
    const x = left + (sx >= 0 ? this.ax * sx : (this.ax - this.width) * sx);
    const y = top + (sy >= 0 ? this.ay * sy : (this.ay - this.height) * sy);
    if (x === x && x !== this.px) this.px = this.node.x = x;
    if (y === y && y !== this.py) this.py = this.node.y = y;
  }
  /** The box's corner in the parent, for a child that no layout moves. */
  get boxX(): number {
    return this.px - (this.sx >= 0 ? this.ax * this.sx : (this.ax - this.wishedWidth) * this.sx);
  }
  get boxY(): number {
    return this.py - (this.sy >= 0 ? this.ay * this.sy : (this.ay - this.wishedHeight) * this.sy);
  }

  /** The set size changed, or the content's. */
  protected sizeChanged(): void {
    this.resized();
    this.parent?.childChanged(this, 'size');
  }

  /** Brings what is drawn to the present size. */
  protected resized(): void {}

  private limitW(v: number): number {
    const { minWidth, maxWidth } = this.limits;
    return v < minWidth ? minWidth : v > maxWidth ? maxWidth : v;
  }
  private limitH(v: number): number {
    const { minHeight, maxHeight } = this.limits;
    return v < minHeight ? minHeight : v > maxHeight ? maxHeight : v;
  }
  get minWidth(): number {
    return this.limits.minWidth;
  }
  set minWidth(v: number) {
    this.limitSize('minWidth', v);
  }
  get maxWidth(): number {
    return this.limits.maxWidth;
  }
  set maxWidth(v: number) {
    this.limitSize('maxWidth', v);
  }
  get minHeight(): number {
    return this.limits.minHeight;
  }
  set minHeight(v: number) {
    this.limitSize('minHeight', v);
  }
  get maxHeight(): number {
    return this.limits.maxHeight;
  }
  set maxHeight(v: number) {
    this.limitSize('maxHeight', v);
  }
  private limitSize(key: keyof SizeLimits, v: number): void {
    if (this.limits[key] === v) return;
    if (this.limits === NO_LIMITS) this.limits = { ...NO_LIMITS };
    this.limits[key] = v;
    this.sizeChanged();
  }

  // ---- how a group places it ----

  get place(): Readonly<Place> {
    return this.placed;
  }
  /** Whether the object's edges, its middle or a percentage were set. */
  get isPlaced(): boolean {
    return this.placed !== NO_PLACE;
  }
  private setPlace(key: keyof Place, v: number | null | undefined): void {
    const value = v ?? NaN;
    if (Object.is(this.placed[key], value)) return;
    if (this.placed === NO_PLACE) this.placed = { ...NO_PLACE };
    this.placed[key] = value;
    this.parent?.childChanged(this, 'place');
  }
  get left(): number {
    return this.placed.left;
  }
  set left(v: number) {
    this.setPlace('left', v);
  }
  get right(): number {
    return this.placed.right;
  }
  set right(v: number) {
    this.setPlace('right', v);
  }
  get top(): number {
    return this.placed.top;
  }
  set top(v: number) {
    this.setPlace('top', v);
  }
  get bottom(): number {
    return this.placed.bottom;
  }
  set bottom(v: number) {
    this.setPlace('bottom', v);
  }
  get horizontalCenter(): number {
    return this.placed.horizontalCenter;
  }
  set horizontalCenter(v: number) {
    this.setPlace('horizontalCenter', v);
  }
  get verticalCenter(): number {
    return this.placed.verticalCenter;
  }
  set verticalCenter(v: number) {
    this.setPlace('verticalCenter', v);
  }
  get percentWidth(): number {
    return this.placed.percentWidth;
  }
  set percentWidth(v: number) {
    this.setPlace('percentWidth', v);
  }
  get percentHeight(): number {
    return this.placed.percentHeight;
  }
  set percentHeight(v: number) {
    this.setPlace('percentHeight', v);
  }

  // ---- coordinates ----

  /** Applies scale and anchor to the drawn node. `fitX` and `fitY` stretch a picture to the object's size. */
  protected applyScale(fitX = 1, fitY = 1): void {
    const { node, body } = this;
    const x = this.ax + (this.clip?.x ?? 0);
    const y = this.ay + (this.clip?.y ?? 0);
    if (node !== body) {
      node.scale.set(this.sx, this.sy);
      node.pivot.set(x, y);
      body.scale.set(fitX, fitY);
    } else {
      node.scale.set(this.sx * fitX, this.sy * fitY);
      node.pivot.set(x / fitX, y / fitY);
    }
  }

  /** From the parent's coordinates to the own ones. */
  inward(p: Point): Point {
    let x = p.x - this.px;
    let y = p.y - this.py;
    if (this.angle) [x, y] = turned(x, y, -this.angle);
    return {
      x: (this.sx ? x / this.sx : 0) + this.ax + (this.clip?.x ?? 0),
      y: (this.sy ? y / this.sy : 0) + this.ay + (this.clip?.y ?? 0),
    };
  }

  globalToLocal(x: number, y: number): Point {
    this.parent?.settleFor(this);
    return this.inward(this.parent ? this.parent.globalToLocal(x, y) : { x, y });
  }

  localToGlobal(x = 0, y = 0): Point {
    this.parent?.settleFor(this);
    x = (x - this.ax - (this.clip?.x ?? 0)) * this.sx;
    y = (y - this.ay - (this.clip?.y ?? 0)) * this.sy;
    if (this.angle) [x, y] = turned(x, y, this.angle);
    x += this.px;
    y += this.py;
    return this.parent ? this.parent.localToGlobal(x, y) : { x, y };
  }
}
