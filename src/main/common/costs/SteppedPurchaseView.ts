import { Currency } from '#core/items/currencies';
import type { PartsOf } from '#engine';
import { ColorUtil } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { Component } from '#core/views/Component';

export interface SteppedPurchaseView extends PartsOf<'SteppedPurchaseSkin'> {}
/** The base of popups that sell points in purchases of a fixed size, each dearer than the one before. Their layout is a `steppedPurchase`. */
export abstract class SteppedPurchaseView extends Component {
  /** Purchases that are chosen. */
  protected count = 1;

  /** The points of one purchase. */
  protected abstract get step(): number;
  /** Diamonds for so many purchases. */
  protected abstract costOf(count: number): number;
  /** The nearest number of purchases that the player may choose. */
  protected abstract limit(count: number): number;
  /** The player has confirmed. */
  protected abstract buy(cost: number): void;

  override onOpen(): void {
    this.btnAdd.clk(() => this.choose(this.count + 1), this);
    this.btnSub.clk(() => this.choose(this.count - 1), this);
    this.btnCal.clk(() => this.close(), this);
    this.btnSure.clk(() => this.buy(this.costOf(this.count)), this);
    this.choose(1);
  }

  protected choose(count: number): void {
    this.count = this.limit(count);
    const cost = this.costOf(this.count);
    this.lblCount.text = this.count * this.step;
    this.lblCost.text = cost;
    this.lblCost.textColor =
      itemModel.getCountById(Currency.diamond) >= cost ? ColorUtil.GREEN : ColorUtil.RED;
  }
}
