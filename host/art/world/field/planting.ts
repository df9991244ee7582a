/*
 * Sets out what stands on a map: gate, lamps and pillars by the places of the layout, then trees,
 * bushes and rocks scattered over the grid. The Planter keeps a list of taken rooms, which fits
 * consults and add extends, so what comes first claims its place; therefore the landmarks go
 * before nature. sceneryOf runs both steps once a map, sorts the result by foot and keeps it for
 * later calls.
 */
import type { Context } from '#host/art/kit/cel';
import { mix } from '#host/art/kit/colour';
import { random, type Random } from '#host/art/kit/random';
import { drawGate } from './gate.ts';
import { letterAt, NODE, type Layout, type Spot } from './layout.ts';
import { drawBush, drawTree } from './plants.ts';
import { drawCourt, drawLamp, drawPillar, drawRock, STONE } from './stones.ts';
import type { Theme } from './themes.ts';

/** Something that stands on the map; x and y are its foot. */
export interface Scenery extends Spot {
  /** How far its picture reaches from the foot. */
  reach: readonly [left: number, up: number, right: number, down: number];
  /** How far it keeps walkers away: to both sides, and upwards, where it would hide them. */
  solid?: readonly [aside: number, up: number];
  draw(ctx: Context): void;
}

class Planter {
  readonly placed: Scenery[] = [];
  private readonly rooms: { x: number; y: number; room: number }[] = [];
  private readonly layout: Layout;
  private readonly theme: Theme;
  private readonly next: Random;

  constructor(layout: Layout, theme: Theme) {
    this.layout = layout;
    this.theme = theme;
    this.next = random(layout.mapId * 31 + 5);
  }

  /** Whether something of this width finds room, off the road and out of the water, hiding neither. */
  private fits(x: number, y: number, room: number, tall: number): boolean {
    const [col, row] = [Math.floor(x / NODE), Math.floor(y / NODE)];
    // Looks at the rows the picture would cover as well as at its foot: y = 640 and tall = 128
    // give rows 8 to 10. Road is refused in all of them, water just in the lowest two, so a crown
    // may rise in front of a lake.
    for (let r = row - Math.ceil(tall / NODE); r <= row; r++)
      for (let c = col - 1; c <= col + 1; c++) {
        const letter = letterAt(this.layout, c, r);
        if (letter === 'p' || (letter === 'w' && r >= row - 1)) return false;
      }
    // Distance in depth counts 1.4 times: two trees with rooms of 43 need more than 86 pixels side
    // by side, but only about 62 one behind the other.
    return this.rooms.every((other) => Math.hypot(other.x - x, (other.y - y) * 1.4) > other.room + room);
  }

  private add(room: number, item: Scenery): void {
    this.rooms.push({ x: item.x, y: item.y, room });
    this.placed.push(item);
  }

  /** The gate closes the road behind the court; two lamps stand before it. */
  addLandmarks(): void {
    const { gate, clearings } = this.layout;
    // The gate stands on the road, which fits would refuse, so it is added without asking.
    this.add(170, {
      ...gate,
      reach: [200, 250, 220, 40],
      solid: [170, 220],
      draw: (ctx) => drawGate(ctx, gate.x, gate.y, 0.98),
    });
    const stone = mix(STONE, this.theme.ground[1], 0.15);
    const lamp = (x: number, y: number) =>
      this.add(30, {
        x,
        y,
        reach: [55, 105, 60, 20],
        solid: [20, 40],
        draw: (ctx) => drawLamp(ctx, x, y, 1, stone),
      });
    for (const side of [-1, 1]) lamp(gate.x + side * 118, gate.y + 42);
    clearings.slice(0, 4).forEach(({ x, y }, i) => {
      // On the side where the clearing leaves room.
      for (const side of i % 2 ? [-1, 1] : [1, -1])
        for (let out = 3; out < 7; out++) {
          // Tries 3 to 6 nodes from the middle of the clearing, 192 to 384 pixels, on one side and
          // then on the other. If nothing fits, the clearing goes without.
          const at = { x: x + side * out * NODE, y: y - 20 };
          if (!this.fits(at.x, at.y, 30, 40)) continue;
          if (i % 2) lamp(at.x, at.y);
          else this.addPillar(at, stone);
          return;
        }
    });
  }

  private addPillar({ x, y }: Spot, stone: string): void {
    // Chosen here and not in draw, so that each drawing gets the same height and seed.
    const height = 34 + this.next() * 44;
    const seed = Math.floor(this.next() * 1e6);
    this.add(34, {
      x,
      y,
      reach: [34, height + 20, 60, 20],
      solid: [24, height * 0.6],
      draw: (ctx) => drawPillar(ctx, x, y, height, seed, this.theme.lip, stone),
    });
  }

  /** Woods at the rim of the map, groves and boulders within. */
  addNature(): void {
    const { cols, rows } = this.layout;
    const { next, theme } = this;
    for (let row = 1; row <= rows; row++)
      for (let col = 0; col < cols; col++) {
        const rim = Math.min(col, cols - 1 - col, row - 1, rows - row) < 2;
        // The numbers of a cell are all drawn before anything is decided, so a refused place does
        // not shift the sequence for the cells after it.
        const x = Math.round((col + 0.2 + next() * 0.6) * NODE);
        const y = Math.round((row - 0.1 - next() * 0.5) * NODE);
        const [kind, seed] = [next(), Math.floor(next() * 1e6)];
        const colour = theme.trees[next() < 0.55 ? 0 : 1];
        const flower = next() < 0.5 ? theme.flowers[0] : undefined;
        const size = 44 + next() * 18;
        // A kind of 0.6 means a tree at the rim but a bush further in. From 0.9 on the cell stays
        // empty, as it does when a tree finds no room.
        if (kind < (rim ? 0.8 : 0.42)) {
          if (this.fits(x, y, size * 0.86, size * 2.3))
            this.add(size * 0.86, {
              x,
              y,
              reach: [size * 1.35, size * 2.75, size * 1.75, size * 0.5],
              solid: [size * 0.5, size * 1.7],
              draw: (ctx) => drawTree(ctx, x, y, size, colour, seed),
            });
        } else if (kind < 0.9) {
          const small = size * 0.55;
          if (!this.fits(x, y, small, small)) continue;
          const isRock = kind > 0.72;
          this.add(small, {
            x,
            y,
            reach: [small * 1.6, small * 1.7, small * 1.7, small * 0.6],
            solid: isRock ? [small * 0.7, small * 0.5] : undefined,
            draw: isRock
              ? (ctx) =>
                  drawRock(ctx, x, y, small * 0.8, seed, theme.lip, mix('#a9a3b8', theme.ground[0], 0.25))
              : (ctx) => drawBush(ctx, x, y, small, colour, seed, flower),
          });
        }
      }
  }
}

const planted = new Map<number, readonly Scenery[]>();

/** Everything that stands on a map, from back to front. */
export function sceneryOf(layout: Layout, theme: Theme): readonly Scenery[] {
  // The id is the whole key, so a map must come with the same theme each time: the first one
  // decides the colours.
  let all = planted.get(layout.mapId);
  if (!all) {
    const planter = new Planter(layout, theme);
    planter.addLandmarks();
    planter.addNature();
    const { x, y } = layout.court;
    const court: Scenery = {
      x,
      y: -1e6,
      reach: [240, 0, 240, 0],
      draw: (ctx) => drawCourt(ctx, x, y, layout.mapId, theme.path[1]),
    };
    // The court goes first, and its y of -1e6 keeps it at the back under any later sort by y too;
    // its draw uses the real y.
    all = [court, ...planter.placed.sort((a, b) => a.y - b.y)];
    planted.set(layout.mapId, all);
  }
  return all;
}
