import { type DisplayObject, Tween } from '#engine';

const SLIDE_MS = 300;

/**
 * Parts of the main screen leave over the edge that they lie at, and come back from there. `rest` is their distance
 * from it; `gone` runs once the part has left.
 */
export function slide(
  part: DisplayObject,
  edge: 'left' | 'right' | 'bottom',
  rest: number,
  show: boolean,
  gone?: () => void,
): void {
  Tween.removeTweens(part);
  const away = -(edge === 'bottom' ? part.height : part.width) - Math.abs(rest);
  if (show) {
    part.visible = true;
    Tween.get<DisplayObject>(part).to({ [edge]: rest, alpha: 1 }, SLIDE_MS);
  } else if (part.visible) {
    Tween.get<DisplayObject>(part)
      .to({ [edge]: away, alpha: 0.5 }, SLIDE_MS)
      .call(() => {
        part.visible = false;
        gone?.();
      });
  }
}
