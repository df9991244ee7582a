/*
 * Builds a table of cases whose rewards come from fights, or from goals, boxes and logs that go
 * with them. `shown` holds the rewards in the tables, and `besides` lists items that can come
 * along without being part of them. A `play` brings the player to the right point by writing
 * progress into the stored state, by shifting a limited play into its time or by sending requests,
 * and then fights or claims. Order matters there: the state is written and the play shifted before
 * the player enters or fights. `nth` chooses the row, floor or level, so that repeated plays cover
 * the table.
 */
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { Dungeon } from '#module/trial/tables';
import type { Player } from '#host/Player';
import { isFighting } from '#host/scene/livePlays';
import { slainToday } from '#host/server/boss/lairs';
import { isRunning, shiftPlay } from '#host/server/limitPlay';
import { enterPlay } from '#host/server/player';
import { clock, HOUR, MINUTE, SECOND } from '#host/world/clock';
import { rowsOf } from '#host/world/tables';
import { type Case, eachOf, idsIn, noted, rewardsOf, sumOf, times, turn } from './Case.ts';
import { ask, fight, send, strike } from './requests.ts';
import { pairsIn, rowsIn } from './tables.ts';

// Rewards for fights.

const [GOLD, BOUNTY, GEM, SHELL, COMPASS] = [2, 33, 1300, 17_010, 27_011];
/** What the first player of a server gets besides on the last floor of the maze. */
const FIRST_IN_MAZE = pairsIn('1:500,1103:3');
/**
 * As a modulus for `nth`, this gives every layer its turn as the last one of a run.
 */
const LAYERS = rowsIn('teamFbLayer').length;
const GREAT_BOX = 2;
/** What the supreme card adds to the rewards of daily trials. */
const WITH_CARD = 1.5;

/**
 * Both requests name the same box, and their order is fixed.
 */
const openBox = (player: Player, index: number): void =>
  ['c_7705', 'c_7706'].forEach((request) => ask(player, request, [index]));

export const fights: Readonly<Record<string, Case>> = {
  portChapter: {
    feature: 'battle',
    shown: rewardsOf('portChapter', 'reward'),
    play(player, nth) {
      // Only the first number of the chapter's range is needed: if it is 21, `passed` becomes 20,
      // so the player stands right before the chapter.
      const [first] = turn(rowsOf('portChapter'), nth).chapter;
      for (let wave = 0; wave < 5; wave++) {
        // Written anew for each wave, so that what the bosses of the wave before changed in these
        // fields doesn't carry over.
        Object.assign(noted(player, 'stage'), { passed: first - 1, wave, kills: 9999 });
        for (const { boss } of rowsOf('portMonster')) if (boss) ask(player, 'c_1205', [boss]);
      }
      fight(player);
    },
  },
  jigsaw: {
    feature: 'chronicle',
    shown: rewardsOf('jigsaw', 'portReward'),
    // Owning a chip for every row and having no dungeon on record lets each play claim another row
    // without playing for it.
    begin(player) {
      noted<{ chips: number[] }>(player, 'chronicle').chips = idsIn('jigsaw');
      noted<{ dungeons: Set<number> }>(player, 'chronicleDungeon').dungeons.clear();
    },
    play: (player, nth) => void send(player, 'c_5206', [nth + 1]),
  },
  portDungeonType: {
    feature: 'trial',
    shown: rewardsOf('portDungeonType', 'reward', ({ id }) => id !== Dungeon.love).map((reward) =>
      times(reward, WITH_CARD),
    ),
    play(player, nth) {
      // Stars would raise the rewards.
      noted<{ records: Map<number, object> }>(player, 'trial').records.clear();
      // `nth` stays the same within a play, so both requests name the same dungeon.
      for (const request of ['c_2204', 'c_2206'])
        send(player, request, [turn(idsIn('portDungeonType'), nth)]);
    },
  },
  marriagerlReward: {
    feature: 'coupleDungeon',
    shown: [
      ...rewardsOf('marriagerlReward', 'reward', ({ level }) => !!level),
      ...rewardsOf('portDungeonType', 'reward', ({ id }) => id === Dungeon.love),
    ],
    // Each kill brings some.
    besides: [GOLD],
    play(player, nth) {
      ask(player, 'c_8541', []);
      // Goes through 1 to 60 and begins again: play 59 gives 60, play 60 gives 1.
      fight(player, 1 + (nth % 60), SECOND / 4);
    },
  },
  portTower: {
    feature: 'tower',
    shown: rewardsOf('portTower', 'reward'),
    play(player, nth) {
      // Starts from floors 0, 10, 20 and so on up to 90, so play 12 starts from 20.
      noted<{ floor: number }>(player, 'tower').floor = 10 * (nth % 10);
      send(player, 'c_2715', []);
    },
  },
  bountyBoss: {
    feature: 'bounty',
    shown: rewardsOf('bountyBoss', 'reward'),
    besides: [BOUNTY],
    begin(player) {
      // Bosses of all qualities come often on this difficulty. On others, some are rare or never come.
      noted<{ highestDps: number }>(player, 'bounty').highestDps = rowsOf('bountyDiff').at(-2)!.dps[0]!;
    },
    // `c_7914` comes first, because the id of the boss is taken from the list in message 7901 as
    // it stands after that request.
    play(player, nth, news) {
      send(player, 'c_7914', []);
      // The board begins with the lowest quality, so each card has its turn.
      send(player, 'c_7902', [turn(news(7901).bossList!, nth).bossId]);
    },
  },
  'bountyBoss.helpReward': {
    feature: 'bounty',
    shown: rewardsOf('bountyBoss', 'helpReward'),
    play(player, _nth, news) {
      const { playerId, createTime } = news(7909).helps![0]!;
      send(player, 'c_7908', [playerId, createTime]);
      clock.step(4 * MINUTE);
    },
  },
  revengeKind: {
    feature: 'pvp',
    shown: rewardsOf('revengeKind', 'reward'),
    // Sends one request at most. The first log without a result ends the play, and if no kind has
    // such a log, nothing is sent.
    play(player, _nth, news) {
      for (const { kind, revengeLogs } of news(3450).kinds!) {
        const log = revengeLogs!.find(({ result }) => !result);
        if (log) return void send(player, 'c_3453', [kind, log.id, log.time, 0]);
      }
    },
  },
  wholeTest: {
    feature: 'crossBoss',
    shown: [...rewardsOf('wholeTest', 'showReward'), ...rewardsOf('wholeTest', 'npcReward')],
    play(player) {
      send(player, 'c_9918', [0, 300]);
      send(player, 'c_9903', [0]);
      send(player, 'c_9912', []);
    },
  },
  guildInvade: {
    feature: 'guildPlays',
    shown: rewardsOf('guildInvade', 'reward'),
    play(player, nth) {
      // Keeps the best result between 1 and 40: play 45 sets 6. It has to be there before `c_5612`
      // starts the fight.
      noted<{ best: number }>(player, 'invasion').best = 1 + (nth % 40);
      ask(player, 'c_5612', []);
      fight(player, 3);
    },
  },
  teamFbLayer: {
    feature: 'team',
    shown: [...rewardsOf('teamFbLayer', 'reward'), ...rewardsOf('teamFbLayer', 'extraReward')],
    play(player, nth) {
      send(player, 'c_11200', []);
      send(player, 'c_11205', []);
      // With 5 layers, play 7 passes 7 % 5 = 2 of them here, and the request after the hour is for
      // the third. Play 0 passes none, so its first layer is also its last.
      for (let layer = 0; layer < nth % LAYERS; layer++) send(player, 'c_11214', []);
      // The run's time is over, so this layer is the last.
      clock.step(HOUR);
      send(player, 'c_11214', []);
    },
  },
  teamBoss: {
    feature: 'team',
    shown: rowsIn('teamBoss').map(({ reward, killReward }) => sumOf(pairsIn(reward), pairsIn(killReward))),
    play(player, nth) {
      shiftPlay(player.world, LimitType.crossTeam);
      send(player, 'c_12100', [turn(idsIn('teamBoss'), nth)]);
      send(player, 'c_12103', []);
      clock.step(MINUTE);
    },
  },
  cityBoss: {
    feature: 'cityBoss',
    shown: rewardsOf('cityBoss', 'reward'),
    // This count belongs to the world, not to the player, so it is set through `world`.
    begin: ({ world }) => void (slainToday(world).count = 99),
    // The shift comes first, so that the city attack is on when the player enters, and the minutes
    // afterwards separate this fight from the next.
    play(player) {
      shiftPlay(player.world, LimitType.cityAttack);
      enterPlay(player, Play.city);
      fight(player);
      clock.step(3 * MINUTE);
    },
  },
  eternalGoal: {
    feature: 'eternal',
    shown: rewardsOf('eternalGoal', 'reward'),
    besides: [GOLD, GEM],
    begin(player) {
      shiftPlay(player.world, LimitType.eternal);
      enterPlay(player, Play.eternalBattle);
    },
    play(player, nth) {
      // The strikes come before the claim, so that the goal can be reached within the same play.
      strike(player, 60);
      ask(player, 'c_6110', [turn(idsIn('eternalGoal'), nth)]);
    },
  },
  goddessReward: {
    feature: 'goddessGuard',
    shown: rewardsOf('goddessReward', 'reward'),
    begin(player, news) {
      shiftPlay(player.world, LimitType.goddessGuard);
      ask(player, 'c_4800', []);
      const { score } = rowsOf('goddessReward').at(-1)!;
      // Strikes in steps of 1 until the score reaches that of the last row, so that the plays only
      // have to claim. Before the first message 4805 the score counts as 0, and the limit of 600
      // keeps the loop from running forever.
      for (let seconds = 0; seconds < 600 && (news(4805)?.score ?? 0) < score; seconds++) strike(player, 1);
    },
    play: (player, nth) => ask(player, 'c_4803', [turn(idsIn('goddessReward'), nth)]),
  },
  'mazeBox, mazeFloor': {
    feature: 'maze',
    shown: [
      ...eachOf(rewardsOf('mazeBox', 'rewardPool', ({ type }) => type !== GREAT_BOX)),
      ...rewardsOf('mazeBox', 'rewardPool', ({ type }) => type === GREAT_BOX),
      ...rewardsOf('mazeFloor', 'reward').slice(0, -1),
      sumOf(rewardsOf('mazeFloor', 'reward').at(-1)!, FIRST_IN_MAZE),
    ],
    besides: [COMPASS],
    play(player, nth, news) {
      // A maze that is already running is left as it is, and the clock moves only when there is
      // none.
      if (!isRunning(player.world, LimitType.maze)) shiftPlay(player.world, LimitType.maze);
      ask(player, 'c_7701', []);
      // Odd plays open every box on the list, and even plays climb, so both tables get their
      // share.
      if (nth % 2) return news(7702).boxes!.forEach(({ index }) => openBox(player, index));
      // Up to the next floor with a reward.
      const reached = (): number => Math.floor(news(7702).best / 5);
      const before = reached();
      // Goes on until `best` passes the next multiple of 5: from 7, `reached` is 1 and becomes 2
      // at 10. The doors are tried as 0, 1, 2, 0 and so on, at most 99 times.
      for (let doors = 0; doors < 99 && reached() === before; doors++) {
        ask(player, 'c_7704', [doors % 3]);
        ask(player, 'c_7709', []);
      }
    },
  },
  petPlay: {
    feature: 'petisland',
    // This player always does most damage, so he gets the reward for the first place.
    shown: [
      ...rewardsOf('petPlay', 'reward1'),
      ...rewardsOf('petPlay', 'reward2').map((places) => places.slice(0, 1)),
    ],
    besides: [SHELL],
    play(player) {
      // Enters only when no fight is going on, so that later plays add their damage to the same
      // fight.
      if (!isFighting(player, Play.petIsland)) enterPlay(player, Play.petIsland);
      strike(player, 20);
    },
  },
};
