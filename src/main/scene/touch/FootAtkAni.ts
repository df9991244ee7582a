import type { BuffPart } from '../figure/BuffPart.ts';

const EFFECT = 'us_bossxz';

/** The ring under the hero's target; there is only one at a time. */
export class FootAtkAni {
  /** The layer that shows the clip; it frees the clip when its unit dies. */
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
