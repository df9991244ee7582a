import type { Path2D } from '@napi-rs/canvas';
import type { Context } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { DEG, ellipse, lerp, polygon, smooth, type Point } from '#art/kit/curve';
import type { Random } from '#art/kit/random';
import type { EffectTones, ElementName } from '../element.ts';
import { BOLT, CRESCENT, CRYSTAL, FLAME, LEAF, petals, placed } from '../figure/marks.ts';

/** The height of circles on the ground, as a share of their width. */
export const GROUND = 0.56;

export function star(x: number, y: number, outer: number, inner = outer * 0.22, tips = 4, turn = 0): Path2D {
  return polygon(
    Array.from({ length: tips * 2 }, (_, i): Point => {
      const angle = turn + (i / tips) * Math.PI;
      const out = i % 2 ? inner : outer;
      return [x + Math.cos(angle) * out, y + Math.sin(angle) * out];
    }),
  );
}

export const fill = (ctx: Context, colour: string, path: Path2D) => {
  ctx.fillStyle = colour;
  ctx.fill(path);
};

export function spark(ctx: Context, x: number, y: number, size: number, tones: EffectTones): void {
  if (size < 0.4) return;
  fill(ctx, alpha(tones[1], 0.5), star(x, y, size * 1.4));
  fill(ctx, tones[3], star(x, y, size));
}

/** The sign of an element, in whose shape its shards, sparks and petals are drawn. */
function elementSign(element: ElementName, x: number, y: number, size: number, angle: number): Path2D {
  switch (element) {
    case 'flame':
      return smooth(placed(FLAME, x, y, size, angle));
    case 'frost':
      return polygon(placed(CRYSTAL, x, y, size, angle));
    case 'leaf':
      return smooth(placed(LEAF, x, y, size, angle));
    case 'storm':
      return polygon(placed(BOLT, x, y, size, angle));
    case 'dawn':
      return petals(x, y, size, 5, angle);
    case 'moon':
      return smooth(placed(CRESCENT, x, y, size, angle));
  }
}

/** A sign in the four tones of an effect, from its edge to its middle. */
export function drawSign(
  ctx: Context,
  element: ElementName,
  x: number,
  y: number,
  size: number,
  angle: number,
  tones: EffectTones,
): void {
  ctx.strokeStyle = tones[0];
  ctx.lineWidth = Math.max(1.4, size * 0.2);
  const sign = elementSign(element, x, y, size, angle);
  ctx.stroke(sign);
  fill(ctx, tones[1], sign);
  fill(ctx, tones[2], elementSign(element, x - size * 0.06, y + size * 0.08, size * 0.62, angle));
  fill(ctx, tones[3], elementSign(element, x - size * 0.1, y + size * 0.14, size * 0.3, angle));
}

export interface SlashShape {
  x: number;
  y: number;
  radius: number;
  /** The turn of the whole slash, in degrees. */
  turn: number;
  /** The angle of the tail, in degrees. */
  from: number;
  /** The angle of the head, in degrees. */
  to: number;
  /** The thickness of the crescent, as a share of its radius. */
  thick: number;
  streaksOnly?: boolean;
}

/** A crescent on a flattened circle, in four layers. It is thick at the head and fades at the tail. */
export function drawSlash(ctx: Context, shape: SlashShape, tones: EffectTones, next: Random): void {
  const [a0, a1] = [shape.from * DEG, shape.to * DEG];
  const r = shape.radius;
  const steps = 36;
  ctx.save();
  ctx.translate(shape.x, shape.y);
  ctx.rotate(shape.turn * DEG);
  ctx.scale(1, 0.6);
  const at = (angle: number, out: number): Point => [Math.cos(angle) * out, Math.sin(angle) * out];
  const layer = (outer: number, thick: number, t0: number, t1: number, colour: string, opacity: number) => {
    const depth = (u: number) =>
      thick *
      r *
      Math.sin((Math.min(1, u * 1.1) * Math.PI) / 2) ** 1.5 *
      (u > 0.93 ? Math.sqrt(Math.max(0, (1 - u) / 0.07)) : 1);
    // Painted in strips, so that the tail can fade.
    for (let i = 0; i < steps; i++) {
      const u = i / steps;
      const v = Math.min(1, (i + 1.06) / steps);
      const [a, b] = [lerp(a0, a1, lerp(t0, t1, u)), lerp(a0, a1, lerp(t0, t1, v))];
      ctx.fillStyle = alpha(colour, opacity * Math.min(1, u * 1.7) ** 1.2);
      ctx.fill(polygon([at(a, outer), at(b, outer), at(b, outer - depth(v)), at(a, outer - depth(u))]));
    }
  };
  if (!shape.streaksOnly) {
    layer(r * 1.1, shape.thick * 1.5, 0, 1, tones[0], 0.42);
    layer(r * 1.02, shape.thick * 1.05, 0.03, 0.995, tones[1], 0.95);
    layer(r * 0.99, shape.thick * 0.66, 0.12, 0.98, tones[2], 1);
    layer(r * 0.965, shape.thick * 0.3, 0.22, 0.96, tones[3], 1);
  }
  for (let i = 0; i < 7; i++) {
    const t0 = next() * 0.4;
    const t1 = Math.min(1, t0 + 0.25 + next() * 0.3);
    const out = r * (0.62 + next() * 0.56);
    ctx.strokeStyle = alpha(tones[i % 2 ? 3 : 1], 0.8);
    ctx.lineWidth = 1 + next() * 1.6;
    ctx.beginPath();
    ctx.arc(0, 0, out, lerp(a0, a1, t0), lerp(a0, a1, t1));
    ctx.stroke();
  }
  ctx.restore();
}

/**
 * An impact: a star with many points in three tones, a white middle, and splinters. With growing `t` it becomes larger
 * and hollow.
 */
export function drawHit(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  tones: EffectTones,
  next: Random,
  t = 0.3,
): void {
  const grown = size * (0.55 + 0.6 * Math.min(1, t * 1.6));
  const hollow = Math.max(0, t * 1.5 - 0.55);
  const turn = 0.2;
  const layers = [
    [1.12, 0.42, alpha(tones[0], 0.85)],
    [1, 0.36, tones[1]],
    [0.7, 0.28, tones[2]],
  ] as const;
  ctx.save();
  if (hollow > 0) {
    // Everything except for a growing hole in the middle.
    const ring = ellipse(x, y, size * 4);
    ring.addPath(star(x, y, grown * hollow * 1.2, grown * hollow * 0.6, 8, turn));
    ctx.clip(ring, 'evenodd');
  }
  for (const [outer, inner, colour] of layers)
    fill(ctx, colour, star(x, y, grown * outer, grown * inner, 8, turn));
  fill(ctx, tones[3], ellipse(x, y, grown * 0.27));
  ctx.restore();
  for (let i = 0; i < 9; i++) {
    const angle = next() * Math.PI * 2;
    const out = size * (0.5 + next() * 0.5) + size * t * (0.5 + next());
    const length = size * (0.14 + next() * 0.2) * (1.15 - t);
    const [c, s] = [Math.cos(angle), Math.sin(angle)];
    const [px, py] = [x + c * out, y + s * out];
    const w = length * 0.24;
    fill(
      ctx,
      tones[i % 3 ? 2 : 1],
      polygon([
        [px + c * length, py + s * length],
        [px - s * w, py + c * w],
        [px - c * length, py - s * length],
        [px + s * w, py - c * w],
      ]),
    );
  }
}

/** Flames inside each other. `sway` bends their tips. */
export function drawFlame(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  sway: number,
  tones: EffectTones,
): void {
  const layers = [
    [1.14, alpha(tones[0], 0.9)],
    [1, tones[1]],
    [0.66, tones[2]],
    [0.34, tones[3]],
  ] as const;
  for (const [scale, colour] of layers) {
    const s = size * scale;
    const foot = y - size * 0.55 + (1 - scale) * size * 0.5;
    fill(
      ctx,
      colour,
      smooth(FLAME.map(([u, v, corner]) => [x + (u + v * sway) * s, foot + v * s * 1.25, corner])),
    );
  }
}
