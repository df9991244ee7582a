/*
 * Paints the skin of the face with its nose and cheeks, and separately the mouth and the eyes,
 * each of which has an open and a closed state. All of them take their sideways shift from turnOf,
 * but multiply it differently, so that the features slide against each other as the head turns.
 * Mouth and eyes are drawn around their own middle after a translate, within a save and restore.
 * The skin must come first, since it would cover the other two.
 */
import type { Context } from '../kit/cel.ts';
import { alpha, mix } from '../kit/colour.ts';
import { ellipse, lerp, polygon, ribbon, smooth } from '../kit/curve.ts';
import { area, curve, lockWidth, points, taper, type Line } from './brush.ts';
import type { Lock } from './hair.ts';
import type { Look } from './look.ts';

/** How far the face looks aside, towards the raised arm. */
export const turnOf = (look: Look): number => look.raised * -4;

/** The jaw and cheeks as one smooth line. The hair covers the rest of the head. */
export function drawFace(ctx: Context, look: Look, fringe: readonly Lock[]): void {
  const { skin } = look;
  const turn = turnOf(look);
  const right: Line = [
    [15 + turn, 92],
    [42, 75],
    [62, 50],
    [70, 20],
    [71, -14],
    [66, -70],
  ];
  const left: Line = [
    [-66, -70],
    [-71, -14],
    [-70, 20],
    [-62, 50],
    [-42, 75],
    [-15 + turn, 92],
  ];
  // `left` runs down to the chin and `right` runs up from it, so the points follow each other
  // around the head. Only the points near the chin move with the turn.
  const outline = smooth([...left, [turn, 95], ...right, [0, -104]]);
  area(ctx, outline, skin, {
    line: 1.5,
    shade: 5,
    rim: 0,
    inside: () => {
      const light = ctx.createRadialGradient(-14, 6, 20, 0, 0, 108);
      light.addColorStop(0, alpha('#fff4e6', 0.55));
      light.addColorStop(0.55, alpha('#fff4e6', 0));
      light.addColorStop(1, alpha(skin.shade, 0.5));
      ctx.fillStyle = light;
      ctx.fillRect(-90, -110, 180, 220);
      for (const s of [-1, 1]) drawCheek(ctx, s * 42 + turn);
      // Paints the locks of the fringe again in the skin's shade, moved by 3 and 9, as the shadow
      // they cast. The opposite translate afterwards must match, or whatever is drawn next would
      // be shifted.
      ctx.translate(3, 9);
      ctx.fillStyle = alpha(skin.shade, 0.85);
      for (const lock of fringe) {
        ctx.fill(ribbon(curve(lock.path, 24), lockWidth(lock.width, lock.belly, 0.62, lock.tip)));
      }
      ctx.translate(-3, -9);
    },
  });
  // The nose shifts most. With a turn of -4 it moves by -6.4, the mouth by -5.2, the chin by -4
  // and the eyes by -3.6.
  const x = turn * 1.6;
  ctx.fillStyle = alpha(skin.deep, 0.5);
  ctx.fill(
    smooth([
      [1 + x, 46, 1],
      [4.6 + x, 49.6],
      [0.6 + x, 51.5, 1],
      [-1 + x, 50],
    ]),
  );
  ctx.fillStyle = 'rgba(255,255,255,.8)';
  ctx.fill(ellipse(x - 0.6, 43.4, 1.6, 2.4));
}

function drawCheek(ctx: Context, x: number): void {
  const blush = ctx.createRadialGradient(x, 40, 2, x, 40, 24);
  blush.addColorStop(0, alpha('#ff6b70', 0.42));
  blush.addColorStop(1, alpha('#ff6b70', 0));
  ctx.fillStyle = blush;
  // The square reaches 30 from the centre and the blush has faded out at 24, so no edge shows.
  ctx.fillRect(x - 30, 10, 60, 60);
  ctx.strokeStyle = alpha('#ff5a66', 0.45);
  ctx.lineWidth = 1.3;
  for (const dx of [-6, 0, 6]) {
    ctx.beginPath();
    ctx.moveTo(x + dx + 2, 37);
    ctx.lineTo(x + dx - 2, 43);
    ctx.stroke();
  }
}

export function drawMouth(ctx: Context, look: Look, open: boolean): void {
  ctx.save();
  ctx.translate(turnOf(look) * 1.3, 68);
  if (open) {
    const lips = smooth(points('-10,-2! 0,-3.5 10,-2! 7,7 0,10 -7,7'));
    ctx.fillStyle = '#8a2238';
    ctx.fill(lips);
    // The clip trims the tongue and teeth to the lips. It has to end before the outline is
    // stroked, or the outer half of that line would be cut off.
    ctx.save();
    ctx.clip(lips);
    ctx.fillStyle = '#ff8a94';
    ctx.fill(ellipse(0, 10, 7, 5));
    ctx.fillStyle = '#ffffff';
    ctx.fillRect(-9, -5, 18, 4.4);
    ctx.restore();
    ctx.strokeStyle = '#7a1f36';
    ctx.lineWidth = 1.6;
    ctx.lineJoin = 'round';
    ctx.stroke(lips);
  } else {
    ctx.fillStyle = alpha('#e2536a', 0.4);
    ctx.fill(smooth(points('-7,1! 0,2.6 7,1! 4,6 0,7 -4,6')));
    ctx.fillStyle = 'rgba(255,255,255,.6)';
    ctx.fill(ellipse(-1, 4.6, 2.6, 1));
    const smile: Line = points('-11.5,-3 -5,0.8 0,1.5 5,0.8 11.5,-3');
    taper(ctx, smile, 3, '#8a2a40');
  }
  ctx.restore();
}

/** Both eyes and brows. */
export function drawEyes(ctx: Context, look: Look, shut: boolean): void {
  const turn = turnOf(look);
  const man = look.fighter === 'man';
  for (const s of [-1, 1]) {
    // Narrows the eye on the side to which the face turns. With a turn of -4 the left eye gets 1 -
    // 0.056 = 0.944 and the right eye stays at 1.
    const far = s * turn > 0 ? 1 - Math.abs(turn) * 0.014 : 1;
    ctx.save();
    ctx.translate(s * 36 + turn * 0.9, 13);
    // The eye is drawn for the right side. Multiplying by `s` keeps its highlights towards the light.
    ctx.scale(far * 1.17 * s, man ? 1.02 : 1.2);
    ctx.lineJoin = ctx.lineCap = 'round';
    if (shut) drawShutEye(ctx, look);
    else drawOpenEye(ctx, look, s);
    ctx.restore();
    // The mirrored scale has been undone here, so the brow multiplies its own x by `s` and repeats
    // the eye's shift to stay above it.
    const x = turn * 0.9;
    const brow: Line = [
      [s * 17 + x, -27],
      [s * 36 + x, -34],
      [s * 58 + x, -27],
    ];
    taper(ctx, brow, man ? 6.5 : 3.8, mix(look.hair.deep, '#5a2a40', 0.25), 0.95);
  }
}

const lashOf = (look: Look) => mix(look.hair.deep, '#2a1030', 0.65);

function drawShutEye(ctx: Context, look: Look): void {
  const lash = lashOf(look);
  const lid: Line = points('-20,4 -6,13 9,12 23,2');
  taper(ctx, lid, 6, lash);
  // Two short lashes at the outer corner, which is at positive x for both eyes because the canvas
  // is mirrored.
  for (const [a, b, c, d] of [
    [15, 10, 22, 15],
    [20, 6, 28, 8],
  ] as const) {
    const hair: Line = [
      [a, b],
      [(a + c) / 2, (b + d) / 2 + 1],
      [c, d],
    ];
    taper(ctx, hair, 3, lash);
  }
}

/**
 * Runs from the inner corner to the outer one, and LOWER runs back, so the two can be joined into
 * the outline of the white.
 */
const UPPER: Line = points('-20,7 -15,-8 -2,-19 13,-15.5 23,-3');
const LOWER: Line = points('20,5 12,16.5 -2,19.5 -14,15');

function drawOpenEye(ctx: Context, look: Look, s: number): void {
  const { eyes, skin } = look;
  const lash = lashOf(look);
  const white = smooth([...UPPER.slice(0, 4), [22, -1.5], ...LOWER]);
  ctx.fillStyle = '#fffdfb';
  ctx.fill(white);
  ctx.save();
  ctx.clip(white);
  // The turn is multiplied by `s` to cancel the mirroring, so both irises look the same way. The
  // -0.8 isn't, so it moves each iris towards the nose.
  const x = turnOf(look) * 0.22 * s - 0.8;
  drawIris(ctx, eyes, x, 1.5);
  // The shadow of the lid on the eyeball.
  ctx.fillStyle = alpha('#4a2a7a', 0.34);
  // The line of the lid, lowered by 6.5, is the bottom edge of the shadow. The polygon reaches far
  // above the eye and relies on the clip to cut it off.
  const lid = curve(UPPER, 20).map(([px, py]) => [px, py + 6.5] as const);
  ctx.fill(polygon([[-40, -40], [lid[0]![0] - 8, lid[0]![1]], ...lid, [40, 6], [40, -40]]));
  ctx.fillStyle = '#ffffff';
  ctx.fill(ellipse(x - 5.4 * s, -6.1, 4.9, 6, -0.3 * s));
  ctx.fill(ellipse(x + 6 * s, 8.1, 2.5, 3));
  ctx.fill(ellipse(x + 5.6 * s, -8.5, 1.5));
  ctx.restore();

  const lid2 = curve(UPPER, 26);
  ctx.fillStyle = lash;
  // The first width grows from 1 to 4 and is full at two thirds of the lid, so the lash line is
  // heavier towards the outer corner.
  ctx.fill(ribbon(lid2, (t) => [lerp(1, 4, Math.min(1, t * 1.5)), 1.1]));
  ctx.fill(ribbon(lid2, (t) => [1.1, lerp(0.8, 2.4, t)]));
  // A man gets no lash spikes. For the others each row holds the root, the tip and the width of
  // one triangle.
  for (const [a, b, c, d, w] of look.fighter === 'man'
    ? []
    : ([
        [21.5, -4.5, 29.5, -9.5, 6.6],
        [17, -11.5, 24.5, -17, 4.4],
      ] as const)) {
    ctx.fill(
      polygon([
        [a - w * 0.45, b - w * 0.32],
        [c, d],
        [a + w * 0.22, b + w * 0.5],
      ]),
    );
  }
  const under: Line = points('20.5,5 14,14.5 3,19.4');
  taper(ctx, under, 2.4, lash, 0.85);
  const crease: Line = points('-12,-19 0,-26 15,-23');
  taper(ctx, crease, 1.7, mix(skin.deep, lash, 0.45), 0.8);
}

/** The iris: dark above, pale below, with a fan of light in its lower half. */
function drawIris(ctx: Context, colour: string, x: number, y: number): void {
  const night = '#160a2e';
  const [rx, ry] = [15.4, 19.5];
  // The dark ellipse is 1.8 larger than the gradient painted over it, and what remains visible is
  // the ring around the iris.
  ctx.fillStyle = mix(colour, night, 0.74);
  ctx.fill(ellipse(x, y, rx, ry));
  const fill = ctx.createLinearGradient(0, y - ry, 0, y + ry);
  fill.addColorStop(0, mix(colour, night, 0.82));
  fill.addColorStop(0.38, mix(colour, night, 0.42));
  fill.addColorStop(0.62, colour);
  fill.addColorStop(1, mix(colour, '#ffffff', 0.52));
  ctx.fillStyle = fill;
  const inner = ellipse(x, y, rx - 1.8, ry - 1.8);
  ctx.fill(inner);
  ctx.save();
  ctx.clip(inner);
  ctx.fillStyle = alpha(mix(colour, '#ffffff', 0.7), 0.5);
  // Seven wedges, 0.3 radians apart, with the middle one pointing straight down. They reach radius
  // 18, beyond the inner ellipse, so the clip trims their ends.
  for (let i = -3; i <= 3; i++) {
    const turn = Math.PI / 2 + i * 0.3;
    const at = (angle: number, r: number) => [x + Math.cos(angle) * r, y + Math.sin(angle) * r] as const;
    ctx.fill(polygon([at(turn - 0.06, 6), at(turn - 0.09, 18), at(turn + 0.09, 18), at(turn + 0.06, 6)]));
  }
  ctx.restore();
  // Comes after the fan because it covers the inner ends of the wedges, which start at radius 6.
  ctx.fillStyle = mix(colour, '#12071f', 0.86);
  ctx.fill(ellipse(x, y - 0.5, 6, 8.4));
  ctx.fillStyle = mix(colour, '#fff4c0', 0.65);
  ctx.fill(
    smooth([
      [x - 9, y + 10],
      [x, y + 15.4],
      [x + 9, y + 10],
      [x, y + 12.2],
    ]),
  );
}
