/*
 * Plays the feature through its views against the host's server code and checks what is sent,
 * shown and stored. The useGame fixture supplies the player, the frames, taps, answers to
 * questions and the record of sent messages and toasts. Most tests start from the fixture's late
 * profile, in which the player is a master with apprentices; others set the side first, with 1 for
 * a pupil and 2 for a master. Second players are guests whose requests go directly to the server's
 * handlers.
 */
import { netSender } from '#pub';
import { expect, test, vi } from 'vitest';
import { pairTasks } from '#host/content/teacher';
import { roleOf } from '#host/server/login';
import { testSetters } from '#host/server/player';
import { answers as teacherAnswers } from '#host/server/teacher';
import { DAY } from '#host/world/clock';
import { countTask } from '#host/world/tasks';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import type { TeacherApplication } from '#protocol/teacher';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import { littModel } from '#module/main/LittModel';
import { TeacherApplayAlertView, TeacherStudentAlertView } from './applications.ts';
import type { TeacherStudentStudyRender } from './pairRows.ts';
import { TeacherDailyTaskView, type TeacherTaskRender } from './TeacherDailyTaskView.ts';
import { TeacherMainView } from './TeacherMainView.ts';
import { Status, teacherModel, TeacherRed } from './TeacherModel.ts';
import type { TeachersView } from './TeachersView.ts';
import type { TeacherWallRender, TeacherWallView } from './TeacherWallView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['mail', 'main', 'marriage'] });

function open() {
  const hub = ui.show(TeacherMainView);
  game.frames(500);
  // The page is looked up on each call, because a change of relation can switch the tab and put
  // another view in the stack.
  return { hub, page: <T>() => hub.stackView.children[0] as T };
}

test("an apprentice finds a master on the wall, can't publish a call, and has to wait after leaving him", async () => {
  testSetters['teacherSide']!(game.player, 1);
  const { hub, page } = open();
  expect([hub.tabBtn.selectIndex, hub.tabBtn.getTabBtn(0)!.visible]).toEqual([1, false]);
  const apply = () => game.tap((page<TeacherWallView>().list.rowAt(0) as TeacherWallRender).btn);
  apply();
  // The second tap must send nothing, since the row is already marked as asked. The list of sent
  // messages at the end holds a single application.
  apply();
  game.frames(3500);
  expect([hub.tabBtn.selectIndex, teacherModel.getPupilInfos().length]).toEqual([0, 2]);
  expect(page<TeachersView>().btnChat.touchEnabled).toBe(false);
  game.tap(page<TeachersView>().btnLeval);
  await game.answer(true);
  game.frames(500);
  // After the parting the wall is back, but the wait stops this application on the client: a toast
  // appears and no third message follows.
  apply();
  expect(game.toasts.at(-1)).toContain('后才能再次拜师');
  expect(game.sent.map(([id]) => id)).toEqual(['c_10901', 'c_10908']);
});

test('a milestone is claimed once, and only when both have reached it', () => {
  const page = open().page<TeachersView>();
  const marks = page.grpItem.children as readonly TeacherStudentStudyRender[];
  expect(marks.map(({ imgTip }) => imgTip.visible)).toEqual([false, true, false, false]);
  // The third row is a free place, so the selection has to return to the first apprentice.
  game.tap(page.listStudent.rowAt(2)!);
  expect(page.listStudent.selectedIndex).toBe(0);
  game.tap(marks[1]!);
  expect([marks[1]!.imgHas.visible, teacherModel.getMasterAllRateRed()]).toEqual([true, false]);
  game.tap(page.listStudent.rowAt(1)!);
  // This chest isn't claimable for the second pair, so the tap sends no claim. The one message
  // expected below is the earlier claim of milestone 2 for the first pair.
  game.tap(marks[0]!);
  expect(game.sent).toEqual([['c_10904', teacherModel.pupils[0]!.playerId, 2]]);
});

test('a relation that ends takes no reward that the pair has earned', async () => {
  const page = open().page<TeachersView>();
  // The spy records what the server sends to the player, here the mail with the rewards that were
  // earned but not claimed.
  const sent = vi.spyOn(game.player, 'send');
  game.tap(page.btnLeval);
  await game.answer(true);
  const fj = [expect.objectContaining({ id: 1007, count: 4 }), expect.objectContaining({ id: 1, count: 60 })];
  expect(sent).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '师徒奖励', fj })] });
});

test('the red dots also follow the counts of a whole new list, as after a lost connection', () => {
  const [pair] = teacherModel.pupils;
  // Each round pushes a complete list and reads the red dot right after it. With milestones 1 and
  // 2 claimed nothing is left; with only 1 claimed, milestone 2 lights the dot.
  const isRed = [[1, 2], [1]].map((recList) => {
    const pupils = [{ ...pair!, recList }];
    game.player.send(10900, { stateKey: 2, master: null, pupils, otherPupils: null, waitUntil: 0 });
    return redMgr.getKeyState(TeacherRed.pair);
  });
  expect(isRed).toEqual([false, true]);
});

test('a claimed task goes to the end and counts for the pairs', () => {
  const { list } = ui.popup(TeacherDailyTaskView);
  game.tap((list.rowAt(0) as TeacherTaskRender).btnGoto);
  expect([list.rowAt(4)!.data.id, teacherModel.pupils[0]!.masterTaskNum]).toEqual([1, 11]);
});

test('a call brings an application, whose tip comes back until it is answered', async () => {
  const page = open().page<TeachersView>();
  game.tap(page.btnChat);
  await game.answer(true);
  game.frames(3500);
  // The wait from the first call is still running, so this tap brings a toast instead of the
  // question.
  game.tap(page.btnChat);
  expect(game.toasts.at(-1)).toContain('后才能再次招徒');
  const tips = () => littModel.getShowData().filter(({ kind }) => kind === 20);
  littModel.open(tips()[0]!);
  // Closing without an answer makes the popup post its tip again, which the next lines look up and
  // open.
  ui.getViewByName(TeacherApplayAlertView)!.close();
  game.frames(500);
  const [tip] = tips();
  littModel.open(tip!);
  // The same application arrives once more while its popup is open and brings the tip back. The
  // answer has to remove that tip as well, or the list of tips wouldn't end up empty.
  game.player.send(10906, { applications: [tip!.record as TeacherApplication] });
  game.tap(ui.getViewByName(TeacherApplayAlertView)!.btnOk);
  game.frames(500);
  expect([tips(), teacherModel.pupils.length]).toEqual([[], 3]);
});

test('the wait for the next call also runs while the app is in the background', async () => {
  const page = open().page<TeachersView>();
  game.tap(page.btnChat);
  await game.answer(true);
  game.skip(300_000);
  game.frames(1000);
  game.tap(page.btnChat);
  // The question appears again instead of the refusal, which shows that the skipped time has used
  // up the wait. Declining it leaves no new call behind.
  expect(await game.answer(false)).toContain('收徒信息');
});

test('the selected apprentice stays selected when one before him leaves', () => {
  const { listStudent } = open().page<TeachersView>();
  const [first, second] = teacherModel.pupils;
  game.tap(listStudent.rowAt(1)!);
  const third = { ...first!, playerId: 7 };
  const pupils = [second!, third];
  // The new list drops the first apprentice and adds another behind the second. A selection kept
  // by index would stay at 1 and show the newcomer; kept by id, it moves to 0.
  game.player.send(10900, { stateKey: 2, master: null, pupils, otherPupils: null, waitUntil: 0 });
  expect(listStudent.selectedIndex).toBe(0);
});

test('two players become master and apprentice, and each sees what the other does for the pair', async () => {
  testSetters['teacherSide']!(game.player, 2);
  const { hub, page } = open();
  hub.tabBtn.selectIndex = 1;
  game.frames(500);
  game.tap(page<TeacherWallView>().btnSend);
  // The name contains markup on purpose: the popup's label must show it letter for letter.
  const bo = guest('<b>Bo', 60);
  const ownId = roleOf(game.player).id;
  teacherAnswers!.c_10920!(bo.player);
  expect(bo.got(10921)[0]!.masters![0]!.id).toBe(ownId);

  teacherAnswers!.c_10901!(bo.player, ownId, 1);
  littModel.open(littModel.getShowData().find(({ kind }) => kind === 20)!);
  expect(ui.getViewByName(TeacherApplayAlertView)!.lblName.text).toBe('<b>Bo');
  game.tap(ui.getViewByName(TeacherApplayAlertView)!.btnOk);
  expect(bo.got(10900).at(-1)!.master!.playerId).toBe(ownId);

  const [task] = pairTasks;
  countTask(bo.player, task!.moduleId, task!.need);
  teacherAnswers!.c_10903!(bo.player, task!.id);
  // Only the apprentice has claimed a task, so his count rises and the master's stays at 0.
  expect(teacherModel.pupils).toMatchObject([{ pupilTaskNum: 1, masterTaskNum: 0 }]);

  teacherAnswers!.c_10908!(bo.player, ownId);
  expect(teacherModel.pupils).toEqual([]);
  expect(mailModel.getMailArr()![0]!.title).toBe('师徒关系结束');
});

test('an apprentice who is offline when a master declines reads it in a mail', () => {
  const ann = guest('Ann', 100).player;
  testSetters['teacherSide']!(ann, 2);
  testSetters['teacherSide']!(game.player, 1);
  netSender.c_10901(roleOf(ann).id, 1);
  // The callback runs while the player is disconnected, so the refusal, sent as 0, can reach him
  // only through the mail he finds after coming back.
  game.reconnect(() => teacherAnswers!.c_10907!(ann, roleOf(game.player).id, 0));
  expect(mailModel.getMailArr()![0]!.message).toBe('Ann没有接受你的拜师申请。');
});

test('an apprentice who leaves his master gets the rewards of the tasks that he has done by mail', () => {
  testSetters['teacherSide']!(game.player, 1);
  teacherAnswers!.c_10901!(game.player, game.player.world.locals[0]!.id, 1);
  game.frames(4000);
  const [, task] = pairTasks;
  // The task is completed but not claimed, so its reward is still open when the relation ends.
  countTask(game.player, task!.moduleId, task!.need);
  teacherAnswers!.c_10908!(game.player, teacherModel.master!.playerId);
  expect(mailModel.getMailArr()![0]).toMatchObject({
    title: '师徒任务奖励',
    fj: expect.arrayContaining([expect.objectContaining({ id: 1025, count: 1 })]) as unknown,
  });
  // With the next master, the task must not look claimable again.
  expect(teacherModel.taskStatus(task!)).toBe(Status.claimed);
});

test('an apprentice who leaves his master is not taken by another one to whom he applied before', () => {
  testSetters['teacherSide']!(game.player, 2);
  const [ann, bo] = [guest('Ann', 100), guest('Bo', 60)];
  testSetters['teacherSide']!(ann.player, 2);
  const [ownId, annId, boId] = [game.player, ann.player, bo.player].map((one) => roleOf(one).id);
  // Bo applies to both masters before either answers. Ann accepts him and the relation ends again,
  // so the player's later acceptance meets an old application and must create no pair.
  for (const id of [ownId!, annId!]) teacherAnswers!.c_10901!(bo.player, id, 1);
  teacherAnswers!.c_10907!(ann.player, boId!, 1);
  teacherAnswers!.c_10908!(ann.player, boId!);
  netSender.c_10907(boId!, 1);
  expect(teacherModel.pupils).toEqual([]);
});

test('what is claimed by itself at midnight counts for the pairs at once', () => {
  // The count is read before the jump, so the test holds for whatever number the profile starts
  // with.
  const before = teacherModel.pupils[0]!.masterTaskNum;
  game.skip(DAY);
  expect(teacherModel.pupils[0]!.masterTaskNum).toBe(before + 1);
});

// Number would accept "12e3" and "-5", but the check allows digits only. Twenty nines pass that
// check and fail as too large for a safe integer.
test.each(['', 'abc', '12e3', '-5', '9'.repeat(20)])('the id "%s" is not sent', (typed) => {
  const view = ui.popup(TeacherStudentAlertView);
  view.input.text = typed;
  game.tap(view.btnOk);
  expect([game.sent, game.toasts]).toEqual([[], ['请输入正确的游戏ID']]);
});
