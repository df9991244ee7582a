import type { Player } from '#host/Player';
import type { Registry } from '#host/Registry';
import { roleOf } from '#host/server/login';
import { offerOf } from '#host/server/recharge/recharge';

/** A purchase that the client has handed to the channel: the row of `recharge`, the offer's order id and its row. */
export interface Order {
  productId: number;
  type: number | undefined;
  param: unknown;
  orderedAt: number;
}

/** A channel that can do nothing but take orders. One that no feature of the host sells is an error. */
export function takeOrders(playerOf: () => Player, take: (order: Order) => void): void {
  const call = (
    name: string,
    goods: { id: number },
    type: number | undefined,
    param: unknown,
    orderedAt: number,
  ): void => {
    if (name !== 'pay') return;
    const order = { productId: goods.id, type, param, orderedAt };
    const payment = { goodsId: goods.id, type: type ?? 0, param: Number(param), orderedAt };
    if (type && !offerOf(playerOf(), payment)) console.error('No feature sells this order:', order);
    take(order);
  };
  Object.assign(globalThis, { plt: { platform: { call, getProp: () => undefined } } });
}

/** Tells the local server that the order is paid, as the local channel does. */
export async function payOrder(registry: Registry, player: Player, order: Order): Promise<void> {
  const roleid = roleOf(player).id;
  const extrainfo = JSON.stringify({ ...order, playerId: roleid });
  const body = JSON.stringify({ roleid, productid: order.productId, extrainfo });
  const answer = await registry.services.get('sdk/pay')!({ body, query: new URLSearchParams(), root: '' });
  if (typeof answer === 'number') throw new Error(`The server refuses the payment ${extrainfo}`);
}
