/*
 * Lists cases that earn rewards for levels, days, tasks and time, so that what the server gives
 * can be compared with what the tables show. `tryCase` runs `begin` once, before it first counts
 * the player's items, and then repeats `play` until each shown reward has come or 1000 tries are
 * over. A play that brings nothing is repeated with the same `nth` a day later; otherwise `nth`
 * moves on. Many cases write the player's state directly, so that a single request is enough to
 * claim the next row.
 */
import { Currency } from '#core/items/currencies';
import { Play } from '#core/play/playTypes';
import { PickState } from '#module/garden/tables';
import { TaskType } from '#module/quest/tables';
import { give } from '#host/server/bag';
import { houseOf } from '#host/server/house';
import { roleOf } from '#host/server/login';
import { marriageOf } from '#host/server/marriage/marriage';
import { enterPlay, testSetters } from '#host/server/player';
import { teach } from '#host/server/skill';
import { jumpToStage, KILLS_PER_HOUR } from '#host/server/stage/stage';
import { closeModule } from '#host/server/unlock';
import { clock, DAY, HOUR, MINUTE, SECOND } from '#host/world/clock';
import { pairsIn as pairsWith } from '#host/world/formulas';
import { rowsById, rowsOf } from '#host/world/tables';
import { countTask } from '#host/world/tasks';
import { type Case, doEverything, idsIn, noted, rewardsOf, sumOf, times, turn } from './Case.ts';
import { ask, request, send } from './requests.ts';
import { rowsIn } from './tables.ts';

// Rewards for levels, days, tasks and time.

const EXP = 3;
const SEASON = 14 * DAY;
/** The type of the battle pass with the best card. */
const SENIOR = 3;
const VIP_LEVELS = 13;
/** What the very first stage brings in an hour. */
const FIRST_GOLD = 15_000;
const HIGHEST_PEERAGE = 9;
const FIRST_HOUSEKEEPER = 1000;

/**
 * Several tasks can belong to one module, so the set keeps each module once and `nth` doesn't
 * close the same one twice in a row.
 */
const modulesWithTasks = [...new Set(rowsOf('taskFunction').map(({ module }) => module))];
/**
 * Both the shown rewards and the requests are taken from this list, so an `nth` stands for a row
 * that is also expected.
 */
const firstPass = rowsOf('tokenZodiac').filter(({ type }) => type === 1);
/** The battle pass of a season, with its card. */
const battlePass = (table: string, season: number): Case => ({
  feature: 'battlePass',
  shown: ['reward', 'reward1'].flatMap((column) => rewardsOf(table, column, ({ phase }) => phase === season)),
  begin(player) {
    // Season 1 moves the clock by 0 days and season 2 by 14, counted from the date that `prepare`
    // sets.
    clock.step((season - 1) * SEASON);
    const { state } = noted<{ state: object }>(player, 'battlePass');
    Object.assign(state, { passType: SENIOR, level: 0, free: [], paid: [] });
  },
  play(player, nth) {
    // The level is set rather than earned: `nth` 0 claims at level 1, `nth` 1 at level 2. Lists of
    // claims are emptied only in `begin`, so each level adds just its own rewards.
    noted<{ state: { level: number } }>(player, 'battlePass').state.level = nth + 1;
    send(player, 'c_8607', []);
  },
});
/**
 * A text such as "5,6" leads to the row of dish 5. The row has to exist.
 */
const firstDishOf = (foodKinds: string) => rowsById('dish').get(Number(foodKinds.split(',')[0]))!;

export const progress: Readonly<Record<string, Case>> = {
  taskFunction: {
    feature: 'unlock',
    shown: rewardsOf('taskFunction', 'reward'),
    play(player, nth) {
      const moduleId = turn(modulesWithTasks, nth);
      // `prepare` has raised the player to a very high level, so the module is closed again before
      // the request names it.
      closeModule(player, moduleId);
      send(player, 'c_4013', [moduleId]);
    },
  },
  task: {
    feature: 'quest',
    shown: rewardsOf('task', 'reward'),
    begin: (player) => void (noted<{ passed: number }>(player, 'stage').passed = 9999),
    play(player, nth) {
      const { id, type, target = 0 } = turn(rowsOf('task'), nth);
      roleOf(player).taskId = id;
      // Progress left from the row before must not count for this one.
      Object.assign(noted(player, 'quest'), { progress: 0, isDone: false });
      countTask(player, 'stageKill', 99);
      // All three requests go out for each row, whatever its type, so the play needs no knowledge
      // of which one a task waits for.
      send(player, 'c_1305', [target]);
      send(player, 'c_1306', [target, 99]);
      send(player, 'c_1308', [id]);
      if (type === TaskType.targetProgress) teach(player, target);
      player.tell('levelChanged', 0);
    },
  },
  limitPuzzleTask: {
    feature: 'puzzleTask',
    shown: rewardsOf('limitPuzzleTask', 'reward'),
    begin: (player) => noted<{ claimed: Set<string> }>(player, 'puzzleTask').claimed.clear(),
    play(player) {
      doEverything(player);
      // Each play asks for all rows, whatever `nth` is. Several rewards can therefore arrive at
      // once, and `tryCase` splits their sum into the shown columns.
      for (const { id, activityId } of rowsIn('limitPuzzleTask'))
        send(player, 'c_11502', [id, Number(activityId)]);
    },
  },
  boatTask: {
    feature: 'treasureBay',
    shown: rewardsOf('boatTask', 'reward'),
    begin(player) {
      const { task } = noted<{ task: object }>(player, 'treasureBay');
      Object.assign(task, { curTarget: 1, curStage: 1, repairStart: 0, allFinish: 0 });
    },
    play(player) {
      doEverything(player);
      send(player, 'c_8842', []);
      clock.step(HOUR);
      send(player, 'c_8842', []);
    },
  },
  video: {
    feature: 'channelPush',
    shown: rewardsOf('video', 'reward'),
    play(player, nth) {
      const id = turn(idsIn('video'), nth);
      // The nine views come first, since the claim after them names the same video.
      for (let views = 0; views < 9; views++) send(player, 'c_11803', [id]);
      send(player, 'c_11802', [id]);
    },
  },
  token: battlePass('token', 1),
  honour: battlePass('honour', 2),
  tokenZodiac: {
    feature: 'holyLand',
    shown: firstPass.map(({ reward, reward1 }) => sumOf(reward, reward1)),
    begin: (player) =>
      void Object.assign(noted<{ pass: object }>(player, 'holyLandPass').pass, { count: 9999, isHigh: 1 }),
    play: (player, nth) => void send(player, 'c_8652', [turn(firstPass, nth).id]),
  },
  'vip.dayReward': {
    feature: 'vip',
    shown: rewardsOf('vip', 'dayReward'),
    play(player, nth) {
      // Runs through 0 to 12 and starts again: `nth` 12 gives level 12, `nth` 13 gives 0. If a
      // second claim on the same day brings nothing, `tryCase` steps to the next day and tries the
      // same level again.
      roleOf(player).vipLv = nth % VIP_LEVELS;
      send(player, 'c_3605', []);
    },
  },
  chapter: {
    feature: 'stage',
    shown: rewardsOf('chapter', 'reward'),
    begin(player) {
      noted<{ passed: number }>(player, 'stage').passed = 9999;
      noted<{ chapters: number[] }>(player, 'stageRewards').chapters = [];
    },
    play: (player, nth) => void send(player, 'c_1213', [turn(idsIn('chapter'), nth)]),
  },
  'chapter.baseReward': {
    feature: 'stage',
    shown: rowsOf('chapter').map(({ baseReward: [extra] }) => [
      { key: Currency.gold, value: FIRST_GOLD + Number(extra?.value ?? 0) },
    ]),
    besides: [EXP],
    play(player, nth, news) {
      // The jump has to come first, because `news(1202)` returns the latest message of that kind,
      // and its `portId` leads to the monster of this stage.
      jumpToStage(player, turn(rowsOf('chapter'), nth).chapter[0]);
      const [wave = 0] = rowsById('portGroup').get(news(1202).info!.portId)!.portMonster!;
      // Reports the kills of one hour, to match the shown gold: 15,000 plus the row's extra, so an
      // extra of 500 makes 15,500. `ask` is enough, as there is no fight to win.
      ask(player, 'c_1203', [rowsById('portMonster').get(wave)!.monster!, KILLS_PER_HOUR]);
    },
  },
  'portTower.dailyReward': {
    feature: 'tower',
    shown: rewardsOf('portTower', 'dailyReward'),
    play(player, nth) {
      // Gives the floors 1, 11, 21 and so on up to 91, then 1 again; `nth` 3 stands for floor 31.
      noted<{ floor: number }>(player, 'tower').floor = 1 + 10 * (nth % 10);
      send(player, 'c_2703', [0]);
    },
  },
  braveTrial: {
    feature: 'trial',
    shown: rowsOf('braveTrial').map(({ levels: [, last], freeReward, breakReward }) =>
      pairsWith([...freeReward, ...breakReward], { BRAVE_LEVEL: last }).map(({ key, value }) => ({
        key: Number(key),
        value,
      })),
    ),
    play(player, nth) {
      const [, last] = turn(rowsOf('braveTrial'), nth).levels;
      // The shown amounts are worked out with `BRAVE_LEVEL` at the last level of the row, so the
      // player has to stand at the same level.
      Object.assign(noted(player, 'goddessTrial'), { level: last, breakLevel: last });
      clock.step(DAY);
      send(player, 'c_2505', []);
      send(player, 'c_2510', []);
    },
  },
  petMaster: {
    feature: 'pet',
    shown: rewardsOf('petMaster', 'reward'),
    begin: (player) => void (noted<{ master: { level: number } }>(player, 'petHatch').master.level = 1),
    play(player) {
      // Only the experience is refilled. The level is left as it is, so that each play goes on
      // from where the last one ended.
      noted<{ master: { exp: number } }>(player, 'petHatch').master.exp = 99_999;
      send(player, 'c_10386', []);
    },
  },
  caseCowReward: {
    feature: 'prayer',
    shown: rewardsOf('caseCowReward', 'reward'),
    begin: (player) => void Object.assign(noted(player, 'prayer'), { total: 999, claimed: [] }),
    play: (player, nth) => void send(player, 'c_4319', [nth + 1]),
  },
  teacherRateReward: {
    feature: 'teacher',
    shown: rewardsOf('teacherRateReward', 'reward'),
    play(player, nth) {
      const [pair] = noted<{ pairs: Record<'master' | 'pupil', { id: number }>[] }>(player, 'teacher').pairs;
      // Both members are reset in each play, so claims of an earlier try don't block this one.
      for (const member of [pair!.master, pair!.pupil]) Object.assign(member, { tasks: 99, claimed: [] });
      send(player, 'c_10904', [pair!.pupil.id, nth + 1]);
    },
  },
  'manorbuild, manorpeerage': {
    feature: 'manor',
    shown: [
      sumOf(
        ...rewardsOf('manorbuild', 'reward'),
        ...rewardsOf('manorpeerage', 'showreward', ({ level }) => level === HIGHEST_PEERAGE),
      ),
    ],
    begin(player) {
      // Goddesses would raise the yield.
      noted<{ sent: Map<string, number> }>(player, 'manor').sent.clear();
      // Collects what is already there. The items are first counted after `begin`, so this doesn't
      // mix with the yield of the hour that `play` measures.
      send(player, 'c_11656', []);
    },
    play(player) {
      clock.step(HOUR);
      send(player, 'c_11656', []);
    },
  },
  'guildLevel.createReward': {
    feature: 'guild',
    shown: rewardsOf('guildLevel', 'createReward'),
    play(player, nth) {
      testSetters['guild']!(player, 0);
      clock.step(DAY);
      // The name is a text, which `ask` can't send. `nth` 0 asks for "g0" with 1, `nth` 1 for "g1"
      // with 2, and `nth` 2 for "g2" with 1 again.
      request(player, '3200', `g${nth}`, 1 + (nth % 2));
    },
  },
  marriageActive: {
    feature: 'marriage',
    shown: rewardsOf('marriageActive', 'reward'),
    begin(player) {
      Object.assign(noted(player, 'coupleGifts'), { claimed: [], roses: 99_999 });
      Object.assign(marriageOf(player), { marryTime: 0, blessings: Array(999).fill({}) });
      // Whatever this brings arrives before the items are first counted, and so isn't taken for a
      // gift.
      ask(player, 'c_1908', []);
    },
    play(player) {
      // The gifts come by mail.
      ask(player, 'c_8562', []);
      ask(player, 'c_1908', []);
    },
  },
  marriageFlower: {
    feature: 'garden',
    shown: rowsOf('marriageFlower').map(({ reward1, reward2 }) => sumOf(reward1, reward2)),
    play(player, nth) {
      // `nth` serves as the time, which gives each picking its own key; the request below finds it
      // by owner and time.
      const picked = { type: PickState.finished, ownerId: roleOf(player).id, time: nth };
      const flowerType = turn(idsIn('marriageFlower'), nth);
      Object.assign(noted(player, 'garden'), {
        pickings: [{ ...picked, ownerName: '', gods: [], flowerType }],
      });
      ask(player, 'c_11109', [picked.ownerId, picked.time]);
    },
  },
  'banquetLevel, dish': {
    feature: 'banquet',
    shown: rowsOf('banquetLevel').map(({ foodKinds, condition, reward }) =>
      sumOf(times(firstDishOf(foodKinds).hostReward, condition), reward),
    ),
    begin(player) {
      // Housekeepers would raise the reward.
      const house = houseOf(player);
      house.items = house.items.filter(({ id }) => id < FIRST_HOUSEKEEPER);
      // The dishes are handed out before the items are first counted, so they don't appear as
      // gains.
      for (const id of idsIn('dish')) give(player, id, 99);
    },
    play(player, nth) {
      const { id, foodKinds, condition, time, rewardTimes } = turn(rowsOf('banquetLevel'), nth);
      enterPlay(player, Play.house);
      ask(player, 'c_9108', [roleOf(player).id]);
      // Serves the first `condition` kinds: with "5,6,7" and 2, dishes 5 and 6. The shown sum
      // takes the reward of the first dish `condition` times, which fits if the served dishes have
      // equal rewards.
      request(player, '9157', id, foodKinds.split(',').slice(0, condition).map(Number), []);
      // Waits for exactly one reward: a `time` of 60 with 3 `rewardTimes` makes 20 seconds.
      clock.step((time / rewardTimes) * SECOND);
      // A player who stays would get the next reward, too.
      enterPlay(player, Play.stage);
      clock.step(10 * MINUTE);
    },
  },
  'dish.guestReward': {
    feature: 'banquet',
    shown: rowsOf('banquetLevel')
      .slice(1, 2)
      .map(({ foodKinds, condition }) => times(firstDishOf(foodKinds).guestReward, condition)),
    // `nth` isn't needed, because only the second row of the table is shown.
    play(player, _nth, news) {
      testSetters['banquet']!(player, 0);
      enterPlay(player, Play.house);
      // Takes the last invitation of the latest message, so the setter has to run before it.
      ask(player, 'c_9108', [news(9153).invitations!.at(-1)!.holderId]);
    },
  },
};
