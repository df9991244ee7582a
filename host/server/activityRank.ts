import { ActivityKingFightTaskType, type ActivityKey } from '#common/activity/ActivityType';
import type { RankCfg } from '#common/activity/records/ranks';
import type { NodeCfg } from '#common/activity/records/rows';
import { costs } from '#core/items/costs';
import { LimitType } from '#core/mainScreen/limitTypes';
import type { Pair } from '#core/tables/config';
import type { RankEntry } from '#module/activityRank/rankRecords';
import { BossModule } from '#module/boss/ids';
import { WarModule } from '#module/guildWar/tables';
import type { CrossRankInfo, ShownPlayer } from '#protocol/activityRank';
import { crossSources } from '../activity/crossActivities.ts';
import { addPromotion, dateText, planner, timesOf } from '../activity/plans.ts';
import { claims } from '../activity/rules.ts';
import { addRules, type Run, runsOf } from '../activity/Run.ts';
import { CROSS_GROUP } from '../content/activityRank.ts';
import { hallOf, membersOf } from '../guild/halls.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/cast.ts';
import { clock, DAY, HOUR, MINUTE } from '../world/clock.ts';
import { winnersOf } from '../world/places.ts';
import { everyone, personOf } from '../world/people.ts';
import type { World } from '../world/World.ts';
import { answers as warAnswers } from './guildWar.ts';
import { isRunning, limitWatchers, nextStartOf } from './limitPlay.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { rowsOf } from '../world/tables.ts';
import { postMail } from './mail.ts';
import { standOf, totalLevel } from './playerDetails.ts';
import { powerOf } from './player.ts';

const CAN = 1;
const CLAIMED = 2;

// ---- rankings of a server ----

const lookOf = (person: Person): ShownPlayer => ({
  sex: person.sex,
  showStand: standOf(person),
  wingId: person.wingId ?? 0,
});
/** The best first, with the player where his value puts him. */
function ranked(player: Player, own: number, valueOf: (person: Person, nth: number) => number): RankEntry[] {
  const people = everyone(player);
  const { id: ownId } = roleOf(player);
  const me = people.find(({ id }) => id === ownId) ?? personOf(player);
  const others = people.filter((person) => person !== me);
  const all = [
    ...others.map((person, i) => ({ person, value: valueOf(person, i) })),
    { person: me, value: own },
  ];
  return all
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value)
    .slice(0, 20)
    .map(({ person, value }, i) => ({
      playerId: person.id,
      playerName: person.name,
      value,
      head: person.head,
      headFrame: person.headFrame,
      ...(i === 0 && { playerInfo: lookOf(person) }),
    }));
}
/** What the cast has spent: nobody reaches the third place. */
const SPENT = [15_200, 7800, 3600, 3100, 2600, 2200, 1500, 900];
const spentBy = (_person: Person, nth: number): number => SPENT[nth] ?? 0;

/** How often the sample server was merged. */
const MERGES = 1;
const isReach = ({ score, mergeSiphon }: RankCfg): boolean =>
  !score && (!mergeSiphon || mergeSiphon.split(',').includes(String(MERGES)));
const hasSpent = ({ progress }: Run<RankCfg>, row: RankCfg): boolean =>
  isReach(row) && (progress.myRankValue ?? 0) >= Number(row.limit);
const spendingRanks = claims(hasSpent);
const bySpending = ({ player, progress }: Run<RankCfg>): RankEntry[] =>
  ranked(player, progress.myRankValue ?? 0, spentBy);
const count = ({ progress }: Run<RankCfg>, diamonds: number): void => {
  progress.myRankValue = (progress.myRankValue ?? 0) + diamonds;
};
addRules<RankCfg>('ConsumeRank', {
  ...spendingRanks,
  spent(run, diamonds) {
    count(run, diamonds);
    run.player.send(5863, { id: run.plan.id });
  },
  late: (run) => count(run, 2300),
});
addRules<RankCfg>('mergerConsumeRank', {
  ...spendingRanks,
  spent: count,
  late: (run) => count(run, 5000),
  content: (run) => ({
    mergeCount: MERGES,
    rechargeNum: run.progress.myRankValue ?? 0,
    ranks: bySpending(run),
  }),
});

function sendRank(player: Player, activityId: number): void {
  const run = runsOf<RankCfg>(player, 'ConsumeRank').find(({ plan }) => plan.id === activityId);
  if (!run) return;
  const ranks = bySpending(run);
  const [first] = ranks;
  if (first) {
    const { playerName: name, value, playerInfo = null } = first;
    player.send(5864, { id: activityId, name, value, playerInfo });
  }
  const rankInfo = ranks.map(({ playerId, playerName: name, value: rankValue, head, headFrame }) => ({
    playerId,
    name,
    rankValue,
    head,
    headFrame,
  }));
  player.send(5861, { id: activityId, rankInfo });
}

const POWER = 6;
/** The measure of an open-server rank: its player's, and that of the others. */
const measures = {
  POWER: { own: powerOf, of: ({ power }: Person) => power },
  LEVEL: { own: totalLevelOf, of: totalLevel },
};
const measureOf = ({ rows: [first] }: Run<RankCfg>) => measures[first!.type === POWER ? 'POWER' : 'LEVEL'];
const goalOf = ({ limit }: RankCfg): number => Number((limit as readonly { value: number }[])[0]!.value);
const reaches = (run: Run<RankCfg>, row: RankCfg, own = measureOf(run).own(run.player)): boolean =>
  isReach(row) && own >= goalOf(row);
const byMeasure = (run: Run<RankCfg>): RankEntry[] => {
  const { own, of } = measureOf(run);
  return ranked(run.player, own(run.player), of);
};
addRules<RankCfg>('openRank', {
  ...claims(reaches),
  content(run) {
    const own = measureOf(run).own(run.player);
    const reached = run.rows.filter((row) => reaches(run, row, own)).map(({ id }) => [id, CAN]);
    return {
      states: { ...Object.fromEntries(reached), ...run.progress.states },
      ranks: byMeasure(run),
    };
  },
});

/** Everybody's place is the best one whose limit he reaches; 0 for none. */
function placeOf({ player, rows }: Run<RankCfg>, entries: RankEntry[]): { place: number; prize?: RankCfg } {
  const { id } = personOf(player);
  const won = [...winnersOf(rows, entries)].find(({ holder }) => holder.playerId === id);
  return won ?? { place: 0 };
}
/** Once its play is over, a mail brings the prize for the player's place and what he has reached but not claimed. */
function payRank(run: Run<RankCfg>, entries: RankEntry[], reached: typeof hasSpent): void {
  const { player, plan, progress, rows } = run;
  const state = run.part('paid', () => ({ isPaid: false }));
  if (state.isPaid) return;
  state.isPaid = true;
  const { place, prize } = placeOf(run, entries);
  const left = rows.filter((row) => progress.states[row.id] !== CLAIMED && reached(run, row));
  for (const { id } of left) progress.states[id] = CLAIMED;
  const rewards = [prize?.rankRewardKvs ?? prize?.rankReward, ...left.map(({ reward }) => reward)].flatMap(
    (source) => costs<Pair>(source),
  );
  if (!rewards.length) return;
  const result = place ? `你获得了第${place}名` : '你未上榜，但有达标奖励';
  const title = plan.promotion?.record.activityName ?? '';
  postMail(player, { title, message: `活动已结束，${result}。`, rewards });
  run.send();
}
function payRanks(player: Player): void {
  const overOf = (type: ActivityKey) => runsOf<RankCfg>(player, type).filter(({ isPlayed }) => !isPlayed);
  for (const type of ['ConsumeRank', 'mergerConsumeRank'] as const)
    for (const run of overOf(type)) payRank(run, bySpending(run), hasSpent);
  for (const run of overOf('openRank')) payRank(run, byMeasure(run), reaches);
}

// ---- between servers ----

const CROSS_SPENDING = 1;
/** Kinds of rows: a range of places, and what somebody on them gets on top. */
const [BAND, EXTRA] = [0, 1];
const CROSS_SPENT = [42_000, 23_500, 15_800, 11_000, 9600, 8800, 7400, 6900, 5600, 5100, 3300, 2000, 1200];
const CROSS_DAYS = { startDay: 11, duration: 4 };
const runningRanks = (player: Player): number[] =>
  crossSources
    .flatMap((source) => source(player))
    .filter(({ activityType }) => activityType === CROSS_SPENDING)
    .map(({ id }) => id);
/** What he has spent, and the rankings in which that counts. */
const crossOf = (player: Player): { spent: number; running: number[] } =>
  player.part('crossRank', (late) => ({ spent: late ? 8500 : 0, running: runningRanks(player) }));

function crossWinners(player: Player) {
  const me = personOf(player);
  const others = everyone(player, true).filter(({ id }) => id !== me.id);
  const all = [
    ...CROSS_SPENT.map((value, i) => ({ person: others[i * 3]!, value })),
    { person: me, value: crossOf(player).spent },
  ];
  const rows = rowsOf('crossActRank').filter(({ activityGroup }) => activityGroup === CROSS_GROUP);
  const bands = rows.filter(({ kind }) => kind === BAND);
  const winners = [
    ...winnersOf(
      bands,
      all.sort((a, b) => b.value - a.value),
    ),
  ];
  const own = winners.find(({ holder }) => holder.person.id === me.id);
  /** For those who have spent more than their place asks for. */
  const extras = rows.filter(
    ({ kind, score, limit }) => kind === EXTRA && score === own?.prize.score && own.holder.value >= limit,
  );
  return { winners, own, extras };
}

function sendCrossRank(player: Player, actType: number): void {
  const { winners, own } = crossWinners(player);
  const places = winners.map(({ place, holder: { person, value } }): CrossRankInfo => ({
    rank: place,
    playerId: person.id,
    playerName: person.name,
    value,
  }));
  player.send(5867, { actType, places, rank: own?.place ?? 0, value: crossOf(player).spent });
}

function payCrossRank(player: Player): void {
  const state = crossOf(player);
  const running = runningRanks(player);
  const isOver = state.running.some((id) => !running.includes(id));
  state.running = running;
  if (!isOver) return;
  const { own, extras } = crossWinners(player);
  if (!running.length) state.spent = 0;
  if (!own) return;
  postMail(player, {
    title: '跨服消费排行奖励',
    message: `活动已结束，你获得了第${own.place}名。`,
    rewards: [own.prize, ...extras].flatMap(({ rankReward }) => costs<Pair>(rankReward)),
  });
}

crossSources.push(() => {
  const { start, end } = timesOf(CROSS_DAYS);
  if (clock.now >= end) return [];
  return [
    {
      id: 90_001,
      moduleId: 400,
      activityType: CROSS_SPENDING,
      activityGroup: CROSS_GROUP,
      activityName: '跨服消费',
      des: '与各服强者比拼消费，登上榜单赢取大奖',
      icon: 'activity_btn_kfph',
      activityStartTime: dateText(start),
      activityEndTime: dateText(end),
    },
  ];
});

// ---- before a guild war ----

const { GuildLevel, GuildMemberNum, JoinWar, DayLogin } = ActivityKingFightTaskType;
/** The day of the server's first war. */
const FIRST_WAR = 7;
const WAR_LASTS = 30 * MINUTE;
interface KingRow extends NodeCfg {
  readonly allNumber: number;
}
const takenOn = ({ world }: Player): Map<number, number> => world.part('kingFight', () => new Map());
const dailyOf = (run: Run): { claimed: boolean } =>
  run.player.daily(`kingFight ${run.plan.id}`, () => ({ claimed: false }));
const joined = (run: Run): { war: boolean } => run.part('joined', () => ({ war: false }));
/** Others have taken some, and all of the last one. */
const taken = (run: Run<KingRow>, row: KingRow): number =>
  (takenOn(run.player).get(row.id) ?? 0) + (row.type === DayLogin ? 0 : row.allNumber === 20 ? 20 : 12);

function isReached(run: Run<KingRow>, { type, number = 0 }: KingRow): boolean {
  const { guild } = roleOf(run.player);
  if (type === DayLogin) return !dailyOf(run).claimed;
  if (type === JoinWar) return joined(run).war;
  if (!guild) return false;
  return (type === GuildLevel ? guild.level : membersOf(hallOf(run.player)!).length) >= number;
}
addRules<KingRow>('show', {
  operate(run, subId) {
    const row = run.row(subId);
    if (!row || run.progress.states[subId] === CLAIMED || taken(run, row) >= row.allNumber) return;
    if (!isReached(run, row)) return;
    claims<KingRow>(() => true).operate!(run, subId, 0, 0);
    takenOn(run.player).set(subId, (takenOn(run.player).get(subId) ?? 0) + 1);
    if (row.type !== DayLogin) return;
    delete run.progress.states[subId];
    dailyOf(run).claimed = true;
  },
  content(run) {
    const daily = run.rows.find(({ type }) => type === DayLogin)!;
    const war = run.rows.find(({ type }) => type === JoinWar);
    const states: Record<number, number> = { ...run.progress.states };
    if (dailyOf(run).claimed) states[daily.id] = CLAIMED;
    if (war && joined(run).war) states[war.id] ??= CAN;
    return { states, counts: Object.fromEntries(run.rows.map((row) => [row.id, taken(run, row)])) };
  },
  task(run, deed) {
    if (deed === WarModule.war) joined(run).war = true;
  },
});

/** The first war by itself until it is over, then those that follow. */
function sendWars(player: Player): void {
  const { world } = player;
  const firstStart = clock.openTime + (FIRST_WAR - 1) * DAY + 20 * HOUR;
  const isAhead = clock.now < firstStart + WAR_LASTS;
  player.send(
    4220,
    isAhead ? { firstStart, firstEnd: firstStart + WAR_LASTS } : { firstStart: 0, firstEnd: 0 },
  );
  const next = nextStartOf(world, LimitType.guildWar);
  const sysStartTime = isAhead ? [] : [next - DAY, next, next + DAY];
  player.send(4223, { sysStartTime, playing: Number(!isAhead && isRunning(world, LimitType.guildWar)) });
}
limitWatchers.push((world: World, { type }) => {
  if (type !== LimitType.guildWar) return;
  for (const player of world.players.values()) if (player.hasEntered) sendWars(player);
});

// ---- world bosses ----

addRules('openBoss', {
  ...claims((run, { id, number = 0 }) => (run.progress.counts[id] ?? 0) >= number),
  content({ progress, rows }) {
    const reached = rows.filter(({ id, number = 0 }) => (progress.counts[id] ?? 0) >= number);
    return { states: { ...Object.fromEntries(reached.map(({ id }) => [id, CAN])), ...progress.states } };
  },
  task({ progress, rows }, deed, times) {
    if (deed !== BossModule.world) return;
    for (const { id } of rows) progress.counts[id] = (progress.counts[id] ?? 0) + times;
  },
  late({ progress, rows }) {
    for (const { id } of rows) progress.counts[id] = 5;
    progress.states[rows[0]!.id] = CLAIMED;
  },
});

// ---- what the server does ----

const sendOpenRanks = (player: Player): void => {
  for (const run of runsOf(player, 'openRank')) run.send();
};
const newDay = (player: Player): void => {
  sendWars(player);
  payRanks(player);
  payCrossRank(player);
};
export const entered: ServerModule['entered'] = newDay;
export const hears: ServerModule['hears'] = {
  newDay,
  levelChanged: sendOpenRanks,
  diamondsSpent: (player, diamonds) => void (crossOf(player).spent += diamonds),
};
export const answers: ServerModule['answers'] = {
  c_5860: sendRank,
  c_5866: sendCrossRank,
  c_7301: (player) => warAnswers!.c_4706!(player),
};

// ---- what runs ----

const plan = planner({ startDay: 10, duration: 6, rewardDuration: 1, sortId: 10 });

const prizes = ['3201:1,1038:10,1106:3', '3101:1,1038:6,1106:2', '1038:4,1102:5,1106:1', '1102:3,1103:3'];
const places = ['1,1', '2,2', '3,3', '4,10'];
const reachPrizes = ['1003:50,2:100000', '1102:2,1103:2', '1038:2,1010:10'];

const spendingRows = (
  firstId: number,
  prizeColumn: 'rankReward' | 'rankRewardKvs',
  more: Partial<RankCfg>,
): RankCfg[] => [
  ...places.map((score, i) => ({
    id: firstId + i,
    type: 1,
    score,
    limit: [10_000, 6000, 4000, 1000][i]!,
    rankSize: 10,
    desc: '累计消耗{0}钻石',
    [prizeColumn]: prizes[i]!,
    ...more,
  })),
  ...[500, 2000, 8000].map((limit, i) => ({
    id: firstId + 10 + i,
    type: 1,
    limit,
    reward: reachPrizes[i]!,
    ...more,
  })),
];
addPromotion(plan(2521, 'ConsumeRank', 400, '消费排行', 'xfph', '活动期间消费钻石，登上榜单赢取大奖'), {
  consumeRank: spendingRows(252_100, 'rankRewardKvs', { itemId: 1, itemName: '钻石' }),
});
addPromotion(
  plan(2522, 'mergerConsumeRank', 500, '合服消费', 'hfxf', '合服庆典消费榜，登榜赢取大奖', { startDay: 12 }),
  {
    mergeConsumeRank: [
      ...spendingRows(252_200, 'rankReward', {}),
      { id: 252_299, type: 1, limit: 20_000, reward: '3101:1', mergeSiphon: '2,3' },
    ],
  },
);

const openRows = (
  firstId: number,
  type: number,
  key: string,
  goals: readonly number[],
  smg: string,
): RankCfg[] => [
  ...places.map((score, i) => ({
    id: firstId + i,
    type,
    score,
    limit: [{ key, value: goals[0]! }],
    smg,
    rankReward: prizes[i]!,
  })),
  ...goals.map((value, i) => ({
    id: firstId + 10 + i,
    type,
    limit: [{ key, value }],
    smg,
    order: i + 1,
    reward: reachPrizes[i]!,
  })),
];
addPromotion(plan(2523, 'openRank', 137, '战力冲榜', 'zlcb', '战力排行，强者为尊'), {
  openRank: openRows(252_300, POWER, 'POWER', [100_000, 1_000_000, 10_000_000], '登录天数不少于3天'),
});
addPromotion(plan(2524, 'openRank', 137, '等级冲榜', 'djcb', '等级排行，勇往直前', { sortId: 11 }), {
  openLevelRank: openRows(252_400, 3, 'LEVEL', [80, 1010, 3010], ''),
});

const kingRows = (firstId: number): KingRow[] => [
  {
    id: firstId + 1,
    type: GuildLevel,
    number: 3,
    allNumber: 50,
    desc: '公会等级达到3级{0}',
    reward: '1003:50,2:100000',
  },
  {
    id: firstId + 2,
    type: GuildMemberNum,
    number: 5,
    allNumber: 50,
    desc: '公会成员达到5人{0}',
    reward: '1102:2,1:100',
  },
  {
    id: firstId + 3,
    type: GuildLevel,
    number: 5,
    allNumber: 20,
    desc: '公会等级达到5级{0}',
    reward: '1038:3,1:200',
  },
  {
    id: firstId + 4,
    type: JoinWar,
    number: 1,
    allNumber: 200,
    desc: '参加一场公会战{0}',
    reward: '1106:1,1:200',
  },
  {
    id: firstId + 5,
    type: DayLogin,
    number: 1,
    allNumber: 9999,
    desc: '每日登录{0}',
    reward: '1003:20,1006:5,1:50',
  },
];
addPromotion(
  plan(2525, 'show', 122, '公会战预告', 'sgzd', '公会战即将开启，与公会伙伴一同备战', {
    startDay: 3,
    duration: FIRST_WAR - 2,
    rewardDuration: 8,
    sortId: 5,
  }),
  { kingFight: kingRows(252_500) },
);
addPromotion(plan(2526, 'show', 500, '合服公会战', 'hfsg', '合服之后，公会再战神域', { startDay: 12 }), {
  mergeKingFight: kingRows(252_600),
});

addPromotion(plan(2527, 'openBoss', 122, '首领试炼', 'sjsl', '击败世界首领，领取试炼奖励', { sortId: 15 }), {
  openBoss: [1, 3, 5, 10, 15, 20, 30, 50].map(
    (number, i) =>
      ({
        id: 252_701 + i,
        bossId: 701 + i,
        number,
        reward: i % 2 ? `1102:${i},1:${50 * i}` : `1003:${20 + 10 * i},2:50000`,
      }) as NodeCfg,
  ),
});
