import { Texture } from 'pixi.js';
import { frameTexture, releaseTexture } from './textures.ts';

export interface FontChar {
  texture: Texture;
  /** The distance from the pen to the picture's left edge. */
  x: number;
  y: number;
  /** How far the pen moves on. */
  advance: number;
}

/** The description of a font: one line a record, `kind key=value key="value" ...`. */
export interface FontData {
  /** The picture, relative to the description. */
  file: string;
  lineHeight: number;
  chars: {
    code: number;
    x: number;
    y: number;
    w: number;
    h: number;
    offX: number;
    offY: number;
    advance: number;
  }[];
}

export function parseFont(text: string): FontData {
  const font: FontData = { file: '', lineHeight: 0, chars: [] };
  for (const line of text.split(/\r?\n/)) {
    const values: Record<string, string> = {};
    for (const [, key, quoted, plain] of line.matchAll(/(\w+)=(?:"([^"]*)"|(\S*))/g)) {
      values[key!] = quoted ?? plain ?? '';
    }
    const number = (key: string): number => Number(values[key]) || 0;
    if (line.startsWith('common ')) font.lineHeight = number('lineHeight');
    else if (line.startsWith('page ')) font.file = values['file'] ?? '';
    else if (line.startsWith('char ')) {
      font.chars.push({
        code: number('id'),
        x: number('x'),
        y: number('y'),
        w: number('width'),
        h: number('height'),
        offX: number('xoffset'),
        offY: number('yoffset'),
        advance: number('xadvance'),
      });
    }
  }
  if (!font.file || !font.lineHeight) throw new Error('This is no description of a font');
  return font;
}

/** A font whose characters are pictures: numbers in gold, combat power and the like. */
export class BitmapFont {
  readonly lineHeight: number;
  readonly chars = new Map<string, FontChar>();

  constructor(
    readonly texture: Texture,
    { lineHeight, chars }: FontData,
  ) {
    this.lineHeight = lineHeight;
    for (const { code, offX, offY, advance, ...frame } of chars) {
      // A space has no picture.
      const picture = frame.w && frame.h ? frameTexture(texture, frame) : Texture.EMPTY;
      this.chars.set(String.fromCodePoint(code), { texture: picture, x: offX, y: offY, advance });
    }
  }

  dispose(): void {
    this.dropCharacters();
    releaseTexture(this.texture);
  }
  dropCharacters(): void {
    for (const { texture } of this.chars.values()) if (texture !== Texture.EMPTY) texture.destroy(false);
  }
}
