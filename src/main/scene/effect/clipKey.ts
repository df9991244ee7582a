import { ResNameUtil } from '#core/items/ResNameUtil';
import { DirUtil } from '../move/DirUtil.ts';

/** The mark of an animation that has a sheet for each direction. */
const DIRECTED = 8;

/**
 * The animation of an effect resource: skills are numbers and have sheets, all others are known by their name. `facing`
 * chooses the sheet where there is one for each direction.
 */
export function keyOf(data: string, dir = 0, facing = 0): string {
  const sheet = dir === DIRECTED ? DirUtil.getFiveDir(facing) : dir;
  return Number.isFinite(Number(data)) ? ResNameUtil.getSkillActUrl(data, sheet) : data;
}
export const isDirected = (dir?: number): boolean => dir === DIRECTED;
