import type { Glyphs } from './Glyphs.ts';
import { LetterNode } from './LetterNode.ts';
import type { Letters } from './Letters.ts';
import type { TextLayout } from './TextLayout.ts';
import { TextWriter } from './TextWriter.ts';

/** What the drawing needs to know of a label. */
export interface TextSource {
  readonly textLayout: TextLayout;
  /** Where a line begins in the label's box. */
  lineX(line: number): number;
  readonly textY: number;
  readonly width: number;
  readonly height: number;
}

/** A label's node in the renderer's tree; all that it shows comes from the label. */
export class TextNode extends LetterNode {
  source!: TextSource;

  compose(letters: Letters, glyphs: Glyphs): void {
    new TextWriter(this.source, letters, glyphs).write();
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
