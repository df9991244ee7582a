/*
 * Shows one attribute as an icon and a kept/cap text inside a ring that is masked by a pie slice.
 * A new value starts a tween on the view's own progress, so each step runs through the setter,
 * which redraws the slice and switches the full effect.
 */
import { type ComponentProps, type KindOf, Shape, Tween } from '#engine';
import { fill, lanTxt, MovieClip } from '#pub';
import { View } from '#core/views/View';
import type { RefineProp } from './RefineModel.ts';

declare module '#engine' {
  interface Kinds {
    RefinePropItemView: KindOf<RefinePropItemView, ComponentProps>;
  }
}

const ICONS: Readonly<Record<number, string>> = {
  1: 'fm_icn_gj_png',
  2: 'fm_icn_fy_png',
  3: 'fm_icn_sm_png',
};
const FULL = 360;
const TOP = -90;
const FILL_MS = 350;

/** An attribute in a ring, which closes as it nears its cap. */
export class RefinePropItemView extends View('RefinePropItemSkin') {
  private readonly pie = new Shape();
  private degrees = 0;

  override onCreate(): void {
    this.imgBg.mask = this.addChild(this.pie);
  }

  setRefinePos({ id, kept, cap }: RefineProp): void {
    this.imgIcon.source = ICONS[id] ?? null;
    this.lblProp.textFlow = fill(kept >= cap ? lanTxt.k_4 : lanTxt.k_1486, kept, cap);
    Tween.removeTweens(this);
    // Kept 30 of cap 120 closes the ring to 90 degrees; a cap of 0 gives 0 instead of a division
    // by zero.
    Tween.get<RefinePropItemView>(this).to({ progress: cap ? (kept / cap) * FULL : 0 }, FILL_MS);
  }

  /** In degrees, clockwise from the top. */
  get progress(): number {
    return this.degrees;
  }
  set progress(v: number) {
    const radius = this.imgBg.width / 2;
    const wasFull = this.degrees >= FULL;
    this.degrees = v;
    this.pie.clear().fillPie(radius, radius, radius, TOP, TOP + v);
    // Acts only when 360 degrees are crossed, not on each step: 270 to 360 passes true, 360 to 0
    // passes false.
    if (wasFull !== v >= FULL)
      MovieClip.addDisplayMc(
        this.boxMc,
        { url: 'formation_full', loopCnt: 0, pos: { x: 0, y: 0 } },
        !wasFull,
      );
  }

  override destroy(): void {
    this.progress = 0;
  }
}
