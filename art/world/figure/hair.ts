/*
 * Turns a hairstyle into parts around the head: hanging locks, buns, a skull of hair and, when the
 * face shows, a cap over the forehead. Each lock is turned with the head, given a depth by how
 * near it hangs to the viewer, and then flattened into a ribbon or a chain of knots. Those depths
 * are chosen against each other: skull at HEAD - 1, face at HEAD, cap at HEAD + 2. Changing one
 * can bring a lock out on the wrong side of another layer.
 */
import { Path2D } from '@napi-rs/canvas';
import type { Context, Tones } from '#art/kit/cel';
import { alpha, mix } from '#art/kit/colour';
import { DEG, ellipse, lerp, polygon, ribbon, sampleCurve, smooth, type Point } from '#art/kit/curve';
import { bunsOf, locksOf, type HangingLock } from './hairLocks.ts';
import { HEAD, type HeadFrame } from './headFrame.ts';
import { BACK_TIPS, CAPS, SPIKES } from './headShapes.ts';
import { xy, type Sketch } from './sketch.ts';
import type { Direction, Vec } from './space.ts';

/**
 * addBraid reads samples 0 to STEPS, and shine takes a fixed slice from the fifth sample on, so
 * both depend on this number.
 */
const STEPS = 10;

/** Keeps fringes and side locks close to the head. Only the tip of a short lock may stand off. */
function onSkull(curve: readonly Vec[]): readonly Vec[] {
  return curve.map((v, i): Vec => {
    if (i === curve.length - 1 && curve.length < 4) return v;
    const distance = Math.hypot(...v);
    // The root is held to the surface and later points to 1.1. For example, [0.34, 0.74, 0.86] is
    // 1.184 from the middle, so it is scaled by 0.929 to about [0.32, 0.69, 0.80].
    const allowed = i ? 1.1 : 1;
    const k = distance > allowed ? allowed / distance : 1;
    return [v[0] * k, v[1] * k, v[2] * k];
  });
}

/**
 * Picks the layer from the weighted mean z of the lock, where positive is towards the viewer. Back
 * hair on the far side goes to -6, below the legs at about 20, and in a back view near locks go
 * above the skull.
 */
function depthOf(lock: HangingLock, nearness: number, direction: Direction): number {
  const backView = direction < 2;
  switch (lock.kind) {
    case 'back':
      if (nearness < -0.25) return -6;
      if (nearness < 0.35) return direction === 2 ? 34 : 33;
      return backView ? HEAD + 0.5 : 58;
    case 'side':
      return nearness > 0 ? HEAD + 2.8 : HEAD - 1.5;
    case 'braid':
      return nearness < 0 ? -5 : HEAD + 0.5;
    default:
      if (backView) return HEAD - 2;
      // Near locks lie over the cap, and nearer ones over farther ones. Those at the side slip
      // under the cap but stay above the eyes and mouth, and the rest go behind the skull.
      return nearness > 0.05 ? HEAD + 3 + nearness : nearness > -0.3 ? HEAD + 1.6 : HEAD - 2;
  }
}

function addLock(sketch: Sketch, head: HeadFrame, lock: HangingLock): void {
  const { parts, hair } = sketch;
  const loose = lock.kind === 'back' || lock.kind === 'braid';
  const curve = lock.kind === 'fringe' ? onSkull(lock.curve) : lock.curve;
  const places = curve.map((v) => head.around(v));
  // The root counts half, because a lock belongs in front or behind by where most of it hangs.
  const nearness = places.reduce((sum, place, i) => sum + place.z * (i ? 1 : 0.5), 0) / (places.length - 0.5);
  const z = depthOf(lock, nearness, sketch.direction);
  const points: Point[] = sampleCurve(places.map(xy), STEPS);
  const width = lock.width * head.radius;
  if (lock.kind === 'braid') {
    addBraid(sketch, points, width, z);
    return;
  }
  const full = lock.fullest ?? 0.42;
  const tip = (lock.tip ?? 0) * width;
  // Grows from half the width at the root to the full width at `full`, then narrows to the tip.
  // With width 10 and no tip it gives 5 at the root, 10 at 0.42, about 6.9 at 0.71 and 0 at the
  // end. `full` must stay below 1, because the second branch divides by 1 - full.
  const widthAt = (t: number) =>
    t < full
      ? lerp(width * 0.5, width, Math.sin((t / full) * (Math.PI / 2)))
      : lerp(tip, width, 1 - ((t - full) / (1 - full)) ** 1.7);
  const from = loose ? 0.25 : 0.3;
  // Leaves out the samples near the root, where the lock grows out of the hair. The width function
  // is shifted to match, so the edge keeps the lock's own width.
  const edge = ribbon(
    points.slice(Math.round(from * STEPS)),
    (t) => widthAt(from + t * (1 - from)),
    new Path2D(),
    false,
  );
  parts.add(ribbon(points, widthAt), hair, {
    z,
    shade: loose ? 2.2 : 2,
    rim: 0,
    line: 0,
    edge,
    fill: loose && z < 20 ? mix(hair.base, hair.shade, 0.75) : undefined,
    over: loose ? undefined : (ctx) => shine(ctx, hair, points, width),
  });
}

/** A thin bright line along the upper side of a lock. */
function shine(ctx: Context, hair: Tones, points: readonly Point[], width: number): void {
  // The line starts 0.42 of the width to the left and drifts back to a third of that: for width 6,
  // from 2.52 to 0.84.
  const line = points.slice(4, 9).map(([x, y], i): Point => [x - width * 0.42 * (1 - i / 6), y]);
  ctx.strokeStyle = alpha(hair.light, 0.7);
  ctx.lineWidth = 0.9;
  ctx.stroke(polygon(line, false));
}

function addBraid({ parts, hair }: Sketch, points: readonly Point[], width: number, z: number): void {
  const knots = 5;
  // Each knot spans two samples and sits in their middle. The small step in z puts every knot over
  // the one above it, and the last is 0.6 as wide as the first.
  for (let i = 0; i < knots; i++) {
    const a = points[Math.round((i / knots) * STEPS)]!;
    const b = points[Math.round(((i + 1) / knots) * STEPS)]!;
    const knot = ellipse(
      (a[0] + b[0]) / 2,
      (a[1] + b[1]) / 2,
      width * (1 - i * 0.1),
      width * 0.95 * (1 - i * 0.08),
    );
    parts.add(knot, hair, { z: z + i * 0.01, shade: 1.4 });
  }
}

/** The outline of spiked hair, with gaps between its points. */
function spikedOutline(head: HeadFrame, direction: Direction): Path2D {
  const tips = SPIKES[direction]!;
  // Polar coordinates around a point slightly above the middle of the head: 0 degrees is up, and
  // 90 is to the right.
  const at = (angle: number, out: number, corner?: number) =>
    head.flat(Math.sin(angle * DEG) * out, -0.06 - Math.cos(angle * DEG) * out, corner);
  const points: Point[] = [];
  tips.forEach(([angle, out, lean], i) => {
    // The last tip is joined to the first one a full turn later, which keeps the gap positive. The
    // tips have to be listed by rising angle.
    const [nextAngle, nextOut, nextLean] = tips[i + 1] ?? [tips[0]![0] + 360, tips[0]![1], tips[0]![2]];
    const gap = nextAngle - angle;
    points.push(at(angle, out, 1));
    if (gap > 60) {
      // Below the last point, the hair follows the head.
      for (let k = 1; k < 6; k++) points.push(at(angle + (gap * k) / 6, direction < 2 ? 1.02 : 0.9));
      return;
    }
    const bulgesAfter = lean < 0;
    const bulgesBefore = nextLean > 0;
    if (bulgesAfter) points.push(at(angle + gap * 0.3, lerp(out, 1.06, 0.55)));
    // The valley moves away from the bulging side, which makes the tips lean. Between -26 and 16
    // degrees both sides bulge, so it lies midway at -5; between -62 and -26 one does, so it lies
    // at -33.2.
    const valley = bulgesAfter && bulgesBefore ? 0.5 : bulgesAfter ? 0.8 : 0.2;
    points.push(at(angle + gap * valley, 1.07, 1));
    if (bulgesBefore) points.push(at(angle + gap * 0.7, lerp(nextOut, 1.06, 0.55)));
  });
  return smooth(points, true, 0.2);
}

/** The pale zigzag line across the hair. */
function lightBand(ctx: Context, head: HeadFrame, direction: Direction, hair: Tones): void {
  const middle = [-0.08, -0.1, -0.12, 0, -0.08][direction]!;
  const height = direction < 2 ? -0.5 : -0.74;
  const upper: Point[] = [];
  const lower: Point[] = [];
  for (let i = 0; i <= 8; i++) {
    const x = lerp(-0.62, 0.5, i / 8);
    const y = height + x * x * 0.55;
    // Zero at both ends, so the band runs out to points.
    const thick = Math.sin((i / 8) * Math.PI) ** 0.6;
    upper.push(head.flat(middle + x, y - 0.05 * thick));
    lower.push(head.flat(middle + x, y + (i % 2 ? 0.15 : 0.03) * thick));
  }
  ctx.fillStyle = alpha(mix(hair.base, hair.light, 0.7), 0.8);
  // The lower edge is reversed so that the outline runs back along it instead of crossing the
  // band.
  ctx.fill(polygon(upper.concat(lower.reverse())));
}

function backTips(ctx: Context, head: HeadFrame, direction: Direction, hair: Tones): void {
  ctx.strokeStyle = mix(hair.line, hair.deep, 0.35);
  ctx.lineWidth = 0.85;
  for (const [x, y, w, lean] of BACK_TIPS[direction] ?? []) {
    const at = (dx: number, dy: number): [number, number] => {
      const [px, py] = head.flat(x + dx, y + dy);
      return [px, py];
    };
    ctx.beginPath();
    ctx.moveTo(...at(-w, -0.3));
    ctx.quadraticCurveTo(...at(-w * 0.7, 0), ...at(lean, 0.24));
    ctx.quadraticCurveTo(...at(w * 0.85, 0.02), ...at(w, -0.2));
    ctx.stroke();
  }
}

export function addHair(sketch: Sketch, head: HeadFrame): void {
  const { parts, hair, direction, look } = sketch;
  const style = look.hairStyle ?? { back: 'bob', fringe: 'swept' };
  for (const lock of locksOf(style, sketch.sway)) addLock(sketch, head, lock);
  for (const bun of bunsOf(style)) {
    const at = head.around(bun.at);
    parts.add(ellipse(at.x, at.y, bun.radius * head.radius), hair, {
      z: at.z < -0.12 ? HEAD - 3 : HEAD + 3.2,
      shade: 2,
      rim: 0.8,
    });
  }
  const spiked = style.back === 'spiked';
  const backView = direction < 2;
  const [x, y] = head.flat(0, -0.06);
  const skull = spiked ? spikedOutline(head, direction) : ellipse(x, y, head.radius * 1.09);
  parts.add(skull, hair, {
    z: HEAD - 1,
    shade: 2.6,
    rim: 1,
    line: 0.4,
    over: backView
      ? (ctx) => {
          lightBand(ctx, head, direction, hair);
          if (spiked) backTips(ctx, head, direction, hair);
        }
      : undefined,
  });
  // From behind, the skull is what shows, so it carries the band. Otherwise the face covers its
  // middle, and the cap carries the band instead. CAPS has no outlines for back views.
  if (backView) return;
  parts.add(smooth(head.outline(CAPS[direction]!)), hair, {
    z: HEAD + 2,
    flat: true,
    line: 0,
    ink: false,
    over: (ctx) => lightBand(ctx, head, direction, hair),
  });
}
