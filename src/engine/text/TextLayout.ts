import { FontTable, isWide } from './FontTable.ts';
import type { Pen } from './style.ts';

export interface LayoutRun {
  text: string;
  pen: Pen;
}

export interface LayoutOptions {
  /** Where lines wrap; Infinity for a text that has all the room it wants. */
  width: number;
  /** Keeps words of letters whole; else they break anywhere. */
  wholeWords: boolean;
  /** False turns line breaks into spaces and wraps nothing. */
  multiline: boolean;
  lineSpacing: number;
  letterSpacing: number;
}

export interface Glyph {
  char: string;
  /** Distance from the line's left end. */
  x: number;
  width: number;
  pen: Pen;
}

export interface Line {
  /** The first of its glyphs, and the one after the last. */
  first: number;
  end: number;
  y: number;
  width: number;
  height: number;
}

// Rounding errors must not break a text that stands in a box of exactly its own width.
const SLACK = 0.01;

// Chinese punctuation that ends a part stays with what it ends, and an opening one with what follows.
const NOT_FIRST = new Set('，。、；：？！）》」』】〕〉”’…·%℃,.;:?!)]}');
const NOT_LAST = new Set('（《「『【〔〈“‘([{');

/** Whether the character belongs to the one before: accents, colour variants, parts of a joined sign. */
const joins = (code: number): boolean =>
  (code >= 0x300 && code <= 0x36f) ||
  code === 0x200d ||
  code === 0x20e3 ||
  (code >= 0xfe00 && code <= 0xfe0f) ||
  (code >= 0x1f3fb && code <= 0x1f3ff);

/** The characters as a reader sees them. */
export function charsOf(text: string): string[] {
  const chars: string[] = [];
  let glue = false;
  for (const char of text) {
    const code = char.codePointAt(0)!;
    if (code >= 0x300 && chars.length && (glue || joins(code))) chars[chars.length - 1] += char;
    else chars.push(char);
    glue = code === 0x200d;
  }
  return chars;
}

/** The character that stands for a gap. It is a wide space, so that lines can be broken beside it. */
const GAP = '\u3000';

/** A text set in lines: every character with its place, in design pixels, not yet aligned in any box. */
export class TextLayout {
  readonly glyphs: Glyph[] = [];
  readonly lines: Line[] = [];
  width = 0;
  height = 0;
  private lineStart = 0;
  /** The last glyph before which the current line can be broken; the start of the line if there is none. */
  private breakAt = 0;

  constructor(
    runs: readonly LayoutRun[],
    /** Gives an empty text and empty lines their height. */
    base: Pen,
    private readonly options: LayoutOptions,
  ) {
    let pen = base;
    for (const run of runs) {
      pen = run.pen;
      this.add(run.text, pen);
    }
    if (this.glyphs.length || this.lines.length) this.endLine(this.glyphs.length, pen);
  }

  /** The right end of the line so far. */
  private get reached(): number {
    const last = this.glyphs[this.glyphs.length - 1];
    return last && this.glyphs.length > this.lineStart ? last.x + last.width : 0;
  }

  private add(text: string, pen: Pen): void {
    const { multiline, letterSpacing, width: room } = this.options;
    const font = FontTable.of(pen.fontFamily, pen.bold, pen.italic);
    const { gap } = pen;
    const chars = gap ? [GAP] : charsOf(text);
    for (let i = 0; i < chars.length; i++) {
      let char = chars[i]!;
      if (char === '\r' && chars[i + 1] === '\n') continue;
      if (char === '\n' || char === '\r') {
        if (multiline) {
          this.endLine(this.glyphs.length, pen);
          continue;
        }
        char = ' ';
      }
      const width = gap?.width ?? font.width(char) * pen.size;
      const { glyphs } = this;
      const last = glyphs.length > this.lineStart ? glyphs[glyphs.length - 1] : undefined;
      let x = this.reached;
      if (last) {
        x += letterSpacing;
        if (!letterSpacing && last.pen === pen) x += font.kerning(last.char, char) * pen.size;
        if (room < Infinity && this.mayBreak(last.char, char)) this.breakAt = glyphs.length;
      }
      glyphs.push({ char, x, width, pen });
      // A space that doesn't fit hangs over the edge instead of starting a line.
      if (last && multiline && char !== ' ' && x + width > room + SLACK) this.wrap(pen);
    }
  }

  private mayBreak(left: string, right: string): boolean {
    if (right === ' ') return false;
    if (left === ' ') return true;
    if (NOT_FIRST.has(right) || NOT_LAST.has(left)) return false;
    if (!this.options.wholeWords || left === '-') return true;
    return isWide(left.codePointAt(0)!) || isWide(right.codePointAt(0)!);
  }

  /** The last character is over the edge: it and what belongs to it start a new line. */
  private wrap(pen: Pen): void {
    const { glyphs, options } = this;
    const from = this.breakAt > this.lineStart ? this.breakAt : glyphs.length - 1;
    this.endLine(from, pen, true);
    const shift = glyphs[from]!.x;
    for (let i = from; i < glyphs.length; i++) glyphs[i]!.x -= shift;
    // A word longer than the whole line breaks where it must.
    if (glyphs.length - from > 1 && this.reached > options.width + SLACK) this.wrap(pen);
  }

  private endLine(end: number, pen: Pen, wrapped = false): void {
    const { glyphs, lines, lineStart: first } = this;
    let height = first === end ? pen.size : 0;
    for (let i = first; i < end; i++) height = Math.max(height, heightOf(glyphs[i]!.pen));
    let shown = end;
    // The space at which a line broke must not push a centred line aside.
    if (wrapped) while (shown > first && glyphs[shown - 1]!.char === ' ') shown--;
    const last = shown > first ? glyphs[shown - 1]! : undefined;
    const width = last ? last.x + last.width : 0;
    const y = lines.length ? this.height + this.options.lineSpacing : 0;
    lines.push({ first, end, y, height, width });
    this.width = Math.max(this.width, width);
    this.height = y + height;
    this.lineStart = this.breakAt = end;
  }
}

const heightOf = (pen: Pen): number => Math.max(pen.size, pen.gap?.height ?? 0);
