/*
 * Tests the item tips by opening real views on a stage, with small tables in place of the game's.
 * `opened` builds a tip and keeps it in `view`, from which `afterEach` removes it. Spies stand in
 * for the calls that would use items or open further tips, so the tests check what is passed on.
 * Texts and `tipFacts` are shared objects that are changed in place, hence the copies taken at the
 * top.
 */
import { Stage } from '#engine';
import { fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import '#common/controls/NumChooseView';
import { texts } from '#host/content/texts/main';
import { texts as own } from '#host/content/tips';
import type { Component } from '#core/views/Component';
import { setConfig } from '#core/tables/config';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { ItemUseTips1View } from '../choice/ItemUseTips1View.ts';
import { tipFacts } from '../tipFacts.ts';
import { ItemAllRwdTipsView } from './ItemAllRwdTipsView.ts';
import { ItemCardBagTipView } from './ItemCardBagTipView.ts';
import { ItemCityTipsView } from './ItemCityTipsView.ts';
import { ItemCollectTipView } from './ItemCollectTipView.ts';
import { ItemSellTipView } from './ItemSellTipView.ts';
import { ItemTipsView } from './ItemTipsView.ts';
import '#common/controls/ScaleButton';
import '#common/frame/PopupBackPlaneView';
import '#common/cells/GridTipsItemView';

const before = { ...lanTxt };
/**
 * Tests assign to `tipFacts` directly, which `restoreAllMocks` can't undo, so this copy is written
 * back after each test.
 */
const facts = { ...tipFacts };
const BOX = 9;
const TITLE = 5;
const five = '1:1,2:2,3:3,4:4,5:5';
/**
 * Each of these rows gets an item with the same id, so the key '14:250' means 250 of the item
 * whose use row is 14.
 */
const uses = [
  { id: 11, useType: 0, getParam: five, useParam: 0 },
  { id: 12, useType: 0, getParam: '1:7' },
  { id: 13, useType: 0, getParam: five, open: 8 },
  { id: 14, useType: 0, getParam: five, useSingleNumber: 100 },
  { id: 15, useType: 6, useParam: 4 },
  { id: 16, useType: 0, getParam: '1:7', getParam2: '2:7' },
  { id: 21, useType: 1, useParam: 30 },
  { id: 22, useType: 11, useParam: 7 },
];
/**
 * `more` is spread last, so it can replace the defaults, such as the item type.
 */
const row = (id: number, more: object = {}) => ({
  id,
  name: `#${id}`,
  quality: 2,
  itemType: BOX,
  icon: 'itemIcon_1',
  describe: '',
  ...more,
});

beforeAll(() => {
  fillTexts(lanTxt, { ...texts, ...own });
  setConfig({
    tables: {
      item: [
        ...[1, 2, 3, 4, 5].map((id) => row(id)),
        ...uses.map(({ id }) => row(id, { useType: id })),
        row(17, { itemType: TITLE, useType: 12 }),
        row(18, { itemType: TITLE, useType: 12 }),
      ],
      useItem: uses,
      title: [{ id: 1, itemId: 17 } as never],
      dressUp: [{ id: 1, itemId: 18, duration: 86_400 } as never],
    },
  });
});
afterAll(() => fillTexts(lanTxt, before));

let view: Component;
afterEach(() => {
  view.removeSelf();
  Object.assign(tipFacts, facts);
  vi.restoreAllMocks();
});

/** Opens the tip as the manager would. */
function opened<V extends Component & { onOpen(vo: GridVo, flag?: boolean): void }>(
  cls: new () => V,
  item: string | GridVo,
  flag?: boolean,
): V {
  // An undefined `flag` lets the default in each view's `onOpen` apply, which is false for
  // `ItemCityTipsView` and true for the others that take one.
  const tip = new cls();
  view = tip;
  tip.initShowOpt({ params: [gridModel.getGridVo(item)!, flag] });
  new Stage().addChild(tip);
  tip.open();
  return tip;
}
/**
 * Only the model's call is replaced; the tip's own `use` still runs and closes it.
 */
const used = () => vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
/**
 * Sets the number owned apart from the count in the record, since views read both.
 */
const has = (count: number) => vi.spyOn(itemModel, 'getCountById').mockReturnValue(count);

// A cell takes 108 and at most four count: five things give 432, one gives 108. A secret yields an
// empty list, so the width is 0 and the section is hidden.
test.each([
  ['five things in a list of four', '11:1', 432],
  ['one thing alone', '12:1', 108],
  ['a secret', '13:1', 0],
])('a box holds %s', (_, key, width) => {
  const tip = opened(ItemTipsView, key);
  expect([tip.boxRwd.isShown, tip.scroller.width]).toEqual([width > 0, width]);
  expect(tip.lblLv.text).toBe('1级');
});

// Both use rows fill `useParam`, but only `useType` 1 reads it as a level. The 7 of item 22 is
// skipped and the level falls back to 1.
test.each([
  ['a level', '21:1', '30级'],
  ['days online, which are no level', '22:1', '1级'],
])('an item that takes %s', (_, key, level) => {
  expect(opened(ItemTipsView, key).lblLv.text).toBe(level);
});

test('the popup that asks how many tells secrets, too, and begins with all of them', () => {
  // `ItemTipsView` lists nothing for this same item 13, whose row has `open` 8.
  const tip = opened(ItemUseTips1View, '13:6');
  expect([tip.lstRwd.itemCount, tip.numChoose.curVal, tip.lblCount.text]).toEqual([5, 6, '6/6']);
  tip.numChoose.curVal = 2;
  expect(tip.lblCount.text).toBe('2/6');
});

// The player owns 250 and one use takes 100 at most, so each expected number comes from the
// tightest limit. With none left, the maximum is still 1, which keeps the button working as a
// link.
test.each([
  ['the limit of one use', undefined, 100],
  ["what is left of the day's uses", 3, 3],
  ['one, which leads to their screen, when none is left', 0, 1],
])('boxes are opened up to %s', (_, left, most) => {
  tipFacts.lifeUsesLeft = () => left;
  has(250);
  const tip = opened(ItemAllRwdTipsView, '14:250');
  expect([tip.numChoose.maxVal, tip.btnUse.label]).toEqual([most, left === undefined ? '使用' : '前往使用']);
});

test('two whole items use up eight pieces if each takes four', () => {
  const use = used();
  const tip = opened(ItemCollectTipView, '15:10');
  // 10 pieces at 4 each make 2 wholes with 2 left over, and the bar is capped at its full width.
  expect([tip.lblValue.text, tip.imgBar.width, tip.numChoose.maxVal]).toEqual(['10/4', 178, 2]);
  tip.numChoose.curVal = 2;
  tip.btnUse.post('touchTap');
  expect(use).toHaveBeenCalledWith(expect.objectContaining({ id: 15 }), 8);
  expect(tip.stage).toBeNull();
});

test('too few pieces: the player is told, and the tip stays', () => {
  const [use, told] = [used(), vi.spyOn(ui, 'showMsg').mockReturnValue()];
  const tip = opened(ItemCollectTipView, '15:3');
  // With 3 of 4 pieces the maximum is 0 and the view doesn't preset a choice of 1, so the tap ends
  // in the message.
  tip.btnUse.post('touchTap');
  expect([use.mock.calls.length, told.mock.calls, !!tip.stage]).toEqual([0, [['碎片数量不足']], true]);
});

test('a title that is not active leads to its screen; an active one can be sold, several at once', () => {
  has(3);
  const use = used();
  // Use row 12 gives a price of 7 of item 1, so the selling box is shown although the button only
  // leads to the title's screen. The chooser is hidden and one item is passed on.
  const first = opened(ItemSellTipView, '17:3');
  expect([first.boxSell.isShown, first.numChoose.isShown, first.btnUse.label]).toEqual([true, false, '前往']);
  first.btnUse.post('touchTap');
  expect(use).toHaveBeenCalledWith(expect.anything(), 1);
  tipFacts.isTitleActive = () => true;
  const next = opened(ItemSellTipView, '17:3');
  expect([next.numChoose.isShown, next.numChoose.maxVal, next.btnUse.label]).toEqual([true, 3, '出售']);
});

// The dress-up row has a duration, so the deed is to activate or to prolong. Neither shows the
// price or the chooser, even with three owned and a price in the use row.
test.each([
  [false, '激活'],
  [true, '延长时间'],
])('the item of a timed frame that is active (%s) is never sold', (isActive, label) => {
  has(3);
  tipFacts.isDressUpActive = () => isActive;
  const { boxSell, numChoose, btnUse } = opened(ItemSellTipView, '18:3');
  expect([boxSell.isShown, numChoose.isShown, btnUse.label]).toEqual([false, false, label]);
});

test('the cell that was tapped keeps its name', () => {
  const vo = gridModel.getGridVo('16:1')!;
  const tip = opened(ItemCityTipsView, vo);
  // The record is shared with the tapped cell, so the head must hide the label and leave
  // `showName` as it was.
  expect([tip.itemView.lblName.visible, vo.showName, tip.useBox.isShown]).toEqual([false, true, false]);
});

test('an item that can become one of two others describes each of them after a tap', () => {
  const told = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  const { itemView0, itemView1 } = opened(ItemCityTipsView, '16:1');
  for (const cell of [itemView0, itemView1]) cell.post('touchTap');
  expect(told.mock.calls.map(([vo]) => vo?.id)).toEqual([1, 2]);
});

test('a finger reaches the contents of a card bag', () => {
  const linked = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue(undefined as never);
  const stage = new Stage();
  // Five cards are more than fit in one line, so they go to `rwdList`. This view isn't opened
  // through `opened`, so the test has to remove it itself.
  const bag = stage.addChild(new ItemCardBagTipView({ params: [gridModel.getGridVo(11)] }));
  const { x, y } = bag.rwdList.rowAt(1)!.localToGlobal(45, 45);
  // The tap goes through the stage at a point inside the second cell, so it fails if something
  // covers the list. Posting the event to the cell would not show that.
  stage.touch.tap(x, y);
  expect(linked.mock.calls).toMatchObject([[{ id: 2 }, false, 8]]);
  bag.removeSelf();
});
