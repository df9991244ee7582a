import { ExtensionType, TextureSource, type GLTextureUploader } from 'pixi.js';
import type { GlyphPage } from './GlyphPages.ts';

/** Goes to the graphics card with the next update of its page. */
interface Patch {
  x: number;
  y: number;
  width: number;
  height: number;
  pixels: Uint8Array | Uint8ClampedArray;
}

const UPLOADER = 'letterPage';

class CardSource extends TextureSource {
  override uploadMethodId = UPLOADER;
  patch: Patch | null = null;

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
  upload(source, glTexture, gl) {
    const { patch, white, pixelWidth, pixelHeight } = source as CardSource;
    const format = white ? gl.LUMINANCE_ALPHA : gl.RGBA;
    const target = glTexture.target as number;
    if (glTexture.width !== pixelWidth) {
      gl.texImage2D(target, 0, format, pixelWidth, pixelHeight, 0, format, gl.UNSIGNED_BYTE, null);
      glTexture.width = pixelWidth;
      glTexture.height = pixelHeight;
    }
    if (!patch) return;
    const { x, y, width, height, pixels } = patch;
    gl.texSubImage2D(target, 0, x, y, width, height, format, gl.UNSIGNED_BYTE, pixels);
  },
} satisfies GLTextureUploader & { extension: object };

/** A page in the graphics card's memory only. */
export class CardPage implements GlyphPage {
  readonly source: CardSource;
  private begun = false;

  constructor(
    size: number,
    private readonly white: boolean,
    /** Has the renderer make the texture. */
    private readonly begin: (source: TextureSource) => void,
  ) {
    this.source = new CardSource(size, white);
  }

  write(x: number, y: number, { width, height, data }: ImageData): void {
    const { source } = this;
    source.patch = { x, y, width, height, pixels: this.white ? shapeOf(data) : data };
    if (this.begun) source.update();
    else this.begin(source);
    this.begun = true;
    source.patch = null;
  }

  destroy(): void {
    this.source.destroy();
  }
}

/** White and how opaque it is, for each pixel. */
function shapeOf(data: Uint8ClampedArray): Uint8Array {
  const shape = new Uint8Array(data.length / 2).fill(255);
  for (let from = 3, to = 1; from < data.length; from += 4, to += 2) shape[to] = data[from]!;
  return shape;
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

  write(x: number, y: number, image: ImageData): void {
    this.ctx.putImageData(image, x, y);
  }

  destroy(): void {
    this.source.destroy();
  }
}
