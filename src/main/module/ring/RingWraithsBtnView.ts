/*
 * Remembers which wraith of which ring a button stands for, and shows that wraith's pictures,
 * which follow from `type` alone and look the same for both rings.
 */
import type { ComponentProps, KindOf } from '#engine';
import { MovieClip } from '#pub';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    RingWraithsBtnView: KindOf<RingWraithsBtnView, ComponentProps>;
  }
}

/** The place of a wraith beside its ring. */
export class RingWraithsBtnView extends View('RingWraithsBtnSkin') {
  ringType = 0;
  type = 0;

  setRingWraithsInfo(ringType: number, type: number): void {
    this.ringType = ringType;
    this.type = type;
    this.imgIcon.source = `jz_btn_${type}_png`;
    MovieClip.addDisplayMc(this.grpEff, { url: `role_icon_${type}` }, true);
  }
}
