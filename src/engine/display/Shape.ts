import { Graphics } from 'pixi.js';
import { DisplayObject } from './DisplayObject.ts';

const RAD = Math.PI / 180;

/** Plain areas of colour: dimming, masks, cooling pies, warning areas. Each call adds to what is drawn. */
export class Shape extends DisplayObject {
  private reachX = 0;
  private reachY = 0;

  constructor() {
    super(new Graphics());
  }
  private get pen(): Graphics {
    return this.body as Graphics;
  }

  clear(): this {
    this.pen.clear();
    this.reachX = this.reachY = 0;
    return this;
  }

  fillRect(x: number, y: number, width: number, height: number, color = 0, alpha = 1, radius = 0): this {
    if (width <= 0 || height <= 0) return this;
    if (radius) this.pen.roundRect(x, y, width, height, radius);
    else this.pen.rect(x, y, width, height);
    this.pen.fill({ color, alpha });
    return this.reach(x + width, y + height);
  }

  fillEllipse(x: number, y: number, radiusX: number, radiusY = radiusX, color = 0, alpha = 1): this {
    this.pen.ellipse(x, y, radiusX, radiusY).fill({ color, alpha });
    return this.reach(x + radiusX, y + radiusY);
  }

  /** A sector from one angle to another, in degrees clockwise with 0 to the right. */
  fillPie(x: number, y: number, radius: number, from: number, to: number, color = 0, alpha = 1): this {
    if (to - from >= 360) return this.fillEllipse(x, y, radius, radius, color, alpha);
    if (to <= from) return this;
    this.pen
      .moveTo(x, y)
      .arc(x, y, radius, from * RAD, to * RAD)
      .lineTo(x, y)
      .closePath()
      .fill({ color, alpha });
    return this.reach(x + radius, y + radius);
  }

  /** A line through the points [x, y, x, y, ...]. */
  line(points: readonly number[], width: number, color = 0, alpha = 1): this {
    this.pen.moveTo(points[0]!, points[1]!);
    for (let i = 2; i < points.length; i += 2) this.pen.lineTo(points[i]!, points[i + 1]!);
    this.pen.stroke({ width, color, alpha });
    for (let i = 0; i < points.length; i += 2) this.reach(points[i]!, points[i + 1]!);
    return this;
  }

  private reach(x: number, y: number): this {
    if (x <= this.reachX && y <= this.reachY) return this;
    this.reachX = Math.max(this.reachX, x);
    this.reachY = Math.max(this.reachY, y);
    this.sizeChanged();
    return this;
  }
  override get measuredWidth(): number {
    return this.reachX;
  }
  override get measuredHeight(): number {
    return this.reachY;
  }

  protected override covers(x: number, y: number): boolean {
    return this.pen.containsPoint({ x, y });
  }
}

/** A filled rectangle, as the dimming behind popups and the side masks are. */
export const createShape = (width: number, height: number, color = 0, alpha = 1): Shape =>
  new Shape().fillRect(0, 0, width, height, color, alpha);
