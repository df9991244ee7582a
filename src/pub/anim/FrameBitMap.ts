import { Img } from '#engine';
import { CLIP_LOADED, MCCacheMgr } from './MCCacheMgr.ts';
import type { ClipData } from './ClipData.ts';

const FRAME_RATE = 12;

/** Shows one frame of a frame animation at its place from the animation's origin. */
export class FrameBitMap extends Img {
  curFrame = 1;
  /** 0 while the data is on its way, -1 when it has no frames. */
  maxFrame = 0;
  frameRate = FRAME_RATE;
  /** The duration of a frame in whole milliseconds. */
  frameTime = Math.floor(1000 / FRAME_RATE);
  /** The loading priority of its first picture; without one, the address decides. */
  priority?: number;
  protected _url = '';
  private fromPackage = false;

  constructor() {
    super();
    // Effects lie above other things and must not take their touches. Figures switch it on.
    this.touchEnabled = false;
  }

  /** The key of the animation shown; empty when there is none. */
  get url(): string {
    return this._url;
  }

  /** Chooses the animation; with `defRes` from the package's own resources. */
  setSouce(key: string, defRes = false): void {
    if (!key) {
      this.reset();
      return;
    }
    if (key === this._url) return;
    this.releaseData();
    this._url = key;
    this.fromPackage = defRes;
    this.maxFrame = 0;
    this.useData();
  }

  setFrame(frame: number): void {
    this.curFrame = frame;
    if (!this.stage || !this.visible) return;
    const data = MCCacheMgr.ins.getMcData(this._url);
    const shown = data?.frameMap.get(frame);
    // If the frame is missing, the last picture stays.
    if (!shown) return;
    const scale = 1 / data!.scale;
    this.source = shown.texture;
    this.rotation = shown.rotated ? -90 : 0;
    this.x = shown.ox * scale;
    this.y = (shown.rotated ? shown.oy + shown.h : shown.oy) * scale;
  }

  /** The data of a key has arrived. */
  onLoad(key: string): void {
    if (key !== this._url) return;
    const data = MCCacheMgr.ins.addMcDataCount(key, this);
    if (!data) return;
    if (data.len) MCCacheMgr.ins.off(CLIP_LOADED, this.onLoad, this);
    else console.error(`${key} 特效资源错误`);
    this.take(data);
  }

  reset(): void {
    this.releaseData();
    this._url = '';
    this.source = null;
    this.curFrame = 1;
    this.maxFrame = 0;
  }

  destroy(): void {
    this.reset();
  }

  private take(data: ClipData): void {
    this.maxFrame = data.len || -1;
    this.frameRate = data.speed;
    this.frameTime = Math.floor(1000 / data.speed);
    this.scale = 1 / data.scale;
    // Off the stage it doesn't count as a user of the data: it may be dropped without a call of `destroy`.
    if (this.stage) this.setFrame(this.curFrame);
    else this.releaseData();
  }

  private useData(): void {
    const cache = MCCacheMgr.ins;
    const data = cache.addMcDataCount(this._url, this);
    // If the data has no frames, loading failed and may be tried again.
    if (!data?.len) cache.on(CLIP_LOADED, this.onLoad, this);
    if (data) this.take(data);
    else cache.load(this._url, this.fromPackage, this.texture ? undefined : this.priority);
  }

  private releaseData(): void {
    if (!this._url) return;
    MCCacheMgr.ins.subMcDataCount(this._url, this);
    MCCacheMgr.ins.off(CLIP_LOADED, this.onLoad, this);
  }

  protected override onAdded(): void {
    if (this._url) this.useData();
  }
  protected override onRemoved(): void {
    // Data that is still loading isn't released: somebody may wait for the animation's end, which depends on it.
    if (this.maxFrame) this.releaseData();
  }
}
