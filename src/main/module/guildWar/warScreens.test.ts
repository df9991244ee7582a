/*
 * Runs the guild war's screens against a simulated game. Server messages go in through
 * `game.player.send`, and taps or direct calls to the model stand for the player. The tests then
 * read the texts and rows that a screen shows, or the client's messages collected in `game.sent`.
 * Where rows depend on a message just sent, `game.frames` has to run before they are read. The
 * tests share one game and one `sgzdModel`, so they set the mode or the war's state that they
 * depend on.
 */
import { Ev } from '#engine';
import { expect, test } from 'vitest';
import { observer } from '#pub';
import type { WarFlag } from '#protocol/guildWar';
import { MAP_READY, PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { familyModel } from '#module/guild/FamilyModel';
import { map } from '#scene/world';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import {
  SgzdBattleExplainView,
  type SgzdDetailRender,
  type SgzdExplain2View,
} from './SgzdBattleExplainView.ts';
import { SgzdHoldInfoView } from './SgzdHoldInfoView.ts';
import { SgzdKingView } from './SgzdKingView.ts';
import { sgzdModel, WarRanks } from './SgzdModel.ts';
import { SgzdPersonBoxView } from './SgzdPersonBoxView.ts';
import { SgzdResultView } from './SgzdResultView.ts';
import {
  type SgzdDabiaoRwdView,
  type SgzdFamilyRwdView,
  SgzdRwdInfoView,
  type SgzdSingRwdView,
} from './SgzdRwdInfoView.ts';
import { type SgzdScoreRank_FamilyView, SgzdScoreRankView } from './SgzdScoreRankView.ts';
import type { SgzdBoxRender } from './SgzdBoxRender.ts';
import type { SgzdFlagRender } from './SgzdFlagRender.ts';
import type { SgzdSingRwdRender } from './warRewardRows.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['guild', 'crossWar'] });
const { crsModel, logicModel } = sgzdModel;

/**
 * Gives the page that the tab view currently shows. The cast is unchecked, so the type argument
 * has to match the opened tab.
 */
const pageOf = <Page>({ stackView }: { stackView: { children: readonly unknown[] } }): Page =>
  stackView.children[0] as Page;
/**
 * Fills both reward fields, since the owner's rows read `uiShow` and the ranking and score rows
 * read `reward`.
 */
const row = { reward: [{ key: 1, value: 5 }], uiShow: [{ key: 1, value: 5 }] };
/**
 * Puts the player into the war at the stage where guilds fight for flags (status 3). `state`
 * replaces single defaults, such as the score or the stages already claimed.
 */
const inWar = (state: object = {}): void => {
  const start = { status: 3, endTime: 0, offer: 0, score: 0, familyScore: 0, stages: [] };
  game.player.send(4751, { ...start, ...state });
};

// The expected types follow the order in which the lists are read below: owner, guild ranks,
// player ranks, then the two score rows.
test.each([
  [false, [4, 2, 1, 3, 3]],
  [true, [13, 11, 10, 12, 12]],
])('the reward pages follow the mode (between servers: %s)', (cross, types) => {
  crsModel.crsSgzdEnabled = cross;
  // The table holds the rows of both modes, so a page that didn't filter by mode would show too
  // many. The ids fall from 20 to 11, which puts the two score rows of each mode in the wrong
  // order: 17 before 16 in the local war, 12 before 11 between servers.
  withTable(
    'divineRaceReward',
    [4, 2, 1, 3, 3, 13, 11, 10, 12, 12].map((type, i) => ({ id: 20 - i, type, rank: '1,1', ...row })),
  );
  const open = <Page>(tab: number): Page => pageOf(ui.popup(SgzdRwdInfoView, { tab }));
  const typesIn = (list: { dataProvider: { source: readonly unknown[] } | null }): unknown[] =>
    list.dataProvider!.source.map((one) => (one as { type: number }).type);
  const { list_gsjl, list_pmjl } = open<SgzdFamilyRwdView>(0);
  const guilds = [...typesIn(list_gsjl), ...typesIn(list_pmjl)];
  const players = typesIn(open<SgzdSingRwdView>(1).list_rankRwd);
  const { list_rankRwd: scores } = open<SgzdDabiaoRwdView>(2);
  expect([...guilds, ...players, ...typesIn(scores)]).toEqual(types);
  // The page has to sort the scores by id, as the table lists the higher id first.
  const ids = scores.dataProvider!.source.map(({ id }) => id);
  expect(ids[0]).toBeLessThan(ids[1]!);
});

test.each([
  ['2,2', '2', ''],
  ['5,5', '', '第5名'],
  ['4,10', '', '第4～10名'],
  ['1,3', '', '第1～3名'],
])('of the places %s only a single one among the first three is large', (rank, large, words) => {
  withTable('divineRaceReward', [{ id: 1, type: 1, rank, reward: [] }]);
  const { list_rankRwd } = pageOf<SgzdSingRwdView>(ui.popup(SgzdRwdInfoView, { tab: 1 }));
  // A place is shown either by the picture with `txtCur` or by the words in `txtIndex`. A hidden
  // one is read as empty, so text left in it doesn't count.
  const { img_rank, txtIndex, txtCur } = (list_rankRwd.rowAt(0) as SgzdSingRwdRender).txtRank;
  expect([img_rank.visible ? txtCur.text : '', txtIndex.visible ? txtIndex.text : '']).toEqual([
    large,
    words,
  ]);
});

test('a rank page asks once in five seconds for each kind of ranks, and shows those of its kind', () => {
  // Closes the popups, lets `wait` milliseconds pass, opens the ranks and gives the names of the
  // messages sent since then. The list of sent messages is cleared after the wait, so nothing from
  // before the opening is counted.
  const asked = (rankType: number, wait = 0): unknown[] => {
    ui.closeAllPopup();
    game.frames(wait);
    game.sent.length = 0;
    sgzdModel.showRanks(rankType);
    game.frames(100);
    return game.sent.map(([name]) => name);
  };
  // The second request for the last war's ranks falls within five seconds of the first and is
  // dropped. The running war's ranks are still asked for at once, so each kind keeps its own time.
  expect([asked(WarRanks.last), asked(WarRanks.last), asked(WarRanks.running)]).toEqual([
    ['c_4702'],
    [],
    ['c_4757'],
  ]);
  // Looks the view up anew each time, because `asked` closes the old one.
  const page = (): SgzdScoreRank_FamilyView => pageOf(ui.getViewByName(SgzdScoreRankView)!);
  expect([page().txt_sggh.text, page().txtEmpty.visible]).toEqual(['抢夺中', true]);
  // 5100 ms is just past the five seconds, so the same kind is asked for again.
  expect(asked(WarRanks.last, 5100)).toEqual(['c_4702']);
  expect([page().txt_sggh.text, page().txtEmpty.visible]).toEqual([logicModel.lastFamilyName, false]);
  // The second tab has ranks of its own and sends its own request.
  game.tap(ui.getViewByName(SgzdScoreRankView)!.tabBtn.getTabBtn(1)!);
  expect(game.sent.at(-1)).toEqual(['c_4704']);
});

test('between servers a rank names the server before the guild, and names show as typed', () => {
  const names = (): unknown[] => {
    ui.closeAllPopup();
    sgzdModel.showRanks(WarRanks.last);
    const { list_ghph } = pageOf<SgzdScoreRank_FamilyView>(ui.getViewByName(SgzdScoreRankView)!);
    // The tag in the name has to appear as typed instead of turning the text italic.
    const guild = {
      familyId: 1_000_120_000_000_007,
      familyName: '<i>夜航',
      familyKingName: 'Ann',
      familyScore: 9,
    };
    // The guild is sent four times so that there is a fourth row, the first whose place is written
    // as text; the first row leaves `txtIndex` empty.
    game.player.send(4703, { rankInfos: [guild, guild, guild, guild] });
    game.frames(100);
    return [0, 3].map((i) => {
      const { txtIndex, lbl_family } = list_ghph.rowAt(i) as never as Record<string, { text: string }>;
      return [txtIndex!.text, lbl_family!.text];
    });
  };
  expect(names()).toEqual([
    ['', '<i>夜航'],
    ['4', '<i>夜航'],
  ]);
  crsModel.crsSgzdEnabled = true;
  // Between servers the name gets a prefix that contains 12 and ends in a dot, while the typed tag
  // still stays as it is.
  expect(names()[1]).toEqual(['4', expect.stringMatching(/12.*\.<i>夜航$/)]);
});

test('the sources of points without a period come before those with one', () => {
  const source = (id: number, type: number, unit: number, name: string, time: number, bonus: number) => ({
    id,
    type,
    unit,
    name,
    time,
    allBonus: bonus,
    oneBonus: 0,
  });
  // The ids run against the expected order. 守卫 comes before 神像 by its lower unit, 3 before 9, and
  // 战旗 comes last because it has a period, although its id is the lowest. A bonus of 0 is shown as
  // a dash, and a period is added after the bonus, as in 100/10秒.
  withTable('jehadPd', [
    source(1, 2, 1, '战旗', 10, 100),
    source(2, 1, 9, '神像', 0, 50),
    source(3, 1, 3, '守卫', 0, 0),
    source(4, 1, 1, '', 0, 7),
  ]);
  const { lst } = pageOf<SgzdExplain2View>(ui.popup(SgzdBattleExplainView, { tab: 1 }));
  const rows = [0, 1, 2].map((i) => lst.rowAt(i) as SgzdDetailRender);
  expect(rows.map(({ txt1, txt2 }) => [txt1.text, txt2.text])).toEqual([
    ['守卫', '-'],
    ['神像', '50'],
    ['战旗', '100/10秒'],
  ]);
});

test('the list of owned flags follows the war, and only officers can give one up', () => {
  // A flag belongs to the player's own guild unless another id is given.
  const flag = (tempId: number, familyId = familyModel.familyId): WarFlag => ({
    tempId,
    monsterId: 10,
    familyId,
    familyName: '',
    x: 0,
    y: 0,
    status: 0,
  });
  // Offer 9 stands for a member who can't give up flags; the default offer 0, sent further down,
  // stands for one who can.
  inWar({ offer: 9 });
  const { holdLst, txtNo, txtInfo } = ui.popup(SgzdHoldInfoView);
  expect([txtNo.visible, txtInfo.text]).toEqual([true, expect.stringContaining('0/3')]);
  // Flag 3 belongs to guild 5, so only three of the four flags count and the text reads 3/3.
  game.player.send(4767, { flags: [flag(1), flag(2), flag(3, 5), flag(4)] });
  game.frames(100);
  const buttons = (): boolean[] =>
    [0, 1, 2].map((i) => (holdLst.rowAt(i) as SgzdFlagRender).btncancel.visible);
  expect([txtNo.visible, txtInfo.text, buttons()]).toEqual([
    false,
    expect.stringContaining('3/3'),
    [false, false, false],
  ]);
  // The open view has to pick up the new rank, as it isn't opened again before the buttons are
  // read.
  inWar();
  game.player.send(4767, { flags: [flag(1), flag(2), flag(4)] });
  game.frames(100);
  expect(buttons()).toEqual([true, true, true]);

  // The second tap comes after the answer, when the next flag has moved up.
  const tapFirst = (): void => (holdLst.rowAt(0) as SgzdFlagRender).btncancel.post(Ev.TAP);
  game.sent.length = 0;
  tapFirst();
  // The answer reports flag 1 without its owner, so it leaves the list and flag 2 takes the first
  // row.
  game.player.send(4770, { flag: flag(1, 0) });
  game.frames(100);
  tapFirst();
  // Only flag 1 is given up. A quick second tap lands on flag 2 and must not cost the guild that
  // flag too.
  expect(game.sent).toEqual([['c_4769', 1]]);
});

test('claimed rewards move to the end, and others can be claimed when their score is reached', () => {
  inWar({ score: 90, stages: [1] });
  const { boxLst } = ui.popup(SgzdPersonBoxView);
  const stages = (): unknown[] => boxLst.dataProvider!.source.map(({ stage }) => stage);
  const rowAt = (i: number): SgzdBoxRender => boxLst.rowAt(i) as SgzdBoxRender;
  expect(stages()).toEqual([2, 3, 4, 5, 1]);
  // Holds back the reply to the claim, so that the test itself decides when the answer arrives.
  game.withhold('c_4763');
  game.sent.length = 0;
  game.tap(rowAt(1).btnGet);
  game.tap(rowAt(0).btnGet);
  // The tap on stage 3 sends nothing, since a score of 90 doesn't reach it; stage 2 is reached and
  // is claimed.
  expect(game.sent).toEqual([['c_4763', 2]]);
  game.player.send(4764, { stage: 2 });
  game.player.send(4761, { score: 200 });
  game.frames(100);
  // Stage 2 joins stage 1 at the end, with claimed stages in ascending order. At a score of 200
  // the first row, now stage 3, can be claimed.
  expect([stages(), rowAt(0).btnGet.label, rowAt(4).imgHas.visible]).toEqual([[3, 4, 5, 1, 2], '领取', true]);
});

test('only the button of the result leaves the war, and the ranks are those of the last one', () => {
  // The message alone opens the result; the test doesn't open the view itself.
  game.player.send(4765, { kingFamilyName: '<b>南瓜' });
  const view = ui.getViewByName(SgzdResultView)!;
  expect(view.txtFamilyName.text).toBe('<b>南瓜');
  game.tap(view.btnRank);
  expect(sgzdModel.rankType).toBe(WarRanks.last);
  ui.closeByName(SgzdScoreRankView);
  game.tap(view.btnQuiit);
  // Opening the ranks left the result on the stage. The quit button sends the request to leave and
  // also closes the view.
  expect([game.sent.at(-1), view.stage]).toEqual([['c_1053'], null]);
  game.player.send(4765, { kingFamilyName: '' });
  expect(ui.getViewByName(SgzdResultView)!.txtFamilyName.text).toBe('无');
});

test("the owner's title is only shown in the city, and depends on the mode", () => {
  // Posts the events of a change of play and of a loaded map, then gives the pictures of the title
  // in the scene, or an empty list when there is no title.
  const title = (): unknown => {
    observer.post(PLAY_CHANGED);
    observer.post(MAP_READY);
    const view = map.scene.upEffScene.children.find((one) => one instanceof SgzdKingView);
    return view?.children.map((clip) => (clip as never as { url: string }).url) ?? [];
  };
  userModel.playsType = Play.city;
  expect(title()).toEqual(['title_sgbz']);
  crsModel.crsSgzdEnabled = true;
  expect(title()).toEqual(['title_kfsybz']);
  userModel.playsType = Play.house;
  expect(title()).toEqual([]);
});
