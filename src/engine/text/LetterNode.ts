import { ViewContainer } from 'pixi.js';
import type { Glyphs } from './Glyphs.ts';
import type { Letters } from './Letters.ts';

export const TEXT_PIPE = 'letters';

/** A node of the renderer that consists of letters, each of them a part of a larger texture. */
export abstract class LetterNode extends ViewContainer<Letters> {
  override readonly renderPipeId = TEXT_PIPE;
  batched = true;
  /** The letters have to be looked up again before the next drawing. */
  stale = true;

  constructor() {
    super({});
  }

  changed(): void {
    this.stale = true;
    this.onViewUpdate();
  }

  /** Releases the letters: the text has left the stage. */
  override unload(): void {
    super.unload();
    this.stale = true;
  }

  /** Puts the letters in, in design pixels. */
  abstract compose(letters: Letters, glyphs: Glyphs): void;
}
