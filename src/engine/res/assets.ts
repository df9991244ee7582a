import type { Texture } from 'pixi.js';

/**
 * Where pictures come from, for everything that shows one by name. The resource manager puts itself in here at the
 * start; until then there are none.
 */
export interface AssetSource {
  /**
   * Calls back with the picture, at once when it is loaded already; with null when it can't be had. Nothing is loaded
   * if it isn't wanted any more once the running code has ended. A picture that the network has kept back is asked for
   * again as long as `isWanted(true)` holds, and then comes with a further call.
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
