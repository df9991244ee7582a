import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { equipModel, EquipPosList, RED_SET } from '#core/items/EquipModel';
import { EQUIP_CHANGED, LEVEL_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { userModel } from '#core/player/UserModel';
import { CLONE_CHANGED, cloneModel, CLONES } from './CloneModel.ts';

/** Something better than what is worn lies in the bag. */
export const WEAR_RED = 381;

/** The type of the character itself; from 1 on these are his clones. */
export const HERO = 0;

/** What the character and his clones wear, and what they could wear instead. */
export class RoleModel extends BaseModel {
  override bindRedCheck(): void {
    redMgr.bindCheck(WEAR_RED, [EQUIP_CHANGED, LEVEL_CHANGED, CLONE_CHANGED], () =>
      [HERO, ...CLONES].some((type) => this.getWearEquipRedByType(type)),
    );
  }

  /** What the character shows (type 0), or a clone wears (1 to 3), by part. */
  getEquipsByType(type: number): Record<number, PlayerEquipInfo> {
    return type ? cloneModel.equipsOf(type) : equipModel.showMyEquips;
  }
  getCloneCombatByType(type: number): number {
    return type ? cloneModel.combatOf(type) : userModel.combat;
  }

  /** The best piece in the bag that beats what this part wears, and that the level allows. Clones have no red set. */
  betterPiece(type: number, pos: number, red = false): EquipBoxInfo | undefined {
    if (type && red) return undefined;
    const worn = (red ? equipModel.myRedEquips : type ? cloneModel.equipsOf(type) : equipModel.myEquips)[pos];
    const cap = type ? cloneModel.capOf(type) : userModel.totalLvl;
    let best: EquipBoxInfo | undefined;
    let score = worn?.equipId ? worn.score : -1;
    for (const piece of equipModel.equips) {
      const row = config.equip.get(piece.equipId);
      if (row?.pos !== pos || row.quality >= RED_SET !== red || piece.score <= score) continue;
      if (equipModel.getWearLvl(row) > cap) continue;
      best = piece;
      score = piece.score;
    }
    return best;
  }

  /** Whether this part could wear something better; without a part, whether any could. */
  getWearEquipRedByType(type: number, pos?: number): boolean {
    const parts = pos === undefined ? EquipPosList : [pos];
    return parts.some((part) => this.betterPiece(type, part) ?? this.betterPiece(type, part, true));
  }
}

export const roleModel = new RoleModel();
