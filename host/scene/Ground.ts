import type { MapRow } from '#scene/map/mapRow';

export interface Spot {
  readonly x: number;
  readonly y: number;
}

const NODE = 64;
const LOOK = 16;
const TRIES = 24;
/**
 * The screen's view ends at the lower edge of the map. Whoever stands nearer to it is hidden by the bars and tips at the
 * foot of the screen.
 */
const HIDDEN_HEIGHT = 400;
const OPEN = '.';
const ELLIPSE = 0;
const STEPS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

export const distance = (a: Spot, b: Spot): number => Math.hypot(b.x - a.x, b.y - a.y);

const middleOf = ({ x, y }: Spot): Spot => ({
  x: (Math.floor(x / NODE) + 0.5) * NODE,
  y: (Math.floor(y / NODE) + 0.5) * NODE,
});

/** Where one can walk on a map, and where nobody is attacked. */
export class Ground {
  private readonly zones: readonly (readonly number[])[];

  constructor(private readonly map: Pick<MapRow, 'walk' | 'safeArea' | 'height'>) {
    this.zones = map.safeArea ? map.safeArea.split('|').map((zone) => zone.split(',').map(Number)) : [];
  }

  isOpen({ x, y }: Spot): boolean {
    const { walk } = this.map;
    return !walk || walk[Math.floor(y / NODE)]?.[Math.floor(x / NODE)] === OPEN;
  }

  /**
   * Whether nobody can be attacked at this point. Safe zones can have other shapes, but those of the sample maps are
   * all ellipses.
   */
  isSafe({ x, y }: Spot): boolean {
    return this.zones.some(
      ([type, cx = 0, cy = 0, rx = 0, ry = 0]) =>
        type === ELLIPSE && Math.hypot((x - cx) / rx, (y - cy) / ry) <= 1,
    );
  }

  /** The points of a way from one place to another, around all obstacles. Empty if there is no way. */
  way(from: Spot, to: Spot): Spot[] {
    if (this.isFree(from, to)) return [to];
    const keyOf = ({ x, y }: Spot): string => `${x},${y}`;
    // The search begins at the goal, so that each node knows the next one on the way.
    const nodes = [middleOf(to)];
    const next = new Map([[keyOf(nodes[0]!), to]]);
    const start = middleOf(from);
    for (const node of nodes) {
      if (next.has(keyOf(start))) break;
      for (const [dx, dy] of STEPS) {
        const near = { x: node.x + dx * NODE, y: node.y + dy * NODE };
        if (!this.isOpen(near) || next.has(keyOf(near))) continue;
        next.set(keyOf(near), node);
        nodes.push(near);
      }
    }
    if (!next.has(keyOf(start))) return [];
    const corners: Spot[] = [];
    for (let at = start; at !== to; at = next.get(keyOf(at))!) {
      if (!this.isFree(corners.at(-1) ?? from, next.get(keyOf(at))!)) corners.push(at);
    }
    return [...corners, to];
  }

  /** Whether one can walk straight from one point to the other. */
  isFree(from: Spot, to: Spot): boolean {
    const steps = Math.ceil(distance(from, to) / LOOK);
    let last = from;
    for (let i = 0; i <= steps; i++) {
      const t = i / (steps || 1);
      const here = { x: from.x + (to.x - from.x) * t, y: from.y + (to.y - from.y) * t };
      // A diagonal step passes between two squares, and one of them has to be open.
      const isBeside = this.isOpen({ x: here.x, y: last.y }) || this.isOpen({ x: last.x, y: here.y });
      if (!this.isOpen(here) || !isBeside) return false;
      last = here;
    }
    return true;
  }

  /**
   * A random place at a distance between `inner` and `outer` from the center, to which one can walk straight from
   * `from`. Of several such places, one that the player can see, with the most room around it. Returns undefined if
   * there is none.
   */
  placeNear(
    center: Spot,
    [inner, outer]: readonly [number, number],
    from: Spot = center,
    others: readonly Spot[] = [],
  ): Spot | undefined {
    let best: Spot | undefined;
    let most = -Infinity;
    for (let i = 0; i < TRIES; i++) {
      const angle = Math.random() * 2 * Math.PI;
      const reach = inner + Math.random() * (outer - inner);
      const place = {
        x: Math.round(center.x + reach * Math.cos(angle)),
        y: Math.round(center.y + reach * Math.sin(angle)),
      };
      const hidden = Math.max(0, place.y - (this.map.height - HIDDEN_HEIGHT));
      const room = Math.min(outer, ...others.map((other) => distance(place, other))) - hidden;
      if (room <= most || !this.isFree(from, place)) continue;
      [best, most] = [place, room];
    }
    return best;
  }
}
