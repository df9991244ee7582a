import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { HouseRed, HouseStyle } from './tables.ts';

const rowOf = (id: number) => config.marriageHome.get(id);

/** Pieces that the player has got, but hasn't looked at or placed yet. */
export class NewPieces {
  ids: number[] = [];
  /** The pieces that came last. */
  latest: readonly number[] = [];
  /** Whether a group has a new piece, so that its tab is marked. */
  groups: Record<number, boolean> = {};

  add(ids: readonly number[]): void {
    this.ids.push(...ids.filter((id) => !this.ids.includes(id)));
    this.latest = ids;
    this.markGroups();
  }
  /** Marks the groups of the pieces that came last. */
  markGroups(): void {
    for (const id of this.latest) {
      const row = rowOf(id);
      if (row) this.groups[row.styleId] = true;
    }
  }
  remove(id: number): void {
    if (!this.ids.includes(id)) return;
    this.ids = this.ids.filter((one) => one !== id);
    const group = rowOf(id)?.styleId;
    const isLast = !this.ids.some((one) => rowOf(one)?.styleId === group);
    if (group !== undefined && isLast) this.groups[group] = false;
    redMgr.resetRed(HouseRed.newPieces);
  }
  /** Whether a new piece of furniture waits. The red dot leads to the placement screen, which has no housekeepers. */
  get hasFurniture(): boolean {
    return this.ids.some((id) => rowOf(id)?.style === HouseStyle.furniture);
  }
}
