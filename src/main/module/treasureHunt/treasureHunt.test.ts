/*
 * Plays the hunt, its warehouse, its board and its shop through the real views and models, with a
 * test game that answers the client's requests. Most tests first set the scene with a message to
 * the player or a replaced table, then tap a control or call the model. They check the requests
 * that went out, the views on the stage and the contents of the warehouse. Several expected ids,
 * such as 12017 and 1005, rest on the game's own tables.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { type MovieClip, netSender } from '#pub';
import type { Answers } from '#protocol/wire';
import { activityModel } from '#activity/ActivityModel';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { beginHall } from '#host/server/activity/Run';
import { answers } from '#host/server/treasureHunt';
import type { ShopEntry } from '#module/shop/ShopModel';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { ItemHouseView } from './ItemHouseView.ts';
import { ItemRwdView } from './ItemRwdView.ts';
import type { LotteryChaoZhiView } from './LotteryChaoZhiView.ts';
import type { LotteryItemView } from './LotteryItemView.ts';
import { LotteryMainView } from './LotteryMainView.ts';
import { lotteryModel } from './LotteryModel.ts';
import { LotterySharpView } from './LotterySharpView.ts';
import { LotteryShopRender, LotteryShopView } from './LotteryShopView.ts';
import { HUNT } from './tables.ts';

const game = useGame(import.meta.dirname, { also: ['chat', 'shop'] });
const TICKET = 1110;

const bonus = (count: number) =>
  Array.from({ length: count }, () => ({ bType: 0, id: 1003, count: 1, extraParam: 0 }));
const state: Answers['n_3802'] = {
  type: HUNT,
  bonus: [],
  todayNum: 3,
  luckyIndex: 0,
  luckyValue: 5,
  lifeLuckyOut: 0,
  tenOut: 0,
  outList: null,
  singleNotices: null,
};
/**
 * Sends the whole state of the warehouse, which replaces what was there: after 60 and then 59
 * entries it holds 59.
 */
const fill = (count: number): void => game.player.send(3802, { ...state, bonus: bonus(count) });
const page = () => ui.show(LotteryMainView).stackView.children[0] as LotteryItemView;
/**
 * Each entry is the name of the request followed by its arguments, so the number of entries is the
 * number of hunts asked for.
 */
const draws = () => game.sent.filter(([name]) => name === 'c_3800');

test('a hunt with keys is shown, and what it brings waits in the warehouse until it is claimed', () => {
  const { btnTen } = page();
  const had = itemModel.getCountById(TICKET);
  game.tap(btnTen);
  expect(draws()).toEqual([['c_3800', HUNT, 10]]);
  expect(itemModel.getCountById(TICKET)).toBe(had - 10);
  const result = ui.getViewByName(ItemRwdView)!;
  // Rows count from 0, so row 9 is the last of ten rewards.
  expect(result.boxItem.rowAt(9)).toBeTruthy();
  game.tap(result.btnSure);
  // Closing the result claims nothing. The ten rewards leave the warehouse only with the tap on
  // `btnGet` below.
  expect(lotteryModel.getHouseByType(HUNT)).toHaveLength(10);

  const house = ui.popup(ItemHouseView, { params: [HUNT] });
  game.tap(house.btnGet);
  expect(lotteryModel.getHouseByType(HUNT)).toEqual([]);
  expect(house.btnGet.enabled).toBe(false);
});

test('what other players find stands in everybody’s list', () => {
  // The server's answer is called directly for Bob, so the hunt is his and not the client's. The
  // request after it then fetches the common list.
  answers!.c_3800!(guest('Bob', 100).player, HUNT, 1);
  netSender.c_3806(HUNT);
  expect(lotteryModel._outLists[HUNT]![0]).toMatchObject({ player: 'Bob' });
});

test('a relic that the player has is not found a second time', () => {
  // The lowest number draws the first prize; the first two are relics.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // Each round claims its find before the next hunt, so entry 0 is the new one. The same lowest
  // number then passes over the relics already found: 12017, 12018, and then 1005, which isn't a
  // relic.
  const found = [1, 2, 3].map(() => {
    netSender.c_3800(HUNT, 1);
    const { id } = lotteryModel.getHouseByType(HUNT)[0]!;
    netSender.c_3803(HUNT);
    return id;
  });
  expect(found).toEqual([12_017, 12_018, 1005]);
});

test('a second tap on a hunt spends nothing, least of all diamonds', () => {
  const { btnOne } = page();
  // Without an answer the first hunt is still under way when the second tap comes.
  game.withhold('c_3800');
  game.tap(btnOne);
  game.tap(btnOne);
  expect(draws()).toHaveLength(1);
});

test("a double tap on 'again' hunts once: another hunt would replace a result that the player hasn't seen", () => {
  // A hundred keys would pay for both hunts of ten, so a single request can't be due to a lack of
  // keys.
  game.hold(TICKET, 100);
  page();
  game.doubleTap(ui.popup(ItemRwdView, { params: [bonus(10), 100] }).btnLottery);
  expect(draws()).toHaveLength(1);
});

test('diamonds stand in for keys only after a question', async () => {
  // A price of 999 keys is more than the player holds, which forces the question about diamonds.
  withTable('lotteryType', [
    { id: HUNT, costItem: '1110:999', costItem10: '1110:999', costDiamond1: '1:100', costDiamond10: '1:950' },
  ]);
  // Not awaited, because the question that it raises is answered only on the next line.
  void lotteryModel.startLottery(HUNT, 1);
  expect(await game.answer(false)).toContain('寻宝钥匙x999');
  expect(draws()).toEqual([]);
  void lotteryModel.startLottery(HUNT, 1);
  await game.answer(true);
  expect(draws()).toHaveLength(1);
});

test('the warehouse keeps room for forty more', () => {
  withTable('common', [{ id: 1401, value: '100' }]);
  // A capacity of 100 less the 40 places kept free leaves 60. At 60 entries the hunt is refused
  // with a toast, and at 59 it goes out.
  fill(60);
  void lotteryModel.startLottery(HUNT, 1);
  expect(game.toasts).toEqual(['仓库容量已达上限，请先去领取']);
  expect(draws()).toEqual([]);
  fill(59);
  void lotteryModel.startLottery(HUNT, 1);
  expect(draws()).toHaveLength(1);
});

test.each([1, 10])('luck that pays out with %i found lies over the result', (count) => {
  const old = ui.popup(ItemRwdView, { params: [bonus(1), 100] });
  fill(2);
  // Unlike 3802, this message adds its rewards to the warehouse: 2 + 1 = 3 or 2 + 10 = 12. The
  // lucky bonus isn't among them.
  game.player.send(3801, { ...state, bonus: bonus(count), score: 100, luckyBonus: bonus(1)[0]! });
  // An open result stays for a find of ten and is closed for a find of one.
  expect(!!old.stage).toBe(count === 10);
  expect(ui.getViewByName('LotteryLuckRwdView')!.stage).not.toBeNull();
  expect(lotteryModel.getHouseByType(HUNT)).toHaveLength(2 + count);
});

test('all rewards that the board and its preview show can be won', () => {
  const shown = config.lottery.list.filter(({ type }) => type === HUNT);
  const chances = config.rewardRate.list.filter(
    ({ rateId, weight }) => rateId === Module.treasureHunt && weight > 0,
  );
  // Every shown reward needs a chance with a weight above 0. The chances may hold further rewards
  // that the board doesn't show.
  expect(chances.map(({ reward }) => reward)).toEqual(
    expect.arrayContaining(shown.flatMap(({ itemId }) => costs(itemId))),
  );
});

const endMerged = (): void => {
  const activity = { id: 4, startTime: 0, endTime: 1, rewardTime: 1, recordTime: 0, content: '' };
  // The later `content` overrides the empty one, so the activity arrives marked as closed.
  game.player.send(4204, { activities: [{ ...activity, content: '{"closed":true}' }] });
};

test('the board shows the rewards of merged servers while their hunt runs, and then the usual ones', () => {
  beginHall(game.player.world, Module.mergedServers);
  const row = (id: number, itemId: string, mergeSiphon?: string) => ({
    id,
    type: HUNT,
    itemId,
    show: 3,
    mergeSiphon,
  });
  // All five rows claim place 3, so only the hunt's kind and the count of merged servers decide
  // between them. The board shows 1004 while the merged hunt runs, the model gives 1001 at a count
  // of 2, and 1003, the first row without `mergeSiphon`, returns at the end.
  withTable('lottery', [
    row(1, '1001:1', '2'),
    row(2, '1002:1', '0,1'),
    row(3, '1003:1'),
    row(4, '1004:1', '0'),
    row(5, '1005:1'),
  ]);
  const { equip3, imgBg } = page();
  const glow = () => (equip3.eff.children[0] as MovieClip).url;
  game.frames(3000);
  expect(lotteryModel.isXunBaoActRun).toBe(true);
  // The glow is checked together with the item, because its name contains the quality and has to
  // change when the reward does.
  expect([equip3.info!.id, glow()]).toEqual([1004, `xb_dk_color${equip3.info!.cfg.quality}`]);
  expect(imgBg.source).toBe('hfxb_bg_02_png');
  svrTmModel.mergeCount = 2;
  expect(lotteryModel.getShowItmesByshow(3)!.item).toBe('1001:1');
  endMerged();
  expect(lotteryModel.isXunBaoActRun).toBe(false);
  expect([equip3.info!.id, glow()]).toEqual([1003, `xb_dk_color${equip3.info!.cfg.quality}`]);
  expect(imgBg.source).toBe('xb_txt_xyz_png');
});

// Both ends of the range belong to it: levels 50 and 80 still count, 49 and 81 don't.
test.each([
  [49, 0],
  [50, 1],
  [80, 1],
  [81, 0],
])('at level %i a reward for levels 50 to 80 counts %i times', (level, count) => {
  withTable('lottery', [{ id: 1, type: HUNT, itemId: '1003:1', show: 2, level: '50,80' }]);
  userModel.level = level;
  // Asked without a place and with its own place 2, the model gives the same count. At place 7 the
  // list is empty at every level.
  expect(lotteryModel.getShowItmesByType(HUNT)).toHaveLength(count);
  expect(lotteryModel.getShowItmesByType(HUNT, 2)).toHaveLength(count);
  expect(lotteryModel.getShowItmesByType(HUNT, 7)).toEqual([]);
});

test('the offer beside the hunt goes when it ends, and says so to who taps it late', () => {
  game.unlock();
  const hub = ui.show(LotteryMainView, { tab: 1 });
  // The tab is fetched while the offer still runs, so that it can be tapped after the end.
  const offer = hub.tabBtn.getTabBtn(1)!;
  expect(hub.tabBtn.selectIndex).toBe(1);
  hub.tabBtn.selectIndex = 0;
  const { id } = activityModel.findVisibleDataByType('requiteGift')!;
  game.player.send(5802, { promotions: [{ id, content: '{"closed":true}' }] });
  game.tap(offer);
  // The late tap brings a toast and leaves the hunt's own tab selected.
  expect(game.toasts).toContain('活动未开启');
  expect(hub.tabBtn.selectIndex).toBe(0);
  hub.close();
  // Asking for the tab of an offer that has ended opens the hunt at tab 0.
  ui.show(LotteryMainView, { tab: 1 });
  expect([offer.visible, hub.tabBtn.selectIndex]).toEqual([false, 0]);
});

test('a gift for growing stronger is bought once', async () => {
  game.unlock();
  linkModel.doLinkTo(Module.huntPower);
  const hub = ui.getViewByName(LotteryMainView)!;
  const offer = hub.stackView.children[0] as LotteryChaoZhiView;
  const first = offer.fntPrice1.text;
  // Two taps lead to one question and one request. The changed price shows that the purchase went
  // through.
  game.doubleTap(offer.btnBuy0);
  await game.answer(true);
  expect(offer.fntPrice1.text).not.toBe(first);
  expect(game.sent.filter(([name]) => name === 'c_5805')).toHaveLength(1);
});

test('reopening the hunt lets the board come anew', () => {
  const view = page();
  const { equip2, equip11 } = view;
  // Read before any frame has passed, so this is where the place starts and not where it comes to
  // rest.
  const place = { x: equip11.x, y: equip11.y };
  game.frames(3000);
  const settled = { x: equip11.x, y: equip11.y };
  view.playViewAni();
  expect([equip2.visible, equip11.visible]).toEqual([false, false]);
  game.frames(3000);
  expect({ x: equip11.x, y: equip11.y }).toEqual(settled);
  // Without this the comparison above would also hold for a board that never moves.
  expect(settled).not.toEqual(place);
});

test.each([
  [20_261, 'c_3808'],
  [20_262, 'c_9963'],
  [20_263, 'c_10708'],
])('sharing by notice %i sends %s and leads to the guild chat', (notice, request) => {
  const popup = ui.popup(LotterySharpView, { params: [notice] });
  game.tap(popup.btnSure);
  // Only the presence of the request is checked, so others may be sent along with it.
  expect(game.sent.map(([name]) => name)).toContain(request);
  expect(popup.stage).toBeNull();
  expect(ui.getViewByName('ChatView')!.stage).not.toBeNull();
});

// Shop 2 takes 80 percent of 101, which is 80.8 and is shown as 81. A discount of 0 leaves the
// full price, and shop 1 charges 101 despite its 80.
test.each([
  [2, 80, 81],
  [2, 0, 101],
  [1, 80, 101],
])('a row of shop %i with a discount of %i costs %i', (type, discount, price) => {
  const row = new LotteryShopRender();
  const shopCifg = {
    id: 1,
    type,
    item: '1003:1',
    price: [{ key: 27, value: 101 }],
    limit: 0,
    dealType: 0,
    sort: 1,
    discount,
  };
  const shopData = { id: 1, index: 0, discount, buyCount: 0, famiyBuyCount: 0, serverBuyCount: 0 };
  // Setting the data is enough to fill the labels, so the row never has to be on the stage.
  row.data = { shopCifg, shopData };
  expect(row.lbl_price.text).toBe(String(price));
});

test('the shop doesn’t sell a relic that the player has, or has left in the warehouse', () => {
  const first = () => ui.popup(LotteryShopView).list_shop.dataProvider!.source[0] as ShopEntry;
  expect(first().shopCifg.item).toBe('12017:1');
  // One piece in the warehouse is enough to take the relic off the list, and 1005 moves up to
  // first place.
  game.player.send(3802, { ...state, bonus: [{ bType: 0, id: 12_017, count: 1, extraParam: 0 }] });
  expect(first().shopCifg.item).toBe('1005:1');
  game.login('late');
  expect(first().shopCifg.item).toBe('1005:1');
});

test('the shop sells the pieces of a relic until the player has all, and always what its stars cost', () => {
  const sells = (inBag: number) => {
    game.hold(12_017, inBag);
    const goods = ui.popup(LotteryShopView).list_shop.dataProvider!.source as ShopEntry[];
    return goods.some(({ shopCifg }) => shopCifg.item === '12017:1');
  };
  withTable('relic', [{ ...config.relic.getCfgByProp('itemId', 12_017)!, cost: '12017:3' }]);
  game.player.send(3802, { ...state, bonus: [{ bType: 0, id: 12_017, count: 1, extraParam: 0 }] });
  // The piece in the warehouse counts with those in the bag: 1 + 1 = 2 of 3 keeps the relic on
  // sale, and 2 + 1 = 3 takes it off.
  expect({ withTwo: sells(1), withThree: sells(2) }).toEqual({ withTwo: true, withThree: false });
  // A star that costs 5 pieces raises the need, so the same 3 pieces are no longer enough and the
  // relic is sold again.
  withTable('relicStar_new', [{ id: 1, relicId: 7, star: 1, cost: '12017:5' }]);
  expect(sells(2)).toBe(true);
});

test("the hunt's points buy goods", () => {
  const { list_shop } = ui.popup(LotteryShopView);
  // The view opens only if the goods aren't sold out and the points cover the price, so this entry
  // has to meet both.
  game.tap((list_shop.rowAt(5) as LotteryShopRender).img_icon1);
  expect(ui.getViewByName('ShopGetWayView')!.stage).not.toBeNull();
});
