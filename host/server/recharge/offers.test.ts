import { expect, test } from 'vitest';
import { Currency } from '#core/items/currencies';
import { allPlans } from '../activity/plans.ts';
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
/** By then everything is over that is sold on the servers' twelfth day. */
const ALL_OVER = 20 * DAY;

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

/** Takes whatever waits for the player: mails, and goods that are claimed after the payment. */
function claimAll(player: Player, { param }: Offer): void {
  const request = (id: number, ...fields: unknown[]): void =>
    registry.answers.get(String(id))!(player, ...fields);
  const plan = allPlans().find(({ rows }) => rows.some(({ id }) => id === param));
  if (plan) for (let i = 0; i < 9; i++) request(5805, plan.id, param, 0, 0);
  request(6902, param, 0);
  request(3904, param);
  request(1908);
}

type Counts = Readonly<Record<number, number>>;
/** The counts of `a` with those of `b` added, or taken off with a `sign` of -1. */
const sumOf = (a: Counts, b: Counts, sign = 1): Counts =>
  Object.fromEntries(
    [...new Set(Object.keys({ ...a, ...b }))].map((id) => [
      id,
      (a[Number(id)] ?? 0) + sign * (b[Number(id)] ?? 0),
    ]),
  );
const contentOf = (goods: Goods): Counts =>
  Object.fromEntries(bonusOf(goods).map(({ id, count }) => [id, count]));

test.each(kindsOnSale())('$title ($type, $param): who pays gets it', ({ type, param, order }) => {
  resetWorlds();
  const { id: goodsId, price } = recharge.find(({ orderId }) => orderId === order)!;
  const payment = { goodsId, type, param, orderedAt: clock.now };
  const offerTo = (player: Player): Offer => offerOf(player, payment)!;
  const pay = (player: Player): boolean => deliver(player, payment);

  const holdings = (player: Player, offer: Offer): Counts => {
    claimAll(player, offer);
    return Object.fromEntries(
      [Currency.diamond, ...Object.keys(contentOf(offer.goods)).map(Number)].map((id) => [
        id,
        countOf(player, id),
      ]),
    );
  };
  const gains = (player: Player, offer: Offer, act: () => void): Counts => {
    const before = holdings(player, offer);
    act();
    return sumOf(holdings(player, offer), before, -1);
  };
  /** Every payment brings diamonds. */
  const plain = { [Currency.diamond]: price };
  const worthOf = ({ goods }: Offer): Counts => sumOf(plain, contentOf(goods));
  /** What no mail can bring comes back as its price. */
  const mailedFor = (offer: Offer): Counts => (offer.goods ? worthOf(offer) : sumOf(plain, plain));

  const ann = join('ann');
  const offer = offerTo(ann);
  const once = gains(ann, offer, () => pay(ann));
  if (offer.goods) expect(once, 'paid at once').toEqual(worthOf(offer));
  else expect(offerTo(ann).isOpen(), 'for sale to its owner').toBe(false);
  for (let i = 0; i < 9 && offerTo(ann).isOpen(); i++) pay(ann);
  const twice = gains(ann, offer, () => pay(ann) && pay(ann));
  expect(twice, 'paid twice beyond the limit').toEqual(sumOf(mailedFor(offer), mailedFor(offer)));

  // Both players get what the days bring, and what the money as such earns.
  const [bob, eve] = [join('bob'), join('eve')];
  const lead = (): Counts => sumOf(holdings(bob, offer), holdings(eve, offer), -1);
  const before = lead();
  pay(bob);
  const samePrice = recharge.find((row) => row.type === 3 && row.price === price)!;
  deliver(eve, { goodsId: samePrice.id, type: 0, param: 1 });
  passTime(ALL_OVER);
  if (offer.goods)
    expect(sumOf(lead(), before, -1), 'paid and not claimed').toEqual(sumOf(worthOf(offer), plain, -1));

  // Cards and long seasons may still be on sale.
  const lateOffer = offerTo(eve);
  const isOver = !lateOffer.isOpen();
  const late = gains(eve, lateOffer, () => pay(eve));
  expect(late, 'paid after the end').toEqual(isOver ? mailedFor(lateOffer) : worthOf(lateOffer));
});
