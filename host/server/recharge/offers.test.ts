import { afterEach, expect, test, vi } from 'vitest';
import { Currency } from '#core/items/currencies';
import { layoutFile } from '#protocol/layoutFile';
import { allPlans } from '../activity/plans.ts';
import { redeemTokens } from '../activity/tokens.ts';
import { Player } from '../../Player.ts';
import { Registry } from '../../Registry.ts';
import type { Offer } from '../../Server.ts';
import { clock, DAY } from '../../world/clock.ts';
import { rowsOf } from '../../world/tables.ts';
import { passTime, resetWorlds } from '../../world/World.ts';
import { bonusOf, countOf, type Goods } from '../bag.ts';
import { roleOf } from '../login.ts';
import { deliver, offerOf } from './recharge.ts';

const registry = await Registry.load();
const recharge = rowsOf('recharge');
const items = rowsOf('item').map(({ id }) => id);
/** After this time, everything is over that is on sale on the servers' twelfth day. */
const ALL_OVER = 20 * DAY;
/** What a purchase earns besides its goods, by the title of the offer. It comes by mail when the offer is over. */
const EARNED: Readonly<Record<string, string>> = {
  月卡: '3306:1',
  积分返利: '1006:20,1102:3,1103:5',
  极速转盘: '1006:15,1:5',
};

afterEach(() => void vi.restoreAllMocks());

function join(name: string): Player {
  const player = new Player(`${name}.1.1`, { features: registry.features });
  roleOf(player).level = 100;
  player.sendState();
  return player;
}

/** One offer of each kind on sale: those of a kind have the title and the sort of payment in common. */
function kindsOnSale(): Offer[] {
  resetWorlds();
  const kinds = new Map<string, Offer>();
  for (const offer of join('ann').offers(clock.now))
    if (offer.isOpen()) kinds.set(`${offer.title} ${Math.min(offer.type, 1000)}`, offer);
  return [...kinds.values()];
}

const { cmd: messages } = layoutFile();
/** The number for text fields in message layouts. Lower ones are numbers, higher ones are lists and records. */
const TEXT_FIELD = 4;
/**
 * All requests with only numbers as fields, of the features that sell for money. Claims are among them, since they
 * name an id.
 */
const requestsOfSellers = registry.features
  .filter(({ offers }) => offers)
  .flatMap(({ answers = {} }) => Object.keys(answers).map((name) => name.replace('c_', '')))
  .filter((id) => messages[id]!.length && messages[id]!.every(([, kind]) => kind < TEXT_FIELD));
/** Takes whatever waits for the player: mails, and goods that are claimed after the payment. */
function claimAll(player: Player, { param }: Offer): void {
  const plan = allPlans().find(({ rows }) => rows.some(({ id }) => id === param));
  if (plan) for (let i = 0; i < 9; i++) registry.answers.get('5805')!(player, plan.id, param, 0, 0);
  for (const id of [...requestsOfSellers, '1908']) registry.answers.get(id)!(player, param, 0, 0, 0);
}

type Counts = Readonly<Record<number, number>>;
/** The counts of `a` with those of `b` added, or taken off with a `sign` of -1. */
const sumOf = (a: Counts, b: Counts, sign = 1): Counts =>
  Object.fromEntries(
    Object.keys({ ...a, ...b })
      .map((id) => [id, (a[Number(id)] ?? 0) + sign * (b[Number(id)] ?? 0)] as const)
      .filter(([, count]) => count),
  );
const contentOf = (goods: Goods): Counts =>
  Object.fromEntries(bonusOf(goods).map(({ id, count }) => [id, count]));

test.each(kindsOnSale())('$title ($type, $param): who pays gets it', ({ title, type, param, order }) => {
  resetWorlds();
  // Payments also earn spins of wheels, which have to bring both players the same.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const { id: goodsId, price } = recharge.find((row) => row.orderId === order)!;
  const payment = { goodsId, type, param, orderedAt: clock.now };
  const storeGoods = recharge.find((row) => row.type === 3 && row.price === price)!;
  const refund = { [Currency.diamond]: price };
  const offerTo = (player: Player): Offer => offerOf(player, payment)!;
  /** What the mail for an offer contains: its goods, or the price if it has none. */
  const mailedFor = ({ goods }: Offer): Counts => (goods ? contentOf(goods) : refund);

  const holdings = (player: Player): Counts => {
    claimAll(player, offerTo(player));
    return Object.fromEntries(items.map((id) => [id, countOf(player, id)]));
  };
  /**
   * What the buyer gets from the offer. The other player pays the same price for plain diamonds, and what both get
   * isn't counted.
   */
  const gains = (buyer: Player, other: Player, payments: number, then = (): void => {}): Counts => {
    const lead = (): Counts => sumOf(holdings(buyer), holdings(other), -1);
    const before = lead();
    for (let i = 0; i < payments; i++) {
      deliver(buyer, payment);
      deliver(other, { ...payment, goodsId: storeGoods.id, type: 0 });
    }
    then();
    return sumOf(lead(), before, -1);
  };

  const [ann, amy] = [join('ann'), join('amy')];
  const offer = offerTo(ann);
  const once = gains(ann, amy, 1);
  if (offer.goods) expect(once, 'paid at once').toEqual(contentOf(offer.goods));
  else expect(offerTo(ann).isOpen(), 'for sale to its owner').toBe(false);
  for (let i = 0; i < 9 && offerTo(ann).isOpen(); i++) gains(ann, amy, 1);
  const mailed = mailedFor(offerTo(ann));
  expect(gains(ann, amy, 2), 'paid twice beyond the limit').toEqual(sumOf(mailed, mailed));

  const [bob, eve] = [join('bob'), join('eve')];
  const earned = contentOf(EARNED[title] ?? '');
  const brought = sumOf(
    gains(bob, eve, 1, () => passTime(ALL_OVER)),
    earned,
    -1,
  );
  if (offer.goods)
    expect(brought, 'paid and not claimed').toEqual(contentOf(redeemTokens(bob, [offer.goods])));

  const isOver = !offerTo(eve).isOpen();
  const late = gains(eve, bob, 1);
  if (isOver) expect(late, 'paid after the end').toEqual(Object.keys(brought).length ? brought : refund);
  // Cards and long seasons are still on sale.
  else expect(late, 'paid later').toEqual(once);
});
