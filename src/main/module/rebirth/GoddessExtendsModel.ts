import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { config, type Pair } from '#core/tables/config';
import { goddessModel, type GoddessRecord } from '#module/goddess/GoddessModel';
import { LEVEL_INHERITED } from './events.ts';
import { levelCosts, merged, wornPieces } from './refunds.ts';

/** What comes back when one goddess passes her level on to another. */
export class GoddessExtendsModel extends BaseModel {
  n_1445(): void {
    observer.post(LEVEL_INHERITED);
  }

  getGodLevelLimit({ configId, star }: GoddessRecord): number {
    if (!star) return config.goddess.get(configId)?.levelHighest ?? 0;
    return config.goddessStar.getCfgByProp(['goddessId', 'star'], [configId, star])?.levelUp ?? 0;
  }

  /** The level that the heiress would have; 0 unless both are there. */
  getInheritedLevel(fromId: number, targetId: number): number {
    const [from, target] = [fromId, targetId].map((id) => goddessModel.getGoddessByID(id));
    return from && target ? Math.min(from.level, this.getGodLevelLimit(target)) : 0;
  }

  /** The heiress's own levels, those that she can't take over, and what she wears. */
  getExtendsGiveItems(fromId: number, targetId: number): Pair[] {
    const [from, target] = [fromId, targetId].map((id) => goddessModel.getGoddessByID(id));
    if (!from || !target || from === target) return [];
    const levels = [...levelCosts(target.level), ...levelCosts(from.level, this.getGodLevelLimit(target))];
    return [...merged(levels), ...wornPieces(target)];
  }
}

export const goddessExtendsModel = new GoddessExtendsModel();
