import type { Context } from '#art/kit/cel';
import { mix } from '#art/kit/colour';
import { Pen } from '#art/kit/pen';
import { sketchOf, type Standing } from '#art/places/stage';
import { random, type Random } from '#art/kit/random';
import { drawGate } from './gate.ts';
import { HOMESTEAD } from './homestead.ts';
import { letterAt, NODE, type Layout, type Spot } from './layout.ts';
import { drawBush, drawTree } from './plants.ts';
import { drawCourt, drawLamp, drawPillar, drawRock, STONE } from './stones.ts';
import type { Theme } from './themes.ts';

/** Something that stands on the map. x and y are the position of its foot. */
export interface Scenery extends Spot {
  /** How far its picture reaches from the foot. */
  reach: readonly [left: number, up: number, right: number, down: number];
  /** The area that units can't enter: to both sides, and upwards, where the thing would hide them. */
  solid?: readonly [aside: number, up: number];
  draw(ctx: Context): void;
}

/** A prop or a building. `half` is half its width in the drawing. */
const standing = (name: Standing, { x, y }: Spot, scale: number, half: number): Scenery => ({
  x,
  y,
  reach: [(half + 80) * scale, 220 * scale, (half + 80) * scale, 50 * scale],
  draw: (ctx) => new Pen(ctx).at(x, y, scale, sketchOf(name)),
});

/** Buildings are larger on maps than on screens. */
const BUILDING = { scale: 1.45, half: 100 };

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

  /** Whether something of this size has room: beside the road, out of the water, and without hiding either. */
  private fits(x: number, y: number, room: number, tall: number): boolean {
    const [col, row] = [Math.floor(x / NODE), Math.floor(y / NODE)];
    for (let r = row - Math.ceil(tall / NODE); r <= row; r++)
      for (let c = col - 1; c <= col + 1; c++) {
        const letter = letterAt(this.layout, c, r);
        if (letter === 'p' || (letter === 'w' && r >= row - 1)) return false;
      }
    return this.rooms.every((other) => Math.hypot(other.x - x, (other.y - y) * 1.4) > other.room + room);
  }

  private add(room: number, item: Scenery): void {
    this.rooms.push({ x: item.x, y: item.y, room });
    this.placed.push(item);
  }

  /** Adds the gate at the end of the road, behind the court, with two lamps in front of it. */
  addLandmarks(): void {
    const { gate, clearings } = this.layout;
    const { landmark, posts } = this.theme;
    const arch: Scenery = {
      ...gate,
      reach: [200, 250, 220, 40],
      draw: (ctx) => drawGate(ctx, gate.x, gate.y, 0.98),
    };
    this.add(170, { ...(landmark ? standing(landmark, gate, 1.7, BUILDING.half) : arch), solid: [170, 220] });
    const stone = mix(STONE, this.theme.ground[1], 0.15);
    const lamp = (x: number, y: number) =>
      this.add(30, {
        x,
        y,
        reach: [55, 105, 60, 20],
        solid: [20, 40],
        draw: (ctx) => drawLamp(ctx, x, y, 1, stone),
        ...(posts && standing(posts, { x, y }, 1, 20)),
      });
    for (const side of [-1, 1]) lamp(gate.x + side * 118, gate.y + 42);
    clearings.slice(0, 4).forEach(({ x, y }, i) => {
      // On the side where the clearing leaves room.
      for (const side of i % 2 ? [-1, 1] : [1, -1])
        for (let out = 3; out < 7; out++) {
          const at = { x: x + side * out * NODE, y: y - 20 };
          if (!this.fits(at.x, at.y, 30, 40)) continue;
          if (i % 2 || posts) lamp(at.x, at.y);
          else this.addPillar(at, stone);
          return;
        }
    });
  }

  /** Adds the couple's house, and keeps its garden free for what the couple puts there. */
  addHomestead(): void {
    this.add(0, HOMESTEAD);
    for (const x of [800, 1100, 1400, 1700]) this.rooms.push({ x, y: 400, room: 230 });
    for (const x of [1200, 1600, 1950]) this.rooms.push({ x, y: 1360, room: 380 });
    this.rooms.push({ x: 1640, y: 1750, room: 250 }, { x: 2290, y: 1430, room: 200 });
  }

  /** Adds buildings where a path leads past their door or their side. */
  addBuildings(names: readonly Standing[]): void {
    const { cols, rows } = this.layout;
    let count = 0;
    for (let row = 4; row < rows; row++)
      for (let col = 2; col < cols - 2; col++) {
        const at = { x: (col + 0.5) * NODE, y: (row + 0.7) * NODE };
        const isByWay = [
          [0, 1],
          [3, 0],
          [-3, 0],
        ].some(([dx, dy]) => letterAt(this.layout, col + dx!, row + dy!) === 'p');
        // The buildings of a town are close together. Camps and forts are far apart.
        const room = names.length > 2 ? 150 : 520;
        if (!isByWay || ![-NODE, NODE].every((dx) => this.fits(at.x + dx, at.y, room - NODE, 160))) continue;
        if (!this.fits(at.x, at.y, room, 160)) continue;
        const name = names[count++ % names.length]!;
        this.add(150, { ...standing(name, at, BUILDING.scale, BUILDING.half), solid: [110, 150] });
      }
  }

  /** Fills everything that isn't a lane with hedges. */
  addHedges(): void {
    const { cols, rows, gate } = this.layout;
    for (let row = 0; row < rows; row++)
      for (let col = 0; col < cols; col++) {
        const at = { x: (col + 0.5) * NODE, y: (row + 0.92) * NODE };
        const isBehindGate = Math.abs(at.x - gate.x) < 200 && at.y > gate.y - 100 && at.y < gate.y + 130;
        if (letterAt(this.layout, col, row) === 'g' && !isBehindGate)
          this.add(0, { ...standing('hedge', at, 0.95, 42), solid: [0, 0] });
      }
  }

  private addPillar({ x, y }: Spot, stone: string): void {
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

  /** Adds woods at the edge of the map, and groups of trees and rocks inside. */
  addNature(): void {
    const { cols, rows } = this.layout;
    const { next, theme } = this;
    for (let row = 1; row <= rows; row++)
      for (let col = 0; col < cols; col++) {
        const rim = Math.min(col, cols - 1 - col, row - 1, rows - row) < 2;
        const x = Math.round((col + 0.2 + next() * 0.6) * NODE);
        const y = Math.round((row - 0.1 - next() * 0.5) * NODE);
        const [kind, seed] = [next(), Math.floor(next() * 1e6)];
        const colour = theme.trees[next() < 0.55 ? 0 : 1];
        const flower = next() < 0.5 ? theme.flowers[0] : undefined;
        const size = 44 + next() * 18;
        if (kind < (rim ? 0.8 : 0.42)) {
          if (this.fits(x, y, size * 0.86, size * 2.3))
            this.add(size * 0.86, {
              x,
              y,
              reach: [size * 1.35, size * 2.75, size * 1.75, size * 0.5],
              solid: [size * 0.5, size * 1.7],
              draw: (ctx) => drawTree(ctx, x, y, size, colour, seed),
              ...(theme.tall && standing(theme.tall[seed % theme.tall.length]!, { x, y }, size / 50, 50)),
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
            ...(theme.low && standing(theme.low[seed % theme.low.length]!, { x, y }, size / 70, 40)),
          });
        }
      }
  }
}

const planted = new Map<Layout, readonly Scenery[]>();

/** Everything that stands on a map, from back to front. */
export function sceneryOf(layout: Layout, theme: Theme): readonly Scenery[] {
  let all = planted.get(layout);
  if (!all) {
    const planter = new Planter(layout, theme);
    if (theme.plan === 'house') planter.addHomestead();
    else planter.addLandmarks();
    if (theme.buildings) planter.addBuildings(theme.buildings);
    if (theme.plan === 'maze') planter.addHedges();
    else planter.addNature();
    const { x, y } = layout.court;
    const court: Scenery = {
      x,
      y: -1e6,
      reach: [240, 0, 240, 0],
      draw: (ctx) => drawCourt(ctx, x, y, layout.mapId, theme.path[1]),
    };
    all = [court, ...planter.placed.sort((a, b) => a.y - b.y)];
    planted.set(layout, all);
  }
  return all;
}
