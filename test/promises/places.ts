import type { NetVO } from '#pub';
import type { Pair } from '#core/tables/config';
import type { MailInfo } from '#protocol/mail';
import { allPlans } from '#host/server/activity/plans';
import { ROUND } from '#host/server/limitPlay';
import { roleOf } from '#host/server/login';
import { clock, DAY, HOUR } from '#host/world/clock';
import { placesIn } from '#host/world/places';
import { prepare, requestsOf, send } from './requests.ts';
import {
  pairsIn,
  REWARD,
  type Row,
  rowsIn,
  sourceOf,
  tables,
  tablesOf,
  timesOfSum,
  totalOf,
} from './tables.ts';

/** Columns with a place or a range of places. */
const PLACES = /^(rank|score|range|order)$/i;
/** The numbers that the requests send as ids, positions and counts. */
const NUMBERS = Array.from({ length: 12 }, (_, i) => i);
/** Enough for each ranking of a day or a week, and for each activity, to end. */
const DAYS = 9;

const rowsOfTables = [...tables].map((name) => [name, rowsIn(name)] as const);

interface Prize {
  readonly first: number;
  readonly last: number;
  readonly rewards: readonly Pair[];
}
/** The rewards for places in the tables of a feature, of those that its server imports, and in others that it reads. */
function prizesOf(feature: string): Prize[] {
  const source = sourceOf(feature);
  const imported = [...source.matchAll(/from '(?:\.\.?\/)+(\w+)/g)].map(([, name]) => name!);
  const near = new Set([feature, ...imported].flatMap(tablesOf));
  const ofPlans = allPlans().flatMap(({ promotion }) => Object.entries(promotion?.tables ?? {}));
  return [...rowsOfTables, ...(ofPlans as unknown as typeof rowsOfTables)]
    .filter(([name]) => near.has(name) || new RegExp(`\\b${name}\\b`, 'i').test(source))
    .flatMap(([, rows]) => rows)
    .flatMap((row: Row) => {
      const columns = Object.entries(row);
      const range = columns.find(([name]) => PLACES.test(name));
      if (!range) return [];
      const [first, last] = placesIn(String(range[1]));
      const rewards = columns.filter(([name]) => REWARD.test(name)).map(([, value]) => pairsIn(value));
      return rewards.filter(({ length }) => length).map((pairs) => ({ first, last, rewards: pairs }));
    });
}

/**
 * Plays a feature for some days. Its rankings pay by mail, and the mail names the player's place. Compares each of these
 * mails with the rewards that the tables promise for this place.
 */
export function tryPlaces(feature: string): { readonly kept: string[]; readonly broken: string[] } {
  const [kept, broken]: [string[], string[]] = [[], []];
  const source = sourceOf(feature);
  const prizes = prizesOf(feature);
  if (!prizes.length || !source.includes('postMail(')) return { kept, broken };
  const mails: MailInfo[] = [];
  const player = prepare(feature, (messages) => {
    for (const { mails: sent } of messages as (NetVO & { mails?: MailInfo[] })[]) mails.push(...(sent ?? []));
  });
  const { id, guild, partner } = roleOf(player);
  const ids = [...NUMBERS, id, guild?.id ?? 0, partner?.id ?? 0];
  const play = (): void => {
    for (const [request, values] of requestsOf(feature, ids)) send(player, request, values);
  };
  // In one round, each limited play is open for half an hour.
  for (const end = clock.now + ROUND; clock.now < end; clock.step(HOUR / 2)) play();
  for (let day = 1; day < DAYS; day++, clock.step(DAY)) play();

  for (const { title, message, fj } of mails) {
    const places = [...message.matchAll(/第(\d+)(?=名|。|，)/g)].map(([, place]) => Number(place));
    if (!fj?.length || !places.length || !source.includes(title)) continue;
    const promised = prizes.filter(({ first, last }) => places.some((one) => one >= first && one <= last));
    const given = totalOf(fj.map(({ id, count }) => ({ key: id, value: Number(count) })));
    const isKept =
      timesOfSum(
        given,
        promised.map(({ rewards }) => rewards),
      ) === 1;
    (isKept ? kept : broken).push(`${title}: ${message} ${[...given].map((pair) => pair.join(':')).join()}`);
  }
  return { kept, broken };
}
