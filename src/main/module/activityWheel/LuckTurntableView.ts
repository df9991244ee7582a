/*
 * Two wheels on which won slots stay marked and drop out of play. LuckWheel draws the slots, the
 * final reward, the progress and the recharge hint, and handles the button; its subclasses only
 * answer how many spins there are, whether one is possible and what to say if not. In the grouped
 * wheel, recharge goals bring spins and the data class picks the group to show. In the other, each
 * spin has a price in points, or the state of the open slot decides if there is no price.
 */
import { fill, lanTxt, observer } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { spinCost } from '#activity/checkers/drawCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { toRecharge } from '#activity/parts/toRecharge';
import { shownByPanel } from '#activity/rewardPopups';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityLuckTurnItem1Render, ActivityLuckTurnItemRender } from './cells.ts';
import { TurnTableCtrl } from './controllers.ts';
import { DataGroupTurntable, isRandom } from './DataGroupTurntable.ts';
import { readDraw } from './draws.ts';
import { WheelPanel } from './WheelPanel.ts';

/** Wheels with more slots use smaller cells. */
const MOST_LARGE_SLOTS = 8;

const isWon = ({ state }: ActivityNode): boolean => state === ActivityStateType.Complete;

/** A line that says how much to recharge for the next spin or point. */
interface RechargeHint {
  readonly before: string;
  readonly amount: number;
  readonly after: string;
}

/** A wheel on which each slot can be won once, with a further reward for winning all slots. */
abstract class LuckWheel extends View('ActivityLuckTurntable1Skin', WheelPanel) {
  override onOpen(): void {
    super.onOpen();
    this.btnTurn.clk(this.tryTurn, this);
    this.grpRecharge.clk(() => toRecharge(this.activity), this);
  }

  protected override show(activity: DataActivity): void {
    // The active rows hold two things: random rows are the slots of the wheel, and the first row
    // that isn't random is the final reward, shown apart from them.
    const nodes = activity.activeNodeList;
    const slots = nodes.filter(isRandom);
    const final = nodes.find((node) => !isRandom(node));
    this.desView.setData(activity);
    this.fillWheel(
      slots.map((node) => ({ item: node.rewards[0], isWon: isWon(node) })),
      slots.length > MOST_LARGE_SLOTS ? ActivityLuckTurnItem1Render : ActivityLuckTurnItemRender,
    );
    this.grpFinal.visible = !!final;
    this.showItem.setData(final?.rewards[0]);
    this.showItem.lblName.visible = false;
    this.imgHas.visible = !!final && isWon(final);

    const { isComplete } = activity;
    this.imgComplete.visible = isComplete;
    this.btnTurn.visible = this.grpTurn.visible = !isComplete;
    this.btnTurn.showEffect = !isComplete && this.canTurn;
    this.lblCount.text = this.spinsText;
    // With 3 of 8 slots won in the second group, the values are 2, 3 and 8. The final reward isn't
    // counted.
    this.lblRoundInfo.textFlow = fill(
      lanTxt.activityWheelRound,
      this.round,
      slots.filter(isWon).length,
      slots.length,
    );
    this.showHint(this.hint);
  }
  /**
   * Exactly one of the two is visible: the recharge line when there is a hint, or the label that
   * replaces it when there is none.
   */
  private showHint(hint: RechargeHint | undefined): void {
    this.lblMax.visible = !hint;
    this.grpRecharge.visible = !!hint;
    if (!hint) return;
    this.lblRecharge.text = hint.before;
    this.currencyView.setRecharge(hint.amount);
    this.lblItem.text = hint.after;
  }

  /** The number of the present group of slots, from 1. */
  protected abstract get round(): number;
  /** The player's spins, or the points that spins cost. */
  protected abstract get spinsText(): string;
  /**
   * Decides both whether the button glows and whether a click spins or calls `refuse`.
   */
  protected abstract get canTurn(): boolean;
  /** Undefined when recharges bring no more spins. */
  protected abstract get hint(): RechargeHint | undefined;
  /** Shows why the player can't spin. */
  protected abstract refuse(): void;

  private tryTurn(): void {
    if (!this.mayDraw()) return;
    // The request names the first random row not yet won. Where the pointer stops depends on the
    // slot in the draw that comes back.
    const open = this.activity?.activeNodeList.find((node) => isRandom(node) && !isWon(node));
    if (!open) ui.showMsg(lanTxt.k_544);
    else if (this.canTurn) this.spin(open.subId);
    else this.refuse();
  }
}

/** Recharges earn the spins: one for each slot whose `value` is reached. */
export class ActivityGroupTurntableView extends LuckWheel {
  private get wheel(): DataGroupTurntable {
    // The cast holds because the kinds that use this panel are registered with DataGroupTurntable
    // as their data class.
    return this.activity as unknown as DataGroupTurntable;
  }
  protected override show(activity: DataActivity): void {
    this.lblTurn.text = lanTxt.activityWheelSpins;
    super.show(activity);
  }

  protected override get round(): number {
    const { groupMap, currentGroup } = this.wheel;
    // Counts groups by position, not by number: if only groups 1 and 3 exist, group 3 is round 2.
    // Comparing by identity relies on `groupMap` keeping its built groups. Without rows there is
    // no current group, and the result is 0.
    return Object.values(groupMap).findIndex((entry) => entry === currentGroup) + 1;
  }
  protected override get spinsText(): string {
    return String(this.wheel.remainNum);
  }
  protected override get canTurn(): boolean {
    return this.wheel.remainNum > 0;
  }
  protected override get hint(): RechargeHint | undefined {
    const { children, rechargeNum } = this.wheel;
    // Takes the goals of all groups, not just the current one, since the recharge total runs on
    // across them.
    const goals = children.filter(isRandom).map(({ cfg }) => cfg.value ?? 0);
    // With goals of 100, 300 and 600 and 250 recharged, the next goal is 300 and the hint asks for
    // 50 more. A goal that is exactly reached no longer counts. When none is left, Math.min
    // without arguments gives Infinity, which ends the hint.
    const next = Math.min(...goals.filter((goal) => goal > rechargeNum));
    if (next === Infinity) return undefined;
    const [before, after] = [lanTxt.activityWheelMore, lanTxt.activityWheelOneSpin];
    return { before, amount: next - rechargeNum, after };
  }
  protected override refuse(): void {
    ui.showMsg(lanTxt.activityWheelNoSpins);
  }
}

/** Spins cost points, which the player gets for recharges. */
export class ActivityLuckTurntableView extends LuckWheel {
  override onOpen(): void {
    super.onOpen();
    // The points can change without an update of the activity, so the panel listens for them
    // itself. While the pointer turns, `draw` ignores these calls, and `arrive` shows the current
    // count afterwards.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, () => this.activity && this.draw(this.activity), this);
  }
  protected override show(activity: DataActivity): void {
    this.lblTurn.text = this.cost ? lanTxt.activityWheelPoints : '';
    super.show(activity);
  }

  protected override get round(): number {
    return 1;
  }
  private get openSlot(): ActivityNode | undefined {
    return this.activity?.children.find((node) => isRandom(node) && !isWon(node));
  }
  /**
   * The price comes from the first slot not yet won, so it can differ from spin to spin. It is
   * undefined once all slots are won, which also empties the labels for points.
   */
  private get cost(): Pair | undefined {
    return this.openSlot && spinCost(this.openSlot);
  }
  protected override get spinsText(): string {
    const { cost } = this;
    // Shows what the player owns against the price of the next spin, such as 3/5.
    return cost ? `${itemModel.getCountById(cost.key)}/${cost.value}` : '';
  }
  protected override get canTurn(): boolean {
    // Without a price, the server says whether the player can spin.
    if (!this.cost) return this.openSlot?.state === ActivityStateType.Can;
    // This runs during redraws and passes `false`; `refuse` makes the same check without it in
    // answer to a click.
    return ComUtil.checkItemIsEnough(this.cost, false);
  }
  protected override get hint(): RechargeHint | undefined {
    const { activity } = this;
    const slots = activity?.children.filter(isRandom) ?? [];
    // The hint ends when the count of turns reaches the number of slots. With 8 slots it still
    // shows at 7 and is gone at 8.
    if (!activity || TurnTableCtrl.ins.getLuckTurnTimes(activity) >= slots.length) return undefined;
    return { before: lanTxt.activityWheelEach, amount: 1, after: lanTxt.activityWheelOnePoint };
  }
  protected override refuse(): void {
    if (this.cost) ComUtil.checkItemIsEnough(this.cost);
    else ui.showMsg(lanTxt.activityWheelNoSpins);
  }
}

ActivityChecker.addKind('LuckyTurntable', {
  read: readDraw,
  gains: shownByPanel,
  panel: ActivityLuckTurntableView,
});
// Both kinds need this data class, as the panel reads `groupMap`, `currentGroup` and `rechargeNum`
// from it.
ActivityChecker.addKind(['LuckyTurntableGroup', 'ChargeLuckyTurn'], {
  data: DataGroupTurntable,
  read: readDraw,
  gains: shownByPanel,
  panel: ActivityGroupTurntableView,
});
