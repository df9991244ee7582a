import type { Spot } from './DirUtil.ts';

/** Least pixels between the places of two units: any nearer, their figures would overlap. */
const ROOM = 76;

/** Remembers where each unit stands or is on its way to, so that a crowd doesn't end on one spot. */
export class OccupyUtil {
  private static readonly ends = new Map<object, Spot>();

  /** The unit will stand there; it gives up its last place. */
  static updateNextOccupy(unit: object, end: Spot): void {
    this.ends.set(unit, { x: end.x, y: end.y });
  }
  static release(unit: object): void {
    this.ends.delete(unit);
  }

  /** Whether somebody else has this place. */
  static isTaken({ x, y }: Spot, unit: object): boolean {
    for (const [other, end] of this.ends) {
      if (other !== unit && Math.hypot(end.x - x, end.y - y) < ROOM) return true;
    }
    return false;
  }
}
