/*
 * Ties types of recharge and spending activities to the panels that list their rewards. Some
 * panels combine a row class with a separate header in `onCreate`, while others have a skin with
 * labels of its own and fill them in `draw`. The registrations at the end run on import, so this
 * module must be loaded before such a panel is looked up.
 */
import { markup } from '#pub';
import { View } from '#core/views/View';
import { ActivityChecker } from '../ActivityChecker.ts';
import { ContinueRechargeStateChecker } from '../checkers/tallyCheckers.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import type { NodeCfg } from '../records/rows.ts';
import { showTimeLine } from '../timeLabel.ts';
import { ActivityContentListView, ActivityListPanel } from './ActivityContentListView.ts';
import { ActivityDes5View, ActivityDes6View } from './headers.ts';
import { ActivityManyRechargeRender, ActivityTotalRechargeRender } from './listRows.ts';

declare module '#core/tables/config' {
  interface ConfigRows {
    /** Tiers of money recharged, each with its `value`. */
    activityRechargeTier: NodeCfg;
  }
}

/** Rewards for today's recharge. */
export class ActivityDayLeiChongView extends ActivityContentListView {
  /**
   * Takes the class of the rows but an instance of the header, so each panel has its own header to
   * draw on.
   */
  override onCreate(): void {
    this.setUp(ActivityTotalRechargeRender, new ActivityDes5View());
  }
}

/** Rewards for recharges during the rankings of a new server. */
export class ActivityRankDayRechargeView extends ActivityContentListView {
  override onCreate(): void {
    this.setUp(ActivityTotalRechargeRender, new ActivityDes6View());
  }
}

/** Rewards for recharges during a promotion. */
export class ActivityManyRechargeView extends ActivityContentListView {
  override onCreate(): void {
    // The same header serves the rankings too; it tells the two apart by `activityType`.
    this.setUp(ActivityManyRechargeRender, new ActivityDes6View());
  }
}

/** Rewards for recharges after a merge of servers. */
export class MergeTotalRechargeView extends View('ActivityTotalRechargeSkin', ActivityListPanel) {
  /**
   * There is no separate header here, so description and time go straight to this skin's labels.
   */
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    this.lblDes.textFlow = markup(activity.des);
    showTimeLine(this.lblTime, activity);
  }
}

/** Rewards for diamonds spent during a promotion. */
export class ActivityConsumeView extends View('ActivityConsumeSkin', ActivityListPanel) {
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    // Runs again when diamonds are spent while the panel is open, so the number follows.
    this.lblNum.text = String(activity.consumeNum);
  }
}

/**
 * One instance serves both kinds that are registered with it.
 */
const checker = new ContinueRechargeStateChecker();
ActivityChecker.addKind('dayleichong', { checker, panel: ActivityDayLeiChongView });
ActivityChecker.addKind('openRankRecharge', { checker, panel: ActivityRankDayRechargeView });
ActivityChecker.addKind('ManyCharge', { panel: ActivityManyRechargeView });
ActivityChecker.addKind('mergeTotalCharge', { panel: MergeTotalRechargeView });
ActivityChecker.addKind('ManyConsumeGold', { panel: ActivityConsumeView });
