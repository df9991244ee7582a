/*
 * Paints backdrops, from skies, stars and mountains to the wall of a room, along with mist, light
 * and drifting specks. Most exports are factories that fix colours and shares and return a layer,
 * which reads the canvas size, horizon and scale only when it runs. Layers paint over what is
 * already there, so their order is the depth of the picture: sky fills the whole canvas and has to
 * come first, and haze veils only what was painted before it.
 */
import { down } from '../kit/canvas.ts';
import { mix } from '../kit/colour.ts';
import { ellipse, polygon, smooth, type Point } from '../kit/curve.ts';
import { along, blossom, darker, GOLD, lighter, star } from '../kit/pen.ts';
import { drawCloud } from '../puppet/scenery.ts';
import { arch, column } from './masonry.ts';
import type { Layer } from './stage.ts';

/** The part of painted places above the horizon, and things in the air. */

export const sky =
  (...colours: string[]): Layer =>
  ({ pen: { ctx }, w, h, horizon }) => {
    // The colours are spread from the top to the horizon only, while the fill covers the full
    // height. A canvas gradient keeps its last colour beyond its end, so the ground starts out in
    // that colour.
    ctx.fillStyle = down(ctx, 0, horizon, ...colours);
    ctx.fillRect(0, 0, w, h);
  };

/** The sun or the moon. Its place is given as shares of the width and of the sky's height. */
export const disc =
  (colour: string, x: number, y: number, radius: number): Layer =>
  ({ pen, w, horizon, size }) => {
    // The faint, wide rings come first and the solid disc last, so the glow stays behind it.
    for (const [share, opacity] of [
      [2, 0.1],
      [1.45, 0.18],
      [1, 1],
    ] as const)
      pen.dot(x * w, y * horizon, radius * size * share, colour, opacity);
  };

export const stars: Layer = ({ pen, w, horizon, next }) => {
  // The number follows the sky's area: 1200 by 500 gives 200 stars. The fifth power keeps large
  // ones rare, since 0.5 adds only about 0.2 to the base of 1.5.
  for (let i = 0; i < (w * horizon) / 3000; i++)
    pen.flat(star(next() * w, next() * horizon, 1.5 + next() ** 5 * 7), '#ffffff', 0.35 + next() * 0.65);
};

/** Bands of coloured light across the night. */
export const nebula =
  (...colours: string[]): Layer =>
  ({ pen, w, horizon, size }) =>
    along(0, 1, 14, (u, i) =>
      pen.glow(
        u * w * 1.1,
        horizon * (0.78 - u * 0.6 + Math.sin(i * 2.1) * 0.07),
        (170 + (i % 3) * 40) * size,
        colours[i % colours.length]!,
        0.22,
      ),
    );

/** A planet with a ring. Its place is given as shares of the width and of the sky's height. */
export const planet =
  (colour: string, x: number, y: number, radius: number): Layer =>
  ({ pen, w, horizon, size }) =>
    pen.at(
      x * w,
      y * horizon,
      (size * radius) / 40,
      () => {
        // All of this is drawn for a planet of radius 40, and the scale of size * radius / 40
        // brings it to the wanted size.
        pen.glow(0, 0, 90, colour, 0.4);
        pen.ball(0, 0, 40, colour, () => {
          for (const at of [-18, 4, 20]) pen.flat(ellipse(0, at, 44, 5), lighter(colour), 0.55);
        });
        // The planet hides the far half of its ring.
        pen.within('M-90 0H90V60H-90Z', () => {
          pen.line(ellipse(0, 0, 66, 15), '#fff0d0', 6, 0.9);
          pen.line(ellipse(0, 0, 66, 15), darker(colour), 1.6, 0.8);
        });
      },
      -18,
    );

export const clouds =
  (colour: string, shade: string): Layer =>
  ({ pen, w, horizon, size, next }) =>
    along(0.06, 0.94, Math.round(w / 190), (x, i) =>
      drawCloud(
        pen.ctx,
        x * w,
        horizon * (0.3 + (i % 2) * 0.26 + next() * 0.16),
        (100 + next() * 80) * size,
        colour,
        shade,
      ),
    );

/** Mountains with a light and a dark side. With `cap`, they have snow. */
export const peaks =
  (colour: string, height: number, cap?: string): Layer =>
  ({ pen, w, horizon, size, next }) => {
    for (let x = -20; x < w + 90; x += (90 + next() * 80) * size) {
      const tall = height * size * (0.6 + next() * 0.5);
      // Turns shares of the mountain's height into canvas points, with v 0 set 2 below the horizon
      // so that no gap shows. For tall 100, u -0.42 and v 0.56 lie 42 to the left and 54 above the
      // horizon.
      const at = (u: number, v: number): Point => [x + u * tall, horizon + 2 - v * tall];
      const shape = polygon([
        at(-0.95, 0),
        at(-0.42, 0.56),
        at(-0.28, 0.6),
        at(0, 1),
        at(0.3, 0.66),
        at(0.44, 0.6),
        at(1, 0),
      ]);
      pen.flat(shape, colour);
      // Snow and shade are cut to the mountain's outline, so their own corners may lie outside it.
      // The shade comes second and so darkens the snow as well.
      pen.within(shape, () => {
        if (cap)
          pen.flat(
            polygon([
              at(-0.6, 1),
              at(0.6, 1),
              at(0.4, 0.56),
              at(0.16, 0.68),
              at(0.02, 0.54),
              at(-0.14, 0.68),
              at(-0.4, 0.52),
            ]),
            cap,
          );
        pen.flat(
          polygon([at(0, 1), at(-0.05, 0.6), at(0.16, 0.36), at(0.08, 0), at(1, 0), at(1, 1)]),
          '#3a2a80',
          0.16,
        );
      });
    }
  };

export const hills =
  (colour: string, height: number): Layer =>
  ({ pen, w, horizon, size, next }) => {
    const line: Point[] = [[-80, horizon + 4, 1]];
    // Even points are crests and odd ones dips at 0.25 of the height, which keeps the line
    // rolling. Only crests take a number from next for their height.
    for (let x = -60, i = 0; x < w + 160; x += (90 + next() * 60) * size, i++)
      line.push([x, horizon - height * size * (i % 2 ? 0.25 : 0.7 + next() * 0.4)]);
    pen.flat(smooth([...line, [w + 200, horizon + 4, 1]]), colour);
  };

/** Mist over the layers so far, which separates them from nearer ones. */
export const haze =
  (colour: string, opacity = 0.45): Layer =>
  ({ pen: { ctx }, w, horizon, size }) => {
    // The band is 310 * size high, and 0.72 of that is about 223, so the mist is thickest just
    // below the horizon. It fades to nothing at both ends and leaves no visible edge.
    const [top, foot] = [horizon - 220 * size, horizon + 90 * size];
    ctx.fillStyle = down(ctx, top, foot, [0, colour, 0], [0.72, colour, opacity], [1, colour, 0]);
    ctx.fillRect(0, top, w, foot - top);
  };

/** The far wall of a room: tall windows between columns. */
export const chamber =
  (colour: string, glass: string, posts: string): Layer =>
  (stage) => {
    const { pen, w, horizon, size } = stage;
    sky(darker(colour, 0.5), colour)(stage);
    // Doubling and taking 1 away gives an odd number, so one window stands in the middle, and at
    // least three bays are used. With w 1200 and size 1 there are 5 bays of 240.
    const bays = Math.round(w / (420 * size)) * 2 - 1;
    const bay = w / Math.max(3, bays);
    for (let x = bay / 2; x < w; x += bay) {
      const [half, foot, height] = [bay * 0.24, horizon * 0.8, horizon * 0.56];
      pen.glow(x, foot - height / 2, bay * 0.8, glass, 0.35);
      pen.part(arch(half + 6, foot + 6, height + 12, x), mix(GOLD, colour, 0.3));
      pen.part(arch(half, foot, height, x), glass, () => {
        pen.flat(ellipse(x, foot, half * 1.6, height * 0.55), lighter(glass, 0.6), 0.6);
        pen.line(
          `M${x} ${foot}v${-height}M${x - half} ${foot - height * 0.3}h${half * 2}m0 ${-height * 0.3}h${-half * 2}`,
          darker(colour),
          2.4,
        );
        pen.part(star(x, foot - height * 0.6, half * 0.5), GOLD);
      });
    }
    pen.box(-4, horizon * 0.9, w + 8, horizon * 0.1, darker(colour, 0.25));
    // Columns stand on the borders between bays. The extra 1 in the limit lets the last one at x =
    // w be drawn even if repeated addition lands slightly above it.
    for (let x = 0; x < w + 1; x += bay) column(pen, x, horizon + 4, horizon + 20, 17 * size, posts);
  };

/** Curtains along the upper edge. */
export const drapes =
  (colour: string): Layer =>
  ({ pen, w, size }) => {
    // Rounding fits whole curtains into the width: w 1000 at size 1 gives 5 of 200. The canvas
    // must be at least 105 * size wide for the count to reach 1. The loop's w - 1 keeps rounding
    // errors from starting an extra one.
    const width = w / Math.round(w / (210 * size));
    for (let x = 0; x < w - 1; x += width) {
      // The cloth's lower edge and the gold trim share this path, so they cannot drift apart.
      const hem = `M${x} ${16 * size}Q${x + width / 2} ${150 * size} ${x + width} ${16 * size}`;
      pen.part(`${hem}V-4H${x}Z`, colour, () =>
        pen.line(`M${x} 0Q${x + width / 2} ${90 * size} ${x + width} 0`, darker(colour), 3, 0.6),
      );
      pen.rod(hem, GOLD, 3);
    }
  };

/** Rays of light from the upper left. */
export const beams =
  (colour: string): Layer =>
  ({ pen, w, h }) =>
    along(-0.1, 0.6, 4, (x, i) => {
      const { ctx } = pen;
      // The light is gone at 0.8 of the height, so the slanting shapes, which run to the bottom,
      // show no lower edge.
      ctx.fillStyle = down(ctx, 0, h * 0.8, [0, colour, 0.2], [1, colour, 0]);
      ctx.fill(
        polygon([
          [x * w, 0],
          [x * w + 30 + (i % 2) * 36, 0],
          [x * w + h * 0.45 + 110, h],
          [x * w + h * 0.45, h],
        ]),
      );
    });

/**
 * Each kind turns the same three numbers into an outline, which lets motes pick one by name. A new
 * entry here also extends Mote.
 */
const MOTES = {
  petal: (x: number, y: number, r: number) => blossom(x, y, r * 1.5),
  leaf: (x: number, y: number, r: number) => ellipse(x, y, r * 1.6, r * 0.7, x),
  flake: (x: number, y: number, r: number) => ellipse(x, y, r * 0.8),
  spark: (x: number, y: number, r: number) => star(x, y, r * 1.8),
};
export type Mote = keyof typeof MOTES;

export const motes =
  (kind: Mote, colour: string): Layer =>
  ({ pen, w, h, next }) => {
    // Specks cover the full canvas, not just the sky, and their number follows its area. The added
    // 8 keeps a small canvas from looking empty: 1200 by 850 gives 60 + 8.
    for (let i = 0; i < (w * h) / 17000 + 8; i++)
      pen.flat(MOTES[kind](next() * w, next() * h, 2 + next() * 3.5), colour, 0.5 + next() * 0.45);
  };
