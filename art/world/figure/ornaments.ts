/*
 * Draws the ornaments that a look names, as small shapes added to `parts`. `addOrnaments` extends
 * the sketch to a Hat with the head, two sets of tones and `put`, then runs the drawer for each
 * name. A drawer gives `put` a point on the head and receives a canvas position, a z in front of
 * or behind the head, and its sideways distance from the centre, which can tilt the mark. The
 * band, halo and bow choose their own z.
 */
import { Path2D } from '@napi-rs/canvas';
import type { Tones } from '#art/kit/cel';
import { DEG, ellipse, polygon, ribbon, smooth, type Point } from '#art/kit/curve';
import { HEAD, type HeadFrame } from './headFrame.ts';
import type { Ornament } from './look.ts';
import { BOLT, CRESCENT, CRYSTAL, FLAME, LEAF, petals, placed } from './marks.ts';
import { clothTones, tonesOf, type Sketch, xy } from './sketch.ts';
import type { Vec } from './space.ts';
import { addHorns } from './warMask.ts';

const CROWN_POINT: readonly Point[] = [
  [0, -1.25, 1],
  [0.7, 0.1, 1],
  [0.62, 0.75, 1],
  [-0.62, 0.75, 1],
  [-0.7, 0.1, 1],
];
/**
 * Eight points, 45 degrees apart and starting at the top, alternate between two radii and form a
 * star with four rays.
 */
const STAR: readonly Point[] = Array.from({ length: 8 }, (_, i) => {
  const radius = i % 2 ? 0.42 : 1.15;
  return [Math.sin((i * Math.PI) / 4) * radius, -Math.cos((i * Math.PI) / 4) * radius, 1];
});

interface Hat extends Sketch {
  readonly head: HeadFrame;
  readonly gold: Tones;
  readonly gem: Tones;
  /** Draws at a point of the head. If that point is turned away, the ornament is drawn behind the head. */
  put(at: Vec, draw: (x: number, y: number, z: number, lean: number) => void): void;
}

/** Ornaments are attached to points of the head, so they turn with it and disappear behind it. */
export function addOrnaments(sketch: Sketch, head: HeadFrame): void {
  const { look } = sketch;
  const hat: Hat = {
    ...sketch,
    head,
    gold: clothTones(look, 'trim'),
    gem: clothTones(look, 'gem'),
    // The limit is below zero, so a point just past the edge of the head still counts as in front.
    // The last value is negative to the left of the centre; marks that use it for their turn fan
    // outwards. A leaf 10 units to the right turns by 0.55 radians more.
    put(at, draw) {
      const place = head.around(at);
      draw(place.x, place.y, place.z > -0.3 ? HEAD + 5 : HEAD - 2.5, place.x - head.centre.x);
    },
  };
  // A look without ornaments draws nothing. The Record type of the table demands a drawer for each
  // Ornament, so the lookup needs no check.
  for (const name of look.ornaments ?? []) ORNAMENTS[name](hat);
}

const ORNAMENTS: Readonly<Record<Ornament, (hat: Hat) => void>> = {
  band: addBand,
  horns: (hat) => addHorns(hat, hat.head, 0.55),
  feather({ parts, put }) {
    put([-0.86, 0.78, 0.3], (x, y, z, lean) => {
      const place = { x, y: y - 7, size: 9, turn: lean * 0.03 - 0.3 };
      parts.add(smooth(placed(LEAF, place.x, place.y, place.size, place.turn)), tonesOf('#fff6e0'), {
        z: z - 0.2,
        shade: 1.2,
        rim: 0.7,
      });
    });
  },
  // Twelve points, 30 degrees apart, surround the head, and `put` sends the far ones behind it.
  // Large and small points alternate; the extra 0.1 lays the large ones over their neighbours.
  crown({ parts, put, gold }) {
    for (let i = 0; i < 12; i++) {
      const angle = i * 30 * DEG;
      put([Math.sin(angle) * 0.8, 1.02, Math.cos(angle) * 0.72], (x, y, z) =>
        parts.add(polygon(placed(CROWN_POINT, x, y, i % 2 ? 3.8 : 5.4)), gold, {
          z: z + (i % 2 ? 0 : 0.1),
          shade: 1,
          rim: 0.7,
          line: 0.4,
        }),
      );
    }
  },
  flame({ parts, put, gold, gem }) {
    for (const side of [-1, 1])
      put([side * 0.84, 0.56, 0.16], (x, y, z, lean) => {
        parts.add(smooth(placed(FLAME, x, y - 1, 6.2, lean * 0.035)), gold, { z, shade: 1.1, rim: 0.7 });
        // The small step in z keeps the inner flame above the golden one, which has the same
        // place. The flower does the same with its centre.
        parts.add(smooth(placed(FLAME, x, y, 3)), gem, { z: z + 0.01, shade: 0.7, rim: 0.4, line: 0.3 });
      });
  },
  crystal({ parts, put, gem }) {
    for (const [side, size] of [
      [-0.5, 3.6],
      [0.5, 3.6],
      [0, 5.4],
    ] as const)
      put([side, 0.92 - Math.abs(side) * 0.24, 0.52 - Math.abs(side) * 0.1], (x, y, z, lean) =>
        parts.add(polygon(placed(CRYSTAL, x, y - 2, size, lean * 0.03)), gem, {
          z: z + (side ? 0 : 0.1),
          shade: 1.2,
          rim: 1,
        }),
      );
  },
  flower({ parts, put, gold, gem }) {
    put([0.78, 0.5, 0.46], (x, y, z) => {
      parts.add(petals(x, y, 5.6, 5, 0.3), gem, { z, shade: 1.2, rim: 0.8 });
      parts.add(ellipse(x, y, 1.7), gold, { z: z + 0.01, shade: 0.5, rim: 0.3, line: 0.3 });
    });
  },
  leaves({ parts, put, look }) {
    const green = clothTones(look, 'main');
    for (let i = -3; i <= 3; i++) {
      const angle = i * 24 * DEG;
      put([Math.sin(angle) * 0.98, 0.72, Math.cos(angle) * 0.76], (x, y, z, lean) =>
        parts.add(smooth(placed(LEAF, x, y, 3.6, lean * 0.055 + (i < 0 ? -0.5 : 0.5))), green, {
          z,
          shade: 0.9,
          rim: 0.6,
        }),
      );
    }
  },
  bolt({ parts, put, gold }) {
    for (const side of [-1, 1])
      put([side * 0.9, 0.46, 0.1], (x, y, z) =>
        parts.add(polygon(placed(BOLT, x, y - 2, 6, side * 0.3)), gold, { z, shade: 0.8, rim: 0.6 }),
      );
  },
  moon({ parts, put, gold, gem }) {
    put([0.72, 0.62, 0.5], (x, y, z) => {
      parts.add(smooth(placed(CRESCENT, x, y, 5.4, -0.6)), gold, { z, shade: 0.9, rim: 0.5 });
      parts.add(ellipse(x + 1.2, y + 6.5, 1.5), gem, { z, shade: 0.4, rim: 0.4, line: 0.3 });
    });
  },
  halo: addHalo,
  // The z comes from `direction`, not from `put`: 0 and 1 lay the bow over the head, higher values
  // behind it. Direction 2 also narrows its loops from 8 to 4.8.
  bow({ parts, put, gold, gem, direction }) {
    const z = direction < 2 ? HEAD + 5 : HEAD - 2.4;
    const wide = direction === 2 ? 4.8 : 8;
    put([0.42, 0.86, -0.6], (x, y) => {
      const loop = (side: number) =>
        smooth([
          [x, y, 1],
          [x + side * wide, y - 5],
          [x + side * wide, y + 4],
        ]);
      parts.add([loop(-1), loop(1)], gem, { z, shade: 1, rim: 0.6 });
      parts.add(ellipse(x, y, 2.3), gold, { z: z + 0.1, shade: 0.5, rim: 0.4 });
    });
  },
};

/** A red ribbon around the forehead with a golden star, as in the hero's head picture. */
function addBand({ parts, head, gold }: Hat): void {
  const red = tonesOf('#d8343f');
  // Samples a full circle and keeps the near half. That half can lie at both ends of the list,
  // around 0 and 360 degrees, so it is sorted by x; otherwise the ribbon would double back across
  // the forehead.
  const arc = Array.from({ length: 48 }, (_, i) => {
    const angle = i * 7.5 * DEG;
    return head.around([Math.sin(angle) * 1.07, 0.42, Math.cos(angle) * 1.04]);
  })
    .filter(({ z }) => z > -0.02)
    .sort((a, b) => a.x - b.x);
  parts.add(
    ribbon(arc.map(xy), () => 2.1),
    red,
    { z: HEAD + 4.6, shade: 0.8, rim: 0.5, line: 0.5 },
  );
  const brow = head.around([0, 0.44, 1.08]);
  if (brow.z > 0.1)
    parts.add(polygon(placed(STAR, brow.x, brow.y, 4)), gold, {
      z: HEAD + 4.7,
      shade: 0.5,
      rim: 0.5,
      line: 0.4,
    });
}

/** A sun ring behind the head. The viewer always sees it from the front. */
function addHalo({ parts, head, gold }: Hat): void {
  const { x } = head.centre;
  const y = head.centre.y - 3;
  const ring = new Path2D();
  ring.arc(x, y, 27, 0, Math.PI * 2);
  // Runs against the first arc, so that the usual fill rule leaves a hole and a ring 3.4 wide
  // remains.
  ring.arc(x, y, 23.6, Math.PI * 2, 0, true);
  const rays = Array.from({ length: 12 }, (_, i) => {
    const angle = (i / 12) * Math.PI * 2 - Math.PI / 2;
    const at = (turn: number, out: number): Point => [
      x + Math.cos(angle + turn) * out,
      y + Math.sin(angle + turn) * out,
    ];
    // Every third ray is longer, which puts the long ones at the top, right, bottom and left.
    // Their feet at 26 lie under the ring, which covers 23.6 to 27 and is drawn just above them.
    return polygon([at(-0.07, 26), at(0, i % 3 ? 31.2 : 34), at(0.07, 26)]);
  });
  parts.add(rays, gold, { z: -20, shade: 0.5, rim: 0.3, line: 0.4 });
  parts.add(ring, gold, { z: -19.9, shade: 0.7, rim: 0.6, line: 0.4 });
}
