import { type Container, type Img, type Point, Tween } from '#engine';
import { objPool } from '#pub';

/** Pixels in a second. */
const SPEED = 900;
const SHORTEST_MS = 250;
/** The sea is seen from above: half way, a flying shell is nearest and looks largest. */
const LARGEST = 1.5;

/** Shells that fly over the bay. */
export class ShellingUtil {
  /** Fires one from where it is to a point of the layer; gives the milliseconds that it takes. */
  static playShelling(shell: Img, layer: Container, to: Readonly<Point>): number {
    layer.addChild(shell);
    const time = Math.max(
      SHORTEST_MS,
      Math.round((Math.hypot(to.x - shell.x, to.y - shell.y) / SPEED) * 1000),
    );
    Tween.get(shell)
      .to({ ...to }, time)
      .call(() => {
        shell.removeSelf();
        objPool.push(shell, undefined, String(shell.source));
      });
    Tween.get(shell)
      .to({ scale: LARGEST }, time / 2, 'sineOut')
      .to({ scale: 1 }, time / 2, 'sineIn');
    return time;
  }
}
