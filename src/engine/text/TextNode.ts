import { BASELINE } from './GlyphPainter.ts';
import { type GlyphList, type Glyphs, isPicture } from './Glyphs.ts';
import { LetterNode } from './LetterNode.ts';
import type { Letters } from './Letters.ts';
import { type Pen, strokeColourOf } from './style.ts';
import type { Glyph, Line, TextLayout } from './TextLayout.ts';

/** How far a line under the text lies below the letters' base line, for size 1. */
const UNDER = 0.1;

/** What is asked of a label when it is drawn. */
export interface TextSource {
  readonly textLayout: TextLayout;
  /** Where a line begins in the label's box. */
  lineX(line: number): number;
  readonly textY: number;
  readonly width: number;
  readonly height: number;
}

/** A label's place in the renderer's tree. It holds nothing but the way back to the label. */
export class TextNode extends LetterNode {
  source!: TextSource;

  /** All outlines come first: each would cut into the letter before it otherwise. */
  compose(letters: Letters, glyphs: Glyphs): void {
    const { textLayout: layout } = this.source;
    if (layout.glyphs.some((glyph) => glyph.pen.stroke > 0)) this.layer(letters, glyphs, layout, true);
    this.layer(letters, glyphs, layout, false);
  }

  private layer(letters: Letters, glyphs: Glyphs, layout: TextLayout, outline: boolean): void {
    const { source } = this;
    const { scale } = glyphs;
    const top = source.textY;
    let pen: Pen | null = null;
    let list: GlyphList | null = null;
    let tint = 0;
    layout.lines.forEach((line, row) => {
      const left = source.lineX(row);
      const middle = top + line.y + line.height / 2;
      for (let i = line.first; i < line.end; i++) {
        const glyph = layout.glyphs[i]!;
        if (glyph.pen !== pen || i === line.first) {
          pen = glyph.pen;
          tint = outline ? strokeColourOf(pen) : pen.textColor;
          list = outline && !pen.stroke ? null : glyphs.list(pen, outline);
          if (list && pen.underline) this.underline(letters, glyphs, line, i, left, middle, tint, outline);
        }
        if (!list || glyph.char === ' ' || glyph.char === '\u3000') continue;
        const picture = isPicture(glyph.char);
        if (picture && outline) continue;
        const from = picture ? glyphs.list(glyph.pen, false, true) : list;
        const place = glyphs.place(from, glyph.char);
        if (!place) {
          letters.unfinished = true;
          continue;
        }
        letters.hold(place, from.pages);
        // On whole device pixels a letter looks as it was drawn.
        const x = Math.round((left + glyph.x) * scale) - place.penX;
        const y = Math.round((middle + BASELINE * glyph.pen.size) * scale) - place.penY;
        const { width, height } = place;
        const shown = from.paint === null ? tint : 0xffffff;
        letters.add(place.texture, x / scale, y / scale, width / scale, height / scale, shown, outline);
      }
    });
  }

  /** Draws one line under all that follows in the same style. */
  private underline(
    letters: Letters,
    glyphs: Glyphs,
    line: Line,
    from: number,
    left: number,
    middle: number,
    colour: number,
    outline: boolean,
  ): void {
    const all = this.source.textLayout.glyphs;
    const { pen, x } = all[from]!;
    let last = from;
    while (last + 1 < line.end && all[last + 1]!.pen === pen) last++;
    const texture = glyphs.block(colour);
    if (!texture) return;
    const { scale } = glyphs;
    const reach = outline ? Math.round(pen.stroke * scale) : 0;
    const start = Math.round((left + x) * scale) - reach;
    const end = Math.round((left + all[last]!.x + all[last]!.width) * scale) + reach;
    const y = Math.round((middle + (BASELINE + UNDER) * pen.size) * scale) - reach;
    const height = Math.max(1, Math.round((pen.size / 16) * scale)) + 2 * reach;
    const tint = glyphs.tinted ? colour : 0xffffff;
    letters.add(texture, start / scale, y / scale, (end - start) / scale, height / scale, tint, outline);
  }

  protected updateBounds(): void {
    const { source } = this;
    const layout = source.textLayout;
    const outline = layout.glyphs.reduce((most, glyph) => Math.max(most, glyph.pen.stroke), 0);
    // Slanted and tall letters reach a little beyond their box.
    const reach = outline + (layout.lines[0]?.height ?? 0) / 4;
    const bounds = this._bounds;
    bounds.minX = bounds.minY = -reach;
    bounds.maxX = Math.max(source.width, layout.width) + reach;
    bounds.maxY = Math.max(source.height, layout.height) + reach;
  }
}
