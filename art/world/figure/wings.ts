/*
 * Draws a pair of wings on the back of a skeleton, either from fixed outlines for a named cut or
 * from single feathers. Both ways work in the space of the figure and project their points at the
 * end, so the wings turn with the body. One beat value moves both sides alike, and each side is
 * the mirror image of the other. The result is a set of parts that the caller still has to draw.
 */
import { InkedParts } from '#art/kit/cel';
import { DEG, ellipse, lerp, ribbon, sampleCurve, smooth } from '#art/kit/curve';
import { points, type Line } from '#art/puppet/brush';
import type { Wings } from './look.ts';
import type { Skeleton } from './skeleton.ts';
import { tonesOf, xy } from './sketch.ts';
import { add, times, type Vec } from './space.ts';

const FEATHERS = 6;
const LENGTH = 50;

/**
 * Starts at about a quarter of `full`, swells, and narrows from 0.55 on to 0 at the end. The clamp
 * at 0 is needed because a negative number to the power of 1.4 is NaN.
 */
const featherWidth = (full: number) => (t: number) =>
  full *
  Math.sin(Math.min(1, t * 1.25 + 0.16) * (Math.PI / 2)) *
  (1 - Math.max(0, t - 0.55) ** 1.4 / 0.45 ** 1.4);

/** Wings that consist of one piece. The outlines begin at the root, and the first and second colour take turns. */
// oxfmt-ignore
const CUTS: Readonly<Record<NonNullable<Wings['cut']>, readonly Line[]>> = {
  bat: [
    '0,0! 10,26 22,44! 42,36 56,14! 44,14 40,-4! 30,2 22,-14! 12,-6',
    '5,2! 22,37! 47,19! 39,16 36,3! 28,7 21,-6! 13,-1',
  ].map(points),
  butterfly: [
    '0,0! 18,0 34,-10 32,-26 16,-24', '8,-5! 26,-11 26,-20 17,-18',
    '0,0! 12,28 36,44 52,36 44,12 24,1', '10,7! 20,26 37,36 44,31 37,16',
  ].map(points),
  crystal: [
    '2,4! 8,30! 26,52! 22,24!', '4,2! 24,26! 54,34! 32,10!', '4,0! 30,8! 54,2! 30,-6!', '2,-2! 22,-8! 36,-26! 14,-18!',
  ].map(points),
  flame: [
    '0,0! 8,24 26,38 32,54! 38,36 34,26! 46,28 56,38! 52,16 38,6! 46,2 52,4! 40,-12 24,-10! 28,-22! 10,-14',
    '3,0! 12,18 27,32! 24,17! 42,20! 28,2! 36,-4! 14,-6',
  ].map(points),
};

/**
 * Wings with feathers that spread from the back. They open and close with the beat; `time` runs from 0 to 1 for each
 * beat.
 */
export function drawWings({ neck, chest, project, turn }: Skeleton, wings: Wings, time: number): InkedParts {
  const parts = new InkedParts({ ink: 1.2, line: 0.45 });
  const beat = Math.sin(time * Math.PI * 2);
  const back = add(neck, chest([0, -6, -5.5]));
  const upper = tonesOf(wings.colour);
  const lower = tonesOf(wings.second);
  for (const side of [-1, 1]) {
    // The two wings get opposite depths, so in a turned view one lies in front of the other. They
    // are level when the sine of the turn is 0.
    const z = -side * Math.sin(turn) * 10;
    const root = add(back, [side * 3, 0, 0]);
    // Swings between 16 and 44 degrees.
    const swing = (30 + beat * 14) * DEG;
    (wings.cut ? CUTS[wings.cut] : []).forEach((outline, i) => {
      const shape = outline.map(([out, up, corner]) => {
        const { x, y } = project(add(root, [side * out * Math.cos(swing), up, -out * Math.sin(swing)]));
        return [x, y, corner] as const;
      });
      parts.add(smooth(shape), i % 2 ? lower : upper, { z: z + i * 0.1, shade: 1.6, rim: 0.8 });
    });
    // With a cut the loop starts at -1 and adds no feathers.
    for (let i = wings.cut ? -1 : FEATHERS - 1; i >= 0; i--) {
      const k = i / (FEATHERS - 1);
      const angle = (lerp(66, -40, k) + beat * lerp(14, 5, k)) * DEG;
      // Feathers near the top are longest: 46.4 for the first and 23.6 for the last.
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
    // Its depth is above that of every feather and outline on its side, so it hides where they
    // meet.
    parts.add(ellipse(joint.x, joint.y, 3), lower, { z: z + 5, shade: 1, rim: 0.6 });
  }
  return parts;
}
