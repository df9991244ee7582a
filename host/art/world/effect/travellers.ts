/*
 * Draws the travellers that cross a painted map, each as an effect with frames, bounds and a paint
 * method. The ship and the dragon are built from curves gathered in InkedParts, which reach the
 * context at parts.draw. The carriage and the lord borrow ready drawings of beasts and units and
 * hand them the frame number, while the other motion is worked out from t.
 */
import { InkedParts } from '#host/art/kit/cel';
import {
  capsule,
  ellipse,
  lerp,
  polygon,
  ribbon,
  sampleCurve,
  smooth,
  type Point,
} from '#host/art/kit/curve';
import { GOLD, Pen, star } from '#host/art/kit/pen';
import { RED, roof, wall, WOOD } from '#host/art/places/masonry';
import { drawBeast } from '../beast/beast.ts';
import { petBySeed } from '../beast/seeds.ts';
import { Stance } from '../beast/stance.ts';
import { LORDS } from '../figure/lords.ts';
import { drawUnit } from '../figure/unit.ts';
import { tonesOf } from '../figure/sketch.ts';
import { around, type Effect } from './effect.ts';

/** Small things that cross a painted map, all heading right. */
const INK = { ink: 1.4, line: 0.6 };

/** A junk under way; `sail` is the colour of its two ribbed sails. */
export const ship = (sail: string, size = 1): Effect => ({
  frames: 8,
  speed: 7,
  bounds: [-52 * size, -70 * size, 52 * size, 26 * size],
  paint({ ctx, t }) {
    ctx.scale(size, size);
    // One full turn of the sine for one unit of t, so t = 0 and t = 1 agree. Bobbing, tilt and the
    // swelling of the sails share it and stay in step.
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
      parts.add(capsule(x, -8, 1.5, x, -height - 8, 1.2), tonesOf('#7a4630'), { shade: 0.6, rim: 0.3 });
      // The sail breathes with the swell: a width of 24 gives 20.64 at wave = -1 and 23.52 at wave
      // = 1.
      const belly = width * (0.92 + wave * 0.06);
      const cloth = tonesOf(sail);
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
          for (let i = 1; i < 4; i++) {
            // Three ribs at the quarters of the sail; for a height of 52 they start at y = -42.5,
            // -33 and -23.5. Each line begins and ends outside the outline, so it spans the cloth
            // however far that bellies.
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
    parts.draw(ctx);
    ctx.fillStyle = 'rgba(242,253,255,.85)';
    // Here size belongs to one patch of foam and hides the size of the ship. The patches slide
    // back with t, 4 units at t = 0.5, and lie over the hull because they are painted after
    // parts.draw.
    for (const [x, size] of [
      [38, 6],
      [-38, 8],
      [0, 5],
    ] as const)
      ctx.fill(ellipse(x - ((t * 8) % 8), 10, size, 2.2));
  },
});

/** A long dragon of the east, its body waving through the air. */
export const dragon = (coat: string, size = 1): Effect => ({
  frames: 12,
  speed: 10,
  bounds: around(100 * size, 52 * size),
  paint({ ctx, t }) {
    ctx.scale(size, size);
    const parts = new InkedParts(INK);
    const scales = tonesOf(coat);
    const gold = tonesOf('#f3c24f');
    // The wave runs towards the head as t grows. Its height is 15 up to x = 0 and shrinks from
    // there to about 7.4 at the last spine point, x = 56, so the head sways less than the body.
    const height = (x: number) => Math.sin(x * 0.055 - t * Math.PI * 2) * 15 * (1 - Math.max(0, x) / 110);
    const spine = Array.from({ length: 9 }, (_, i): readonly [number, number] => {
      const x = -88 + i * 18;
      return [x, height(x)];
    });
    // The 32 is tied to the code below: i / 32 turns an index into a place from 0 to 1 along the
    // body, and way[32] carries the head.
    const way = sampleCurve(spine, 32);
    // From 1.5 at the tail the half width grows to about 11 at k = 0.8, where Math.min stops it,
    // so the body keeps its thickness from there to the head.
    const thick = (k: number) => 1.5 + 9.5 * Math.sin(Math.min(1, k * 1.25) * 1.5);
    parts.add(ribbon(way, thick), scales, {
      shade: 3,
      rim: 1.2,
      over(inner) {
        inner.strokeStyle = gold.base;
        inner.lineWidth = 4;
        inner.stroke(
          polygon(
            way.map(([x, y], i): Point => [x, y + thick(i / 32)]),
            false,
          ),
        );
      },
    });
    for (let i = 4; i < 30; i += 3) {
      const [x, y] = way[i]!;
      const top = y - thick(i / 32);
      parts.add(
        polygon([
          [x - 3, top + 2],
          [x - 5, top - 6],
          [x + 3, top + 2],
        ]),
        gold,
        { z: -1, shade: 0.6, rim: 0.4 },
      );
    }
    for (const at of [11, 23]) {
      const [x, y] = way[at]!;
      parts.add(capsule(x, y + 6, 3.4, x + 7, y + 17, 2.2), scales, { z: -0.5, shade: 1, rim: 0.5 });
    }
    const [x, y] = way[32]!;
    const head: Point[] = [
      [x - 10, y - 9],
      [x + 4, y - 14],
      [x + 14, y - 6],
      [x + 29, y - 3],
      [x + 30, y + 5],
      [x + 12, y + 9],
      [x - 8, y + 10],
    ];
    parts.add(smooth(head), scales, { z: 2, shade: 2, rim: 1 });
    // Two horns, 6 apart; their z of 1 and 3 lies on either side of the head's 2. The width falls
    // to 0 at k = 1, which gives a point.
    for (const lean of [0, 6])
      parts.add(
        ribbon(
          sampleCurve<readonly [number, number]>(
            [
              [x + lean, y - 11],
              [x - 8 + lean, y - 20],
              [x - 20 + lean, y - 24],
            ],
            8,
          ),
          (k) => 2.4 * (1 - k),
        ),
        gold,
        { z: lean ? 3 : 1, shade: 0.7, rim: 0.4 },
      );
    const mane: Point[] = [
      [x - 4, y - 10, 1],
      [x - 22, y - 13, 1],
      [x - 14, y - 3],
      [x - 25, y + 3, 1],
      [x - 8, y + 9, 1],
    ];
    parts.add(smooth(mane, true, 0.1), tonesOf('#fff3dd'), { z: 2.5, shade: 1.2, rim: 0.7 });
    // The order matters, as each fill of the eye covers part of the one before: dark rim, yellow
    // iris, narrow pupil.
    parts.paint((inner) => {
      inner.fillStyle = '#2a1430';
      inner.fill(ellipse(x + 9, y - 5, 3.2, 3.6));
      inner.fillStyle = '#ffe06a';
      inner.fill(ellipse(x + 9.4, y - 5, 2.2, 2.7));
      inner.fillStyle = '#2a1430';
      inner.fill(ellipse(x + 10, y - 5, 0.9, 2.2));
      inner.fill(ellipse(x + 26, y - 0.6, 1.3, 1));
    }, 4);
    parts.draw(ctx);
  },
});

/** A covered cart behind a pony. */
export const carriage = (isMoving: boolean): Effect => ({
  frames: 8,
  bounds: around(62, 40, 28),
  paint({ ctx, t, frame }) {
    const pen = new Pen(ctx);
    pen.shadow(44);
    pen.rod('M-10 -18L26 -18', WOOD, 2);
    // The body sways twice for each unit of t, by 1 at most, and rests when the cart stands.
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
    pen.at(28, 0, 0.9, () =>
      drawBeast(petBySeed(402), new Stance(2, isMoving ? 'move' : 'stand', frame)).draw(ctx),
    );
  },
});

/** A war lord on his round, seen from afar. */
export const wanderer = (isMoving: boolean): Effect => ({
  frames: 8,
  bounds: around(56, 46, 32),
  paint({ ctx, frame }) {
    ctx.scale(0.52, 0.52);
    drawUnit(ctx, LORDS.ember, 2, isMoving ? 'move' : 'stand', frame);
  },
});
