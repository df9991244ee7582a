import { DisplayObject } from '../display/DisplayObject.ts';
import type { Texture } from 'pixi.js';
import { BitmapNode } from './BitmapNode.ts';
import { shareBefore, type TextAlign, type TextVerticalAlign } from './style.ts';

/** Letters that were drawn beforehand, as the resource manager loads them. */
export interface LetterPictures {
  readonly lineHeight: number;
  readonly chars: ReadonlyMap<string, { texture: Texture; x: number; y: number; advance: number }>;
}

type FontSource = (name: string, callback: (font: LetterPictures | null) => void) => void;

let fontSource: FontSource = (_name, callback) => callback(null);

/** Where number fonts come from by name; the resource manager puts itself in here, as it does for pictures. */
export function setFontSource(source: FontSource): void {
  fontSource = source;
}

/** A line of letters that were drawn beforehand: combat power, damage, prices. Letters that the font lacks are skipped. */
export class BitmapLabel extends DisplayObject {
  private wanted: string | LetterPictures | null = null;
  private loaded: LetterPictures | null = null;
  private shown = '';
  private spacing = 0;
  private alignment: TextAlign = 'left';
  private verticalAlignment: TextVerticalAlign = 'top';

  constructor(font: string | LetterPictures | null = null, text: string | number = '') {
    super(new BitmapNode());
    (this.body as BitmapNode).source = this;
    this.text = text;
    this.font = font;
  }

  /** The font's resource name, or the font itself. */
  get font(): string | LetterPictures | null {
    return this.wanted;
  }
  set font(v: string | LetterPictures | null) {
    v ||= null;
    if (v === this.wanted) return;
    this.wanted = v;
    this.use(typeof v === 'string' ? null : v);
    if (typeof v !== 'string') return;
    fontSource(v, (font) => {
      if (this.wanted === v) this.use(font);
    });
  }
  /** The font once it is there. */
  get bitmapFont(): LetterPictures | null {
    return this.loaded;
  }
  private use(font: LetterPictures | null): void {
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

  /** Between letters; negative draws them closer. */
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
