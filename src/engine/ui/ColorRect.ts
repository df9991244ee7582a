import { Texture } from 'pixi.js';
import { Img } from '../display/Img.ts';

/** A plain rectangle of colour that costs no more than a picture. */
export class ColorRect extends Img {
  constructor(color = 0) {
    super(Texture.WHITE);
    this.tint = color;
  }
  // Without a size it is nothing, rather than as large as the white pixel behind it.
  override get measuredWidth(): number {
    return 0;
  }
  override get measuredHeight(): number {
    return 0;
  }
}
