/*
 * Holds the counting of deeds against the tasks' texts, against what a player can really do, and
 * against the calendar. Most steps go through a `Resident`, who sends requests as a client would,
 * or through `deeds`, which does what a module asks for; the counts are then read with `done` or
 * `doneToday`. The clock is held from the start of each test, so days and opening hours pass only
 * by `clock.step`, and the midnight jobs run inside that call.
 */
import { beforeEach, expect, test } from 'vitest';
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { deeds } from '#test/deeds';
import { provide } from '#test/promises/requests';
import { allTasks } from '#test/promises/tasks';
import { Resident } from '#test/resident';
import { SCROLL } from './content/skill.ts';
import { give } from './server/bag.ts';
import { rewardGoddess } from './server/goddess.ts';
import { shiftPlay } from './server/limitPlay.ts';
import { roleOf } from './server/login.ts';
import { playOf } from './server/player.ts';
import { clock, DAY, HOUR, MINUTE, SECOND } from './world/clock.ts';
import { rowsById, rowsOf } from './world/tables.ts';
import { type Deed, doneToday } from './world/tasks.ts';
import { resetWorlds } from './world/World.ts';

/**
 * What the texts of tasks call a deed, or what the player gets in its module. All other modules are called by their
 * names.
 */
const WORDS: Readonly<Record<Deed, RegExp>> = {
  [Module.role]: /装备|战斗?力/,
  [Module.forge]: /打造/,
  [Module.strengthen]: /强化|战斗力/,
  [Module.stage]: /关|怪物|角色.*达到|角色等级|女神币|保证金/,
  [Module.skill]: /技能|烈焰斩/,
  [Module.goddess]: /培养|女神的等级/,
  [Module.wing]: /翅膀|羽翼/,
  [Module.goddesses]: /契约|拥有/,
  [Module.shop]: /商城|商店|玫瑰/,
  [Module.trial]: /(?<!勇者|公会)试炼/,
  [Module.house]: /家具/,
  [Module.bounty]: /悬赏/,
  [Module.guildActivities]: /公会捐献/,
  [Module.summon]: /召唤|拥有.*女神/,
  [Module.pet]: /战宠|守蛋/,
  [Module.firstContract]: /契约/,
  [Module.goddessHealing]: /治疗/,
  [Module.goddessFavour]: /心意/,
  crossEnter: /参与战场/,
  crossBoss: /击杀首领/,
  crossKill: /击败敌人/,
  crossSingle: /单人首领/,
};
/**
 * Applied to the text and to the menu's name alike, so that 首领 in one matches "BOSS" or "boss" in
 * the other.
 */
const plain = (text: string): string => text.replace(/首领/g, 'Boss').toLowerCase();
function names(text: string, deed: Deed): boolean {
  const word = WORDS[deed];
  // A missing menu name becomes "?", because an empty string would be found in every text and the
  // task would pass unchecked.
  return word
    ? word.test(text)
    : plain(text).includes(plain(rowsById('menu').get(Number(deed))?.name ?? '?'));
}

// The clock is shared by all tests. Holding it anew also drops the daily jobs that the worlds of
// the test before had put on its schedule.
beforeEach(() => resetWorlds());

test('each task counts the deed that its text names', () => {
  const tasks = allTasks();
  // Comparing the list itself with an empty one, rather than its length with 0, makes a failure
  // show the tasks that don't fit.
  expect(tasks.filter(({ text, deed }) => !names(text, deed))).toEqual([]);
  // Without this check, the test would also pass if it found nothing.
  expect(new Set(tasks.map(({ table }) => table)).size).toBeGreaterThan(15);
});

/** Modules in which there is nothing to count, with the reason. */
const WITHOUT_DEED: Readonly<Record<number, string>> = {
  [Module.idleStage]: 'monsters fall by themselves',
  [Module.recharge]: 'payments are counted',
  [Module.supremeDungeon]: 'its card costs money',
  [Module.daily]: 'its rewards raise the level that the quest asks for',
  [Module.goddessHealing]: 'a story page is done when it has been shown',
  [Module.goddessFavour]: 'a story page is done when it has been shown',
  [Module.firstContract]: 'the contract counts as one with any goddess',
  [Module.firstWing]: 'a story page is done when it has been shown',
};

test('a player can do what each task asks for where it leads, and that is counted', async () => {
  const resident = await Resident.arrive('ann');
  provide(resident.player);
  // Many other deeds need a goddess, a guild, or the floors of the tower.
  for (const moduleId of [Module.goddesses, Module.guild, Module.runeTower]) deeds[moduleId]!(resident);

  // Tries the deed, lets 20 minutes pass and tries again, until something is counted or seven days
  // are over. The step must stay shorter than the half hour for which some plays are open, or it
  // could jump over an opening. The time isn't set back between modules, so each one begins where
  // the last one stopped.
  function isCounted(moduleId: number): boolean {
    // Some plays are open for half an hour, and not every day.
    for (const end = clock.now + 7 * DAY; !resident.done(moduleId) && clock.now < end; clock.step(HOUR / 3))
      deeds[moduleId]?.(resident);
    // The loop also ends when the week is over, so the count has to be asked once more.
    return resident.done(moduleId) > 0;
  }
  // Deeds with names, such as `crossBoss`, become NaN here. That equals no module's id, so this
  // test leaves them out.
  const wanted = new Set(allTasks().map(({ deed }) => Number(deed)));
  const modules = Object.entries(Module).filter(([, id]) => wanted.has(id) && !WITHOUT_DEED[id]);
  expect(modules.filter(([, id]) => !isCounted(id)).map(([name]) => name)).toEqual([]);
}, 60_000);

test('a count is that of what was done: levels, goddesses from rewards, finished runs, and wars', async () => {
  const resident = await Resident.arrive('ann');
  const { player } = resident;
  provide(player);
  for (const part of [2, 3, 4, 5, 6, 7, 8]) resident.request('c_1151', 1, part, 0);
  // Raises eight levels, two of them of the first part.
  resident.request('c_1151', 1, 1, 1);
  // Seven requests for one level each, then one request for eight levels: 15. Counting requests
  // instead of levels would give 8.
  expect(resident.done(Module.strengthen)).toBe(7 + 8);

  // The goddess is given directly, without any request of the player, and has to count all the
  // same.
  rewardGoddess(player, 5);
  expect(resident.done(Module.goddesses)).toBe(1);

  resident.request('c_11200');
  resident.request('c_11213');
  clock.step(10 * SECOND);
  resident.request('c_11205');
  clock.step(10 * SECOND);
  // Twenty seconds in the dungeon with these requests don't make a finished run. The deed below
  // then brings the count to exactly 1, so the first attempt adds nothing later either.
  expect(resident.done(Module.teamDungeon)).toBe(0);
  deeds[Module.teamDungeon]!(resident);
  expect(resident.done(Module.teamDungeon)).toBe(1);

  deeds[Module.guild]!(resident);
  shiftPlay(player.world, LimitType.guildWar);
  for (let visit = 0; visit < 2; visit++) {
    resident.request('c_4706');
    // Both visits must really lead into the war. Otherwise the count of 1 below wouldn't show that
    // two visits to the same war count once.
    expect(playOf(player)).toBe(Play.guildWar);
    resident.request('c_1053');
    clock.step(MINUTE);
  }
  expect(resident.done(Module.guildWar)).toBe(1);
});

test('what a player has raised to the end counts as done on each day on which he plays', async () => {
  const resident = await Resident.arrive('ann');
  const { player } = resident;
  provide(player);
  const finished = [Module.skill, Module.wing, Module.godBook];
  // A function, because the counts belong to a day and have to be read again after each step of
  // the clock.
  const today = () => finished.map((deed) => doneToday(player, deed));

  resident.request('c_1710', 1);
  // The column holds several ids in one string: "1,2" gives 1 and 2.
  const skills = rowsOf('skilltree').flatMap(({ skillId }) => skillId.split(',').map(Number));
  for (let level = 0; level < 10; level++) {
    provide(player);
    for (const id of skills) resident.request('c_1702', id);
  }
  resident.request('c_1807', 1);
  for (let i = 0; i < 500; i++) {
    for (const book of [1, 2, 3, 4, 5]) {
      resident.request('c_6306', book, 10);
      resident.request('c_6307', book);
    }
  }
  clock.step(DAY);
  // Noon plus a day crosses one midnight, whose job counts finished deeds for connected players.
  // Nothing was done on the new day, so each 10 comes from there.
  expect(today()).toEqual([10, 10, 10]);
  const daily = rowsOf('dailyTask').find(({ moduleID }) => moduleID === Module.skill)!;
  // The client has to learn of it too: the last message about the task shows its full number as
  // progress.
  expect(resident.last(2806).task).toMatchObject({ taskId: daily.id, progress: daily.number });

  // Otherwise he would get mails with rewards for days on which he was away.
  const { connection } = player;
  // The midnight job passes over players without a connection, so the new day begins with nothing
  // counted.
  player.connection = null;
  clock.step(DAY);
  expect(today()).toEqual([0, 0, 0]);
  player.connection = connection;
  // No midnight passes between the zeros above and the tens below, so a player who comes back
  // during the day gets his counts here.
  player.sendState();
  expect(today()).toEqual([10, 10, 10]);
});

test("a daily task that a player can't do today counts as done", async () => {
  const resident = await Resident.arrive('ann');
  const { player } = resident;
  for (const id of [Currency.gold, SCROLL]) give(player, id, 10_000_000);
  roleOf(player).level = 30;
  clock.step(DAY);
  // A midnight has passed, but his skills can still be raised, so the task isn't given to him as
  // done.
  expect(doneToday(player, Module.skill)).toBe(0);
  // At level 30 no skill reaches its last level.
  for (let level = 0; level < 10; level++) deeds[Module.skill]!(resident);
  clock.step(DAY);
  // Counts begin at 0 each day, so this 10 isn't left over from the ten deeds of yesterday. It was
  // counted at midnight, when nothing more could be raised.
  expect(doneToday(player, Module.skill)).toBe(10);

  // The battlefield rests today, but isn't open for the player yet.
  expect(doneToday(player, Module.crossBoss)).toBe(0);
  roleOf(player).level = 90;
  // The level changes in the middle of a day, and the count follows without waiting for midnight.
  player.sendState();
  expect(doneToday(player, Module.crossBoss)).toBe(10);
  clock.step(DAY);
  // Unlike skills at their limit, a day of rest counts only for itself: on the next day the player
  // has to fight again.
  expect(doneToday(player, Module.crossBoss)).toBe(0);
});
