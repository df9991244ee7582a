import type { BuffPart } from '../figure/BuffPart.ts';

const EFFECT = 'us_bossxz';

/** The ring under the unit that the hero is after. There is one. */
export class FootAtkAni {
  /** The clip belongs to the layer, which frees it when its unit dies. */
  private static layer: BuffPart | null = null;

  static show({ downLayer }: { readonly downLayer: BuffPart }): void {
    if (downLayer !== this.layer) this.clear();
    this.layer = downLayer;
    downLayer.loop(EFFECT, EFFECT, true);
  }
  static clear(): void {
    this.layer?.end(EFFECT);
    this.layer = null;
  }
}
