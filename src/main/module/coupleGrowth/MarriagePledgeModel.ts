import { Module } from '#core/jumps/modules';
import { AppConfig, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { MARRIAGE_CHANGED, MARRIAGE_ENDED } from '#module/marriage/events';
import { wedModel, WedRed } from '#module/marriage/WedModel';
import { PLEDGES_CHANGED } from './events.ts';
import { type PledgeLevelRow, vowSkillLevel } from './tables.ts';

/** The red dot of a single vow; its parameter is the vow's id. */
export const PLEDGE_RED = 366;
/** Vows that are hidden while a store reviews the game. */
const HIDDEN_IN_REVIEW: readonly number[] = [3, 4];

/** The vows of the couple. */
export class MarriagePledgeModel extends BaseModel {
  private levels = new Map<number, number>();

  override bindRedCheck(): void {
    const changes = [PLEDGES_CHANGED, MARRIAGE_CHANGED, MARRIAGE_ENDED] as const;
    const items = [ITEMS_CHANGED, 'marriagePledgeLevel.cost'] as const;
    redMgr.bindCheck(PLEDGE_RED, [...changes, items], (id?: number) => !!id && this.checkSingleRed(id));
    redMgr.bindCheck(WedRed.vows, [...changes, items], () =>
      this.shownPledgeIds().some((id) => this.checkSingleRed(id)),
    );
  }

  allPledgeIds(): number[] {
    return config.marriagePledge.list.map(({ id }) => id);
  }
  shownPledgeIds(): number[] {
    return this.allPledgeIds().filter((id) => !AppConfig.iosHide || !HIDDEN_IN_REVIEW.includes(id));
  }

  /** The level of a vow; 0 before its activation. */
  getLvlByPledgeId(id: number): number {
    return this.levels.get(id) ?? 0;
  }
  /** The row for a vow's present level; before its activation, the row for level 1. */
  getPledgeCfgById(id: number): PledgeLevelRow | undefined {
    return this.rowAt(id, Math.max(1, this.getLvlByPledgeId(id)));
  }
  /** The row for a vow's next level; `undefined` at the highest level. */
  getNxtPledgeCfgById(id: number): PledgeLevelRow | undefined {
    return this.rowAt(id, this.getLvlByPledgeId(id) + 1);
  }
  private rowAt(id: number, level: number): PledgeLevelRow | undefined {
    const rows = config.marriagePledgeLevel.getCfgListByProp('pledgeId', id) ?? [];
    return rows.find(({ levels: [first, last] }) => first <= level && level <= last);
  }
  /** The cost of the next level; empty at the highest level. */
  nextCostOf(id: number): KVData<number, number>[] {
    const PLEDGE_LV = this.getLvlByPledgeId(id) + 1;
    return ComUtil.convertFormulaKVData(this.getNxtPledgeCfgById(id)?.cost, { PLEDGE_LV });
  }

  /** Whether the player can upgrade the vow. */
  checkSingleRed(id: number): boolean {
    if (!wedModel.holdWedding || !ModuleOpenUtil.checkModuleOpenById(Module.vows)) return false;
    const cost = this.nextCostOf(id);
    return cost.length > 0 && ComUtil.checkItemIsEnough(cost, false);
  }
  /** Whether one of the shown vows from `first` to `last` can be upgraded. */
  getBtnArrowRed(first: number, last: number): boolean {
    return this.shownPledgeIds()
      .slice(Math.max(0, first), last + 1)
      .some((id) => this.checkSingleRed(id));
  }

  /** The level of a vow's skill. Slots count from 1. */
  getSkillLvl(id: number, slot: number): number {
    return vowSkillLevel(config.marriagePledge.get(id), this.getLvlByPledgeId(id), slot);
  }

  /** The combat power that all vows add. Without a marriage they add none. */
  getTotalFight(): number {
    if (!wedModel.holdWedding) return 0;
    const powers = this.allPledgeIds().map((id) => {
      const PLEDGE_LV = this.getLvlByPledgeId(id);
      return PLEDGE_LV ? PropUtil.getCombat(this.rowAt(id, PLEDGE_LV)?.addParam, { PLEDGE_LV }) : 0;
    });
    return powers.reduce((sum, power) => sum + power, 0);
  }

  n_8572({ pledges }: Msg<8572>): void {
    this.levels = new Map(pledges?.map(({ id, level }) => [id, level]));
    observer.post(PLEDGES_CHANGED);
  }
}

export const marriagePledgeModel = new MarriagePledgeModel();
