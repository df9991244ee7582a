import { Ease, Kind, type Timeline } from '../../src/engine/skeleton/SkeletonFile.ts';
import type { Context } from '../kit/cel.ts';
import { mix } from '../kit/colour.ts';
import { smooth } from '../kit/curve.ts';
import { cloth, glow, place } from './brush.ts';
import { PALETTES, SIGNS, TWINKLE, type Element } from './elements.ts';
import { drawFlower, drawSnow } from './emblems.ts';
import { timeline, type Key } from './timeline.ts';

/**
 * Embers, flakes, petals and stars in the air around a goddess: their places, sizes, the milliseconds of one flight,
 * and where in it they start.
 */
const FLIGHTS = [
  [-214, -150, 8, 6000, 0.1],
  [-262, 80, 10, 4000, 0.55],
  [-190, 330, 7, 6000, 0.7],
  [-236, 520, 11, 4000, 0.2],
  [212, -120, 10, 4000, 0.85],
  [272, 40, 7, 6000, 0.35],
  [226, 300, 11, 6000, 0.9],
  [196, 560, 8, 4000, 0.45],
] as const;

export const MOTES = FLIGHTS.map(([x, y, size, period, start], i) => ({
  name: `mote ${i}` as const,
  x,
  y,
  size,
  period,
  start,
}));
export type Mote = (typeof MOTES)[number];

/** How far a particle drifts to the side and down during a flight. Flames and light rise. */
const DRIFTS: Readonly<Record<Element, readonly [x: number, y: number]>> = {
  flame: [16, -250],
  frost: [-24, 220],
  leaf: [-70, 200],
  storm: [10, -60],
  dawn: [10, -170],
  moon: [0, -50],
};

export function drawMote(ctx: Context, element: Element, { x, y, size }: Mote): void {
  const [, body, light] = PALETTES[element].effect;
  if (element === 'frost') drawSnow(ctx, x, y, size, '#ffffff', 1.8);
  else if (element === 'leaf') drawFlower(ctx, x, y, size, cloth('#ffc2d2'), '#ffe07a');
  else {
    glow(ctx, x, y, size * 1.7, [light, mix(light, body, 0.5), body]);
    ctx.fillStyle = mix(light, '#ffffff', 0.4);
    const shape = element === 'flame' ? SIGNS.flame : TWINKLE;
    ctx.fill(smooth(place(shape, x, y, size * 0.9)));
  }
}

/**
 * The animations of these particles. Each repeats its flight and fades in and out, so that its jump back can't be seen.
 * At the end of each animation they are where `idle` begins.
 */
export function flights(
  element: Element,
  { period, start }: Mote,
  bone: number,
  slot: number,
  duration: number,
): Timeline[] {
  const [dx, dy] = DRIFTS[element];
  const moves: Key[] = [];
  const fades: Key[] = [];
  const first = ((duration / period + start) % 1) - 1;
  for (let from = first * period; from < duration; from += period) {
    moves.push([from, -dx / 2, -dy / 2], [from + period - 1, dx / 2, dy / 2]);
    fades.push([from, 0], [from + period * 0.25, 1], [from + period * 0.7, 1], [from + period - 1, 0]);
  }
  return [timeline(Kind.move, bone, moves, Ease.linear), timeline(Kind.alpha, slot, fades, Ease.linear)];
}
