import type { Context } from '#art/kit/cel';
import { roundBox } from '#art/kit/canvas';
import { alpha } from '#art/kit/colour';
import { polygon, type Point } from '#art/kit/curve';
import { drawGlyph } from '#art/kit/glyph';
import { drawPiece } from '#art/kit/piece';
import { MEDALLIONS, TEXT } from '#art/kit/style';
import { drawText } from '#art/kit/text';
import type { EffectTones } from '../element.ts';
import { around, type Effect } from './effect.ts';
import { fill, spark } from './strokes.ts';

/** The outline of a rounded box, as points at equal distances, clockwise from the upper left. */
function outline(w: number, h: number, radius: number, steps: number): Point[] {
  const r = Math.min(radius, w / 2, h / 2);
  const [sx, sy, arc] = [w - 2 * r, h - 2 * r, (Math.PI / 2) * r];
  const sides = [sx, arc, sy, arc, sx, arc, sy, arc];
  const length = sides.reduce((a, b) => a + b);
  return Array.from({ length: steps }, (_, i): Point => {
    let at = (i / steps) * length;
    let side = 0;
    while (side < 7 && at > sides[side]!) at -= sides[side++]!;
    const quarter = side >> 1;
    // The first quarter is computed, and turned around the middle for the other three.
    const wide = quarter % 2 ? sy : sx;
    const tall = quarter % 2 ? sx : sy;
    let [x, y] = [-wide / 2 + at, -tall / 2 - r];
    if (side % 2) {
      const angle = at / r - Math.PI / 2;
      [x, y] = [wide / 2 + Math.cos(angle) * r, -tall / 2 + Math.sin(angle) * r];
    }
    for (let n = 0; n < quarter; n++) [x, y] = [-y, x];
    return [x, y];
  });
}

const STEPS = 96;
const LIGHTS = 2;

/** Lights that move along an outline, each with a fading tail. */
function drawRunners(
  ctx: Context,
  points: readonly Point[],
  t: number,
  width: number,
  tones: EffectTones,
): void {
  const tail = STEPS * 0.34;
  for (let light = 0; light < LIGHTS; light++) {
    const head = Math.round((t + light) * (STEPS / LIGHTS));
    for (const [colour, scale, opacity] of [
      [tones[0], 2.2, 0.35],
      [tones[1], 1.5, 0.8],
      [tones[2], 1, 1],
      [tones[3], 0.45, 1],
    ] as const)
      for (let i = 0; i < tail; i += 2) {
        const strength = 1 - i / tail;
        const run = [0, 1, 2].map((k) => points[(head - i - k + STEPS * 2) % STEPS]!);
        ctx.strokeStyle = alpha(colour, opacity * strength);
        ctx.lineWidth = width * scale * (0.35 + 0.65 * strength);
        ctx.stroke(polygon(run, false));
      }
    const [x, y] = points[head % STEPS]!;
    spark(ctx, x, y, width * 2.1, tones);
  }
}

/** A glowing rim with two lights running around it, for cells, cards and buttons. */
export function runningFrame(w: number, h: number, radius: number, thick = 2.6): Effect {
  const points = outline(w, h, radius, STEPS);
  return {
    frames: 12,
    bounds: around(w / 2 + thick * 6, h / 2 + thick * 6),
    paint({ ctx, t, tones }) {
      const pulse = 0.5 + 0.5 * Math.sin(t * Math.PI * 2);
      for (const [width, colour, opacity] of [
        [thick * 2.6, tones[1], 0.2 + 0.12 * pulse],
        [thick * 0.8, tones[2], 0.55 + 0.25 * pulse],
      ] as const) {
        ctx.strokeStyle = alpha(colour, opacity);
        ctx.lineWidth = width;
        ctx.stroke(roundBox(-w / 2, -h / 2, w, h, radius));
      }
      drawRunners(ctx, points, t, thick, tones);
    },
  };
}

/** A round button of the main screen with a glyph, and two lights that run around it. */
export function litMedallion(glyph: string, side: number): Effect {
  const frame = runningFrame(side, side, side / 2);
  return {
    ...frame,
    paint(brush) {
      const { ctx } = brush;
      const put = {
        glyph: (x: number, y: number, size: number) => drawGlyph(ctx, glyph, { x, y, size, tint: 'amber' }),
      };
      const place = { x: -side / 2, y: -side / 2, w: side };
      drawPiece(ctx, 'medallion', { ...place, put, tones: { m: MEDALLIONS['red']! } });
      frame.paint(brush);
    },
  };
}

/** The animated rim for wide buttons, with a band of light that crosses the button. */
export function gleamingButton(w: number, h: number): Effect {
  const frame = runningFrame(w, h, h * 0.42, 2.4);
  return {
    ...frame,
    frames: 16,
    paint(brush) {
      const { ctx, t } = brush;
      const x = (t * 1.7 - 0.35) * w - w / 2;
      const band = (from: number, to: number) =>
        polygon([
          [x + from + h * 0.3, -h / 2],
          [x + to + h * 0.3, -h / 2],
          [x + to - h * 0.3, h / 2],
          [x + from - h * 0.3, h / 2],
        ]);
      ctx.save();
      ctx.clip(roundBox(-w / 2, -h / 2, w, h, h * 0.42));
      fill(ctx, alpha('#ffffff', 0.38), band(0, w * 0.1));
      fill(ctx, alpha('#ffffff', 0.26), band(w * 0.13, w * 0.16));
      ctx.restore();
      frame.paint(brush);
    },
  };
}

/**
 * A gleaming button whose words are part of the animation. It is drawn `beside` pixels from the middle of the button in
 * the layout.
 */
export function startButton(text: string, beside: number): Effect {
  const frame = gleamingButton(276, 84);
  const [left, top, right, bottom] = frame.bounds;
  return {
    ...frame,
    bounds: [left + beside, top, right + beside, bottom],
    paint(brush) {
      brush.ctx.translate(beside, 0);
      drawText(brush.ctx, text, TEXT['bossPlate']!, { x: 0, y: -3, size: 36 });
      frame.paint(brush);
    },
  };
}

/** A strip of flowing light between things that belong together. */
export const flow = (w: number, h = 14): Effect => ({
  frames: 10,
  bounds: around(w / 2 + 12, h + 10),
  paint({ ctx, t, tones }) {
    fill(ctx, alpha(tones[1], 0.35), roundBox(-w / 2, -h / 4, w, h / 2, h / 4));
    const count = Math.max(2, Math.round(w / 44));
    for (let i = 0; i < count; i++) {
      const k = ((i + t) / count) % 1;
      const x = (k - 0.5) * w;
      const strength = Math.sin(k * Math.PI);
      for (const [size, colour] of [
        [1, tones[1]],
        [0.62, tones[2]],
        [0.3, tones[3]],
      ] as const)
        fill(
          ctx,
          alpha(colour, strength),
          polygon([
            [x + h * size, 0],
            [x - h * size * 0.4, -h * 0.5 * size],
            [x - h * size * 1.5, 0],
            [x - h * size * 0.4, h * 0.5 * size],
          ]),
        );
    }
  },
});

/** The bright head of a progress bar. */
export const barHead = (h = 24): Effect => ({
  frames: 8,
  bounds: around(h * 1.8, h * 0.9),
  paint({ ctx, t, tones, next }) {
    const pulse = 1 + 0.16 * Math.sin(t * Math.PI * 2);
    const comet = (k: number): Point[] => [
      [h * 0.4 * k, 0],
      [0, -h * 0.36 * k * pulse],
      [-h * 1.3 * k, 0],
      [0, h * 0.36 * k * pulse],
    ];
    fill(ctx, alpha(tones[1], 0.6), polygon(comet(1)));
    fill(ctx, alpha(tones[2], 0.9), polygon(comet(0.66)));
    fill(ctx, tones[3], polygon(comet(0.36)));
    for (let i = 0; i < 4; i++) {
      const run = (next() + t) % 1;
      spark(ctx, -run * h * 1.4, (next() - 0.5) * h, h * 0.2 * (1 - run), tones);
    }
  },
});
