/*
 * Checks the page of books in a game with the 'late' profile: the order in which books open, the
 * progress texts, and the jump from an unfinished task. The tests tap rows and buttons, then
 * compare toasts, sent messages and views. Those about single tasks go through `rowOfTask`, which
 * swaps the task table for one row.
 */
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { DEED_RED } from './DeedBookModel.ts';
import { DeedBookSucView } from './DeedBookSucView.ts';
import { DeedBookView } from './DeedBookView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

test('a book opens only when the last claim has activated the one before it', () => {
  const { list, list_btn, txt_act, img_yjh } = ui.popup(DeedBookView);
  const diamonds = itemModel.getCountById(1);
  // Opening the page has already sent c_7402; without this, the empty list expected after the
  // refused tap would fail.
  game.sent.length = 0;
  game.tap(list_btn.rowAt(2)!);
  expect([game.toasts, list_btn.selectedIndex, game.sent]).toEqual([['需要守护之书激活完成开启'], 1, []]);
  // 3 is the id of the book behind the refused tab, as the last c_7402 of this test shows.
  expect([redMgr.getKeyState(DEED_RED), redMgr.getKeyState(DEED_RED, 3)]).toEqual([true, false]);
  game.tap(list.rowAt(0)!.btnBuy);
  expect([txt_act.text, ui.getViewByName(DeedBookSucView)?.stage]).toEqual([
    '完成并领取所有任务可激活(4/5)',
    undefined,
  ]);
  game.tap(list.rowAt(0)!.btnBuy);
  // The second claim makes it 5 of 5. The 80 is the gain of both claims, since the count was taken
  // before the first.
  expect([txt_act.visible, img_yjh.visible, itemModel.getCountById(1) - diamonds]).toEqual([false, true, 80]);
  const announcement = ui.getViewByName(DeedBookSucView)!;
  expect(announcement.txt_prop.text).toBe('防御加成永久提高4%');
  announcement.close();
  game.tap(list_btn.rowAt(2)!);
  expect(game.sent.at(-1)).toEqual(['c_7402', 3]);
});

/** The page of a book with one task that isn't done. */
function rowOfTask(task: { taskType: number; param: number; moduleID?: string }, progress: number) {
  // `task` is spread last, so it wins over the copied row, which fills the remaining fields.
  withTable('deedBook', [{ ...config.deedBook.list[0]!, id: 1, taskTxt: '', ...task }]);
  game.player.send(7403, { tasks: [{ id: 1, state: 0, progress }] });
  return ui.popup(DeedBookView).list.rowAt(0)!;
}

// Kind 1 caps the progress at the target, so 12 of 10 reads 10/10. Kind 3 reads whole thousands as
// ranks: 2050 is rank two, while 45 is still a level.
test.each([
  [1, 10, 12, '(10/10)'],
  [3, 3000, 2050, '(二阶/三阶)'],
  [3, 1000, 45, '(45级/一阶)'],
])('a task of kind %i and target %i shows %i as %s', (taskType, param, progress, text) => {
  expect(rowOfTask({ taskType, param }, progress).txt_name.text).toBe(text);
});

test('a task that is not done jumps with its parameter, and claims nothing', () => {
  const jumps: unknown[] = [];
  linkModel.register(99_999, { fun: (...params) => jumps.push(params) });
  game.tap(rowOfTask({ taskType: 1, param: 10, moduleID: '99999:3' }, 9).btnBuy);
  // The filter is needed because opening the page sends c_7402 as well.
  expect([jumps, game.sent.filter(([name]) => name === 'c_7404')]).toEqual([[[3]], []]);
});
