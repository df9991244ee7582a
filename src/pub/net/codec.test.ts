/*
 * Checks the message codec down to its bytes: bodies are compared as hex, packets make the round
 * trip through writer and reader, and damaged or oddly counted packets must end in reports, not
 * exceptions. The tests share the one NetWorkSystem instance. A test that loads another layout
 * leaves tables behind that still suit the tests after it, and an added test must do the same.
 */
import * as fc from 'fast-check';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { BinaryBuffer } from './BinaryBuffer.ts';
import { NetUtil } from './NetUtil.ts';
import { NetVO } from './NetVO.ts';
import { NetWorkSystem, type LayoutFile } from './NetWorkSystem.ts';
import { readClientPacket, readServerPacket, writeClientPacket, writeServerPacket } from './packets.ts';

/**
 * Message 2000 has one field for each type id from 0 to 11, in that order, so a field's index is
 * also its type id. Rec stands in both tables with different fields, to show which table wins.
 */
const layouts: LayoutFile = {
  cmd: {
    2000: [
      ['b', 0, ''],
      ['i', 1, ''],
      ['l', 2, ''],
      ['s', 3, ''],
      ['t', 4, ''],
      ['is', 5, ''],
      ['ss', 6, ''],
      ['bs', 7, ''],
      ['ls', 8, ''],
      ['ts', 9, ''],
      ['r', 10, 'Rec'],
      ['rs', 11, 'Rec'],
    ],
    2001: [],
    2002: [['rs', 11, 'Rec']],
    2003: [['r', 10, 'Missing']],
    Rec: [],
  },
  obj: {
    Rec: [
      ['id', 1, ''],
      ['next', 10, 'Rec'],
    ],
  },
};

const system = NetWorkSystem.ins;
/**
 * initCmd puts new maps in place of the old ones and doesn't change them, so keeping the two
 * references is enough to restore the tables.
 */
const before = { cmdDic: system.cmdDic, objDic: system.objDic };
beforeAll(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  system.initCmd(layouts);
});
afterAll(() => {
  Object.assign(system, before);
  vi.restoreAllMocks();
});

const message = (id: number | string, fields: object = {}): NetVO => Object.assign(new NetVO(id), fields);
const hex = (data: Uint8Array): string => Buffer.from(data).toString('hex');

function body(fields: object, id: number | string = 2000): string {
  const buffer = new BinaryBuffer();
  NetUtil.encode(buffer, message(id, fields));
  return hex(buffer.data);
}

function read(packet: Uint8Array): { messages: NetVO[]; broken: number[] } {
  const messages: NetVO[] = [];
  const broken: number[] = [];
  readServerPacket(packet, { message: (vo) => messages.push(vo), broken: (id) => broken.push(id) });
  return { messages, broken };
}

/**
 * The body of a 2000 without values, one piece per field: byte, int, long and short as zeros, six
 * empty counts of two bytes, record flag 00 and list count 0000. That makes 30 bytes.
 */
const nothing = '00 00000000 0000000000000000 0000 0000 0000 0000 0000 0000 0000 00 0000'.split(' ');

// The second column is the type id and also the piece of the empty body that the bytes replace. In
// the last row 0003 counts the gap too: 01 00000001 00 is the first record with no next, 00 the
// gap, 01 00000002 00 the second.
test.each([
  ['byte', 0, { b: -2 }, 'fe'],
  ['int', 1, { i: -2 }, 'fffffffe'],
  ['long', 2, { l: 1_700_000_000_123 }, '0000018bcfe5687b'],
  ['negative long', 2, { l: -2 }, 'fffffffffffffffe'],
  ['long beyond the safe numbers', 2, { l: '9007199254740993' }, '0020000000000001'],
  ['short', 3, { s: 258 }, '0102'],
  ['text', 4, { t: 'a女' }, '000461e5a5b3'],
  ['ints', 5, { is: [1, -1] }, '000200000001ffffffff'],
  ['shorts', 6, { ss: [1] }, '00010001'],
  ['bytes', 7, { bs: [1, 2] }, '00020102'],
  ['longs', 8, { ls: [5] }, '00010000000000000005'],
  ['texts', 9, { ts: ['a', ''] }, '00020001610000'],
  ['record without its type name', 10, { r: { id: 7 } }, '010000000700'],
  ['records with a gap', 11, { rs: [{ id: 1 }, null, { id: 2 }] }, '000301000000010000010000000200'],
])('%s on the wire', (_name, at, fields, bytes) => {
  expect(body(fields)).toBe(nothing.with(at, bytes).join(''));
});

test('a message comes back as it was sent, with absent values as 0, "" or no list', () => {
  const fields = {
    b: 1,
    l: '-9007199254740993',
    t: '😀 text that is longer than what the short way of decoding takes, so that both ways are tried',
    ls: [1, '9223372036854775807'],
    rs: [{ id: 1, next: { id: 2 } }, null, { id: 3 }],
  };
  const back = readClientPacket(writeClientPacket(message(2000, fields)));
  // The longs show both forms: 1 comes back as a number, while values beyond the safe integers
  // come back as text. The gap in rs was counted on the wire but is dropped on reading, so three
  // elements become two.
  expect(back).toEqual({
    ...fields,
    command: '2000',
    i: 0,
    s: 0,
    is: [],
    ss: [],
    bs: [],
    ts: [],
    r: null,
    rs: [
      { command: 'Rec', id: 1, next: { command: 'Rec', id: 2, next: null } },
      { command: 'Rec', id: 3, next: null },
    ],
  });
});

test('the header of a client packet holds the whole length and the id', () => {
  expect(hex(writeClientPacket(message(2001)))).toBe('0000000e000000000000000007d1');
  expect(() => writeClientPacket(message(2000, { t: 'x'.repeat(70_000) }))).toThrow('70000 bytes');
});

test('texts lose their NUL characters and keep going after broken ones', () => {
  const read = (...bytes: number[]) => new BinaryBuffer(Uint8Array.of(0, bytes.length, ...bytes)).readUTF();
  expect(read(0x41, 0, 0x42)).toBe('AB');
  expect(read(0xe4, 0x41)).toBe('\uFFFDA');
  expect(read(0x80)).toBe('\uFFFD');
  expect(read(0xf0, 0x9f, 0x98, 0x80, 0)).toBe('😀');
});

test('a record flag other than 0 means present, a list flag only when it is 1', () => {
  // Count 2, then flag 02, which the list skips without reading a record behind it, then 01 with
  // id 9. The next 02 is the flag of the field next and counts as present, giving id 10 with no
  // next of its own.
  const buffer = new BinaryBuffer(
    Buffer.from('0002 02 01 00000009 02 0000000a 00'.replaceAll(' ', ''), 'hex'),
  );
  const list = message(2002);
  NetUtil.decode(buffer, list);
  expect(list).toMatchObject({ rs: [{ id: 9, next: { id: 10 } }] });
});

test('a faulty message is stepped over, the others arrive', () => {
  const packet = writeServerPacket([
    message(2000, { i: 1 }),
    message(2000, { i: 2 }),
    message(2001),
    message(2002, { rs: [{ id: 3 }] }),
  ]);
  // Packet head, first length, id and the 30 bytes of body end at 42, where the second message
  // starts; 4 more bytes skip its length, so its id stands at 46.
  const second = 6 + 4 + 2 + 30 + 4;
  packet.set([0x7f, 0x7f], second); // an id without a layout
  const { messages, broken } = read(packet);
  expect(messages.map((vo) => vo.command)).toEqual(['2000', '2001', '2002']);
  expect(messages[2]).toMatchObject({ rs: [{ id: 3 }] });
  expect(broken).toEqual([0x7f7f]);

  expect(read(packet.subarray(0, 5))).toEqual({ messages: [], broken: [] });
  expect(read(packet.subarray(0, second + 10)).broken).toEqual([0]);
});

test('records that nest without end are refused', () => {
  // Each group of five bytes is a present flag and id 1, and the last 0 ends the chain. The length
  // 0x01f9 is 505, the 503 bytes of body and the id, so only the depth is wrong: the 33rd record
  // exceeds the limit.
  const body = [0, 1, ...Array.from({ length: 100 }, () => [1, 0, 0, 0, 1]).flat(), 0];
  const head = [0, 0, 0, 0, 0, 1, 0, 0, 0x01, 0xf9, 0x07, 0xd2];
  expect(read(Uint8Array.from([...head, ...body])).broken).toEqual([2002]);
});

test('a nested record without a layout is written as none, and reported', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  expect(body({ r: { id: 1 } }, 2003)).toBe('00');
  expect(error).toHaveBeenCalledOnce();
  error.mockRestore();
});

test('ids are looked up before record types, and a layout file without its tables changes nothing', () => {
  expect(system.getNetParmsByCmd('Rec')).toEqual([]);
  // The missing obj table throws before either table is assigned, so the old layouts still answer.
  expect(() => system.initCmd({ cmd: {} })).toThrow('message layout');
  expect(system.getNetParmsByCmd('2001')).toEqual([]);
});

test.each([
  ['a type of its own', ['a', 12, '']],
  ['a name that is the message itself', ['command', 1, '']],
  ['a name that changes more than the message', ['__proto__', 1, '']],
])('an entry with %s is left out and reported, the others count', (_, field) => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  system.initCmd({ ...layouts, cmd: { ...layouts.cmd, 3001: [field] } });
  expect(system.getNetParmsByCmd('3001')).toBeUndefined();
  expect(system.getNetParmsByCmd('2002')).toBeDefined();
  expect(error).toHaveBeenCalledOnce();
  error.mockRestore();
});

/** The packet as a server sends it that counts something else as a message's length. */
function withLengths(packet: Uint8Array, lengthOf: (size: number) => number): Uint8Array {
  const view = new DataView(packet.buffer, packet.byteOffset);
  for (let at = 6; at < packet.length;) {
    const size = view.getInt32(at) + 4;
    view.setInt32(at, lengthOf(size));
    at += size;
  }
  return packet;
}

const UNKNOWN = 9999;
test.each<[string, (size: number) => number, arrived: string[], broken: number[]]>([
  ['the whole message', (size) => size, ['2000', '2002'], [UNKNOWN]],
  ['the body', (size) => size - 6, ['2000', '2002'], [UNKNOWN]],
  // What comes behind the unknown message can't be found.
  ['nothing', () => 0, ['2000'], [0]],
])('lengths that count %s', (_, lengthOf, arrived, faults) => {
  // The id needs a layout while the packet is written, so that a body of 4 bytes follows it: an
  // unknown id with no bytes left would not be reported. Going back to the usual layouts makes it
  // unknown for reading.
  system.initCmd({ ...layouts, cmd: { ...layouts.cmd, [UNKNOWN]: [['i', 1, '']] } });
  const packet = writeServerPacket([
    message(2000, { t: 'text' }),
    message(UNKNOWN),
    message(2002, { rs: [{ id: 3 }] }),
  ]);
  system.initCmd(layouts);
  const { messages, broken } = read(withLengths(packet, lengthOf));
  expect(messages.map(({ command }) => command)).toEqual(arrived);
  expect(broken).toEqual(faults);
});

test('changed bytes in valid packets neither hang nor throw', () => {
  const rec = fc.record({ id: fc.integer(), next: fc.option(fc.record({ id: fc.integer() })) });
  const fields = fc.record({
    t: fc.string({ unit: 'grapheme' }),
    is: fc.array(fc.integer()),
    ts: fc.array(fc.string()),
    r: fc.option(rec),
    rs: fc.array(fc.option(rec)),
  });
  const changes = fc.array(fc.tuple(fc.nat(), fc.nat(255)), { maxLength: 4 });
  fc.assert(
    fc.property(fc.array(fields, { maxLength: 5 }), changes, fc.nat(3), (all, mutations, cut) => {
      const packet = writeServerPacket(all.map((one) => message(2000, one)));
      expect(read(packet).messages).toHaveLength(all.length);
      for (const [at, value] of mutations) packet[at % packet.length] = value;
      const { messages, broken } = read(packet.subarray(0, packet.length - cut));
      // A damaged count may claim thousands of messages. A message takes at least 6 bytes and a
      // cut-off one ends the loop, so the calls can't outnumber the packet's bytes.
      expect(messages.length + broken.length).toBeLessThanOrEqual(packet.length);
    }),
    { numRuns: 500 },
  );
});
