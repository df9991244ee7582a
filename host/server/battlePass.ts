import { PASS_EXP, type TokenRow, type TokenTaskRow, TokenTaskType as Kind } from '#module/battlePass/tables';
import { isHonour, SEASONS } from '../content/battlePass.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { grant, spend } from './bag.ts';
import { moneyOf, pay } from './player.ts';

/** Sent with the payment in place of an order id. */
const SOURCE = 3;
const [NO_CARD, MIDDLE, SENIOR] = [1, 2, 3];
/** Days of a season. */
const LASTS = 14;
const IDLE_KILLS = 'stageKill';
/** How far the late player's pass has come. */
const LATE = { level: 14, claimed: 9, exp: 40, share: 0.6 };

const seasons = rowsById('tokenSeason');
const recharge = rowsOf('recharge');

const seasonNow = (): number => (Math.floor(Math.max(0, clock.day - 1) / LASTS) % SEASONS) + 1;
/** The Monday of the present week. */
const weekNow = (): number => clock.midnight(1 - clock.weekday);

interface State {
  season: number;
  week: number;
  passType: number;
  level: number;
  exp: number;
  free: number[];
  paid: number[];
  /** By task: how much is done, and whether it is claimed. */
  done: Map<number, number>;
  claimed: Set<number>;
}

const levelsOf = (season: number): readonly TokenRow[] =>
  rowsOf(isHonour(season) ? 'honour' : 'token').filter(({ phase }) => phase === season);
const tasksOf = (season: number): readonly TokenTaskRow[] =>
  rowsOf(isHonour(season) ? 'honourTask' : 'tokenTask');

const fresh = (): State => ({
  season: seasonNow(),
  week: weekNow(),
  passType: NO_CARD,
  level: 0,
  exp: 0,
  free: [],
  paid: [],
  done: new Map(),
  claimed: new Set(),
});
function firstState(late: boolean): State {
  const state = fresh();
  if (!late) return state;
  const done = tasksOf(state.season).map(
    ({ id, number }, i) => [id, i % 3 ? Math.floor(number * LATE.share) : number] as const,
  );
  const free = Array.from({ length: LATE.claimed }, (_, i) => i + 1);
  return { ...state, level: LATE.level, exp: LATE.exp, free, done: new Map(done) };
}

function stateOf(player: Player): State {
  const state = player.part('battlePass', (late) => {
    takeExp(player);
    return firstState(late);
  });
  if (state.season !== seasonNow()) return Object.assign(state, fresh());
  if (state.week !== weekNow()) {
    state.week = weekNow();
    renew(state, Kind.Week);
  }
  return state;
}
function renew(state: State, type: number): void {
  for (const task of tasksOf(state.season)) {
    if (task.type !== type) continue;
    state.done.delete(task.id);
    state.claimed.delete(task.id);
  }
}

function infoOf({ done, claimed }: State, { id, number }: TokenTaskRow) {
  const value = done.get(id) ?? 0;
  return { id, value, state: claimed.has(id) ? 2 : Number(value >= number) };
}
function send(player: Player): void {
  const state = stateOf(player);
  const { season, passType, exp, level, free, paid } = state;
  const start = clock.midnight(-((clock.day - 1) % LASTS));
  player.send(8602, {
    season,
    banquetVersion: Number(isHonour(season)),
    taskInfo: tasksOf(season).map((row) => infoOf(state, row)),
    startTime: start,
    endTime: start + LASTS * DAY,
    passType,
    exp,
    level,
    rewardFreeLevels: free,
    rewardPayLevels: paid,
  });
}

/** Experience turns into levels, up to the last one. */
function addExp(state: State, exp: number): void {
  const levels = levelsOf(state.season);
  state.exp += exp;
  for (let next = levels[state.level]; next && state.exp >= next.exp; next = levels[state.level]) {
    state.exp -= next.exp;
    state.level++;
  }
  if (state.level >= levels.length) state.exp = 0;
}
/** Experience comes as a currency, of which nothing is kept. */
function takeExp(player: Player): number {
  const exp = moneyOf(player, PASS_EXP);
  if (exp) pay(player, PASS_EXP, -exp);
  return exp;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay(player) {
    renew(stateOf(player), Kind.Day);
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
  paid(player, { goodsId, type, param }) {
    const state = stateOf(player);
    if (type !== SOURCE || param || state.passType !== NO_CARD) return;
    const { rechargeId0, rechargeId1, extra0, extra1 } = seasons.get(state.season)!;
    const order = recharge.find(({ id }) => id === goodsId)?.orderId;
    if (order !== rechargeId0 && order !== rechargeId1) return;
    const isSenior = order === rechargeId1;
    state.passType = isSenior ? SENIOR : MIDDLE;
    grant(player, isSenior ? extra1 : extra0);
    send(player);
  },
};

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
    const state = stateOf(player);
    const { level, free, paid, passType } = state;
    for (const row of levelsOf(state.season).slice(0, level)) {
      if (!free.includes(row.level)) {
        free.push(row.level);
        grant(player, row.reward);
      }
      if (passType !== NO_CARD && !paid.includes(row.level)) {
        paid.push(row.level);
        grant(player, row.reward1);
      }
    }
    send(player);
  },
  c_8610(player, id) {
    const state = stateOf(player);
    const row = tasksOf(state.season).find((task) => task.id === id);
    const pays = row && (row.taskTag === 1 || state.passType !== NO_CARD);
    if (pays && infoOf(state, row).state === 1) {
      state.claimed.add(id);
      grant(player, row.reward);
    }
    send(player);
  },
};
