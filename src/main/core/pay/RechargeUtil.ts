import { AppConfig, callPlt, lanTxt, RechargeType } from '#pub';
import { config } from '../tables/config.ts';
import type { RechargeRow } from './RechargeModel.ts';

type Column = 'price' | 'dollar' | 'currency' | `price${number}`;
/** The column of `recharge` that has the price, and the sign written with it. */
type Currency = readonly [column: Column, sign: string];

/** The last entries are the coins of single channels. */
const currencies: Readonly<Record<string, Currency>> = {
  USD: ['dollar', '$'],
  SGD: ['price1', 'SGD'],
  TWD: ['price2', 'NT$'],
  HKD: ['price3', 'HK$'],
  MYR: ['price4', 'RM'],
  PHP: ['price5', 'PHP'],
  AUD: ['price6', 'AUD'],
  EUR: ['price7', '€'],
  JPY: ['price8', 'JPY'],
  CAD: ['price9', 'CAD'],
  BRL: ['price10', 'BRL'],
  THB: ['price11', '฿'],
  VND: ['price12', '₫'],
  KR: ['currency', '₩'],
  RUB: ['currency', '₽'],
  1: ['currency', 'VK'],
  2: ['currency', 'ОК'],
  3: ['currency', 'MМ'],
  ФМ: ['currency', 'ФМ'],
};
const yuan = (): Currency => ['price', RechargeType.isDollar ? '¥' : lanTxt.k_1104];
const currencyOf = (code: string): Currency =>
  code === 'CNY' ? yuan() : (currencies[code] ?? (RechargeType.isDollar ? currencies['USD']! : yuan()));

/** The goods that an offer names by its number. Not every table has a column for it: there it is the goods' type. */
export function goodsOfOrder(orderId: number): RechargeRow | undefined {
  if (!(orderId > 0)) return undefined;
  const { recharge } = config;
  return recharge.getCfgByProp('orderId', orderId) ?? recharge.getCfgByProp('type', orderId);
}

/** Writes prices as the channel's players pay them. */
export class RechargeUtil {
  /** The channel's own prices by goods id. */
  static priceMap: Readonly<Record<number, { amount: string; currency: string }>> = {};

  static initPltPrices(): void {
    this.priceMap = (callPlt('pltPrices') as typeof this.priceMap | undefined) ?? {};
  }

  /** The goods of an id, or else the first that cost this much. */
  private static goods(amount: number, id?: number): RechargeRow | undefined {
    return config.recharge.get(id) ?? config.recharge.getCfgByProp('price', Math.round(amount * 100));
  }

  /** An amount in whole units, as it is paid on this channel. Better with the goods' id: two may cost the same. */
  static getRealCash(amount: number, id?: number): number | string {
    if (!RechargeType.isDollar || !(amount > 0)) return amount;
    const goods = this.goods(amount, id);
    if (!goods) return amount;
    const own = this.priceMap[goods.id];
    if (own) return String(own.amount);
    const [column] = currencyOf(AppConfig.currencyType.toUpperCase());
    return column === 'price' ? goods.price / 100 : (goods[column] ?? amount);
  }

  /** The currency's sign. */
  static getExt(amount: number, id?: number): string {
    const goods = amount > 0 && RechargeType.isDollar ? this.goods(amount, id) : undefined;
    const code = (goods && this.priceMap[goods.id]?.currency) ?? AppConfig.currencyType;
    return currencyOf(code.toUpperCase())[1];
  }

  /** The price with its sign. */
  static getCashExt(amount: number, id?: number): string {
    const [price, sign] = [this.getRealCash(amount, id), this.getExt(amount, id)];
    return RechargeType.isDollar ? `${sign}${price}` : `${price}${sign}`;
  }

  /** The price of an order, or of an amount when there is no such order. `plain` writes it for number fonts. */
  static getRechargeString(value: number, plain = false): string {
    const goods = goodsOfOrder(value);
    const text = goods ? this.getCashExt(goods.price / 100, goods.id) : this.getCashExt(value);
    return plain ? text.replace('¥', 'y').replace(lanTxt.k_1104, 'y') : text;
  }
}
