/*
 * Runs a boss that all players of a world fight together for a week, in three festivals. Loading
 * registers the promotions with their tables, the tokens and the rules; after that the client
 * messages in `answers` drive it. A fight is allowed by canFight, set up by opponentOf and booked
 * by settle, which uses up a challenge and passes the damage to `hit`. The Hunt is shared by the
 * world, while a Part belongs to one player. Both are brought up to date on reading, so get them
 * through huntOf and partOf.
 */
import { PaySource } from '#activity/ActivityType';
import { Module } from '#core/jumps/modules';
import { type CostSource, firstCost } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import {
  type BossCfg,
  type BossGoodsCfg,
  type BossRankCfg,
  type BossRewardCfg,
  type BossTables,
  discounted,
  FESTIVAL_BOSS,
  RewardFor,
} from '#module/festivalBoss/tables';
import type { BattleReport } from '#protocol/battle';
import type { FestivalBossRank, FestivalBossState, FestivalGood } from '#protocol/festivalBoss';
import { FESTIVAL_DAYS } from './activity/festivals.ts';
import { addPromotion, type Plan, timesOf } from './activity/plans.ts';
import { addRules, type Run, runsOf } from './activity/Run.ts';
import { addToken } from './activity/tokens.ts';
import { festivalToken } from '../content/festival.ts';
import {
  BOSS_COIN,
  BOSS_FIELD,
  BOSS_TICKET,
  type BossHallId,
  BossNotice,
  bossOf,
  TICKET_PLACES,
} from '../content/festivalBoss.ts';
import type { Player } from '../Player.ts';
import { type Combatant, combatantOf, standOf, strengthOf } from '../scene/combatants.ts';
import { monsterOf } from '../scene/opponents.ts';
import { endReport, startReport } from '../scene/reportPlays.ts';
import { hitPointsAfter, reportsOf } from '../scene/reports.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/Person.ts';
import { clock, MINUTE } from '../world/clock.ts';
import { placesIn } from '../world/places.ts';
import { findPerson, personOf, playerOf } from '../world/people.ts';
import type { World } from '../world/World.ts';
import { grant, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { postMail } from './mail.ts';

// ---- the activities ----

const CHALLENGES = { usual: 5, withCard: 8 };
const CARD_ORDER = 1036;

/**
 * Scores go into the table as strings; isReached turns them back into numbers.
 */
const damage = (type: number, desc: string, rows: readonly (readonly [score: number, item: string])[]) =>
  rows.map(([score, item]) => ({ type, desc, score: String(score), item }));
/** The rewards of a hall. `coin` is the item that its festival collects. */
const rewardsOf = (coin: number, drops: string): Omit<BossRewardCfg, 'id'>[] => [
  ...damage(RewardFor.own, '个人累计伤害达到{0}', [
    [200_000, `${coin}:20,1003:10`],
    [1_000_000, `${coin}:30,1006:10,${BOSS_TICKET}:2`],
    [5_000_000, `${coin}:50,1102:2,1:100`],
    [20_000_000, `${coin}:80,1103:2,1:200`],
    [100_000_000, `${coin}:150,1009:20,1:500`],
  ]),
  ...damage(RewardFor.server, '全服累计伤害达到{0}', [
    [50_000_000, `${coin}:20,2:50000`],
    [300_000_000, `${coin}:30,1007:10`],
    [1_000_000_000, `${coin}:50,1008:10,1:100`],
    [2_000_000_000, `${coin}:100,1010:10,1:300`],
  ]),
  { type: RewardFor.top, desc: '对第{0}只首领造成伤害最高', item: `${coin}:60,1102:2,1:100` },
  { type: RewardFor.drop, item: drops },
];
/**
 * `score` is a range of places and `limit` the total damage each of them needs. The order matters:
 * payRanks hands out places from the top and doesn't go back.
 */
const ranks: readonly Omit<BossRankCfg, 'id'>[] = (
  [
    ['1,1', 60_000_000, '1:2000,1103:10'],
    ['2,2', 40_000_000, '1:1500,1103:8'],
    ['3,3', 25_000_000, '1:1000,1103:6'],
    ['4,10', 5_000_000, '1:600,1103:3'],
    ['11,20', 1_000_000, '1:300,1102:3'],
    ['21,50', 10_000, '1:100,1102:1'],
  ] as const
).map(([score, limit, rankReward]) => ({ score, limit, rankReward, desc: '累计伤害达到{0}' }));
const goods: readonly Omit<BossGoodsCfg, 'id'>[] = (
  [
    ['1103:2', 99, 3],
    ['1102:1', 40, 10],
    ['1010:5', 35, 10],
    ['1009:5', 35, 10],
    ['1008:5', 30, 10],
    ['1007:10', 25, 20],
    ['1006:10', 20, 20],
    ['1003:10', 15, 30],
    ['2:50000', 10, 50],
    ['1:50', 99, 3],
  ] as const
).map(([good, price, limitBuy]) => ({ item: good, price: `${BOSS_COIN}:${price}`, limitBuy, discount: 80 }));

/** The festivals with a boss, which stays for a week. */
const festivals: readonly (readonly [
  hall: BossHallId,
  startDay: string,
  name: string,
  title: string,
  coin: number,
  drops: string,
])[] = [
  [
    Module.festivalBoss,
    FESTIVAL_DAYS[Module.festival],
    '节日首领',
    'hddt_txt_xzxl',
    BOSS_COIN,
    `${BOSS_COIN}:15,1003:5,2:20000,${festivalToken(700)}:2`,
  ],
  [
    Module.christmasBoss,
    FESTIVAL_DAYS[Module.christmas],
    '雪怪来袭',
    'hddt_txt_xrtz',
    festivalToken(702),
    `${festivalToken(702)}:5,1003:5,2:20000`,
  ],
  [
    Module.springFestivalBoss,
    FESTIVAL_DAYS[Module.springFestival],
    '年兽来袭',
    'hddt_txt_nslx',
    festivalToken(704),
    `${festivalToken(704)}:5,1003:5,2:20000`,
  ],
];
addToken(BOSS_TICKET, 5, ({ activityType }) => activityType === FESTIVAL_BOSS);
addToken(BOSS_COIN, 1, ({ moduleId }) => moduleId === Module.festivalBoss);
for (const [moduleId, startDay, activityName, mainTitle, coin, drops] of festivals) {
  const id = moduleId * 100 + 1;
  // A moduleId of 900 would give the plan id 90001 and rows 9000101, 9000102 and so on. Each table
  // starts from the same number, so a row id means something only together with its table.
  const numbered = <C>(rows: readonly C[]) => rows.map((row, i) => ({ ...row, id: id * 100 + i + 1 }));
  addPromotion(
    {
      id,
      activityType: FESTIVAL_BOSS,
      moduleId,
      activityName,
      mainTitle,
      desc: '全服勇者齐心协力，击败节日首领',
      icon: 'activity_btn_jrboss',
      sortId: 1,
      startDay,
      duration: 7,
    },
    {
      festivalBoss: numbered([
        {
          itemId: BOSS_TICKET,
          maxNum: CHALLENGES.usual,
          privilegeNum: CHALLENGES.withCard,
          rechargeId: CARD_ORDER,
        },
      ]),
      festivalBossReward: numbered(rewardsOf(coin, drops)),
      festivalBossRank: numbered(ranks),
      // Only this hall's shop takes the boss coins.
      ...(coin === BOSS_COIN && { festivalBossShop: numbered(goods) }),
    },
  );
}
/**
 * A table the plan doesn't have gives an empty list, so halls without a shop simply have no goods.
 */
const rowsOf = <K extends keyof BossTables>(plan: Plan, key: K): readonly BossTables[K][] =>
  (plan.promotion?.tables[key] ?? []) as unknown as readonly BossTables[K][];

// ---- the boss of a server ----

const BLOOD = { first: 60_000_000, growth: 0.05 };
/** The time between two fights of other players against the boss. */
const FIGHT_INTERVAL = 5 * MINUTE;
/** Damage in a fight per point of power. */
const HURT = 2.5;

/** Damage by player id. */
type Damages = Map<number, number>;
/**
 * One per world and plan. Damage is written by `hit` alone, which keeps `damages`, `total` and
 * `serverHurt` in step.
 */
interface Hunt {
  boss: FestivalBossState;
  /** The damage to each boss, by its index. */
  readonly damages: Map<number, Damages>;
  /** The damage to all bosses together. */
  readonly total: Damages;
  /** The sum of `total`. */
  serverHurt: number;
  /** When another player fought last. */
  lastFight: number;
}

const hallOf = (plan: Plan): BossHallId => plan.moduleId as BossHallId;
/**
 * Blood grows by a fixed 5% of the first boss's, not compounded: 60,000,000 for index 1,
 * 63,000,000 for 2, 66,000,000 for 3.
 */
function nextBoss(plan: Plan, index: number): FestivalBossState {
  const maxBlood = Math.round(BLOOD.first * (1 + BLOOD.growth * (index - 1)));
  return { bossId: bossOf(hallOf(plan), index), index, blood: maxBlood, maxBlood };
}
/** The players with their damage, the highest first. */
const ranked = (damages: Damages | undefined): [id: number, hurt: number][] =>
  [...(damages ?? [])].sort((a, b) => b[1] - a[1]);

/** Counts damage to the boss. When he has fallen, the next one appears. */
function hit(world: World, plan: Plan, hunt: Hunt, id: number, hurt: number): void {
  // The whole damage counts for the player and the server, even beyond the boss's last blood. With
  // 1,000,000 left, a hit of 1,500,000 adds 1,500,000 to the totals, and the next boss still
  // starts full.
  const { boss, damages, total } = hunt;
  const own = damages.get(boss.index) ?? new Map<number, number>();
  damages.set(boss.index, own.set(id, (own.get(id) ?? 0) + hurt));
  total.set(id, (total.get(id) ?? 0) + hurt);
  hunt.serverHurt += hurt;
  boss.blood = Math.max(0, boss.blood - hurt);
  if (boss.blood) return;
  // `own` has at least the entry just written, so there is a first place. With equal damage the
  // one who hit this boss first wins, as sorting keeps the map's order. If playerOf finds nobody,
  // no mail goes out but the next boss still comes.
  const winner = playerOf(world, ranked(own)[0]![0]);
  const reward = rowsOf(plan, 'festivalBossReward').find(({ type }) => type === RewardFor.top);
  if (winner && reward)
    postMail(winner, {
      title: '榜首奖励',
      message: `您对第${boss.index}只首领造成的伤害最高，请领取榜首奖励`,
      rewards: reward.item,
    });
  // A new object replaces the fallen boss, so code that took `hunt.boss` earlier still holds the
  // old one.
  hunt.boss = nextBoss(plan, boss.index + 1);
}

/** Lets other players fight for the time since the last call. */
function catchUp(world: World, plan: Plan, hunt: Hunt): void {
  // Fights stop at the plan's end, however late the call comes.
  const now = Math.min(clock.now, timesOf(plan).end);
  // Steps by whole intervals instead of jumping to now, so the remainder isn't lost: 12 minutes
  // after the last fight two are made up, and the next is due 3 minutes later.
  for (; hunt.lastFight + FIGHT_INTERVAL <= now; hunt.lastFight += FIGHT_INTERVAL) {
    const { id, power } = world.locals[Math.floor(Math.random() * world.locals.length)]!;
    // The roll spreads the damage over 70% to 130%: a power of 100,000 hurts between 175,000 and
    // 325,000.
    hit(world, plan, hunt, id, Math.round(power * HURT * (0.7 + 0.6 * Math.random())));
  }
}
/**
 * Makes the hunt on first use, with its timers, and then plays the outstanding fights, so a mere
 * read can bring damage or even a new boss. `lastFight` begins at the plan's start, so the first
 * call makes up for the whole time before it.
 */
function huntOf({ player: { world }, plan }: Run): Hunt {
  const hunt: Hunt = world.part(`festivalBoss ${plan.id}`, (): Hunt => {
    clock.every(FIGHT_INTERVAL, () => tellAll(world, plan.id));
    clock.at(timesOf(plan).end, () => payRanks(world, plan, hunt));
    return {
      boss: nextBoss(plan, 1),
      damages: new Map(),
      total: new Map(),
      serverHurt: 0,
      lastFight: timesOf(plan).start,
    };
  });
  catchUp(world, plan, hunt);
  return hunt;
}
/** Shows the boss's new state to everybody. */
function tellAll(world: World, id: number): void {
  for (const player of world.enteredPlayers) runOf(player, id)?.send();
}

/** Each player gets the best place whose required damage he has dealt. */
function payRanks(world: World, plan: Plan, hunt: Hunt): void {
  // A queue that the ranges below use up from the front. `ranked` copies, so `total` stays whole
  // for the rankings.
  const left = ranked(hunt.total);
  for (const { score, limit, rankReward } of rowsOf(plan, 'festivalBossRank')) {
    const [first, last] = placesIn(score);
    // Stops when the next in line lacks the damage; the rest of the range stays empty and he is
    // tried in the next one. If the best has 45,000,000, place 1 goes to nobody and he gets place
    // 2.
    for (let place = first; place <= last && left[0] && left[0][1] >= limit; place++) {
      // Someone who isn't found as a player still uses up his place; only the mail is dropped.
      const player = playerOf(world, left.shift()![0]);
      if (player)
        postMail(player, {
          title: '伤害排行奖励',
          message: `您在节日首领伤害排行中获得第${place}名，请领取奖励`,
          rewards: rankReward,
        });
    }
  }
}

// ---- a player's part ----

const RECOVERY = 30 * MINUTE;

interface Part {
  isOpenCard: number;
  /**
   * Challenges left. It is below the maximum exactly while nextRecoverTime is set.
   */
  count: number;
  /** When the next challenge comes back; 0 while the player has all of them. */
  nextRecoverTime: number;
  /**
   * Ids of the targets already claimed, by hand or through takeLeft.
   */
  rewardIds: number[];
  shopInfo: FestivalGood[];
}
type BossRun = Run<BossCfg>;

function partOf(run: BossRun): Part {
  const part = run.part('boss', (): Part => ({
    isOpenCard: 0,
    count: CHALLENGES.usual,
    nextRecoverTime: 0,
    rewardIds: [],
    shopInfo: [],
  }));
  // Gives back the challenges due since the last read. With 3 of 5 left, the next due at 10:00 and
  // the clock at 10:40, it adds one for 10:00 and one for 10:30, then sets 0 because all are back.
  while (part.nextRecoverTime && part.nextRecoverTime <= clock.now) {
    part.count++;
    part.nextRecoverTime = part.count < maxChallengesOf(part) ? part.nextRecoverTime + RECOVERY : 0;
  }
  return part;
}
const maxChallengesOf = ({ isOpenCard }: Part): number =>
  isOpenCard ? CHALLENGES.withCard : CHALLENGES.usual;

/**
 * Undefined for a plan the player has no run of; the message handlers drop such requests, since
 * the id comes from the client.
 */
function runOf(player: Player, id: number): BossRun | undefined {
  return runsOf<BossCfg>(player, FESTIVAL_BOSS).find(({ plan }) => plan.id === id);
}
const idOf = ({ player }: Run): number => roleOf(player).id;
const hurtOf = (run: BossRun): number => huntOf(run).total.get(idOf(run)) ?? 0;

const isTarget = ({ type }: BossRewardCfg): boolean => type === RewardFor.own || type === RewardFor.server;
/**
 * Anything but an `own` row is measured by the server's sum, so callers test isTarget first: the
 * rows for the top hit and for drops have no score.
 */
const isReached = (run: BossRun, { type, score }: BossRewardCfg): boolean =>
  (type === RewardFor.own ? hurtOf(run) : huntOf(run).serverHurt) >= Number(score);

addRules<BossCfg>(FESTIVAL_BOSS, {
  content(run) {
    const { boss, serverHurt } = huntOf(run);
    return { ...partOf(run), boss, ownHurt: hurtOf(run), serverHurt };
  },
  /** Claims a target. */
  operate(run, subId) {
    const { rewardIds } = partOf(run);
    const row = rowsOf(run.plan, 'festivalBossReward').find(({ id }) => id === subId);
    // Rows of other types can't be claimed by id, and a claimed one is ignored; only an unreached
    // target gets a notice.
    if (!row || !isTarget(row) || rewardIds.includes(subId)) return;
    if (!isReached(run, row)) return refuse(run.player, BossNotice.notReached);
    rewardIds.push(subId);
    grant(run.player, row.item);
  },
  takeLeft(run) {
    const { rewardIds } = partOf(run);
    const left = rowsOf(run.plan, 'festivalBossReward').filter(
      (row) => isTarget(row) && !rewardIds.includes(row.id) && isReached(run, row),
    );
    // Marked as claimed here, so a second call returns nothing.
    rewardIds.push(...left.map(({ id }) => id));
    return left.map(({ item }) => item);
  },
  offers(run) {
    const { id, rechargeId = 0 } = run.rows[0]!;
    return [
      {
        type: PaySource.festivalBoss,
        param: id,
        order: rechargeId,
        title: run.plan.activityName,
        isOpen: () => run.isPlayed && !partOf(run).isOpenCard,
        give() {
          const part = partOf(run);
          part.isOpenCard = 1;
          // Adds the 3 extra challenges at once: 4 of 5 becomes 7 of 8. The number missing stays
          // the same, so a running recovery time stays valid.
          part.count += CHALLENGES.withCard - CHALLENGES.usual;
        },
      },
    ];
  },
  task({ player }, deed, times) {
    if (TICKET_PLACES.includes(Number(deed)) && Math.random() < 0.5) grant(player, `${BOSS_TICKET}:1`, times);
  },
  /** The late-game player has already hurt the boss and claimed the first target. */
  setLateGame(run) {
    const { player, plan } = run;
    stock(player, `${BOSS_TICKET}:12,${BOSS_COIN}:260`);
    // Goes through `hit`, so the boss's blood and the server's sum change too. The damage passes
    // the own targets of 200,000, 1,000,000 and 5,000,000; the first is marked claimed below, the
    // other two can still be claimed.
    hit(player.world, plan, huntOf(run), idOf(run), 6_500_000);
    for (const { id } of rowsOf(plan, 'festivalBossReward').slice(0, 1)) partOf(run).rewardIds.push(id);
  },
});

// ---- fights ----

/** The boss's attack is the player's life divided by this. With the player's defence, some ten blows beat him. */
const BLOWS = 7;
function opponentOf(run: BossRun): Combatant {
  const { bossId, blood, maxBlood } = huntOf(run).boss;
  const { hp, def } = strengthOf(personOf(run.player).power);
  const boss = monsterOf(bossId, totalLevelOf(run.player));
  // Replaces the monster's own attack, defence and life. `hp` is the boss's full blood and `left`
  // what earlier fights left of it. A player with 70,000 life meets an attack of 10,000.
  return { ...boss, att: Math.round(hp / BLOWS), def, hp: maxBlood, left: blood };
}

const canFight = (run: BossRun | undefined): run is BossRun => !!run?.isPlayed && partOf(run).count > 0;
const ticket = `${BOSS_TICKET}:1`;
function useChallenge(run: BossRun): void {
  const part = partOf(run);
  part.count--;
  // A recovery already running keeps its time: a fight at 12:00 sets 12:30, and another at 12:10
  // leaves it there.
  if (part.count >= maxChallengesOf(part) || part.nextRecoverTime) return;
  part.nextRecoverTime = clock.now + RECOVERY;
  waitForNext(run, part);
}
/** Counts a fight, which uses up a challenge, and returns its damage to the boss. */
function settle(run: BossRun, [report]: readonly BattleReport[]): number {
  const { id, hp } = report!.defender!.unitInfos![0]!;
  const hurt = hp - hitPointsAfter(report!).get(id)!;
  useChallenge(run);
  hit(run.player.world, run.plan, huntOf(run), idOf(run), hurt);
  return hurt;
}
/** Sends the player's state whenever a challenge comes back. */
function waitForNext(run: BossRun, part: Part): void {
  clock.at(part.nextRecoverTime, () => {
    // partOf does the counting; the timer only triggers it. A time other than 0 means that more
    // are missing, so the wait is renewed.
    const { nextRecoverTime } = partOf(run);
    if (run.player.hasEntered) runOf(run.player, run.plan.id)?.send();
    if (nextRecoverTime) waitForNext(run, part);
  });
}
const spoilsOf = (run: BossRun): CostSource =>
  rowsOf(run.plan, 'festivalBossReward').find(({ type }) => type === RewardFor.drop)?.item;

const faceOf = ({ name, head, headFrame }: Person) => ({ name, head, headFrame });

// ---- messages ----

export const answers: ServerModule['answers'] = {
  c_5754(player, activityId, index, from, to) {
    const run = runOf(player, activityId);
    if (!run) return;
    const { damages, total } = huntOf(run);
    // Index 0 asks for the ranking over all bosses; a boss nobody has hurt gives an empty one.
    const all = ranked(index ? damages.get(index) : total);
    // For a player without damage this is -1, which becomes ownHurt 0 and ownRank 0 below.
    const own = all.findIndex(([id]) => id === idOf(run));
    // `from` and `to` count from 1 and are both included: 1 to 10 becomes slice(0, 10).
    const rankInfo = all.slice(from - 1, to).flatMap(([id, rankValue], i): FestivalBossRank[] => {
      const person = findPerson(player, id);
      if (!person) return [];
      const { sex, wingId = 0 } = person;
      const isFirst = from + i === 1;
      return [
        {
          playerId: id,
          ...faceOf(person),
          sex,
          rankValue,
          rankFirstPlayerInfo: isFirst ? { sex, showStand: standOf(person), wingId } : null,
        },
      ];
    });
    player.send(5755, { activityId, index, ownHurt: all[own]?.[1] ?? 0, ownRank: own + 1, rankInfo });
  },
  c_5756(player, activityId) {
    const run = runOf(player, activityId);
    if (!run) return;
    const { rewardIds } = partOf(run);
    player.send(5757, { activityId, ownHurt: hurtOf(run), serverHurt: huntOf(run).serverHurt, rewardIds });
  },
  c_5759(player, activityId, from, to) {
    const run = runOf(player, activityId);
    if (!run) return;
    const { damages } = huntOf(run);
    // Bosses enter the map with their first damage, one after another, so they stand in the order
    // of their index and each has a best player. A boss nobody has hurt yet is missing.
    const tops = [...damages].slice(from - 1, to).flatMap(([index, hurts]) => {
      const [id, rankValue] = ranked(hurts)[0]!;
      const person = findPerson(player, id);
      return person ? [{ index, ...faceOf(person), rankValue }] : [];
    });
    player.send(5760, { activityId, tops });
  },
  c_5761(player, activityId) {
    const run = runOf(player, activityId);
    if (!canFight(run)) return;
    // Carries the damage from `send`, which settles the fight, to `result`, which reports it.
    let hurt = 0;
    startReport(player, {
      playType: Play.festivalBoss,
      group: BOSS_FIELD,
      cost: ticket,
      settles: true,
      waves: [[opponentOf(run)]],
      // Settling comes first, so the state told to everybody already has this fight's damage.
      send(reports) {
        hurt = settle(run, reports);
        player.send(1206, { reports });
        tellAll(player.world, activityId);
      },
      result() {
        const reward = grant(player, spoilsOf(run));
        player.send(5764, { activityId, hurt, reward, boss: huntOf(run).boss });
        run.send();
      },
    });
  },
  c_5763: (player) => endReport(player, Play.festivalBoss),
  c_5762(player, activityId) {
    const run = runOf(player, activityId);
    // In this order no ticket is spent when no challenge is left.
    if (!canFight(run) || !spend(player, ticket)) return;
    const attackers = [combatantOf(personOf(player))];
    const waves = [[opponentOf(run)]];
    const hurt = settle(run, reportsOf({ playType: Play.festivalBoss, attackers, waves }, 0));
    // Read after settling, so the answer shows the challenge as used up.
    const { count, nextRecoverTime } = partOf(run);
    const reward = grant(player, spoilsOf(run));
    player.send(5765, { activityId, hurt, reward, count, nextRecoverTime, boss: huntOf(run).boss });
    tellAll(player.world, activityId);
  },
  c_5766(player, activityId, goodId, times) {
    const run = runOf(player, activityId);
    const row = run && rowsOf(run.plan, 'festivalBossShop').find(({ id }) => id === goodId);
    const price = firstCost(row?.price);
    if (!run?.isPlayed || !row || !price || times !== 1) return;
    const { shopInfo, isOpenCard } = partOf(run);
    // A new record joins shopInfo only after payment, so a refused purchase leaves no trace.
    const bought = shopInfo.find((one) => one.goodId === goodId) ?? { goodId, count: 0 };
    const value = isOpenCard ? discounted(price.value, row) : price.value;
    if (bought.count >= row.limitBuy) return refuse(player, BossNotice.soldOut);
    if (!spend(player, [{ key: price.key, value }])) return refuse(player, BossNotice.tooDear);
    bought.count++;
    if (!shopInfo.includes(bought)) shopInfo.push(bought);
    grant(player, row.item);
    player.send(5767, { activityId, good: bought });
  },
};
