import type { RechargeRow, VoucherRow } from '#core/pay/RechargeModel';
import { tables } from '../content/recharge.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { give } from './bag.ts';
import { connected, roleOf } from './login.ts';
import { Reason } from './player.ts';

const goods = new Map((tables!['recharge'] as readonly RechargeRow[]).map((row) => [row.id, row]));
const vouchers = new Map((tables!['rechargeVouchers'] as readonly VoucherRow[]).map((row) => [row.id, row]));
const DIAMOND = 1;
const CENTS_A_DIAMOND = 10;

const stateOf = (player: Player): { firstTime: number } => player.part('recharge', () => ({ firstTime: 0 }));
const sendState = (player: Player): void => player.send(3902, stateOf(player));

/** The store's goods are diamonds. What offers and cards bring besides is up to their features. */
function deliver(player: Player, goodsId: number): boolean {
  const row = goods.get(goodsId);
  if (!row) return false;
  give(player, DIAMOND, row.price / CENTS_A_DIAMOND, Reason.buy);
  stateOf(player).firstTime = 1;
  sendState(player);
  return true;
}

export const entered: ServerModule['entered'] = sendState;

export const answers: ServerModule['answers'] = {
  c_3901: sendState,
  c_9600(player, goodsId) {
    const voucher = vouchers.get(goodsId);
    if (voucher && give(player, voucher.itemId, -1, Reason.buy)) deliver(player, goodsId);
  },
};

export const services: ServerModule['services'] = {
  /** The channel's payment, which always succeeds here. */
  'sdk/pay': ({ body }) => {
    const { roleid, productid } = JSON.parse(body) as { roleid: unknown; productid: unknown };
    const player = [...connected.values()].find((one) => roleOf(one).id === Number(roleid));
    return player && deliver(player, Number(productid)) ? { code: 0, data: {} } : 400;
  },
};
