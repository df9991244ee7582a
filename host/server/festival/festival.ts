/*
 * Fills the festival halls with tabs for login gifts, drops, packs and goals, and sets the rules
 * those tabs follow. Everything is registered on loading: addFestivalTab takes a tab with its
 * halls and a function that builds its rows, and addRules takes handlers under the activityType
 * the tabs name. Tabs with the same activityType, such as the ordinary and the Mid-Autumn login,
 * therefore share one set of handlers. These keep a player's state in the run, either in its
 * progress by row id or in a named part.
 */
import { Module } from '#core/jumps/modules';
import { HOLIDAYS } from '#activity/hall/festivals';
import type { NodeCfg } from '#activity/records/rows';
import { costs } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { DropCfg } from '#module/festival/drop/dropRows';
import type { FestivalGiftCfg } from '#module/festival/gifts/FestivalGiftRender';
import { addFestivalTab, type FestivalHallId, HALLOWEEN, MID_AUTUMN } from '../activity/festivals.ts';
import { claims, sells } from '../activity/rules.ts';
import { addRules, type Run } from '../activity/Run.ts';
import { festivalToken, WITHOUT_DROPS } from '../../content/festival.ts';
import { rebateFor } from '../../world/worth.ts';
import { grant, stock } from '../bag.ts';
import { postMail } from '../mail.ts';

// ---- login days ----

/** On how many days of the festival the player was online. Today counts as soon as he is connected. */
function daysOf(run: Run): number {
  // Reading also records: a connected player's current day goes into the set here, and adding it
  // again changes nothing.
  const days = run.part('logins', () => new Set<number>());
  if (run.player.connection && run.isPlayed) days.add(run.day);
  return days.size;
}
/**
 * `day` counts logins, not festival days: a row with day 3 opens on the third day he is seen, even
 * if that is the festival's fifth. Without `day` one login is enough.
 */
const isReached = (run: Run, { day = 1 }: NodeCfg): boolean => daysOf(run) >= day;

addRules('LoginGift', {
  ...claims(isReached),
  content(run) {
    const { states } = run.progress;
    // Rows not reached yet are left out rather than sent with a state of their own.
    const reached = run.rows
      .filter((row) => isReached(run, row))
      .map(({ id }) => [id, states[id] ?? RewardState.ready]);
    return { states: Object.fromEntries(reached) };
  },
  setLateGame(run) {
    const days = run.part('logins', () => new Set<number>());
    // On day 4 this adds 1, 2 and 3; daysOf adds today once he is connected.
    for (let day = 1; day < run.day; day++) days.add(day);
    run.progress.states[run.rows[0]!.id] = RewardState.claimed;
  },
});

const gifts = [
  '1003:20,2:50000,1006:5',
  '1102:1,1007:5,2:80000',
  '1008:5,1:100,1006:10',
  '1103:2,1038:1,1:200',
  '1009:5,2:100000,1007:10',
  '1010:5,1:100,1003:50',
  '1102:3,1103:3,1:500',
];
/**
 * Halls not named here get the first four gifts. A number above seven adds nothing, as slice ends
 * with the list.
 */
const DAYS: Partial<Record<FestivalHallId, number>> = {
  [Module.newYear]: 7,
  [Module.labourDay]: 7,
  [Module.festival]: 7,
};
const loginDays = {
  activityType: 'LoginGift',
  activityName: '登录有礼',
  icon: 'activity_btn_dlhl',
  desc: '活动期间每日登录，即可领取当日奖励',
  table: 'activityLogin',
  rows: (hall: FestivalHallId) =>
    gifts.slice(0, DAYS[hall] ?? 4).map((gift, i) => ({
      day: i + 1,
      reward: WITHOUT_DROPS.includes(hall) ? `${gift},${festivalToken(hall)}:20` : gift,
    })),
} as const;
addFestivalTab({
  ...loginDays,
  sortId: 1,
  halls: [Module.festival, ...HOLIDAYS],
});
const fourDays = {
  ...loginDays,
  halls: [Module.festival],
  // Ignores the hall it is called for: Module.festival would give seven rows, while a hall absent
  // from DAYS gives four.
  rows: () => loginDays.rows(Module.summerFestival),
} as const;
addFestivalTab({
  ...fourDays,
  uiType: 'LoginGiftMid',
  activityName: '中秋登录',
  startDay: MID_AUTUMN,
  sortId: 10,
});
addFestivalTab({
  ...fourDays,
  uiType: 'LoginGiftHalloween',
  activityName: '万圣登录',
  startDay: HALLOWEEN,
  sortId: 11,
});

// ---- drops ----

const DROP_CHANCE = 0.5;
/** Modules with drops. Festivals with a single main item use five of them, the others six. */
const PLACES = [
  Module.arena,
  Module.runeTower,
  Module.treasureHunt,
  Module.teamDungeon,
  Module.trial,
  Module.summon,
];
const drops = {
  activityType: 'LimitDrop',
  activityName: '限时掉落',
  icon: 'activity_btn_xsdl',
  desc: '活动期间参与以下玩法，均有几率获得节日珍品',
  table: 'activityLimitDrop',
  rows: (hall: FestivalHallId) => {
    // The two halls with five places, which leave out Module.summon, also drop the token alone.
    const places = PLACES.slice(0, hall === Module.firstSnow || hall === Module.springSun ? 5 : 6);
    const items = hall === Module.firstSnow || hall === Module.springSun ? '' : ',1102:1,1003:5';
    return places.map((moduleId) => ({ moduleId, reward: `${festivalToken(hall)}:1${items}` }));
  },
} as const;
addFestivalTab<DropCfg>({
  ...drops,
  sortId: 2,
  halls: [
    Module.monthHonour,
    Module.firstSnow,
    Module.springSun,
    Module.summerDays,
    Module.festival,
    Module.lanternFestival,
    Module.whiteDay,
    Module.cherryBlossom,
    Module.labourDay,
    Module.dragonBoat,
    Module.carnival,
    Module.summerFestival,
  ],
});
addFestivalTab<DropCfg>({
  ...drops,
  uiType: 'LimitDropMid',
  activityName: '中秋掉落',
  startDay: MID_AUTUMN,
  sortId: 12,
  halls: [Module.festival],
  // Keeps arena, runeTower, treasureHunt and teamDungeon.
  rows: (hall) => drops.rows(hall).slice(0, 4),
});
addRules<DropCfg>('LimitDrop', {
  // The rows decide which modules count; the reward is the same in all rows of a hall, so the
  // first row's is used. There is one roll per call: ten deeds reported together are rewarded
  // together or not at all. Without rows `isHere` is false and `first` isn't touched.
  task({ player, rows: [first, ...others] }, deed, times) {
    const isHere = [first, ...others].some((row) => row?.moduleId === deed);
    if (isHere && Math.random() < DROP_CHANCE) grant(player, first!.reward, times);
  },
  // Only the festival's own item: usable items would open a popup over the first screen.
  setLateGame: ({ player, rows: [first] }) => stock(player, costs(first!.reward).slice(0, 1)),
});

// ---- packs and goals ----

/** Contents, price in diamonds, limit. */
const packs = (
  [
    ['1003:30', 60, 5],
    ['1102:4', 60, 3],
    ['1103:2', 120, 3],
    ['1008:10,1006:5', 180, 2],
    ['1010:5,1009:10', 240, 1],
  ] as const
).map(([reward, diamonds, count]) => ({
  reward,
  price: `1:${diamonds}`,
  rebate: rebateFor(diamonds, reward),
  count,
}));
const packTab = {
  activityType: 'FestivalGift',
  activityName: '节日礼包',
  icon: 'activity_btn_jrlb',
  desc: '超值礼包限量特卖',
  table: 'activityFestivalGift',
  halls: [Module.festival],
  rows: () => packs,
} as const;
// The festival's exchange gives materials worth 14 diamonds or more for a token, which costs 10 here.
const tokenPack = { reward: `${festivalToken(Module.festival)}:20`, price: '1:200', rebate: 100, count: 0 };
addFestivalTab<FestivalGiftCfg>({ ...packTab, sortId: 13, rows: () => [...packs, tokenPack] });
// Halloween doesn't sell the token: the exchange that takes it has ended by then.
addFestivalTab<FestivalGiftCfg>({
  ...packTab,
  uiType: 'FestivalGiftHalloween',
  activityName: '万圣礼包',
  startDay: HALLOWEEN,
  sortId: 14,
});
addRules<FestivalGiftCfg>('FestivalGift', {
  ...sells<FestivalGiftCfg>(undefined, ({ price }) => price),
  // Buys out the first pack: its count is set to its limit, 5 for the first of `packs`.
  setLateGame: ({ progress, rows: [first] }) => void (progress.counts[first!.id] = Number(first!.count)),
});

interface GoalCfg extends NodeCfg {
  /**
   * Id of the module whose deeds count towards `number`.
   */
  readonly deed: number;
}
addFestivalTab<GoalCfg>({
  activityType: 'LimitReach',
  activityName: '限时达标',
  icon: 'activity_btn_xsdb',
  desc: '达成目标，奖励通过邮件发放',
  sortId: 15,
  halls: [Module.festival],
  table: 'activityLimitReach',
  rows: () => [
    { desc: '女神召唤', deed: Module.summon, number: 10, reward: '1102:2,1:100' },
    { desc: '竞技场挑战', deed: Module.arena, number: 5, reward: '1003:20,2:50000' },
    { desc: '女神培养', deed: Module.goddess, number: 10, reward: '1008:5,1006:10' },
    { desc: '圣物提升', deed: Module.relic, number: 10, reward: '1009:5,1007:10' },
    { desc: '寻宝探险', deed: Module.treasureHunt, number: 20, reward: '1103:2,1:200' },
  ],
});
addRules<GoalCfg>('LimitReach', {
  task({ player, rows, progress: { counts, states } }, deed, times) {
    for (const { id, deed: wanted, number: goal = 1, desc = '', reward } of rows) {
      // A claimed goal is skipped, so its mail goes out once.
      if (wanted !== deed || states[id] === RewardState.claimed) continue;
      // Capped at the goal: with 8 of 10 done, a call with 5 times stores 10, not 13, and goes on
      // to the reward.
      counts[id] = Math.min(goal, (counts[id] ?? 0) + times);
      if (counts[id] < goal) continue;
      states[id] = RewardState.claimed;
      postMail(player, { title: '限时达标奖励', message: `您已达成目标：${desc}`, rewards: reward });
    }
  },
  setLateGame({ rows, progress: { counts, states } }) {
    for (const [at, { id, number: goal = 1 }] of rows.slice(0, 2).entries()) {
      // The first goal is full and claimed; the second stops one short, at 4 of 5 arena fights, so
      // the next one completes it.
      counts[id] = goal - at;
      if (!at) states[id] = RewardState.claimed;
    }
  },
});
