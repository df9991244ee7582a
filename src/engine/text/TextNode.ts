import { ViewContainer } from 'pixi.js';
import type { TextLayout } from './TextLayout.ts';

export const TEXT_PIPE = 'letters';

/** What the text pipe draws: an object that is a handful of letters, one quad each. */
export abstract class LetterNode extends ViewContainer {
  override readonly renderPipeId = TEXT_PIPE;
  batched = true;

  constructor() {
    super({});
  }

  /** What it shows is looked up again before the next frame. */
  changed(): void {
    this.onViewUpdate();
  }
}

/** What the pipe asks of a label when it is drawn. */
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
