import { PaySource } from '#activity/ActivityType';
import type { Pair } from '#core/tables/config';
import { PASS_EXP, type TokenRow, type TokenTaskRow, TokenTaskType as Kind } from '#module/battlePass/tables';
import { isHonour, SEASONS } from '../content/battlePass.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { award, grant, spend } from './bag.ts';
import { mailUnclaimed, postMail } from './mail.ts';
import { moneyOf, pay } from './player.ts';

const TITLE = '战令';
const [NO_CARD, MIDDLE, SENIOR] = [1, 2, 3];
const SEASON_DAYS = 14;
const IDLE_KILLS = 'stageKill';
/** The late-game player's pass. Most of his tasks are done by this share. */
const LATE_GAME = { level: 14, claimed: 9, exp: 40, share: 0.6 };

const seasons = rowsById('tokenSeason');
const recharge = rowsOf('recharge');

const seasonAt = (time: number): number =>
  (Math.floor(Math.max(0, time - clock.openTime) / (SEASON_DAYS * DAY)) % SEASONS) + 1;
const seasonNow = (): number => seasonAt(clock.now);

interface State {
  season: number;
  week: number;
  passType: number;
  level: number;
  exp: number;
  free: number[];
  paid: number[];
  /** How often each task was done, and the claimed tasks. */
  done: Map<number, number>;
  claimed: Set<number>;
}

const levelsOf = (season: number): readonly TokenRow[] =>
  rowsOf(isHonour(season) ? 'honour' : 'token').filter(({ phase }) => phase === season);
const tasksOf = (season: number): readonly TokenTaskRow[] =>
  rowsOf(isHonour(season) ? 'honourTask' : 'tokenTask');

const fresh = (): State => ({
  season: seasonNow(),
  week: clock.monday(),
  passType: NO_CARD,
  level: 0,
  exp: 0,
  free: [],
  paid: [],
  done: new Map(),
  claimed: new Set(),
});
function firstState(isLateGame: boolean): State {
  const state = fresh();
  if (!isLateGame) return state;
  const done = tasksOf(state.season).map(
    ({ id, number }, i) => [id, i % 3 ? Math.floor(number * LATE_GAME.share) : number] as const,
  );
  const free = Array.from({ length: LATE_GAME.claimed }, (_, i) => i + 1);
  return { ...state, level: LATE_GAME.level, exp: LATE_GAME.exp, free, done: new Map(done) };
}

/** `past` has the seasons that are over: a card's payment may still arrive. */
const passOf = (player: Player): { state: State; past: State[] } =>
  player.part('battlePass', (isLateGame) => {
    takeExp(player);
    return { state: firstState(isLateGame), past: [] };
  });
/**
 * When a season ends, a mail brings the rewards that the player hasn't claimed: he may have bought the levels, even
 * without a card.
 */
function stateOf(player: Player): State {
  const pass = passOf(player);
  if (pass.state.season !== seasonNow()) {
    const rewards = takeAll(pass.state);
    pass.past.push(pass.state);
    pass.state = fresh();
    mailUnclaimed(player, TITLE, [rewards], '赛季已结束，这是您尚未领取的战令奖励。');
  }
  const { state } = pass;
  if (state.week !== clock.monday()) {
    state.week = clock.monday();
    restartTasks(player, state, Kind.Week);
  }
  return state;
}
/** Begins all tasks of a type anew. Tasks that the player has finished and not claimed still pay. */
function restartTasks(player: Player, state: State, type: number): void {
  const tasks = tasksOf(state.season).filter((task) => task.type === type);
  const message = '战令任务已刷新，未领取的战令经验已自动计入，这是其余奖励。';
  mailUnclaimed(player, TITLE, [takeTasks(state, tasks)], message);
  for (const { id } of tasks) {
    state.done.delete(id);
    state.claimed.delete(id);
  }
}

function infoOf({ done, claimed }: State, { id, number }: TokenTaskRow) {
  const value = done.get(id) ?? 0;
  return { id, value, state: claimed.has(id) ? 2 : Number(value >= number) };
}
const canClaim = (state: State, task: TokenTaskRow): boolean =>
  (task.taskTag === 1 || state.passType !== NO_CARD) && infoOf(state, task).state === 1;

function send(player: Player): void {
  const state = stateOf(player);
  const { season, passType, exp, level, free, paid } = state;
  const start = clock.midnight(-((clock.day - 1) % SEASON_DAYS));
  player.send(8602, {
    season,
    banquetVersion: Number(isHonour(season)),
    taskInfo: tasksOf(season).map((row) => infoOf(state, row)),
    startTime: start,
    endTime: start + SEASON_DAYS * DAY,
    passType,
    exp,
    level,
    rewardFreeLevels: free,
    rewardPayLevels: paid,
  });
}

/** Turns experience into levels, up to the last one. */
function addExp(state: State, exp: number): void {
  const levels = levelsOf(state.season);
  state.exp += exp;
  for (let next = levels[state.level]; next && state.exp >= next.exp; next = levels[state.level]) {
    state.exp -= next.exp;
    state.level++;
  }
  if (state.level >= levels.length) state.exp = 0;
}
/** Adds the pass's experience among the rewards, and returns the other ones. */
function takeOutExp(state: State, rewards: readonly Pair[]): Pair[] {
  for (const { key, value } of rewards) if (key === PASS_EXP) addExp(state, value);
  return rewards.filter(({ key }) => key !== PASS_EXP);
}
/** Claims the finished ones of these tasks, and returns their rewards without the experience. */
function takeTasks(state: State, tasks: readonly TokenTaskRow[]): Pair[] {
  const finished = tasks.filter((task) => canClaim(state, task));
  for (const { id } of finished) state.claimed.add(id);
  return takeOutExp(
    state,
    finished.flatMap(({ reward }) => reward),
  );
}
/** Marks the rewards of all reached levels as claimed and returns them. */
function takeRewards({ season, level, free, paid, passType }: State): Pair[] {
  const rewards: Pair[] = [];
  for (const row of levelsOf(season).slice(0, level)) {
    if (!free.includes(row.level)) {
      free.push(row.level);
      rewards.push(...row.reward);
    }
    if (passType !== NO_CARD && !paid.includes(row.level)) {
      paid.push(row.level);
      rewards.push(...row.reward1);
    }
  }
  return rewards;
}
/** Claims all that a season has left. The experience of finished tasks may reach further levels. */
function takeAll(state: State): Pair[] {
  const ofTasks = takeTasks(state, tasksOf(state.season));
  return [...takeRewards(state), ...ofTasks];
}
/** The pass's experience arrives as a currency and is taken out of the purse at once. */
function takeExp(player: Player): number {
  const exp = moneyOf(player, PASS_EXP);
  if (exp) pay(player, PASS_EXP, -exp);
  return exp;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay(player) {
    restartTasks(player, stateOf(player), Kind.Day);
    send(player);
  },
  timeSet: send,
  currencyChanged(player, id) {
    const exp = id === PASS_EXP ? takeExp(player) : 0;
    if (!exp) return;
    addExp(stateOf(player), exp);
    send(player);
  },
  task(player, deed, times) {
    const state = stateOf(player);
    const changed = tasksOf(state.season).filter(({ moduleID, taskType }) =>
      taskType ? deed === IDLE_KILLS : moduleID === deed,
    );
    for (const { id } of changed) state.done.set(id, (state.done.get(id) ?? 0) + times);
    if (changed.length) player.send(8611, { tasks: changed.map((row) => infoOf(state, row)) });
  },
};

// ---- cards ----

interface Card {
  readonly passType: number;
  readonly order: number;
  readonly extra?: readonly Pair[];
}
function cardsOf(season: number): Card[] {
  const { rechargeId0, rechargeId1, extra0, extra1 } = seasons.get(season)!;
  const senior = { passType: SENIOR, order: rechargeId1, extra: extra1 };
  // An honour season sells one card.
  return isHonour(season) ? [senior] : [{ passType: MIDDLE, order: rechargeId0, extra: extra0 }, senior];
}

/** The price of the levels that a card promises and that would lie above the season's last one. */
function surplusOf({ season, level, exp }: State, extra: readonly Pair[]): Pair[] {
  const levels = levelsOf(season);
  const last = levels.at(-1)!;
  const promised = extra.find(({ key }) => key === PASS_EXP)?.value ?? 0;
  const missing = levels.slice(level).reduce((sum, row) => sum + row.exp, -exp);
  const count = Math.floor((promised - missing) / last.exp);
  return count > 0 ? last.cost.map(({ key, value }) => ({ key, value: value * count })) : [];
}
function giveCard(player: Player, { passType, extra = [] }: Card): void {
  const state = stateOf(player);
  const surplus = surplusOf(state, extra);
  const former = cardsOf(state.season).find((card) => card.passType === state.passType);
  state.passType = passType;
  grant(player, extra);
  send(player);
  mailUnclaimed(player, TITLE, [surplus], '您已达到本赛季最高等级，战令多出的等级已按价格折算为钻石。');
  if (!former) return;
  const { price } = recharge.find(({ orderId }) => orderId === former.order)!;
  const message = '您已获得更高级的战令，此前购买的战令按支付金额返还钻石。';
  postMail(player, { title: TITLE, message, rewards: `1:${price}` });
}
/** What a card would have brought in a season that is over. */
function missedRewards(past: State, { passType, extra = [] }: Card): Pair[] {
  const state: State = {
    ...past,
    passType,
    free: [...past.free],
    paid: [...past.paid],
    claimed: new Set(past.claimed),
  };
  return [...surplusOf(past, extra), ...takeOutExp(state, extra), ...takeAll(state)];
}
export const offers: ServerModule['offers'] = (player, orderedAt) => {
  const season = seasonAt(orderedAt);
  const isNow = season === stateOf(player).season;
  const past = passOf(player).past.findLast((state) => state.season === season);
  return cardsOf(season).map((card) => ({
    type: PaySource.battlePass,
    param: 0,
    order: card.order,
    title: TITLE,
    isOpen: () => isNow && stateOf(player).passType < card.passType,
    give: () => giveCard(player, card),
    goods: !isNow && past?.passType === NO_CARD ? missedRewards(past, card) : undefined,
  }));
};

// ---- messages ----

export const answers: ServerModule['answers'] = {
  c_8601: send,
  c_8605(player, target) {
    const state = stateOf(player);
    const rows = levelsOf(state.season).slice(state.level, target);
    const price = rows.reduce((sum, { cost }) => sum + cost[0]!.value, 0);
    const isAhead = rows.length > 0 && rows.at(-1)!.level === target;
    if (isAhead && spend(player, `1:${price}`)) state.level = target;
    send(player);
  },
  c_8607(player) {
    award(player, takeRewards(stateOf(player)));
    send(player);
  },
  c_8610(player, id) {
    const state = stateOf(player);
    const row = tasksOf(state.season).find((task) => task.id === id);
    if (row && canClaim(state, row)) {
      state.claimed.add(id);
      award(player, row.reward);
    }
    send(player);
  },
};
