/*
 * Plays the god books in the simulated game of `useGame`: the tests tap on real pages, then
 * compare what is drawn, what was sent and what is left in the bag. Most start at the beginning of
 * the first book; the `late` login has a complete book beside one at stage 14. Flights, popups and
 * red dots need time, so frames are run before their results are read.
 */
import { expect, test, vi } from 'vitest';
import { observer } from '#pub';
import { useGame } from '#test/game';
import { countOf, grant } from '#host/server/bag';
import { DAY } from '#host/world/clock';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { BOOK_STAGE_ROSE } from './events.ts';
import { godBookModel } from './GodBookModel.ts';
import { godBookSecretModel } from './GodBookSecretModel.ts';
import { GodBookSecretView, GodBookSkillTipsView } from './GodBookSecretView.ts';
import { GodBookSkillView } from './GodBookSkillView.ts';
import { GodBookSucView } from './GodBookSucView.ts';
import { GodBookView } from './GodBookView.ts';
import { BookRed } from './tables.ts';

const game = useGame(import.meta.dirname);
/**
 * Pages pay for the upgrades of a book; a scroll makes a secret upgrade when it is used.
 */
const [PAGE, SCROLL] = [1015, 1641];

/**
 * The item must be in the bag, as its slot is looked up by id.
 */
const use = (id: number) => itemModel.checkUserCommonItem(gridModel.getGridVo(id)!, 1);
/**
 * Runs frames first, so that the dots have caught up with the last change. Without a book's id it
 * asks for the key as a whole.
 */
function isRed(key: number, bookId?: number): boolean {
  game.frames(300);
  return redMgr.getKeyState(key, bookId);
}
/**
 * Each tap makes up to ten upgrades. The limit of five taps ends the loop when the pages run out
 * and the stage can't be filled.
 */
function completeStage({ btnUp, btnTen }: GodBookView): void {
  for (let taps = 0; taps < 5 && !btnUp.visible; taps++) game.tap(btnTen);
  game.tap(btnUp);
}

test("upgrades fill the small items, those that don't fit cost nothing, and the filled stage is advanced", () => {
  const page = ui.show(GodBookView);
  const counts = () =>
    [page.smallView0, page.smallView1, page.smallView2, page.smallView3].map((cell) => cell.lblCounnt.text);
  // The entrance has to be over: while it runs, the counts are drawn without flights and the zeros
  // below would not be seen.
  game.frames(2500);
  game.tap(page.btnTen);
  // The pictures are still in flight, so the old counts are on screen.
  expect(counts()).toEqual(['0/2', '0/2', '0/2', '0/3']);
  game.frames(500);
  // The stage takes 2 + 2 + 2 + 3 = 9 upgrades. One of the ten requested doesn't fit, and its cost
  // must stay in the bag.
  expect([counts(), countOf(game.player, PAGE)]).toEqual([['2/2', '2/2', '2/2', '3/3'], 51]);
  // A stage that is filled but not yet advanced gives no power.
  expect([page.btnUp.visible, page.btnOne.visible, godBookModel.getTotalPower()]).toEqual([true, false, 0]);
  game.tap(page.btnUp);
  expect([page.fntJie.text, counts()[0], page.btnOne.visible]).toEqual(['1', '0/2', true]);
  // Book 1 is now at stage 1, which meets `1_1` but not `1_2`, and its power is above zero.
  expect(
    ['GODBOOK:1_1', 'GODBOOK:1_2', 'HEAVENLYPOWER:1'].map((need) =>
      ModuleOpenUtil.checkOpenByCondition(need),
    ),
  ).toEqual([true, false, true]);
});

test('the tenth stage opens the next book', () => {
  grant(game.player, PAGE, 200);
  const page = ui.show(GodBookView);
  for (let stage = 0; stage < 10; stage++) {
    // Checked before each of the ten advances, so the right arrow may appear only after the last
    // one.
    expect([page.btnLeft.visible, page.btnRight.visible]).toEqual([false, false]);
    completeStage(page);
  }
  game.tap(page.btnRight);
  expect([page.imgIcon.source, page.fntJie.text, page.btnLeft.visible]).toEqual([
    'mj_bg_icnd02_png',
    '0',
    true,
  ]);
});

test('a skill level is claimed at its stage, and the popup tells the stage of the next one', () => {
  const page = ui.show(GodBookView);
  const { bigView1: cell } = page;
  // The label says that the skill is activated at stage 2, hence the two completed stages below.
  expect(cell.lblLock.text).toBe('2阶激活');
  completeStage(page);
  completeStage(page);
  // Taken after both stages, so that the rise at the end can come only from the claimed skill
  // level.
  const power = godBookModel.getOneBookPower(1);
  expect([cell.lblLock.text, cell.imgRed.visible]).toEqual(['可激活', true]);
  game.tap(cell);
  const popup = ui.getViewByName(GodBookSkillView)!;
  game.tap(popup.btnAct);
  // The second tap finds the next level locked until stage 10: it brings a message and no second
  // request.
  game.tap(popup.btnAct);
  expect([game.sentOf('c_6304'), game.toasts]).toEqual([[['c_6304', 1, 2]], ['10阶可升级']]);
  expect([cell.boxLock.visible, cell.imgRed.visible, popup.nextGrp.visible]).toEqual([false, false, true]);
  expect(godBookModel.getOneBookPower(1)).toBeGreaterThan(power);
});

test('the page opens on a book that can be upgraded; a complete one has no buttons', () => {
  game.login('late');
  const page = ui.show(GodBookView);
  expect([page.fntJie.text, game.sentOf('c_6317').length]).toEqual(['14', 1]);
  game.tap(page.btnLeft);
  const shown = [page.maxView, page.btnUp, page.btnOne, page.costTen].map(({ visible }) => visible);
  expect([shown, page.smallView0.lblCounnt.text]).toEqual([[true, false, false, false], '8/8']);
  // In the complete book the skill has neither a level to claim nor a next one to announce.
  const popup = ui.popup(GodBookSkillView, { params: [1, 64_010] });
  expect([popup.btnAct.visible, popup.nextGrp.visible, popup.height]).toEqual([false, false, 220]);
});

test('the red dot shows while there are pages in the bag, unless the player has switched it off', () => {
  game.unlock(64);
  game.hold(PAGE, 0);
  expect([isRed(BookRed.book), isRed(BookRed.book, 1)]).toEqual([false, false]);
  game.hold(PAGE, 1);
  // A single page is enough for a dot. The second book has none, as the first must reach its tenth
  // stage before it opens.
  expect([isRed(BookRed.book), isRed(BookRed.book, 1), isRed(BookRed.book, 2)]).toEqual([true, true, false]);
  game.tap(ui.show(GodBookView).hideRed);
  expect([isRed(BookRed.book), isRed(BookRed.book, 1)]).toEqual([false, false]);
});

test('a skill to claim in one book puts no red dot on the arrows to the others', () => {
  game.login('late');
  game.unlock(64);
  game.hold(PAGE, 0);
  // Without pages only the claimable skill is left as a reason. It lights the key as a whole and
  // book 2, but not book 1.
  expect([undefined, 1, 2].map((bookId) => isRed(BookRed.book, bookId))).toEqual([true, false, true]);
});

test('only a higher stage of a book posts its event, and may unlock modules', () => {
  const [rose, unlocks] = [vi.fn(), vi.fn()];
  observer.on(BOOK_STAGE_ROSE, rose, rose);
  observer.on(CONDITIONS_CHANGED, unlocks, unlocks);
  // The counts add up over three answers: stage 1 on first sight posts nothing, the rise from 1 to
  // 3 posts both events, and stage 3 again adds none.
  const calls = [1, 3, 3].map((nowStage) => {
    game.player.send(6303, { index: [], book: { id: 2, nowStage, stages: null } });
    return [rose.mock.calls.length, unlocks.mock.calls.length];
  });
  observer.off(BOOK_STAGE_ROSE, rose, rose);
  observer.off(CONDITIONS_CHANGED, unlocks, unlocks);
  expect([calls, godBookModel.getSmallItems(2)[0]]).toEqual([
    [
      [0, 0],
      [1, 1],
      [1, 1],
    ],
    { count: 0, need: 2 },
  ]);
});

test('items for secret upgrades can be used once all books are open', () => {
  game.unlock(164);
  grant(game.player, SCROLL);
  // The use check refuses with a message before anything is sent, and the scroll in the bag lights
  // no dot.
  use(SCROLL);
  expect([game.sentOf('c_6319'), game.toasts, isRed(BookRed.secret)]).toEqual([
    [],
    ['开启全部秘卷后才能使用'],
    false,
  ]);
});

test('secret upgrades are made from the popup and from the bag, up to the daily limit', () => {
  game.login('late');
  game.hold(SCROLL, 20);
  const popup = ui.popup(GodBookSecretView);
  game.tap(popup.list.rowAt(3)!);
  const success = ui.getViewByName(GodBookSucView)!;
  // With 21 points the 20 that the skill needs are passed, so its icon is no longer grey.
  expect([popup.txt0.text, popup.img_icon0.filters, success.grpItem.numChildren]).toEqual([
    '力量 21/20',
    null,
    3,
  ]);
  // The rising points keep no tap from the popup.
  game.tap(popup.img_icon1);
  expect(ui.getViewByName(GodBookSkillTipsView)?.lblName.text).toBe('不朽之躯');
  game.frames(900);
  // The success popup has closed by itself, and the remaining scrolls keep the dot on.
  expect([success.stage, isRed(BookRed.secret)]).toEqual([null, true]);
  // Runs past the daily limit on purpose: 11 of the 20 scrolls remain, so the uses beyond the
  // limit cost nothing.
  for (let uses = 0; uses < 10; uses++) use(SCROLL);
  expect([popup.txtLimit.text, countOf(game.player, SCROLL), isRed(BookRed.secret)]).toEqual([
    '今日剩余次数：0/10',
    11,
    false,
  ]);
  game.skip(DAY);
  // The new day restores all ten uses, while `c_6317` has been sent just once in the whole test.
  expect(godBookSecretModel.dailyUpCount).toBe(10);
  expect(game.sentOf('c_6317')).toHaveLength(1);
});
