import { BASELINE } from './GlyphPainter.ts';
import { type GlyphList, type Glyphs, isPicture } from './Glyphs.ts';
import type { Letters } from './Letters.ts';
import { type Pen, strokeColourOf } from './style.ts';
import type { Glyph } from './TextLayout.ts';
import type { TextSource } from './TextNode.ts';
import { textHooks } from './textHooks.ts';

/** How far the underline lies below the letters' base line, for size 1. */
const UNDER = 0.1;
/** The thickness of the underline, for size 1. */
const THICKNESS = 1 / 16;

/** Puts a label's text together from drawn letters. */
export class TextWriter {
  private readonly glyphs: readonly Glyph[];
  private outlines = false;

  constructor(
    private readonly source: TextSource,
    private readonly letters: Letters,
    private readonly drawn: Glyphs,
  ) {
    this.glyphs = source.textLayout.glyphs;
  }

  /** Writes all outlines first. Otherwise each outline would cover a part of the letter before it. */
  write(): void {
    this.outlines = true;
    if (this.glyphs.some((glyph) => glyph.pen.stroke > 0)) this.layer();
    this.outlines = false;
    this.layer();
  }

  private layer(): void {
    const { source, outlines } = this;
    const { lines } = source.textLayout;
    for (let row = 0; row < lines.length; row++) {
      const line = lines[row]!;
      const left = source.lineX(row);
      const top = source.textY + line.y;
      let end = line.first;
      for (let start = end; start < line.end; start = end) {
        const { pen } = this.glyphs[start]!;
        while (end < line.end && this.glyphs[end]!.pen === pen) end++;
        if (pen.gap || (outlines && !pen.stroke)) continue;
        this.part(pen, start, end, left, top + line.height / 2);
      }
    }
  }

  /** The letters of one style on one line. */
  private part(pen: Pen, start: number, end: number, left: number, middle: number): void {
    const { drawn, letters, outlines } = this;
    const { scale } = drawn;
    const colour = outlines ? strokeColourOf(pen) : textHooks.colour(pen.textColor, pen.stroke > 0);
    const baseline = Math.round((middle + BASELINE * pen.size) * scale);
    if (pen.underline) this.underline(pen, colour, start, end, left, middle);
    const inner = outlines ? drawn.list(pen, false) : null;
    let own: GlyphList | undefined;
    for (let i = start; i < end; i++) {
      const { char, x } = this.glyphs[i]!;
      if (char === ' ' || char === '\u3000') continue;
      let list: GlyphList;
      if (!isPicture(char)) list = own ??= drawn.list(pen, outlines);
      else if (outlines) continue;
      else list = drawn.list(pen, false, true);
      // The outline is only shown together with its letter, in case there is no time to draw both now.
      const place = (!inner || drawn.place(inner, char)) && drawn.place(list, char);
      if (!place) {
        letters.unfinished = true;
        continue;
      }
      letters.hold(place, list.pages);
      const { texture, width, height, penX, penY } = place;
      // On whole device pixels a letter looks as it was drawn.
      const dx = Math.round((left + x) * scale) - penX;
      const tint = list.tinted ? colour : 0xffffff;
      const dy = baseline - penY;
      letters.add(texture, dx / scale, dy / scale, width / scale, height / scale, tint, outlines);
    }
  }

  private underline(
    pen: Pen,
    colour: number,
    start: number,
    end: number,
    left: number,
    middle: number,
  ): void {
    const { drawn, outlines } = this;
    const texture = drawn.block(colour);
    if (!texture) return;
    const { scale } = drawn;
    const last = this.glyphs[end - 1]!;
    const reach = outlines ? Math.round(pen.stroke * scale) : 0;
    const from = Math.round((left + this.glyphs[start]!.x) * scale) - reach;
    const to = Math.round((left + last.x + last.width) * scale) + reach;
    const y = Math.round((middle + (BASELINE + UNDER) * pen.size) * scale) - reach;
    const height = Math.max(1, Math.round(pen.size * THICKNESS * scale)) + 2 * reach;
    const tint = drawn.tinted ? colour : 0xffffff;
    this.letters.add(texture, from / scale, y / scale, (to - from) / scale, height / scale, tint, outlines);
  }
}
