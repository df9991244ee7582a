import { Module } from '#core/jumps/modules';
import { activityModel } from '#activity/ActivityModel';
import { BackplaneView } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { redKeyOf } from '#core/jumps/moduleLinks';
import { redMgr } from '#core/red/RedMgr';
import { View } from '#core/views/View';
import { rechargeAsks } from './rechargeAsks.ts';

interface HubTab {
  readonly moduleId: number;
  readonly icon: string;
  readonly title: string;
  readonly red?: number;
}

/** Their pages are the views of their modules. */
const TABS: readonly HubTab[] = [
  { moduleId: Module.hotGifts, icon: 'xslb_btn_xhfqg_png', title: 'xslb_title_rmlb_png', red: 114 },
  { moduleId: Module.supremeCard, icon: 'xslb_btn_xzktq_png', title: 'zztq_title_tqyk_png' },
  { moduleId: Module.recharge, icon: 'xslb_btn_xzssd_png', title: 'xslb_title_zssd_png' },
  { moduleId: Module.vip, icon: 'vip_btn_vip_png', title: 'vip_icn_VIP_png', red: 129 },
];
const STORE = 2;
const NOT_ASKED = -1;

/** The hub of what is sold for money: hot gifts, the supreme card, the store and VIP. */
export class ChongZhiGiftMainView extends View('ChongZhiGiftMainSkin') {
  override adapt = 4;

  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    const { tab, childTab } = this.showOpt;
    tabBtn.init(null, this.stackView, this.getDefaultIndex(tab), params, childTab);
    TABS.forEach(({ moduleId, icon, red }, index) => {
      const button = tabBtn.getTabBtn(index)!;
      button.icon = icon;
      // The supreme card's key among the main screen's buttons is that of the investments.
      redMgr.rmvCtrl(redKeyOf(moduleId), button);
      if (red) this.bindRedCtrl(red, button);
    });
    tabBtn.resetPositionByVisible();
    tabBtn.on(TAB_CHANGED, this.showTitle, this);
    this.showTitle();
  }

  /** The asked tab if it is open, else the first that is red, else the store. */
  getDefaultIndex(tab = NOT_ASKED): number {
    const asked = TABS[tab];
    if (asked && ModuleOpenUtil.checkModuleOpenById(asked.moduleId)) return tab;
    const calling = TABS.findIndex(({ red }) => red && redMgr.getKeyState(red));
    return calling < 0 ? STORE : calling;
  }

  /** Whether there is anything to invest in. */
  checkChaozhitouziOpen(): boolean {
    return !!activityModel.findVisibleDataByType('investPlan') || rechargeAsks.holyLandGiftEnd() > 0;
  }

  private showTitle(): void {
    const title = TABS[this.tabBtn.selectIndex]?.title;
    if (title) BackplaneView.ins().imgTitle1.source = title;
  }
}

linkModel.register(Module.rechargeGifts, { openView: ChongZhiGiftMainView, link: NOT_ASKED });
linkModel.register(Module.hotGiftsButton, { openView: ChongZhiGiftMainView, link: 0 });
linkModel.registerHub(ChongZhiGiftMainView, 'ChongZhiGiftMainSkin');
