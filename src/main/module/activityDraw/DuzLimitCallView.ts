/*
 * Draws the summon page of the hall: a pool of rewards with their chances, the goddesses in it,
 * the costs, and rewards for the number of today's summons. `begin` fills what stays the same for
 * an activity, and `draw` renews the counts, the milestones and the costs. Both summon buttons and
 * the result popup's button for ten more go through `DuzSummonCtrl`. Unless the player skips the
 * animation, a summon from the page also fades the pool out, and a timer fades it in again.
 */
import { Module } from '#core/jumps/modules';
import { type ComponentProps, type DisplayObject, Ev, type KindOf, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, MovieClip, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { Hall } from '#activity/hall/Hall';
import { registerHall } from '#activity/hall/halls';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { TypeActivityReward } from '#activity/records/TypeActivityReward';
import { showTimeLine } from '#activity/timeLabel';
import { DrawResultView } from '#activity/parts/DrawResultView';
import { AverageProgressBar, MARK_TAPPED, type Milestone } from '#common/controls/bars/AverageProgressBar';
import { GodFigure } from '#common/goddess/GodFigure';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { GoddessRow } from '#module/goddess/tables';
import type { DataDUZSummon, PoolNode } from './DataDUZSummon.ts';
import { DuzSummonCtrl } from './DuzSummonCtrl.ts';

declare module '#engine' {
  interface Kinds {
    DuzRwdProgressView: KindOf<DuzRwdProgressView, ComponentProps>;
  }
}

const TEN = 10;

/**
 * Adds nothing to `Hall`; the summon hall gets a class of its own to be registered under its
 * module.
 */
export class ActivityDuzLimitCallView extends Hall {}
registerHall(Module.summonHall, ActivityDuzLimitCallView);

// ---- the pool ----

/** Each cell of the pool begins to fade `wait` ms after the cell before it. */
const FADE = { wait: 10, half: 100 };
/** Rewards have an effect from this quality on. */
const GLEAMS_FROM = 3;

/** A reward of the pool with its chance. */
export class DuzLimitCallRwdRender extends Row('DuzLimitCallRwdRenderSkin')<PoolNode> {
  private prize: GridVo | undefined;

  override onToStage(): void {
    // The prize is read at the tap, so a cell that has been given new data shows the tips of its
    // present reward.
    this.clk(() => this.prize && linkModel.linkItemTips(this.prize), this);
  }
  protected override dataChanged(): void {
    const { item, weight } = this.data.cfg;
    this.prize = gridModel.getGridVo(firstCost(item));
    // Thousandths become percent: a weight of 25 gives 2.5%. Rounding to 12 digits removes the
    // noise of binary fractions, and `Number` drops the trailing zeros, so a weight of 10 reads 1%
    // and not 1.00000000000%.
    this.lblName.text = `${Number((weight / 10).toPrecision(12))}%`;
    const { cfg, count } = this.prize ?? {};
    const quality = cfg?.quality ?? 1;
    this.lblCount.text = String(count ?? '');
    this.imgIcon.source = cfg ? ResNameUtil.getItemIconByIcon(cfg.icon) : null;
    this.imgBg.source = ResNameUtil.getItemColorById(quality);
    this.imgType.source = cfg?.subscriptIcon ? ResNameUtil.getItemIconByIcon(cfg.subscriptIcon) : null;
    const gleam = { url: `us_item_dk${quality}`, pos: { x: 45, y: 45 } };
    // Called for low qualities as well, with false, so that a reused cell doesn't keep the effect
    // of an earlier reward.
    MovieClip.addDisplayMc(this, gleam, quality >= GLEAMS_FROM);
  }

  /** `i` is the cell's index in the list. */
  playShowEff(i: number): void {
    this.fade(i, 1);
  }
  playHideEff(i: number): void {
    this.fade(i, 0);
  }
  private fade(i: number, alpha: number): void {
    // A fade that is still running would go on changing alpha against the new one.
    Tween.removeTweens(this);
    // Both directions pass through half alpha. Cell 5 waits 50 ms and then takes twice 100 ms, so
    // it is done after 250 ms.
    Tween.get<DisplayObject>(this)
      .wait(FADE.wait * i)
      .to({ alpha: 0.5 }, FADE.half)
      .to({ alpha }, FADE.half);
  }
}

// ---- the rewards for today's summons ----

interface Target extends Milestone {
  /**
   * Kept beside the milestone's number so that the cell can read the state and claim the reward.
   */
  readonly node: ActivityNode;
}

export class DuzLimitRwdRender extends Row('DuzLimitRwdRenderSkin')<Target> {
  override onToStage(): void {
    observer.on(MARK_TAPPED, this.tapped, this);
  }
  protected override dataChanged(): void {
    const { node, num } = this.data;
    const isClaimed = node.state === ActivityStateType.Complete;
    const { itemView } = this;
    this.lblCount.textFlow = fill(lanTxt.k_1977, num);
    itemView.setData(node.rewards[0] ?? null);
    itemView.lblName.visible = false;
    this.imgRed.visible = node.state === ActivityStateType.Can;
    this.imgStatus.visible = isClaimed;
    if (isClaimed) itemView.removeMc();
    // Set in both cases: null takes the gray away again when the cell shows a reward that isn't
    // claimed.
    for (const part of [itemView.imgIcon, itemView.imgBg])
      part.filters = isClaimed ? ColorUtil.FILTER_GRAY : null;
  }

  private tapped(index: number): void {
    // Each cell hears the event for every mark, so it has to pick out its own index.
    if (index !== this.itemIndex) return;
    const { node } = this.data;
    // A reward that is ready is claimed; in any other state the tap explains the item.
    if (node.state === ActivityStateType.Can) node.reqGetReward(1);
    else if (node.rewards[0]) linkModel.linkItemTips(node.rewards[0]);
  }
}

export class DuzRwdProgressView extends View('DuzRwdProgressSkin') {
  private bar!: AverageProgressBar<Target>;

  override onCreate(): void {
    this.bar = new AverageProgressBar(this, DuzLimitRwdRender);
  }
  override destroy(): void {
    this.bar.destroy();
  }
  show({ subRwdNodes, duzVo }: DataDUZSummon): void {
    // A node without a count becomes a milestone at 0.
    const targets = subRwdNodes.map((node) => ({ node, num: node.cfg.count ?? 0 }));
    this.bar.drawProgress(targets, duzVo.todayNum);
    this.fntTotal.text = String(duzVo.todayNum);
  }
}

// ---- the panel ----

/** The pool appears again after this time, also if the server has refused the summon. */
const HIDDEN_MS = 900;

export class DuzLimitCallView extends View('DuzLimitCallSkin', ActivityBasePanel<DataDUZSummon>) {
  private figure: GodFigure | undefined;
  /** The goddesses in the pool, and the index of the one on the screen. */
  private goddesses: readonly GoddessRow[] = [];
  private shownIndex = 0;

  override onCreate(): void {
    const { group_mask } = this;
    // Cuts off whatever reaches beyond the group's own size.
    group_mask.scrollRect = { x: 0, y: 0, width: group_mask.width, height: group_mask.height };
    this.figure = new GodFigure(this.group_god);
  }
  override onOpen(): void {
    this.btnOne.clk(() => this.summon(1), this);
    this.btnTen.clk(() => this.summon(TEN), this);
    this.btnLeft.clk(() => this.showGoddess(this.shownIndex - 1), this);
    this.btnRight.clk(() => this.showGoddess(this.shownIndex + 1), this);
    this.btn_preViewSkill.clk(() => {
      const goddess = this.goddesses[this.shownIndex];
      if (goddess) previewBigSkill(goddess.id);
    }, this);
    this.select_skipAnimation.on(Ev.CHANGE, this.keepSkip, this);
    // Items and currency change outside of this activity too, so the costs follow them without a
    // full redraw.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showCosts, this);
  }
  override destroy(): void {
    this.figure?.close();
  }
  private keepSkip(): void {
    // Stored on the activity, which outlives the panel; `begin` puts the choice back into the box.
    if (this.activity) this.activity.skipsAnimation = this.select_skipAnimation.selected;
  }

  protected override begin(activity: DataDUZSummon): void {
    this.select_skipAnimation.selected = activity.skipsAnimation;
    this.listRwd.setDataArr(activity.activeNodeList);
    // Pool rewards that aren't goddesses yield an empty array, which `flatMap` drops, so only
    // goddesses can be paged through.
    this.goddesses = activity.activeNodeList.flatMap(
      ({ cfg }) => new TypeActivityReward(firstCost(cfg.item)?.key ?? 0).getGoddessCfg() ?? [],
    );
    this.showGoddess(0);
  }
  private showGoddess(index: number): void {
    const { goddesses } = this;
    // Wraps around at both ends: with three goddesses, -1 becomes 2 and 3 becomes 0. The divisor
    // is at least 1, because a remainder by 0 would be NaN when the pool has no goddess.
    this.shownIndex = (index + goddesses.length) % Math.max(1, goddesses.length);
    const goddess = goddesses[this.shownIndex];
    this.btnLeft.visible = this.btnRight.visible = goddesses.length > 1;
    this.btn_preViewSkill.visible = !!goddess;
    if (!goddess) return;
    this.figure?.showLook(goddess);
    this.img_name.source = `s_title_${goddess.id}_png`;
    this.img_type.source = `goddess_${goddess.godType}_png`;
    this.img_quality.source = `ns_bq_${goddess.quality}_png`;
  }

  protected override draw(activity: DataDUZSummon): void {
    const { leftToday, limit } = activity;
    showTimeLine(this.lblLimitTime, activity);
    this.lblTitle.text = lanTxt.k_2037;
    // The color depends on comparing the summons left today with 1, the least that a summon needs.
    this.lblCount.textFlow = fill(lanTxt.k_77, leftToday, limit, ColorUtil.compareBackColor(leftToday, 1));
    this.progressView.show(activity);
    this.showCosts();
  }
  private showCosts(): void {
    const { costOne, costTen, showMcOne, showMcTen } = DuzSummonCtrl.ins;
    this.costOne.setData(costOne.itemOne, '{1}/{2}');
    this.costTen.setData(costTen.itemTen, '{1}/{2}');
    this.btnOne.showEffect = showMcOne;
    this.btnTen.showEffect = showMcTen;
  }

  private summon(kind: number): void {
    const { activity } = this;
    // Passing no callback is how the animation is skipped: the pool then stays visible.
    DuzSummonCtrl.ins.btnclk(kind, activity, activity?.skipsAnimation ? undefined : () => this.hidePool());
  }
  private hidePool(): void {
    this.cells.forEach((cell, i) => cell.playHideEff(i));
    // The return depends on the timer alone, not on an answer, so the pool can't stay hidden.
    loopMgr.once(this.showPool, this, HIDDEN_MS);
  }
  private showPool(): void {
    this.cells.forEach((cell, i) => cell.playShowEff(i));
  }
  private get cells(): readonly DuzLimitCallRwdRender[] {
    // The filter narrows the children to the cell type; their order sets the delay of each fade.
    return this.listRwd.children.filter((cell) => cell instanceof DuzLimitCallRwdRender);
  }
}
ActivityChecker.addPanel('DUZSummon', DuzLimitCallView);

/** The rewards of a summon, with a button for ten more. Closes by itself after some time. */
export class DuzLimitCallSureView extends View('DuzLimitCallSureSkin', DrawResultView) {
  override onOpen(items: readonly GridKey[] = [], activityId = 0): void {
    const activity = activityModel.getActivityData<DataDUZSummon>(activityId);
    // The button repeats a summon of ten for the same activity. It passes no callback, so the pool
    // on the page behind isn't faded.
    this.showGains(items, () => DuzSummonCtrl.ins.btnclk(TEN, activity));
    this.costCnt.setCostKVData(DuzSummonCtrl.ins.costTen.itemTen);
  }
}
