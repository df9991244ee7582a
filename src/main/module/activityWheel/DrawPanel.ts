/*
 * Shared behaviour of the wheels that sell one draw or ten. Subclasses supply the free draws left,
 * the price and the row to name in the request. From these the class shows both prices, chooses
 * the means of payment and sends the draw through WheelPanel. Results with several rewards open a
 * popup from which ten more draws can be started.
 */
import type { Group, Img, Label } from '#engine';
import { fill, lanTxt, netSender } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { type Draw } from './draws.ts';
import { ActivityWholeSureView } from './popups.ts';
import { WheelOp } from './wheelIds.ts';
import { WheelPanel } from './WheelPanel.ts';

export const TEN = 10;
/** The key of the question's "don't ask again" box. */
const ASK_KEY = 2306;

/** The price in diamonds, and the tickets that can replace it. */
export interface DrawCost {
  readonly diamonds?: Pair | undefined;
  readonly tickets?: Pair | undefined;
}

/** A wheel with buttons for one draw and ten draws. Some single draws are free each day. */
export abstract class DrawPanel<A extends DataActivity = DataActivity> extends WheelPanel<A> {
  declare lblTime: Label;
  declare btn0: ScaleButton;
  declare btn1: ScaleButton;
  declare imgCost0: Img;
  declare imgCost1: Img;
  declare lblCost0: Label;
  declare lblCost1: Label;
  declare grpCost0: Group;
  declare lblFree: Label;

  override onOpen(): void {
    super.onOpen();
    this.btn0.clk(() => void this.tryDraw(1), this);
    this.btn1.clk(() => void this.tryDraw(TEN), this);
  }

  /** Draws of other players have changed the common pool or the log. */
  protected override begin(activity: A): void {
    super.begin(activity);
    netSender.c_4200([activity.id]);
  }

  protected abstract freeLeft(activity: A): number;
  protected abstract costOf(activity: A, count: number): DrawCost;
  protected abstract rowOf(activity: A): number;

  protected override show(activity: A): void {
    const isFree = this.freeLeft(activity) > 0;
    showTimeLine(this.lblTime, activity);
    // A free draw replaces the price of the single draw only; the button for ten keeps its price.
    this.lblFree.visible = this.btn0.showEffect = isFree;
    this.grpCost0.visible = !isFree;
    this.showCost(this.costOf(activity, 1), this.imgCost0, this.lblCost0);
    this.showCost(this.costOf(activity, TEN), this.imgCost1, this.lblCost1);
  }
  private showCost(cost: DrawCost, icon: Img, label: Label): void {
    const pays = this.payment(cost);
    icon.source = pays ? ResNameUtil.getItemIconById(pays.key) : null;
    label.text = String(pays?.value ?? 0);
  }
  /** Tickets are used before diamonds. Draws without a price in diamonds always need tickets. */
  private payment({ diamonds, tickets }: DrawCost): Pair | undefined {
    // The tickets must cover the whole price. With 7 tickets for a price of 10, the draw costs the
    // full price in diamonds, and the two are not mixed.
    const hasTickets = !!tickets && itemModel.getCountById(tickets.key) >= tickets.value;
    return hasTickets ? tickets : (diamonds ?? tickets);
  }

  private async tryDraw(count: number): Promise<void> {
    const { activity } = this;
    if (!activity || !this.mayDraw()) return;
    const row = this.rowOf(activity);
    // Free draws come before any payment and apply to single draws only. `count` travels as the
    // `kind` of the request, and the operation tells how the draw is paid.
    if (count === 1 && this.freeLeft(activity) > 0) return this.spin(row, count, WheelOp.freeDraw);
    const cost = this.costOf(activity, count);
    const pays = this.payment(cost);
    if (!pays || !ComUtil.checkItemIsEnough(pays)) return;
    // This comparison by identity works because `payment` returns one of the two objects in
    // `cost`. A copy made there would send ticket draws on to the question about diamonds.
    if (pays === cost.tickets) return this.spin(row, count, WheelOp.ticketDraw);
    const question = fill(lanTxt.k_817, pays.value, gridModel.getIdCfg(pays.key)?.name ?? '', count);
    // Time passes while the question is open. `spin` calls `mayDraw` again, so nothing is sent if
    // the panel has closed or a pointer has started turning by then.
    if (await ui.ask(question, ASK_KEY)) this.spin(row, count, WheelOp.draw);
  }

  protected override showResult(draw: Draw): void {
    const { activity } = this;
    if (!activity || draw.rewards.length <= 1) return super.showResult(draw);
    const { diamonds, tickets } = this.costOf(activity, TEN);
    // Goes through all checks of `tryDraw` again. Once the panel is destroyed its activity is
    // undefined, so the popup's button then does nothing.
    const again = (): void => void this.tryDraw(TEN);
    ui.popup(ActivityWholeSureView, { params: [draw.rewards, again, diamonds, tickets] });
  }
}
