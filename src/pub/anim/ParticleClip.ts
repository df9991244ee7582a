import { Container, Ev, type ParticleSystem } from '#engine';
import { ParticleData } from './ParticleData.ts';

/** Plays one particle effect by the name that its picture and its description share. */
export class ParticleClip extends Container {
  private _url = '';
  private readonly _res = new ParticleData();
  private _data: ParticleSystem | null = null;
  private _playing = false;

  setPath(path: string): void {
    this._url = path;
  }

  play(): void {
    this.drop();
    this._res.on(Ev.COMPLETE, this.show, this);
    this._playing = true;
    this._res.load(this._url);
    this.show();
  }

  /** Starts a stopped effect again. */
  resume(): void {
    if (this._playing || !this._data) return;
    this._playing = true;
    this._data.start();
  }

  /** Makes no more particles. With `clear` the existing ones disappear at once. */
  stop(clear = false): void {
    if (!this._playing || !this._data) return;
    this._playing = false;
    this._data.stop(clear);
  }

  dispose(): void {
    this.drop();
    this._res.off(Ev.COMPLETE, this.show, this);
    this._res.dispose();
    this._url = '';
    this._playing = false;
  }

  private show(): void {
    const { data } = this._res;
    if (!data || !this._playing || data === this._data) return;
    this.drop();
    this._data = this.addChild(data);
    data.start();
  }

  private drop(): void {
    this._data?.removeSelf();
    this._data?.stop(true);
    this._data = null;
  }
}
