/*
 * Paints the parts of a background straight onto a canvas, each function taking its place and a
 * set of colours for the time of day. The sky fills a fixed area of 640 by 1280, while clouds,
 * palaces and islands scale with a given width. Scattered details come from seeded random numbers,
 * so the same arguments give the same picture. Later shapes cover earlier ones, so the order of
 * the calls decides what stands in front.
 */
import type { Context } from '../kit/cel.ts';
import { alpha, mix } from '../kit/colour.ts';
import { ellipse, lerp, polygon, ribbon, sampleCurve, smooth, type Point } from '../kit/curve.ts';
import { random } from '../kit/random.ts';
import { area, cloth, place, points, type Line } from './brush.ts';
import { TWINKLE } from './elements.ts';
import { drawFlower } from './emblems.ts';

/** Soft scenery without outlines behind large figures: the sky, clouds, floating islands with palaces, and blossom. */

/** The colours of a time of day. */
export interface Light {
  /** From the top of the sky down to the horizon. */
  sky: readonly string[];
  /** The sun or moon behind the figures. */
  disc: string;
  cloud: string;
  roof: string;
  rock: string;
  leaf: string;
  blossom: string;
  /**
   * Besides adding stars to the sky, this lights the windows of palaces.
   */
  stars: boolean;
}

/**
 * The sky needs at least three colours, because branches are tinted with the second and palaces
 * with the third.
 */
export const DAY: Light = {
  sky: ['#3f6fd0', '#78b4ee', '#c4e4f6', '#ffe9d2', '#ffcdb4'],
  disc: '#fff6d0',
  cloud: '#fffaf4',
  roof: '#3f9a9a',
  rock: '#b79ac0',
  leaf: '#8fcf7a',
  blossom: '#ffb3c8',
  stars: false,
};

export const NIGHT: Light = {
  sky: ['#17184a', '#2f3488', '#5a54b8', '#9a78c8', '#e8a0b8'],
  disc: '#fff4d8',
  cloud: '#b0a4e0',
  roof: '#5a4ab0',
  rock: '#5f5690',
  leaf: '#5f8fb0',
  blossom: '#d8a8f0',
  stars: true,
};

export function drawSky(ctx: Context, light: Light, x: number, y: number): void {
  // The gradient ends at 1000 although the fill goes on to 1280, so the lowest part has the plain
  // horizon colour.
  const fill = ctx.createLinearGradient(0, 0, 0, 1000);
  // The colours are spread evenly: five of them stand at 0, 0.25, 0.5, 0.75 and 1.
  light.sky.forEach((colour, i) => fill.addColorStop(i / (light.sky.length - 1), colour));
  ctx.fillStyle = fill;
  ctx.fillRect(0, 0, 640, 1280);
  if (light.stars) {
    const roll = random(4);
    for (let i = 0; i < 90; i++) {
      ctx.fillStyle = alpha('#ffffff', 0.3 + roll() * 0.7);
      // The fourth power keeps large stars rare: a roll of 0.5 gives a size of about 1.3, and only
      // rolls close to 1 come near 6.
      const size = 1 + roll() ** 4 * 5;
      ctx.fill(polygon(place(TWINKLE, roll() * 640, roll() * 620, size)));
    }
  }
  // Eighteen rays, 20 degrees apart, alternate between two strengths. They start 120 from the
  // centre, so the opaque disc of radius 180 painted later hides their tips.
  for (let i = 0; i < 18; i++) {
    const turn = (i / 18) * Math.PI * 2;
    const ray = (off: number, r: number): Point => [
      x + Math.cos(turn + off) * r,
      y + Math.sin(turn + off) * r,
    ];
    ctx.fillStyle = alpha(light.disc, i % 2 ? 0.1 : 0.17);
    ctx.fill(polygon([ray(0, 120), ray(-0.075, 900), ray(0.075, 900)]));
  }
  // The circles go from the largest and faintest to the solid disc, which has to come last to stay
  // clear.
  for (const [r, strength] of [
    [300, 0.16],
    [235, 0.25],
    [180, 1],
  ] as const) {
    ctx.fillStyle = alpha(light.disc, strength);
    ctx.fill(ellipse(x, y, r));
  }
}

/** A cloud: round heaps above a flat base. The light falls on the cloud as a whole, and a few heaps stand out. */
export function drawCloud(
  ctx: Context,
  x: number,
  y: number,
  width: number,
  colour: string,
  sky: string,
): void {
  // The seed comes from the position, so a cloud keeps its shape between draws but changes when it
  // is moved.
  const roll = random(Math.round(x * 7 + y));
  // The order matters: the last three heaps are the ones near the middle, and they are painted
  // again below.
  const heaps = [-1, 1, -0.68, 0.7, 0.36, -0.34, 0.02].map((u) => {
    // Heaps are largest in the middle: 0.24 to 0.29 of the width at u = 0, but 0.12 to 0.17 at the
    // ends.
    const r = width * (0.12 + 0.12 * (1 - u * u) + roll() * 0.05);
    return [x + u * width * 0.42, y - r * 0.3, r] as const;
  });
  ctx.save();
  ctx.beginPath();
  ctx.rect(x - width, y - width, width * 2, width);
  // The base is slightly curved, because a straight one would look cut off.
  ctx.ellipse(x, y - 1, width * 0.66, width * 0.09, 0, 0, Math.PI);
  ctx.clip();
  // Moves each heap left and up by a part of its own radius and shrinks it. With r = 100, a shift
  // of 0.34 and a share of 0.9, the circle moves 23.8 left and 34 up and has a radius of 90.
  const layer = (tone: string, shift: number, share: number, list = heaps) => {
    ctx.fillStyle = tone;
    for (const [cx, cy, r] of list) ctx.fill(ellipse(cx - shift * r * 0.7, cy - shift * r, r * share));
  };
  const [middle, dark] = [mix(colour, sky, 0.2), mix(colour, sky, 0.46)];
  // From dark to light, each layer smaller and further to the upper left, so that the darker tones
  // remain at the lower right.
  layer(dark, 0, 1);
  layer(middle, 0.14, 0.98);
  layer(colour, 0.34, 0.9);
  for (const heap of heaps.slice(4)) {
    layer(middle, 0.1, 0.66, [heap]);
    layer(colour, 0.24, 0.66, [heap]);
  }
  ctx.restore();
}

const EAVES = points(
  '-1.28,0.08! -0.9,0.12 -0.46,-0.1 -0.3,-0.52! 0.3,-0.52! 0.46,-0.1 0.9,0.12 1.28,0.08! 1.02,0.3 0,0.36 -1.02,0.3',
);

/** A tower with curved roofs; x, y is the middle of its base. */
export function drawPalace(
  ctx: Context,
  x: number,
  y: number,
  width: number,
  storeys: number,
  light: Light,
): void {
  // A share of the sky's middle colour in the paints makes the tower look distant.
  const wall = cloth(mix('#fff4e4', light.sky[2]!, 0.25));
  const roof = cloth(mix(light.roof, light.sky[2]!, 0.12));
  const red = mix('#d8545a', light.sky[2]!, 0.2);
  // Builds from the ground up, with y moving to the base of the next storey. For a width of 100
  // the half widths are 50, 38 and 28.9. The first wall is 39 high, and the next storey starts 23
  // above it.
  for (let i = 0; i < storeys; i++) {
    const half = width * 0.5 * 0.76 ** i;
    const height = half * 0.78;
    // The wall reaches 4 units below its base, so no gap shows above the ground or the roof
    // beneath.
    const box: Line = [
      [x - half * 0.72, y - height],
      [x + half * 0.72, y - height],
      [x + half * 0.72, y + 4],
      [x - half * 0.72, y + 4],
    ];
    area(ctx, polygon(box), wall, { line: 0.7, shade: half * 0.1, rim: 0 });
    ctx.fillStyle = red;
    for (const u of [-0.68, -0.24, 0.24, 0.68])
      ctx.fillRect(x + u * half - half * 0.045, y - height, half * 0.09, height + 4);
    ctx.fillStyle = light.stars ? '#ffe08a' : mix(light.roof, '#2f3f80', 0.4);
    for (const u of [-0.46, 0, 0.46])
      ctx.fill(ellipse(x + u * half, y - height * 0.4, half * 0.1, half * 0.16));
    y -= height;
    // The roof comes after the wall and the pillars to cover their upper ends.
    area(ctx, smooth(place(EAVES, x, y, half)), roof, { line: 0.9, shade: half * 0.1, rim: 1.2 });
    ctx.strokeStyle = '#f3c860';
    ctx.lineWidth = Math.max(1, half * 0.035);
    ctx.stroke(smooth(place(points('-1.02,0.3 0,0.36 1.02,0.3'), x, y, half), false));
    y -= half * 0.46;
  }
  // By now y is above the last roof, which is where the golden tip belongs.
  area(
    ctx,
    smooth(place(points('0,-1.3! 0.24,-0.3 0.3,0.2 -0.3,0.2 -0.24,-0.3'), x, y, width * 0.06)),
    cloth('#f3c860'),
    { line: 0.7, shade: 1 },
  );
}

/** A floating rock with a green top. */
export function drawIsland(ctx: Context, x: number, y: number, width: number, light: Light): void {
  const rock = points(
    '-0.5,0! 0.5,0! 0.42,0.16 0.3,0.2 0.24,0.42 0.1,0.44 0.02,0.66! -0.1,0.4 -0.22,0.36 -0.3,0.18 -0.44,0.14',
  );
  area(ctx, smooth(place(rock, x, y, width)), cloth(light.rock), { line: 0.8, shade: width * 0.05, rim: 1 });
  const turf = points(
    '-0.53,0.01 -0.4,-0.05 0,-0.07 0.4,-0.05 0.53,0.01 0.46,0.07 0.34,0.05 0.24,0.1 0.1,0.06 -0.06,0.11 -0.2,0.06 -0.34,0.09 -0.46,0.06',
  );
  // The turf is painted over the rock and is slightly wider, so it hides the rock's straight upper
  // edge.
  area(ctx, smooth(place(turf, x, y, width)), cloth(light.leaf), {
    line: 0.8,
    shade: width * 0.02,
    rim: 1.2,
  });
}

/** A blossoming branch that reaches in from a corner. */
export function drawBranch(ctx: Context, path: Line, light: Light): void {
  // Only x and y are passed on, so a third value in a point has no effect on the curve.
  const branch = sampleCurve(
    path.map(([x, y]) => [x, y] as const),
    30,
  );
  const wood = cloth(mix('#7a4a4a', light.sky[1]!, 0.2));
  area(
    ctx,
    ribbon(branch, (t) => lerp(9, 1.5, t)),
    wood,
    { line: 0.8, shade: 3, rim: 0.8 },
  );
  const roll = random(Math.round(path[0]![0] + 800));
  const petal = cloth(light.blossom, { line: mix(light.blossom, '#a04a80', 0.5) });
  for (let i = 0; i < 46; i++) {
    // The power moves blossoms towards the thin end: a roll of 0.5 picks sample 18 instead of 15.
    const [x, y] = branch[Math.floor(roll() ** 0.7 * 30)]!;
    drawFlower(
      ctx,
      x + (roll() - 0.5) * 64,
      y + (roll() - 0.4) * 54,
      9 + roll() * 8,
      i % 4 ? petal : cloth('#fff0f4'),
      '#ffd66a',
    );
  }
}
