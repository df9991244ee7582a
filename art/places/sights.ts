/*
 * Makes the layers that give particular scenes their character, among them arena stands, a maze, a
 * street and a world map. A layer is a function of the stage, from which it takes the pen, canvas
 * size, horizon and scale; factories fix colours or names first and return such a function. Things
 * standing on the ground get their height from heightAt and their scale from the same depth, so
 * the two must be changed together. Varying numbers come from next, so adding or moving a call to
 * it alters what later calls receive.
 */
import { mix } from '../kit/colour.ts';
import { ellipse, polygon, smooth, type Point } from '../kit/curve.ts';
import { along, darker, GOLD, lighter, star } from '../kit/pen.ts';
import { arch, battlements, DOORWAY, flag, lantern } from './masonry.ts';
import { shore } from './floors.ts';
import { peaks } from './skies.ts';
import { heightAt, sketchOf, type Layer, type Standing } from './stage.ts';

/** Layers that only one or two places have. */

/** A town's wall along the horizon. */
export const rampart =
  (colour: string): Layer =>
  ({ pen, w, horizon, size }) =>
    pen.at(w / 2, horizon + 6, size, () => battlements(pen, 0, w / 2 / size + 10, 38, colour));

/** The stands of an arena, full of people, above a wall with gates. */
export const stands: Layer = ({ pen, w, horizon, size, next }) => {
  const sand = '#e2c49a';
  const shirts = ['#e8544a', '#4a86d6', '#f3c24f', '#5fb86a', '#b07aff', '#fff1dc'];
  pen.at(w / 2, horizon, size, () => {
    // The drawing is scaled by size, so half the width is divided by it to get local units, and 10
    // more carry it past the edges. With w 800 and size 2, half is 210.
    const half = w / 2 / size + 10;
    // This is the same parabola as the band's upper edge, 0 in the middle and -40 at the ends. A
    // quadratic curve goes halfway to its control point, hence the +40 against -40 in the band.
    // Change one alone and the crowd leaves its row.
    const rise = (x: number) => -((x / half) ** 2) * 40;
    const band = (y: number) => `M${-half} ${y - 40}Q0 ${y + 40} ${half} ${y - 40}V6H${-half}Z`;
    along(-half * 0.9, half * 0.9, 8, (x, i) => flag(pen, x, -200 + rise(x), 56, shirts[i % 2]!));
    // Rows go from the top down and each band is filled to y 6, so a later one covers the lower
    // part of the row above. Bodies reach y + 40 and the next band starts 34 or 36 below, which
    // hides their feet.
    for (const y of [-204, -168, -132, -96]) {
      pen.part(band(y), darker(sand, 0.15 - y / 900));
      for (let x = -half; x < half; x += 15 + next() * 8) {
        pen.flat(ellipse(x, y + 30 + rise(x), 7, 10), shirts[Math.floor(next() * 6)]!);
        pen.dot(x, y + 16 + rise(x), 5.5, '#ffdcc0');
      }
    }
    pen.part(band(-62), sand);
    // Only the first gate has x 0, and the test on x gives it the larger arch, 30 and 60 against
    // 18 and 48.
    for (let x = 0; x < half; x += 110)
      pen.both(() => pen.part(arch(x ? 18 : 30, 6, x ? 48 : 60, x), DOORWAY));
  });
};

/** The walls of a maze, seen from above at an angle. Each square opens to the north or to the east. */
export const mazeWalls =
  (top: string, side: string): Layer =>
  (stage) => {
    const { pen, w, h, horizon, size, next } = stage;
    // Each row moves down by 0.66 of the current cell, and only then does the cell grow by 9%. At
    // size 1 the first cell is 62, the second row lies 40.92 lower and its cells are 67.58 wide.
    // The loop runs a cell past the bottom so that no gap shows there.
    for (let y = horizon + 24 * size, cell = 62 * size; y < h + cell; y += cell * 0.66, cell *= 1.09) {
      const [thick, tall, deep] = [cell * 0.2, cell * 0.24, cell * 0.66];
      const reach = Math.ceil(w / 2 / cell);
      for (let i = -reach; i < reach; i++) {
        const x = w / 2 + i * cell;
        // A wall runs either along its row or down to the next one. Since cells grow by 0.09,
        // corner i moves outward by i * cell * 0.09, and the slant makes the wall end on it: for i
        // 2 and cell 62, from 124 to 135.16. This 0.09 must match the 1.09 above.
        const [dx, dy] = next() < 0.55 ? [cell, 0] : [i * cell * 0.09, deep];
        const line = (lift: number) => `M${x} ${y - lift}l${dx} ${dy}`;
        pen.line(line(-4), '#2c1a54', thick * 1.3, 0.2);
        // The upright face is the same line repeated at rising heights, from dark to full colour,
        // with the top laid on last.
        along(0, tall, 6, (lift) => pen.line(line(lift), mix(darker(side), side, lift / tall), thick));
        pen.line(line(tall + 2), top, thick);
      }
    }
  };

/** Plots of crops along both edges. */
export const fields: Layer = (stage) => {
  const { pen, w, size } = stage;
  const crops = ['#f0c850', '#7ac860', '#f08aa8'];
  along(0.14, 0.92, 5, (depth, i) =>
    pen.at(i % 2 ? w * 0.9 : w * 0.1, heightAt(stage, depth), (0.7 + depth * 0.5) * size, () => {
      pen.part('M-100 0L0 -46L100 0L0 46Z', '#a87a52');
      // u and v are places on a square grid, turned here into the diamond of the plot. The corner
      // u 0.7, v -0.7 lands at x 70, y -4, well inside the plot's edge at 100.
      along(-0.7, 0.7, 5, (u) =>
        along(-0.7, 0.7, 6, (v) => pen.oval((u - v) * 50, (u + v) * 23 - 4, 5, 6, crops[i % 3]!)),
      );
    }),
  );
};

/** Houses along both sides of a street. Nearer ones are larger and further out. */
export const avenue =
  (names: readonly Standing[]): Layer =>
  (stage) => {
    const { pen, w, size } = stage;
    // Depth rises from far to near, so nearer houses cover those behind. The right side is two
    // names ahead of the left: with three names and i 1, the left takes index 1 and the right
    // index 0. The list must not be empty, as a remainder by 0 gives no index.
    along(0.04, 0.94, 5, (depth, i) => {
      for (const side of [-1, 1])
        pen.at(
          w / 2 + side * (0.26 + depth * 0.2) * w,
          heightAt(stage, depth),
          (0.64 + depth * 0.72) * size,
          sketchOf(names[(i + (side > 0 ? 2 : 0)) % names.length]!),
        );
    });
  };

/** A string of lanterns across the street. Its height is a share of the horizon's. */
export const garland =
  (colour: string, height: number): Layer =>
  ({ pen, w, horizon, size }) => {
    const sag = 70 * size;
    // The lanterns follow the same curve as the string. Its control point lies sag * 2 down
    // because the curve drops only half as far, to the sag that this gives at u 0.5.
    const at = (u: number) => height * horizon + (1 - (2 * u - 1) ** 2) * sag;
    pen.line(`M0 ${at(0)}Q${w / 2} ${at(0) + sag * 2} ${w} ${at(0)}`, '#6a4a6a', 2.4);
    along(0.07, 0.93, 9, (u, i) => lantern(pen, u * w, at(u) + 14 * size, (13 + (i % 2) * 4) * size, colour));
  };

/** A light behind something important. */
export const halo =
  (colour: string, x: number, depth: number, radius: number): Layer =>
  (stage) =>
    stage.pen.glow(x * stage.w, heightAt(stage, depth), radius * stage.size, colour, 0.75);

/** Stalactites on the roof of a cave. */
export const stalactites =
  (colour: string): Layer =>
  ({ pen, w, size, next }) => {
    for (let x = -10; x < w + 40; x += (26 + next() * 30) * size) {
      // The squared distance from the middle adds nothing at the centre and 155 at either edge,
      // which leaves the view open in the middle.
      const length = (40 + next() * 70 + Math.abs(x / w - 0.5) ** 2 * 620) * size;
      pen.flat(
        polygon([
          [x - 38 * size, 0],
          [x - 12 * size, length * 0.55],
          [x, length],
          [x + 14 * size, length * 0.5],
          [x + 38 * size, 0],
        ]),
        darker(colour, Math.floor(next() * 3) * 0.12),
      );
    }
  };

export const constellations: Layer = ({ pen, w, horizon, size, next }) => {
  for (const r of [170, 250, 262]) pen.line(ellipse(w / 2, horizon * 0.56, r * size), GOLD, 1.6, 0.35);
  for (let i = 0; i < 8; i++) {
    let [x, y] = [next() * w, next() * horizon * 0.9];
    for (let k = 0; k < 4; k++) {
      const [dx, dy] = [(next() - 0.4) * 100 * size, (next() - 0.5) * 90 * size];
      pen.line(`M${x} ${y}l${dx} ${dy}`, '#bfe0ff', 1.2, 0.45);
      [x, y] = [x + dx, y + dy];
      pen.flat(star(x, y, 7), '#fff4c8');
    }
  }
};

interface Region {
  ground: string;
  mountains: string;
  /**
   * Needs five names: the first four are scattered in turn, and the fifth is a landmark drawn
   * once.
   */
  growth: readonly Standing[];
}

/** The lands of the world map, from the south, where the journey begins, to the north. */
const REGIONS: readonly Region[] = [
  { ground: '#98cc68', mountains: '#7fae88', growth: ['tree', 'cherry', 'tree', 'pine', 'house'] },
  { ground: '#d2b45c', mountains: '#b8845a', growth: ['maple', 'gingko', 'maple', 'gingko', 'pagoda'] },
  { ground: '#e4eef8', mountains: '#9ab0d8', growth: ['snowPine', 'snowPine', 'ice', 'snowPine', 'fort'] },
  { ground: '#eecb84', mountains: '#d09a62', growth: ['cactus', 'palm', 'rock', 'cactus', 'arena'] },
  {
    ground: '#5f70b4',
    mountains: '#7a6ac0',
    growth: ['moonTree', 'amethyst', 'moonTree', 'moonTree', 'temple'],
  },
  { ground: '#7a5a6c', mountains: '#a8503f', growth: ['deadTree', 'spire', 'spire', 'deadTree', 'lair'] },
];

/** The world map: one continent with six lands. */
export const continent: Layer = (stage) => {
  const { pen, w, h, next } = stage;
  const coast = Array.from({ length: 30 }, (_, i): Point => {
    const turn = (i / 30) * Math.PI * 2;
    // The exponent below 1 swells the circle towards a rounded square, so the land fills more of
    // the map: 0.71 becomes about 0.86. Results are shares of the canvas, and the varying factor
    // roughens the coast.
    const out = (v: number) => 0.5 + Math.sign(v) * Math.abs(v) ** 0.45 * (0.41 + next() * 0.07);
    return [out(Math.cos(turn)), out(Math.sin(turn))];
  });
  const band = h / REGIONS.length;
  const lands: Layer = () =>
    REGIONS.forEach(({ ground }, i) => {
      const border: Point[] = [];
      // Each land is filled from its southern border up past the top edge, and the next one north
      // paints over the rest. The first border lies 60 below the canvas, so no strip is left bare.
      along(-60, w + 60, 9, (x) => border.push([x, h - i * band + (i ? (next() - 0.5) * band * 0.5 : 60)]));
      const shape = smooth([...border, [w + 60, -60, 1], [-60, -60, 1]]);
      pen.line(shape, lighter(ground, 0.1), 22, 0.5);
      pen.flat(shape, ground);
    });
  shore(coast, lands)(stage);
  // A reversed copy makes i count from the north, so southern growth is painted over what stands
  // behind it, and REGIONS itself keeps its order.
  REGIONS.toReversed().forEach(({ mountains, growth }, i) => {
    const top = band * i + (i ? 0 : band * 0.3);
    pen.at(w * (i % 2 ? 0.2 : 0.58), 0, 1, () =>
      peaks(mountains, 120, '#fff8f0')({ ...stage, w: w * 0.12, horizon: top + band * 0.42, size: 0.42 }),
    );
    // The count follows the area: w 900 and band 200 give 20. The southernmost land stops at 0.55
    // of its band instead of 0.9.
    along(top + band * 0.4, band * (i + (i < 5 ? 0.9 : 0.55)), Math.round((w * band) / 9000), (y, k) =>
      pen.at(w * (0.16 + next() * 0.68), y, 0.3, sketchOf(growth[k % 4]!)),
    );
    pen.at(w * (i % 2 ? 0.72 : 0.28), band * (i + 0.68), 0.42, sketchOf(growth[4]!));
  });
};
