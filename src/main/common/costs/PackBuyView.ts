import { fill, lanTxt, type Markup, RechargeType } from '#pub';
import { rechargeModel } from '#core/pay/RechargeModel';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { gridModel } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';
import { View } from '#core/views/View';

export interface PackOffer {
  /** A text, or the name of a picture. */
  readonly title: string;
  /** How often the pack was bought, and how often it can be bought. */
  readonly countLine: Markup;
  /** The pack's order id; 0 if it is free. */
  readonly rechargeId: number;
  readonly reward: readonly Pair[];
  /** What the pack costs, if it is paid for with an item or a currency. */
  readonly cost?: Pair | undefined;
}

/** The base of popups that sell a pack. */
export abstract class PackBuyView extends View('DayWeekBuySkin') {
  protected showPack({ title, countLine, rechargeId, reward, cost }: PackOffer): void {
    const goods = rechargeModel.getRechargeCfgByOrderId(rechargeId);
    this.panel_bg.title = title;
    this.lbl_des.textFlow = countLine;
    this.list_reward.setDataArr(reward);
    this.lbl_vipExpDes.textFlow = goods ? fill(lanTxt.k_328, goods.price) : '';
    if (cost) this.btn_buy.label = `${cost.value}${gridModel.getIdCfg(cost.key)?.name}${lanTxt.k_935}`;
    else if (!goods) this.btn_buy.label = lanTxt.k_197;
    else if (RechargeType.isDollar)
      this.btn_buy.label = `${fill(lanTxt.k_316, RechargeUtil.getCashExt(goods.price / 100, goods.id))}`;
    else this.btn_buy.label = `${fill(lanTxt.k_323, goods.price / 100)}`;
  }
}
