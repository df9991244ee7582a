import { Texture } from 'pixi.js';
import { Img } from '../display/Img.ts';

/** A plain rectangle of colour that costs no more than a picture. */
export class ColorRect extends Img {
  constructor(color = 0) {
    super(Texture.WHITE);
    this.tint = color;
  }
  // A rectangle without a set size is empty, not as large as the white pixel that it is made of.
  override get measuredWidth(): number {
    return 0;
  }
  override get measuredHeight(): number {
    return 0;
  }
}
