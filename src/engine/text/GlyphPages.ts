import { Rectangle, Texture, type TextureSource } from 'pixi.js';

/** The place of a drawn letter on a page. It keeps its size, and another letter may use it when the pages are full. */
export interface Place {
  readonly texture: Texture;
  readonly page: GlyphPage;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** The letter's pen point, measured from the place's upper left corner. */
  penX: number;
  penY: number;
  /** How many shown texts use it. */
  holders: number;
  /** The value of the counter when the place was last filled or released: the lowest one is reused first. */
  used: number;
  /** The list that has this place, under the key `char`. */
  list: Map<string, Place> | null;
  char: string;
}

/** Draws something whose place begins at this point of the canvas. */
export type Paint = (ctx: CanvasRenderingContext2D, left: number, top: number) => void;

export interface GlyphPage {
  readonly source: TextureSource;
  /** Fills a place anew. */
  draw(x: number, y: number, width: number, height: number, paint: Paint): void;
  destroy(): void;
}

/** Sizes are rounded up to this, so that a letter's place serves many others later. */
const STEP = 4;
const roundUp = (v: number): number => Math.ceil(v / STEP) * STEP;

/**
 * Finds places for single letters on a few large textures, in rows of equal height. Once the textures are full, a new
 * letter replaces the one that wasn't needed for the longest time.
 */
export class GlyphPages {
  private readonly pages: GlyphPage[] = [];
  /** The row of each height that still has room. */
  private readonly rows = new Map<number, { page: GlyphPage; x: number; y: number }>();
  private readonly places = new Map<string, Place[]>();
  /** Where the newest page's free part begins. */
  private bottom = 0;
  private clock = 0;

  constructor(
    readonly size: number,
    readonly most: number,
    private readonly newPage: (size: number) => GlyphPage,
  ) {}

  /** A place of at least this size, or null when texts on the stage need all of them. */
  take(width: number, height: number, list: Map<string, Place>, char: string): Place | null {
    const w = roundUp(width);
    const h = roundUp(height);
    const place = this.fresh(w, h) ?? this.oldest(w, h);
    if (!place) return null;
    place.list?.delete(place.char);
    place.list = list;
    place.char = char;
    place.used = ++this.clock;
    list.set(char, place);
    return place;
  }

  letGo(place: Place): void {
    place.holders--;
    place.used = ++this.clock;
  }

  /** Forgets all letters. */
  clear(): void {
    for (const page of this.pages) page.destroy();
    this.pages.length = this.bottom = 0;
    this.rows.clear();
    this.places.clear();
  }

  private fresh(width: number, height: number): Place | null {
    const { size, pages } = this;
    if (width > size || height > size) return null;
    let row = this.rows.get(height);
    if (!row || row.x + width > size) {
      if (!pages.length || this.bottom + height > size) {
        if (pages.length === this.most) return null;
        pages.push(this.newPage(size));
        this.bottom = 0;
      }
      row = { page: pages[pages.length - 1]!, x: 0, y: this.bottom };
      this.rows.set(height, row);
      this.bottom += height;
    }
    const { page, x, y } = row;
    row.x += width;
    const texture = new Texture({ source: page.source, frame: new Rectangle(x, y, width, height) });
    // A page never changes its size; thousands of places that listen for it would only slow it down.
    page.source.off('resize', texture.update, texture);
    const empty = { penX: 0, penY: 0, holders: 0, used: 0, list: null, char: '' };
    const place: Place = { texture, page, x, y, width, height, ...empty };
    const key = `${width}x${height}`;
    const same = this.places.get(key);
    if (same) same.push(place);
    else this.places.set(key, [place]);
    return place;
  }

  /** The place of this size that wasn't used for the longest time. If there is none, one of the next larger sizes. */
  private oldest(width: number, height: number): Place | null {
    const found = free(this.places.get(`${width}x${height}`));
    if (found) return found;
    let best: Place | null = null;
    for (const same of this.places.values()) {
      const [{ width: w, height: h }] = same as [Place];
      if (w < width || h < height || (best && w * h >= best.width * best.height)) continue;
      best = free(same) ?? best;
    }
    return best;
  }
}

function free(places: readonly Place[] | undefined): Place | null {
  let best: Place | null = null;
  if (places) for (const p of places) if (!p.holders && (!best || p.used < best.used)) best = p;
  return best;
}
