/*
 * Shows one stage of a multi-day recharge reward at a time and lets the player claim it, go on to
 * recharge, or look at the goddesses that the stage previews. getCurNode picks the stage from the
 * node states and today's amount. The view stores no result of this choice: draw and the tap
 * handlers each pick again from the activity's present data, so a tap acts on the state of that
 * moment. The registration at the end ties the kind to its state checker and to this panel.
 */
import type { RewardFigure } from '#common/rewards/RewardFigure';
import { coloured, ColorUtil, DateUtil, fill, lanTxt, markup } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ContinueRechargeStateChecker } from '#activity/checkers/tallyCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { showTimeLine } from '#activity/timeLabel';
import { toRecharge } from '#activity/parts/toRecharge';
import { costs } from '#core/items/costs';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityRewardRender, listenToRewards } from './ActivityRewardRender.ts';

interface StageCfg extends NodeCfg {
  /** The ids of up to two goddesses to preview, joined by commas. */
  readonly showGodness?: string;
}
/** How the goddess's screen shows her: as a reward. */
const AS_REWARD = 3;
const { No, Can, Complete } = ActivityStateType;

/**
 * The stage to show: the first one that can be claimed. Otherwise the last claimed one, if the player has reached
 * today's amount, or else the next one.
 */
export function getCurNode({ children, rechargeNum }: DataActivity): ActivityNode<StageCfg> | undefined {
  // Today's amount is compared with the first stage's value alone, so the choice rests on all
  // stages asking for the same daily amount. Without stages the bound is 0 and the result is
  // undefined.
  const isReached = rechargeNum >= (children[0]?.cfg.value ?? 0);
  let claimed: ActivityNode | undefined;
  // A claimable or next stage returns at once, while claimed is overwritten on each pass, so that
  // the last claimed one remains. With a daily amount of 30 and the states Complete, No, the first
  // stage shows at 30 today and the second at 0.
  for (const node of children) {
    if (node.state === Can) return node;
    if (isReached && node.state === Complete) claimed = node;
    if (!isReached && node.state === No) return node;
  }
  // No stage has returned by now. Claimed stages with too little recharged today lead back to the
  // first stage; enough recharged with nothing claimed leads to the last.
  return claimed ?? (isReached ? children.at(-1) : children[0]);
}

/** Rewards for recharging a daily amount on several days in a row. The last one is a goddess. */
export class ActivityLianChongView extends View('ActivityLianChongSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.listRwd.itemRenderer = ActivityRewardRender;
  }
  override onOpen(): void {
    this.btnGet.clk(this.handleClkGet, this);
    this.btnGod0.clk(() => this.showGodInfo(0), this);
    this.btnGod1.clk(() => this.showGodInfo(1), this);
    this.btnRecharge.clk(() => toRecharge(this.activity), this);
    listenToRewards(this.listRwd, this);
  }

  private get current(): ActivityNode<StageCfg> | undefined {
    return this.activity && getCurNode(this.activity);
  }
  private goddessId(index: number): number {
    // An index past the end of the list gives NaN, which becomes 0 and stands for no goddess. A
    // list of "12" gives 12 for index 0 and 0 for index 1.
    return Number(this.current?.cfg.showGodness?.split(',')[index]) || 0;
  }

  private handleClkGet(): void {
    if (this.current?.state === Can) this.current.reqGetReward();
    else ui.showMsg(lanTxt.k_198);
  }
  private showGodInfo(index: number): void {
    const id = this.goddessId(index);
    if (id) openNamed('HolyLandGoddessInfoView', { params: [id, AS_REWARD] });
  }

  protected override draw(activity: DataActivity): void {
    const { current: node } = this;
    // The last stage supplies the total of days and tells whether the series is finished; the
    // reward and the buttons follow the current stage.
    const last = activity.children.at(-1);
    if (!node || !last) return;
    const { value = 0, reward } = node.cfg;
    showTimeLine(this.lblTime, activity, false);
    const days = `${activity.finishDay}/${last.cfg.reachDay ?? 0}`;
    this.lblProgress.textFlow = fill(lanTxt.k_504, coloured(days, ColorUtil.GREEN));
    this.listRwd.setDataArr(costs(reward));
    showRowState(node.state, this.btnGet, this.imgHas);
    this.grpBtn.visible = node.state !== Complete;
    this.boxTips.visible = node.state === No && activity.inActiveTime;
    this.lblInfo.textFlow = fill(
      lanTxt.k_505,
      markup(ActivityUtils.getRechargeProgressStr(activity.rechargeNum, value, true)),
    );
    // Less than 24 hours are left. Once today's amount is met in that time, the recharge button
    // goes: with 10 hours left it stays at 10 of 30 and hides at 30 of 30.
    const isLastDay = activity.endTime - svrTmModel.serverTime < DateUtil.PerDay_MS;
    const isDone = last.state === Can || last.state === Complete;
    this.btnRecharge.visible = !isDone && !(isLastDay && activity.rechargeNum >= value);
    this.showGoddess(0, this.figure0);
    this.showGoddess(1, this.figure1);
  }
  private showGoddess(index: 0 | 1, figure: RewardFigure): void {
    const row = config.goddess.get(this.goddessId(index));
    // The button and the figure are reset when there is no row, because the same view is drawn for
    // one stage after another and would otherwise keep the previous goddess.
    this[`btnGod${index}`].visible = !!row;
    if (row) figure.showGoddess(row.skeletonRes);
    else figure.show(null);
  }
}

ActivityChecker.addKind('lianchongfanli', {
  checker: new ContinueRechargeStateChecker(),
  panel: ActivityLianChongView,
});
