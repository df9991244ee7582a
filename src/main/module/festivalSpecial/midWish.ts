/*
 * Shows the wishes of one activity in two ways: as a list ordered by what can be claimed, and as
 * places along a road in the order of the data. A wish is a list of nodes, in which the node
 * without a price is the free item and the one with a price is for sale. A row derives its phase
 * from the nodes' states: open while none is taken, on sale once some are, over when all are.
 * Drawing and tapping both follow these phases, so they have to change together.
 */
import { fill, lanTxt, RechargeType } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { countDown } from '#activity/timeLabel';
import { checkPlayed } from '#activity/parts/PaidRender';
import { toRecharge } from '#activity/parts/toRecharge';
import { showSign } from '#common/rewards/rechargeTiers';
import { ACTIVITY_LISTS_CHANGED } from '#activity/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { DataHolidayWish, DataHolidayWishNode, Wish } from '#module/wish/HolidayWishModel';
import type { ActivityMidWishItemView } from '#module/wish/wishItems';

// The mid-autumn wishes. Each recharge goal gives one item for free and lets the player buy another one.

const { No, Can, Complete } = ActivityStateType;
const isTaken = ({ state }: DataHolidayWishNode): boolean => state === Complete;
const priceOf = (node: DataHolidayWishNode | undefined) => firstCost(node?.cfg.priceKVData);
/**
 * Price alone tells the two nodes apart, so these lookups don't depend on the order of the nodes
 * in a wish.
 */
const freeOf = (wish: Wish): DataHolidayWishNode | undefined => wish.find((node) => !priceOf(node));
const paidOf = (wish: Wish): DataHolidayWishNode | undefined => wish.find(priceOf);

/** Claimable wishes come first, finished ones last. */
function sortOrderOf(wish: Wish): number {
  // Only the free item lifts a wish to the top; one whose paid item is still to be bought ranks 1,
  // in the middle.
  if (freeOf(wish)?.state === Can) return 0;
  return wish.every(isTaken) ? 2 : 1;
}

export class ActivityMidWishView extends View('ActivityMidWishSkin', ActivityBasePanel<DataHolidayWish>) {
  override onOpen(): void {
    showSign(this);
    this.btnRoad.clk(
      () => this.activity && ui.popup(ActivityMidWishRoadView, { params: [this.activity.id] }),
      this,
    );
  }

  protected override draw(activity: DataHolidayWish): void {
    // `sort` works in place, so it gets a copy: the road view reads the same `dataList` by index.
    // Ranks 2, 0, 1 come out as 0, 1, 2, and wishes of equal rank keep their order.
    this.list.setDataArr([...activity.dataList].sort((a, b) => sortOrderOf(a) - sortOrderOf(b)));
    this.currencyView.textFlow = fill(
      lanTxt.k_2757,
      ActivityUtils.convertRecharge(activity.rechargeNum / 100),
    );
    // The time left is taken from the server's clock, so a wrong clock on the device doesn't shift
    // it.
    countDown(this.lbl_time, activity.endTime - svrTmModel.serverTime, '{0}', lanTxt.k_1393);
  }
}
ActivityChecker.addPanel('HolidayWishMid', ActivityMidWishView);

export class ActivityMidWishRender extends Row('ActivityMidWishRenderSkin')<Wish> {
  override onToStage(): void {
    this.grpBtn.clk(this.take, this);
  }

  protected override dataChanged(): void {
    const wish = this.data;
    const [free, paid] = [freeOf(wish), paidOf(wish)];
    const isOver = wish.every(isTaken);
    const isSale = !isOver && wish.some(isTaken);
    const isOpen = !isOver && !isSale;
    showSign(this);
    const price = priceOf(paid);
    // The free item is shown until it is taken; from then on, also when the wish is over, the row
    // shows the paid one.
    const shown = isOpen ? free : paid;
    this.rewardList.setDataArr(gridModel.getGridVoList(shown?.cfg.itemKVData ?? []) ?? []);

    this.grpMoney.visible = isOpen;
    const cents = Number(wish[0]?.cfg.rechargeId ?? 0);
    this.txtRecharge.text = String(RechargeType.isDollar ? cents : RechargeUtil.getRealCash(cents / 100));
    this.lblDes.textFlow = isOpen ? '' : fill(lanTxt.k_2751, price?.value ?? 0);

    const isReady = wish.some(({ state }) => state === Can);
    this.btnGet.visible = !isOver;
    this.imgGet.visible = isOver;
    // On sale the label is empty, because `grpCost` shows the price then. The label counts a
    // claimable node of either kind, the effect below only the free one.
    this.btnGet.label = !isOpen ? '' : isReady ? lanTxt.k_195 : lanTxt.k_1103;
    this.btnGet.showEffect = free?.state === Can;
    this.grpCost.visible = isSale;
    this.imgCostIcon.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.lblCost.text = String(price?.value ?? '');
  }

  /** The server checks whether the player can pay for the second item. */
  private async take(): Promise<void> {
    const wish = this.data;
    const [free, paid] = [freeOf(wish), paidOf(wish)];
    if (wish.every(isTaken)) return ui.showMsg(lanTxt.k_544);
    // Nothing is taken yet, so the tap concerns the free item: a goal not reached leads to the
    // recharge, else the item is picked.
    if (!wish.some(isTaken)) {
      if (free?.state === No) toRecharge(free.parent);
      else free?.pick();
    } else if (paid && checkPlayed(paid.parent)) {
      // `paid` was read before the question, so the purchase concerns the wish that was asked
      // about even if the row gets other data meanwhile.
      if (await ui.ask(fill(lanTxt.k_2754, priceOf(paid)?.value ?? 0))) paid.buy();
    }
  }
}

/** The places on the road. */
const PLACES = [0, 1, 2, 3, 4, 5, 6] as const;

/** Shows the wishes along a road, the one with the smallest recharge goal first. */
export class ActivityMidWishRoadView extends View('ActivityMidWishRoadSkin') {
  override onOpen(activityId = 0): void {
    activityModel.on(ACTIVITY_LISTS_CHANGED, () => this.draw(activityId), this);
    this.draw(activityId);
  }
  private draw(activityId: number): void {
    // An activity that is no longer found gives an empty list, which hides all places.
    const { dataList = [] } = activityModel.getActivityData<DataHolidayWish>(activityId) ?? {};
    for (const i of PLACES) {
      const item = this.part<ActivityMidWishItemView>('wish', i);
      const wish = dataList[i];
      // The loop runs over the places, not the wishes: with five wishes, places 0 to 4 are filled
      // and 5 and 6 are hidden.
      item.visible = !!wish;
      if (wish) item.setData(wish, i);
    }
  }
}
