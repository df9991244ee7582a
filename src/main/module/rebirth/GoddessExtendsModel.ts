import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import type { Pair } from '#core/tables/config';
import { goddessModel, type GoddessRecord } from '#module/goddess/GoddessModel';
import { goddessStarModel } from '#module/goddess/GoddessStarModel';
import { LEVEL_INHERITED } from './events.ts';
import { levelCosts, merged, wornPieces } from './refunds.ts';

/** The inheritance of levels: one goddess (the giver) passes her level on to another (the heiress). */
export class GoddessExtendsModel extends BaseModel {
  n_1445(): void {
    observer.post(LEVEL_INHERITED);
  }

  getGodLevelLimit({ configId, star }: GoddessRecord): number {
    return goddessStarModel.getMaxLevel(configId, star);
  }

  /** The level that the heiress would get; 0 if the player lacks one of the two. */
  getInheritedLevel(fromId: number, targetId: number): number {
    const [from, target] = [fromId, targetId].map((id) => goddessModel.getGoddessByID(id));
    return from && target ? Math.min(from.level, this.getGodLevelLimit(target)) : 0;
  }

  /**
   * What the player gets back: the cost of the heiress's old levels and of levels above her limit, and the pieces that
   * she wears.
   */
  getExtendsGiveItems(fromId: number, targetId: number): Pair[] {
    const [from, target] = [fromId, targetId].map((id) => goddessModel.getGoddessByID(id));
    if (!from || !target || from === target) return [];
    const levels = [...levelCosts(target.level), ...levelCosts(from.level, this.getGodLevelLimit(target))];
    return [...merged(levels), ...wornPieces(target)];
  }
}

export const goddessExtendsModel = new GoddessExtendsModel();
