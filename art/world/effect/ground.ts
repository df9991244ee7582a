/*
 * Draws things that lie or stand on the ground, which is seen at a slant: heights in the ground
 * plane are multiplied by GROUND. The circle squeezes its whole coordinate system inside a save
 * and restore, since it lies flat. Rays and flames squeeze only their foot points, so that they
 * stay upright. Both take a fixed count of random numbers from next for each item, and t then
 * shifts the phase.
 */
import type { Context } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { ellipse, polygon, type Point } from '#art/kit/curve';
import type { Random } from '#art/kit/random';
import type { EffectTones } from '../element.ts';
import { drawFlame, fill, GROUND } from './strokes.ts';

/**
 * The triangles' corners use this number too: they sit at 0, 2, 4 and 1, 3, 5 sixths of a turn,
 * under the beads. Another value would break their shape.
 */
const BEADS = 6;

/** A magic circle on the ground: a coloured disc, rings, two triangles and beads. */
export function drawCircle(
  ctx: Context,
  x: number,
  y: number,
  r: number,
  tones: EffectTones,
  turn: number,
): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(1, GROUND);
  const disc = ctx.createRadialGradient(0, 0, r * 0.2, 0, 0, r * 1.12);
  disc.addColorStop(0, alpha(tones[1], 0.42));
  disc.addColorStop(0.8, alpha(tones[0], 0.4));
  disc.addColorStop(1, alpha(tones[0], 0));
  ctx.fillStyle = disc;
  ctx.fill(ellipse(0, 0, r * 1.12));
  // The rotation comes after the squeeze, so the pattern turns within the flat oval. The other
  // order would tilt the oval itself.
  ctx.rotate(turn);
  const at = (angle: number, out: number): Point => [Math.cos(angle) * r * out, Math.sin(angle) * r * out];
  // Line widths apply as written at r = 104 and shrink with the circle: at r = 62 the outer ring's
  // 4 becomes about 2.4.
  const thin = r / 104;
  const lines = [
    [4, ellipse(0, 0, r)],
    [2, ellipse(0, 0, r * 0.86)],
    [2, ellipse(0, 0, r * 0.45)],
    ...[0, 1].map((k) => {
      const corners = [0, 1, 2].map((i) => at(((i * 2 + k) / BEADS) * Math.PI * 2, 0.86));
      return [2.4, polygon(corners)] as const;
    }),
  ] as const;
  for (const [width, path] of lines) {
    ctx.strokeStyle = alpha(tones[0], 0.75);
    ctx.lineWidth = (width + 3) * thin;
    ctx.stroke(path);
    ctx.strokeStyle = tones[2];
    ctx.lineWidth = width * thin;
    ctx.stroke(path);
  }
  ctx.lineWidth = 2.4 * thin;
  for (let i = 0; i < 24; i++) {
    const angle = (i / 24) * Math.PI * 2;
    ctx.stroke(polygon([at(angle, 0.9), at(angle, i % 2 ? 0.93 : 0.965)], false));
  }
  for (let i = 0; i < BEADS; i++) {
    const [bx, by] = at((i / BEADS) * Math.PI * 2, 0.86);
    fill(ctx, alpha(tones[0], 0.9), ellipse(bx, by, r * 0.085));
    fill(ctx, tones[3], ellipse(bx, by, r * 0.052));
  }
  ctx.restore();
}

/** Light that rises from the circle's rim. Its far half is drawn behind the units, the near half in front of them. */
export function drawRays(
  ctx: Context,
  x: number,
  y: number,
  r: number,
  height: number,
  tones: EffectTones,
  next: Random,
  t: number,
  count = 18,
): void {
  for (let i = 0; i < count; i++) {
    const angle = next() * Math.PI * 2;
    const phase = (next() + t) % 1;
    const [px, py] = [x + Math.cos(angle) * r, y + Math.sin(angle) * r * GROUND];
    const length = height * (0.3 + 0.7 * Math.sin(phase * Math.PI));
    const w = 2 + next() * 4;
    const light = ctx.createLinearGradient(0, py, 0, py - length);
    // Opacity is 0 at phase 0 and 1, so a ray is unseen when its phase wraps, although it still
    // has 30 percent of its height.
    light.addColorStop(0, alpha(tones[2], 0.8 * Math.sin(phase * Math.PI)));
    light.addColorStop(1, alpha(tones[1], 0));
    ctx.fillStyle = light;
    ctx.fill(
      polygon([
        [px - w, py],
        [px + w, py],
        [px + w * 0.3, py - length],
        [px - w * 0.3, py - length],
      ]),
    );
  }
}

export function drawFlames(
  ctx: Context,
  r: number,
  tones: EffectTones,
  next: Random,
  t: number,
  count = 9,
): void {
  const flames = Array.from({ length: count }, (_, i) => {
    const angle = (i / count) * Math.PI * 2 + next() * 0.3;
    const late = next();
    const size = 12 + next() * 12;
    return { x: Math.cos(angle) * r, y: Math.sin(angle) * r * GROUND, size, late };
  });
  // Flames further down the screen are nearer and must be painted last. The random numbers are
  // already taken, so sorting does not change them.
  for (const { x, y, size, late } of flames.sort((a, b) => a.y - b.y)) {
    const flicker = Math.sin((t + late) * Math.PI * 4);
    drawFlame(ctx, x, y, size * (1 + 0.12 * flicker), flicker * 0.16, tones);
  }
}
