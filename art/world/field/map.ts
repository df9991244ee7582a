import type { Canvas } from '@napi-rs/canvas';
import { newCanvas } from '#art/kit/canvas';
import type { View } from './borders.ts';
import { paintGround } from './ground.ts';
import { layoutOf, NODE, type MapId, type Spot } from './layout.ts';
import { sceneryOf, type Scenery } from './planting.ts';
import { drawScatter } from './scatter.ts';

const TILE = 512;
const OVERVIEW_STEP = 8;

export type { MapId };

function standsIn(view: View, { x, y, reach: [left, up, right, down] }: Scenery): boolean {
  const [x1, y1] = [view.x + view.w * view.step, view.y + view.h * view.step];
  return x + right > view.x && x - left < x1 && (y < -1e5 || (y + down > view.y && y - up < y1));
}

/** Draws any part of a map at any scale. Neighbouring parts fit together exactly. */
export function drawView(mapId: MapId, view: View, oversize: number): Canvas {
  const layout = layoutOf(mapId);
  const { theme } = layout;
  const picture = paintGround(layout, theme, view);
  // Like figures, scenery is drawn larger and then reduced. The ground has soft edges already.
  const over = newCanvas(view.w * oversize, view.h * oversize);
  over.scale(oversize / view.step, oversize / view.step);
  over.translate(-view.x, -view.y);
  const [court, ...standing] = sceneryOf(layout, theme);
  if (standsIn(view, court!)) court!.draw(over);
  if (view.step === 1) drawScatter(over, layout, theme, view);
  for (const item of standing) if (standsIn(view, item)) item.draw(over);
  const ctx = picture.getContext('2d');
  ctx.imageSmoothingQuality = 'low';
  ctx.drawImage(over.canvas, 0, 0, view.w, view.h);
  return picture;
}

/** A tile of 512 x 512 pixels. Columns and rows count from 0. */
export const drawMapTile = (mapId: MapId, col: number, row: number): Canvas =>
  drawView(mapId, { x: col * TILE, y: row * TILE, w: TILE, h: TILE, step: 1 }, 2);

/** The whole map at an eighth of its size. */
export function drawMapOverview(mapId: MapId): Canvas {
  const { cols, rows } = layoutOf(mapId);
  const [w, h] = [(cols * NODE) / OVERVIEW_STEP, (rows * NODE) / OVERVIEW_STEP];
  return drawView(mapId, { x: 0, y: 0, w, h, step: OVERVIEW_STEP }, 2);
}

export interface MapGrid {
  cols: number;
  rows: number;
  /** One value for each square of 64 pixels, row by row. */
  walkable: boolean[];
}

/** The squares on which units can walk: not in water, not in or behind scenery, and only where a path leads. */
export function mapGrid(mapId: MapId): MapGrid {
  const layout = layoutOf(mapId);
  const { cols, rows, letters, clearings } = layout;
  const open = letters.map((letter) => letter !== 'w');
  for (const { x, y, solid } of sceneryOf(layout, layout.theme)) {
    if (!solid) continue;
    const [aside, up] = solid;
    for (
      let row = Math.max(0, Math.floor((y - up) / NODE));
      row <= Math.min(rows - 1, Math.floor(y / NODE));
      row++
    )
      for (
        let col = Math.max(0, Math.floor((x - aside) / NODE));
        col <= (x + aside) / NODE && col < cols;
        col++
      )
        open[row * cols + col] = false;
  }
  const walkable = open.map(() => false);
  const start = clearings[0]!;
  const waiting = [Math.floor(start.y / NODE) * cols + Math.floor(start.x / NODE)];
  while (waiting.length) {
    const at = waiting.pop()!;
    const [col, row] = [at % cols, Math.floor(at / cols)];
    const inside = col > 0 && row > 0 && col < cols - 1 && row < rows - 1;
    if (!inside || !open[at] || walkable[at]) continue;
    walkable[at] = true;
    waiting.push(at - 1, at + 1, at - cols, at + cols);
  }
  return { cols, rows, walkable };
}

export interface MapPoints {
  /** Where the hero enters. */
  born: Spot;
  /** A clearing for each wave of monsters, in the order in which the road reaches them. */
  monsters: Spot[];
  boss: Spot;
  door: Spot;
}

/** The points of a map at which its picture leaves room. */
export function mapPoints(mapId: MapId): MapPoints {
  const { clearings, court, gate } = layoutOf(mapId);
  return {
    born: clearings[0]!,
    monsters: clearings.slice(1, 4),
    boss: court,
    door: { x: gate.x, y: gate.y + NODE },
  };
}
