import type { GroundName } from '#art/choices';
import { clamp } from '#art/kit/curve';
import { hashText, random } from '#art/kit/random';
import { LetterMap, PLANS, type Letter, type Spot } from './plans.ts';
import { landOf, THEMES, type Theme } from './themes.ts';

export type { Letter, Spot };
export const NODE = 64;

/**
 * The resource of a map: a number, which stands for one of the six lands, or a ground with a number, such as
 * "lair-601".
 */
export type MapId = number | string;

/** A map with one letter for each square. Everything else about it follows from them. Spots are in pixels. */
export interface Layout {
  readonly mapId: number;
  readonly theme: Theme;
  readonly cols: number;
  readonly rows: number;
  readonly letters: readonly Letter[];
  /** Clearings along the road, from the entrance to the court. */
  readonly clearings: readonly Spot[];
  readonly court: Spot;
  readonly gate: Spot;
}

export const letterAt = ({ cols, rows, letters }: Layout, col: number, row: number): Letter =>
  letters[clamp(row, 0, rows - 1) * cols + clamp(col, 0, cols - 1)]!;

const layouts = new Map<string, Layout>();

export function layoutOf(res: MapId): Layout {
  const name = String(res);
  let layout = layouts.get(name);
  if (!layout) {
    const [, ground = '', digits] = /^(?:(\w+)-)?(\d+)$/.exec(name) ?? [];
    const mapId = digits ? Number(digits) : hashText(name) % 1e6;
    layout = plan(mapId, THEMES[Object.hasOwn(THEMES, ground) ? (ground as GroundName) : landOf(mapId)]);
    layouts.set(name, layout);
  }
  return layout;
}

function plan(mapId: number, theme: Theme): Layout {
  const { size, lay } = PLANS[theme.plan ?? 'road'];
  const map = new LetterMap(size[0], size[1]);
  const stops = lay(map, random(mapId * 2654435 + 17));
  const inPixels = ({ x, y }: Spot): Spot => ({ x: Math.round(x * NODE), y: Math.round(y * NODE) });
  const court = stops[4]!;
  return {
    mapId,
    theme,
    cols: map.cols,
    rows: map.rows,
    letters: map.letters,
    clearings: stops.map(inPixels),
    court: inPixels(court),
    gate: inPixels({ x: court.x, y: court.y - 3.4 }),
  };
}
