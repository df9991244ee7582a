import { ViewContainer } from 'pixi.js';
import type { Glyphs } from './Glyphs.ts';
import type { Letters } from './Letters.ts';

export const TEXT_PIPE = 'letters';

/** Something in the renderer's tree that is drawn as a handful of letters, each from a larger texture. */
export abstract class LetterNode extends ViewContainer<Letters> {
  override readonly renderPipeId = TEXT_PIPE;
  batched = true;
  /** Its letters are to be looked up before it is drawn again. */
  stale = true;

  constructor() {
    super({});
  }

  changed(): void {
    this.stale = true;
    this.onViewUpdate();
  }

  /** Lets its letters go, as it will not be seen for a while. */
  override unload(): void {
    super.unload();
    this.stale = true;
    // A part of the screen that is drawn apart keeps its batches while it is away, with these letters in them.
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  /** Puts the letters in, in design pixels. */
  abstract compose(letters: Letters, glyphs: Glyphs): void;
}
