/*
 * Describes battle animations as frame counts, bounds and a paint function that draws a single
 * frame. Nothing is kept between frames: movement is computed from `t` or `frame`, and `next`
 * restarts from the same seed for each frame, so the order of its calls decides which piece gets
 * which number. Some effects, such as the aura, lead back to their first picture through
 * remainders and partial turns, while others, such as the burst, run from a start to an end.
 */
import { alpha } from '#art/kit/colour';
import { DEG, ellipse, lerp, polygon, ribbon, sampleCurve, type Point } from '#art/kit/curve';
import type { Direction } from '../figure/space.ts';
import { around, type Brush, type Effect } from './effect.ts';
import { drawCircle, drawFlames, drawRays } from './ground.ts';
import { drawHit, drawSign, drawSlash, fill, GROUND, spark } from './strokes.ts';

/** The direction of a figure on each sheet, in degrees from the right. */
const FACING = [-90, -45, 0, 45, 90];
/** For each frame of a slash, the share of its sweep and its thickness. At thickness 0 only streaks are left. */
// oxfmt-ignore
const SWINGS = [[0.3, 0.3], [0.8, 0.36], [1, 0.38], [1, 0.22], [1, 0]] as const;

/** A slash around the attacker's chest, in the direction of the figure. */
export function slash(direction: Direction = 2): Effect {
  const ahead = FACING[direction]! * DEG;
  return {
    frames: SWINGS.length,
    speed: 14,
    bounds: around(165, 135, 50),
    paint({ ctx, frame, tones, next }) {
      const [done, thick] = SWINGS[frame]!;
      // The arc starts at -156 and its head covers `done` of 215: it reaches -91.5 in frame 0, 16
      // in frame 1 and 59 from frame 2 on. The tail then moves up to -111 and -66.
      const shape = {
        x: Math.cos(ahead) * 34,
        y: -50 + Math.sin(ahead) * 20,
        radius: 94,
        turn: FACING[direction]!,
        // The tail follows when the head has arrived.
        from: -156 + (frame > 2 ? (frame - 2) * 45 : 0),
        to: -156 + 215 * done,
        thick,
        streaksOnly: !thick,
      };
      drawSlash(ctx, shape, tones, next);
    },
  };
}

export const hit = (size = 34): Effect => ({
  frames: 5,
  speed: 14,
  bounds: around(size * 2.6),
  paint: ({ ctx, t, tones, next }) => drawHit(ctx, 0, 0, size, tones, next, t),
});

/** A missile that flies to the right. The client turns it towards its target. */
export const missile: Effect = {
  frames: 6,
  bounds: [-96, -30, 42, 30],
  paint({ ctx, t, tones, element, next }) {
    // The swing is 7 at the tail's end and shrinks to about 0.4 at x = 14, so the front stays
    // nearly still under its sign. `t` adds one whole turn per loop.
    const wave = (x: number) => Math.sin(t * Math.PI * 2 + x * 0.09) * (1 - (x + 90) / 110) * 7;
    const tail = [-90, -60, -30, 0, 14].map((x): readonly [number, number] => [x, wave(x)]);
    for (const [width, colour, opacity] of [
      [15, tones[0], 0.4],
      [10, tones[1], 0.9],
      [6, tones[2], 1],
      [2.4, tones[3], 1],
    ] as const)
      fill(
        ctx,
        alpha(colour, opacity),
        ribbon(sampleCurve(tail, 16), (u) => width * u ** 0.8),
      );
    drawSign(ctx, element, 14, 0, 15, element === 'storm' ? -Math.PI / 2 : Math.PI / 2, tones);
    for (let i = 0; i < 5; i++) {
      // The remainder sends a spark back to the front when it reaches the end of its way. Its size
      // is close to 0 there, so the jump isn't noticed.
      const along = (next() + t) % 1;
      spark(ctx, 6 - along * 84, (next() - 0.5) * 34 * along, 5 * (1 - along), tones);
    }
  },
};

/** A circle on the ground below the units. */
export const circle = (radius = 92): Effect => ({
  frames: 12,
  speed: 8,
  bounds: [-radius * 1.2, -radius * 0.72 - 90, radius * 1.2, radius * 0.74],
  paint({ ctx, t, tones, element, next }) {
    // Six beads: after a sixth of a turn the animation can repeat.
    drawCircle(ctx, 0, 0, radius, tones, (t * Math.PI) / 3);
    if (element === 'flame') drawFlames(ctx, radius * 0.96, tones, next, t, 11);
    else drawRays(ctx, 0, 0, radius, 86, tones, next, t, 14);
  },
});

/** A beam from the attacker to the right, as long as the skill reaches. */
export const beam: Effect = {
  frames: 7,
  speed: 14,
  bounds: [-70, -90, 400, 90],
  paint({ ctx, t, tones, next }) {
    // Full length is reached at t = 0.3125: frame 2 has about 293, and frame 3 is the first with
    // 320.
    const length = 320 * Math.min(1, t * 3.2);
    const width = 24 * (t < 0.5 ? 1 : (1 - t) * 2) + 2;
    const way = Array.from({ length: 25 }, (_, i): Point => [(i / 24) * length, 0]);
    for (const [scale, colour, opacity] of [
      [1.7, tones[0], 0.26],
      [1, tones[1], 0.85],
      [0.62, tones[2], 1],
      [0.26, tones[3], 1],
    ] as const) {
      // Each layer widens from 35% at the attacker to its full width at the far end. The ripple of
      // 9% moves with `t`, and `scale` shifts it so that the layers don't ripple in step.
      const wide = (u: number) =>
        width * scale * (0.35 + 0.65 * u) * (1 + 0.09 * Math.sin(u * 26 + scale * 3 - t * 30));
      fill(ctx, alpha(colour, opacity), ribbon(way, wide));
    }
    ctx.strokeStyle = tones[3];
    ctx.lineWidth = 2.4;
    for (const u of [0.3, 0.6, 0.88]) {
      const size = width * (0.5 + u * 0.6);
      ctx.stroke(ellipse(length * u, 0, size * 0.42, size * 1.5));
    }
    drawHit(ctx, length, 0, width * 1.8, tones, next, 0.2 + t * 0.6);
    drawHit(ctx, 0, 0, width * 0.9, tones, next, 0.2 + t * 0.5);
  },
};

/** A ring and rays, followed by a large impact. */
export const burst: Effect = {
  frames: 10,
  speed: 14,
  bounds: around(150, 130, 40),
  paint({ ctx, t, tones, element, next }) {
    const early = Math.min(1, t / 0.4);
    if (t < 0.75) {
      // The ring fades from 1 at t = 0.45 to 0 at 0.75; at 0.6 it is at 0.5. The impact begins at
      // 0.3, so both overlap for a while.
      ctx.globalAlpha = t < 0.45 ? 1 : (0.75 - t) / 0.3;
      drawCircle(ctx, 0, 0, 40 + 60 * early, tones, t);
      drawRays(ctx, 0, 0, 30 + 60 * early, 130, tones, next, t, 16);
      // Without this reset, the impact would be drawn with the ring's faded opacity.
      ctx.globalAlpha = 1;
    }
    if (t < 0.3) return;
    const late = (t - 0.3) / 0.7;
    drawHit(ctx, 0, -40, 66, tones, next, late);
    for (let i = 0; i < 8; i++) {
      const angle = (i / 8) * Math.PI * 2 + 0.2;
      const out = 40 + late * 88;
      const [x, y] = [Math.cos(angle) * out, -40 + Math.sin(angle) * out * 0.85];
      drawSign(ctx, element, x, y, 13 * (1 - late), angle + Math.PI / 2, tones);
    }
  },
};

const SHARDS = 11;
const SLANT = 0.34;

/** Shards fall diagonally with fading tails, one after the other, and end in flat rings. */
export const rain: Effect = {
  frames: 16,
  speed: 16,
  bounds: [-150, -220, 110, 70],
  paint({ ctx, t, tones, element, next }) {
    for (let i = 0; i < SHARDS; i++) {
      const angle = next() * Math.PI * 2;
      // The root spreads the shards evenly over the disc; without it they would crowd in the
      // middle. A random 0.25 gives 39, half the radius.
      const out = Math.sqrt(next()) * 78;
      const size = 12 + next() * 7;
      const [gx, gy] = [Math.cos(angle) * out, Math.sin(angle) * out * GROUND];
      // The shard's own time, from 0 to 1. Each shard lasts 0.4 of the animation, and the starts
      // are spread over the first 0.6: shard 5 begins at about 0.27 and ends at about 0.67. The
      // last one ends at about 0.95, before the animation repeats.
      const own = (t - (i / SHARDS) * 0.6) / 0.4;
      if (own < 0 || own > 1) continue;
      const height = Math.max(0, 1 - own / 0.7) * 170;
      if (height > 0) {
        const [x, y] = [gx - height * SLANT, gy - height - size];
        const tail = ctx.createLinearGradient(x, y, x - 90 * SLANT, y - 90);
        tail.addColorStop(0, alpha(tones[2], 0.85));
        tail.addColorStop(1, alpha(tones[1], 0));
        ctx.fillStyle = tail;
        ctx.fill(
          polygon([
            [x - size * 0.3, y],
            [x + size * 0.3, y],
            [x - 90 * SLANT, y - 90],
          ]),
        );
        drawSign(ctx, element, x, y, size, Math.PI - Math.atan(SLANT), tones);
      } else {
        const spread = (own - 0.7) / 0.3;
        ctx.strokeStyle = alpha(tones[3], 1 - spread);
        ctx.lineWidth = 2.4;
        ctx.stroke(ellipse(gx, gy, size * (0.8 + spread * 1.4), size * (0.4 + spread * 0.7)));
        drawHit(ctx, gx, gy - 5, size * 0.8, tones, next, spread);
      }
    }
  },
};

/** Signs and light that rise around a unit. */
export const blessing: Effect = {
  frames: 12,
  bounds: around(70, 90, 55),
  paint({ ctx, t, tones, element, next }) {
    // Rises from 0, peaks at about t = 0.45 and is back at 0 in the last frame. The limit of 1
    // keeps the sine from turning negative, which wouldn't be a valid opacity.
    const strength = Math.sin(Math.min(1, t * 1.1) * Math.PI);
    ctx.globalAlpha = strength;
    drawRays(ctx, 0, 0, 42, 130, tones, next, t, 14);
    ctx.strokeStyle = tones[2];
    ctx.lineWidth = 3;
    for (const k of [0, 0.5]) {
      const rise = (t + k) % 1;
      ctx.globalAlpha = strength * (1 - rise);
      ctx.stroke(ellipse(0, -rise * 100, 44 - rise * 12, (44 - rise * 12) * 0.4));
    }
    // The signs don't fade with the rest. They grow from nothing and shrink again on their way up,
    // which hides the jump back to the ground.
    ctx.globalAlpha = 1;
    for (let i = 0; i < 9; i++) {
      const x = (next() - 0.5) * 92;
      const rise = (next() + t) % 1;
      const size = (5 + next() * 4) * Math.sin(rise * Math.PI);
      drawSign(ctx, element, x, 10 - rise * 128, size, (next() - 0.5) * 0.8, tones);
    }
  },
};

/** A steady glow around a unit: flames or rays, with signs that circle slowly. */
export const aura: Effect = {
  frames: 12,
  speed: 10,
  bounds: around(74, 92, 42),
  paint({ ctx, t, tones, element, next }) {
    if (element === 'flame') drawFlames(ctx, 48, tones, next, t, 8);
    else drawRays(ctx, 0, 0, 46, 90, tones, next, t, 12);
    for (let i = 0; i < 4; i++) {
      // In one loop each sign moves a quarter turn, to where the next one began, so the four seem
      // to circle without end.
      const angle = ((i + t) / 4) * Math.PI * 2;
      const [x, y] = [Math.cos(angle) * 56, -48 + Math.sin(angle) * 20 + Math.sin(angle * 2) * 8];
      drawSign(ctx, element, x, y, 7 + Math.sin(angle) * 2.4, Math.sin(angle) * 0.4, tones);
    }
  },
};

/** A flash of lightning that changes its path in every frame. */
export const thunder: Effect = {
  frames: 8,
  speed: 16,
  bounds: [-90, -300, 90, 60],
  paint({ ctx, frame, t, tones, next }) {
    // Every frame gets the same random sequence, so frame n skips 13n numbers to reach a different
    // part of it. Frame 2 starts at the 27th number.
    for (let i = 0; i < frame * 13; i++) next();
    const fade = t > 0.5 ? (1 - t) * 2 : 1;
    const way = Array.from({ length: 9 }, (_, i): Point => {
      // The last point has no spread and no shift, so the bolt always ends at the origin, where
      // the ring is centred.
      const wide = i === 8 ? 0 : 44;
      return [(next() - 0.5) * wide - (8 - i) * 3, -290 + (i / 8) * 290];
    });
    for (const [width, colour, opacity] of [
      [13, tones[0], 0.5],
      [8, tones[1], 0.95],
      [4.6, tones[2], 1],
      [2, tones[3], 1],
    ] as const) {
      ctx.strokeStyle = alpha(colour, opacity);
      ctx.lineWidth = width * fade;
      ctx.stroke(polygon(way, false));
    }
    const [bx, by] = way[4]!;
    ctx.lineWidth = 3 * fade;
    ctx.stroke(
      polygon(
        [
          [bx, by],
          [bx + 26, by + 34],
          [bx + 18, by + 52],
          [bx + 40, by + 82],
        ],
        false,
      ),
    );
    drawHit(ctx, 0, -4, 40, tones, next, t);
    ctx.strokeStyle = alpha(tones[2], fade);
    ctx.lineWidth = 3;
    ctx.stroke(ellipse(0, 0, lerp(20, 84, t), lerp(20, 84, t) * GROUND));
  },
};

/** Streaks behind a fast unit. */
export function speedLines(direction: Direction = 2): Effect {
  const back = (FACING[direction]! + 180) * DEG;
  return {
    frames: 8,
    speed: 16,
    bounds: around(110, 100, 45),
    paint({ ctx, t, tones, next }: Brush) {
      for (let i = 0; i < 11; i++) {
        const aside = (next() - 0.5) * 90;
        const run = (next() + t) % 1;
        const length = 20 + next() * 34;
        const x = Math.cos(back) * (run * 100 - 20) - Math.sin(back) * aside * 0.6;
        const y = -45 + Math.sin(back) * (run * 76 - 16) + Math.cos(back) * aside;
        // The opacity is 0 at both ends of a streak's run, so its jump back to the start can't be
        // seen.
        ctx.strokeStyle = alpha(tones[i % 3 ? 2 : 3], Math.sin(run * Math.PI));
        ctx.lineWidth = 1.4 + next() * 2;
        ctx.stroke(
          polygon(
            [
              [x, y],
              [x + Math.cos(back) * length, y + Math.sin(back) * length * 0.8],
            ],
            false,
          ),
        );
      }
    },
  };
}
