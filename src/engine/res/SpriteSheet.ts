import type { Texture } from 'pixi.js';
import { frameTexture, releaseTexture, type SheetFrame } from './textures.ts';

/** The description of a sheet: its picture, relative to the description, and the frames by name. */
export interface SheetData {
  file: string;
  frames: Record<string, SheetFrame>;
}

/** Many pictures in one; each becomes a texture when it is first asked for. */
export class SpriteSheet {
  private readonly made = new Map<string, Texture>();

  constructor(
    readonly texture: Texture,
    private readonly frames: SheetData['frames'],
  ) {}

  getTexture(name: string): Texture | null {
    let texture = this.made.get(name);
    if (texture || !Object.hasOwn(this.frames, name)) return texture ?? null;
    texture = frameTexture(this.texture, this.frames[name]!);
    this.made.set(name, texture);
    return texture;
  }

  get names(): string[] {
    return Object.keys(this.frames);
  }

  dispose(): void {
    for (const texture of this.made.values()) texture.destroy(false);
    releaseTexture(this.texture);
  }
}
