/*
 * Runs result screens in a simulated game: a play is entered by a server message, a result is
 * shown through `fightModel`, and the checks read the open popups, the sent messages and the
 * called mocks. Countdowns and animations are moved on with `game.frames`. The records that are
 * added between the tests are in place before the first test runs, so plays 9, 11, 48 and 50
 * behave by them throughout. Two mocks of the trial are shared by its tests, which set them up
 * again for themselves.
 */
import type { DisplayObject } from '#engine';
import { Play } from '#core/play/playTypes';
import { loopMgr, MovieClip, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { battleAsks } from '../asks.ts';
import { fightModel } from '../FightModel.ts';
import { playRecords } from '../play/playRecords.ts';
import { runningPlay } from '../play/runningPlay.ts';
import type { ResultVo } from './ResultVo.ts';
import { SkipBattleView } from '../skip/SkipBattleView.ts';
import { SkipBattleVSView } from '../skip/SkipBattleVSView.ts';
import type { GridTipsItemView } from '#common/cells/GridTipsItemView';
import { msgModel } from '#common/notices/MsgModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import type { BattleReport } from '#protocol/battle';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { afterPopups } from '#core/play/afterPopups';
import { battlePoropModel } from '../stats/BattlePoropModel.ts';
import { STATS_OPENED, STATS_CLOSED, DAMAGE_DEALT } from '../events.ts';
import type { BattleFailView } from './BattleFailView.ts';
import type { BattleWinView } from './BattleWinView.ts';
import { LadderChangeView } from './ladderPages.ts';
import { WinBraveView } from './WinBraveView.ts';
import { FailSgzdView } from '#module/guildWar/FailSgzdView';

const game = useGame(import.meta.dirname);
const reward = (id: number, count: number) => ({ bType: 0, id, count, extraParam: 0 });

/**
 * The sent messages are emptied after the entry, so that `leaves` counts only what the result
 * itself sends.
 */
function enter(battleType: number): void {
  game.player.send(1052, { portId: 0, battleType });
  game.sent.length = 0;
}
/**
 * Returns the first popup, so an earlier one that is still open would be taken for the result. `V`
 * is a mere cast: who shows a loss has to name its type.
 */
function show<V = BattleWinView>(win: boolean, result: Partial<ResultVo> = {}): V {
  void fightModel.showResult(win, result);
  return ui.popups[0] as V;
}
for (const play of [48, 50]) playRecords.add(play, { failPage: FailSgzdView });
const lose = (result?: Partial<ResultVo>) => show<BattleFailView>(false, result);
/**
 * Counts the message that `leaveResult` sends unless it is given another way out.
 */
const leaves = (): number => game.sent.filter(([name]) => name === 'c_1053').length;

// The 4000 with the statistics open must not count. Without the pause 10500 would have passed at
// the first check, more than the whole countdown, which ends between 6500 and 7500.
test('a victory lists its rewards, the best first, and leads away by itself, later for who reads the statistics', () => {
  enter(8);
  game.frames(100);
  const { listView } = show(true, { rewards: [reward(1001, 2), reward(2, 8000), reward(1014, 1)] });
  const qualities = listView.list.dataProvider!.source.map(
    (cell) => (cell as { cfg: { quality: number } }).cfg.quality,
  );
  // The length is compared too, because an empty list would also pass as sorted. `toSorted` makes
  // a copy; `sort` would reorder `qualities` itself and compare it with itself.
  expect([qualities.length, qualities]).toEqual([3, qualities.toSorted((a, b) => b - a)]);
  observer.post(STATS_OPENED);
  game.frames(4000);
  observer.post(STATS_CLOSED);
  game.frames(6500);
  expect(leaves()).toBe(0);
  game.frames(1000);
  expect([leaves(), ui.popups.length]).toEqual([1, 0]);
});

test('attributes that have risen leave the rewards and the button of a victory free, whichever comes first', () => {
  enter(8);
  const gains = Array.from({ length: 12 }, (_, i) => PropUtil.getPropInfoVo(i + 1, 10));
  msgModel.showPropsTipsView(gains);
  const { grpButtons } = show(true, { rewards: Array.from({ length: 8 }, () => reward(1001, 2)) });
  // The gap between the lower edge of the buttons and the top of the attributes; it is negative
  // when they overlap. The view is looked up at each call, as the attributes are shown twice.
  const room = (): number => {
    const { y } = ui.getViewByName('PropsTipsView')!.localToGlobal(0, 0);
    return y - grpButtons.localToGlobal(0, grpButtons.height).y;
  };
  expect(room()).toBeGreaterThan(0);
  msgModel.showPropsTipsView(gains);
  expect(room()).toBeGreaterThan(0);
});

test.each([
  ['a grid', Play.supremeDungeon, 4],
  ['a row', Play.goddessTrial, 3],
  ['a row that scrolls', Play.goddessTrial, 6],
])('names that are wider than their cells show whole at both ends of %s', (_, play, count) => {
  enter(play);
  const { listView } = show(true, { rewards: Array.from({ length: count }, () => reward(1001, 2)) });
  const { scroller, list } = listView;
  const nameAt = (index: number) => (list.rowAt(index) as GridTipsItemView).lblName;
  const leftOf = (part: DisplayObject) => part.localToGlobal(0, 0).x;
  const rightOf = (part: DisplayObject) => part.localToGlobal(part.width, 0).x;
  // Guards the test itself: with a name that fits into its cell, the two checks of the edges would
  // prove nothing.
  expect(nameAt(0).width, 'the width of a name').toBeGreaterThan(list.rowAt(0)!.width);
  expect(leftOf(nameAt(0)), 'the left edge of the first name').toBeGreaterThan(leftOf(scroller));
  // Scrolls to the end, if the list is wider than its window.
  list.scrollH = list.contentWidth - list.width;
  expect(rightOf(nameAt(count - 1)), 'the right edge of the last name').toBeLessThan(rightOf(scroller));
});

// Only 1000 before the tap and the time after the tip count: 5000 in all isn't enough to leave,
// 7000 is. The 20000 in between would have ended the countdown long before.
test('a result stays while the player reads what a reward is', async () => {
  enter(8);
  const { listView } = show(true, { rewards: [reward(1001, 2)] });
  game.frames(1000);
  game.tap(listView.list.rowAt(0)!);
  game.frames(20_000);
  const [tip] = ui.tipPopups;
  expect({ hasTip: !!tip, leaves: leaves() }).toEqual({ hasTip: true, leaves: 0 });
  tip!.close();
  // The countdown resumes in a promise callback after the tip has closed, so the test has to yield
  // before it moves the clock on.
  await game.settle();
  game.frames(4000);
  expect(leaves()).toBe(0);
  game.frames(2000);
  expect(leaves()).toBe(1);
});

// Each row has the screen, the play entered, changes to the result, and the expected steps in
// their order. In the late result `playsType` differs from the play that is running; in the splash
// they may agree, but `isSkip` alone keeps the player from leaving.
test.each<[string, boolean, number, Partial<ResultVo>, string[]]>([
  ['a victory runs its end, then leaves', true, 8, {}, ['end', 'leave']],
  ['a loss runs its click in place of that', false, 8, {}, ['click']],
  ['a loss without one leaves', false, 8, { clickFun: null }, ['leave']],
  ['a result that opens late leaves no other play', true, 7, { playsType: Play.stageBoss }, ['end']],
  ['nobody leaves the city', false, 3, { clickFun: null }, []],
  ['the battlefield goes on', true, 35, {}, ['end']],
  ['the splash has entered no play', true, 11, { isSkip: true }, ['end']],
  ['a guild war buys no revival', false, 50, { data: { duration: 9 } }, []],
])('the close: %s', (_, win, play, more, expected) => {
  enter(play);
  const steps: string[] = [];
  // A callback that runs after the leave message gets another name and fails the comparison. That
  // is how the order is checked, although the leaves are appended only at the end.
  const step = (name: string) => () => void steps.push(leaves() ? `${name} too late` : name);
  // `more` is spread last, so that a row can take the click away with null.
  show(win, { clickFun: step('click'), endFun: step('end'), ...more }).close();
  expect([...steps, ...Array<string>(leaves()).fill('leave')]).toEqual(expected);
});

test.each([
  [35, 'goes on', true],
  [12, 'is left', true],
  [8, 'is not listed', false],
])('the rewards are shown once more: play %i %s', (play, _, isShown) => {
  // The row lists plays 12 and 35, so the reward popup is expected after these and not after 8.
  withTable('common', [{ id: 5000, value: '12,35' }]);
  enter(play);
  show(true, { rewards: [reward(1001, 2)] }).close();
  game.frames(1100);
  expect(ui.popups.map(({ constructor }) => constructor.name)).toEqual(isShown ? ['AlertRwdGetView'] : []);
});

// Unlike the `endFun` of the table above, which a loss with a click doesn't run, this callback has
// to run exactly once for a loss as well.
test.each([true, false])('the callback of a result is called after either screen: %s', async (win) => {
  enter(8);
  const end = vi.fn();
  fightModel.setBattleResult(win, [], end);
  ui.popups[0]!.close();
  await vi.waitFor(() => expect([end.mock.calls.length, leaves()]).toEqual([1, 1]));
});

const next = vi.fn();
const hasNext = vi.fn(() => true);
// `backTo` must give an id other than 0, or `leaveResult` would open no module.
playRecords.add(9, { winPage: WinBraveView, level: () => 12, goOn: next, hasNext, backTo: () => 33 });

// The third column is the answer of `goOn`: undefined lets the trial go on, and only false makes
// the player leave, so that row expects a call and a leave.
test.each<[string, (page: WinBraveView) => void, boolean | undefined, number[]]>([
  ['by itself', () => game.frames(5200), undefined, [1, 0]],
  ['by a tap', ({ btnLast }) => game.tap(btnLast), undefined, [1, 0]],
  ['unless the play refuses', ({ btnLast }) => game.tap(btnLast), false, [1, 1]],
  ['unless the player leaves', ({ btnExit }) => game.tap(btnExit), undefined, [0, 1]],
])('a trial goes on %s; who leaves is back in its module', (_, does, allows, [fights, left]) => {
  const opened = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  // Clears the calls of the row before, which would otherwise be counted again.
  next.mockReset().mockReturnValue(allows);
  enter(9);
  does(show(true).grpContent.children[0] as WinBraveView);
  // `left` stands twice, since whoever leaves sends one message and then has one module opened,
  // which `leaveResult` does only when the map is ready.
  expect([next.mock.calls.length, leaves(), opened.mock.calls.length]).toEqual([fights, left, left]);
  expect(ui.popups).toEqual([]);
});

test('after the last level of a trial there is only the claim button, which leads out', () => {
  // Holds for a single call; a second question would be answered with true again.
  hasNext.mockReturnValueOnce(false);
  next.mockReset();
  enter(9);
  const { btnGet, grpContent } = show(true);
  const { grpTwoBtn } = grpContent.children[0] as WinBraveView;
  expect([btnGet, grpTwoBtn].map(({ visible }) => visible)).toEqual([true, false]);
  game.tap(btnGet);
  expect([next.mock.calls.length, leaves()]).toEqual([0, 1]);
});

test('a guild war revives at a tap or after its wait; the killer is named as he has typed it', () => {
  enter(48);
  const [clickFun, endFun] = [vi.fn(), vi.fn()];
  // The tags have to appear as plain characters in the text, not to be read as markup.
  const name = '<u>Bo</u>';
  const { subView, grpContent } = lose({ clickFun, endFun, data: { duration: 5, name } });
  expect(subView.txtStr.text).toBe(`勇者${name}击败了您`);
  game.tap((grpContent.children[0] as FailSgzdView).btnReborn);
  expect([clickFun.mock.calls.length, endFun.mock.calls.length]).toEqual([1, 0]);
  // The tap doesn't stop the wait: the end still runs once, and the click isn't repeated.
  game.frames(4200);
  expect([clickFun.mock.calls.length, endFun.mock.calls.length]).toEqual([1, 1]);
});

// The first row has both offers, so it also shows that the recharge goes before the shop. The last
// column is the order in which the events are heard, not that in which they are listened to.
test.each([
  [true, true, 'sb_sc01_jpg', 'linkToRmbView', [478, 961, 577]],
  [false, true, 'sb_th01_jpg', 'linkToActivityCheapShop', [961, 577]],
  [false, false, 'sb_bq01_jpg', 'doLinkTo', [961, 577]],
] as const)('the advice with a recharge %s and a shop %s', (recharge, shop, icon, link, events) => {
  vi.spyOn(battleAsks, 'rechargeOffered').mockReturnValue(recharge);
  vi.spyOn(battleAsks, 'limitShopOpen').mockReturnValue(shop);
  const go = vi.spyOn(linkModel, link).mockReturnValue(true);
  const heard: number[] = [];
  for (const event of [478, 577, 961]) observer.on(event, () => heard.push(event), game);
  enter(8);
  const { subView } = lose();
  expect(subView.img_icn.source).toBe(icon);
  game.tap(subView.btnGet);
  expect([heard, go.mock.calls.length, leaves()]).toEqual([events, 1, 1]);
});

// A higher stage number is a lower stage. So 3 to 4 is a fall: it starts with the three stars of
// the new stage and loses one, which leaves `newX`, 2. The rise from 4 to 3 starts with none and
// gains one.
test.each([
  ['a fall into a lower stage takes a star', false, { oldS: 3, oldX: 0, newS: 4, newX: 2 }, 3, 2],
  ['a rise into a new stage brings its stars', true, { oldS: 4, oldX: 5, newS: 3, newX: 1 }, 0, 1],
  ['within a stage a loss takes a star', false, { oldS: 4, oldX: 3, newS: 4, newX: 2 }, 3, 2],
])('%s', (_, isWon, stars, before, after) => {
  const view = new LadderChangeView();
  view.showChange(
    { playsType: Play.crossLadder, rewards: [], data: { changeStar: { oldD: 1, newD: 1, ...stars } } },
    isWon,
  );
  const lit = () => view.grpLit.children.filter(({ visible }) => visible).length;
  const first = lit();
  game.frames(3000);
  expect([first, lit()]).toEqual([before, after]);
});

// The arena doesn't match the fight, the first holy land does, and the second finds the statistics
// already offered.
test('only the result of the last fight offers its statistics, not a sweep after it', () => {
  battlePoropModel.fightCame([{ type: Play.holyLand } as BattleReport]);
  const offers = [Play.arena, Play.holyLand, Play.holyLand].map((playsType) => {
    void fightModel.showResult(true, { playsType, isSkip: true });
    const view = ui.popups[0] as BattleWinView;
    const { visible } = view.linkProp;
    view.close();
    return visible;
  });
  expect(offers).toEqual([false, true, false]);
});

// The first check comes while the result is open, so `run` may not be called at once.
test('a popup that would cover a result waits until that has closed', async () => {
  enter(Play.stage);
  const run = vi.fn();
  const view = show(true, { playsType: Play.arena, isSkip: true });
  afterPopups(run);
  expect(run).not.toHaveBeenCalled();
  view.close();
  await game.settle();
  game.frames(1000);
  await game.settle();
  expect(run).toHaveBeenCalledOnce();
});

test.each([
  [8, 'win_start', 'win_title'],
  [31, 'challenge1', 'challenge2'],
])(
  'a victory in play %i ends its entrance with all in sight, and takes its clips along',
  (play, ...titles) => {
    // Set before the result opens, as clips may start while it is being built.
    const played = vi.spyOn(MovieClip.prototype, 'play');
    enter(play);
    const view = show(true, { rewards: [reward(1001, 2)] });
    const { imgWin, img_close, btnGet, listView, grpContent, linkProp, grpEffect } = view;
    game.frames(3000);
    const parts = [imgWin, img_close, btnGet, listView, listView.scroller, grpContent, linkProp];
    // Keeps the parts whose entrance stopped midway, so that a failure names them.
    expect(parts.filter(({ alpha, scaleY }) => alpha !== 1 || scaleY !== 1)).toEqual([]);
    expect(played.mock.calls.map(([url]) => url)).toEqual(expect.arrayContaining(titles));
    view.close();
    game.frames(500);
    expect(grpEffect.numChildren).toBe(0);
  },
);

// The play changes before the timer of 500 is due. The later event and the 600 that follow would
// each raise the count of `heard` from 1 if anything had outlived the play.
test('a change of the play ends its display, timers and listeners', () => {
  class Display extends Component {}
  const [heard, end] = [vi.fn(), vi.fn()];
  const begin = (): void => {
    observer.on(DAMAGE_DEALT, heard, runningPlay);
    loopMgr.once(heard, runningPlay, 500);
  };
  playRecords.add(71, { display: Display, enter: begin, end });
  enter(71);
  const display = ui.getViewByName(Display)!;
  observer.post(DAMAGE_DEALT);
  expect([display.parent, heard.mock.calls.length]).toEqual([ui.mainLayer, 1]);
  enter(8);
  observer.post(DAMAGE_DEALT);
  game.frames(600);
  expect([display.stage, heard.mock.calls.length, end.mock.calls.length]).toEqual([null, 1, 1]);
});

const duel = { id: 5, type: 11, battleResult: 0, attacker: null, defender: null } as const;
/**
 * The only round is at frame 900, so that the duel is still running when the button is tapped.
 */
const reports: BattleReport[] = [
  {
    ...duel,
    rounds: [
      { frame: 900, actions: null, angerInfos: null, addUnitInfos: null, addBuffs: null, delBuffs: null },
    ],
  },
];

const ended = vi.fn();
playRecords.add(11, { reportEnd: (_, reportId) => ended(reportId) });

test('the skip button ends a duel, whose result still leaves it; with the switch on there is only the splash', () => {
  enter(11);
  game.player.send(1206, { reports });
  const button = ui.getViewByName(SkipBattleView)!;
  game.tap(button.btnSkip);
  game.frames(100);
  fightModel.setBattleResult(true);
  ui.popups[0]!.close();
  expect([ended.mock.calls, leaves(), button.stage]).toEqual([[[5]], 1, null]);

  game.player.send(4025, { infos: [{ key: 11, value: 1 }] });
  game.player.send(1206, { reports });
  // Switched off right after the report, so the splash below has to come from the state in which
  // the report arrived.
  game.player.send(4025, { infos: [{ key: 11, value: 0 }] });
  expect(ui.popups[0]).toBeInstanceOf(SkipBattleVSView);
  game.frames(1700);
  expect([ended.mock.calls.length, userModel.playsType]).toEqual([2, 2]);
});
