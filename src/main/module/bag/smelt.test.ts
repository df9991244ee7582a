/*
 * Plays smelting through its popups, from the choice of pieces to the message sent and the pieces
 * left in the bag. Each test first sets which of the two unlocks are closed, because that decides
 * whether the button smelts the chosen slots or everything useless. The helpers then empty the
 * slots or open the picker, and the results are read from smeltModel, the views and the simulated
 * server.
 */
import { expect, test } from 'vitest';
import { netSender } from '#pub';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { roleModel } from '#module/role/RoleModel';
import { SmeltEquipsView } from './SmeltEquipsView.ts';
import { SmeltHelperView } from './SmeltHelperView.ts';
import { smeltModel } from './SmeltModel.ts';
import { type SmeltRender, SmeltView } from './SmeltView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

/**
 * The ids given are closed by a level that the player doesn't reach; the rest open at level 1. Id
 * 5 is the one key and 9 the assistant, so lock() opens both.
 */
const lock = (...ids: number[]) =>
  withTable(
    'onetouch',
    [5, 9].map((id) => ({ id, openParam: `LEVEL:${ids.includes(id) ? 99_999 : 1}`, desc: `lock ${id}` })),
  );
const inSlots = () => smeltModel.getSelectEquips().filter((entry) => entry?.select).length;
/** Takes out all pieces that the popup has put into its slots. */
function emptySlots(view: SmeltView): SmeltView {
  // All twelve slots have to be filled beforehand, since a tap on an empty one would open the
  // picker instead.
  for (let i = 0; i < 12; i++) game.tap(view.lstEquip.rowAt(i)!);
  return view;
}
/**
 * The last slot has to be empty, or the tap would take out its piece rather than open the picker.
 * Nothing is confirmed here; that is left to the caller.
 */
function pick(view: SmeltView, ...cells: number[]): SmeltEquipsView {
  game.tap(view.lstEquip.rowAt(11)!);
  game.frames(400);
  const picker = ui.getViewByName(SmeltEquipsView)!;
  for (const cell of cells) game.tap(picker.lstEquip.rowAt(cell)!);
  return picker;
}

test('by hand, only a confirmed choice is smelted, and once', () => {
  lock(5, 9);
  const view = ui.popup(SmeltView);
  expect([view.btnKey.label, view.maxView.maxDesc]).toEqual(['熔炼', 'lock 5']);
  emptySlots(view);
  // Closing the picker without confirming drops the choice, so the button finds empty slots and
  // only gives a message.
  pick(view, 0, 1).close();
  game.tap(view.btnKey);
  expect([game.toasts, game.sent]).toEqual([['请先点击加号，选择要熔炼的装备'], []]);

  // The second tap on cell 1 takes it back, which leaves 0, 2 and 3. The tap on the first slot
  // then removes 0, so just 2 and 3 are sent.
  game.tap(pick(view, 0, 1, 2, 3, 1).btnSure);
  game.tap(view.lstEquip.rowAt(0)!);
  const indexes = [2, 3].map((at) => smeltModel.getCanSelectEquips()[at]!.equip.index);
  // Without an answer the slots keep the same pieces, so the second tap would send them again if
  // nothing held it back.
  game.withhold('c_1176');
  game.tap(view.btnKey);
  game.tap(view.btnKey);
  expect(game.sent).toEqual([['c_1176', indexes]]);
});

test('the worst pieces lie in the slots already, and after them the next ones, but none that was taken out', () => {
  lock(5, 9);
  const view = ui.popup(SmeltView);
  const [spared, ...worst] = smeltModel.getCanSelectEquips().slice(0, 12);
  // Twelve pieces less the spared one make eleven smelted. With 30 candidates 19 would be left,
  // and the spared one among them may not fill a slot.
  const left = smeltModel.getCanSelectEquips().length - worst.length;
  game.tap(view.lstEquip.rowAt(0)!);
  game.tap(view.btnKey);
  expect(game.sent).toEqual([['c_1176', worst.map(({ equip }) => equip.index)]]);
  expect(smeltModel.getCanSelectEquips()).toHaveLength(left);
  expect(inSlots()).toBe(Math.min(12, left - 1));
  expect(smeltModel.getSelectEquips()).not.toContain(spared);
});

test('a choice outlasts a break of the connection, after which the whole bag is told anew', () => {
  lock(5, 9);
  const picker = pick(emptySlots(ui.popup(SmeltView)), 0);
  // New objects with the same content, so the choice survives only if it doesn't depend on the
  // identity of the old ones.
  const equips = equipModel.equips.map((piece) => ({ ...piece }));
  game.player.send(1101, { equips, gridBuyCount: equipModel.gridBuyCount });
  game.tap(picker.lstEquip.rowAt(1)!);
  game.tap(picker.btnSure);
  expect(inSlots()).toBe(2);
});

test('the twelfth pick confirms by itself', () => {
  lock(5, 9);
  const picker = pick(emptySlots(ui.popup(SmeltView)), ...Array.from({ length: 12 }, (_, i) => i));
  // The picker has left the stage although its button was never tapped.
  expect([picker.stage, inSlots()]).toEqual([null, 12]);
});

test('one key takes all that is useless, whatever the slots hold, and spares the rest', () => {
  lock();
  const view = ui.popup(SmeltView);
  const [useless, all, stones] = [
    smeltModel.getCanSelectEquips().length,
    equipModel.getEquipsCount(),
    itemModel.getCountById(1003),
  ];
  game.tap(view.lstEquip.rowAt(0)!);
  game.tap(view.btnKey);
  expect([game.sent, equipModel.getEquipsCount()]).toEqual([[['c_1133']], all - useless]);
  // Guards the test itself: there must be more useless pieces than slots, and some that are
  // spared, or the comparison above would prove little.
  expect([useless > 12, all > useless, itemModel.getCountById(1003) > stones]).toEqual([true, true, true]);
  // The second row, because the first slot was emptied and has nothing to burn. Its piece is still
  // visible during the fade of 500 ms, and 600 ms later it is hidden with its alpha back at 1.
  const { baseItem } = view.lstEquip.rowAt(1) as SmeltRender;
  expect(baseItem.visible).toBe(true);
  game.frames(600);
  expect([baseItem.visible, baseItem.alpha, view.btnKey.showEffect]).toEqual([false, 1, false]);
});

test('one key leaves each clone a piece for every part that the bag could dress', () => {
  lock();
  const clones = [1, 2];
  game.tap(ui.popup(SmeltView).btnKey);
  for (const type of clones) netSender.c_9353(type);
  // Each of the four parts must have a piece on after the clone is dressed from what the smelting
  // left in the bag.
  const dressed = clones.map((type) =>
    [1, 2, 3, 4].filter((pos) => roleModel.getEquipsByType(type)[pos]?.equipId),
  );
  expect(dressed).toEqual(clones.map(() => [1, 2, 3, 4]));
});

test('the assistant begins with green and blue, and smelts those when its time has come', () => {
  lock();
  const view = ui.popup(SmeltView);
  const { select0, select1, select2 } = ui.popup(SmeltHelperView);
  expect([select0, select1, select2].map((box) => box.selected)).toEqual([true, true, false]);
  expect([view.lblOpen.visible, view.lblInfo.text]).toEqual([true, '自动熔炼']);
  game.tap(select0);
  // The interval is in minutes; the extra 100 ms carry the clock safely past its end.
  game.frames(smeltModel.autoInterval * 60_000 + 100);
  const left = smeltModel.getCanSelectEquips().map(({ equip }) => config.equip.get(equip.equipId)!.quality);
  // The first box was unticked, so quality 2 stays. Quality 3 was still ticked and is gone, and 4
  // was never chosen.
  expect(new Set(left)).toEqual(new Set([2, 4]));
});

test('a locked assistant takes no tick', () => {
  lock(9);
  const { select2 } = ui.popup(SmeltHelperView);
  game.tap(select2);
  // The tap gives the hint of the lock as a toast, and neither the box nor the server learns of a
  // choice.
  expect([select2.selected, game.toasts, game.sent]).toEqual([false, ['lock 9'], []]);
});
