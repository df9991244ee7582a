/*
 * Plays the achievement page against a simulated game and server, from task claims to level
 * rewards and stages. Most tests open the view, push a state with `be` or tap a button, and then
 * compare labels, visible parts or the messages sent. Others call the server's functions directly
 * and check what reaches the model. Time passes only where a test runs frames, so values can be
 * checked before and after an animation.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { OFFERED_GODDESSES } from '#host/content/novice';
import { goddessesOf, rewardGoddess } from '#host/server/goddess';
import { roleOf } from '#host/server/login';
import { setLevel, testSetters } from '#host/server/player';
import { endWaits, netSender } from '#pub';
import { titleModel } from '#module/title/TitleModel';
import { useGame } from '#test/game';
import { placeOver } from '#common/attributes/CombatChangeView';
import { config } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { AchieveGodSelectView } from './AchieveGodSelectView.ts';
import { achieveModel } from './AchieveModel.ts';
import { AchieveTaskView } from './AchieveTaskView.ts';
import { AchieveView } from './AchieveView.ts';
import { VIP_OF_STAGE } from './tables.ts';

const game = useGame(import.meta.dirname);

/**
 * Pushes a whole achievement state to the client. An argument left out means that no level reward
 * or no stage is claimed.
 */
const be = (point: number, level: number, rewardLevel = 0, stages: number[] = []) =>
  game.player.send(6509, { point, level, rewardLevel, stages });
const open = () => ui.show(AchieveTaskView);

test('points fly from a claimed task before the level counts them', () => {
  const { list_task, lblCurCount, lblNxtCount } = open();
  const row = list_task.rowAt(0)!;
  const points = () => lblCurCount.text + lblNxtCount.text;
  expect([row.data.status, row.lbl_count.text, points()]).toEqual([1, '50级/50级', '70/60']);
  game.tap(row.btn_pull);
  // The model has the 20 new points at once, but the bar keeps the old text while the icons fly.
  // Checking both before the frames run proves the delay.
  expect([game.sent.at(-1), achieveModel.point, points()]).toEqual([['c_6502', 1], 90, '70/60']);
  game.frames(3000);
  expect([points(), list_task.dataProvider!.source.at(-1)!.id]).toEqual(['90/60', 5]);
});

test('a level that is reached adds its attributes to the player', () => {
  open();
  expect(placeOver(), 'his new power shows between two claim buttons of a short phone').toBe(480);
  const { combat } = userModel;
  // The same claim gave 20 points in the test above, so 119 becomes 139, enough for a new level.
  Object.assign(
    game.player.part('achieve', () => ({})),
    { point: 119 },
  );
  netSender.c_6502(1);
  expect(userModel.combat).toBeGreaterThan(combat);
});

test('after a refused claim the page goes on showing what changes', () => {
  const { list_task, lblCurCount } = open();
  // With the answer withheld the claim stays pending, and `showLevel` returns early: the 75 points
  // don't show. Once the waits end, the next push of 80 gets through.
  game.withhold('c_6502');
  game.tap(list_task.rowAt(0)!.btn_pull);
  be(75, 0);
  expect(lblCurCount.text).toBe('70');
  endWaits();
  be(80, 0);
  expect(lblCurCount.text).toBe('80');
});

// Each attribute pairs the value of the level with that of the next. Level 3 gives 120 and 160;
// level 10 has no next row, so its second value is undefined.
test.each([
  ['the first level with nothing yet', 0, '成就等级0', '成就等级1', [0, 40]],
  ['this level and the next', 3, '成就等级3', '成就等级4', [120, 160]],
  ['the last level alone', 10, '成就等级10', '已满级', [400, undefined]],
])('the attributes are those of %s', (_, level, now, next, attack) => {
  const { lbl_cur, lbl_nxt, list_cur } = open();
  be(10, level);
  const [first] = list_cur.dataProvider!.source;
  expect([lbl_cur.text, lbl_nxt.text, [first!.value, first!.nextValue]]).toEqual([now, next, attack]);
});

test('a goddess who came as a reward counts for the pacts, too', () => {
  game.login('new');
  const { list_task } = open();
  // A function, since the page replaces the list's data on each change; a row kept from before
  // would show old progress.
  const pacts = () =>
    list_task.dataProvider!.source.find(({ id }) => config.active.get(id)!.desc.includes('缔结契约'));
  for (const { id } of config.goddess.list.slice(0, 6)) rewardGoddess(game.player, id);
  // Compared with the size of the player's own set, not with 6, so goddesses he had before don't
  // disturb the test.
  expect(pacts()).toMatchObject({ progress: goddessesOf(game.player).size });
});

test('a new job stage counts at once as the levels that it stands for', () => {
  game.login('new');
  const { list_task } = open();
  setLevel(game.player, 80);
  const task = () => list_task.dataProvider!.source.find(({ id }) => config.active.get(id)!.need === 1010);
  expect(task()).toMatchObject({ progress: 80 });
  // The level stays at 80; the stage alone lifts the progress to 1010, which is just what the task
  // needs.
  testSetters['stage']!(game.player, 1);
  expect(task()).toMatchObject({ progress: 1010 });
});

test('the reward of a level counts down to its claim', () => {
  const { lbl_rwdCount, grpCount, btn_get, lblMax } = open();
  be(0, 0);
  game.frames(600);
  expect([lbl_rwdCount.text, btn_get.visible]).toEqual(['40', false]);
  be(20, 0);
  // The count moves from 40 to 20 within 500 ms. After 200 it is still on its way, and after 400
  // more it has arrived.
  game.frames(200);
  expect(Number(lbl_rwdCount.text)).toBeGreaterThan(20);
  game.frames(400);
  expect(lbl_rwdCount.text).toBe('20');
  be(50, 1);
  expect([grpCount.visible, btn_get.visible]).toEqual([false, true]);
  game.tap(btn_get);
  expect(game.sent.at(-1)).toEqual(['c_6504', 1]);
  // With all level rewards claimed there is no next row, so both the count and the button give way
  // to the label for the maximum.
  be(9999, 10, 10);
  expect([grpCount.visible, btn_get.visible, lblMax.visible]).toEqual([false, false, true]);
});

test('the bar pages through the stages, and goes on when one is claimed', () => {
  const { arrowLeft, arrowRight, rightRed, barEff, grpIcon, lblNxtCount } = open();
  const state = () => [arrowLeft.visible, arrowRight.visible, rightRed.visible, barEff.width];
  be(1, 0);
  // One point of 60 would make the bar 300 / 60 = 5 wide, so the least width of 20 applies. With
  // 160 points the share is capped at 1, which gives 300.
  expect(state()).toEqual([false, true, false, 20]);
  game.tap(grpIcon);
  expect(game.toasts.at(-1)).toBe('成就点数不足');
  be(160, 3);
  expect(state()).toEqual([false, true, true, 300]);
  game.tap(grpIcon);
  expect([game.sent.at(-1), lblNxtCount.text, arrowLeft.visible]).toEqual([['c_6503', 1, 0], '/150', true]);
  // Going back to the claimed stage and redrawing must not page on again: only a fresh claim moves
  // the bar.
  game.tap(arrowLeft);
  game.player.send(6507, { tasks: [] });
  expect(lblNxtCount.text).toBe('/60');
  for (let i = 0; i < 4; i++) game.tap(arrowRight);
  expect(state().slice(0, 2)).toEqual([true, false]);
});

test('a stage gives its title, its VIP level, or the goddess who was chosen, once', () => {
  const state = game.player.part<{ point: number }>('achieve', () => ({ point: 0 }));
  state.point = 300;
  const gods = goddessesOf(game.player);
  // Taken before the claims because `gods` is the live set that grows with them. Stage 3 is
  // claimed three times, yet the set may gain only one.
  const before = gods.size;
  const stranger = OFFERED_GODDESSES.findIndex((id) => !gods.has(id));
  for (const [stage, choice] of [
    [1, 0],
    [2, 1],
    [3, 9],
    [3, stranger],
    [3, stranger],
  ] as const)
    netSender.c_6503(stage, choice);
  expect([!!titleModel.getTitleInfo(3411), gods.size - before, achieveModel.stageRewardIds]).toEqual([
    true,
    1,
    [1, 2, 3],
  ]);
  expect(roleOf(game.player).vipLv).toBe(VIP_OF_STAGE);
});

test('VIP players have the VIP stage without claiming it', () => {
  const stage = config.activeReward.getCfgByProp('type', 2)!;
  be(9999, 10, 10);
  expect(achieveModel.canGetStage(stage)).toBe(true);
  // No stage was pushed as claimed, so the VIP level alone turns the stage from ready into done.
  userModel.vipLv = 2;
  expect([achieveModel.canGetStage(stage), achieveModel.getBarInfo(stage)]).toEqual([false, true]);
});

test('a hub shows the page of its tab, with the dot of the module', () => {
  linkModel.doLinkTo(Module.relic);
  const { tabBtn, stackView } = ui.getViewByName(AchieveView)!;
  expect(tabBtn.selectIndex).toBe(1);
  const tab = tabBtn.getTabBtn(0)!;
  // The first tab gets another module before `init` runs again without a chosen tab, so the stack
  // must then hold that module's page alone.
  tab.moduleId = 33;
  tabBtn.init(null, stackView);
  expect(stackView.children).toEqual([expect.any(AchieveTaskView)]);
  expect(tab).toHaveProperty('RED_KEY', expect.any(Object));
});

test.each([
  [false, []],
  [true, [['c_6503', 9, 2]]],
])('a goddess is chosen only once her stage is reached: %s', (reached, sent) => {
  const { img_left, btnActive } = ui.popup(AchieveGodSelectView, {
    params: [{ id: 9, exp: 60, type: 1 }, reached],
  });
  // Only messages sent after the popup opened are compared. An unreached stage sends nothing for
  // the same two taps.
  const before = game.sent.length;
  game.tap(img_left);
  game.tap(btnActive);
  expect(game.sent.slice(before)).toEqual(sent);
  ui.closeAllPopup();
});
