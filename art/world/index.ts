import { makeClip, type Clip } from './clip.ts';
import { planEffectClip } from './effect/keys.ts';
import { figureHeight, planFigure } from './figures.ts';
import { readPath } from './resource.ts';

export type { Clip, ClipFile } from './clip.ts';
export { LARGE_FROM, RESOURCE_RANGES } from './resource.ts';

/** The frame animation for a path such as "avatarres/<folder>/<key>". Every plausible key gives a suitable one. */
export function drawClip(path: string): Clip {
  const name = readPath(path);
  return makeClip(name.is === 'figure' ? planFigure(name) : planEffectClip(name));
}

/** The pixels from the feet to the top of a body resource. */
export function bodyHeight(resource: number | string): number {
  const name = readPath(`body/${resource}_stand_4`);
  return name.is === 'figure' ? figureHeight(name) : 0;
}

export { drawMapOverview, drawMapTile, mapGrid, mapPoints } from './field/map.ts';
export type { MapGrid, MapId, MapPoints } from './field/map.ts';
