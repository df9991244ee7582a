/*
 * Shows the one reward of an activity for recharging a set sum. Drawing fills the parts from the
 * first child and its row, and the buttons use the same child to claim the reward or to open a
 * preview of the outfit. A voice line starts on opening and is stopped when the view is destroyed.
 */
import { coloured, fill, lanTxt, RechargeType, soundMgr } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ContinueRechargeStateChecker } from '#activity/checkers/tallyCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { ActivityDressShowView } from '#activity/parts/previews/ActivityDressShowView';
import { costs } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { ShownCfg } from './RmbContinueChargeView.ts';

interface GoalCfg extends ShownCfg {
  readonly bg?: string;
}
const VOICE = 'vo_mingyunnshd3';
const VOICE_COUNT = 1;
const AMOUNT = '#ffd266';

/** A single reward for recharging a certain sum during the activity. */
export class ActivityLeiChongView extends View('ActivityLeiChongSkin', ActivityBasePanel) {
  override onOpen(): void {
    this.btnGet.clk(this.onGet, this);
    this.btnWear.clk(this.showDressPanel, this);
    this.txt_TipHw.visible = RechargeType.isDollar;
    soundMgr.play(VOICE, VOICE_COUNT);
  }
  override destroy(): void {
    soundMgr.stop(VOICE);
  }

  private get first(): ActivityNode<GoalCfg> | undefined {
    return this.activity?.children[0];
  }
  private onGet(): void {
    // Only the state No is stopped here with a message; in another state the request goes to the
    // node.
    if (this.first?.state === ActivityStateType.No) ui.showMsg(lanTxt.k_320);
    else this.first?.reqGetReward();
  }
  private showDressPanel(): void {
    // Falls back to an empty object, so that a tap without a child opens nothing instead of
    // failing.
    const { showItem } = this.first?.cfg ?? {};
    if (showItem) ui.popup(ActivityDressShowView, { params: [showItem] });
  }

  protected override draw(activity: DataActivity): void {
    const { first: node } = this;
    if (!node) return;
    const { bg, reward, showItem } = node.cfg;
    const { rechargeNum } = activity;
    if (bg) this.imgPicture.source = `${bg}_jpg`;
    this.rewardList.setDataArr(costs(reward));
    showRowState(node.state, this.btnGet, this.imgHas);
    showTimeLine(this.lblTime, activity);
    this.lblCharge.visible = node.state === ActivityStateType.No;
    // The sum paid and the sum still missing: with 300 of 1000 the text gets 300 and 700. Math.max
    // keeps the second from going below 0 when more was paid than needed.
    const amounts = [rechargeNum, Math.max(0, node.targetValue - rechargeNum)];
    this.lblCharge.textFlow = fill(
      lanTxt.k_515,
      ...amounts.map((amount) => coloured(ActivityUtils.getRechargeStr(amount), AMOUNT)),
    );
    this.btnWear.visible = !!showItem;
    // The value can be a single id or a list separated by commas, and the figure takes the first:
    // '301,302' gives 301. The String call makes split work for a number as well.
    this.figure.show(Number(String(showItem ?? '').split(',')[0]));
  }
}

ActivityChecker.addKind('leichongfanli', {
  checker: new ContinueRechargeStateChecker(),
  panel: ActivityLeiChongView,
});
