import type { RechargeRow } from '#core/pay/RechargeModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Player } from '#host/Player';

/**
 * A purchase that the client has passed to the channel: the row of `recharge`, the offer's order id and its own row.
 */
export interface Order {
  productId: number;
  type: number | undefined;
  param: unknown;
  /** The server time at which the channel got the order. */
  orderedAt: number;
}

/** Sets a channel that only takes orders. An order that no feature of the host sells is logged as an error. */
export function takeOrders(playerOf: () => Player, take: (order: Order) => void): void {
  const call = (name: string, goods: RechargeRow, type: number | undefined, param: unknown): void => {
    if (name !== 'pay') return;
    const { serverTime: orderedAt } = svrTmModel;
    const order = { productId: goods.id, type, param, orderedAt };
    const isSold = playerOf()
      .offers(orderedAt)
      .some((offer) => offer.type === type && offer.param === param && offer.order === goods.orderId);
    // The store's goods and the cards have no type.
    if (type && !isSold) console.error('No feature sells what was ordered:', order);
    take(order);
  };
  Object.assign(globalThis, { plt: { platform: { call, getProp: () => undefined } } });
}
