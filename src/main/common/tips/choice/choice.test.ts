/*
 * Opens both choice popups with small tables, taps the buttons of their rows, and compares the
 * counts, the messages and what reaches `checkUserCommonItem`. `open` puts each popup on a stage
 * of its own and catches messages in `said`; `afterEach` takes the popup away and restores what
 * the test replaced.
 */
import { Stage } from '#engine';
import { fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { texts as own } from '#host/content/tips';
import { setConfig } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { tipFacts } from '../tipFacts.ts';
import type { UseFurnitureRender } from './UseFurnitureRender.ts';
import { UseFurnitureView } from './UseFurnitureView.ts';
import type { UserItemSelectRender } from './UserItemSelectRender.ts';
import { UserItemSelectView } from './UserItemSelectView.ts';
import '#common/controls/ScaleButton';
import '#common/frame/PopupBackPlaneView';
import '#common/cells/GridTipsItemView';
import './UseFurnitureRender.ts';
import './UserItemSelectRender.ts';

const row = (id: number, useType = 0) => ({
  id,
  useType,
  name: `#${id}`,
  quality: 2,
  itemType: 9,
  icon: 'itemIcon_1',
  describe: '',
});
const before = { ...lanTxt };
/**
 * A test replaces a function in the shared `tipFacts`, so the originals are kept here.
 */
const facts = { ...tipFacts };
beforeAll(() => {
  fillTexts(lanTxt, { ...texts, ...own });
  // Chest 11 may be opened ten at a time, but with three owned the limit is min(3, 10) = 3. Chest
  // 12 sets no limit, so the default of 99 applies and the nine owned decide.
  setConfig({
    tables: {
      item: [row(1), row(2), row(3), row(4), row(11, 11), row(12, 12)],
      useItem: [
        { id: 11, useType: 0, open: 2, getParam: '1:5,2:5,3:5,4:5', useSingleNumber: 10 },
        { id: 12, useType: 0, open: 2, getParam: 'FURNITURE:7,FURNITURE:8,1:5' },
      ],
      marriageHome: [row(7), { ...row(8), styleName: '海盐' }],
    } as never,
  });
});
afterAll(() => fillTexts(lanTxt, before));

let view: UserItemSelectView | UseFurnitureView;
/**
 * One mock serves all tests, so `open` clears it each time.
 */
const said = vi.fn();
function open<V extends typeof view>(cls: new () => V, key: string): V {
  const opened = new cls();
  view = opened;
  vi.spyOn(ui, 'showMsg').mockImplementation(said);
  said.mockClear();
  // The key holds id and count: "11:3" is three chests of item 11.
  opened.initShowOpt({ params: [gridModel.getGridVo(key)] });
  new Stage().addChild(opened);
  opened.open();
  return opened;
}
afterEach(() => {
  view.removeSelf();
  Object.assign(tipFacts, facts);
  vi.restoreAllMocks();
});
const tap = (button: { post(type: string): unknown }, times = 1): void => {
  for (let i = 0; i < times; i++) button.post('touchTap');
};

test('three chests are spread over four rewards, and not a fourth one', () => {
  const use = vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
  const tip = open(UserItemSelectView, '11:3');
  const [first, second, third] = [0, 1, 2].map((i) => tip.lstRwd.rowAt(i) as UserItemSelectRender);
  // Taking away at 0 must leave 0: a count of -1 would make room for a fourth chest.
  tap(second!.btnSub);
  tap(first!.btnAdd, 2);
  tap(third!.btnAdd);
  expect(said).not.toHaveBeenCalled();
  // The total is already 2 + 0 + 1 = 3, so this step is refused and the row stays at 0.
  tap(second!.btnAdd);
  expect(said.mock.calls).toEqual([['已达到可选数量上限']]);
  expect([second!.lblNum.text, tip.lblCount.text]).toEqual(['0', '3/3']);
  tap(tip.btnUse);
  // Rewards are named by their place in the list, and those with count 0 are left out: two chests
  // for index 0, one for index 2.
  expect(use).toHaveBeenCalledWith(expect.objectContaining({ id: 11 }), 3, [0, 2], [2, 1]);
});

test('the button uses no chest if nothing is chosen', () => {
  const use = vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
  tap(open(UserItemSelectView, '11:3').btnUse);
  // The popup closes even though nothing was used.
  expect([use.mock.calls.length, view.stage]).toEqual([0, null]);
});

test('a house takes each piece once, and none that it has', () => {
  tipFacts.hasFurniture = (id) => id === 8;
  const tip = open(UseFurnitureView, '12:9');
  // The rows follow `getParam`: furniture 7, furniture 8, then the ordinary item 1.
  const [free, owned, other] = [0, 1, 2].map((i) => tip.lstItem.rowAt(i) as UseFurnitureRender);
  tap(free!.btnAdd, 2);
  tap(owned!.btnAdd);
  tap(other!.btnAdd, 2);
  expect([free, owned, other].map((row) => row!.lblNum.text)).toEqual(['1', '0', '2']);
  // The second tap on the free piece gives the first message, the tap on the owned one the second,
  // with its style and name filled in. The ordinary reward is taken twice without a word.
  expect(said.mock.calls).toEqual([[lanTxt.k_2076], [lanTxt.k_2077, ['海盐', '#8']]]);
});
