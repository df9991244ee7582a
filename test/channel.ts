import type { Player } from '#host/Player';
import type { Registry } from '#host/Registry';
import { roleOf } from '#host/server/login';

/** A purchase that the client has handed to the channel: the row of `recharge`, the offer's order id and its row. */
export interface Order {
  productId: number;
  type: number | undefined;
  param: unknown;
}

/** A channel that can do nothing but take orders. */
export function takeOrders(orders: Order[]): void {
  const call = (name: string, goods: { id: number }, type?: number, param?: unknown): void => {
    if (name === 'pay') orders.push({ productId: goods.id, type, param });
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
