import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { isWaiting, lanTxt, observer, request } from '#pub';
import type { ShopInfo } from '#protocol/shop';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { conditionValue } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLIENT_READY, CONDITIONS_CHANGED, LEVEL_CHANGED, NEXT_DAY } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { SHOP_CHANGED, SHOP_COUNTS_CHANGED, SHOP_REFRESH_CHANGED } from './events.ts';
import { isOnShelf } from './isOnShelf.ts';
import { Deal, REFRESHED, PLAY_SHOPS, Shop, type ShopRow } from './tables.ts';

export { PLAY_SHOPS, Shop, type ShopRow };

/** Goods as the screens list them. `shopData` is absent for goods of a fixed shop that were never bought. */
export interface ShopEntry {
  readonly shopCifg: ShopRow;
  readonly shopData?: ShopInfo | undefined;
}

export const SHOP_RED = { button: 3, mystery: 294, refresh: 295, regard: 367 } as const;

/** The least time between two requests for the new goods of a shop. */
const ASK_AGAIN_MS = 10_000;

/** The goods of all shops with what was bought of them. Everything that is bought in a shop is bought here. */
export class ShopModel extends BaseModel {
  /** The shops of the window's first tabs, and the modules of all its tabs. */
  readonly tabType: readonly number[] = [Shop.mystery, Shop.score, Shop.general];
  readonly shopModuleId: readonly number[] = [
    Module.mysteryShop,
    Module.scoreShop,
    Module.itemShop,
    Module.goddessTrial,
  ];
  /** The window's last tab needs one of these shops to be open. */
  readonly playTypes: readonly number[] = [Shop.relic, Shop.guild, Shop.bounty, Shop.arena];
  readonly freeTimeRefush: readonly number[] = [Shop.mystery];
  /** Shops that accept vouchers. */
  readonly volumeShops: readonly number[] = [Shop.mystery];
  readonly refushShops = REFRESHED;
  /** The play shop with which the window's last tab opens; 0 for none in particular. */
  playTabIdx = 0;
  /** Whether the window has not been opened since the login. */
  private _shopFirst = false;
  private readonly shopInfoData = new Map<number, readonly ShopInfo[]>();
  private readonly shopRefushTime = new Map<number, number>();
  private readonly freeCountTime = new Map<number, number>();
  private readonly freeCountNum = new Map<number, number>();
  /** When the new goods of each shop were last requested. */
  private readonly requestedAt = new Map<number, number>();

  constructor() {
    super();
    for (const event of [NEXT_DAY, LEVEL_CHANGED]) observer.on(event, this.onOpenChange, this);
    observer.once(CLIENT_READY, this.loginComplete, this);
  }
  /** Some goods are only shown from a day or a level on. */
  private onOpenChange(): void {
    observer.post(SHOP_CHANGED);
  }
  private loginComplete(): void {
    this.setInitRed(true);
  }

  // ---- messages ----

  n_3505({ type, infos, nextTime, freeTime, freeNum }: Msg<3505>): void {
    this.shopInfoData.set(type, infos ?? []);
    this.shopRefushTime.set(type, nextTime);
    this.freeCountTime.set(type, freeTime);
    this.freeCountNum.set(type, freeNum);
    observer.post(SHOP_CHANGED);
    observer.post(SHOP_REFRESH_CHANGED);
  }

  n_3503({ type, info }: Msg<3503>): void {
    if (!info) return;
    const states = [...this.getShopDataByType(type)];
    const key = this.isRefreshed(type) ? 'index' : 'id';
    const at = states.findIndex((state) => state[key] === info[key]);
    const { buyCount, famiyBuyCount, serverBuyCount } = info;
    if (at >= 0) states[at] = { ...states[at]!, buyCount, famiyBuyCount, serverBuyCount };
    else if (!this.isRefreshed(type)) states.push(info);
    this.shopInfoData.set(type, states);
    observer.post(SHOP_CHANGED);
    observer.post(SHOP_COUNTS_CHANGED);
  }

  // ---- rows ----

  isRefreshed(type: number): boolean {
    return this.refushShops.includes(type);
  }
  /** The shops with fixed goods. */
  get shopsTyps(): number[] {
    return config.shop
      .getKeyVals('type')
      .map(Number)
      .filter((type) => !this.isRefreshed(type));
  }

  getShopDataByType(type: number): readonly ShopInfo[] {
    return this.shopInfoData.get(type) ?? [];
  }

  /** The goods of a shop that are shown to the player. */
  getShopListByType(type: number): ShopEntry[] {
    const states = this.getShopDataByType(type);
    return (config.shop.getCfgListByProp('type', type) ?? [])
      .toSorted((a, b) => a.sort - b.sort)
      .map((shopCifg) => ({ shopCifg, shopData: states.find(({ id }) => id === shopCifg.id) }))
      .filter(({ shopCifg, shopData }) => isOnShelf(shopCifg, shopData));
  }

  /** The entries that a screen lists: goods of a fixed shop, or the slots of a refreshed one. */
  getShopDatas(type: number): ShopEntry[] {
    if (!this.isRefreshed(type)) return this.getShopListByType(type);
    return this.getShopDataByType(type)
      .toSorted((a, b) => a.index - b.index)
      .flatMap((shopData) => {
        const shopCifg = config.shop.get(shopData.id);
        return shopCifg ? { shopCifg, shopData } : [];
      });
  }

  /** Names the goods on sale: the `aim` of a refresh button, so that a double tap doesn't pay for a second refresh. */
  goodsOn(type: number): string {
    return this.getShopDatas(type)
      .map(({ shopCifg }) => shopCifg.id)
      .join();
  }

  /** The present state of an entry; undefined if the goods have left the shop, or their slot or price has changed. */
  current(entry: ShopEntry): ShopEntry | undefined {
    const { shopCifg, shopData } = entry;
    const isSame = (now: ShopEntry): boolean =>
      now.shopCifg.id === shopCifg.id &&
      this.discountOf(now) === this.discountOf(entry) &&
      (!this.isRefreshed(shopCifg.type) || now.shopData?.index === shopData?.index);
    return this.getShopDatas(shopCifg.type).find(isSame);
  }

  isSold({ shopCifg, shopData }: ShopEntry): boolean {
    return this.isRefreshed(shopCifg.type) && !!shopData?.buyCount;
  }
  lacksGoddess({ goddessId }: ShopRow): boolean {
    return !!goddessId && !itemModel.hasGoddess(goddessId);
  }
  lacksGuildLevel({ guildLevel = 0 }: ShopRow): boolean {
    return guildLevel > conditionValue('FLEVEL');
  }
  /** How many were bought that count against the limit. */
  boughtOf({ shopCifg: { dealType }, shopData }: ShopEntry): number {
    if (!shopData) return 0;
    if (dealType === Deal.server) return shopData.serverBuyCount;
    return dealType === Deal.guild ? shopData.famiyBuyCount : shopData.buyCount;
  }
  getShopLimitNameByType(dealType: number): string {
    return lanTxt.shopLimitNames.split(',')[dealType] ?? '';
  }

  // ---- prices ----

  /** The reduced price in percent of the listed one; 0 without a discount. */
  discountOf({ shopCifg, shopData }: ShopEntry): number {
    return this.isRefreshed(shopCifg.type) ? Math.max(0, shopData?.discount ?? 0) : 0;
  }
  private exactPrice(entry: ShopEntry): number {
    return (listedPrice(entry.shopCifg).value * (this.discountOf(entry) || 100)) / 100;
  }
  /** The price of one. */
  priceOf(entry: ShopEntry): Pair {
    return { key: listedPrice(entry.shopCifg).key, value: Math.ceil(this.exactPrice(entry)) };
  }
  getDisCountImg(tenths: number): string {
    return tenths <= 5 ? 'sd_bg_zk02_png' : 'sd_bg_zk01_png';
  }

  /** The voucher with the highest value that fits a price, if possible one that the player owns. */
  getValueByPrice(listed: number, discounted: number): Pair {
    const fitting = config.shopVolume.list
      .filter(({ least, value }) => listed >= least && discounted >= value)
      .sort((a, b) => b.value - a.value);
    const best = fitting.find(({ id }) => itemModel.getCountById(id) > 0) ?? fitting[0];
    return { key: best?.id ?? 0, value: best?.value ?? 0 };
  }
  /** The player's voucher that fits an entry. */
  voucherFor(entry: ShopEntry): Pair | undefined {
    if (!this.volumeShops.includes(entry.shopCifg.type)) return undefined;
    const voucher = this.getValueByPrice(listedPrice(entry.shopCifg).value, this.exactPrice(entry));
    return voucher.key && itemModel.getCountById(voucher.key) > 0 ? voucher : undefined;
  }
  /** Whether the player owns a voucher. */
  get isVolume(): boolean {
    return config.shopVolume.list.some(({ id }) => itemModel.getCountById(id) > 0);
  }

  // ---- buying ----

  /** Opens the dialog that buys goods, or tells the player why he can't buy them. */
  buyShop(shopCifg: ShopRow, shopData?: ShopInfo): void {
    const entry = { shopCifg, shopData };
    const { guildLevel, vipLevel = 0, limit } = shopCifg;
    if (this.isSold(entry) || this.lacksGoddess(shopCifg)) return;
    if (this.lacksGuildLevel(shopCifg)) return ui.showMsg(lanTxt.k_771 + guildLevel + lanTxt.k_772);
    if (vipLevel > userModel.vipLv) return msgModel.showCenterTips(lanTxt.k_559);
    if (limit && this.boughtOf(entry) >= limit) return ui.showMsg(lanTxt.k_176);
    const { key, value } = this.priceOf(entry);
    const due = Math.max(0, value - (this.voucherFor(entry)?.value ?? 0));
    if (ComUtil.checkItemIsEnough(key, due)) openNamed('ShopGetWayView', { params: [shopCifg, shopData] });
  }

  // ---- refreshing ----

  /** The cost of a refresh: an item if the player owns one, else diamonds. */
  getHandRefushCost(type: number): [Pair] {
    const { refreshItem, refreshGold = 0 } = config.shopType.get(type) ?? {};
    if (refreshItem && itemModel.getCountById(refreshItem) > 0) return [{ key: refreshItem, value: 1 }];
    return [{ key: Currency.diamond, value: refreshGold }];
  }
  /** The header of a shop: 1 with a refresh button, 0 with currencies. */
  getShopStyle(type: number): number {
    return this.isRefreshed(type) ? 1 : 0;
  }
  /** Server time at which the shop gets new goods; 0 while that isn't known. */
  getNextTime(type: number): number {
    return this.shopRefushTime.get(type) ?? 0;
  }
  getBaseNextTime(type: number): number {
    return this.getNextTime(type);
  }
  /** Requests the new goods of a shop. */
  askForRows(type: number): void {
    const now = getTimer();
    if (now < (this.requestedAt.get(type) ?? -Infinity) + ASK_AGAIN_MS) return;
    if (request(3505).c_3500(type)) this.requestedAt.set(type, now);
  }
  /** Whether new goods are on their way: then the server may already have other goods in a slot. */
  get isRenewing(): boolean {
    return isWaiting('c_3500') || isWaiting('c_3504');
  }
  getfreeCountTime(type: number): number {
    return this.freeCountTime.get(type) ?? 0;
  }
  getfreeCountNum(type: number): number {
    return this.freeCountNum.get(type) ?? 0;
  }

  /** The number of free refreshes each day, how many are left, and the milliseconds until the next one. */
  freeRefreshes(type: number): { all: number; left: number; wait: number } {
    const { freeTimes: all = 0, freeCD = 0 } = config.shopType.get(type) ?? {};
    const wait = this.getfreeCountTime(type) + freeCD * 1000 - svrTmModel.serverTime;
    return { all, left: all - this.getfreeCountNum(type), wait };
  }
  isFreeReady(type: number): boolean {
    const { left, wait } = this.freeRefreshes(type);
    return this.freeTimeRefush.includes(type) && left > 0 && wait <= 0;
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const { button, mystery, refresh, regard } = SHOP_RED;
    const triggers = [SHOP_CHANGED, SHOP_REFRESH_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(mystery, triggers, this.isMysteryRed, this);
    redMgr.bindCheck(refresh, triggers, (type: number) => this.isFreeReady(type));
    redMgr.bindCheck(button, [mystery, regard]);
  }
  private isMysteryRed(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(this.shopModuleId[0]!)) return false;
    const hasGift = this.getShopDatas(Shop.mystery).some((one) => one.shopCifg.appear && !this.isSold(one));
    return this._shopFirst || hasGift || this.isFreeReady(Shop.mystery);
  }
  /** The mystery shop has a red dot after each login until the window is opened. */
  setInitRed(on: boolean): void {
    this._shopFirst = on;
    redMgr.resetRed(SHOP_RED.mystery);
  }
  /** Whether one of the window's tabs from `first` to before `end` has a red dot. */
  checkArrowRed(first: number, end: number): boolean {
    return [SHOP_RED.mystery, 0, 0, SHOP_RED.regard].slice(first, end).some((key) => redMgr.getKeyState(key));
  }
}

export const listedPrice = ({ price }: ShopRow): Pair => price[0] ?? { key: Currency.diamond, value: 0 };

export const shopModel = new ShopModel();
