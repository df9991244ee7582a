import { type ComponentProps, type DisplayObject, Ev, HSlider, type KindOf, Tween } from '#engine';

declare module '#engine' {
  interface Kinds {
    HSliderView: KindOf<HSliderView, ComponentProps>;
  }
}

const WIDTH = 308;
/** The light reaches under the thumb. */
const UNDER = 10;
/** How far from the thumb's middle a finger still holds it. */
const NEAR = 24;

/** A volume from 0 to 100. Tells of each change by the player. */
export class HSliderView extends HSlider {
  /** The finger landed beside the thumb, which comes running; once it is there, the finger carries it along. */
  private runs = false;

  constructor() {
    super();
    this.skinName = 'HSliderSkin';
    // Before the slider itself takes the touch.
    this.on(Ev.BEGIN, () => (this.runs = true), undefined, 1000);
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
    this.runs &&= this.press.finger >= 0 && way > NEAR;
    for (const [part, to] of [
      [thumb, { x }],
      [trackHighlight, { width: x + UNDER }],
    ] as const) {
      Tween.removeTweens(part);
      if (this.runs) Tween.get<DisplayObject>(part).to(to, way);
      else Object.assign(part, to);
    }
  }
}
