import type { LetterPictures } from './BitmapLabel.ts';
import { LetterNode } from './TextNode.ts';

/** What the pipe asks of a bitmap label when it is drawn. */
export interface BitmapSource {
  readonly bitmapFont: LetterPictures | null;
  readonly text: string;
  readonly letterSpacing: number;
  readonly textX: number;
  readonly textY: number;
  readonly width: number;
  readonly height: number;
}

export class BitmapNode extends LetterNode {
  source!: BitmapSource;

  protected updateBounds(): void {
    const { width, height } = this.source;
    const bounds = this._bounds;
    // Outlines and slanted letters reach beyond the boxes that the font gives.
    bounds.minX = bounds.minY = -8;
    bounds.maxX = width + 8;
    bounds.maxY = height + 8;
  }
}
