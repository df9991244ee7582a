/*
 * Follows the materials for a goddess's next star from the bag through the picker to the payment,
 * and checks the red dots and the star chart beside it. `hold` fixes the bag first, then
 * `openPicker` or the star tab works on it. The picker has two slots, one for her own material and
 * one for tagged ones, and a universal material may serve both, so what one slot takes is missing
 * in the other. Confirming only hands the selection to the star tab; the request goes out from
 * there.
 */
import { observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { countOf, give } from '#host/server/bag';
import { goddessesOf } from '#host/server/goddess';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { STEP_WANTED } from '#common/cells/BaseTouchAddRemoveItem';
import { config } from '#core/tables/config';
import { STATE_AGAIN } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { GodItemResolveView } from '#module/goddessTips/GodItemResolveView';
import { STAR_MATERIALS_CHOSEN } from './events.ts';
import { type GodDessStarLightItemView, GodDessStarLightView } from './GodDessStarLightView.ts';
import { GodDessStarUpSuccessView } from './GodDessStarUpSuccessView.ts';
import { GodDessStarUpView } from './GodDessStarUpView.ts';
import type { GodDessStarView } from './GodDessStarView.ts';
import { GodDessView } from './GodDessView.ts';
import { goddessModel } from './GoddessModel.ts';
import { GODDESS_RED } from './goddessReds.ts';
import { goddessStarModel } from './GoddessStarModel.ts';

const game = useGame(import.meta.dirname, { also: ['comment'] });

// The second star of goddess 1 takes 20 of her shards and 5 rare materials.
const [CARD, SHARD, OTHER_CARD, OTHER_SHARD, RARE] = [3301, 3321, 3302, 3322, 3343];
/**
 * For goddess 1 only `ANY_EPIC` can replace missing materials; the other two have the wrong
 * quality.
 */
const [ANY_RARE, ANY_EPIC, ANY_MYTHIC] = [3353, 3354, 3356];

/**
 * Sets the bag to exactly these counts: a goddess material that isn't named drops to 0. It gives
 * only the difference, which may be negative, so going from 17 shards to 10 gives -7.
 */
function hold(counts: Record<number, number>): void {
  for (const { id } of config.goddessMaterial.list) {
    const change = (counts[id] ?? 0) - countOf(game.player, id);
    if (change) give(game.player, id, change);
  }
  // Lets the client take in the changed bag before a test reads it.
  game.frames(300);
}
/**
 * Opens the picker for goddess 1 with nothing selected. The returned functions read the lists anew
 * at each call, so they stay right after the rows change; `cell` needs an id that is currently
 * listed.
 */
function openPicker(slot = 0) {
  const chosen = vi.fn();
  const view = ui.popup(GodDessStarUpView, { params: [1, slot, []] });
  observer.on(STAR_MATERIALS_CHOSEN, chosen, view);
  const counts = () => [0, 1].map((i) => view.list_topItems.rowAt(i)!.lblCount.text);
  const ids = () => view.list_material.dataProvider!.source.map(({ id }) => id);
  const cell = (id: number) => view.list_material.rowAt(ids().indexOf(id))!;
  return { view, chosen, counts, ids, cell };
}

test('a star is chosen for, paid once, and celebrated; shards of a goddess whom the player lacks go after a question', async () => {
  // The first slot lacks 3 shards. The second gets 1 foreign shard and 2 rare pieces and lacks 2,
  // so 5 of the 9 universal pieces are used and 4 remain.
  hold({ [SHARD]: 17, [RARE]: 2, [OTHER_SHARD]: 1, [ANY_EPIC]: 9 });
  const panel = ui.show(GodDessView, { params: [1], tab: 1 });
  const page = panel.grpContent.children[0] as unknown as GodDessStarView;
  game.tap(page.btn_starUp);
  const picker = ui.getViewByName(GodDessStarUpView)!;
  // One tap fills both slots, and specific materials go in before universal ones.
  game.tap(picker.btn_oneKeyAdd);
  game.tap(picker.btn_levelUp);
  expect([page.list_slots.rowAt(1)!.lblCount.text, page.btn_starUp.showEffect]).toEqual(['5/5', true]);
  game.tap(page.btn_starUp);
  // The request waits for this answer because a shard of a goddess who isn't owned would be spent.
  await game.answer(true);
  // Comparing the whole list also proves that the star is paid only once. Ids and amounts run in
  // parallel, first for her own material, then for the second slot.
  expect(game.sent).toEqual([
    ['c_1408', 1, [SHARD, ANY_EPIC], [17, 3], [OTHER_SHARD, RARE, ANY_EPIC], [1, 2, 2]],
  ]);
  const { lbl_curLevel, lbl_nextLevel, grp_act } = ui.getViewByName(GodDessStarUpSuccessView)!;
  expect([lbl_curLevel.text, lbl_nextLevel.text, grp_act.visible]).toEqual(['36', '52', false]);
  expect([goddessModel.getGoddessByID(1)!.star, countOf(game.player, ANY_EPIC)]).toEqual([2, 4]);
  // The slots are emptied after the payment and already show the need of the following star.
  expect(page.list_slots.rowAt(0)!.lblCount.text).toBe('0/30');
});

// In the second and third cases 3 shards and 3 rare pieces are missing. Six universal pieces cover
// both, while five would do for either slot alone but not for the two together. Whole cards don't
// count until they are split.
test.each([
  ['her own and tagged materials', { [SHARD]: 20, [RARE]: 5 }, true],
  ['one universal material for both slots', { [SHARD]: 17, [RARE]: 2, [ANY_EPIC]: 6 }, true],
  ['a universal material that reaches for one slot only', { [SHARD]: 17, [RARE]: 2, [ANY_EPIC]: 5 }, false],
  ['a universal material below her quality', { [SHARD]: 19, [RARE]: 5, [ANY_RARE]: 9 }, false],
  ['a universal material above her quality', { [SHARD]: 19, [RARE]: 5, [ANY_MYTHIC]: 9 }, false],
  ['whole cards', { [CARD]: 30, [OTHER_CARD]: 9 }, false],
])('with %s', (_, bag, can) => {
  hold(bag);
  expect(goddessStarModel.checkOneGodCanStarUp(1)).toBe(can);
});

test("the selected number is limited by the slot, the bag and the other slot's universal material", () => {
  hold({ [RARE]: 9, [ANY_EPIC]: 2 });
  const { view, counts, cell } = openPicker();
  // With materials in the bag but none selected, the picker stays open and asks for a selection,
  // which is the first toast below.
  game.tap(view.btn_levelUp);
  // The third tap has no effect, since the bag holds only two pieces.
  for (let i = 0; i < 3; i++) game.tap(cell(ANY_EPIC).touchArea);
  game.tap(view.list_topItems.rowAt(1)!);
  // Nothing of this material is selected in the second slot, so a step down must not take from the
  // first. Its label reads 0/0 because both pieces are used there.
  cell(ANY_EPIC).post(STEP_WANTED, -1, true);
  expect([counts(), cell(ANY_EPIC).gridItem.lblCount.text]).toEqual([['2/20', '0/5'], '0/0']);
  // The fifth tap fills the slot and the sixth only brings the second toast. Removing one piece
  // then leaves 4.
  for (let i = 0; i < 6; i++) game.tap(cell(RARE).touchArea);
  game.tap(cell(RARE).img_remove);
  expect([counts(), game.toasts]).toEqual([
    ['2/20', '4/5'],
    ['请先选择升星材料', '该材料已放满'],
  ]);
});

test('when the bag changes, the selected materials that are still in it stay selected', () => {
  hold({ [SHARD]: 17, [ANY_EPIC]: 8 });
  const { view, counts } = openPicker();
  game.tap(view.btn_oneKeyAdd);
  // The slots take 17 shards and 3 universal pieces, then the other 5 universal pieces.
  expect([counts(), view.btn_levelUp.showEffect]).toEqual([['20/20', '5/5'], true]);
  hold({ [SHARD]: 10, [ANY_EPIC]: 6 });
  // The first slot keeps its claim on the universal material: 10 shards and 3 pieces make 13, and
  // the 3 pieces left go to the second.
  expect([counts(), view.btn_levelUp.showEffect]).toEqual([['13/20', '3/5'], false]);
});

test('a material that the bag keeps in several stacks is one row, and all of it counts', () => {
  const small = config.item.list.map((row) => (row.id === ANY_EPIC ? { ...row, stack: 9 } : row));
  // The smaller stack must be in force before the bag is filled. At 9 to a stack, 25 pieces need
  // at least three stacks.
  withTable('item', small);
  hold({ [ANY_EPIC]: 25 });
  const { view, chosen, counts, ids, cell } = openPicker();
  game.tap(view.btn_oneKeyAdd);
  // The lost piece is missing in the second slot, because the first is served before it.
  hold({ [ANY_EPIC]: 24 });
  expect([ids(), counts()]).toEqual([[ANY_EPIC], ['20/20', '4/5']]);
  game.tap(cell(ANY_EPIC).img_remove);
  game.tap(view.btn_levelUp);
  // An unfinished selection can be confirmed too. The removed piece came from the first slot, the
  // one on show, which leaves 19 there and 4 in the second.
  expect(chosen.mock.calls[0]![0]).toMatchObject({ cost1: [ANY_EPIC], num1: [19], num2: [4] });
});

test('a card that can be split puts red dots on the star tab and the slot of a goddess in the team', () => {
  hold({ [CARD]: 1 });
  const panel = ui.show(GodDessView, { params: [1], tab: 1 });
  const page = panel.grpContent.children[0] as unknown as GodDessStarView;
  const dots = () => [
    redMgr.getKeyState(GODDESS_RED.star, 1),
    ...[0, 1].map((slot) => page.list_slots.rowAt(slot)!.img_red.visible),
  ];
  // The card marks the tab and the first slot, where it can be split. The second slot stays
  // unmarked because a whole card doesn't make the star affordable.
  expect(dots()).toEqual([true, true, false]);
  // Goddess 7 takes the place in the team, and goddess 1 loses her dot although the card is still
  // in the bag.
  game.player.send(1470, { configIds: [7, 0, 0] });
  game.frames(300);
  expect(redMgr.getKeyState(GODDESS_RED.star, 1)).toBe(false);
});

test('a whole card is split into shards, which can then be selected', () => {
  hold({ [CARD]: 2 });
  const { ids, cell, counts } = openPicker();
  game.tap(cell(CARD).touchArea);
  const popup = ui.getViewByName(GodItemResolveView)!;
  // One of the two cards is chosen at first, and the popup announces 40 shards for it.
  expect([popup.item_material.lblCount.text, popup.item_target.lblCount.text]).toEqual(['1/2', '40']);
  game.tap(popup.btn_resolve);
  game.frames(300);
  // The new shards are listed before the remaining card but aren't selected by themselves, so both
  // counts stay at 0.
  expect([game.sent, ids(), counts()]).toEqual([
    [['c_1437', '{"id":3301,"count":1}']],
    [SHARD, CARD],
    ['0/20', '0/5'],
  ]);
});

test('without materials the popup says so, and closes with nothing selected', () => {
  hold({});
  // There is no slot 7, so the picker falls back to the first.
  const { view, chosen } = openPicker(7);
  game.tap(view.btn_oneKeyAdd);
  expect([view.group_none.visible, view.list_topItems.selectedIndex, game.toasts]).toEqual([
    true,
    0,
    ['没有可添加的材料'],
  ]);
  // With no materials at all, the same button closes the picker and posts no selection.
  game.tap(view.btn_levelUp);
  expect([view.stage, chosen.mock.calls]).toEqual([null, []]);
});

test('only the next point of the star chart can be lit, and has a red dot while there are enough stars', () => {
  const { group_points } = ui.show(GodDessStarLightView);
  expect(redMgr.getKeyState(GODDESS_RED.light)).toBe(true);
  // The group holds other children too; only the points have an `img_di`.
  const points = group_points.children.filter(
    (child): child is GodDessStarLightItemView => 'img_di' in child,
  );
  // The second point isn't next yet, so the first tap does nothing. Then the first point is lit,
  // and tapping it again has no effect. The last tap reaches the second point in its turn, but it
  // needs 4 stars and there are 2.
  for (const at of [1, 0, 0, 1]) game.tap(points[at]!);
  expect([game.sent, game.toasts]).toEqual([[['c_1447']], ['女神总星级不足 2/4']]);
  expect(points.slice(0, 3).map((point) => point.img_select.visible)).toEqual([false, true, false]);
  game.frames(1000);
  expect(redMgr.getKeyState(GODDESS_RED.light)).toBe(false);
});

test("materials that were spent while the connection was lost aren't selected for the next star", () => {
  hold({ [SHARD]: 90, [RARE]: 30 });
  const panel = ui.show(GodDessView, { params: [1], tab: 1 });
  const page = panel.grpContent.children[0] as unknown as GodDessStarView;
  const { view, counts } = openPicker();
  game.tap(view.btn_oneKeyAdd);
  game.tap(view.btn_levelUp);
  expect(page.list_slots.rowAt(0)!.lblCount.text).toBe('20/20');
  // This second selection is left unconfirmed, so both the star tab and an open picker hold
  // outdated choices when the connection returns.
  const open = openPicker();
  game.tap(open.view.btn_oneKeyAdd);
  // Raises the star on the server alone and leaves the bag as it was. The selections must
  // therefore go because the star changed, not because materials ran out.
  goddessesOf(game.player).get(1)!.star++;
  game.reconnect();
  observer.post(STATE_AGAIN);
  expect([page.list_slots.rowAt(0)!.lblCount.text, counts()[0]]).toEqual(['0/30', '0/30']);
});
