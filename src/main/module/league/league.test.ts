/*
 * Runs the league's screens and model against a simulated host with an adjustable clock, and
 * checks what the player sees and what the client sends. Tests either let the host play the week
 * up to a moment and use its real answers, or move just the client's clock and push handmade
 * messages into it. Small builders make the players, fights and weekly data for those messages.
 * The clock is set before a view is opened or data is sent, since the expected state follows from
 * the weekday and hour.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { countOf } from '#host/server/bag';
import { goddessesOf } from '#host/server/goddess';
import { answers, untilMatch } from '#host/server/league/league';
import { roleOf } from '#host/server/login';
import { enterPlay, testSetters } from '#host/server/player';
import { momentIn, weekStart } from '#host/server/league/calendar';
import { clock, HOUR, MINUTE } from '#host/world/clock';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { getTimer, type List } from '#engine';
import type { LeagueFight, LeaguePlayer } from '#protocol/league';
import { netSender, observer } from '#pub';
import { NEXT_TEAM_ENTERED } from '#battle/events';
import { BattleWinView } from '#battle/result/BattleWinView';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { STATE_AGAIN } from '#core/events';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { leavePlay } from '#module/main/exits';
import { GodMatchFightView, type WinGodMatchView } from './GodMatchFightView.ts';
import { type GodMatchGuessRender, GodMatchGuessView, GodMatchTouzhuView } from './GodMatchGuessView.ts';
import { GodMatchLogView, type GodMatchLogRender } from './GodMatchLogView.ts';
import { GodMatchMainView } from './GodMatchMainView.ts';
import { godMatchModel, Part } from './GodMatchModel.ts';
import { GodMatchProcessorView } from './GodMatchProcessorView.ts';
import { GodMatchRunningView } from './GodMatchRunningView.ts';
import { getRwdRankIndex, GodMatchRwdPreviewView } from './GodMatchRwdPreviewView.ts';
import { GodMatchShopBuyView, type GodMatchShopRender, GodMatchShopView } from './GodMatchShopView.ts';
import { GodMatchSignUpView } from './GodMatchSignUpView.ts';
import { GodMatchTeamBriefView } from './GodMatchTeamBriefView.ts';
import { type GodMatchGodRender, GodMatchTeamView } from './GodMatchTeamView.ts';
import { GUESS_RED, LEAGUE_COIN } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['goddess', 'dress'] });
useField();
beforeEach(() => {
  game.unlock();
  vi.spyOn(console, 'log').mockReturnValue();
});

const [FAVOURITE, ABSENT] = [2, 0];
/**
 * Makes the player a favourite of the league or absent from it, and lets time pass until this day and time of its week.
 */
function goTo(day: number, time: string, part = FAVOURITE): void {
  // The part is set on Tuesday at 0:10, and time runs on after that, so the days up to the target
  // pass with the part already in place. When the target is that very moment, the second skip is
  // left out.
  game.skip(untilMatch(2, '0:10'));
  testSetters['league']!(game.player, part);
  if (day !== 2 || time !== '0:10') game.skip(untilMatch(day, time));
  godMatchModel.resetData();
}
/** Shows only the client another time of the week, for rules that the client applies alone. */
function showTime(day: number, time: string): void {
  // The moment is counted from the start of the host's present week, while the host's own clock
  // stays where it is. Tests that use this therefore send the matching matches themselves, through
  // `week`.
  game.player.send(1015, {
    time: momentIn(weekStart(clock.now), day, time),
    zone: 8,
    openTime: clock.openTime,
    operatorTime: 0,
    mergeCount: 0,
    createTime: 0,
  });
  godMatchModel.resetData();
}
/**
 * Reads the data back from the row components, not from the list's source, so it shows what the
 * rows were given. The cast isn't checked: the caller must name the type that the rows really
 * hold.
 */
const dataOf = <T>(list: List): T[] =>
  Array.from({ length: list.itemCount }, (_, i) => (list.rowAt(i) as unknown as { data: T }).data);
/**
 * `more` is spread last, so a test names just the fields it cares about and they win over these
 * defaults.
 */
const player = (id: number, more: Partial<LeaguePlayer> = {}): LeaguePlayer => ({
  id,
  name: `p${id}`,
  level: 90,
  sex: 0,
  head: 1,
  headFrame: 0,
  clothes: 0,
  fClothes: 0,
  wingId: 0,
  weapon: 0,
  powerNum: 1000,
  showStand: null,
  rank: 0,
  ...more,
});
/**
 * The player attacks by default. A `winId` of 0 stands for a match without a result: `matchSides`
 * turns it into an `undefined` result, neither a win nor a loss.
 */
const fight = (day: number, group: number, count: number, more: Partial<LeagueFight> = {}): LeagueFight => ({
  day,
  group,
  count,
  att: player(userModel.playerid),
  def: player(7),
  winId: 0,
  attBets: 0,
  defBets: 0,
  ...more,
});
/**
 * With one argument, today's fights also count as the week's. Pass an empty `past` to test today's
 * list by itself. `isOut` is a number in the message, so callers convert their boolean.
 */
const week = (today: LeagueFight[], past: LeagueFight[] = today, isOut = 0) =>
  game.player.send(12506, { today, week: past, ranks: null, isOut });

// ---- the schedule ----

test.each([
  // Weekday, time, state of the guesses, whether their lists are polled, whether their button shows
  [3, '12:30', 1, false, false],
  [4, '11:00', undefined, false, true],
  [4, '12:30', 2, true, true],
  [4, '13:45', 3, false, true],
  [4, '14:30', 4, false, true],
  [7, '18:30', 2, true, true],
])('on day %i at %s the guesses are in state %s', (day, time, state, isPolled, isShown) => {
  // Thursday's rounds begin at 13:00 and 16:00, with bets open for the hour before. So 11:00 has
  // no state yet, 12:30 is 2, and 13:45 is 3, because the last result comes at 14:00:05. At 14:30
  // that round is over and the next bets open at 15:00, which gives 4. Sunday's third round begins
  // at 19:00, so 18:30 is 2 again.
  showTime(day, time);
  // The two functions lose their `this` when taken out of the model, hence `call` below.
  // `showGuess` is a value and is read right here, so this line must come after the time has been
  // set.
  const { getGuessState, isInGuessTime, showGuess } = godMatchModel;
  expect([getGuessState.call(godMatchModel), isInGuessTime.call(godMatchModel), showGuess]).toEqual([
    state,
    isPolled,
    isShown,
  ]);
  // Emptying the log leaves just the requests of the next ten seconds to count: two if the lists
  // are polled, none if they aren't.
  game.sent.length = 0;
  game.frames(10_000);
  expect(game.sentOf('c_12507').length).toBe(isPolled ? 2 : 0);
});

test('any match of the week has its time; Monday and days to come have none', () => {
  showTime(5, '10:00');
  // Day 4, round 2, match 3: the round begins at 16:00 and its third match two gaps of 30 minutes
  // later, at 17:00. It is Friday now, so this match has started.
  const thursday = godMatchModel.getMatchStartTime(4, 2, 3)!;
  expect(new Date(thursday).toString()).toContain('Thu ');
  expect([new Date(thursday).getHours(), godMatchModel.matchIsStart(4, 2, 3)]).toEqual([17, true]);
  expect([1, 6].map((day) => godMatchModel.getMatchStartTime(day, 1, 1))).toEqual([undefined, undefined]);
  // Today's first match has a time, 13:00, but at 10:00 it hasn't begun.
  expect(godMatchModel.matchIsStart(5, 1, 1)).toBe(false);
});

test('the schedule has as many qualifiers as the server sends, also with a gap', () => {
  showTime(2, '9:00');
  // Matches 1 and 5 are sent, without 2 to 4. The round must still grow to five slots, the missing
  // ones holding their times alone.
  week([fight(2, 1, 1), fight(2, 1, 5)]);
  const [round] = godMatchModel.rounds;
  const times = round!.matchs.map(({ startTime }) => (startTime - round!.startTime) / MINUTE);
  // The fifth match starts 4 × 30 = 120 minutes after the first, and its result follows 5 seconds
  // later. The round's own result time has to move along with it.
  expect([times, round!.resultTime - round!.startTime]).toEqual([[0, 30, 60, 90, 120], 2 * HOUR + 5000]);
  // A fight of Wednesday arrives while the client is on Tuesday. It must not be taken for one of
  // today's rounds.
  week([fight(3, 1, 1)]);
  expect(godMatchModel.ownRounds).toEqual([]);
});

// ---- Monday ----

test('on Monday the player sees last week, and signs up once', () => {
  game.skip(untilMatch(1, '9:00'));
  const view = ui.show(GodMatchMainView);
  const tab = view.stackView.children[0] as GodMatchProcessorView;
  // The tab holds the sign-up page on Monday. The same tab is looked at again after midnight,
  // without being reopened, to see that it swaps the page by itself.
  const [signUp] = tab.contentGrp.children as [GodMatchSignUpView];
  expect(signUp).toBeInstanceOf(GodMatchSignUpView);
  expect([signUp.txtPlace1.text.length > 1, tab.btnGuss.visible, signUp.btnSign.visible]).toEqual([
    true,
    false,
    true,
  ]);
  game.tap(signUp.btnSign);
  expect([game.sentOf('c_12502').length, godMatchModel.hasRegist, signUp.btnSign.visible]).toEqual([
    1,
    true,
    false,
  ]);
  // The first match is on Tuesday at the first of `BEGIN_HOURS`, 13:00.
  expect(signUp.txtBegin.text).toContain('13:00');
  game.skip(untilMatch(2, '0:10'));
  expect(tab.contentGrp.children).toEqual([expect.any(GodMatchRunningView)]);
});

// ---- matches ----

test('the present match shows the opponent, on whichever side the player fights', () => {
  // At 13:10 the first match is decided, at 13:00:05, and the second begins at 13:30. The view
  // therefore already deals with match 2.
  goTo(3, '13:10');
  const view = ui.show(GodMatchRunningView);
  expect([view.txtNameRight.text.length > 0, view.btnReply.visible, view.txtResult.source]).toEqual([
    true,
    false,
    null,
  ]);
  const own = player(userModel.playerid);
  // The player is the defender in both fights, so the opponent's name must come from `att`. The
  // first fight has him as winner and the second has no winner yet, which makes the score 1 : 0.
  week([
    fight(3, 1, 1, { att: player(8), def: own, winId: own.id }),
    fight(3, 1, 2, { att: player(8), def: own }),
  ]);
  expect([view.txtNameRight.text, view.txtScore.text, view.txtTitle.text]).toEqual([
    'p8',
    '1 : 0',
    '64强淘汰赛 第2场',
  ]);
});

test.each(['13:29', '23:59'])(
  'at %s the next result or day is asked for when it is due, and once',
  (time) => {
    // From 13:29, 30 seconds lead to 13:29:30, before the second match. Another 45 lead to
    // 13:30:15, past its result at 13:30:05. From 23:59 the same steps end at 0:00:15 on the next
    // day.
    goTo(3, time);
    ui.show(GodMatchRunningView);
    // Opening the view may send the same request, so the log is emptied after it.
    game.sent.length = 0;
    game.frames(30_000);
    expect(game.sentOf('c_12505')).toHaveLength(0);
    game.frames(45_000);
    expect(game.sentOf('c_12505')).toHaveLength(1);
  },
);

test.each([
  // Day, time, rounds in which the player fights, whether he is out, the stamp
  [2, '12:00', [], false, null],
  [3, '12:00', [], false, 'nsls_txt_gxn_png'],
  [3, '12:00', [1], false, null],
  [3, '13:10', [1], false, null],
  [3, '15:00', [1], false, 'nsls_txt_gxn_png'],
  [3, '15:00', [1], true, 'nsls_txt_yh_png'],
  [3, '15:00', [1, 2], false, 'nsls_txt_gxn_png'],
  [3, '16:10', [1, 2], false, null],
  [3, '18:00', [1, 2], true, 'nsls_txt_yh_png'],
  [3, '12:00', [], true, 'nsls_txt_yh_png'],
])('on day %i at %s with rounds %j the stamp is right (out: %s)', (day, time, rounds, isOut, stamp) => {
  showTime(day, time);
  const view = ui.show(GodMatchRunningView);
  // The week's list is empty, so today's rounds, the time and the flag decide. At 13:10 and 16:10
  // a round in which the player fights is running and no stamp may show; at 15:00 the first round
  // has been over since 14:00:05.
  week(
    rounds.map((round) => fight(day, round, 1)),
    [],
    Number(isOut),
  );
  expect(view.txtResult.source).toBe(stamp);
});

test('a player who has not signed up reads which round is fought, and gets no stamp', () => {
  // At 15:00 the first round of Wednesday is over, so the title already names the second one,
  // which begins at 16:00.
  goTo(3, '15:00', ABSENT);
  const view = ui.show(GodMatchRunningView);
  expect([view.txtResult.source, view.txtTime.text]).toEqual([null, '你未报名本周联赛']);
  expect(view.txtTitle.text).toBe('32强淘汰赛');
});

test('after the final the best eight show, and the podium for the player among the first three', () => {
  // Sunday's last round begins at 19:00 and its third match is decided at 20:00:05, so the ranking
  // is final by 20:30.
  goTo(7, '20:30');
  const view = ui.show(GodMatchRunningView);
  expect([view.grpFinal.visible, view.grpMiddle.visible, view.txtNoRank.visible]).toEqual([
    true,
    false,
    false,
  ]);
  expect(view.txtRankName1.text).toContain(userModel.name);
  expect(view.grpResult.children).toHaveLength(1);
  // The formula gives the ranks 1, 5 and 4 in this order. The player gets 5, outside the first
  // three, so the notice has to replace the podium. With three players in the list, the fourth
  // face and name must stay empty.
  const ranks = [5, userModel.playerid, 6].map((id, i) => player(id, { rank: i ? 6 - i : 1 }));
  game.player.send(12517, { ranks });
  expect([view.txtNoRank.visible, view.face4.visible, view.txtRankName4.text]).toEqual([true, false, '']);
});

test('two players are in one league: they see the same ranking, only one can win, and both are paid on time', () => {
  const bob = guest('Bob', 100);
  game.skip(untilMatch(1, '9:00'));
  netSender.c_12502();
  // The guest's request is passed straight to the host's handler, while `netSender` speaks for the
  // player of the game. Both have to sign up on Monday, before the league is drawn up.
  answers!.c_12502!(bob.player);
  game.skip(untilMatch(2, '0:10'));
  for (const player of [game.player, bob.player]) testSetters['league']!(player, FAVOURITE);
  game.skip(untilMatch(7, '20:30'));
  // The spy must be in place before the ranking is asked for, or the answer to the first player
  // would be missed.
  const send = vi.spyOn(game.player, 'send');
  netSender.c_12516();
  answers!.c_12516!(bob.player);
  const { ranks } = bob.got(12_517)[0]!;
  expect(send).toHaveBeenCalledWith(12_517, { ranks });
  // Both players are favourites, yet there is one first place: either name may stand there, as
  // long as both got the same list.
  expect(['Bob', userModel.name]).toContain(ranks![0]!.name);
  // The rewards are expected one minute into the new week, as a single mail.
  game.skip(untilMatch(1, '0:01'));
  expect(bob.got(1905)).toMatchObject([{ mails: [{ title: '女神联赛奖励' }] }]);
});

// ---- the replay ----

test('a match is replayed with all of its teams, and its result leads back', async () => {
  goTo(3, '14:00');
  const captions: string[] = [];
  // Listening starts before the replay does, so that no caption is missed.
  observer.on(NEXT_TEAM_ENTERED, (text: string) => captions.push(text), game);
  const { lst } = ui.show(GodMatchLogView);
  game.tap((lst.rowAt(0) as GodMatchLogRender).btnPlay);
  expect([userModel.playsType, ui.getViewByName(GodMatchFightView)?.stage]).toEqual([
    Play.goddessMatch,
    expect.anything(),
  ]);
  const result = await fightResult(game);
  expect(captions.length).toBeGreaterThan(1);
  // A caption announces a team that follows another one, so the numbers are 2 and 3; the first
  // team of a side has none.
  expect(captions.every((text) => /第[23]队女神上场$/.test(text))).toBe(true);
  result.close();
  // Closing the result leads back to the league, and these two seconds give the change of screens
  // time to finish.
  game.frames(2000);
  expect([userModel.playsType === Play.goddessMatch, !!ui.getViewByName(GodMatchMainView)?.stage]).toEqual([
    false,
    true,
  ]);
});

test('a replay can be left before it ends, and shows no result', async () => {
  goTo(3, '14:00');
  const { lst } = ui.show(GodMatchLogView);
  game.tap((lst.rowAt(0) as GodMatchLogRender).btnPlay);
  game.frames(3000);
  // Not awaited, because leaving waits for the player's confirmation, which the next line gives.
  // Awaiting it here would block the test.
  void leavePlay();
  await game.answer(true);
  // A whole minute passes, long enough for a result page that was still pending to show up.
  game.frames(60_000);
  expect(userModel.playsType).toBe(Play.stage);
  expect([game.opened(GodMatchFightView), game.opened(BattleWinView)]).toEqual([undefined, undefined]);
});

/**
 * A side without an id gets `null` for its units, which makes it the empty side of a later test.
 * The unit's own id differs from its host's, 57 for host 7, so mixing up the two would show.
 */
const reportOf = (att: number | undefined, def: number | undefined, battleResult: number) => {
  const side = (hostId: number | undefined) => ({
    type: 0,
    player: null,
    otherPlayers: null,
    unitInfos: hostId ? [{ id: hostId + 50, hp: 1, maxHp: 1, hostId, ownerId: 4701, type: 0 }] : null,
  });
  return { id: 1, type: 53, battleResult, attacker: side(att), defender: side(def), rounds: [] };
};
// The columns are attacker, defender, the report's result, the player's part, whether he has won,
// and who stands at the bottom left. A result of 0 means that the attacker won, so the defender
// wins with 1. The player stands at the bottom left on either side; for a spectator it is the
// attacker.
test.each([
  ['me', 7, 0, Part.attacker, 1, 'me'],
  [7, 'me', 1, Part.defender, 1, 'me'],
  [7, 'me', 0, Part.defender, 0, 'me'],
  [7, 8, 1, Part.viewer, 0, 7],
] as const)('%s against %s with result %i', (att, def, battleResult, part, win, near) => {
  // The table holds the word `me` in place of the player's id, which is looked up when the test
  // runs.
  const idOf = (who: 'me' | number) => (who === 'me' ? userModel.playerid : who);
  game.player.send(12515, { fightReport: reportOf(idOf(att), idOf(def), battleResult) });
  const { myAtkState, replyResult, fightLeftBottom } = godMatchModel;
  expect([myAtkState, replyResult, fightLeftBottom?.playerId]).toEqual([part, win, idOf(near)]);
});

test('a spectator sees that the defender has won, not a defeat of his own', async () => {
  enterPlay(game.player, Play.goddessMatch);
  // Neither 7 nor 8 is the player, and result 1 means that the defender won. The attacker on the
  // left must get the mark of the loss and the defender on the right that of the win.
  game.player.send(12515, { fightReport: reportOf(7, 8, 1) });
  const { grpContent } = await fightResult(game);
  const { resultLeft, resultRight } = grpContent.children[0] as WinGodMatchView;
  const marks = { left: resultLeft.imgSign.source, right: resultRight.imgSign.source };
  expect(marks).toEqual({ left: 'nsls_txt_fu_png', right: 'nsls_txt_sheng_png' });
});

test('a report with an empty side starts no replay', () => {
  // The defender has no units here, so there is nothing to fight and the fight view must not open.
  game.player.send(12515, { fightReport: reportOf(7, undefined, 0) });
  expect(ui.getViewByName(GodMatchFightView)?.stage).toBeFalsy();
});

// ---- teams ----

test('a goddess joins a team, moves to another one and leaves it; saving sends all places', () => {
  const view = ui.show(GodMatchTeamView);
  const ids = goddessModel.allActGodIds;
  const first = godMatchModel.teamInfo[1]![0]!.godId;
  expect(view.btnSave.showEffect).toBe(false);
  // The index counts from 0, so this is team 3. Tapping its first slot then takes out the goddess
  // there and frees a place for the one who moves.
  view.tabTeam.selectIndex = 2;
  game.tap(view.slot1);
  // The row is found by the goddess's id, as her position in the list isn't known beforehand.
  const row = dataOf<{ cfg: { id: number } }>(view.lstGods).findIndex(({ cfg }) => cfg.id === first);
  game.tap(view.lstGods.rowAt(row)!);
  expect(godMatchModel.getGodTeamId(first, godMatchModel.tempTeamInfo)).toBe(3);
  const { boxFight, lblDW } = view.lstGods.rowAt(row) as GodMatchGodRender;
  expect([boxFight.visible, lblDW.text, view.btnSave.showEffect]).toEqual([true, '队伍3', true]);
  game.tap(view.btnSave);
  const [[, places]] = game.sentOf('c_12503') as [[string, number[]]];
  // Nine numbers hold three teams of three places, one team after the other. The first place of
  // team 1 is 0 since she left it, and team 3 starts at index 6.
  expect([places.length, places[0], places.indexOf(first) >= 6]).toEqual([9, 0, true]);
  expect([view.btnSave.showEffect, ids.includes(first)]).toEqual([false, true]);
});

test('unsaved changes in the teams stay through a late response and a reconnection', () => {
  const view = ui.show(GodMatchTeamView);
  const { hasRegist, coin, _useTeamCount: updateCount, teamInfo } = godMatchModel;
  // Plays the host's message about the teams with any content, keeping sign-up, coins and the
  // count as they are, so nothing but the teams can differ.
  const tell = (info: typeof teamInfo) =>
    game.player.send(12501, {
      apply: Number(hasRegist),
      coin,
      updateCount,
      teamInfo: Object.entries(info).map(([id, members]) => ({
        teamId: Number(id),
        info: members.map(({ index, godId }) => ({ key: index, value: godId })),
      })),
    });
  const before = structuredClone(teamInfo);
  // The answer to saving is held back, so that the player can go on editing before it comes. Team
  // 1 shrinks from three members to two, is saved, and then shrinks to one.
  game.withhold('c_12503');
  game.tap(view.slot1);
  game.tap(view.btnSave);
  const saved = structuredClone(godMatchModel.tempTeamInfo);
  game.tap(view.slot2);
  // The late answer still has two members in team 1. Taking it over would bring back the goddess
  // removed since, so the count must stay at 1 and the button must still offer to save.
  tell(saved);
  const membersLeft = () => godMatchModel.tempTeamInfo[1]!.length;
  expect([membersLeft(), view.btnSave.showEffect]).toEqual([1, true]);
  tell(saved);
  expect(membersLeft()).toBe(1);
  // Closing the editor drops the unsaved copy. Once it is open again, the host's teams apply and
  // all three members are back.
  view.close();
  ui.show(GodMatchTeamView);
  tell(before);
  expect(membersLeft()).toBe(3);
});

test('a team that is changed during the week fights from the next day on', () => {
  game.skip(untilMatch(1, '9:00'));
  // With this power the player can be expected to win as long as his teams fight, so being out
  // later must come from the change of teams.
  for (const { info } of goddessesOf(game.player).values()) info!.power = 1e12;
  netSender.c_12502();
  const isOutAt = (day: number, time: string): boolean => {
    game.skip(untilMatch(day, time));
    godMatchModel.requestWeekData();
    return godMatchModel.hasFailOut;
  };
  expect(isOutAt(3, '12:00')).toBe(false);
  // Nine zeros empty all three teams, on Wednesday before the first match. He still gets through
  // that day with the old teams and drops out in Thursday's first round.
  netSender.c_12503(Array<number>(9).fill(0));
  expect(isOutAt(3, '23:00')).toBe(false);
  expect(isOutAt(4, '15:00')).toBe(true);
});

test("the popup with a player's teams shows nothing of the player who was looked at before", () => {
  goTo(4, '12:30');
  // Bets are open at this time, so the lists are polled; six seconds are enough for them to
  // arrive.
  game.frames(6000);
  const [pairing] = godMatchModel.guessesOf(1, false)!;
  const { id, name } = pairing!.att!;
  netSender.c_12512(id);
  const view = ui.getViewByName(GodMatchTeamBriefView)!;
  expect([view.txtName.text, view.teamLst3.itemCount]).toEqual([name, 3]);
  // The places come in the order 3, 1 and must show as 1, 3. Player 1 was not looked up through a
  // pairing, so no name may remain from before, nor the three members of team 3.
  const info = [3, 1].map((key) => ({ key, value: key }));
  game.player.send(12513, { playerId: 1, teamInfo: [{ teamId: 1, info }], godsInfo: null });
  const again = ui.getViewByName(GodMatchTeamBriefView)!;
  expect([
    again.txtName.text,
    dataOf<{ index: number }>(again.teamLst1).map(({ index }) => index),
    again.teamLst3.itemCount,
  ]).toEqual(['', [1, 3], 0]);
});

// ---- bets ----

test('a pairing can be bet on once, and shows its result later', () => {
  goTo(4, '12:30');
  game.frames(6000);
  expect(redMgr.getKeyState(GUESS_RED)).toBe(true);
  const view = ui.popup(GodMatchGuessView);
  // Finds the pairing in which the player himself takes part, on either side.
  const place = godMatchModel
    .guessesOf(1, false)!
    .findIndex(({ att, def }) => [att?.id, def?.id].includes(roleOf(game.player).id));
  // The row is fetched anew at each use, since the list may give the place to another component
  // when it scrolls or refreshes.
  const row = () => view.guessList.rowAt(place) as GodMatchGuessRender;
  view.guessList.scrollToIndex(place);
  game.frames(100);
  const isFirst = row().data.data.att?.id === userModel.playerid;
  const before = countOf(game.player, LEAGUE_COIN);
  game.tap(isFirst ? row().btnTz1 : row().btnTz2);
  const popup = ui.getViewByName(GodMatchTouzhuView)!;
  expect([popup.txtTz2.text.includes('100'), popup.stage]).toEqual([true, expect.anything()]);
  game.tap(popup.btnTz2);
  // A second bet on the same pairing is tried while the popup is still open. Both requests go out,
  // but the host accepts one: 100 coins are gone and there is a single message.
  game.tap(popup.btnTz3);
  expect(countOf(game.player, LEAGUE_COIN)).toBe(before - 100);
  expect(game.toasts).toEqual(['投注成功']);
  expect(game.sentOf('c_12509')).toHaveLength(2);
  popup.close();
  const [mine, other] = isFirst ? [row().btnTz1, row().btnTz2] : [row().btnTz2, row().btnTz1];
  expect([mine.visible, mine.enabled, other.visible, redMgr.getKeyState(GUESS_RED)]).toEqual([
    true,
    false,
    false,
    false,
  ]);
  // The round's last result came at 14:00:05, so the list now shows results.
  game.skip(untilMatch(4, '14:10'));
  expect([GodMatchGuessView.show_result, row().resultView1.visible]).toEqual([true, true]);
  // A neighbouring row stands for a pairing without a bet: the one before, or the second row if
  // the player's own is the first.
  const next = view.guessList.rowAt(place ? place - 1 : 1) as GodMatchGuessRender;
  expect([next.btnTz1.visible, next.btnTz2.visible], 'without a bet, when it is too late').toEqual([
    false,
    false,
  ]);
});

test.each([
  [GodMatchRunningView, 'c_12505'],
  [GodMatchGuessView, 'c_12510'],
  [GodMatchShopView, 'c_12518'],
] as const)('%o asks again after a reconnection, in which an answer may have been lost', (View, request) => {
  goTo(4, '14:10');
  ui.popup<Component>(View);
  // The requests made on opening get three seconds to go out, so that the count taken next doesn't
  // include them in the answer to the reconnection. Exactly one more may follow.
  game.frames(3000);
  const before = game.sentOf(request).length;
  observer.post(STATE_AGAIN, getTimer());
  game.frames(3000);
  expect(game.sentOf(request).length).toBe(before + 1);
});

test('the guess button tells when the bets open', () => {
  goTo(4, '11:00');
  const view = ui.show(GodMatchProcessorView);
  game.tap(view.btnGuss);
  expect(game.toasts.at(-1)).toBe('本轮竞猜时间：12:00~13:00');
  // Without rows in the table there are no hours to name, so the button falls back to the general
  // message.
  withTable('leagueBet', []);
  game.tap(view.btnGuss);
  expect(game.toasts.at(-1)).toBe('当前不在竞猜时间内');
});

// ---- rewards ----

test.each([
  // Day, time, rounds of today, the last fight, whether he is out, the place
  [1, '9:00', [], undefined, false, undefined],
  [2, '15:00', [1], [2, 1], false, 65],
  [3, '15:00', [1], undefined, false, undefined],
  [3, '15:00', [1], [3, 1], false, 64],
  [3, '18:00', [1, 2], [3, 2], false, 32],
  [4, '11:00', [], [3, 2], true, 32],
  [4, '18:00', [1, 2], [4, 2], false, 8],
  [7, '15:00', [1], [7, 1], false, 8],
  [7, '19:40', [1, 2, 3], [7, 3], false, 2],
  [7, '20:10', [1, 2, 3], [7, 3], false, 1],
  [7, '20:10', [1, 2, 3], [7, 3], true, 2],
] as const)(
  'on day %i at %s with rounds %j after %j the place is certain (out: %s)',
  (day, time, rounds, last, isOut, place) => {
    // `rounds` are today's fights and `last` is the latest one in the week's list. After
    // Wednesday's first round a player still in has place 64 for certain, after the second 32. On
    // Sunday at 19:40 the finalist is sure of place 2, and after 20:00:05 it is 1 if he isn't out.
    showTime(day, time);
    week(
      rounds.map((round) => fight(day, round, 1)),
      last ? [fight(last[0], last[1], 1)] : [],
      Number(isOut),
    );
    expect(getRwdRankIndex()).toBe(place);
  },
);

test('the reward row of the place that is certain for the player is marked', () => {
  showTime(7, '15:00');
  // The fight also stands in the week's list, as the second argument is left out. The player is
  // sure of place 8, which lies in the row for 4 to 8.
  week([fight(7, 1, 1)]);
  const rows = dataOf<{ select: boolean; data: { rank: string } }>(ui.popup(GodMatchRwdPreviewView).list);
  expect(rows.filter(({ select }) => select).map(({ data }) => data.rank)).toEqual(['[4,8]']);
});

// ---- the shop ----

test('the shop counts down to the end of Sunday', () => {
  // From Wednesday 10:00 to the midnight that ends Sunday are 4 days and 14 hours. The span shown
  // falls just short of that, so 13 full hours are expected.
  showTime(3, '10:00');
  expect(ui.show(GodMatchShopView).txtTime.text).toContain('4天13小时');
});

test('the shop sells up to the weekly limit', () => {
  const view = ui.show(GodMatchShopView);
  const row = () => view.shopList.rowAt(2) as GodMatchShopRender;
  // Two pieces of item 3 are already bought. Of the weekly five, three remain, so a wish for 9 is
  // cut to 3, at 400 coins each.
  game.player.send(12519, { infos: [{ key: 3, value: 2 }] });
  game.tap(row().btnBuy);
  const popup = ui.getViewByName(GodMatchShopBuyView)!;
  popup.numChoose.curVal = 9;
  expect([popup.numChoose.curVal, popup.lblCount.text]).toEqual([3, '1200']);
  const before = godMatchModel.coin;
  game.tap(popup.btnBuy);
  expect([game.sentOf('c_12520'), godMatchModel.coin, popup.stage]).toEqual([
    [['c_12520', 3, 3]],
    before - 1200,
    null,
  ]);
  // With all five bought, the row shows as sold out and tapping it must not open the popup again.
  game.player.send(12519, { infos: [{ key: 3, value: 5 }] });
  expect([row().img_chushou.visible, view.txtCount.text]).toEqual([true, String(before - 1200)]);
  game.tap(row().btnBuy);
  expect(ui.getViewByName(GodMatchShopBuyView)?.stage).toBeFalsy();
});
