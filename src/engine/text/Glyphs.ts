import { Rectangle, Texture } from 'pixi.js';
import { FontTable, isWide } from './FontTable.ts';
import { GlyphPages, type GlyphPage, type Place } from './GlyphPages.ts';
import { type Box, type Face, measureGlyph, paintGlyph } from './GlyphPainter.ts';
import { cssColour, type Pen, strokeColourOf } from './style.ts';
import { textHooks } from './textHooks.ts';

/** The letters of one face that are on the pages. */
export interface GlyphList extends Face {
  /** The letters are drawn in white, and get their colour when they are shown. */
  tinted: boolean;
  places: Map<string, Place>;
  pages: GlyphPages;
  /** The room of every Chinese letter, once one was drawn. */
  room?: Box;
}

/** Chinese letters; none of them needs more room than the full one. */
const CHINESE = { first: 0x4e00, last: 0x9fff, full: '龘' } as const;

/** Milliseconds of a frame of usual length. A longer frame gives letters more time. */
const FRAME_MS = 16;
/** A frame that is longer than this gives letters no more time than one of this length. */
const LONG_FRAME_MS = 160;

export interface PageMaker {
  /** Pages of white letters, or null where every letter is drawn in its colour. */
  white: ((size: number) => GlyphPage) | null;
  coloured: (size: number) => GlyphPage;
}

/** Emojis: they have colours of their own and can't be tinted. */
export const isPicture = (char: string): boolean => {
  const code = char.codePointAt(0)!;
  return (code >= 0x1f000 && code < 0x20000) || char.includes('\ufe0f');
};

/** All letters that were drawn for one renderer, at the screen's own resolution. */
export class Glyphs {
  /** Device pixels for one design pixel. */
  scale = 1;
  /** Milliseconds of a frame that may go into letters never drawn before; the rest comes with the next frames. */
  limit = 4;
  /** The pages have no room left for the texts on the stage: some letters are missing until all are drawn anew. */
  full = false;
  /**
   * The limit for this frame. It grows with the frame's length, or a slow device would show texts piece by piece for
   * seconds.
   */
  private allowedMs = 0;
  private spentMs = 0;
  private drawn = 0;
  private readonly ruler = document.createElement('canvas').getContext('2d')!;
  private readonly white: GlyphPages | null;
  private readonly coloured: GlyphPages;
  private readonly lists = new Map<string, GlyphList>();
  private readonly blocks = new Map<number, Texture>();

  constructor(make: PageMaker) {
    // Four pages of white letters are 32 MB, enough for some 7,800 on a phone's screen.
    this.white = make.white && new GlyphPages(2048, 4, make.white);
    this.coloured = make.white
      ? new GlyphPages(1024, 2, make.coloured)
      : new GlyphPages(1024, 8, make.coloured);
  }

  /** Whether the shown colour comes from the tint, not from the page. */
  get tinted(): boolean {
    return this.white !== null;
  }

  /** `elapsed`: milliseconds since the last frame. */
  newFrame(elapsed: number): void {
    this.allowedMs = this.limit * Math.max(1, Math.min(elapsed, LONG_FRAME_MS) / FRAME_MS);
    this.spentMs = this.drawn = 0;
  }

  startOver(scale: number): void {
    this.scale = scale;
    this.full = false;
    this.lists.clear();
    this.blocks.clear();
    this.white?.clear();
    this.coloured.clear();
  }

  get isEmpty(): boolean {
    return !this.lists.size;
  }

  /** The letters or outlines of a pen. */
  list(pen: Pen, outline: boolean, picture = false): GlyphList {
    const stroke = outline ? pen.stroke : 0;
    const gradients = outline ? undefined : pen.gradients;
    const colour = outline ? strokeColourOf(pen) : textHooks.colour(pen.textColor, pen.stroke > 0);
    const tinted = this.white !== null && !gradients && !picture;
    const paint = gradients ?? (tinted ? '#fff' : cssColour(colour));
    const key =
      `${pen.size}|${stroke}|${pen.bold ? 'b' : ''}${pen.italic ? 'i' : ''}|` +
      `${gradients ? JSON.stringify(gradients) : tinted || paint}|${pen.fontFamily}`;
    let list = this.lists.get(key);
    if (!list) {
      const size = pen.size * this.scale;
      const font = FontTable.of(pen.fontFamily, pen.bold, pen.italic);
      list = {
        css: font.css(size),
        size,
        stroke: stroke * this.scale,
        paint,
        span: Math.floor(pen.size / 2) * this.scale,
        places: new Map(),
        tinted,
        pages: tinted ? this.white! : this.coloured,
      };
      this.lists.set(key, list);
    }
    return list;
  }

  /** The letter's place; null when it is drawn in a later frame. */
  place(list: GlyphList, char: string): Place | null {
    return list.places.get(char) ?? this.draw(list, char);
  }

  /** A plain area for lines under a text. It stays until all starts over. */
  block(colour: number): Texture | null {
    const paint = this.white ? 0xffffff : colour;
    let block = this.blocks.get(paint);
    if (!block) {
      const place = (this.white ?? this.coloured).take(8, 8, new Map(), '');
      if (!place) return null;
      place.holders++;
      place.page.draw(place.x, place.y, 8, 8, (ctx, left, top) => {
        ctx.fillStyle = cssColour(paint);
        ctx.fillRect(left, top, 8, 8);
      });
      // Only the inner part: the edge would mix with the neighbours when it is stretched.
      const frame = new Rectangle(place.x + 2, place.y + 2, 4, 4);
      block = new Texture({ source: place.page.source, frame });
      this.blocks.set(paint, block);
    }
    return block;
  }

  /** Chinese letters are measured once a face: for each of them it would take as long as drawing it. */
  private roomOf(list: GlyphList, char: string): Box {
    const code = char.codePointAt(0)!;
    if (code < CHINESE.first || code > CHINESE.last)
      return measureGlyph(this.ruler, list, char, isWide(code));
    return (list.room ??= measureGlyph(this.ruler, list, CHINESE.full, true));
  }

  private draw(list: GlyphList, char: string): Place | null {
    if (this.full || (this.drawn && this.spentMs >= this.allowedMs)) return null;
    const start = performance.now();
    const box = this.roomOf(list, char);
    const place = list.pages.take(box.width, box.height, list.places, char);
    if (place) {
      place.penX = -box.left;
      place.penY = -box.top;
      place.page.draw(place.x, place.y, place.width, place.height, (ctx, left, top) =>
        paintGlyph(ctx, list, char, left - box.left, top - box.top),
      );
    } else this.full = true;
    this.drawn++;
    this.spentMs += performance.now() - start;
    return place;
  }
}
