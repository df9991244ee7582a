import type { Point } from '#art/kit/curve';
import type { Fringe } from './look.ts';
import type { Vec } from './space.ts';

/** Outlines around the middle of the head, for each sheet. 1 is the head's radius, and y points down. */
type BySheet = Readonly<Record<number, readonly Point[]>>;

const mirrored = (half: readonly Point[]): Point[] =>
  half.concat(
    half
      .slice(1, -1)
      .reverse()
      .map(([x, y]) => [-x, y]),
  );

// oxfmt-ignore
export const FACES: BySheet = {
  4: mirrored([[0, -0.92], [0.62, -0.72], [0.91, -0.15], [0.93, 0.3], [0.72, 0.68], [0.3, 0.93], [0, 1]]),
  3: [[0, -0.92], [0.62, -0.74], [0.9, -0.22], [0.865, 0.08], [0.92, 0.36], [0.8, 0.66], [0.52, 0.9],
    [0.3, 0.985], [0.02, 0.93], [-0.42, 0.72], [-0.78, 0.36], [-0.88, -0.12], [-0.6, -0.74]],
  2: [[0, -0.92], [0.55, -0.8], [0.86, -0.3], [0.88, 0.02], [0.87, 0.2], [0.97, 0.37], [0.9, 0.47],
    [0.885, 0.6], [0.82, 0.78], [0.58, 0.965], [0.2, 0.88], [-0.25, 0.62], [-0.5, 0.2], [-0.5, -0.5]],
  1: [[0.4, -0.5], [0.9, -0.2], [0.93, 0.2], [0.82, 0.52], [0.55, 0.78], [0.1, 0.8], [-0.2, 0.2]],
};

/** The outline of the hair from the top of the head to the forehead. */
// oxfmt-ignore
export const CAPS: BySheet = {
  4: [[-0.99, 0.42], [-1.09, 0], [-0.98, -0.55], [-0.58, -0.97], [0, -1.13], [0.58, -0.97], [0.98, -0.55],
    [1.09, 0], [0.99, 0.42], [0.87, 0.1], [0.7, -0.28], [0, -0.46], [-0.7, -0.28], [-0.87, 0.1]],
  3: [[-0.78, 0.78], [-1.08, 0.35], [-1.12, -0.15], [-0.95, -0.66], [-0.5, -1.03], [0.08, -1.13],
    [0.62, -0.94], [0.96, -0.5], [1, -0.08], [0.84, -0.3], [0.4, -0.5], [-0.22, -0.36], [-0.56, 0.05],
    [-0.6, 0.5]],
  2: [[-0.55, 0.86], [-0.98, 0.5], [-1.12, 0], [-1.02, -0.52], [-0.62, -0.95], [-0.05, -1.13], [0.5, -1],
    [0.86, -0.64], [0.97, -0.22], [0.72, -0.42], [0.3, -0.34], [0.12, 0.02], [0.07, 0.44], [0, 0.86]],
};

export interface Eye {
  readonly x: number;
  readonly y: number;
  /** The eye is narrower where the head turns away. */
  readonly width: number;
  /** The side to which the eye looks. */
  readonly side: -1 | 1;
}

// oxfmt-ignore
export const EYES: Readonly<Record<number, readonly Eye[]>> = {
  4: [{ x: -0.4, y: 0.26, width: 1, side: -1 }, { x: 0.4, y: 0.26, width: 1, side: 1 }],
  3: [{ x: -0.1, y: 0.27, width: 1, side: -1 }, { x: 0.62, y: 0.27, width: 0.74, side: 1 }],
  2: [{ x: 0.56, y: 0.27, width: 0.66, side: 1 }],
};

// oxfmt-ignore
export const MOUTHS: Readonly<Record<number, readonly [x: number, y: number, width: number]>> = {
  4: [0, 0.7, 1],
  3: [0.3, 0.7, 0.86],
  2: [0.72, 0.66, 0.5],
};

/** A point of spiked hair: degrees clockwise from the top, distance, and the direction in which it bends. */
type Spike = readonly [angle: number, out: number, lean: -1 | 1];
type Tick = readonly [x: number, y: number, width: number, lean: number];

/** Tips of spiked hair. */
// oxfmt-ignore
export const SPIKES: Readonly<Record<number, readonly Spike[]>> = {
  4: [[-128, 1.12, -1], [-98, 1.34, -1], [-62, 1.42, -1], [-26, 1.44, -1], [16, 1.46, 1], [52, 1.5, 1],
    [90, 1.36, 1], [124, 1.12, 1]],
  3: [[-146, 1.22, -1], [-114, 1.42, -1], [-80, 1.5, -1], [-46, 1.52, -1], [-12, 1.46, -1], [24, 1.42, 1],
    [58, 1.24, 1]],
  2: [[-150, 1.26, -1], [-120, 1.46, -1], [-88, 1.58, -1], [-55, 1.6, -1], [-22, 1.5, -1], [12, 1.34, -1]],
  1: [[-152, 1.22, -1], [-120, 1.4, -1], [-86, 1.5, -1], [-50, 1.5, -1], [-14, 1.46, -1], [24, 1.42, 1],
    [60, 1.3, 1], [164, 1.14, 1]],
  0: [[-158, 1.2, -1], [-126, 1.28, -1], [-92, 1.38, -1], [-56, 1.48, -1], [-18, 1.48, -1], [22, 1.46, 1],
    [58, 1.44, 1], [94, 1.34, 1], [128, 1.24, 1], [160, 1.2, 1]],
};

/** V-shaped points that are drawn on the back of spiked hair. */
// oxfmt-ignore
export const BACK_TIPS: Readonly<Record<number, readonly Tick[]>> = {
  0: [[-0.5, 0.3, 0.26, -0.1], [-0.02, 0.42, 0.3, 0.04], [0.5, 0.28, 0.26, 0.12]],
  1: [[-0.62, 0.22, 0.26, -0.16], [-0.16, 0.4, 0.3, -0.08], [0.34, 0.3, 0.24, 0.06]],
};

/** A lock that hangs along a curve around the head. */
export interface Lock {
  readonly curve: readonly Vec[];
  readonly width: number;
  /** Width left at the tip. */
  readonly tip?: number;
  /** There is another lock like this one on the other side. */
  readonly both?: boolean;
}

// oxfmt-ignore
export const FRINGES: Readonly<Record<Fringe, readonly Lock[]>> = {
  spiked: [
    { width: 0.3, curve: [[0.15, 1, 0.42], [0.34, 0.74, 0.86], [0.2, 0.12, 1.02]] },
    { width: 0.29, curve: [[-0.2, 1, 0.4], [-0.2, 0.74, 0.92], [-0.2, 0.2, 1.05]] },
    { width: 0.28, both: true, curve: [[0.45, 0.9, 0.3], [0.78, 0.6, 0.7], [0.66, 0.08, 0.86]] },
    { width: 0.27, both: true, curve: [[0.8, 0.6, 0.1], [1.06, 0.2, 0.4], [0.92, -0.35, 0.46]] },
  ],
  straight: [
    { width: 0.27, tip: 0.55, both: true, curve: [[0.448, 0.98, 0.4], [0.594, 0.7, 0.92], [0.605, 0.1, 0.824]] },
    { width: 0.27, tip: 0.55, both: true, curve: [[0.16, 0.98, 0.4], [0.212, 0.7, 0.92], [0.216, 0.1, 0.95]] },
    { width: 0.24, tip: 0.3, both: true, curve: [[0.72, 0.7, 0.3], [0.98, 0.3, 0.5], [0.94, -0.42, 0.52]] },
  ],
  parted: [
    { width: 0.36, both: true, curve: [[0.04, 1.06, 0.36], [0.44, 0.78, 0.86], [0.78, 0.1, 0.72]] },
    { width: 0.22, both: true, curve: [[0.02, 1.04, 0.4], [0.2, 0.78, 0.96], [0.46, 0.34, 1]] },
    { width: 0.25, both: true, curve: [[0.72, 0.7, 0.2], [1.04, 0.2, 0.4], [0.92, -0.5, 0.4]] },
  ],
  swept: [
    { width: 0.36, curve: [[-0.34, 1, 0.36], [0.1, 0.8, 0.96], [0.62, 0.2, 0.86]] },
    { width: 0.3, curve: [[-0.36, 1.02, 0.36], [-0.2, 0.74, 0.95], [0.12, 0.22, 1.05]] },
    { width: 0.3, curve: [[-0.4, 1, 0.3], [-0.6, 0.66, 0.8], [-0.62, 0.12, 0.86]] },
    { width: 0.25, both: true, curve: [[0.74, 0.7, 0.2], [1.04, 0.2, 0.42], [0.92, -0.45, 0.44]] },
  ],
};
