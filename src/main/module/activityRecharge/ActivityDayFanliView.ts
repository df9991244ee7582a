/*
 * Shows rewards for days with a recharge, together with the total of them all. The total comes
 * from the configured rewards and is computed in begin, while draw refreshes the rows.
 */
import { RechargeType } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ContinueRechargeStateChecker } from '#activity/checkers/tallyCheckers';
import { byRankIndex } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { ActivityDayFanliRender } from '#activity/parts/listRows';
import { costs, type KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { View } from '#core/views/View';

/** The sum of an activity's rewards, the largest counts first. */
export function summaryOf({ children }: DataActivity): KVData<number, string>[] {
  // Adds up the counts per key in a map. Rewards of 1:100, 2:30 and 1:50 give 150 for key 1 and 30
  // for key 2, in that order. The Number call matters, since counts given as text would be joined
  // instead of added.
  const totals = new Map<number, number>();
  for (const { key, value } of children.flatMap(({ cfg }) => costs<Pair>(cfg.reward)))
    totals.set(key, (totals.get(key) ?? 0) + Number(value));
  const sorted = [...totals].sort(([, a], [, b]) => b - a);
  return sorted.map(([key, total]) => ({ key, value: String(total) }));
}

/** Rewards for numbers of days with a recharge, below the sum of them all. */
export class ActivityDayFanliView extends View('ActivityDayFanliSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.list.itemRenderer = ActivityDayFanliRender;
  }
  override onOpen(): void {
    this.txt_TipHw.visible = RechargeType.isDollar;
  }

  protected override begin(activity: DataActivity): void {
    this.listRwd.setDataArr(summaryOf(activity));
  }
  protected override draw(activity: DataActivity): void {
    this.desView.setData(activity);
    // The sorted rows are a new array, so the order of the activity's own children stays as it is.
    ActivityUtils.setListArr(this.list, activity.children.toSorted(byRankIndex), false);
  }
}

ActivityChecker.addKind('dayfanli', {
  checker: new ContinueRechargeStateChecker(),
  panel: ActivityDayFanliView,
});
