import type { MapNode, MapVO } from '../map/MapVO.ts';
import type { Spot } from './DirUtil.ts';

/** Remembers which node each unit is on its way to, so that a crowd doesn't end on one spot. */
export class OccupyUtil {
  private static readonly takers = new WeakMap<MapNode, object>();
  private static readonly taken = new WeakMap<object, MapNode>();

  /** The unit's new path ends here; it gives up its last place. */
  static updateNextOccupy(unit: object, end: Spot, map: MapVO | null): void {
    this.release(unit);
    const node = map?.nodeUnder(end.x, end.y);
    if (!node) return;
    this.takers.set(node, unit);
    this.taken.set(unit, node);
  }

  static release(unit: object): void {
    const node = this.taken.get(unit);
    if (node && this.takers.get(node) === unit) this.takers.delete(node);
    this.taken.delete(unit);
  }

  /** Whether somebody else has this place. */
  static isTaken(node: MapNode, unit: object): boolean {
    return (this.takers.get(node) ?? unit) !== unit;
  }
}
