/*
 * Tests how rechargeModel and buyOffer turn a tap into a payment, a voucher request or a refusal,
 * and how prices become text. The platform is a stub whose "pay" calls land in one mock, so each
 * test reads its outcome from the arguments there and from the number of toasts. Time is moved by
 * hand: ticker.step drives the waits between taps, svrTmModel.serverTime the ends of offers. The
 * model is one object for all tests, so its clock and its record of orders have to be put right
 * before each of them.
 */
import { ticker } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { CLIENT_READY } from '../events.ts';
import { setConfig } from '../tables/config.ts';
import { itemModel } from '../items/ItemModel.ts';
import * as named from '../views/openNamed.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { ui } from '../views/UIMgr.ts';
import { buyOffer, NO_END, priceText } from './offers.ts';
import { rechargeModel } from './RechargeModel.ts';
import { RechargeUtil } from './RechargeUtil.ts';

/**
 * The spread comes last, so a row can override a default: goods 5 and 6 pass orderId as undefined
 * and lose the 1000 + id that the others get.
 */
const goods = (id: number, price: number, more: object = {}) => ({
  id,
  price,
  type: 0,
  orderId: 1000 + id,
  ...more,
});

const pay = vi.fn();
/**
 * What the platform answers to every call but "pay". It stays undefined unless a test sets prices
 * of the channel.
 */
let prices: unknown;

beforeAll(() => {
  Object.assign(lanTxt, { k_1104: '元', k_1393: '活动已结束', rechargeOrdered: '订单处理中' });
  setConfig({
    tables: {
      recharge: [
        goods(1, 600, { dollar: 0.99, price7: 0.89 }),
        goods(2, 1999, { dollar: 2.99 }),
        goods(3, 1999, { dollar: 3.49 }),
        goods(4, 3000),
        goods(5, 6800, { orderId: undefined, type: 2005 }),
        goods(6, 9800, { orderId: undefined, type: 2 }),
      ],
      rechargeVouchers: [{ id: 1, itemId: 9 }] as never,
      item: [{ id: 9 }],
    },
  });
});
beforeEach(() => {
  pay.mockClear();
  svrTmModel.serverTime = 5000;
  // Moves past the pause after a payment. Without it the first order of a test could be swallowed
  // as a double tap on the last order of the test before.
  ticker.step(2000);
  rechargeModel['orders'].clear();
  prices = undefined;
  const call = (name: string, ...args: unknown[]) => (name === 'pay' ? pay(...args) : prices);
  vi.stubGlobal('plt', { platform: { call } });
  vi.spyOn(netSender, 'c_9600').mockImplementation(() => {});
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  globalThis.js_gameVars = {};
  RechargeUtil.priceMap = {};
});

const row = (id: number) => rechargeModel.getRechargeCfgById(id)!;
/**
 * Makes the player own a voucher and closes the popup at once with the given result. Only goods 1
 * have a voucher row, so goods 2 still go straight to payment.
 */
const holdVoucher = (end: object | null) => {
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(1);
  return vi.spyOn(named, 'openNamed').mockReturnValue({ waitClose: () => Promise.resolve(end) } as never);
};

test('goods are paid through the channel, with what the offer passes', async () => {
  await rechargeModel.rechargeEnter(row(2));
  ticker.step(1000);
  await rechargeModel.rechargeEnter(row(2), 1002, 7);
  ticker.step(1000);
  await rechargeModel.rechargeEnter(undefined);
  expect(pay.mock.calls).toEqual([
    [row(2), undefined, 1],
    [row(2), 1002, 7],
  ]);
});

test('with the real-name check in force nothing is bought', async () => {
  globalThis.js_gameVars = { openFcmSys: 1, fcmState: 1 };
  await rechargeModel.rechargeEnter(row(2));
  expect(pay).not.toHaveBeenCalled();
});

// Result 2 confirms: data true sends c_9600 and leaves the channel alone, false pays through the
// channel. Result 1 does neither.
test.each([
  ['with the voucher', { result: 2, data: true }, [[1, 7, 1001]], 0],
  ['with money', { result: 2, data: false }, [], 1],
  ['not at all', { result: 1, data: undefined }, [], 0],
])('a player with a voucher chooses how to pay: %s', async (_, end, sent, paid) => {
  const popup = holdVoucher(end);
  await rechargeModel.rechargeEnter(row(1), 1001, 7);
  expect(popup).toHaveBeenCalledOnce();
  expect([vi.mocked(netSender.c_9600).mock.calls, pay.mock.calls.length]).toEqual([sent, paid]);
});

test('an offer takes no money after its end, nor when it ends while the player chooses', async () => {
  const toast = vi.spyOn(ui, 'toast').mockReturnValue();
  buyOffer(1002, 7, 9000);
  ticker.step(1000);
  buyOffer(1002, 8, NO_END);
  ticker.step(1000);
  // The end equals the server's time of 5000, and that already counts as over: the first toast.
  buyOffer(1002, 9, 5000);
  holdVoucher({ result: 2, data: false });
  buyOffer(1001, 10, 9000);
  // Runs before the popup's promise is handled, so offer 10 was open when tapped, but has ended
  // once the choice arrives. This gives the second toast.
  svrTmModel.serverTime = 9000;
  await vi.waitFor(() => expect(toast).toHaveBeenCalledTimes(2));
  expect(toast).toHaveBeenLastCalledWith('活动已结束', []);
  expect(pay.mock.calls.map(([, , offer]) => offer)).toEqual([7, 8]);
});

/** The server tells how much the player has paid in total. */
const paidInTotal = (vipExp: number) => rechargeModel.n_3603({ vipExp } as never);
const [goodsOfStore, supremeCard, offer] = [[2], [6], [2, 1002, 7]] as const;
const paidTwice = { payments: 2, toasts: 0 };
const refused = { payments: 1, toasts: 1 };
// A double tap is dropped silently, while a repeated offer or card is refused with a toast. Goods
// of the store are free again after 1000 ms. An offer stays shut at 60,000 ms and opens at
// 120,000, or earlier when the paid total rises from 600 to 1200 or plt_30 arrives. The same total
// of 600 sent again proves nothing, so it stays shut.
test.each([
  ['goods of the store, by a double tap', goodsOfStore, { payments: 1, toasts: 0 }, 900, () => {}],
  ['goods of the store', goodsOfStore, paidTwice, 1000, () => {}],
  ['the supreme card', supremeCard, refused, 60_000, () => {}],
  ['an offer', offer, refused, 60_000, () => {}],
  ['an offer, after a lost connection', offer, refused, 5000, () => paidInTotal(600)],
  ['an offer whose payment has arrived', offer, paidTwice, 5000, () => paidInTotal(1200)],
  ['an offer whose payment was cancelled', offer, paidTwice, 5000, () => observer.post('plt_30')],
  ['an offer whose payment may have been closed', offer, paidTwice, 120_000, () => {}],
])('orders once more: %s', async (_, [id, ...order], expected, ms, happen) => {
  const toast = vi.spyOn(ui, 'toast').mockReturnValue();
  // Sets the total before the order, as the base for the later comparison. An earlier case may
  // have left it at 1200.
  paidInTotal(600);
  await rechargeModel.rechargeEnter(row(id), ...order);
  ticker.step(ms);
  happen();
  await rechargeModel.rechargeEnter(row(id), ...order);
  expect({ payments: pay.mock.calls.length, toasts: toast.mock.calls.length }).toEqual(expected);
});

// The second offer comes in the same instant and is dropped as a double tap. It must not be
// recorded as ordered, or the third call would be refused.
test('an offer tapped right after another one can still be ordered', async () => {
  await rechargeModel.rechargeEnter(row(2), 1002, 7);
  await rechargeModel.rechargeEnter(row(3), 1003, 8);
  ticker.step(1000);
  await rechargeModel.rechargeEnter(row(3), 1003, 8);
  expect(pay.mock.calls.map(([, order]) => order)).toEqual([1002, 1003]);
});

test('an offer stays shut after the page was loaded again', async () => {
  const stored = new Map<string, string>();
  vi.stubGlobal('sessionStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  const toast = vi.spyOn(ui, 'toast').mockReturnValue();
  await rechargeModel.rechargeEnter(row(2), 1002, 7);
  // Emptying the record in memory stands for the reload; CLIENT_READY must then bring the order
  // back from sessionStorage. The clock isn't stepped, so the expected toast shows a refusal and
  // not a silently dropped double tap.
  rechargeModel['orders'].clear();
  observer.post(CLIENT_READY);
  await rechargeModel.rechargeEnter(row(2), 1002, 7);
  expect({ payments: pay.mock.calls.length, told: toast.mock.calls.length }).toEqual({
    payments: 1,
    told: 1,
  });
});

test('prices are written as the channel sells', () => {
  expect([1001, 1002, 77].map(priceText)).toEqual(['6元', '19.99元', '']);
  expect(RechargeUtil.getRechargeString(1001, true)).toBe('6y');
  globalThis.js_gameVars = { isDollar: 1, currencyType: 'usd' };
  expect(RechargeUtil.getCashExt(6)).toBe('$0.99');
  // 19.99 times 100 is not 1999, and two goods cost as much.
  expect([RechargeUtil.getCashExt(19.99), RechargeUtil.getCashExt(19.99, 3)]).toEqual(['$2.99', '$3.49']);
  globalThis.js_gameVars = { isDollar: 1, currencyType: 'EUR' };
  expect(RechargeUtil.getCashExt(6)).toBe('€0.89');
  // Prices from the platform are keyed by the id of the goods and win over the table: 6 finds
  // goods 1 by its price of 600, and the amount is shown as the text it came as.
  prices = { 1: { amount: '1,200', currency: 'JPY' } };
  RechargeUtil.initPltPrices();
  expect(RechargeUtil.getCashExt(6)).toBe('JPY1,200');
});

// Goods 2 are found by their orderId. Goods 5 have none, so 2005 has to match their type.
test.each([
  [1002, 2],
  [2005, 5],
])('order %i is for goods %i, whether the table has a column for orders or not', (order, id) => {
  expect(rechargeModel.getRechargeCfgByOrderId(order)?.id).toBe(id);
});
