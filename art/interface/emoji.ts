/*
 * Builds each emoji from its id alone: a shaded face, then eyes, a mouth and sometimes an
 * addition. The features are small functions held in lists, and the id is split into two numbers
 * that choose among them, by way of a table that pairs eyes with mouths. All parts share the
 * context that was centred and scaled beforehand, and later parts cover earlier ones, so the order
 * of drawing matters.
 */
import type { Ctx } from '../kit/canvas.ts';
import { INK } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';

/** The button that opens the emojis. */
const BUTTON = 'lt_bq';
/** From this id on, the emojis are cats, for players with a rank of nobility. */
const CATS_FROM = 37;
const SUN = ['#fff6c4', '#ffd84f', '#f09a1c'] as const;
/**
 * Each row runs from the highlight to the edge, as in SUN; the gradient puts its three colours at
 * 0, 0.5 and 1.
 */
const FUR = [
  ['#ffffff', '#d9c8ff', '#9a76e8'],
  ['#fff4f8', '#ffb3cf', '#e0608f'],
  ['#f2fcff', '#9fdcff', '#4c96e0'],
  ['#fffbe6', '#ffd27a', '#e08a2c'],
  ['#f4fff0', '#b4eb9a', '#58a84c'],
] as const;

/** Draws a line. All emojis are drawn in a box from -50 to 50. */
function line(ctx: Ctx, path: (ctx: Ctx) => void, width = 6, colour = '#5a2d14'): void {
  ctx.beginPath();
  path(ctx);
  ctx.lineWidth = width;
  ctx.strokeStyle = colour;
  ctx.stroke();
}
function blob(ctx: Ctx, colour: string, x: number, y: number, rx: number, ry = rx): void {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, 0, 0, Math.PI * 2);
  ctx.fillStyle = colour;
  ctx.fill();
}
function heart(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.moveTo(x, y + r);
  ctx.bezierCurveTo(x - 2 * r, y - r * 0.4, x - r * 0.7, y - 1.5 * r, x, y - r * 0.4);
  ctx.bezierCurveTo(x + r * 0.7, y - 1.5 * r, x + 2 * r, y - r * 0.4, x, y + r);
  ctx.fillStyle = '#ef3b52';
  ctx.fill();
}

type Part = (ctx: Ctx) => void;
/**
 * Calls the drawing once for x = -17 and once for x = 17. Parts that multiply x, such as the
 * blush, move outwards evenly on both sides.
 */
const bothEyes =
  (draw: (ctx: Ctx, x: number) => void): Part =>
  (ctx) =>
    [-17, 17].forEach((x) => draw(ctx, x));

/**
 * The position in this list is the row in moods, so a new or moved entry needs the same change
 * there.
 */
const eyes: readonly Part[] = [
  bothEyes((ctx, x) => {
    blob(ctx, '#5a2d14', x, -8, 6.5, 9);
    blob(ctx, '#ffffff', x - 2, -12, 2.4);
  }),
  bothEyes((ctx, x) => line(ctx, (c) => c.arc(x, -4, 9, Math.PI * 1.1, Math.PI * 1.9))),
  bothEyes((ctx, x) => heart(ctx, x, -10, 9)),
  // One eye closed
  (ctx) => {
    blob(ctx, '#5a2d14', -17, -8, 6.5, 9);
    blob(ctx, '#ffffff', -19, -12, 2.4);
    line(ctx, (c) => {
      c.moveTo(9, -8);
      c.lineTo(26, -8);
    });
  },
  // Squeezed shut
  bothEyes((ctx, x) =>
    line(ctx, (c) => {
      // Points away from the nose: the left eye runs from -25 to -9 and back, the right one from
      // 25 to 9, which gives > <.
      const out = Math.sign(x) * 8;
      c.moveTo(x + out, -16);
      c.lineTo(x - out, -8);
      c.lineTo(x + out, 0);
    }),
  ),
  bothEyes((ctx, x) => {
    blob(ctx, '#ffffff', x, -8, 11);
    blob(ctx, '#5a2d14', x, -7, 4.5);
  }),
];

const mouths: readonly Part[] = [
  (ctx) => line(ctx, (c) => c.arc(0, 6, 18, 0.15 * Math.PI, 0.85 * Math.PI)),
  (ctx) => {
    ctx.beginPath();
    ctx.arc(0, 9, 19, 0, Math.PI);
    ctx.closePath();
    ctx.fillStyle = '#8a2422';
    ctx.fill();
    blob(ctx, '#ff8a8a', 0, 22, 9, 5);
  },
  (ctx) => line(ctx, (c) => c.arc(0, 32, 15, 1.15 * Math.PI, 1.85 * Math.PI)),
  (ctx) => blob(ctx, '#8a2422', 0, 20, 8, 10),
  (ctx) => {
    line(ctx, (c) => {
      c.moveTo(-16, 15);
      c.lineTo(16, 15);
    });
    // Comes after the line, so that the tongue covers part of the lip.
    blob(ctx, '#ff7a86', 7, 21, 7, 8);
  },
  (ctx) =>
    line(ctx, (c) => {
      c.moveTo(-18, 20);
      c.quadraticCurveTo(-9, 10, 0, 19);
      c.quadraticCurveTo(9, 28, 18, 17);
    }),
];

const blush = bothEyes((ctx, x) => blob(ctx, 'rgba(255,90,90,.45)', x * 1.75, 9, 8, 5));
const sweat: Part = (ctx) => blob(ctx, '#5cc3ff', 32, -20, 6, 9);
const tears = bothEyes((ctx, x) => blob(ctx, '#5cc3ff', x * 1.2, 12, 5, 10));

/** For each kind of eyes, the mouths that go with it. Further emojis get additions, so that no two look the same. */
const moods = [
  [0, 1, 2, 3, 4, 5],
  [1, 0, 4, 1, 3, 0],
  [0, 1, 3, 4, 1, 0],
  [0, 4, 1, 3, 0, 5],
  [1, 4, 5, 1, 3, 2],
  [3, 5, 2, 0, 1, 2],
];
const extras = [null, blush, sweat, null, blush, tears];

function drawEmoji(ctx: Ctx, { w, h, id: own, name }: Picture): void {
  const id = name === BUTTON ? 2 : own;
  const isCat = id >= CATS_FROM;
  const colours = isCat ? FUR[id % FUR.length]! : SUN;
  // Cats sit 6% lower, because their ears reach -50 and the outline would otherwise be cut off at
  // the top.
  ctx.translate(w / 2, h / 2 + (isCat ? h * 0.06 : 0));
  ctx.scale(Math.min(w, h) / 100, Math.min(w, h) / 100);
  ctx.lineCap = ctx.lineJoin = 'round';
  const ground = ctx.createRadialGradient(-12, -18, 4, 0, 0, 50);
  colours.forEach((colour, i) => ground.addColorStop(i / 2, colour));
  ctx.fillStyle = ground;
  ctx.strokeStyle = INK;
  ctx.lineWidth = 5;
  if (isCat) {
    for (const side of [-1, 1]) {
      ctx.beginPath();
      ctx.moveTo(side * 40, -8);
      ctx.lineTo(side * 36, -50);
      ctx.lineTo(side * 8, -34);
      ctx.closePath();
      ctx.fill();
      ctx.stroke();
    }
  }
  ctx.beginPath();
  ctx.ellipse(0, 0, 45, isCat ? 40 : 45, 0, 0, Math.PI * 2);
  // The outline comes before the fill, which hides its inner half and the lower ends of a cat's
  // ears.
  ctx.stroke();
  ctx.fill();
  // Ids count from 1; 0 would give no valid eyes. Id 14 becomes 13: eyes 1, round 2, so mouth 4
  // and sweat. Id 37 starts again at eyes 0, round 0, now as a cat.
  const at = id - 1;
  const eye = at % eyes.length;
  const round = Math.floor(at / eyes.length) % extras.length;
  eyes[eye]!(ctx);
  mouths[moods[eye]![round]!]!(ctx);
  extras[round]?.(ctx);
  if (!isCat) return;
  for (const side of [-1, 1]) {
    for (const y of [8, 18]) {
      line(
        ctx,
        (c) => {
          c.moveTo(side * 30, y);
          c.lineTo(side * 46, y - 2);
        },
        3,
      );
    }
  }
}

/** Emojis that players use in the chat. */
export const emojiRules: readonly Rule[] = [
  { match: /^(emoji_\d+|lt_bq)$/, size: [96, 96], draw: drawEmoji },
];
