/*
 * Builds both wings as inked parts from the pose of a skeleton. Each feather is a curve of three
 * points in space, projected to the picture and widened to a ribbon; the caller gets the parts
 * back undrawn.
 */
import { InkedParts } from '#host/art/kit/cel';
import { DEG, ellipse, lerp, ribbon, sampleCurve } from '#host/art/kit/curve';
import type { Wings } from './look.ts';
import type { Skeleton } from './skeleton.ts';
import { tonesOf, xy } from './sketch.ts';
import { add, times, type Vec } from './space.ts';

const FEATHERS = 6;
const LENGTH = 50;

/**
 * Starts at a quarter of the full width, is nearly full at t = 0.55 and closes to 0 at the tip, t
 * = 1.
 */
const featherWidth = (full: number) => (t: number) =>
  full *
  Math.sin(Math.min(1, t * 1.25 + 0.16) * (Math.PI / 2)) *
  (1 - Math.max(0, t - 0.55) ** 1.4 / 0.45 ** 1.4);

/** Feathers fan out from the back; the beat opens and closes the fan. `time` runs from 0 to 1 a beat. */
export function drawWings({ neck, chest, project, turn }: Skeleton, wings: Wings, time: number): InkedParts {
  const parts = new InkedParts({ ink: 1.2, line: 0.45 });
  const beat = Math.sin(time * Math.PI * 2);
  const back = add(neck, chest([0, -6, -5.5]));
  const upper = tonesOf(wings.colour);
  const lower = tonesOf(wings.second);
  for (const side of [-1, 1]) {
    const z = -side * Math.sin(turn) * 10;
    const root = add(back, [side * 3, 0, 0]);
    for (let i = FEATHERS - 1; i >= 0; i--) {
      const k = i / (FEATHERS - 1);
      // The top feather swings by 14 degrees and the lowest by 5: beat = 1 spreads the fan from 80
      // to -35, beat = -1 from 52 to -45.
      const angle = (lerp(66, -40, k) + beat * lerp(14, 5, k)) * DEG;
      const length = LENGTH * (1 - Math.abs(k - 0.12) * 0.6);
      const out: Vec = [side * Math.cos(angle) * 0.94, Math.sin(angle), -0.62];
      const middle = add(root, times([out[0], out[1] + 0.2, out[2]], length * 0.55));
      const tip = add(add(root, times(out, length)), [0, -length * 0.1, 0]);
      const curve = sampleCurve(
        [root, middle, tip].map((v) => xy(project(v))),
        12,
      );
      parts.add(ribbon(curve, featherWidth(5.6 * (1 - k * 0.25))), k < 0.5 ? upper : lower, {
        z: z + (FEATHERS - i) * 0.1,
        shade: 1.6,
        rim: 0.8,
      });
    }
    const joint = project(root);
    parts.add(ellipse(joint.x, joint.y, 3), lower, { z: z + 5, shade: 1, rim: 0.6 });
  }
  return parts;
}
