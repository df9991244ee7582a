/*
 * Tests the shop's views and model by tapping buttons and sending server messages, then comparing
 * requests, notices and labels. The helpers at the top set exact holdings, build rows and server
 * states from defaults, and open the window with an emptied list of requests, so that game.sent
 * holds what the test itself caused. Shelf rules and refusals come first, then the purchase
 * dialog, refreshes and countdowns, and last the play shops and the ways that lead to them.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { guest } from '#test/guest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import type { ShopInfo } from '#protocol/shop';
import type { Msg } from '#protocol/wire';
import { endActivity } from '#host/server/activity/activity';
import { give } from '#host/server/bag';
import { answers } from '#host/server/shop';
import { activityModel } from '#activity/ActivityModel';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { type SystemTips, SystemTipsView } from '#common/notices/SystemTipsView';
import { jumpForItem } from '#common/tips/getWay/jumpForItem';
import { conditionValues } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { skillModel } from '#module/skill/SkillModel';
import { isOnShelf } from './isOnShelf.ts';
import { ShopBaseView } from './ShopBaseView.ts';
import { ShopGetWayView } from './ShopGetWayView.ts';
import { PLAY_SHOPS, shopModel, type ShopRow } from './ShopModel.ts';
import { ShopView } from './ShopView.ts';

const game = useGame(import.meta.dirname, { also: ['chat'] });

const REPUTATION = 5;
const held = (id: number) => itemModel.getCountById(id);
/**
 * Gives the difference, which may be negative, so that exactly this count is held afterwards.
 */
const hold = (id: number, count: number) => give(game.player, id, count - held(id));
const row = (id: number, more: Partial<ShopRow> = {}): ShopRow => ({ ...config.shop.get(id)!, ...more });
const state = (more: Partial<ShopInfo>): ShopInfo => ({
  id: 0,
  index: 0,
  discount: 0,
  buyCount: 0,
  famiyBuyCount: 0,
  serverBuyCount: 0,
  ...more,
});
const mystery = (more: Partial<Msg<3505>>) =>
  game.player.send(3505, { type: 2, infos: null, nextTime: 0, freeTime: 0, freeNum: 0, ...more });
const dialog = () => {
  const view = ui.getViewByName(ShopGetWayView);
  return view?.stage ? view : undefined;
};
function open(moduleId: number, childTab?: number) {
  game.unlock();
  // Without childTab no tab is passed. A childTab of 0 passes tab 0, because 0 && 3 is 0, so a
  // test that wants the play shops with it has to select tab 3 itself.
  linkModel.doLinkTo(moduleId, false, [], childTab && 3, childTab);
  game.sent.length = 0;
  return ui.getViewByName(ShopView)!;
}

// The rows stand on the borders: level 50 at stage 2 makes a total level of 2050, and today is day
// 12. With 2 bought of a limit of 2, a limit for ever hides the goods, except in shop 13, while a
// daily one leaves them on show.
test.each<[Partial<ShopRow>, boolean]>([
  [{ level: 2050 }, true],
  [{ level: 2051 }, false],
  [{ day: 13 }, false],
  [{ day: 12, off: 12 }, true],
  [{ off: 11 }, false],
  [{ off: 11, type: 2 }, true],
  [{ jobDecide: '2' }, true],
  [{ jobDecide: '3' }, false],
  [{ jobDecide: 2 }, true],
  [{ jobDecide: '1:2' }, true],
  [{ jobDecide: '2:1' }, false],
  [{ merge: '1,5' }, true],
  [{ merge: '2,0' }, false],
  [{ dealType: 5, limit: 2 }, false],
  [{ dealType: 5, limit: 2, type: 13 }, true],
  [{ dealType: 1, limit: 2 }, true],
])('a row with %j is on the shelf: %s', (more, shown) => {
  Object.assign(userModel, { level: 50, reinStage: 2 });
  skillModel.transId = svrTmModel.mergeCount = 1;
  expect(isOnShelf(row(1001, more), state({ buyCount: 2 }))).toBe(shown);
});

// An empty list means that the purchase is refused without a word. The row with both a guild and a
// VIP level gets the guild's message alone. In none of these cases may the dialog open.
test.each<[Partial<ShopRow>, string[]]>([
  [{ type: 2, guildLevel: 3 }, []],
  [{ goddessId: 11, guildLevel: 3 }, []],
  [{ guildLevel: 3, vipLevel: 4 }, ['需要公会3级才可以购买哦']],
  [{ limit: 1 }, ['已达最高限购次数']],
])('a row with %j is refused with %j', (more, toasts) => {
  shopModel.buyShop(row(1001, more), state({ buyCount: 1 }));
  expect([game.toasts, dialog()]).toEqual([toasts, undefined]);
});

test('the count stays within the limit and what the player can pay, and the row shows the purchase', () => {
  const { list } = open(Module.itemShop);
  // 520 pays for ten at 50 each but not for eleven, so the two additions together bring one
  // message, and taking ten off ends at 1.
  hold(1, 520);
  game.tap(list.rowAt(0)!.btnBuy);
  const { btnAdd, btnAddTen, btnSubTen, lblUseNum, btnBuy, lbl_gold } = dialog()!;
  for (const button of [btnAddTen, btnAdd, btnSubTen]) game.tap(button);
  expect([lblUseNum.text, game.toasts.splice(0)]).toEqual(['1', ['货币不足，无法购买更多']]);
  dialog()!.close();

  game.tap(list.rowAt(1)!.btnBuy);
  // The count starts at 1: four taps reach the limit of 5, the fifth brings the message, and 5 *
  // 50 makes 250.
  for (let i = 0; i < 5; i++) game.tap(btnAdd);
  expect([lbl_gold.text, btnAddTen.visible, game.toasts]).toEqual(['250', false, ['限购次数已经添加到最大']]);
  game.tap(btnBuy);
  expect(game.sent).toEqual([['c_3506', 1, 1002, 5, 0]]);
  expect(ui.getViewByName(RewardTipsView)!.lstRwd.itemCount).toBe(1);
  // 520 - 250 leaves 270, and none of the five is left until a day later, when the daily limit
  // starts afresh.
  expect([held(1), list.rowAt(1)!.lblLimit.text]).toEqual([270, '每日限购:0/5']);
  game.skip(24 * 3_600_000);
  expect(list.rowAt(1)!.lblLimit.text).toBe('每日限购:5/5');
});

test("a fixed shop's discount isn't charged, and so isn't shown", () => {
  const first = open(Module.itemShop).list.rowAt(0)!;
  first.data = { shopCifg: row(1001, { discount: 80 }) };
  expect([first.lblPrice.text, first.grpDiscount.visible, first.grpListed.visible]).toEqual([
    '50',
    false,
    false,
  ]);
});

test('a voucher only lowers the price when it is ticked', async () => {
  const { list } = open(Module.mysteryShop);
  // 100 is short of 150 * 0.8 = 120 but pays exactly for 120 - 20 with the voucher.
  hold(1, 100);
  // The price is 150 at 80 percent, less a voucher of 20.
  game.tap(list.rowAt(1)!.btnBuy);
  game.tap(dialog()!.btnBuy);
  await game.answer(false);
  expect(game.sent).toEqual([]);

  game.tap(list.rowAt(1)!.btnBuy);
  const { chekbox1, chekbox2, btnBuy } = dialog()!;
  game.tap(chekbox2);
  expect(chekbox1.selected).toBe(false);
  game.tap(btnBuy);
  expect([game.sent, held(1), held(16_002)]).toEqual([[['c_3506', 2, 1, 1, 16_002]], 0, 1]);
  expect([list.rowAt(1)!.imgSold.visible, list.rowAt(1)!.lblPrice.text]).toEqual([true, '120']);
});

test('the dialog closes when its slot gets other goods', () => {
  game.tap(open(Module.mysteryShop).list.rowAt(1)!.btnBuy);
  // News of slot 2 must leave the dialog for slot 1 open; other goods in slot 1 itself close it.
  game.player.send(3503, { type: 2, info: state({ index: 2, buyCount: 1 }) });
  expect(dialog()).toBeDefined();
  mystery({ infos: [state({ id: 2009, index: 1, discount: 80 })] });
  expect(dialog()).toBeUndefined();
});

test('what others buy of goods with a limit for the whole server leaves the shown stock at once', () => {
  const LIMITED = 1004;
  const stock = () => shopModel.getShopListByType(1).find(({ shopCifg }) => shopCifg.id === LIMITED)!;
  const other = guest('other', 50).player;
  give(other, 1, 10_000);
  // The other player's request goes straight to the server's handler, and the 3 must reach this
  // player's model without a request of his own. The further 97 leave nothing to buy.
  answers!.c_3506!(other, 1, LIMITED, 3, 0);
  expect(shopModel.boughtOf(stock())).toBe(3);
  answers!.c_3506!(other, 1, LIMITED, 97, 0);
  shopModel.buyShop(stock().shopCifg, stock().shopData);
  expect([game.toasts, dialog()]).toEqual([['已达最高限购次数'], undefined]);
});

test("the dialog's count follows what others leave, and it closes when its goods leave the shop", () => {
  // Deal 3 counts for the whole server, and the limit is 5. The dialog starts at 1, four taps make
  // 5, 2 bought by others bring it down to 3, and with 5 bought the purchase is refused with a
  // message.
  const goods = row(1002, { dealType: 3 });
  withTable('shop', [goods]);
  const bought = (serverBuyCount: number) =>
    game.player.send(3503, { type: 1, info: state({ id: 1002, serverBuyCount }) });
  hold(1, 1000);
  shopModel.buyShop(goods);
  const { btnAdd, lblUseNum, btnBuy } = dialog()!;
  for (let i = 0; i < 4; i++) game.tap(btnAdd);
  bought(2);
  expect(lblUseNum.text).toBe('3');
  bought(5);
  game.tap(btnBuy);
  expect([game.sent, game.toasts]).toEqual([[], ['已达最高限购次数']]);
  withTable('shop', []);
  bought(5);
  expect(dialog()).toBeUndefined();
});

test("a slot can't be bought while the answer with its new goods is on its way", () => {
  const { btnRefresh, list } = open(Module.mysteryShop);
  game.withhold('c_3504');
  game.tap(btnRefresh);
  game.tap(list.rowAt(1)!.btnBuy);
  game.tap(dialog()!.btnBuy);
  expect(game.sent).toEqual([['c_3504', 2]]);
});

test('a refresh that was free until its activity ended shows its price before it is paid', () => {
  const { btnRefresh, grpActivity, lblCost } = open(Module.mysteryShop);
  // With freeNum at 3 the free refreshes are used up, so that without the activity a token has to
  // pay.
  game.player.send(3505, { type: 2, infos: null, nextTime: 0, freeTime: 0, freeNum: 3 });
  expect(grpActivity.visible).toBe(true);
  // The getter changes without an event, so the header still shows the activity's refresh when the
  // button is tapped. The first tap just brings up the price 1/2, the second sends the request.
  vi.spyOn(activityModel.findVisibleDataByType('MysteryShopCount')!, 'visible', 'get').mockReturnValue(false);
  game.tap(btnRefresh);
  expect([game.sent, grpActivity.visible, lblCost.text]).toEqual([[], false, '1/2']);
  game.tap(btnRefresh);
  expect(game.sent).toEqual([['c_3504', 2]]);
});

test('the mystery shop is refreshed for free, then for tokens, then for diamonds, which the supreme card lowers', () => {
  // This activity would give further free refreshes.
  endActivity(game.player, 2508);
  const view = open(Module.mysteryShop);
  const price = () => (view.grpFree.visible ? 'free' : view.lblCost.text);
  hold(1, 39);
  // The price is read before the tap that pays it. One free refresh and two tokens come first,
  // then 20 of the 39 diamonds; the 19 left don't cover the fifth, so four requests are sent.
  const prices = Array.from({ length: 5 }, () => {
    const shown = price();
    game.tap(view.btnRefresh);
    return shown;
  });
  expect(prices).toEqual(['free', '1/2', '1/1', '20', '20']);
  expect([game.sent.length, held(1), game.toasts]).toEqual([4, 19, ['钻石不足']]);
  game.player.send(3921, { monthTime: 0, supremeTime: 1, loseInfo: null });
  expect([open(Module.mysteryShop).lblCost.text, view.imgZun.visible]).toEqual(['15', true]);
  // The last free refresh was 599 seconds ago, which leaves about a second to wait. The card's
  // price of 15 holds until then, and 1200 ms later a free refresh is back, with 2 of 3 left.
  mystery({ freeTime: Math.floor(svrTmModel.serverTime) - 599_000, freeNum: 1 });
  expect(price()).toBe('15');
  game.frames(1200);
  expect([price(), view.lblFree.text]).toEqual(['free', '免费刷新剩余: 2/3']);
});

test('a second tap on the refresh waits for the answer', () => {
  const { btnRefresh } = open(Module.mysteryShop);
  game.withhold('c_3504');
  game.tap(btnRefresh);
  game.tap(btnRefresh);
  expect(game.sent).toEqual([['c_3504', 2]]);
});

test("a double tap on the refresh doesn't pay for a second one, which would replace unseen goods", () => {
  const { btnRefresh } = open(Module.mysteryShop);
  // Unlike in the test before, the answer isn't withheld here, so waiting for it isn't enough to
  // stop the second tap. After a second the button takes taps again.
  game.doubleTap(btnRefresh);
  expect(game.sent).toEqual([['c_3504', 2]]);
  game.frames(1000);
  game.tap(btnRefresh);
  expect(game.sent).toHaveLength(2);
});

test('at the end of its countdown the mystery shop asks for its new rows, unless it was closed', () => {
  const asked = () => game.sent.filter(([name]) => name === 'c_3500').length;
  const view = open(Module.mysteryShop);
  const waitForRenewal = (closes: boolean) => {
    // The countdown of 1000 ms ends within the 1500 ms that pass. The second round closes the
    // window first, and the total must stay at 1.
    mystery({ nextTime: Math.floor(svrTmModel.serverTime) + 1000 });
    if (closes) view.close();
    game.frames(1500);
  };
  waitForRenewal(false);
  expect(asked()).toBe(1);
  waitForRenewal(true);
  expect(asked()).toBe(1);
});

test("a server that is late with the mystery shop's new rows isn't asked again at once", () => {
  open(Module.mysteryShop);
  // The value is worked out once and then stays fixed, so after 500 ms the model keeps naming a
  // moment that has passed. In 3000 ms just one request may go out.
  vi.spyOn(shopModel, 'getNextTime').mockReturnValue(svrTmModel.serverTime + 500);
  mystery({});
  game.frames(3000);
  expect(game.sent).toEqual([['c_3500', 2]]);
});

test("a player who can't pay for the refresh of a play's shop is told so", () => {
  const { stackView, tabBtn } = open(Module.shop, 4);
  tabBtn.selectIndex = 3;
  for (const id of [1, 16_001]) hold(id, 0);
  const page = stackView.children.find((child) => child instanceof ShopBaseView)!;
  game.tap(page.btnRefresh);
  const [notice] = ui.getViewByName(SystemTipsView)!.children as SystemTips[];
  expect(notice!.lblMsg.text).toBe('钻石不足');
});

test('while the mystery shop is locked the window opens on the score shop', () => {
  // The helper open calls game.unlock(), so the link is followed directly here. At level 13 the
  // mystery tab and the play shops are hidden.
  userModel.level = 13;
  linkModel.doLinkTo(Module.shop);
  const { tabBtn } = ui.getViewByName(ShopView)!;
  expect([tabBtn.selectIndex, tabBtn.items.map((tab) => tab.visible)]).toEqual([
    1,
    [false, true, true, false],
  ]);
});

test('the play shops open on the requested one, on the first if that is hidden, and otherwise on one with a gift to claim', () => {
  // The condition FLEVEL gets 0 and the others 9999, which hides shop 5. A request for 5 therefore
  // ends on the first shop, and 0 leads to the one whose gift is waiting while rec is 0.
  vi.spyOn(conditionValues, 'get').mockImplementation((key) => (key === 'FLEVEL' ? () => 0 : () => 9999));
  const page = (childTab: number) => {
    const { stackView, tabBtn } = open(Module.shop, childTab);
    tabBtn.selectIndex = 3;
    return stackView.children.find((child) => child instanceof ShopBaseView)!;
  };
  game.player.send(8574, { rec: 0 });
  expect([10, 5, 0].map((type) => page(type).lblTitle.text)).toEqual(['竞技商店', '圣物商店', '心意商店']);
  const { list, listTab, lblTitle } = page(0);
  game.tap(list.rowAt(0)!.btnBuy);
  game.player.send(8574, { rec: 1 });
  expect([game.sent, list.rowAt(0)!.btnBuy.visible, list.rowAt(0)!.imgClaimed.visible]).toEqual([
    [['c_8573']],
    false,
    true,
  ]);
  game.tap(listTab.rowAt(0)!);
  expect([lblTitle.text, list.dataProvider!.source.length]).toEqual(['圣物商店', 6]);
});

// In the third case no shop of the arena sells the item, so playShops.open finds nothing and the
// jump goes to the arena module itself.
test.each([
  ['sold for reputation', 3202, Module.arena, '竞技商店'],
  ['sold by the guild', 3501, Module.guild, '公会商店'],
  ['won in fights', REPUTATION, Module.arena, undefined],
])(
  'the way to an item %s leads to the shop that sells it, and otherwise to the play',
  (_, itemId, moduleId, title) => {
    vi.spyOn(conditionValues, 'get').mockReturnValue(() => 9999);
    game.unlock();
    const jump = vi.spyOn(linkModel, 'doLinkTo');
    jumpForItem(moduleId, itemId);
    const page = ui
      .getViewByName(ShopView)
      ?.stackView.children.find((child) => child instanceof ShopBaseView);
    expect(page?.stage ? page.lblTitle.text : undefined).toBe(title);
    expect(jump.mock.calls[0]![0]).toBe(title ? Module.shop : moduleId);
  },
);

test('whoever comes back from the way to a currency finds the shop that he has left, but no earlier one', () => {
  vi.spyOn(conditionValues, 'get').mockReturnValue(() => 9999);
  const { stackView, tabBtn } = open(Module.shop);
  const page = () => stackView.children.find((child) => child instanceof ShopBaseView)!;
  const title = () => page().lblTitle.text;
  const lookElsewhere = () => ui.show(class ElsewhereView extends Component {}, { isReCall: true }).close();
  game.tap(tabBtn.getTabBtn(PLAY_SHOPS)!);
  const first = title();
  game.tap(page().listTab.rowAt(1)!);
  const chosen = title();
  // Closing the other view brings the window back with the options in which destroy stored the
  // chosen shop.
  lookElsewhere();
  expect({ tab: tabBtn.selectIndex, title: title() }).toEqual({ tab: PLAY_SHOPS, title: chosen });
  expect(chosen).not.toBe(first);

  ui.closeAllModule();
  open(Module.shop);
  // This time the window is left from the mystery tab, so destroy stores no shop, and the play tab
  // has to begin with the first one.
  lookElsewhere();
  game.tap(tabBtn.getTabBtn(PLAY_SHOPS)!);
  expect(title()).toBe(first);
});
