/*
 * Plays through the recharge pages in a simulated game: the store, the hub's tabs, packs,
 * recommended gifts and the first-purchase tiers. Most cases open a page by its link, tap its
 * parts and let a payment arrive, then compare what the views show with what was sent, ordered and
 * received. `game.sent` holds the messages and `game.orders` the payments still open, so an empty
 * list there proves that a tap had no such effect.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { AppConfig, RechargeType } from '#pub';
import { useGame } from '#test/game';
import { BackplaneView } from '#common/frame/BackplaneView';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { ChongZhiGiftHotView } from './ChongZhiGiftHotView.ts';
import { ChongZhiGiftMainView } from './ChongZhiGiftMainView.ts';
import { DayWeekBuyView } from './DayWeekBuyView.ts';
import { dayWeekGiftModel } from './DayWeekGiftModel.ts';
import type { DayWeekGiftView } from './DayWeekGiftView.ts';
import { FirstRechargeView } from './FirstRechargeView.ts';
import { FirstRmbPopBuyView } from './FirstRmbPopBuyView.ts';
import { KimsVolumeView } from './KimsVolumeView.ts';
import type { NewProductGiftView } from './NewProductGiftView.ts';
import type { RechargeView } from './RechargeView.ts';

const game = useGame(import.meta.dirname);

const DAY = 86_400_000;
const held = (id: number) => itemModel.getCountById(id);
const hub = () => ui.getViewByName(ChongZhiGiftMainView)!;
/**
 * Opens a module inside the hub and returns the page on display. The hot gifts are a hub page with
 * a stack of their own, so for them the result is the inner page.
 */
function page<Page>(moduleId: number, childTab?: number): Page {
  game.unlock();
  linkModel.doLinkTo(moduleId, false, [], undefined, childTab);
  // Drops the messages that opening the page caused, so that a test compares just those of its own
  // taps.
  game.sent.length = 0;
  const [shown] = hub().stackView.children;
  return (shown instanceof ChongZhiGiftHotView ? shown.stackView.children[0] : shown) as Page;
}

test('a payment in the store brings diamonds twice the first time, and raises the VIP level', async () => {
  const store = page<RechargeView>(Module.recharge);
  const goods = store.rechargeList.rowAt(1)!;
  // A function, because the labels must be read again after the payment.
  const shown = () => [
    store.txtCur.text,
    store.txtProgress.text,
    goods.imgDouble.visible,
    goods.txtSong.text,
  ];
  const before = held(1);
  expect(shown()).toEqual(['0', '0/600', true, '3000']);
  game.tap(goods);
  await game.pay();
  // 3000 diamonds plus the first-time bonus of 3000 make 6000. The bonus label has then fallen to
  // 60, and the double mark is gone.
  expect([held(1) - before, ...shown()]).toEqual([6000, '2', '3000/10000', false, '60']);
  expect(ui.getViewByName(RewardTipsView)!.lstRwd.dataProvider!.source).toMatchObject([
    { id: 1, count: 6000 },
  ]);
  // 7000 points are missing from 3000/10000, which the text turns into 70 yuan.
  expect(store.txtNextInfo.text).toBe('再充值70元\n即可成为VIP3');
  // Experience beyond the last level: the progress stops at its maximum of 5000000 instead of
  // showing 9000000, and no next level is announced.
  game.player.send(3603, { vipLv: 12, vipExp: 9_000_000, hidden: 0 });
  expect([store.txtProgress.text, store.vipBar.width, store.txtNextInfo.text]).toEqual([
    '5000000/5000000',
    382,
    '',
  ]);
});

test.each([
  ['btnVolume', [['c_9600', 1, 1, 0]], 0],
  ['btnRecharge', [], 1],
  ['boxClose', [], 0],
] as const)('the holder of a voucher taps %s', async (part, sent, orders) => {
  // The goods in row 0 have a voucher that the player owns, so the tap opens the choice instead of
  // a payment. The voucher then sends a message, money creates an order, and closing does neither.
  game.tap(page<RechargeView>(Module.recharge).rechargeList.rowAt(0)!);
  game.tap(ui.getViewByName(KimsVolumeView)![part]);
  await game.settle();
  expect([game.sent, game.orders.length]).toEqual([sent, orders]);
});

test('the popup with the ways to pay closes when an earlier payment arrives', async () => {
  const { rechargeList } = page<RechargeView>(Module.recharge);
  // Row 1 leaves an order open, and row 0 then opens the choice. When the first order is paid, the
  // choice must close without sending or ordering anything.
  game.tap(rechargeList.rowAt(1)!);
  game.tap(rechargeList.rowAt(0)!);
  const choice = ui.getViewByName(KimsVolumeView)!;
  expect(choice.stage).not.toBeNull();
  await game.pay();
  expect([choice.stage, game.sent, game.orders]).toEqual([null, [], []]);
});

test.each([
  { tab: -1, red: [], open: [], index: 2 },
  { tab: 0, red: [129], open: [], index: 3 },
  { tab: 3, red: [114], open: [650], index: 3 },
  { tab: -1, red: [114, 129], open: [], index: 0 },
  { tab: 7, red: [], open: [650], index: 2 },
])('asked for tab $tab with the dots $red the hub chooses $index', ({ tab, red, open, index }) => {
  // Module 36 counts as open in every case; `open` lists the modules that are open besides it.
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockImplementation((id) => [36, ...open].includes(id));
  vi.spyOn(redMgr, 'getKeyState').mockImplementation((key) => (red as number[]).includes(key));
  // A new view is asked directly, so the index depends on the mocked modules and dots and not on a
  // hub opened earlier.
  expect(new ChongZhiGiftMainView().getDefaultIndex(tab)).toBe(index);
});

test("the hub's title follows its tabs", () => {
  page(Module.recharge);
  const { imgTitle1 } = BackplaneView.ins();
  expect(imgTitle1.source).toBe('xslb_title_zssd_png');
  game.tap(hub().tabBtn.getTabBtn(3)!);
  expect(imgTitle1.source).toBe('vip_icn_VIP_png');
});

test('a free pack is claimed with one tap; once sold out it moves to the end and loses its red dot', () => {
  const { list } = page<DayWeekGiftView>(Module.hotGifts, 1);
  const free = list.rowAt(0)!.data.cfg;
  // The pack stays in row 0 until its last claim, so each tap hits the same pack.
  for (let i = 0; i < free.limit; i++) game.tap(list.rowAt(0)!.img_icon);
  const last = list.rowAt(4)!;
  // The tap on the sold-out pack brings a toast but no request: the two messages expected below
  // are those of the loop, one for each claim that the limit allows.
  game.tap(last.img_icon);
  expect([last.data.cfg, last.group_notTimes.visible, game.toasts.at(-1)]).toEqual([
    free,
    true,
    '该礼包已售罄',
  ]);
  expect(game.sent).toEqual([
    ['c_8903', free.id],
    ['c_8903', free.id],
  ]);
  // Red dots are not updated at once, so some time must pass before they are read.
  game.frames(300);
  // The dot is still on because a free pack is left on the other page; claiming that one turns it
  // off.
  expect(redMgr.getKeyState(114)).toBe(true);
  game.tap(page<DayWeekGiftView>(Module.hotGifts).list.rowAt(0)!.img_icon);
  game.frames(300);
  expect(redMgr.getKeyState(114)).toBe(false);
});

test('a pack is paid for in its popup; the next day sells other packs, and no longer the old ones', async () => {
  const { list } = page<DayWeekGiftView>(Module.hotGifts);
  const pack = list.rowAt(2)!.data.cfg;
  const [{ key, value }] = pack.reward as [(typeof pack.reward)[0]];
  const before = held(key);
  game.tap(list.rowAt(2)!.img_icon);
  const { btn_buy, lbl_des } = ui.getViewByName(DayWeekBuyView)!;
  game.tap(btn_buy);
  await game.pay();
  // The pack, and the diamonds that each payment brings.
  expect(ui.getViewByName(RewardTipsView)?.lstRwd.itemCount).toBe(pack.reward.length + 1);
  // The second tap opens the popup again. The button and label taken from it earlier still serve,
  // and now show one purchase of two.
  game.tap(list.rowAt(2)!.img_icon);
  expect([held(key) - before, btn_buy.label, lbl_des.text]).toEqual([value, '3元直购', '每日限购：1/2']);
  // The popup stays open while the day changes. It kept the end time of the old period, so the tap
  // yields a toast and no order, although the list already shows a new phase.
  game.skip(DAY);
  game.tap(btn_buy);
  expect([game.orders, game.toasts.at(-1)]).toEqual([[], '活动已结束']);
  expect(list.rowAt(2)!.data.cfg.phase).not.toBe(pack.phase);
});

test.each([
  [false, '29.99元直购'],
  [true, '$4.49直购'],
])("the popup's price is exact (in dollars: %s)", (isDollar, label) => {
  // The price counts hundredths: 2999 must appear as 29.99, without rounding to whole yuan. In
  // dollars the label takes the separate `dollar` amount instead.
  const goods = { id: 36, price: 2999, type: 3, dollar: 4.49 };
  vi.spyOn(RechargeType, 'isDollar', 'get').mockReturnValue(isDollar);
  vi.spyOn(AppConfig, 'currencyType', 'get').mockReturnValue(isDollar ? 'USD' : 'CNY');
  vi.spyOn(rechargeModel, 'getRechargeCfgByOrderId').mockReturnValue(goods);
  vi.spyOn(config.recharge, 'get').mockReturnValue(goods);
  expect(ui.popup(DayWeekBuyView, { params: [4, config.rechargeGift.list[1]] }).btn_buy.label).toBe(label);
});

test('recommended gifts skip unknown ids, count their purchases, and are asked for again once they have ended', async () => {
  const { lstRwd, lblTm } = page<NewProductGiftView>(Module.hotGifts, 2);
  game.tap(lstRwd.rowAt(0)!.img_icon);
  game.tap(ui.getViewByName(DayWeekBuyView)!.btn_buy);
  await game.pay();
  expect(dayWeekGiftModel.getRecommendGiftBuyCount(lstRwd.rowAt(0)!.data.id)).toBe(1);
  // The end time has already passed, so the countdown ends at once and shows the text for the
  // wait. Id 1 has no row and must vanish from the list, while the order of the others is kept.
  game.player.send(8905, { ids: [65_903, 1, 65_902], endTime: svrTmModel.serverTime - 1 });
  expect([lstRwd.dataProvider!.source.map(({ id }) => id), lblTm.text]).toEqual([
    [65_903, 65_902],
    '新的推荐即将到来',
  ]);
  // Just short of the 5000 ms delay no request may have gone out; 200 more pass it, and the answer
  // starts a new countdown.
  game.frames(4900);
  expect(game.sent).not.toContainEqual(['c_8904']);
  game.frames(200);
  expect(lblTm.text).toContain('剩余时间');
});

test('a first-purchase tier is paid for, then claimed', async () => {
  const { btnGet, tabBtn, img_tip1, txtDes } = ui.popup(FirstRechargeView);
  game.tap(tabBtn.getTabBtn(1)!);
  expect(txtDes.text).toContain(config.item.get(3105)!.name);
  game.tap(btnGet);
  const { btn_buy, lbl_des } = ui.getViewByName(FirstRmbPopBuyView)!;
  expect(lbl_des.text).toBe('支付30元即可获得');
  game.tap(btn_buy);
  await game.pay();
  game.frames(300);
  expect([btnGet.label, redMgr.getKeyState(2), rechargeModel.firstTime]).toEqual(['领取奖励', true, 1]);
  // Counted after the payment and before the claim, so the difference of one comes from the claim
  // alone.
  const before = held(3105);
  game.tap(btnGet);
  game.frames(300);
  expect([held(3105) - before, img_tip1.visible, redMgr.getKeyState(2)]).toEqual([1, true, false]);
});

test('the privilege tier sells the supreme card, but not to its owner', async () => {
  const buy = () => {
    const popup = ui.popup(FirstRmbPopBuyView, {
      params: [{ cfg1: config.firstRecharge.get(3704)!, cfg2: undefined }],
    });
    expect([popup.list_reward.dataProvider!.source, popup.lbl_des.text]).toEqual([[], '支付98元即可获得']);
    game.tap(popup.btn_buy);
  };
  buy();
  await game.pay();
  // The player owns the card by now. The popup still opens and shows the price, but its button
  // must create no order.
  buy();
  expect(game.orders).toEqual([]);
});
