import { type DisplayObject, Tween } from '#engine';
import { fightLoopMgr } from '#pub';
import { getEaseFunByType } from '#core/effect/easing';
import type { Spot } from '../move/DirUtil.ts';
import type { TweenSegment } from './effectTable.ts';

type Values = Record<string, number>;

/**
 * The first values of a segment are set this many milliseconds before it starts, so that no frame shows the old ones.
 */
const AHEAD = 60;

/**
 * Plays the segments one after the other. Places count from the display's origin; a picture that is turned over stays
 * so. The timers belong to `owner`.
 */
export function startTweens(
  display: DisplayObject,
  segments: readonly TweenSegment[],
  origin: Spot,
  mirror: number,
  owner: object,
): void {
  const absolute = (prop: string, value: number): number =>
    prop === 'x' || prop === 'y' ? value + origin[prop] : prop === 'scaleX' ? value * mirror : value;
  const tween = Tween.getInfight(display as DisplayObject & Values);
  let total = 0;
  for (const { items, time, type = 0 } of segments) {
    if (!items.length) continue;
    const first: Values = {};
    const last: Values = {};
    for (const { prop, from, to } of items) {
      if (!(prop in display)) continue;
      first[prop] = absolute(prop, from);
      last[prop] = absolute(prop, to);
    }
    if (total < AHEAD) Object.assign(display, first);
    else fightLoopMgr.once(setAll, owner, total - AHEAD, false, display, first);
    total += time;
    // Once more, as the segment before may have animated the same properties until now.
    tween.set(first).to(last, time, getEaseFunByType(type));
  }
}

const setAll = (display: DisplayObject, values: Values): void => void Object.assign(display, values);
