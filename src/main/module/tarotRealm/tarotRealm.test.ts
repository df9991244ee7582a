/*
 * Plays the realm through its real views against a host that answers in the same process. Tests
 * act by taps, tab changes and messages pushed to the player, then compare what the views show
 * with the requests that were sent. They share the profile and the starting clock described below,
 * so floor numbers, ids and widths in the expectations depend on both.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { STATE_AGAIN } from '#core/events';
import { RewardState } from '#core/items/rewardState';
import { goddessFighter } from '#host/scene/opponents';
import { goddessesOf, rewardGoddess } from '#host/server/goddess';
import { enterPlay } from '#host/server/player';
import { DAY } from '#host/world/clock';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import type { TarotMode } from '#protocol/tarotRealm';
import type { Msg } from '#protocol/wire';
import { DAMAGE_DEALT } from '#battle/events';
import { netSender, observer } from '#pub';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { TarotRealmFightView, type TarotRealmFightGodRender } from './TarotRealmFightView.ts';
import { tarotRealm } from './TarotRealmModel.ts';
import { type TarotRealmGodRender, TarotRealmOutFightView } from './TarotRealmOutFightView.ts';
import { TarotRealmRankView } from './TarotRealmRankView.ts';
import { type TarotRealmRwdRender, TarotRealmRwdView } from './TarotRealmRwdView.ts';
import { type TarotRealmRwdItemRender, TarotRealmView } from './TarotRealmView.ts';
import type { WinTarotView } from './tarotPages.ts';

// The clock begins on a Wednesday: the single mode is open, and the late-game player is on its fifth floor.
const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['goddess', 'lineUp', 'dress'],
});
useField();
// A fight that an earlier test left running would change what the next one sees.
beforeEach(() => enterPlay(game.player, Play.city));

/**
 * Pushes a mode's present state with some fields replaced, so a test names only what matters to
 * it. Without a type it changes the single mode.
 */
const mode = (more: Partial<TarotMode>) =>
  game.player.send(11350, { modes: [{ ...tarotRealm.getBaseInfoByType(more.type ?? 0)!, ...more }] });

test('a team is chosen, fights one after another, and clears the floor', async () => {
  const view = ui.show(TarotRealmView);
  game.tap(view.btnFight);
  await game.settle();
  const team = ui.getViewByName(TarotRealmOutFightView)!;
  const cell = (place: number) => team.lstGods.rowAt(place) as TarotRealmGodRender;
  // The three who are chosen stand first; a fourth has no place.
  game.tap(cell(3).btnFight);
  expect(game.toasts.at(-1)).toBe('当前出战位置已满');
  // Each tap removes the first goddess and the next one moves up, so the same place is tapped
  // three times.
  for (let i = 0; i < 3; i++) game.tap(cell(0).btnFight);
  game.tap(team.btnFight);
  await game.settle();
  // An empty team is refused with a toast, and no fight is requested.
  expect([tarotRealm.getOutGodCount(0), game.toasts.at(-1), game.sentOf('c_11355')]).toEqual([
    0,
    '选择出战女神',
    [],
  ]);
  game.tap(cell(0).btnFight);
  game.tap(team.btnFight);
  // A team of one only raises a question. Answering no must keep the request from being sent.
  expect(await game.answer(false)).toContain('不足3位');
  expect(game.sentOf('c_11355')).toEqual([]);
  // The goddess chosen above keeps the first place, so the next two complete the team.
  game.tap(cell(1).btnFight);
  game.tap(cell(2).btnFight);
  game.tap(team.btnFight);
  await game.settle();
  game.frames(1500);

  expect(userModel.playsType).toBe(Play.tarot);
  const display = ui.getViewByName(TarotRealmFightView)!;
  expect([display.lblCeng.text, display.lblWave.text, display.lstGods.itemCount]).toEqual(['5', '1', 3]);
  const screen = await fightResult(game);
  const page = screen.grpContent.children[0] as WinTarotView;
  // All six waves are beaten, so the bar has its full 300 pixels and the hint about missing
  // rewards is hidden.
  expect([page.lblTarotValue.text, page.imgTarotBar.width, page.lblTarotTips.visible]).toEqual([
    '6/6',
    300,
    false,
  ]);
  // The end of the fight is reported exactly once, with the id of the floor that was fought.
  expect(game.sentOf('c_11357')).toEqual([['c_11357', 5]]);
  screen.close();
  game.frames(2000);
  // Closing the result leaves the fight, returns to the panel and finds the player one floor
  // higher.
  expect([
    userModel.playsType === Play.tarot,
    tarotRealm.levelOf(0),
    !!ui.getViewByName(TarotRealmView),
  ]).toEqual([false, 6, true]);
  // Today's reward is given only once, which the player is told before the next fight.
  game.tap(ui.getViewByName(TarotRealmView)!.btnFight);
  expect(await game.answer(false)).toContain('今日的挑战奖励已领取');
});

test('the panel opens on the mode of the day, and a closed one only tells its days', () => {
  const open = () => {
    const { tabBtn, maxView, btnFight, imgPass } = ui.show(TarotRealmView);
    // In order: the selected tab, the notice of a closed mode, the fight button and the mark for
    // having passed all floors.
    return [tabBtn.selectIndex, maxView.visible, btnFight.visible, imgPass.visible];
  };
  expect(open()).toEqual([0, false, true, false]);
  const view = ui.getViewByName(TarotRealmView)!;
  view.tabBtn.selectIndex = 1;
  // The group mode is closed on a Wednesday. Its notice names the same days as the label, and
  // there is no fight button.
  expect([view.maxTxt.text, view.btnFight.visible]).toEqual([view.lblTm.text, false]);
  // Level 31 is beyond the last floor, so the mode is open but has nothing left to fight.
  mode({ level: 31 });
  view.close();
  expect(open()).toEqual([0, false, false, true]);
  ui.getViewByName(TarotRealmView)!.close();
  // On Thursday only the group mode is open. Its progress wasn't touched, so it can be fought.
  game.skip(DAY);
  expect(open()).toEqual([1, false, true, false]);
});

// The floors are the present one, those below it and at most four above: 1 + 4 = 5 and 5 + 4 = 9,
// but 29 + 1 = 30 at the top. The bars are 0, 3 / 6 * 518 = 259 and 518 / 6 rounded down to 86.
test.each([
  ['the first floor', { level: 1, maxWave: 0 }, 5, 0],
  ['half of a floor', { level: 5, maxWave: 3 }, 9, 259],
  ['near the top', { level: 29, maxWave: 1 }, 30, 86],
])('floors are listed up to four beyond the present one: %s', (_name, more, floors, bar) => {
  mode(more);
  const view = ui.show(TarotRealmView);
  expect([view.lstCopy.itemCount, view.imgBar.width]).toEqual([floors, bar]);
  expect(ui.popup(TarotRealmRwdView, { params: [0] }).lstRwd.itemCount).toBe(floors);
});

test('a reached wave pays once, from the panel or the list of all floors', () => {
  const view = ui.show(TarotRealmView);
  const cell = view.grpItem.children[0] as TarotRealmRwdItemRender;
  expect(cell.imgTip.visible).toBe(true);
  game.tap(cell);
  expect([cell.imgTip.visible, cell.imgHas.visible]).toEqual([false, true]);
  // The second tap on a claimed reward must only describe it. The list of requests below would
  // show another claim.
  game.tap(cell);
  const { lstRwd } = ui.popup(TarotRealmRwdView, { params: [0] });
  const third = lstRwd.rowAt(2) as TarotRealmRwdRender;
  game.tap(third.item1);
  // Only the tapped reward of the third floor changes; its neighbour stays unclaimed.
  expect([third.imgGet0.visible, third.imgGet1.visible, third.imgRed1.visible]).toEqual([false, true, false]);
  expect(game.sentOf('c_11353')).toEqual([
    ['c_11353', 51],
    ['c_11353', 32],
  ]);
  // The sixth floor lies beyond the present one, so none of its waves can have been reached.
  const locked = config.tarotReward.list.find(({ type, chapter }) => !type && chapter === 6)!;
  expect(tarotRealm.getRwdState(locked)).toBe(RewardState.unmet);
});

test('each wave of a floor pays exactly the item that its cell shows', () => {
  const { lstRwd } = ui.popup(TarotRealmRwdView, { params: [0] });
  const { item0, item1, item2 } = lstRwd.rowAt(2) as TarotRealmRwdRender;
  const send = vi.spyOn(game.player, 'send');
  for (const item of [item0, item1, item2]) {
    const { id, count } = item.info!;
    // Forgets earlier messages, so that the reward found below is the answer to this tap.
    send.mockClear();
    game.tap(item);
    const { rewards } = send.mock.calls.find(([message]) => message === 11354)![1] as Msg<11354>;
    expect(rewards).toEqual([expect.objectContaining({ id, count })]);
  }
});

test('a ranking that was lost with the connection is asked for again', () => {
  // The host leaves the request unanswered, as if the connection had been lost before the answer.
  game.withhold('c_11359');
  tarotRealm.reqRankInfo(1, 0, 9);
  observer.post(STATE_AGAIN);
  game.player.send(11360, { type: 1, ranks: null, own: null });
  // The answer has arrived by now, so this second reconnection must not repeat the request. Two
  // requests remain: the first and its one repetition.
  observer.post(STATE_AGAIN);
  expect(game.sentOf('c_11359')).toEqual([
    ['c_11359', 1, 0, 9],
    ['c_11359', 1, 0, 9],
  ]);
});

test('a mode is asked for its ranking every half minute, and whenever the ranking opens', () => {
  const view = ui.show(TarotRealmView);
  const asked = () => game.sentOf('c_11359').map(([, type]) => type);
  // Opening already asked for mode 0, so of these three changes only the first one sends a
  // request.
  for (const tab of [1, 0, 1]) view.tabBtn.selectIndex = tab;
  expect(asked()).toEqual([0, 1]);
  // Opening the ranking asks for the single mode even though its last answer is still fresh.
  game.tap(view.lblRank);
  expect(asked()).toEqual([0, 1, 0]);
  const popup = ui.getViewByName(TarotRealmRankView)!;
  expect([popup.tabBtn.selectIndex, popup.rankItem0.boxInfo.visible, popup.lstRank.itemCount > 0]).toEqual([
    0,
    true,
    true,
  ]);
  // An empty ranking clears the places and the list, while the player's own floor stays on show.
  game.player.send(11360, { type: 0, ranks: null, own: null });
  expect([popup.rankItem0.imgNoRank.visible, popup.emptyView.visible, popup.lblCeng.text]).toEqual([
    true,
    true,
    '5层',
  ]);
  // The popup asks for the other mode once, however often its tabs change.
  for (const tab of [1, 0, 1]) popup.tabBtn.selectIndex = tab;
  expect(asked()).toEqual([0, 1, 0, 1]);
  popup.close();
  // Exactly half a minute is enough, since a ranking is reused only for less than that.
  game.frames(30_000);
  view.tabBtn.selectIndex = 0;
  expect(asked()).toEqual([0, 1, 0, 1, 0]);
});

test.each([
  ['single', 5, true],
  ['group', 1003, false],
])('the display follows wounds of its goddesses only: %s mode', (_name, dungeonId, marks) => {
  game.player.send(11356, { dungeonId });
  const { lstGods } = ui.getViewByName(TarotRealmFightView)!;
  const first = lstGods.rowAt(0) as TarotRealmFightGodRender;
  // Reports a blow to a fighter who had 50 of 200 life before it.
  const hit = (id: number, damage: number) =>
    observer.post(DAMAGE_DEALT, null, { basicInfo: { id, hp: 50, maxhp: 200 } }, damage, damage);
  const shown = () => [
    first.imgBar.width,
    first.lblValue.text,
    first.imgDied.visible,
    !!first.boxMc.children.length,
  ];
  expect(shown()).toEqual([87, '100%', false, marks]);
  // This id belongs to no goddess on display, so the values must stay as they were.
  hit(1, 50);
  // Leaves (50 - 20) / 200 = 15% of the life, and 15% of the 87 pixels is 13.
  hit(4710, 20);
  expect(shown()).toEqual([13, '15%', false, marks]);
  // The damage exceeds the life that is left. The bar stops at 0, and the goddess loses her mark
  // when she dies.
  hit(4710, 60);
  expect(shown()).toEqual([0, '0%', true, false]);
});

test('three guardians who fight together suffer 12% less, as their skill says', () => {
  // The group mode is closed on the first day of the clock.
  game.skip(DAY);
  const [floor] = config.tarotDungeon.list.filter(({ type, chapter }) => type === 1 && chapter === 3);
  const guardians = config.goddess.list.filter(({ godType }) => godType === 2).slice(0, 3);
  for (const { id } of guardians) rewardGoddess(game.player, id);
  const send = vi.spyOn(game.player, 'send');
  // Fights with the given team and returns the full life of its first member, as told by the
  // battle report.
  const lifeWith = (ids: number[]): number => {
    send.mockClear();
    netSender.c_11355(floor!.id, ids);
    const { reports } = send.mock.calls.find(([id]) => id === 1206)![1] as Msg<1206>;
    // Leaves the fight, so that the next team can begin one.
    enterPlay(game.player, Play.city);
    return reports![0]!.attacker!.unitInfos![0]!.maxHp;
  };
  const ids = guardians.map(({ id }) => id);
  // Suffering 12% less is expressed as more life: a fighter who takes 0.88 of the damage lasts as
  // long as one with 1 / 0.88, or about 1.136 times, the life. Two guardians are the measure
  // without the effect.
  expect(lifeWith(ids) / lifeWith(ids.slice(0, 2))).toBeCloseTo(1 / 0.88, 2);
});

test('goddesses whom the enemies fear are stronger on that floor', () => {
  const [floor] = config.tarotDungeon.list.filter(({ type, chapter }) => !type && chapter === 5);
  // Makes sure that the floor's text names the guardians; otherwise the choice below would prove
  // nothing.
  expect(floor!.bossDes).toContain('守护');
  const send = vi.spyOn(game.player, 'send');
  const guardian = [...goddessesOf(game.player).keys()].find((id) => config.goddess.get(id)!.godType === 2)!;
  netSender.c_11355(floor!.id, [guardian]);
  const { reports } = send.mock.calls.find(([id]) => id === 1206)![1] as Msg<1206>;
  const { power } = goddessesOf(game.player).get(guardian)!.info!;
  // The expected fighter is built by the host's own formula from 1.2 times her power, so the life
  // must match exactly.
  expect(reports![0]!.attacker!.unitInfos![0]!.maxHp).toBe(goddessFighter(guardian, 1.2 * power).hp);
});
