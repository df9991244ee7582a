import { expect, test, vi } from 'vitest';
import type { MailInfo } from '#protocol/mail';
import { Player } from '../../Player.ts';
import { Registry } from '../../Registry.ts';
import { DAY } from '../../world/clock.ts';
import { passTime, resetWorlds } from '../../world/World.ts';
import { deliver } from '../recharge/recharge.ts';

const { features } = await Registry.load();
/** Goods for 648 yuan. */
const GOODS = 8;

test("what a recharge has earned and nobody has claimed comes by mail, today's rewards at midnight", () => {
  resetWorlds();
  const player = new Player('ann.1.1', { features });
  player.sendState();
  const sent = vi.spyOn(player, 'send');
  /** The mails since the last call: their titles, each with its rewards. */
  const mails = (): string[] => {
    const letters = sent.mock.calls.flatMap(([id, message]) =>
      id === 1905 ? ((message as { mails: MailInfo[] }).mails ?? []) : [],
    );
    sent.mockClear();
    return letters.map(({ title, fj }) =>
      [title, ...(fj ?? []).map(({ id, count }) => `${id}:${count}`)].join(' '),
    );
  };
  deliver(player, { goodsId: GOODS, type: 0, param: 0 });
  passTime(DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      '天降红包 1:88',
      '充值习技 1006:10 1007:5 2:100000',
      '充值回馈 58:40 1003:20 1006:10',
    ]),
  );
  passTime(20 * DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      '充值回馈 58:460 1008:20 1102:1 1038:2 1103:2',
      '中秋心愿 1003:20 1006:10 1007:10 1008:10 1009:10 1010:10 1038:5',
      '节日愿望 1003:20 1009:5 1102:3 1103:8 1004:3 1005:2',
    ]),
  );
});
