import {
  type Batch,
  type Batcher,
  type BoundsData,
  type DefaultBatchableQuadElement,
  Matrix,
  type Texture,
} from 'pixi.js';
import type { GlyphPages, Place } from './GlyphPages.ts';
import type { LetterNode } from './LetterNode.ts';

/** One letter, or its outline, as the renderer's batches take it. */
export class LetterQuad implements DefaultBatchableQuadElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly packAsQuad = true;
  readonly roundPixels = 0;
  readonly bounds: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  renderable: LetterNode | null = null;
  transform!: Matrix;
  texture!: Texture;
  /** The letter's colour, before the node's tint; red is in the lowest byte, as the batches need it. */
  tint = 0xffffff;
  isOutline = false;
  color = 0;
  _indexStart = 0;
  _attributeStart = 0;
  _textureId = 0;
  _batcher: Batcher = null!;
  _batch: Batch = null!;

  get blendMode() {
    return this.renderable?.groupBlendMode ?? 'normal';
  }
}

const spare: LetterQuad[] = [];
const toBgr = (rgb: number): number => ((rgb & 0xff) << 16) | (rgb & 0xff00) | ((rgb >> 16) & 0xff);

/** The letters that a renderer draws for one text. */
export class Letters {
  readonly quads: LetterQuad[] = [];
  readonly transform = new Matrix();
  /** The quads behind this number are left over from a longer text and show nothing. */
  count = 0;
  /** How many quads the renderer's batches hold. */
  batched = 0;
  /** Some letters are missing: they are drawn in one of the next frames. */
  unfinished = false;
  private held: { place: Place; pages: GlyphPages }[] = [];
  private before: { place: Place; pages: GlyphPages }[] = [];

  constructor(private readonly node: LetterNode) {}

  begin(): void {
    [this.held, this.before] = [this.before, this.held];
    this.count = 0;
    this.unfinished = false;
  }

  add(
    texture: Texture,
    x: number,
    y: number,
    width: number,
    height: number,
    tint: number,
    outline = false,
  ): void {
    let quad = this.quads[this.count];
    if (!quad) {
      quad = spare.pop() ?? new LetterQuad();
      quad.renderable = this.node;
      quad.transform = this.transform;
      this.quads.push(quad);
    }
    this.count++;
    const { bounds } = quad;
    bounds.minX = x;
    bounds.minY = y;
    bounds.maxX = x + width;
    bounds.maxY = y + height;
    quad.texture = texture;
    quad.tint = toBgr(tint);
    quad.isOutline = outline;
  }

  /** Keeps the letter's place from being given away while this text is shown. */
  hold(place: Place, pages: GlyphPages): void {
    place.holders++;
    this.held.push({ place, pages });
  }

  /** Only now may the former letters go: most of them are in the new text too. */
  end(): void {
    for (const { place, pages } of this.before) pages.letGo(place);
    this.before.length = 0;
    for (let i = this.count; i < this.quads.length; i++) {
      const { bounds } = this.quads[i]!;
      bounds.maxX = bounds.minX;
    }
  }

  /** Drops the surplus quads before the batches are filled anew. */
  trim(): void {
    while (this.quads.length > this.count) {
      const quad = this.quads.pop()!;
      // Otherwise the spare quad would keep its text in memory, and with it the whole screen.
      quad.renderable = null;
      spare.push(quad);
    }
    this.batched = this.count;
  }

  /** For the renderer's tree, when the text leaves it. */
  destroy(): void {
    this.begin();
    this.end();
    this.trim();
  }
}
