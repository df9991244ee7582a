/*
 * Paints small pieces that drift through a rectangle in an endless loop, and a firework of three
 * rockets. The drift looks up a drawing function by name and calls it after moving and turning the
 * canvas, so these functions draw around the origin and know nothing of position. Both effects
 * take their random numbers in a fixed order, which gives a piece or rocket the same values in
 * every frame.
 */
import type { Context } from '#art/kit/cel';
import { roundBox } from '#art/kit/canvas';
import { alpha } from '#art/kit/colour';
import { ellipse, polygon, smooth } from '#art/kit/curve';
import { petals } from '../figure/marks.ts';
import { around, type Effect } from './effect.ts';
import { fill, spark } from './strokes.ts';

type Bit = (ctx: Context, size: number, colour: string) => void;

/** Small things that fall, rise or fly about. */
export const BITS = {
  petal: (ctx, size, colour) => fill(ctx, colour, ellipse(0, 0, size, size * 0.55)),
  flower: (ctx, size, colour) => {
    fill(ctx, colour, petals(0, 0, size, 5));
    fill(ctx, '#ffe07a', ellipse(0, 0, size * 0.26));
  },
  paper: (ctx, size, colour) => fill(ctx, colour, roundBox(-size, -size * 0.4, size * 2, size * 0.8, 1)),
  heart(ctx, size, colour) {
    const heart = smooth(
      [
        [0, size * 0.95, 1],
        [-size, size * -0.05],
        [-size * 0.62, -size * 0.75],
        [0, -size * 0.38, 1],
        [size * 0.62, -size * 0.75],
        [size, size * -0.05],
      ],
      true,
      0.24,
    );
    ctx.strokeStyle = '#b02a58';
    ctx.lineWidth = size * 0.26;
    // The stroke comes first, so that the fill covers its inner half and just the outer 0.13 of
    // the size remains as a rim.
    ctx.stroke(heart);
    fill(ctx, colour, heart);
    fill(ctx, alpha('#ffffff', 0.75), ellipse(-size * 0.42, -size * 0.3, size * 0.2, size * 0.14, -0.6));
  },
  packet(ctx, size) {
    const cover = roundBox(-size * 0.8, -size, size * 1.6, size * 2, size * 0.16);
    ctx.strokeStyle = '#6a0f1e';
    ctx.lineWidth = size * 0.16;
    ctx.stroke(cover);
    fill(ctx, '#d8323f', cover);
    ctx.save();
    // The ellipse is wider than the cover and reaches above it, so it is cut to the cover's shape.
    ctx.clip(cover);
    fill(ctx, '#f0584a', ellipse(0, -size * 1.1, size * 1.3, size * 0.9));
    ctx.restore();
    fill(ctx, '#f3c24f', ellipse(0, -size * 0.24, size * 0.34));
    fill(ctx, '#fff3c4', ellipse(-size * 0.08, -size * 0.32, size * 0.14));
  },
  coin(ctx, size) {
    fill(ctx, '#8a4a14', ellipse(0, 0, size * 1.12));
    fill(ctx, '#f3b83a', ellipse(0, 0, size));
    fill(ctx, '#ffe9a0', ellipse(-size * 0.12, -size * 0.14, size * 0.7));
    fill(ctx, '#d98f28', roundBox(-size * 0.26, -size * 0.26, size * 0.52, size * 0.52, 1));
  },
} satisfies Record<string, Bit>;
export type BitName = keyof typeof BITS;

export interface Drift {
  bit: BitName;
  colours: readonly string[];
  w: number;
  h: number;
  count: number;
  size: number;
  /** 1 for falling, -1 for rising. */
  way: 1 | -1;
}

/** An endless shower. Each piece returns to where it began. */
export const drift = ({ bit, colours, w, h, count, size, way }: Drift): Effect => ({
  frames: 16,
  speed: 10,
  scale: w * h > 200000 ? 0.5 : undefined,
  bounds: around(w / 2 + size * 2, h / 2 + size * 2),
  paint({ ctx, t, next }) {
    for (let i = 0; i < count; i++) {
      const along = (next() + t) % 1;
      // A piece keeps its column, a size between 0.65 and 1.25 of the given one, and a phase that
      // stops the pieces from swaying together.
      const [x, own, turn] = [(next() - 0.5) * w, 0.65 + next() * 0.6, next() * Math.PI * 2];
      ctx.save();
      ctx.translate(x + Math.sin(along * Math.PI * 2 + turn) * 14, (along - 0.5) * h * way);
      ctx.rotate(
        bit === 'heart' ? Math.sin(turn) * 0.4 : Math.sin(along * Math.PI * 2 + turn) * 0.9 + turn * 0.2,
      );
      // Pieces grow and shrink at the ends of their way, so that they never appear cut off.
      const grown = Math.min(1, Math.sin(along * Math.PI) * 3);
      // The 0.01 keeps the size above 0 at the start of the way, where `grown` is 0. Colours
      // repeat when there are more pieces than colours, and the list mustn't be empty.
      BITS[bit](ctx, size * own * grown + 0.01, colours[i % colours.length]!);
      ctx.restore();
    }
  },
});

const FIREWORK = ['#ff7a9a', '#ffd24a', '#7fe0ff', '#b79af0'];

/** Rockets that burst one after the other. */
export const firework: Effect = {
  frames: 18,
  speed: 12,
  bounds: around(170, 150, 60),
  paint({ ctx, t, next }) {
    for (let n = 0; n < 3; n++) {
      const [x, y] = [(n - 1) * 88 + (next() - 0.5) * 30, -80 - next() * 70];
      // Rocket n starts at t = n / 6 and lasts 0.6 of the animation: the last one runs from 0.33
      // to 0.93, so the loop repeats on an empty sky.
      const own = (t * 1.5 - n * 0.25) / 0.9;
      const colour = FIREWORK[Math.floor(next() * 4)]!;
      // The skip comes after the three random numbers are taken; otherwise later rockets would
      // change their place and colour between frames.
      if (own <= 0 || own >= 1) continue;
      if (own < 0.25) {
        const rise = own / 0.25;
        fill(
          ctx,
          '#fff3c4',
          polygon([
            [x - 2, 60 + (y - 60) * rise],
            [x + 2, 60 + (y - 60) * rise],
            [x, 100 + (y - 60) * rise],
          ]),
        );
        continue;
      }
      const open = (own - 0.25) / 0.75;
      // The root makes the sparks shoot out and then slow down: a quarter of the time covers half
      // the way.
      const out = 62 * Math.sqrt(open);
      for (let i = 0; i < 14; i++) {
        const angle = (i / 14) * Math.PI * 2;
        const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
        const drop = open * open * 26;
        ctx.strokeStyle = alpha(i % 2 ? colour : '#fff3c4', 1 - open);
        ctx.lineWidth = 4 * (1 - open) + 1;
        const from = out * 0.62;
        ctx.stroke(
          polygon(
            [
              [x + dx * from, y + dy * from + drop * 0.5],
              [x + dx * out, y + dy * out + drop],
            ],
            false,
          ),
        );
        spark(ctx, x + dx * out, y + dy * out + drop, 6 * (1 - open), [colour, colour, '#fff3c4', '#ffffff']);
      }
    }
  },
};
