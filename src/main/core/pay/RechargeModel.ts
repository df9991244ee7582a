import { getTimer } from '#engine';
import {
  AppConfig,
  callPlt,
  FCMSytem,
  lanTxt,
  netSender,
  observer,
  onPlt,
  PAYMENT_CANCELLED,
  purchase,
  RechargeType,
} from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { config } from '../tables/config.ts';
import {
  ACTIVITIES_ARRIVED,
  ACTIVITY_STATE_CHANGED,
  CLIENT_READY,
  CONDITIONS_CHANGED,
  LEVEL_CHANGED,
  NEXT_DAY,
  OPEN_RECHARGE,
  PACK_COUNTS_CHANGED,
  PACKS_CHANGED,
  RECHARGE_CHANGED,
  ROOKIE_GIFT_CHANGED,
  ZODIAC_PASS_ARRIVED,
  ZODIAC_PASS_CHANGED,
} from '../events.ts';
import { itemModel } from '../items/ItemModel.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { userModel } from '../player/UserModel.ts';
import { openNamed } from '../views/openNamed.ts';
import { goodsOfOrder, RechargeUtil } from './RechargeUtil.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { ui } from '../views/UIMgr.ts';
import { redMgr } from '../red/RedMgr.ts';
import { Registry } from '../Registry.ts';
import type { Row } from '../tables/Table.ts';
import { dayStatusOf, type Tally, type TierRow } from './tiers.ts';

/** Goods for money. */
export interface RechargeRow extends Row {
  /** The number by which offers name these goods. */
  readonly orderId?: number;
  /** In cents of the base currency; all other prices are in whole units. */
  readonly price: number;
  /** 0 the store's goods, 1 the month card, 2 the supreme card, others belong to offers. */
  readonly type: number;
  readonly dollar?: number;
  readonly currency?: number;
  readonly [other: `price${number}`]: number | undefined;
  /** The price with its sign, written for the channel when a purchase begins. */
  readonly extName?: string;
}
/** An item (`itemId`) that pays for the goods with the same `id`. */
export interface VoucherRow extends Row {
  readonly itemId: number;
}
declare module '../tables/config.ts' {
  interface ConfigRows {
    recharge: RechargeRow;
    rechargeVouchers: VoucherRow;
  }
}

/** Red keys of the entries to recharge, and the events after which they are looked at again. */
const redKeys = {
  /** First-day reward of the store. */
  1: [RECHARGE_CHANGED],
  /** First opening of the day. */
  2: [RECHARGE_CHANGED],
  /** Daily recharge. */
  110: [RECHARGE_CHANGED],
  /** Recharge gifts. */
  111: [
    PACKS_CHANGED,
    PACK_COUNTS_CHANGED,
    ACTIVITIES_ARRIVED,
    LEVEL_CHANGED,
    ACTIVITY_STATE_CHANGED,
    ZODIAC_PASS_ARRIVED,
    ZODIAC_PASS_CHANGED,
  ],
  /** Hot gifts. */
  113: [PACKS_CHANGED, PACK_COUNTS_CHANGED, ACTIVITY_STATE_CHANGED, CONDITIONS_CHANGED, ROOKIE_GIFT_CHANGED],
} as const;
const redParents: Readonly<Record<number, readonly number[]>> = {
  112: [111, 129],
  114: [113, 301, 328, 415],
  115: [301],
  // The limited offer (302) has no button of its own: it is a tab behind those of the other two.
  314: [110, 300, 302],
  397: [301],
};

/** An offer that was ordered, and whose payment may be under way. */
interface OpenOrder {
  /** The server time of the order. */
  readonly time: number;
  /** What the player had paid in his life until then, in cents. */
  readonly paid: number;
}
const ordersKey = (): string => `orders ${userModel.playerid}`;
function readOrders(): Map<string, OpenOrder> {
  try {
    return new Map(JSON.parse(sessionStorage.getItem(ordersKey()) ?? '[]') as [string, OpenOrder][]);
  } catch {
    return new Map();
  }
}
function storeOrders(orders: ReadonlyMap<string, OpenOrder>): void {
  try {
    sessionStorage.setItem(ordersKey(), JSON.stringify([...orders]));
  } catch {
    // Without storage the orders are known until the page is loaded again.
  }
}

/** A second order within this time comes from a double tap. The channel wouldn't take it, either. */
const DOUBLE_TAP_MS = 1000;
/** How long an order holds its offer if no payment arrives. The player may have closed the payment. */
const ORDER_TIME_MS = 2 * 60_000;
/** Identifies what can be bought only once at a time. The store's plain goods can be ordered again at once. */
const offerKey = ({ id, type }: RechargeRow, orderId: number | undefined, param: number): string | null =>
  orderId ? `${orderId} ${param}` : type ? `card ${id}` : null;

/** True, and the player is told, when an offer's time is over. */
function refuseEnded(endTime: number): boolean {
  const ended = svrTmModel.serverTime >= endTime;
  if (ended) ui.showMsg(lanTxt.k_1393);
  return ended;
}

/** The one way to spend real money. What was bought arrives later, as messages of the server. */
export class RechargeModel extends BaseModel {
  /** Goods that only some channels sell. */
  readonly hwCardId: readonly number[] = [100];
  readonly cardId: readonly number[] = [102, 106, 110, 111];
  readonly krIds: readonly number[] = [101, 102, 104, 106, 110, 111, 112, 113];
  /** 0 until the player has recharged for the first time. */
  firstTime = 0;
  /** The checks behind the red keys; the screens that know the rewards add them. */
  readonly redChecks = new Registry<keyof typeof redKeys, () => boolean>('Check of recharge key');
  private today: Tally = { cents: 0, claimed: [] };
  /** What the player has paid in his life, in cents: each payment raises it. */
  private paid = 0;
  /** By the offer's key. */
  private orders = new Map<string, OpenOrder>();
  private lastOrder: { readonly offer: string | null; readonly at: number } = { offer: null, at: -Infinity };

  constructor() {
    super();
    onPlt(PAYMENT_CANCELLED, this.orderCancelled, this);
    // A lost connection can end in a reload of the page, and the payment is still under way.
    observer.on(CLIENT_READY, () => (this.orders = readOrders()), this);
    observer.on(NEXT_DAY, () => netSender.c_3901(), this);
    observer.on(OPEN_RECHARGE, () => linkModel.linkToRmbView(), this);
  }

  n_3902({ firstTime }: Msg<3902>): void {
    this.firstTime = firstTime;
    observer.post(RECHARGE_CHANGED);
  }

  override bindRedCheck(): void {
    for (const [id, events] of Object.entries(redKeys)) {
      const key = Number(id) as keyof typeof redKeys;
      redMgr.bindCheck(key, events, () => this.redChecks.get(key)?.() ?? false, this);
    }
    for (const [id, children] of Object.entries(redParents)) redMgr.bindCheck(Number(id), children);
  }

  // ---- today's recharge ----

  n_3906({ cents, claimed }: Msg<3906>): void {
    this.today = { cents, claimed: claimed ?? [] };
    observer.post(RECHARGE_CHANGED);
  }
  get dayRechargeNum(): number {
    return this.today.cents / 100;
  }
  getDayRechargeArr(): readonly TierRow[] {
    return config.rechargeDay?.list ?? [];
  }
  getDayState(index: number): number {
    return dayStatusOf(this.getDayRechargeArr()[index], this.today);
  }
  getDayStateById(id: number): number {
    return dayStatusOf(config.rechargeDay?.get(id), this.today);
  }

  // ---- goods ----

  getRechargeCfgById(id: number): RechargeRow | undefined {
    return config.recharge?.get(id);
  }
  /** The goods with this order id. */
  getRechargeCfgByOrderId(orderId: number): RechargeRow | undefined {
    return goodsOfOrder(orderId);
  }
  getRechargeStr(orderId: number): string {
    return RechargeUtil.getRechargeString(orderId);
  }
  /** What the store lists, the cheapest first. */
  getNormalGoods(): RechargeRow[] {
    return [...(config.recharge?.getCfgListByProp('type', 0) ?? [])].sort((a, b) => a.price - b.price);
  }

  // ---- orders ----

  n_3603({ vipExp }: Msg<3603>): void {
    this.paid = vipExp;
  }
  /** The channel shows one payment at a time: the last order is meant. */
  orderCancelled(): void {
    const { offer } = this.lastOrder;
    if (offer !== null && this.orders.delete(offer)) storeOrders(this.orders);
  }
  /** True, and the player is told, while a payment for the offer may be under way: he would pay twice. */
  private refuseOrdered(offer: string | null): boolean {
    const order = offer === null ? undefined : this.orders.get(offer);
    const isOrdered =
      !!order && order.paid === this.paid && svrTmModel.serverTime < order.time + ORDER_TIME_MS;
    if (isOrdered) ui.showMsg(lanTxt.rechargeOrdered);
    return isOrdered;
  }
  private order(offer: string | null, goods: RechargeRow, orderId: number | undefined, param: number): void {
    if (getTimer() < this.lastOrder.at + DOUBLE_TAP_MS) return;
    this.lastOrder = { offer, at: getTimer() };
    if (offer !== null) {
      this.orders.set(offer, { time: svrTmModel.serverTime, paid: this.paid });
      storeOrders(this.orders);
    }
    callPlt('pay', goods, orderId, param);
  }

  // ---- purchase ----

  /**
   * Begins a purchase: with a voucher that the player holds and chooses, else with the channel's payment. An offer
   * passes its order id, the id of its own row and the server time at which it ends; `buyOffer` is the short way.
   */
  async rechargeEnter(
    goods: RechargeRow | null | undefined,
    orderId?: number,
    param = 1,
    endTime = Infinity,
  ): Promise<void> {
    if (AppConfig.isFcm) return FCMSytem.ins.payCheck();
    if (!goods || refuseEnded(endTime)) return;
    const offer = offerKey(goods, orderId, param);
    if (this.refuseOrdered(offer)) return;
    if (RechargeType.isDollar)
      goods = { ...goods, extName: RechargeUtil.getCashExt(goods.price / 100, goods.id) };
    const voucher = config.rechargeVouchers?.get(goods.id)?.itemId;
    if (voucher && config.item.get(voucher) && itemModel.getCountById(voucher) > 0) {
      // A popup that is still open asks about other goods: its answer must not pay for these.
      ui.closeByName('KimsVolumeView');
      const choice = openNamed('KimsVolumeView', { params: [goods] });
      const { result, data } = (await choice?.waitClose<boolean>()) ?? { result: 2, data: false };
      if (result !== 2 || refuseEnded(endTime) || this.refuseOrdered(offer)) return;
      if (data) return void purchase(3902).c_9600(goods.id, param, orderId ?? 0);
    }
    this.order(offer, goods, orderId, param);
  }
}

export const rechargeModel = new RechargeModel();
