/*
 * Sells goods for the bounty currency. Goods and the price of a refresh come from the shared shop
 * model under this shop's key, while the amount the player owns comes from the bounty model. A
 * change of the shop redraws everything, but a change of the earnings touches the amount alone.
 * Purchases go through the shop model, and a refresh is sent from here.
 */
import { observer, purchase } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { firstCost } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { SHOP_CHANGED } from '#module/shop/events';
import { Shop, type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { BOUNTY_EARNED } from './events.ts';
import { BountyItem } from './ids.ts';
import { xsTaskModel } from './XSTaskModel.ts';

const NAME = { room: 180, sizes: [22, 20, 18, 16] };

/** The shop for the bounty currency. */
export class XSTaskShopView extends View('XSTaskShopSkin') {
  override onOpen(): void {
    const bounty = gridModel.getGridVo(BountyItem.bounty);
    this.btnAdd.clk(() => openNamed('ItemRoadTipsView', { params: [bounty] }), this);
    this.btnRefresh.clk(this.refresh, this);
    observer.on(SHOP_CHANGED, this.draw, this);
    observer.on(BOUNTY_EARNED, this.showBounty, this);
    this.draw();
  }
  private draw(): void {
    this.showBounty();
    this.lblMoney.text = firstCost(shopModel.getHandRefushCost(Shop.bounty))?.value ?? 0;
    this.lstShop.setDataArr(shopModel.getShopDatas(Shop.bounty));
    this.btnRefresh.aim = shopModel.goodsOn(Shop.bounty);
  }
  private showBounty(): void {
    this.lblGold.text = xsTaskModel.getSXTaskCurrencyInfo().bounty;
  }
  private refresh(): void {
    // The price is read again at the tap instead of taken from the label, and nothing is sent if
    // the player can't pay it.
    if (ComUtil.checkItemIsEnough(shopModel.getHandRefushCost(Shop.bounty)))
      purchase(3505).c_3504(Shop.bounty);
  }
}

export class XSTaskShopRender extends Row('XSTaskShopRenderSkin')<ShopEntry> {
  override onToStage(): void {
    // The data is read at the tap, so a row that has been given another entry buys that one.
    this.btnBuy.clk(() => shopModel.buyShop(this.data.shopCifg, this.data.shopData), this);
  }

  protected override dataChanged(): void {
    const { shopCifg, shopData } = this.data;
    const [price] = shopCifg.price;
    // One purchase sells an entry out. Missing shop data counts as not bought.
    const isSold = !!shopData?.buyCount;
    this.itemView.setData(shopCifg.item);
    // The name is read from the item view, so setData has to come first, or it would belong to the
    // item before.
    fitText(this.lblName, this.itemView.info?.cfg?.name ?? '', NAME.room, NAME.sizes);
    this.lblCount.text = price?.value ?? 0;
    // An entry without a price clears the icon, so none remains from earlier data.
    this.imgIcon.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.imgMask.visible = this.imgNoHas.visible = isSold;
  }
}
