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

/** Each tab shows the view of its module. */
const TABS: readonly HubTab[] = [
  { moduleId: Module.hotGifts, icon: 'xslb_btn_xhfqg_png', title: 'xslb_title_rmlb_png', red: 114 },
  { moduleId: Module.supremeCard, icon: 'xslb_btn_xzktq_png', title: 'zztq_title_tqyk_png' },
  { moduleId: Module.recharge, icon: 'xslb_btn_xzssd_png', title: 'xslb_title_zssd_png' },
  { moduleId: Module.vip, icon: 'vip_btn_vip_png', title: 'vip_icn_VIP_png', red: 129 },
];
const STORE = 2;
const NO_TAB = -1;

/** The hub of everything that is sold for money: hot gifts, the supreme card, the store and VIP. */
export class ChongZhiGiftMainView extends View('ChongZhiGiftMainSkin') {
  override adapt = 4;

  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    const { tab, childTab } = this.showOpt;
    tabBtn.init(null, this.stackView, this.getDefaultIndex(tab), params, childTab);
    TABS.forEach(({ moduleId, icon, red }, index) => {
      const button = tabBtn.getTabBtn(index)!;
      button.icon = icon;
      // The module of the supreme card has the red dot of the investments, which doesn't belong on this tab.
      redMgr.rmvCtrl(redKeyOf(moduleId), button);
      if (red) this.bindRedCtrl(red, button);
    });
    tabBtn.resetPositionByVisible();
    tabBtn.on(TAB_CHANGED, this.showTitle, this);
    this.showTitle();
  }

  /** The requested tab if its module is open, else the first one with a red dot, else the store. */
  getDefaultIndex(tab = NO_TAB): number {
    const requested = TABS[tab];
    if (requested && ModuleOpenUtil.checkModuleOpenById(requested.moduleId)) return tab;
    const firstRed = TABS.findIndex(({ red }) => red && redMgr.getKeyState(red));
    return firstRed < 0 ? STORE : firstRed;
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

linkModel.register(Module.rechargeGifts, { openView: ChongZhiGiftMainView, link: NO_TAB });
linkModel.register(Module.hotGiftsButton, { openView: ChongZhiGiftMainView, link: 0 });
linkModel.registerHub(ChongZhiGiftMainView, 'ChongZhiGiftMainSkin');
