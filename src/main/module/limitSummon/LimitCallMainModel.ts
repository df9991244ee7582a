import { findClass } from '#engine';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import type { ViewClass } from '#core/views/ShowOpt';
import { LIMIT_RED, newLimitCallModel } from './NewLimitCallModel.ts';
import { LimitModule } from './tables.ts';

/** A page of the hub shows the present state whenever it is asked to. */
export interface LimitPage extends Component {
  setData(): void;
}
export interface LimitTab {
  readonly icon: string;
  readonly moduleId: number;
  readonly titleModuleId: number;
  /** The wish that it stands for. */
  readonly id?: number;
}

const { hub, trial, packs, shop, drops } = LimitModule;
const PUZZLE = 215;
const HUB_ICON = 'xxszh_btn_xszh_png';

/** The tabs of the limited summon. */
export class LimitCallMainModel extends BaseModel {
  readonly _tabBTnId: readonly number[] = [hub, trial, packs, shop, drops];
  readonly _tabListInfo: Readonly<Record<number, string>> = {
    [hub]: 'NewLimitCallView',
    [trial]: 'LimitGodShiLianView',
    [packs]: 'NewLimitZhuLiView',
    [shop]: 'LimitShopView',
    [drops]: 'LimitCallDropView',
  };
  readonly pointKeys: Readonly<Record<number, number>> = {
    [hub]: LIMIT_RED.summon,
    [trial]: LIMIT_RED.trial,
    [PUZZLE]: 398,
    [packs]: LIMIT_RED.packs,
  };

  getLimitBtns(): LimitTab[] {
    return this._tabBTnId.flatMap((moduleId) => {
      const row = config.menu?.get(moduleId);
      if (!row || !this.checkIsShowBtn(moduleId)) return [];
      const icon = moduleId === hub ? HUB_ICON : `${row.resIcon}_png`;
      const tab = { icon, moduleId, titleModuleId: moduleId };
      const hasWish = moduleId === hub || moduleId === trial;
      return hasWish ? { ...tab, id: newLimitCallModel.getShowBtnInfo(moduleId) } : tab;
    });
  }
  checkIsShowBtn(moduleId: number): boolean {
    return this._tabBTnId.includes(moduleId) && newLimitCallModel.checkRunning();
  }
  getPanelByType(moduleId: number): ViewClass<LimitPage> | undefined {
    const name = this._tabListInfo[moduleId];
    return name ? (findClass(name) as ViewClass<LimitPage> | undefined) : undefined;
  }
}

export const limitCallMainModel = new LimitCallMainModel();
