/*
 * Draws the weapon in a figure's hand and the trail that its blade leaves during a strike. The
 * skeleton fixes a frame of reference at the hand, and the shapes are given as distances along and
 * across the weapon, so one description serves every pose and direction. The kind of the weapon
 * selects the routine that adds its parts. The trail uses the same frame of reference, which keeps
 * it on the drawn blade, and it expects the blade's positions ordered from oldest to newest.
 */
import { InkedParts, type Context } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { capsule, ellipse, lerp, polygon, smooth, type Point } from '#art/kit/curve';
import type { EffectTones } from '../element.ts';
import type { Weapon } from './look.ts';
import type { Skeleton } from './skeleton.ts';
import { tonesOf } from './sketch.ts';
import { add, times } from './space.ts';

/** The position of a weapon in the picture: its direction, and the direction across it. */
class Hold {
  /**
   * The direction of the weapon in the picture, of length 1. The kinds with a one-sided blade read
   * its sign to choose their side.
   */
  readonly ux: number;
  readonly uy: number;
  /**
   * The point that all distances are measured from, a little beyond the wrist.
   */
  private readonly x: number;
  private readonly y: number;
  /** A weapon that points at the viewer looks shorter, but never disappears. */
  private readonly stretch: number;

  constructor({ weaponArm, weaponAim, project }: Skeleton) {
    const { elbow, wrist, wristAt } = weaponArm;
    // The grip lies in the palm, so the origin continues the line of the forearm by 12 percent of
    // its length.
    this.x = wrist.x + (wrist.x - elbow.x) * 0.12;
    this.y = wrist.y + (wrist.y - elbow.y) * 0.12;
    // A point 10 units ahead is projected and the difference divided by 10, which gives the
    // picture length of one unit. The shorter it is, the more the weapon points into the picture.
    const ahead = project(add(wristAt, times(weaponAim, 10)));
    const dx = (ahead.x - wrist.x) / 10;
    const dy = (ahead.y - wrist.y) / 10;
    const length = Math.hypot(dx, dy);
    // Stays between 0.7 and 1: a projected length of 0.5 gives 0.85, and lengths above 1 count as
    // 1.
    this.stretch = 0.7 + 0.3 * Math.min(1, length);
    // Dividing by 1 when the length is 0 keeps the direction at 0 instead of NaN.
    this.ux = dx / (length || 1);
    this.uy = dy / (length || 1);
  }

  /**
   * Only the distance along the weapon is shortened, so a blade keeps its full width when it
   * points at the viewer. With a weapon that points right and a stretch of 1, `at(10, 3)` lies 10
   * to the right of the origin and 3 below it.
   */
  at(along: number, across = 0): [number, number] {
    const u = along * this.stretch;
    return [this.x + this.ux * u - this.uy * across, this.y + this.uy * u + this.ux * across];
  }

  /**
   * The 1 marks a corner, which `smooth` does not round off.
   */
  sharp(along: number, across = 0): Point {
    return [...this.at(along, across), 1];
  }

  rod(from: number, r0: number, to: number, r1: number) {
    return capsule(...this.at(from), r0, ...this.at(to), r1);
  }

  dot(along: number, radius: number) {
    return ellipse(...this.at(along), radius);
  }
}

export function drawWeapon(bones: Skeleton, weapon: Weapon): InkedParts {
  const parts = new InkedParts({ ink: 1.2, line: 0.5 });
  const hold = new Hold(bones);
  const colours = {
    blade: tonesOf(weapon.blade ?? '#cfe0f2'),
    trim: tonesOf(weapon.trim ?? '#f3c24f'),
    grip: tonesOf(weapon.grip ?? '#7a4630'),
    gem: tonesOf(weapon.gem ?? '#ff5a4a'),
  };
  // A new kind of weapon needs an entry in `DRAW` and one in `REACH`.
  DRAW[weapon.kind](parts, hold, weapon, colours);
  return parts;
}

type Colours = Record<'blade' | 'trim' | 'grip' | 'gem', ReturnType<typeof tonesOf>>;
type DrawKind = (parts: InkedParts, hold: Hold, weapon: Weapon, colours: Colours) => void;

/**
 * The edge of a blade from the guard to the tip: the distance along the blade, the distance from its middle, and 1 for
 * a corner. Both edges are the same.
 */
// oxfmt-ignore
const EDGES: Readonly<Record<NonNullable<Weapon['edge']>, readonly Point[]>> = {
  broad: [[0.12, 0.9, 1], [0.2, 1.2, 1], [0.82, 1.3, 1]],
  flame: [[0.12, 0.7, 1], [0.24, 1.3], [0.36, 0.75], [0.5, 1.35], [0.62, 0.75], [0.75, 1.1], [0.87, 0.5]],
  teeth: [
    [0.12, 0.8, 1], [0.3, 1.5, 1], [0.32, 0.85, 1], [0.5, 1.6, 1], [0.52, 0.9, 1], [0.7, 1.5, 1], [0.72, 0.8, 1],
  ],
  crystal: [[0.12, 0.5, 1], [0.3, 1.3, 1], [0.45, 0.8, 1], [0.72, 1.5, 1]],
  feather: [[0.12, 0.6, 1], [0.2, 1.9, 1], [0.3, 0.95, 1], [0.36, 1.5, 1], [0.46, 0.8], [0.75, 0.95]],
};

/**
 * Call it only for a weapon with an `edge`. The outline goes up one side, over the tip and back
 * down the other, hence the reversed list; otherwise it would cross itself. A broad blade with
 * length 50 and width 4 starts 6 along and 3.6 to each side. `curve` has no effect on this
 * outline.
 */
function edgesOf(hold: Hold, { length, width: w = 4, edge }: Weapon): Point[] {
  const half = EDGES[edge!];
  const side = (s: number): Point[] =>
    half.map(([along, out, corner]) => [...hold.at(length * along, s * out * w), corner]);
  return [...side(-1), hold.sharp(length), ...side(1).reverse()];
}

const DRAW: Readonly<Record<Weapon['kind'], DrawKind>> = {
  staff(parts, hold, { length: l }, { grip, trim, gem }) {
    // Held slightly above its middle, so that its head stays below the face.
    const top = l * 0.42;
    // The staff runs from 0.58 of its length below the hand to 0.42 above it. The head has a fixed
    // size, whatever the length.
    parts.add(hold.rod(top - l, 1.5, top, 1.6), grip, { shade: 0.8, rim: 0.4 });
    parts.add(hold.dot(top + 5, 7.2), trim, { shade: 1, rim: 0.6 });
    // Smaller than the disc before it, so a ring of trim 2.6 wide stays visible.
    parts.add(hold.dot(top + 5, 4.6), gem, { shade: 1.4, rim: 1 });
    const tip = [hold.at(top + 10, -2.5), hold.at(top + 19), hold.at(top + 10, 2.5)];
    parts.add(polygon(tip), trim, { shade: 0.7, rim: 0.4 });
  },

  fan(parts, hold, { length }, { trim, gem }) {
    const ribs: Point[] = [];
    // Eight ribs spread over 0.9 radians to each side. Their 0.6 of the length is also the fan's
    // value in `REACH`, so the trail starts from the ends of the ribs.
    for (let i = 0; i <= 7; i++) {
      const angle = lerp(-0.9, 0.9, i / 7);
      ribs.push(hold.at(Math.cos(angle) * length * 0.6, Math.sin(angle) * length * 0.6));
    }
    const root = hold.at(0);
    parts.add(polygon([root, ...ribs]), gem, {
      shade: 1.4,
      rim: 0.7,
      over(ctx) {
        ctx.strokeStyle = trim.base;
        ctx.lineWidth = 0.8;
        for (const rib of ribs) ctx.stroke(polygon([root, rib], false));
        ctx.lineWidth = 2.4;
        ctx.stroke(polygon(ribs, false));
      },
    });
  },

  scythe(parts, hold, { length: l }, { grip, blade, gem }) {
    // Swapping the side with the sign of `ux` keeps the blade on the lower side of the shaft in
    // the picture, whether the weapon points left or right.
    const [top, s] = [l * 0.62, hold.ux < 0 ? -1 : 1];
    parts.add(hold.rod(top - l, 1.8, top, 1.8), grip, { shade: 0.9, rim: 0.4 });
    const edge: Point[] = [
      hold.sharp(top + 3, s * -3),
      hold.at(top + 2, s * l * 0.26),
      hold.sharp(top - l * 0.26, s * l * 0.56),
      hold.at(top - l * 0.1, s * l * 0.26),
      hold.sharp(top - 6, s * 2),
    ];
    parts.add(smooth(edge), blade, { shade: 1.8, rim: 1 });
    parts.add(hold.dot(top - 1, 3.4), gem, { shade: 1, rim: 0.7 });
  },

  axe(parts, hold, { length: l, width: w = 4, twoEdged }, { grip, blade, gem }) {
    parts.add(hold.rod(-l * 0.35, 1.9, l * 0.7, 1.9), grip, { shade: 0.9, rim: 0.4 });
    // The edge points away from the face.
    for (const s of twoEdged ? [1, -1] : [hold.ux < 0 ? -1 : 1]) {
      // The outline leaves the shaft at 0.42 of the length and returns to it at 0.66. Its bulge is
      // a multiple of the width: 4.4 gives 21.56.
      const edge: Point[] = [
        hold.sharp(l * 0.42),
        hold.at(l * 0.4, s * w * 2.2),
        hold.sharp(l * 0.28, s * w * 4),
        hold.at(l * 0.56, s * w * 4.9),
        hold.sharp(l * 0.86, s * w * 3.8),
        hold.at(l * 0.68, s * w * 2),
        hold.sharp(l * 0.66),
      ];
      parts.add(smooth(edge), blade, { shade: 1.6, rim: 1 });
    }
    parts.add(hold.dot(l * 0.54, 3.4), gem, { shade: 1, rim: 0.7 });
  },

  sword(parts, hold, weapon, { grip, trim, blade, gem }) {
    const { length: l, width: w = 4, curve = 0, guard: g = 1 } = weapon;
    parts.add(hold.rod(-6, 1.7, 4, 1.7), grip, { shade: 0.7, rim: 0.4 });
    parts.add(hold.dot(-7.2, 2.3), trim, { shade: 0.8, rim: 0.5 });
    // How far the point is shifted sideways: a width of 3 and a curve of 1.8 give 5.4. Both sides
    // of the outline follow by a part of it, and a straight sword has 0.
    const tip = w * curve;
    const outline: Point[] = [
      hold.sharp(5, -w * 0.8),
      hold.at(l * 0.3, -w * 0.78),
      hold.at(l * 0.72, -w * 1.02 + tip * 0.2),
      hold.sharp(l, tip),
      hold.at(l * 0.74, w * 1.02 + tip * 0.5),
      hold.at(l * 0.3, w * 0.78),
      hold.sharp(5, w * 0.8),
    ];
    // The edge that points to the upper left is the bright one.
    const lit = hold.uy * 0.7 - hold.ux * 0.72 > 0 ? 1 : -1;
    // One side of the blade, bounded by a straight line from the hand to the shifted point, so
    // light and shade also meet there on a curved sword.
    const half = (side: number) =>
      polygon([hold.at(0), hold.at(0, side * 9), hold.at(l, side * 9), hold.at(l, tip)]);
    parts.add(smooth(weapon.edge ? edgesOf(hold, weapon) : outline), blade, {
      flat: true,
      // The narrow wedge in the base colour has to come after the two halves, because it covers
      // the line where they meet.
      over(ctx) {
        ctx.fillStyle = blade.light;
        ctx.fill(half(lit));
        ctx.fillStyle = blade.shade;
        ctx.fill(half(-lit));
        ctx.fillStyle = blade.base;
        ctx.fill(polygon([hold.at(4, -w * 0.22), hold.at(l * 0.82, tip * 0.6), hold.at(4, w * 0.22)]));
      },
    });
    // A guard above 1 is not only wider; its ends also move from 3.2 to 8 along the blade and
    // sweep towards the tip.
    const guard: Point[] = [
      hold.sharp(g > 1 ? 8 : 3.2, -w * 2 * g),
      hold.at(6.4, -w * 1.1),
      hold.at(7.2),
      hold.at(6.4, w * 1.1),
      hold.sharp(g > 1 ? 8 : 3.2, w * 2 * g),
      hold.at(3.6),
    ];
    parts.add(smooth(guard), trim, { shade: 0.9, rim: 0.6 });
    parts.add(hold.dot(5.2, 2), gem, { shade: 0.7, rim: 0.5, line: 0.4 });
  },
};

const REACH: Readonly<Record<Weapon['kind'], number>> = {
  sword: 1,
  axe: 1,
  staff: 0.7,
  fan: 0.6,
  scythe: 0.8,
};

/** The cutting part of the weapon, from its middle to its end. */
export function bladeOf(bones: Skeleton, weapon: Weapon): readonly [inner: Point, outer: Point] {
  const hold = new Hold(bones);
  const length = weapon.length * REACH[weapon.kind];
  // For a sword of length 50 these are the points at 21 and 50.
  return [hold.at(length * 0.42), hold.at(length)];
}

/**
 * The path of the blade during the last frames, beginning with the oldest, in three tones that get white towards the
 * tip.
 */
export function drawTrail(ctx: Context, way: readonly (readonly [Point, Point])[], tones: EffectTones): void {
  // The number of gaps between positions. With fewer than two positions the loops below draw
  // nothing.
  const last = way.length - 1;
  for (const [from, colour, opacity] of [
    [0, tones[1], 0.5],
    [0.35, tones[2], 0.7],
    [0.68, tones[3], 0.95],
  ] as const) {
    const inner = (i: number): Point => {
      const [a, b] = way[i]!;
      // The oldest position has width 0, so the trail begins as a point at the blade's end.
      // Halfway along, the second tone covers about 0.4 of the blade, and at the newest position
      // 0.65. The later tones are narrower and lie over the earlier ones at the outer rim.
      const width = (1 - from) * (i / last) ** 0.7;
      return [lerp(b[0], a[0], width), lerp(b[1], a[1], width)];
    };
    for (let i = 0; i < last; i++) {
      // The opacity rises from step to step and reaches its full value at the newest one.
      ctx.fillStyle = alpha(colour, (opacity * (i + 1)) / last);
      ctx.fill(polygon([way[i]![1], way[i + 1]![1], inner(i + 1), inner(i)]));
    }
  }
}
