/*
 * Shows two shops on one base page with goods, a currency, a price and a countdown. The base
 * redraws its list on `SHOP_CHANGED` through the `rows` getter, which the attire shop narrows to
 * goods that are still of use. Each shop calls the base's `onOpen` first, then listens to further
 * events and starts its own countdown. Purchases and refreshes are only requested here; the pages
 * redraw when the events about the results arrive.
 */
import type { PartsOf } from '#engine';
import { CDUtil, ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { GoddessAttireRow } from '#module/goddess/GoddessModel';
import { godDressModel } from '#module/goddessGear/GodDressModel';
import { SHOP_CHANGED, SHOP_COUNTS_CHANGED, SHOP_REFRESH_CHANGED } from '#module/shop/events';
import { Shop, type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { goddessRecoverModel } from './GoddessRecoverModel.ts';
import type { ShopGoddessAttireRow } from './tables.ts';

/** The currency of the attire shop. The recovery shop sells it. */
export const ATTIRE_COINS = 62;
/** The box "don't ask again" of the question before the featured purchase. */
const BUY_QUESTION = 35;

type Parts = 'list_shop' | 'lbl_none' | 'lbl_scoreNum' | 'img_scorIcon' | 'lbl_zs' | 'img_Icon' | 'lbl_des';

/**
 * Merges with the class of the same name, so that the base can use these parts without declaring
 * them. The subclasses name the actual skin.
 */
interface GoddessShop extends Pick<PartsOf<'GodShopSkin'>, Parts> {}
/** The page of a shop: its goods, its currency, and the time until the goods change, if they do. */
abstract class GoddessShop extends Component {
  protected abstract readonly type: number;

  override onOpen(): void {
    observer.on(SHOP_CHANGED, this.showRows, this);
    this.showRows();
  }
  override destroy(): void {
    // The countdown was added under this label, so it is removed by the same label.
    CDUtil.ins.remove(this.lbl_des);
  }

  protected get rows(): ShopEntry[] {
    return shopModel.getShopDatas(this.type);
  }
  protected showRows(): void {
    const { rows } = this;
    this.list_shop.setDataArr(rows);
    this.lbl_none.visible = !rows.length;
  }
  protected showCurrency(itemId: number): void {
    this.lbl_scoreNum.text = itemModel.getCountById(itemId);
    this.img_scorIcon.source = ResNameUtil.getItemIconById(itemId);
  }
  protected showPrice({ key, value }: Pair): void {
    this.lbl_zs.text = value;
    this.img_Icon.source = ResNameUtil.getItemIconById(key);
  }

  protected countDown(round: (seconds: number) => number, ended?: () => void): void {
    const { lbl_des } = this;
    lbl_des.visible = shopModel.isRefreshed(this.type);
    if (!lbl_des.visible) return;
    const end = (): void => {
      Object.assign(lbl_des, { visible: false, text: '' });
      ended?.();
    };
    // Both times are in milliseconds. With 1200 left, `Math.ceil` gives 2 and `Math.floor` gives
    // 1. Rounding up keeps `ended` from asking for new goods before they are due.
    const seconds = round((shopModel.getNextTime(this.type) - svrTmModel.serverTime) / 1000);
    CDUtil.ins.addTxt(lbl_des, seconds, end, this, lanTxt.k_146);
  }
}

/** The recovery shop, which takes the currency for recycled items. */
export class GodShopView extends View('GodShopSkin', GoddessShop) {
  protected readonly type = Shop.recovery;

  override onOpen(): void {
    const currency = gridModel.getGridVo(goddessRecoverModel.itemId);
    super.onOpen();
    this.btnScore.clk(() => currency && openNamed('ItemRoadTipsView', { params: [currency] }), this);
    this.btn_refsh.clk(this.refresh, this);
    for (const event of [CURRENCY_CHANGED, SHOP_REFRESH_CHANGED, ITEMS_CHANGED])
      observer.on(event, this.showHead, this);
    this.showHead();
  }

  protected override showRows(): void {
    super.showRows();
    this.btn_refsh.aim = shopModel.goodsOn(this.type);
  }
  private showHead(): void {
    this.showCurrency(goddessRecoverModel.itemId);
    this.showPrice(shopModel.getHandRefushCost(this.type)[0]);
    // Runs again after each of the three events, and so starts from the time that is left then.
    this.countDown(Math.ceil, () => shopModel.askForRows(this.type));
  }
  private refresh(): void {
    // The whole cost is checked here, although the head shows only its first entry.
    if (ComUtil.checkItemIsEnough(shopModel.getHandRefushCost(this.type))) purchase(3505).c_3504(this.type);
  }
}

/** Whether the player has the attire that an item activates, or all pieces for it. More would be of no use. */
function hasAttire(itemId: number): boolean {
  const attires = config.goddessAttire.list.filter(({ cost }) => firstCost(cost)?.key === itemId);
  // One attire is done when it is active or its pieces are complete: at a cost of 3, holding 2
  // isn't enough, holding 3 is.
  const isDone = ({ id, cost }: GoddessAttireRow): boolean =>
    godDressModel.getDressIsActive(id) || ComUtil.checkItemIsEnough(firstCost(cost), false);
  // `every` is true for an empty list. Without the check of the length, goods that activate no
  // attire would disappear from the shop.
  return attires.length > 0 && attires.every(isDone);
}

/** The shop for attires, with a featured offer at the top. */
export class GodSkinShopView extends View('GodSkinShopSkin', GoddessShop) {
  protected readonly type = Shop.attire;

  override onOpen(): void {
    const offer = config.shopGoddessAttire?.list.find(({ onoff }) => onoff === 1);
    const showCoins = () => this.showCurrency(ATTIRE_COINS);
    super.onOpen();
    // The filter in `rows` depends on what the player holds, so a row can drop out although the
    // shop's own data stayed the same.
    observer.on(ITEMS_CHANGED, this.showRows, this);
    for (const event of [SHOP_COUNTS_CHANGED, CURRENCY_CHANGED]) observer.on(event, showCoins, this);
    showCoins();
    this.countDown(Math.floor);
    // An offer without a price counts as no offer: title and button are hidden, and no tap
    // handlers are set.
    this.imgText.visible = this.grpBuy.visible = !!offer?.price[0];
    if (offer?.price[0]) this.feature(offer, offer.price[0]);
  }

  /** Attires can also come from elsewhere, such as the featured offer. */
  protected override get rows(): ShopEntry[] {
    return super.rows.filter(({ shopCifg }) => !hasAttire(firstCost(shopCifg.item)?.key ?? 0));
  }

  private feature(offer: ShopGoddessAttireRow, price: Pair): void {
    this.showPrice(price);
    this.imgText.source = `${offer.res1}_png`;
    this.imgBg.source = `${offer.res2}_jpg`;
    this.imgText.clk(() => linkModel.linkItemTips(gridModel.getGridVo(offer.item)), this);
    this.grpBuy.clk(() => void this.buy(offer, price), this);
  }

  private async buy({ id, item }: ShopGoddessAttireRow, price: Pair): Promise<void> {
    const { id: itemId = 0, cfg } = gridModel.getGridVo(item) ?? {};
    const { name = '', quality = 1 } = cfg ?? {};
    const wearer = config.goddess.get(
      config.goddessAttire.get(godDressModel.itemId2GodId(itemId))?.goddessId,
    );
    // What can't be remedied comes first: an owned attire, then a missing goddess, then the price.
    // The question follows only when all three checks pass, so nobody confirms a purchase that is
    // refused afterwards.
    if (hasAttire(itemId)) return ui.showMsg(lanTxt.rebirthHasAttire);
    // An item that leads to no goddess in the tables skips this check.
    if (wearer && !itemModel.hasGoddess(wearer.id)) return ui.showMsg(lanTxt.k_1625, [wearer.name]);
    if (!ComUtil.checkItemIsEnough(price)) return;
    const question = fill(lanTxt.k_2255, price.value, name, ColorUtil.COLOR_STR[quality]);
    // The purchase has no answer of its own: the changed currency (1026) says that it is done.
    if (await ui.ask(question, BUY_QUESTION)) purchase(1026).c_3511(id);
  }
}
