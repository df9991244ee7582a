import type { Texture } from 'pixi.js';

interface Alphas {
  width: number;
  height: number;
  data: Uint8ClampedArray;
}

const read = new WeakMap<object, Alphas | null>();

/** The pixels of a texture's source, read once; null where they can't be read. */
function alphas(source: object, resource: unknown): Alphas | null {
  let found = read.get(source);
  if (found !== undefined) return found;
  found = null;
  try {
    const { width, height } = resource as { width: number; height: number };
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    const context = canvas.getContext('2d', { willReadFrequently: true })!;
    context.drawImage(resource as CanvasImageSource, 0, 0);
    found = { width, height, data: context.getImageData(0, 0, width, height).data };
  } catch {
    // A picture from elsewhere may not be read; it then counts as opaque.
  }
  read.set(source, found);
  return found;
}

/** Whether the texture has colour at this point of its untrimmed picture. */
export function opaqueAt(texture: Texture, x: number, y: number): boolean {
  const { frame, trim, source } = texture;
  const px = Math.floor(x - (trim?.x ?? 0));
  const py = Math.floor(y - (trim?.y ?? 0));
  if (px < 0 || py < 0 || px >= frame.width || py >= frame.height) return false;
  const pixels = alphas(source, source.resource);
  if (!pixels) return true;
  const at = (Math.floor(frame.y) + py) * pixels.width + Math.floor(frame.x) + px;
  return pixels.data[at * 4 + 3]! > 0;
}
