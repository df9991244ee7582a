/*
 * Runs the arena, where a player spends daily tries on duels and climbs through stages and
 * divisions by winning stars. A request for candidates draws an opponent and stores him in the
 * state, and the following fight uses him. The result of the duel then changes the record, pays
 * the prize and writes the log. Places are worked out on demand from robots and players together,
 * and the best are paid by mail on Mondays.
 */
import { Module } from '#core/jumps/modules';
import type { LadderCandidate, LadderClaim, LadderRankEntry, LadderRecord } from '#protocol/pvp';
import { Play } from '#core/play/playTypes';
import { ARENA_GROUP, DAILY_FIGHTS, divisions, PRICE } from '../../content/pvp.ts';
import type { Player } from '../../Player.ts';
import { atEachSettling, noteDuel, startDuel } from './duels.ts';
import { combatantOf, scenePlayerOf } from '../../scene/combatants.ts';
import { opponentsFor } from '../../scene/opponents.ts';
import { endReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, MONDAY } from '../../world/clock.ts';
import { namedPlayers, playerOf } from '../../world/people.ts';
import { countTask } from '../../world/tasks.ts';
import { Tries } from '../../world/Tries.ts';
import { award, grant, spend } from '../bag.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { testSetters } from '../player.ts';
import { privilegeOf } from '../vip/cards.ts';

const MAX_PURCHASES = 5;
const CANDIDATES = 5;
const RANKED_PLAYERS = 20;
const PRIZE = { win: '5:60,2:20000', loss: '5:20' };
/** The week's prizes for the best places. */
const PRIZES = divisions.at(-1)!.rankReward!;

interface State {
  record: LadderRecord;
  readonly claims: LadderClaim[];
  isDouble: boolean;
  closed: boolean;
  matched?: Person | undefined;
}

const stateOf = (player: Player): State =>
  player.part('ladder', (isLateGame) => {
    // Settling comes daily, so the job checks the weekday itself. It is set up here, together with
    // the player's state.
    atEachSettling(() => clock.weekday === MONDAY && payRank(player));
    const record = isLateGame
      ? { dan: 3, stage: 2, star: 3, winCount: 52 }
      : { dan: 1, stage: 1, star: 0, winCount: 0 };
    return { record, claims: isLateGame ? [{ dan: 1, stage: 2 }] : [], isDouble: false, closed: false };
  });
export const isArenaClosed = (player: Player): boolean => stateOf(player).closed;
/**
 * The limit is worked out on each call, so a changed privilege needs no update here;
 * `cardsChanged` just sends the new number.
 */
const fightsOf = (player: Player): Tries =>
  new Tries(player, 'ladder', DAILY_FIGHTS + privilegeOf(player, 'LadderMax'));
const mayFight = (player: Player): boolean => !stateOf(player).closed && fightsOf(player).left > 0;

/**
 * Records count stages upwards from 1, but the screen counts down to 1. In a division with 5
 * stages, stage 1 is shown as 5 and stage 5 as 1.
 */
const shownStage = ({ dan, stage }: LadderRecord): number => divisions[dan - 1]!.stages - stage + 1;

/**
 * Adds or takes stars. One star more than a stage has leads to the next stage; lost stars never lead to a lower one.
 */
function withStars(record: LadderRecord, change: number): LadderRecord {
  let { dan, stage, star } = record;
  star = Math.max(0, star + change);
  // A full stage stays as it is until one more star comes. With 3 stars to a stage, 3 + 1 = 4
  // becomes star 1 of the next stage. The loop carries any number of stars, which `robotRecord`
  // needs because it adds all of a robot's wins at once.
  while (star > divisions[dan - 1]!.stars) {
    const { stars, stages } = divisions[dan - 1]!;
    star -= stars;
    [dan, stage] = stage < stages ? [dan, stage + 1] : [dan + 1, 1];
  }
  return { ...record, dan, stage, star };
}

/**
 * The record of a robot in the ranking. `index` is his place among the strongest. The robots in the places with prizes
 * are all in the top division, because the screen shows only their stars.
 */
function robotRecord(index: number): LadderRecord {
  // The wins fall by 3 a place among the prizes and by 7 a place after them. Index 0 has 150,
  // index 1 has 147 if it is among the prizes, and an index 19 outside them has 150 - 133 = 17.
  const winCount = 150 - (index < PRIZES.length ? 3 : 7) * index;
  return withStars({ dan: 1, stage: 1, star: 0, winCount }, winCount);
}
/** What an opponent has reached. Robots outside the ranking are about as far as the player. */
function recordOf({ id }: Person, player: Player): LadderRecord {
  const played = playerOf(player.world, id);
  if (played) return stateOf(played).record;
  const index = player.world.locals.findIndex((robot) => robot.id === id);
  if (index < RANKED_PLAYERS) return robotRecord(index);
  // The change runs from -3 to 5 stars. A negative one only takes stars within the stage, while a
  // positive one may lead to the next.
  return withStars(stateOf(player).record, Math.floor(Math.random() * 9) - 3);
}

/** The best of the player's server, and his own entry, whose rank is 0 if he isn't among them. */
function ranksOf(player: Player): { ranks: LadderRankEntry[]; own: LadderRankEntry | null } {
  const robots = player.world.locals
    .slice(0, RANKED_PLAYERS)
    .map(({ name }, i) => ({ rank: 0, name, playInfo: robotRecord(i) }));
  const players = namedPlayers(player.world);
  const played = players.map((one) => ({ rank: 0, name: roleOf(one).name, playInfo: stateOf(one).record }));
  const own = played[players.indexOf(player)] ?? null;
  // The sort keeps the order of equal entries, so a robot stays ahead of a player with the same
  // record.
  const ranks = [...robots, ...played]
    .sort(({ playInfo: a }, { playInfo: b }) => b.dan - a.dan || b.stage - a.stage || b.star - a.star)
    .slice(0, RANKED_PLAYERS);
  // `own` is the same object as the player's entry in the list, so it gets its rank here too. An
  // entry that was cut off keeps 0.
  for (const [i, entry] of ranks.entries()) entry.rank = i + 1;
  return { ranks, own };
}

function payRank(player: Player): void {
  const rank = ranksOf(player).own?.rank;
  const rewards = PRIZES.find(({ key }) => key === rank)?.value;
  if (rewards)
    postMail(player, { title: '竞技场排名奖励', message: `你上周在竞技场排名第${rank}。`, rewards });
}

function send(player: Player): void {
  const { record, claims, isDouble, closed } = stateOf(player);
  const fights = fightsOf(player);
  player.send(3301, {
    myInfo: record,
    count: fights.left,
    buysLeft: MAX_PURCHASES - fights.boughtToday,
    resetTime: clock.midnight(1),
    dbl: Number(isDouble),
    closed: Number(closed),
    claims,
  });
}

/** Until his first victory a player meets the weakest of his equals. */
function randomOpponent(player: Player): Person {
  const equals = opponentsFor(player, CANDIDATES);
  if (!stateOf(player).record.winCount) return equals.toSorted((a, b) => a.power - b.power)[0]!;
  // The index relies on `opponentsFor` returning as many persons as it was asked for.
  return equals[Math.floor(Math.random() * CANDIDATES)]!;
}

function fight(player: Player): void {
  const state = stateOf(player);
  if (!mayFight(player)) return send(player);
  // The opponent whom the player has been shown comes first; one is drawn here only if none is
  // stored.
  const opponent = state.matched ?? randomOpponent(player);
  // A double fight takes two tries, so with a single try left it counts once even if the switch is
  // on. The number is fixed here, and switching during the fight doesn't change its result.
  const times = state.isDouble && fightsOf(player).left > 1 ? 2 : 1;
  startDuel(
    player,
    {
      playType: Play.arena,
      group: ARENA_GROUP,
      waves: [[combatantOf(opponent)]],
      settles: true,
      send(reports) {
        fightsOf(player).use(times);
        // Without this the next fight would meet the same opponent again.
        state.matched = undefined;
        send(player);
        player.send(1206, { reports });
      },
    },
    (win, _, skip) => {
      const addStar = win ? times : 0;
      const winCount = state.record.winCount + addStar;
      // A loss makes `addStar` 0, so `-times` applies: a single loss takes 1 star and a double one
      // takes 2. A double win adds 2 stars and also 2 to `winCount`.
      state.record = withStars({ ...state.record, winCount }, addStar || -times);
      const rewards = grant(player, win ? PRIZE.win : PRIZE.loss, times);
      noteDuel(player, Play.arena, opponent.name, win, rewards);
      player.send(3311, { win: Number(win), skip, dbl: times - 1, addStar, rewards, myInfo: state.record });
      countTask(player, Module.arena, times);
    },
  );
}

/** `test/player?account=ann&arenaClosed=1` closes the arena for the player, 0 opens it. */
testSetters['arenaClosed'] = (player, closed) => {
  stateOf(player).closed = !!closed;
  send(player);
};

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send, cardsChanged: send };

export const answers: ServerModule['answers'] = {
  c_3302(player) {
    if (!mayFight(player)) return send(player);
    const state = stateOf(player);
    // The opponent is stored before the answer goes out, so that the fight is against the one
    // shown.
    const opponent = (state.matched = randomOpponent(player));
    const candidates = [...opponentsFor(player, CANDIDATES - 1), opponent].map((person): LadderCandidate => {
      const record = recordOf(person, player);
      return { head: person.sex, dan: record.dan, stage: shownStage(record), star: record.star };
    });
    player.send(3303, { candidates, enemy: scenePlayerOf(opponent), combat: opponent.power });
  },
  c_3306: fight,
  c_3310: (player, reportId) => endReport(player, Play.arena, reportId),
  c_3307(player) {
    const fights = fightsOf(player);
    // `spend` must come last, since it takes the price: a closed arena or a used-up limit then
    // costs nothing.
    if (!stateOf(player).closed && fights.boughtToday < MAX_PURCHASES && spend(player, `1:${PRICE.fight}`))
      fights.buy();
    send(player);
  },
  c_3308(player, on) {
    stateOf(player).isDouble = !!on;
    send(player);
  },
  c_3309(player, dan, stage) {
    const { record, claims } = stateOf(player);
    const row = divisions[dan - 1];
    // An unknown division or stage leads to index -1, which holds no reward, so the claim is
    // refused below.
    const reward = row?.reward?.[row.rewardID?.findIndex(({ key }) => key === stage) ?? -1];
    // `stage` is a number as shown, where a smaller one is further on. A player at shown stage 2
    // can claim stage 3 of his division, but not stage 1.
    const isReached = record.dan > dan || (record.dan === dan && shownStage(record) <= stage);
    if (!reward || !isReached || claims.some((claim) => claim.dan === dan && claim.stage === stage)) return;
    // Claims also keep the shown number, which is what the check above compares.
    claims.push({ dan, stage });
    award(player, reward);
    send(player);
  },
  c_3317: (player) => player.send(3318, ranksOf(player)),
};
