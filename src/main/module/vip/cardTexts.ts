import { fill, lanTxt } from '#pub';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { monthCardModel } from './MonthCardModel.ts';

/** What a card costs, in the channel's currency. Empty if it isn't for sale. */
export function cardPrice(card: number): string {
  const goods = monthCardModel.goodsOf(card);
  return goods ? RechargeUtil.getCashExt(goods.price / 100, goods.id) : '';
}

/** The label of the button that buys a card. */
export function buyLabel(card: number): string {
  const price = cardPrice(card);
  return price ? `${fill(lanTxt.k_126, price)}` : lanTxt.k_878;
}

export const privilegeLines = (card: number): string[] =>
  monthCardModel.privilegeOf(card)?.desc?.split('|') ?? [];
