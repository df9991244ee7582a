/*
 * Tests the rankings and the announcement of the guild war by playing them: a simulated server
 * sends messages, the clock is moved on, and taps on the panels are checked by what they show,
 * send or pay out. The first tests fill records by hand and need no panel. Later ones open a
 * panel, change something on the server's side and read the same panel again. Further tests
 * compare the places in several rankings, and check the times of the wars and the ways that lead
 * into the activities.
 */
import { Module } from '#core/jumps/modules';
import { observer, QuFuUtil } from '#pub';
import { expect, test, vi } from 'vitest';
import { hears as hearsForActivities } from '#host/server/activity/activity';
import { hears as hearsForRanks } from '#host/server/activityRank';
import { beginHall } from '#host/server/activity/Run';
import { countOf, spend, stock } from '#host/server/bag';
import { isRunning } from '#host/server/limitPlay';
import { clock, DAY } from '#host/world/clock';
import { countTask } from '#host/world/tasks';
import { roleOf } from '#host/server/login';
import { setLevel, testSetters } from '#host/server/player';
import { useGame } from '#test/game';
import { panelOn } from '#test/activities';
import { guest } from '#test/guest';
import { activityModel } from '#activity/ActivityModel';
import { ActivityKingFightTaskType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import type { DataActivity } from '#activity/records/DataActivity';
import type { RankCfg, RankHolder } from '#activity/records/ranks';
import { CrossActCostRankListView } from '#activity/parts/ranks/crossPlaces';
import {
  ActivityCostRankListView,
  type ActivityRankItemRender,
  ActivityRankListView,
} from '#activity/parts/ranks/placeLists';
import { BackplaneView } from '#common/frame/BackplaneView';
import { COMBAT_CHANGED } from '#core/events';
import { LimitType } from '#core/mainScreen/limitTypes';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { bossAsks } from '#module/boss/bossAsks';
import { guildWarAsks } from '#module/guildWar/guildWarAsks';
import { crossActModel } from '#activity/CrossActModel';
import { mailModel } from '#module/mail/MailModel';
import { ActivityRankMainInfoView } from './ActivityRankMainInfoView.ts';
import { ConsumeRankCtrl } from './ConsumeRankCtrl.ts';
import type { CrossActCostRankRender, CrossActCostRankView } from './crossRank.ts';
import {
  ActivityKingFightDayRwdView,
  type ActivityKingFightRwdRender,
  ActivityKingFightRwdView,
  type ActivityNoticeKingFightView,
  type MergeNoticeKingFightView,
} from './kingFight.ts';
import { KingFightPreShowCtrl } from './KingFightPreShowCtrl.ts';
import type { ActivityOpenBossView } from './openBoss.ts';
import { OpenRankCtrl } from './OpenRankCtrl.ts';
import { type ActivityCostRankView, ActivityRankExtraView, type ActivityRankView } from './rankPanels.ts';
import { DataConsumeRank, DataMergeConsumeRank, DataOpenRank } from './rankRecords.ts';
import type { ActivityCostRankRender, ActivityRankExtraRender, ActivityRankRender } from './rankRows.ts';

const game = useGame(import.meta.dirname, { also: ['guild', 'mail'] });

/**
 * Collects the row views that the list has at the time of the call. Tests that make a list draw
 * again wrap this in a function, so that they read the current rows.
 */
const rowsOf = <R>(list: { itemCount: number; rowAt(i: number): unknown }): R[] =>
  Array.from({ length: list.itemCount }, (_, i) => list.rowAt(i) as R);
/**
 * Rows are numbered from 1 unless they bring their own id. The extra fields are set after the
 * nodes have been created.
 */
const withRows = <A extends DataActivity>(activity: A, rows: readonly Partial<RankCfg>[], more = {}): A => {
  activity.createNodeList(rows.map((row, i) => ({ id: i + 1, ...row })));
  return Object.assign(activity, more);
};
/**
 * Pass 0 as the last argument for an entry that belongs to no player.
 */
const holder = (playerName: string, value: number, playerId = 1): RankHolder => ({
  playerId,
  playerName,
  value,
  head: 1,
  headFrame: 0,
});

// ---- records ----

const bands = ['1,1', '2,2', '3,3', '4,10'].map((score, i) => ({
  score,
  limit: [4000, 2000, 1000, 500][i]!,
}));
/**
 * Ranks count from 0, so 1 is added: the text `2B` is player B in second place. Missing places and
 * places without a player are left out.
 */
const seated = ({ rankList }: DataMergeConsumeRank) =>
  rankList.flatMap((place) => (place?.playerId ? `${place.rank + 1}${place.playerName}` : []));

// The bands describe ten places, and `rankSize` decides how many there are. With 8 the last band
// is cut short; with 12 two places remain that no band describes.
test.each([
  [8, 8, 8],
  [10, 10, 10],
  [12, 12, 10],
])('with room for %i the bands give %i places, %i of them described', (rankSize, length, described) => {
  // Only the first row carries `rankSize`.
  const { rankList } = withRows(new DataConsumeRank(1), [{ ...bands[0], rankSize }, ...bands.slice(1)]);
  expect([rankList.length, rankList.filter(Boolean).length]).toEqual([length, described]);
});

// The bands ask for 4000, 2000, 1000 and 500. C has 800, too little for the third place, and so
// falls to the fourth.
test('everybody gets the best place that he reaches; a place that nobody reaches stays vacant', () => {
  const activity = withRows(new DataMergeConsumeRank(1), [{ ...bands[0], rankSize: 12 }, ...bands.slice(1)]);
  activity.ranks = [holder('A', 5000), holder('B', 3000), holder('C', 800)];
  expect(seated(activity)).toEqual(['1A', '2B', '4C']);
  // D misses the 4000 for the first place and gets the second. The entry with the player id 0
  // isn't shown as a player, and nobody from the first assignment remains.
  activity.ranks = [holder('D', 3500), holder('nobody', 1500, 0), holder('E', 600)];
  expect(seated(activity)).toEqual(['2D', '4E']);
});

test('some rows of a merged server wait for its next merge', () => {
  const activity = withRows(new DataMergeConsumeRank(1), [{}, { mergeSiphon: '2,3' }]);
  // The row without `mergeSiphon` is there from the first merge on, the one with `2,3` only for
  // the second and third.
  const shown = [1, 2, 3].map((mergeCount) => Object.assign(activity, { mergeCount }).activeNodeList.length);
  expect(shown).toEqual([1, 2, 2]);
});

test('an open-server rank lists only players, and names its unit by its kind', () => {
  // The column says one unit and the type stands for another. The expected name shows that the
  // type wins.
  const activity = withRows(new DataOpenRank(1), [{ type: 9, typeDesc: '阶' }]);
  const gap = null as never;
  // Both the entry without a player and the null have to be dropped before ranks are given, so X
  // gets rank 0 although it comes third in the message.
  activity.updatePromotionInfo({ ranks: [holder('', 9, 0), gap, holder('X', 8), holder('Y', 7)] });
  expect(activity.rankList.map(({ playerName, rank }) => [playerName, rank])).toEqual([
    ['X', 0],
    ['Y', 1],
  ]);
  // -1 means that the player himself isn't in the list.
  expect([activity.getMyRank(), activity.typeName]).toEqual([-1, '级']);
});

// `kingName` compares the leader's value with the limit of the first row. One below 10,000 still
// gives the text for a vacant place, and the exact amount is enough.
test('a leader below the first place leaves it vacant', () => {
  const { ins } = ConsumeRankCtrl;
  const led = (value: number) => {
    game.player.send(5864, { id: ins.rankActivityId, name: 'A', value, playerInfo: null });
    return ins.kingName;
  };
  expect([led(9999), led(10_000)]).toEqual(['虚位以待', 'A']);
});

// ---- panels ----

test('spending moves the player up while he looks; a reached value is claimed once', () => {
  stock(game.player, '1:20000');
  const panel = panelOn<ActivityCostRankView>(Module.spendingRanks, 'ConsumeRank');
  // The leader has his own part of the panel, so the rows begin with the second place.
  const [second, third, rest] = rowsOf<ActivityCostRankRender>(panel.listRank);
  expect([panel.lblMyRank.text, panel.lblName.text, second!.lblValue.text]).toEqual([
    '未上榜',
    '樱花落尽',
    '7800',
  ]);
  // The third place is vacant: its number shows, but no player. The last row stands for the places
  // 4 to 10 together.
  expect([third!.lblNo.visible, third!.grpInfo.visible, rest!.fntRank1.text]).toEqual([true, false, '4-10']);

  // 12,000 is more than the 7800 of the second place, so the player takes it. The open panel has
  // to follow without being opened again.
  spend(game.player, '1:12000');
  expect([panel.lblMyRank.text, panel.lblMyValue.text, panel.imgRed.visible]).toEqual(['2', '12000', true]);
  game.tap(rest!.lblLook);
  const places = rowsOf<ActivityRankItemRender>(ui.getViewByName(ActivityCostRankListView)!.listRank);
  // The former second is now third. Only the first three places have a picture. The next name
  // contains a tag, which has to appear as plain text.
  expect(
    [2, 3].map((i) => [places[i]!.lblName.text, places[i]!.lblValue.text, places[i]!.imgRank.visible]),
  ).toEqual([
    ['永夜星河旅者', '7800', true],
    ['<b>南瓜', '3600', false],
  ]);
  ui.closeAllPopup();

  game.tap(panel.btnLinkExtra);
  // Looked up at each use, because a claim can redraw the list.
  const reached = () => rowsOf<ActivityRankExtraRender>(ui.getViewByName(ActivityRankExtraView)!.list)[0]!;
  const before = countOf(game.player, 1003);
  game.tap(reached().btnGet);
  // The second tap must bring nothing: the count below rises by 50 once.
  game.tap(reached().btnGet);
  expect([countOf(game.player, 1003) - before, reached().imgHas.visible]).toEqual([50, true]);
});

test('a value that is not reached is refused, and after the play time all are', () => {
  const panel = panelOn<ActivityCostRankView>(Module.spendingRanks, 'ConsumeRank');
  const first = () => rowsOf<ActivityRankExtraRender>(ui.getViewByName(ActivityRankExtraView)!.list)[0]!;
  game.tap(panel.btnLinkExtra);
  game.tap(first().btnGet);
  // Ends the play by hand. The popup is opened again so that it draws with the new time.
  panel.activity!.activeTime = svrTmModel.serverTime - 1;
  ui.popup(ActivityRankExtraView, { params: [panel.activity!] });
  expect(first().btnGet.label).toBe('已结束');
  game.tap(first().btnGet);
  ui.closeAllPopup();
  game.tap(panel.lblLink);
  // The three messages belong to the three taps in their order: value not reached, play over, link
  // expired. No claim was sent, so the client refused them by itself.
  expect([game.toasts, game.sent.some(([name]) => name === 'c_5805')]).toEqual([
    ['钻石消耗不足', '活动时间已结束，请查看邮件', '已超时'],
    false,
  ]);
});

test('when the play is over a mail brings the prizes, and nothing is left to claim', () => {
  stock(game.player, '1:20000');
  spend(game.player, '1:12000');
  const activity = activityModel.findVisibleDataByType('ConsumeRank')!;
  // Makes sure that there is something to claim, as the missing dot at the end would prove nothing
  // otherwise.
  expect(activity.isRed).toBe(true);
  game.skip(4 * DAY);
  game.skip(DAY / 24);
  const mails = mailModel.getMailArr()!.filter(({ title }) => title === '消费排行');
  expect([mails.length, mails[0]?.message, activity.isRed]).toEqual([
    1,
    '活动已结束，你获得了第2名。',
    false,
  ]);
  // The mail has items for the player's place and for the values that he has reached.
  expect(mails[0]?.fj?.find(({ id }) => id === 1038)?.count).toBe(8);
});

test('an open-server rank shows values to reach among its places, and leads to their claims', () => {
  const panel = panelOn<ActivityRankView>(Module.openingRanks, 'openRank');
  const rows = rowsOf<ActivityRankRender>(panel.listRank);
  // The list mixes places with values to reach, so the row is found by its visible text instead of
  // its position.
  const reach = rows.find(({ txtEMsg }) => txtEMsg.visible)!;
  expect([reach.grp_rank.visible, reach.txtEMsg.text]).toEqual([
    false,
    '达到战斗力:10万\n且开服天数不少于3天',
  ]);
  game.tap(reach);
  expect(ui.getViewByName(ActivityRankExtraView)!.stage).toBeTruthy();
  ui.closeAllPopup();
  const shared = rows.find(({ lblLook }) => lblLook.visible)!;
  shared.clickToLook();
  expect(ui.getViewByName(ActivityRankListView)!.listRank.itemCount).toBe(20);
});

test('a reward for a power can be claimed as soon as the player has it', () => {
  const { children } = activityModel.getDataByType<DataOpenRank>('openRank')!;
  const isReady = () => children.some(({ state }) => state === 1);
  // Sends an activity without any states, so that no reward counts as ready at first.
  game.player.send(5802, { promotions: [{ id: children[0]!.activityId, content: '{}' }] });
  expect(isReady()).toBe(false);
  // `OpenRankCtrl` listens to this event, finds a reward whose goal is reached but whose state is
  // still `No`, and requests the activity. The answer then makes the reward claimable.
  observer.post(COMBAT_CHANGED);
  expect(isReady()).toBe(true);
});

test('a ranking between servers names the servers, unless the name comes too late', async () => {
  const ask = vi.spyOn(QuFuUtil, 'getQufuName').mockResolvedValue('星海1服');
  const panel = panelOn<CrossActCostRankView>(Module.spendingRanks, '1');
  // The server's name comes from a promise, so the row has it only after this.
  await game.settle();
  // The skipped entry is the third place. The fourth row stands for the places 4 to 10.
  const [first, second, , shared] = rowsOf<CrossActCostRankRender>(panel.listRank);
  expect(first!.lblName.text).toBe('星海1服.剑起苍澜');
  expect([shared!.fntRank1.text, shared!.grpInfo.visible, shared!.lstExItem.itemCount]).toEqual([
    '4-10',
    false,
    2,
  ]);

  // The resolver is kept outside so that the test decides when the name arrives.
  let arrive = (_name: string): void => {};
  ask.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)));
  // The copy is a new object with the same content, which makes the row ask for the name that is
  // held back. The next line gives the row another player before that name arrives.
  first!.data = { ...first!.data };
  first!.data = second!.data;
  arrive('迟到1服');
  await game.settle();
  // Had the late name been used, the row would show it in place of the second player's.
  expect(first!.lblName.text).toBe(second!.lblName.text);

  game.tap(shared!.lblLook);
  const { listRank, lblValueName, lblMyRank } = ui.getViewByName(CrossActCostRankListView)!;
  expect([listRank.itemCount, lblValueName.text, lblMyRank.text]).toEqual([20, '消费钻石', '未上榜']);
});

// Each tab has its own ranking, so a request for one id must not block the request for another
// while its answer is outstanding. That is why `ask` in the two controllers sends through
// `netSender`.
test.each([
  ['c_5860', (id: number) => ConsumeRankCtrl.ins.ask(id)],
  ['c_4200', (id: number) => OpenRankCtrl.ins.ask(id)],
  ['c_5866', (id: number) => crossActModel.askRank(id)],
] as const)('on a slow line %s asks for the ranking of the next tab, too', (request, ask) => {
  game.withhold(request);
  for (const id of [1, 2]) ask(id);
  expect(game.sent).toHaveLength(2);
});

test('a ranking between servers shows its own title, and without one the common title', () => {
  const row = { id: 1, moduleId: 400, activityGroup: 1, activityStartTime: '', activityEndTime: '' };
  // The two activities differ in their type and in the title that only the first one has.
  crossActModel.setActivities([
    { ...row, activityType: 1, rankTitle: 'spent' },
    { ...row, activityType: 2 },
  ]);
  const titles = [1, 2].map((type) => ui.popup(CrossActCostRankListView, { params: [type] }).bgView.title);
  expect(titles).toEqual(['spent_png', '排行榜']);
});

/**
 * Reads the mails at each call, since they arrive while the clock is moved on.
 */
const crossMails = () => mailModel.getMailArr()!.filter(({ title }) => title === '跨服消费排行奖励');

test('a ranking between servers ends, and a mail brings what belongs to the place and to the amount', () => {
  game.player.tell('diamondsSpent', 9000);
  // Undefined once no ranking of this type is running.
  const running = () => crossActModel.getCrossActInfoByType(1)?.actCfg.activityName;
  expect([running(), crossMails()]).toEqual(['跨服消费', []]);
  game.skip(4 * DAY);
  expect([running(), crossMails().map(({ message }) => message)]).toEqual([
    undefined,
    ['活动已结束，你获得了第6名。'],
  ]);
  expect(crossMails()[0]?.fj?.map(({ id }) => id)).toEqual([1038, 1102, 1010]);
  // A further day must not bring the same mail again.
  game.skip(DAY);
  expect(crossMails()).toHaveLength(1);
});

test('what was spent before a ranking between servers began does not count in it', () => {
  // Spent before the new hall begins, so it belongs only to the ranking that is already running.
  // The single mail at the end comes from that one.
  game.player.tell('diamondsSpent', 9000);
  beginHall(game.player.world, Module.newYear);
  game.skip(7 * DAY);
  expect(crossMails()).toHaveLength(1);
});

test('a ranking by level keeps its places once its play is over', () => {
  // There are several rankings of this type in the hall, so the one by level is picked by its key.
  const ranking = (activityModel.getShowList(Module.openingRanks) as DataOpenRank[]).find(
    ({ rankKey }) => rankKey === 'LEVEL',
  )!;
  // Requests the ranking before reading it, so that the values are the server's and not those of
  // an earlier answer.
  const valuesNow = () => {
    OpenRankCtrl.ins.ask(ranking.id);
    return ranking.rankList.map(({ value }) => value);
  };
  setLevel(game.player, 200);
  expect(valuesNow()).toContain(200);
  game.skip(4 * DAY);
  // Without this check the comparison below could pass while the ranking is still being played.
  expect(ranking.inActiveTime).toBe(false);
  const final = valuesNow();
  // The level rises after the end, and the places have to stay as they were.
  setLevel(game.player, 300);
  expect(valuesNow()).toEqual(final);
  const panel = panelOn<ActivityRankView>(Module.openingRanks, 'openRank');
  // The panel can have opened with another ranking of this type, so the one by level is set by
  // hand.
  panel.setData(ranking);
  expect(panel.lblMyValue.text).toBe(ActivityUtils.getOpenRankValueStr(ranking.rankType!, 200));
});

test('players stand in all rankings by spending with what they have really spent', () => {
  beginHall(game.player.world, Module.mergedServers);
  const { player: rival } = guest('rival', 10);
  game.player.tell('diamondsSpent', 2300);
  // Two parts of the server count what is spent. Both are told directly about the rival, since the
  // rankings compared below have to agree.
  for (const hears of [hearsForActivities, hearsForRanks]) hears!.diamondsSpent!(rival, 12_000);
  // Finds the players by their id and not by their place, so that the result doesn't depend on who
  // else is in the list.
  const spentIn = (entries: readonly { playerId: number; value: number }[]) =>
    [rival, game.player].map(
      (player) => entries.find(({ playerId }) => playerId === roleOf(player).id)?.value,
    );
  const placesNow = () =>
    activityModel.getDataByType<DataConsumeRank>('ConsumeRank')!.rankList.flatMap((place) => place ?? []);
  // Opening the page is what requests the ranking.
  ActivityUtils.linkActivity(Module.spendingRanks, 'ConsumeRank');
  expect(spentIn(placesNow())).toEqual([12_000, 2300]);
  expect(
    placesNow()
      .map(({ value }) => value)
      .slice(0, 3),
  ).toEqual([15_200, 12_000, 7800]);
  // What others spend shows on the open page, and on the other pages when they open.
  for (const hears of [hearsForActivities, hearsForRanks]) hears!.diamondsSpent!(rival, 1000);
  const places = placesNow();
  // 12,000 and the further 1000 make 13,000. The open page shows the sum without being opened
  // again.
  expect(spentIn(places)).toEqual([13_000, 2300]);
  ActivityUtils.linkActivity(Module.mergedServers, 'mergerConsumeRank');
  const merged = activityModel.getDataByType<DataMergeConsumeRank>('mergerConsumeRank')!;
  expect(spentIn(merged.ranks)).toEqual([13_000, 2300]);
  crossActModel.askRank(crossActModel.activities[0]!.id);
  // Places count from 1 here. Vacant ones are dropped in the next step.
  const across = Array.from({ length: 20 }, (_, i) => crossActModel.getRankPlayInfo(i + 1, 1));
  expect(spentIn(across.flatMap((place) => place ?? []))).toEqual([13_000, 2300]);
  const [first] = places;
  // The leader is neither of the two players, so this also compares somebody whom the test hasn't
  // touched.
  expect(across.find((place) => place?.playerId === first!.playerId)?.value).toBe(first!.value);
});

// ---- before a guild war ----

const HOUR = 3_600_000;
/**
 * Announces wars by their distance from now in hours, negative for the past, and returns what the
 * controller makes of them. 0 stands for no time at all, so a war that begins right now can't be
 * expressed.
 */
const wars = (first: readonly [number, number], starts: readonly number[], playing = 0) => {
  const now = svrTmModel.serverTime;
  const at = (hours: number) => (hours ? now + hours * HOUR : 0);
  game.player.send(4220, { firstStart: at(first[0]), firstEnd: at(first[1]) });
  game.player.send(4223, { sysStartTime: starts.map(at), playing });
  const { isRunning, isEnd, isShowActivity, startTime } = KingFightPreShowCtrl.ins;
  // A start of 0 means that no war is known and stays 0. Other starts are turned back into hours
  // and rounded, so 0.05 becomes 0 as well.
  const start = startTime && Math.round((startTime - now) / HOUR);
  return [start, KingFightPreShowCtrl.ins.getOrder(), { isShowActivity, isRunning, isEnd }];
};
const [no, yes] = [false, true];
// The last column holds `isShowActivity`, `isRunning` and `isEnd`. A start in 0.05 hours is three
// minutes away, inside the five minutes of lead time, so the announcement is already gone but the
// war isn't running. With starts at -2, 2 and 4 the next war has index 1. With -4 and -2 none is
// left, so the last index is kept, and `playing` alone decides between running and over.
test.each<[readonly [number, number], readonly number[], number, number, number, boolean[]]>([
  [[0, 0], [], 0, 0, 0, [no, no, no]],
  [[1, 2], [], 0, 1, 0, [yes, no, no]],
  [[0.05, 2], [], 0, 0, 0, [no, no, no]],
  [[-1, 1], [], 0, -1, 0, [no, yes, no]],
  [[-2, -1], [], 0, -2, 0, [no, no, yes]],
  [[0, 0], [-2, 2, 4], 0, 2, 1, [yes, no, no]],
  [[0, 0], [-4, -2], 0, -2, 1, [no, no, yes]],
  [[0, 0], [-4, -2], 1, -2, 1, [no, yes, no]],
])(
  'a first war at %j and others at %j, playing %i: start %i, order %i',
  (first, starts, playing, start, order, is) => {
    const [isShowActivity, isRunning, isEnd] = is;
    expect(wars(first, starts, playing)).toEqual([start, order, { isShowActivity, isRunning, isEnd }]);
  },
);

test('after the first war the second one is announced, then the third, and then those that follow', () => {
  const { ins } = KingFightPreShowCtrl;
  // Each round notes the announced war, moves to one second after its start and then lets an hour
  // pass, so that the next round finds the following war.
  const wars = Array.from({ length: 4 }, () => {
    const war = { order: ins.getOrder(), isEnd: ins.isEnd, start: ins.startTime };
    game.skip(ins.startTime - svrTmModel.serverTime + 1000);
    game.skip(HOUR);
    return war;
  });
  // The order goes back to 0 for the fourth war: `getOrder` gives 0 for an empty list as well as
  // for one whose first war is still to come.
  expect(wars.map(({ order, isEnd }) => ({ order, isEnd }))).toEqual(
    [0, 1, 2, 0].map((order) => ({ order, isEnd: false })),
  );
  // Four different starts show that no war is announced twice.
  expect(new Set(wars.map(({ start }) => start)).size).toBe(4);
});

test.each([
  ['on the seventh day of a new server', 7, 0],
  ['on its seventh day, a Saturday', 4, 72],
  ['late on a Friday, before the wars between servers', 12, 59.5],
])('the war that is announced %s takes place', (_, day, hours) => {
  // The day is set first and the hours are added to it, so day 4 and 72 hours lead to the seventh
  // day. Connecting again makes the server send its times for that moment.
  clock.day = day;
  game.skip(hours * HOUR);
  game.reconnect();
  game.skip(KingFightPreShowCtrl.ins.startTime - svrTmModel.serverTime + 1000);
  // The client's announced time is checked against the server's own state.
  expect(isRunning(game.player.world, LimitType.guildWar)).toBe(true);
});

test('the preview tells the time, pays each day, and has as many rewards as the server gives', () => {
  const panel = panelOn<ActivityNoticeKingFightView>(Module.activities, 'show');
  expect([panel.lblTime.text, panel.imgDayRed.visible]).not.toContain('已结束');
  game.tap(panel.btnDayReward);
  const daily = ui.getViewByName(ActivityKingFightDayRwdView)!;
  game.tap(daily.btnGet);
  expect([daily.imgHas.visible, panel.imgDayRed.visible]).toEqual([true, false]);
  ui.closeAllPopup();
  game.tap(panel.btnReward);
  const rows = rowsOf<ActivityKingFightRwdRender>(ui.getViewByName(ActivityKingFightRwdView)!.list);
  // The first row fails because its task isn't fulfilled, the third because its pieces are gone.
  // The two messages below follow in this order.
  game.tap(rows[0]!.btnGet);
  game.tap(rows[2]!.btnGet);
  expect(game.toasts).toEqual(['未达标', '全服奖励已领完']);
  game.skip(DAY);
  // The daily reward can be claimed again on the next day, so its dot is back.
  expect(panelOn<ActivityNoticeKingFightView>(Module.activities, 'show').imgDayRed.visible).toBe(true);
});

test('the daily reward has a dot even if no number of pieces is given', () => {
  // Removes the number of pieces from each row. A missing number must not count as used up.
  for (const { cfg } of activityModel.getDataByType('show')!.children)
    Object.assign(cfg, { allNumber: undefined });
  const { imgDayRed, imgRed } = panelOn<ActivityNoticeKingFightView>(Module.activities, 'show');
  expect([imgDayRed.visible, imgRed.visible]).toEqual([true, false]);
});

test('the words below the round buttons of the preview open what the buttons open', () => {
  const { lblReward, lblDayReward } = panelOn<ActivityNoticeKingFightView>(Module.activities, 'show');
  game.tap(lblReward);
  expect(game.opened(ActivityKingFightRwdView)).toBeTruthy();
  ui.closeAllPopup();
  game.tap(lblDayReward);
  expect(game.opened(ActivityKingFightDayRwdView)).toBeTruthy();
});

test('the time until the announced war runs while its tab is open', () => {
  // Set before the panel opens: the war is half an hour away, which gives the 30 minutes shown
  // first.
  wars([0.5, 1], []);
  const { lblTime } = panelOn<ActivityNoticeKingFightView>(Module.activities, 'show');
  const first = lblTime.text;
  // Three seconds of frames take the label from 30:00 to 29:57.
  game.frames(3000);
  expect([first, lblTime.text]).toEqual(['30分0秒', '29分57秒']);
});

test('tasks follow the guild; a reward that others have used up is no reason for a dot', () => {
  const preview = activityModel.getDataByType('show')!;
  const states = () => preview.children.map(({ state }) => state);
  // Makes the guild tasks true on the server's side. In the states 0 is not reached, 1 is
  // claimable and 2 is claimed.
  testSetters['post']!(game.player, 1);
  expect(states()).toEqual([1, 1, 1, 0, 1]);
  for (const i of [0, 1, 4]) preview.children[i]!.reqGetReward();
  // The third reward is still in state 1, but its pieces are used up, so it causes no dot.
  expect([states(), preview.isRed]).toEqual([[2, 2, 1, 0, 2], false]);
  // Without a guild the third task falls back to 0, while claimed rewards keep their 2.
  testSetters['guild']!(game.player, 0);
  expect(states()).toEqual([2, 2, 0, 0, 2]);
});

test('the task to join a war stays fulfilled once its reward is claimed', () => {
  const { id, children } = activityModel.findVisibleDataByType('show', Module.activities)!;
  const joining = children.find(({ cfg }) => cfg.type === ActivityKingFightTaskType.JoinWar)!;
  // The message has only the claimed state and no progress, so the value of 1 has to follow from
  // the state.
  const states = { [joining.subId]: 2 };
  game.player.send(5802, { promotions: [{ id, content: JSON.stringify({ states }) }] });
  expect([joining.state, joining.currValue]).toEqual([2, 1]);
});

test('the merged preview names the coming war, and while one is fought the way in', () => {
  // The first war is over and the second lies two hours ahead, so the picture is that of the
  // second one.
  wars([0, 0], [-2, 2, 4]);
  const panel = panelOn<MergeNoticeKingFightView>(Module.mergedServers, 'show');
  expect([panel.imgOrder.source, panel.lblTime.text, panel.btnPreview.visible]).toEqual([
    'hfsg_txt_d2c_png',
    '星期三 14:00开启',
    false,
  ]);
  // Another war follows in four hours, but `playing` is 1, so the panel shows the running one and
  // the button to it.
  wars([0, 0], [-1, 4], 1);
  expect([panel.lblTime.text, panel.imgOrder.visible, panel.btnPreview.visible]).toEqual([
    '已开启',
    false,
    true,
  ]);
});

test('the way to the war leads over the preview only while that is played', () => {
  // The activity exists here, but its play is over, and then `preview` finds nothing.
  expect(guildWarAsks.preview().isShown).toBe(false);
  const activity = activityModel.findVisibleDataByType('show', Module.activities)!;
  // Moves the end of the play into the future, which is enough for the announcement to count as
  // running.
  activity.activeTime = svrTmModel.serverTime + DAY;
  expect(guildWarAsks.preview()).toMatchObject({ isShown: true, isRed: true });
  linkModel.linkToActivityKingFight();
  expect((BackplaneView.ins().moduelView as Hall).shown).toBe(activity);
});

// ---- ways in ----

test('defeated world bosses bring rewards, which their fight leads to', () => {
  // The boss module gets a function that opens the activity, so it is called twice: once to get it
  // and once to go there.
  bossAsks.bossActivity()!();
  const panel = (BackplaneView.ins().moduelView as Hall).panel as ActivityOpenBossView;
  game.tap(panel.btnGet);
  expect(game.toasts).toEqual(['未达标']);
  // Counts one defeat for the task on the server. The same button that was refused before then
  // pays out.
  countTask(game.player, 112);
  game.tap(panel.btnGet);
  expect([panel.lblGoal.text, panel.imgHas.visible]).toEqual(['击败世界首领 1/1', true]);
});

test('the entry on the main screen leads to the first hall with a competition', () => {
  // Replaced so that the tap only records its target and doesn't leave the screen.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const entry = ui.popup(ActivityRankMainInfoView);
  game.tap(entry.btn);
  expect([jump.mock.lastCall, entry.lblTime.visible]).toEqual([[137], true]);
});
