import {
  ExtensionType,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type RenderPipe,
  type WebGLRenderer,
} from 'pixi.js';
import { pace } from '../time/pace.ts';
import { Glyphs } from './Glyphs.ts';
import { type LetterNode, TEXT_PIPE } from './LetterNode.ts';
import { type LetterQuad, Letters } from './Letters.ts';
import { CanvasPage, CardPage } from './pageSources.ts';
import { drawPrepared } from './prepareLetters.ts';

/** How long a new screen size must last, in milliseconds, before all letters are drawn for it. */
const SETTLED_AFTER_MS = 250;
/** The least time between two complete redrawings, for texts that need more letters than there is room for. */
const REDRAW_GAP_MS = 2000;

/**
 * Draws texts through the renderer's own batches, together with the pictures around them. Letters are drawn once, on
 * shared pages; a text is a handful of quads that show them.
 */
export class TextPipe implements RenderPipe<LetterNode> {
  static readonly extension = {
    type: [ExtensionType.WebGLPipes, ExtensionType.CanvasPipes],
    name: TEXT_PIPE,
  };

  readonly glyphs: Glyphs;
  private readonly shown = new Set<LetterNode>();
  private readonly unfinished = new Set<LetterNode>();
  private wanted = 1;
  private wantedSince = 0;
  private started = -Infinity;
  private last = 0;
  private lost = false;

  constructor(private readonly renderer: Renderer) {
    const begin = (source: Parameters<WebGLRenderer['texture']['initSource']>[0]) =>
      (renderer as WebGLRenderer).texture.initSource(source);
    this.glyphs = new Glyphs(
      renderer.name === 'webgl'
        ? {
            white: (size) => new CardPage(size, true, begin),
            coloured: (size) => new CardPage(size, false, begin),
          }
        : { white: null, coloured: (size) => new CanvasPage(size) },
    );
    renderer.runners.prerender.add(this);
    renderer.runners.postrender.add(this);
    renderer.runners.contextChange?.add(this);
  }

  /** Device pixels for one design pixel: what letters are drawn at. */
  set scale(scale: number) {
    if (scale === this.wanted) return;
    this.wanted = scale;
    this.wantedSince = performance.now();
  }

  /** The renderer's context came back, and all textures without a picture behind them are empty. */
  contextChange(): void {
    this.lost = !this.glyphs.isEmpty;
  }

  /** Before each frame. */
  prerender(): void {
    const { glyphs } = this;
    const now = performance.now();
    glyphs.newFrame(now - this.last);
    // The first texts get as much time as after a long frame, so that the first screen appears together with them.
    if (!glyphs.isEmpty) this.last = now;
    const resized =
      glyphs.scale !== this.wanted && (glyphs.isEmpty || now - this.wantedSince >= SETTLED_AFTER_MS);
    if (this.lost || resized || (glyphs.full && now - this.started >= REDRAW_GAP_MS)) {
      this.lost = false;
      this.started = now;
      glyphs.startOver(this.wanted);
      for (const node of this.shown) {
        node.changed();
        // Fills all batches anew, also those whose texts get no new letter in this frame: they still name the freed
        // pages, and drawing such a batch throws.
        if (node.parentRenderGroup) node.parentRenderGroup.structureDidChange = true;
      }
    }
    for (const node of this.unfinished) node.changed();
    this.unfinished.clear();
  }

  /** Uses the rest of the frame's time for letters that will be needed soon. */
  postrender(): void {
    if (!pace.isThrifty && !this.unfinished.size && !this.glyphs.full) drawPrepared(this.glyphs);
  }

  private lettersOf(node: LetterNode): Letters {
    let letters = node._gpuData[this.renderer.uid];
    if (!letters) {
      letters = node._gpuData[this.renderer.uid] = new Letters(node);
      this.shown.add(node);
      node.once('unload', () => this.shown.delete(node));
    }
    return letters;
  }

  private compose(node: LetterNode, letters: Letters): void {
    node.stale = false;
    letters.begin();
    node.compose(letters, this.glyphs);
    letters.end();
    if (letters.unfinished) this.unfinished.add(node);
  }

  /** Whether the batches must be filled anew: when there are more letters, or some on a page that they lack. */
  validateRenderable(node: LetterNode): boolean {
    // The letters of a hidden text are looked up when it is shown.
    if (!node.stale || node.globalDisplayStatus < 7) return false;
    const letters = this.lettersOf(node);
    this.compose(node, letters);
    if (letters.count > letters.batched) return true;
    for (let i = 0; i < letters.count; i++) {
      const quad = letters.quads[i]!;
      if (!quad._batcher.checkAndUpdateTexture(quad, quad.texture)) return true;
    }
    return false;
  }

  addRenderable(node: LetterNode, instructions: InstructionSet): void {
    const letters = this.lettersOf(node);
    if (node.stale) this.compose(node, letters);
    letters.trim();
    this.place(node, letters);
    const { batch } = this.renderer.renderPipes;
    for (const quad of letters.quads) batch.addToBatch(quad, instructions);
  }

  updateRenderable(node: LetterNode): void {
    const letters = this.lettersOf(node);
    this.place(node, letters);
    for (let i = 0; i < letters.batched; i++) {
      const quad = letters.quads[i]!;
      quad._batcher.updateElement(quad);
    }
  }

  /**
   * Gives a text's letters their position, on whole device pixels unless the text is scaled or turned, and their
   * colours.
   */
  private place(node: LetterNode, letters: Letters): void {
    const { transform } = letters;
    transform.copyFrom(node.groupTransform);
    const world = node.parentRenderGroup?.worldTransform;
    if (world) this.snap(transform, world);
    const tint = node.groupColor;
    const alpha = Math.round(node.groupAlpha * 255);
    // The outline would show through a letter that fades out, so it fades faster.
    const outlineAlpha = Math.round(node.groupAlpha * node.groupAlpha * 255);
    for (const quad of letters.quads) colour(quad, tint, quad.isOutline ? outlineAlpha : alpha);
  }

  private snap(own: Matrix, world: Matrix): void {
    const { resolution } = this.renderer;
    const { scale } = this.glyphs;
    if (own.b || own.c || world.b || world.c) return;
    if (!near(own.a * world.a * resolution, scale) || !near(own.d * world.d * resolution, scale)) return;
    own.tx = (Math.round((own.tx * world.a + world.tx) * resolution) / resolution - world.tx) / world.a;
    own.ty = (Math.round((own.ty * world.d + world.ty) * resolution) / resolution - world.ty) / world.d;
  }

  destroy(): void {
    for (const node of this.shown) node.unload();
    this.glyphs.startOver(1);
  }
}

const near = (a: number, b: number): boolean => Math.abs(a - b) < 0.002;

function colour(quad: LetterQuad, tint: number, alpha: number): void {
  let { tint: own } = quad;
  if (tint !== 0xffffff) {
    const part = (shift: number) =>
      Math.round((((own >> shift) & 0xff) * ((tint >> shift) & 0xff)) / 255) << shift;
    own = part(0) | part(8) | part(16);
  }
  quad.color = own + (alpha << 24);
}
