/*
 * Puts the recharge offers on one screen, with tabs that are chosen anew at each opening. Every
 * entry of `PAGES` is asked whether it applies, and only the tabs of those that do go back into
 * the bar, side by side. The limited page requests its totals and draws them when they arrive,
 * while the daily page follows changes of the recharge.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, netSender, observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { convertRecharge } from '#activity/amounts';
import type { TabBtn } from '#common/controls/tabs/TabBtn';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { showSign } from '#common/rewards/rechargeTiers';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { RECHARGE_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { View } from '#core/views/View';
import { accRechargeModel } from './AccRechargeModel.ts';
import { RECHARGE_TOTALS_ARRIVED } from './events.ts';
import { Kind, TierRed } from './tables.ts';
import { countDownDay } from './tierParts.ts';
import { VeryDayFanliView } from './VeryDayFanliView.ts';

/** The tiers of the limited offer. */
export class LimitHaoLiView extends View('LimitHaoLiSkin') {
  override onOpen(): void {
    // The answer is stored by `accRechargeModel`, which then posts `RECHARGE_TOTALS_ARRIVED`, and
    // that leads to `draw`.
    netSender.c_10500(Kind.limited);
    observer.on(RECHARGE_TOTALS_ARRIVED, this.draw, this, true);
    showSign(this);
  }

  /** The next run of the offer may begin while the page is open. */
  private draw(): void {
    countDownTo(this.txtTime, accRechargeModel.getEndTime(Kind.limited), lanTxt.k_1928, () => {});
    this.list.setDataArr(accRechargeModel.limitArr);
    this.txtRecharge.text = String(convertRecharge(accRechargeModel.getRechargeRmb(Kind.limited)));
  }
}

/** The tiers of the daily recharge. */
export class DayHaoLiView extends View('DayHaoLiSkin') {
  override onOpen(): void {
    // The rows are set once per opening; `draw` only renews the countdown and the total.
    this.list.setDataArr(rechargeModel.getDayRechargeArr());
    observer.on(RECHARGE_CHANGED, this.draw, this, true);
    showSign(this);
  }

  private draw(): void {
    countDownDay(this.txtTime);
    this.txtRecharge.text = String(convertRecharge(rechargeModel.dayRechargeNum));
  }
}

/** In the order of the layout's tabs. */
const PAGES = [
  { view: LimitHaoLiView, red: TierRed.limited, shows: () => accRechargeModel.limitIsOpen },
  {
    view: DayHaoLiView,
    red: TierRed.daily,
    shows: () => ModuleOpenUtil.checkModuleOpenById(Module.dailyRecharge),
  },
  {
    view: VeryDayFanliView,
    red: TierRed.rebate,
    shows: () => activityModel.getShowList(Module.dailyRebate).length > 0,
  },
];
const TAB_GAP = -6;
const DOT = { x: 175, y: 0 };

/** The recharge offers, with a tab for each that runs when the screen opens. */
export class DayRechargeMainView extends View('DayRechargeMainSkin') {
  /**
   * Kept from the creation on, because `onOpen` takes the tabs out of the bar and puts back only
   * some of them.
   */
  private tabs: readonly TabBtn[] = [];

  override onCreate(): void {
    this.tabs = this.tabBtn.items;
  }

  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    // Each page is paired with its tab before the filter, while `i` is still the position in the
    // layout. Filtering first would give pages the tabs of their neighbours.
    const open = PAGES.map((page, i) => ({ ...page, tab: this.tabs[i]! })).filter((page) => page.shows());
    tabBtn.removeChildren();
    // Tags and positions are counted among the open pages only. If the limited offer isn't
    // running, the daily tab gets tag 0 and x 0, and the rebate tab gets tag 1 and, at a width of
    // 180, x 174.
    open.forEach(({ tab }, tag) => {
      tab.tag = tag;
      tab.x = tag * (tab.width + TAB_GAP);
      tabBtn.addChild(tab);
    });
    // Has the same order as the tags above, so that a tab leads to its own page.
    const views = open.map(({ view }) => view);
    tabBtn.init(views, this.stackView, 0, params, 0, TAB_GAP);
    for (const { red, tab } of open) this.bindRedCtrl(red, { ctrl: tab, pos: DOT });
    this.lblNone.visible = !open.length;
    this.btnClose.clk(() => this.close(), this);
  }

  override destroy(): void {
    this.tabBtn.removeChildren();
  }
}

// Links to these three modules open the same screen.
for (const moduleId of [Module.dailyRecharge, Module.limitedRecharge, Module.dailyRebate])
  linkModel.register(moduleId, { openView: DayRechargeMainView, openType: 1 });
