import { Currency } from '#core/items/currencies';
import type { RechargeRow } from '#core/pay/RechargeModel';
import { rewardOn } from '#core/pay/tiers';
import { TierState } from '#module/recharge/tables';
import type { Player } from '../../Player.ts';
import type { Offer, Payment, ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import { allPlayers } from '../../world/World.ts';
import { redeemTokens } from '../activity/tokens.ts';
import { award, bonusOf, give } from '../bag.ts';
import { pidOf, roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { Reason } from '../player.ts';

const goods = rowsById('recharge');
const vouchers = rowsById('rechargeVouchers');
const firstTiers = rowsById('firstRecharge');

const stateOf = (player: Player) =>
  player.part('recharge', (isLateGame) => {
    const [first, second] = firstTiers.keys();
    const tiers = new Map<number, number>();
    if (isLateGame) tiers.set(first!, TierState.claimed).set(second!, TierState.ready);
    return {
      firstTime: isLateGame ? 1 : 0,
      bought: new Set(isLateGame ? [1, 2, 6, 7] : []),
      tiers,
    };
  });

export const hasRecharged = (player: Player): boolean => stateOf(player).firstTime > 0;

/** Whether the player has used up the double diamonds of any of the store's goods. */
export const hasUsedFirstBonus = (player: Player): boolean => stateOf(player).bought.size > 0;

/** Lets the next purchase of each of the store's goods bring double diamonds again. */
export function resetFirstBonuses(player: Player): void {
  stateOf(player).bought.clear();
  sendState(player);
}

function sendState(player: Player): void {
  const { firstTime, bought, tiers } = stateOf(player);
  player.send(3902, { firstTime });
  player.send(3903, { bought: [...bought], tiers: [...tiers].map(([id, state]) => ({ id, state })) });
}

/** Each cent brings a diamond. Goods of the store add a bonus, and bring double diamonds at their first purchase. */
function diamondsOf(player: Player, { id, price, gold, give: bonus = 0 }: RechargeRow): number {
  if (!gold) return price;
  const { bought } = stateOf(player);
  const isFirst = !bought.has(id);
  bought.add(id);
  return gold + (isFirst ? gold : bonus);
}

/** The offer that a payment was for. The client names the goods itself, so they have to be those of the offer. */
export const offerOf = (
  player: Player,
  { goodsId, type, param, orderedAt }: Omit<Payment, 'price'>,
): Offer | undefined =>
  player
    .offers(orderedAt)
    .find(
      (offer) =>
        offer.type === type &&
        offer.order === goods.get(goodsId)?.orderId &&
        (!type || offer.param === param),
    );

/** Delivers an order through the feature that sells it, or by mail if that no longer sells it. */
function settle(player: Player, payment: Payment): void {
  const offer = offerOf(player, payment);
  if (offer?.isOpen()) return offer.give(payment);
  if (!offer && !payment.type) return;
  if (!offer) console.error(`No feature sells ${payment.type} ${payment.param} for goods ${payment.goodsId}`);
  const rewards = redeemTokens(player, [offer?.goods]);
  postMail(player, {
    title: offer?.title ?? '充值',
    message: rewards.length
      ? '感谢您的购买，这是您购买的商品，请查收。'
      : '您购买的商品已无法发放，现按支付金额返还钻石，请查收。',
    rewards: rewards.length ? rewards : [{ key: Currency.diamond, value: payment.price }],
  });
}

/** Gives the player the diamonds that each payment brings, and what he has ordered. */
export function deliver(
  player: Player,
  { orderedAt = clock.now, ...order }: Omit<Payment, 'price' | 'orderedAt'> & Partial<Payment>,
): boolean {
  const row = goods.get(order.goodsId);
  if (!row) return false;
  const payment = { ...order, price: row.price, orderedAt: Math.min(orderedAt, clock.now) };
  const diamonds = diamondsOf(player, row);
  give(player, Currency.diamond, diamonds, Reason.buy);
  stateOf(player).firstTime = 1;
  settle(player, payment);
  sendState(player);
  player.tell('paid', payment);
  // Last, so that the client finds room for it below a popup with what was ordered.
  player.send(1126, { rewards: bonusOf({ key: Currency.diamond, value: diamonds }) });
  return true;
}

export const offers: ServerModule['offers'] = (player) => {
  const { tiers } = stateOf(player);
  return [...firstTiers.values()]
    .filter(({ privilege }) => !privilege)
    .map((tier) => ({
      type: tier.recharge,
      param: tier.id,
      order: tier.recharge,
      title: '首充礼包',
      isOpen: () => !tiers.has(tier.id),
      give: () => void tiers.set(tier.id, TierState.ready),
      goods: rewardOn(pidOf(player), tier),
    }));
};

export const entered: ServerModule['entered'] = sendState;

export const answers: ServerModule['answers'] = {
  c_3901: sendState,
  c_3904(player, id) {
    const { tiers } = stateOf(player);
    if (tiers.get(id) === TierState.ready) {
      tiers.set(id, TierState.claimed);
      award(player, rewardOn(pidOf(player), firstTiers.get(id)!));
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
  /** The payment service of the channel. Here every payment succeeds. */
  'sdk/pay': ({ body, query }) => {
    const order = JSON.parse(body) as { roleid: unknown; productid: unknown; extrainfo?: string };
    const { type, param } = JSON.parse(order.extrainfo ?? '{}') as Record<string, unknown>;
    const payment = {
      goodsId: Number(order.productid),
      type: Number(type) || 0,
      param: Number(param) || 0,
      orderedAt: Number(query.get('orderedAt')) || clock.now,
    };
    const player = allPlayers().find((one) => roleOf(one).id === Number(order.roleid));
    return player && deliver(player, payment) ? { code: 0, data: {} } : 400;
  },
};
