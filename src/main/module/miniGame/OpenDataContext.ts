import { Img, newTexture, releaseTexture, type Texture, ticker } from '#engine';

/** The part of the mini game's runtime that may read about the player's friends, and draws them on a shared canvas. */
interface Runtime {
  getOpenDataContext?(): { postMessage(message: object): void };
}
interface RuntimeScope {
  wx?: Runtime;
  sharedCanvas?: HTMLCanvasElement;
}

export class OpenDataContext {
  private readonly wx: Runtime | undefined;
  private readonly sharedCanvas: HTMLCanvasElement | undefined;
  private texture: Texture | null = null;
  private bitmap: Img | null = null;

  constructor() {
    ({ wx: this.wx, sharedCanvas: this.sharedCanvas } = globalThis as RuntimeScope);
  }

  /** What the runtime draws, as a picture. */
  getContextView(): Img | null {
    if (!this.sharedCanvas) return null;
    if (!this.texture) {
      this.texture = newTexture(this.sharedCanvas as never);
      ticker.add(this.upload, this);
    }
    this.bitmap ??= new Img();
    this.bitmap.source = this.texture;
    return this.bitmap;
  }
  /** No event tells of changes to the canvas. */
  private upload(): void {
    if (this.bitmap?.stage) this.texture?.source.update();
  }

  dispose(): void {
    ticker.remove(this.upload, this);
    if (this.bitmap) this.bitmap.source = null;
    if (this.texture) releaseTexture(this.texture);
    this.texture = this.bitmap = null;
  }

  postMessage(command: string, data?: unknown): void {
    // The receiver reads this misspelt key.
    this.wx?.getOpenDataContext?.().postMessage({ commond: command, data });
  }
}
