/*
 * Sells daily and weekly packs and a rotating set of recommended gifts, each up to a limit per
 * period. Rows with a recharge id become offers that a payment settles, while a pack without one
 * is claimed through c_8903. Both ways end in giveBundle, which records the purchase, awards the
 * goods and sends the new counts. Purchases carry the end of their period and lapse by themselves,
 * so a new day needs no reset.
 */
import { type BundleRow, Period } from '#module/recharge/tables';
import type { PackCount, PackPeriod } from '#protocol/recharge';
import type { Player } from '../../Player.ts';
import type { Offer, ServerModule } from '../../Server.ts';
import { clock, DAY, HOUR } from '../../world/clock.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { award } from '../bag.ts';

const packs = rowsById('rechargeGift');
const gifts = rowsOf('rechargeRecommend');
/** How many gifts are recommended together, and for how long. */
const RECOMMENDED = { count: 3, duration: 8 * HOUR };

/** Two groups of packs take turns. */
const periodOf = (type: number, endTime: number, length: number): PackPeriod => ({
  type,
  endTime,
  group: 1 + (Math.floor(endTime / length) % 2),
});
const periods = (): PackPeriod[] => [
  periodOf(Period.day, clock.midnight(1), DAY),
  periodOf(Period.week, clock.monday(1), 7 * DAY),
];
/**
 * The type has to be one that periods() lists, as another one throws here.
 */
const endOf = (type: number): number => periods().find((period) => period.type === type)!.endTime;

/**
 * At 17:00 the turn is floor(17 / 8) = 2, which ends 24 hours after midnight. A new turn and a new
 * day each move the start on by `count` gifts, and the remainder wraps it round.
 */
function recommendation(): { ids: number[]; endTime: number } {
  const { count, duration } = RECOMMENDED;
  const turn = Math.floor((clock.now - clock.midnight()) / duration);
  const first = ((clock.day + turn) * count) % gifts.length;
  return {
    ids: gifts.slice(first, first + count).map(({ id }) => id),
    endTime: clock.midnight() + (turn + 1) * duration,
  };
}

/** A bundle that was bought or claimed. It counts against the limit until its period ends. */
interface Purchase {
  readonly id: number;
  readonly periodEnd: number;
}
const stateOf = (player: Player) => player.part('packs', () => ({ purchases: [] as Purchase[] }));
/**
 * Drops lapsed purchases on every read and stores the new array back, so that what giveBundle
 * pushes lands in the player's state. A purchase whose end equals the current time is already
 * over.
 */
function purchasesOf(player: Player): Purchase[] {
  const state = stateOf(player);
  return (state.purchases = state.purchases.filter(({ periodEnd }) => periodEnd > clock.now));
}
const boughtCount = (player: Player, id: number): number =>
  purchasesOf(player).filter((purchase) => purchase.id === id).length;

function sendCounts(player: Player): void {
  const countsOf = (rows: readonly BundleRow[]): PackCount[] =>
    rows.map(({ id }) => ({ id, count: boughtCount(player, id) })).filter(({ count }) => count);
  player.send(8902, { packs: countsOf([...packs.values()]), recommended: countsOf(gifts) });
}
function sendRecommendation(player: Player): void {
  sendCounts(player);
  player.send(8905, recommendation());
}
function sendAll(player: Player): void {
  player.send(8900, { periods: periods() });
  sendRecommendation(player);
}

function giveBundle(player: Player, { id, reward }: BundleRow, periodEnd: number): void {
  purchasesOf(player).push({ id, periodEnd });
  award(player, reward);
  sendCounts(player);
}

export const entered: ServerModule['entered'] = sendAll;

export const hears: ServerModule['hears'] = { newDay: sendAll };
export const offers: ServerModule['offers'] = (player) => {
  const offerOf = (row: BundleRow, title: string, endTime: number): Offer => ({
    type: row.rechargeId,
    param: row.id,
    order: row.rechargeId,
    title,
    isOpen: () => boughtCount(player, row.id) < row.limit,
    give: () => giveBundle(player, row, endTime),
    goods: row.reward,
  });
  return [
    ...[...packs.values()].map((pack) => offerOf(pack, '特惠礼包', endOf(pack.type))),
    ...gifts.map((gift) => offerOf(gift, '热门推荐', recommendation().endTime)),
  ].filter(({ order }) => order);
};

export const answers: ServerModule['answers'] = {
  c_8903(player, id) {
    const pack = packs.get(id);
    // A pack is found only while its group has its turn. For an unknown id the type matches
    // nothing, so `pack.phase` isn't read.
    const period = periods().find(({ type, group }) => type === pack?.type && group === pack.phase);
    // A pack with a recharge id is refused here, because it has to be paid for.
    const isLeft = pack && period && !pack.rechargeId && boughtCount(player, id) < pack.limit;
    if (isLeft) giveBundle(player, pack, period.endTime);
    else sendCounts(player);
  },
  c_8904: sendRecommendation,
};
