/*
 * Drives the bag through real views against a simulated game: a test changes what the player holds
 * with a server message or a helper, opens a page by link, taps, and then reads the view or the
 * messages sent. The cases cover the pages and their options, the cells, the use of items with the
 * offers and rewards that follow, and the purchase of cells. Spies stand in for single answers,
 * such as whether an option is open, and are restored after each test. Changes to the config table
 * are not spies, so the test that makes them has to undo them itself.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { roleOf } from '#host/server/login';
import { useGame } from '#test/game';
// Keeps the gems.
import '#module/forge/DuanZaoModel';
import { BackplaneView } from '#common/frame/BackplaneView';
import { QuickItemView } from '#common/notices/QuickItemView';
import type { ItemAllRwdTipsView } from '#common/tips/item/ItemAllRwdTipsView';
import { tipFacts } from '#common/tips/tipFacts';
import { MAIN_VIEW_READY } from '#core/events';
import { config } from '#core/tables/config';
import { equipModel } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { quickOffers } from '#core/items/QuickOffers';
import { msgModel } from '#common/notices/MsgModel';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { Table } from '#core/tables/Table';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { GodItemResolveView } from '#module/goddessTips/GodItemResolveView';
import { BagAddView } from './BagAddView.ts';
import { type BagCostRow, bagModel } from './BagModel.ts';
import { BagEquipView, BagTreasureView } from './BagEquipView.ts';
import { BagGridItemView } from './BagGridItemView.ts';
import { BagItemView } from './BagItemView.ts';
import { BagOption, bagSources } from './bagAsks.ts';
import { BagUtils } from './BagUtils.ts';
import { BagView } from './BagView.ts';

const game = useGame(import.meta.dirname);
// Toasts are replaced for every test, so that they can be counted without being drawn.
beforeEach(() => void vi.spyOn(ui, 'toast').mockReturnValue());
afterEach(() => void vi.restoreAllMocks());

/**
 * Works only while the bag is open, and finds a page only once it is among the children of the
 * stack.
 */
const pageOf = <V>(cls: new () => V): V =>
  ui.getViewByName(BagView)!.stackView.children.find((page) => page instanceof cls) as V;
/**
 * Free cells are null; the empty array makes flatMap leave them out, so the result has only real
 * ids, in the order shown.
 */
const idsIn = ({ lstItem }: BagEquipView | BagItemView) =>
  lstItem.dataProvider!.source.flatMap((cell) => cell?.id ?? []);

test('each tab opens its page; the treasures are not among the items', () => {
  const { id: treasure } = config.item.list.find(({ itemType }) => itemType === 3)!;
  game.player.send(1112, { itemDataInfo: [{ itemId: treasure, count: 3, lastUseTime: 0 }] });
  linkModel.doLinkTo(Module.treasures);
  const treasures = idsIn(pageOf(BagTreasureView));
  expect(treasures).toContain(treasure);
  expect(BackplaneView.ins().imgTitle.source).toBe('module_title_2_png');
  game.tap(ui.getViewByName(BagView)!.tabBtn.getTabBtn(1)!);
  const items = idsIn(pageOf(BagItemView));
  // The two pages together account for everything in getItems(): what the treasure page lists is
  // exactly what is absent here.
  expect(items).toHaveLength(itemModel.getItems().length - treasures.length);
  // Chests and gifts before materials.
  expect(items.slice(0, 2)).toEqual([1103, 1102]);
  const tip = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  game.tap(pageOf(BagItemView).lstItem.rowAt(0)!);
  expect(tip).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 1103 }), true);
});

test("whoever taps on after opening a chest doesn't use the item below its popup", () => {
  game.login('late');
  game.hold(1102, 3);
  linkModel.doLinkTo(Module.bagItems);
  const { lstItem } = pageOf(BagItemView);
  game.tap(lstItem.rowAt(lstItem.dataProvider!.source.findIndex((cell) => cell?.id === 1102))!);
  const { btnUse } = ui.popups[0] as ItemAllRwdTipsView;
  const { stage } = btnUse;
  // The point is taken once, while the button is there. The later taps go to the same place on the
  // stage, whatever lies there by then.
  const { x, y } = btnUse.localToGlobal(btnUse.width / 2, btnUse.height / 2);
  game.frames(1000);
  for (let taps = 0; taps < 4; taps++) {
    stage!.touch.tap(x, y);
    game.frames(350);
  }
  // Of four taps only the first may use a chest. A second message would mean that a later tap got
  // through to a use button or to the item below.
  expect(game.sentOf('c_1111')).toHaveLength(1);
});

test('the page shows the asked option, else the first red one, else the first', () => {
  // Closes everything after reading the option, so each call opens the page anew and can't inherit
  // the option of the call before.
  const open = (...params: unknown[]) => {
    linkModel.doLinkTo(Module.treasures, false, params);
    const option = pageOf(BagTreasureView).btnView.currentOption;
    ui.closeAllModule();
    return option;
  };
  const { Treasure_God, Treasure_Rune, Treasure_Gem } = BagOption;
  expect(open()).toBe(Treasure_God);
  const state = vi.spyOn(redMgr, 'getKeyState');
  state.mockImplementation((key) => key === BagUtils.getBagBtnRedKey(Treasure_Rune));
  // The rune option is the only red one. Without a wish it wins over the first option, but a wish
  // for the gems wins over it.
  expect([open(), open(null, [Treasure_Gem])]).toEqual([Treasure_Rune, Treasure_Gem]);
  // At this level the wanted option is locked, so the first open one is shown.
  userModel.level = 40;
  // The rune option is still red at this point, since the spy stays in force, so neither a wish
  // nor a red mark opens a locked option.
  expect(open(null, [Treasure_Rune])).toBe(Treasure_God);
});

test('the strip changes the list, except to what is locked', () => {
  userModel.level = 50;
  linkModel.doLinkTo(Module.bag);
  const page = pageOf(BagEquipView);
  const { lstBtn } = page.btnView;
  const equips = idsIn(page);
  expect(equips).toHaveLength(equipModel.getEquipsCount());
  game.tap(lstBtn.rowAt(1)!);
  // The tap on a locked option changes neither the list nor the selected index, and gives one
  // toast as the only answer.
  expect([idsIn(page), lstBtn.selectedIndex]).toEqual([equips, 0]);
  expect(ui.toast).toHaveBeenCalledOnce();
  game.tap(lstBtn.rowAt(5)!);
  // An open option without any pieces is still selected. Its list is empty and the label for that
  // case appears.
  expect([idsIn(page), lstBtn.selectedIndex, page.lblNone.visible]).toEqual([[], 5, true]);
});

test('cells follow the option that is shown, the best first', () => {
  let gems = [1001];
  const isOpen = vi.spyOn(BagUtils, 'checkBagOptionOpen').mockReturnValue(true);
  // Reads `gems` at the time of the call, so a later assignment to the variable changes what the
  // page gets on its next drawing.
  const list = () => gems.map((id) => ({ key: id, value: 1 }));
  vi.spyOn(bagSources, 'get').mockReturnValue({ list });
  linkModel.doLinkTo(Module.treasures, false, [null, [BagOption.Treasure_Gem]]);
  const page = pageOf(BagTreasureView);
  gems = [1009, 1103];
  game.player.send(1112, { itemDataInfo: [{ itemId: 1103, count: 3, lastUseTime: 0 }] });
  // The server message alone leaves the old cells in place; the new gems appear only with
  // drawContent().
  expect(idsIn(page)).toEqual([1001]);
  page.drawContent();
  // The source gave 1009 before 1103, so the order seen here is made by the bag and not by the
  // source.
  expect(idsIn(page)).toEqual([1103, 1009]);
  isOpen.mockReturnValue(false);
  page.drawContent(BagOption.Treasure_God);
  // Asking for a closed option leaves the list as it was, instead of emptying it or showing
  // another one.
  expect(idsIn(page)).toEqual([1103, 1009]);
});

test('a tap on the card of a goddess whom the player has recycles it', () => {
  const PACT = 3301;
  // The card is recycled only if the goddess is there already, so this answer is fixed rather than
  // left to the player's data.
  vi.spyOn(itemModel, 'hasGoddess').mockReturnValue(true);
  game.hold(PACT, 2);
  linkModel.doLinkTo(Module.treasures, false, [null, [BagOption.Treasure_God]]);
  const page = pageOf(BagTreasureView);
  game.tap(page.lstItem.rowAt(idsIn(page).indexOf(PACT))!);
  expect(ui.getViewByName(GodItemResolveView)!.item_material.lblCount.text).toBe('1/2');
});

// The full bar is 90 wide: 7 of 10 gives 90 × 7 / 10 = 63. With 23 pieces the text shows the true
// count, but the bar stops at 90. The red mark begins at exactly 10.
test.each([
  [7, '7/10', 63, false],
  [10, '10/10', 90, true],
  [23, '23/10', 90, true],
])('%i pieces of 10', (count, text, width, red) => {
  const cell = new BagGridItemView();
  cell.data = bagModel.itemCells.find(({ id }) => id === 1107)!;
  // A copy, so that the changed count doesn't get into the cell that bagModel holds.
  cell.data = { ...cell.data, count };
  expect([cell.lblCount.text, cell.imgBar.width, cell.imgRed.visible]).toEqual([text, width, red]);
  expect([cell.BoxCollect.visible, cell.itemView.lblName.visible]).toEqual([true, false]);
  // A cell that showed pieces before must lose its bar and its red mark when it becomes a free
  // one.
  cell.data = null;
  expect([cell.BoxCollect.visible, cell.imgRed.visible]).toEqual([false, false]);
});

test('the offer to use new pieces takes those that were there before, in whole things', () => {
  vi.spyOn(quickOffers, 'canShow').mockReturnValue(true);
  game.player.send(1112, { itemDataInfo: [{ itemId: 1107, count: 23, lastUseTime: 0 }] });
  game.frames(1000);
  const offer = ui.tipLayer.children.find((view) => view instanceof QuickItemView)!;
  game.tap(offer.btnSure);
  // Ten pieces make one thing, so 23 allow two: 20 are used and 3 stay behind. The count comes
  // from the whole stock, not from the number of pieces that were added.
  expect(game.sent.at(-1)).toEqual(['c_1111', 1107, 20, [], []]);
});

test('an offer leaves while a popup is open, and returns after it', () => {
  observer.post(MAIN_VIEW_READY);
  const isOffered = () => ui.tipLayer.children.some((view) => view instanceof QuickItemView);
  const chests = itemModel.getCountById(1101);
  // The message carries the new total, not the gain, so one more than the present count stands for
  // one new chest.
  game.player.send(1112, { itemDataInfo: [{ itemId: 1101, count: chests + 1, lastUseTime: 0 }] });
  expect(isOffered()).toBe(true);
  void ui.msgBox('');
  expect(isOffered()).toBe(false);
  // A long wait under the popup must not use up the offer: it has to come back even after six
  // seconds.
  game.frames(6000);
  ui.closeAllPopup();
  expect(isOffered()).toBe(true);
});

test('what comes of a used chest is shown, and nothing while the server keeps silent', () => {
  const chest = bagModel.itemCells.find(({ id }) => id === 1101)!;
  const shown = vi.spyOn(msgModel, 'showModuleRwdTipsView');
  const use = (): void => {
    itemModel.checkUserCommonItem(chest, 1);
    game.frames(1000);
  };
  use();
  const gains = { 2: 10_000, 1003: 20, 1014: 5 };
  const isShown = expect.arrayContaining(
    Object.entries(gains).map(([key, value]) => ({ key: Number(key), value })),
  );
  // One call with one argument, the list of gains. Their order is left open, and further gains
  // would not fail the test.
  expect(shown.mock.calls).toEqual([[isShown]]);
  game.withhold('c_1111');
  use();
  // The server doesn't answer the second use, so the count stays at the one call from before.
  expect(shown).toHaveBeenCalledTimes(1);
});

// The chosen column holds the index of the picked reward. Where it is filled, the use also passes
// the amount 5 for that pick; otherwise both lists are empty.
test.each([
  ['experience that raises the level', 1002, [], { key: 3, value: 50_000 }],
  ['gems, which are not in the bag', 1300, [0], { key: 7101, value: 5 }],
  ['a piece of furniture', 1508, [], { key: 'FURNITURE', value: 501 }],
])('what an item has given is shown: %s', (_, id, chosen, gain) => {
  game.hold(id, 5);
  // Low enough for the experience to raise the level, which uses it up.
  roleOf(game.player).level = 10;
  // The house isn't loaded here.
  vi.spyOn(tipFacts, 'hasFurniture').mockReturnValueOnce(false).mockReturnValue(true);
  const shown = vi.spyOn(msgModel, 'showModuleRwdTipsView');
  itemModel.checkUserCommonItem(gridModel.getGridVo(id)!, 5, chosen, chosen.length ? [5] : []);
  game.frames(1000);
  // The brackets stand for the calls, the arguments of the call, and the list of gains. Unlike the
  // chest above, nothing besides this one gain may be shown.
  expect(shown.mock.calls).toEqual([[[gain]]]);
});

test('several rows of cells are bought at once, and only what is for sale', () => {
  const pair = (key: number, value: number) => [{ key, value }];
  // Three rows of five cells at 100 each. With one bought already, two are left, which is why the
  // count reads 5/10 at first and 10/10 at most.
  const rows = [1, 2, 3].map((id): BagCostRow => ({ id, cost: pair(1, 100), reward: pair(4, 5) }));
  const { bagCost } = config;
  Object.assign(config, { bagCost: new Table(rows) });
  game.player.send(1106, { gridBuyCount: 1 });
  const view = ui.popup(BagAddView);
  const shown = () => [view.lblCost.text, view.lblCount.text];
  const after = (button: 'btnAdd' | 'btnSub') => (game.tap(view[button]), shown());
  expect(shown()).toEqual(['100', '5/10']);
  // The second tap in each direction changes nothing: the choice stays between one row and all
  // that are left.
  expect([after('btnAdd'), after('btnAdd')]).toEqual(Array(2).fill(['200', '10/10']));
  expect([after('btnSub'), after('btnSub')]).toEqual(Array(2).fill(['100', '5/10']));
  // Emptied so that only the purchase is compared below, without the messages sent before it.
  game.sent.length = 0;
  game.tap(view.btnSure);
  // The message carries the number of rows, not of cells, and the popup closes after it.
  expect([game.sent, view.stage]).toEqual([[['c_1105', 1]], null]);

  game.player.send(1106, { gridBuyCount: 3 });
  ui.popup(BagAddView);
  // `view` is still read here, as opening the popup again brings back the same instance.
  expect(shown()).toEqual(['0', '0/0']);
  game.tap(view.btnSure);
  expect(ui.toast).toHaveBeenCalledWith(lanTxt.k_31, []);
  // The length is still 1 from the first purchase, so nothing more was sent, and the popup stays
  // open.
  expect([game.sent.length, !!view.stage]).toEqual([1, true]);
  // Restoring the spies doesn't touch this assignment, so the real table has to be put back for
  // the tests that follow.
  Object.assign(config, { bagCost });
});

test('bought cells come to the bag', () => {
  const cells = itemModel.getCountById(4);
  game.tap(ui.popup(BagAddView).btnSure);
  // One purchase without further taps is a single row: five more cells, and a purchase count of 1.
  expect([itemModel.getCountById(4) - cells, equipModel.gridBuyCount]).toEqual([5, 1]);
});
