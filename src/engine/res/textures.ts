import { Rectangle, Texture } from 'pixi.js';
import type { PictureData } from './download.ts';
import { PictureSource } from './PictureSource.ts';

let onBytes: (bytes: number) => void = () => {};

/** Sets the function that learns of each change of the picture memory, in bytes. */
export function setTextureMeter(meter: (bytes: number) => void): void {
  onBytes = meter;
}

const bytesOf = ({ source }: Texture): number => source.pixelWidth * source.pixelHeight * 4;

export function newTexture(picture: PictureData): Texture {
  const texture = new Texture({ source: new PictureSource(picture) });
  onBytes(bytesOf(texture));
  return texture;
}

/** The description of the picture's parts in its file, if it has one. */
export const noteOf = ({ source }: Texture): string | undefined => (source.resource as PictureData).note;

/**
 * Frees the graphics memory. Displays that still show the texture go on, as it is uploaded once more. A display that
 * comes back to the stage sees by `destroyed` that it has to load the picture again.
 */
export function releaseTexture(texture: Texture): void {
  if (texture.destroyed) return;
  onBytes(-bytesOf(texture));
  texture.destroy(false);
  texture.source.unload();
}

/**
 * The part of a sheet that a picture takes (`x`, `y`, `w`, `h`), and where that part is in the picture's own box, whose
 * empty edges may have been cut off.
 */
export interface SheetFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  offX?: number;
  offY?: number;
  sourceW?: number;
  sourceH?: number;
}

/** A part of a picture, which may be a part itself. */
export function frameTexture(sheet: Texture, frame: SheetFrame): Texture {
  const { x, y, w, h, offX = 0, offY = 0, sourceW = w, sourceH = h } = frame;
  const trimmed = offX !== 0 || offY !== 0 || sourceW !== w || sourceH !== h;
  return new Texture({
    source: sheet.source,
    frame: new Rectangle(sheet.frame.x + x, sheet.frame.y + y, w, h),
    ...(trimmed
      ? { orig: new Rectangle(0, 0, sourceW, sourceH), trim: new Rectangle(offX, offY, w, h) }
      : {}),
  });
}
