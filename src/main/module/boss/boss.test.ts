/*
 * Checks the boss list outside of fights: how tables are merged, which boss the page selects, and
 * how reminders and automatic challenges react to a boss that rises. The tests run the real models
 * and views against a simulated server. They either push tables by hand through the helpers below
 * or let the game clock run until the server's own bosses rise. A rise is imitated by two tables
 * in a row, the first with a rate of 0 and the second with 100.
 */
import { Module } from '#core/jumps/modules';
import { endWaits, netSender } from '#pub';
import { expect, test, vi } from 'vitest';
import type { WorldBossInfo } from '#protocol/boss';
import { linkModel } from '#core/jumps/LinkModel';
import { buttonTraits } from '#core/mainScreen/buttons';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { challengesOf, useChallenges } from '#host/server/boss/hunters';
import { MARKUP_NAME } from '#host/world/robots';
import { MINUTE } from '#host/world/clock';
import { taskModel } from '#module/quest/TaskModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { bossAsks } from './bossAsks.ts';
import { BossDropsView } from './BossDropsView.ts';
import type { BossWish } from './bossList.ts';
import type { BossPromtView } from './BossMainView.ts';
import { bossModel } from './BossModel.ts';
import { BossRemindView } from './BossRemindView.ts';
import { WorldBossView } from './WorldBossView.ts';

const game = useGame(import.meta.dirname);
useField();

/**
 * Without overrides the boss is at full life and has no waiting time, so it can be fought at once.
 */
const boss = (id: number, more: Partial<WorldBossInfo> = {}): WorldBossInfo => ({
  id,
  rate: 100,
  rebirthTime: 0,
  cd: 0,
  count: 0,
  ...more,
});
/**
 * Pushes a table as the server would. Null for infos stands for a table that brings no bosses,
 * just the player's counts.
 */
const table = (infos: WorldBossInfo[] | null, worldCount = 3) =>
  game.player.send(2402, { restoreTime: 0, worldCount, worldMaxCount: 5, infos });
/**
 * Built on the server's time in milliseconds, as the waiting times of the bosses are.
 */
const soon = (seconds: number) => svrTmModel.serverTime + seconds * 1000;
const ids = () => bossModel.worldBossData!.infos.map(({ id }) => id);

test('the first rows are sorted, even after a table without any; later ones are merged', () => {
  // Drops the table from the login, so that the first one with rows has nothing to merge with.
  bossModel.worldBossData = undefined;
  table(null);
  table([boss(704), boss(701), boss(703)]);
  // 703 is updated in its place, while the unknown 702 is appended behind 704 instead of being
  // sorted in.
  table([boss(703, { rate: 7 }), boss(702)]);
  expect([ids(), bossModel.getWorldBossData(703)!.rate]).toEqual([[701, 703, 704, 702], 7]);
});

test('each flag of a challenge skips its own test, and none the missing challenges or level', () => {
  table([boss(701, { cd: soon(1) }), boss(702, { rate: 0 }), boss(703)]);
  const can = (id: number, ...flags: boolean[]) => bossModel.bossCanOperate(id, ...flags);
  // 701 is held back by its waiting time, which the second flag skips, and 702 by its missing
  // life, which the third flag skips. 703 needs no flag.
  expect([can(701), can(701, false, true), can(702), can(702, false, false, true), can(703)]).toEqual([
    false,
    true,
    false,
    true,
    true,
  ]);
  vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(Play.city);
  vi.spyOn(bossAsks, 'cityIsAttacked').mockReturnValue(true);
  // Under the city attack 703 needs the first flag. 705 stays refused with all three, because the
  // player's level is too low for it.
  expect([can(703), can(703, true), can(705, true, true, true)]).toEqual([false, true, false]);
  table(null, 0);
  expect([can(703, true, true, true), bossModel.getWorldBossState()]).toEqual([false, false]);
});

test('after the last challenge, the next one that comes back is shown without a request', () => {
  const { player } = game;
  // Uses up all challenges on the server's side; the request after it brings the count of 0 to the
  // client.
  useChallenges(player, challengesOf(player));
  netSender.c_2401();
  const before = bossModel.worldBossData!.worldCount;
  // Nothing is requested after this point, so the count of 1 has to come from the server unasked.
  game.skip(10 * MINUTE);
  expect([before, bossModel.worldBossData!.worldCount]).toEqual([0, 1]);
});

// In the table below 703 still has a waiting time and 704 is dead, which leaves 702 as the
// strongest open one. A wish goes before that even for the dead 704, but the wish for 705 fails on
// the level and falls back to 702. Quest step 1301 overrides both rules and takes the first world
// boss.
test.each<[string, BossWish | undefined, number, number]>([
  ['the strongest that can be fought', undefined, 0, 702],
  ['the one that was asked for', { id: 704 }, 0, 704],
  ['the one of a level', { level: 24 }, 0, 701],
  ['not one beyond the player', { id: 705 }, 0, 702],
  ['the first during its quest', undefined, 1301, 701],
])('the list opens on %s', (_name, wish, taskId, chosen) => {
  // Holds back the page's own request, so that the selection rests on the table sent below.
  game.withhold('c_2401');
  taskModel.taskId = taskId;
  const view = ui.show(WorldBossView, { params: [wish] });
  table([boss(703, { cd: soon(20) }), boss(704, { rate: 0, rebirthTime: soon(90) })]);
  expect(view.bossList.selectedItem!.id).toBe(chosen);
  // The list has the bosses up to the player's next stage, and no later ones.
  expect(view.bossList.itemCount).toBe(5);
  view.close();
});

test('a later jump chooses its boss again, and a dead one can be fought once it has risen', () => {
  // The first jump leaves 701 behind as a selection; the second opening has to show 703 in spite
  // of it.
  linkModel.doLinkTo(Module.worldBoss, false, [{ id: 701 }]);
  ui.closeAllModule();
  const view = ui.show(WorldBossView, { params: [{ id: 703 }] });
  game.frames(500);
  expect([view.txtBossName.text, view.btnGan.visible, view.txtReliveTime.text]).toEqual([
    '霜牙魔王',
    false,
    expect.stringContaining('后复活'),
  ]);
  // The boss rises meanwhile and the table is refreshed. The name stays the same, which shows that
  // the selection was kept, and the button appears.
  game.skip(3 * MINUTE);
  expect([view.txtBossName.text, view.btnGan.visible, view.txtCost.text]).toEqual([
    '霜牙魔王',
    true,
    '消耗：(5/5)',
  ]);
});

test('a reminder puts the prompt on the button until the list is opened; the automatic challenge takes VIP 6', () => {
  const row = ui.popup(BossRemindView).remindList;
  userModel.vipLv = 5;
  game.frames(100);
  // The third row belongs to 703. The first box sends its setting; the second is refused at VIP 5
  // with a message, stays unselected and sends nothing.
  game.tap(row.rowAt(2)!.box1);
  game.tap(row.rowAt(2)!.box2);
  expect([game.sent, game.toasts, row.rowAt(2)!.box2.selected]).toEqual([
    [['c_2404', 703, 0, 1]],
    ['VIP6开启'],
    false,
  ]);
  expect(row.rowAt(4)!.txtNo.visible).toBe(true);

  // Reads the prompt through the main screen's button, as the player would see it, and gives
  // undefined while there is none.
  const prompt = () => (buttonTraits.get(415)!.tip!() as BossPromtView | null)?.txtName.text;
  game.skip(3 * MINUTE);
  expect(prompt()).toBe('霜牙魔王已复活');
  ui.show(WorldBossView);
  expect(prompt()).toBeUndefined();
});

test('a boss that rises during a fight is told of, too', () => {
  game.player.send(2405, { settings: [{ id: 703, remind: 1, autoFight: 0 }] });
  bossModel.challenge(701);
  // The drop to 0 and the return to 100 make the rise. The fight against 701 goes on, and 703 is
  // noted for the prompt.
  table([boss(703, { rate: 0 })]);
  table([boss(703)]);
  expect([userModel.playsType, bossModel.promptedId]).toEqual([Play.worldBoss, 703]);
});

// Both players have the reminder and the automatic challenge set. With room in the bag a single
// challenge goes out and no prompt remains; with a full bag there is no challenge and 703 is
// prompted.
test.each([
  ['a boss that rises is challenged once for a player who has set that', false, [['c_2411', 703]], 0],
  ['a player without room for its rewards is only told of it', true, [], 703],
])('%s', (_name, isFull, challenges, promptedId) => {
  vi.spyOn(ComUtil, 'checkBagFull').mockReturnValue(isFull);
  userModel.vipLv = 6;
  game.player.send(2405, { settings: [{ id: 703, remind: 1, autoFight: 1 }] });
  game.skip(3 * MINUTE);
  expect([game.sent.filter(([name]) => name === 'c_2411'), bossModel.promptedId]).toEqual([
    challenges,
    promptedId,
  ]);
});

test('bosses that rise during a fight are challenged after it, one after the other', () => {
  const challenged = () => game.sent.filter(([name]) => name === 'c_2411').map(([, id]) => id);
  const play = vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(Play.worldBoss);
  userModel.vipLv = 6;
  // Keeps the challenge unanswered, so that it is still pending when further tables arrive.
  game.withhold('c_2411');
  game.player.send(2405, { settings: [702, 704].map((id) => ({ id, remind: 0, autoFight: 1 })) });
  table([boss(702, { rate: 0 }), boss(704, { rate: 0 })]);
  table([boss(702), boss(704)]);
  expect(challenged()).toEqual([]);
  play.mockReturnValue(Play.stage);
  // A table without bosses is enough to start a challenge that was put off. The second one shows
  // that nothing more is sent while the first challenge is pending.
  table(null);
  table(null);
  expect(challenged()).toEqual([704]);
  // Ends the wait for the unanswered challenge, which lets the next boss have its turn: 704 came
  // first, and 702 follows.
  endWaits();
  table(null);
  table(null);
  expect(challenged()).toEqual([704, 702]);
});

test('an automatic challenge waits until the player has put his screen down', () => {
  const challenges = () => game.sent.filter(([name]) => name === 'c_2411');
  userModel.vipLv = 6;
  game.player.send(2405, { settings: [{ id: 704, remind: 0, autoFight: 1 }] });
  // The tap counts as the player being busy at his screen, which holds the challenge back.
  game.tap(ui.popup(BossRemindView).lblInfo);
  table([boss(704, { rate: 0 })]);
  table([boss(704)]);
  expect(challenges()).toEqual([]);
  // After a minute of frames without a tap the next table leads to the challenge. The test fixes
  // no exact length for the wait.
  game.frames(MINUTE);
  table([boss(704)]);
  expect(challenges()).toEqual([['c_2411', 704]]);
});

test('the drop log shows names as typed, and leaves unknown items out', () => {
  const view = ui.show(BossDropsView);
  // The middle id belongs to no known item, so two names are left. The player's name contains
  // markup characters, which have to appear as plain text.
  game.player.send(2431, {
    drops: [{ dropType: 2, time: 0, name: MARKUP_NAME, bossName: '狼王', equipIds: [1003, 987_654, 1009] }],
  });
  game.frames(100);
  expect(view.logList.rowAt(0)!.txtLog.text).toBe(
    `${MARKUP_NAME}击败了暗域BOSS狼王，获得[强化石],[祝福宝石]`,
  );
});

// The last column is the state: 0 for a missing level, -1 for a missing stage, 1 for ready, 2 for
// beaten and 3 for waiting on a lower group. For 603 in group 24 both 601 and 602 have to be
// beaten; with a levelGroup of 0 that condition falls away.
test.each([
  ['the level is missing', 607, 50, [], 0],
  ['the stage is missing', 604, 50, [], -1],
  ['beaten', 601, 24, [601], 2],
  ['one of a lower group is left', 603, 24, [601], 3],
  ['the lower group is done', 603, 24, [601, 602], 1],
  ['without a group', 603, 0, [], 1],
])('a personal boss: %s', (_name, id, levelGroup, passList, state) => {
  game.player.send(3003, { levelGroup, passList });
  expect(bossModel.getPersonBossInfo(id)).toBe(state);
});
