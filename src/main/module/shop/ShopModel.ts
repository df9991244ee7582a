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
import { Deal, REFRESHED, Shop, type ShopRow } from './tables.ts';

export { Shop, type ShopRow };

/** A row as the screens list it; `shopData` is absent for a fixed shop's row that was never bought. */
export interface ShopEntry {
  readonly shopCifg: ShopRow;
  readonly shopData?: ShopInfo | undefined;
}

export const SHOP_RED = { button: 3, mystery: 294, refresh: 295, regard: 367 } as const;

/** A server that is late with a shop's new rows is asked again only after so long. */
const ASK_AGAIN_MS = 10_000;

/** The rows of all shops with what was bought of them, and the one way to buy. */
export class ShopModel extends BaseModel {
  /** The shops and the modules of the window's tabs. */
  readonly tabType: readonly number[] = [Shop.mystery, Shop.score, Shop.general];
  readonly shopModuleId: readonly number[] = [
    Module.mysteryShop,
    Module.scoreShop,
    Module.itemShop,
    Module.goddessTrial,
  ];
  /** One of these has to be open for the window's last tab. */
  readonly playTypes: readonly number[] = [Shop.relic, Shop.guild, Shop.bounty, Shop.arena];
  readonly freeTimeRefush: readonly number[] = [Shop.mystery];
  /** Where vouchers count. */
  readonly volumeShops: readonly number[] = [Shop.mystery];
  readonly refushShops = REFRESHED;
  /** The play shop that the window was asked for; 0 for none. */
  playTabIdx = 0;
  /** The window hasn't been opened since the login. */
  private _shopFirst = false;
  private readonly shopInfoData = new Map<number, readonly ShopInfo[]>();
  private readonly shopRefushTime = new Map<number, number>();
  private readonly freeCountTime = new Map<number, number>();
  private readonly freeCountNum = new Map<number, number>();
  /** When each shop's new rows were last asked for. */
  private readonly askedAt = new Map<number, number>();

  constructor() {
    super();
    for (const event of [NEXT_DAY, LEVEL_CHANGED]) observer.on(event, this.onOpenChange, this);
    observer.once(CLIENT_READY, this.loginComplete, this);
  }
  /** Rows come and go with days and levels. */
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
  /** The fixed shops. */
  get shopsTyps(): number[] {
    return config.shop
      .getKeyVals('type')
      .map(Number)
      .filter((type) => !this.isRefreshed(type));
  }

  getShopDataByType(type: number): readonly ShopInfo[] {
    return this.shopInfoData.get(type) ?? [];
  }

  /** The rows of the table that the player may see. */
  getShopListByType(type: number): ShopEntry[] {
    const states = this.getShopDataByType(type);
    return (config.shop.getCfgListByProp('type', type) ?? [])
      .toSorted((a, b) => a.sort - b.sort)
      .map((shopCifg) => ({ shopCifg, shopData: states.find(({ id }) => id === shopCifg.id) }))
      .filter(({ shopCifg, shopData }) => isOnShelf(shopCifg, shopData));
  }

  /** What a screen lists: a fixed shop's rows, or the slots that were drawn. */
  getShopDatas(type: number): ShopEntry[] {
    if (!this.isRefreshed(type)) return this.getShopListByType(type);
    return this.getShopDataByType(type)
      .toSorted((a, b) => a.index - b.index)
      .flatMap((shopData) => {
        const shopCifg = config.shop.get(shopData.id);
        return shopCifg ? { shopCifg, shopData } : [];
      });
  }

  /** An entry as it stands now; nothing when its row has left the shop, or its slot has other goods or another price. */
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
  /** The purchases that count against the row's limit. */
  boughtOf({ shopCifg: { dealType }, shopData }: ShopEntry): number {
    if (!shopData) return 0;
    if (dealType === Deal.server) return shopData.serverBuyCount;
    return dealType === Deal.guild ? shopData.famiyBuyCount : shopData.buyCount;
  }
  getShopLimitNameByType(dealType: number): string {
    return lanTxt.shopLimitNames.split(',')[dealType] ?? '';
  }

  // ---- prices ----

  /** In percent of the listed price; 0 for none. */
  discountOf({ shopCifg, shopData }: ShopEntry): number {
    return this.isRefreshed(shopCifg.type) ? Math.max(0, shopData?.discount ?? 0) : 0;
  }
  private exactPrice(entry: ShopEntry): number {
    return (listedPrice(entry.shopCifg).value * (this.discountOf(entry) || 100)) / 100;
  }
  /** What one piece costs. */
  priceOf(entry: ShopEntry): Pair {
    return { key: listedPrice(entry.shopCifg).key, value: Math.ceil(this.exactPrice(entry)) };
  }
  getDisCountImg(tenths: number): string {
    return tenths <= 5 ? 'sd_bg_zk02_png' : 'sd_bg_zk01_png';
  }

  /** The voucher for a price, and its value: the best that applies, where possible one that the player holds. */
  getValueByPrice(listed: number, discounted: number): Pair {
    const fitting = config.shopVolume.list
      .filter(({ least, value }) => listed >= least && discounted >= value)
      .sort((a, b) => b.value - a.value);
    const best = fitting.find(({ id }) => itemModel.getCountById(id) > 0) ?? fitting[0];
    return { key: best?.id ?? 0, value: best?.value ?? 0 };
  }
  /** The voucher that the player holds and could spend on a row. */
  voucherFor(entry: ShopEntry): Pair | undefined {
    if (!this.volumeShops.includes(entry.shopCifg.type)) return undefined;
    const voucher = this.getValueByPrice(listedPrice(entry.shopCifg).value, this.exactPrice(entry));
    return voucher.key && itemModel.getCountById(voucher.key) > 0 ? voucher : undefined;
  }
  /** The player holds a voucher, and is told what it is for. */
  get isVolume(): boolean {
    return config.shopVolume.list.some(({ id }) => itemModel.getCountById(id) > 0);
  }

  // ---- buying ----

  /** Checks a row, and opens the dialog that buys it. */
  buyShop(shopCifg: ShopRow, shopData?: ShopInfo): void {
    const entry = { shopCifg, shopData };
    const { guildLevel, vipLevel = 0, limit } = shopCifg;
    if (this.isSold(entry) || this.lacksGoddess(shopCifg)) return;
    if (this.lacksGuildLevel(shopCifg)) return ui.showMsg(lanTxt.k_771 + guildLevel + lanTxt.k_772);
    if (vipLevel > userModel.vipLv) return msgModel.showCenterTips(lanTxt.k_559);
    if (limit && (shopData?.buyCount ?? 0) >= limit) return ui.showMsg(lanTxt.k_176);
    const { key, value } = this.priceOf(entry);
    const due = Math.max(0, value - (this.voucherFor(entry)?.value ?? 0));
    if (ComUtil.checkItemIsEnough(key, due)) openNamed('ShopGetWayView', { params: [shopCifg, shopData] });
  }

  // ---- refreshing ----

  /** A token while the player holds one, else diamonds. */
  getHandRefushCost(type: number): [Pair] {
    const { refreshItem, refreshGold = 0 } = config.shopType.get(type) ?? {};
    if (refreshItem && itemModel.getCountById(refreshItem) > 0) return [{ key: refreshItem, value: 1 }];
    return [{ key: Currency.diamond, value: refreshGold }];
  }
  /** 1 for the header with the refresh, 0 for the one with currencies. */
  getShopStyle(type: number): number {
    return this.isRefreshed(type) ? 1 : 0;
  }
  /** Server time at which the shop is renewed; 0 while that isn't known. */
  getNextTime(type: number): number {
    return this.shopRefushTime.get(type) ?? 0;
  }
  getBaseNextTime(type: number): number {
    return this.getNextTime(type);
  }
  /** Asks for the rows of a shop whose time of renewal has come. */
  askForRows(type: number): void {
    const now = getTimer();
    if (now < (this.askedAt.get(type) ?? -Infinity) + ASK_AGAIN_MS) return;
    if (request(3505).c_3500(type)) this.askedAt.set(type, now);
  }
  /** New rows are on their way: a slot that is bought now may already hold other goods. */
  get isRenewing(): boolean {
    return isWaiting('c_3500') || isWaiting('c_3504');
  }
  getfreeCountTime(type: number): number {
    return this.freeCountTime.get(type) ?? 0;
  }
  getfreeCountNum(type: number): number {
    return this.freeCountNum.get(type) ?? 0;
  }

  /** The day's free refreshes, those that are left, and the milliseconds until the next one. */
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
  /** The mystery shop calls for a look after each login. */
  setInitRed(on: boolean): void {
    this._shopFirst = on;
    redMgr.resetRed(SHOP_RED.mystery);
  }
  /** Whether one of the window's tabs from `first` to before `end` is red. */
  checkArrowRed(first: number, end: number): boolean {
    return [SHOP_RED.mystery, 0, 0, SHOP_RED.regard].slice(first, end).some((key) => redMgr.getKeyState(key));
  }
}

export const listedPrice = ({ price }: ShopRow): Pair => price[0] ?? { key: Currency.diamond, value: 0 };

export const shopModel = new ShopModel();
