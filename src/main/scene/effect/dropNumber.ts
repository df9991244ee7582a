import { type BitmapLabel, Tween } from '#engine';
import { objPool } from '#pub';

const MAX_IDLE = 40;

/** Takes a number that has flown off the map, and keeps it for the next one. */
export function dropNumber(label: BitmapLabel): void {
  Tween.removeTweens(label);
  label.removeSelf();
  label.text = '';
  label.font = null;
  label.alpha = label.scale = 1;
  label.letterSpacing = 0;
  label.setAnchor(0, 0);
  objPool.push(label, MAX_IDLE);
}
