import type { EquipBoxInfo } from '../../../protocol/equip.ts';
import { BaseModel } from '../../core/BaseModel.ts';
import { config } from '../../core/config.ts';
import { EQUIP_CHANGED, equipModel, EquipPosList, RED_SET } from '../../core/EquipModel.ts';
import { LEVEL_CHANGED } from '../../core/events.ts';
import { looks, type ShowStand } from '../../core/looks.ts';
import { redMgr } from '../../core/RedMgr.ts';
import { userModel } from '../../core/UserModel.ts';

/** Something better than what is worn lies in the bag. */
export const WEAR_RED = 78;

const WEAPON = 1;
const ARMOUR = 2;
/** How looks call a piece of equipment. */
const EQUIPMENT = 2;

/** What the character wears, and what it could wear instead. */
export class RoleModel extends BaseModel {
  constructor() {
    super();
    looks.ownStand = () => this.stand;
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(WEAR_RED, [EQUIP_CHANGED, LEVEL_CHANGED], () => this.canWear());
  }

  /** Weapon and armour are seen on the figure. */
  private get stand(): ShowStand {
    const { [WEAPON]: weapon, [ARMOUR]: armour } = equipModel.showMyEquips;
    return {
      weaponInfo: weapon?.equipId ? [EQUIPMENT, weapon.equipId] : null,
      clothInfo: armour?.equipId ? [EQUIPMENT, armour.equipId] : null,
    };
  }

  /** The best piece in the bag that beats what this part wears in its set, and that the level allows. */
  betterPiece(pos: number, red: boolean): EquipBoxInfo | undefined {
    const worn = (red ? equipModel.myRedEquips : equipModel.myEquips)[pos];
    let best: EquipBoxInfo | undefined;
    let score = worn?.equipId ? worn.score : -1;
    for (const piece of equipModel.equips) {
      const row = config.equip.get(piece.equipId);
      if (row?.pos !== pos || row.quality >= RED_SET !== red || piece.score <= score) continue;
      if (equipModel.getWearLvl(row) > userModel.totalLvl) continue;
      best = piece;
      score = piece.score;
    }
    return best;
  }

  /** Whether this part could wear something better; without a part, whether any could. */
  canWear(pos?: number): boolean {
    const parts = pos === undefined ? EquipPosList : [pos];
    return parts.some((part) => this.betterPiece(part, false) ?? this.betterPiece(part, true));
  }
}

export const roleModel = new RoleModel();
