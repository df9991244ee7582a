/*
 * Builds a table of cases whose rewards come from draws, wheels, eggs, raids, trips and shops. In
 * each case `shown` holds the rewards read from the tables, some with `weights` beside them, and
 * `play` sends the requests that should bring one of them. Where a player needs a certain state
 * first, `begin` writes it into the stored data or the bag, or moves the clock. `nth` is the
 * number of the play, and cases with several ids, realms or shops use it to go through them in
 * turn.
 */
import { Module } from '#core/jumps/modules';
import { PoolType } from '#module/limitSummon/tables';
import { usualRewards } from '#module/goddessTravel/journeys';
import { MazeStatus, MazeType } from '#module/godMaze/tables';
import { DrawItem, Treasure } from '#host/content/activityDraw';
import { NO_PET } from '#host/content/pet';
import { countOf, give, grant } from '#host/server/bag';
import { newMaze } from '#host/server/godMaze/way';
import { goddessesOf } from '#host/server/goddess';
import { clock, DAY, HOUR, MINUTE } from '#host/world/clock';
import { rowsById, rowsOf } from '#host/world/tables';
import { type Case, eachOf, idsIn, noted, rewardsOf, times, turn } from './Case.ts';
import { send } from './requests.ts';
import { rowsIn } from './tables.ts';

// Rewards that are drawn.

const [HUNT, TICKET, HUNT_POINTS] = [2, 1110, 27];
const SUMMON_POINTS = 3365;
const TREASURE_DRAW = 1281;
const TOWER_WHEEL = 108;
const BOSS_WHEEL = 4001;
/** The stage group and the boss of `crossBoss` that each player fights alone. */
const [LAIR, LAIR_BOSS] = [3401, 3561];

const relics = new Set(rowsOf('relic').map(({ itemId }) => itemId));
/** The chances that a popup shows. */
function chancesOf(rateId: number): Pick<Case, 'shown' | 'weights'> {
  // The player has all relics, so no draw brings another one.
  const rows = rowsOf('rewardRate').filter((row) => row.rateId === rateId && !relics.has(row.reward.key));
  // Both lists come from the same filtered rows, so the weight at an index belongs to the reward
  // at that index. The weights aren't rescaled when relics drop out: of 50, 30 and a relic's 20,
  // the list keeps 50 and 30, which add up to 80.
  return { shown: rows.map(({ reward }) => [reward]), weights: rows.map(({ weight }) => weight) };
}
/**
 * The id both selects the rows of `rewardRate` and goes out with the request, so the chances and
 * the draw can't belong to different boards.
 */
const board = (id: number): Case => ({
  feature: 'activityDraw',
  ...chancesOf(id),
  besides: [DrawItem.coin],
  play: (player) => void send(player, 'c_5805', [id, 0, 1, 0]),
});
const travelLevels = rowsById('goddessTravelLevel');

export const draws: Readonly<Record<string, Case>> = {
  goddessRate: {
    feature: 'summon',
    shown: rewardsOf('goddessRate', 'reward'),
    // The first value alternates between 1 and 2: plays 0, 1, 2 send 1, 2, 1.
    play: (player, nth) => void send(player, 'c_9952', [1 + (nth % 2), 1, 1]),
  },
  LimitSummon: {
    feature: 'limitSummon',
    shown: rowsOf('LimitSummon').map(({ type, item, num }) => {
      const { card, piece } = rowsOf('LimitSummonActivity')[0]!;
      // Only rows of the type `other` name their own item, and their `num` isn't used. The rest
      // take the card or piece of the first activity row, multiplied by `num`.
      return type === PoolType.other ? item : times(type === PoolType.card ? card : piece, num);
    }),
    weights: rowsOf('LimitSummon').map(({ showWeight }) => showWeight),
    besides: [SUMMON_POINTS],
    play: (player) => void send(player, 'c_10703', [1, 1, 0]),
  },
  'lottery, rewardRate': {
    feature: 'treasureHunt',
    ...chancesOf(Module.treasureHunt),
    besides: [HUNT_POINTS],
    begin(player) {
      // This goes before the tickets are counted, so that any it brings are removed too.
      send(player, 'c_3803', []);
      // A ticket among the rewards wouldn't be noticed if each hunt took one.
      give(player, TICKET, -countOf(player, TICKET));
    },
    play(player) {
      send(player, 'c_3800', [HUNT, 1]);
      send(player, 'c_3803', []);
    },
  },
  'lottery of the tower': {
    feature: 'tower',
    shown: rewardsOf('lottery', 'itemId', ({ type }) => type === TOWER_WHEEL),
    // The spins are written straight into the stored state, so that no play has to earn them.
    // `void` drops the assigned number.
    begin: (player) => void (noted<{ spins: number }>(player, 'tower').spins = 99),
    play(player) {
      send(player, 'c_2705', []);
      send(player, 'c_2707', []);
    },
  },
  guildBossTreasure: {
    feature: 'guildPlays',
    ...chancesOf(TREASURE_DRAW),
    begin: (player) => void send(player, 'c_11900', []),
    play: (player) => void send(player, 'c_11903', [2, 0]),
  },
  'limitTreasure for diamonds': board(Treasure.theme),
  'limitTreasure for keys': board(Treasure.rune),
  raterReward: {
    feature: 'boss',
    shown: eachOf(rewardsOf('raterReward', 'reward', ({ id }) => id === BOSS_WHEEL)),
    begin: (player) => void (noted<{ spins: number }>(player, 'teamBoss').spins = 999),
    play: (player) => void send(player, 'c_10861', []),
  },
  portBossReward: {
    feature: 'crossBoss',
    shown: eachOf(rewardsOf('portBossReward', 'UiBonus', ({ id }) => id === LAIR_BOSS)),
    play(player) {
      send(player, 'c_10150', [LAIR]);
      clock.step(HOUR);
    },
  },
  petAwaken: {
    feature: 'pet',
    shown: [
      ...rowsOf('petAwaken').flatMap(({ pets = [] }) => pets.map(({ key }) => [{ key, value: 1 }])),
      [NO_PET],
    ],
    begin(player) {
      // No egg brings a pet of which the player has enough for its top level.
      for (const pet of noted<{ pets: { level: number }[] }>(player, 'pet').pets) pet.level = 1;
      // A negative gift of the whole count leaves none: a player with 7 gets -7.
      for (const { itemId } of rowsOf('pet')) give(player, itemId, -countOf(player, itemId));
    },
    // The day has to pass between the two requests, which both name 1. The ids of `petAwaken` take
    // turns by `nth`.
    play(player, nth) {
      send(player, 'c_10358', [1, turn(idsIn('petAwaken'), nth)]);
      clock.step(DAY);
      send(player, 'c_10359', [1]);
    },
  },
  dragonGame: {
    feature: 'escort',
    shown: rewardsOf('dragonGame', 'reward'),
    begin(player) {
      // At noon, dragons bring the double reward.
      clock.step(3 * HOUR);
      send(player, 'c_3112', [0]);
    },
    // Ends with the same request as `begin`, so each play finds the state that `c_3112` leaves.
    play(player) {
      for (const request of ['c_3104', 'c_3102', 'c_3108']) send(player, request, []);
      send(player, 'c_3112', [0]);
    },
  },
  'dragonGame.lootReward': {
    feature: 'escort',
    shown: rewardsOf('dragonGame', 'lootReward'),
    play(player, _nth, news) {
      clock.step(MINUTE);
      send(player, 'c_3100', []);
      // Takes the first dart with robberies to spare: counts of 0, 0, 2 give the third. There must
      // be one, since `!` checks nothing at run time.
      send(player, 'c_3110', [news(3103).darts!.find(({ spareRobCount }) => spareRobCount)!.playerId]);
    },
  },
  goddessTravel: {
    feature: 'goddessTravel',
    shown: [
      ...rowsOf('goddessTravel').map((realm) => usualRewards(realm, travelLevels.get(realm.level)!)),
      ...eachOf(rewardsOf('goddessTravel', 'rare')),
    ],
    begin(player) {
      clock.step(DAY);
      send(player, 'c_11712', []);
    },
    play(player, nth) {
      const { id, level, cost } = turn(rowsOf('goddessTravel'), nth);
      const { explorers } = noted<{ explorers: Map<number, object> }>(player, 'goddessTravel');
      for (const [goddessId, { info }] of goddessesOf(player)) {
        info!.power = 99_999;
        // Replaces any entry that the goddess has from an earlier play, so her hours start at 0
        // again before the request names her.
        explorers.set(goddessId, { goddessId, level, hours: 0 });
        send(player, 'c_11708', [id, goddessId]);
      }
      clock.step(DAY);
      send(player, 'c_11712', []);
      // The cost is granted once for the play, not once for each goddess, and only after the trip
      // has ended.
      grant(player, cost);
    },
  },
  godnessMazeGoods: {
    feature: 'godMaze',
    shown: rewardsOf('godnessMazeGoods', 'item'),
    // Coins for the way, and for the price.
    besides: [59, 64, 65, 88],
    play(player, nth) {
      const { events } = newMaze(player, nth);
      const shops = [...events.values()].filter(({ type }) => type === MazeType.shop);
      // The shop changes every 9 plays and the last value of the request every 3, so each shop
      // gets 1, 2 and 3. Play 13 takes the shop at index 1 and sends 1 + (4 % 3) = 2.
      const { eventId } = turn(shops, Math.floor(nth / 9));
      // Finds an event that leads to the shop. `follow` is split and compared as whole ids, so
      // that 12 doesn't match in "112,120".
      const before = rowsIn('godnessMazeMap2').find(({ follow }) =>
        String(follow).split(',').includes(String(eventId)),
      );
      // The player stands on that event with its work done, which makes the shop the next step
      // without walking the maze.
      const now = { eventId: before!.id, status: MazeStatus.done, talents: [] };
      Object.assign(noted(player, 'godMaze'), { events, now });
      send(player, 'c_11033', [eventId, 1 + (Math.floor(nth / 3) % 3)]);
    },
  },
};
