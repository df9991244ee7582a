import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { GODDESS_ADDED, GODDESS_STAR, GODDESSES_RECEIVED } from './events.ts';
import { goddessModel } from './GoddessModel.ts';
import type { GoddessMaterialRow, GoddessStarRow } from './tables.ts';

export const STAR_RED = 30;

/** What stars take, and what they allow. */
export class GoddessStarModel extends BaseModel {
  /** The last point of the star chart that is lit, 0 before the first. */
  startLightId = 0;

  override bindRedCheck(): void {
    redMgr.bindCheck(
      STAR_RED,
      [
        GODDESSES_RECEIVED,
        GODDESS_ADDED,
        GODDESS_STAR,
        CURRENCY_CHANGED,
        [ITEMS_CHANGED, 'goddessStar.cost'],
      ],
      this.checkOneGodCanStarUp,
      this,
    );
  }

  getStar(goddessId: number, star: number): GoddessStarRow | undefined {
    return config.goddessStar?.getCfgByProp(['goddessId', 'star'], [goddessId, star]);
  }
  /** The highest level that a goddess can reach with her stars. */
  getMaxLevel(goddessId: number, star: number): number {
    const highest = star
      ? this.getStar(goddessId, star)?.levelUp
      : config.goddess.get(goddessId)?.levelHighest;
    return highest ?? 0;
  }

  checkOneGodCanStarUp(goddessId: number): boolean {
    const record = goddessModel.getGoddessByID(goddessId);
    const next = record && this.getStar(goddessId, record.star + 1);
    return !!next && itemModel.getCountById(next.cost[0]?.key ?? 0) >= next.number;
  }

  /** The stars of all goddesses, or of those with one part in fights. */
  getAllStartNum(kind?: number): number {
    return goddessModel
      .getAllGoddess()
      .filter(({ configId }) => !kind || config.goddess.get(configId)?.godType === kind)
      .reduce((sum, { star }) => sum + star, 0);
  }

  godMaterialTagInclude({ tag }: GoddessMaterialRow, wanted: number | string): boolean {
    return String(tag ?? '')
      .split(',')
      .includes(String(wanted));
  }
}

export const goddessStarModel = new GoddessStarModel();
