import { DisplayObject } from '../display/DisplayObject.ts';
import type { BitmapFont } from '../res/BitmapFont.ts';
import { resources } from '../res/Resources.ts';
import { BitmapNode } from './BitmapNode.ts';
import { shareBefore, type TextAlign, type TextVerticalAlign } from './style.ts';

/**
 * A line of letters that were drawn beforehand: combat power, damage, prices. Letters that the font lacks are skipped.
 */
export class BitmapLabel extends DisplayObject {
  private wanted: string | BitmapFont | null = null;
  private loaded: BitmapFont | null = null;
  private shown = '';
  private spacing = 0;
  private alignment: TextAlign = 'left';
  private verticalAlignment: TextVerticalAlign = 'top';

  constructor(font: string | BitmapFont | null = null, text: string | number = '') {
    super(new BitmapNode());
    (this.body as BitmapNode).source = this;
    this.text = text;
    this.font = font;
  }

  /** The font's resource name, or the font itself. */
  get font(): string | BitmapFont | null {
    return this.wanted;
  }
  set font(v: string | BitmapFont | null) {
    v ||= null;
    if (v === this.wanted) return;
    this.wanted = v;
    this.load();
  }
  private load(): void {
    const { wanted } = this;
    this.use(typeof wanted === 'string' ? resources.getRes<BitmapFont>(wanted) : wanted);
    if (typeof wanted !== 'string' || this.loaded) return;
    resources.load<BitmapFont>(wanted, { type: 'font' }).then(
      (font) => this.wanted === wanted && this.use(font),
      // The resource manager has already reported the failure; the label stays empty.
      () => {},
    );
  }
  /** The font once it is there. */
  get bitmapFont(): BitmapFont | null {
    return this.loaded;
  }
  private use(font: BitmapFont | null): void {
    if (font === this.loaded) return;
    this.loaded = font;
    this.changed();
  }

  get text(): string {
    return this.shown;
  }
  set text(v: string | number | null | undefined) {
    const text = v === null || v === undefined ? '' : String(v);
    if (text === this.shown) return;
    this.shown = text;
    this.changed();
  }

  /** Additional pixels between two letters; a negative value draws them closer together. */
  get letterSpacing(): number {
    return this.spacing;
  }
  set letterSpacing(v: number) {
    this.spacing = v;
    this.changed();
  }
  get textAlign(): TextAlign {
    return this.alignment;
  }
  set textAlign(v: TextAlign) {
    this.alignment = v;
    this.resized();
  }
  get verticalAlign(): TextVerticalAlign {
    return this.verticalAlignment;
  }
  set verticalAlign(v: TextVerticalAlign) {
    this.verticalAlignment = v;
    this.resized();
  }

  override get measuredWidth(): number {
    let width = 0;
    let count = 0;
    for (const char of this.shown) {
      const found = this.loaded?.chars.get(char);
      if (!found) continue;
      width += found.advance;
      count++;
    }
    return Math.max(0, width + Math.max(0, count - 1) * this.spacing);
  }
  override get measuredHeight(): number {
    return this.loaded && this.shown ? this.loaded.lineHeight : 0;
  }
  get textX(): number {
    return shareBefore[this.alignment] * (this.width - this.measuredWidth);
  }
  get textY(): number {
    return shareBefore[this.verticalAlignment] * (this.height - this.measuredHeight);
  }

  protected override onAdded(): void {
    // The font may have been released while this label was away.
    if (this.loaded?.texture.destroyed) this.load();
  }
  protected override onRemoved(): void {
    (this.body as BitmapNode).unload();
  }

  private changed(): void {
    this.sizeChanged();
  }
  protected override resized(): void {
    (this.body as BitmapNode).changed();
  }
}
