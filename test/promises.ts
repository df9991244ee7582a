import { readdirSync, readFileSync } from 'node:fs';
import { type CostSource, costs } from '#core/items/costs';
import type { ConfigRows, Pair } from '#core/tables/config';
import type { Content } from '#host/Content';
import { Player } from '#host/Player';
import { Registry } from '#host/Registry';
import { sceneOf } from '#host/scene/livePlays';
import { endReport } from '#host/scene/reportPlays';
import type { ServerModule } from '#host/Server';
import { countOf, give, keepers } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { setLevel, testSetters } from '#host/server/player';
import { clock, SECOND } from '#host/world/clock';
import { rowsOf } from '#host/world/tables';
import { countTask } from '#host/world/tasks';
import { resetWorlds } from '#host/world/World';
import { layoutFile } from '#protocol/layoutFile';
import { content } from '../.gen/content.ts';
import { server } from '../.gen/server.ts';

/**
 * Screens show the rewards and prices of table rows, so the server has to keep these promises. This test sends each
 * request that names a row for all rows of its feature, wins the fights that follow, and compares the change of the
 * player's items with the row.
 */

type Counts = ReadonlyMap<number, number>;
type Row = Readonly<Record<string, unknown>> & { readonly id: number };
/** The rewards and prices in the columns of a row. */
interface Promised {
  readonly table: string;
  readonly rewards: readonly (readonly Pair[])[];
  /** Items that may drop; not all of them have to. */
  readonly previews: readonly Pair[];
  readonly prices: readonly (readonly Pair[])[];
}
export interface Finding {
  readonly request: string;
  /** How many rows gave what they promise, and a text for each of the others. */
  readonly kept: number;
  readonly broken: readonly string[];
}

const REWARD = /reward|rwd|item|bonus|gift|show/i;
const PREVIEW = /show|^ui/i;
const PRICE = /cost|price/i;
/** Tables that describe things. Their ids don't stand for an action of the player. */
const THINGS = new Set(['item', 'common', 'equip', 'menu', 'recharge', 'sysMSG', 'rule', 'monster', 'map']);
/** The order of the kinds of message fields: numbers, texts, lists of numbers, all others. */
const FieldKind = { text: 4, otherLists: 9 } as const;
const LONGEST_FIGHT = 60;

const modules = server as Readonly<Record<string, ServerModule>>;
const registry = new Registry(modules);
const { cmd: messages } = layoutFile();
const featureOf = (file: string): string => file.split('/')[0]!;
export const features = [...new Set(Object.keys(modules).map(featureOf))];

// ---- what tables promise ----

function pairsIn(value: unknown): Pair[] {
  if (typeof value === 'number' || (typeof value === 'string' && !/^[\d:,]+$/.test(value))) return [];
  return costs<Pair>(value as CostSource).filter((pair) => Number(pair.key) > 0 && Number(pair.value) > 0);
}
const columnsOf = (row: Row, isWanted: (name: string) => boolean): Pair[][] =>
  Object.entries(row)
    .filter(([name]) => isWanted(name))
    .map(([, value]) => pairsIn(value))
    .filter(({ length }) => length);
const promiseOf = (table: string, row: Row): Promised => ({
  table,
  rewards: columnsOf(row, (name) => REWARD.test(name) && !PRICE.test(name)),
  previews: columnsOf(row, (name) => PREVIEW.test(name)).flat(),
  prices: columnsOf(row, (name) => PRICE.test(name)),
});

const rowsIn = (table: string): readonly Row[] =>
  rowsOf(table as keyof ConfigRows) as unknown as readonly Row[];
const bosses = new Map(rowsIn('portBossReward').map((row) => [row.id, row]));
/** Some requests name a boss by the group to which it belongs. */
const paidBy = (row: Row): Row => bosses.get((row['portMonster'] as number[] | undefined)?.[0] ?? 0) ?? row;
const tables = new Set(
  (Object.values(content) as Content[]).flatMap((file) => Object.keys(file.tables ?? {})),
);
const promises = new Map(
  [...tables]
    .filter((table) => !THINGS.has(table))
    .map((table) => [table, rowsIn(table).map((row) => [row.id, promiseOf(table, paidBy(row))] as const)]),
);
/** The items in all promises. Equipment is left out, because it also drops at random. */
const pieces = new Set(rowsIn('equip').map(({ id }) => id));
const goods = [
  ...new Set([
    ...rowsIn('item').map(({ id }) => id),
    ...[...promises.values()].flat().flatMap(([, { rewards }]) => rewards.flat().map(({ key }) => key)),
  ]),
].filter((id) => !pieces.has(id));

function sourceOf(feature: string): string {
  const folder = `${import.meta.dirname}/../host/server/`;
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && (file === `${feature}.ts` || file.startsWith(`${feature}/`)))
    .map((file) => readFileSync(folder + file, 'utf8'))
    .join('\n');
}
/** The promises of the tables that a feature declares or that its server reads, by the ids of their rows. */
function promisesOf(feature: string): Map<number, Promised[]> {
  const source = sourceOf(feature);
  const own = Object.keys((content as Readonly<Record<string, Content>>)[feature]?.tables ?? {});
  const byId = new Map<number, Promised[]>();
  for (const [table, rows] of promises) {
    if (!own.includes(table) && !source.includes(`'${table}'`)) continue;
    for (const [id, one] of rows) if (one.rewards.length) byId.set(id, [...(byId.get(id) ?? []), one]);
  }
  return byId;
}

/** Whether the items are the sum of some of the columns, any number of times, or a single entry of one of them. */
function fits(actual: Counts, columns: readonly (readonly Pair[])[]): boolean {
  const [[first, count] = [0, 0]] = actual;
  if (actual.size === 1 && columns.flat().some(({ key, value }) => key === first && value === count))
    return true;
  for (let chosen = 1; chosen < 2 ** columns.length; chosen++) {
    const sum = new Map<number, number>();
    for (const { key, value } of columns.flatMap((column, i) => (chosen & (2 ** i) ? column : [])))
      sum.set(key, (sum.get(key) ?? 0) + value);
    const times = count / (sum.get(first) ?? 0);
    const isSame = sum.size === actual.size && Number.isInteger(times);
    if (isSame && [...actual].every(([id, value]) => value === times * sum.get(id)!)) return true;
  }
  return false;
}
const mayDrop = (gains: Counts, previews: readonly Pair[]): boolean =>
  [...gains].every(([id, count]) => previews.some(({ key, value }) => key === id && value === count));

// ---- what a player gets ----

/**
 * A late-game player who owns plenty of everything, has done everything and wins every fight. Only the `own` features
 * react to his news.
 */
function prepare(own: readonly ServerModule[]): Player {
  resetWorlds();
  const listening = registry.features.map((one): ServerModule =>
    own.includes(one) || !one.entered ? one : { entered: one.entered },
  );
  const player = new Player('ann.1.1', { profile: 'late', features: listening });
  // A player needs a connection to fight in a shared scene.
  player.connection = { send: () => {}, close: () => {} };
  Object.assign(roleOf(player), { name: 'ann', vipLv: 12 });
  player.sendState();
  setLevel(player, 9000);
  testSetters['might']!(player, 1000);
  for (const id of goods) give(player, id, keepers.some((keeper) => keeper.keeps(id)) ? 3 : 1_000_000);
  for (const { id } of rowsOf('menu')) countTask(player, id, 99_999);
  return player;
}

/** Wins the fight that a request has begun, and leaves it. */
function fight(player: Player): void {
  const { open } = player.part('reports', () => ({ open: new Map<number, unknown>() }));
  for (const playType of open.keys()) endReport(player, playType);
  const scene = sceneOf(player);
  if (!scene) return;
  const request = (id: string, ...fields: unknown[]): void => registry.answers.get(id)!(player, ...fields);
  for (let seconds = 0; seconds < LONGEST_FIGHT && !scene.isOver; seconds++) {
    const monster = scene.monsters.find(({ isDead }) => !isDead);
    if (monster) {
      request('1075', monster.place.x + 60, monster.place.y, '[]');
      request('1073', monster.id);
    }
    clock.step(SECOND);
  }
  request('1053');
}

/** Compares the player's items with those at the last call. */
class Purse {
  private readonly counts: Map<number, number>;
  /** Items that a feature converts into something else as soon as the player gets them. */
  private readonly converted: ReadonlySet<number>;

  constructor(private readonly player: Player) {
    this.counts = new Map(goods.map((id) => [id, countOf(player, id)]));
    const passes = (id: number): boolean =>
      give(player, id, 1) && countOf(player, id) === this.counts.get(id);
    this.converted = new Set(goods.filter(passes));
    this.look();
  }
  look(): { gains: Counts; pays: Counts } {
    const [gains, pays] = [new Map<number, number>(), new Map<number, number>()];
    for (const [id, before] of this.counts) {
      const now = countOf(this.player, id);
      if (now === before) continue;
      this.counts.set(id, now);
      (now > before ? gains : pays).set(id, Math.abs(now - before));
    }
    return { gains, pays };
  }
  shows({ key }: Pair): boolean {
    return this.counts.has(key) && !this.converted.has(key);
  }
}

const asText = (counts: Counts): string => [...counts].map((pair) => pair.join(':')).join();

/** Sends the requests of a feature. `besides` lists items that a request gives in addition to its row's. */
export function tryPromises(
  feature: string,
  besides: Readonly<Record<string, readonly number[]>> = {},
): Finding[] {
  const byId = promisesOf(feature);
  if (!byId.size) return [];
  const own = Object.entries(modules).flatMap(([file, one]) => (featureOf(file) === feature ? [one] : []));
  const player = prepare(own);
  const purse = new Purse(player);

  /**
   * Sends a request with these values. Returns true if the player got what one of the named rows promises, a text if he
   * got something else, and undefined if he got nothing.
   */
  function isKept(request: string, values: readonly number[]): boolean | string | undefined {
    const fields = messages[request.slice(2)]!;
    const sent = values.map((value, i) => (fields[i]![1] > FieldKind.text ? [value] : value));
    registry.answers.get(request.slice(2))!(player, ...sent);
    fight(player);
    const { gains: all, pays } = purse.look();
    const gains = new Map([...all].filter(([id]) => !besides[request]?.includes(id)));
    const named = values
      .flatMap((value) => byId.get(value) ?? [])
      .map((one) => ({
        ...one,
        rewards: one.rewards.map((column) => column.filter((pair) => purse.shows(pair))),
      }))
      .filter(({ rewards }) => rewards.flat().some(({ key }) => gains.has(key)));
    if (!named.length) return undefined;
    const isSame = named.some(
      ({ rewards, previews, prices }) =>
        (fits(gains, rewards) || mayDrop(gains, previews)) &&
        (!pays.size || !prices.length || fits(pays, prices)),
    );
    return isSame || `${named[0]!.table} ${values.join()} gave ${asText(gains)} for ${asText(pays)}`;
  }

  return own
    .flatMap(({ answers = {} }) => Object.keys(answers))
    .flatMap((request) => {
      const fields = messages[request.slice(2)]!;
      const isPlain = fields.every(([, kind]) => kind !== FieldKind.text && kind < FieldKind.otherLists);
      if (!isPlain) return [];
      // The row's id is the first or the second field. The others are mostly counts.
      const results = fields.slice(0, 2).flatMap((_, at) =>
        [...byId.keys()].map((id) =>
          isKept(
            request,
            fields.map((__, i) => (i === at ? id : 1)),
          ),
        ),
      );
      const broken = results.filter((one) => typeof one === 'string');
      const kept = results.filter((one) => one === true).length;
      return kept || broken.length ? [{ request, kept, broken }] : [];
    });
}
