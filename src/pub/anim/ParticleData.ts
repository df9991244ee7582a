import { Dispatcher, Ev, ParticleSystem, type ParticleConfig, type Texture } from '#engine';
import { resMgr } from '../res/ResMgr.ts';

/** Loads the picture and the description of a particle effect; posts `Ev.COMPLETE` when its system is there. */
export class ParticleData extends Dispatcher {
  private _pngUrl = '';
  private _jsonUrl = '';
  private _imageData: Texture | null = null;
  private _jsonData: ParticleConfig | null = null;
  private _data: ParticleSystem | null = null;

  get url(): string {
    return this._jsonUrl;
  }
  get data(): ParticleSystem | null {
    return this._data;
  }

  load(path: string): void {
    if (path && this._jsonUrl === `${path}_json`) return;
    this.dispose();
    if (!path) return;
    this._pngUrl = `${path}_png`;
    this._jsonUrl = `${path}_json`;
    resMgr.getRes(this._pngUrl, this.loadComp, this);
    resMgr.getRes(this._jsonUrl, this.loadComp, this);
  }

  loadComp(content: unknown, name: string): void {
    if (name !== this._pngUrl && name !== this._jsonUrl) {
      // The file belongs to an effect that was replaced while it was loading.
      resMgr.destroyRes(name);
      return;
    }
    if (!content) {
      // Forgets the names, so that the next call of `load` requests the files again.
      this.dispose();
      return;
    }
    if (name === this._jsonUrl) this._jsonData = content as ParticleConfig;
    else this._imageData = content as Texture;
    if (!this._imageData || !this._jsonData) return;
    this._data = new ParticleSystem(this._imageData, this._jsonData);
    this.post(Ev.COMPLETE);
  }

  dispose(): void {
    if (this._imageData) resMgr.destroyRes(this._pngUrl);
    if (this._jsonData) resMgr.destroyRes(this._jsonUrl);
    this._pngUrl = this._jsonUrl = '';
    this._imageData = this._jsonData = this._data = null;
  }
}
