import type { DisplayObject } from './DisplayObject.ts';
import { Ev } from './types.ts';

/** The room that a finger needs: 24 pixels of the page on a small phone. */
const FINGER = 44;
/** How far beyond its edge a small control takes touches at most. */
const REACH = 16;
/** A control of at least this height, such as the map, can spare the touches beside a small one. */
const LARGE = 200;

/** The topmost small control that the present hit test has just missed. */
let missed: DisplayObject | null = null;

/** How far touches reach beyond an edge, in the control's own units. */
function reachOf(size: number, scale: number): number {
  const zoom = Math.abs(scale);
  return Math.min(REACH, Math.max(0, (FINGER - size * zoom) / 2)) / zoom;
}

/** For controls that may be smaller than a finger: notes a touch beside them, at this point of the parent. */
export function noteMiss(control: DisplayObject, parentX: number, parentY: number): void {
  if (missed || !control.hasListener(Ev.TAP) || !control.touchEnabled) return;
  if (control.hitArea || !control.visible || !control.scaleX || !control.scaleY) return;
  const { x, y } = control.inward({ x: parentX, y: parentY });
  const { width, height, scaleX, scaleY } = control;
  // There is nothing to see of an empty text.
  if (!width || !height) return;
  const [beside, above] = [reachOf(width, scaleX), reachOf(height, scaleY)];
  if (x >= -beside && y >= -above && x < width + beside && y < height + above) missed = control;
}

/**
 * Runs a hit test. A small control takes touches around it, too, but none that end on something above it or on a
 * neighbour.
 */
export function hitWithReach(hit: () => DisplayObject): DisplayObject {
  missed = null;
  const target = hit();
  const control = missed as DisplayObject | null;
  if (!control) return target;
  let taker: DisplayObject | null = target;
  while (taker && !taker.hasListener(Ev.TAP) && !taker.hasListener(Ev.BEGIN)) taker = taker.parent;
  let isInside = false;
  for (let around = control.parent; around; around = around.parent) {
    if (!around.passesTouches) return target;
    isInside ||= around === taker;
  }
  return !taker || isInside || taker.height >= LARGE ? control : target;
}
