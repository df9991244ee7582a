/*
 * Tells whether a goddess has anything to undo and lists what a reset returns, both computed from
 * her current record, and passes message 1443 on as an event.
 */
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import type { Pair } from '#core/tables/config';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GODDESS_REBORN } from './events.ts';
import { levelCosts, merged, starCosts, wornPieces } from './refunds.ts';

/** The reset of a goddess, and what the player gets back for it. */
export class GoddessResetModel extends BaseModel {
  n_1443(): void {
    observer.post(GODDESS_REBORN);
  }

  checkCanReset(godId: number): boolean {
    const god = goddessModel.getGoddessByID(godId);
    return !!god && (god.level > 1 || god.star > 0 || wornPieces(god).length > 0);
  }

  getResetGiveItems(godId: number): Pair[] {
    const god = goddessModel.getGoddessByID(godId);
    // Worn pieces stay out of `merged`, so two equal cards remain two entries.
    return god ? [...merged([...levelCosts(god.level), ...starCosts(god)]), ...wornPieces(god)] : [];
  }
}

export const goddessResetModel = new GoddessResetModel();
