/*
 * Plays the life tree through its screens: the tests send server messages or tap buttons, then
 * compare what the views show, what the models hold and which requests went out. `tell` sets the
 * state of the tree, while job and skills come separately with message 1701, so a test that
 * depends on both sends both. Some tests skip a whole day to see the daily uses renewed, and the
 * last one follows the visit to the mentor from the tab to the city and back.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { attributesOf, setLevel, testSetters } from '#host/server/player';
import type { LifeInfo } from '#protocol/life';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { NpcDialogView } from '#module/quest/dialog/NpcDialogView';
import { RoleView } from '#module/role/RoleView';
import { map, myPlayer } from '#scene/world';
import { skillModel } from '#module/skill/SkillModel';
import { LifeItemAlertView } from './LifeItemAlertView.ts';
import { LifeLevelView } from './LifeLevelView.ts';
import { lifeTreeModel } from './LifeTreeModel.ts';
import { LifeTreeView } from './LifeTreeView.ts';
import { LifetTreeQuickView } from './LifetTreeQuickView.ts';
import { jobShare } from './stageFacts.ts';

const game = useGame(import.meta.dirname, { also: ['quest'] });
useField();

/**
 * The ids of the two point items. Five uses counted in `aItemUseTimes` exhaust LOW, and HIGH can
 * be used three times a day.
 */
const [LOW, HIGH] = [1071, 1072];
/**
 * Fields that `info` leaves out are sent as 0, so each call replaces the whole state and keeps
 * nothing of an earlier one.
 */
function tell(info: Partial<LifeInfo>): void {
  const none = { reinStage: 0, reinPoint: 0, times: 0, aItemUseTimes: 0, bItemUseTimes: 0, doneTask: 0 };
  game.player.send(5301, { info: { ...none, ...info } });
}
function openTab(): LifeTreeView {
  linkModel.doLinkTo(Module.lifeTree);
  return ui.getViewByName(RoleView)!.stackView.children[0] as LifeTreeView;
}

test('an item and a level of the hero fill the pool of points, and the first advance opens the choice of a job', () => {
  const tab = openTab();
  expect([tab.btnUp.visible, tab.grpNoAct.visible, tab.imgLine.visible]).toEqual([false, true, true]);
  game.tap(tab.listTask.rowAt(1)!.btnGo);
  const pool = ui.getViewByName(LifeLevelView)!;
  game.tap(pool.btn_low);
  game.tap(pool.btn_low);
  game.tap(pool.btn_lowlvl);
  game.frames(3000);
  expect([pool.lblCount.text, pool.imgBar.width, userModel.level]).toEqual(['500/500', 418, 99]);
  pool.close();

  // The full pool meets the last requirement, so the button takes the place of the list.
  expect([tab.btnUp.visible, tab.grpTask.visible]).toEqual([true, false]);
  game.tap(tab.btnUp);
  // The advance uses up the 500 points, which leaves the pool at 0.
  expect([userModel.reinStage, lifeTreeModel.reinPoint, tab.txtAsLevel.text]).toEqual([1, 0, '1级']);
  expect(skillModel.getTransLvlEnough()).toBe(true);
  game.tap(ui.getViewByName(LifeItemAlertView)!);
  expect(tab.stage).toBeNull();
});

test('a new stage opens the modules that it unlocks', () => {
  userModel.level = 75;
  expect(ModuleOpenUtil.checkModuleOpenById(Module.jobSkills)).toBe(false);
  tell({ reinStage: 1 });
  game.frames(500);
  expect(ModuleOpenUtil.checkModuleOpenById(Module.jobSkills)).toBe(true);
});

// Each case gets one check further in `btnUpClick` than the one before: no points, then enough
// points without the condition, then only the level too low.
test.each([
  [{ reinStage: 2, reinPoint: 0 }, '经验池未满无法进阶'],
  [{ reinStage: 2, reinPoint: 1500 }, '尚未达成进阶条件'],
  [{ reinStage: 3, reinPoint: 2000 }, '等级不可低于95,请先升级'],
])('the advance from %o at level 71 is refused: %s', (info, toast) => {
  game.player.send(1701, { skills: null, job: 1 });
  const { btnUp } = openTab();
  userModel.level = 71;
  tell(info);
  // The tab offers the button only once all is met.
  btnUp.visible = true;
  game.tap(btnUp);
  // The whole lists are compared, so a second message or a request sent in spite of the refusal
  // would fail the test.
  expect([game.toasts, game.sentOf('c_5305')]).toEqual([[toast], []]);
});

test.each([20, 150])('at level %i, each stage adds the attributes that its row names', (level) => {
  const { player } = game;
  setLevel(player, level);
  // Measured once, before any stage is set. Stage 5 is compared with this too and not with stage
  // 1, so a row holds the total of its stage and not the step from the stage before.
  const before = attributesOf(player);
  for (const stage of [1, 5]) {
    testSetters['stage']!(player, stage);
    const { att, def, hp, crit } = attributesOf(player);
    const row = config.advanced.getCfgByProp('level', stage)!;
    expect(row.prop).toBe(
      `ATT:${att - before.att},DEF:${def - before.def},HP:${hp - before.hp},CRIT:${crit - before.crit}`,
    );
  }
});

/**
 * Uses up the day's three exchanges of levels and the five uses of LOW, so that only HIGH has uses
 * left.
 */
const spent = { times: 3, aItemUseTimes: 5 };
test.each([
  ['before the first stage, without a job', {}, 0, true],
  ['later, without a job', { reinStage: 1 }, 0, false],
  ['at the last stage', { reinStage: 12 }, 1, false],
  ['with uses left only of an item that he lacks', spent, 1, false],
  ['with just the level that the advance takes', { reinStage: 6, aItemUseTimes: 5 }, 1, false],
  ['with all that the advance takes', { ...spent, reinPoint: 500 }, 1, true],
])('the red dot %s', (_, info, job, isRed) => {
  game.player.send(1701, { skills: null, job });
  tell(info);
  expect(lifeTreeModel.checkRed()).toBe(isRed);
});

test("a late stage's condition names the skill of the hero's job, and either job's skill meets it", () => {
  tell({ reinStage: 6 });
  // Message 1701 sets job and skills together, and the row is read afterwards because it depends
  // on both.
  const rowWith = (job: number, skillId: number) => {
    game.player.send(1701, { skills: [{ skillId, level: 1 }], job });
    return lifeTreeModel.lifeTask()[0]!;
  };
  expect(rowWith(1, 1000)).toMatchObject({
    msg: expect.stringMatching(/^狂战之怒/),
    isReach: false,
    totalNum: 3,
  });
  expect(rowWith(2, 3100)).toMatchObject({ msg: expect.stringMatching(/^圣光庇佑/), isReach: true, cur: 1 });
});

// Three skills halve to 1, so job 1 sees the first and any other job the last two. In the last
// case half is 0 and the share is empty; slicing from 0 would hand job 2 the whole list.
test.each([
  ['1,2,3', 1, 1, ['1']],
  ['1,2,3', 0, 1, ['2', '3']],
  ['1', 1, 1, ['1']],
  ['1', 2, 0, []],
])('of the skills %s job %i sees its share, at least %i for the first job', (skillId, job, least, share) => {
  skillModel.transId = job;
  expect(jobShare({ id: 1, level: 0, lowLevel: 0, skillId, type: 1 }, least)).toEqual(share);
});

test('a missing item is bought, up to the uses left, and used at once', () => {
  game.tap(ui.popup(LifeLevelView).btn_high);
  const quick = ui.getViewByName(LifetTreeQuickView)!;
  game.tap(quick.numChoose.btnMax);
  // Three uses are left at a price of 100 each, so the largest choice costs 300.
  expect(quick.lblCount.text).toBe('300');
  game.tap(quick.btnBuy);
  // The three items give 500 points each. None stays in the bag, because their arrival triggers
  // their use and closes the popup.
  expect([lifeTreeModel.reinPoint, itemModel.getCountById(HIGH), quick.stage]).toEqual([1500, 0, null]);
  game.tap(ui.getViewByName(LifeLevelView)!.btn_high);
  expect([game.toasts, quick.stage]).toEqual([['今日使用次数已达上限'], null]);
  game.skip(86_400_000);
  expect(lifeTreeModel.getLastNum(HIGH)).toBe(3);
});

test('a double tap gives up a single level', () => {
  game.doubleTap(ui.popup(LifeLevelView).btn_lowlvl);
  expect(game.sentOf('c_5310')).toHaveLength(1);
});

test('the daily uses are renewed at midnight, also on the open screen', () => {
  tell({ times: 3, aItemUseTimes: 5 });
  const view = ui.popup(LifeLevelView);
  const seen = () => [view.lbl_lvlDaily.text, view.btn_low.showEffect];
  const before = seen();
  // A day in milliseconds. The view isn't opened again, so it has to update its own text and
  // effect.
  game.skip(86_400_000);
  expect([before, seen()]).toEqual([
    ['今日0/3', false],
    ['今日3/3', true],
  ]);
});

test('a second tap buys nothing more, and a refused purchase uses nothing later', () => {
  // With the answer held back, `bought` stays at 1, and that is what stops the second tap.
  game.withhold('c_5306');
  const params = [{ key: 1, value: 100 }, 0, 3, HIGH] as [
    { key: number; value: number },
    number,
    number,
    number,
  ];
  const quick = ui.popup(LifetTreeQuickView, { params });
  game.tap(quick.btnBuy);
  game.tap(quick.btnBuy);
  quick.close();
  ui.popup(LifetTreeQuickView, { params });
  // The item arrives only after the popup was opened anew. Opening set `bought` back to 0, so the
  // item is left in the bag.
  game.player.send(1112, { itemDataInfo: [{ itemId: HIGH, count: 1, lastUseTime: 0 }] });
  expect([game.sentOf('c_5306').length, game.sentOf('c_5307')]).toEqual([1, []]);
});

// `hasLifeItem` decides what a use does: without it the tab opens and nothing is sent, with it the
// item is used and the flag is cleared. Once the five uses are spent, the flag leads only to a
// message.
test('using a point item in the bag opens the life tree', () => {
  const use = () => itemModel.userItem(gridModel.getGridVo(LOW)!, 2);
  use();
  expect([game.sentOf('c_5307'), !!ui.getViewByName(RoleView)?.stage]).toEqual([[], true]);
  lifeTreeModel.hasLifeItem = true;
  use();
  expect([game.sentOf('c_5307'), lifeTreeModel.hasLifeItem]).toEqual([[['c_5307', LOW, 2]], false]);
  tell({ aItemUseTimes: 5 });
  lifeTreeModel.hasLifeItem = true;
  use();
  expect([game.sentOf('c_5307').length, game.toasts]).toEqual([1, ['今日使用次数已达上限']]);
});

test('the visit to the mentor takes the hero to the city and back to the tab, where it counts', () => {
  game.player.send(1701, { skills: null, job: 1 });
  testSetters['stage']!(game.player, 5);
  const tab = openTab();
  game.tap(tab.listTask.rowAt(0)!.btnGo);
  game.frames(1500);
  expect([userModel.playsType, tab.stage, game.sentOf('c_5308')]).toEqual([Play.city, null, []]);
  // On the way the player turns elsewhere, and then to the mentor himself.
  game.frames(2000);
  expect(myPlayer!.isMove).toBe(true);
  // The new walk replaces the one to the mentor, so its end no longer opens the dialog and the
  // visit stays unfinished.
  myPlayer!.search({ x: myPlayer!.x + 64, y: myPlayer!.y });
  game.frames(5000);
  expect(ui.getViewByName(NpcDialogView)?.stage).toBeFalsy();
  // Choosing the mentor as the target resumes the visit, as `mentorTapped` listens for that
  // change.
  map.touch.touchUnitId = lifeTreeModel.lifeCfg.curCfg!.task!.target;
  game.frames(15_000);
  // The dialog is open by now, but the visit is reported only when the dialog has ended.
  expect(game.sentOf('c_5308')).toEqual([]);
  game.tap(ui.getViewByName(NpcDialogView)!);
  game.frames(600);
  expect([game.sentOf('c_5308'), !!tab.stage, tab.listTask.rowAt(0)!.imgHas.visible]).toEqual([
    [['c_5308', 501]],
    true,
    true,
  ]);
});
