/*
 * Runs scenes through the loaded features and checks what the players are sent, what they own and
 * what listeners hear. A test lets players join a shared world, calls web services or the handlers
 * that the registry keeps by command number, and then reads the messages recorded for each player.
 * Scenes that depend on the time move the shared clock between their steps, so the order of a
 * request and a step is part of what they check.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { NetVO } from '../../src/pub/net/NetVO.ts';
import { type Fields, Player, type Profile } from '../Player.ts';
import { Registry } from '../Registry.ts';
import type { Offer, ServerModule, WebRequest } from '../Server.ts';
import { countOf, grant, spend } from '../server/bag.ts';
import { Channel, postChat } from '../server/chat.ts';
import { roleOf } from '../server/login.ts';
import { postMail } from '../server/mail.ts';
import { LONGEST_NAME, MARKUP_NAME } from './robots.ts';
import { clock, DAY } from './clock.ts';
import { everyone } from './people.ts';
import { countTask, doneEver, doneToday } from './tasks.ts';
import { resetWorlds } from './World.ts';

const registry = await Registry.load();
/**
 * Hands back what the service returns without awaiting it. A path that no feature serves throws
 * here.
 */
const ask = (path: string, query: string, body = '') =>
  registry.services.get(path)!({ query: new URLSearchParams(query), body } as WebRequest);

/**
 * The listener comes after the real features, so a test can hear events or add offers beside them.
 * What `sendState` sends is thrown away, so `got` finds only what the test itself causes. The
 * array is emptied in place because the connection and `got` share it.
 */
function join(name: string, profile: Profile, listener: ServerModule = {}) {
  const player = new Player(`${name}.1.3`, { profile, features: [...registry.features, listener] });
  const sent: NetVO[] = [];
  roleOf(player).name = name;
  player.connection = { send: (messages) => void sent.push(...messages), close: () => {} };
  player.sendState();
  sent.length = 0;
  return { player, got: (id: number) => sent.filter(({ command }) => command === String(id)) };
}

// The tests use the same names again and again, and rankings include everyone in a world, so
// players must not stay for the next test.
beforeEach(() => resetWorlds());

// The player owns 8888 of kind 1. A price of 5000 listed twice is covered each time on its own,
// but not as 10000 together, so entries of one kind must be added up before the check.
test.each([
  ['two kinds', '1:100,1003:5', 2, true],
  ['one kind is short', '1:100,1401:2', 1, false],
  ['one kind twice, together too much', '1:5000,1:5000', 1, false],
  ['a count below one', '1:100', -1, false],
  ['a formula in place of a count', '1:$5', 1, false],
])('spending is all or nothing: %s', (_name, price, times, paid) => {
  const diamondsSpent = vi.fn();
  const { player } = join('ann', 'stocked', { hears: { diamondsSpent } });
  expect(spend(player, price, times)).toBe(paid);
  expect(countOf(player, 1)).toBe(paid ? 8688 : 8888);
  // Two times 100 is reported once, as 200. A refused price reports nothing.
  expect(diamondsSpent.mock.calls.map(([, count]) => count as number)).toEqual(paid ? [200] : []);
});

test('rewards go where their kind is kept, also by mail', () => {
  const { player, got } = join('ann', 'new');
  const [GEM, SWORD] = [7101, 200_141];
  grant(player, `${GEM}:2,${SWORD}:1`);
  // Gem and sword are announced by one message each, of different commands. The third command must
  // not be sent at all.
  expect([1156, 1102, 1112].map((id) => got(id).length)).toEqual([1, 1, 0]);
  postMail(player, { title: 'Prize', rewards: `1:30,${SWORD}:1` });
  registry.answers.get('1906')!(player, 2);
  // The sword from the mail joins the granted one, which makes 2, while the gems stay as granted.
  expect([1, GEM, SWORD].map((id) => countOf(player, id))).toEqual([30, 2, 2]);
  expect([spend(player, `${SWORD}:2`), countOf(player, SWORD)]).toEqual([true, 0]);
});

test('an offer is given for money or a voucher, and features hear of the payment', () => {
  const [paid, give] = [vi.fn(), vi.fn()];
  const offerOf = (type: number, param: number): Offer => ({
    type,
    param,
    order: type,
    title: '',
    isOpen: () => true,
    give,
  });
  const offers = () => [offerOf(1031, 7), offerOf(1001, 8)];
  const { player } = join('ann', 'stocked', { hears: { paid }, offers });
  // `extrainfo` is JSON inside the JSON body. It carries the type and param by which the payment
  // finds its offer.
  const order = { roleid: roleOf(player).id, productid: 31, extrainfo: '{"type":1031,"param":7}' };
  void ask('sdk/pay', '', JSON.stringify(order));
  // The voucher names goods 1, then the param and the type. Nothing is awaited, so both payments
  // must be complete when these calls return.
  registry.answers.get('9600')!(player, 1, 8, 1001);
  const payments = [
    { goodsId: 31, price: 100, type: 1031, param: 7, orderedAt: clock.now },
    { goodsId: 1, price: 600, type: 1001, param: 8, orderedAt: clock.now },
  ];
  expect(paid.mock.calls).toEqual(payments.map((payment) => [player, payment]));
  expect(give.mock.calls).toEqual(payments.map((payment) => [payment]));
});

test('a late-game player is in the middle of his first day, and at the beginning of every other', () => {
  const { player } = join('ann', 'late');
  // The function runs only when the day has no value under this key yet. It runs again after the
  // step, and is then told false.
  const isUnderWay = () => player.daily('test', (isLateGame) => ({ isLateGame })).isLateGame;
  expect(isUnderWay()).toBe(true);
  clock.step(DAY);
  expect(isUnderWay()).toBe(false);
});

test('midnight begins the daily counts and tasks anew, and sets the client’s clock', () => {
  const { player, got } = join('ann', 'new');
  const ARENA = 105;
  countTask(player, ARENA, 3);
  expect(got(6507)).toMatchObject([{ tasks: [{ id: 6, progress: 3, status: 1 }] }]);
  expect([ask('test/clock', 'days=-1'), ask('test/clock', 'to=noon')]).toEqual([400, 400]);
  // Taken before the clock moves, since `midnight(1)` counts from the present day.
  const tomorrow = clock.midnight(1);
  // Half an hour is a 48th of a day.
  expect(ask('test/clock', 'to=0:30')).toEqual({ time: tomorrow + DAY / 48, day: 13, weekday: 4 });
  expect([doneEver(player, ARENA), doneToday(player, ARENA)]).toEqual([3, 0]);
  expect(got(6507)[1]).toMatchObject({ tasks: expect.arrayContaining([{ id: 6, progress: 0, status: 0 }]) });
  // The clock is sent twice: at midnight itself, which the jump passes on its way, and at 0:30,
  // where it ends.
  expect(got(1015)).toMatchObject([{ time: tomorrow }, { time: clock.now }]);
});

test.each([
  ['the arena', '3317', 3318, 'ranks', 'name'],
  ['the treasure bay', '8845', 8847, 'players', 'playerName'],
  ['the team dungeon', '11211', 11_212, 'ranks', 'name'],
])('everybody sees the same ranking of %s, with all players', (_name, request, answer, list, name) => {
  // Both join before either asks, so the first answer can already hold both names.
  const players = [join('ann', 'late'), join('bob', 'late')];
  const [first, second] = players.map(({ player, got }) => {
    registry.answers.get(request)!(player);
    const message = got(answer).at(-1) as unknown as Record<string, Record<string, string>[]>;
    return message[list]!.map((entry) => entry[name]);
  });
  expect(first).toEqual(expect.arrayContaining(['ann', 'bob']));
  expect(second).toEqual(first);
});

test('at midnight each player gets the prize of the place that the treasure bay has shown', () => {
  const players = [join('ann', 'late'), join('bob', 'late')];
  // Stops one tick short of midnight. The ranking is read there, and the next step of 1 crosses
  // into the new day and sends the prizes.
  clock.step(clock.midnight(1) - 1 - clock.now);
  registry.answers.get('8845')!(players[0]!.player);
  const [ranks] = players[0]!.got(8847) as unknown as Fields<8847>[];
  const names = ranks!.players!.map(({ playerName }) => playerName);
  clock.step(1);
  const mails = players.map(({ got }) => JSON.stringify(got(1905)));
  // The list starts at 0 and places at 1, so the first name shown needs a mail for place 1.
  expect(mails).toEqual(
    ['ann', 'bob'].map((name) => expect.stringContaining(`个人积分排名第${names.indexOf(name) + 1}名`)),
  );
});

test('a player meets another one who is as strong as he is', () => {
  join('ann', 'late');
  const bob = join('bob', 'late');
  registry.answers.get('3402')!(bob.player);
  expect(bob.got(3401)).toMatchObject([
    { meetPlayers: expect.arrayContaining([expect.objectContaining({ name: 'ann' })]) },
  ]);
});

test('players stand among the robots, and a guild’s talk stays in the guild', () => {
  const [late, fresh] = [join('ann', 'late'), join('bob', 'new')];
  const { world } = late.player;
  const all = everyone(late.player, true);
  // Fifty robots and two players make 52. A shared id or name would leave the set smaller.
  for (const key of ['id', 'name'] as const) expect(new Set(all.map((one) => one[key])).size).toBe(52);
  const firstTen = everyone(fresh.player).slice(0, 10);
  expect(firstTen.map(({ name }) => name)).toEqual(
    expect.arrayContaining(['ann', MARKUP_NAME, LONGEST_NAME]),
  );
  postChat(world, { channel: Channel.guild, from: roleOf(late.player).partner!, text: 'ours' });
  postChat(world, { noticeId: 91_002 });
  // The guild's talk reaches only ann, the notice both.
  expect([late, fresh].map(({ got }) => got(1024).length)).toEqual([2, 1]);
});
