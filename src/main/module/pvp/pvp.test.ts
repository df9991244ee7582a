/*
 * Plays the arena, the encounters and the revenges through their views and models against the
 * host's server code. A test acts by taps or by `netSender`, lets time pass with `game.frames` or
 * `game.skip`, and then reads the views, the models and the ids of the messages sent.
 * `testSetters` puts a player into a state directly. Other players are guests, whose requests go
 * straight to the server's answer functions and whose messages are read with `got`. Many steps
 * depend on the time passed before them, so moving one can change what a test sees.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { countOf, spend } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { enterPlay, testSetters } from '#host/server/player';
import { answers as arenaAnswers } from '#host/server/pvp/arena';
import { answers as encounterAnswers } from '#host/server/pvp/encounter';
import { answers } from '#host/server/pvp/revenge';
import { DAY, MINUTE } from '#host/world/clock';
import { personOf } from '#host/world/people';
import { doneToday } from '#host/world/tasks';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { Module } from '#core/jumps/modules';
import { battleAsks } from '#battle/asks';
import { QuickBuyTipsView } from '#common/costs/QuickBuyTipsView';
import { RevengeTipsView } from '#common/notices/RevengeTipsView';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { followTextLink } from '#core/jumps/textLinks';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { assistantAsks } from '#module/assistant/assistantAsks';
import { leavePlay } from '#module/main/exits';
import { BattleFailView } from '#battle/result/BattleFailView';
import { LadderRewardView, type LdDwRwdRender } from './arena/LadderRewardView.ts';
import { LadderView } from './arena/LadderView.ts';
import { LadderVSAniView } from './arena/LadderVSAniView.ts';
import type { XSRender } from './encounter/XSRender.ts';
import { XuanShangView } from './encounter/XuanShangView.ts';
import { LADDER_MATCHED } from './events.ts';
import { ladderModel } from './LadderModel.ts';
import { RevengeAlertView } from './revenge/revengePopups.ts';
import { type RevengePvpRender, RevengePvpView } from './revenge/RevengePvpView.ts';
import { revengeModel } from './RevengeModel.ts';
import { xsModel } from './XsModel.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['teacher', 'guild'] });
useField();
// A replay needs a hero.
beforeEach(() => enterPlay(game.player, Play.city));

const sent = () => game.sent.map(([id]) => String(id));
/**
 * The result popup is recognised by its `grpContent` member, because each play has its own page;
 * undefined while none is open.
 */
const result = () => ui.popups.find((view) => 'grpContent' in view);

test('a match flips through its candidates and leads to one fight, which changes the stars', async () => {
  const view = ui.show(LadderView);
  game.tap(view.btnMatch);
  game.frames(200);
  expect([view.txtOtherNo.text, view.en2Grp.y, view.en1Grp.y]).toEqual(['', 0, 856]);
  // This second tap comes while the match is already running. It must not search again, which is
  // why `c_3302` may appear only once in the list below.
  game.tap(view.btnMatch);
  (await fightResult(game)).close();
  game.frames(500);
  // The search, the start of the fight and the report of its end, in this order.
  expect(sent().filter((id) => id.startsWith('c_33'))).toEqual(['c_3302', 'c_3306', 'c_3310']);
  // The fight may be won or lost, so the test asks only that the stars are no longer 3 and that
  // the arena has been left.
  expect([ladderModel.myInfo!.star === 3, userModel.playsType === Play.arena]).toEqual([false, false]);
});

test('another player is announced in the division that the ranking shows', () => {
  const [bob, cy] = [guest('Bob', 100), guest('Cy', 100)];
  arenaAnswers!.c_3317!(cy.player);
  const record = { dan: 4, stage: 2, star: 7, winCount: 60 };
  Object.assign(cy.player.part('ladder', Object), { record });
  arenaAnswers!.c_3302!(bob.player);
  // The record says stage 2, but the candidate must be announced with stage 4; the division and
  // the stars pass unchanged.
  expect(bob.got(3303)[0]!.candidates![0]).toMatchObject({ dan: 4, stage: 4, star: 7 });
});

test('so is a robot of the ranking', () => {
  const matched = vi.fn<(match: Msg<3303>) => void>();
  // The function is passed a second time as the context that `observer` takes after the handler.
  observer.once(LADDER_MATCHED, matched, matched);
  netSender.c_3317();
  netSender.c_3302();
  const { enemy, candidates } = matched.mock.lastCall![0];
  const { dan, star } = ladderModel.ranks.find(({ name }) => name === enemy!.name)!.playInfo!;
  // The chosen enemy is the last of the candidates, so that entry has to agree with his row in the
  // ranking.
  expect(candidates!.at(-1)).toMatchObject({ dan, star });
});

test("the best ten of the arena are in the order of their stars, which are all that the prizes' page shows", () => {
  netSender.c_3317();
  const stars = ladderModel.ranks.slice(0, 10).map(({ playInfo }) => playInfo!.star);
  expect(stars).toHaveLength(10);
  // `toSorted` works on a copy, so this compares the list with its own sorted form; equal stars
  // may stand side by side.
  expect(stars).toEqual(stars.toSorted((a, b) => b - a));
});

test('the match button is disabled until the answer arrives, or for a while without one', () => {
  // Without an answer only the passing of time can enable the button again.
  game.withhold('c_3302');
  const { btnMatch } = ui.show(LadderView);
  game.tap(btnMatch);
  // Read at once, before the wait below changes it.
  const rests = !btnMatch.enabled;
  game.frames(3500);
  expect([rests, btnMatch.enabled]).toEqual([true, true]);
});

test.each([
  { dan: 3, emblem: 'tt_icn_hj_png', stars: 'row' },
  { dan: 4, emblem: 'tt_icn_bj_png', stars: 'X4' },
  { dan: 0, emblem: null, stars: 'X4' },
])(
  'an opponent of division $dan is shown and met, though nothing is known of him',
  async ({ dan, emblem, stars }) => {
    const view = ui.show(LadderView);
    // The message is sent by hand with `enemy: null`, so the views have only the candidate's
    // division, stage and stars to go by. Division 3 shows four stars as a row, division 4 shows
    // `X4`, and division 0 has no emblem.
    game.player.send(3303, { candidates: [{ head: 0, dan, stage: 2, star: 4 }], enemy: null, combat: 5 });
    game.frames(200);
    const shown = view.lstOtherStar1.visible ? 'row' : view.txtOtherStarNum.text;
    expect([view.otherDw.source, shown, view.lstOtherStar2.visible]).toEqual([
      emblem,
      stars,
      stars !== 'row',
    ]);
    game.frames(200);
    // The combat value of an unknown enemy stays blank instead of stopping the animation.
    expect(ui.getViewByName(LadderVSAniView)!.fntCombat1.text).toBe('');
    game.frames(1700);
    await game.settle();
    // The animation has left the stage by itself, and the fight was requested nevertheless.
    expect([!!ui.getViewByName(LadderVSAniView)?.stage, sent().includes('c_3306')]).toEqual([false, true]);
  },
);

test('the card button of the arena opens the month card, which adds a fight', () => {
  // The link is only recorded, not followed, so no other page opens.
  const open = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  game.tap(ui.show(LadderView).btnZk);
  expect(open.mock.lastCall?.[0]).toBe(Module.monthCard);
  // Puts the real method back on the shared model.
  open.mockRestore();
});

test('of the fights that are left at midnight only those stay that were bought', () => {
  const free = ladderModel.count;
  for (let i = 0; i < 2; i++) netSender.c_3307();
  expect(ladderModel).toMatchObject({ count: free + 2, buysLeft: 3 });
  game.skip(DAY);
  // The free fights are renewed and the two bought ones are kept. If the old free ones stayed as
  // well, the count would be twice `free` plus 2. The purchases left go from 3 back to 5.
  expect(ladderModel).toMatchObject({ count: free + 2, buysLeft: 5 });
});

test('a player who leaves an arena fight early still gets its result', async () => {
  assistantAsks.enterArena();
  game.frames(500);
  // Not awaited, because the exit waits for the question that the next line answers.
  void leavePlay();
  await game.answer(true);
  game.frames(1500);
  // The result arrives without `c_3310`, the report that a fight watched to its end would send,
  // and the flag of the early exit is cleared again.
  expect([!!result(), ladderModel.isHalfWay, sent().includes('c_3310')]).toEqual([true, false, false]);
});

test.each([
  { win: 0, later: true },
  { win: 1, later: false },
])('after an early exit only a loss waits for the play to be left (won: $win)', ({ win, later }) => {
  // Sets by hand what the exit of the arena sets, so that the message alone decides when the
  // result opens. A win shows it at once; a loss shows it only within the time that passes below.
  ladderModel.isHalfWay = true;
  game.player.send(3311, { win, skip: 0, dbl: 0, addStar: win, rewards: null, myInfo: null });
  const atOnce = !!result();
  game.frames(600);
  expect([atOnce, !!result()]).toEqual([!later, true]);
});

test('claimable divisions come first, and a claimed one goes down', () => {
  const { lstDW } = ui.popup(LadderRewardView);
  // Reads the row anew at each call, because a claim puts another division in first place.
  const first = () => lstDW.rowAt(0) as LdDwRwdRender;
  expect([first().lblDW.text, first().btnGet.visible]).toEqual(['青铜1阶', true]);
  game.tap(first().btnGet);
  expect(ui.getViewByName('RewardTipsView')?.stage).toBeTruthy();
  // State 2 belongs to the division just claimed, while division 3, which nobody has claimed here,
  // remains at 0.
  expect([first().lblDW.text, ladderModel.getDWRwdState(1, 1), ladderModel.getDWRwdState(3, 1)]).toEqual([
    '白银4阶',
    2,
    0,
  ]);
});

test('without the number of stages the highest one with a reward is the first', () => {
  withTable(
    'ladder',
    config.ladder.list.map((row) => ({ ...row, stages: undefined })),
  );
  // The highest stage with a reward is 4 here, so a stage becomes 5 minus itself: 1 gives 4 and 2
  // gives 3. Stage 5 would give 0 but is held at 1.
  expect([1, 2, 4, 5].map((stage) => ladderModel.transStage(2, stage))).toEqual([4, 3, 1, 1]);
});

test('closed plays are not ready, and the encounters show their notice', () => {
  // The view is open before the end is set, so the notice has to appear by itself when the time
  // has passed.
  const view = ui.show(XuanShangView);
  testSetters['arenaClosed']!(game.player, 1);
  testSetters['encountersEnd']!(game.player, 2);
  game.frames(3500);
  expect([assistantAsks.arenaIsReady(), assistantAsks.encounterIsReady()]).toEqual([false, false]);
  expect([battleAsks.arenaClosed(), view.closedView.visible]).toEqual([true, true]);
});

test('encounters that are prolonged show no notice at their former end', () => {
  const view = ui.show(XuanShangView);
  testSetters['encountersEnd']!(game.player, 2);
  game.frames(500);
  const wasAnnounced = view.boxCloseTm.visible;
  // Takes the end back before it is reached. The wait that follows goes beyond the former end,
  // where a countdown still running would bring up the notice.
  testSetters['encountersEnd']!(game.player, -1);
  game.frames(3500);
  expect([wasAnnounced, view.boxCloseTm.visible, view.closedView.visible]).toEqual([true, false, false]);
});

test.each([0, 1])(
  'a search fills a card, and a fight (skipped: %i) empties it once its result closes',
  async (skip) => {
    // Stores the choice to skip before the view opens, so both ways of fighting pass through the
    // same steps.
    netSender.c_4024(Play.encounter, skip);
    game.unlock();
    const { lstEnemy } = ui.show(XuanShangView);
    // Row 2 is the third card and still empty. Its search costs diamonds, so a question has to be
    // answered before the player appears.
    game.tap((lstEnemy.rowAt(2) as XSRender).btnSearch);
    expect(await game.answer(true)).toContain('20钻石');
    expect(battleAsks.encounters()).toHaveLength(3);
    game.tap((lstEnemy.rowAt(2) as XSRender).btnFight);
    const screen = await fightResult(game);
    // A skipped fight gives its result without entering the play.
    expect(userModel.playsType === Play.encounter).toBe(!skip);
    screen.close();
    // The card is emptied only after the result has closed, hence the wait between closing and
    // reading.
    game.frames(500);
    await game.settle();
    expect([xsModel.meetPlayers.length, xsModel.findCount]).toEqual([2, 1]);
  },
);

test('the notice of an attack lists no losses and opens the revenge page; a revenge with a potion uses one', async () => {
  game.unlock();
  testSetters['robbed']!(game.player, 0);
  const notice = ui.getViewByName(RevengeTipsView)!;
  expect(notice.lstItem.itemCount, 'items that the player has lost').toBe(0);
  notice.btnRevenge.post('touchTap');
  // Counted before the fight, as the test compares the stock with this number afterwards.
  const potions = itemModel.getCountById(1025);
  game.tap((ui.getViewByName(RevengePvpView)!.lstRevenge.rowAt(0) as RevengePvpRender).btnRevenge);
  game.tap(ui.getViewByName(RevengeAlertView)!.btnYaoShui);
  expect(await fightResult(game)).toBeDefined();
  expect([itemModel.getCountById(1025), revengeModel.getRevengeData(0)!.revengeCount]).toEqual([
    potions - 1,
    4,
  ]);
});

test('whoever is beaten by another player in the field learns it, and can take revenge for it once', async () => {
  game.unlock();
  const bob = guest('Bob', 100);
  // Makes Bob strong enough to win each of his fights.
  testSetters['might']!(bob.player, 1e6);
  const beatAnn = (): void => {
    encounterAnswers!.c_3402!(bob.player);
    // Replaces the players Bob has met, so that the one he attacks next is sure to be among them.
    Object.assign(bob.player.part('encounters', Object), { met: [personOf(game.player)] });
    encounterAnswers!.c_3403!(bob.player, userModel.playerid);
    // The id comes from the newest report that Bob has received, so the fight must be requested
    // before its end can be reported.
    encounterAnswers!.c_3404!(bob.player, bob.got(1206).at(-1)!.reports![0]!.id);
  };
  const defeatsByBob = () =>
    revengeModel.getRevengeData(0)!.revengeLogs!.filter(({ id }) => id === roleOf(bob.player).id);
  for (let fight = 0; fight < 2; fight++) beatAnn();
  // Two defeats by the same enemy leave one entry as long as it isn't avenged.
  expect(defeatsByBob()).toHaveLength(1);
  expect(ui.getViewByName(RevengeTipsView)!.lblDesc.text).toContain('Bob');

  // The player has to win now, since only a won revenge marks the entry.
  testSetters['might']!(game.player, 50);
  revengeModel.reqRevenge(0, roleOf(bob.player).id, defeatsByBob()[0]!.time, 0);
  (await fightResult(game)).close();
  expect(defeatsByBob()).toMatchObject([{ result: 1 }]);
  beatAnn();
  // The avenged entry stays as it is, and a new defeat gets an entry of its own in front of it.
  expect(defeatsByBob()).toMatchObject([{ result: 0 }, { result: 1 }]);
});

test('an attack during a fight is announced after it', () => {
  game.unlock();
  // The notice must not interrupt this play; it is held back until the player is in the city
  // again.
  enterPlay(game.player, Play.personalBoss);
  testSetters['robbed']!(game.player, 0);
  game.frames(1500);
  expect(ui.getViewByName(RevengeTipsView)?.stage).toBeFalsy();
  enterPlay(game.player, Play.city);
  game.frames(1500);
  expect(ui.getViewByName(RevengeTipsView)?.stage).toBeTruthy();
});

test('a revenge that a lost connection ends gives the result for its potions', async () => {
  testSetters['robbed']!(game.player, 0);
  const { id, time } = revengeModel.getRevengeData(0)!.revengeLogs![0]!;
  revengeModel.reqRevenge(0, id, time, 1);
  game.frames(500);
  expect([userModel.playsType, result()]).toEqual([Play.revenge, undefined]);
  // Sends the whole state again, as after a new connection, while the fight is still running.
  game.player.sendState();
  expect(await fightResult(game)).toBeDefined();
  // The client never reported the end, so the result can't depend on that message.
  expect(sent()).not.toContain('c_3455');
});

test('a defeat is avenged and paid once, also if the player asks for help during his own fight', async () => {
  testSetters['robbed']!(game.player, 0);
  testSetters['might']!(game.player, 50);
  const honour = (): number => {
    netSender.c_1908(); // what came by mail
    return countOf(game.player, 5);
  };
  const before = honour();
  const { id, time } = revengeModel.getRevengeData(0)!.revengeLogs![0]!;
  revengeModel.reqRevenge(0, id, time, 0);
  // The same defeat now has two ways to be avenged: the running fight and the call to the guild.
  netSender.c_3461(0, id, time);
  game.skip(MINUTE);
  expect(await fightResult(game)).toBeDefined();
  // One reward is 50; if both ways paid, the difference would be 100.
  expect(honour() - before).toBe(50);
});

test('a member of the guild answers a call for help, and the caller gets the reward of his revenge', async () => {
  const bob = guest('Bob', 100);
  // A call reaches the members of the caller's own guild, so Bob has to share the player's.
  Object.assign(roleOf(bob.player), { guild: roleOf(game.player).guild });
  testSetters['robbed']!(bob.player, 0);
  testSetters['might']!(game.player, 50);
  const { id, time } = bob.got(3450)[0]!.kinds![0]!.revengeLogs![0]!;
  for (let call = 0; call < 2; call++) answers!.c_3461!(bob.player, 0, id, time);
  expect(bob.got(3450).at(-1)!.kinds![0]!.inventCount, 'a second call for the same defeat is free').toBe(2);
  game.frames(6000);
  expect(bob.got(1905), 'the robots leave the call to the players').toEqual([]);
  // Follows the link as a tap in the chat would: the handler in `pvpHooks.ts` sends the
  // invitation's id, and the popup opens from the answer.
  followTextLink('revengeCall,1');
  game.tap(ui.getViewByName(RevengeAlertView)!.btnRevenge);
  await fightResult(game);
  expect(bob.got(1905)).toMatchObject([{ mails: [{ title: '复仇成功' }] }]);
  game.skip(MINUTE);
  // More time brings no second mail for the same revenge.
  expect(bob.got(1905)).toHaveLength(1);
});

test("a player who returns without potions isn't asked to buy those of his last fight", () => {
  const open = () => ui.popup(RevengeAlertView, { params: [0, 1, 1] });
  // This choice must not survive the closing of the popup.
  open().numChoose.curVal = 3;
  ui.getViewByName(RevengeAlertView)!.close();
  // Uses up the whole stock, so a leftover 3 would fail the check of the potions and offer a
  // purchase.
  spend(game.player, `1025:${itemModel.getCountById(1025)}`);
  // The number is back at 1, which the popup accepts without looking into the bag.
  expect(open().numChoose.curVal).toBe(1);
  expect(ui.getViewByName(QuickBuyTipsView)).toBeFalsy();
});

test('an apprentice asks his master, but answers a call of the guild himself', () => {
  testSetters['teacherSide']!(game.player, 1);
  netSender.c_10901(game.player.world.locals[0]!.id, 0);
  game.frames(3500);
  const row = ui.popup(RevengePvpView).lstRevenge.rowAt(0) as RevengePvpRender;
  game.tap(row.btnRevenge);
  // For an apprentice the same button sends `c_3460` to his master instead of starting a fight.
  game.tap(ui.getViewByName(RevengeAlertView)!.btnRevenge);
  game.frames(6000);
  expect(revengeModel.getRevengeData(0)!.revengeLogs![0]!.result).toBe(1);
  expect(doneToday(game.player, Module.revenge), 'revenges for daily tasks').toBe(1);
  followTextLink('revengeCall,1');
  game.tap(ui.getViewByName(RevengeAlertView)!.btnRevenge);
  // The first message is the request to the master, the second the player's own fight for the
  // guild. `c_3453` is missing, so he never fought his own revenge himself.
  expect(sent().filter((id) => ['c_3460', 'c_3453', 'c_3454'].includes(id))).toEqual(['c_3460', 'c_3454']);
});

test('after a loss in the arena the ways to get stronger come before the offer', () => {
  game.unlock();
  vi.spyOn(linkModel, 'getPageClass').mockReturnValue(LadderView);
  const { subView } = ui.popup(BattleFailView, { params: [null, {}, null, null, Play.arena, true] });
  const { grpWay, grpLink } = subView;
  // A smaller `y` is higher on the page.
  expect({ showsWays: grpWay.visible, isFirst: grpWay.y < grpLink.y }).toEqual({
    showsWays: true,
    isFirst: true,
  });
});
