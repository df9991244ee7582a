import { MovieClip } from '#pub';
import type { BuffPart } from '../figure/BuffPart.ts';

const EFFECT = 'us_bossxz';

/** The ring under the unit that the hero is after. There is one. */
export class FootAtkAni {
  private static clip: MovieClip | null = null;

  static show(unit: { readonly downLayer: BuffPart }): void {
    const clip = (this.clip ??= MovieClip.get(true));
    if (clip.parent === unit.downLayer) return;
    unit.downLayer.addChild(clip.play(EFFECT, 0));
  }
  static clear(): void {
    this.clip?.recoverMc();
    this.clip = null;
  }
}
