import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { CrossRankInfo } from '#protocol/activityRank';
import { crossSources } from './crossActivities.ts';
import { dateText, timesOf } from './plans.ts';
import { LATE_SPENDING, RANK_DAYS, spendingRobots } from './ranks.ts';
import { CROSS_GROUP } from '../../content/activityRank.ts';
import type { Player } from '../../Player.ts';
import { clock } from '../../world/clock.ts';
import { playersIn } from '../../world/people.ts';
import { winnersOf } from '../../world/places.ts';
import { rowsOf } from '../../world/tables.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';

// The ranking between servers by what players have spent.

const CROSS_SPENDING = 1;
/** Kinds of rows: a range of places, and an extra reward for one. */
const [BAND, EXTRA] = [0, 1];
/** What the robots of neighbouring servers have spent. */
const SPENT_BY_NEIGHBOURS = [42_000, 23_500, 11_000, 9600, 8800, 6900, 5600, 5100, 2000, 1200];
const runningRanks = (player: Player): number[] =>
  crossSources
    .flatMap((source) => source(player))
    .filter(({ activityType }) => activityType === CROSS_SPENDING)
    .map(({ id }) => id);
/** The rankings that ran at the last check, and what the player has spent in each ranking, by its id. */
const crossOf = (player: Player): { running: number[]; readonly spent: Map<number, number> } =>
  player.part('crossRank', (isLateGame) => {
    const running = runningRanks(player);
    return { running, spent: new Map(running.map((id) => [id, isLateGame ? LATE_SPENDING : 0])) };
  });
const spentIn = (player: Player, rankingId: number): number => crossOf(player).spent.get(rankingId) ?? 0;
/** The sums stay after the end, since they also decide the places of players who come for their prize later. */
export function countCrossSpending(player: Player, diamonds: number): void {
  for (const id of runningRanks(player)) crossOf(player).spent.set(id, spentIn(player, id) + diamonds);
}

function crossWinners(player: Player, rankingId: number) {
  const { id: ownId } = roleOf(player);
  const { world } = player;
  const neighbours = world.robots.filter(({ server }) => server !== world.server);
  const all = [
    ...playersIn(world, (one) => spentIn(one, rankingId)),
    ...spendingRobots(world),
    ...SPENT_BY_NEIGHBOURS.map((value, i) => ({ person: neighbours[i]!, value })),
  ];
  const rows = rowsOf('crossActRank').filter(({ activityGroup }) => activityGroup === CROSS_GROUP);
  const bands = rows.filter(({ kind }) => kind === BAND);
  const winners = [
    ...winnersOf(
      bands,
      all.sort((a, b) => b.value - a.value),
    ),
  ];
  const own = winners.find(({ holder }) => holder.person.id === ownId);
  /** Further rewards on the same place, for spending more than the place asks for. */
  const extras = rows.filter(
    ({ kind, score, limit }) => kind === EXTRA && score === own?.prize.score && own.holder.value >= limit,
  );
  return { winners, own, extras };
}

export function sendCrossRank(player: Player, rankingId: number): void {
  const { winners, own } = crossWinners(player, rankingId);
  const places = winners.map(({ place, holder: { person, value } }): CrossRankInfo => ({
    rank: place,
    playerId: person.id,
    playerName: person.name,
    value,
  }));
  player.send(5867, {
    actType: CROSS_SPENDING,
    places,
    rank: own?.place ?? 0,
    value: spentIn(player, rankingId),
  });
}

export function payCrossRank(player: Player): void {
  const state = crossOf(player);
  const running = runningRanks(player);
  const ended = state.running.filter((id) => !running.includes(id));
  state.running = running;
  for (const rankingId of ended) {
    const { own, extras } = crossWinners(player, rankingId);
    if (!own) continue;
    postMail(player, {
      title: '跨服消费排行奖励',
      message: `活动已结束，你获得了第${own.place}名。`,
      rewards: [own.prize, ...extras].flatMap(({ rankReward }) => costs<Pair>(rankReward)),
    });
  }
}

crossSources.push(() => {
  const { start, end } = timesOf(RANK_DAYS);
  if (clock.now < start || clock.now >= end) return [];
  return [
    {
      id: 90_001,
      moduleId: Module.spendingRanks,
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
