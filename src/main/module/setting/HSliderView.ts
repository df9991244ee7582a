import { type ComponentProps, type DisplayObject, Ev, HSlider, type KindOf, Tween } from '#engine';

declare module '#engine' {
  interface Kinds {
    HSliderView: KindOf<HSliderView, ComponentProps>;
  }
}

const SLIDER_WIDTH = 308;
/** The highlighted part of the track ends this far under the thumb, so that no gap shows. */
const HIGHLIGHT_OVERLAP = 10;
/** Up to this distance from the thumb's middle a touch drags the thumb. Farther away, the thumb slides to the touch. */
const GRAB_DISTANCE = 24;

/** A slider for a volume from 0 to 100. It sends an event for each change by the player. */
export class HSliderView extends HSlider {
  /**
   * The player touched the track away from the thumb, and the thumb is sliding there. After that it follows the finger.
   */
  private isSliding = false;

  constructor() {
    super();
    this.skinName = 'HSliderSkin';
    // With a high priority, as the slider's own listener already moves the thumb.
    this.on(Ev.BEGIN, () => (this.isSliding = true), undefined, 1000);
  }

  get val(): number {
    return this.value;
  }
  set val(v: number) {
    this.width = SLIDER_WIDTH;
    this.value = v;
  }

  /** A locked slider shows its value, but the player can't change it. */
  get lock(): boolean {
    return !this.touchEnabled;
  }
  set lock(v: boolean) {
    this.touchEnabled = !v;
  }

  protected override draw(): void {
    const { thumb, trackHighlight } = this;
    if (!thumb || !trackHighlight) return;
    const x = Math.round((SLIDER_WIDTH * this.value) / this.maximum);
    const distance = Math.abs(x - thumb.x);
    this.isSliding &&= this.press.finger >= 0 && distance > GRAB_DISTANCE;
    for (const [part, to] of [
      [thumb, { x }],
      [trackHighlight, { width: x + HIGHLIGHT_OVERLAP }],
    ] as const) {
      Tween.removeTweens(part);
      if (this.isSliding) Tween.get<DisplayObject>(part).to(to, distance);
      else Object.assign(part, to);
    }
  }
}
