/*
 * Lists the merchant's goods with the time he has left and the currency the player holds, and lets
 * a row buy its goods after a question. `draw` serves the opening as well as `MERCHANT_CHANGED`,
 * so a new record from the server refreshes limits and prices in the open shop. The view does not
 * close itself when the merchant leaves; the fight view does that when it dismisses him.
 */
import type { TouchEvent } from '#engine';
import type { PetIslandGoodsVo } from '#protocol/petisland';
import { ColorUtil, DateUtil, fill, lanTxt, observer, purchase, StringUtil } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MERCHANT_CHANGED } from './events.ts';
import { petislandModel } from './PetislandModel.ts';
import { islandNum } from './tables.ts';

const HAS_CURRENCY = 0xfef3d3;

/** The shop of the wandering merchant. */
export class PetislandShopView extends View('PetislandShopSkin') {
  override adapt = 4;

  override onOpen(createTime = 0, goods: readonly PetIslandGoodsVo[] = []): void {
    BackplaneView.ins().imgTitle1.source = 'hddt_txt_qysd_png';
    // `draw` takes its parameters in the order in which this event posts them: the time of his
    // coming, then the goods.
    observer.on(MERCHANT_CHANGED, this.draw, this);
    observer.on(ITEMS_CHANGED, this.showCurrency, this);
    this.draw(createTime, goods);
  }

  private draw(createTime: number, goods: readonly PetIslandGoodsVo[]): void {
    this.txtTime.textFlow = fill(lanTxt.k_2676, DateUtil.getTmStr(0));
    // Takes the moment of his leaving, not a duration; `merchantEnd` adds the length of his stay
    // to `createTime`.
    countDownTo(this.txtTime, petislandModel.merchantEnd(createTime), lanTxt.k_2676, () => {});
    this.lstShop.setDataArr(goods);
    this.showCurrency();
  }

  private showCurrency(): void {
    const id = islandNum('shopCurrency');
    const held = itemModel.getCountById(id);
    this.imgIcon.source = ResNameUtil.getItemIconById(id);
    this.lblCost.text = StringUtil.getDigitString(held);
    this.lblCost.textColor = held > 0 ? HAS_CURRENCY : ColorUtil.RED;
  }
}

export class PetislandShopRender extends Row('PetislandShopRenderSkin')<PetIslandGoodsVo> {
  override onToStage(): void {
    // A tap on the item's cell opens the item's tip instead.
    this.clk(({ target }: TouchEvent) => target !== this.itemView && void this.buy(), this);
  }

  protected override dataChanged(): void {
    const { itemId, count, price, discount, limit, bought } = this.data;
    const { itemView } = this;
    // What the player may still buy. With a limit of 3 and 3 bought, this is 0: the number turns
    // red and `boxLimit` covers the goods as sold out.
    const left = limit - bought;
    itemView.setData({ key: itemId, value: count });
    itemView.lblName.visible = false;
    // The item's row may be missing; the name is then empty and the colour that of quality 1.
    const { name = '', quality = 1 } = itemView.info?.cfg ?? {};
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblLimit.textFlow = fill(
      lanTxt.petIslandLimit,
      left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S,
      left,
      limit,
    );
    this.boxDiscount.visible = discount > 0;
    this.fntDiscount.text = discount;
    this.imgIcon.source = ResNameUtil.getItemIconById(islandNum('shopCurrency'));
    this.lblCost.text = price;
    this.boxLimit.visible = left <= 0;
  }

  private async buy(): Promise<void> {
    // Read before the question is asked, so the order below is for the goods the player was asked
    // about, even if the row receives other data in the meantime.
    const { id, count, price, limit, bought } = this.data;
    const currency = islandNum('shopCurrency');
    // The limit comes before the currency, so sold-out goods give that message even to a player
    // who could not pay.
    if (bought >= limit) return ui.showMsg(lanTxt.petIslandSoldOut);
    if (!ComUtil.checkItemIsEnough(currency, price)) return;
    const question = fill(
      lanTxt.petIslandBuyGoods,
      price,
      config.item.get(currency)?.name,
      this.lblName.text,
      count,
    );
    // Nothing is changed here after the order; the rows follow when `MERCHANT_CHANGED` brings new
    // goods.
    if (await ui.ask(question)) purchase(12207).c_12218(id);
  }
}
