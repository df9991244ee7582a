import type { BitmapLabel, Label } from '#engine';
import { RechargeType } from '#pub';
import type { RechargeRow } from '#core/pay/RechargeModel';
import { RechargeUtil } from '#core/pay/RechargeUtil';

export const cashOf = (goods: RechargeRow | undefined): string =>
  goods ? RechargeUtil.getCashExt(goods.price / 100, goods.id) : '';

/** The bitmap font of prices only has the sign of the yuan, so other currencies are written in the label. */
export function showPrice(goods: RechargeRow | undefined, font?: BitmapLabel, label?: Label): void {
  const shown = RechargeType.isDollar ? label : font;
  for (const part of [font, label]) if (part) part.visible = part.inLayout = part === shown;
  if (shown) shown.text = cashOf(goods);
}
