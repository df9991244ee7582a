/*
 * Runs one host for all tests and talks to it through real WebSockets, as the game does. As the
 * host lives in the same process, a test can also look at its players, change its answers and move
 * its clock. These changes outlast a test, so each test logs in under names of its own. Most steps
 * wait for a message or a state before the next one, because the host handles what it receives at
 * a later moment.
 */
import { once } from 'node:events';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { NetVO } from '../src/pub/net/NetVO.ts';
import { readServerPacket, writeClientPacket } from '../src/pub/net/packets.ts';
import { type Host, startHost } from './main.ts';
import { signOf } from './server/studio/accounts.ts';
import { roleOf } from './server/login.ts';
import { clock, DAY, MINUTE } from './world/clock.ts';
import { worldOf } from './world/World.ts';

let host: Host;

beforeAll(async () => {
  // A host without any files is enough, as the tests only exchange messages.
  const files = {
    files: new Map(),
    drawings: new Map(),
    patterns: () => ({}),
    artHash: '',
    scripts: [],
    stand: '',
    channel: '',
    otherChannels: '',
    vars: {},
  };
  host = await startHost({ ...files, version: '1' }, 0);
  // Some tests make the host fail on purpose, and its error output would clutter the results.
  vi.spyOn(console, 'error').mockReturnValue();
});
// Also runs after a failed test, so that faked intervals don't reach the next one.
afterEach(() => void vi.useRealTimers());
afterAll(() => host.close());

/** The messages that answer the login of a player without a role. */
const LOGGED_IN = ['1004', '1002'];

/** Connects and sends a login. `heard` has the ids of the received messages, and the texts for the page. */
async function connect(uname: string, { token = signOf(uname, 1), autoPong = true } = {}) {
  const socket = new WebSocket(host.address.replace('http', 'ws'), { autoPong });
  const heard: string[] = [];
  // Listens before the connection opens, so that no early message is lost. Binary data are packets
  // of the game, of which only the id is kept. Plain text is kept as it is.
  socket.on('message', (data: Buffer, isBinary) => {
    if (isBinary) readServerPacket(data, { message: ({ command }) => heard.push(command), broken: () => {} });
    else heard.push(data.toString());
  });
  await once(socket, 'open');
  const send = (id: number, fields = {}) =>
    socket.send(writeClientPacket(Object.assign(new NetVO(id), fields)));
  // The account is also the key under which the world keeps the player: `ann` becomes `ann.1.1`.
  send(1003, { account: `${uname}.1.1`, time: 1, token, channel: '', device: null });
  return { socket, heard, send };
}

test('a wrong token neither throws the player out nor acts on his account', async () => {
  const own = await connect('ann');
  await vi.waitFor(() => expect(own.heard).toEqual(LOGGED_IN));
  const thief = await connect('ann', { token: 'guessed' });
  thief.send(1005, { name: 'Thief', sex: 0 });
  await once(thief.socket, 'close');
  // The answer to this request proves that the owner's connection survived the thief's login.
  own.send(1001);
  await vi.waitFor(() => expect(own.heard).toEqual(['1004', '1002', '1002']));
  expect(thief.heard).toEqual(['1100']);
  expect(roleOf(worldOf(1).players.get('ann.1.1')!).name).toBe('');
});

test('a missing answer and one that throws are told to the page, and the game goes on', async () => {
  host.registry.answers.delete('1902');
  host.registry.answers.set('1908', () => {
    throw new Error('broken');
  });
  const { heard, send } = await connect('bob');
  for (const id of [1902, 1908, 1001]) send(id);
  // The last entry is a normal answer. It shows that the connection still works after both
  // failures.
  const expected = ['Nobody answers message 1902', 'The answer to message 1908 failed', '1002'];
  await vi.waitFor(() => expect(heard.slice(2)).toEqual(expected));
});

test('the seven days begin when the role is made, also if the player has seen the story the day before', async () => {
  const yesterday = await connect('dan');
  await vi.waitFor(() => expect(yesterday.heard).toEqual(LOGGED_IN));
  const player = worldOf(1).players.get('dan.1.1')!;
  yesterday.socket.close();
  // The host notices the closing a little later. The day must not pass before that.
  await vi.waitFor(() => expect(player.connection).toBeNull());
  clock.step(DAY);
  const { heard, send } = await connect('dan');
  await vi.waitFor(() => expect(heard).toEqual(LOGGED_IN));
  // Spies only after the login has been answered, so the calls it records belong to the making of
  // the role.
  const said = vi.spyOn(player, 'send');
  send(1005, { name: 'Dan', sex: 0 });
  await vi.waitFor(() => expect(said).toHaveBeenCalledWith(1007, {}));
  expect(said).toHaveBeenCalledWith(5101, expect.objectContaining({ day: 1 }));
});

test('a player counts as gone when his phone sleeps, which leaves the connection open', async () => {
  // Only intervals are faked, and this must come before the logins, because an interval that
  // already runs would stay real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const [awake, asleep] = [await connect('eve'), await connect('fay', { autoPong: false })];
  await vi.waitFor(() => expect([awake.heard, asleep.heard]).toEqual([LOGGED_IN, LOGGED_IN]));
  const [eve, fay] = ['eve', 'fay'].map((uname) => worldOf(1).players.get(`${uname}.1.1`)!);
  // Waits for the ping from before the time moves on, or it could be missed.
  const answered = once(awake.socket, 'ping');
  vi.advanceTimersByTime(MINUTE);
  await answered;
  // Messages of one socket arrive in order. Once this request is answered, the host has also
  // received the pong that went out before it, so the next minute can't count against this player.
  awake.send(1001);
  await vi.waitFor(() => expect(awake.heard).toHaveLength(3));
  vi.advanceTimersByTime(MINUTE);
  await vi.waitFor(() => expect(fay!.connection).toBeNull());
  expect(eve!.connection).not.toBeNull();
});

test('what fell due while the machine slept comes before the next request, and before the player leaves', async () => {
  const { send, socket } = await connect('cy');
  const seen: string[] = [];
  // Imitates a sleeping machine: the time jumps by a day without any timer having run, so the job,
  // due after half a day, is already late. The second call adds another day to the first.
  const sleep = (): void => {
    clock.after(DAY / 2, () => void seen.push('job'));
    const woken = Date.now() + DAY;
    vi.spyOn(Date, 'now').mockImplementation(() => woken);
  };
  host.registry.answers.set('1902', () => void seen.push('request'));
  sleep();
  send(1902);
  await vi.waitFor(() => expect(seen).toEqual(['job', 'request']));
  const player = worldOf(1).players.get('cy.1.1')!;
  // Set by hand, as this player has only logged in and has no role.
  player.hasEntered = true;
  // Replaces the real method and notes only the news of leaving, so that other news can't disturb
  // the expected order.
  vi.spyOn(player, 'tell').mockImplementation((...[news]) => void (news === 'left' && seen.push(news)));
  sleep();
  socket.close();
  await vi.waitFor(() => expect(seen.slice(2)).toEqual(['job', 'left']));
});
