/*
 * Runs one server's rankings and pays their prizes. Spending is added up in the progress of a
 * player's run, while power and level are measured when someone asks. Either way the result is a
 * sorted list of entries, which is shown to players and, once the play is over, decides their
 * places in `payRank`. The same table rows hold both the prizes for places and the goals that a
 * player reaches on his own.
 */
import { Module } from '#core/jumps/modules';
import type { ActivityKey } from '#activity/ActivityType';
import type { RankCfg } from '#activity/records/ranks';
import { costs } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import type { RankEntry } from '#module/activityRank/rankRecords';
import type { ShownPlayer } from '#protocol/activityRank';
import { addPromotion, planner, timesOf } from './plans.ts';
import { claims } from './rules.ts';
import { addRules, Run, runsOf } from './Run.ts';
import type { Player } from '../../Player.ts';
import { standOf } from '../../scene/combatants.ts';
import { type Person, totalLevel } from '../../world/Person.ts';
import { clock, MERGE_DAY } from '../../world/clock.ts';
import { type Contestant, everyone, personOf, playersIn } from '../../world/people.ts';
import { winnersOf } from '../../world/places.ts';
import type { World } from '../../world/World.ts';
import { totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { powerOf } from '../player.ts';

// The rankings of one server: by what players have spent, by power and by level.

const lookOf = (person: Person): ShownPlayer => ({
  sex: person.sex,
  showStand: standOf(person),
  wingId: person.wingId ?? 0,
});
/** The first twenty. */
const ranked = (contestants: readonly Contestant[]): RankEntry[] =>
  contestants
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
/** What the robots of a server have spent. None of them has spent enough for the third place. */
const SPENT_BY_ROBOTS = [15_200, 7800, 3600, 3100, 2600, 2200, 1500, 900];
export const spendingRobots = ({ locals }: World): Contestant[] =>
  SPENT_BY_ROBOTS.map((value, i) => ({ person: locals[i]!, value }));
/** What the late-game player has spent. */
export const LATE_SPENDING = 6500;

/**
 * A row with a score is a prize for places; one without is a goal to reach. With `mergeSiphon`
 * '2,3' the goal counts only after two or three merges.
 */
const isReach = ({ score, mergeSiphon }: RankCfg): boolean =>
  !score && (!mergeSiphon || mergeSiphon.split(',').includes(String(clock.merges)));
const hasSpent = ({ progress }: Run<RankCfg>, row: RankCfg): boolean =>
  isReach(row) && (progress.myRankValue ?? 0) >= Number(row.limit);
const spendingRanks = claims(hasSpent);
/**
 * The ranking is worked out anew at each call, from the progress that the players of this world
 * have in the same plan.
 */
const bySpending = ({ player, plan }: Run<RankCfg>): RankEntry[] =>
  ranked([
    ...playersIn(player.world, (one) => new Run(one, plan).progress.myRankValue ?? 0),
    ...spendingRobots(player.world),
  ]);
const count = ({ progress }: Run<RankCfg>, diamonds: number): void => {
  progress.myRankValue = (progress.myRankValue ?? 0) + diamonds;
};
addRules<RankCfg>('ConsumeRank', {
  ...spendingRanks,
  spent(run, diamonds) {
    count(run, diamonds);
    run.player.world.send(5863, { id: run.plan.id });
  },
  // With 6500 he comes after the robots with 15,200 and 7800 and, if no other player is ahead,
  // gets the third place, which asks for 4000. He has also reached the goals 500 and 2000, but not
  // 8000.
  setLateGame: (run) => count(run, LATE_SPENDING),
});
addRules<RankCfg>('mergerConsumeRank', {
  ...spendingRanks,
  spent: count,
  setLateGame: (run) => count(run, 5000),
  content: (run) => ({
    mergeCount: clock.merges,
    rechargeNum: run.progress.myRankValue ?? 0,
    ranks: bySpending(run),
  }),
});

/**
 * Message 5864 shows the first with his looks, which `ranked` adds to that entry alone; 5861 then
 * brings the list. An id that isn't among the player's runs gets no answer.
 */
export function sendRank(player: Player, activityId: number): void {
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
/** What the rankings of a new server compare: `own` gives a player's value, `of` that of any other person. */
const measures = {
  POWER: { own: powerOf, of: ({ power }: Person) => power },
  LEVEL: { own: totalLevelOf, of: totalLevel },
};
/**
 * The first row decides for the whole ranking, so there must be at least one, and all rows must
 * share its type.
 */
const measureOf = ({ rows: [first] }: Run<RankCfg>) => measures[first!.type === POWER ? 'POWER' : 'LEVEL'];
const goalOf = ({ limit }: RankCfg): number => Number((limit as readonly { value: number }[])[0]!.value);
const reaches = (run: Run<RankCfg>, row: RankCfg, own = measureOf(run).own(run.player)): boolean =>
  isReach(row) && own >= goalOf(row);
/** Once the play is over, the places stay as they were when the prizes were paid. */
function byMeasure(run: Run<RankCfg>): RankEntry[] {
  const { player, plan, isPlayed } = run;
  const { of } = measureOf(run);
  const entriesNow = () => ranked(everyone(player).map((person) => ({ person, value: of(person) })));
  if (isPlayed) return entriesNow();
  // The first call after the end stores the list and later ones get the same, so a player who
  // returns late is paid by the same places. The end in the key keeps a run on other days apart.
  return player.world.part(`final places ${plan.id} ${timesOf(plan).end}`, entriesNow);
}
addRules<RankCfg>('openRank', {
  ...claims(reaches),
  content(run) {
    const own = measureOf(run).own(run.player);
    // These states are only a base: the stored ones are spread over them, so a claimed goal stays
    // claimed though the player still reaches it.
    const reached = run.rows.filter((row) => reaches(run, row, own)).map(({ id }) => [id, RewardState.ready]);
    return {
      states: { ...Object.fromEntries(reached), ...run.progress.states },
      ranks: byMeasure(run),
    };
  },
});

/** The player's place in a ranking, with its prize. It is the best free place whose limit he reaches; 0 for none. */
function placeOf({ player, rows }: Run<RankCfg>, entries: RankEntry[]): { place: number; prize?: RankCfg } {
  const { id } = personOf(player);
  const won = [...winnersOf(rows, entries)].find(({ holder }) => holder.playerId === id);
  return won ?? { place: 0 };
}
/** Ends a ranking for a player: a mail brings the prize for his place, and what else he has reached but not claimed. */
function payRank(run: Run<RankCfg>, entries: RankEntry[], reached: typeof hasSpent): void {
  const { player, plan, progress, rows } = run;
  const state = run.part('paid', () => ({ isPaid: false }));
  if (state.isPaid) return;
  // Set even if there turns out to be nothing to pay, so that later calls can't pay again.
  state.isPaid = true;
  const { place, prize } = placeOf(run, entries);
  const left = rows.filter((row) => progress.states[row.id] !== RewardState.claimed && reached(run, row));
  // Marked before the mail goes out, or the player could claim the same goals once more by hand.
  for (const { id } of left) progress.states[id] = RewardState.claimed;
  // Prizes for places stand in one of two columns, depending on the ranking. Whoever is third with
  // 6500 spent gets that prize and the rewards of the goals 500 and 2000 in one mail.
  const rewards = [prize?.rankRewardKvs ?? prize?.rankReward, ...left.map(({ reward }) => reward)].flatMap(
    (source) => costs<Pair>(source),
  );
  if (!rewards.length) return;
  const result = place ? `你获得了第${place}名` : '你未上榜，但有达标奖励';
  const title = plan.promotion?.record.activityName ?? '';
  postMail(player, { title, message: `活动已结束，${result}。`, rewards });
  run.send();
}
export function payRanks(player: Player): void {
  const overOf = (type: ActivityKey) => runsOf<RankCfg>(player, type).filter(({ isPlayed }) => !isPlayed);
  for (const type of ['ConsumeRank', 'mergerConsumeRank'] as const)
    for (const run of overOf(type)) payRank(run, bySpending(run), hasSpent);
  for (const run of overOf('openRank')) payRank(run, byMeasure(run), reaches);
}

export const sendOpenRanks = (player: Player): void => {
  for (const run of runsOf(player, 'openRank')) run.send();
};

// ---- what runs ----

/** The ranking by spending has the same days as the one between servers, so that both show the same sums. */
export const RANK_DAYS = { startDay: 10, duration: 6 } as const;
/**
 * The shared `sortId` replaces the default, which is the id. The play takes the days 10 to 15, and
 * rewards can still be claimed on day 16.
 */
const plan = planner({ ...RANK_DAYS, rewardDuration: 1, sortId: 10 });

const prizes = ['3201:1,1038:10,1106:3', '3101:1,1038:6,1106:2', '1038:4,1102:5,1106:1', '1102:3,1103:3'];
/**
 * First and last place of each range, in the order of `prizes`: '4,10' gives the fourth to the
 * tenth the same prize.
 */
const places = ['1,1', '2,2', '3,3', '4,10'];
const reachPrizes = ['1003:50,2:100000', '1102:2,1103:2', '1038:2,1010:10'];

/**
 * Rows for places are numbered from `firstId`, goals from `firstId + 10`: 252100 to 252103 and
 * 252110 to 252112. The goals get no `score`, and that is how `isReach` knows them.
 */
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
addPromotion(
  plan(2521, 'ConsumeRank', Module.spendingRanks, '消费排行', 'xfph', '活动期间消费钻石，登上榜单赢取大奖'),
  {
    consumeRank: spendingRows(252_100, 'rankRewardKvs', { itemId: 1, itemName: '钻石' }),
  },
);
// The start at the merge replaces day 10. The last row has no score, so it is one more goal, of
// 20,000, open after two or three merges.
addPromotion(
  plan(2522, 'mergerConsumeRank', Module.mergedServers, '合服消费', 'hfxf', '合服庆典消费榜，登榜赢取大奖', {
    startDay: MERGE_DAY,
  }),
  {
    mergeConsumeRank: [
      ...spendingRows(252_200, 'rankReward', {}),
      { id: 252_299, type: 1, limit: 20_000, reward: '3101:1', mergeSiphon: '2,3' },
    ],
  },
);

/**
 * Every place asks just for the lowest goal, such as 100,000 power; among those who reach it the
 * order of values decides.
 */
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
addPromotion(plan(2523, 'openRank', Module.openingRanks, '战力冲榜', 'zlcb', '战力排行，强者为尊'), {
  openRank: openRows(252_300, POWER, 'POWER', [100_000, 1_000_000, 10_000_000], '开服天数不少于3天'),
});
// Type 3 isn't `POWER`, so `measureOf` compares levels.
addPromotion(
  plan(2524, 'openRank', Module.openingRanks, '等级冲榜', 'djcb', '等级排行，勇往直前', { sortId: 11 }),
  {
    openLevelRank: openRows(252_400, 3, 'LEVEL', [40, 1010, 3010], ''),
  },
);
