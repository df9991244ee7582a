import { Currency } from '#core/items/currencies';
import type { PartsOf } from '#engine';
import { ColorUtil } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';

export interface StepPurchase extends PartsOf<'StepPurchaseSkin'> {}
/**
 * The base of popups that sell points for diamonds. Each purchase gives the same number of points, at a price that
 * rises. The popups' layout is a `stepPurchase`.
 */
export abstract class StepPurchase extends Component {
  /** The chosen number of purchases. */
  protected steps = 1;

  /** How many points a purchase gives. */
  protected abstract readonly step: number;
  /** The nearest number of purchases that the player may choose. */
  protected abstract allowed(steps: number): number;
  /** The price in diamonds of a number of purchases. */
  protected abstract priceOf(steps: number): number;
  /** Shows a message and returns false if the points have no room. */
  protected abstract mayBuy(steps: number): boolean;
  /** Sends the request. Returns false while an earlier one is under way. */
  protected abstract buy(steps: number): boolean;

  override onOpen(): void {
    this.btnAdd.clk(() => this.choose(this.steps + 1), this);
    this.btnSub.clk(() => this.choose(this.steps - 1), this);
    this.btnCal.clk(() => this.close(), this);
    this.btnSure.clk(this.confirm, this);
    this.choose(1);
  }

  /** Call it without a number when the price has changed. */
  protected choose(steps = this.steps): void {
    this.steps = this.allowed(steps);
    const price = this.priceOf(this.steps);
    this.lblCount.text = this.steps * this.step;
    this.lblCost.text = price;
    this.lblCost.textColor = ColorUtil.compareBackNumColor(itemModel.getCountById(Currency.diamond), price);
  }
  private confirm(): void {
    const { steps } = this;
    if (!this.mayBuy(steps) || !ComUtil.checkItemIsEnough(Currency.diamond, this.priceOf(steps), true))
      return;
    if (this.buy(steps)) this.close();
  }
}
