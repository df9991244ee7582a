import type { Texture } from 'pixi.js';

/**
 * Where pictures come from, for everything that shows one by name. The resource manager puts itself in here at the
 * start; until then there are none.
 */
export interface AssetSource {
  /**
   * Calls back with the picture, or with null if it can't be loaded; at once if it was loaded before. The load begins
   * after the running code has ended, and only if `isWanted()` is still true. If the network fails, the picture is
   * requested again as long as `isWanted(true)` is true, and the callback is called once more.
   */
  getAsset(
    source: string,
    callback: (content: Texture | null, source: string) => void,
    isWanted?: (again: boolean) => boolean,
  ): void;
  /** A display shows the picture of this name on the stage (true), or no longer (false). */
  use(source: string, target: object, on: boolean): void;
}

export let assets: AssetSource = { getAsset: (source, callback) => callback(null, source), use: () => {} };

export function setAssetSource(source: AssetSource): void {
  assets = source;
}
