/*
 * Checks how a module id turns into an opened view, and which view describes an item. Each jump
 * test gets a new model with three modules, while the unlock check, the red state and the opening
 * of views are replaced. The sets `open` and `red` feed those replacements, so a test changes them
 * to lock a module or turn a key red. The last tests leave the jumps aside and choose tips from a
 * small table of items and their uses.
 */
import { registerSkins } from '#engine';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Component } from '../views/Component.ts';
import { setConfig } from '../tables/config.ts';
import { gridModel, GridType } from '../items/GridModel.ts';
import { tipViewOf, tipsOfType } from '../items/itemTips.ts';
import { LinkModel } from './LinkModel.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { redMgr } from '../red/RedMgr.ts';
import { ui } from '../views/UIMgr.ts';

class HubView extends Component {}
class TalkView extends Component {}

let model: LinkModel;
let open: Set<number>;
let red: Set<number>;
beforeEach(() => {
  // The replacements below read both variables at each call, so a test may add to the sets or
  // assign new ones after this setup.
  [open, red] = [new Set([1, 2, 3]), new Set()];
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockImplementation((id) => open.has(id));
  vi.spyOn(redMgr, 'getKeyState').mockImplementation((key) => red.has(key));
  vi.spyOn(ui, 'show').mockReturnValue(new HubView());
  vi.spyOn(ui, 'popup').mockReturnValue(new TalkView());
  const { moduleIdOf } = ui;
  model = new LinkModel();
  // The constructor has replaced `ui.moduleIdOf`. The original is put back for the other tests.
  own = ui.moduleIdOf;
  ui.moduleIdOf = moduleIdOf;
  model.register(1, { openView: HubView });
  // Shares HubView with module 1, which has no link and so stands for tab 0. The tab alone tells
  // the two apart.
  model.register(2, { openView: HubView, link: 2, childLink: 1 });
  model.register(3, { openView: TalkView, openType: 1 });
});
/**
 * Declared below the hook that fills it, which works because hooks run only after the whole module
 * has been evaluated.
 */
let own: typeof ui.moduleIdOf;
afterEach(() => void vi.restoreAllMocks());

test('a module opens in its way, on its tab unless another one is asked for', () => {
  expect(model.doLinkTo(2, true, ['a'])).toBe(true);
  // The tab 1 that is asked for replaces link 2, while the child tab, not given, still comes from
  // the entry.
  expect(model.doLinkTo(2, false, [], 1)).toBe(true);
  expect(model.doLinkTo(3)).toBe(true);
  expect(vi.mocked(ui.show).mock.calls).toMatchObject([
    [HubView, { params: ['a'], isReCall: true, tab: 2, childTab: 1 }],
    [HubView, { tab: 1, childTab: 1 }],
  ]);
  expect(vi.mocked(ui.popup).mock.calls).toMatchObject([[TalkView, { tab: 0 }]]);
});

test('a module behind a tab opens the hub there, which finds the page', () => {
  registerSkins({
    TestHubSkin: {
      kids: [
        { is: 'image' },
        {
          is: 'BottomBar',
          kids: [
            { is: 'TabBtn', moduleId: 3 },
            { is: 'TabBtn', tag: 1, moduleId: 4 },
          ],
        },
      ],
    },
  });
  class TabsView extends Component {}
  // The cast is needed because the layout made up here is no known skin name.
  model.registerHub(TabsView, 'TestHubSkin' as never);
  // Module 4 isn't among the unlocked ones of the setup, so its jump would return false without
  // this.
  open.add(4);
  // Module 3 is also registered as a popup, but the entry of a hub tab goes first, so `ui.show`
  // gets the hub.
  expect([model.doLinkTo(3, false, ['a']), model.doLinkTo(4)]).toEqual([true, true]);
  expect(vi.mocked(ui.show).mock.calls).toMatchObject([
    [TabsView, { params: ['a'], tab: 0 }],
    [TabsView, { tab: 1 }],
  ]);
  // The page comes from the module's own entry, past the hub. Module 4 is only a tab and has none.
  expect([3, 4].map((id) => model.getPageClass(id))).toEqual([TalkView, undefined]);
  expect([model.getViewClass(3), own(TabsView, { tab: 1 })]).toEqual([TabsView, 4]);
});

test('locked, unknown and withheld modules stay closed', () => {
  open.delete(1);
  expect([model.doLinkTo(1), model.doLinkTo(99)]).toEqual([false, false]);
  // The gift check comes before all else, so it stops module 2 although that is unlocked.
  model.checkGiftOpen = () => false;
  expect(model.doLinkTo(2)).toBe(false);
  expect(ui.show).not.toHaveBeenCalled();
  expect(() => model.register(1, { openView: TalkView })).toThrow('twice');
});

test('a module whose activity is over stays closed, and the player hears why', () => {
  const told = vi.spyOn(ui, 'showMsg').mockReturnValue();
  const fun = vi.fn();
  model.register(50, { fun });
  // Covers both kinds of entry: the activity check stands before the function is called as well as
  // before a view opens.
  for (const id of [1, 50]) model.linkChecks.add(id, () => false);
  expect([1, 50].map((id) => model.doLinkTo(id))).toEqual([false, false]);
  expect([told.mock.calls.length, fun.mock.calls.length]).toEqual([2, 0]);
  expect(ui.show).not.toHaveBeenCalled();
});

test('a module that is a function runs with the parameters, whatever is unlocked', () => {
  const fun = vi.fn();
  // 50 is not in `open`; only entries with a view ask whether the module is unlocked.
  model.register(50, { fun });
  expect(model.doLinkTo(50, false, [7])).toBe(true);
  expect(fun.mock.calls).toEqual([[7]]);
});

test('a view belongs to the module whose tab it opens on', () => {
  // Tab 1 belongs to no module of HubView, so the first registered one, 1, answers. A class that
  // was never registered gives 0.
  expect([own(HubView, {}), own(HubView, { tab: 2 }), own(HubView, { tab: 1 }), own(Component, {})]).toEqual([
    1, 2, 1, 0,
  ]);
});

// The columns are the unlocked modules, the red keys, the button and the expected target. In the
// first row 27 and 29 are both open, but only 29 has a red key, so it wins over the earlier one.
// The last two rows differ just in key 13, which moves the target from 352 to 64.
test.each([
  ['the first that is red', [3, 27, 29], [50], 3, 29],
  ['the first that is open', [27, 29], [85], 3, 27],
  ['the button itself when all are locked', [], [85], 3, 3],
  ['the arena, while it is red, to its own modules', [352, 64], [13, 272, 153], 11, 352],
  ['and else to the others', [352, 64], [272, 153], 11, 64],
])('a group button leads to %s', (_, opened, reds, main, target) => {
  [open, red] = [new Set(opened), new Set(reds)];
  // Only the choice of the target is tested, so the targets need no entries.
  const link = vi.spyOn(model, 'doLinkTo').mockReturnValue(true);
  model.linkModuleByRed(main, true);
  expect(link).toHaveBeenCalledWith(target, true);
});

test('super gifts and a few buttons tell their check which module is meant', () => {
  model.superGifts = { isSuperGiftModule: (id) => id === 900, open: vi.fn(() => true) };
  // 900 is claimed by the super gifts before the table of keys is read. 12345 has no key there,
  // which gives 0.
  expect([900, 35, 11005, 12345].map((id) => model.bindMainButtonRed(id))).toEqual([
    { key: 161, params: [900] },
    { key: 3 },
    { key: 345, params: [11005] },
    { key: 0 },
  ]);
  // 900 has no entry of its own, so the jump is handed to the super gifts and returns their
  // answer.
  expect([model.doLinkTo(900), vi.mocked(model.superGifts.open).mock.calls]).toEqual([true, [[900]]]);
});

// Runs before the first test in spite of its place here. An item's `useType` is the id of its row
// in `useItem`, so item 6 leads to use 4 with the furniture.
beforeAll(() => {
  const row = (id: number, itemType: number, useType = 0) => ({
    id,
    name: '',
    quality: 1,
    itemType,
    useType,
  });
  setConfig({
    tables: {
      item: [row(1, 9), row(2, 15, 1), row(3, 9, 2), row(4, 9, 3), row(5, 4), row(6, 9, 4), row(7, 9, 5)],
      useItem: [
        { id: 1 },
        { id: 2, open: 2 },
        { id: 3, getParam: '1:1', getParam2: '2:1' },
        { id: 4, open: 2, getParam: [{ key: 'FURNITURE', value: 501 }] },
        { id: 5, getParam: [{ key: 1, value: 1 }], getParam2: [{ key: 2, value: 1 }] },
      ] as never,
    },
  });
});
// Pieces and items with two outcomes are recognised before `canUse` counts, so they keep their
// view when only looked at. Item 3 needs `canUse` to get past the plain tip.
test.each([
  ['an item without a use', 1, true, 'ItemTipsView'],
  ['pieces', 2, false, 'ItemCollectTipView'],
  ['a chest, looked at', 3, false, 'ItemTipsView'],
  ['a chest, to be used', 3, true, 'UserItemSelectView'],
  ['an item with two outcomes', 4, false, 'ItemCityTipsView'],
  ['a chest with furniture', 6, true, 'UseFurnitureView'],
  ['two outcomes in records', 7, false, 'ItemCityTipsView'],
  ['a type with a tip of its own', 5, false, 'LookTipsView'],
])('%s is described by the view that fits', (_, id, canUse, view) => {
  // Just one grid type has a tip of its own, so the other items are decided by their use rows.
  vi.spyOn(tipsOfType, 'get').mockImplementation((type) =>
    type === GridType.fashion ? 'LookTipsView' : undefined,
  );
  expect(tipViewOf(gridModel.getGridVo(id)!, canUse)).toBe(view);
});
