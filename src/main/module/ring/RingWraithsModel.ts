import { WHOLE } from '#core/tables/rates';
import { observer } from '#pub';
import type { RingWraithInfo } from '#protocol/ring';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { firstCost } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { WRAITHS_CHANGED } from './events.ts';
import { type RingWraithRow, wraithRow } from './tables.ts';

/** By how many parts of 10,000 the row raises the ring's attributes; undefined for a row without a bonus. */
export function bonusOf(row: RingWraithRow | undefined): number | undefined {
  const pair = firstCost(row?.exProp);
  return pair && Number(pair.value);
}

/** The four wraiths of each ring. */
export class RingWraithsModel extends BaseModel {
  infos: readonly RingWraithInfo[] = [];
  /** False from the request that raises a wraith until the ring's page has seen the answer. */
  isWraithsFirst = true;
  /** Set by `ringModel`, which imports this file. */
  ringLevel: (ringType: number) => number = () => 0;

  getActRingData(ringType: number, type: number): RingWraithInfo | undefined {
    return this.infos.find((info) => info.ringType === ringType && info.type === type);
  }
  levelOf(ringType: number, type: number): number {
    return this.getActRingData(ringType, type)?.level ?? 0;
  }

  /** The highest level that the ring allows, and the ring's level that the next one takes: 0 when there is none. */
  getMaxActLvl(ringType: number, type: number): { maxLvl: number; limt: number } {
    const rows = config.ringWraith.getCfgListByProp(['ring', 'type'], [ringType, type]) ?? [];
    const level = this.ringLevel(ringType);
    return {
      maxLvl: rows.findLast(({ limit }) => limit <= level)?.level ?? 0,
      limt: rows.find(({ limit }) => limit > level)?.limit ?? 0,
    };
  }

  /** What the wraiths add to their ring's attributes: 0.08 is 8 percent. */
  getSpecailNum(ringType: number): number {
    return this.rowsOf(ringType).reduce((sum, row) => sum + (bonusOf(row) ?? 0), 0) / WHOLE;
  }
  getRingWarithsFightNum(ringType: number): number {
    return this.rowsOf(ringType).reduce((sum, { prop }) => sum + PropUtil.getCombat(prop), 0);
  }
  private rowsOf(ringType: number): RingWraithRow[] {
    const own = this.infos.filter((info) => info.ringType === ringType);
    return own.flatMap(({ type, level }) => wraithRow(ringType, type, level) ?? []);
  }

  n_4612({ infos }: Msg<4612>): void {
    const risen = infos?.find(({ ringType, type, level }) => level > this.levelOf(ringType, type));
    this.infos = infos ?? [];
    observer.post(WRAITHS_CHANGED, risen);
  }
}

export const ringWraithsModel = new RingWraithsModel();
