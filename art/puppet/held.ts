/*
 * Draws what the raised hand holds, and separately the power that glows there, so that the two can
 * be animated apart. Both take their place from `POWER` or from fixed numbers near it, written for
 * a raised arm on the right and multiplied by `raised` for the left. The objects are built from
 * back to front, with later parts hiding the joints of earlier ones.
 */
import type { Context } from '../kit/cel.ts';
import { mix } from '../kit/colour.ts';
import { capsule, DEG, ellipse, lerp, polygon, smooth } from '../kit/curve.ts';
import { Path2D } from '@napi-rs/canvas';
import { area, border, cloth, glow, jewel, points, type Line } from './brush.ts';
import { PALETTES } from './elements.ts';
import { drawPower, drawSparks } from './emblems.ts';
import type { Look } from './look.ts';

/** The point where the power grows during an attack, if the raised arm is on the right of the picture. */
export const POWER = { sign: [202, 134], staff: [188, -96], fan: [196, 120], sword: [188, 60] } as const;
/**
 * Sword and staff share this x, so it also has to suit the hand that closes around them.
 */
const SHAFT = POWER.staff[0];

/** The object in the raised hand. The glowing power is a separate part. */
export function drawHeld(ctx: Context, look: Look): void {
  // A look with `sign` matches none of these: the hand holds no object, and only `drawHeldPower`
  // paints something.
  if (look.held === 'staff') drawStaff(ctx, look);
  if (look.held === 'fan') drawFan(ctx, look);
  if (look.held === 'sword') drawSword(ctx, look);
}

function drawSword(ctx: Context, { dark, metal, gem, raised }: Look): void {
  // Only the centre is mirrored; the offsets below are added to it unchanged. The darker half of
  // the blade therefore stays on the right and the bright streak on the left, whichever arm is
  // raised.
  const x = SHAFT * raised;
  const steel = cloth('#dfe8f6', { shade: '#8fa6d8', line: '#2a2a5a' });
  const blade = polygon(points('-11,168 -13,-40 0,-92 13,-40 11,168').map(([u, v]) => [x + u, v]));
  area(ctx, blade, steel, {
    shade: 5,
    inside: () => {
      ctx.fillStyle = steel.shade;
      ctx.fill(
        polygon([
          [x, -92],
          [x + 14, -40],
          [x + 12, 168],
          [x, 168],
        ]),
      );
      ctx.fillStyle = '#ffffff';
      ctx.fill(
        polygon([
          [x - 7, 150],
          [x - 8, -30],
          [x - 5, -40],
          [x - 4, 150],
        ]),
      );
    },
  });
  area(ctx, capsule(x, 176, 6, x, 232, 6), dark, { line: 1.5, shade: 2 });
  const guard = points('-34,160! -12,168 12,168 34,160! 26,182 0,178 -26,182');
  // `corner` has to be carried along when the points are shifted, or `smooth` would not learn
  // which points are marked as corners. The guard covers the joint between blade and grip.
  area(ctx, smooth(guard.map(([u, v, corner]) => [x + u, v, corner])), metal, { line: 1.5, shade: 3 });
  jewel(ctx, x, 173, 5, gem, metal, 5);
  area(ctx, ellipse(x, 238, 8), metal, { line: 1.5, shade: 2 });
}

function drawStaff(ctx: Context, { main, metal, raised }: Look): void {
  const x = SHAFT * raised;
  // The shaft's rounded top reaches y -57, inside the band of the ring, which spans -59 to -51 at
  // its lowest point. The ring is painted later and hides the joint.
  area(ctx, capsule(x, -52, 5, x, 470, 5), metal, { line: 1.5, shade: 3 });
  for (const y of [0, 60, 300, 440])
    area(ctx, capsule(x - 5, y, 4, x + 5, y, 4), main, { line: 1.3, shade: 2 });
  const ring = new Path2D();
  ring.arc(x, POWER.staff[1], 45, 0, Math.PI * 2);
  ring.closePath();
  // This arc runs against the first one, so the two windings cancel inside it and the fill leaves
  // a hole. The power, drawn around the same centre, shows there.
  ring.arc(x, POWER.staff[1], 37, 0, -Math.PI * 2, true);
  ring.closePath();
  area(ctx, ring, metal, { line: 1.5, shade: 2.4 });
}

function drawFan(ctx: Context, { element, main, light, dark, metal, gem, raised }: Look): void {
  const [x, y] = [190 * raised, 204];
  const paper = [light, main];
  // Polar coordinates around the pivot of the fan. The angles run from -160 to -20, evenly on both
  // sides of straight up, so the fan needs no mirroring.
  const at = (turn: number, r: number) =>
    [x + Math.cos(turn * DEG) * r, y + Math.sin(turn * DEG) * r] as const;
  const [from, to] = [-160, -20];
  const leaves = 14;
  const arc = (r: number): Line => Array.from({ length: 9 }, (_, i) => at(lerp(from, to, i / 8), r));
  // The inner arc is reversed so that the contour runs out along one edge and back along the other
  // without crossing itself.
  const sheet = polygon([...arc(122), ...arc(46).toReversed()]);
  area(ctx, sheet, paper[0]!, {
    shade: 4,
    inside: () => {
      const wash = ctx.createRadialGradient(x, y, 46, x, y, 122);
      wash.addColorStop(0.2, light.base);
      wash.addColorStop(1, PALETTES[element].effect[1]);
      ctx.fillStyle = wash;
      ctx.fill(sheet);
      // Every second leaf is darkened: 140 degrees over 14 leaves gives 10 each, so the first runs
      // from -160 to -150. The suffix `2e` is a hex alpha of about 18 percent and needs `mix` to
      // return a six-digit hex colour.
      for (let i = 0; i < leaves; i += 2) {
        const [a, b] = [lerp(from, to, i / leaves), lerp(from, to, (i + 1) / leaves)];
        ctx.fillStyle = mix(main.base, dark.base, 0.3) + '2e';
        ctx.fill(polygon([at(a, 40), at(a, 130), at(b, 130), at(b, 40)]));
      }
    },
  });
  // Seven ribs reach to radius 50, a little past the inner edge of the sheet at 46. The border at
  // 48 is painted afterwards and covers their ends.
  for (let i = 0; i <= 6; i++) {
    const turn = lerp(from, to, i / 6);
    area(ctx, capsule(...at(turn, 4), 2.6, ...at(turn, 50), 2.2), dark, { line: 1.2, shade: 1 });
  }
  border(ctx, arc(120), { width: 4.5, metal });
  border(ctx, arc(48), { width: 3, metal });
  jewel(ctx, x, y, 4, gem, metal, 4);
}

/** The glowing power. It grows by half during the attack. */
export function drawHeldPower(ctx: Context, look: Look): void {
  const { element, held, raised, gem, metal } = look;
  const [x, y] = POWER[held];
  if (held === 'sword') {
    // `slice` already makes a new array, so the shared palette keeps its order.
    glow(ctx, x * raised, y, 62, PALETTES[element].effect.slice(1).toReversed());
    return;
  }
  if (held === 'sign') drawPower(ctx, element, x * raised, y, 32);
  else if (held === 'staff') {
    drawPower(ctx, element, x * raised, y, 30);
    // The gem is set after the power, or the glow would cover it.
    jewel(ctx, x * raised, y, 5, gem, metal, 5);
  } else {
    const [edge, body, light] = PALETTES[element].effect;
    glow(
      ctx,
      x * raised,
      y,
      70,
      [light, body, edge].map((c) => cloth(c).light),
    );
    drawSparks(ctx, element, x * raised, y, 86);
  }
}
