/*
 * Runs the scripture views and their model against a simulated server player: taps and netSender
 * calls go out as requests, the answers update the models, and the assertions read the views, the
 * bag and the model. Before each test the bag is set to fixed counts, on which many expected
 * numbers rest. Slots 1 and 2 already hold books at the start, while slot 7 is open and empty.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FIRST_BOOK } from '#host/content/scripture';
import { countOf, give } from '#host/server/bag';
import { attributesOf } from '#host/server/player';
import { useGame } from '#test/game';
import { redsOf } from '#test/reds';
import { withTable } from '#test/tables';
import { netSender } from '#pub';
import { Currency } from '#core/items/currencies';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { MERITS } from '#module/nobility/tables';
import { ScripturesComposeView } from './ScripturesComposeView.ts';
import { ScripturesInfoView } from './ScripturesInfoView.ts';
import { ScripturesLearnView } from './ScripturesLearnView.ts';
import { scripturesModel } from './ScripturesModel.ts';
import { ScripturesView } from './ScripturesView.ts';
import { bookRow, SCRIPTURE_RED, skillOfBook } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['nobility'] });
beforeEach(() => {
  game.unlock();
  // The position in the list is the offset from FIRST_BOOK. Giving the difference brings each
  // count to the exact number, whatever the profile holds: with 8 copies of the first book, 6 - 8
  // gives -2.
  [6, 3, 4, 2, 3, 0, 1, 0, 0, 0, 0, 0].forEach((count, i) =>
    give(game.player, FIRST_BOOK + i, count - countOf(game.player, FIRST_BOOK + i)),
  );
  game.sent.length = 0;
});

const HIGH_BOOK = FIRST_BOOK + 6;
function openPage(): ScripturesView {
  const page = ui.show(ScripturesView);
  game.frames(1000);
  return page;
}

test('a slot that the peerage has opened offers the books that are not learned yet, the best first', () => {
  game.tap(openPage().item7);
  const { lstItem, btnLearn } = ui.getViewByName(ScripturesLearnView)!;
  // The bag has six kinds of books, offsets 0 to 4 and 6, so 4 means that the two already learned
  // are left out.
  expect(lstItem.itemCount).toBe(4);
  // No row is tapped first, so the button must learn the preselected book.
  game.tap(btnLearn);
  expect(scripturesModel.scriptures[7]!.info).toMatchObject({ index: 7, itemId: HIGH_BOOK, level: 1 });
  expect(scripturesModel.checkHighEquipByPos(1)).toBe(false);
});

test('a locked slot names its rank and leaves the selection', () => {
  const page = openPage();
  game.tap(page.item8);
  expect(game.toasts).toEqual(['大公爵位解锁该槽位']);
  expect([page.item1.imgSelect.visible, page.item8.imgSelect.visible]).toEqual([true, false]);
});

test('removing returns the books of all levels, as the question says', async () => {
  const page = openPage();
  const held = itemModel.getCountById(FIRST_BOOK);
  const { combat } = userModel;
  game.tap(page.btnUp);
  expect(itemModel.getCountById(FIRST_BOOK)).toBe(held - 2);
  expect(userModel.combat).toBeGreaterThan(combat);
  game.tap(page.btnRemove);
  expect(await game.answer(true)).toMatch(/更好的圣典.*铁壁圣典x4/);
  // Two books paid for the level just bought and two for what came before, so four return: 6, then
  // 4, then 8.
  expect(itemModel.getCountById(FIRST_BOOK)).toBe(held + 2);
  expect(page.lblName.text).toBe('未学习');
});

test('a slot above the present peerage asks for no better book: without its book it is locked', () => {
  netSender.c_1706(7, FIRST_BOOK + 3);
  expect(scripturesModel.checkHighEquipByPos(7)).toBe(true);
  // Without merits the rank falls below the one that slot 7 needs. The better book is still in the
  // bag, so only the lock can turn the answer to false.
  give(game.player, MERITS, -countOf(game.player, MERITS));
  expect(scripturesModel.checkHighEquipByPos(7)).toBe(false);
});

test('a book changes the damage by as much as its text says', () => {
  const { itemId, level } = scripturesModel.scriptures[2]!.info!;
  const [, percent] = /造成的伤害提高.*>(\d+)%/.exec(skillOfBook(itemId, level)!.desc!)!;
  const before = attributesOf(game.player);
  netSender.c_1707(2);
  const after = attributesOf(game.player);
  // The attributes count in hundredths of a percent, so a text of 5% asks for a drop of 500 in
  // both.
  expect({
    againstMonsters: before.pvedmg - after.pvedmg,
    againstPlayers: before.pvpdmg - after.pvpdmg,
  }).toEqual({ againstMonsters: Number(percent) * 100, againstPlayers: Number(percent) * 100 });
});

test('a book at its highest level can only be removed', () => {
  const page = openPage();
  game.tap(page.item2);
  expect([page.btnUp.visible, page.costItem.visible, page.lblMax.text]).toEqual([
    false,
    false,
    '已达最大等级',
  ]);
});

test('a level that costs a currency follows the purse: its dot, and the glow of the button', () => {
  const { itemId, level } = scripturesModel.scriptures[1]!.info!;
  const next = { ...skillOfBook(itemId, level + 1)!, cost: [{ key: Currency.diamond, value: 100 }] };
  withTable('passiveskill', [next]);
  const { btnUp } = openPage();
  const reds = redsOf(scripturesModel);
  // A better book in the bag would light the dot too, so that cause is switched off and the cost
  // of 100 decides.
  vi.spyOn(scripturesModel, 'checkHighEquipByPos').mockReturnValue(false);
  const marks = (diamonds: number) => {
    game.hold(Currency.diamond, diamonds);
    game.frames(300);
    return { dot: reds.getKeyState(SCRIPTURE_RED, 1), glow: btnUp.showEffect };
  };
  expect({ with99: marks(99), with100: marks(100) }).toEqual({
    with99: { dot: false, glow: false },
    with100: { dot: true, glow: true },
  });
});

test('a new book lights an empty slot, also if no level costs a book', () => {
  withTable('passive', [bookRow(HIGH_BOOK)!]);
  // With no cost in the row, the dot has to follow the number of books in the bag.
  withTable('passiveskill', [{ ...skillOfBook(HIGH_BOOK)!, cost: [] }]);
  const reds = redsOf(scripturesModel);
  const isLit = (books: number) => {
    game.hold(HIGH_BOOK, books);
    game.frames(300);
    return reds.getKeyState(SCRIPTURE_RED, 7);
  };
  expect({ withNone: isLit(0), withOne: isLit(1) }).toEqual({ withNone: false, withOne: true });
});

test('composing takes three books, no copy twice, and is paid once', () => {
  const { lstItem, item1, btnCompose, itemResult } = ui.popup(ScripturesComposeView);
  // Row 0 is HIGH_BOOK with its single copy, so the second tap adds nothing and composing finds
  // only two books.
  for (const index of [0, 0, 1]) game.tap(lstItem.rowAt(index)!);
  game.tap(btnCompose);
  // Takes the first book out again. The next two taps complete the three, and the last one is
  // refused.
  game.tap(item1);
  for (const index of [1, 0, 1]) game.tap(lstItem.rowAt(index)!);
  expect(game.toasts).toEqual(['合成材料不足', '已选中三本圣典，无法再选中']);
  game.tap(btnCompose);
  game.tap(btnCompose);
  expect(game.sent).toEqual([['c_1708', [FIRST_BOOK, FIRST_BOOK, HIGH_BOOK]]]);
  game.frames(600);
  expect([!!itemResult.imgIcon.source, !!item1.imgIcon.source]).toEqual([true, false]);
  game.frames(5100);
  expect(itemResult.imgIcon.source).toBeFalsy();
});

test('the codex has one selection in its two lists', () => {
  const { lstItem1, lstItem2, lblName } = ui.popup(ScripturesInfoView);
  expect(lblName.text).toBe('铁壁圣典');
  game.tap(lstItem2.rowAt(1)!);
  expect([lstItem1.selectedIndex, lblName.text]).toEqual([-1, '破军神典']);
});

test('a book is not learned a second time while the first answer is out, which would raise it', () => {
  const page = openPage();
  // The request still goes out and is recorded, but its answer is held back, so the slot stays
  // empty and offers the popup again.
  game.withhold('c_1706');
  game.tap(page.item7);
  game.tap(ui.getViewByName(ScripturesLearnView)!.btnLearn);
  game.tap(page.item7);
  const popup = ui.getViewByName(ScripturesLearnView)!;
  game.frames(4000);
  game.tap(popup.btnLearn);
  expect([game.sent.length, !!popup.stage]).toEqual([1, true]);
  // The late answer arrives as a list of slots, and this closes the popup.
  game.player.send(1743, { slots: [{ index: 7, itemId: HIGH_BOOK, level: 1 }] });
  expect(popup.stage).toBeNull();
});
