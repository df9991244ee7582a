/*
 * Draws a ghost as a stack of layers around one projected centre point. The stance moves that
 * point and bends the trailing ends, and its fall value also shortens the ends, puts out the inner
 * light and shuts the eyes. The finished parts list is returned to the caller, with the face added
 * last and above the shell.
 */
import { InkedParts } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { capsule, ellipse, ribbon, sampleCurve, smooth } from '#art/kit/curve';
import { tonesOf } from '../figure/sketch.ts';
import type { Stance } from './stance.ts';
import type { FloaterLook } from './traits.ts';

const DARK = '#3a1230';

/** A floating lantern ghost: a round body with a glowing face and three waving ends. */
export function drawFloater(look: FloaterLook, stance: Stance): InkedParts {
  const parts = new InkedParts({ ink: 1.35, line: 0.6 });
  const { wave, lunge, aside, fall } = stance;
  // The body floats at a height of 30, bobs by 2.6 either way and sinks to 13 when the fall is
  // complete. Wave is 0 during the fall, so bobbing doesn't disturb it.
  const { x, y } = stance.project([0, 30 - fall * 17 + wave * 2.6, lunge * 10]);
  const shell = tonesOf(look.shell);
  const rims = tonesOf(look.rims);

  for (const k of [-1, 0, 1]) {
    // Shortens the ends as the ghost nears the ground: the middle one hangs 21 below its root in
    // the air and 8.4 at the end of the fall.
    const sink = 1 - fall * 0.6;
    // Wave enters with changing signs down the length, which bends the end into an S, and `aside`
    // lets the tip trail behind the direction of view.
    const end = sampleCurve<readonly [number, number]>(
      [
        [x + k * 7, y + 9],
        [x + k * 9 + wave * 2, y + 9 + 8 * sink],
        [x + k * 6 - wave * 3, y + 9 + 15 * sink],
        [x + k * 9 + wave * 4 - aside * 5, y + 9 + (21 - Math.abs(k) * 4) * sink],
      ],
      12,
    );
    parts.add(
      ribbon(end, (t) => 2.8 * (1 - t ** 2.2)),
      tonesOf(look.ends),
      { z: -1, shade: 0.9, rim: 0.5 },
    );
  }

  const body = smooth([
    [x - 9, y - 15, 1],
    [x - 16, y - 7],
    [x - 17, y + 3],
    [x - 10, y + 12, 1],
    [x, y + 14],
    [x + 10, y + 12, 1],
    [x + 17, y + 3],
    [x + 16, y - 7],
    [x + 9, y - 15, 1],
    [x, y - 17],
  ]);
  parts.add(body, shell, {
    shade: 2.6,
    rim: 1,
    over(ctx) {
      // The last colour is fully transparent at radius 17, so the edges of the larger square
      // filled with it don't show. The factor 1 - fall dims the light to nothing.
      const light = ctx.createRadialGradient(x, y + 1, 2, x, y, 17);
      light.addColorStop(0, alpha('#fff6c0', 0.95 * (1 - fall)));
      light.addColorStop(0.5, alpha(look.glow, 0.6 * (1 - fall)));
      light.addColorStop(1, alpha(look.glow, 0));
      ctx.fillStyle = light;
      ctx.fillRect(x - 20, y - 20, 40, 40);
      ctx.strokeStyle = alpha(shell.deep, 0.55);
      ctx.lineWidth = 0.9;
      for (let k = -2; k <= 2; k++) {
        // The sine crowds the ribs towards the sides, as on a round body: 0, 0.50 and 0.86 instead
        // of equal steps.
        const out = Math.sin(k * 0.52);
        ctx.beginPath();
        ctx.moveTo(x + out * 9, y - 16);
        ctx.quadraticCurveTo(x + out * 20, y - 1, x + out * 10, y + 13);
        ctx.stroke();
      }
    },
  });
  const lid = smooth([
    [x - 11, y - 14, 1],
    [x - 8, y - 19],
    [x, y - 21],
    [x + 8, y - 19],
    [x + 11, y - 14, 1],
    [x, y - 12],
  ]);
  parts.add(lid, rims, { z: 1, shade: 1.2, rim: 0.8 });
  parts.add(ellipse(x, y - 23, 2.7), rims, { z: 0.9, shade: 0.8, rim: 0.5 });
  parts.add(capsule(x - 9, y + 12.5, 2.4, x + 9, y + 12.5, 2.4), rims, { z: 1, shade: 0.9, rim: 0.6 });
  addFace(parts, stance, x, y);
  return parts;
}

function addFace(parts: InkedParts, { facing, aside, fall }: Stance, x: number, y: number): void {
  if (facing < -0.3) return;
  const middle = x + aside * 8;
  // Squeezes the features sideways as the ghost turns, from full width at the front to 0.55 in
  // profile.
  const wide = 0.55 + 0.45 * facing;
  parts.paint((ctx) => {
    ctx.fillStyle = DARK;
    for (const side of [-1, 1]) {
      // Near profile and beyond, a single eye remains.
      if (facing < 0.3 && side < 0) continue;
      const ex = middle + side * 6.2 * (0.4 + 0.6 * facing);
      // Past half of the fall the eye heights shrink to 0.15, leaving thin slits. The `side` terms
      // below lower the inner corners, which gives the angry slant.
      const open = fall > 0.5 ? 0.15 : 1;
      ctx.fill(
        smooth([
          [ex - 3.6 * wide, y - 4 * open + side * 1.3 * open, 1],
          [ex + 3.6 * wide, y - 4 * open - side * 1.3 * open, 1],
          [ex + 2.4 * wide, y + 2 * open],
          [ex - 2.4 * wide, y + 2 * open],
        ]),
      );
    }
    ctx.fill(
      smooth([
        [middle - 6 * wide, y + 5, 1],
        [middle - 3 * wide, y + 6.4],
        [middle, y + 5.2, 1],
        [middle + 3 * wide, y + 6.4],
        [middle + 6 * wide, y + 5, 1],
        [middle + 3 * wide, y + 9.4],
        [middle, y + 8, 1],
        [middle - 3 * wide, y + 9.4],
      ]),
    );
  }, 2);
}
