import { Container } from './Container.ts';
import type { DisplayObject } from './DisplayObject.ts';
import { Ev } from './types.ts';

/** The room that a finger needs: 24 pixels of the page on a small phone. */
const FINGER = 44;
/** How far beyond its edge a small control takes touches at most. */
const REACH = 16;

/** The small control that the present hit test has missed by the shortest distance. */
let missed: DisplayObject | null = null;
let shortest = Infinity;

/** How far touches reach beyond an edge, in the control's own units. */
function reachOf(size: number, scale: number): number {
  const zoom = Math.abs(scale);
  return Math.min(REACH, Math.max(0, (FINGER - size * zoom) / 2)) / zoom;
}

/** For controls that may be smaller than a finger: notes a touch beside them, at this point of the parent. */
export function noteMiss(control: DisplayObject, parentX: number, parentY: number): void {
  if (!control.hasListener(Ev.TAP) || !control.touchEnabled) return;
  if (control.hitArea || !control.visible || !control.scaleX || !control.scaleY) return;
  const { x, y } = control.inward({ x: parentX, y: parentY });
  const { width, height, scaleX, scaleY } = control;
  // There is nothing to see of an empty text.
  if (!width || !height) return;
  const [reachX, reachY] = [reachOf(width, scaleX), reachOf(height, scaleY)];
  if (x < -reachX || y < -reachY || x >= width + reachX || y >= height + reachY) return;
  const distance = Math.hypot(Math.max(-x, 0, x - width) * scaleX, Math.max(-y, 0, y - height) * scaleY);
  if (distance >= shortest) return;
  missed = control;
  shortest = distance;
}

/** Whether the whole control lies on the other object. */
function liesOn(control: DisplayObject, other: DisplayObject): boolean {
  if (other instanceof Container && other.contains(control)) return true;
  const start = control.localToGlobal();
  const end = control.localToGlobal(control.width - 1, control.height - 1);
  return other.hitTestPoint(start.x, start.y) && other.hitTestPoint(end.x, end.y);
}

/**
 * Runs a hit test. A small control takes touches around it, too, but only from what it lies on: none that end on a
 * neighbour or on something above it.
 */
export function hitWithReach(
  hit: (x: number, y: number) => DisplayObject,
  x: number,
  y: number,
): DisplayObject {
  missed = null;
  shortest = Infinity;
  const target = hit(x, y);
  const control = missed as DisplayObject | null;
  if (!control) return target;
  // Something may cover the control, or a parent take its touches.
  const middle = control.localToGlobal(control.width / 2, control.height / 2);
  if (hit(middle.x, middle.y) !== control) return target;
  let taker: DisplayObject | null = target;
  while (taker && !taker.hasListener(Ev.TAP) && !taker.hasListener(Ev.BEGIN)) taker = taker.parent;
  return !taker || liesOn(control, taker) ? control : target;
}
