import { clamp } from '#art/kit/curve';
import type { Random } from '#art/kit/random';

/** The kinds of squares: ground, path, water. */
export type Letter = 'g' | 'p' | 'w';

export interface Spot {
  x: number;
  y: number;
}

/** A map that is being planned. All lengths are in squares. */
export class LetterMap {
  readonly letters: Letter[];

  constructor(
    readonly cols: number,
    readonly rows: number,
  ) {
    this.letters = Array.from({ length: cols * rows }, () => 'g');
  }

  /** Paints the squares whose centres pass a test. */
  paint(letter: Letter, isInside: (x: number, y: number) => boolean): void {
    for (let row = 0; row < this.rows; row++)
      for (let col = 0; col < this.cols; col++)
        if (isInside(col + 0.5, row + 0.5)) this.letters[row * this.cols + col] = letter;
  }

  disc(letter: Letter, x: number, y: number, rx: number, ry = rx): void {
    this.paint(letter, (u, v) => ((u - x) / rx) ** 2 + ((v - y) / ry) ** 2 <= 1);
  }

  box(letter: Letter, left: number, top: number, right: number, bottom: number): void {
    this.paint(letter, (x, y) => x > left && x < right && y > top && y < bottom);
  }

  /** Whether a circle contains only ground. */
  free(x: number, y: number, radius: number): boolean {
    const { cols, rows, letters } = this;
    for (let row = Math.floor(y - radius); row <= y + radius; row++)
      for (let col = Math.floor(x - radius); col <= x + radius; col++)
        if (letters[clamp(row, 0, rows - 1) * cols + clamp(col, 0, cols - 1)] !== 'g') return false;
    return true;
  }

  /** Paints a road. `sway` bends it to the side. */
  road(from: Spot, to: Spot, width: number, sway = 0): void {
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) * 2);
    for (let i = 0; i <= steps; i++) {
      const t = i / steps;
      const bend = Math.sin(t * Math.PI) * sway;
      this.disc('p', from.x + (to.x - from.x) * t + bend, from.y + (to.y - from.y) * t, width);
    }
  }

  lakes(count: number, next: Random): void {
    for (let tries = 0, lakes = 0; tries < 15 * count && lakes < count; tries++) {
      const [x, y, r] = [2 + next() * (this.cols - 4), 4 + next() * (this.rows - 6), 1.8 + next() * 2];
      if (!this.free(x, y, r + 1.6)) continue;
      this.disc('w', x, y, r + 0.6, r);
      this.disc('w', x + (next() - 0.5) * r * 1.6, y + (next() - 0.5) * r, r * 0.7);
      lakes++;
    }
  }
}

export interface Plan {
  size: readonly [cols: number, rows: number];
  /** Paints the map, and returns its five clearings from the entrance to the court. */
  lay(map: LetterMap, next: Random): Spot[];
}

const spots = (...list: (readonly [number, number])[]): Spot[] => list.map(([x, y]) => ({ x, y }));

/** Paints each clearing, and the road to it from the previous one. */
function join(map: LetterMap, stops: Spot[], width: number, radius: number): Spot[] {
  stops.forEach((stop, i) => {
    if (i) map.road(stops[i - 1]!, stop, width);
    map.disc('p', stop.x, stop.y, radius, radius * 0.75);
  });
  return stops;
}

/** A road that winds upwards from clearing to clearing. */
function layRoad(map: LetterMap, next: Random): Spot[] {
  const sway = () => (next() - 0.5) * 7;
  const side = next() < 0.5 ? -1 : 1;
  const stops: Spot[] = [28, 22.5, 17, 11.5, 6.5].map((y, i) => ({
    x: 16 + (i === 4 ? 0 : (i % 2 ? side : -side) * (2 + next() * 5)),
    y: y + next() - 0.5,
  }));
  stops.forEach((stop, i) => {
    if (i) map.road(stops[i - 1]!, stop, 1.35, sway());
    map.disc('p', stop.x, stop.y, 2.7 + next() * 0.9, 2 + next() * 0.6);
  });
  const court = stops[4]!;
  map.disc('p', court.x, court.y, 4.2, 3);
  map.road(court, { x: court.x, y: 0 }, 1.5);
  const fork = stops[1 + Math.floor(next() * 2)]!;
  map.road(fork, { x: fork.x > 16 ? 0 : 32, y: fork.y + next() * 4 - 2 }, 1.05, sway());
  map.lakes(4, next);
  return stops;
}

/** Free places beside the road of the guild war for its flags, in squares. */
export const WAR_POSTS = spots([20, 30], [36, 20], [54, 13], [44, 55], [62, 49], [76, 40]);

export const PLANS = {
  road: { size: [32, 32], lay: layRoad },

  /** A single area for a fight, surrounded by water. */
  ring: {
    size: [24, 24],
    lay(map) {
      map.disc('w', 12, 12, 10.6, 10.4);
      map.disc('g', 12, 12, 8.4, 8.4);
      map.disc('p', 12, 12.5, 4.6, 5.2);
      map.road({ x: 12, y: 12 }, { x: 12, y: 24 }, 1.4);
      return spots([12, 16], [10, 13.5], [14, 13.5], [12, 13], [12, 10.5]);
    },
  },

  /** Platforms above an abyss, connected by bridges. */
  platforms: {
    size: [32, 19],
    lay(map) {
      const stops = spots([16, 15], [6, 12], [26, 12], [7, 5], [19, 7]);
      map.paint('w', () => true);
      for (const { x, y } of [...stops, { x: 19, y: 4 }, { x: 27, y: 6 }]) map.disc('g', x, y, 4.9, 3.5);
      for (const [a, b] of [
        [0, 1],
        [0, 2],
        [1, 3],
        [3, 4],
        [2, 4],
        [0, 4],
      ] as const)
        map.road(stops[a]!, stops[b]!, 1.2);
      for (const { x, y } of stops) map.disc('p', x, y, 2.4, 1.7);
      return stops;
    },
  },

  /** A wide field between two camps. */
  field: {
    size: [36, 36],
    lay(map, next) {
      const stops = join(map, spots([18, 30], [10, 22], [26, 21], [18, 17], [18, 8]), 1.8, 4.4);
      map.road(stops[0]!, stops[2]!, 1.8);
      map.road(stops[1]!, stops[3]!, 1.8);
      map.lakes(2, next);
      return stops;
    },
  },

  /** The main road lies below the arrows on the war's screen, and leads up to the court with the statue. */
  war: {
    size: [88, 63],
    lay(map, next) {
      const stops = join(map, spots([14, 54], [30, 46], [45, 38], [59, 31], [76, 21.5]), 2.4, 5);
      WAR_POSTS.forEach((flag, i) => join(map, [stops[1 + (i % 3)]!, flag], 1.5, 4));
      map.lakes(9, next);
      return stops;
    },
  },

  island: {
    size: [32, 32],
    lay(map, next) {
      map.paint(
        'w',
        (x, y) => Math.hypot(x - 16, y - 16) > 12.4 + Math.sin(Math.atan2(y - 16, x - 16) * 5) * 1.1,
      );
      const stops = join(map, spots([16, 24.5], [10, 20], [22, 18], [13, 14.5], [16, 10]), 1.1, 2.6);
      map.lakes(1, next);
      return stops;
    },
  },

  /** Straight lanes between blocks of hedges. */
  maze: {
    size: [32, 32],
    lay(map, next) {
      for (let y = 7; y < 30; y += 5) map.box('p', 3, y - 1, 29, y + 1);
      for (let y = 7; y < 25; y += 5)
        for (let i = 0; i < 2; i++) {
          const x = 4 + i * 14 + Math.floor(next() * 3) * 5;
          map.box('p', x - 1, y, x + 1, y + 5);
        }
      map.box('p', 12, 5, 20, 10);
      return spots([16, 27], [9, 22], [23, 17], [9, 12], [16, 7]);
    },
  },

  /** The open house of a couple, its terrace, and the garden below. */
  house: {
    // Below the lower flower bed there is room for the controls at the bottom of the screen.
    size: [40, 35],
    lay(map) {
      map.box('p', 12, 8, 27, 15);
      map.disc('p', 24, 17.5, 6.5, 3.2);
      map.disc('w', 9, 23, 3.4, 2.4);
      join(map, spots([25, 21.4], [21.5, 24.5]), 1.2, 2.2);
      join(map, spots([25, 21.4], [31, 20.5]), 1.1, 1.6);
      return spots([25.1, 21.4], [17.3, 20.5], [21, 23.8], [29.4, 20.6], [24.3, 17.3]);
    },
  },
} satisfies Record<string, Plan>;
