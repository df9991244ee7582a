/*
 * Runs `BytesSocket`, the sender, `NetWorkSystem` and `NetRsp` together over a fake WebSocket.
 * Requests are read back from the bytes that the fake collected, and answers go in as packets that
 * a test fires on it. The command layouts and the handler list are shared singletons, so the hooks
 * restore the layouts after each test, while a test that adds handlers takes them off itself.
 * Reports are read from the `log` mock of the `ud_sdk` global.
 */
import { ticker } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { layoutFile } from '#protocol/layoutFile';
import type { Msg } from '#protocol/wire';
import { BytesSocket } from './BytesSocket.ts';
import { NetRsp } from './NetRsp.ts';
import { createSender } from './NetSender.ts';
import { NetVO } from './NetVO.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';
import { readClientPacket, writeServerPacket } from './packets.ts';

/**
 * Replaces the global `WebSocket`. The code under test constructs it, so each instance enters
 * itself in `all`, where a test finds it. Nothing happens by itself: opening, errors and messages
 * occur only when a test fires them.
 */
class FakeSocket extends EventTarget {
  static all: FakeSocket[] = [];
  sent: Uint8Array[] = [];
  closed = false;

  constructor(readonly url: string) {
    super();
    FakeSocket.all.push(this);
  }

  send(data: Uint8Array): void {
    this.sent.push(data);
  }

  close(): void {
    this.closed = true;
  }

  fire(type: string, data?: unknown): void {
    this.dispatchEvent(Object.assign(new Event(type), { data }));
  }

  /** One packet with empty messages. */
  receive(...ids: number[]): void {
    // The copy has a buffer of its own that holds just this packet, even if the writer returned a
    // view into a larger buffer.
    this.fire('message', writeServerPacket(ids.map((id) => new NetVO(id))).slice().buffer);
  }
}

const system = NetWorkSystem.ins;
/**
 * Tests load cut or empty layouts into the shared system; `afterEach` puts these tables back.
 */
const before = { cmdDic: system.cmdDic, objDic: system.objDic };
const log = vi.fn();

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('WebSocket', FakeSocket);
  vi.stubGlobal('ud_sdk', { log });
  system.initCmd(layoutFile(['login']));
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  log.mockClear();
  FakeSocket.all = [];
  Object.assign(system, before);
});

const errors = (): string[] => log.mock.calls.map(([report]) => report.msg as string);

/**
 * Returns a socket that is already open, so `events` starts with 0. Event 0 stands for opening, 1
 * for a drop and 2 for a deliberate close.
 */
function connected(): { socket: BytesSocket; wire: FakeSocket; events: number[] } {
  const socket = new BytesSocket('h', 8001);
  const events: number[] = [];
  for (const event of [0, 1, 2]) socket.on(event, () => events.push(event));
  socket.connect();
  const wire = FakeSocket.all.at(-1)!;
  wire.fire('open');
  return { socket, wire, events };
}

// Without a relay the host and port form the address; with one they move into its query. Either
// the secure flag or an https page is enough for wss.
test.each([
  ['http://x/', '', false, 'ws://h:8001'],
  ['http://x/', 'r/game', false, 'ws://r/game?ip=h&port=8001'],
  ['http://x/', '', true, 'wss://h:8001'],
  ['https://x/', '', false, 'wss://h:8001'],
])('on %s with relay "%s" and secure %s the address is right', (href, relay, secure, url) => {
  vi.stubGlobal('location', { href });
  new BytesSocket('h', 8001, relay, secure).connect();
  expect(FakeSocket.all[0]!.url).toBe(url);
});

test('an error and the close after it are one drop, and a new attempt starts afresh', () => {
  const { socket, wire, events } = connected();
  wire.fire('error');
  wire.fire('close');
  expect([events, socket.state]).toEqual([[0, 1], 0]);
  // Sending without a connection raises the drop event again, which is how a caller learns that it
  // must reconnect.
  socket.send(new NetVO(1001));
  expect(events).toEqual([0, 1, 1]);

  socket.connect();
  // The abandoned first connection opens late. The state must stay 2, connecting, until the second
  // one opens and makes it 3.
  wire.fire('open');
  expect(socket.state).toBe(2);
  FakeSocket.all[1]!.fire('open');
  expect(socket.state).toBe(3);
});

test('closing is no drop, also without a connection', () => {
  const { socket, wire, events } = connected();
  socket.close();
  // The browser's own close event follows a deliberate close. It must add no 1 to the events, or
  // closing would look like a lost connection.
  wire.fire('close');
  expect([events, socket.state, wire.closed]).toEqual([[0, 2], 1, true]);
  const idle = new BytesSocket('h');
  const closed = vi.fn();
  idle.on(2, closed);
  idle.close();
  expect(closed).toHaveBeenCalledOnce();
});

test('a sender fills the fields in their order; the same message twice in a frame is reported and sent', () => {
  const { socket, wire } = connected();
  const sender = createSender();
  // A sender that has no socket yet only warns, and the call doesn't throw.
  sender.c_1001();
  expect(console.warn).toHaveBeenCalledOnce();
  sender.socket = socket;

  sender.c_1351(60, 7);
  expect(readClientPacket(wire.sent[0]!)).toEqual({ command: '1351', step: 60, goddessId: 7 });
  sender.c_1351(61, 7);
  expect(errors()).toEqual(['同一帧发送相同消息：1351']);
  // The step begins a new frame, so the third request is no repeat: three were sent, but only the
  // second was reported.
  ticker.step(16);
  sender.c_1351(62, 7);
  expect([wire.sent.length, log.mock.calls.length]).toEqual([3, 1]);
});

test('a request goes out with the fields that the layout file has', () => {
  const { socket, wire } = connected();
  const sender = createSender();
  sender.socket = socket;
  const { cmd, obj } = layoutFile(['login']);
  // Keeps only the first field of 1351. The sender still gets both arguments, and the second is
  // left out of the packet; with no layout at all, only the command goes out.
  system.initCmd({ cmd: { ...cmd, 1351: cmd['1351']!.slice(0, 1) }, obj });
  sender.c_1351(60, 7);
  expect(readClientPacket(wire.sent[0]!)).toEqual({ command: '1351', step: 60 });
  system.initCmd({ cmd: {}, obj: {} });
  sender.c_1351(60, 7);
  expect(readClientPacket(wire.sent[1]!)).toEqual({ command: '1351' });
});

test('heartbeats in the background, where the frames stand still, are no repeated message', () => {
  const { socket, wire } = connected();
  const sinceFrame = vi.spyOn(ticker, 'sinceFrame');
  // The ticker never steps here, so all three sends fall into one frame. The growing time since
  // that frame is what tells them from real repeats.
  for (const ms of [3000, 8000, 13_000]) {
    sinceFrame.mockReturnValue(ms);
    socket.send(new NetVO(1001));
  }
  expect([wire.sent.length, errors()]).toEqual([3, []]);
});

test('a message that cannot be written is not sent', () => {
  const { socket, wire } = connected();
  const sender = createSender();
  sender.socket = socket;
  sender.c_1003('a', 0, 'x'.repeat(70_000), '', null);
  expect(wire.sent).toEqual([]);
  expect(console.error).toHaveBeenCalledOnce();
});

// The order in `seen` proves several rules at once. `first` is registered twice but runs once per
// message. During the first 1008 its getter adds `late` and removes `second`: `second` is skipped
// at once, while `late` has to wait for the next 1008. The thrown fault stops neither `third` nor
// the messages after it.
test('each message is handled before the next one, and a fault in one handler stops no other', () => {
  const { wire } = connected();
  const seen: string[] = [];
  const late = { n_1008: () => seen.push('late') };
  class Model {
    /**
     * Handlers may be inherited and may be getters that return the function, so the lookup can't
     * be limited to an object's own methods.
     */
    get n_1008(): () => void {
      return () => {
        seen.push('getter');
        NetRsp.ins.on(late);
        NetRsp.ins.off(second);
        throw new Error('fault');
      };
    }
  }
  const first = new (class extends Model {
    /**
     * Contains the handler pattern but doesn't begin with it, so it must not be taken for a
     * handler of 1014.
     */
    btn_n_1014 = () => seen.push('wrong');
    n_1014(msg: Msg<1014>) {
      seen.push(msg.command);
    }
  })();
  const second = { n_1008: () => seen.push('second') };
  const third = { n_1008: () => seen.push('third') };
  for (const model of [first, second, third, first]) NetRsp.ins.on(model);
  wire.receive(1008, 1014, 1008);
  expect(seen).toEqual(['getter', 'third', '1014', 'getter', 'third', 'late']);

  const count = NetRsp.ins.count;
  NetRsp.ins.onOne(second, 1014);
  // Adds nothing to the count: the sum rises by one for both calls, and taking off 1014 alone
  // brings it back.
  NetRsp.ins.onOne(second, 5001);
  expect(NetRsp.ins.count).toBe(count + 1);
  NetRsp.ins.offOne(second, 1014);
  expect(NetRsp.ins.count).toBe(count);
  // `second` has already left during the first message. With these three gone, the last 1008
  // reaches nobody and `seen` keeps its six entries.
  for (const model of [first, third, late]) NetRsp.ins.off(model);
  wire.receive(1008);
  expect(seen).toHaveLength(6);
});

test('a broken packet costs one report, and each message id is reported once', () => {
  const { wire } = connected();
  // Two unknown messages with a body of two bytes each.
  const messages = [1, 2].flatMap((id) => [0, 0, 0, 4, 0, id, 9, 9]);
  const packet = Uint8Array.of(0, 0, 0, 0, 0, 2, ...messages);
  // Three packets carry six unknown messages, yet only two reports result, one for each id. Every
  // round gets a fresh copy of the bytes.
  for (let n = 0; n < 3; n++) wire.fire('message', packet.slice().buffer);
  expect(errors().map((text) => /cmd:\d/.exec(text)?.[0])).toEqual(['cmd:1', 'cmd:2']);
});
