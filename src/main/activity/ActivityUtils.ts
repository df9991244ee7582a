import type { List } from '#engine';
import { lanTxt } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { priceText } from '#core/pay/offers';
import { rechargeModel } from '#core/pay/RechargeModel';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { config, tableOf } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { activityModel } from './ActivityModel.ts';
import type { ActivityKey } from './ActivityType.ts';
import {
  convertLvlStr,
  convertRecharge,
  getOpenRankValueStr,
  getRechargeProgressStr,
  getRechargeStr,
} from './amounts.ts';
import { checkMoney } from './checkers/shopCheckers.ts';
import { halls, hallTraits } from './hall/halls.ts';
import type { DataActivity } from './records/DataActivity.ts';

const visibleOf = (...types: ActivityKey[]): DataActivity[] =>
  types.flatMap((type) => activityModel.findVisibleDataByType(type) ?? []);

/** Opens halls, begins payments and formats amounts, for activities and for the features that link to them. */
export class ActivityUtils {
  static convertLvlStr = convertLvlStr;
  static convertRecharge = convertRecharge;
  static getRechargeStr = getRechargeStr;
  static getRechargeProgressStr = getRechargeProgressStr;
  static getOpenRankValueStr = getOpenRankValueStr;
  static getRealCashExtByRechargeId = priceText;
  static checkMoney = checkMoney;

  // ---- halls ----

  /** Opens a module's hall on the first activity of a type, whose panel gets `extra`. Does nothing without a hall. */
  static linkActivity(moduleId: number, type?: ActivityKey | '', extra?: unknown, tab?: number): void {
    const hall = halls.get(moduleId);
    if (!hall) return;
    const params = hallTraits(moduleId).takesTab ? [moduleId, type, extra, tab] : [moduleId, type, extra];
    ui.show<Component>(hall, { params });
  }
  /** Opens the activity in its hall, or shows why the hall is locked. */
  static linkToActivityByData({ moduleId, activityType }: DataActivity, linkId?: number): void {
    if (ModuleOpenUtil.checkModuleOpenById(moduleId, true)) this.linkActivity(moduleId, activityType, linkId);
  }
  static linkToRechargeActivity(): void {
    const [activity] = visibleOf('ManyCharge', 'leichongfanli', 'dayleichong');
    if (activity) this.linkToActivityByData(activity);
    else ui.showMsg(lanTxt.k_127, lanTxt.k_562);
  }

  /** The activity that rewards fights against world bosses. */
  static OpenBossData(): DataActivity | undefined {
    return activityModel.findVisibleDataByType('openBoss');
  }

  static getPanelTitleSource(moduleId: number): string {
    return hallTraits(moduleId).title;
  }
  static getPanelBgFrameSource(moduleId: number): string {
    return hallTraits(moduleId).frame;
  }
  static getActivityModuleName(moduleId: number): string {
    return config.menu?.get(moduleId)?.name ?? '';
  }

  /** The limited shop that other screens advertise: one with goods left, if there is one. */
  static getLimitShop(): DataActivity | undefined {
    const shops = visibleOf('cheapShop', 'InitialShop');
    return shops.find(({ isComplete }) => !isComplete) ?? shops[0];
  }

  // ---- money ----

  /** Begins to pay for a row or an activity, unless `endTime` has passed. The server's next list brings the goods. */
  static callRechargePay(orderId: number, source: number, id: number, endTime?: number): void {
    void rechargeModel.rechargeEnter(rechargeModel.getRechargeCfgByOrderId(orderId), source, id, endTime);
  }
  static getRealCashExtStr(amount: number): string {
    return RechargeUtil.getCashExt(amount);
  }

  // ---- panels ----

  /** Fills a list and scrolls to its start, unless `keepScroll` is set. "H" means a list that scrolls sideways. */
  static setListArr<T>(list: List<T>, items: readonly T[], keepScroll = false, direction?: 'H'): void {
    list.setDataArr(items);
    if (!keepScroll) list[direction ? 'scrollH' : 'scrollV'] = 0;
  }

  static getSkillCfgById(id: number, level: number): { skill: SkillRow; isPassive: boolean } | undefined {
    const skill = skillFacts.row(id, level);
    return skill && { skill, isPassive: tableOf('passiveskill')?.get(skill.id) === (skill as unknown) };
  }
}
