import { callPlt, fill, lanTxt, type Markup, request } from '#pub';
import { type Goods, GoodsRow, limitLine } from '#common/costs/GoodsRow';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { marriageXYModel } from '#module/marriage/MarriageXYModel';
import { listedPrice, SHOP_RED, type ShopEntry, shopModel } from './ShopModel.ts';
import { Shop } from './tables.ts';

/** The differences between rows of the shop window and rows of the play shops. */
interface RowStyle {
  /** Channels that show discounts in percent, not in tenths. */
  readonly percentChannels: readonly unknown[];
  /** The lowest number that is shown as left to buy. */
  readonly minLeft: number;
  /** Shops whose rows name the goddess that the player has to own first. */
  readonly goddessShops: readonly number[];
}
const WINDOW: RowStyle = {
  percentChannels: [11, 24],
  minLeft: 0,
  goddessShops: [Shop.recovery, Shop.attire],
};
const PLAY: RowStyle = { percentChannels: [11], minLeft: -Infinity, goddessShops: [] };

function noteOf(entry: ShopEntry, { minLeft }: RowStyle): Markup | undefined {
  const { dealType, limit, guildLevel } = entry.shopCifg;
  if (shopModel.lacksGuildLevel(entry.shopCifg)) return fill(lanTxt.k_470, guildLevel);
  return limitLine(dealType, Math.max(minLeft, limit - shopModel.boughtOf(entry)), limit);
}

function badgeOf(discount: number, { percentChannels }: RowStyle): Goods['badge'] {
  if (!discount) return undefined;
  const text = percentChannels.includes(callPlt('pid'))
    ? fill(lanTxt.k_476, discount)
    : fill(lanTxt.shopDiscount, discount / 10);
  return { picture: shopModel.getDisCountImg(discount / 10), text: `${text}` };
}

function goodsOf(entry: ShopEntry, style: RowStyle): Goods {
  const row = entry.shopCifg;
  const discount = shopModel.discountOf(entry);
  const sold = shopModel.isSold(entry);
  const needsGoddess = style.goddessShops.includes(row.type) && shopModel.lacksGoddess(row);
  return {
    item: row.item,
    price: shopModel.priceOf(entry),
    listed: discount && !needsGoddess ? listedPrice(row).value : undefined,
    badge: badgeOf(discount, style),
    note: needsGoddess
      ? fill(lanTxt.k_1625, config.goddess.get(row.goddessId)?.name ?? '')
      : noteOf(entry, style),
    sold,
    hasVoucher: !sold && !!shopModel.voucherFor(entry),
    marked: row.type === Shop.mystery && row.appear === 1,
  };
}

/** A row of the shop window's first three shops, and of shops on the screens of other features. */
export class ShopRender extends GoodsRow<ShopEntry> {
  protected describe(entry: ShopEntry): Goods {
    return goodsOf(entry, WINDOW);
  }
  protected buy({ shopCifg, shopData }: ShopEntry): void {
    shopModel.buyShop(shopCifg, shopData);
  }
}

/** The free gift at the top of the regard shop; `index` is its count. */
export interface RegardGift {
  readonly shopCifg?: undefined;
  readonly shopData: { readonly id: number; readonly index: number };
  readonly shopType: typeof Shop.regard;
}
const REGARD_GIFT = 6132;

export function regardGift(): RegardGift {
  const [id = 0, index = 0] = common(REGARD_GIFT).split(':').map(Number);
  return { shopData: { id, index }, shopType: Shop.regard };
}

/** A row of a play's shop. */
export class ShopPlayRender extends GoodsRow<ShopEntry | RegardGift> {
  protected describe(entry: ShopEntry | RegardGift): Goods {
    if (entry.shopCifg) return goodsOf(entry, PLAY);
    const { rec } = marriageXYModel;
    const note = rec < 0 ? fill(lanTxt.shopGiftOfCouples) : undefined;
    return { item: `${entry.shopData.id}:${entry.shopData.index}`, marked: rec === 0, note };
  }
  protected buy(entry: ShopEntry | RegardGift): void {
    if (entry.shopCifg) shopModel.buyShop(entry.shopCifg, entry.shopData);
    else if (marriageXYModel.rec === 0) request(8574).c_8573();
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { data } = this;
    this.btnBuy.visible = data.shopCifg ? !shopModel.isSold(data) : marriageXYModel.rec === 0;
    this.grpPrice.visible &&= this.btnBuy.visible;
    this.imgClaimed.visible = !data.shopCifg && marriageXYModel.rec === 1;
  }
}

/** The tab of a play's shop; the data is its name. */
export class ShopPlayTabRender extends Row('ShopPlayTabRenderSkin')<string> {
  override onToStage(): void {
    this.showRed();
  }
  protected override dataChanged(): void {
    this.lblName.text = this.data;
    this.updateSelected();
    this.showRed();
  }
  private showRed(): void {
    this.rmvRedCtrls();
    if (this.stage && this.data === lanTxt.k_2281) this.bindRedCtrl(SHOP_RED.regard, this);
  }
}
