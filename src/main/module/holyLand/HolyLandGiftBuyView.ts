/*
 * Shows the price of the pass's high tier with the sum of its rewards, and starts the purchase.
 * The state comes from holyLandGiftModel, and draw runs again after either pass event, so a
 * purchase that has arrived turns the button into its owned state.
 */
import { lanTxt, observer, RechargeType } from '#pub';
import { ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED } from '#core/events';
import { sumRewards } from '#core/items/sumRewards';
import { buyOffer, priceText } from '#core/pay/offers';
import { rechargeModel } from '#core/pay/RechargeModel';
import { commonNum } from '#core/tables/config';
import { View } from '#core/views/View';
import { holyLandGiftModel } from './HolyLandGiftModel.ts';
import { HolyCommon } from './tables.ts';

/** Sells the high tier of the zodiac pass. */
export class HolyLandGiftBuyView extends View('HolyLandGiftBuySkin') {
  private orderId = 0;

  override onOpen(): void {
    this.orderId = commonNum(HolyCommon.passOrder);
    this.btnBuy.clk(this.buy, this);
    // When the pass's period is over, another pass takes its place.
    for (const event of [ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { btnBuy, orderId } = this;
    const { isDollar } = RechargeType;
    const { hasBuyHighLingPai: isOwner, rows } = holyLandGiftModel;
    const price = priceText(orderId);
    this.fntPrice.text = isDollar ? '' : price;
    this.grpPrice.visible = !isOwner && !isDollar;
    // A dollar price stands on the button itself; any other price stands in fntPrice, and the
    // button then has no label until the player owns the tier.
    btnBuy.label = isOwner ? lanTxt.k_978 : isDollar ? price : '';
    btnBuy.showEffect = !isOwner;
    // Just reward1, the high tier's part of each row, goes into the sum; the free rewards are left
    // out.
    this.lstItem.setDataArr(sumRewards(rows.map(({ reward1 }) => reward1)));
  }

  /** Does nothing if the player already has the pass. */
  private buy(): void {
    const goods = rechargeModel.getRechargeCfgByOrderId(this.orderId);
    if (goods && !holyLandGiftModel.hasBuyHighLingPai)
      buyOffer(this.orderId, goods.id, holyLandGiftModel.endTime);
  }
}
