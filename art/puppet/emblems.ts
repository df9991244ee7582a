/*
 * Paints the elements as flat prints, as flowers and snow crystals, and as glowing powers with
 * sparks. drawPower lays down the glow first, then the body of the element, then the sparks from
 * drawSparks, and borrows drawFlower and drawSnow where the plain sign isn't used alone. drawSnow
 * restores the canvas state, whereas the direct fills leave their fillStyle set, so callers must
 * set their own.
 */
import type { Context, Tones } from '../kit/cel.ts';
import { mix } from '../kit/colour.ts';
import { ellipse, polygon, smooth } from '../kit/curve.ts';
import { random } from '../kit/random.ts';
import { area, cloth, glow, place, points, type Line } from './brush.ts';
import { PALETTES, SIGNS, TWINKLE, type Element } from './elements.ts';

/** The bright tones of an element's crystals, flames or petals. */
export const matter = (element: Element): Tones => {
  // Frost takes the light tone as its base and the other elements take the body tone. The shade is
  // mixed from body and edge for all.
  const [edge, body, light] = PALETTES[element].effect;
  return cloth(element === 'frost' ? light : body, {
    light: mix(light, '#ffffff', 0.6),
    shade: mix(body, edge, 0.6),
  });
};

/**
 * The foot is at 0,0 and the tip at 0,-1, so turning a petal swings it around the heart and `size`
 * is its length.
 */
const PETAL = points('0,0! 0.34,-0.34 0.3,-0.86 0,-1 -0.3,-0.86 -0.34,-0.34');

export function drawFlower(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  petals: Tones,
  heart: string,
): void {
  for (let i = 0; i < 5; i++) {
    const petal = smooth(place(PETAL, x, y, size, (i / 5) * Math.PI * 2 + 0.2));
    area(ctx, petal, petals, { line: 1.3, shade: size * 0.16, rim: 1 });
  }
  area(ctx, ellipse(x, y, size * 0.24), cloth(heart), { line: 1, shade: 1.5, rim: 0.8 });
}

/** A snow crystal with six branches. */
export function drawSnow(ctx: Context, x: number, y: number, r: number, colour: string, width: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.lineCap = 'round';
  ctx.beginPath();
  // All 18 strokes go into one path. The moveTo at the first point of each keeps the branches from
  // being joined by stray lines.
  for (let i = 0; i < 6; i++) {
    for (const path of [
      points('0,0 0,-1'),
      points('-0.28,-0.86 0,-0.6 0.28,-0.86'),
      points('-0.2,-0.5 0,-0.3 0.2,-0.5'),
    ]) {
      place(path, 0, 0, r, (i * Math.PI) / 3).forEach(([px, py], k) =>
        k ? ctx.lineTo(px, py) : ctx.moveTo(px, py),
      );
    }
  }
  ctx.stroke();
  ctx.restore();
}

/** The element's sign as a print on cloth. */
export function drawPrint(
  ctx: Context,
  element: Element,
  x: number,
  y: number,
  size: number,
  colour: string,
): void {
  if (element === 'frost') drawSnow(ctx, x, y, size * 1.15, colour, 2.2);
  else {
    ctx.fillStyle = colour;
    ctx.fill(smooth(place(SIGNS[element], x, y, size)));
  }
}

/** The element itself, which glows above a hand. `size` is about half its height. */
export function drawPower(ctx: Context, element: Element, x: number, y: number, size: number): void {
  const [edge, body, light, core] = PALETTES[element].effect;
  const sign = SIGNS[element];
  glow(ctx, x, y, size * 2.3, [light, body, edge]);
  // Steps must go from large to small, or a later one would hide those before it. `dy` is a share
  // of `size`: at size 50, 0.26 lowers the core of the flame by 13.
  const layers = (shape: Line, steps: readonly (readonly [size: number, colour: string, dy?: number])[]) => {
    for (const [part, colour, dy = 0] of steps) {
      ctx.fillStyle = colour;
      ctx.fill(smooth(place(shape, x, y + dy * size, size * part)));
    }
  };
  if (element === 'leaf') drawFlower(ctx, x, y, size, cloth('#ffb0c8', { shade: '#f07f9c' }), '#ffe07a');
  else if (element === 'frost') {
    for (const turn of [0, 1, 2, 3, 4, 5]) {
      // The inner place shrinks the crystal and lifts it off the middle, and the outer one turns
      // it around the middle. Each crystal then reaches from about 0.37 to 1.12 of `size`, which
      // leaves room for the snow crystal.
      const crystal = polygon(place(place(sign, 0, -0.62, 0.42), x, y, size, (turn * Math.PI) / 3));
      area(ctx, crystal, matter(element), { line: 1.2, shade: 3 });
    }
    drawSnow(ctx, x, y, size * 0.5, '#ffffff', 2.4);
  } else if (element === 'moon') {
    layers(sign, [
      [1.08, edge],
      [0.98, light],
      [0.8, core],
    ]);
    ctx.fillStyle = '#ffe07a';
    ctx.fill(polygon(place(TWINKLE, x + size * 0.42, y, size * 0.34)));
  } else if (element === 'storm') {
    ctx.strokeStyle = body;
    ctx.lineWidth = 2.4;
    for (const turn of [0.3, 1.3]) ctx.stroke(ellipse(x, y, size * 1.12, size * 0.42, turn));
    layers(sign, [
      [1.14, edge],
      [0.98, light],
      [0.66, core],
    ]);
  } else if (element === 'dawn') {
    layers(sign, [
      [1.05, edge],
      [0.94, body],
    ]);
    ctx.fillStyle = light;
    // The radius 0.56 stays just inside the dents of the star, at 0.94 * 0.62 = 0.58.
    ctx.fill(ellipse(x, y, size * 0.56));
    ctx.fillStyle = core;
    ctx.fill(ellipse(x - size * 0.1, y - size * 0.1, size * 0.34));
  } else
    layers(sign, [
      [1.05, edge],
      [0.96, body],
      [0.7, light, 0.14],
      [0.42, core, 0.26],
    ]);
  drawSparks(ctx, element, x, y, size * 1.9);
}

export function drawSparks(ctx: Context, element: Element, x: number, y: number, reach: number): void {
  const roll = random(9);
  const [, body, light] = PALETTES[element].effect;
  for (let i = 0; i < 10; i++) {
    const turn = roll() * Math.PI * 2;
    // Sparks keep at least 0.55 of `reach` from the centre, apart from the slight squeeze in x, so
    // the middle stays clear.
    const far = reach * (0.55 + roll() * 0.45);
    const [px, py] = [x + Math.cos(turn) * far * 0.9, y + Math.sin(turn) * far];
    const size = 2.4 + roll() * 3.2;
    if (element === 'frost') drawSnow(ctx, px, py, size * 1.3, '#ffffff', 1.2);
    else {
      ctx.fillStyle = i % 2 ? light : mix(body, '#ffffff', 0.3);
      ctx.fill(smooth(place(SIGNS[element], px, py, size, roll())));
    }
  }
}
