import { Currency } from '#core/items/currencies';
import type { Pair } from '#core/tables/config';
import type { Player } from '#host/Player';
import { countOf, give } from '#host/server/bag';
import { prepare, requestsOf, send } from './requests.ts';
import { type Counts, goods, isSumOf, mostShownNear, promisesOf, textOfItems } from './tables.ts';

/**
 * Screens show the rewards and prices of table rows, so the server has to keep these promises. This test sends each
 * request that names a row for all rows of its feature, wins the fights that follow, and compares the change of the
 * player's items with the row.
 */

export interface Finding {
  readonly request: string;
  /** How many rows gave what they promise, and a text for each of the others. */
  readonly kept: number;
  readonly broken: readonly string[];
  /** The tables whose rows were kept. */
  readonly tables: ReadonlySet<string>;
}

/** Whether the items are the sum of some of the columns, or a single entry of one of them. */
function fits(actual: Counts, columns: readonly (readonly Pair[])[]): boolean {
  const [[first, count] = [0, 0]] = actual;
  const isEntry = columns.flat().some(({ key, value }) => key === first && value === count);
  return (actual.size === 1 && isEntry) || isSumOf(actual, columns);
}
const mayDrop = (gains: Counts, previews: readonly Pair[]): boolean =>
  [...gains].every(([id, count]) => previews.some(({ key, value }) => key === id && value === count));

/** Compares the player's items with those at the last call. */
export class Purse {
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

/** Sends the requests of a feature. `besides` lists items that a request gives in addition to its row's. */
export function tryPromises(
  feature: string,
  besides: Readonly<Record<string, readonly number[]>> = {},
): Finding[] {
  const byId = promisesOf(feature);
  if (!byId.size) return [];
  const player = prepare(feature);
  const purse = new Purse(player);
  const shown = mostShownNear(feature);

  /**
   * Sends a request with these values. Returns the tables of the named rows that promise what the player got, a text if
   * he got something else, and undefined if he got nothing. Requests that name no row with these items, because they
   * draw or pay for time, have to give something that the feature's tables show, and no more of it.
   */
  function isKept(request: string, values: readonly number[]): readonly string[] | string | undefined {
    send(player, request, values);
    const { gains: all, pays } = purse.look();
    const gains = new Map([...all].filter(([id]) => !besides[request]?.includes(id)));
    const named = values
      .flatMap((value) => byId.get(value) ?? [])
      .map((one) => ({
        ...one,
        rewards: one.rewards.map((column) => column.filter((pair) => purse.shows(pair))),
      }))
      .filter(({ rewards }) => rewards.flat().some(({ key }) => gains.has(key)));
    const asked = `${values.join()} gave ${textOfItems(gains)} for ${textOfItems(pays)}`;
    const isWithin = [...gains].every(([id, count]) => count <= (shown.get(id) ?? 0));
    if (!named.length) return isWithin || pays.has(Currency.diamond) ? undefined : `${request} ${asked}`;
    const same = named.filter(
      ({ rewards, previews, prices }) =>
        (fits(gains, rewards) || mayDrop(gains, previews)) &&
        (!pays.size || !prices.length || fits(pays, prices)),
    );
    return same.length ? same.map(({ table }) => table) : `${named[0]!.table} ${asked}`;
  }

  const findings = new Map<string, { kept: number; broken: string[]; tables: Set<string> }>();
  for (const [request, values] of requestsOf(feature, [...byId.keys()])) {
    if (!values.length) continue;
    const result = isKept(request, values);
    if (result === undefined) continue;
    const finding = findings.get(request) ?? { kept: 0, broken: [], tables: new Set<string>() };
    findings.set(request, finding);
    if (typeof result === 'string') finding.broken.push(result);
    else {
      finding.kept++;
      for (const table of result) finding.tables.add(table);
    }
  }
  return [...findings].map(([request, finding]) => ({ request, ...finding }));
}
