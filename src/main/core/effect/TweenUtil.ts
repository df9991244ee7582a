import { type DisplayObject, Ev, Tween } from '#engine';
import { TimerQueue } from './TimerQueue.ts';

/** Design width of a screen. */
const WIDTH = 640;
const GAP = 13;

/** Direction 1 is the left edge, any other the right one. */
const LEFT = 1;

const outside = (item: DisplayObject, side: number, distance: number): number =>
  side === LEFT ? -item.width / 2 - distance : WIDTH + item.width / 2 + distance;
const inside = (item: DisplayObject, side: number, gap: number): number =>
  side === LEFT ? gap : WIDTH - item.width - gap;

/** Slides items of a screen in from its edges. */
export class TweenUtil {
  private static _ins?: TweenUtil;
  private readonly left = new TimerQueue();
  private readonly right = new TimerQueue();

  static get ins(): TweenUtil {
    return (this._ins ??= new TweenUtil());
  }

  /**
   * Slides items in one after the other, `delay` ms apart: from the left with direction 1, otherwise from the right.
   */
  playAct(
    items: readonly DisplayObject[],
    direction = LEFT,
    gap = GAP,
    duration = 230,
    delay = 20,
    distance = 0,
  ): void {
    if (!items.length) return;
    const queue = direction === LEFT ? this.left : this.right;
    queue.setDelay(delay);
    for (const item of items) {
      const hide = () => {
        Tween.removeTweens(item);
        item.visible = false;
        item.x = outside(item, direction, distance);
      };
      hide();
      item.once(Ev.REMOVED, hide);
      queue.add(item, () => {
        // The item's screen may have closed meanwhile.
        if (!item.stage) return;
        item.visible = true;
        Tween.get(item).to({ x: inside(item, direction, gap) }, duration, 'backOut');
      });
    }
  }

  /** Slides pieces of equipment in. Each waits `step` ms longer than the one before it. */
  playEquipEffect(items: readonly DisplayObject[], direction = LEFT, gap = GAP, step = 80): void {
    for (const [i, item] of items.entries()) {
      Tween.removeTweens(item);
      item.x = outside(item, direction, 0);
      item.alpha = 0;
      Tween.get(item)
        .wait(i * step)
        .set({ alpha: 1 })
        .to({ x: inside(item, direction, gap) }, 330, 'backOut');
    }
  }
}
