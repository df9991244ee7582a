/*
 * Checks that taps around the bottom bar reach the right target: the tabs of a hall, the bar's own
 * buttons, or the sign for a full bag. Before each test a fresh bar is put on the bottom layer,
 * and the tests then open halls and tap through the simulated game, so hit areas and overlaps
 * count as they would for a player.
 */
import type { DisplayObject, List } from '#engine';
import { beforeEach, expect, test, vi } from 'vitest';
import '#battle/skip/SkipBoxView';
import { ComUtil } from '#core/util/ComUtil';
import { EQUIP_CHANGED } from '#core/events';
import { classNamed } from '#core/views/classes';
import type { Component } from '#core/views/Component';
import { LAYER, ui } from '#core/views/UIMgr';
import { observer } from '#pub';
import { useGame } from '#test/game';
import type { TabBar } from '#common/controls/tabs/TabBar';
import { MainBottomView } from './MainBottomView.ts';

const game = useGame(import.meta.dirname, {
  also: ['bag', 'comment', 'forge', 'goddess', 'prayer', 'pvp', 'welfare'],
});
let bar: MainBottomView;
beforeEach(() => {
  game.unlock();
  bar = ui.addTo(MainBottomView, null, LAYER.bottom);
});

type Tab = DisplayObject & { selected: boolean; labelDisplay?: DisplayObject; lblName?: DisplayObject };
/** The tabs of a hall, which has either a bar of tabs or a list of pictures. */
const tabsOf = (hall: object): Tab[] => {
  // The cast covers both kinds of hall; the list is read when there is no `tabBtn`.
  const { tabBtn, listBtn } = hall as { tabBtn?: TabBar; listBtn?: List<unknown> };
  return (tabBtn?.items ?? listBtn!.children) as Tab[];
};

test.each(['PvpMainView', 'GodDessMain', 'WelfareView'] as const)(
  'a tap on the words of a tab in %s selects that tab, also while the bar says that the bag is full',
  (name) => {
    vi.spyOn(ComUtil, 'checkBagFull').mockReturnValue(true);
    // The mock must be in place before this event, which makes the bar look at the bag again.
    observer.post(EQUIP_CHANGED);
    const hall = ui.show<Component>(classNamed(name));
    const selected = tabsOf(hall).map((tab) => {
      game.tap((tab.labelDisplay ?? tab.lblName)!);
      // The tabs are read anew after the tap, and the index of the first selected one is noted.
      return tabsOf(hall).findIndex((other) => other.selected);
    });
    expect(hall.isShown).toBe(true);
    // A hall without tabs would pass the next comparison with two empty lists.
    expect(selected.length).toBeGreaterThan(1);
    expect(selected).toEqual([...selected.keys()]);
  },
);

test("the bar's buttons take the taps on their words but not those above the bar", () => {
  const welfare = ui.show(classNamed('WelfareView'));
  // A point just inside the upper left corner of `boxGod`. The tap goes to the stage, so whatever
  // lies on top there receives it, and the hall must stay open.
  const corner = bar.boxGod.localToGlobal(4, 8);
  bar.stage!.touch.tap(corner.x, corner.y);
  expect(welfare.isShown).toBe(true);
  game.tap(bar.tabBtn.getTabBtn(3)!.labelDisplay!);
  expect(ui.getViewByName('DuanZaoView')?.isShown).toBe(true);
  game.tap(bar.backView);
  // Falsy covers both a view that is gone and one that is merely not shown.
  expect(ui.getViewByName('DuanZaoView')?.isShown).toBeFalsy();
});

test.each(['the main screen', 'the city'])('in %s, the sign over a full bag opens the bag', (where) => {
  if (where === 'the city') ui.show(classNamed('MainCityView'));
  vi.spyOn(ComUtil, 'checkBagFull').mockReturnValue(true);
  observer.post(EQUIP_CHANGED);
  game.tap(bar.boxFull);
  expect(ui.getViewByName('BagView')?.isShown).toBe(true);
});
