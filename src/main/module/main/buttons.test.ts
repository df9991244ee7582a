/*
 * Tests how the main screen orders, folds, times and decorates its entry buttons. A real
 * `MainView` is opened for each test and emptied; `add` then posts the same event that features
 * use, and the tests read the result back through `shown`, `getMainBtn` and `cityModel`. Taps on
 * added buttons are collected in `tapped`. Ids in `added` are taken off again afterwards, because
 * registered buttons outlive the view.
 */
import { Module } from '#core/jumps/modules';
import { type DisplayObject, Group } from '#engine';
import { FunctionVO, observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '#battle/anger/AngryBarView';
import { useGame } from '#test/game';
import { CONDITIONS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { buttonRedKeys } from '#core/jumps/moduleLinks';
import { LAYER, ui } from '#core/views/UIMgr';
import {
  BUTTON_ADD,
  BUTTON_REMOVE,
  BUTTON_TIME,
  BUTTONS_CHANGED,
  buttonTraits,
  type TmInfo,
} from '#core/mainScreen/buttons';
import { addColumnEntry } from '#core/mainScreen/columnEntries';
import { cityModel } from './CityModel.ts';
import { MainMoreBtnView } from './MainMoreBtnView.ts';
import { MainView } from './MainView.ts';

const game = useGame(import.meta.dirname);
const tapped: number[] = [];
const added = new Set<number>();
let view: MainView;

beforeEach(() => {
  view = ui.addTo(MainView, null, LAYER.main);
  // Features add their buttons a frame later. The top area is to have only what a test puts there.
  game.frames(100);
  // Folded buttons have to go as well, or they would move up into the places that become free. The
  // spread copies both lists first, so removing buttons does not disturb the loop.
  for (const id of [...shown(), ...cityModel.getMainMoreIds().map(({ moduleId }) => moduleId)])
    observer.post(BUTTON_REMOVE, id);
});
afterEach(() => {
  for (const id of added) observer.post(BUTTON_REMOVE, id);
  added.clear();
  tapped.length = 0;
  view.close();
});

/** A feature puts its button on the screen. */
function add(id: number, areaList: number, tm: Partial<TmInfo> = {}, areaType = 1): void {
  // A set, so an id that a test adds twice is removed once afterwards. The name is the id as text,
  // which lets a test recognise the label.
  added.add(id);
  const clkCallBack = new FunctionVO(() => tapped.push(id));
  observer.post(BUTTON_ADD, id, { id, name: `${id}`, areaType, areaList }, { tm: 0, clkCallBack, ...tm });
}
const shown = () => view.boxBtn.getModuleIds();
const ids = (from: number, count: number) => Array.from({ length: count }, (_, i) => from + i);

// Two rows of seven hold 14 buttons. With 15, the first 13 stay, "more" takes the last place, and
// 5013 and 5014 fold behind it.
test.each([
  [14, ids(5000, 14), []],
  [15, [...ids(5000, 13), Module.more], [5013, 5014]],
])('%i buttons at the top', (count, seen, folded) => {
  for (const id of ids(5000, count)) add(id, id);
  expect([shown(), cityModel.getMainMoreIds().map(({ moduleId }) => moduleId)]).toEqual([seen, folded]);
  const places = shown()
    .map((id) => view.getMainBtn(id, 1)!)
    .map(({ x, y }) => `${x},${y}`);
  // Two buttons on the same spot would make the set smaller than the list.
  expect(new Set(places).size).toBe(seen.length);
  if (!folded.length) return;
  game.tap(view.getMainBtn(Module.more, 1)!);
  // Row 1 is the second folded button, 5014. Its tap must run the callback and also close the
  // list.
  game.tap(ui.getViewByName(MainMoreBtnView)!.lstBtn.rowAt(1)!);
  expect([tapped, ui.getViewByName(MainMoreBtnView)!.stage]).toEqual([[5014], null]);
});

/**
 * The entry stays registered for the whole run, so it leads to 0, which is no button's id here,
 * except while the next test changes it.
 */
const ledTo = vi.fn(() => 0);
addColumnEntry({ name: 'other way', view: MainMoreBtnView, shows: () => false, moduleId: ledTo });

test('a module to which the column at the right leads has no second button at the top', () => {
  for (const id of [5000, 5001]) add(id, id);
  ledTo.mockReturnValue(5000);
  observer.post(BUTTONS_CHANGED);
  game.frames(3000);
  expect(shown()).toEqual([5001]);
  ledTo.mockReturnValue(0);
});

test('"more" has a dot while a button behind it has one', () => {
  const [module, key] = [5014, 99_001];
  let isRed = true;
  Object.assign(buttonRedKeys, { [module]: key });
  redMgr.bindCheck(key, [], () => isRed);
  for (const id of ids(5000, 15)) add(id, id);
  // `RED_KEY` is on the button while it has a dot; the cast is needed because the button's type
  // does not declare it.
  const hasDot = () => !!(view.getMainBtn(Module.more, 1) as { RED_KEY?: unknown }).RED_KEY;
  expect(hasDot()).toBe(true);
  isRed = false;
  // The check was bound without events, so changing `isRed` does nothing until the key is reset.
  redMgr.resetRed(key);
  expect(hasDot()).toBe(false);
});

test('counting buttons come after the others, and those of large ids last', () => {
  // 10006 has the smallest `areaList` but ends up last because of its id. 5002 has a smaller one
  // than 5000 and 5001, yet its countdown puts it behind them.
  add(10006, 1);
  add(5002, 2, { tm: 60 });
  add(5001, 3);
  add(5000, 3);
  expect(shown()).toEqual([5001, 5000, 5002, 10006]);
});

test('a countdown goes on while its button is elsewhere, and a new one may wait', () => {
  for (const id of ids(5000, 14)) add(id, id);
  // The fifteenth button, and a counting one, so it folds into row 1 of the list while its time
  // runs.
  add(5020, 99, { tm: 100 });
  game.frames(40_000);
  game.tap(view.getMainBtn(Module.more, 1)!);
  const { lstBtn } = ui.getViewByName(MainMoreBtnView)!;
  expect(lstBtn.rowAt(1)!.lblTm.text).toBe('59秒');
  ui.closeAllPopup();

  // Area type 2 is the left column. Without time the label stays hidden, and after `BUTTON_TIME`
  // it appears once frames have passed: 30 s less 2.1 s shows as 27.
  add(5021, 1, { tm: 0 }, 2);
  const label = view.getMainBtn(5021, 2)!.lblTm;
  observer.post(BUTTON_TIME, 5021, { tm: 30, clkCallBack: new FunctionVO(() => {}) });
  expect(label.visible).toBe(false);
  game.frames(2100);
  expect([label.visible, label.text]).toEqual([true, '27秒']);
});

test("the words below a button open its module once; a tap on its bubble is the bubble's alone", () => {
  const bubble = Object.assign(new Group(), { width: 40, height: 40 });
  const bubbleTapped = vi.fn();
  bubble.clk(bubbleTapped);
  // Traits are not removed after a test, so the ids 5101 to 5103 each belong to a single test.
  buttonTraits.add(5103, { tip: () => bubble });
  add(5103, 1, { endStr: '可领取' });
  game.tap(view.getMainBtn(5103, 1)!.lblTm);
  expect(tapped).toEqual([5103]);
  game.tap(bubble);
  expect({ opened: tapped, bubble: bubbleTapped.mock.calls.length }).toEqual({ opened: [5103], bubble: 1 });
});

test('the first row of a module counts, and what was taken off stays off', () => {
  add(5000, 1);
  // A second row for the same id must not replace the name given first.
  observer.post(BUTTON_ADD, 5000, { id: 5000, name: 'other', areaType: 1 });
  expect(view.getMainBtn(5000, 1)!.lblName.text).toBe('5000');
  observer.post(BUTTON_REMOVE, 5000);
  // Neither a change of conditions nor a new time may bring a button onto the screen.
  observer.post(CONDITIONS_CHANGED);
  // Module 184 has a row in the table of modules.
  observer.post(BUTTON_TIME, 184, { tm: 30 });
  expect(shown()).toEqual([]);
  // Module 36 is in the table of modules, but not in this build: its button would do nothing.
  expect(cityModel.registered.map(({ moduleId }) => moduleId)).not.toContain(36);
});

test('a button whose effect is its picture has no icon, and its dot lies on the effect', () => {
  const key = 99_002;
  Object.assign(buttonRedKeys, { 5102: key });
  redMgr.bindCheck(key, [], () => true);
  buttonTraits.add(5102, { effect: 'sc_btn', icon: () => '', redAt: { x: 5, y: -30 } });
  add(5102, 1);
  const [place] = view.boxBtn.eftLayer.children as (DisplayObject & { RED_KEY?: DisplayObject })[];
  expect(view.getMainBtn(5102, 1)!.imgIcon.source).toBeFalsy();
  // Without the offset `redAt`, 42 and 6 become 37 and 36; 37 is half the button's width of 74.
  expect(place!.RED_KEY).toMatchObject({ x: 42, y: 6 });
});

test('an effect lies over the buttons, moves with its own and leaves with it', () => {
  const { boxBtn } = view;
  const places = () => boxBtn.eftLayer.children.map(({ x }) => x);
  buttonTraits.add(5101, { effect: 'main_btn1' });
  add(5101, 2);
  const before = places();
  // Its smaller `areaList` puts 5100 in front, which pushes 5101 and its effect one place on.
  add(5100, 1);
  expect(places()).not.toEqual(before);
  expect(places()).toEqual([view.getMainBtn(5101, 1)!.x]);
  // The last child is drawn on top, so the layer of effects must stay behind every button in the
  // list of children.
  expect(boxBtn.children.at(-1)).toBe(boxBtn.eftLayer);
  observer.post(BUTTON_REMOVE, 5101);
  expect(places()).toEqual([]);
});
