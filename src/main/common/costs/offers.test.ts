/*
 * Checks the popups that sell or offer an item, and the rows and buttons that lead to ways of
 * getting one. App, stage and popups are started once for all tests, while counts and mocks are
 * reset after each. Jumps, messages and requests are mocked where a test counts them, so a tap is
 * judged by the call it causes.
 */
import { Ev, Stage, stepFrame } from '#engine';
import { app, fillTexts, lanTxt, netSender, observer } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { QUICK_POPUP_GONE } from '#core/events';
import '../controls/ScaleButton.ts';
import '../frame/PopupBackPlaneView.ts';
import { BtnGetWayRender } from '../tips/getWay/BtnGetWayRender.ts';
import { GetWayRender } from '../tips/getWay/GetWayRender.ts';
import { composing } from '../tips/getWay/jumpForItem.ts';
import '../tips/getWay/RoadRender.ts';
import '../cells/GridItemView.ts';
import '../controls/NumChooseView.ts';
import { QuickBuyTipsView } from './QuickBuyTipsView.ts';
import { QuickItemView } from '../notices/QuickItemView.ts';

const before = { ...lanTxt };
let stage: Stage;
const hold = (itemId: number, count: number): void =>
  itemModel.itemChangeEvt({ itemDataInfo: [{ itemId, count, lastUseTime: 0 }] });
const price = [{ key: 8, value: 10 }];

beforeAll(() => {
  // `k_1605` gets a fixed text with a place for the skill's name, whatever the shared texts hold.
  fillTexts(lanTxt, { ...texts, k_1605: '需要先学会{0}' });
  const menu = (id: number, name: string, openParam: object[] = []) => ({ id, name, openParam }) as never;
  // Way 3 is open to all, while way 4 asks for level 99. Only item 7 has a recipe, which needs a
  // skill; item 9 is the one that can be used.
  setConfig({
    tables: {
      item: [
        { id: 7, name: '水晶', access: '3', price } as never,
        { id: 8, name: '钻石' } as never,
        { id: 9, name: '礼包', useType: 1 } as never,
      ],
      useItem: [{ id: 1, useType: 0 }],
      menu: [menu(3, '锻造'), menu(4, '公会\\n大厅', [{ key: 'LEVEL', value: 99 }])],
      compose: [{ id: 7, skillId: '5' }],
    } as never,
  });
  stage = new Stage();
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

const wanted = (count: number, more: Partial<GridVo> = {}): GridVo =>
  ({ id: 7, type: 2, count, cfg: { id: 7, name: '水晶', access: '3', price }, ...more }) as GridVo;
/**
 * Without `choosesCount` the argument is left out, and the default of `onOpen` lets the player
 * choose.
 */
const buy = (vo: GridVo, choosesCount?: boolean): QuickBuyTipsView =>
  ui.popup(QuickBuyTipsView, { params: choosesCount === undefined ? [vo] : [vo, choosesCount] });

test.each([
  [10, 4, 6],
  [200, 0, 99],
  [3, 5, 1],
])('of %i needed and %i there, %i are offered', (need, owned, offered) => {
  // The count is set before the popup opens, because the offered number is worked out once, on
  // opening.
  hold(7, owned);
  const view = buy(wanted(need));
  expect(view.numChoose.curVal).toBe(offered);
  expect(view.lblCount.text).toBe(String(offered * 10));
  view.numChoose.curVal = 2;
  expect(view.lblCount.text).toBe('20');
});

test('the popup is as high as what it offers', () => {
  const sizes = (view: QuickBuyTipsView): number[] => [view.height, view.btnBuy.bottom];
  expect(sizes(buy(wanted(1)))).toEqual([581, 179]);
  expect(sizes(buy(wanted(1), false))).toEqual([511, 179]);
  // Without `access` there are no other ways to list.
  const nowhere = { id: 7, name: '水晶', price } as never;
  expect(sizes(buy(wanted(1, { cfg: nowhere })))).toEqual([443, 45]);
});

test('buying sends what the kind of goods asks for, once the player can pay', () => {
  const goods = vi.spyOn(netSender, 'c_1165').mockReturnValue(undefined as never);
  const item = vi.spyOn(netSender, 'c_1132').mockReturnValue(undefined as never);
  const told = vi.spyOn(ui, 'showMsg').mockReturnValue();
  let view = buy(wanted(3));
  view.btnBuy.post(Ev.TAP);
  expect([item.mock.calls.length, told.mock.calls.length, !!view.stage]).toEqual([0, 1, true]);
  // Exactly the price, 3 * 10, is enough.
  hold(8, 30);
  view.btnBuy.post(Ev.TAP);
  expect(item).toHaveBeenCalledExactlyOnceWith(7, 3);
  // The popup closes only after the request was passed on.
  expect(view.stage).toBeNull();
  view = buy(wanted(3, { type: GridType.quickBuy }), false);
  view.btnBuy.post(Ev.TAP);
  expect(goods).toHaveBeenCalledExactlyOnceWith(7, 1);
  view = buy(wanted(3, { cfg: { id: 7, name: '水晶' } as never }));
  view.btnBuy.post(Ev.TAP);
  expect(told).toHaveBeenLastCalledWith(lanTxt.k_165);
});

test('an offer to use something leaves by itself, and tells when it is gone', () => {
  const gone = vi.fn<() => void>();
  // The function is its own target, so that `rmvByTar` can remove it at the end.
  observer.on(QUICK_POPUP_GONE, gone, gone);
  const use = vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
  const open = (itemId: number) => ui.addTo(QuickItemView, { params: [{ itemId, lastUseTime: 0 }, 2] }, 8);
  // One is confirmed by a tap, the other is left alone to run out.
  const [first, second] = [open(9), open(9)];
  first.btnSure.post(Ev.TAP);
  expect(use).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 9 }), 2);
  // The confirmed popup reports once; the second hasn't reported yet.
  expect([first.stage, gone.mock.calls.length]).toEqual([null, 1]);
  // 52 steps of 100 ms make 5200 ms, by which time the untouched popup has to be gone.
  for (let ms = 0; ms < 5200; ms += 100) stepFrame(100);
  expect([second.stage, gone.mock.calls.length]).toEqual([null, 2]);
  // The observer outlives the test, and closing the popups doesn't take this listener away.
  observer.rmvByTar(gone);
});

test('a way to an item leads there when its module is open and its recipe can be made', () => {
  // The mock only records the jump, so no module opens.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const told = vi.spyOn(ui, 'showMsg').mockReturnValue();
  const row = stage.addChild(new GetWayRender());
  // The same row is used again for each pair, so new data must replace the old target.
  const follow = (link: number, itemId: number): void => {
    row.data = { link, itemId };
    row.btnLink.post(Ev.TAP);
  };
  row.itemIndex = 1;
  // Level 99 isn't reached: the row still names the way, without the line break marked in the
  // menu's name, but a tap doesn't jump.
  follow(4, 9);
  expect([row.lblTips.text, row.img_tuiJian.visible]).toEqual(['通过公会大厅获得', false]);
  expect(jump).not.toHaveBeenCalled();
  follow(3, 9);
  // Item 9 has no recipe, so the module opens without parameters.
  expect(jump).toHaveBeenLastCalledWith(3, false, []);
  follow(3, 7);
  // Item 7 has one, so its id goes along.
  expect(jump).toHaveBeenLastCalledWith(3, false, [7]);
  // Now the recipe lacks a skill: the tap gives a message with its name instead of a third jump.
  composing.missingSkill = () => '炼金术';
  follow(3, 7);
  // Set back before the checks, since `restoreAllMocks` doesn't undo a plain assignment and a
  // failing check would leave the recipe blocked.
  composing.missingSkill = () => undefined;
  expect(jump).toHaveBeenCalledTimes(2);
  expect(told).toHaveBeenLastCalledWith(lanTxt.k_1605, '炼金术');
  // The row is no popup, so `closeAllPopup` wouldn't take it off the shared stage.
  row.removeSelf();
});

test('names of two characters are as wide as the button', () => {
  const button = new BtnGetWayRender();
  // Two characters get a space between them; three stay as they are.
  for (const [name, label] of [
    ['锻造', '锻 造'],
    ['女神殿', '女神殿'],
  ] as const) {
    button.data = { name };
    expect(button.label).toBe(label);
  }
});
