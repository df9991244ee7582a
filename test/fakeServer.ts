/*
 * Replaces what surrounds the login client, namely sockets, `fetch`, the page's location, timers
 * and dialogs, so that a test controls them through `world`. A test sets fields such as `network`
 * or `answer`, moves the time on with `wait`, and reads back what the client did. `FakeSocket`
 * looks at `world` whenever a packet or timer is due, so a change takes effect in the middle of a
 * connection. `useFakeServer` sets this up before each test and undoes it afterwards.
 */
import {
  earlyMessages,
  fillTexts,
  netSender,
  NetRsp,
  NetVO,
  NetWorkSystem,
  observer,
  qufuLanTxt,
  readClientPacket,
  Reconnection,
  SoundMgr,
  writeServerPacket,
  type FunctionVO,
} from '#pub';
import { afterEach, beforeEach, expect, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { layoutFile } from '#protocol/layoutFile';
import { LoginMgr } from '../src/qufu/net/LoginMgr.ts';
import { ServerMgr } from '../src/qufu/net/ServerMgr.ts';

/** Simulates the game server, the network, the time and the screen, for tests of the login and of reconnections. */

const LATENCY = 40;

/** The state of the server, the network and the screen. */
export const world = {
  network: true,
  /** How the game server answers a login. */
  answer: 'yes' as 'yes' | 'no' | 'nothing',
  /** The name of the account's role; empty if it has none. */
  role: 'Ann',
  list: 'open' as 'open' | 'closed' | 'down' | 'slow',
  sockets: [] as FakeSocket[],
  /** The most sockets that were open at the same time. */
  atOnce: 0,
  /** The packets that have reached the server. */
  received: [] as { command: string; step?: number }[],
  /** The dialog over the game. */
  alert: null as { text: string; button: FunctionVO | null } | null,
  spinner: null as number | null,
  reloads: 0,
};
/**
 * A shallow copy, whose arrays are the same objects as in `world`. That is why `openClient` passes
 * new ones.
 */
const fresh = { ...world };

export class FakeSocket extends EventTarget {
  state: 'connecting' | 'open' | 'gone' = 'connecting';

  constructor() {
    super();
    world.sockets.push(this);
    // The new socket is already in the list and counts itself, even while it is connecting.
    world.atOnce = Math.max(world.atOnce, world.sockets.filter(({ state }) => state !== 'gone').length);
    setTimeout(() => {
      // A socket that was closed while connecting must not open later.
      if (this.state === 'gone') return;
      if (!world.network) return this.drop();
      this.state = 'open';
      this.dispatchEvent(new Event('open'));
    }, LATENCY);
  }

  send(data: Uint8Array): void {
    if (this.state !== 'open' || !world.network) return;
    const message = readClientPacket(data);
    world.received.push(message);
    // Just the login, command 1003, is answered. Other packets are merely recorded.
    if (message.command !== '1003' || world.answer === 'nothing') return;
    const reply = Object.assign(new NetVO(1004), { version: '1.2.3', username: 'a', name: world.role });
    const refusal = Object.assign(new NetVO(1100), { codeId: 5 });
    const messages = world.answer === 'yes' ? [reply, new NetVO(1002), new NetVO(1007)] : [refusal];
    // `say` ends in `deliver`, which checks the state again, so a reply is lost if the socket
    // closes or the network fails within these 40 ms.
    setTimeout(() => this.say(...messages), LATENCY);
  }

  say(...messages: NetVO[]): void {
    this.deliver(writeServerPacket(messages));
  }

  deliver(packet: Uint8Array): void {
    if (this.state !== 'open' || !world.network) return;
    // The copy's buffer has exactly the packet's bytes, whereas the original array may be a view
    // of a larger buffer.
    this.dispatchEvent(Object.assign(new Event('message'), { data: packet.slice().buffer }));
  }

  close(): void {
    this.state = 'gone';
    // Browsers report the end later, and sometimes twice.
    setTimeout(() => this.drop(), LATENCY);
  }

  drop(): void {
    this.state = 'gone';
    this.dispatchEvent(new Event('error'));
    this.dispatchEvent(new Event('close'));
  }
}

/** Answers requests for the server list, and for the page before it is reloaded. */
function askList(_url: string, { signal }: RequestInit): Promise<Response> {
  const server = { serverId: 3, status: world.list === 'closed' ? 2 : 1 };
  if (!world.network || world.list === 'down') return Promise.reject(new Error('no network'));
  if (world.list !== 'slow') {
    return Promise.resolve(Response.json({ opendSize: 1, size: 1, systemTime: 1, serverVos: [server] }));
  }
  // Never answers by itself. The promise ends just when the client aborts the request.
  return new Promise((_, reject) => signal?.addEventListener('abort', () => reject(new Error('aborted'))));
}

const system = NetWorkSystem.ins;
const texts = { ...qufuLanTxt };
const before = { cmdDic: system.cmdDic, objDic: system.objDic };
const kept = { rsp: NetRsp.ins, servers: ServerMgr.ins };
export let login: LoginMgr;

/** Starts a new client. */
export function openClient(): void {
  Object.assign(world, fresh, { sockets: [], received: [] });
  Reflect.set(NetRsp, '_ins', new NetRsp());
  Reflect.set(ServerMgr, '_ins', new ServerMgr());
  ServerMgr.qufuReqSuccess = true;
  SoundMgr.pause = false;
  earlyMessages.reset();
  globalThis.loginData = undefined;
  login = new LoginMgr();
}

/** Removes the client's listeners, because `observer` is used by the next one, too. */
export function closeClient(): void {
  for (const call of [vi.mocked(observer.on), vi.mocked(observer.once)]) {
    // The spies' records tell which listeners were added. They are cleared afterwards, so that the
    // next client starts with an empty list.
    for (const [id, fn, owner] of call.mock.calls) observer.off(id, fn, owner);
    call.mockClear();
  }
  vi.clearAllTimers();
}

/** Call this at the start of a test file. */
export function useFakeServer(): void {
  beforeEach(() => {
    vi.useFakeTimers();
    for (const name of ['log', 'warn', 'error'] as const) vi.spyOn(console, name).mockReturnValue();
    vi.stubGlobal('WebSocket', FakeSocket);
    vi.stubGlobal('fetch', askList);
    vi.stubGlobal('location', { href: 'http://x/', reload: () => world.reloads++ });
    vi.stubGlobal('js_gameVars', { uname: 'a', platform: 7, zoneid: '3', time: 9, sign: 's' });
    vi.spyOn(observer, 'on');
    vi.spyOn(observer, 'once');
    vi.spyOn(Reconnection.ins, 'showAlert').mockImplementation((text, button = null) => {
      world.alert = { text, button };
    });
    vi.spyOn(Reconnection.ins, 'hideAlert').mockImplementation(() => (world.alert = null));
    vi.spyOn(Reconnection.ins, 'showConnect').mockImplementation((type) => (world.spinner = type));
    vi.spyOn(Reconnection.ins, 'hideConnect').mockImplementation(() => (world.spinner = null));
    system.initCmd(layoutFile(['login']));
    fillTexts(qufuLanTxt, loginTexts);
    // Comes last, so that whatever the new client registers or starts meets the spies and the fake
    // time.
    openClient();
  });
  afterEach(() => {
    // Must run before the mocks are restored, since it needs their recorded calls.
    closeClient();
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    Object.assign(system, before);
    fillTexts(qufuLanTxt, texts);
    Reflect.set(NetRsp, '_ins', kept.rsp);
    Reflect.set(ServerMgr, '_ins', kept.servers);
    ServerMgr.qufuReqSuccess = false;
    netSender.socket = undefined;
    earlyMessages.reset();
    globalThis.loginData = undefined;
  });
}

export const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);
export const socket = (): FakeSocket => world.sockets.at(-1)!;
/**
 * Does what a tap on the dialog does: it runs the button's function if there is one. Otherwise it
 * closes the dialog when the newest socket is open, and counts a reload when it isn't.
 */
export function press(): void {
  const { alert } = world;
  if (alert?.button) alert.button.exec();
  else if (alert && socket()?.state === 'open') world.alert = null;
  else if (alert) world.reloads++;
}
export const online = (): boolean => login.connection.phase === 'online';

export async function play(): Promise<void> {
  login.loginGame();
  // Connecting and the login's answer take 40 ms each, so 200 ms leaves room for both.
  await wait(200);
  expect(online()).toBe(true);
}
