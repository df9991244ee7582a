/*
 * Confirms the purchase of one tier and starts its payment. A tier with a privilege shows a text
 * and sells the supreme card, while any other tier lists its rewards and sells the goods passed
 * with it. Both the price and the purchase follow this same distinction.
 */
import { fill, lanTxt } from '#pub';
import { rechargeModel, type RechargeRow } from '#core/pay/RechargeModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { Card, monthCardModel } from '#module/vip/MonthCardModel';
import { firstRechargeModel } from './FirstRechargeModel.ts';
import { cashOf } from './showPrice.ts';
import type { FirstRechargeRow } from './tables.ts';

const PRIVILEGES_TEXT = 20_009;

/** A tier, and the goods whose price it costs. */
export interface TierOffer {
  readonly cfg1: FirstRechargeRow;
  readonly cfg2: RechargeRow | undefined;
}

/** Sells one tier of the first-purchase offer. */
export class FirstRmbPopBuyView extends View('FirstRmbPopBuySkin') {
  override onCreate(): void {
    this.panel_bg.title = lanTxt.k_2481;
  }

  override onOpen(offer: TierOffer): void {
    const { cfg1: tier, cfg2: goods } = offer;
    const sellsCard = !!tier.privilege;
    this.zk_scroll.visible = sellsCard;
    this.lbl_Zk.textFlow = (sellsCard && config.sysMSG.get(PRIVILEGES_TEXT)?.des) || '';
    this.list_reward.setDataArr(sellsCard ? [] : firstRechargeModel.rewardOf(tier));
    this.lbl_des.textFlow = fill(
      lanTxt.k_2482,
      cashOf(sellsCard ? monthCardModel.goodsOf(Card.supreme) : goods),
    );
    this.btn_buy.clk(() => this.buy(offer), this);
  }

  private buy({ cfg1: tier, cfg2: goods }: TierOffer): void {
    // An ordinary tier passes its own id along with the goods, so that the payment names the tier
    // as well.
    if (tier.privilege) monthCardModel.buy(Card.supreme);
    else void rechargeModel.rechargeEnter(goods, tier.recharge, tier.id);
    this.close();
  }
}
