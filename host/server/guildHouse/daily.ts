import { Module } from '#core/jumps/modules';
import type { Pair } from '#core/tables/config';
import {
  GuildActivity,
  GuildConstant,
  GuildItem,
  type GuildQuestBoxRow,
  type GuildQuestRow,
} from '#module/guild/tables';
import { Refusal } from '../../content/guildTables.ts';
import { guildRecordOf } from '../guild/records.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { guildSkillsOf } from '../guild/skills.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { constant, rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { mailLeftovers } from '../mail.ts';
import { moneyOf, pay } from '../player.ts';

const activities = rowsById('guildActivity');
const donations = rowsById('guildTask');
const quests = rowsById('guildQuest');
const boxes = rowsById('guildQuestBox');

/** The `addtype` of guild skills that give an item each day. */
const DAILY_ITEM = 1;
const LATE_GAME_POINTS = 30;

const todayOf = (player: Player) =>
  player.daily('guildDaily', (isLateGame) => {
    mailLeftovers(player, { title: '公会任务奖励', take: () => takeLeft(player) });
    return {
      /** How often each row of `guildActivity` was played. */
      played: new Map<number, number>(),
      donated: new Map<number, number>(),
      rates: new Map<number, number>(
        isLateGame
          ? [
              [Module.guildSkills, 2],
              [Module.guildBoss, 1],
            ]
          : [],
      ),
      claimedTasks: isLateGame ? [5] : [],
      claimedBoxes: [] as number[],
      points: isLateGame ? LATE_GAME_POINTS : 0,
    };
  });

const countsOf = (counts: Map<number, number>) => [...counts].map(([id, count]) => ({ id, count }));
const add = (counts: Map<number, number>, id: number, count = 1): void =>
  void counts.set(id, (counts.get(id) ?? 0) + count);

/** How often the player may still enter a guild activity today. */
export const entriesLeft = (player: Player, activity: number): number =>
  activities.get(activity)!.times - (todayOf(player).played.get(activity) ?? 0);

/** An activity's hours may reach across midnight. */
function isOpen(activity: number): boolean {
  const { openTime, endTime } = activities.get(activity)!;
  const minute = (clock.now - clock.midnight()) / MINUTE;
  const [hasOpened, hasEnded] = [minute >= openTime, minute >= endTime];
  return openTime < endTime ? hasOpened && !hasEnded : hasOpened || !hasEnded;
}

/** Why the player can't enter an activity now: it is closed, or he has no entry left. */
export function obstacleTo(player: Player, activity: number): number | undefined {
  if (!isOpen(activity)) return Refusal.closed;
  return entriesLeft(player, activity) > 0 ? undefined : Refusal.usedUp;
}
/** Counts an entry; a `count` of -1 gives it back, unless it was one of yesterday's. */
export function useEntry(player: Player, activity: number, count = 1): void {
  const { played } = todayOf(player);
  played.set(activity, Math.max(0, (played.get(activity) ?? 0) + count));
  sendActivities(player);
}

function sendActivities(player: Player): void {
  const counts = new Map(todayOf(player).played).set(
    GuildActivity.trial,
    entriesLeft(player, GuildActivity.trial),
  );
  const status = entriesLeft(player, GuildActivity.contribution) > 0 ? 0 : 1;
  player.send(3245, { counts: countsOf(counts), status });
}

function sendDonations(player: Player, id: 5702 | 5704 = 5702): void {
  const familyTasks = [...todayOf(player).donated].map(([taskId, progress]) => ({ taskId, progress }));
  player.send(id, { familyTasks });
}

function sendTasks(player: Player): void {
  const { rates, claimedTasks, claimedBoxes } = todayOf(player);
  player.send(3276, { rates: countsOf(rates), recList: claimedTasks, boxes: claimedBoxes });
}

/** Task points expire each day, so the currency is set to today's points first. */
function send(player: Player): void {
  const change = todayOf(player).points - moneyOf(player, GuildItem.taskPoints);
  if (change) pay(player, GuildItem.taskPoints, change);
  sendActivities(player);
  sendDonations(player);
  sendTasks(player);
}

/** Claims a task if the player has finished it, and returns its reward. */
function takeTask(player: Player, { id, type, need, reward }: GuildQuestRow): readonly Pair[] {
  const today = todayOf(player);
  const isDone = (today.rates.get(type) ?? 0) >= need;
  if (!isDone || today.claimedTasks.includes(id)) return [];
  today.claimedTasks.push(id);
  today.points += reward.find(({ key }) => key === GuildItem.taskPoints)?.value ?? 0;
  return reward;
}
/** Claims a box if the player has enough task points, and returns its reward. */
function takeBox(player: Player, { id, need, reward }: GuildQuestBoxRow): readonly Pair[] {
  const { claimedBoxes, points } = todayOf(player);
  if (claimedBoxes.includes(id) || points < need) return [];
  claimedBoxes.push(id);
  return reward;
}
/**
 * Claims all that is left of the day, also for a player who is no longer in a guild. The points of its tasks open boxes,
 * but expire themselves.
 */
function takeLeft(player: Player): Pair[] {
  const ofTasks = [...quests.values()].flatMap((row) => takeTask(player, row));
  const ofBoxes = [...boxes.values()].flatMap((row) => takeBox(player, row));
  return [...ofTasks.filter(({ key }) => key !== GuildItem.taskPoints), ...ofBoxes];
}

export const entered: ServerModule['entered'] = send;

export const hears: ServerModule['hears'] = {
  newDay: send,
  task(player, deed, times) {
    if (!guildRecordOf(player) || ![...quests.values()].some(({ type }) => type === deed)) return;
    add(todayOf(player).rates, Number(deed), times);
    sendTasks(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_3244(player) {
    const obstacle = obstacleTo(player, GuildActivity.contribution);
    if (!guildRecordOf(player) || obstacle) return refuse(player, obstacle ?? Refusal.gone);
    useEntry(player, GuildActivity.contribution);
    const gains = guildSkillsOf(player).filter(({ addtype }) => addtype === DAILY_ITEM);
    const base = `${GuildItem.contribution}:${constant(GuildConstant.dailyContribution)}`;
    const rewards = grantInGuild(player, [base, ...gains.map(({ addParam }) => addParam)].join());
    player.send(1126, { rewards });
  },

  c_5701: (player) => sendDonations(player),
  c_5705(player, id) {
    const row = donations.get(id);
    const { donated } = todayOf(player);
    if (!row || !guildRecordOf(player)) return;
    if ((donated.get(id) ?? 0) >= row.time) return refuse(player, Refusal.usedUp);
    if (!spend(player, `${row.type}:${row.need}`)) return;
    add(donated, id);
    player.send(1126, { rewards: grantInGuild(player, row.reward) });
    sendDonations(player, 5704);
    countTask(player, Module.guildActivities);
  },

  c_3277(player, id) {
    const row = quests.get(id);
    const reward = row ? takeTask(player, row) : [];
    if (!reward.length) return;
    player.send(1126, { rewards: grantInGuild(player, reward) });
    sendTasks(player);
    countTask(player, Module.guildTasks);
  },

  c_3279(player, id) {
    const row = boxes.get(id);
    const reward = row ? takeBox(player, row) : [];
    if (!reward.length) return;
    player.send(1126, { rewards: grantInGuild(player, reward) });
    sendTasks(player);
  },
};
