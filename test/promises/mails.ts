import type { NetVO } from '#pub';
import type { Pair } from '#core/tables/config';
import { Play } from '#core/play/playTypes';
import type { BonusData } from '#protocol/item';
import type { MailInfo } from '#protocol/mail';
import type { Player } from '#host/Player';
import { allPlans } from '#host/server/activity/plans';
import { goddessesOf } from '#host/server/goddess';
import { ROUND } from '#host/server/limitPlay';
import { roleOf } from '#host/server/login';
import { enterPlay } from '#host/server/player';
import { clock, DAY, HOUR } from '#host/world/clock';
import { placesIn } from '#host/world/places';
import { ask, fight, prepare, requestsOf, send } from './requests.ts';
import {
  type Counts,
  isSumOf,
  pairsIn,
  REWARD,
  type Row,
  rowsIn,
  sendersOf,
  tables,
  tablesNear,
  totalOf,
  without,
} from './tables.ts';

/** Columns with a place or a range of places. */
const PLACES = /^(rank|score|range|order)$/i;
/** The numbers that the requests send as ids, positions and counts. */
const NUMBERS = Array.from({ length: 12 }, (_, i) => i);
/** Enough for each ranking of a day or a week, and for each activity, to end. */
const DAYS = 13;
/** How often a player fights in a row for his place in a ranking. */
const DUELS = 20;

/** Plays that the player enters from another feature's screen. */
const entrances: Readonly<Record<string, (player: Player) => void>> = {
  bounty(player) {
    for (let hunts = 0; hunts < 10; hunts++) {
      enterPlay(player, Play.bountyBoss);
      fight(player);
    }
  },
  cityBoss: (player) => enterPlay(player, Play.city),
  garden(player) {
    const { id } = roleOf(player);
    enterPlay(player, Play.house);
    send(player, 'c_9108', [id]);
    for (const goddess of goddessesOf(player).keys()) ask(player, 'c_11101', [0, id, goddess]);
  },
  houseBoss(player) {
    enterPlay(player, Play.house);
    send(player, 'c_9108', [roleOf(player).id]);
  },
};

// ---- the rewards in the tables ----

interface Reward {
  /**
   * The places that get it. Both are 0 for a reward that has nothing to do with a place, such as that for the last
   * blow.
   */
  readonly first: number;
  readonly last: number;
  readonly reward: readonly Pair[];
}
/** The rewards in a column: one, or a list with one for each place. */
function rewardsIn(value: unknown, first: number, last: number): Reward[] {
  const reward = pairsIn(value);
  if (reward.length) return [{ first, last, reward }];
  const list = Array.isArray(value) ? (value as { key: number; value: unknown }[]) : [];
  return list.flatMap(({ key, value: ofPlace }) => (key ? rewardsIn(ofPlace, key, key) : []));
}
/** All rewards by their tables, including those of activities. */
function allRewards(): Map<string, Reward[]> {
  const ofPlans = allPlans().flatMap(({ promotion }) => Object.entries(promotion?.tables ?? {}));
  const rewards = new Map<string, Reward[]>();
  for (const [table, content] of [...[...tables].map((name) => [name, rowsIn(name)] as const), ...ofPlans]) {
    const rows = content as readonly Row[];
    const range = rows.flatMap((row) => Object.keys(row)).find((name) => PLACES.test(name)) ?? '';
    const found = rows.flatMap((row) => {
      const places = placesIn(String(row[range] ?? ''));
      const columns = Object.entries(row).filter(([name]) => REWARD.test(name));
      return columns.flatMap(([, value]) => rewardsIn(value, ...places));
    });
    rewards.set(table, [...(rewards.get(table) ?? []), ...found]);
  }
  return rewards;
}
export const tablesWithPlaces = (): string[] =>
  [...allRewards()].flatMap(([table, all]) => (all.some(({ first }) => first === 1) ? [table] : []));
/** Whether somebody with one of these places gets these items. Other rewards can add to that for his place. */
function paysPlace(rewards: readonly Reward[], places: readonly number[], items: Counts): boolean {
  const ofPlaces = rewards.filter(({ first, last }) => places.some((one) => one >= first && one <= last));
  const others = rewards.filter(({ first }) => !first);
  return ofPlaces.some((prize) => {
    const left = without(items, prize.reward);
    const more = [...ofPlaces, ...others].flatMap((one) => (one === prize ? [] : [one.reward]));
    return !!left && isSumOf(left, more);
  });
}
/** A mail with a prize can also bring a title, which the title's own row promises. */
const titles = new Set(rowsIn('title').map(({ itemId }) => itemId));
const paysOnce = (rewards: readonly Reward[], items: Counts): boolean =>
  rewards.some(({ reward }) => without(items, reward)?.size === 0);

// ---- what the players get ----

/**
 * The file of `host/server` whose code is sending the current message. Mails with unclaimed rewards have none: they can
 * hold those of many rows.
 */
function sender(): string | undefined {
  const { stack = '' } = new Error();
  const files = [...stack.matchAll(/\/host\/server\/([\w/]+\.ts)/g)].map(([, file]) => file!);
  return stack.includes('mailUnclaimed') ? undefined : files.find((file) => file !== 'mail.ts');
}
interface Letter extends NetVO {
  readonly mails?: readonly MailInfo[];
  /** What the player has won in a fight of this type. */
  readonly rewards?: readonly BonusData[];
  readonly playType?: number;
}

/**
 * Plays features for some days, until each table with prizes for places has paid one, and each file that sends mails
 * with rewards has sent one. Rankings pay by mail, and the mail names the player's place; fights pay at their end, and
 * this player is always the first. The files in `others` aren't expected to send anything.
 */
export function tryMails(
  features: readonly string[],
  others: Readonly<Record<string, string>>,
): {
  /** The mails with something else than a table promises for their place, or, without a place, than any row gives. */
  readonly broken: readonly { readonly file: string; readonly mail: string }[];
  /** The tables with prizes for places that have paid nothing. */
  readonly unpaid: readonly string[];
  /** The files that have sent nothing. */
  readonly silent: readonly string[];
} {
  const rewards = allRewards();
  const unpaid = new Set(tablesWithPlaces());
  const silent = new Set(features.flatMap(sendersOf).filter((file) => !others[file]));
  const broken = new Map<string, string>();
  const near = new Map(features.map((feature) => [feature, tablesNear(feature, [...rewards.keys()])]));

  function isPromised(file: string, places: readonly number[], goods: readonly BonusData[]): boolean {
    const items = totalOf(goods.map(({ id, count }) => ({ key: id, value: Number(count) })));
    const own = near.get(file.split('/')[0]!.replace('.ts', ''))!;
    if (!places.length) return own.some((table) => paysOnce(rewards.get(table)!, items));
    const paid = own.filter((table) => paysPlace(rewards.get(table)!, places, items));
    for (const table of paid) unpaid.delete(table);
    return paid.length > 0;
  }
  function receive(messages: readonly Letter[]): void {
    for (const { mails, rewards: won, playType } of messages) {
      const file = sender();
      if (!file) continue;
      if (playType && won?.length) isPromised(file, [1], won);
      for (const { title, message, fj } of mails ?? []) {
        if (!fj) continue;
        silent.delete(file);
        const places = [...message.matchAll(/第(\d+)(?:-\d+)?(?=名|。|，)/g)].map(([, place]) =>
          Number(place),
        );
        const goods = fj.map(({ id, count }) => `${id}:${count}`).join();
        const isKept = [fj, fj.filter((one) => !titles.has(one.id))].some((all) =>
          isPromised(file, places, all),
        );
        if (!isKept) broken.set(`${title}: ${message} ${goods}`, file);
      }
    }
  }

  for (const feature of features) {
    const senders = sendersOf(feature);
    const isWanted = (): boolean =>
      near.get(feature)!.some((table) => unpaid.has(table)) || senders.some((file) => silent.has(file));
    if (!isWanted()) continue;
    const player = prepare(feature, receive);
    const { id, guild, partner } = roleOf(player);
    const ids = [...NUMBERS, id, guild?.id ?? 0, partner?.id ?? 0];
    const play = (): void => {
      entrances[feature]?.(player);
      fight(player);
      for (const [request, values] of requestsOf(feature, ids)) {
        let isDuel = send(player, request, values) && !values.length;
        for (let duels = 1; isDuel && duels < DUELS; duels++) isDuel = send(player, request, values);
      }
    };
    // In one round, each limited play is open for half an hour.
    for (const end = clock.now + ROUND; isWanted() && clock.now < end; clock.step(HOUR / 2)) play();
    for (let day = 1; isWanted() && day < DAYS; day++, clock.step(DAY)) play();
  }
  return {
    broken: [...broken].map(([mail, file]) => ({ file, mail })),
    unpaid: [...unpaid],
    silent: [...silent],
  };
}
