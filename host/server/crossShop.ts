/*
 * Answers two requests about the `worldShop` goods: one sends the list for the current period, the
 * other buys. A purchase is checked, paid, counted and then confirmed; a request that fails a
 * check gets no reply here. The period number sets the discounts and tells `boughtOf` when the
 * stored counts are out of date.
 */
import type { CrossGood } from '#protocol/crossLadder';
import { LadderConst } from '#module/crossLadder/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY } from '../world/clock.ts';
import { constant, rowsById } from '../world/tables.ts';
import { grant, spend } from './bag.ts';

const rows = rowsById('worldShop');
const PERIOD = Number(constant(LadderConst.shopDays));
/** The discounts of goods that take turns with each period. */
const DISCOUNTS = [80, 0, 50, 0, 0, 60, 0];

/** Counted from the server's opening. */
const periodNow = (): number => Math.floor((clock.day - 1) / PERIOD);

/** What the player has bought in this period, by goods. */
function boughtOf(player: Player): Map<number, number> {
  const state = player.part('crossShop', () => ({ period: periodNow(), bought: new Map<number, number>() }));
  // The state object stays but gets a new map, so a map fetched in an earlier period no longer
  // counts.
  if (state.period !== periodNow()) Object.assign(state, { period: periodNow(), bought: new Map() });
  return state.bought;
}
const goodOf = (player: Player, goodId: number): CrossGood => ({
  goodId,
  buyCount: boughtOf(player).get(goodId) ?? 0,
  discount: DISCOUNTS[(goodId + periodNow()) % DISCOUNTS.length]!,
});

export const answers: ServerModule['answers'] = {
  c_9001: (player) =>
    player.send(9002, {
      startTime: clock.openTime + periodNow() * PERIOD * DAY,
      goods: [...rows.keys()].map((id) => goodOf(player, id)),
    }),
  c_9003(player, goodId, count) {
    const row = rows.get(goodId);
    if (!row || count < 1) return;
    const { buyCount, discount } = goodOf(player, goodId);
    const [price] = row.price;
    // A limit of 0 means no limit. With a limit of 5 and 3 bought, 2 more pass and 3 don't.
    if ((row.limit && buyCount + count > row.limit) || !price) return;
    const value = Math.ceil((price.value * count * (discount || 100)) / 100);
    if (!spend(player, [{ key: price.key, value }])) return;
    // The count is stored before the reply is built, because `goodOf` reads it again.
    boughtOf(player).set(goodId, buyCount + count);
    player.send(9004, { good: goodOf(player, goodId), Bonus: grant(player, row.item, count) });
  },
};
