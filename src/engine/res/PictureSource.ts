import {
  ExtensionType,
  glUploadImageResource,
  ImageSource,
  type GLTextureUploader,
  type ImageResource,
} from 'pixi.js';
import type { PictureData } from './download.ts';

const UPLOADER = 'picture';
/** Pixels that may wait for their first drawing, 4 bytes each. */
const MOST_WAITING = 8_000_000;

/** Decoded pictures that were never drawn, the oldest first. */
const waiting = new Set<PictureSource>();
let waitingPixels = 0;

/**
 * A picture that was decoded in the background for its first upload. If the graphics card needs it again, the browser
 * decodes the file again: only the compressed bytes stay in memory.
 */
export class PictureSource extends ImageSource {
  override uploadMethodId = UPLOADER;
  private pixels: ImageBitmap | undefined;

  constructor(picture: PictureData) {
    super({ resource: picture as ImageResource });
    const { pixels } = picture;
    if (!pixels) return;
    this.pixels = pixels;
    waiting.add(this);
    waitingPixels += pixels.width * pixels.height;
    // Drops the oldest decoded pixels, because many pictures are loaded ahead and drawn late or never.
    for (const first of waiting) {
      if (waitingPixels <= MOST_WAITING) break;
      first.dropPixels();
    }
  }

  override unload(): void {
    this.dropPixels();
    super.unload();
  }

  /** The source as the renderer should upload it now. */
  get decoded(): ImageSource {
    return this.pixels ? (Object.create(this, { resource: { value: this.pixels } }) as ImageSource) : this;
  }

  dropPixels(): void {
    if (!this.pixels) return;
    waiting.delete(this);
    waitingPixels -= this.pixels.width * this.pixels.height;
    this.pixels.close();
    this.pixels = undefined;
  }
}

export const pictureUploader = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOADER },
  id: UPLOADER,
  upload(source, ...rest) {
    const picture = source as PictureSource;
    glUploadImageResource.upload(picture.decoded, ...rest);
    picture.dropPixels();
  },
} satisfies GLTextureUploader & { extension: object };
