/*
 * Plays the awakening, growth and recycling screens against a simulated game server. The tests tap
 * through the real views, change the player on the server side or send messages by hand, and then
 * compare what the views show and which requests went out. Where double taps matter, answers are
 * withheld so that a request stays open during the second tap.
 */
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { endWaits } from '#pub';
import { countOf, give } from '#host/server/bag';
import { testSetters } from '#host/server/player';
import { countTask } from '#host/world/tasks';
import type { GridCountItemView } from '#common/cells/GridCountItemView';
import { RoleSkillTipsView } from '#common/tips/skill/RoleSkillTipsView';
import { Module } from '#core/jumps/modules';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { skillModel, SkillRed } from '#module/skill/SkillModel';
import type { AwakSkillRender } from './AwakSkillRender.ts';
import { awakeSkillModel } from './AwakeSkillModel.ts';
import type { GrowSkillItemView } from './growCells.ts';
import { GrowRed, growSkillModel } from './GrowSkillModel.ts';
import { PlayerAwakeSkillView } from './PlayerAwakeSkillView.ts';
import { PlayerGrowSkillView } from './PlayerGrowSkillView.ts';
import { RecycleSucView } from './RecycleSucView.ts';
import { recycleModel } from './SkillRecycleModel.ts';
import { SkillRecycleView } from './SkillRecycleView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['skill', 'life'] });
const [STONE, SEAL, PAGE, BOOK, TOME] = [1711, 1712, 1713, 1714, 1715];

/**
 * Brings the bag to exactly these counts by giving the difference, which is negative when the
 * player has too many.
 */
function hold(counts: Record<number, number>): void {
  for (const [id, count] of Object.entries(counts)) give(game.player, +id, count - countOf(game.player, +id));
}
/**
 * Frames run before the state is read, so that a check put off to a later frame has taken place.
 */
function isRed(key: number): boolean {
  game.frames(300);
  return redMgr.getKeyState(key);
}

// ---- awakening ----

test('a double tap learns a skill once, and the line to the next skill lights up', () => {
  const { awkList } = ui.show(PlayerAwakeSkillView);
  game.frames(1500);
  const row = awkList.rowAt(1) as AwakSkillRender;
  const power = skillModel.getSkillFight();
  // Reads whether the line to the skill is lit, which means that it has no filter, whether the
  // lock mark shows, and whether the level shows.
  const seen = () => [!row.jt3.filters, row.grid3.imgMk.visible, row.grid3.lvlGrp.visible];
  expect([awkList.itemCount, seen(), row.grid4.imgState.visible]).toEqual([6, [false, true, false], false]);
  game.tap(row.grid3);
  const { btnLvl } = ui.getViewByName(RoleSkillTipsView)!.costView;
  game.tap(btnLvl);
  expect(seen()).toEqual([true, false, true]);
  expect(skillModel.getSkillFight()).toBeGreaterThan(power);
  game.withhold('c_1721');
  game.tap(btnLvl);
  game.tap(btnLvl);
  // One request comes from learning the skill, and one from the two later taps, because the second
  // of them met an open request.
  expect(game.sentOf('c_1721')).toHaveLength(2);
});

test("the page shows the trees of the hero's job and stage; a red dot needs the cost in the bag", () => {
  game.unlock(351);
  userModel.reinStage = 2;
  const { awkList } = ui.show(PlayerAwakeSkillView);
  // The job changes while the page is open, so the page has to redraw itself. Stage 2 then gives
  // three trees, those up to stage 3.
  game.player.send(1711, { job: 2 });
  expect([awkList.itemCount, (awkList.rowAt(0) as AwakSkillRender).grid0.txtName.text]).toEqual([
    3,
    '晨光之源',
  ]);
  const canRise = [42_010, 42_012, 42_030, 41_022].map((id) => awakeSkillModel.checkCanLvlRed(id, 0));
  expect([canRise, isRed(SkillRed.awakening)]).toEqual([[true, false, false, false], true]);
  hold({ [STONE]: 0 });
  expect(isRed(SkillRed.awakening)).toBe(false);
});

// Without stones no skill can be raised, so the search finds nothing and the list starts at row 0.
// The second opening skips that search and keeps the 300 set by hand.
test('without a skill to learn, the page opens at its top, and later where the player left it', () => {
  hold({ [STONE]: 0 });
  const page = ui.show(PlayerAwakeSkillView);
  game.frames(1500);
  const first = page.awkList.scrollV;
  page.awkList.scrollV = 300;
  page.close();
  ui.show(PlayerAwakeSkillView);
  game.frames(1500);
  expect([first, page.awkList.scrollV]).toEqual([0, 300]);
});

// ---- growth ----

const stagesSeen = ({ cards }: PlayerGrowSkillView): number[] =>
  (cards.children as GrowSkillItemView[])
    .flatMap(({ visible, skill }) => (visible && skill ? skill.stage : []))
    .sort((a, b) => a - b);

test('a double tap turns to the next card only once, and the stage after the next one is out of reach', () => {
  userModel.reinStage = 3;
  const page = ui.show(PlayerGrowSkillView);
  const seen = () => [page.txtzs.text, stagesSeen(page), page.btnLeft.visible, page.btnRight.visible];
  expect([seen(), isRed(GrowRed.left), isRed(GrowRed.right)]).toEqual([
    ['2', [1, 2, 3, 4], true, true],
    false,
    true,
  ]);
  game.tap(page.btnRight);
  // The direct call plays the second tap of a double tap. It has no effect, and the stage stays at
  // 3.
  page.cards.turn(1);
  expect(seen()).toEqual(['3', [1, 2, 3, 4], true, true]);
  game.tap(page.btnRight);
  // The card of stage 4 can be looked at but is not active, and no arrow leads further.
  expect([seen(), page.activeGrp.visible]).toEqual([['4', [2, 3, 4], true, false], true]);
});

test("a growth skill counts the player's deeds up to a limit, which a star raises", () => {
  const page = ui.show(PlayerGrowSkillView);
  const seen = () => [page.txtLmit.text, page.lblOneStr.text];
  expect(seen()).toEqual(['传承进度：84/150', '已获加成：防御 +384']);
  // 999 deeds are far more than the limit of 150 allows. The star raises the limit to 200, yet the
  // count stays at 150, so the surplus is not made up afterwards.
  countTask(game.player, Module.strengthen, 999);
  game.tap(page.btnImprove);
  expect(seen()).toEqual(['传承进度：150/200', '已获加成：防御 +960']);
  game.tap(page.starList.rowAt(4)!);
  // The tip starts to listen for the closing tap one frame after it opens, so frames have to pass
  // before the next tap.
  game.frames(50);
  expect([page.starTip.visible, page.starTip.txtInfo.text]).toEqual([
    true,
    expect.stringMatching(/300.*\n.*防御\+48/),
  ]);
  // This one tap closes the tip and also turns to a skill with all its stars, which has neither a
  // button nor a cost.
  game.tap(page.btnLeft);
  const shown = [page.starTip, page.imgFull, page.btnImprove, page.costUsed, page.grp1].map(
    ({ visible }) => visible,
  );
  expect(shown).toEqual([false, true, false, false, false]);
});

test('a double tap activates a growth skill without paying for its first star', () => {
  testSetters['stage']!(game.player, 4);
  // There are plenty of seals, so a lack of them cannot be what prevents a second request.
  hold({ [SEAL]: 99 });
  const { cards, btnImprove } = ui.show(PlayerGrowSkillView);
  cards.setDataProvider(growSkillModel.growSkillList, growSkillModel.growSkillList[3]);
  game.doubleTap(btnImprove);
  expect([game.sentOf('c_1726').length, cards.selected]).toMatchObject([1, { isActive: true, level: 0 }]);
});

// ---- recycling ----

function openChoice(): SkillRecycleView {
  const popup = ui.popup(SkillRecycleView);
  game.tap(popup.btnDo);
  game.frames(500);
  return popup;
}
const cellOf = ({ lstItem }: SkillRecycleView, at: number) => lstItem.rowAt(at) as GridCountItemView;

test('one tap selects items for two levels, and none beyond the top level', () => {
  // The small tables make the sums easy to follow: level 2 needs 200 and level 3, the top, needs
  // 300. A page gives 60 and a book 100.
  withTable(
    'recycleLevel',
    [100, 200, 300].map((recycle, i) => ({ id: i + 1, recycle, prop: `ATT:${11 * (i + 1)}` })),
  );
  withTable('recycleItem', [
    { id: PAGE, recycle: '3:60' },
    { id: BOOK, recycle: '3:100' },
  ]);
  hold({ [PAGE]: 3, [BOOK]: 5 });
  game.player.send(1713, { level: 1, exp: 50, recycled: 0 });
  const popup = openChoice();
  const seen = () => [
    popup.lblCurLv.text,
    popup.lblProgress.text,
    ...[0, 1].map((at) => cellOf(popup, at).data.selectCount),
  ];
  expect(seen()).toEqual(['1级', '50/200', 0, 0]);
  // Two levels of the awakening skill add a fifth.
  expect([popup.addGrid.visible, popup.lstProp.dataProvider!.source]).toMatchObject([
    true,
    [{ value: 13, nextValue: 26 }],
  ]);
  // From level 1 with 50 experience, 450 are missing to level 3. All 3 pages give 180, and 3 books
  // cover the remaining 270. That makes 530 in total, which leaves 30 after both levels. The
  // second tap and the extra book meet the top level and bring one message each.
  game.tap(popup.btnKeyAdd);
  game.tap(popup.btnKeyAdd);
  game.tap(cellOf(popup, 1).btnAdd);
  expect([seen(), game.toasts]).toEqual([
    ['2级', '30/300', 3, 3],
    ['已达最大等级', '已达最大等级'],
  ]);
  // The message brings the top level and empties the selection, so both counts return to 0.
  game.player.send(1713, { level: 3, exp: 30, recycled: 0 });
  expect([seen(), popup.lblNextLv.visible]).toEqual([['3级(已满级)', '30/300', 0, 0], false]);
});

test('the selected items are recycled once, and a new level is announced', () => {
  // With the other two items gone, the tomes are in the first row.
  hold({ [PAGE]: 0, [BOOK]: 0, [TOME]: 9 });
  const popup = openChoice();
  // Nothing is selected yet, so this tap brings only a message and sends no request.
  game.tap(popup.btnUp);
  for (let pieces = 0; pieces < 3; pieces++) game.tap(cellOf(popup, 0).btnAdd);
  game.tap(popup.btnUp);
  const notice = ui.getViewByName(RecycleSucView)!;
  expect([recycleModel.exp, countOf(game.player, TOME), notice.txtNewLvl.text]).toEqual([140, 6, '7级']);
  notice.close();
  game.withhold('c_1712');
  // Without an answer the selection is not reset, so it grows from 1 to 2. The first round sends
  // 1, and its open request blocks the remaining taps.
  for (let pieces = 0; pieces < 2; pieces++) {
    game.tap(cellOf(popup, 0).btnAdd);
    game.tap(popup.btnUp);
    game.tap(popup.btnUp);
  }
  // After a refusal the same choice may be sent again.
  endWaits();
  game.tap(popup.btnUp);
  // The 3 were sent before the answers were withheld, the 1 in the first round, and the 2 once the
  // wait had ended.
  expect(game.sentOf('c_1712').map(([, , counts]) => counts)).toEqual([[3], [1], [2]]);
  // The first tap came before anything was selected.
  expect(game.toasts).toEqual(['请先选择道具']);
});
