/*
 * Sells one kind of goods in a dialog that follows the shop while it is open. Opening it stores
 * the entry, hands price and remaining number to PurchaseView, and then sets up the count buttons
 * and the voucher choice. Each SHOP_CHANGED replaces the entry or closes the dialog, so that
 * buying checks the latest counts. The purchase is sent with the chosen count and, if selected,
 * the voucher.
 */
import { type CheckBox, Ev } from '#engine';
import { AppConfig, ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import type { ShopInfo } from '#protocol/shop';
import { PurchaseView } from '#common/costs/PurchaseView';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SHOP_CHANGED } from './events.ts';
import { type ShopEntry, shopModel, type ShopRow } from './ShopModel.ts';

/** How many can be bought at once if the goods have no limit. */
const MAX_COUNT = 9999;
const VOUCHER_COUNT_COLOR = '#FED265';

/**
 * With a limit of 5 and 2 bought, 3 are left; a limit of 0 counts as none and gives 9997. The deal
 * type decides whether the purchases of the player, the guild or the server count.
 */
const leftOf = (entry: ShopEntry): number => (entry.shopCifg.limit || MAX_COUNT) - shopModel.boughtOf(entry);

/** Buys goods of a shop: a number of them, or a single one with a voucher. */
export class ShopGetWayView extends View('ShopGetWaySkin', PurchaseView) {
  private entry!: ShopEntry;
  /** The voucher with which the player can pay. */
  private voucher: Pair | undefined;

  /**
   * The order matters: the entry is read by the later steps, and showVoucher needs the visibility
   * of grpPrice that showStepper sets.
   */
  override onOpen(shopCifg: ShopRow, shopData?: ShopInfo): void {
    const entry = (this.entry = { shopCifg, shopData });
    const { item, vipLevel = 0 } = shopCifg;
    this.itemView.setData(item);
    this.lblDesc.textFlow = this.itemView.info?.cfg.describe ?? '';
    this.lblLv.text = `Vip${vipLevel}`;
    this.lblLv.visible = vipLevel > 0 && !AppConfig.iosHide;
    this.offer(shopModel.priceOf(entry), leftOf(entry), this.img_curreny, this.lbl_gold);
    this.showStepper();
    this.showVoucher();
    this.btnBuy.clk(this.buy, this);
    observer.on(SHOP_CHANGED, this.shopChanged, this);
  }

  /** Closes when a refresh has put other goods in this slot, or when other players have bought the rest. */
  private shopChanged(): void {
    const now = shopModel.current(this.entry);
    if (!now || shopModel.isSold(now)) return this.close();
    // Stored before restocking, so that the limit check in `buy` sees the new count. The price
    // still holds, because `current` finds just goods with the same discount.
    this.entry = now;
    this.restock(leftOf(now));
  }

  /**
   * Shops with vouchers show grpFull in place of the price and count. Goods of a refreshed shop
   * need a limit to get a count, and the steps of ten are for goods without one.
   */
  private showStepper(): void {
    const { type, limit } = this.entry.shopCifg;
    this.grpPrice.visible = !shopModel.volumeShops.includes(type);
    this.grpCount.visible = this.grpPrice.visible && (limit > 0 || !shopModel.isRefreshed(type));
    this.btnSubTen.visible = this.btnAddTen.visible = !limit;
    const steps = [
      [this.btnSubTen, -10],
      [this.btnSub, -1],
      [this.btnAdd, 1],
      [this.btnAddTen, 10],
    ] as const;
    for (const [button, by] of steps) button.clk(() => this.step(by), this);
  }
  protected override choose(count: number): void {
    super.choose(count);
    this.lblUseNum.text = count;
  }

  private showVoucher(): void {
    const { chekbox1, chekbox2, price } = this;
    const owned = shopModel.voucherFor(this.entry);
    // The voucher must be worth less than the price, so something is left to pay: for a price of
    // 100, one of 30 leaves 70, and one of 100 isn't offered.
    const voucher = (this.voucher = owned && owned.value < price.value ? owned : undefined);
    this.grpFull.visible = !this.grpPrice.visible;
    this.grpVolume.visible = chekbox1.visible = !!voucher;
    this.img_curreny0.source = this.img_curreny1.source = ResNameUtil.getItemIconById(price.key);
    this.lbl_gold0.text = price.value;
    chekbox1.selected = true;
    chekbox2.selected = false;
    if (!voucher) return;
    const { name, quality = 0 } = gridModel.getIdCfg(voucher.key)!;
    this.lbl_volume.textFlow = fill(
      lanTxt.k_1333,
      name,
      1,
      1,
      ColorUtil.COLOR_STR[quality],
      VOUCHER_COUNT_COLOR,
    );
    this.lbl_gold1.text = price.value - voucher.value;
    const excludes = (box: CheckBox, other: CheckBox) =>
      box.on(Ev.CHANGE, () => (other.selected = false), this);
    // `buy` looks at chekbox2 alone, so the full price is due unless that box is selected.
    excludes(chekbox1, chekbox2);
    excludes(chekbox2, chekbox1);
  }

  private buy(): void {
    const { shopCifg, shopData } = this.entry;
    const { type, id, limit, vipLevel = 0 } = shopCifg;
    // The purchase names a slot, not the goods in it, so it has to wait until the new goods have
    // arrived.
    if (shopModel.isRefreshed(type) && shopModel.isRenewing) return;
    if (limit && shopModel.boughtOf(this.entry) >= limit) return ui.showMsg(lanTxt.k_176);
    const voucher = this.chekbox2.selected ? this.voucher : undefined;
    // The voucher is taken off the total once, whatever the count.
    if (!ComUtil.checkItemIsEnough(this.price.key, this.total - (voucher?.value ?? 0))) return this.close();
    if (vipLevel > userModel.vipLv) return ui.showMsg(lanTxt.k_559);
    // Goods of a refreshed shop are bought by their slot, those of a fixed shop by their row.
    const rowOrSlot = shopModel.isRefreshed(type) ? (shopData?.index ?? 0) : id;
    if (purchase(3503).c_3506(type, rowOrSlot, this.count, voucher?.key ?? 0)) this.close();
  }
}
