/*
 * Builds effects whose `paint` draws the whole picture anew from `t` or the frame number and keeps
 * nothing between calls. The ship gathers its parts first and paints them in one go, the cart is
 * painted piece by piece through a pen, and the war lord is a unit drawn small. Whether a cart or
 * war lord moves is fixed when its effect is made, so moving and standing need two effects.
 */
import { InkedParts, type Tones } from '#art/kit/cel';
import { capsule, ellipse, lerp, polygon, smooth, type Point } from '#art/kit/curve';
import { GOLD, Pen, star } from '#art/kit/pen';
import { RED, roof, wall, WOOD } from '#art/places/masonry';
import { drawBeast } from '../beast/beast.ts';
import { petBySeed } from '../beast/seeds.ts';
import { Stance } from '../beast/stance.ts';
import { LORDS } from '../figure/lords.ts';
import { drawUnit } from '../figure/unit.ts';
import { tonesOf } from '../figure/sketch.ts';
import { around, type Effect } from './effect.ts';

/** Small things that cross a painted map. All of them face right. */
const INK = { ink: 1.4, line: 0.6 };

/** A sailing ship with two ribbed sails in the colour `sail`. */
export const ship = (sail: string, size = 1): Effect => ({
  frames: 8,
  speed: 7,
  bounds: [-52 * size, -70 * size, 52 * size, 26 * size],
  paint({ ctx, t }) {
    ctx.scale(size, size);
    // Repeats whenever `t` grows by 1. The bob, the roll and the fill of the sails all follow it,
    // so they stay in step.
    const wave = Math.sin(t * Math.PI * 2);
    ctx.translate(0, wave * 1.6);
    ctx.rotate(wave * 0.03);
    const parts = new InkedParts(INK);
    const hull: Point[] = [
      [-40, -14, 1],
      [-30, -9],
      [20, -9],
      [42, -18, 1],
      [32, 5],
      [16, 10],
      [-20, 10],
      [-33, 3],
    ];
    parts.add(smooth(hull, true, 0.1), tonesOf('#a8643a'), { z: 2, shade: 3, rim: 1.2 });
    parts.add(capsule(-34, -5, 1.5, 35, -6, 1.5), tonesOf('#f3c24f'), { z: 3, shade: 0.6, rim: 0.4 });
    for (const [x, height, width] of [
      [4, 52, 24],
      [-21, 36, 16],
    ] as const) {
      // The mast ends 4 above the top of its sail: for the height 52 it reaches -60 and the sail
      // -56.
      parts.add(capsule(x, -8, 1.5, x, -height - 8, 1.2), tonesOf('#7a4630'), { shade: 0.6, rim: 0.3 });
      addSail(parts, tonesOf(sail), x, height, width * (0.92 + wave * 0.06));
    }
    parts.draw(ctx);
    // Foam comes after the parts are drawn, so that it covers the foot of the hull. It slides 8 to
    // the left while `t` grows by 1 and then jumps back, which closes the loop. Inside this loop
    // `size` is half the width of a foam patch, not the size of the ship.
    ctx.fillStyle = 'rgba(242,253,255,.85)';
    for (const [x, size] of [
      [38, 6],
      [-38, 8],
      [0, 5],
    ] as const)
      ctx.fill(ellipse(x - ((t * 8) % 8), 10, size, 2.2));
  },
});

/** A ribbed sail at the mast x. `belly` is how far the wind fills it. */
function addSail(parts: InkedParts, cloth: Tones, x: number, height: number, belly: number): void {
  const outline: Point[] = [
    [x - 4, -height - 4, 1],
    [x + belly * 0.8, -height + 3, 1],
    [x + belly, -height * 0.55],
    [x + belly * 0.85, -15, 1],
    [x - 6, -13, 1],
    [x - 1, -height * 0.5],
  ];
  parts.add(smooth(outline, true, 0.14), cloth, {
    z: 1,
    shade: 2.4,
    rim: 1,
    over(inner) {
      inner.strokeStyle = cloth.deep;
      inner.lineWidth = 0.9;
      // Three ribs, which split the sail into four bands. For the height 52 they start at -42.5,
      // -33 and -23.5.
      for (let i = 1; i < 4; i++) {
        const y = lerp(-height, -14, i / 4);
        inner.stroke(
          polygon(
            [
              [x - 8, y],
              [x + belly + 3, y + 2],
            ],
            false,
          ),
        );
      }
    },
  });
}

/** A covered cart with a pony. */
export const carriage = (isMoving: boolean): Effect => ({
  frames: 8,
  bounds: around(62, 40, 28),
  paint({ ctx, t, frame }) {
    const pen = new Pen(ctx);
    pen.shadow(44);
    pen.rod('M-10 -18L26 -18', WOOD, 2);
    pen.at(-20, -14 + (isMoving ? Math.sin(t * Math.PI * 4) : 0), 0.5, () => {
      wall(pen, 0, 34, 46, 1);
      roof(pen, -46, 50, 24, RED);
    });
    pen.at(
      -20,
      -10,
      1,
      () => {
        pen.ball(0, 0, 11, GOLD);
        pen.part(star(0, 0, 10, 6, 0.25), WOOD);
      },
      isMoving ? t * 60 : 0,
    );
    // The pony steps by the frame number, while the cart's bounce and the wheel follow `t`.
    pen.at(28, 0, 0.9, () =>
      drawBeast(petBySeed(402), new Stance(2, isMoving ? 'move' : 'stand', frame)).draw(ctx),
    );
  },
});

/** A wandering war lord, seen from far away. */
export const wanderer = (isMoving: boolean): Effect => ({
  frames: 8,
  bounds: around(56, 46, 32),
  paint({ ctx, frame }) {
    ctx.scale(0.52, 0.52);
    drawUnit(ctx, LORDS.ember, 2, isMoving ? 'move' : 'stand', frame);
  },
});
