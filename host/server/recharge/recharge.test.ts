/*
 * Runs payments and vouchers against a fresh player and compares his diamonds before and after.
 */
import { expect, test } from 'vitest';
import { Player } from '../../Player.ts';
import { countOf } from '../bag.ts';
import { connected, roleOf } from '../login.ts';
import { answers, services } from './recharge.ts';

test('diamonds come for money to the role that paid, and for a voucher as long as there is one', () => {
  const player = new Player('bob.1.1');
  connected.set('bob', player);
  const pay = (roleid: number, productid: number) =>
    services!['sdk/pay']!({
      body: JSON.stringify({ roleid, productid }),
      query: new URLSearchParams(),
      root: '',
    });
  const before = countOf(player, 1);
  expect(pay(roleOf(player).id, 2)).toEqual({ code: 0, data: {} });
  // Unknown goods and a role id without a player are both turned down, and neither may change the
  // balance checked next.
  expect([pay(roleOf(player).id, 99), pay(5, 2)]).toEqual([400, 400]);
  expect(countOf(player, 1) - before).toBe(6000);
  // Of these two calls only one adds its 1200 diamonds, as the voucher is spent by then.
  answers!.c_9600!(player, 1, 1, 0);
  answers!.c_9600!(player, 1, 1, 0);
  expect(countOf(player, 1) - before).toBe(7200);
  connected.delete('bob');
});
