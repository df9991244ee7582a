/*
 * Sets the letters of a bitmap label side by side on one line and hands each one's texture and
 * position to `Letters`, reading everything from `source`, which must be set before composing or
 * asking for bounds.
 */
import type { BitmapFont } from '../res/BitmapFont.ts';
import { LetterNode } from './LetterNode.ts';
import type { Letters } from './Letters.ts';

/** What the drawing needs to know of a bitmap label. */
export interface BitmapSource {
  readonly bitmapFont: BitmapFont | null;
  readonly text: string;
  readonly letterSpacing: number;
  readonly textX: number;
  readonly textY: number;
  readonly width: number;
  readonly height: number;
}

export class BitmapNode extends LetterNode {
  source!: BitmapSource;

  compose(letters: Letters): void {
    const { bitmapFont, text, letterSpacing, textX, textY } = this.source;
    if (!bitmapFont) return;
    let x = textX;
    for (const char of text) {
      // A character that the font lacks takes no room, not even its spacing.
      const letter = bitmapFont.chars.get(char);
      if (!letter) continue;
      const { texture } = letter;
      if (texture.width > 1) {
        letters.add(texture, x + letter.x, textY + letter.y, texture.width, texture.height, 0xffffff);
      }
      // With an advance of 30 and a spacing of -4, letters start at 0, 26 and 52.
      x += letter.advance + letterSpacing;
    }
  }

  protected updateBounds(): void {
    const { width, height } = this.source;
    const bounds = this._bounds;
    // Outlines and slanted letters reach beyond the boxes that the font gives.
    bounds.minX = bounds.minY = -8;
    bounds.maxX = width + 8;
    bounds.maxY = height + 8;
  }
}
