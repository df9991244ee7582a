import { callPlt, fill, lanTxt, type Markup, request } from '#pub';
import { type Goods, GoodsRow, limitLine } from '#common/costs/GoodsRow';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { marriageXYModel } from '#module/marriage/MarriageXYModel';
import { listedPrice, SHOP_RED, type ShopEntry, shopModel } from './ShopModel.ts';
import { Shop } from './tables.ts';

/** How the rows of the window and those of the play shops differ. */
interface Manner {
  /** Channels whose players read a discount in percent, not in tenths. */
  readonly percentOn: readonly unknown[];
  /** The least that shows as left to buy. */
  readonly leastLeft: number;
  /** Shops whose rows tell of a goddess who is missing. */
  readonly namesGoddess: readonly number[];
}
const WINDOW: Manner = { percentOn: [11, 24], leastLeft: 0, namesGoddess: [Shop.recovery, Shop.attire] };
const PLAY: Manner = { percentOn: [11], leastLeft: -Infinity, namesGoddess: [] };

function noteOf(entry: ShopEntry, { leastLeft }: Manner): Markup | undefined {
  const { dealType, limit, guildLevel } = entry.shopCifg;
  if (shopModel.lacksGuildLevel(entry.shopCifg)) return fill(lanTxt.k_470, guildLevel);
  return limitLine(dealType, Math.max(leastLeft, limit - shopModel.boughtOf(entry)), limit);
}

function badgeOf(discount: number, { percentOn }: Manner): Goods['badge'] {
  if (!discount) return undefined;
  const text = percentOn.includes(callPlt('pid'))
    ? fill(lanTxt.k_476, discount)
    : fill(lanTxt.shopDiscount, discount / 10);
  return { picture: shopModel.getDisCountImg(discount / 10), text: `${text}` };
}

function goodsOf(entry: ShopEntry, manner: Manner): Goods {
  const row = entry.shopCifg;
  const discount = shopModel.discountOf(entry);
  const sold = shopModel.isSold(entry);
  const waits = manner.namesGoddess.includes(row.type) && shopModel.lacksGoddess(row);
  return {
    item: row.item,
    price: shopModel.priceOf(entry),
    listed: discount && !waits ? listedPrice(row).value : undefined,
    badge: badgeOf(discount, manner),
    note: waits ? fill(lanTxt.k_1625, config.goddess.get(row.goddessId)?.name ?? '') : noteOf(entry, manner),
    sold,
    hasVoucher: !sold && !!shopModel.voucherFor(entry),
    marked: row.type === Shop.mystery && row.appear === 1,
  };
}

/** A row of the window's own shops, and of the shops that other features list. */
export class ShopRender extends GoodsRow<ShopEntry> {
  protected describe(entry: ShopEntry): Goods {
    return goodsOf(entry, WINDOW);
  }
  protected buy({ shopCifg, shopData }: ShopEntry): void {
    shopModel.buyShop(shopCifg, shopData);
  }
}

/** The free gift at the head of the regard shop; `index` is how many. */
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

/** The tab of a play's shop, by its name. */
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
