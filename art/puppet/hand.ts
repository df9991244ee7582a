/*
 * Draws a hand in one of three poses from a table of palms and fingers. The shapes lie in the
 * hand's own space, with the wrist near the origin and the fingers towards positive x, and
 * `drawHand` moves, turns and flips that space into place. It then strokes one outline around all
 * parts before it fills them, so the order of its steps decides which lines stay visible.
 */
import type { Context, Tones } from '../kit/cel.ts';
import { alpha } from '../kit/colour.ts';
import { capsule, DEG, ellipse, smooth } from '../kit/curve.ts';
import { points, type Line } from './brush.ts';

/** The three poses of a hand: an open palm, at rest, and closed around a shaft. */
export type Grip = 'offer' | 'rest' | 'hold';

/** A finger: where it begins, the direction and length of its two joints, and its thickness. */
type Finger = readonly [
  x: number,
  y: number,
  turn: number,
  length: number,
  bend: number,
  tip: number,
  r: number,
];

/**
 * Fingers are painted in this order, each over the one before. The last of each list starts
 * nearest the wrist, at negative y: it is the thumb, and lies on top.
 */
const SHAPES: Readonly<Record<Grip, { palm: Line; fingers: readonly Finger[] }>> = {
  offer: {
    palm: points('-10,-7 4,-8 18,-9 24,-4 24,7 14,10 -10,7'),
    fingers: [
      [20, 6, 14, 11, -14, 9, 3.3],
      [22, 2.5, 6, 13, -22, 10, 3.5],
      [22, -2, -4, 13, -32, 10, 3.6],
      [20, -6, -16, 11, -46, 9, 3.4],
      [4, -6, -62, 9, -36, 9, 3.7],
    ],
  },
  hold: {
    palm: points('-10,-7 4,-9 16,-9 18,0 16,10 2,9 -10,7'),
    fingers: [
      [13, -8.5, 14, 6, 128, 6.5, 3.7],
      [13, -2.9, 14, 6, 128, 6.5, 3.7],
      [13, 2.7, 14, 6, 128, 6.5, 3.7],
      [13, 8.3, 14, 6, 128, 6.5, 3.7],
      [4, -8, -30, 9, 30, 8, 3.8],
    ],
  },
  rest: {
    palm: points('-10,-7 4,-8 16,-8.5 20,0 16,8 2,8 -10,7'),
    fingers: [
      [15, 5.4, 10, 9, 26, 8, 3.3],
      [17, 2.2, 6, 12, 20, 9, 3.6],
      [18, -1.6, 1, 13, 13, 10, 3.7],
      [16, -5, -4, 12, 6, 9, 3.6],
      [1, -5, -30, 10, 4, 9, 3.7],
    ],
  },
};

export interface HandPlace {
  /** The wrist. */
  x: number;
  y: number;
  /** Degrees; at 0 the fingers point to the right. */
  turn: number;
  /** The side of the thumb, 1 or -1. */
  flip: number;
  grip: Grip;
}

export function drawHand(ctx: Context, skin: Tones, { x, y, turn, flip, grip }: HandPlace): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(turn * DEG);
  // The flip comes after the rotation, so it acts on the hand before the turn does. The other way
  // round, a flipped hand would also turn in the opposite direction.
  ctx.scale(1.05, 1.05 * flip);
  ctx.lineJoin = ctx.lineCap = 'round';
  const palm = smooth(SHAPES[grip].palm);
  const fingers = SHAPES[grip].fingers.map(([fx, fy, a, length, b, tip, r]) => {
    const [mx, my] = [fx + Math.cos(a * DEG) * length, fy + Math.sin(a * DEG) * length];
    const path = capsule(fx, fy, r * 1.08, mx, my, r);
    // `bend` is measured in the hand's space, not from `turn`. In `hold`, the first finger goes
    // from 13,-8.5 at 14 degrees to about 18.8,-7, then at 128 degrees back to about 14.8,-1.9,
    // which curls it around the shaft.
    return capsule(mx, my, r, mx + Math.cos(b * DEG) * tip, my + Math.sin(b * DEG) * tip, r * 0.74, path);
  });
  ctx.strokeStyle = skin.line;
  ctx.lineWidth = 3;
  // All outlines come before any fill. The fills then cover the inner halves and the lines where
  // parts overlap, which leaves one contour around the whole hand.
  for (const shape of [palm, ...fingers]) ctx.stroke(shape);
  ctx.fillStyle = skin.base;
  ctx.fill(palm);
  fingers.forEach((finger, i) => {
    ctx.strokeStyle = alpha(skin.deep, 0.85);
    ctx.lineWidth = 1.5;
    // A thinner line parts each finger from those already painted. The first has none before it.
    if (i) ctx.stroke(finger);
    ctx.fillStyle = skin.base;
    ctx.fill(finger);
  });
  // Still in the base colour, this covers the lines of the finger roots on the palm.
  ctx.fill(ellipse(9, 0, 9, 6.6));
  ctx.fillStyle = alpha(skin.shade, 0.6);
  ctx.fill(smooth(points('-10,3.5 4,5 14,5.5 14,8.6 2,8 -10,7')));
  ctx.restore();
}
