/*
 * Plays simulated accounts through the host to test how quickly a player can progress, and checks
 * some promises of the content tables along the way. The long test repeats one routine for thirty
 * days: look at the day's login gift, follow the quest, spend an hour, follow the quest again,
 * note what is open, then sleep. What it notes, the opening day of each module and the level on
 * each day, is compared with the activity plans once the month is over. The tests share the worlds
 * and the clock, so the worlds are reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Module } from '#core/jumps/modules';
import { DressType } from '#module/dress/tables';
import { ShownAs } from '#module/sevenDay/tables';
import { Means } from '#module/summon/tables';
import { welfType } from '#module/welfare/tables';
import { deeds, FIRST_GODDESS } from '#test/deeds';
import { Resident } from '#test/resident';
import { PACT } from './content/goddess.ts';
import { GIFT } from './content/novice.ts';
import { LEVEL_TARGET } from './content/quest.ts';
import { allPlans } from './server/activity/plans.ts';
import { countOf, give } from './server/bag.ts';
import { roleOf } from './server/login.ts';
import { clock, MINUTE } from './world/clock.ts';
import { rowsById, rowsOf } from './world/tables.ts';
import { resetWorlds } from './world/World.ts';

const DAYS = 30;
const KILLS_A_MINUTE = 15;
const HIGH_POOL = 2;
const SUMMON_TICKET = 3352;

/** Modules in which the resident spends his materials each day. */
const UPGRADED_DAILY = [
  Module.role,
  Module.blessing,
  Module.skill,
  Module.relic,
  Module.goddess,
  Module.jewelry,
  Module.wing,
  Module.strengthen,
  Module.soul,
  Module.ring,
  Module.growthGoals,
  Module.codex,
  Module.refine,
  Module.guildSkills,
  Module.guildActivities,
  Module.constellation,
  Module.saintCloth,
];
/** Plays that the resident enters every day, as soon as they are open, and how often. */
const DAILIES: readonly (readonly [moduleId: number, times: number])[] = [
  [Module.trial, 1],
  [Module.summon, 1],
  [Module.arena, 3],
  [Module.personalBoss, 1],
  [Module.goddessTrial, 3],
  [Module.runeTower, 5],
  [Module.holyLand, 4],
  [Module.worldBoss, 2],
  [Module.treasureHunt, 1],
  [Module.manor, 1],
  [Module.abyssBoss, 1],
  [Module.bounty, 1],
  [Module.tarotRealm, 1],
  [Module.teamDungeon, 1],
  [Module.coupleDungeon, 1],
];
/** The other modules with upgrades. Using each of them must be possible within the month. */
const GROWTH_MODULES = [
  Module.redForge,
  Module.blessing,
  Module.rune,
  Module.lifeTree,
  Module.skill,
  Module.relic,
  Module.scripture,
  Module.goddess,
  Module.jewelry,
  Module.wing,
  Module.strengthen,
  Module.gem,
  Module.soul,
  Module.grace,
  Module.ring,
  Module.godBook,
  Module.growthGoals,
  Module.codex,
  Module.tarot,
  Module.abyssEquipment,
  Module.abyssStars,
  Module.inscriptionWashing,
  Module.marriage,
  Module.formation,
  Module.house,
  Module.refine,
  Module.thunder,
  Module.guildSkills,
  Module.constellation,
  Module.saintCloth,
  Module.pet,
  Module.vows,
  Module.awakenSkills,
  Module.forge,
  Module.casting,
  Module.thunderEnergy,
];

/**
 * Plays one day in a fixed order: plays with limited entries first, then an hour of kills, and
 * only then upgrades, so that the day's gains can be spent. Modules not yet used come last.
 */
function spendDay(resident: Resident): void {
  // Closed modules are skipped silently, so the lists may name modules that open much later. An
  // open one must have an entry in `deeds`, or the call throws.
  const visit = (moduleId: number): void => {
    if (resident.isOpen(moduleId)) deeds[moduleId]!(resident);
  };
  for (const [moduleId, times] of DAILIES) for (let i = 0; i < times; i++) visit(moduleId);
  for (const { id, number } of rowsOf('dailyTask'))
    for (let i = 0; i < number; i++) resident.request('c_2805', id);
  for (const { id } of rowsOf('dailyBox')) resident.request('c_2803', id);
  // Sixty steps of 15 kills make 900 kills a day. The clock moves within the loop, so time passes
  // between the kills.
  for (let minute = 0; minute < 60; minute++) {
    resident.kill(KILLS_A_MINUTE);
    clock.step(MINUTE);
  }
  for (const { id } of rowsOf('chapter')) resident.request('c_1213', id);
  for (const moduleId of UPGRADED_DAILY) for (let i = 0; i < 10; i++) visit(moduleId);
  // The loop has no body: it ends at the first boss that isn't beaten, or after twelve victories.
  for (let i = 0; i < 12 && resident.beatStageBoss(); i++);
  // A module drops out once it has been used, so this gives each remaining one a single try a day.
  for (const moduleId of GROWTH_MODULES) if (!resident.done(moduleId)) visit(moduleId);
}

/** The module in which an item is used, if it has one. */
function moduleUsing(itemId: number): number | undefined {
  // The order of the lookups matters: outfits and wing stars are found by their own tables before
  // the item's `useMenu` is consulted. An item that none of them knows gives undefined, which the
  // callers turn into module 0.
  const fashion = rowsOf('fashion').find((row) => row.itemId === itemId);
  if (fashion) return fashion.type === DressType.FASHION ? Module.fashion : Module.weapon;
  if (rowsOf('wingStar').some(({ cost }) => cost[0]!.key === itemId)) return Module.wingSkin;
  return rowsById('item').get(itemId)?.useMenu;
}
/**
 * The long test reads this list by position, so the rows have to be in the order of the login
 * days, with day 2 at index 1.
 */
const loginGifts = rowsOf('welfare').filter(({ type }) => type === welfType.LoginDay);

beforeEach(() => resetWorlds());

test('what the first purchase sells can be used by then, or says from which level on', () => {
  // A module without a row or without a `LEVEL` condition counts as level 0, that is, as open from
  // the start.
  const levelOf = (moduleId = 0): number =>
    Number(
      rowsById('menu')
        .get(moduleId)
        ?.openParam?.find(({ key }) => key === 'LEVEL')?.value ?? 0,
    );
  const sold = rowsOf('firstRecharge').flatMap(({ reward }) => reward.map(({ key }) => key));
  const useless = sold.flatMap((id) => {
    const { name, describe = '' } = rowsById('item').get(id)!;
    const level = levelOf(moduleUsing(id));
    // An item passes if its module opens no later than the first purchase does, or if its
    // description names the exact level. For level 80 the text has to contain "80级开启".
    return level > levelOf(Module.firstPurchase) && !describe.includes(`${level}级开启`) ? name : [];
  });
  expect(useless).toEqual([]);
});

test('the welcome gifts hold no experience, which would end the first story at once', async () => {
  const resident = await Resident.arrive('ann');
  resident.request('c_1908');
  for (const { id } of rowsOf('item').filter(({ useType }) => useType)) {
    const count = countOf(resident.player, id);
    if (count) resident.request('c_1111', id, count, [], []);
  }
  expect(resident.has(1003, 50)).toBe(true);
  expect(resident.level).toBe(1);
});

test('the first summons never gives a goddess who comes to every newcomer anyway', async () => {
  // Luck runs from 0 up to 1 in steps of 0.05. Each step has an account of its own, because only
  // the first summon of an account is tested and the worlds aren't reset within a test.
  for (let luck = 0; luck < 1; luck += 0.05) {
    const resident = await Resident.arrive(`ann${luck}`);
    roleOf(resident.player).goddessId = FIRST_GODDESS;
    give(resident.player, SUMMON_TICKET, 1);
    // Random numbers are fixed only around the summon, so the resident's arrival isn't affected.
    // Every draw within the request gets the same value.
    vi.spyOn(Math, 'random').mockReturnValue(luck);
    resident.request('c_9952', HIGH_POOL, 1, Means.tickets);
    vi.restoreAllMocks();
    const [pact] = resident.last(9953).bonus!;
    // The id of a pact is `PACT` plus the id of its goddess, which the next line subtracts again.
    expect(pact!.id).toBeGreaterThan(PACT);
    expect([FIRST_GODDESS, GIFT.goddessId]).not.toContain(pact!.id - PACT);
  }
});

test('a newcomer is led to level 30 on his first evening, and on from there', async () => {
  const resident = await Resident.arrive('ann');
  // Three rounds of ten minutes make half an hour with 450 kills. The quest is followed before
  // each round, so the kills count towards its current task.
  for (let part = 0; part < 3; part++) {
    resident.followQuest();
    for (let minute = 0; minute < 10; minute++) {
      resident.kill(KILLS_A_MINUTE);
      clock.step(MINUTE);
    }
  }
  // The range leaves room around level 30 in both directions, so that progress that is too fast
  // fails as well.
  expect(resident.level).toBeGreaterThanOrEqual(27);
  expect(resident.level).toBeLessThanOrEqual(34);
  expect(resident.goddesses.length).toBeGreaterThan(1);
});

test('with an hour a day, a player uses every way to grow within a month, and the quest never gets stuck', async () => {
  const resident = await Resident.arrive('ann');
  /** The server's day on which the resident could use each module for the first time. */
  const openedOn = new Map<number, number>();
  const levelOn = new Map<number, number>();
  /** Days on which nothing new opened, though something was still locked. */
  const quiet: number[] = [];
  for (let day = 1; day <= DAYS; day++) {
    // A returning player claims the day's login gift first, and wants to use it.
    const gift = (day > 1 && loginGifts[day - 1]?.reward) || [];
    // Items without a module are checked against module 0.
    const useless = gift.filter(({ key }) => !resident.isOpen(moduleUsing(key) ?? 0));
    // The day is on both sides only so that a failure shows it.
    expect({ day, useless }).toEqual({ day, useless: [] });
    // The id is taken before the day is played, to be compared with that of the task in the
    // evening.
    const { id } = resident.task;
    resident.followQuest();
    spendDay(resident);
    resident.followQuest();
    const { task } = resident;
    // Only tasks that ask for a level or a stage may take longer than a day.
    const isGoal = task.target === LEVEL_TARGET || task.need === task.target;
    expect({ day, name: task.name, hasGone: isGoal || task.id !== id }).toMatchObject({ hasGone: true });
    const menu = rowsOf('menu');
    const open = menu.filter((row) => resident.isOpen(row.id));
    // `openedOn` still holds only the modules of earlier days here, so this has to come before the
    // next line. If 40 were known and 40 of 60 are open now, the day was quiet.
    if (open.length === openedOn.size && open.length < menu.length) quiet.push(day);
    for (const { id: moduleId } of open) if (!openedOn.has(moduleId)) openedOn.set(moduleId, clock.day);
    if (day === 7) {
      const practised = [...UPGRADED_DAILY, ...DAILIES.map(([moduleId]) => moduleId)];
      // By day 7 the goals of practised modules must be reached by the daily routine alone. Goals
      // of other modules and those shown as large are left out.
      const missed = rowsOf('sevenGoals').filter(
        ({ type, link = 0, condition1 }) =>
          type !== ShownAs.large && practised.includes(link) && resident.done(link) < condition1,
      );
      expect(missed.map(({ desc }) => desc)).toEqual([]);
    }
    // Noted before the night, so that the level belongs to the day on which it was reached.
    levelOn.set(clock.day, resident.level);
    resident.sleep();
  }
  expect(GROWTH_MODULES.filter((moduleId) => !resident.done(moduleId))).toEqual([]);
  // Each day opens something new until everything is open. How long that takes depends a little on the player's luck.
  expect(quiet).toEqual([]);
  expect(new Set(openedOn.values()).size).toBeGreaterThan(14);
  // Each module with events opens at least a day before its last event ends. Festivals come again.
  const events = allPlans().flatMap(({ moduleId, activityName, startDay, duration }) =>
    typeof startDay === 'number' ? { moduleId, activityName, end: startDay + duration - 1 } : [],
  );
  const missed = events.filter(({ moduleId }) => {
    const ends = events.flatMap((one) => (one.moduleId === moduleId ? one.end : []));
    // An activity that starts on day 3 and lasts 5 days ends on day 7, so its module has to open
    // by day 6 unless a later activity uses it too. The negated comparison also catches modules
    // that never opened, since comparing undefined gives false.
    return rowsById('menu').has(moduleId) && !(openedOn.get(moduleId)! < Math.max(...ends));
  });
  expect(missed.map(({ activityName }) => activityName)).toEqual([]);
  // Investments end with their activities, and the player has paid for all their levels.
  const unreachable = allPlans().flatMap(({ activityName, rows, startDay, duration }) => {
    const lastDay = Number(startDay) + duration - 1;
    // The map keeps the order of the days, so this finds the level on the activity's last day, or
    // on the last day played if that was earlier. A start that isn't a number becomes NaN, matches
    // no day and gives Infinity, so such an activity is never reported.
    const level = [...levelOn].findLast(([day]) => day <= lastDay)?.[1] ?? Infinity;
    // A condition such as `LEVEL:80` gives 80, and any other gives 0. The highest one decides.
    const goals = rows.map(({ condition }) => Number(/^LEVEL:(\d+)/.exec(String(condition))?.[1] ?? 0));
    return Math.max(...goals) > level ? activityName : [];
  });
  expect(unreachable).toEqual([]);
  // All the growth above has to be possible without spending diamonds.
  expect(resident.diamondsSpent).toBe(0);
}, 900_000);
