import { ExtensionType, TextureSource, type GLTextureUploader } from 'pixi.js';
import type { GlyphPage, Paint } from './GlyphPages.ts';

const UPLOADER = 'letterPage';

/** The canvas on which letters are drawn, one at a time, before they go to the graphics card. */
let scratch: CanvasRenderingContext2D | undefined;

function clearScratch(width: number, height: number): CanvasRenderingContext2D {
  // `willReadFrequently`: otherwise the graphics card may draw, from which reading each letter back takes far longer.
  scratch ??= document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
  const { canvas } = scratch;
  if (canvas.width < width) canvas.width = width;
  if (canvas.height < height) canvas.height = height;
  scratch.clearRect(0, 0, width, height);
  return scratch;
}

class CardSource extends TextureSource {
  override uploadMethodId = UPLOADER;
  /** Where the letter on the scratch canvas belongs. */
  patch: { x: number; y: number; width: number; height: number } | null = null;

  constructor(
    size: number,
    readonly white: boolean,
  ) {
    super({ width: size, height: size });
  }
}

/** Lets a page be filled letter by letter. White letters take half the memory of coloured ones. */
export const pageUploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOADER },
  id: UPLOADER,
  upload(source, glTexture, gl, webGLVersion) {
    const { patch, white, pixelWidth, pixelHeight } = source as CardSource;
    const format = white ? gl.LUMINANCE_ALPHA : gl.RGBA;
    const kind = gl.UNSIGNED_BYTE;
    const target = glTexture.target as number;
    if (glTexture.width !== pixelWidth) {
      gl.texImage2D(target, 0, format, pixelWidth, pixelHeight, 0, format, kind, null);
      glTexture.width = pixelWidth;
      glTexture.height = pixelHeight;
    }
    if (!patch) return;
    const { x, y, width, height } = patch;
    if (webGLVersion === 2) {
      gl.texSubImage2D(target, 0, x, y, width, height, format, kind, scratch!.canvas);
      return;
    }
    // WebGL 1 can't upload a part of a canvas.
    const { data } = scratch!.getImageData(0, 0, width, height);
    gl.texSubImage2D(target, 0, x, y, width, height, format, kind, white ? shapeOf(data) : data);
  },
} satisfies GLTextureUploader & { extension: object };

/** Two bytes for each pixel: white, and the opacity. */
function shapeOf(data: Uint8ClampedArray): Uint8Array {
  const shape = new Uint8Array(data.length / 2).fill(255);
  for (let from = 3, to = 1; from < data.length; from += 4, to += 2) shape[to] = data[from]!;
  return shape;
}

/** A page in the graphics card's memory only. */
export class CardPage implements GlyphPage {
  readonly source: CardSource;
  private begun = false;

  constructor(
    size: number,
    white: boolean,
    /** Has the renderer make the texture. */
    private readonly begin: (source: TextureSource) => void,
  ) {
    this.source = new CardSource(size, white);
  }

  draw(x: number, y: number, width: number, height: number, paint: Paint): void {
    const { source } = this;
    paint(clearScratch(width, height), 0, 0);
    source.patch = { x, y, width, height };
    if (this.begun) source.update();
    else this.begin(source);
    this.begun = true;
    source.patch = null;
  }

  destroy(): void {
    this.source.destroy();
  }
}

/** A page for the canvas renderer. */
export class CanvasPage implements GlyphPage {
  readonly source: TextureSource;
  private readonly ctx: CanvasRenderingContext2D;

  constructor(size: number) {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = size;
    this.ctx = canvas.getContext('2d')!;
    this.source = new TextureSource({ resource: canvas, width: size, height: size });
  }

  draw(x: number, y: number, width: number, height: number, paint: Paint): void {
    this.ctx.clearRect(x, y, width, height);
    paint(this.ctx, x, y);
  }

  destroy(): void {
    this.source.destroy();
  }
}
