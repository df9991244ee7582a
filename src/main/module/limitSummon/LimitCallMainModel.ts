/*
 * Decides which tabs the hub of the limited summon has, with their icons, red dots and pages. All
 * tabs hang on the one question whether the event runs, so `getLimitBtns` gives either the tabs
 * that have a menu row or none at all. The view takes an empty list as the end of the event.
 */
import { Module } from '#core/jumps/modules';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { resolveClass } from '#core/views/classes';
import type { ViewClass } from '#core/views/ShowOpt';
import { LIMIT_RED, newLimitCallModel } from './NewLimitCallModel.ts';
import { LIMIT_MODULES } from './tables.ts';

export interface LimitTab {
  readonly icon: string;
  readonly moduleId: number;
  readonly titleModuleId: number;
  /** The wish whose goddess the page is about. */
  readonly id?: number;
}

const HUB_ICON = 'xxszh_btn_xszh_png';

/** The tabs of the limited summon. */
export class LimitCallMainModel extends BaseModel {
  readonly _tabBTnId: readonly number[] = LIMIT_MODULES;
  /**
   * Names instead of classes: `getPanelByType` resolves them when a page is needed, so this model
   * doesn't import the views.
   */
  readonly _tabListInfo: Readonly<Record<number, keyof ZevClasses>> = {
    [Module.limitedSummon]: 'NewLimitCallView',
    [Module.limitedTrial]: 'LimitGodShiLianView',
    [Module.limitedSummonPacks]: 'NewLimitZhuLiView',
    [Module.limitedSummonShop]: 'LimitShopView',
    [Module.limitedSummonDrops]: 'LimitCallDropView',
  };
  readonly pointKeys: Readonly<Record<number, number>> = {
    [Module.limitedSummon]: LIMIT_RED.summon,
    [Module.limitedTrial]: LIMIT_RED.trial,
    [Module.limitedPuzzle]: 398,
    [Module.limitedSummonPacks]: LIMIT_RED.packs,
  };

  getLimitBtns(): LimitTab[] {
    // An empty array drops the tab from the result, and the order of `_tabBTnId` stays.
    return this._tabBTnId.flatMap((moduleId) => {
      const row = config.menu?.get(moduleId);
      if (!row || !this.checkIsShowBtn(moduleId)) return [];
      const icon = moduleId === Module.limitedSummon ? HUB_ICON : `${row.resIcon}_png`;
      const tab = { icon, moduleId, titleModuleId: moduleId };
      const hasWish = moduleId === Module.limitedSummon || moduleId === Module.limitedTrial;
      return hasWish ? { ...tab, id: newLimitCallModel.getShowBtnInfo(moduleId) } : tab;
    });
  }
  checkIsShowBtn(moduleId: number): boolean {
    return this._tabBTnId.includes(moduleId) && newLimitCallModel.checkRunning();
  }
  /**
   * Undefined for a module without a name in `_tabListInfo`; the hub's `createPage` passes that
   * on.
   */
  getPanelByType(moduleId: number): ViewClass | undefined {
    const name = this._tabListInfo[moduleId];
    return name && resolveClass<ViewClass>(name);
  }
}

export const limitCallMainModel = new LimitCallMainModel();
