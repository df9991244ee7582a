/*
 * Shows offers for new players by day, with a free gift beside them. The view keeps one piece of
 * state of its own, `dayIndex`, which counts from 0, while the activity's `dayNum` counts from 1.
 * `begin` selects the present day, `draw` fills the tabs and the offers, and `selectDay` moves to
 * another day or puts the tab back if that day hasn't come. An offer is first paid for and then
 * claimed with the same button. The view serves two screens, which differ in the room they leave
 * at the bottom.
 */
import { Ev } from '#engine';
import { lanTxt, observer, RechargeType, request } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityBaseRender, showRowState, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType, PaySource } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { payForRow } from '#activity/parts/PaidRender';
import { ACTIVITY_CHANGED } from '#activity/events';
import { ROOKIE_GIFT_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { asksForModeration, priceText } from '#core/pay/offers';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { hotPages } from '#module/recharge/rechargeAsks';
import { type DataRookieBuy, ROOKIE_GIFT_RED, RookiesBuyCtrl, type RookieNode } from './RookiesBuyCtrl.ts';

const { No, Can, Complete } = ActivityStateType;
const GIFT_IS_TAKEN = 2207;
/** The height of a day's tab. */
const DAY_HEIGHT = 90;
/** The free space at the bottom, which the tabs of the surrounding screen cover. */
const ROOM = { hall: 7, hotGifts: 220 } as const;

/** An offer. Its button shows the price until the player has paid. */
export class ActivityRookieBuyRender extends wearing(
  'ActivityRookieBuyRenderSkin',
  ActivityBaseRender<RookieNode>,
) {
  override onToStage(): void {
    this.btnBuy.clk(this.buyOrClaim, this);
  }

  protected override dataChanged(): void {
    // Hidden before the early return, so that a row without an offer shows no price either.
    this.fntPricehw.visible = this.grpPrice.visible = false;
    const node = this.data;
    if (!node?.cfg) return;
    const { state, index, rewards, cfg } = node;
    this.listRwd.setDataArr(rewards);
    this.imgBg.source = index % 2 ? 'czxg_panel_03_png' : 'czxg_panel_02_png';
    this.lblRebate.text = `${cfg.rebate}%`;
    this.imgShow.source = cfg.showItem ? `${cfg.showItem}_png` : null;
    this.imgTitle.source = cfg.title ? `${cfg.title}_png` : null;
    showRowState(state, this.btnBuy, this.imgHas);
    this.grpBtn.visible = state !== Complete;
    // Has to come after `showRowState`, whose label it replaces: an offer of a later day says so
    // instead of showing a price or a claim.
    if (this.isFromLaterDay) this.btnBuy.label = lanTxt.k_288;
    else if (state === No) {
      this.btnBuy.label = '';
      // Just one of the two prices is shown, depending on whether the player pays in dollars. The
      // button's own label is empty to make room for it.
      (RechargeType.isDollar ? this.fntPricehw : this.grpPrice).visible = true;
    }
    this.fntPrice.text = this.fntPricehw.text = priceText(cfg.rechargeId);
  }
  private get isFromLaterDay(): boolean {
    return this.data.dayNum < this.data.cfg.day;
  }

  /**
   * An offer that has been claimed does nothing. The day is checked again here because the button
   * stays visible for later days.
   */
  private buyOrClaim(): void {
    const node = this.data;
    if (node.state === Can) node.reqGetReward();
    else if (node.state !== No) return;
    else if (this.isFromLaterDay) ui.showMsg(lanTxt.k_288);
    else if (payForRow(node, PaySource.rookieBuy, node.cfg.rechargeId))
      ui.closeByName('ChongZhiGiftMainView');
  }
}

/** Offers for new players, with a tab for each day. A page of the activity hall and of the hot gifts. */
export class ActivityRechargeGiftView extends View(
  'ActivityRechargeGiftSkin',
  ActivityBasePanel<DataRookieBuy>,
) {
  /** The index of the selected day. */
  private dayIndex = 0;

  /**
   * `room` is what the surrounding screen passes on opening; the hall passes nothing and gets the
   * small default.
   */
  override onOpen(room: number = ROOM.hall): void {
    this.scroller.bottom = this.scroller0.bottom = room;
    this.lbl_qq.visible = asksForModeration();
    this.lblInfo.textFlow = lanTxt.k_1904;
    this.lblInfo.on(Ev.LINK, this.followLink, this);
    this.listDay.on(Ev.CHANGE, this.selectDay, this);
    this.btnDay.clk(this.takeGift, this);
    this.bindRedCtrl(ROOKIE_GIFT_RED, { ctrl: this.btnDay, pos: { x: 52, y: 0 } });
    observer.on(ROOKIE_GIFT_CHANGED, this.showGift, this, true);
    observer.on(ACTIVITY_CHANGED, this.activityUpdate, this);
    this.setData(activityModel.findVisibleDataByType<DataRookieBuy>('rookiesBuy'));
  }
  private activityUpdate(changed: DataActivity): void {
    if (changed.id === this.activity?.id) this.setData(changed as DataRookieBuy);
  }
  private followLink({ data }: { readonly data?: unknown }): void {
    if (data === 'recharge') ActivityUtils.linkToRechargeActivity();
    else if (data === 'vip') linkModel.linkToVip();
  }

  // ---- offers ----

  /** Selects the present day. */
  protected override begin({ dayNum, groups }: DataRookieBuy): void {
    // Limits the day to the last group, then turns it into an index: day 9 with 7 groups selects
    // index 6.
    this.dayIndex = Math.min(dayNum, groups.length) - 1;
    this.list.scrollV = 0;
    this.placeDays(dayNum, groups.length);
  }
  /**
   * Scrolls so that the present day's tab ends at the lower edge, within the list's bounds. With 7
   * days and a height of 270, day 5 gives 5 * 90 - 270 = 180, below the maximum of 360; day 2
   * gives -90 and stays at 0.
   */
  private placeDays(dayNum: number, days: number): void {
    this.listDay.setDataArr(this.activity!.groups.map(({ day }) => day));
    const { height } = this.scroller0;
    const last = Math.max(0, days * DAY_HEIGHT - height);
    this.listDay.scrollV = Math.min(last, Math.max(0, dayNum * DAY_HEIGHT - height));
  }

  protected override draw(activity: DataRookieBuy): void {
    this.listDay.setDataArr(activity.groups.map(({ day }) => day));
    this.listDay.selectedIndex = this.dayIndex;
    showTimeLine(this.lblTime, activity);
    this.showOffers();
  }
  /**
   * An index below `dayNum` is today or earlier and opens. For a later one the message counts from
   * the server's day: on server day 10 and activity day 3, index 4 gives 10 + 4 + 1 - 3 = 12.
   */
  private selectDay(): void {
    const { selectedIndex } = this.listDay;
    const dayNum = this.activity?.dayNum ?? 0;
    if (selectedIndex < dayNum) {
      this.dayIndex = selectedIndex;
      this.list.scrollV = 0;
      return this.showOffers();
    }
    // The message names a day of the server, and the offers may begin later than the server.
    ui.showMsg(lanTxt.k_907, svrTmModel.getPassDay() + selectedIndex + 1 - dayNum);
    // The list has already moved its selection to the closed day, so it is set back to the day
    // whose offers are still shown.
    this.listDay.selectedIndex = this.dayIndex;
  }
  private showOffers(): void {
    // Without an activity or a group for the day, the list gets undefined instead of failing.
    this.list.setDataArr(this.activity?.groups[this.dayIndex]?.nodes);
  }

  // ---- the free gift ----

  private showGift(): void {
    // The mark for a taken gift is the reverse of the red dot: it shows when nothing is waiting
    // today.
    this.img_ylq.visible = !RookiesBuyCtrl.ins.isDayRed;
  }
  private takeGift(): void {
    const { activity } = this;
    if (!activity) return;
    // The gift is asked for with the activity's present day, not the selected tab, so looking at
    // an earlier day doesn't change what is claimed.
    if (RookiesBuyCtrl.ins.isDayRed) request(...activity.answers).c_4202(activity.id, activity.dayNum, 0);
    else ui.showMsg(config.sysMSG.get(GIFT_IS_TAKEN)?.des ?? '');
  }
}

ActivityChecker.addPanel('rookiesBuy', ActivityRechargeGiftView);
// Also offers the view as a page of the hot gifts, as long as a visible activity of this type
// exists.
hotPages.add('rookieBuy', {
  order: 0,
  view: ActivityRechargeGiftView,
  icon: 'rmlb_btn_xs_png',
  // A function, so the text is read when the page needs it and not while the module loads.
  label: () => lanTxt.giftRookiePage,
  red: [ROOKIE_GIFT_RED],
  shows: () => !!activityModel.findVisibleDataByType('rookiesBuy'),
  // Becomes the `room` of `onOpen`, giving 220 instead of the hall's 7.
  prepare: () => [ROOM.hotGifts],
});
