/*
 * Lists the goods of the month card's shop and refills the list when the shop changes. A label
 * leading to the card's own page is visible while the player has no running card. Each row works
 * out its remaining purchases and price when its data arrives, and tests the card again on a tap,
 * so goods are shown without it but not sold.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SHOP_CHANGED } from '#module/shop/events';
import { Shop, type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { CARDS_CHANGED } from './events.ts';
import { GiftPage } from './GiftPage.ts';
import { monthCardModel } from './MonthCardModel.ts';

/** Goods that only an owner of the month card can buy. */
export class MonthCardGiftShopView extends View('MonthCardGiftShopSkin', GiftPage) {
  override onOpen(): void {
    this.showFrame(this.btnClose, this.lblTime);
    this.lblCard.clk(() => linkModel.doLinkTo(Module.monthCard), this);
    observer.on(CARDS_CHANGED, () => (this.lblCard.visible = !monthCardModel.isMonthCard), this, true);
    observer.on(SHOP_CHANGED, () => this.list.setDataArr(shopModel.getShopDatas(Shop.monthCard)), this, true);
  }
}

export class MonthCardGiftShopRender extends Row('MonthCardGiftShopRenderSkin')<ShopEntry> {
  override onToStage(): void {
    this.btnBuy.clk(this.buy, this);
  }
  private buy(): void {
    if (monthCardModel.isMonthCard) shopModel.buyShop(this.data.shopCifg, this.data.shopData);
    else ui.showMsg(lanTxt.k_1428);
  }

  protected override dataChanged(): void {
    const { limit, dealType, item } = this.data.shopCifg;
    // Missing purchase data counts as nothing bought. A limit of 5 with 2 bought leaves 3, and
    // more bought than the limit leaves 0.
    const left = Math.max(0, limit - (this.data.shopData?.buyCount ?? 0));
    const price = shopModel.priceOf(this.data);
    this.lblName.text = lanTxt.k_2647;
    this.lblLimit.text = limit
      ? `${shopModel.getShopLimitNameByType(dealType)}:${left}`
      : lanTxt.vipUnlimited;
    // A limit of 0 means unlimited. `left` is 0 then too, so without the first test such goods
    // would look sold out and lose their button.
    this.imgGet.visible = limit > 0 && !left;
    this.btnBuy.visible = this.boxCost.visible = !this.imgGet.visible;
    this.imgCost.source = ResNameUtil.getItemIconById(price.key);
    this.lblCost.text = price.value;
    this.listItem.setDataArr(item.split(','));
  }
}
