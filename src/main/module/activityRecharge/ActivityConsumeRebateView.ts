/*
 * Shows an activity that rewards spending in tiers and returns a percentage of it. Drawing
 * computes the return, gives the tiers to the progress bar and picks the tier to show; a tap on
 * the bar picks another. The shown tier is kept in a field, which the claim button acts on.
 */
import { coloured, fill, lanTxt, markup, MovieClip, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { showTimeLine } from '#activity/timeLabel';
import { AverageProgressBar, type Milestone } from '#common/controls/bars/AverageProgressBar';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

interface SpendingCfg extends NodeCfg {
  /** The percentage of the spent diamonds that is returned. */
  readonly scale?: number;
}
interface Tier extends Milestone {
  readonly id: number;
  readonly node: ActivityNode;
}
const { Can, Complete } = ActivityStateType;
const TIME = '#fef3d3';
const AMOUNT = '#ffb739';

export class ActivityConsumeRebateRender extends Row('ActivityConsumeRebateRenderSkin')<Tier> {
  protected override dataChanged(): void {
    const { node, num } = this.data;
    this.lblNum.text = String(num);
    this.red.visible = node.state === Can;
    this.imgHas.visible = node.state === Complete;
    // Compared by identity: only the last tier of the activity has the mark.
    this.lblMax.visible = node === node.parent.children.at(-1);
    MovieClip.addDisplayMc(this.grpEff, { url: 'dailytask_boxbg' }, node.state === Can);
  }
}

/** Rewards for spending diamonds. A part of the diamonds is returned after the activity. */
export class ActivityConsumeRebateView extends View('ActivityConsumeRebateSkin', ActivityBasePanel) {
  private bar!: AverageProgressBar<Tier>;
  private tier: ActivityNode | undefined;

  override onCreate(): void {
    this.bar = new AverageProgressBar(this, ActivityConsumeRebateRender);
  }
  override onOpen(): void {
    this.btnGet.clk(this.getReward, this);
    this.bar.on(this.bar.ITEM_CLICK, this.changeSelect, this);
  }
  override destroy(): void {
    this.tier = undefined;
  }

  private changeSelect({ data: { node } }: { data: Tier }): void {
    this.updateCurrProgress(node);
  }
  private getReward(): void {
    // A tier that can be claimed is requested, a claimed one is passed over silently, and
    // everything else, including no tier at all, brings the message.
    if (this.tier?.state === Can) this.tier.reqGetReward();
    else if (this.tier?.state !== Complete) ui.showMsg(lanTxt.k_198);
  }

  protected override draw(activity: DataActivity): void {
    const { children, consumeNum } = activity;
    // The last tier sets both the cap and the percentage of the return, so the order of the
    // children matters.
    const top: SpendingCfg | undefined = children.at(-1)?.cfg;
    if (!top) return;
    this.lblNum.text = String(consumeNum);
    // Spending above the top tier earns no further return. With 1200 spent, a top tier of 1000 and
    // a scale of 15, 1000 * 15 / 100 gives 150. Fractions are rounded down.
    const counted = Math.min(consumeNum, top.consume ?? 0);
    this.lblReturn.text = String(Math.floor((counted * (top.scale ?? 0)) / 100));
    const tiers = children.map((node) => ({ id: node.subId, num: node.cfg.consume ?? 0, node }));
    this.bar.drawProgress(tiers, consumeNum);
    showTimeLine(this.lblTime, activity, true, TIME);
    // Without an argument the view goes back to its default tier, also when another one had been
    // tapped.
    this.updateCurrProgress();
  }

  /** Shows a tier: the first unclaimed one unless given. */
  updateCurrProgress(
    node = this.activity?.children.find(({ state }) => state < Complete) ?? this.activity?.children.at(-1),
  ): void {
    // The default relies on Complete being greater than the states of unclaimed tiers. When all
    // tiers are claimed it falls back to the last one. Without an activity the node is undefined,
    // and the parts stay as they are.
    this.tier = node;
    if (!node) return;
    const { consume = 0 } = node.cfg;
    this.lblInfo.textFlow = fill(lanTxt.k_704, coloured(consume, AMOUNT));
    this.list.setDataArr(node.rewards);
    showRowState(node.state, this.btnGet, this.imgHas);
    this.lblProgress.visible = node.state !== Complete;
    this.lblProgress.textFlow = markup(`[${StringUtil.getLimitNumStr(node.parent.consumeNum, consume)}]`);
  }
}

ActivityChecker.addKind('Cornucopia', { panel: ActivityConsumeRebateView });
