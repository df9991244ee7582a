/*
 * Sends goddesses into secret realms for a time and keeps what they bring back until the player
 * collects it. A journey is charged and its finds are drawn when it begins; when its time is over,
 * comeBack moves it out of the running journeys, adding its finds to the income, its hours to the
 * goddess's experience and an entry to the logs. That step runs from a timer, on entering and
 * after a paid shortening of the wait, all on the one state kept per player. Experience then lets
 * a goddess rise in level, which changes the bonus of her later journeys.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import type { BonusData } from '#protocol/item';
import type { TravelExplorer, TravelJourney, TravelLog } from '#protocol/goddessTravel';
import { durationOf, NO_BONUS, priceOfWait, rareChance, usualRewards } from '#module/goddessTravel/journeys';
import { type GoddessTravelRow, type TravelBonus } from '#module/goddessTravel/tables';
import { NO_DIAMONDS } from '../content/sharedScene.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { bonusOf, grant, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { errandSources, goddessesOf } from './goddess.ts';
import { hasOpened } from './guide/guide.ts';

const realms = rowsById('goddessTravel');
const levels = rowsById('goddessTravelLevel');

const MOST_LOGS = 30;
/** A client's clock may be so far ahead, and its price of a wait that much lower. */
const CLOCK_LEAD_MS = 10 * SECOND;

/** A goddess's journey with what she finds there, which is decided when she leaves. */
type Journey = TravelJourney & { readonly found: readonly BonusData[] };
/**
 * Explorers holds a goddess only once she has gained hours or was given a level at the start;
 * explorerOf fills in for the others. Income is what has been found but not yet collected, and the
 * logs run from newest to oldest.
 */
interface State {
  journeys: Journey[];
  readonly explorers: Map<number, TravelExplorer>;
  income: BonusData[];
  readonly logs: TravelLog[];
}

const stateOf = (player: Player): State =>
  player.part('goddessTravel', (isLateGame) => {
    // The state goes to travelBefore as an argument because it is still being built here and
    // stateOf can't return it yet.
    const state: State = { journeys: [], explorers: new Map(), income: [], logs: [] };
    if (isLateGame) travelBefore(player, state);
    return state;
  });

/**
 * Gives the late-game player goddesses with experience, of whom one can rise to the next level, two who are on their
 * way, and one who has come back.
 */
function travelBefore(player: Player, state: State): void {
  // Goddess, level and hours. These are set before the journeys below, because setOut reads the
  // level to work out the bonus.
  const experience = [
    [10, 7, 172],
    [6, 5, 78],
    [5, 3, 33],
    [2, 3, 15],
  ] as const;
  for (const [goddessId, level, hours] of experience) {
    if (goddessesOf(player).has(goddessId)) state.explorers.set(goddessId, { goddessId, level, hours });
  }
  // Goddess, realm and how long ago she left. If such a journey is already over, comeBack settles
  // it like any other.
  const journeys = [
    [5, 2, 4 * HOUR],
    [2, 3, 3 * HOUR + 25 * MINUTE],
    [6, 4, 2 * HOUR],
  ] as const;
  for (const [goddessId, realmId, ago] of journeys) {
    if (goddessesOf(player).has(goddessId) && !isOnErrand(player, goddessId))
      setOut(player, state, realms.get(realmId)!, goddessId, clock.now - ago);
  }
}

const isOnErrand = (player: Player, goddessId: number): boolean =>
  errandSources.some((errands) => errands(player).includes(goddessId));

/** Whether a goddess is in a secret realm, and so can't be sent elsewhere. */
export function isTravelling(player: Player, goddessId: number): boolean {
  // A journey whose time is over still counts until comeBack has removed it.
  return stateOf(player).journeys.some((journey) => journey.goddessId === goddessId);
}

const explorerOf = ({ explorers }: State, goddessId: number): TravelExplorer =>
  explorers.get(goddessId) ?? { goddessId, level: 1, hours: 0 };
const powerOf = (player: Player, goddessId: number): number =>
  goddessesOf(player).get(goddessId)?.info?.power ?? 0;

// ---- journeys ----

function find(realm: GoddessTravelRow, bonus: TravelBonus): BonusData[] {
  // The chance is in percent: with 25, a draw from 0 up to 100 succeeds when it is below 25, a
  // quarter of the time.
  const rare = Math.random() * 100 < rareChance(realm, bonus);
  const extra = rare ? [realm.rare[Math.floor(Math.random() * realm.rare.length)]!] : [];
  return bonusOf([...usualRewards(realm, bonus), ...extra]);
}

/**
 * Neither checks nor charges anything, so the caller must have done both. A start in the past
 * gives a journey that is already partly over.
 */
function setOut(
  player: Player,
  state: State,
  realm: GoddessTravelRow,
  goddessId: number,
  startTime = clock.now,
): Journey {
  // The bonus is fixed on departure, so a rise in level on the way changes neither the duration
  // nor the finds.
  const bonus = levels.get(explorerOf(state, goddessId).level) ?? NO_BONUS;
  const endTime = startTime + durationOf(realm, bonus);
  const journey = { realmId: realm.id, goddessId, startTime, endTime, found: find(realm, bonus) };
  state.journeys.push(journey);
  // If the player has paid to end the journey sooner, it is already gone when this timer fires;
  // comeBack then usually finds nothing and no message is sent.
  clock.at(endTime, () => {
    if (comeBack(state)) send(player);
  });
  return journey;
}

/** Ends the journeys whose time is over; false when there are none. */
function comeBack(state: State): boolean {
  // The end itself counts as over. The timer and the paid shortening rely on this, as both call
  // with an end equal to the present time.
  const over = state.journeys.filter(({ endTime }) => endTime <= clock.now);
  if (!over.length) return false;
  state.journeys = state.journeys.filter((journey) => !over.includes(journey));
  // Oldest first, since each log is put at the front: journeys that ended at 10:00 and 11:00 leave
  // the 11:00 one on top.
  for (const { found, goddessId, realmId, endTime } of over.sort((one, two) => one.endTime - two.endTime)) {
    const explorer = explorerOf(state, goddessId);
    const hours = explorer.hours + (realms.get(realmId)?.hours ?? 0);
    state.explorers.set(goddessId, { ...explorer, hours });
    state.income = bonusOf([...state.income, ...found]);
    state.logs.unshift({ goddessId, realmId, endTime, rewards: [...found] });
  }
  // Cuts off everything from index 30 on, which is the oldest logs.
  state.logs.splice(MOST_LOGS);
  return true;
}

function send(player: Player): void {
  const { journeys, explorers, income } = stateOf(player);
  player.send(11_707, {
    journeys,
    explorers: [...explorers.values()],
    income,
  });
}

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  // The result doesn't matter here, because the state is sent in either case.
  comeBack(stateOf(player));
  send(player);
};

export const answers: ServerModule['answers'] = {
  c_11708(player, realmId, goddessId) {
    const state = stateOf(player);
    const realm = realms.get(realmId);
    const isAble =
      !!realm &&
      hasOpened(player, Module.goddessTravel) &&
      goddessesOf(player).has(goddessId) &&
      explorerOf(state, goddessId).level >= realm.level &&
      powerOf(player, goddessId) >= realm.power;
    const isFree = !isTravelling(player, goddessId) && !isOnErrand(player, goddessId);
    const isTaken = state.journeys.some((journey) => journey.realmId === realmId);
    // Spending comes last, so the cost is taken only when every other condition holds. A realm
    // takes one goddess at a time. On refusal the client gets the true state again and a null
    // journey.
    if (!isAble || !isFree || isTaken || !spend(player, realm.cost)) {
      send(player);
      return player.send(11_709, { journey: null });
    }
    player.send(11_709, { journey: setOut(player, state, realm, goddessId) });
    countTask(player, Module.goddessTravel);
  },
  c_11710(player, realmId, price) {
    const state = stateOf(player);
    const journey = state.journeys.find((one) => one.realmId === realmId);
    // The client names the price, and it is accepted if it covers the wait less ten seconds: with
    // 60 seconds left, the price of 50 is enough. The player pays the price named, not the lowest
    // one accepted.
    if (journey && price >= priceOfWait(journey.endTime - clock.now - CLOCK_LEAD_MS)) {
      if (!spend(player, `${Currency.diamond}:${price}`)) return refuse(player, NO_DIAMONDS);
      // Moving the end to now is what makes comeBack pick this journey up at once.
      journey.endTime = clock.now;
      comeBack(state);
    }
    send(player);
    player.send(11_711, { realmId });
  },
  c_11712(player) {
    const state = stateOf(player);
    const rewards = grant(player, state.income);
    state.income = [];
    player.send(11_713, { rewards });
  },
  c_11714: (player) => player.send(11_715, { logs: stateOf(player).logs }),
  c_11716(player, goddessId) {
    const state = stateOf(player);
    const explorer = explorerOf(state, goddessId);
    const next = levels.get(explorer.level + 1);
    const isReady =
      !!next &&
      goddessesOf(player).has(goddessId) &&
      explorer.hours >= next.hours &&
      powerOf(player, goddessId) >= next.power;
    // The hours are a running total that is compared with the next level's need and not used up,
    // so they are carried on to the new level.
    const raised = isReady ? { ...explorer, level: next.id } : null;
    if (raised) state.explorers.set(goddessId, raised);
    player.send(11_717, { explorer: raised });
  },
};
