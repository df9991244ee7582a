/*
 * Shows an activity with a daily reward for recharging and a skill for a number of days. The
 * activity's first child supplies the configuration: drawing reads its row for the skill, the day
 * count and the rewards, and the button claims through the same node. A voice line starts on
 * opening and is stopped when the view is destroyed.
 */
import { coloured, ColorUtil, fill, lanTxt, markup, soundMgr } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { showTimeLine } from '#activity/timeLabel';
import { toRecharge } from '#activity/parts/toRecharge';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { costs, type CostSource } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityRewardRender, listenToRewards } from './ActivityRewardRender.ts';

export interface ContinueCfg extends NodeCfg {
  /** The number of days that brings the skill. */
  readonly rechargeTimes?: number;
  readonly dailyRewardKv?: CostSource;
  readonly skillId?: number;
}
const VOICE = 'vo_guangminghd1';
const VOICE_COUNT = 1;

/** A daily reward for recharging, and a skill for several days in a row. */
export class ActivityContinueRechargeView extends View('ActivityContinueRechargeSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.listRwd.itemRenderer = ActivityRewardRender;
  }
  override onOpen(): void {
    // The activity is read at the tap and not at opening, so the tap uses the one set by then.
    this.btnRecharge.clk(() => toRecharge(this.activity), this);
    this.btnGet.clk(this.getReward, this);
    listenToRewards(this.listRwd, this);
    soundMgr.play(VOICE, VOICE_COUNT);
  }
  override destroy(): void {
    soundMgr.stop(VOICE);
  }

  /**
   * Read anew at each use, so that drawing and claiming work on the current node. It is undefined
   * while there is no activity or it has no children.
   */
  private get first(): ActivityNode<ContinueCfg> | undefined {
    return this.activity?.children[0];
  }
  private getReward(): void {
    if (this.first?.state === ActivityStateType.Can) this.first.reqGetReward();
    else ui.showMsg(lanTxt.k_198);
  }

  protected override draw(activity: DataActivity): void {
    const { first: node } = this;
    if (!node) return;
    const { skillId = 0, rechargeTimes = 0, dailyRewardKv, value = 0 } = node.cfg;
    // A missing skillId is looked up as 0. If no skill is found, the item is hidden and the texts
    // below are skipped.
    const found = ActivityUtils.getSkillCfgById(skillId, 1);
    this.skillItem.visible = !!found;
    if (found) {
      this.skillItem.data = found.skill;
      this.lblSkillType.text = `${found.isPassive ? lanTxt.k_502 : lanTxt.k_503}：`;
      this.lblSkillName.text = found.skill.name;
      this.lblSkillDes.textFlow = markup(skillFacts.text(skillId, 1));
    }
    showTimeLine(this.lblTime, activity, false);
    // With 3 finished days of 7 this reads '3/7'.
    const days = `${activity.finishDay}/${rechargeTimes}`;
    this.lblProgress.textFlow = fill(lanTxt.k_504, coloured(days, ColorUtil.GREEN));
    this.listRwd.setDataArr(costs(dailyRewardKv));
    showRowState(node.state, this.btnGet, this.imgHas);
    // Has to follow showRowState, which settles the button for this state. Read earlier, the group
    // would copy the visibility from the previous draw.
    this.grpBtn.visible = this.btnGet.visible;
    this.lblInfo.textFlow = fill(
      lanTxt.k_505,
      markup(ActivityUtils.getRechargeProgressStr(activity.rechargeNum, value, true)),
    );
  }
}

// The gains come from the same field that draw puts in the reward list, so the two must change
// together.
ActivityChecker.addKind('ContinueCharge', {
  gains: ({ cfg }: ActivityNode<ContinueCfg>) => cfg.dailyRewardKv,
  panel: ActivityContinueRechargeView,
});
