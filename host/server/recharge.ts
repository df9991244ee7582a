/*
 * Turns payments into diamonds, whether they come from a voucher in the bag or from the channel's
 * payment service. Both ways end in `deliver`, which credits the diamonds, marks the first
 * purchase, informs the client and then tells the other features.
 */
import type { RechargeRow, VoucherRow } from '#core/pay/RechargeModel';
import { tables } from '../content/recharge.ts';
import type { Player } from '../Player.ts';
import type { Payment, ServerModule } from '../Server.ts';
import { allPlayers } from '../world/World.ts';
import { give } from './bag.ts';
import { roleOf } from './login.ts';
import { Reason } from './player.ts';

const goods = new Map((tables!['recharge'] as readonly RechargeRow[]).map((row) => [row.id, row]));
const vouchers = new Map((tables!['rechargeVouchers'] as readonly VoucherRow[]).map((row) => [row.id, row]));
const DIAMOND = 1;
const CENTS_A_DIAMOND = 10;

const stateOf = (player: Player): { firstTime: number } =>
  player.part('recharge', (late) => ({ firstTime: late ? 1 : 0 }));
const sendState = (player: Player): void => player.send(3902, stateOf(player));

/** The goods are diamonds. What offers and cards bring besides is up to their features, which hear `paid`. */
export function deliver(player: Player, { goodsId, type, param }: Omit<Payment, 'price'>): boolean {
  const row = goods.get(goodsId);
  if (!row) return false;
  // A price of 600 brings 60 diamonds.
  give(player, DIAMOND, row.price / CENTS_A_DIAMOND, Reason.buy);
  stateOf(player).firstTime = 1;
  sendState(player);
  player.tell('paid', { goodsId, price: row.price, type, param });
  return true;
}

export const entered: ServerModule['entered'] = sendState;

export const answers: ServerModule['answers'] = {
  c_3901: sendState,
  // Vouchers are looked up by the id of the goods they pay for. Giving -1 takes one from the bag,
  // and delivery depends on that having worked.
  c_9600(player, goodsId, param, type) {
    const voucher = vouchers.get(goodsId);
    if (voucher && give(player, voucher.itemId, -1, Reason.buy)) deliver(player, { goodsId, type, param });
  },
};

export const services: ServerModule['services'] = {
  /** The channel's payment, which always succeeds here. */
  'sdk/pay': ({ body }) => {
    const order = JSON.parse(body) as { roleid: unknown; productid: unknown; extrainfo?: string };
    // `extrainfo` is JSON inside the JSON body, so it needs parsing of its own.
    const { type, param } = JSON.parse(order.extrainfo ?? '{}') as { type?: unknown; param?: unknown };
    // A missing or non-numeric type or param becomes 0. A bad product id becomes NaN, which
    // matches no goods.
    const payment = { goodsId: Number(order.productid), type: Number(type) || 0, param: Number(param) || 0 };
    const player = allPlayers().find((one) => roleOf(one).id === Number(order.roleid));
    // An unknown role and unknown goods both answer 400.
    return player && deliver(player, payment) ? { code: 0, data: {} } : 400;
  },
};
