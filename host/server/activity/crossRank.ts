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
/** A player's spending, and the rankings that ran at the last check. */
const crossOf = (player: Player): { spent: number; running: number[] } =>
  player.part('crossRank', (isLateGame) => ({
    spent: isLateGame ? LATE_SPENDING : 0,
    running: runningRanks(player),
  }));
/** The sum stays after the end, since it also decides the places of players who come for their prize later. */
export function countCrossSpending(player: Player, diamonds: number): void {
  if (runningRanks(player).length) crossOf(player).spent += diamonds;
}

function crossWinners(player: Player) {
  const { id: ownId } = roleOf(player);
  const { world } = player;
  const neighbours = world.robots.filter(({ server }) => server !== world.server);
  const all = [
    ...playersIn(world, (one) => crossOf(one).spent),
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

export function sendCrossRank(player: Player, actType: number): void {
  const { winners, own } = crossWinners(player);
  const places = winners.map(({ place, holder: { person, value } }): CrossRankInfo => ({
    rank: place,
    playerId: person.id,
    playerName: person.name,
    value,
  }));
  player.send(5867, { actType, places, rank: own?.place ?? 0, value: crossOf(player).spent });
}

export function payCrossRank(player: Player): void {
  const state = crossOf(player);
  const running = runningRanks(player);
  const isOver = state.running.some((id) => !running.includes(id));
  const isNew = !state.running.length && running.length > 0;
  state.running = running;
  if (isNew) state.spent = 0;
  if (!isOver) return;
  const { own, extras } = crossWinners(player);
  if (!own) return;
  postMail(player, {
    title: '跨服消费排行奖励',
    message: `活动已结束，你获得了第${own.place}名。`,
    rewards: [own.prize, ...extras].flatMap(({ rankReward }) => costs<Pair>(rankReward)),
  });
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
