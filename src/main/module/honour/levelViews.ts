/*
 * Shows a pass's levels with their three columns of rewards, and lets the player claim them, buy
 * columns or go to the tasks. One panel class has all the behaviour; four views join it to their
 * skins and are registered for one module each. The state of a reward comes from the pass record
 * whenever something is drawn or tapped, and claims go out through the level's node. The panel
 * itself remembers only the bar's full width and the level it showed last.
 */
import { Module } from '#core/jumps/modules';
import type { Group, List, PartsOf } from '#engine';
import { fill, lanTxt, MovieClip, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { showTimeLine } from '#activity/timeLabel';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityBusinessBuyView } from './ActivityBusinessBuyView.ts';
import { type DataActivityHonour, type HonourNode, Tier } from './DataActivityHonour.ts';
import { showPurse } from './showPurse.ts';
import { listenToTierBoxes, showTierBoxes } from './tierBoxes.ts';

const { Can, Complete } = ActivityStateType;

/**
 * The node and the column travel with the item, because the state and the claim depend on them and
 * not on the item.
 */
interface Reward {
  readonly item: Pair;
  readonly node: HonourNode;
  readonly tier: Tier;
}

/** A reward of a level. A tap claims or describes it. */
export class BusinessGridRender extends Row('BusinessGridRenderSkin')<Reward> {
  override onToStage(): void {
    // Otherwise the tap that claims a reward would also open its description.
    this.itemView.enabledTip = false;
    this.clk(this.tapped, this);
  }
  private tapped(): void {
    const { node, tier } = this.data;
    // The claim names the level and the column. If a column has several items, a tap on any of
    // them sends the same request.
    if (node.parent.stateOf(node, tier) === Can) node.reqGetReward(tier);
    else linkModel.linkItemTips(this.itemView.info);
  }
  protected override dataChanged(): void {
    const { item, node, tier } = this.data;
    const pass = node.parent;
    const state = pass.stateOf(node, tier);
    this.itemView.setData(item);
    this.itemView.lblName.visible = false;
    this.imgHas.visible = state === Complete;
    // The lock depends on the column alone, so it also shows on levels that are not reached yet.
    this.imgLock.visible = !pass.hasTier(tier);
    this.imgRed.visible = state === Can;
  }
}

/** A level of the pass with its three columns. */
export class ActivityBusinessRender extends Row('ActivityBusinessRenderSkin')<HonourNode> {
  protected override dataChanged(): void {
    const { data: node } = this;
    const pass = node.parent;
    this.lblLvl.textFlow = fill(lanTxt.k_81, node.cfg.level ?? 0);
    this.imgActive.visible = pass.isReached(node);
    // The parts list0 to list2 take the columns 1 to 3, so the order of this array matters.
    for (const [i, tier] of [Tier.base, Tier.middle, Tier.high].entries())
      this.part<List<Reward>>('list', i).setDataArr(
        pass.rewardsOf(node, tier).map((item) => ({ item, node, tier })),
      );
  }
}

/**
 * boxMc is taken out of the skin's parts and declared as optional in the class, which makes draw
 * check for it.
 */
interface LevelPanel extends Omit<PartsOf<'ActivityFirstSnowLvlSkin'>, 'boxMc'> {}
/** The panel with a pass's levels. */
class LevelPanel extends ActivityBasePanel<DataActivityHonour> {
  /** The effect of a new level. The month's pass has none. */
  declare boxMc?: Group;
  protected readonly helpId: number = 231;
  private barWidth = 0;
  private shownLevel = 0;

  override onCreate(): void {
    // Kept from the start, since draw changes the width of the bar itself and could not get the
    // full width back from it.
    this.barWidth = this.imgBar.width;
  }
  override onOpen(): void {
    this.btnAdd.clk(() => ActivityUtils.linkActivity(this.activity?.moduleId ?? 0, 'HonourTask'), this);
    // Offers the middle column until it is bought, and the high one after that.
    this.btnBuy.clk(() => this.offer(this.activity?.isUnlockMiddle ? Tier.high : Tier.middle), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [this.helpId] }), this);
    this.btnGet.clk(() => this.topLevel?.reqGetReward(Tier.high), this);
    listenToTierBoxes(this, (tier) => this.offer(tier));
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, () => this.activity && showPurse(this, this.activity), this);
  }
  private offer(tier: Tier): void {
    const { activity } = this;
    if (activity) ui.popup(ActivityBusinessBuyView, { params: [activity.moduleId, activity, tier] });
  }

  /** Scrolls to the first level with a reward to claim, or else to the next level. */
  protected override begin(pass: DataActivityHonour): void {
    // Starting from the present level keeps the effect from playing for levels that were gained
    // before.
    this.shownLevel = pass.level;
    this.list.setDataArr(pass.subRwdNodes);
    const ready = pass.subRwdNodes.findIndex((node) =>
      Object.values(Tier).some((tier) => pass.stateOf(node, tier) === Can),
    );
    // The number of reached levels is also the index of the next one, as the list counts from 0.
    // At the top level it is held to the last row.
    this.list.scrollToIndex(ready >= 0 ? ready : Math.min(pass.level, pass.subRwdNodes.length - 1));
  }

  protected override draw(pass: DataActivityHonour): void {
    const { level, exp, subRwdNodes: levels } = pass;
    // Needs the levels in rising order of points. With needs of 50 and 120 and 80 points, the
    // level is 1, from is 50 and to is 120, so the text reads 30/70. Before the first level from
    // is 0. At the last one to is undefined, which fills the bar.
    const [from, to] = [levels[level - 1]?.cfg.need ?? 0, levels[level]?.cfg.need];
    this.lblLevel.textFlow = fill(lanTxt.honourLevel);
    this.fntCombat.text = String(level);
    this.lblProgress.text = to === undefined ? lanTxt.honourFull : `${exp - from}/${to - from}`;
    this.imgBar.width = this.barWidth * (to === undefined ? 1 : (exp - from) / (to - from));
    if (this.boxMc)
      MovieClip.addDisplayMc(this.boxMc, { url: 'us_shengji', loopCnt: 1 }, level > this.shownLevel);
    // Has to come after the comparison above, which would otherwise never find a higher level.
    this.shownLevel = level;
    showTimeLine(this.lblTime, pass);
    // Keeps the scroll position, so that a claim far down does not throw the player back to the
    // top.
    ActivityUtils.setListArr(this.list, levels, true);
    this.btnBuy.visible = !(pass.isUnlockMiddle && pass.isUnlockHigh);
    showTierBoxes(this, pass);
    this.showTopLevel(pass);
    showPurse(this, pass);
  }

  // ---- the reward of the last level ----

  private get topLevel(): HonourNode | undefined {
    return this.activity?.subRwdNodes.at(-1);
  }
  private showTopLevel(pass: DataActivityHonour): void {
    const { topLevel } = this;
    if (!topLevel) return;
    const state = pass.stateOf(topLevel, Tier.high);
    // Only the first reward of the last level's high column is shown here, or nothing if there is
    // none.
    this.showReward.setData(pass.rewardsOf(topLevel, Tier.high)[0] ?? null);
    this.btnGet.visible = state === Can;
    this.imgGet.visible = state === Complete;
  }
}

export class ActivityBusinessWarOrderView extends View('ActivityBusinessWarOrderSkin', LevelPanel) {
  protected override readonly helpId = 230;
}
export class ActivityFirstSnowLvlView extends View('ActivityFirstSnowLvlSkin', LevelPanel) {}
export class ActivityFirstSpringSunLvlView extends View('ActivityFirstSpringSunLvlSkin', LevelPanel) {}
export class ActivityXRLvlView extends View('ActivityXRLvlSkin', LevelPanel) {}

ActivityChecker.addPanel('Honour', ActivityBusinessWarOrderView, Module.monthHonour);
ActivityChecker.addPanel('Honour', ActivityFirstSnowLvlView, Module.firstSnow);
ActivityChecker.addPanel('Honour', ActivityFirstSpringSunLvlView, Module.springSun);
ActivityChecker.addPanel('Honour', ActivityXRLvlView, Module.summerDays);
