/*
 * Checks where flying rewards start and land, and how text paths find the controls they aim at,
 * with the bottom bar as the target. Each test opens its own bar, because the flights look for an
 * open one and do nothing without it. Flying pictures are caught by comparing a layer before and
 * after an action, and `land` lets them arrive.
 */
import { Currency } from '#core/items/currencies';
import { type Container, type DisplayObject, type Img, stepFrame } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { GridItemView } from '#common/cells/GridItemView';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { UIEffectUtil } from '#core/effect/UIEffectUtil';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { LAYER, ui } from '#core/views/UIMgr';
import { MainBottomView } from './MainBottomView.ts';

const game = useGame(import.meta.dirname);
let bar: MainBottomView;

beforeEach(() => {
  bar = ui.addTo(MainBottomView, null, LAYER.bottom);
});
afterEach(() => bar.close());

const middleOf = (display: DisplayObject) => display.localToGlobal(display.width / 2, display.height / 2);
const placeOf = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)];

/** The pictures that `action` adds to the layer. */
function thrown(layer: Container, action: () => void): Img[] {
  // A copy is needed, as the layer's own list of children may change during the action.
  const before = [...layer.children];
  action();
  return layer.children.filter((child) => !before.includes(child)) as Img[];
}
async function land(): Promise<void> {
  game.frames(3000);
  // Lets promise callbacks run after the flight, before one more frame is drawn.
  await Promise.resolve();
  stepFrame();
}

test('gains fly from their cells to the bag, also when the cells have gone', async () => {
  const cell = Object.assign(ui.mainLayer.addChild(new GridItemView()), { x: 200, y: 300 });
  cell.setData(Currency.gold);
  const empty = new GridItemView();
  // A cell and a bare item id both give a flyer, while the cell without an item gives none.
  const flyers = thrown(ui.tipLayer, () => ItemFlyTo.play([cell, empty, Currency.diamond]));
  expect(flyers.map(({ source }) => source)).toEqual([
    cell.imgIcon.source,
    ResNameUtil.getItemIconById(Currency.diamond),
  ]);
  expect(placeOf(flyers[0]!)).toEqual(placeOf(middleOf(cell)));
  // Removed in mid-flight, which must not disturb the flyer that started from it.
  cell.removeSelf();
  await land();
  const bag = placeOf(middleOf(bar.tabBtn.getTabBtn(1)!));
  expect(flyers.map((flyer) => [placeOf(flyer), flyer.stage])).toEqual([
    [bag, null],
    [bag, null],
  ]);
  bar.close();
  expect(thrown(ui.tipLayer, () => ItemFlyTo.play([Currency.gold]))).toEqual([]);
});

test('experience flies to the end of what the bar has filled', async () => {
  const { barExp } = bar;
  const done = vi.fn();
  stepFrame();
  barExp.setExp(1, 2);
  const [orb] = thrown(ui.bottomLayer, () => UIEffectUtil.playExp(done));
  expect(done).not.toHaveBeenCalled();
  await land();
  // One of two fills half the bar, so the end of the filling is its middle.
  expect(Math.abs(orb!.x - middleOf(barExp).x)).toBeLessThan(10);
  expect(done).toHaveBeenCalledOnce();
});

test('a path leads through members, names and places to a control of an open view', () => {
  const find = (rest: string) => FindUIPathUtil.getDisplayObjectByPath(`zev.MainBottomView:${rest}`);
  expect(find('boxGod')).toBe(bar.boxGod);
  // Names count from one and bare places from zero, so TabItem5 is tab 4.
  expect(find('tabBtn:TabItem5')).toBe(bar.tabBtn.getTabBtn(4));
  expect(find('tabBtn:1')).toBe(bar.tabBtn.getTabBtn(1));
  // An unknown name, a member that is no control and a place out of range find nothing and don't
  // throw.
  expect(['tabBtn:TabItem9:0', 'width', 'tabBtn:99'].filter((rest) => find(rest))).toEqual([]);
  bar.close();
  expect(find('boxGod')).toBeUndefined();
});
