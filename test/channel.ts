import type { Player } from '#host/Player';
import type { Registry } from '#host/Registry';
import { roleOf } from '#host/server/login';
import type { Order } from './takeOrders.ts';

/** Tells the local server that the order is paid, as the local channel does. */
export async function payOrder(registry: Registry, player: Player, order: Order): Promise<void> {
  const roleid = roleOf(player).id;
  const extrainfo = JSON.stringify({ ...order, playerId: roleid });
  const body = JSON.stringify({ roleid, productid: order.productId, extrainfo });
  const answer = await registry.services.get('sdk/pay')!({ body, query: new URLSearchParams(), root: '' });
  if (typeof answer === 'number') throw new Error(`The server refuses the payment ${extrainfo}`);
}
