/*
 * Opens the quick-buy popup on a started stage with small item and menu tables, and checks the
 * number it offers, its height and the request it sends. `hold` feeds counts to the item model as
 * a change message, `wanted` builds the goods, and `buy` opens the popup for them. The stage is
 * shared, so popups are closed and both counts return to 0 after each test.
 */
import { Ev, Stage } from '#engine';
import { app, fillTexts, lanTxt, netSender } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import '../controls/ScaleButton.ts';
import '../frame/PopupBackPlaneView.ts';
import '../tips/getWay/RoadRender.ts';
import '../cells/GridItemView.ts';
import '../controls/NumChooseView.ts';
import { QuickBuyTipsView } from './QuickBuyTipsView.ts';

const before = { ...lanTxt };
const hold = (itemId: number, count: number): void =>
  itemModel.itemChangeEvt({ itemDataInfo: [{ itemId, count, lastUseTime: 0 }] });
/**
 * One piece of item 7 costs 10 of item 8, so a total is ten times the chosen number.
 */
const price = [{ key: 8, value: 10 }];

beforeAll(() => {
  fillTexts(lanTxt, texts);
  const menu = (id: number, name: string, openParam: object[] = []) => ({ id, name, openParam }) as never;
  setConfig({
    tables: {
      item: [{ id: 7, name: '水晶', access: '3', price } as never, { id: 8, name: '钻石' } as never],
      menu: [menu(3, '锻造'), menu(4, '公会\\n大厅', [{ key: 'LEVEL', value: 99 }])],
    } as never,
  });
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterEach(() => {
  ui.closeAllPopup();
  hold(7, 0);
  hold(8, 0);
  vi.restoreAllMocks();
});
afterAll(() => fillTexts(lanTxt, before));

/**
 * `more` is spread last, so a `cfg` in it replaces the whole row, including `price` and `access`.
 */
const wanted = (count: number, more: Partial<GridVo> = {}): GridVo =>
  ({ id: 7, type: 2, count, cfg: { id: 7, name: '水晶', access: '3', price }, ...more }) as GridVo;
const buy = (vo: GridVo, choosesCount?: boolean): QuickBuyTipsView =>
  ui.popup(QuickBuyTipsView, { params: choosesCount === undefined ? [vo] : [vo, choosesCount] });

// The popup offers what is lacking: 10 - 4 = 6. 200 - 0 is cut to the stepper's highest value, 99,
// and 3 - 5 = -2 is raised to 1.
test.each([
  [10, 4, 6],
  [200, 0, 99],
  [3, 5, 1],
])('of %i needed and %i there, %i are offered', (need, owned, offered) => {
  hold(7, owned);
  const view = buy(wanted(need));
  expect(view.numChoose.curVal).toBe(offered);
  expect(view.lblCount.text).toBe(String(offered * 10));
  // A number set in code has to reach `updateCost` as well: 2 * 10 = 20.
  view.numChoose.curVal = 2;
  expect(view.lblCount.text).toBe('20');
});

test('the popup is as high as what it offers', () => {
  const sizes = (view: QuickBuyTipsView): number[] => [view.height, view.btnBuy.bottom];
  // Full height. Without the stepper it is 581 - 70 = 511; without the list of ways it is 581 -
  // 138 = 443, and the button moves down to 45.
  expect(sizes(buy(wanted(1)))).toEqual([581, 179]);
  expect(sizes(buy(wanted(1), false))).toEqual([511, 179]);
  const nowhere = { id: 7, name: '水晶', price } as never;
  expect(sizes(buy(wanted(1, { cfg: nowhere })))).toEqual([443, 45]);
});

test('buying sends what the kind of goods asks for, once the player can pay', () => {
  const goods = vi.spyOn(netSender, 'c_1165').mockReturnValue(undefined as never);
  const item = vi.spyOn(netSender, 'c_1132').mockReturnValue(undefined as never);
  const told = vi.spyOn(ui, 'showMsg').mockReturnValue();
  let view = buy(wanted(3));
  view.btnBuy.post(Ev.TAP);
  // Three pieces cost 30 and the player has none of item 8: he is told, nothing is sent, and the
  // popup stays open for another try.
  expect([item.mock.calls.length, told.mock.calls.length, !!view.stage]).toEqual([0, 1, true]);
  hold(8, 30);
  view.btnBuy.post(Ev.TAP);
  expect(item).toHaveBeenCalledExactlyOnceWith(7, 3);
  expect(view.stage).toBeNull();
  // Without a stepper the count is 1, although three are wanted.
  view = buy(wanted(3, { type: GridType.quickBuy }), false);
  view.btnBuy.post(Ev.TAP);
  expect(goods).toHaveBeenCalledExactlyOnceWith(7, 1);
  // A row without a price ends in a message before the player's money is looked at.
  view = buy(wanted(3, { cfg: { id: 7, name: '水晶' } as never }));
  view.btnBuy.post(Ev.TAP);
  expect(told).toHaveBeenLastCalledWith(lanTxt.k_165);
});
