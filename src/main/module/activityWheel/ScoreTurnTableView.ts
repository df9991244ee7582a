/*
 * The panel of a wheel that is configured by a single row. That row's record supplies the rewards
 * in slot order, the prices, the free draws and the published chances. DrawPanel handles the
 * buttons and payment, while this class fills the wheel, the points of today and the log of draws.
 */
import { coloured, fill, lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { shownByPanel } from '#activity/rewardPopups';
import { gridModel } from '#core/items/GridModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ScoreTurnItemRender } from './cells.ts';
import { itemName } from './controllers.ts';
import { DataScoreTurnTable } from './DataScoreTurnTable.ts';
import { type DrawCost, DrawPanel } from './DrawPanel.ts';
import { readDraw } from './draws.ts';
import { ActivityProbabilityShowView } from './popups.ts';

const NAME = '#FFFFFF';

/** A wheel whose draws also bring points for the exchange shop. */
export class ActivityScoreTurnTableView extends View(
  'ActivityScoreTurnTableSkin',
  DrawPanel<DataScoreTurnTable>,
) {
  override onOpen(): void {
    super.onOpen();
    this.btnRate.clk(this.showRates, this);
  }
  private showRates(): void {
    // Each chance is the share of a weight in the total: 25 of 200 gives 0.125. Without a record
    // the total is 0, the division gives no usable number, and the popup receives an empty list
    // instead.
    const { total = 0, showArr = [] } = this.activity?.record?.showWeightInfo ?? {};
    const chances = showArr.map(({ reward, weight }) => ({
      reward: { key: reward.id, value: reward.count },
      chance: weight / total,
    }));
    ui.popup(ActivityProbabilityShowView, { params: [total > 0 ? chances : []] });
  }

  protected override freeLeft({ freeLeft }: DataScoreTurnTable): number {
    return freeLeft;
  }
  protected override costOf({ record }: DataScoreTurnTable, count: number): DrawCost {
    // The price of ten draws is a field of its own, not ten times the single price. No tickets are
    // given, so DrawPanel takes diamonds for every paid draw here.
    return { diamonds: count === 1 ? record?.cost1 : record?.cost10 };
  }
  protected override rowOf({ node }: DataScoreTurnTable): number {
    return node?.subId ?? 0;
  }

  protected override show(activity: DataScoreTurnTable): void {
    super.show(activity);
    // An item that no table has keeps its place empty: the pointer counts it, too.
    const rewards = gridModel.getGridVoList(activity.record?.rewardKv) ?? [];
    this.fillWheel(
      rewards.map((item) => ({ item })),
      ScoreTurnItemRender,
    );
    // The points that one draw brings, shown beside today's number of draws.
    const points = activity.record?.convertScore?.value ?? 0;
    this.todayView.textFlow = fill(lanTxt.activityWheelTodayPoints, activity.todayNum, points);
    this.listLog.setDataArr(
      activity.logs.map(([name, itemId, count]) =>
        fill(lanTxt.activityWheelLog, coloured(name, NAME), itemName(itemId), count),
      ),
    );
  }
}

// The red mark uses the same `freeLeft` that makes the single draw free, so it goes out with the
// last free draw.
ActivityChecker.addKind('ScoreTurntable', {
  data: DataScoreTurnTable,
  read: readDraw,
  gains: shownByPanel,
  red: { check: ({ freeLeft }: DataScoreTurnTable) => freeLeft > 0 },
  panel: ActivityScoreTurnTableView,
});
