import { fill, lanTxt } from '#pub';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { monthCardModel } from './MonthCardModel.ts';

/** The label of the button that buys a card. */
export function buyLabel(card: number): string {
  const goods = monthCardModel.goodsOf(card);
  return goods ? `${fill(lanTxt.k_126, RechargeUtil.getCashExt(goods.price / 100, goods.id))}` : lanTxt.k_878;
}

export const privilegeLines = (card: number): string[] =>
  monthCardModel.privilegeOf(card)?.desc.split('|') ?? [];
