/*
 * Runs a seven-day event with daily goals, rewards for the number of claimed goals, and a shop
 * with limits. One state for each player holds the start, the online time and what was claimed or
 * bought; the counts of goals are worked out afresh from other modules whenever they are needed. A
 * claim passes a check, is marked in the state and is then paid out. Deeds and changes of level or
 * power only send new counts to the client, and what is left unclaimed goes out by mail.
 */
import type { CostSource } from '#core/items/costs';
import {
  type SevenGoalRow,
  type SevenRewardRow,
  SevenDayTaskType as Kind,
  ShownAs,
} from '#module/sevenDay/tables';
import type { SevenDayGoalInfo } from '#protocol/sevenDay';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MINUTE, SECOND } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { doneEver } from '../world/tasks.ts';
import { award, spend } from './bag.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { mailLeftovers } from './mail.ts';
import { strengthsOf } from './player.ts';
import { isArenaClosed } from './pvp/arena.ts';
import { areEncountersClosed } from './pvp/encounter.ts';
import { stageOf } from './stage/stage.ts';
import { clearedFloorsOf } from './trial/goddess.ts';

const DAYS = 7;
/** The late-game player's event began `days` days ago; he has done the goals up to the day before yesterday. */
const LATE = { days: 4, done: 3, claimed: 1 } as const;

const goals = rowsById('sevenGoals');
const shops = rowsById('sevenGoalsShop');
const rewards = rowsById('sevenGoalsRwd');

/** The midnight with which the event ends. */
const endOf = (start: number): number => clock.midnight(DAYS + 1 - clock.daySince(start));

interface State {
  start: number;
  /** Online time before the current session, and when that began. */
  before: number;
  /**
   * While the player is connected, the time from here to now is not yet part of before.
   */
  since: number;
  isOpened: boolean;
  claimed: Set<number>;
  rewarded: Set<number>;
  bought: Map<number, number>;
}
const stateOf = (player: Player): State =>
  player.part('sevenDay', (isLateGame) => {
    // A createTime of 0 or none falls back to the present, so the event then starts when this
    // state is first made.
    const start = isLateGame ? clock.midnight(-LATE.days) : roleOf(player).createTime || clock.now;
    // One second before the closing midnight, because after it dayOf gives 0 and takeLeft would
    // find nothing to claim.
    const end = endOf(start) - SECOND;
    // A state that is first made after the event has ended arranges no mail.
    if (end > clock.now) mailLeftovers(player, { title: '七日目标', end, take: () => takeLeft(player) });
    return {
      start,
      before: isLateGame ? 45 * MINUTE : 0,
      since: clock.now,
      isOpened: isLateGame,
      claimed: new Set(
        isLateGame ? rowsOf('sevenGoals').flatMap(({ id, days }) => (days <= LATE.claimed ? id : [])) : [],
      ),
      rewarded: new Set(isLateGame ? [1] : []),
      bought: new Map(),
    };
  });

/**
 * Gives the day of the event from 1 to 7, and 0 once it is over: day 7 stays 7, day 8 becomes 0.
 * Callers use the 0 as the sign that nothing can be claimed or bought any more.
 */
function dayOf(player: Player): number {
  const day = clock.daySince(stateOf(player).start);
  return day <= DAYS ? day : 0;
}
/**
 * Adds the running session only while there is a connection. With 45 minutes before and a session
 * begun 10 minutes ago this gives 55; offline it stays 45. Parts of a minute are dropped.
 */
const minutesOf = (player: Player): number => {
  const { before, since } = stateOf(player);
  return Math.floor((before + (player.connection ? clock.now - since : 0)) / MINUTE);
};

/**
 * Goals about a present value, such as level or power, read it from the module that owns it. The
 * others fall through to the number of deeds of the kind that link names, so a special case must
 * return before the end.
 */
function countOf(player: Player, { type, condition1, days, link = 0 }: SevenGoalRow): number {
  if (type === Kind.ONLINE_TIME) return minutesOf(player);
  if (type === Kind.MAIN_CHAPTER) return stageOf(player) - 1;
  // The client expects the next floor here.
  if (type === Kind.EXPERIENCE) return clearedFloorsOf(player) + 1;
  if (type === ShownAs.once) return totalLevelOf(player);
  if (type === ShownAs.large) return strengthsOf(player).power;
  // Nobody can reach the goals of a closed play, so they count as reached.
  if (type === Kind.LADDER && isArenaClosed(player)) return condition1;
  if (type === Kind.MEET && areEncountersClosed(player)) return condition1;
  // The late-game player has no recorded deeds for the days he is said to have done, so his count
  // starts at the full condition. For a goal of day 3 that asks for 10, he has 10 plus his real
  // deeds; for one of day 4, only the real deeds.
  const past = player.profile === 'late' && days <= LATE.done ? condition1 : 0;
  return past + doneEver(player, link);
}
/**
 * The count for EXPERIENCE is one ahead, so its condition is raised by one as well. A goal of 10
 * floors needs a count of 11, which is reached with 10 cleared floors.
 */
const isDone = (player: Player, row: SevenGoalRow): boolean =>
  countOf(player, row) >= row.condition1 + Number(row.type === Kind.EXPERIENCE);

/**
 * Goals of earlier days stay open until the event ends; those of later days wait, even if their
 * count is already reached.
 */
const canClaimGoal = (player: Player, row: SevenGoalRow): boolean =>
  row.days <= dayOf(player) && !stateOf(player).claimed.has(row.id) && isDone(player, row);
/**
 * Compares num with the goals that were claimed, not with those that are merely done. The test of
 * the day is needed because these rows have no day of their own that would shut them after the
 * event.
 */
const canClaimReward = (player: Player, { id, num }: SevenRewardRow): boolean =>
  dayOf(player) > 0 && !stateOf(player).rewarded.has(id) && stateOf(player).claimed.size >= num;

/** Claims everything that is ready: first the goals, because they count for the rewards. */
function takeLeft(player: Player): CostSource[] {
  const done = rowsOf('sevenGoals').filter((row) => canClaimGoal(player, row));
  for (const { id } of done) stateOf(player).claimed.add(id);
  const reached = rowsOf('sevenGoalsRwd').filter((row) => canClaimReward(player, row));
  for (const { id } of reached) stateOf(player).rewarded.add(id);
  // The ids are already marked as taken, so a second call returns an empty list. The caller must
  // therefore hand out what it gets here.
  return [...done, ...reached].map(({ reward }) => reward);
}

const infoOf = (player: Player, row: SevenGoalRow): SevenDayGoalInfo => ({
  id: row.id,
  finishNum: countOf(player, row),
  recBonus: stateOf(player).claimed.has(row.id) ? 1 : 0,
});

function sendEvent(player: Player): void {
  const { start, isOpened, claimed, rewarded } = stateOf(player);
  player.send(5101, {
    day: dayOf(player),
    endTime: endOf(start),
    isOpened: isOpened ? 1 : 0,
    totalOnlineMinutes: minutesOf(player),
    finishNum: claimed.size,
    rewardedIds: [...rewarded],
  });
}
const sendGoals = (player: Player): void =>
  player.send(5103, { goals: rowsOf('sevenGoals').map((row) => infoOf(player, row)) });
/** Sends those goals whose count has changed, while the event runs. */
function sendChanged(player: Player, hasChanged: (row: SevenGoalRow) => boolean): void {
  // The callback picks rows by type or link; no earlier count is stored or compared. If no row
  // fits, nothing is sent.
  const changed = rowsOf('sevenGoals').filter(hasChanged);
  if (dayOf(player) && changed.length)
    player.send(5103, { goals: changed.map((row) => infoOf(player, row)) });
}
function sendShops(player: Player): void {
  player.send(5109, { shops: [...stateOf(player).bought].map(([id, buyNum]) => ({ id, buyNum })) });
}
function sendAll(player: Player): void {
  sendEvent(player);
  sendGoals(player);
}

export const entered: ServerModule['entered'] = (player) => {
  // Starts the session anew, so that the time spent offline is not counted.
  stateOf(player).since = clock.now;
  sendAll(player);
  sendShops(player);
};

export const hears: ServerModule['hears'] = {
  newDay: sendAll,
  levelChanged: (player) => {
    if (dayOf(player)) sendGoals(player);
  },
  powerChanged: (player) => sendChanged(player, ({ type }) => type === ShownAs.large),
  task: (player, deed) => sendChanged(player, ({ link }) => link === deed),
  left(player) {
    const state = stateOf(player);
    // Moves the session into before and restarts since in the same step. If since kept its old
    // value, the same minutes could be counted twice.
    state.before += clock.now - state.since;
    state.since = clock.now;
  },
};

export const answers: ServerModule['answers'] = {
  c_5100: sendAll,
  c_5110(player) {
    stateOf(player).isOpened = true;
    sendAll(player);
  },
  c_5102(player, id) {
    const row = goals.get(id);
    if (!row) return;
    // Marked before the award, so a repeated request fails the check. Only a successful claim
    // changes the number of claimed goals, hence the event is sent only then, while the goal
    // itself is sent after a refusal too.
    if (canClaimGoal(player, row)) {
      stateOf(player).claimed.add(id);
      award(player, row.reward);
      sendEvent(player);
    }
    player.send(5103, { goals: [infoOf(player, row)] });
  },
  c_5104(player, id) {
    const row = rewards.get(id);
    if (row && canClaimReward(player, row)) {
      stateOf(player).rewarded.add(id);
      award(player, row.reward);
    }
    // Sent after a refusal too, so that the client sees which rewards are really taken.
    sendEvent(player);
  },
  c_5108(player, id) {
    const row = shops.get(id);
    const { bought } = stateOf(player);
    const count = bought.get(id) ?? 0;
    // Paying comes last in the chain, so a locked or sold-out row takes no money. With a limit of
    // 2, a count of 1 still passes and a count of 2 does not.
    if (row && row.days <= dayOf(player) && count < row.limit && spend(player, row.cost)) {
      bought.set(id, count + 1);
      award(player, row.item);
    }
    sendShops(player);
  },
};
