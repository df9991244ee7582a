/*
 * Plays the rebirth pages through taps and compares the toasts, the messages sent and the items
 * held. `page` opens a tab of the hub, `choose` picks a goddess in the selection window, and
 * `grow` writes straight into a goddess's record. Where stock matters, tests mostly compare it
 * before and after an action, since the player already owns items at the start.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import { useGame } from '#test/game';
import { SHARD } from '#host/content/goddess';
import { withTable } from '#test/tables';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { STATE_AGAIN } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { goddessModel, type GoddessRecord } from '#module/goddess/GoddessModel';
import { shopModel } from '#module/shop/ShopModel';
import { godTarotModel } from '#module/tarot/GodTarotModel';
import { goddessExtendsModel } from './GoddessExtendsModel.ts';
import { goddessResetModel } from './GoddessResetModel.ts';
import { GodShopView, type GodSkinShopView } from './goddessShops.ts';
import { GodExtendsChangeView } from './GodExtendsChangeView.ts';
import type { GodExtendsView } from './GodExtendsView.ts';
import type { GodRecoverMain } from './GodRecoverMain.ts';
import { GodRecoverHelpView, type GodRecoveryView } from './GodRecoveryView.ts';
import type { GodResetView } from './GodResetView.ts';

const game = useGame(import.meta.dirname, { also: ['goddess', 'tarot', 'shop'] });

/**
 * Levels return FLOWER, a rebirth uses up one STONE, and recycling pays in SOULS.
 */
const [FLOWER, STONE, SOULS] = [1014, 3363, 3362];
const text = (pairs: readonly Pair[]) => pairs.map(({ key, value }) => `${key}:${value}`).join(' ');
/**
 * Worn cards and jewelry are cleared unless `change` sets them, so a test gets back only what it
 * put on. Level and star keep their values if left out.
 */
const grow = (id: number, change: Partial<GoddessRecord>) =>
  Object.assign(goddessModel.getGoddessByID(id)!, { wearTarots: [], equipInfo: [] }, change);
const card = { id: 9, level: 1, exp: 0 };

function page<V>(tab: number, goddessId?: number): V {
  game.unlock();
  linkModel.doLinkTo(Module.rebirth, false, [goddessId]);
  // The hub is itself a page in the stack of the goddess window, and has a stack of its own for
  // its tabs.
  const hub = ui.getViewByName('GodDessMain')!.part<Component>('stackView').children[0] as GodRecoverMain;
  hub.tabBtn.selectIndex = tab;
  return hub.stackView.children[0] as V;
}
test.each([
  ['an attire leads to its shop', 174_011, 0],
  ['an item of the recovery shop leads to the page with that shop', STONE, 1],
  ['a goddess leads to the reset', 1, 2],
])('%s', (_, id, tab) => {
  game.unlock();
  linkModel.doLinkTo(Module.rebirth, false, [id]);
  const hub = ui.getViewByName('GodDessMain')!.part<Component>('stackView').children[0] as GodRecoverMain;
  expect(hub.tabBtn.selectIndex).toBe(tab);
});

function choose(on: Component, id: number): void {
  game.tap(on);
  const { list_god, btn_sure } = ui.getViewByName(GodExtendsChangeView)!;
  game.frames(500);
  // The row is looked up by goddess, since its position depends on how the list is sorted.
  game.tap(list_god.rowAt(list_god.dataProvider!.source.findIndex(({ configId }) => configId === id))!);
  game.tap(btn_sure);
}

test('materials of levels and stars are returned in sums, worn pieces one by one', () => {
  grow(1, { level: 3, star: 2, wearTarots: [card, card], equipInfo: [{ id: 8, pos: 1 }] });
  // Levels 3 and 2 cost 900 and 600 of item 2, hence 1500. The two equal cards stay apart as 9:1
  // 9:1, and the jewelry comes last.
  expect(text(goddessResetModel.getResetGiveItems(1))).toBe('1014:2 2:1500 3321:30 3343:5 9:1 9:1 8:1');
  withTable('goddessStar', [{ ...config.goddessStar.get(102)!, cost: [] }]);
  // The star isn't named here, so she still has 2. The empty result shows that stars without a
  // listed cost return nothing.
  grow(1, { level: 1 });
  expect(goddessResetModel.getResetGiveItems(1)).toEqual([]);
});

// The second row contains the first: of 1014:13 and 2:13500, her own level 2 accounts for 1 and
// 600, so 12 and 12900 come from levels above the cap. With a star the same level 22 fits, and
// nothing is left over. In the last row, giver and heiress are the same goddess.
test.each([
  ['her own levels and what she wears', 20, { level: 2, wearTarots: [card] }, 4, '1014:1 2:600 9:1'],
  ['also what lies above her cap', 22, { level: 2 }, 4, '1014:13 2:13500'],
  ['a star raises the cap', 22, { level: 1, star: 1 }, 4, ''],
  ['nothing from herself', 22, {}, 1, ''],
])('an heiress gives back: %s', (_, level, heiress, targetId, wanted) => {
  grow(1, { level });
  grow(4, heiress);
  expect(text(goddessExtendsModel.getExtendsGiveItems(1, targetId))).toBe(wanted);
});

test('a rebirth returns the listed materials once, and clears the selection', () => {
  const view = page<GodResetView>(2);
  // No goddess is chosen yet, so this tap only causes the one toast that is expected at the end.
  game.tap(view.btn_reset);
  choose(view.godSelect, 7);
  // Must be read before the reset: at level 1, without stars or worn pieces, the list would be
  // empty. The cards are checked separately by the length of `myTarots`.
  const promised = goddessResetModel.getResetGiveItems(7).slice(0, 3);
  const counts = () => promised.map(({ key }) => itemModel.getCountById(key));
  const [before, cards] = [counts(), godTarotModel.myTarots.length];
  expect(view.cost_need.lbl_num.text).toBe('轮回石1/1');
  game.tap(view.btn_reset);
  expect([view.btn_reset.visible, view.godSelect.godId]).toEqual([false, 7]);
  // Longer than `PLAYS_MS` (1500). Until then the button is hidden and the goddess stays selected;
  // afterwards the selection is empty.
  game.frames(1600);
  expect([view.btn_reset.visible, view.godSelect.godId, view.cost_need.visible]).toEqual([true, 0, false]);
  expect(counts().map((count, i) => count - before[i]!)).toEqual(promised.map(({ value }) => value));
  expect([godTarotModel.myTarots.length - cards, itemModel.getCountById(STONE)]).toEqual([4, 0]);
  expect(goddessModel.getGoddessByID(7)).toMatchObject({ level: 1, star: 0, wearTarots: [] });
  expect([game.toasts, game.sent]).toEqual([['请先选择已激活的女神'], [['c_1442', 7]]]);
});

test.each([
  ['has nothing to undo', 4, ['该女神尚未培养，无需重生']],
  ["isn't the player's", 9, ['尚未拥有该女神', '请先选择已激活的女神']],
])('nothing is sent for a goddess who %s', (_, id, toasts) => {
  game.tap(page<GodResetView>(2, id).btn_reset);
  expect([game.toasts, game.sent]).toEqual([toasts, []]);
});

test('a level can only be passed on to a goddess with a lower one', () => {
  const view = page<GodExtendsView>(3);
  const flowers = itemModel.getCountById(FLOWER);
  choose(view.item_from, 7);
  choose(view.item_target, 1);
  game.tap(view.btn_extends);
  expect([game.toasts, game.sent]).toEqual([['继承后等级不会提升'], []]);
  // Only the giver is chosen anew; goddess 1 remains the target. She takes over level 20 while
  // goddess 5 drops to 1.
  choose(view.item_from, 5);
  const [promised] = goddessExtendsModel.getExtendsGiveItems(5, 1);
  game.tap(view.btn_extends);
  game.frames(1600);
  expect([5, 1].map((id) => goddessModel.getGoddessByID(id)!.level)).toEqual([1, 20]);
  expect([itemModel.getCountById(FLOWER) - flowers, view.item_from.godId]).toEqual([promised!.value, 0]);
});

test('items are selected by taps or by quality, and recycled for the shown amount', async () => {
  const view = page<GodRecoveryView>(1);
  const souls = itemModel.getCountById(SOULS);
  // Nothing is selected at this point, which gives the single toast checked at the end.
  game.tap(view.btn_recover);
  game.tap(view.btn_help);
  const help = ui.getViewByName(GodRecoverHelpView)!;
  game.tap(help.select0);
  game.tap(help.btn_goto);
  await game.settle();
  const first = view.list_items.rowAt(0)!;
  game.tap(first.touchArea);
  game.tap(first.img_remove);
  // 11 of the 12 pieces held remain selected after one is removed. The gain covers both selected
  // items at 2 a piece: 11 × 2 + 30 × 2 = 82.
  expect([first.gridItem.lblCount.text, view.lbl_gain.text]).toEqual(['11/12', '82']);
  game.tap(view.btn_recover);
  // The blue shards are enough for a goddess whom the player lacks.
  await game.answer(true);
  expect(game.sent).toEqual([['c_1624', [3343, 3322], [11, 30]]]);
  expect([itemModel.getCountById(SOULS) - souls, view.lbl_gain.text]).toEqual([82, '0']);
  expect(game.toasts).toEqual(['请先选择要回收的物品']);
});

test('the player is asked before he recycles the pact or the shards of a goddess whom he lacks', async () => {
  game.hold(SHARD + 9, 35);
  const view = page<GodRecoveryView>(1);
  const cell = view.list_items.dataProvider!.source.findIndex(({ data }) => data.itemId === SHARD + 9);
  game.frames(500);
  game.tap(view.list_items.rowAt(cell)!.touchArea);
  // Declining sends nothing and keeps the selection, so the second round asks again without
  // another tap on the cell.
  for (const yes of [false, true]) {
    game.tap(view.btn_recover);
    expect(game.sent).toEqual([]);
    await game.answer(yes);
  }
  expect(game.sent).toEqual([['c_1624', [SHARD + 9], [1]]]);
});

test('the recovery shop is refreshed by its button, and once when its countdown ends', () => {
  const view = ui.popup(GodShopView);
  game.tap(view.btn_refsh);
  // The end is fixed at two seconds from now, and reopening the view starts a countdown to it. The
  // 5000 ms of frames run well past that end, so a repeated request would show up as a second
  // `c_3500`.
  vi.spyOn(shopModel, 'getNextTime').mockReturnValue(svrTmModel.serverTime + 2000);
  view.open();
  game.frames(5000);
  expect([view.lbl_des.visible, view.list_shop.itemCount]).toEqual([false, 6]);
  expect(game.sent).toEqual([
    ['c_3504', 12],
    ['c_3500', 12],
  ]);
});

test('the attire shop, whose goods never change, has no countdown to new ones', () => {
  expect(page<GodSkinShopView>(0).lbl_des.visible).toBe(false);
});

test('the featured attire is bought after a confirmation, and only once', async () => {
  game.login('late');
  const view = page<GodSkinShopView>(0);
  const goods = view.list_shop.itemCount;
  // Declined first, then confirmed. Together with the later tap on the owned attire that makes
  // three taps, but only one `c_3511` may be sent.
  for (const yes of [false, true]) {
    game.tap(view.grpBuy);
    expect(await game.answer(yes)).toContain('1280钻石');
  }
  expect(ui.getViewByName(RewardTipsView)!.lstRwd.itemCount).toBe(1);
  // The shop has the same attire among its goods.
  expect(view.list_shop.itemCount).toBe(goods - 1);
  game.tap(view.grpBuy);
  expect(game.sent).toEqual([['c_3511', 1]]);
  expect(game.toasts.at(-1)).toContain('已拥有该装扮');
});

test('the attire shop sells the pieces of an attire until the player has all, and other items always', () => {
  const view = page<GodSkinShopView>(0);
  const goods = () =>
    view.list_shop.dataProvider!.source.map(({ shopCifg }) => firstCost(shopCifg.item)!.key);
  const [piece, other] = goods();
  const attire = config.goddessAttire.list.find(({ cost }) => cost?.[0]?.key === piece)!;
  // A cost of 3 pieces separates the two cases: holding 2 keeps the piece on sale, holding 3
  // removes it. The other item stays either way.
  withTable('goddessAttire', [{ ...attire, cost: [{ key: piece!, value: 3 }] }]);
  const sells = (pieces: number) => {
    game.hold(piece!, pieces);
    game.hold(other!, pieces);
    return [piece, other].map((id) => goods().includes(id!));
  };
  expect({ withTwo: sells(2), withThree: sells(3) }).toEqual({
    withTwo: [true, true],
    withThree: [false, true],
  });
});

test('the featured attire of a goddess whom the player lacks is not for sale, like those in the list below', () => {
  vi.spyOn(itemModel, 'hasGoddess').mockReturnValue(false);
  // Enough for the price of 1280, so the missing goddess is the only reason left to refuse. The
  // empty `popups` show that no question was asked.
  game.hold(Currency.diamond, 1280);
  game.tap(page<GodSkinShopView>(0).grpBuy);
  expect([game.toasts, ui.popups]).toEqual([[expect.stringMatching(/^激活.+后可购买$/)], []]);
});

test('a rebirth that reaches the server twice costs once', () => {
  const diamonds = itemModel.getCountById(Currency.diamond);
  // Sent directly, past the checks of the page. The first request uses up the only stone;
  // unchanged diamonds prove that the second took no other payment.
  for (let i = 0; i < 2; i++) netSender.c_1442(7);
  expect([itemModel.getCountById(STONE), itemModel.getCountById(Currency.diamond)]).toEqual([0, diamonds]);
});

test('items that were recycled while the connection was lost are no longer selected', () => {
  const view = page<GodRecoveryView>(1);
  game.tap(view.list_items.rowAt(0)!.touchArea);
  const { connection } = game.player;
  // Without a connection the answer doesn't reach the page, so the old selection and its gain are
  // still shown until the reconnect.
  game.player.connection = null;
  game.tap(view.btn_recover);
  game.player.connection = connection;
  expect(view.lbl_gain.text).not.toBe('0');
  game.reconnect();
  observer.post(STATE_AGAIN);
  expect(view.lbl_gain.text).toBe('0');
});
