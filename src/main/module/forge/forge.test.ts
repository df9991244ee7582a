/*
 * Checks the forge from its pages down to the requests they send: levels of strengthening and of
 * souls, the masters who reward their totals, gems in their slots, red dots, and jumps from
 * elsewhere. Most tests show a page, tap its button, and compare the last request with the model
 * and with the items left in the bag. Others first send a server message, which puts the client's
 * model into the needed state without any taps. `forge`, `be` and `selected` are the shorthands
 * for building records, sending levels and reading the selection.
 */
import { expect, test, vi } from 'vitest';
import type { ForgeInfo } from '#protocol/forge';
import { give } from '#host/server/bag';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { conditionValue } from '#core/conditions/conditionValues';
import { config } from '#core/tables/config';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { BottomBar } from '#common/controls/tabs/BottomBar';
import { linkModel } from '#core/jumps/LinkModel';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { duanZaoModel } from './DuanZaoModel.ts';
import { DuanZaoView } from './DuanZaoView.ts';
import { GemInlayView } from './GemInlayView.ts';
import { GemMasterView } from './GemMasterView.ts';
import { SOUL, STRENGTHEN } from './lines.ts';
import { SoulInjectView, StrengEquipView } from './StrengEquipView.ts';

const game = useGame(import.meta.dirname, { also: ['legend'] });

const STONE = 1003;
/**
 * A record for one part, without soul levels and gems. `more` is spread last, so it can replace
 * any of these defaults.
 */
const forge = (pos: number, strengthenLevel: number, more: Partial<ForgeInfo> = {}): ForgeInfo => ({
  pos,
  strengthenLevel,
  soulInjectLevel: 0,
  gems: [],
  ...more,
});
/** Lets the server send these levels, the first one for part 1. */
const be = (...levels: number[]) =>
  game.player.send(1152, { forges: levels.map((level, i) => forge(i + 1, level)) });
/**
 * Returns a list and not a single number, so a test also fails when two cells are marked at once
 * or none is.
 */
const selected = (view: StrengEquipView) =>
  [1, 2, 3, 4, 5, 6, 7, 8].filter((pos) => view.cellOf(pos).boxSelect.visible);

test.each([
  [3, [2, 60], 'LegendView'],
  [94, [], 'RefineEquipView'],
])(
  'a jump to module %i with %j opens the forge on its page, with all six tabs in sight',
  (moduleId, params, page) => {
    game.unlock();
    linkModel.doLinkTo(moduleId, false, params);
    const { stackView, tabBtn } = ui.getViewByName(DuanZaoView)!;
    expect(stackView.children.map((child) => child.constructor.name)).toEqual([page]);
    expect(tabBtn.getTabBarWidth()).toBeLessThan(BottomBar.MAXWIDTH);
  },
);

test('the weakest part is strengthened for its price, and the hero grows stronger', () => {
  userModel.level = 50;
  const view = ui.show(StrengEquipView);
  // Stones and power must be read before the tap, because the answer has already been applied when
  // `tap` returns.
  const stones = itemModel.getCountById(STONE);
  const power = userModel.combat;
  expect([selected(view), view.costItem.count, view.btn_oper.label]).toEqual([[5], 10, '强化']);
  // The next level takes the place of the present one.
  expect(view.lstProp.rowAt(2)!.data).toMatchObject({ value: 3110, nextValue: 3290 });
  game.tap(view.btn_oper);
  // The arguments are the type of the line, the part, and a flag that is 0 for a single level and
  // 1 for eight levels at once.
  expect(game.sent.at(-1)).toEqual(['c_1151', 1, 5, 0]);
  // Part 5 has gone up to level 6, so the turn passes to part 6 and the selection follows.
  expect([duanZaoModel.getLevel(STRENGTHEN, 5), selected(view)]).toEqual([6, [6]]);
  expect(stones - itemModel.getCountById(STONE)).toBe(10);
  expect(userModel.combat).toBeGreaterThan(power);

  // A second tap before the answer doesn't pay again.
  game.withhold('c_1151');
  for (let i = 0; i < 2; i++) game.tap(view.btn_oper);
  // One of these two requests is the answered one from above, so the two taps without an answer
  // sent just one.
  expect(game.sent.filter(([name]) => name === 'c_1151')).toHaveLength(2);
});

test.each([
  ['equal levels: the first part', [3, 3, 3, 3, 3, 3, 3, 3], 1],
  ['the lowest level', [5, 4, 3, 4, 5, 3, 4, 4], 3],
])('whose turn it is: %s', (_, levels, pos) => {
  // When several parts share the lowest level, the smallest number wins: in the second case level
  // 3 stands at parts 3 and 6, and part 3 is next.
  be(...levels);
  expect(duanZaoModel.getNextPos(STRENGTHEN)).toBe(pos);
});

test('parts without a record are passed over; without any, the first level of part 1 is priced', () => {
  const known: ForgeInfo[] = [];
  // The mock looks into `known` at each call, so a record that is added later counts from then on.
  vi.spyOn(duanZaoModel, 'getForgeByPos').mockImplementation((pos) => known[pos - 1]);
  const next = duanZaoModel.getNextPos(STRENGTHEN);
  expect([next, duanZaoModel.getStepCost(STRENGTHEN, next)]).toEqual([1, [{ key: STONE, value: 5 }]]);
  known[2] = forge(3, 4);
  // Parts 1 and 2 still have no record. If a missing record counted as level 0, part 1 would come
  // before part 3 with its level 4.
  expect(duanZaoModel.getNextPos(STRENGTHEN)).toBe(3);
});

test.each([
  ['strengthening', StrengEquipView],
  ['refining', SoulInjectView],
])('one tap for eight levels of %s takes what the button shows', (_, page) => {
  const view = ui.show(page);
  // The price comes from the page itself, so the same test serves both lines, whatever item and
  // amount each of them asks for.
  const [{ key, value }] = view['cost'] as [{ key: number; value: number }];
  const before = itemModel.getCountById(key);
  expect(view.costItem.count).toBe(value);
  game.tap(view.btn_oper);
  // An empty object in `toMatchObject` demands nothing of the type and the part; only the last
  // argument, the flag for eight levels, is compared.
  expect(game.sent.at(-1)).toMatchObject(['c_1151', {}, {}, 1]);
  expect(before - itemModel.getCountById(key)).toBe(value);
});

test('a master who is reached comes before the next level', () => {
  // Seven parts at 10 and one at 9 make 79, one short of the 80 that the master requires, so the
  // button still offers levels.
  be(10, 10, 10, 10, 10, 10, 10, 9);
  const view = ui.show(StrengEquipView);
  expect([view.btn_oper.label, view.costItem.visible]).toEqual(['一键强化', true]);
  // The levels above were only sent: the server keeps its own, so it takes several taps to reach the master.
  for (let i = 0; i < 5; i++) game.tap(view.btn_oper);
  expect([duanZaoModel.getTotal(STRENGTHEN), view.btn_oper.label]).toEqual([80, '突破']);
  // The master's step shows no price, yet the check for something to do still has to report true.
  expect([view.costItem.visible, duanZaoModel.checkStrengEquip()]).toEqual([false, true]);
  game.tap(view.btn_oper);
  expect(game.sent.at(-1)).toEqual(['c_1153', 1, 0]);
  // Once the step is taken, the model names the row of the master's level 2, and the button goes
  // back to levels.
  expect([duanZaoModel.getStrengMasterCfgByType(1)!.score, view.btn_oper.label]).toEqual([2, '一键强化']);
});

test('a master tells what he waits for, and at the top has nothing to ask', () => {
  const view = ui.popup(GemMasterView, { params: [1] });
  game.tap(view.btnUp);
  expect(game.toasts).toEqual(['装备强化总等级需达到80']);
  // Level 10 is the top of this master, so the button gives way to the view for the maximum.
  game.player.send(1154, { masters: [{ type: 1, level: 10 }] });
  expect([view.btnUp.visible, view.maxView.visible, view.lblLv.text]).toEqual([false, true, '10阶']);
});

test.each([
  ['coins', 2, []],
  ['the stone that strengthens', STONE, [48, 50]],
])('the dots of levels are checked again only for what levels cost: %s', (_, id, keys) => {
  const checked: number[] = [];
  // Other dots may be checked in the same frames, so only the two keys that belong to levels are
  // noted.
  const note = (key: number) => void ([48, 50].includes(key) && checked.push(key));
  // Checks that are still pending run out here, before the listener is added; otherwise they could
  // be counted as results of the gift.
  game.frames(500);
  redMgr.on(RED_CHECKED, note, game);
  give(game.player, id, 1);
  // The checks do not run within `give`, so frames have to pass before the noted keys are
  // compared.
  game.frames(500);
  redMgr.off(RED_CHECKED, note, game);
  expect(checked).toEqual(keys);
});

test('souls have levels of their own, which conditions count', () => {
  const view = ui.show(SoulInjectView);
  expect([selected(view), conditionValue('INJECTLEVEL')]).toEqual([[3], 10]);
  expect(view.masterView.lblName.text + view.masterView.lblLevel.text).toBe('精炼大师(10/8)');
  game.tap(view.btn_oper);
  // Both levels of part 3 are read, to show that the tap raised the soul level and that
  // strengthening keeps a separate count.
  expect([duanZaoModel.getLevel(SOUL, 3), duanZaoModel.getLevel(STRENGTHEN, 3)]).toEqual([2, 6]);
});

test('the amplifier raises the other gems of its part alone, rounded down for each value', () => {
  const gem = (type: number, level: number) =>
    config.gemStone.list.find((row) => row.type === type && row.level === level)!;
  const gems = [gem(4, 1), gem(5, 5)].map(({ id, type }) => ({ type: type!, gemId: id }));
  // Part 1 gets the gem and the amplifier, part 2 the same gem alone, so the second part shows the
  // value without a rise.
  game.player.send(1152, { forges: [forge(1, 0, { gems }), forge(2, 0, { gems: gems.slice(0, 1) })] });
  const value = (pos: number, type: number) => duanZaoModel.getGemProps(pos, type)[0]!.value;
  // 15% of 24 are 3.6.
  expect([value(1, 4), value(2, 4), value(1, 5)]).toEqual([27, 24, 100]);
  // The levels of gems are summed over the parts: 1 + 5 in part 1 and 1 in part 2 make 7.
  expect(conditionValue('GEMLEVEL')).toBe(7);
});

test('of gems without a type only amplifiers fit the last slot, and do not raise themselves', () => {
  const { id } = duanZaoModel.getStoredGems(5)[0]!;
  game.player.send(1152, { forges: [forge(1, 0, { gems: [{ type: 5, gemId: id }] })] });
  // Taken while the table still has its types, as the measure for the last line, where the types
  // are gone.
  const own = duanZaoModel.getGemProps(1, 5);
  withTable(
    'gemStone',
    config.gemStone.list.map((row) => ({ ...row, type: undefined })),
  );
  // A set with one member proves that all gems offered for a slot agree; a mixture would give two
  // members.
  const amplifies = (type: number) =>
    new Set(duanZaoModel.getStoredGems(type).map(({ addProp }) => !!addProp));
  expect([amplifies(4), amplifies(5)]).toEqual([new Set([false]), new Set([true])]);
  expect(duanZaoModel.getGemProps(1, 5)).toEqual(own);
});

test('after the last of the best gems is inlaid, a second tap does not swap in a worse one', () => {
  const best = duanZaoModel.getStoredGems(2)[0]!;
  // With a count of 0 the best gem leaves the store, and the next message puts it into the slot,
  // as if it had just been inlaid.
  game.player.send(1156, { gems: [{ id: best.id, count: 0 }] });
  game.player.send(1152, { forges: [forge(1, 0, { gems: [{ type: 2, gemId: best.id }] })] });
  const view = ui.show(GemInlayView);
  game.tap(view.lstSlot.rowAt(1)!);
  // Worse gems are still listed, so the button is disabled because none of them improves the slot
  // and not because the list is empty.
  expect([view.lstGem.itemCount > 1, view.btnPut.enabled]).toEqual([true, false]);
});

test('the tapped gem stays chosen when other things arrive', () => {
  const view = ui.show(GemInlayView);
  const worst = view.lstGem.itemCount - 1;
  game.tap(view.lstGem.rowAt(worst)!);
  game.player.send(1102, { equips: [] });
  // The first value guards the test: in a list that is too short, the chosen row could equal a
  // default selection by chance.
  expect([worst > 1, view.lstGem.selectedIndex]).toEqual([true, worst]);
});

test('a gem goes from the store into its slot and back, and counts for its part', () => {
  const view = ui.show(GemInlayView);
  const score = () => equipModel.getMyEquipScoreByPos(equipModel.myEquips[2], true);
  game.tap(view.lstEquip.rowAt(1)!);
  // Rows count from 0, so row 1 of the equipment is part 2 and row 2 of the slots is type 3, as
  // the request below confirms.
  game.tap(view.lstSlot.rowAt(2)!);
  const { id } = view.lstGem.selectedItem!.gem;
  const [count, before] = [itemModel.getCountById(id), score()];
  game.tap(view.btnPut);
  expect(game.sent.at(-1)).toEqual(['c_1155', 2, 3, id]);
  expect([duanZaoModel.getGemInfoByPosAndType(2, 3)!.id, itemModel.getCountById(id)]).toEqual([
    id,
    count - 1,
  ]);
  expect(score()).toBeGreaterThan(before);
  game.tap(view.btnTake);
  // Taking the gem out must restore both the count and the score exactly, so nothing is lost on
  // the way.
  expect([itemModel.getCountById(id), score()]).toEqual([count, before]);
});
