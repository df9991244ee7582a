import { Currency } from '#core/items/currencies';
import type { RechargeRow } from '#core/pay/RechargeModel';
import { rewardOn } from '#core/pay/tiers';
import { TierState } from '#module/recharge/tables';
import type { Player } from '../../Player.ts';
import type { Payment, ServerModule } from '../../Server.ts';
import { rowsById } from '../../world/tables.ts';
import { allPlayers } from '../../world/World.ts';
import { give, grant } from '../bag.ts';
import { pidOf, roleOf } from '../login.ts';
import { Reason } from '../player.ts';

const goods = rowsById('recharge');
const vouchers = rowsById('rechargeVouchers');
const firstTiers = rowsById('firstRecharge');

const stateOf = (player: Player) =>
  player.part('recharge', (late) => {
    const [first, second] = firstTiers.keys();
    const tiers = new Map<number, number>();
    if (late) tiers.set(first!, TierState.claimed).set(second!, TierState.ready);
    return { firstTime: late ? 1 : 0, bought: new Set(late ? [1, 2, 6, 7] : []), tiers };
  });

export const hasRecharged = (player: Player): boolean => stateOf(player).firstTime > 0;

/** Some of the store's goods were doubled at their first purchase, and aren't any more. */
export const hasUsedFirstBonus = (player: Player): boolean => stateOf(player).bought.size > 0;

/** The store's goods are doubled at their next purchase, as if it were the first. */
export function resetFirstBonuses(player: Player): void {
  stateOf(player).bought.clear();
  sendState(player);
}

function sendState(player: Player): void {
  const { firstTime, bought, tiers } = stateOf(player);
  player.send(3902, { firstTime });
  player.send(3903, { bought: [...bought], tiers: [...tiers].map(([id, state]) => ({ id, state })) });
}

/** A cent buys a diamond. The store adds some, and as many again at the first purchase of its goods. */
function diamondsOf(player: Player, { id, price, gold, give: bonus = 0 }: RechargeRow): number {
  if (!gold) return price;
  const { bought } = stateOf(player);
  const isFirst = !bought.has(id);
  bought.add(id);
  return gold + (isFirst ? gold : bonus);
}

/** The goods are diamonds. What offers and cards bring besides is up to their features, which hear `paid`. */
export function deliver(player: Player, { goodsId, type, param }: Omit<Payment, 'price'>): boolean {
  const row = goods.get(goodsId);
  if (!row) return false;
  give(player, Currency.diamond, diamondsOf(player, row), Reason.buy);
  const state = stateOf(player);
  state.firstTime = 1;
  const isTier = firstTiers.get(param)?.recharge === type && row.orderId === type;
  if (isTier && !state.tiers.has(param)) state.tiers.set(param, TierState.ready);
  sendState(player);
  player.tell('paid', { goodsId, price: row.price, type, param });
  return true;
}

export const entered: ServerModule['entered'] = sendState;

export const answers: ServerModule['answers'] = {
  c_3901: sendState,
  c_3904(player, id) {
    const { tiers } = stateOf(player);
    if (tiers.get(id) === TierState.ready) {
      tiers.set(id, TierState.claimed);
      grant(player, rewardOn(pidOf(player), firstTiers.get(id)!));
    }
    sendState(player);
  },
  c_9600(player, goodsId, param, type) {
    const voucher = vouchers.get(goodsId);
    const isPaid = voucher && give(player, voucher.itemId, -1, Reason.buy);
    if (!isPaid || !deliver(player, { goodsId, type, param })) sendState(player);
  },
};

export const services: ServerModule['services'] = {
  /** The channel's payment, which always succeeds here. */
  'sdk/pay': ({ body }) => {
    const order = JSON.parse(body) as { roleid: unknown; productid: unknown; extrainfo?: string };
    const { type, param } = JSON.parse(order.extrainfo ?? '{}') as { type?: unknown; param?: unknown };
    const payment = { goodsId: Number(order.productid), type: Number(type) || 0, param: Number(param) || 0 };
    const player = allPlayers().find((one) => roleOf(one).id === Number(order.roleid));
    return player && deliver(player, payment) ? { code: 0, data: {} } : 400;
  },
};
