import { callPlt } from '#pub';
import { rechargeModel } from './RechargeModel.ts';
import { RechargeUtil } from './RechargeUtil.ts';

/** The end time of offers that never end. */
export const NO_END = Infinity;

/** What an order costs, to the cent and in the channel's currency: "6元", "$0.99". Empty for an unknown order. */
export const priceText = (orderId: number): string =>
  rechargeModel.getRechargeCfgByOrderId(orderId) ? RechargeUtil.getRechargeString(orderId) : '';

/**
 * Starts the payment for an offer. `offerId` is the id of the offer's own row, and `endTime` the server time at which
 * it ends. After the end, the player pays nothing and a message tells him why.
 */
export function buyOffer(orderId: number, offerId: number, endTime: number): void {
  void rechargeModel.rechargeEnter(rechargeModel.getRechargeCfgByOrderId(orderId), orderId, offerId, endTime);
}

const GAME_HALL = 17;
/** One channel requires a reminder to spend in moderation wherever something is sold. */
export const asksForModeration = (): boolean => callPlt('pid') === GAME_HALL;
