/*
 * Lets a player collect opponents over time and fight them for points that decide a daily ranking.
 * A timer that renews itself, or a paid search, adds an opponent while there is room, and a fight
 * removes him whatever its result. Points are kept in the player's state, but his rank is worked
 * out anew each time. Once the closing time has passed, meetings, fights and rank rewards stop.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { meetRanks, PRICE } from '../../content/pvp.ts';
import type { Player } from '../../Player.ts';
import { atEachSettling, logOf, noteDuel, settleTime, startDuel, stronger } from './duels.ts';
import { combatantOf, scenePlayerOf } from '../../scene/combatants.ts';
import { opponentsFor } from '../../scene/opponents.ts';
import { endReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock } from '../../world/clock.ts';
import { namedPlayers } from '../../world/people.ts';
import { countTask } from '../../world/tasks.ts';
import { bonusOf, spend } from '../bag.ts';
import { postMail } from '../mail.ts';
import { groupsOfPlays, testSetters } from '../player.ts';
import { beatenInField } from './revenge.ts';

/** How many players can be met at a time, and out of how many similar ones they are drawn. */
const [CARDS, CANDIDATES] = [4, 8];
const ENCOUNTER_INTERVAL_MS = 600_000;
const PRIZE = '2:15000,5:30';
/** The points for a won encounter. */
const PK = 10;
/** How much stronger the opponent is in a double fight. */
const DOUBLE_STRENGTH = 1.5;

interface State {
  met: Person[];
  /** How many players he has met so far. */
  turn: number;
  /**
   * Only for the screen; the timer set in `awaitNext` is what brings the next opponent.
   */
  nextMeetTime: number;
  pk: number;
  isDouble: boolean;
  closeTime: number;
}

const stateOf = (player: Player): State =>
  player.part('encounters', (isLateGame) => {
    // The rank is paid first, then the state goes out with the next settling time.
    atEachSettling(() => {
      payRank(player);
      send(player);
    });
    const met = player.profile === 'new' ? [] : opponentsFor(player, 2);
    // Fills the log with one defeat, at index 0, and one victory with its prize.
    if (isLateGame)
      for (const [i, { name }] of met.entries())
        noteDuel(player, Play.encounter, name, !!i, i ? bonusOf(PRIZE) : []);
    return {
      met,
      turn: met.length,
      nextMeetTime: awaitNext(player),
      pk: isLateGame ? 240 : 0,
      isDouble: false,
      closeTime: 0,
    };
  });
const todayOf = (player: Player) => player.daily('encounters', () => ({ findCount: 0 }));

/**
 * A `closeTime` of 0 means that no end is set, and one in the future leaves encounters open until
 * then.
 */
const isClosed = ({ closeTime }: State): boolean => closeTime > 0 && closeTime <= clock.now;
export const areEncountersClosed = (player: Player): boolean => isClosed(stateOf(player));
const hasRoom = (state: State): boolean => state.met.length < CARDS && !isClosed(state);

/** The player's place on his server, where the robots' points are 10, 20, 30 and so on; 0 without points. */
function rankOf(player: Player, pk = stateOf(player).pk): number {
  const { world } = player;
  const players = namedPlayers(world);
  const own = players.indexOf(player);
  // Of players with equal points, the one earlier in the list is ahead: a later one needs at least
  // one point more to count here.
  const ahead = players.filter((one, i) => one !== player && stateOf(one).pk >= pk + Number(i > own));
  // With 100 robots and 240 points, the robots with 250 to 1000 are ahead, which makes 100 - 24 =
  // 76 and rank 77 before other players are added. A robot with equal points is behind.
  return pk && Math.max(0, world.locals.length - Math.floor(pk / PK)) + ahead.length + 1;
}

function payRank(player: Player): void {
  const rank = rankOf(player);
  const row = meetRanks.find(({ rank: [first, last] }) => rank >= first && rank <= last);
  if (row && !isClosed(stateOf(player)))
    postMail(player, {
      title: '挑战排名奖励',
      message: `你昨日在挑战中排名第${rank}。`,
      rewards: row.reward,
    });
}

/**
 * Sets the timer and returns the time when it ends, so the caller has to store the result. The
 * chain goes on even when `meet` finds no room.
 */
function awaitNext(player: Player): number {
  clock.after(ENCOUNTER_INTERVAL_MS, () => {
    // Renewed before `meet`, because `meet` sends this time to the player.
    stateOf(player).nextMeetTime = awaitNext(player);
    meet(player);
  });
  return clock.now + ENCOUNTER_INTERVAL_MS;
}

function meet(player: Player): void {
  const state = stateOf(player);
  if (!hasRoom(state)) return;
  const strangers = opponentsFor(player, CANDIDATES).filter(
    ({ id }) => !state.met.some((one) => one.id === id),
  );
  // There is room, so at most 3 are met. If 8 candidates come, at least 5 strangers remain and the
  // remainder has a valid divisor. The growing `turn` varies which of them is taken.
  state.met.push(strangers[state.turn++ % strangers.length]!);
  send(player);
}

function send(player: Player): void {
  const { met, nextMeetTime, pk, isDouble, closeTime } = stateOf(player);
  const meetPlayers = met.map((person) => {
    const { id, name, head, headFrame, power } = person;
    return { id, name, head, headFrame, power, baseInfo: scenePlayerOf(person) };
  });
  const { findCount } = todayOf(player);
  const rank = rankOf(player);
  player.send(3401, {
    meetPlayers,
    nextMeetTime,
    findCount,
    pk,
    rank,
    settleTime: settleTime(),
    closeTime,
    dbl: Number(isDouble),
  });
}

// The fight takes place on the map where the player is.
groupsOfPlays[Play.encounter] = (player) => groupsOfPlays[Play.stage]!(player);

/** `test/player?account=ann&encountersEnd=60` ends encounters in 60 seconds; a negative number opens them again. */
testSetters['encountersEnd'] = (player, seconds) => {
  stateOf(player).closeTime = seconds < 0 ? 0 : clock.now + seconds * 1000;
  send(player);
};

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_3402: send,
  c_3403(player, playerId) {
    const state = stateOf(player);
    const opponent = state.met.find(({ id }) => id === playerId);
    if (!opponent || isClosed(state)) return send(player);
    // A double fight pays twice the prize and points, against an opponent with 1.5 times the
    // attack and life.
    const [times, strength] = state.isDouble ? [2, DOUBLE_STRENGTH] : [1, 1];
    const waves = [[stronger(combatantOf(opponent), strength, strength)]];
    startDuel(
      player,
      { playType: Play.encounter, waves, rewards: bonusOf(PRIZE, times) },
      (win, bonus, skip) => {
        const { pk: oldPk, nextMeetTime } = state;
        // The opponent leaves after a defeat too, which makes room for the next one.
        state.met = state.met.filter((person) => person !== opponent);
        if (win) state.pk += PK * times;
        if (win) beatenInField(player, opponent);
        noteDuel(player, Play.encounter, opponent.name, win, bonus);
        // The new points are already in the state here, so both ranks compare with the same
        // rivals. Going from 240 to 260 points passes two robots.
        const points = { oldPk, newPk: state.pk, oldRank: rankOf(player, oldPk), newRank: rankOf(player) };
        player.send(3405, {
          win: Number(win),
          skip,
          dbl: times - 1,
          name: opponent.name,
          nextMeetTime,
          bonus,
          ...points,
        });
        countTask(player, Module.encounter);
      },
    );
  },
  c_3404: (player, reportId) => endReport(player, Play.encounter, reportId),
  c_3406(player) {
    // Room is checked before the price is taken, so a search with full cards or after the end
    // costs nothing.
    if (!hasRoom(stateOf(player)) || !spend(player, `1:${PRICE.search}`)) return send(player);
    // Counted before `meet`, which sends the number.
    todayOf(player).findCount++;
    meet(player);
  },
  c_3407(player, on) {
    stateOf(player).isDouble = !!on;
    send(player);
  },
  // Any type but the arena's gets the log of encounters, because `logOf` would otherwise open a
  // new log for whatever number is asked.
  c_3408: (player, playType) =>
    player.send(3409, { logs: logOf(player, playType === Play.arena ? playType : Play.encounter) }),
};
