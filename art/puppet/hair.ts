import { LIGHT, type Context } from '../kit/cel.ts';
import { alpha, mix } from '../kit/colour.ts';
import { clamp, lerp, polygon, ribbon, smooth } from '../kit/curve.ts';
import { random } from '../kit/random.ts';
import { area, beside, curve, lockWidth, points, type Line } from './brush.ts';
import type { HairTones } from './look.ts';

export interface Lock {
  path: Line;
  width: number;
  /** The number of thin lines along the lock. */
  lines?: number;
  /** The width at its end, as a share of the whole. Above 0 the lock is cut, not pointed. */
  tip?: number;
  root?: number;
  belly?: number;
  /** The share of the lock, from its root, that has no outline, because it grows out of other hair. */
  open?: number;
  /** The lock is behind the head, in shadow. */
  back?: boolean;
  /** The lock has a long bright streak. */
  shine?: boolean;
}

const STEPS = 48;

/** Draws one lock from its root to its tip: two colours, a shade on the side away from the light, and thin lines. */
function drawLock(ctx: Context, hair: HairTones, lock: Lock): void {
  const { path, width, lines = 2, open = 0, back } = lock;
  const line = curve(path, STEPS);
  const half = lockWidth(width, lock.belly, lock.root, lock.tip);
  const shape = ribbon(line, half);
  ctx.save();
  ctx.lineJoin = ctx.lineCap = 'round';
  ctx.strokeStyle = hair.line;
  ctx.lineWidth = 3;
  const from = Math.round(open * STEPS);
  ctx.stroke(ribbon(line.slice(from), (t) => half(open + t * (1 - open)), undefined, false));
  const [x0, y0] = line[0]!;
  const [x1, y1] = line[STEPS]!;
  const fill = ctx.createLinearGradient(x0, y0, x1, y1);
  fill.addColorStop(0, back ? hair.shade : hair.base);
  fill.addColorStop(0.5, back ? mix(hair.base, hair.shade, 0.45) : hair.base);
  fill.addColorStop(1, hair.tip);
  ctx.fillStyle = fill;
  ctx.fill(shape);
  ctx.clip(shape);

  const [a, b] = [line[STEPS / 2]!, line[STEPS / 2 + 1]!];
  const lit = (b[1] - a[1]) * -LIGHT[0] + (b[0] - a[0]) * LIGHT[1] > 0 ? -1 : 1;
  ctx.fillStyle = alpha(hair.shade, 0.6);
  ctx.fill(
    ribbon(
      beside(line, (t) => half(t) * 0.66 * lit),
      (t) => half(t) * 0.42 + 0.3,
    ),
  );

  const roll = random(Math.round(width * 97 + path[0]![0] * 3 + path[1]![0] * 7 + 400));
  ctx.fillStyle = alpha(hair.deep, back ? 0.4 : 0.55);
  for (let i = 0; i < lines; i++) {
    const offset = lerp(-0.5, 0.55, (i + 0.5) / lines) + (roll() - 0.5) * 0.16;
    const start = Math.round((0.08 + roll() * 0.2) * STEPS);
    const end = Math.round((0.62 + roll() * 0.3) * STEPS);
    const thread = beside(line, (t) => half(t) * offset).slice(start, end);
    ctx.fill(ribbon(thread, (t) => 0.65 * Math.sin(Math.PI * clamp(t, 0.03, 0.97)) ** 0.8));
  }
  if (lock.shine) {
    ctx.fillStyle = alpha(hair.light, 0.8);
    const streak = beside(line, (t) => half(t) * -0.35 * lit).slice(13, 24);
    ctx.fill(ribbon(streak, (t) => width * 0.17 * Math.sin(Math.PI * clamp(t, 0.02, 0.98)) ** 0.6));
  }
  ctx.restore();
}

export const drawLocks = (ctx: Context, hair: HairTones, locks: readonly Lock[]): void => {
  for (const lock of locks) drawLock(ctx, hair, lock);
};

/** The hair on top of the head, below the fringe. */
export function drawCap(ctx: Context, hair: HairTones): void {
  const half: Line = points('34,-122 70,-92 85,-36 76,26 62,-40');
  const outline = smooth([
    ...half.map(([x, y]) => [-x, y] as const).toReversed(),
    [0, -129],
    ...half,
    [0, -70],
  ]);
  const top = mix(hair.base, hair.light, 0.22);
  area(
    ctx,
    outline,
    { ...hair, light: mix(hair.base, hair.light, 0.5) },
    {
      line: 1.6,
      shade: 6,
      rim: 1.6,
      span: [-130, 0],
      top,
      bottom: hair.base,
    },
  );
}

/** A ring of light across all locks of the fringe, with points at its lower edge. */
export function drawShine(ctx: Context, hair: HairTones, locks: readonly Lock[]): void {
  ctx.fillStyle = alpha(hair.light, 0.55);
  // The two outer locks turn away from the light.
  locks.slice(2).forEach((lock, i) => {
    const half = lockWidth(lock.width, lock.belly, lock.root, lock.tip);
    const [from, to] = [0.5, 0.63 + [0.02, -0.03, 0.045][i % 3]!];
    const part = curve(lock.path, 40).slice(Math.round(from * 40), Math.round(to * 40) + 1);
    const taper = (t: number) => (t < 0.25 ? 0.75 + t : 1 - ((t - 0.25) / 0.75) ** 1.6);
    ctx.fill(ribbon(part, (t) => half(lerp(from, to, t)) * 0.7 * taper(t)));
  });
}

/** A braid: thick strands that cross over each other along a line, tied at the end. */
export function drawBraid(ctx: Context, hair: HairTones, path: Line, width: number, tie: string): void {
  const line = curve(path, 12);
  for (let i = 0; i < 12; i++) {
    const [a, b] = [line[i]!, line[i + 1]!];
    const s = i % 2 ? 1 : -1;
    const w = width * (1 - i * 0.035);
    const turn = Math.atan2(b[1] - a[1], b[0] - a[0]);
    const at = (along: number, across: number) =>
      [
        a[0] + Math.cos(turn) * along - Math.sin(turn) * across,
        a[1] + Math.sin(turn) * along + Math.cos(turn) * across,
      ] as const;
    drawLock(ctx, hair, {
      path: [at(-w * 0.7, s * w * 0.75), at(w * 0.4, s * w * 0.5), at(w * 1.5, -s * w * 0.35)],
      width: w * 0.78,
      root: 0.5,
      lines: 2,
    });
  }
  const [x, y] = line[12]!;
  for (const dx of [-9, 9, 0]) {
    const tuft: Line = [
      [x, y],
      [x + dx * 0.8, y + 22],
      [x + dx, y + 46],
    ];
    drawLock(ctx, hair, { path: tuft, width: width * 0.5, lines: 1, root: 0.4 });
  }
  ctx.fillStyle = hair.line;
  ctx.fill(polygon(box(x, y, width * 0.62, 6.5)));
  ctx.fillStyle = tie;
  ctx.fill(polygon(box(x, y, width * 0.55, 5)));
}

const box = (x: number, y: number, w: number, h: number): Line => [
  [x - w, y - h],
  [x + w, y - h],
  [x + w, y + h],
  [x - w, y + h],
];
