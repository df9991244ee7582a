import { fill, lanTxt, observer } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { toRecharge } from '#activity/parts/toRecharge';
import { shownByPanel } from '#activity/rewardPopups';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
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

/** More slots than these need the smaller cells. */
const ROOMY = 8;

const isWon = ({ state }: ActivityNode): boolean => state === ActivityStateType.Complete;

/** What to recharge for what it takes to spin. */
interface Way {
  readonly before: string;
  readonly amount: number;
  readonly after: string;
}

/** A wheel on which each slot is won once, and a prize for having won all of them. */
abstract class LuckWheel extends View('ActivityLuckTurntable1Skin', WheelPanel) {
  override onOpen(): void {
    super.onOpen();
    this.btnTurn.clk(this.tryTurn, this);
    this.grpRecharge.clk(toRecharge, this);
  }

  protected override show(activity: DataActivity): void {
    const nodes = activity.activeNodeList;
    const slots = nodes.filter(isRandom);
    const final = nodes.find((node) => !isRandom(node));
    this.desView.setData(activity);
    this.fillWheel(
      slots.map((node) => ({ item: node.rewards[0], isWon: isWon(node) })),
      slots.length > ROOMY ? ActivityLuckTurnItem1Render : ActivityLuckTurnItemRender,
    );
    this.grpFinal.visible = !!final;
    this.showItem.setData(final?.rewards[0]);
    this.showItem.lblName.visible = false;
    this.imgHas.visible = !!final && isWon(final);

    const { isComplete } = activity;
    this.imgComplete.visible = isComplete;
    this.btnTurn.visible = this.grpTurn.visible = !isComplete;
    this.btnTurn.showEffect = !isComplete && this.canTurn;
    this.lblCount.text = this.means;
    this.lblRoundInfo.textFlow = fill(
      lanTxt.activityWheelRound,
      this.round,
      slots.filter(isWon).length,
      slots.length,
    );
    this.showWay(this.way);
  }
  private showWay(way: Way | undefined): void {
    this.lblMax.visible = !way;
    this.grpRecharge.visible = !!way;
    if (!way) return;
    this.lblRecharge.text = way.before;
    this.currencyView.setRecharge(way.amount);
    this.lblItem.text = way.after;
  }

  /** Counts the wheels, from 1. */
  protected abstract get round(): number;
  /** What the player has for his next spins. */
  protected abstract get means(): string;
  protected abstract get canTurn(): boolean;
  /** Nothing when there is no more to earn. */
  protected abstract get way(): Way | undefined;
  /** Says what is missing. */
  protected abstract refuse(): void;

  private tryTurn(): void {
    if (!this.mayDraw()) return;
    const open = this.activity?.activeNodeList.find((node) => isRandom(node) && !isWon(node));
    if (!open) ui.showMsg(lanTxt.k_544);
    else if (this.canTurn) this.spin(open.subId);
    else this.refuse();
  }
}

/** Recharges earn its spins, each at the sum that a slot names in its `value`. */
export class ActivityGroupTurntableView extends LuckWheel {
  private get wheel(): DataGroupTurntable {
    return this.activity as unknown as DataGroupTurntable;
  }
  protected override show(activity: DataActivity): void {
    this.lblTurn.text = lanTxt.activityWheelSpins;
    super.show(activity);
  }

  protected override get round(): number {
    const { groupMap, currentGroup } = this.wheel;
    return Object.values(groupMap).findIndex((entry) => entry === currentGroup) + 1;
  }
  protected override get means(): string {
    return String(this.wheel.remainNum);
  }
  protected override get canTurn(): boolean {
    return this.wheel.remainNum > 0;
  }
  protected override get way(): Way | undefined {
    const { children, rechargeNum } = this.wheel;
    const goals = children.filter(isRandom).map(({ cfg }) => cfg.value ?? 0);
    const next = Math.min(...goals.filter((goal) => goal > rechargeNum));
    if (next === Infinity) return undefined;
    const [before, after] = [lanTxt.activityWheelMore, lanTxt.activityWheelOneSpin];
    return { before, amount: next - rechargeNum, after };
  }
  protected override refuse(): void {
    ui.showMsg(lanTxt.activityWheelNoSpins);
  }
}

/** Its spins cost points that recharges bring. */
export class ActivityLuckTurntableView extends LuckWheel {
  override onOpen(): void {
    super.onOpen();
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, () => this.activity && this.draw(this.activity), this);
  }
  protected override show(activity: DataActivity): void {
    this.lblTurn.text = lanTxt.activityWheelPoints;
    super.show(activity);
  }

  protected override get round(): number {
    return 1;
  }
  private get cost(): Pair | undefined {
    return firstCost(this.activity?.children.find((node) => isRandom(node) && !isWon(node))?.cfg.cost);
  }
  protected override get means(): string {
    const { cost } = this;
    return cost ? `${itemModel.getCountById(cost.key)}/${cost.value}` : '';
  }
  protected override get canTurn(): boolean {
    return ComUtil.checkItemIsEnough(this.cost, false);
  }
  protected override get way(): Way | undefined {
    const { activity } = this;
    const slots = activity?.children.filter(isRandom) ?? [];
    if (!activity || TurnTableCtrl.ins.getLuckTurnTimes(activity) >= slots.length) return undefined;
    return { before: lanTxt.activityWheelEach, amount: 1, after: lanTxt.activityWheelOnePoint };
  }
  protected override refuse(): void {
    ComUtil.checkItemIsEnough(this.cost);
  }
}

ActivityChecker.addKind('LuckyTurntable', {
  read: readDraw,
  gains: shownByPanel,
  panel: ActivityLuckTurntableView,
});
ActivityChecker.addKind(['LuckyTurntableGroup', 'ChargeLuckyTurn'], {
  data: DataGroupTurntable,
  read: readDraw,
  gains: shownByPanel,
  panel: ActivityGroupTurntableView,
});
