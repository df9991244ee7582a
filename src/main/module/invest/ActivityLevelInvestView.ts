/*
 * Shows a ladder of level steps with a free and a paid reward, and sells the paid track in a
 * popup. The panel gives the same steps to two lists, the reward rows and the progress column, and
 * keeps their scroll positions equal. A tap on a row claims or leads to the purchase, depending on
 * the state of its node. Whether the paid track is open is read from the activity, so a purchase
 * shows when the rows get their data again. The registration at the end ties the panel to its
 * checker and to level changes.
 */
import { shownByPanel } from '#activity/rewardPopups';
import { Currency } from '#core/items/currencies';
import { type DisplayObject, Ev, type List } from '#engine';
import { fill, lanTxt, loopMgr } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { DualTrackInvestStateChecker, HALF_CLAIMED } from '#activity/checkers/investCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { stateLabels } from '#activity/ActivityBasePanel';
import { conditionModel } from '#core/conditions/ConditionModel';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { LEVEL_CHANGED } from '#core/events';
import { type Condition, costs, firstCost } from '#core/items/costs';
import { sumRewards } from '#core/items/sumRewards';
import { asksForModeration } from '#core/pay/offers';
import type { Pair } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { buyInvestment, InvestPanel, isBought, showPrice, stepsOf } from './InvestPanel.ts';
import type { InvestCfg } from './rows.ts';

const { Can, Complete } = ActivityStateType;
const ROW_HEIGHT = 116;
/** How many rows stay in view above the first one that can be claimed. */
const ROWS_ABOVE = 4;
const SCROLL_DELAY = 100;

type InvestNode = ActivityNode<InvestCfg>;
const openPurchase = (activity: DataActivity): unknown =>
  ui.popup(ActivityLevelInvestBuyView, { params: [activity] });

// ---- the purchase ----

/** The popup that sells the paid track. It lists all rewards of the track. */
export class ActivityLevelInvestBuyView extends View('ActivityLevelInvestBuySkin') {
  private activity: DataActivity | undefined;

  override onOpen(activity?: DataActivity): void {
    this.activity = activity;
    this.btnBuy.clk(this.handleClkBuy, this);
    if (activity) this.updateView(activity);
  }
  private updateView(activity: DataActivity): void {
    showPrice(activity, this);
    const sums = sumRewards(stepsOf(activity).map(({ cfg }) => cfg.reward));
    this.lstItem.setDataArr(sums);
    const diamonds = sums.find(({ key }) => key === Currency.diamond)?.value ?? 0;
    this.txtTips.textFlow = fill(lanTxt.k_2515, diamonds);
  }
  private handleClkBuy(): void {
    // Closes only after a payment has been started. If the track is already bought or there is no
    // order for it, the popup stays open.
    if (buyInvestment(this.activity)) this.close();
  }
}

// ---- rows ----

interface PaidItem {
  /**
   * The item alone can't tell whether it is locked; the node leads to the activity, which knows
   * about the purchase.
   */
  readonly node: ActivityNode;
  readonly item: Pair;
}
/** A reward of the paid track, locked until that is bought. */
export class ActivityLevelInvestItemRender extends Row('ActivityLevelInvestItemRenderSkin')<PaidItem> {
  protected override dataChanged(): void {
    const { node, item } = this.data;
    this.itemView.setData(item);
    this.imgLock.visible = !isBought(node.parent);
  }
}

const cellsOf = (list: List): DisplayObject[] =>
  Array.from({ length: list.itemCount }, (_, i) => list.rowAt(i)).filter((cell) => !!cell);

/** A level, with a reward for everybody and one for those who have invested. */
export class ActivityLevelInvest1Render extends Row('ActivityLevelInvestRender1Skin')<InvestNode> {
  override onToStage(): void {
    this.btn.clk(this.getReward, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node) return;
    const { state, cfg, parent, subId } = node;
    this.btn.label = state === HALF_CLAIMED ? lanTxt.k_2112 : (stateLabels()[state] ?? '');
    this.btn.visible = state <= Can;
    this.btn.showEffect = state === Can;
    this.imgHas.visible = state === Complete;
    this.lstCRwd.setDataArr(costs(cfg.freeReward));
    this.lstSRwd.setDataArr(costs(cfg.reward).map((item) => ({ node, item })));
    // The server keeps one state per track: the paid one under subId, the free one under its
    // negative. For subId 3 these are 3 and -3.
    const paid = parent.getServerState(subId) >= Complete;
    const free = parent.getServerState(-subId) >= Complete;
    // A track has its own stamp only while the other one is unclaimed. Once both are claimed these
    // two disappear, and imgHas stands for the whole row.
    this.imgSHas.visible = paid && !free;
    this.imgCHas.visible = free && !paid;
  }

  private getReward(): void {
    const node = this.data;
    // States are compared by order here. A row whose free reward is taken while the paid one is
    // not bought also ranks this low, so its button leads to the purchase.
    if (node.state <= ActivityStateType.No) return void openPurchase(node.parent);
    if (node.state !== Can) return;
    // The cells are picked before the request, because they depend on stamps that a redraw after
    // the claim changes. They fly only if the request went out.
    const gains = this.claimable;
    if (node.reqGetReward()) ItemFlyTo.play(gains);
  }
  /**
   * The cells of the rewards that this claim pays: the paid ones if bought and not stamped, then
   * the free ones if not stamped. This holds only for a claimable row, since a row with both
   * tracks claimed hides both stamps too; getReward checks the state first.
   */
  private get claimable(): Parameters<typeof ItemFlyTo.play>[0] {
    return [
      ...(isBought(this.data.parent) && !this.imgSHas.visible ? cellsOf(this.lstSRwd) : []),
      ...(this.imgCHas.visible ? [] : cellsOf(this.lstCRwd)),
    ] as Parameters<typeof ItemFlyTo.play>[0];
  }
}

/** The heights of the column's first piece, of those in the middle, and of the last one. */
const PIECE = { start: 30, middle: 119, end: 140 } as const;
/** The heights of the bars in these pieces. */
const BAR = { start: 30, startFull: 38, other: 120 } as const;

/** A piece of the column that fills with the player's level. */
export class ActivityLevelInvestPassRender extends Row('ActivityLevelInvestPassRenderSkin')<ActivityNode> {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.boxMask0.mask = this.rectMask0;
    this.boxMask1.mask = this.rectMask1;
    this.boxMask2.mask = this.rectMask2;
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node) return;
    const steps = stepsOf(node.parent);
    const index = steps.indexOf(node);
    // A ladder with a single step counts as the start, not as the end, so its piece is 30 high and
    // not 140.
    const isLast = index > 0 && index === steps.length - 1;
    this.boxStart.visible = index === 0;
    this.boxEnd.visible = isLast;
    this.boxPross.visible = index > 0 && !isLast;
    this.height = index === 0 ? PIECE.start : isLast ? PIECE.end : PIECE.middle;

    // Accepts undefined because the first piece has no step before it: steps[-1] yields nothing,
    // and the previous goal becomes 0.
    const goalOf = (step?: ActivityNode): Condition | undefined => firstCost<Condition>(step?.cfg.condition);
    const [own, before] = [goalOf(node), goalOf(steps[index - 1])];
    const [goal, previous] = [Number(own?.value ?? 0), Number(before?.value ?? 0)];
    this.lblValue0.text = getLvstring(goal);
    this.lblValue1.text = this.lblValue2.text = getLvstring(previous);
    this.fillBars(own ? conditionModel.getConditionValue(own.key) : 0, goal, previous);
  }
  private fillBars(current: number, goal: number, previous: number): void {
    const isFull = current >= goal;
    // The part of the way from the previous goal to this one. At level 60 between 50 and 70 it is
    // 10 / 20 = 0.5, which gives bars of 15 and 60. Below the previous goal the maximum keeps it
    // at 0 instead of a negative height.
    const share = isFull ? 1 : Math.max(0, current - previous) / (goal - previous);
    this.rectMask0.height = isFull ? BAR.startFull : Math.ceil(BAR.start * share);
    this.rectMask1.height = this.rectMask2.height = Math.ceil(BAR.other * share);
  }
}

// ---- the panel ----

/** Two rewards for each level: one is free, the other one takes an investment. */
export class ActivityLevelInvestView extends View('ActivityLevelInvestSkin', InvestPanel) {
  override onCreate(): void {
    this.list.itemRenderer = ActivityLevelInvest1Render;
    this.lstPass.itemRenderer = ActivityLevelInvestPassRender;
    this.imgBg.source = 'xslb_bg_tzjj_1_jpg';
  }
  override onOpen(): void {
    this.lbl_qq.visible = asksForModeration();
    this.btnBuy.clk(() => this.activity && openPurchase(this.activity), this);
    for (const event of [Ev.CHANGE, Ev.CHANGE_END]) this.scroller.on(event, this.scrollerChange, this);
  }
  /** Scrolls the progress column along with the list. */
  private scrollerChange(): void {
    this.lstPass.scrollV = this.list.scrollV;
  }

  protected override begin(activity: DataActivity): void {
    const steps = stepsOf(activity);
    this.lstPass.setDataArr(steps);
    this.list.setDataArr(steps);
    this.list.scrollV = this.lstPass.scrollV = 0;
    const first = steps.findIndex(({ state }) => state === Can);
    // The first four rows need no jump, as the top position shows them. For index 5 the offset
    // becomes 116 * (5 - 4) = 116, which leaves four rows above the claimable one.
    if (first > ROWS_ABOVE) loopMgr.once(() => this.updateListV(first), this, SCROLL_DELAY);
  }
  private updateListV(index: number): void {
    this.list.scrollV = this.lstPass.scrollV = ROW_HEIGHT * (index - ROWS_ABOVE);
  }
  protected override draw(activity: DataActivity): void {
    // Renews the reward rows only, so that claims and purchases show; the progress column keeps
    // the steps it got in begin.
    this.list.setDataArr(stepsOf(activity));
    super.draw(activity);
  }
}

ActivityChecker.addKind('levelInvest', {
  checker: new DualTrackInvestStateChecker(),
  careEvts: [LEVEL_CHANGED],
  gains: shownByPanel,
  panel: ActivityLevelInvestView,
});
