import type { NetVO } from '#pub';
import { Player } from '#host/Player';
import { Registry } from '#host/Registry';
import { sceneOf } from '#host/scene/livePlays';
import { endReport } from '#host/scene/reportPlays';
import type { ServerModule } from '#host/Server';
import { give, keepers } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { setLevel, testSetters } from '#host/server/player';
import { clock, SECOND } from '#host/world/clock';
import { rowsOf } from '#host/world/tables';
import { countTask } from '#host/world/tasks';
import { resetWorlds } from '#host/world/World';
import { layoutFile } from '#protocol/layoutFile';
import { server } from '../../.gen/server.ts';
import { goods, sourceOf } from './tables.ts';

// Sends the requests of features for a player who can do everything.

/** The order of the kinds of message fields: numbers, texts, lists of numbers, all others. */
const FieldKind = { text: 4, otherLists: 9 } as const;
const LONGEST_FIGHT = 60;

const modules = server as Readonly<Record<string, ServerModule>>;
const registry = new Registry(modules);
const { cmd: messages } = layoutFile();
const featureOf = (file: string): string => file.split('/')[0]!;
export const features = [...new Set(Object.keys(modules).map(featureOf))];
const modulesOf = (feature: string): ServerModule[] =>
  Object.entries(modules).flatMap(([file, one]) => (featureOf(file) === feature ? [one] : []));

/** Brings the player to the highest level, and gives him plenty of everything. */
export function provide(player: Player): void {
  setLevel(player, 9000);
  testSetters['might']!(player, 1000);
  for (const id of goods) give(player, id, keepers.some((keeper) => keeper.keeps(id)) ? 3 : 1_000_000);
}

/** Noon of a Wednesday, on which the festival of the autumn and its boss begin. */
const FESTIVAL = Date.parse('2025-10-01T12:00+08:00');

/** Features whose state others read without asking for it. */
const BASICS = ['goddess', 'login', 'player'];
/** What a feature needs to work as in the game. To let all features send their state would take ten times as long. */
function featuresFor(feature: string): ServerModule[] {
  const own = modulesOf(feature);
  const others = [...BASICS, ...(sourceOf(feature).includes('activity/') ? ['activity'] : [])];
  const sending = others
    .flatMap(modulesOf)
    .flatMap((one): ServerModule[] => (one.entered && !own.includes(one) ? [{ entered: one.entered }] : []));
  return [...sending, ...own];
}

/**
 * A late-game player who owns plenty of everything, has done everything and wins every fight. Only this feature
 * reacts to his news.
 */
export function prepare(feature = '', receive: (messages: readonly NetVO[]) => void = () => {}): Player {
  resetWorlds(FESTIVAL);
  const player = new Player('ann.1.1', { profile: 'late', features: featuresFor(feature) });
  // A player needs a connection to fight in a shared scene.
  player.connection = { send: receive, close: () => {} };
  Object.assign(roleOf(player), { name: 'ann', vipLv: 12 });
  player.sendState();
  provide(player);
  for (const { id } of rowsOf('menu')) countTask(player, id, 99_999);
  return player;
}

const reportsOf = (player: Player) =>
  player.part('reports', () => ({ open: new Map<number, unknown>() })).open;
/** Forgets the fight that a request has begun: it has no result. */
export const dropFights = (player: Player): void => reportsOf(player).clear();
/** Sends a request with any fields. */
export const request = (player: Player, id: string, ...fields: unknown[]): void =>
  registry.answers.get(id)!(player, ...fields);
/** Strikes the monsters of a shared scene, one in each `pause`, until it is over or these `seconds` have passed. */
export function strike(player: Player, seconds: number, pause = SECOND): void {
  const scene = sceneOf(player);
  for (
    const end = clock.now + seconds * SECOND;
    scene && clock.now < end && !scene.isOver;
    clock.step(pause)
  ) {
    const hero = scene.players.find((one) => one.player === player);
    const monster = scene.monsters.find(({ isDead, camp }) => !isDead && !(camp && camp === hero?.camp));
    if (!monster) continue;
    request(player, '1075', monster.place.x + 60, monster.place.y, '[]');
    request(player, '1073', monster.id);
  }
}
/**
 * Wins the fight that a request has begun, and leaves it after `longest` seconds at most. Returns whether it was one
 * that the server works out.
 */
export function fight(player: Player, longest = LONGEST_FIGHT, pause = SECOND): boolean {
  const open = reportsOf(player);
  const isReport = open.size > 0;
  for (const playType of open.keys()) endReport(player, playType);
  if (!sceneOf(player)) return isReport;
  strike(player, longest, pause);
  request(player, '1053');
  return isReport;
}

/** Sends a request with these numbers. */
export function ask(player: Player, request: string, values: readonly number[]): void {
  const fields = messages[request.slice(2)]!;
  const sent = values.map((value, i) => (fields[i]![1] > FieldKind.text ? [value] : value));
  registry.answers.get(request.slice(2))!(player, ...sent);
}
/** Also wins the fight that the request may begin. Returns the same as `fight`. */
export function send(player: Player, request: string, values: readonly number[]): boolean {
  ask(player, request, values);
  return fight(player);
}

/**
 * All requests of a feature that consist of numbers, with each of these ids. The id is the first or the second field;
 * the others are mostly counts, and get 1.
 */
export function* requestsOf(
  feature: string,
  ids: readonly number[],
): Generator<readonly [request: string, values: readonly number[]]> {
  for (const request of modulesOf(feature).flatMap(({ answers = {} }) => Object.keys(answers))) {
    const fields = messages[request.slice(2)]!;
    if (!fields.every(([, kind]) => kind !== FieldKind.text && kind < FieldKind.otherLists)) continue;
    if (!fields.length) yield [request, []];
    for (const at of fields.slice(0, 2).keys())
      for (const id of ids) yield [request, fields.map((_, i) => (i === at ? id : 1))];
  }
}
