/*
 * Shows the rebate for days with a recharge, with a row for each active node of the activity, and
 * a popup with the sum of all their rewards. A change comes in as an event and goes through
 * changed to setData; draw then fills the rows in order. The popup looks up the running rebate
 * itself, so it needs nothing from the page.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { wearing } from '#activity/ActivityBaseRender';
import { activityModel } from '#activity/ActivityModel';
import { byRankIndex } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { ActivityDayFanliRender } from '#activity/parts/listRows';
import { ACTIVITY_CHANGED } from '#activity/events';
import { costs } from '#core/items/costs';
import { sumRewards } from '#core/items/sumRewards';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

const runningRebate = (): DataActivity | undefined => activityModel.getShowList(Module.dailyRebate)[0];

/** Rewards for the number of days on which the player has recharged. */
export class VeryDayFanliView extends View('VeryDayFanliSkin', ActivityBasePanel) {
  override onOpen(): void {
    observer.on(ACTIVITY_CHANGED, this.changed, this);
    this.list.setDataArr([]);
    this.list.scrollV = 0;
    // Without an activity of its own, the page falls back on the first rebate in the show list.
    this.setData(this.activity ?? runningRebate());
    this.btn_Reward.clk(() => ui.popup(VeryDayShowRwdView), this);
  }

  private changed(activity?: DataActivity): void {
    // Events of other activities are ignored, or their nodes would replace these rows.
    if (activity?.id === this.activity?.id) this.setData(activity);
  }

  protected override draw(activity: DataActivity): void {
    this.desView.setData(activity);
    // sort works in place, so it gets a copy and the activity's own list keeps its order.
    this.list.setDataArr([...activity.activeNodeList].sort(byRankIndex));
  }
}

export class VeryDayFanliRender extends wearing('VeryDayFanliRenderSkin', ActivityDayFanliRender) {}

/** The rewards of all days together. */
export class VeryDayShowRwdView extends View('VeryDayShowRwdSkin') {
  override onOpen(): void {
    const days = runningRebate()?.activeNodeList ?? [];
    this.listRwd.setDataArr(sumRewards(days.map(({ cfg }) => costs(cfg.reward))));
  }
}
