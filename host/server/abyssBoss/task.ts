import type { AbyssGuildScore } from '#protocol/abyssBoss';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { AbyssGoalRow } from '#module/abyssBoss/tables';
import type { Player } from '../../Player.ts';
import { attackerOf, attackerSpot, nextAttack } from '../cityBoss/siege.ts';
import { countOf, spend } from '../bag.ts';
import { mailUnclaimed, postMail } from '../mail.ts';
import { roleOf } from '../login.ts';
import { giveTitle } from '../title.ts';
import { clock, HOUR } from '../../world/clock.ts';
import type { Guild } from '../../world/Person.ts';
import { isPlaceIn } from '../../world/places.ts';
import { rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { visitorOf } from './visitors.ts';

/** The points for each item that can be handed in. */
const WORTH: Readonly<Record<number, number>> = { 1060: 10, 1061: 30, 1062: 100 };
/** Days of a round of the task. */
const LASTS = 3;
/** Guilds in the ranking. */
const SHOWN = 10;
/**
 * What the other players have handed in before the first round, and in each hour: in all, and for the best guild.
 * Within a whole round they reach the last goal.
 */
const FIRST = { server: 52_000, guild: 16_000 };
const HOURLY = { server: 5200, guild: 250 };

interface Task {
  endTime: number;
  serverScore: number;
  /** The guilds' scores, by guild id. */
  readonly guilds: Map<number, AbyssGuildScore>;
  readonly scores: Map<number, number>;
}

const goals = rowsOf('abyssTaskReward');
const prizes = rowsOf('abyssTaskRank');

const taskOf = (world: World): Task =>
  world.part('abyssTask', () => {
    const task: Task = { endTime: 0, serverScore: 0, guilds: new Map(), scores: new Map() };
    addOthers(world, task, FIRST);
    begin(world, task);
    awaitOthers(world, task);
    return task;
  });
function addOthers(world: World, task: Task, { server, guild }: typeof HOURLY): void {
  task.serverScore += server;
  for (const [i, one] of world.guilds.entries()) addToGuild(task, one, Math.round(guild / (i + 1)));
}
/** Adds each hour what the others have handed in. With it, the server may reach a goal that everybody can claim. */
function awaitOthers(world: World, task: Task): void {
  clock.after(HOUR, () => {
    addOthers(world, task, HOURLY);
    world.enteredPlayers.forEach(sendTask);
    awaitOthers(world, task);
  });
}
function addToGuild({ guilds }: Task, { id, name }: Pick<Guild, 'id' | 'name'>, gained: number): void {
  guilds.set(id, { name, score: (guilds.get(id)?.score ?? 0) + gained });
}

function begin(world: World, task: Task): void {
  task.endTime = clock.midnight(LASTS);
  clock.at(task.endTime, () => {
    for (const player of world.enteredPlayers) {
      award(player, task);
      mailGoals(player);
    }
    task.serverScore = 0;
    task.guilds.clear();
    task.scores.clear();
    begin(world, task);
    for (const player of world.players.values()) {
      claimedOf(player).clear();
      if (player.hasEntered) sendTask(player);
    }
  });
}

const ranking = ({ guilds }: Task): [guild: number, score: AbyssGuildScore][] =>
  [...guilds].sort(([, a], [, b]) => b.score - a.score);
const rankOf = (player: Player, task: Task): number =>
  ranking(task).findIndex(([id]) => id === roleOf(player).guild?.id) + 1;

function award(player: Player, task: Task): void {
  const rank = rankOf(player, task);
  const prize = prizes.find((row) => isPlaceIn(row.rank, rank));
  const message = `您的公会在全服讨伐中获得第${rank}名，这是您的奖励。`;
  if (!prize) return;
  postMail(player, { title: '全服讨伐奖励', message, rewards: costs(prize.reward) });
  giveTitle(player, prize.titleId);
}

const claimedOf = (player: Player): Set<number> => player.part('abyssGoals', () => new Set());

export function sendTask(player: Player): void {
  const { world } = player;
  const task = taskOf(world);
  // The server's boss is the one who attacks the city.
  const stands = attackerOf(world);
  player.send(4351, {
    endTime: task.endTime,
    serverScore: task.serverScore,
    claimed: [...claimedOf(player)],
    submIds: Object.keys(WORTH).map(Number),
    nextFlushTime: stands ? 0 : nextAttack(world),
    bossPoint: stands ? attackerSpot() : null,
    score: task.scores.get(roleOf(player).id) ?? 0,
    rank: rankOf(player, task),
    ranks: ranking(task)
      .slice(0, SHOWN)
      .map(([, score]) => score),
  });
}

export function submit(player: Player): void {
  const task = taskOf(player.world);
  const { id, guild } = roleOf(player);
  let gained = 0;
  for (const [item, worth] of Object.entries(WORTH)) {
    const count = countOf(player, Number(item));
    if (count && spend(player, `${item}:${count}`)) gained += count * worth;
  }
  task.serverScore += gained;
  task.scores.set(id, (task.scores.get(id) ?? 0) + gained);
  if (guild) addToGuild(task, guild, gained);
  for (const one of player.world.enteredPlayers) sendTask(one);
}

const canClaim = (player: Player, { id, needNumber }: AbyssGoalRow): boolean =>
  !claimedOf(player).has(id) && taskOf(player.world).serverScore >= needNumber;

/** The reward of a goal that the server has reached, once. */
export function claimGoal(player: Player, goalId: number): readonly Pair[] | undefined {
  const goal = goals.find(({ id }) => id === goalId);
  if (!goal || !canClaim(player, goal)) return undefined;
  claimedOf(player).add(goalId);
  return goal.reward;
}
/** Sends what a player who knows the abyss has left unclaimed. */
function mailGoals(player: Player): void {
  if (!visitorOf(player).isOpen) return;
  const rewards = goals.filter((goal) => canClaim(player, goal)).map(({ reward }) => reward);
  mailUnclaimed(player, '全服讨伐目标奖励', rewards, '本轮讨伐已结束，这是您尚未领取的目标奖励。');
}
