import { fill, lanTxt, observer, purchase } from '#pub';
import { StepPurchase } from '#common/costs/StepPurchase';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOLY_LAND_CHANGED } from './events.ts';
import { holyLandModel } from './HolyLandModel.ts';

/** Sells challenge points. */
export class HolyLandBuyPointView extends View('HolyLandBuyPointSkin', StepPurchase) {
  protected override step = 0;

  override onOpen(): void {
    this.step = holyLandModel.BuyPointMinCount;
    this.lblHint.textFlow = fill(lanTxt.k_533, this.step);
    this.lblMax.textFlow = fill(lanTxt.k_534, holyLandModel.PointBuyRecoverMax);
    super.onOpen();
    // An earlier purchase may still arrive: the next one costs more.
    observer.on(HOLY_LAND_CHANGED, () => this.choose(), this);
  }

  /** Limits the number of purchases: at least one, unless the player has no room for its points. */
  protected override allowed(steps: number): number {
    const { PointBuyRecoverMax, challengePoint } = holyLandModel;
    const room = Math.max(0, PointBuyRecoverMax - challengePoint);
    return Math.min(Math.max(1, steps), Math.floor(room / (this.step || 1)));
  }
  /** After the day's first purchase, each one has a surcharge. The last surcharge holds for all further purchases. */
  protected override priceOf(steps: number): number {
    const { BuyPointBaseCost, BuyPointStepCosts, buyPointTimes } = holyLandModel;
    const surcharges = [0, ...BuyPointStepCosts];
    let price = steps * this.step * BuyPointBaseCost;
    for (let i = buyPointTimes; i < buyPointTimes + steps; i++) price += surcharges[i] ?? surcharges.at(-1)!;
    return price;
  }
  protected override mayBuy(steps: number): boolean {
    const { PointBuyRecoverMax, challengePoint } = holyLandModel;
    if (steps <= 0) ui.showMsg(lanTxt.k_535, [challengePoint, PointBuyRecoverMax]);
    return steps > 0;
  }
  protected override buy(steps: number): boolean {
    return purchase(5014).c_5004(steps);
  }
}
