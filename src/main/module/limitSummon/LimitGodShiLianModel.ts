import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { lanTxt, fill, observer, purchase } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import {
  LIMIT_SUMMON_CHANGED,
  LIMIT_TRIAL_CHANGED,
  TRIAL_LINE_UP_CHANGED,
  TRIAL_TEAM_SET,
} from './events.ts';
import { LIMIT_RED, newLimitCallModel } from './NewLimitCallModel.ts';
import { bonusTypeOf, LimitCommon, type LimitWishRow, TEAM } from './tables.ts';

/** A goddess in the trial's team; a row of the table `goddess` fits, too. */
export interface TrialGoddess {
  readonly id: number;
  readonly godType: number;
}

/** The trial against the featured goddess, and who goes into it. */
export class LimitGodShiLianModel extends BaseModel {
  /** In the order in which they were chosen. */
  fightGodInfo: TrialGoddess[] = [];

  override bindRedCheck(): void {
    const triggers = [LIMIT_SUMMON_CHANGED, LIMIT_TRIAL_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(LIMIT_RED.trial, triggers, this.getRedByAll, this);
  }
  /** True while the first challenge of the day hasn't been made. */
  getRedByAll(): boolean {
    if (!config.menu?.get(Module.limitedTrial)) return false;
    const isOpen =
      ModuleOpenUtil.checkModuleOpenById(Module.limitedTrial) && newLimitCallModel.checkRunning();
    return isOpen && !!newLimitCallModel.tuijieActivity && !this.getCurNumByActId();
  }

  /** The wish whose goddess is the boss. */
  get boss(): LimitWishRow | undefined {
    return config.LimitSummonActivity?.get(newLimitCallModel.tuijieActivity);
  }

  // ---- the team ----

  changeGodFightState(goddess: TrialGoddess, add: boolean): void {
    const { fightGodInfo: team } = this;
    const at = team.findIndex(({ id }) => id === goddess.id);
    if (add) team.push(goddess);
    else if (at >= 0) team.splice(at, 1);
    observer.post(TRIAL_LINE_UP_CHANGED);
  }
  /** Fills an empty team with the goddesses who go with the hero. */
  takeTeam(): void {
    if (this.fightGodInfo.length) return;
    this.fightGodInfo = goddessModel
      .getFightGodess()
      .flatMap((slot) => config.goddess.get(slot?.godId) ?? [])
      .slice(0, TEAM);
    observer.post(TRIAL_TEAM_SET);
  }
  forgetTeam(): void {
    this.fightGodInfo = [];
  }
  getGodOutComposeType(): number {
    return bonusTypeOf(this.fightGodInfo.map(({ godType }) => godType));
  }

  // ---- challenges ----

  /** The total damage that the player has dealt in this event. */
  getFightScore(): number {
    return newLimitCallModel.totalHurt;
  }
  /** How many challenges the player has made today. */
  getCurNumByActId(): number {
    return newLimitCallModel.challengeTimes;
  }
  /** What the next challenge costs. */
  getPriceByCount(): number {
    const prices = common(LimitCommon.prices).split(',').map(Number);
    return prices[Math.min(this.getCurNumByActId(), prices.length - 1)]!;
  }

  /** Returns false if the player can't challenge yet or doesn't want to pay. */
  async challenge(): Promise<boolean> {
    const price = this.getPriceByCount();
    if (!newLimitCallModel.checkInTime()) return false;
    if (!this.fightGodInfo.length) {
      ui.showMsg(lanTxt.k_325);
      return false;
    }
    if (price > 0) {
      if (!ComUtil.checkItemIsEnough(Currency.diamond, price)) return false;
      if (!(await ui.ask(fill(lanTxt.k_464, price, lanTxt.limitTrialOnce)))) return false;
      // The event may have ended while the question was open.
      if (!newLimitCallModel.checkInTime()) return false;
    }
    return purchase(1206).c_10710(this.fightGodInfo.map(({ id }) => id));
  }
}

export const limitGodslModel = new LimitGodShiLianModel();
