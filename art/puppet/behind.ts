/*
 * Paints what belongs behind a figure: a wheel of light, a long cape, floating scarves and wings.
 * The drawings don't depend on each other and take their colours from the look or from the palette
 * of its element. Parts that come in pairs are given for positive x and mirrored with s. Within a
 * drawing later shapes cover earlier ones, so the order of loops decides what lies on top.
 */
import { Path2D } from '@napi-rs/canvas';
import type { Context, Tones } from '../kit/cel.ts';
import { alpha, mix } from '../kit/colour.ts';
import { DEG, lerp, polygon, ribbon, smooth } from '../kit/curve.ts';
import { area, cloth, curve, folds, glow, place, points, side, silk, type Line } from './brush.ts';
import { PALETTES, SIGNS, type Element } from './elements.ts';
import { matter } from './emblems.ts';
import type { Look } from './look.ts';

/**
 * The centre of the wheel. The joint `wheel` in bones.ts uses the same point, so the drawing and
 * its joint move together.
 */
export const WHEEL = [0, -44] as const;

const STAR = points('0,-1.2 0.26,-0.3 0.8,0 0.26,0.3 0,1 -0.26,0.3 -0.8,0 -0.26,-0.3');
/**
 * Spoke shapes have a size of about 1 and point to negative y, which `drawWheel` turns outwards.
 * At size 27 and distance 180 the ray's tip reaches 180 + 1.3 * 27 = 215.1, about the radius of
 * the glow.
 */
const RAY = points('0,-1.3 0.3,0.6 -0.3,0.6');
const SPOKES: Readonly<Record<Element, { shape: Line; sharp: boolean }>> = {
  flame: { shape: SIGNS.flame, sharp: false },
  frost: { shape: SIGNS.frost, sharp: true },
  leaf: { shape: SIGNS.leaf, sharp: false },
  storm: { shape: SIGNS.storm, sharp: true },
  dawn: { shape: RAY, sharp: true },
  moon: { shape: STAR, sharp: true },
};

/** A ring of light behind the head. Turned by 60 degrees it looks the same. */
export function drawWheel(ctx: Context, { element, metal }: Look): void {
  const [x, y] = WHEEL;
  const [edge, body, light] = PALETTES[element].effect;
  glow(ctx, x, y, 215, [mix(light, '#ffffff', 0.5), light, mix(body, edge, 0.2)]);
  for (const [outer, inner] of [
    [168, 158],
    [146, 142],
  ] as const) {
    const ring = new Path2D();
    ring.arc(x, y, outer, 0, Math.PI * 2);
    ring.closePath();
    // This circle runs the opposite way to the outer one. Under the canvas's default winding rule
    // the two cancel inside it, which leaves the hole open for filling and clipping alike.
    ring.arc(x, y, inner, 0, -Math.PI * 2, true);
    ring.closePath();
    area(ctx, ring, metal, { line: 1.4, shade: 2, rim: 0.8 });
  }
  const { shape, sharp } = SPOKES[element];
  for (let i = 0; i < 12; i++) {
    const turn = i * 30 * DEG;
    // Large spokes of the element alternate with small metal ones. For i = 3 the turn is 90
    // degrees, so a small one sits at (172, -44), level with the centre.
    const [r, size] = i % 2 ? [172, 13] : [180, 27];
    const outline = place(shape, x + Math.sin(turn) * r, y - Math.cos(turn) * r, size, turn);
    area(ctx, sharp ? polygon(outline) : smooth(outline), i % 2 ? metal : matter(element), {
      line: 1.3,
      shade: 4,
    });
  }
}

/** A cape from the shoulders to the calves. */
export function drawLongCape(ctx: Context, { dark, main, metal, fighter }: Look): void {
  // A man gets a red cape only if his main and dark cloth differ; otherwise the cape takes the
  // main cloth.
  const red = fighter === 'man' && main.base !== dark.base ? cloth('#c8404a') : main;
  const right = points('64,150! 104,230 136,400 168,596! 128,580 96,606! 52,590 8,612!');
  const outline = smooth([...right, ...side(right, -1).toReversed()]);
  area(ctx, outline, red, {
    shade: 8,
    span: [150, 620],
    inside: () => {
      for (const s of [-1, 1]) {
        folds(ctx, red, [
          { path: side(points('60,160 92,380 112,620'), s), width: 18 },
          { path: side(points('30,160 50,380 56,620'), s), width: 15 },
        ]);
      }
      ctx.strokeStyle = metal.base;
      ctx.lineWidth = 7;
      // The clip hides the outer half of this stroke, so the trim is 3.5 units wide. It comes
      // after the folds to cover their ends.
      ctx.stroke(outline);
    },
  });
}

/** A long scarf that floats beside the figure. On the side of the raised arm it curls upwards. */
export function drawSilk(ctx: Context, { element, raised }: Look, s: number): void {
  const [edge, body, light] = PALETTES[element].effect;
  const band = cloth(mix(body, light, 0.45), {
    shade: mix(body, edge, 0.3),
    light: mix(light, '#ffffff', 0.6),
  });
  const path =
    s === raised
      ? points('40,210 130,120 228,60 262,150 214,250')
      : points('40,200 150,150 236,210 200,330 246,450 196,540');
  // The number of turns sets where the back shows: with 1.8 from about 0.19 to 0.75 of the length,
  // with 2.2 from about 0.16 to 0.61.
  silk(ctx, side(path, s), 21, band, s === raised ? 1.8 : 2.2, mix(light, '#ffffff', 0.4));
}

/** The bone of a wing, from the shoulder to the tip. */
const WING = curve(points('34,212 58,128 108,66 166,44'), 20);
/**
 * The longest row comes first, so that shorter rows cover its roots. A count must be at least 2,
 * because `drawWing` divides by count - 1.
 */
const ROWS = [
  { count: 9, length: 1, width: 19 },
  { count: 8, length: 0.56, width: 17 },
  { count: 8, length: 0.27, width: 14 },
];

/** Three overlapping rows of feathers. They hang down at the shoulder and spread outwards at the tip. */
export function drawWing(ctx: Context, { element }: Look, s: number): void {
  const [edge, body, light] = PALETTES[element].effect;
  const white = cloth('#ffffff', { shade: mix(light, body, 0.35), line: mix(edge, '#2a1440', 0.6) });
  for (const { count, length, width } of ROWS) {
    // Runs from the tip to the shoulder, so each feather overlaps its outer neighbour.
    for (let i = count - 1; i >= 0; i--) {
      const t = i / (count - 1);
      const [x, y] = WING[Math.round(lerp(2, 20, t))]!;
      const turn = lerp(84, -6, t ** 1.2) * DEG;
      // In the longest row the feathers measure about 148 at the shoulder, 200 just past the
      // middle and 167 at the tip.
      const reach = length * (104 + 96 * Math.sin(Math.PI * (0.15 + t * 0.62)));
      const [dx, dy] = [Math.cos(turn) * reach, Math.sin(turn) * reach];
      const path: Line = [
        [x, y],
        [x + dx * 0.5 + dy * 0.07, y + dy * 0.5 - dx * 0.07],
        [x + dx, y + dy],
      ];
      drawFeather(ctx, side(path, s), width, white, mix(light, body, 0.25 + length * 0.2));
    }
  }
}

function drawFeather(ctx: Context, path: Line, width: number, white: Tones, tip: string): void {
  const quill = curve(path, 24);
  // The half width starts at 50 percent, is nearly full at a quarter of the length and closes to a
  // point at the end.
  const vane = ribbon(quill, (u) => width * Math.min(1, u * 2 + 0.5) * (1 - u ** 4) ** 0.6);
  const inside = () => {
    const [[x0, y0], [x1, y1]] = [quill[0]!, quill[24]!];
    const tint = ctx.createLinearGradient(x0, y0, x1, y1);
    tint.addColorStop(0.3, alpha(tip, 0));
    tint.addColorStop(1, tip);
    ctx.fillStyle = tint;
    ctx.fill(vane);
    ctx.fillStyle = white.shade;
    ctx.fill(ribbon(quill, (u) => 1.4 * (1 - u)));
  };
  area(ctx, vane, white, { line: 1.5, shade: 4, rim: 0, inside });
}
