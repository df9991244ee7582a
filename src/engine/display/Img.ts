import { NineSliceSprite, Sprite, Texture } from 'pixi.js';
import { assets } from '../res/assets.ts';
import { isPlaceholder } from '../res/Pictures.ts';
import { DisplayObject } from './DisplayObject.ts';
import { opaqueAt } from './pixels.ts';
import { Ev } from './types.ts';

export type Grid = readonly [x: number, y: number, width: number, height: number];

const usable = (t: Texture | null): t is Texture => !!t && !t.destroyed && !!t.source && !t.source.destroyed;

/**
 * A picture by resource name, address or texture. It has its natural size unless one is set or a layout stretches
 * it; with a grid only the middle of the picture stretches.
 */
export class Img extends DisplayObject {
  /** Takes touches only where the picture is opaque. */
  pixelHit = false;
  private wanted: string | Texture | null = null;
  private shown: Texture | null = null;
  /** The name of the picture that is registered with `assets` as in use by this object. */
  private signed: string | null = null;
  private slices: Grid | null = null;
  /** Only the newest request for a picture counts. */
  private requests = 0;

  constructor(source: string | Texture | null = null, grid: Grid | null = null) {
    super(grid ? new NineSliceSprite({ texture: Texture.EMPTY }) : new Sprite());
    this.slices = grid;
    this.touchEnabled = true;
    if (source) this.source = source;
  }

  get source(): string | Texture | null {
    return this.wanted;
  }
  set source(v: string | Texture | null) {
    v ||= null;
    if (v === this.wanted) return;
    this.wanted = v;
    this.sign();
    this.load();
  }

  /** The picture that is drawn now; null while it loads. */
  get texture(): Texture | null {
    return this.shown;
  }

  get grid(): Grid | null {
    return this.slices;
  }
  set grid(v: Grid | null) {
    if (v === this.slices) return;
    const swap = !v !== !this.slices;
    this.slices = v;
    const look = { texture: Texture.EMPTY, tint: this.tint };
    if (swap) this.swapBody(v ? new NineSliceSprite(look) : new Sprite(look));
    this.draw();
  }

  get tint(): number {
    return (this.body as Sprite).tint as number;
  }
  set tint(v: number) {
    (this.body as Sprite).tint = v;
  }

  override get measuredWidth(): number {
    return this.shown?.width ?? 0;
  }
  override get measuredHeight(): number {
    return this.shown?.height ?? 0;
  }

  /** With `keep` the present picture stays until the next one is there. */
  private load(keep = false): void {
    const { wanted } = this;
    const request = ++this.requests;
    if (typeof wanted !== 'string') {
      this.show(wanted);
      return;
    }
    let answered = false;
    const isNewest = (): boolean => request === this.requests;
    const show = (content: Texture | null): void => {
      answered = true;
      if (isNewest()) this.show(content);
    };
    // Off the stage, nothing has to wait for a late picture: `onAdded` requests it again.
    assets.getAsset(wanted, show, (again) => isNewest() && (!again || !!this.stage));
    // While the new picture loads the old one must not be shown.
    if (!answered && !keep && isNewest()) this.show(null);
  }

  private show(texture: Texture | null): void {
    if (texture === this.shown) return;
    const { measuredWidth, measuredHeight } = this;
    this.shown = texture;
    this.draw();
    if (measuredWidth !== this.measuredWidth || measuredHeight !== this.measuredHeight) this.sizeChanged();
    if (texture) this.post(Ev.COMPLETE);
  }

  private draw(): void {
    const texture = this.shown ?? Texture.EMPTY;
    const body = this.body as Sprite | NineSliceSprite;
    body.texture = texture;
    if (this.slices && body instanceof NineSliceSprite) {
      const [x, y, w, h] = this.slices;
      body.leftWidth = x;
      body.topHeight = y;
      body.rightWidth = Math.max(0, texture.width - x - w);
      body.bottomHeight = Math.max(0, texture.height - y - h);
    }
    this.applyScale();
  }

  protected override resized(): void {
    this.applyScale();
  }

  protected override applyScale(): void {
    const { shown, body } = this;
    if (!shown) return super.applyScale();
    const { width, height } = this;
    if (body instanceof NineSliceSprite) {
      body.width = width;
      body.height = height;
      super.applyScale();
    } else {
      super.applyScale(width / shown.width || 1e-6, height / shown.height || 1e-6);
    }
  }

  /**
   * Registers the wanted picture as in use, and the former one as no longer in use. The former name has to be
   * remembered for that, because views also change pictures while they leave the stage.
   */
  private sign(): void {
    const { signed } = this;
    const name = this.stage && typeof this.wanted === 'string' ? this.wanted : null;
    if (name === signed) return;
    this.signed = name;
    if (signed) assets.use(signed, this, false);
    if (name) assets.use(name, this, true);
  }
  protected override onAdded(): void {
    this.sign();
    // The picture may have been released while this object was away; it can still be drawn, so nothing flickers.
    // One that could not be had may be there now.
    if (this.wanted && this.shown && (!usable(this.shown) || isPlaceholder(this.shown))) this.load(true);
  }
  protected override onRemoved(): void {
    this.sign();
  }

  protected override covers(x: number, y: number): boolean {
    if (!super.covers(x, y)) return false;
    const { shown } = this;
    if (!this.pixelHit || !shown) return true;
    return opaqueAt(shown, (x / this.width) * shown.width, (y / this.height) * shown.height);
  }
}
