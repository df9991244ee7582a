/*
 * Exercises the test harness itself: that faults noted during a test make it fail, that model
 * state is put back between tests, and that payments, questions and unlocks act as tests rely on.
 * The cases share one `game`, whose hooks log in a new player before each of them.
 */
import { Currency } from '#core/items/currencies';
import { netSender, observer } from '#pub';
import { describe, expect, test } from 'vitest';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { itemModel } from '#core/items/ItemModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { useGame } from './game.ts';

const game = useGame('src/main/module/mail');

describe('a test fails', () => {
  test.fails('when a listener throws', () => {
    observer.on('probe', () => JSON.parse(''), game);
    observer.post('probe');
  });
  // Sending only notes a fault; the error comes from the check in `afterEach`.
  test.fails('when nobody answers a request', () => void netSender.socket!.send({ command: '1' } as never));
  test.fails('when a red key is declared twice', () => {
    for (let i = 0; i < 2; i++) redMgr.bindCheck(-1, []);
  });
});

// Each run dirties what the other expects untouched, including a nested object changed in place.
test.each([1, 2])('test %i finds nothing of the other in the models', () => {
  expect([userModel.reinStage, userModel.getCurrencyCountId(-1), ui.msgBoxLimit]).toEqual([0, 0, {}]);
  userModel.reinStage = 3;
  userModel.setCurrencyInfo(-1, 5);
  ui.msgBoxLimit[1] = true;
});

test('a purchase arrives when it is paid', async () => {
  const goods = config.recharge.list[0]!;
  const before = itemModel.getCountById(Currency.diamond);
  await rechargeModel.rechargeEnter(goods);
  expect(itemModel.getCountById(Currency.diamond)).toBe(before);
  expect(await game.pay()).toMatchObject({ productId: goods.id });
  expect(itemModel.getCountById(Currency.diamond)).toBeGreaterThan(before);
});

test('what follows a question has run when it is answered', async () => {
  // Not awaited, since the promise stays pending until `answer` taps a button.
  void ui.ask('Sure?').then((yes) => ui.showMsg('It was {0}', String(yes)));
  expect([await game.answer(true), game.toasts]).toEqual(['Sure?', ['It was true']]);
});

test('only the named modules are unlocked', () => {
  userModel.level = 1;
  const locked = config.menu.list.map(({ id }) => id).filter((id) => ModuleOpenUtil.lockOf(id));
  game.unlock(locked[0]!);
  // The second call falls back to the first one's replacement, so both ids stay unlocked.
  game.unlock(locked[1]!);
  expect(locked.filter((id) => ModuleOpenUtil.lockOf(id))).toEqual(locked.slice(2));
});
