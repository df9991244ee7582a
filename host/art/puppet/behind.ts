/*
 * Draws what lies behind a puppet's body: a wheel of light, scarves and wings. The look's element
 * picks the three effect colours that all of them mix their tones from. Scarf and wing are laid
 * out once, and side places the path for the given s. Y grows downwards, so upward angles need a
 * negative sine.
 */
import { Path2D } from '@napi-rs/canvas';
import type { Context } from '../kit/cel.ts';
import { mix } from '../kit/colour.ts';
import { DEG, lerp, polygon, ribbon, smooth } from '../kit/curve.ts';
import { area, cloth, curve, glow, place, points, side, silk, type Line } from './brush.ts';
import { PALETTES, SIGNS, type Element } from './elements.ts';
import { matter } from './emblems.ts';
import type { Look } from './look.ts';

export const WHEEL = [0, -44] as const;

const STAR = points('0,-1.2 0.26,-0.3 0.8,0 0.26,0.3 0,1 -0.26,0.3 -0.8,0 -0.26,-0.3');
const RAY = points('0,-1.3 0.3,0.6 -0.3,0.6');
/**
 * Sharp shapes keep their corners as polygons, the others are rounded off by smooth.
 */
const SPOKES: Readonly<Record<Element, { shape: Line; sharp: boolean }>> = {
  flame: { shape: SIGNS.flame, sharp: false },
  frost: { shape: SIGNS.frost, sharp: true },
  leaf: { shape: SIGNS.leaf, sharp: false },
  storm: { shape: SIGNS.storm, sharp: true },
  dawn: { shape: RAY, sharp: true },
  moon: { shape: STAR, sharp: true },
};

/** A ring of light behind the head. It looks the same after every sixth of a turn. */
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
    // The inner circle runs against the outer one, which leaves a hole where the fill would
    // otherwise cover the whole disc.
    ring.arc(x, y, inner, 0, -Math.PI * 2, true);
    ring.closePath();
    area(ctx, ring, metal, { line: 1.4, shade: 2, rim: 0.8 });
  }
  const { shape, sharp } = SPOKES[element];
  for (let i = 0; i < 12; i++) {
    // Angles start at the top and run clockwise, so i = 3 lies straight to the right. Large and
    // small spokes alternate every 30 degrees, so the pattern repeats after 60.
    const turn = i * 30 * DEG;
    const [r, size] = i % 2 ? [172, 13] : [180, 27];
    const outline = place(shape, x + Math.sin(turn) * r, y - Math.cos(turn) * r, size, turn);
    area(ctx, sharp ? polygon(outline) : smooth(outline), i % 2 ? metal : matter(element), {
      line: 1.3,
      shade: 4,
    });
  }
}

/** A long scarf that floats beside the figure; the one on the side of the raised arm curls up to it. */
export function drawSilk(ctx: Context, { element, raised }: Look, s: number): void {
  const [edge, body, light] = PALETTES[element].effect;
  const band = cloth(mix(body, light, 0.45), {
    shade: mix(body, edge, 0.3),
    light: mix(light, '#ffffff', 0.6),
  });
  // The path for the raised arm climbs to y = 60 and curls back; the other hangs down to 540.
  const path =
    s === raised
      ? points('40,210 130,120 228,60 262,150 214,250')
      : points('40,200 150,150 236,210 200,330 246,450 196,540');
  silk(ctx, side(path, s), 21, band, s === raised ? 1.8 : 2.2, mix(light, '#ffffff', 0.4));
}

/** Six long feathers over a row of short ones. */
export function drawWing(ctx: Context, { element }: Look, s: number): void {
  const [edge, body, light] = PALETTES[element].effect;
  const feather = cloth('#ffffff', {
    shade: mix(light, body, 0.35),
    deep: mix(body, edge, 0.5),
    line: mix(edge, '#2a1440', 0.6),
  });
  const rows = [
    { count: 6, length: 236, from: 64, to: -40, width: 21, root: 24 },
    { count: 5, length: 142, from: 56, to: -34, width: 19, root: 16 },
  ];
  for (const { count, length, from, to, width, root } of rows) {
    // Counting down draws the uppermost feather of a row last, over its neighbours; t divides by
    // count - 1, so a row needs at least two.
    for (let i = count - 1; i >= 0; i--) {
      const t = i / (count - 1);
      const turn = lerp(from, to, t) * DEG;
      // Feathers get shorter towards the lower end of the row: 236 at t = 0, about 165 at t = 1.
      const reach = length * (1 - 0.3 * t ** 2);
      const [cos, sin] = [Math.cos(turn), -Math.sin(turn)];
      const start = [40 + cos * root, 196 + sin * root] as const;
      const path: Line = [
        start,
        [start[0] + cos * reach * 0.5 + sin * 10, start[1] + sin * reach * 0.5 - cos * 12],
        [start[0] + cos * reach, start[1] + sin * reach + 16],
      ];
      const quill = curve(side(path, s), 24);
      // The width starts at 0.3 of its full value, is nearly full from u = 0.23 and closes to a
      // point at the tip; at u = 0.9 a width of 21 is down to about 13.
      const vane = ribbon(quill, (u) => width * Math.min(1, u * 3 + 0.3) * (1 - u ** 5) ** 0.5);
      area(ctx, vane, feather, {
        line: 1.6,
        shade: 5,
        rim: 0,
        inside: () => {
          // The tint follows the feather from root to tip and begins after about a third. Index 24
          // is the quill's last point only as long as curve is asked for 24 steps above.
          const tint = ctx.createLinearGradient(quill[0]![0], quill[0]![1], quill[24]![0], quill[24]![1]);
          tint.addColorStop(0.35, 'rgba(255,255,255,0)');
          tint.addColorStop(1, mix(light, body, 0.3));
          ctx.fillStyle = tint;
          ctx.fill(vane);
          ctx.fillStyle = feather.shade;
          ctx.fill(ribbon(quill, (u) => 1.6 * (1 - u)));
        },
      });
    }
  }
}
