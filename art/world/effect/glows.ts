/*
 * Builds glow effects as plain records that hold a frame count, bounds and a paint function for a
 * single frame around the origin. Movement comes from t, or from frame in the spinner, so paint
 * keeps nothing between frames. Several loops hide the step from the last frame to the first with
 * a wrapped phase or a turn by one spacing. Scattered parts take their places from next, in the
 * order of the calls; they read as moving particles only while next repeats the same numbers for
 * each frame. Outlines use tones[0], the brightest parts tones[3].
 */
import { alpha } from '#art/kit/colour';
import { ellipse, lerp, polygon, type Point } from '#art/kit/curve';
import { around, type Effect } from './effect.ts';
import { drawCircle } from './ground.ts';
import { drawFlame, drawHit, drawSign, fill, GROUND, spark } from './strokes.ts';

/** Rays that turn slowly behind something valuable. */
export const rays = (radius: number, count = 12): Effect => ({
  frames: 10,
  speed: 10,
  scale: radius > 120 ? 0.5 : undefined,
  bounds: around(radius + 6),
  paint({ ctx, t, tones, next }) {
    // Two layers turn against each other. Over one loop a layer moves by exactly one ray spacing,
    // 30 degrees for 12 rays, so the end meets the start. The shorter layer begins half a spacing
    // off and fills the gaps.
    for (const [share, length, turn, colour] of [
      [0.3, 1, t, tones[1]],
      [0.18, 0.8, 0.5 - t, tones[2]],
    ] as const)
      for (let i = 0; i < count; i++) {
        const angle = ((i + turn) / count) * Math.PI * 2;
        // Half the width of a ray as an angle: a share of 0.3 with 12 rays gives 9 degrees to each
        // side, so 18 of every 30 degrees are lit.
        const half = (share / count) * Math.PI * 2;
        const out = radius * length;
        const light = ctx.createRadialGradient(0, 0, 0, 0, 0, out);
        light.addColorStop(0, alpha(colour, 0.85));
        light.addColorStop(1, alpha(colour, 0));
        ctx.fillStyle = light;
        ctx.fill(
          polygon([
            [0, 0],
            [Math.cos(angle - half) * out, Math.sin(angle - half) * out],
            [Math.cos(angle + half) * out, Math.sin(angle + half) * out],
          ]),
        );
      }
    for (let i = 0; i < 7; i++) {
      const angle = next() * Math.PI * 2;
      const out = radius * (0.3 + next() * 0.55);
      // The negative half of the sine is cut to 0, so a spark is dark for half the loop. With a
      // random offset of 0.25 it is largest at t = 0 and gone at t = 0.5.
      const size = radius * 0.06 * Math.max(0, Math.sin((t + next()) * Math.PI * 2));
      spark(ctx, Math.cos(angle) * out, Math.sin(angle) * out, size, tones);
    }
  },
});

/** Stars that twinkle over an area. */
export const twinkle = (w: number, h: number, count = 8): Effect => ({
  frames: 12,
  speed: 10,
  bounds: around(w / 2 + 14, h / 2 + 14),
  paint({ ctx, t, tones, next }) {
    for (let i = 0; i < count; i++) {
      // Four numbers per star, taken in this order. The size stays below 11, and the bounds leave
      // 14 beyond the area for stars on its edge.
      const [x, y, size, late] = [(next() - 0.5) * w, (next() - 0.5) * h, 5 + next() * 6, next()];
      spark(ctx, x, y, size * Math.max(0, Math.sin((t + late) * Math.PI * 2)), tones);
    }
  },
});

/** A short flash: star, growing ring and splinters. */
export const flash = (size = 60): Effect => ({
  frames: 8,
  speed: 14,
  bounds: around(size * 2.2),
  paint({ ctx, t, tones, next }) {
    ctx.strokeStyle = alpha(tones[2], 1 - t);
    ctx.lineWidth = lerp(size * 0.2, 1, t);
    // The square root makes the ring grow fast and then slow down. For size 60 the radius is 30 at
    // t = 0, 69 at t = 0.25 and nears 108 at the end, inside the bounds of 132.
    ctx.stroke(ellipse(0, 0, size * (0.5 + 1.3 * Math.sqrt(t))));
    if (t < 0.8) drawHit(ctx, 0, 0, size * 0.8, tones, next, t);
  },
});

/**
 * A small fire whose body swells by 8 percent with the flicker, while three embers rise from it.
 * An ember climbs from 0.6 to 2.1 sizes above the origin, so the upper bound of 2.4 sizes must
 * grow if the climb does.
 */
export const flame = (size = 16): Effect => ({
  frames: 8,
  bounds: [-size * 1.1, -size * 2.4, size * 1.1, size * 0.9],
  paint({ ctx, t, tones, next }) {
    const flicker = Math.sin(t * Math.PI * 2);
    drawFlame(ctx, 0, size * 0.4, size * (1 + 0.08 * flicker), flicker * 0.2, tones);
    for (let i = 0; i < 3; i++) {
      const rise = (next() + t) % 1;
      fill(
        ctx,
        alpha(tones[2], 1 - rise),
        ellipse((next() - 0.5) * size, -size * (0.6 + rise * 1.5), size * 0.1 * (1.2 - rise)),
      );
    }
  },
});

/** A column of light behind an item on the ground. Its colour shows the quality. */
export const column: Effect = {
  frames: 12,
  speed: 10,
  bounds: [-44, -128, 44, 40],
  paint({ ctx, t, tones, next }) {
    const pulse = 0.85 + 0.15 * Math.sin(t * Math.PI * 2);
    // Widths are half widths. The layers go from wide and faint to narrow and bright, so the later
    // ones build the core on top. All stand on y = 16 and narrow to 70 percent at the top.
    for (const [width, height, colour, opacity] of [
      [26, 112, tones[1], 0.45],
      [14, 96, tones[2], 0.6],
      [5, 76, tones[3], 0.75],
    ] as const) {
      const light = ctx.createLinearGradient(0, 16, 0, 16 - height);
      light.addColorStop(0, alpha(colour, opacity * pulse));
      light.addColorStop(1, alpha(colour, 0));
      ctx.fillStyle = light;
      ctx.fill(
        polygon([
          [-width, 16],
          [width, 16],
          [width * 0.7, 16 - height],
          [-width * 0.7, 16 - height],
        ]),
      );
    }
    ctx.strokeStyle = alpha(tones[2], 0.9);
    ctx.lineWidth = 2.4;
    ctx.stroke(ellipse(0, 16, 30 * pulse, 30 * pulse * GROUND));
    for (let i = 0; i < 6; i++) {
      const rise = (next() + t) % 1;
      // The sine makes the size 0 at both ends of the climb, which hides the jump from the top
      // back to the ground when rise wraps from 1 to 0.
      spark(ctx, (next() - 0.5) * 50, 14 - rise * 100, 5 * Math.sin(rise * Math.PI), tones);
    }
  },
};

/** A portal: a turning spiral in an upright oval, above a circle on the ground. */
export const portal: Effect = {
  frames: 12,
  bounds: [-84, -172, 84, 46],
  paint({ ctx, t, tones, next }) {
    // A sixth of a turn per loop. The circle's triangles, beads and marks repeat every 60 degrees,
    // so the loop has no visible seam.
    drawCircle(ctx, 0, 0, 62, tones, (t * Math.PI) / 3);
    ctx.save();
    ctx.translate(0, -80);
    // Everything up to the restore is drawn as circles and squeezed to 64 percent of its width.
    // The disc of radius 74 becomes about 47 wide to each side.
    ctx.scale(0.64, 1);
    const depth = ctx.createRadialGradient(0, 0, 6, 0, 0, 78);
    depth.addColorStop(0, tones[3]);
    depth.addColorStop(0.35, tones[2]);
    depth.addColorStop(0.75, tones[1]);
    depth.addColorStop(1, tones[0]);
    ctx.fillStyle = depth;
    ctx.fill(ellipse(0, 0, 74));
    for (let arm = 0; arm < 4; arm++) {
      const way = Array.from({ length: 22 }, (_, i): Point => {
        const angle = ((arm + t) / 4) * Math.PI * 2 + i * 0.17;
        // The radius grows from 3.2 to 70.4 over the 22 points, so an arm ends inside the disc of
        // 74.
        return [Math.cos(angle) * (i + 1) * 3.2, Math.sin(angle) * (i + 1) * 3.2];
      });
      ctx.strokeStyle = alpha(arm % 2 ? tones[3] : tones[0], 0.6);
      ctx.lineWidth = 5;
      ctx.stroke(polygon(way, false));
    }
    for (const [width, colour] of [
      [9, tones[0]],
      [5, tones[2]],
    ] as const) {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.stroke(ellipse(0, 0, 76));
    }
    ctx.restore();
    for (let i = 0; i < 8; i++) {
      const rise = (next() + t) % 1;
      spark(ctx, (next() - 0.5) * 120, -rise * 150, 6 * Math.sin(rise * Math.PI), tones);
    }
  },
};

/** Eight petals that light up one after the other. */
export const spinner = (radius = 30): Effect => ({
  frames: 8,
  speed: 10,
  bounds: around(radius * 1.5),
  paint({ ctx, frame, tones, element }) {
    for (let i = 0; i < 8; i++) {
      const angle = (i / 8) * Math.PI * 2 - Math.PI / 2;
      // Adding 8 keeps the remainder from going negative: in frame 0, petal 7 gets age 1/8, as it
      // was lit one frame before. The lit petal has age 0 and full opacity; the one that lights
      // next has age 7/8 and an opacity of about 0.34. The frame count must stay equal to the
      // number of petals.
      const age = ((frame - i + 8) % 8) / 8;
      ctx.globalAlpha = 1 - age * 0.75;
      const size = radius * (0.34 - age * 0.12);
      drawSign(
        ctx,
        element,
        Math.cos(angle) * radius,
        Math.sin(angle) * radius,
        size,
        angle + Math.PI / 2,
        tones,
      );
    }
  },
});

/** Marks a selected head, place or enemy: a ring, and four points that move towards it. */
export const target = (radius: number, flat = 1): Effect => ({
  frames: 12,
  bounds: around(radius * 1.4, radius * 1.4 * flat),
  paint({ ctx, t, tones }) {
    ctx.scale(1, flat);
    // The inner tips move between 0.94 and 1.1 radii. Their backs lie 0.24 further out, at most
    // 1.34, which fits the bounds of 1.4.
    const near = 1.02 + 0.08 * Math.sin(t * Math.PI * 2);
    for (const [width, colour] of [
      [7, alpha(tones[0], 0.6)],
      [3.4, tones[2]],
    ] as const) {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.stroke(ellipse(0, 0, radius));
    }
    for (let i = 0; i < 4; i++) {
      const angle = ((i + t) / 4) * Math.PI * 2;
      const at = (turn: number, out: number): Point => [
        Math.cos(angle + turn) * radius * out,
        Math.sin(angle + turn) * radius * out,
      ];
      // The order is side, inner tip, side, then the notch in the back. The notch must come last,
      // or the outline would cross itself.
      const point = polygon([at(-0.16, near + 0.24), at(0, near), at(0.16, near + 0.24), at(0, near + 0.16)]);
      ctx.strokeStyle = tones[0];
      ctx.lineWidth = 4;
      ctx.stroke(point);
      fill(ctx, tones[3], point);
    }
  },
});

/** The footprint of a walking goddess, which lights up and fades. */
export const footprint: Effect = {
  frames: 9,
  speed: 9,
  bounds: around(42, 34, 8),
  paint({ ctx, t, tones, element, next }) {
    // Starts at about 0.45, peaks near t = 0.29 and is 0 from about t = 0.71. The minimum stops
    // the sine from going below 0 after that.
    const strength = Math.sin(Math.min(1, t * 1.2 + 0.15) * Math.PI);
    ctx.globalAlpha = strength;
    fill(ctx, alpha(tones[1], 0.4), ellipse(0, 0, 26, 26 * GROUND));
    fill(ctx, alpha(tones[2], 0.7), ellipse(0, 0, 15, 15 * GROUND));
    // The signs fade through their size instead, and some still rise after the glow has gone, so
    // they need full opacity.
    ctx.globalAlpha = 1;
    for (let i = 0; i < 5; i++) {
      const [x, late] = [(next() - 0.5) * 56, next() * 0.3];
      const rise = Math.max(0, t - late);
      drawSign(
        ctx,
        element,
        x,
        4 - rise * 36,
        6 * Math.sin(Math.min(1, rise * 1.4) * Math.PI),
        x * 0.05,
        tones,
      );
    }
  },
};
