/*
 * Plans a map from its number: a grid of letters with a winding road, a side road and some lakes,
 * plus the places where landmarks go. layoutOf is the way in; it plans a map once and hands out
 * the same object afterwards. plan lays the roads before it looks for lakes, since free can keep
 * off a road only once its letters are there.
 */
import { clamp } from '#host/art/kit/curve';
import { random, type Random } from '#host/art/kit/random';

export const NODE = 64;
const COLS = 32;
const ROWS = 32;

export type Letter = 'g' | 'p' | 'w';
export interface Spot {
  /** Map pixels. */
  x: number;
  y: number;
}

/** A map as letters, one a node: ground, path, water. Everything else about it follows from them. */
export interface Layout {
  readonly mapId: number;
  readonly cols: number;
  readonly rows: number;
  readonly letters: readonly Letter[];
  /** Open places along the road, from the entrance at the foot of the map to the court at its head. */
  readonly clearings: readonly Spot[];
  readonly court: Spot;
  readonly gate: Spot;
}

/**
 * Outside the grid the nearest border letter counts, so a road or lake at the rim seems to go on
 * beyond the map.
 */
export const letterAt = ({ cols, rows, letters }: Layout, col: number, row: number): Letter =>
  letters[clamp(row, 0, rows - 1) * cols + clamp(col, 0, cols - 1)]!;

class LetterMap {
  readonly letters: Letter[] = Array.from({ length: COLS * ROWS }, () => 'g');

  /** Paints a disc, its radius in nodes. */
  disc(letter: Letter, x: number, y: number, rx: number, ry = rx): void {
    for (let row = 0; row < ROWS; row++)
      for (let col = 0; col < COLS; col++)
        if (((col + 0.5 - x) / rx) ** 2 + ((row + 0.5 - y) / ry) ** 2 <= 1)
          this.letters[row * COLS + col] = letter;
  }

  /** Whether a disc holds nothing but ground. */
  free(x: number, y: number, radius: number): boolean {
    // Tests the whole square around the disc, corners included; cells beyond the border read as
    // the nearest one inside.
    for (let row = Math.floor(y - radius); row <= y + radius; row++)
      for (let col = Math.floor(x - radius); col <= x + radius; col++)
        if (this.letters[clamp(row, 0, ROWS - 1) * COLS + clamp(col, 0, COLS - 1)] !== 'g') return false;
    return true;
  }

  road(from: Spot, to: Spot, width: number, next: Random): void {
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) * 2);
    const sway = (next() - 0.5) * 7;
    for (let i = 0; i <= steps; i++) {
      const t = i / steps;
      // The sine is 0 at both ends, so the bend, up to 3.5 nodes to a side, leaves the road joined
      // to its two stops.
      const bend = Math.sin(t * Math.PI) * sway;
      this.disc('p', from.x + (to.x - from.x) * t + bend, from.y + (to.y - from.y) * t, width);
    }
  }
}

const layouts = new Map<number, Layout>();

export function layoutOf(mapId: number): Layout {
  let layout = layouts.get(mapId);
  if (!layout) layouts.set(mapId, (layout = plan(mapId)));
  return layout;
}

function plan(mapId: number): Layout {
  // The chance in a plan comes from this one sequence, so adding, dropping or moving a next() call
  // changes the maps.
  const next = random(mapId * 2654435 + 17);
  const map = new LetterMap();
  // The road climbs from clearing to clearing, from side to side.
  const side = next() < 0.5 ? -1 : 1;
  const stops: Spot[] = [28, 22.5, 17, 11.5, 6.5].map((y, i) => ({
    x: 16 + (i === 4 ? 0 : (i % 2 ? side : -side) * (2 + next() * 5)),
    y: y + next() - 0.5,
  }));
  stops.forEach((stop, i) => {
    if (i) map.road(stops[i - 1]!, stop, 1.35, next);
    map.disc('p', stop.x, stop.y, 2.7 + next() * 0.9, 2 + next() * 0.6);
  });
  const court = stops[4]!;
  map.disc('p', court.x, court.y, 4.2, 3);
  // The constant 0.5 makes the sway 0: the road runs straight up to the edge, through the place of
  // the gate, and takes no number from the sequence.
  map.road(court, { x: court.x, y: 0 }, 1.5, () => 0.5);
  const fork = stops[1 + Math.floor(next() * 2)]!;
  // The side road makes for the farther edge: a fork at x = 20 leads to x = 0.
  map.road(fork, { x: fork.x > 16 ? 0 : 32, y: fork.y + next() * 4 - 2 }, 1.05, next);
  for (let tries = 0, lakes = 0; tries < 60 && lakes < 4; tries++) {
    const [x, y, r] = [2 + next() * 28, 4 + next() * 26, 1.8 + next() * 2];
    if (!map.free(x, y, r + 1.6)) continue;
    map.disc('w', x, y, r + 0.6, r);
    map.disc('w', x + (next() - 0.5) * r * 1.6, y + (next() - 0.5) * r, r * 0.7);
    lakes++;
  }
  const inPixels = ({ x, y }: Spot): Spot => ({ x: Math.round(x * NODE), y: Math.round(y * NODE) });
  return {
    mapId,
    cols: COLS,
    rows: ROWS,
    letters: map.letters,
    clearings: stops.map(inPixels),
    court: inPixels(court),
    gate: { x: Math.round(court.x * NODE), y: Math.round((court.y - 3.4) * NODE) },
  };
}
