/*
 * Exercises an item model against a small set of config tables: counts and stacks, offers,
 * cooldowns, use requests, red marks, access lists and sorting. The tables are set up once and
 * shared, while the model is created afresh for each test. Most tests push a change through
 * `change`, as the server's message would, and then look at what the model returns, posts or
 * sends. The two use requests are stubbed, so their recorded arguments show which way a use went.
 */
import { lanTxt, netSender, observer } from '#pub';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ItemDataInfo } from '#protocol/item';
import { setConfig } from '../tables/config.ts';
import { ITEMS_CHANGED } from '../events.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { gridModel } from './GridModel.ts';
import { ItemModel, itemModel } from './ItemModel.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { ui } from '../views/UIMgr.ts';

/**
 * Type 9 is not the currency type, so `getCountById` reads these items from the bag unless `more`
 * sets another type.
 */
const item = (id: number, more: object = {}) => ({ id, name: `#${id}`, quality: 1, itemType: 9, ...more });
const has = (itemId: number, count: number, lastUseTime = 0): ItemDataInfo => ({
  itemId,
  count,
  lastUseTime,
});

beforeAll(() => {
  Object.assign(lanTxt, { k_415: '获取途径：{0}' });
  // An item's `useType` is the id of a `useItem` row, whose own `useType` names the condition. So
  // 103 needs 5 pieces, and 106 is a dress-up that stays unusable here because no `dressUp` check
  // is registered.
  setConfig({
    tables: {
      item: [
        item(100, { useType: 1 }),
        item(101, { stack: 10 }),
        item(102, { itemType: 22 }),
        item(103, { useType: 2 }),
        item(104, { useType: 3 }),
        item(23, { itemType: 1 }),
        item(105, { access: '1,2,3' }),
        item(106, { useType: 4 }),
      ],
      useItem: [
        { id: 1, useType: 0, useCD: 5000 },
        { id: 2, useType: 6, useParam: 5 },
        { id: 3, useType: 0, open: 10, useSingleNumber: 3 },
        { id: 4, useType: 5 },
      ] as never,
      gemStone: [item(200)],
      menu: [1, 2, 3].map((id) => ({ id, name: `M${id}` })),
    },
  });
});

let model: ItemModel;
beforeEach(() => {
  model = new ItemModel();
  for (const id of ['c_1111', 'c_6411'] as const) vi.spyOn(netSender, id).mockImplementation(() => {});
});
// The model listens on the shared observer and on quick offers with itself as owner; without this
// removal, earlier models would react to events of later tests.
afterEach(() => {
  vi.restoreAllMocks();
  observer.rmvByTar(model);
});
const change = (...itemDataInfo: ItemDataInfo[]) => model.itemChangeEvt({ itemDataInfo });

test('a change is offered by what was gained, and told to everybody once and to those who show the item', () => {
  const offered = vi.spyOn(model, 'checkQuickUse');
  const told = vi.fn();
  const cell = vi.fn();
  const other = vi.fn();
  observer.on(ITEMS_CHANGED, told, model);
  model.on(100, cell);
  model.on(101, other);
  // The full bag replaces everything and offers nothing, but it does notify listeners, so both
  // mocks are cleared before the change is measured.
  model.n_1110({ itemDataInfo: [has(100, 2)] } as never);
  expect(offered).not.toHaveBeenCalled();
  cell.mockClear();
  told.mockClear();
  // Going from 2 to 3 is a gain of 1. The record with count 0 is announced but not offered, and
  // the one with id 0 is filtered out altogether.
  change(has(100, 3), has(103, 0), has(0, 5));
  expect(offered.mock.calls).toEqual([[has(100, 3), 1]]);
  expect(told.mock.calls).toEqual([[[100, 103]]]);
  expect([cell.mock.calls.length, other.mock.calls.length]).toEqual([1, 0]);
  change(has(100, 0));
  expect([model.getCountById(100), offered.mock.calls.length]).toEqual([0, 1]);
});

test.each([
  ['more than a stack', 25, [10, 10, 5]],
  ['whole stacks', 20, [10, 10]],
  ['less than one', 7, [7]],
])('the bag splits %s', (_, count, expected) => {
  // 102 and 999 are there to show that they add no stack: 999 has no config row, and 102 differs
  // in its item type.
  change(has(101, count), has(102, 1), has(999, 1));
  expect(model.getItems().map((stack) => stack.count)).toEqual(expected);
});

test('stacks of items that have not changed stay the same objects', () => {
  change(has(101, 25), has(100, 1));
  const before = model.getItems();
  change(has(100, 2));
  // 25 pieces of 101 fill the first three places, so the changed item 100 lies outside this slice.
  expect(model.getItems().slice(0, 3)).toEqual(before.slice(0, 3));
  expect(model.getItems()[0]).toBe(before[0]);
});

test('counts come from whichever feature keeps the item, 0 until it tells', () => {
  // 200 is only in the gem table, whose store hasn't registered yet, and 12345 is in no table;
  // both fall through to 0.
  expect([model.getCountById(200), model.getCountById(12345)]).toEqual([0, 0]);
  model.stores.add('gemStone', (id) => id * 2);
  model.currencies.add(23, () => 7);
  expect([model.getCountById(200), model.getCountById(23)]).toEqual([400, 7]);
  expect(() => model.stores.add('gemStone', () => 0)).toThrow('twice');
});

test('an item on cooldown is not used', () => {
  const toast = vi.spyOn(ui, 'showMsg').mockImplementation(() => {});
  svrTmModel.serverTime = 10_000;
  // The cell may be older than the last use, or be made of the id alone.
  const vo = gridModel.getGridVo(100)!;
  // With a cooldown of 5000, a use at 6000 blocks until 11000, which is after the server time of
  // 10000. A use at 4000 blocks only until 9000.
  change(has(100, 2, 6000));
  model.userItem(vo, 1);
  expect([toast.mock.calls.length, vi.mocked(netSender.c_1111).mock.calls]).toEqual([1, []]);
  change(has(100, 2, 4000));
  model.userItem(vo, 1);
  expect(vi.mocked(netSender.c_1111).mock.calls).toEqual([[100, 1, [], []]]);
});

test('uses go to the feature that takes them over, or by the request that the item wants', () => {
  model.uses.add('titles', (vo) => vo.id === 103);
  model.checkUserCommonItem(gridModel.getGridVo(103)!, 1);
  // 9 are asked for, but the use row allows 3 at once, so the request carries 3.
  model.checkUserCommonItem(gridModel.getGridVo(104)!, 9);
  // The bag is empty, so the last use counts as 0 and the request goes out only if the server time
  // has reached the cooldown of 5000.
  model.checkUserCommonItem(gridModel.getGridVo(100)!, 2, [0, 2], [1, 1]);
  expect(vi.mocked(netSender.c_6411).mock.calls).toEqual([[104, 3]]);
  expect(vi.mocked(netSender.c_1111).mock.calls).toEqual([[100, 2, [0, 2], [1, 1]]]);
});

test('an item of pieces is marked red once there are enough, and a change looks at no other item', () => {
  // The `ITEM` condition asks the exported `itemModel`, not the model under test, so its count is
  // redirected here.
  const check = vi.spyOn(itemModel, 'getCountById').mockImplementation((id) => model.getCountById(id));
  change(has(103, 4), has(106, 1));
  // The first question fills the cache of marks; until then, changes have nothing to update.
  expect([model.updateItemsRed(), model.updateItemsRed(103)]).toEqual([false, false]);
  check.mockClear();
  change(has(103, 5));
  expect([model.updateItemsRed(), model.updateItemsRed(103)]).toEqual([true, true]);
  // 101 has no `useType` and can't be red, so the mark still comes from 103.
  change(has(101, 1));
  expect(model.updateItemsRed()).toBe(true);
  // Checked twice: for the cell's mark, and for the offer to use the item.
  expect(check.mock.calls.length).toBeLessThanOrEqual(2);
  change(has(103, 0));
  expect(model.updateItemsRed()).toBe(false);
});

test('the tip names open ways to an item, the list also has locked ones, after the others', () => {
  // Module 2 is shielded and drops out of the list. 3 is open and 1 is locked, so 3 moves ahead of
  // 1 although `access` names it last.
  vi.spyOn(ModuleOpenUtil, 'checkModuleShield').mockImplementation((id) => id === 2);
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockImplementation((id) => id === 3);
  vi.spyOn(ModuleOpenUtil, 'checkModuleCfgOpenById').mockImplementation((id) => id === 3);
  const row = gridModel.getIdCfg(105) as never;
  expect(model.getItemAccessTipsById(row)).toBe('获取途径：M3');
  expect(model.getItemAccessRoadsById(row).map(({ link }) => link)).toEqual([3, 1]);
  // Modules that aren't running are removed before either method looks at locks, so 3 leaves both.
  // No open name remains, and the tip is empty rather than a bare prefix.
  vi.spyOn(linkModel, 'isRunning').mockImplementation((id) => id !== 3);
  expect(model.getItemAccessTipsById(row)).toBe('');
  expect(model.getItemAccessRoadsById(row).map(({ link }) => link)).toEqual([1]);
});

// A rank of -1 is treated as infinite, so cell 4 stays behind the ranked ones despite the best
// quality. Rank 0 is a real rank and comes first, and a missing quality counts as 1.
test('cells without a rank come last, equal ones by quality', () => {
  const cells = [
    { id: 1, cfg: { quality: 1 }, rank: -1 },
    { id: 2, cfg: { quality: 1 }, rank: 1 },
    { id: 3, cfg: { quality: 5 }, rank: 1 },
    { id: 4, cfg: { quality: 6 }, rank: -1 },
    { id: 5, cfg: {}, rank: 0 },
  ];
  model.itemSort(cells as never, 'rank');
  expect(cells.map(({ id }) => id)).toEqual([5, 3, 2, 4, 1]);
});
