/*
 * Draws the recharge feedback with its coin shop, and two activity panels with the same look.
 * ActivityFeedbackView holds the first two pages as tabs. Those pages read feedbackModel, ask it
 * for data that it lacks, and redraw when its events arrive, so one update method serves both the
 * first drawing and later changes. The two New panels get their data through draw(activity)
 * instead. Both shops show the same coin count and follow ITEMS_CHANGED for it. The registrations
 * outside the classes run when the module is imported.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, markup, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { byRankIndex } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { FEEDBACK_CHANGED } from '#activity/events';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import {
  ActivityFeedbackShopRender,
  ActivityNewFeedbackShopRenderView,
} from './ActivityFeedbackShopRender.ts';
import { ActivityNewFeedbackRender, ActivityReFeedbackRender } from './ActivityReFeedbackRender.ts';
import { FEEDBACK_SHOP_CHANGED } from './events.ts';
import { feedbackModel } from './FeedbackModel.ts';
import { FEEDBACK_COIN, type RechargeFeedbackRow } from './tables.ts';

/** The visible tiers: first those that can be claimed, last the claimed ones, days before weeks before months. */
export function shownTiers(): RechargeFeedbackRow[] {
  // Before the data has come there is nothing to judge the tiers by, so the list stays empty.
  if (!feedbackModel.feedbackInfo) return [];
  const { list } = config.rechargeFeedback;
  // A tier counts as reached once its reward can be claimed, and still does after the claim. A
  // preposeId without a row in the table gives undefined here, which keeps the dependent tier
  // hidden.
  const isReached = (tier?: RechargeFeedbackRow): boolean =>
    !!tier && (feedbackModel.isGeted(tier) || feedbackModel.isCanGet(tier));
  const order = (is: boolean): number => (is ? 1 : 0);
  // filter returns a new array, so the sort in place leaves the table's own list as it is. The
  // keys apply in turn: a claimed tier of 1 day, a claimable one of 30 and an unreached one of 7
  // come out as 30, 7, 1.
  return list
    .filter(({ preposeId }) => !preposeId || isReached(config.rechargeFeedback.get(preposeId)))
    .sort(
      (a, b) =>
        order(feedbackModel.isGeted(a)) - order(feedbackModel.isGeted(b)) ||
        order(feedbackModel.isCanGet(b)) - order(feedbackModel.isCanGet(a)) ||
        a.refreshDay - b.refreshDay,
    );
}

/** Lists the tiers of the recharge feedback. */
export class ActivityRechargeFeedbackView extends View('ActivityRechargeFeedbackSkin') {
  override onCreate(): void {
    this.lstItem.itemRenderer = ActivityReFeedbackRender;
    this.lblTips.textFlow = markup(lanTxt.k_1933);
  }
  override onOpen(): void {
    observer.on(FEEDBACK_CHANGED, this.updateView, this);
    // The listener is already set when the request goes out. Until data is there, the call below
    // draws an empty list.
    if (!feedbackModel.feedbackInfo) feedbackModel.askInfo();
    this.updateView();
  }
  private updateView(): void {
    this.lstItem.setDataArr(shownTiers());
  }
}

/** The shop in which players spend their feedback coins. */
export class ActivityFeedbackShopView extends View('ActivityFeedbackShopSkin') {
  override onCreate(): void {
    this.lstShop.itemRenderer = ActivityFeedbackShopRender;
  }
  override onOpen(): void {
    observer.on(FEEDBACK_SHOP_CHANGED, this.updateView, this);
    observer.on(ITEMS_CHANGED, this.showCoins, this);
    if (!feedbackModel.feedbackShop) feedbackModel.askShop();
    this.updateView();
  }
  private showCoins(): void {
    this.lblFeedback.text = String(itemModel.getCountById(FEEDBACK_COIN));
  }
  private updateView(): void {
    // The coins come from the bag and not from the shop data, so they are shown even when the
    // method returns early below.
    this.showCoins();
    const { feedbackShop } = feedbackModel;
    this.lblTips.visible = !!feedbackShop?.weekResetTime;
    if (!feedbackShop) return;
    // The table decides which goods appear and in what order; the shop data only adds counts. With
    // goods 1, 2 and 3 and the single entry {id: 2, count: 4}, the rows get the counts 0, 4 and 0.
    const counts = new Map((feedbackShop.shopInfo ?? []).map(({ id, count }) => [id, count]));
    this.lstShop.setDataArr(config.feedbackShop.list.map(({ id }) => ({ id, count: counts.get(id) ?? 0 })));
    // The label's visibility still holds the test made above, so a reset time of 0 or none starts
    // no countdown.
    if (this.lblTips.visible)
      countDownTo(this.lblTips, feedbackShop.weekResetTime, lanTxt.feedbackShopReset, () => {
        this.lblTips.visible = false;
      });
  }
}

/** The recharge feedback and its shop. */
export class ActivityFeedbackView extends View('ActivityFeedbackSkin') {
  override moduleId: number = Module.feedback;

  override onOpen(...params: unknown[]): void {
    const pages = [ActivityRechargeFeedbackView, ActivityFeedbackShopView];
    // Index 1 is the shop's place in pages, so a new order of the pages must change it too. The
    // check is set before init, which receives the tab to open.
    this.tabBtn.setCheckFun(1, () => ModuleOpenUtil.checkModuleOpenById(Module.feedbackShop, true));
    this.tabBtn.init(pages, this.stackView, this.showOpt.tab, params);
    observer.on(FEEDBACK_CHANGED, this.showRed, this);
    observer.post(MODULE_TITLE, 'module_title_452_png');
    // The event reports later changes only, so the dot needs this first drawing.
    this.showRed();
  }
  private showRed(): void {
    this.imgRed.visible = feedbackModel.checkRed();
  }
}

linkModel.register(Module.feedback, { openView: ActivityFeedbackView });
// Both ids open the same view. The link value 1 equals the shop's index in pages.
linkModel.register(Module.feedbackShop, { openView: ActivityFeedbackView, link: 1 });

// ---- activities with the same look ----

export class ActivityNewFeedbackView extends View('ActivityNewFeedbackSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.lstItem.itemRenderer = ActivityNewFeedbackRender;
  }
  protected override draw(activity: DataActivity): void {
    this.lblTips.textFlow = markup(activity.des);
    showTimeLine(this.lblTime, activity);
    // toSorted returns a copy, so the activity's children keep their order for other readers.
    this.lstItem.setDataArr(activity.children.toSorted(byRankIndex));
  }
}

export class ActivityNewFeedbackShopView extends View('ActivityNewFeedbackShopSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.lstShop.itemRenderer = ActivityNewFeedbackShopRenderView;
  }
  override onOpen(): void {
    // draw doesn't touch the coin label. It is filled here once and then whenever the items
    // change.
    observer.on(ITEMS_CHANGED, this.showCoins, this);
    this.showCoins();
  }
  private showCoins(): void {
    this.lblFeedback.text = String(itemModel.getCountById(FEEDBACK_COIN));
  }
  protected override draw(activity: DataActivity): void {
    showTimeLine(this.lblTm, activity);
    this.lstShop.setDataArr([...activity.activeNodeList]);
  }
}

ActivityChecker.addPanel('RechargeGift', ActivityNewFeedbackView);
/** Shops of other types select this panel by their `uiType`. */
ActivityChecker.addPanel('FeedbackShop', ActivityNewFeedbackShopView);
