/*
 * Paints plants straight onto a canvas, each from layered shapes with the darker or larger ones
 * first, so call order decides what stays visible. Trees and bushes share one path: a ground
 * shadow, then a treetop built from overlapping circles, with a trunk or flowers added around it.
 * They take a seed and make their own random stream, while tufts and reeds consume the caller's
 * stream and so shift whatever it yields next. Fill, stroke and line width are left changed
 * afterwards, so a caller must set its own.
 */
import { Path2D } from '@napi-rs/canvas';
import { cel, tones, type Context } from '#art/kit/cel';
import { alpha, mix } from '#art/kit/colour';
import { capsule, ellipse, lerp, ribbon, sampleCurve, smooth } from '#art/kit/curve';
import { random, type Random } from '#art/kit/random';
import { petals } from '../figure/marks.ts';

/** The colour of scenery's outlines: a dark shade of its own colour, so that figures with their ink stand out. */
export const deepLine = (colour: string, share = 0.62) => mix(colour, '#2b2050', share);

/** A shadow on the ground. It lies slightly to the right, because the light comes from the left. */
export function castShadow(ctx: Context, x: number, y: number, rx: number, ry: number, opacity = 0.26): void {
  ctx.save();
  ctx.translate(x + rx * 0.16, y + ry * 0.1);
  // The unit circle and its gradient are stretched together, so the fade follows the ellipse. With
  // the default opacity the alpha runs from 0.312 in the centre through 0.26 at 78% of the radius
  // to 0 at the rim.
  ctx.scale(rx, ry);
  const soft = ctx.createRadialGradient(0, 0, 0, 0, 0, 1);
  soft.addColorStop(0, alpha('#2c2260', opacity * 1.2));
  soft.addColorStop(0.78, alpha('#2c2260', opacity));
  soft.addColorStop(1, alpha('#2c2260', 0));
  ctx.fillStyle = soft;
  ctx.fill(ellipse(0, 0, 1));
  ctx.restore();
}

/**
 * Takes one value from the stream for the number of blades and two for each blade, so 7 to 11 in
 * total.
 */
export function drawTuft(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  [dark, light]: readonly [string, string],
  next: Random,
): void {
  const blades = 3 + Math.floor(next() * 3);
  for (let i = 0; i < blades; i++) {
    // Fans the blades evenly around the middle: three blades lean by -0.42, 0 and 0.42, each
    // shifted by up to 0.15.
    const lean = (i - (blades - 1) / 2) * 0.42 + (next() - 0.5) * 0.3;
    const length = size * (0.75 + next() * 0.5);
    ctx.fillStyle = i % 2 ? light : dark;
    const blade = sampleCurve<readonly [number, number]>(
      [
        [x + lean * 3, y],
        [x + lean * 4, y - length * 0.55],
        [x + Math.sin(lean) * length, y - length],
      ],
      6,
    );
    ctx.fill(ribbon(blade, (t) => size * 0.15 * (1 - t)));
  }
}

export function drawFlower(ctx: Context, x: number, y: number, size: number, colour: string): void {
  ctx.fillStyle = alpha('#3d6b3a', 0.8);
  ctx.fillRect(x - 0.6, y, 1.2, size * 1.1);
  ctx.fillStyle = mix(colour, '#3a2060', 0.35);
  ctx.fill(petals(x + 0.4, y + 0.6, size * 0.62, 5, 0.2));
  ctx.fillStyle = colour;
  ctx.fill(petals(x, y, size * 0.6, 5, 0.2));
  ctx.fillStyle = '#ffe07a';
  ctx.fill(ellipse(x, y, size * 0.17));
}

/** A treetop of circles in three tones. Each is smaller and closer to the light, and leaves break the inner edges. */
export function drawFoliage(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  colour: string,
  seed: number,
  count = 8,
): void {
  // The same seed must give the same treetop, because a tree on the border of two tiles is drawn
  // once for each of them.
  const next = random(seed);
  const puffs = Array.from({ length: count }, (_, i) => {
    const angle = (i / count) * Math.PI * 2 + next() * 0.4;
    const out = size * (0.52 + next() * 0.16);
    return [
      x + Math.cos(angle) * out * 1.14,
      y + Math.sin(angle) * out * 0.8,
      size * (0.42 + next() * 0.12),
    ] as const;
  });
  // Fills the hole in the middle of the ring, whose circles are centred away from x and y.
  puffs.push([x, y, size * 0.72]);
  const crown = (scale: number, dx: number, dy: number) => {
    const path = new Path2D();
    for (const [px, py, r] of puffs) {
      // Starts a new subpath at the point where the arc begins, so that no line connects one
      // circle to the next.
      path.moveTo(px + dx + r * scale, py + dy);
      path.arc(px + dx, py + dy, r * scale, 0, Math.PI * 2);
      path.closePath();
    }
    return path;
  };
  // Takes its angles from the stream that shaped the puffs, so reordering the calls below changes
  // every treetop.
  const leaves = (dx: number, dy: number, scale: number, tone: string, number: number) => {
    const path = new Path2D();
    for (let i = 0; i < number; i++) {
      // Deals the leaves out in turn: with 9 puffs and 34 leaves, the first seven puffs get four
      // and the last two get three.
      const [px, py, r] = puffs[i % puffs.length]!;
      const angle = next() * Math.PI * 2;
      const [lx, ly] = [px + dx + Math.cos(angle) * r * scale, py + dy + Math.sin(angle) * r * scale];
      path.moveTo(lx + Math.cos(angle) * size * 0.075, ly + Math.sin(angle) * size * 0.075);
      path.ellipse(lx, ly, size * 0.075, size * 0.042, angle, 0, Math.PI * 2);
    }
    ctx.fillStyle = tone;
    ctx.fill(path);
  };
  const whole = crown(1, 0, 0);
  ctx.lineWidth = 2.2;
  ctx.strokeStyle = deepLine(colour, 0.6);
  // Stroked before the fill, which then hides the circles' inner arcs and leaves only the outer
  // half of the line.
  ctx.stroke(whole);
  ctx.fillStyle = mix(colour, '#3d3a8c', 0.34);
  ctx.fill(whole);
  ctx.save();
  // Keeps the shifted lighter layers and their leaves inside the silhouette. The restore below
  // lifts the clip again.
  ctx.clip(whole);
  const bright = mix(colour, '#fff6cf', 0.36);
  ctx.fillStyle = colour;
  ctx.fill(crown(0.86, -size * 0.07, -size * 0.1));
  leaves(-size * 0.07, -size * 0.1, 0.88, colour, 34);
  ctx.fillStyle = bright;
  ctx.fill(crown(0.5, -size * 0.15, -size * 0.22));
  leaves(-size * 0.15, -size * 0.22, 0.55, bright, 34);
  leaves(-size * 0.2, -size * 0.28, 0.36, mix(colour, '#fff6cf', 0.62), 14);
  ctx.restore();
}

const BARK = '#8a6148';

/**
 * Sizes here are tied to the reach given in planting.ts. The treetop rises to at most about 2.58
 * sizes above the foot, within the 2.75 there, and the shadow ends about 1.63 to the right, within
 * 1.75. Drawing further out could cut trees off at tile borders.
 */
export function drawTree(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  colour: string,
  seed: number,
): void {
  castShadow(ctx, x + size * 0.3, y, size * 1.15, size * 0.42, 0.28);
  const s = size;
  const trunk = smooth([
    [x - s * 0.3, y + s * 0.08, 1],
    [x - s * 0.14, y - s * 0.2],
    [x - s * 0.13, y - s * 0.7],
    [x - s * 0.3, y - s, 1],
    [x + s * 0.3, y - s, 1],
    [x + s * 0.13, y - s * 0.7],
    [x + s * 0.15, y - s * 0.2],
    [x + s * 0.34, y + s * 0.1, 1],
    [x + s * 0.05, y + s * 0.03],
  ]);
  ctx.strokeStyle = deepLine(BARK);
  ctx.lineWidth = 2.2;
  ctx.stroke(trunk);
  cel(ctx, trunk, tones(BARK), { shade: s * 0.09, rim: s * 0.03 });
  // Comes after the trunk to cover its flat top: the middle puff reaches down to 0.78 sizes above
  // the foot, and the trunk ends at 1.
  drawFoliage(ctx, x, y - s * 1.5, s, colour, seed);
}

export function drawBush(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  colour: string,
  seed: number,
  flower?: string,
): void {
  castShadow(ctx, x + size * 0.15, y, size * 1.1, size * 0.4, 0.24);
  drawFoliage(ctx, x, y - size * 0.5, size * 0.72, colour, seed, 7);
  if (!flower) return;
  // A separate stream, so the flowers don't depend on how many values the foliage used.
  const next = random(seed + 5);
  for (let i = 0; i < 7; i++)
    drawFlower(ctx, x + (next() - 0.5) * size * 1.3, y - size * (0.25 + next() * 0.7), size * 0.22, flower);
}

export function drawLily(ctx: Context, x: number, y: number, size: number, flowering: boolean): void {
  ctx.fillStyle = alpha('#14507c', 0.35);
  ctx.fill(ellipse(x + 2, y + 3, size, size * 0.55));
  const leaf = new Path2D();
  leaf.moveTo(x, y);
  // The arc runs from 0.5 to 6 radians and closes through the centre, which leaves a notch of
  // about 0.78 radians, or 45 degrees, on the right.
  leaf.ellipse(x, y, size, size * 0.55, 0, 0.5, 6);
  leaf.closePath();
  ctx.strokeStyle = '#2c6b50';
  ctx.lineWidth = 1.4;
  ctx.stroke(leaf);
  cel(ctx, leaf, tones('#5fb86a'), { shade: 1.6, rim: 1 });
  if (!flowering) return;
  ctx.strokeStyle = '#b0467a';
  ctx.lineWidth = 1;
  const open = petals(x - 1, y - 5, size * 0.62, 6, 0.5);
  ctx.stroke(open);
  ctx.fillStyle = '#ff9fc0';
  ctx.fill(open);
  ctx.fillStyle = '#ffd3e2';
  ctx.fill(petals(x - 1, y - 6.1, size * 0.38, 6, 0.5));
  ctx.fillStyle = '#ffe07a';
  ctx.fill(ellipse(x - 1, y - 6, 1.8));
}

export function drawReed(ctx: Context, x: number, y: number, size: number, next: Random): void {
  for (let i = 0; i < 5; i++) {
    const lean = (i - 2) * 0.16 + (next() - 0.5) * 0.1;
    const length = size * (0.8 + next() * 0.4);
    const foot = x + i * 2 - 4;
    const stalk = sampleCurve<readonly [number, number]>(
      [
        [foot, y],
        [foot + lean * length * 0.4, y - length * 0.6],
        [foot + lean * length, y - length],
      ],
      8,
    );
    ctx.fillStyle = i % 2 ? '#5a9a4c' : '#7cbc58';
    ctx.fill(ribbon(stalk, (t) => lerp(1.7, 0.34, t)));
    // Only the second and fourth stalks get a brown head, which starts at 86% of the height and
    // ends slightly above the tip.
    if (i % 2 === 0) continue;
    ctx.fillStyle = '#8a5a3c';
    ctx.fill(
      capsule(
        foot + lean * length * 0.86,
        y - length * 0.86,
        2.1,
        foot + lean * length,
        y - length * 1.04,
        2.1,
      ),
    );
  }
}
