import { DOMAdapter, Texture } from 'pixi.js';
import { guard } from '../event/guard.ts';
import { getTimer } from '../time/Ticker.ts';
import type { AssetSource } from './assets.ts';
import { RefusedError } from './download.ts';
import { UnwantedError } from './LoadQueue.ts';
import type { Resources } from './Resources.ts';
import { newTexture } from './textures.ts';

const SIDE = 64;
/** How long a picture that the server doesn't have counts as missing before it is asked for again. */
const MISSING_MS = 60_000;
/**
 * The pauses before a picture that the network didn't deliver is requested again. Each is twice the last one, up to
 * `last`.
 */
const PAUSE = { first: 5000, last: 60_000 } as const;

let substitute: Texture | undefined;

/** Takes the place of a picture that can't be loaded: a dim tile that doesn't look like an error. */
export function placeholder(): Texture {
  if (substitute) return substitute;
  const canvas = DOMAdapter.get().createCanvas(SIDE, SIDE);
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = 'rgba(34,24,66,0.7)';
  pen.fillRect(0, 0, SIDE, SIDE);
  pen.strokeStyle = 'rgba(150,130,190,0.6)';
  pen.lineWidth = 2;
  pen.strokeRect(3, 3, SIDE - 6, SIDE - 6);
  return (substitute = newTexture(canvas));
}

export const isPlaceholder = (texture: Texture): boolean => texture === substitute;

/** Gives displays their pictures by resource name or address. */
export class Pictures implements AssetSource {
  /** Pictures that the server doesn't have, each with the time when it said so. */
  private readonly missing = new Map<string, number>();

  constructor(protected readonly resources: Resources) {}

  getAsset(
    source: string,
    callback: (content: Texture | null, source: string) => void,
    isWanted = (again: boolean) => !again,
  ): void {
    const answer = (content: unknown): void => {
      const texture = content instanceof Texture ? content : placeholder();
      guard(callback, undefined, [texture, source], `picture ${source}`);
    };
    const loaded = this.resources.getRes(source);
    const failed = this.missing.get(source);
    if (loaded || (failed !== undefined && getTimer() - failed < MISSING_MS)) {
      answer(loaded);
      return;
    }
    let pause: number = PAUSE.first;
    const ask = (again: boolean): void => {
      if (!isWanted(again)) return;
      this.resources.load(source, { type: 'image', isWanted: () => isWanted(false) }).then(
        (content) => {
          this.missing.delete(source);
          answer(content);
        },
        (error: unknown) => {
          // Another display may have asked for it at that moment.
          if (error instanceof UnwantedError) return ask(again);
          answer(null);
          if (error instanceof RefusedError) this.missing.set(source, getTimer());
          else setTimeout(ask, pause, true);
          pause = Math.min(2 * pause, PAUSE.last);
        },
      );
    };
    // Views often put another picture in the place of their layout's before anybody has seen it.
    void Promise.resolve(false).then(ask);
  }

  use(_source: string, _target: object, _on: boolean): void {}
}
