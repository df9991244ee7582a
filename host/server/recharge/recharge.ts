import { Currency } from '#core/items/currencies';
import type { RechargeRow } from '#core/pay/RechargeModel';
import { rewardOn } from '#core/pay/tiers';
import { TierState } from '#module/recharge/tables';
import type { Player } from '../../Player.ts';
import type { Offer, Payment, ServerModule } from '../../Server.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import { allPlayers } from '../../world/World.ts';
import { bonusOf, give, grant } from '../bag.ts';
import { pidOf, roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { Reason } from '../player.ts';

const goods = rowsById('recharge');
const vouchers = rowsById('rechargeVouchers');
const firstTiers = rowsById('firstRecharge');
/** How long a payment is told again to a client that may have missed it. */
const REMEMBERED = 10 * MINUTE;

const stateOf = (player: Player) =>
  player.part('recharge', (isLateGame) => {
    const [first, second] = firstTiers.keys();
    const tiers = new Map<number, number>();
    if (isLateGame) tiers.set(first!, TierState.claimed).set(second!, TierState.ready);
    return {
      firstTime: isLateGame ? 1 : 0,
      bought: new Set(isLateGame ? [1, 2, 6, 7] : []),
      tiers,
      paid: [] as Payment[],
    };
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

/** The client asks for no second payment while one is under way, so it has to learn of each that has arrived. */
function sendPaid(player: Player, payments: readonly Payment[]): void {
  const orders = payments.map(({ goodsId, type, param, orderedAt }) => ({
    goodsId,
    orderId: type,
    param,
    orderedAt,
  }));
  player.send(3907, { orders });
}

/** A cent buys a diamond. The store adds some, and as many again at the first purchase of its goods. */
function diamondsOf(player: Player, { id, price, gold, give: bonus = 0 }: RechargeRow): number {
  if (!gold) return price;
  const { bought } = stateOf(player);
  const isFirst = !bought.has(id);
  bought.add(id);
  return gold + (isFirst ? gold : bonus);
}

/** The offer that an order was for. The goods have to fit, as the client names all three. */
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

/** Gives what was ordered: where its feature keeps it, else by mail. */
function settle(player: Player, payment: Payment): void {
  const offer = offerOf(player, payment);
  if (offer?.isOpen()) return offer.give(payment);
  if (!offer && !payment.type) return;
  if (!offer) console.error(`No feature sells ${payment.type} ${payment.param} for goods ${payment.goodsId}`);
  const rewards = bonusOf(offer?.goods);
  postMail(player, {
    title: offer?.title ?? '充值',
    message: rewards.length
      ? '感谢您的购买，这是您购买的商品，请查收。'
      : '您购买的商品已无法发放，现按支付金额返还钻石，请查收。',
    rewards: rewards.length ? rewards : [{ key: Currency.diamond, value: payment.price }],
  });
}

/** Every payment brings diamonds, and what was ordered with it. */
export function deliver(
  player: Player,
  { orderedAt = clock.now, ...order }: Omit<Payment, 'price' | 'orderedAt'> & Partial<Payment>,
): boolean {
  const row = goods.get(order.goodsId);
  if (!row) return false;
  const payment = { ...order, price: row.price, orderedAt: Math.min(orderedAt, clock.now) };
  give(player, Currency.diamond, diamondsOf(player, row), Reason.buy);
  stateOf(player).firstTime = 1;
  settle(player, payment);
  sendState(player);
  stateOf(player).paid.push(payment);
  sendPaid(player, [payment]);
  player.tell('paid', payment);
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

export const entered: ServerModule['entered'] = (player) => {
  sendState(player);
  const state = stateOf(player);
  state.paid = state.paid.filter(({ orderedAt }) => clock.now < orderedAt + REMEMBERED);
  if (state.paid.length) sendPaid(player, state.paid);
};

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
    const { type, param, orderedAt } = JSON.parse(order.extrainfo ?? '{}') as Record<string, unknown>;
    const payment = {
      goodsId: Number(order.productid),
      type: Number(type) || 0,
      param: Number(param) || 0,
      orderedAt: Number(orderedAt) || clock.now,
    };
    const player = allPlayers().find((one) => roleOf(one).id === Number(order.roleid));
    return player && deliver(player, payment) ? { code: 0, data: {} } : 400;
  },
};
