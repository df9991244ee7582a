import { type ComponentProps, type DisplayObject, HSlider, type KindOf, Tween } from '#engine';

declare module '#engine' {
  interface Kinds {
    HSliderView: KindOf<HSliderView, ComponentProps>;
  }
}

const WIDTH = 308;
/** The light reaches under the thumb. */
const UNDER = 10;
/** A finger on the thumb carries it along; from farther away it comes running. */
const NEAR = 24;

/** A volume from 0 to 100. Tells of each change by the player. */
export class HSliderView extends HSlider {
  constructor() {
    super();
    this.skinName = 'HSliderSkin';
  }

  get val(): number {
    return this.value;
  }
  set val(v: number) {
    this.width = WIDTH;
    this.value = v;
  }

  /** It shows its value, but the player can't change it. */
  get lock(): boolean {
    return !this.touchEnabled;
  }
  set lock(v: boolean) {
    this.touchEnabled = !v;
  }

  protected override draw(): void {
    const { thumb, trackHighlight } = this;
    if (!thumb || !trackHighlight) return;
    const x = Math.round((WIDTH * this.value) / this.maximum);
    const way = Math.abs(x - thumb.x);
    const runs = this.press.finger >= 0 && way > NEAR;
    for (const [part, to] of [
      [thumb, { x }],
      [trackHighlight, { width: x + UNDER }],
    ] as const) {
      Tween.removeTweens(part);
      if (runs) Tween.get<DisplayObject>(part).to(to, way);
      else Object.assign(part, to);
    }
  }
}
