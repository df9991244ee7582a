/*
 * Runs the activity kind 'show', which rewards players for their guild's level and size, for
 * joining a guild war and for daily logins, and tells clients when the wars are. A claim passes
 * `canClaim` and then `take`, which books it in three places: the world's count per reward, the
 * run's states, or the player's daily record. `task` notes a joined war, which `isReached` and
 * `content` read later. Two plans use these rules with the same five rewards under different ids.
 * `sendWars` works apart from them and is repeated for all entered players when the guild war's
 * state is reported.
 */
import { Module } from '#core/jumps/modules';
import { ActivityKingFightTaskType } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import { LimitType } from '#core/mainScreen/limitTypes';
import { addPromotion, planner } from './plans.ts';
import { addRules, type Run } from './Run.ts';
import { guildRecordOf, membersOf } from '../guild/records.ts';
import type { Player } from '../../Player.ts';
import { clock, MERGE_DAY, MINUTE } from '../../world/clock.ts';
import type { World } from '../../world/World.ts';
import { grant } from '../bag.ts';
import { FIRST_WAR_DAY, firstWarStart, nextWars } from '../guildWar/schedule.ts';
import { isRunning, limitWatchers } from '../limitPlay.ts';
import { roleOf } from '../login.ts';

// What players can earn before a guild war, and when the wars are.

const { GuildLevel, GuildMemberNum, JoinWar, DayLogin } = ActivityKingFightTaskType;
const WAR_LASTS = 30 * MINUTE;
/**
 * `allNumber` is the stock for the whole server, robots included, not a limit for one player.
 */
interface KingRow extends NodeCfg {
  readonly allNumber: number;
}
/**
 * Both plans share this map, so their row ids must differ.
 */
const takenOn = ({ world }: Player): Map<number, number> => world.part('kingFight', () => new Map());
const dailyOf = (run: Run): { claimed: boolean } =>
  run.player.daily(`kingFight ${run.plan.id}`, () => ({ claimed: false }));
const joined = (run: Run): { war: boolean } => run.part('joined', () => ({ war: false }));
/**
 * How often all players together have taken a reward. The server's robots have their share: of a reward with 20 pieces
 * they take all, of any other 12, and none of the daily ones.
 */
const taken = (run: Run<KingRow>, row: KingRow): number =>
  (takenOn(run.player).get(row.id) ?? 0) + (row.type === DayLogin ? 0 : row.allNumber === 20 ? 20 : 12);

/**
 * Logins and joined wars are tested before the guild, so that players without one can claim them.
 * The `guild` test also has to come before `guildRecordOf(...)!`, which relies on there being a
 * guild.
 */
function isReached(run: Run<KingRow>, { type, number = 0 }: KingRow): boolean {
  const { guild } = roleOf(run.player);
  if (type === DayLogin) return !dailyOf(run).claimed;
  if (type === JoinWar) return joined(run).war;
  if (!guild) return false;
  return (type === GuildLevel ? guild.level : membersOf(guildRecordOf(run.player)!).length) >= number;
}
/**
 * Of a stock of 50 the robots hold 12, so players can take 38. The daily row gets no entry in
 * `states`; `isReached` stops its second claim.
 */
const canClaim = (run: Run<KingRow>, row: KingRow): boolean =>
  run.progress.states[row.id] !== RewardState.claimed &&
  taken(run, row) < row.allNumber &&
  isReached(run, row);
/**
 * Checks nothing itself and only books the claim, so call `canClaim` first and grant what this
 * returns.
 */
function take(run: Run<KingRow>, { id, type, reward }: KingRow): CostSource {
  takenOn(run.player).set(id, (takenOn(run.player).get(id) ?? 0) + 1);
  // A `claimed` in the run's states would close the daily row for all later days as well.
  if (type === DayLogin) dailyOf(run).claimed = true;
  else run.progress.states[id] = RewardState.claimed;
  return reward;
}
addRules<KingRow>('show', {
  operate(run, subId) {
    const row = run.row(subId);
    if (row && canClaim(run, row)) grant(run.player, take(run, row));
  },
  // A daily reward that wasn't claimed is lost; the other reached rows are paid out.
  takeLeft: (run) =>
    run.rows.filter((row) => row.type !== DayLogin && canClaim(run, row)).map((row) => take(run, row)),
  content(run) {
    // Needs a login row in each table, because `daily.id` is read below without a check.
    const daily = run.rows.find(({ type }) => type === DayLogin)!;
    const war = run.rows.find(({ type }) => type === JoinWar);
    // A copy, because the marks below are for the client. Written into the progress itself, the
    // daily one would make `canClaim` refuse that row from then on.
    const states: Record<number, number> = { ...run.progress.states };
    if (dailyOf(run).claimed) states[daily.id] = RewardState.claimed;
    // `??=` keeps a row that is already claimed from turning back to ready.
    if (war && joined(run).war) states[war.id] ??= RewardState.ready;
    return { states, counts: Object.fromEntries(run.rows.map((row) => [row.id, taken(run, row)])) };
  },
  task(run, deed) {
    if (deed === Module.guildWar) joined(run).war = true;
  },
});

const ANNOUNCED = 3;
/** Several wars are announced at a time. Their times stay until all are over, so that each has its turn as the next. */
function announcedWars(world: World): number[] {
  const wars = world.part('announced wars', () => ({ starts: nextWars(world, ANNOUNCED) }));
  // The last start alone isn't enough: its war may still be running, and the list must stay until
  // that ends.
  const areOver = clock.now > wars.starts.at(-1)! && !isRunning(world, LimitType.guildWar);
  if (areOver) wars.starts = nextWars(world, ANNOUNCED);
  return wars.starts;
}

/** The server's first war until it is over, then the next ones. */
export function sendWars(player: Player): void {
  const { world } = player;
  const firstStart = firstWarStart();
  // The first war counts as ahead while it is being fought too, up to 30 minutes after its start.
  const isAhead = clock.now < firstStart + WAR_LASTS;
  player.send(
    4220,
    isAhead ? { firstStart, firstEnd: firstStart + WAR_LASTS } : { firstStart: 0, firstEnd: 0 },
  );
  // The later wars aren't asked for until the first is over, so the list is not drawn up too
  // early.
  const sysStartTime = isAhead ? [] : announcedWars(world);
  player.send(4223, { sysStartTime, playing: Number(!isAhead && isRunning(world, LimitType.guildWar)) });
}
limitWatchers.push((world: World, { type }) => {
  if (type !== LimitType.guildWar) return;
  for (const player of world.enteredPlayers) sendWars(player);
});

// ---- what runs ----

const plan = planner({ startDay: 10, duration: 6, rewardDuration: 1, sortId: 10 });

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
// Counted from day 3, this duration makes `FIRST_WAR_DAY` the last day, so the reward for joining
// a war can still be reached.
addPromotion(
  plan(2525, 'show', Module.activities, '公会战预告', 'sgzd', '公会战即将开启，与公会伙伴一同备战', {
    startDay: 3,
    duration: FIRST_WAR_DAY - 2,
    rewardDuration: 8,
    sortId: 5,
  }),
  { kingFight: kingRows(252_500) },
);
addPromotion(
  plan(2526, 'show', Module.mergedServers, '合服公会战', 'hfsg', '合服之后，公会再战神域', {
    startDay: MERGE_DAY,
  }),
  {
    mergeKingFight: kingRows(252_600),
  },
);
