/*
 * Builds effects around interface glyphs and short texts, drawn about the origin. Glyphs, glows
 * and laurels have small helpers that the effects combine; inLight accepts a drawing callback, and
 * beside wraps a finished effect. In looping signs t is a phase, while in the lock, the moving
 * star and the caption that plays once it is progress from start to end. Those split t into
 * stretches and rescale a stretch to 0 to 1 before they pass it on to drawHit.
 */
import type { Context } from '#art/kit/cel';
import { drawGlyph } from '#art/kit/glyph';
import { drawText } from '#art/kit/text';
import { alpha } from '#art/kit/colour';
import { ellipse, lerp, polygon, sampleCurve, smooth, type Point } from '#art/kit/curve';
import { TEXT } from '#art/kit/style';
import type { EffectTones } from '../element.ts';
import { LEAF, placed } from '../figure/marks.ts';
import { around, type Effect } from './effect.ts';
import { drawHit, fill, spark } from './strokes.ts';

/** A glyph of the interface, centred. */
function glyph(ctx: Context, name: string, size: number, tint = 'amber'): void {
  // The glyph is placed by its top left corner, so half the size is taken off to centre it, which
  // lets callers rotate and scale around its middle.
  drawGlyph(ctx, name, { x: -size / 2, y: -size / 2, size, tint, shadow: false });
}

/** Two swords that hit each other, which marks a fight. */
export const clash = (size = 46): Effect => ({
  frames: 12,
  speed: 14,
  bounds: around(size * 1.3),
  paint({ ctx, t, tones, next }) {
    // The swords are fully apart at t = 0 and together from 0.25 to 0.75. The cut at 0 must come
    // before the power, because a negative number to the power 0.6 is NaN.
    const apart = Math.max(0, Math.cos(t * Math.PI * 2)) ** 0.6;
    for (const side of [-1, 1]) {
      ctx.save();
      // Mirrors one sword. As this comes first, the shift and the rotation below are mirrored too
      // and need no sign of their own.
      ctx.scale(side, 1);
      ctx.translate(-apart * size * 0.3, 0);
      ctx.rotate(-apart * 0.45);
      glyph(ctx, 'sword', size * 1.2, 'azure');
      ctx.restore();
    }
    // Flashes just while the swords touch; that half of the loop is stretched to 0 to 1.
    if (t > 0.25 && t < 0.75) drawHit(ctx, 0, -size * 0.1, size * 0.42, tones, next, (t - 0.25) * 2);
  },
});

/** A lock that shakes, bursts and disappears. */
export const unlock = (size = 52): Effect => ({
  frames: 14,
  speed: 12,
  bounds: around(size * 1.5),
  paint({ ctx, t, tones, next }) {
    if (t < 0.6) {
      ctx.save();
      // The shaking grows from nothing to 0.16 radians during the first 60 percent. The burst then
      // takes over, with its own progress: t = 0.8 gives 0.5.
      ctx.rotate(Math.sin(t * 46) * 0.16 * (t / 0.6));
      const grown = size * (1 + 0.15 * (t / 0.6));
      glyph(ctx, 'lock', grown);
      ctx.restore();
    } else drawHit(ctx, 0, 0, size * 0.8, tones, next, (t - 0.6) / 0.4);
  },
});

/** Something that floats in its own light. */
export const inLight = (size: number, draw: (ctx: Context) => void): Effect => ({
  frames: 12,
  speed: 10,
  bounds: around(size * 0.95),
  paint({ ctx, t, tones, next }) {
    const wave = Math.sin(t * Math.PI * 2);
    const light = ctx.createRadialGradient(0, 0, size * 0.1, 0, 0, size * 0.85);
    light.addColorStop(0, alpha(tones[2], 0.75 + wave * 0.1));
    light.addColorStop(1, alpha(tones[1], 0));
    ctx.fillStyle = light;
    ctx.fill(ellipse(0, 0, size * 0.85));
    // Only the drawn thing bobs, by 4 percent of the size. The save also keeps changes that the
    // callback makes to the context away from the sparks.
    ctx.save();
    ctx.translate(0, wave * size * 0.04);
    draw(ctx);
    ctx.restore();
    for (let i = 0; i < 5; i++) {
      const [x, y, late] = [(next() - 0.5) * size * 1.3, (next() - 0.5) * size * 1.2, next()];
      spark(ctx, x, y, size * 0.09 * Math.max(0, Math.sin((t + late) * Math.PI * 2)), tones);
    }
  },
});
/**
 * A missing tint is passed on as undefined, so the default amber of glyph applies.
 */
export const hovering = (name: string, size: number, tint?: string): Effect =>
  inLight(size, (ctx) => glyph(ctx, name, size, tint));

/** Moves an effect by an offset. */
export const beside = (effect: Effect, x: number, y: number): Effect => {
  const [left, top, right, bottom] = effect.bounds;
  // Bounds and drawing must move together. Bounds of -11, -24, 11, 9 with the offset -14, -82
  // become -25, -106, -3, -73. The other settings are kept as they are.
  return {
    ...effect,
    bounds: [left + x, top + y, right + x, bottom + y],
    paint(brush) {
      brush.ctx.save();
      brush.ctx.translate(x, y);
      effect.paint(brush);
      brush.ctx.restore();
    },
  };
};

/** An arrow that moves up and down above the thing that it points at. */
export const pointer: Effect = {
  frames: 12,
  speed: 12,
  bounds: around(36, 46, 10),
  paint({ ctx, t, tones }) {
    // Despite its name this lifts the arrow, since y grows downwards: the tip is at 22 when t = 0
    // and at 8 halfway. The absolute value keeps the arrow from going below its lowest point.
    const drop = Math.abs(Math.sin(t * Math.PI)) * 14;
    const arrow = (grow: number): Point[] => [
      [0, 22 - drop + grow * 1.6, 1],
      [-24 - grow * 1.6, -4 - drop - grow * 0.4, 1],
      [-9 - grow, -4 - drop, 1],
      [-9 - grow, -32 - drop - grow, 1],
      [9 + grow, -32 - drop - grow, 1],
      [9 + grow, -4 - drop, 1],
      [24 + grow * 1.6, -4 - drop - grow * 0.4, 1],
    ];
    // The same outline in three sizes, largest first, so the dark one remains as a rim and the
    // smallest as a light centre.
    fill(ctx, '#3a1430', smooth(arrow(3), true, 0));
    fill(ctx, tones[1], smooth(arrow(0), true, 0));
    fill(ctx, tones[2], smooth(arrow(-3), true, 0));
  },
};

/** Two golden twigs that grow from below a caption to its sides. */
function drawLaurels(ctx: Context, half: number, open: number, tones: EffectTones): void {
  if (open <= 0) return;
  for (const side of [-1, 1]) {
    const twig = sampleCurve<readonly [number, number]>(
      [
        [side * half * 0.3, 34],
        [side * half * 0.72, 31],
        [side * half * 0.98, 12],
        [side * half * 1.07, -16],
      ],
      18,
    );
    // At least three points are kept, so that even a twig that has just begun carries its first
    // pair of leaves at index 2. Half open gives 10 points and leaves at 2, 4, 6 and 8.
    const grown = twig.slice(0, Math.max(3, Math.round(open * 19)));
    for (const [width, colour] of [
      [4.6, tones[0]],
      [2, tones[1]],
    ] as const) {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.stroke(polygon(grown, false));
    }
    for (let i = 2; i < grown.length; i += 2) {
      const [x, y] = grown[i]!;
      const [px, py] = grown[i - 1]!;
      // Angle 0 points up in the leaf placement below, so a quarter turn is added to make the
      // leaves follow the twig.
      const along = Math.atan2(y - py, x - px) + Math.PI / 2;
      const size = 9.5 - i * 0.24;
      for (const turn of [-0.75, 0.75]) {
        const angle = along + turn;
        const leaf = smooth(
          placed(LEAF, x + Math.sin(angle) * size, y - Math.cos(angle) * size, size, angle),
        );
        ctx.strokeStyle = tones[0];
        ctx.lineWidth = 2.2;
        ctx.stroke(leaf);
        // The product with side gives mirrored leaves the same tone: on both twigs the inner leaf
        // is the lighter one.
        fill(ctx, turn * side < 0 ? tones[2] : tones[1], leaf);
      }
    }
  }
}

/** A flat, wide glow. */
function drawGlow(ctx: Context, half: number, height: number, colour: string, opacity: number): void {
  const glow = ctx.createRadialGradient(0, 0, 0, 0, 0, half);
  glow.addColorStop(0, alpha(colour, opacity));
  glow.addColorStop(1, alpha(colour, 0));
  ctx.save();
  // Squeezes the circle and its gradient together, so the light fades out exactly at the oval's
  // edge. The half width must not be 0.
  ctx.scale(1, height / half);
  ctx.fillStyle = glow;
  ctx.fill(ellipse(0, 0, half));
  ctx.restore();
}

export interface CaptionOptions {
  size?: number;
  /** The words appear and fade. Otherwise they stay, and a light crosses them. */
  once?: boolean;
  /**
   * Takes the cool text style and leaves out the laurels. The colours of the glow still come from
   * the element.
   */
  dull?: boolean;
}

/** A few words in a burst of light, about a success, a victory or a defeat. */
export function caption(text: string, { size = 46, once = true, dull }: CaptionOptions = {}): Effect {
  // Counts one size of width per character and one more as margin: four characters at 46 give 92 +
  // 46 = 138. The bounds are at least 120 for small captions.
  const half = (size * text.length) / 2 + size;
  const style = TEXT[dull ? 'cool' : 'titleBanner']!;
  return {
    frames: once ? 16 : 14,
    speed: 12,
    bounds: around(Math.max(half * 1.35, 120), size * 2.1),
    paint({ ctx, t, tones, next }) {
      // A caption that plays once pops in until 0.16, stays, and fades from 0.78 while it rises by
      // half its size. The looping form keeps 1 and 0, so neither step has an effect.
      const pop = once ? Math.min(1, t / 0.16) : 1;
      const gone = once ? Math.max(0, (t - 0.78) / 0.22) : 0;
      ctx.translate(0, -gone * size * 0.5);
      ctx.globalAlpha = 1 - gone;
      if (once && t < 0.5) {
        ctx.save();
        ctx.scale(1.5, 0.8);
        drawHit(ctx, 0, 0, size * 1.15, tones, next, t * 1.9);
        ctx.restore();
      }
      drawGlow(ctx, half, half * 0.36, tones[1], 0.6);
      // The laurels open during the first 30 percent. In the looping form the added 1 keeps them
      // fully open from the first frame.
      if (!dull) drawLaurels(ctx, half * 1.1, Math.min(1, t / 0.3 + (once ? 0 : 1)), tones);
      ctx.save();
      // Shrinks from 1.7 to 1, quickly at first: a quarter of the way in, the scale is already
      // 1.35. The factor 1.05 adds a short rebound after landing.
      const scale = lerp(1.7, 1, pop ** 0.5) * (once && t > 0.16 && t < 0.28 ? 1.05 : 1);
      ctx.scale(scale, scale);
      drawText(ctx, text, style, { x: 0, y: 0, size });
      ctx.restore();
      for (let i = 0; i < 8; i++) {
        const [x, y, late] = [(next() - 0.5) * half * 2, (next() - 0.5) * size * 2, next()];
        spark(ctx, x, y, size * 0.15 * Math.max(0, Math.sin((t + late) * Math.PI * 2)), tones);
      }
    },
  };
}

/** Light and leaves behind a title that the screen writes. */
export const flourish = (half = 150): Effect => ({
  frames: 12,
  speed: 10,
  bounds: around(half * 1.25, 56),
  paint({ ctx, t, tones, next }) {
    const pulse = 0.5 + 0.5 * Math.sin(t * Math.PI * 2);
    drawGlow(ctx, half * 1.15, 44, tones[1], 0.5 + pulse * 0.2);
    drawGlow(ctx, half * 0.9, 16, tones[2], 0.85);
    drawLaurels(ctx, half, 1, tones);
    for (let i = 0; i < 7; i++) {
      const [x, y, late] = [(next() - 0.5) * half * 2, (next() - 0.5) * 70, next()];
      spark(ctx, x, y, 8 * Math.max(0, Math.sin((t + late) * Math.PI * 2)), tones);
    }
  },
});

/** A star of the result screen that moves to its place. */
export const risingStar = (size = 34, falls = false): Effect => ({
  frames: 10,
  speed: 12,
  bounds: around(size * 1.8),
  paint({ ctx, t, tones, next }) {
    // A falling star plays the rising movement backwards, so it begins at its normal size and
    // grows while it fades.
    const own = falls ? 1 - t : t;
    ctx.save();
    ctx.globalAlpha = falls ? 1 - t : 1;
    ctx.rotate((1 - own) * (falls ? -1 : 1));
    glyph(ctx, 'star', size * lerp(1.9, 1, Math.min(1, own * 2.2)), falls ? 'slate' : 'amber');
    ctx.restore();
    // The minimum holds the burst at its end once t passes 0.95.
    if (t > 0.35) drawHit(ctx, 0, 0, size * 0.6, tones, next, Math.min(1, (t - 0.35) / 0.6));
  },
});
