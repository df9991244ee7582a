/*
 * Lists the goods of the `worldShop` table and sells them, with discounts and purchase counts that
 * change over by period. Both answers build their goods with `goodOf`, which joins the player's
 * count to the discount of the moment. The counts live in the player's `crossShop` part and are
 * renewed on the first read in a new period, so no timer has to reset them.
 */
import type { CrossGood } from '#protocol/crossLadder';
import { LadderConst } from '#module/crossLadder/tables';
import { LadderRefusal } from '../../content/crossLadder.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, DAY } from '../../world/clock.ts';
import { constantNumber, rowsById } from '../../world/tables.ts';
import { grant, spend } from '../bag.ts';
import { refuse } from '../chat.ts';

const rows = rowsById('worldShop');
const PERIOD = constantNumber(LadderConst.shopDays);
/** The discounts of goods that take turns with each period. */
const DISCOUNTS = [80, 0, 50, 0, 0, 60, 0];

/** The number of the current period, counted from the server's opening. */
const periodNow = (): number => Math.floor((clock.day - 1) / PERIOD);

/** What the player has bought in this period, by goods. */
function boughtOf(player: Player): Map<number, number> {
  const state = player.part('crossShop', () => ({ period: periodNow(), bought: new Map<number, number>() }));
  if (state.period !== periodNow()) Object.assign(state, { period: periodNow(), bought: new Map() });
  return state.bought;
}
/**
 * Good 4 in period 1 takes entry 5, a discount of 60; in period 2 it takes entry 6, which is 0.
 */
const goodOf = (player: Player, goodId: number): CrossGood => ({
  goodId,
  buyCount: boughtOf(player).get(goodId) ?? 0,
  discount: DISCOUNTS[(goodId + periodNow()) % DISCOUNTS.length]!,
});

function sendGoods(player: Player): void {
  const goods = [...rows.keys()].map((id) => goodOf(player, id));
  player.send(9002, { startTime: clock.openTime + periodNow() * PERIOD * DAY, goods });
}

export const answers: ServerModule['answers'] = {
  c_9001: sendGoods,
  c_9003(player, goodId, count) {
    const row = rows.get(goodId);
    if (!row || count < 1) return;
    const { buyCount, discount } = goodOf(player, goodId);
    const [price] = row.price;
    // The discount is the percentage still to pay, and 0 means full price. Rounding comes last: 3
    // pieces at 7 with 80 cost ceil(16.8) = 17, not 3 times 6.
    const value = Math.ceil(((price?.value ?? 0) * count * (discount || 100)) / 100);
    const isLeft = !row.limit || buyCount + count <= row.limit;
    // `spend` stands last, so nothing is taken when the price is missing or the limit is exceeded.
    if (!price || !isLeft || !spend(player, [{ key: price.key, value }])) {
      refuse(player, LadderRefusal.otherGoods);
      return sendGoods(player);
    }
    boughtOf(player).set(goodId, buyCount + count);
    player.send(9004, { good: goodOf(player, goodId), Bonus: grant(player, row.item, count) });
  },
};
