import type { Context } from '#art/kit/cel';
import { mix } from '#art/kit/colour';
import { random, type Random } from '#art/kit/random';
import { Border, type View } from './borders.ts';
import { FLAT, drawPebble } from './stones.ts';
import type { Layout } from './layout.ts';
import { noise } from './noise.ts';
import { drawFlower, drawLily, drawReed, drawTuft } from './plants.ts';
import type { Theme } from './themes.ts';

const GRID = 21;
const STEP = 4;
/** How far a small plant can reach into the next tile. */
const REACH = 48;
const COURT_RADIUS = 240;

/**
 * Adds small plants and stones. What grows depends on the place: grass, flowers, pebbles on the road, lilies and reeds
 * in the water.
 */
export function drawScatter(ctx: Context, layout: Layout, theme: Theme, view: View): void {
  const around: View = {
    x: view.x - REACH,
    y: view.y - REACH,
    w: (view.w + REACH * 2) / STEP + 1,
    h: (view.h + REACH * 2) / STEP + 1,
    step: STEP,
  };
  const path = new Border(layout, 'p', around);
  const water = new Border(layout, 'w', around);
  const { court } = layout;
  for (let gy = Math.ceil(around.y / GRID); gy * GRID < view.y + view.h + REACH; gy++)
    for (let gx = Math.ceil(around.x / GRID); gx * GRID < view.x + view.w + REACH; gx++) {
      // The random numbers depend on the cell, so that both tiles at an edge draw the same plant.
      const next = random((gx * 73856093) ^ (gy * 19349663) ^ (layout.mapId * 83492791));
      const x = gx * GRID + (next() - 0.5) * 18;
      const y = gy * GRID + (next() - 0.5) * 18;
      const [i, j] = [Math.round((x - around.x) / STEP), Math.round((y - around.y) / STEP)];
      if (i < 0 || j < 0 || i >= around.w || j >= around.h) continue;
      if (Math.hypot(x - court.x, (y - court.y) / FLAT) < COURT_RADIUS) continue;
      const spot: Spot = { x, y, path: path.at(i, j), water: water.at(i, j), chance: next(), next };
      if (!theme.flowers.length) scatterOnBareGround(ctx, theme, spot);
      else if (spot.water > -0.04) scatterInWater(ctx, spot);
      else scatterOnLand(ctx, theme, spot);
    }
}

/** A place where something may grow. */
interface Spot {
  x: number;
  y: number;
  /** How far the place is inside the path; negative outside of it. */
  path: number;
  /** How far the place is inside the water; negative outside of it. */
  water: number;
  /** From 0 to 1. It decides whether anything grows here, and what. */
  chance: number;
  next: Random;
}

function scatterOnBareGround(ctx: Context, theme: Theme, { x, y, path, water, chance, next }: Spot): void {
  if (water < -0.06 && path < -0.03 && chance < 0.05)
    drawPebble(ctx, x, y, 2.5 + next() * 4, next, theme.lip);
}

function scatterInWater(ctx: Context, { x, y, water, chance, next }: Spot): void {
  if (water > 0.16 && chance < 0.03) drawLily(ctx, x, y, 9 + next() * 7, next() < 0.4);
  else if (water > 0 && water < 0.1 && chance < 0.14) drawReed(ctx, x, y, 30 + next() * 8, next);
}

function scatterOnLand(ctx: Context, theme: Theme, { x, y, path, chance, next }: Spot): void {
  const blades = [mix(theme.ground[0], '#2a3a5a', 0.22), theme.lip] as const;
  const drift = noise(x, y, 64, 41);
  const flower = theme.flowers[Math.floor(next() * theme.flowers.length)]!;
  if (path < -0.05) {
    if (chance < 0.26) drawTuft(ctx, x, y, 7 + next() * 5, blades, next);
    else if ((drift > 0.6 && chance < 0.62) || (drift < 0.36 && chance < 0.36))
      drawFlower(ctx, x, y, 7 + next() * 2, flower);
  } else if (path < 0.03) {
    if (chance < 0.4) drawTuft(ctx, x, y + 3, 8, blades, next);
  } else if (path > 0.05 && !theme.isPaved && chance < 0.08)
    drawPebble(ctx, x, y, 2.5 + next() * 4, next, mix(theme.path[2], '#9a94b0', 0.4));
}
