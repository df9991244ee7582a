export interface Spot {
  readonly x: number;
  readonly y: number;
}

const NODE = 64;
const LOOK = 16;
const TRIES = 24;
const OPEN = '.';

export const distance = (a: Spot, b: Spot): number => Math.hypot(b.x - a.x, b.y - a.y);

/** Where one can walk on a map, by the texts of its row. */
export class Ground {
  constructor(private readonly walk: readonly string[]) {}

  isOpen({ x, y }: Spot): boolean {
    return this.walk[Math.floor(y / NODE)]?.[Math.floor(x / NODE)] === OPEN;
  }

  /** Whether one can walk straight from one point to the other. */
  isFree(from: Spot, to: Spot): boolean {
    const steps = Math.ceil(distance(from, to) / LOOK);
    for (let i = 0; i <= steps; i++) {
      const t = i / (steps || 1);
      if (!this.isOpen({ x: from.x + (to.x - from.x) * t, y: from.y + (to.y - from.y) * t })) return false;
    }
    return true;
  }

  /**
   * A place at such a distance from a point to which somebody can walk straight, of a few the one with the most room;
   * nothing when there is none.
   */
  placeNear(
    center: Spot,
    [inner, outer]: readonly [number, number],
    from: Spot = center,
    others: readonly Spot[] = [],
  ): Spot | undefined {
    let best: Spot | undefined;
    let most = -1;
    for (let i = 0; i < TRIES; i++) {
      const angle = Math.random() * 2 * Math.PI;
      const reach = inner + Math.random() * (outer - inner);
      const place = {
        x: Math.round(center.x + reach * Math.cos(angle)),
        y: Math.round(center.y + reach * Math.sin(angle)),
      };
      const room = Math.min(outer, ...others.map((other) => distance(place, other)));
      if (room <= most || !this.isFree(from, place)) continue;
      [best, most] = [place, room];
    }
    return best;
  }
}
