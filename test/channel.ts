/*
 * Pays an order by calling the registry's `sdk/pay` service directly, without a network request.
 * The order's details travel in `extrainfo`, a JSON string inside the JSON body. If the service
 * answers with a plain number, that means refusal and throws.
 */
import type { Player } from '#host/Player';
import type { Registry } from '#host/Registry';
import { roleOf } from '#host/server/login';
import type { Order } from './takeOrders.ts';

/** Tells the local server that the order is paid, as the local channel does. */
export async function payOrder(registry: Registry, player: Player, order: Order): Promise<void> {
  const roleid = roleOf(player).id;
  const { productId, type, param, orderedAt } = order;
  const extrainfo = JSON.stringify({ type, productId, param, playerId: roleid });
  const body = JSON.stringify({ roleid, productid: productId, extrainfo });
  const query = new URLSearchParams({ orderedAt: String(orderedAt) });
  const answer = await registry.services.get('sdk/pay')!({ body, query, root: '' });
  if (typeof answer === 'number') throw new Error(`The server refuses the payment ${extrainfo}`);
}
