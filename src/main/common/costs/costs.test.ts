/*
 * Checks that the cost views show what the player has against what is needed, follow changes while
 * they are on the stage, and catch up when they return to it. Each test starts on a new stage with
 * 3 of item 7, and `hold` changes counts through the item model's own message. Tests with an empty
 * label or another count therefore show a real change from that start.
 */
import { Ev, Stage } from '#engine';
import { ColorUtil, fillTexts, lanTxt, observer, qufuLanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { ItemRoadTipsView } from '../tips/getWay/ItemRoadTipsView.ts';
import { THUNDER_CHANGED } from '../events.ts';
import { CostItem2View } from './CostItem2View.ts';
import { CostItemView } from './CostItemView.ts';
import { CostListView } from './CostListView.ts';
import { ReplaceCostView } from './ReplaceCostView.ts';

/**
 * Copied before `beforeAll` overwrites the shared texts, so that `afterAll` can put them back.
 */
const before = [{ ...lanTxt }, { ...qufuLanTxt }] as const;
let stage: Stage;
const hold = (itemId: number, count: number): void =>
  itemModel.itemChangeEvt({ itemDataInfo: [{ itemId, count, lastUseTime: 0 }] });

beforeAll(() => {
  fillTexts(lanTxt, texts);
  // The sign for ten thousand, which shortened numbers end with.
  fillTexts(qufuLanTxt, { k_89: '万' });
  const row = { name: '强化石', quality: 2, itemType: 2, icon: 'itemIcon_9' };
  // Ids 7 and 8 are plain items; 9 is found only among the cards and 10 only among the thunder
  // equipment, so the table decides how a slot draws them.
  setConfig({
    tables: {
      item: [{ id: 7, ...row } as never, { id: 8, ...row } as never],
      cardChip: [{ id: 9, ...row, subscriptIcon: 'bq_sp' } as never],
      thunderEquip: [{ id: 10, ...row, icon: 'lt_1' } as never],
    } as never,
  });
});
beforeEach(() => {
  stage = new Stage();
  hold(7, 3);
});
afterEach(() => {
  // Views leave the stage first, which ends their listeners, so the reset below doesn't reach
  // them.
  stage.removeChildren();
  hold(7, 0);
  vi.restoreAllMocks();
});
afterAll(() => {
  fillTexts(lanTxt, before[0]);
  fillTexts(qufuLanTxt, before[1]);
});

test('a slot follows what the player has, also after it was away', () => {
  const slot = stage.addChild(new CostItemView());
  expect(slot.grpHint.visible).toBe(true);
  slot.setData(7, 5);
  // A function, so that each check reads the label anew.
  const shown = (): unknown[] => [slot.lblCost.text, slot.lblCost.textColor];
  expect(shown()).toEqual(['3/5', ColorUtil.RED]);
  expect(slot.grpHint.visible).toBe(false);
  hold(7, 5);
  expect(shown()).toEqual(['5/5', ColorUtil.GREEN]);
  // This change comes while the slot is away, so only its return can show it: 123456 is 12.3 times
  // ten thousand.
  slot.removeSelf();
  hold(7, 123_456);
  stage.addChild(slot);
  expect(slot.lblCost.text).toBe('12.3万/5');
  // For a cost of 0 only the owned number is shown, in green.
  slot.setData([{ key: 7, value: 0 }]);
  expect(shown()).toEqual(['12.3万', ColorUtil.GREEN]);
  // Now item 8 is watched, and a change of item 7 must leave the text at 0/2.
  slot.setData('8:2');
  hold(7, 4);
  expect([slot.itemId, slot.count, slot.lblCost.text]).toEqual([8, 2, '0/2']);
});

test('cards have their badge at the right, thunder equipment moves', () => {
  const slot = stage.addChild(new CostItemView());
  slot.setData(9);
  // The badge comes from the row's `subscriptIcon`.
  expect([slot.imgChip.source, slot.imgrightChip.source]).toEqual([null, 'bq_sp_png']);
  slot.setData(10);
  expect([slot.imgIcon.source, slot.boxIcon.numChildren]).toEqual([null, 1]);
  slot.removeSelf();
  stage.addChild(slot);
  // After the return there is one clip again, not a second beside the first.
  expect(slot.boxIcon.children.map((clip) => clip.scaleX)).toEqual([0.2]);
  slot.setData(7);
  expect(slot.boxIcon.numChildren).toBe(0);
});

test('thunder equipment, which lies in no bag, is counted anew when it changes', () => {
  const slot = stage.addChild(new CostItemView());
  slot.setData(10, 2);
  // The count is mocked and no item message is sent, so the event alone has to cause the recount
  // from 0 to 2.
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(2);
  observer.post(THUNDER_CHANGED);
  expect(slot.lblCost.text).toBe('2/2');
});

test('a tap helps the player to get more, unless that is switched off for this opening', () => {
  const told = vi.spyOn(ui, 'popup').mockReturnValue(undefined as never);
  const slot = stage.addChild(new CostItemView());
  slot.setData(7, 5);
  // This lasts until the slot leaves the stage; after it is added again, a tap opens the tips.
  slot.hideshowTips();
  slot.post(Ev.TAP);
  expect(told).not.toHaveBeenCalled();
  slot.removeSelf();
  stage.addChild(slot).post(Ev.TAP);
  expect(told.mock.calls).toMatchObject([[ItemRoadTipsView, { params: [{ id: 7, count: 5 }] }]]);
});

test('a line without refreshing stays as it was until it is switched on again', () => {
  const line = stage.addChild(new CostItem2View());
  line.setData('7:5', '{1}/{2}', '购买');
  expect([line.lbl_des.text, line.lbl_num.text, line.lbl_num.textColor]).toEqual([
    '购买',
    '3/5',
    ColorUtil.RED,
  ]);
  // Neither the return to the stage nor the change to 9 may touch the line now.
  line.autoRefush = false;
  line.removeSelf();
  stage.addChild(line);
  hold(7, 9);
  expect(line.lbl_num.text).toBe('3/5');
  line.autoRefush = true;
  // Switched on again, the line follows the next change, here to 6.
  hold(7, 6);
  expect(line.lbl_num.text).toBe('6/5');
  line.setData(null);
  expect([line.img_icon.source, line.lbl_num.text]).toEqual([null, '']);
});

test('a cost is as wide as what it shows, with or without another item in its place', () => {
  const cost = stage.addChild(new ReplaceCostView());
  cost.setCostKVData('8:100');
  // The 6 is the view's gap behind the cost.
  const alone = cost.lblCost.x + cost.lblCost.width + 6;
  expect([cost.boxCost.visible, cost.width]).toEqual([false, alone]);
  cost.setCostKVData('8:100', '7:5');
  // The first cost is the same, so the replacement begins exactly where the view ended without it.
  expect([cost.lblReplace.text, cost.boxCost.x]).toEqual(['3/5', alone]);
  expect(cost.width).toBe(cost.boxCost.x + cost.boxCost.width);
  // Without a first cost, the replacement begins at 0, and the last `false` hides the brackets.
  cost.setCostKVData(null, '7:1', false, false);
  expect([cost.boxCost.x, cost.lblTips.visible, cost.lblCost.text]).toEqual([0, false, '']);
  // No cost at all is ignored, so the text of the call before stays.
  cost.setCostKVData(null);
  expect(cost.lblReplace.text).toBe('3/1');
});

test('a list of costs has a line for each, and no more after a shorter one', () => {
  const list = stage.addChild(new CostListView());
  const lines = (): string[] => list.children.map((line) => (line as CostItem2View).lbl_num.text);
  // Costs are parted by commas, each as id and count.
  list.setCostInfo('8:1,7:5');
  hold(7, 4);
  expect(lines()).toEqual(['0/1', '4/5']);
  // The second line must go, and the remaining one shows the 4 still held.
  list.setCostInfo('7:2');
  expect(lines()).toEqual(['4/2']);
});
