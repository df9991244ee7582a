/*
 * Drives quest steps, dialogs and cut-scenes against a test host, and moves time on by hand with
 * `game.frames`. A test reaches its task through `player.enter`, or through `tell`, whose message
 * makes `taskModel` replace the present step. It then checks the open views, the hero's movement
 * and the requests that were sent. Texts that come through a promise need `game.settle` before
 * frames can type them.
 */
import { loopMgr, netSender, observer, StringUtil } from '#pub';
import { expect, test, vi } from 'vitest';
import { fightMgr } from '#battle/FightModule';
import { GuideUtil } from '#common/notices/GuideUtil';
import { QUEST_CHANGED, STATE_AGAIN } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { STAGE, task as tasks } from '#host/content/quest';
import { roleOf } from '#host/server/login';
import { skillModel } from '#module/skill/SkillModel';
import { map, myPlayer } from '#scene/world';
import { useNewcomer } from '#test/newcomer';
import { NpcDialogView } from './dialog/NpcDialogView.ts';
import { NpcFuncOpenView } from './dialog/NpcFuncOpenView.ts';
import { laMuModel } from './scene/LaMuModel.ts';
import { LaMuView } from './scene/LaMuView.ts';
import { heroAI } from './steps/BaseTask.ts';
import { taskModel, TaskType } from './TaskModel.ts';

const player = useNewcomer(import.meta.dirname);
const { game } = player;

/** Tells the client that the quest is at this task, wherever the host's own quest is. */
const tell = (taskId: number, status = 1, progress = 0): void =>
  game.player.send(1304, { taskId, progress, status, isEnd: 0, groupId: 0, relicTime: 0 });

test('a dialog types its lines, a tap completes one and then goes on, and a name shows as it was typed', async () => {
  // The name looks like the start of a tag, so it would vanish or change the style if it were read
  // as markup.
  userModel.name = '<u>安';
  const end = vi.fn();
  NpcDialogView.play(10, end);
  const view = ui.getViewByName(NpcDialogView)!;
  const { lbl_msg, lbl_name } = view.lineView;
  expect(lbl_msg.visible).toBe(false);
  await game.settle();
  game.frames(200);
  // Only the four characters of the name stand there so far, so the following tap falls into the
  // typing.
  expect(lbl_msg.text).toBe('<u>安');
  game.tap(view.com_contain);
  // The tap only sets flags; the line is completed by the next tick of `type`, which needs frames.
  game.frames(50);
  expect(lbl_msg.text).toMatch(/^<u>安，.*阴影。$/);
  // Nothing is being typed now, so this tap brings the `follow` row, whose speaker's name is set
  // without waiting for the text.
  game.tap(view.com_contain);
  expect(lbl_name.text).toBe('<u>安');
  // Nobody taps from here on: the countdown closes the dialog, and `end` must have run exactly
  // once.
  await player.until(() => !view.stage, 10);
  expect(end).toHaveBeenCalledOnce();
});

// A line without a `follow` takes the other branch of `tapped`: `finish` moves the count to the
// end, and the next tick shows the whole line.
test('a tap completes the last line, too', async () => {
  NpcDialogView.play(20);
  await game.settle();
  game.frames(100);
  const { lineView, com_contain } = ui.getViewByName(NpcDialogView)!;
  game.tap(com_contain);
  game.frames(50);
  expect(lineView.lbl_msg.text).toMatch(/一战。$/);
});

test('a line that is a long text ends with that text, not with its id', async () => {
  vi.spyOn(StringUtil, 'sysGetTextInfo').mockResolvedValue('很长的话');
  NpcDialogView.play(10);
  await game.settle();
  // One second is ample for four letters, so this checks the text that `type` sets at the end, not
  // a typed part of it.
  game.frames(1000);
  expect(ui.getViewByName(NpcDialogView)!.lineView.lbl_msg.text).toBe('很长的话');
});

// 2150 is above 999, so it is checked as job stage floor(2150 / 1000) = 2 and its 150 is not
// named. 30 stays a level, of which the player at level 1 lacks 29. Level 1 is met and gives an
// empty text.
test.each([
  [2150, /职业达到2阶/],
  [30, /30级.*29级/],
  [1, /^$/],
])('an NPC tells what level %i still needs', (level, text) => {
  const view = ui.popup(NpcFuncOpenView, { params: [config.npc.get(107)!] });
  expect(view.getConditionMsg('LEVEL', level)).toMatch(text);
});

test('what an NPC asks for goes on behind "功能需要" without a second "需要"', () => {
  const texts = config.openType.list.map(({ sysMSGId }) => config.sysMSG.get(sysMSGId)!.des);
  // Comparing the offending texts with an empty list makes a failure name them.
  expect(texts.filter((text) => /^(需要|仅限)/.test(text))).toEqual([]);
});

test('a step that ends on the way to its NPC lets the hero go, and no dialog comes', () => {
  player.enter(21);
  map.touch.touchUnitId = 101;
  expect([myPlayer!.isMove, heroAI()!.isStartAI]).toEqual([true, false]);
  // The new task puts the walking step to sleep. Five seconds later the hero's AI must be on
  // again, with no dialog open and no `c_1305` sent.
  tell(25);
  game.frames(5000);
  expect([heroAI()!.isStartAI, ui.popups, game.sentOf('c_1305')]).toEqual([true, [], []]);
});

test('an NPC on another map is sought two seconds after that map has come', async () => {
  player.enter(21);
  game.player.send(1304, { taskId: 70, progress: 0, status: 1, isEnd: 0, groupId: 101, relicTime: 0 });
  taskModel.doTask();
  // 1900 ms stop just short of the two seconds: the new map is there, but the hero still stands.
  game.frames(1900);
  expect([map.data.mapId, myPlayer!.isMove]).toEqual([101, false]);
  await player.until(() => ui.getViewByName('NpcPlayDialogView')?.stage, 10);
});

test('a step to another play asks for it once', () => {
  // The request is held back, so the play stays the same while the step is looked at.
  game.withhold('c_1051');
  player.enter(21);
  const elsewhere = { ...taskModel.row!, taskMap: [{ key: 2 }] };
  const step = taskModel.makeStep(elsewhere)!;
  step.doTask();
  expect(game.sentOf('c_1051')).toEqual([['c_1051', 2]]);
  // `taskModel` doesn't hold this step, so its `changeStep` would not put it to sleep.
  step.sleep();
});

test('behind the tenth stage, a tap on the tracker points at the button that leads to the boss', () => {
  player.enter(tasks.find(({ type, need }) => type === TaskType.portBoss && need > 10)!.id);
  const info = { portId: STAGE, waveCount: 0, killCount: 999, wavePass: 12, lastRewardedPass: 0 };
  game.player.send(1202, { info });
  player.tapTracker();
  // The play must still be the stage: the tap only shows the way and starts no boss fight.
  expect({ isGuided: GuideUtil.isShowing(), play: userModel.playsType }).toEqual({
    isGuided: true,
    play: Play.stage,
  });
  GuideUtil.close();
});

test('a connection that is lost on the way to an NPC delays the hero, and no more', async () => {
  player.enter(21);
  player.tapTracker();
  game.frames(200);
  expect(myPlayer!.moveEndFun).toBeTruthy();
  game.player.sendState();
  // The repeated state drops the walk together with its callback; the dialog must then come
  // without a second tap.
  expect(myPlayer!.moveEndFun).toBeFalsy();
  await player.until(() => ui.getViewByName(NpcDialogView)?.stage);
});

test('a connection that is lost on the way to a portal delays the hero, too', async () => {
  const PORTAL = 60;
  player.enter(PORTAL, 1);
  await player.until(() => myPlayer!.isMove);
  game.reconnect();
  expect(myPlayer!.isMove).toBe(false);
  // Nobody taps.
  await player.until(() => taskModel.taskId > PORTAL);
});

test("an NPC's module that is closed without a deed doesn't open again by itself", async () => {
  player.enter(50, 1);
  player.tapTracker();
  await player.until(() => ui.getViewByName('SelectEquipView')?.stage);
  ui.closeAllPopup();
  game.frames(5000);
  expect([ui.popups, taskModel.taskId]).toEqual([[], 50]);
  // The row's dialog was heard already.
  player.tapTracker();
  // The view is still found by its name after closing, so its missing stage is what shows that no
  // dialog opened.
  expect(ui.getViewByName(NpcDialogView)!.stage).toBeNull();
});

test("the master of the sword's page has the skill and the cost of its next level, which the next task asks for", async () => {
  player.enter(100, 1);
  expect(skillModel.getSkillById(1001)!.level).toBe(1);
  expect(ui.getViewByName('NewSkillPromptView')?.stage).toBeTruthy();
  netSender.c_1702(1001);
  // Asked twice, the skill still rises only from 1 to 2, since the cost of just one level was
  // given.
  netSender.c_1702(1001);
  netSender.c_1308(100);
  await player.until(() => taskModel.taskId === 120);
  expect(skillModel.getSkillById(1001)!.level).toBe(2);
});

test('only the monsters that are left come, a boss with its banner, and the goddess of the opening story needs no choice', async () => {
  player.enter(35, 7);
  expect(game.sentOf('c_1308')).toEqual([['c_1308', 35]]);
  expect(map.units.getXinShouGod()!.cfgId).toBe(7);
  // Two kills are counted already, so the battle holds a single enemy.
  tell(40, 1, 2);
  expect(fightMgr.curBattle!.enemyNum).toBe(1);
  tell(55);
  expect(ui.getViewByName('BossAlertView')?.stage).toBeTruthy();
});

test('a skipped cut-scene gives everything back, reports once and plays no second time', () => {
  // Without an answer to its report, task 25 stays, so a repeated scene or report would show up
  // here.
  game.withhold('c_1308');
  player.enter(25, 1);
  player.tapTracker();
  const view = ui.getViewByName(LaMuView)!;
  const state = () => [ui.mainLayer.visible, map.scene.avatarScene.visible, map.touch.canTouch];
  expect(state()).toEqual([false, false, false]);
  game.tap(view.group_skip);
  expect([...state(), map.scene.scale, map.scene.host]).toEqual([true, true, true, 1, myPlayer]);
  const end = vi.fn();
  laMuModel.play(1, end);
  game.frames(10_000);
  // The second `play` neither shows the view nor calls `end`, and even ten seconds later there is
  // just the one report.
  expect([view.stage, end.mock.calls, game.sentOf('c_1308')]).toEqual([null, [], [['c_1308', 25]]]);
  // The report was lost with the connection, which is back.
  observer.post(STATE_AGAIN);
  // `STATE_AGAIN` makes `taskModel` call the step's `reportAgain`, which sends the second one.
  expect(game.sentOf('c_1308')).toHaveLength(2);
});

test("a stage boss's task is shown as running for 3.5 s more, and its guide ends with any change", () => {
  Object.assign(roleOf(game.player), { level: 10 });
  player.enter(160, 1);
  game.player.send(1052, { portId: 2, battleType: 2 });
  game.frames(100);
  expect(GuideUtil.isShowing()).toBe(true);
  const shown: number[] = [];
  observer.on(QUEST_CHANGED, () => shown.push(taskModel.status), game);
  tell(160, 2, 1);
  game.frames(3400);
  // A set of exactly 1 means that a change was announced and that the status read 1 each time,
  // although the host has sent 2.
  expect([new Set(shown), GuideUtil.isShowing()]).toEqual([new Set([1]), false]);
  // 3400 + 200 = 3600 ms, just past the 3.5 seconds.
  game.frames(200);
  expect(shown.at(-1)).toBe(2);
});

test('a close-up of a fall slows the screen until it ends, and another one ends it', () => {
  player.enter(21);
  const [first, second] = [vi.fn(), vi.fn()];
  const { scene } = map;
  laMuModel.playDie(myPlayer!, first);
  game.frames(1200);
  expect([loopMgr.scale, scene.scale, first.mock.calls.length]).toEqual([0.3, 2.2, 0]);
  laMuModel.playDie(myPlayer!, second);
  // The first close-up is cut off, but its callback still runs, so whoever waits for it can go on.
  expect(first).toHaveBeenCalledOnce();
  game.frames(4100);
  expect([loopMgr.scale, scene.scale, scene.host]).toEqual([1, 1, myPlayer]);
  // The end of the second close-up must not call the first callback again.
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
