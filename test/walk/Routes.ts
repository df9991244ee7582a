import { anyRow } from './Sight.ts';

/** What the walk knows of one control. */
interface Stop {
  taps: number;
  /** Taps that were to bring untried controls back, and didn't. */
  inVain: number;
  /** How many controls had been tried when this one was last tapped. */
  triedThen: number;
  /** The controls that were first seen behind this one. */
  behind: Stop[];
  /** Shared by the same control in all rows of a list: how many were tried since one of them last led to something new. */
  rows: { dull: number };
}

const MOST_IN_VAIN = 2;
const MOST_DULL_ROWS = 5;

/** Remembers the controls by their paths, and which of them lead to others that were never tapped. */
export class Routes {
  private readonly stops = new Map<string, Stop>();
  private readonly rows = new Map<string, Stop['rows']>();
  private last: Stop | undefined;
  private tried = 0;

  tapsOf(path: string): number {
    return this.stops.get(path)?.taps ?? 0;
  }

  tapped(path: string): void {
    const stop = (this.last = this.stops.get(path));
    if (!stop) return;
    if (!stop.taps++) this.tried++;
    // With nothing new since its last tap the walk is going in a circle.
    else if (stop.triedThen === this.tried) stop.inVain++;
    stop.triedThen = this.tried;
  }

  /** These controls are at hand now, after the last tap if there was one. */
  arrived(paths: string[]): void {
    const { last } = this;
    this.last = undefined;
    const known = this.rows.size;
    for (const path of paths) {
      if (this.stops.has(path)) continue;
      const rows = this.rows.get(anyRow(path)) ?? { dull: 0 };
      const stop = { taps: 0, inVain: 0, triedThen: 0, behind: [], rows };
      this.rows.set(anyRow(path), rows);
      this.stops.set(path, stop);
      last?.behind.push(stop);
    }
    if (!last) return;
    last.rows.dull = this.rows.size > known ? 0 : last.rows.dull + Number(last.taps === 1);
    const here = new Set(paths.map((path) => this.stops.get(path)));
    if (last.taps > 1 && !last.behind.some((stop) => here.has(stop) && isWorthATap(stop))) last.inVain++;
  }

  knows(path: string): boolean {
    return this.stops.has(path);
  }
  isWorthATap(path: string): boolean {
    const stop = this.stops.get(path);
    return !!stop && isWorthATap(stop);
  }
}

function isWorthATap({ taps, inVain, behind, rows }: Stop): boolean {
  return taps ? inVain < MOST_IN_VAIN && behind.some(isWorthATap) : rows.dull < MOST_DULL_ROWS;
}
