/*
 * Plays the race and its robberies through the views and models, against a host that answers the
 * requests in the test itself. Taps and messages go in; the tests then look at the requests sent,
 * the toasts, the model and what the views show. Time passes only as far as game.skip or
 * game.frames moves it in the tests of flights and waits. Where a test needs a state that play
 * wouldn't bring about quickly, it pushes a server message with game.player.send or sets the
 * model's field by hand.
 */
import { netSender, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Dart } from '#protocol/escort';
import { BattleOver } from '#battle/report/BattleOver';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { EscortNotice } from '#host/content/escort';
import { countOf } from '#host/server/bag';
import { answers } from '#host/server/escort';
import { enterPlay } from '#host/server/player';
import { MINUTE } from '#host/world/clock';
import { assistantAsks } from '#module/assistant/assistantAsks';
import { ShiLianView } from '#module/trial/ShiLianView';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { rewardLeft } from './dragons.ts';
import { EscortChooseView } from './EscortChooseView.ts';
import { EscortLogView } from './EscortLogView.ts';
import type { EscortMainView } from './EscortMainView.ts';
import { escortModel } from './EscortModel.ts';
import { EscortRewardView } from './EscortRewardView.ts';
import { EscortRobView } from './EscortRobView.ts';
import { EscortToRobView } from './EscortToRobView.ts';
import { DRAGON_CHANGED } from './events.ts';
import { robDragon } from './robDragon.ts';
import { EscortState } from './tables.ts';

const game = useGame(import.meta.dirname, { also: ['trial', 'pvp', 'vip', 'assistant'] });
useField();
beforeEach(() => {
  game.unlock();
  // A replay needs a hero.
  enterPlay(game.player, Play.city);
  // Drops what the set-up itself has sent and shown, so that a test counts only its own requests
  // and toasts.
  game.sent.length = game.toasts.length = 0;
});

const openField = (): EscortMainView =>
  ui.show(ShiLianView, { tab: 2 }).stackView.children[0] as unknown as EscortMainView;
/**
 * Copies the first dragon on the field with some fields replaced. The model's own dragon stays as
 * it is.
 */
const dart = (more: Partial<Dart> = {}): Dart => ({ ...escortModel.getDartsArr()[0]!, ...more });

test('a dragon is chosen, flies, comes home and brings what the robbers have left', async () => {
  // Fixes the draw, so that the call below surely brings quality 3. It also uses up one of the
  // three free calls, which leaves 2.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const field = openField();
  game.tap(field.btnRefrsh);
  const choice = ui.getViewByName(EscortChooseView)!;
  game.tap(choice.btnCall);
  expect([escortModel.freeCalls, escortModel.dragon!.quality]).toEqual([2, 3]);
  choice.close();
  game.tap(field.btnFight);
  expect(await game.answer(true)).toContain('蓝飞龙');
  expect([escortModel.state, field.dragon0.lblName.text, field.dragon0.group.visible]).toEqual([
    EscortState.flies,
    '我的飞龙',
    false,
  ]);
  // Long enough for the flight to end and for the host's robbers to strike twice on the way.
  game.skip(21 * MINUTE);
  expect([escortModel.state, escortModel.robLogs!.length]).toEqual([EscortState.back, 2]);

  // Item 2 is the gold. Its count is taken before the claim, so that the difference holds nothing
  // but this reward.
  const gold = countOf(game.player, 2);
  game.tap(field.btnFight);
  const popup = ui.getViewByName(EscortRewardView)!;
  game.tap(popup.btnGet);
  expect(popup.stage).toBeNull();
  // It set off at noon, when all dragons bring twice as much.
  expect([countOf(game.player, 2) - gold, escortModel.state]).toEqual([
    2 * (70_000 - 2 * 14_000),
    EscortState.waits,
  ]);
  // The notice has to show what was really paid: 70,000 less two robberies of 14,000 is 42,000,
  // and doubled 84,000.
  const [shown] = ui.getViewByName(RewardTipsView)!.lstRwd.dataProvider!.source;
  expect(shown).toMatchObject({ id: 2, count: 2 * (70_000 - 2 * 14_000) });
});

test('the rest of a flight can be paid for, a double reward only with the money for it', async () => {
  const field = openField();
  game.tap(field.btnFight);
  await game.answer(true);
  game.tap(field.btnEndCD);
  expect(await game.answer(true)).toContain('40钻石');
  expect(escortModel.state).toBe(EscortState.back);
  // Leaves the player 49 of item 1, which is too little for the double reward. The tap must then
  // close the popup without a claim, and the dragon stays back, with its reward still to be
  // fetched.
  game.player.send(1026, { infos: [{ id: 1, num: 49, changeNum: 0, operate: 0 }], notify: 0 });
  const popup = ui.popup(EscortRewardView);
  game.tap(popup.btnDouble);
  expect([popup.stage, game.sentOf('c_3112'), escortModel.state]).toEqual([null, [], EscortState.back]);
});

test('each robbery takes its share of the reward, and never more than there is', () => {
  const row = {
    id: 1,
    quality: 1,
    reward: [
      { key: 2, value: 100 },
      { key: 7, value: 5 },
    ],
    lootReward: [{ key: 2, value: 40 }],
  };
  const log = { time: 0, dartId: 1, type: 3, name: '', win: 0 };
  // Item 2 loses 40 with each log: 100, 60, 20, and then 0, because 100 - 120 is cut off at zero.
  // Item 7 isn't in lootReward, so it stays at 5. Logs that are null count as no robbery.
  const left = [null, [log], [log, log], [log, log, log]].map((logs) =>
    rewardLeft(row, logs).map(({ value }) => value),
  );
  expect(left).toEqual([
    [100, 5],
    [60, 5],
    [20, 5],
    [0, 5],
  ]);
  expect(rewardLeft(undefined, [log])).toEqual([]);
});

// Each case gives the changes to the dragon, the robberies the player has left, and the toast. The
// first and third cases meet two refusals at once, which pins the order of the checks: expired
// comes before his own, and no robbery left before a dragon robbed too often. The changes are
// functions, so that playerid is read when the case runs and not while the table is built.
test.each<[string, () => Partial<Dart>, number, string | undefined]>([
  ['is home already', () => ({ expireTime: 1, playerId: userModel.playerid }), 0, '已过期，请刷新'],
  ['is his own', () => ({ playerId: userModel.playerid }), 0, '不能掠夺自己'],
  ['comes when he has no robbery left', () => ({ spareRobCount: 0 }), 0, '已无掠夺次数'],
  ['was robbed often enough', () => ({ spareRobCount: 0 }), 1, '所剩无几给他留点儿吧'],
  ['can be robbed', () => ({}), 1, undefined],
])('a dragon that %s', (_, more, robberyCount, toast) => {
  escortModel.robberyCount = robberyCount;
  robDragon(dart(more()));
  // The popup has to be open exactly when no toast is expected.
  expect([game.toasts.at(-1), !!ui.getViewByName(EscortRobView)?.stage]).toEqual([toast, !toast]);
});

test('a tap on a dragon or any of its texts robs this one, not the dragon below it', () => {
  const { dragon0: dragon } = openField();
  // The popup names the dragon that was hit, so a tap that fell through to a neighbour would show
  // up as another name. It is closed after each tap to leave the field free for the next one.
  const robbed = [dragon, dragon.lblName, dragon.lblFamily, dragon.lblTm, dragon.lblCnt].map((part) => {
    game.tap(part);
    const popup = ui.getViewByName(EscortRobView);
    popup?.close();
    return popup?.lblName.text;
  });
  expect(robbed).toEqual(Array(5).fill(dragon.lblName.text));
});

test('a robbery is asked for once, although the jump closes its popup, and pays its loot', async () => {
  const field = openField();
  const target = dart();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const gold = countOf(game.player, 2);
  // Makes the rival so weak that the player surely wins.
  const rival = game.player.world.robots.find(({ id }) => id === target.playerId)!;
  Object.assign(rival, { power: 10 });
  robDragon(target);
  const popup = ui.getViewByName(EscortRobView)!;
  game.tap(popup.btnRob);
  // The jump has closed the popup but not the field, and the fight hasn't been asked for yet. The
  // request can only come from the timer, which therefore mustn't end with the popup.
  expect([popup.stage, field.stage === null]).toEqual([null, false]);
  // Passes the 1000 ms that EscortRobView waits between the jump and the request.
  game.frames(1100);
  expect(game.sentOf('c_3110')).toEqual([['c_3110', target.playerId]]);
  expect(userModel.playsType).toBe(Play.escortRobbery);
  await fightResult(game);
  expect(game.sentOf('c_3116').map(([, , skip]) => skip)).toEqual([0]);
  expect(escortModel.robberyCount).toBe(2);
  const loot = config.dragonGame.get(target.dartId)!.lootReward[0]!;
  expect(countOf(game.player, 2) - gold).toBe(loot.value);
});

test('a dragon that can be robbed twice is fought for by two players at a time', () => {
  // Sends the player's own dragon off, so that there is something for the guests to rob.
  netSender.c_3102();
  const [first, second, third] = ['Ann', 'Bob', 'Cid'].map((name) => {
    const robber = guest(name, 100);
    answers!.c_3110!(robber.player, userModel.playerid);
    return robber;
  });
  // No fight has ended yet, but the two that have begun already take up both robberies. So the
  // third robber gets no fight, only the notice and a list in which the dragon has none to spare.
  for (const robber of [first!, second!]) expect(robber.got(1206)).toHaveLength(1);
  expect(third!.got(1206)).toEqual([]);
  expect(third!.got(1024)).toMatchObject([{ msg: { notice: { noticeId: EscortNotice.gone } } }]);
  expect(third!.got(3103)[0]!.darts![0]).toMatchObject({ playerName: userModel.name, spareRobCount: 0 });
});

test('a player who skips robberies sees the splash and then the result', async () => {
  const popup = ui.popup(EscortRobView, { params: [dart()] });
  popup.checkSkip.selected = true;
  popup.checkSkip.post('change');
  // The 14 is Play.escortRobbery as it goes to the server, and the 1 says that the fight is to be
  // skipped.
  expect(game.sentOf('c_4024')).toEqual([['c_4024', 14, 1]]);
  game.tap(popup.btnRob);
  game.frames(1100);
  // The fight is never entered, so the player is still in the city when the result comes.
  expect(userModel.playsType).toBe(Play.city);
  await fightResult(game);
  expect(game.sentOf('c_3116').map(([, , skip]) => skip)).toEqual([1]);
});
test('a report of the play for escorts ends like a robbery, and its result leads out of the play', async () => {
  enterPlay(game.player, Play.escortFight);
  // The report number 7 has to reach the server through the hook that escortHooks registers for
  // this play as well, with 0 because nothing was skipped.
  BattleOver.over(0, 7);
  expect(game.sentOf('c_3116')).toEqual([['c_3116', 7, 0]]);
  game.player.send(3111, { win: 1, skip: 0, name: 'Bo', bonus: null });
  (await fightResult(game)).close();
  expect(userModel.playsType).toBe(Play.stage);
});

test('a robbery that the connection has cut off ends as it was worked out', async () => {
  const { playerId, playerName } = dart();
  // Asks for the fight directly, without the popup and its timer, so that the connection can break
  // while the fight runs.
  netSender.c_3110(playerId);
  expect(userModel.playsType).toBe(Play.escortRobbery);
  game.reconnect();
  expect(userModel.playsType).toBe(Play.stage);
  // The robbery is in the log although the player never saw it end, and its result is still shown
  // to him afterwards.
  expect(escortModel.logs[0]!.name).toBe(playerName);
  await fightResult(game);
});
test('a hidden box never skips', () => {
  const { checkSkip } = ui.popup(EscortRobView, { params: [dart()] });
  // The box is ticked and then hidden. The view sends visible && selected, so the stored choice
  // becomes 0.
  checkSkip.selected = true;
  checkSkip.visible = false;
  checkSkip.post('change');
  expect(game.sentOf('c_4024')).toEqual([['c_4024', 14, 0]]);
});

test('other dragons can be asked for every ten seconds', () => {
  const popup = ui.popup(EscortToRobView);
  game.tap(popup.btnFight);
  game.frames(2500);
  game.tap(popup.btnFight);
  expect([game.sentOf('c_3100').length, game.toasts]).toEqual([1, ['7秒后才可刷新']]);
  // Once the seven seconds named by the toast have passed, the next tap has to get through.
  game.frames(7000);
  game.tap(popup.btnFight);
  expect(game.sentOf('c_3100').length).toBe(2);
});

test('dragons that come home together ask for others once', () => {
  // Without an answer the two expired dragons stay on the field, so a second request would not be
  // hidden by a new list.
  game.withhold('c_3100');
  const field = openField();
  const expireTime = svrTmModel.serverTime + 2000;
  game.player.send(3103, { darts: [dart({ expireTime, familyName: '' }), dart({ expireTime })] });
  expect([field.dragon0.img.height, field.dragon0.lblFamily.visible]).toEqual([30, false]);
  expect([field.dragon1.visible, field.dragon2.visible]).toEqual([true, false]);
  // Both dragons expire after 2000 ms, yet the field may send just one request for the pair.
  game.frames(2500);
  expect([field.dragon0.lblTm.text, game.sentOf('c_3100').length]).toEqual(['已过期', 1]);
});

test('when one dragon comes home the others stay, at their places; only a tap brings others', () => {
  netSender.c_3100();
  const ids = (): number[] => escortModel.getDartsArr().map(({ playerId }) => playerId);
  const before = ids();
  // Moves time to the moment when the earliest dragon is home. The request that follows may
  // replace this one only; the others must keep their places in the list.
  game.frames(Math.min(...escortModel.darts.map(({ expireTime }) => expireTime)) - svrTmModel.serverTime);
  netSender.c_3100();
  const after = ids();
  expect(after.map((id, i) => id === before[i])).toEqual([false, ...before.slice(1).map(() => true)]);
  // Ten seconds later the same request brings a new dragon to every place.
  game.frames(10_000);
  netSender.c_3100();
  expect(ids().filter((id, i) => id === after[i])).toEqual([]);
});

test("a double tap on the call doesn't send away the dragon that has just come", () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const { btnCall } = ui.popup(EscortChooseView);
  // The second tap comes before the player could have seen the new dragon, so it mustn't send
  // another call.
  game.doubleTap(btnCall);
  expect(game.sentOf('c_3104')).toHaveLength(1);
});

test('a call that arrives behind the purchase of the best dragon leaves it', () => {
  // The purchase comes first and brings quality 5. The call behind it has to change nothing:
  // neither the dragon nor the three free calls.
  netSender.c_3106();
  netSender.c_3104();
  expect([escortModel.dragon!.quality, escortModel.freeCalls]).toEqual([5, 3]);
});

test('a dragon that has left the field asks for nothing when its time is over', () => {
  openField();
  game.player.send(3103, { darts: [dart(), dart({ expireTime: svrTmModel.serverTime + 2000 })] });
  // The second dragon is gone from this list before its 2 seconds are over, and its countdown has
  // to go with it.
  game.player.send(3103, { darts: [dart()] });
  game.frames(2500);
  expect(game.sentOf('c_3100').length).toBe(0);
});

test('a dragon that arrives expired, by a slower clock, is not asked about without end', () => {
  game.withhold('c_3100');
  openField();
  // Five answers within 750 ms, each with a dragon that is 500 ms overdue on arrival. If expiry
  // alone led to a request, each answer would bring about the next one.
  for (let i = 0; i < 5; i++) {
    game.player.send(3103, { darts: [dart({ expireTime: svrTmModel.serverTime - 500 })] });
    game.frames(150);
  }
  expect(game.sentOf('c_3100').length).toBe(0);
  game.frames(1500);
  expect(game.sentOf('c_3100').length).toBe(1);
});

test('the player can strike back at a robber', async () => {
  // This login brings an enemy to strike back at. It replaces the player of the set-up, so the
  // city has to be entered again.
  game.login('late');
  enterPlay(game.player, Play.city);
  const { enemy } = escortModel;
  const popup = ui.popup(EscortLogView);
  game.tap(popup.btnRevenge);
  expect(userModel.playsType).toBe(Play.escortRobbery);
  await fightResult(game);
  expect(escortModel.logs[0]).toMatchObject({ type: 2, name: enemy });
  // Takes the enemy away, so that striking back has no target and ends in a toast.
  game.player.send(3105, { robLogs: null, logs: null, enemy: '' });
  escortModel.strikeBack();
  expect(game.toasts.at(-1)).toBe('没有可以反击的对手');
});

test('another robbery costs diamonds, as often as the VIP level allows', () => {
  userModel.vipLv = 4;
  const field = openField();
  game.tap(field.btnAdd);
  const tip = ui.getViewByName('EscortCostTipView') as InstanceType<ZevClasses['EscortCostTipView']>;
  expect(tip.LblMsg.text).toContain('30钻石');
  game.tap(tip.btnSure);
  expect([game.sentOf('c_3114').length, tip.stage]).toEqual([1, null]);
  // Puts the purchases beyond what the VIP level allows, so the second tap must not open the
  // question again.
  escortModel.buyTimes = 99;
  game.tap(field.btnAdd);
  expect(tip.stage).toBeNull();
});

test('the assistant is told of the dragon, and hears when a better one has come', () => {
  const changed = vi.fn();
  observer.on(DRAGON_CHANGED, changed, game);
  expect([assistantAsks.escortIsReady(), assistantAsks.dragonQuality()]).toEqual([true, 2]);
  // The new dragon waits, but raceCount is 0, so the assistant must not hold the race for ready.
  // The quality rises from 2 to 5 with a single event.
  game.player.send(3101, {
    dartId: 5,
    state: EscortState.waits,
    endTime: 0,
    raceCount: 0,
    robberyCount: 0,
    freeCalls: 0,
    buyTimes: 0,
    isDouble: 0,
  });
  // Ends the subscription, which would otherwise outlive this test.
  observer.rmvByTar(game);
  expect([changed.mock.calls.length, assistantAsks.escortIsReady(), assistantAsks.dragonQuality()]).toEqual([
    1,
    false,
    5,
  ]);
});

test('a name shows as it was typed', () => {
  const { list } = ui.popup(EscortLogView);
  // The name holds a tag. It has to come out as plain characters and not be read as markup.
  game.player.send(3105, {
    robLogs: null,
    logs: [{ time: 1, dartId: 4, type: 2, name: '<b>南瓜', win: 1 }],
    enemy: '',
  });
  expect(list.rowAt(0)!.lblMsg.text).toContain('<b>南瓜');
});
