/*
 * Paints the pictures of a tower with a lift. Each rule at the end ties a name pattern to a
 * natural size and a drawing function, which receives the canvas and the picture's real width and
 * height. The functions share nothing but constants. Where shapes are layered, later fills cover
 * earlier ones, so the order of the fills decides what stays visible.
 */
import { across, addStops, down, roundBox, type Ctx } from '../kit/canvas.ts';
import { INK, RAMPS, STOPS } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';

/**
 * Even, so that the shifted last course of one storey is followed by the unshifted first course of
 * the next.
 */
const COURSES = 12;
const BRICK = 100;
const LIFT = [500, 802] as const;

/** A storey of the lift's shaft. Its upper and lower edges match, so that storeys can be stacked. */
function drawShaft(ctx: Ctx, { w, h }: Picture): void {
  ctx.fillStyle = across(ctx, 0, w, '#1b1745', '#3a3282', '#4a42a0', '#3a3282', '#1b1745');
  ctx.fillRect(0, 0, w, h);
  const course = h / COURSES;
  for (let row = 0; row < COURSES; row++) {
    for (let x = -((row % 2) * BRICK) / 2; x < w; x += BRICK) {
      ctx.fillStyle = `rgba(255,255,255,${0.015 + (((row * 7 + x) * 13) % 5) * 0.008})`;
      ctx.fill(roundBox(x + 2, row * course + 2, BRICK - 4, course - 4, 5));
    }
  }
  for (const x of [0.2, 0.5, 0.8]) {
    const [width, height] = [104, 190];
    const [left, top] = [x * w - width / 2, h * 0.3];
    ctx.fillStyle = INK;
    // Three nested shapes leave 3 pixels of ink around 6 pixels of gold. A radius of half the
    // width makes the ends round.
    ctx.fill(roundBox(left - 9, top - 9, width + 18, height + 18, (width + 18) / 2));
    ctx.fillStyle = addStops(ctx.createLinearGradient(0, top, 0, top + height), RAMPS['gold']!.slice(1, 4));
    ctx.fill(roundBox(left - 6, top - 6, width + 12, height + 12, (width + 12) / 2));
    ctx.fillStyle = down(ctx, top, top + height, '#1d3a8a', '#4a7fe0', '#a9dcff');
    ctx.fill(roundBox(left, top, width, height, width / 2));
    ctx.fillStyle = INK;
    ctx.fillRect(left + width / 2 - 2, top, 4, height);
    ctx.fillRect(left, top + height * 0.56, width, 4);
  }
  ctx.fillStyle = INK;
  ctx.fillRect(0, 0, w, 30);
  ctx.fillStyle = addStops(ctx.createLinearGradient(0, 4, 0, 26), STOPS['edge']!);
  ctx.fillRect(0, 4, w, 22);
}

/** The left half of the lift. Layouts mirror it for the right half. */
function drawLift(ctx: Ctx, picture: Picture): void {
  const [w, h] = LIFT;
  // From here on all numbers are in the 500 x 802 space, whatever the picture's size.
  ctx.scale(picture.w / w, picture.h / h);
  const [rx, ry, y] = [w - 50, h * 0.42, h * 0.5];
  const oval = (inset: number, drop = 0): void => {
    ctx.beginPath();
    // The centre lies on the right edge, so only the left half of the oval lands in the picture.
    ctx.ellipse(w, y + drop, rx - inset, ry - inset * 0.76, 0, 0, 2 * Math.PI);
  };
  // Painted from back to front: the two dropped ovals show below the upper ones as the platform's
  // thickness. A negative inset widens an oval, which leaves an ink outline.
  for (const [inset, drop, fill] of [
    [-6, 46, INK],
    [0, 40, down(ctx, y, y + ry + 40, '#6a4bb8', '#2a1d62')],
    [-4, 0, INK],
    [0, 0, addStops(ctx.createLinearGradient(0, y - ry, 0, y + ry), RAMPS['gold']!.slice(1, 4))],
    [18, 0, INK],
    [22, 0, down(ctx, y - ry, y + ry, '#8d86d8', '#6f66c4', '#5a50ae')],
  ] as const) {
    oval(inset, drop);
    ctx.fillStyle = fill;
    ctx.fill();
  }
  ctx.strokeStyle = '#b9c6ff';
  ctx.globalAlpha = 0.5;
  for (const [inset, width] of [
    [70, 4],
    [92, 2],
    [230, 4],
  ] as const) {
    oval(inset);
    ctx.lineWidth = width;
    ctx.stroke();
  }
}

/** The chain on which the lift hangs. */
function drawChain(ctx: Ctx, { w, h }: Picture): void {
  const link = 58;
  // A step of 41.76 is less than a link's 48, so neighbours overlap. Odd links are narrow, as if
  // seen from the side.
  for (let y = -20, i = 0; y < h; y += link * 0.72, i++) {
    const width = i % 2 ? w * 0.3 : w * 0.8;
    for (const [colour, line] of [
      [INK, 15],
      [RAMPS['gold']![2]!, 9],
    ] as const) {
      ctx.strokeStyle = colour;
      ctx.lineWidth = line;
      // The minimum of 1 matters because roundBox returns an empty path for a width of 0 or less.
      ctx.stroke(roundBox((w - width) / 2 + 8, y + 8, Math.max(1, width - 16), link - 10, 14));
    }
  }
}

/** The light on the storey where the player is. */
function drawLight(ctx: Ctx, { w, h }: Picture): void {
  const light = ctx.createRadialGradient(0, 0, 4, 0, 0, h / 2);
  addStops(light, [
    [0, '#fff2b0', 0.75],
    [0.5, '#ffc860', 0.4],
    [1, '#ffb040', 0],
  ]);
  ctx.translate(w / 2, h / 2);
  // Stretches the round light to an oval. At 370 x 180 the radius of 90 becomes 185 sideways, and
  // the square below fills the picture exactly.
  ctx.scale(w / h, 1);
  ctx.fillStyle = light;
  ctx.fillRect(-h / 2, -h / 2, h, h);
}

export const towerSceneRules: readonly Rule[] = [
  { match: /^wjzt_bg_05$/, size: [370, 180], draw: drawLight },
  { match: /^wjzt_bg_07$/, size: [1000, 429], draw: drawShaft },
  { match: /^wjzt_bg_08$/, size: LIFT, draw: drawLift },
  { match: /^wjzt_bg_09$/, size: [60, 960], draw: drawChain },
];
