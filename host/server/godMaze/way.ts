/*
 * Builds the maze, keeps each player's progress in it and answers the messages for cells that need
 * no fight. The events of a maze depend on its floors, the player's goddesses and the number of
 * floors passed before. A step to a new cell takes one path: reachable checks that the cell
 * follows the current one, the handler gives what was chosen, and moveTo marks the cell, stores
 * the new position and grants the points. While a talent is still to be chosen, the status of the
 * position blocks further steps.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import type { GodMazeChoice, GodMazeEvent, GodMazeGoddess, GodMazeHp, GodMazePlace } from '#protocol/godMaze';
import { costs } from '#core/items/costs';
import {
  FREE_REVIVALS,
  GODDESS_MAZE,
  MazeCoin,
  MazeCommon,
  MazeStatus,
  MazeType,
  TEAM_PLACES,
  TEAMS,
} from '#module/godMaze/tables';
import { runsOf } from '../activity/Run.ts';
import {
  armOf,
  CARD_TALENT,
  cellId,
  ENTRANCE,
  FLOORS,
  foesOf,
  GOODS,
  MAZE_CLOSED,
  TALENT_FIRST,
  talentEffects,
} from '../../content/godMaze.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { award, grant, spend, stock } from '../bag.ts';
import { refuse } from '../chat.ts';
import { goddessesOf } from '../goddess.ts';

const cells = rowsById('godnessMazeMap2');
const goods = rowsById('godnessMazeGoods');
const goddessRows = rowsOf('goddess');

export const PLACES = TEAM_PLACES * TEAMS;
/**
 * A goddess's id in the maze is her row's id plus one of these: for the player's own, for those who have joined, and
 * for the guardian whom the privilege card brings into each fight.
 */
export const [OWN, JOINED, GUARDIAN] = [6_000_000, 6_100_000, 6_200_000];
export const [CHOICES, HEALTHY] = [3, 100];
export const FIGHTS: readonly number[] = [
  MazeType.monster,
  MazeType.pack,
  MazeType.boss,
  MazeType.goddess,
  MazeType.ambush,
];
const ITEMS = ['1014:20', '1003:50', '1007:5', '1006:8', '2:50000'];

export interface State {
  now: GodMazePlace;
  events: Map<number, GodMazeEvent>;
  /** Hit points by goddess, in parts of 10,000. A missing goddess is unhurt. */
  hp: Map<number, number>;
  /** Hit points of enemies that the player has fought and lost to, by event. */
  wounds: Map<number, number>;
  /**
   * Ids of goddess rows, without the JOINED offset; the team holds ids that include the offset.
   */
  joined: number[];
  equips: number[];
  talents: Map<number, number>;
  /**
   * Counted since the last new day or the start of the maze, whichever came later. It also selects
   * the price of the next revival.
   */
  revivals: number;
  /**
   * As long as PLACES, with 0 for an empty place.
   */
  team: number[];
  /**
   * Floors of the mazes before this one, so it grows by FLOORS.length with each maze.
   */
  passed: number;
  readonly privilege: number[];
  readonly circles: Map<number, number>;
  readonly reminders: Set<number>;
}

/** Three numbers from 1 to `count`; each turn gives others. */
export const threeOf = (count: number, turn: number): number[] =>
  Array.from({ length: CHOICES }, (_, i) => ((turn * CHOICES + i * 2) % count) + 1);

/** The rows of the player's own goddesses, or of all others. */
const rowsOfGoddesses = (player: Player, isOwn: boolean) =>
  goddessRows.filter(({ id }) => goddessesOf(player).has(id) === isOwn);

const isTreasury = (types: readonly number[]): boolean => types.includes(MazeType.treasure);
const TREASURIES = FLOORS.filter(isTreasury).length;
/**
 * The weapon in a floor's treasury. The weapons of a maze all differ, and as far as possible they belong to goddesses
 * whom the player has: others couldn't use them.
 */
function weaponOn(player: Player, floor: number, passed: number): number {
  const own = rowsOfGoddesses(player, true);
  const owners = [...own, ...rowsOfGoddesses(player, false)];
  const nth =
    TREASURIES * Math.floor(passed / FLOORS.length) + FLOORS.slice(0, floor - 1).filter(isTreasury).length;
  // The player's own goddesses come first in the list. With 2 treasuries and 5 own goddesses, the
  // second treasury after one passed maze gives 2 × 1 + 1 = 3, the fourth own one. The divisor is
  // at least TREASURIES, so that the owners within one maze differ even if the player has fewer
  // goddesses than that; other goddesses then fill the gap.
  return armOf(owners[nth % Math.max(own.length, TREASURIES)]!.id);
}

function choicesOf(type: number, turn: number, weapon: number): GodMazeChoice[] {
  // The range ends below CARD_TALENT, so that talent isn't offered here. With 10 talents in the
  // range and turn 4, threeOf takes 12, 14 and 16 modulo 10 and adds 1, which gives 3, 5 and 7. A
  // talentId of 0 in the other choices tells the handler to give an item instead.
  const talents = threeOf(CARD_TALENT - 1, turn).map((talentId) => ({ talentId, id: 0, count: 0 }));
  const [item] = costs(ITEMS[turn % ITEMS.length]);
  const goods = { talentId: 0, id: item!.key, count: item!.value };
  const arm = { talentId: 0, id: weapon, count: 1 };
  return type === MazeType.treasure ? [talents[0]!, arm, goods] : [talents[0]!, talents[1]!, goods];
}

function eventOf(player: Player, type: number, floor: number, i: number, passed: number): GodMazeEvent {
  const turn = floor * CHOICES + i + passed;
  const strangers = [...rowsOfGoddesses(player, false), ...rowsOfGoddesses(player, true)];
  // Goddesses whom the player lacks come first, and his own fill up the list when few are left.
  // Floors 1 to 6 offer the first three and higher floors the next three, which needs at least six
  // rows in the table.
  const guests = Array.from({ length: CHOICES }, (_, at) => strangers[at + (floor > 6 ? CHOICES : 0)]!.id);
  const configId =
    type === MazeType.shop
      ? threeOf(GOODS, turn)
      : type === MazeType.invitation
        ? guests
        : type === MazeType.goddess
          ? [(turn % goddessRows.length) + 1]
          : [];
  const isChest = type === MazeType.chest || type === MazeType.treasure;
  // The opponent in a goddess fight is given by configId, so monster stays 0 there.
  const isFight = FIGHTS.includes(type) && type !== MazeType.goddess;
  return {
    eventId: cellId(floor, i),
    type,
    configId,
    monster: isFight ? foesOf(type, turn) : 0,
    move: 0,
    status: MazeStatus.open,
    talents: [],
    rewards: isChest ? choicesOf(type, turn, weaponOn(player, floor, passed)) : null,
  };
}

/** The part of the state that each maze begins anew. Circles, privilege card and reminders stay. */
export function newMaze(player: Player, passed: number) {
  const events = FLOORS.flatMap((types, floor) =>
    types.map((type, i) => eventOf(player, type, floor + 1, i, passed)),
  );
  // The entrance has to count as done, otherwise reachable would refuse the first step.
  return {
    now: { eventId: ENTRANCE, status: MazeStatus.done, talents: [] as number[] },
    events: new Map(events.map((event) => [event.eventId, event])),
    hp: new Map<number, number>(),
    wounds: new Map<number, number>(),
    joined: [] as number[],
    equips: [] as number[],
    talents: new Map<number, number>(),
    revivals: 0,
    passed,
  };
}

export const stateOf = (player: Player): State =>
  player.part('godMaze', (isLateGame) => {
    const state: State = {
      ...newMaze(player, isLateGame ? FLOORS.length : 0),
      team: Array<number>(PLACES).fill(0),
      privilege: [],
      circles: new Map(),
      reminders: new Set(),
    };
    stock(player, isLateGame ? '59:320,88:400' : '88:60');
    // The state is passed in because stateOf can't return it before this factory has finished.
    if (isLateGame) advance(player, state);
    return state;
  });

/**
 * Makes new events for a maze that the player hasn't entered yet. He may have got the goddesses whom the old ones let
 * him invite.
 */
export function renewEvents(player: Player): void {
  const state = stateOf(player);
  // Once the player has left the entrance, new events would wipe the marks on the cells that he
  // has finished.
  if (state.now.eventId === ENTRANCE) state.events = newMaze(player, state.passed).events;
}

/** Puts the late-game player into his second maze: he has a talent to choose, one hurt goddess and a fallen one. */
function advance(player: Player, state: State): void {
  const own = [...goddessesOf(player).keys()].sort((a, b) => powerOf(player, b) - powerOf(player, a));
  state.team = Array.from({ length: PLACES }, (_, i) => (own[i] ? OWN + own[i] : 0));
  for (const [floor, i] of [
    [1, 0],
    [2, 1],
    [3, 0],
  ] as const) {
    const event = state.events.get(cellId(floor, i))!;
    event.move = 1;
    event.status = MazeStatus.done;
  }
  state.now = { eventId: cellId(3, 0), status: MazeStatus.talent, talents: [2, 4, 9] };
  state.talents = new Map([
    [1, 2],
    [5, 1],
    [7, 1],
  ]);
  state.equips = [armOf(own[0] ?? 1)];
  state.hp.set(state.team[1]!, 6400).set(state.team[5]!, 0);
  state.circles.set(1, 2);
  state.reminders.add(13_001);
}

// ---- goddesses ----

export const isJoined = (id: number): boolean => id >= JOINED;
/**
 * The three offsets are multiples of 100,000, so the remainder is the row's id whichever was
 * added: 6,100,012 gives 12. Row ids therefore have to stay below 100,000.
 */
export const configOf = (id: number): number => id % (JOINED - OWN);
/**
 * A goddess can appear twice, as joined and as own, if the player gets her after inviting her. The
 * different offsets keep the hit points of the two apart.
 */
export function rosterOf(player: Player): GodMazeGoddess[] {
  const own = [...goddessesOf(player).keys()].map((configId) => ({ id: OWN + configId, configId, type: 0 }));
  const joined = stateOf(player).joined.map((configId) => ({ id: JOINED + configId, configId, type: 1 }));
  return [...own, ...joined];
}
export const hpOf = ({ hp }: State, id: number): number => hp.get(id) ?? WHOLE;
export const hpsOf = (player: Player): GodMazeHp[] =>
  rosterOf(player).map(({ id }) => ({ id, scale: hpOf(stateOf(player), id) }));

const powerOf = (player: Player, configId: number): number =>
  Number(goddessesOf(player).get(configId)?.info?.power ?? 0);

// ---- the way ----

export const followers = (eventId: number): number[] =>
  (cells.get(eventId)?.follow ?? '').split(',').filter(Boolean).map(Number);

/** The event, if the player can enter it now. A player who still has a talent to choose gets a toast instead. */
export function reachable(player: Player, eventId: number, ...types: number[]): GodMazeEvent | undefined {
  const { now, events } = stateOf(player);
  const event = events.get(eventId);
  if (!event || !types.includes(event.type) || !followers(now.eventId).includes(eventId)) return undefined;
  const isOpen = runsOf(player, GODDESS_MAZE).some(({ isPlayed }) => isPlayed);
  if (isOpen && now.status === MazeStatus.done) return event;
  refuse(player, isOpen ? TALENT_FIRST : MAZE_CLOSED);
  return undefined;
}

/**
 * Each level adds the full effect, so level 2 of a talent worth 5 gives 10. Every id in the
 * player's talents needs an entry in talentEffects.
 */
export const percentOf = ({ talents }: State, name: 'heal' | 'explored'): number =>
  [...talents].reduce((sum, [id, level]) => sum + (talentEffects.get(id)!.effect[name] ?? 0) * level, 0);

/** Moves the player to an event that he has finished. With `talents`, he still has to choose one of them. */
export function moveTo(player: Player, event: GodMazeEvent, talents: number[] = []): void {
  // Nothing is checked here: callers must have made sure that the step is allowed.
  const state = stateOf(player);
  const { floor } = cells.get(event.eventId)!;
  event.move = 1;
  event.status = talents.length ? MazeStatus.talent : MazeStatus.done;
  state.now = { eventId: event.eventId, status: event.status, talents };
  player.send(11003, { eventInfo: event });
  player.send(11023, { nowEvent: state.now });
  // On floor 3 with a bonus of 20 percent this is 16 × 120 / 100 = 19.2, rounded to 19, along with
  // 6 + 3 = 9 points. A talent taken from a chest is added before the move, so its bonus already
  // counts.
  const explored = Math.round(((10 + 2 * floor) * (HEALTHY + percentOf(state, 'explored'))) / HEALTHY);
  grant(player, `${MazeCoin.explored}:${explored},${MazeCoin.points}:${6 + floor}`);
  countTask(player, Module.godMaze);
}

export function addTalent(player: Player, talentId: number): void {
  const { talents } = stateOf(player);
  const level = (talents.get(talentId) ?? 0) + 1;
  talents.set(talentId, level);
  player.send(11028, { talentInfo: [{ talentId, level }], type: 1 });
}
/**
 * Adds the share, in parts of 10,000, and returns just the goddesses who changed, for the message.
 * The fallen stay at 0, and 9,500 plus 1,000 stops at 10,000.
 */
export function heal(player: Player, ids: readonly number[], share: number): GodMazeHp[] {
  const { hp } = stateOf(player);
  return ids.flatMap((id) => {
    const before = hp.get(id) ?? WHOLE;
    if (before <= 0 || before >= WHOLE) return [];
    const scale = Math.min(WHOLE, before + share);
    hp.set(id, scale);
    return [{ id, scale }];
  });
}

// ---- messages ----

export const answers: ServerModule['answers'] = {
  c_11007(player, eventId, choice) {
    const event = reachable(player, eventId, MazeType.chest, MazeType.treasure);
    // Choices count from 1, so 0 reads index -1 and finds nothing, just as with an event without
    // rewards.
    const chosen = event?.rewards?.[choice - 1];
    if (!event || !chosen) return;
    const { talentId, id, count } = chosen;
    const { equips } = stateOf(player);
    if (talentId) addTalent(player, talentId);
    else if (rowsById('godnessMazeArms').has(id)) {
      if (!equips.includes(id)) equips.push(id);
      player.send(11029, { equips });
    } else award(player, `${id}:${count}`);
    moveTo(player, event);
  },
  c_11012(player, choice) {
    const { now, events } = stateOf(player);
    const talent = now.talents[choice - 1];
    if (now.status !== MazeStatus.talent || !talent) return;
    now.status = MazeStatus.done;
    now.talents = [];
    const event = events.get(now.eventId);
    if (event) event.status = MazeStatus.done;
    addTalent(player, talent);
    player.send(11023, { nowEvent: now });
  },
  c_11019(player, _kind, id) {
    const state = stateOf(player);
    const prices = costs(constant(MazeCommon.revivalCosts));
    const isFree = state.privilege.includes(FREE_REVIVALS);
    const isLeft = isFree || state.revivals < constantNumber(MazeCommon.revivals);
    // If the altar is among the next cells, the player can revive before he stands on it. The
    // first revival moves him there, and further ones rely on the cell under him.
    const altar = followers(state.now.eventId).find((next) => reachable(player, next, MazeType.revival));
    const isThere = !!altar || state.events.get(state.now.eventId)?.type === MazeType.revival;
    // A goddess without recorded hit points counts as unhurt, so an unknown id is turned away here
    // before anything is spent.
    if (!isThere || !isLeft || hpOf(state, id) > 0) return;
    // The count before this revival picks the price, and when the list runs out, its last price
    // stays. The privilege lifts the limit on the number, not the price.
    if (!spend(player, [prices[state.revivals] ?? prices.at(-1)!])) return;
    state.revivals++;
    state.hp.set(id, WHOLE);
    player.send(11031, { godInfo: [{ id, scale: WHOLE }], revivalCount: state.revivals });
    if (altar) moveTo(player, state.events.get(altar)!);
  },
  c_11032(player, eventId, choice) {
    const event = reachable(player, eventId, MazeType.invitation);
    const configId = event?.configId[choice - 1];
    const { joined } = stateOf(player);
    if (!event || !configId) return;
    // Invitations on floors 1 to 6 offer the same three goddesses, so she may have joined already.
    if (!joined.includes(configId)) joined.push(configId);
    const id = JOINED + configId;
    player.send(11037, { godall: [{ id, configId, type: 1 }], godInfo: [{ id, scale: WHOLE }] });
    moveTo(player, event);
  },
  c_11033(player, eventId, choice) {
    const event = reachable(player, eventId, MazeType.shop);
    const row = goods.get(event?.configId[choice - 1] ?? 0);
    if (!event || !row || !spend(player, [row.cost])) return;
    award(player, row.item);
    moveTo(player, event);
  },
  c_11035(player, eventId) {
    const event = reachable(player, eventId, MazeType.spring);
    if (!event) return;
    const [least = 0, most = 0] = constant(MazeCommon.spring).split(',').map(Number);
    // The result moves in steps of 100, one percent of full health. With limits of 2,000 and 4,000
    // and a random number of 0.33, 6.6 rounds to 7 and gives 2,700.
    const scale = least + Math.round((Math.random() * (most - least)) / HEALTHY) * HEALTHY;
    const ids = rosterOf(player).map(({ id }) => id);
    player.send(11036, { godInfo: heal(player, ids, scale), scale });
    moveTo(player, event);
  },
};
