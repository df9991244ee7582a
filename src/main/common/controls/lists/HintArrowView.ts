import { type ComponentProps, type Img, type KindOf, Tween } from '#engine';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    HintArrowView: KindOf<HintArrowView, ComponentProps>;
  }
}

/** The arrow's directions, numbered like the keys of a number pad. */
export const Pointing = { down: 2, left: 4, right: 6, up: 8 } as const;
const DEGREES: Readonly<Record<number, number>> = {
  [Pointing.down]: 0,
  [Pointing.left]: 90,
  [Pointing.up]: 180,
  [Pointing.right]: 270,
};
const NOD = { pixels: 8, ms: 400 };

/** Points at something worth a look that is scrolled out of sight. It shows nothing until it is lit. */
export class HintArrowView extends View('HintArrowSkin') {
  override onOpen(): void {
    this.nod();
  }

  /** `x` and `y` are its place in its parent; it stays where it is without them. */
  setStatus(lit: boolean, direction: number = Pointing.down, x = this.x, y = this.y): void {
    const { grpArrow } = this;
    this.x = x;
    this.y = y;
    grpArrow.rotation = DEGREES[direction] ?? 0;
    if (lit === grpArrow.visible) return;
    grpArrow.visible = lit;
    this.nod();
  }

  private nod(): void {
    const { imgArrow, grpArrow, stage } = this;
    Tween.removeTweens(imgArrow);
    imgArrow.y = 0;
    if (!stage || !grpArrow.visible) return;
    Tween.get<Img>(imgArrow, { loop: true })
      .to({ y: NOD.pixels }, NOD.ms, 'sineInOut')
      .to({ y: 0 }, NOD.ms, 'sineInOut');
  }

  override destroy(): void {
    this.nod();
  }
}
