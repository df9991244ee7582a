import type { Texture } from 'pixi.js';
import { BitmapFont, parseFont } from './BitmapFont.ts';
import { frameTexture, releaseTexture, type SheetFrame } from './textures.ts';

/** The description of a sheet: its picture, relative to the description, and the frames by name. */
export interface SheetData {
  file: string;
  frames: Record<string, SheetFrame>;
  /** The descriptions of those frames that hold the characters of a font. */
  fonts?: Record<string, string>;
}

/** Many pictures in one; each becomes a texture or a font when it is first asked for. */
export class SpriteSheet {
  private readonly made = new Map<string, Texture>();
  private readonly madeFonts = new Map<string, BitmapFont>();

  constructor(
    readonly texture: Texture,
    private readonly data: SheetData,
  ) {}

  get(name: string): Texture | BitmapFont | null {
    const { fonts = {} } = this.data;
    return Object.hasOwn(fonts, name) ? this.getFont(name, fonts[name]!) : this.getTexture(name);
  }

  private getFont(name: string, description: string): BitmapFont {
    let font = this.madeFonts.get(name);
    if (!font) {
      font = new BitmapFont(this.getTexture(name)!, parseFont(description));
      this.madeFonts.set(name, font);
    }
    return font;
  }

  private getTexture(name: string): Texture | null {
    const { frames } = this.data;
    let texture = this.made.get(name);
    if (texture || !Object.hasOwn(frames, name)) return texture ?? null;
    texture = frameTexture(this.texture, frames[name]!);
    this.made.set(name, texture);
    return texture;
  }

  dispose(): void {
    for (const font of this.madeFonts.values()) font.dropCharacters();
    for (const texture of this.made.values()) texture.destroy(false);
    releaseTexture(this.texture);
  }
}
