/*
 * Lists world bosses and shows the goal, rewards and claim button of the selected one. The list's
 * selection is the only record of which boss is shown: begin chooses it, draw carries it across a
 * refill, and showBoss reads it to fill the details. Loading the module also registers the panel
 * and answers the boss module's question about whether this activity can be opened.
 */
import { Ev } from '#engine';
import { fill, lanTxt, markup, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { BaseRender } from '#core/views/BaseRender';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { answerBoss } from '#module/boss/bossAsks';

/**
 * Can allows a claim and puts a red dot on the boss; Complete marks the reward as taken.
 */
const { Can, Complete } = ActivityStateType;
/** A world boss with the reward for defeating him. */
type BossNode = ActivityNode<NodeCfg & { readonly bossId: number }>;

export class ActivityBossRender extends wearing('ActivityBossRenderSkin', BaseRender<BossNode>) {
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    const { cfg, state } = this.data;
    // The lookup may find no monster, in which case the name stays empty.
    const monster = config.monster.get(cfg.bossId);
    this.iconBoss.source = `body_head_${monster?.res}_png`;
    this.lblName.text = monster?.name ?? '';
    this.imgHas.visible = state === Complete;
    this.imgRed.visible = state === Can;
  }
}

/** Rewards for defeated world bosses. */
export class ActivityOpenBossView extends View(
  'ActivityOpenBossSkin',
  ActivityBasePanel<DataActivity<BossNode>>,
) {
  override onOpen(): void {
    // A tap on another boss changes only the details, so showBoss is enough and the list is not
    // refilled.
    this.listBoss.on(Ev.CHANGE, this.showBoss, this);
    this.btnGet.clk(() => {
      // Reads the boss at the time of the click, so the handler follows the selection without
      // being bound again.
      if (this.boss?.state === Can) this.boss.reqGetReward();
      else ui.showMsg(lanTxt.k_198);
    }, this);
  }
  private get boss(): BossNode | undefined {
    // Undefined while nothing is selected, which callers have to allow for.
    return this.listBoss.selectedItem as BossNode | undefined;
  }

  /** Selects the first boss with a reward to claim, or else the first undefeated one. */
  protected override begin({ children }: DataActivity<BossNode>): void {
    this.listBoss.setDataArr(children);
    // The order of the wanted states sets the priority. States No, Can, No give the indexes [1,
    // 0], so the second boss is selected. When both searches fail they give [-1, -1], and the
    // fallback is the first boss.
    const first = [Can, ActivityStateType.No].map((wanted) =>
      children.findIndex(({ state }) => state === wanted),
    );
    this.listBoss.selectedIndex = first.find((index) => index >= 0) ?? 0;
  }
  protected override draw(activity: DataActivity<BossNode>): void {
    // Read before the list is refilled and put back afterwards, so an update leaves the player on
    // the same boss.
    const { selectedIndex } = this.listBoss;
    this.desView.setData(activity);
    this.listBoss.setDataArr(activity.children);
    this.listBoss.selectedIndex = selectedIndex;
    // Called directly because progress or state may have changed while the selected index stayed
    // the same.
    this.showBoss();
  }
  private showBoss(): void {
    const { boss } = this;
    // With an empty list there is no boss, so the whole reward group is hidden and the rest is
    // skipped.
    this.grpReward.visible = !!boss;
    if (!boss) return;
    // A row without a number counts as a goal of 0.
    const { number = 0 } = boss.cfg;
    const count = markup(StringUtil.getLimitNumStr(boss.progress, number, true));
    this.lblGoal.textFlow = fill(lanTxt.activityRankBosses, count);
    this.listRwd.setDataArr(boss.rewards);
    showRowState(boss.state, this.btnGet, this.imgHas);
  }
}

ActivityChecker.addKind('openBoss', { panel: ActivityOpenBossView });
answerBoss({
  // The activity is looked up at each question, not at load time. The answer is a function that
  // opens it, or null when there is none, so the asker can test for it before offering a link.
  bossActivity: () => {
    const activity = ActivityUtils.OpenBossData();
    return activity ? () => ActivityUtils.linkToActivityByData(activity) : null;
  },
});
