import { BinaryBuffer } from './BinaryBuffer.ts';
import { NetUtil } from './NetUtil.ts';
import { NetVO } from './NetVO.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

/*
 * Client packet: int length of the whole packet, int 0, int 0, short id, body.
 * Server packet: int (unused), short count, then per message int length, short id, body. Here the length counts what
 * follows it; other servers may count otherwise.
 */

const SERVER_HEAD = 6;
const ID_SIZE = 2;

export function writeClientPacket(message: NetVO): Uint8Array {
  const buffer = new BinaryBuffer();
  buffer.writeInt(0);
  buffer.writeInt(0);
  buffer.writeInt(0);
  buffer.writeShort(message.command);
  NetUtil.encode(buffer, message);
  patchInt(buffer, 0, buffer.position);
  return buffer.data;
}

/** For the server's side. Throws on anything that no client of ours sends. */
export function readClientPacket(data: ArrayBuffer | Uint8Array): NetVO {
  const buffer = new BinaryBuffer(data);
  const length = buffer.readInt();
  if (length !== buffer.end) throw new RangeError(`packet of ${buffer.end} bytes says ${length}`);
  buffer.readInt();
  buffer.readInt();
  const message = new NetVO(buffer.readShort());
  decodeBody(buffer, message);
  return message;
}

/** For the server's side: one packet with any number of messages. */
export function writeServerPacket(messages: readonly NetVO[]): Uint8Array {
  const buffer = new BinaryBuffer();
  buffer.writeInt(0);
  buffer.writeCount(messages.length);
  for (const message of messages) {
    const start = buffer.position;
    buffer.writeInt(0);
    buffer.writeShort(message.command);
    NetUtil.encode(buffer, message);
    patchInt(buffer, start, buffer.position - start - 4);
  }
  return buffer.data;
}

export interface PacketReader {
  /**
   * Gets each message before it is decoded, as bytes from its length to its end. Returns true to keep the message,
   * which is then not decoded. If `count` is above 1, the bytes hold that many messages, because their ends aren't
   * known.
   */
  keep?(id: string, messages: Uint8Array, count: number): boolean;
  /** One message, before the next one is decoded; `ms` is what decoding took. */
  message(message: NetVO, ms: number): void;
  /** A message that could not be decoded, or id 0 when the rest of the packet can't be read. */
  broken(id: number, reason: string): void;
}

export function readServerPacket(data: ArrayBuffer | Uint8Array, reader: PacketReader): void {
  const buffer = new BinaryBuffer(data);
  if (buffer.end < SERVER_HEAD) return;
  buffer.readInt();
  const count = buffer.readShort();
  const packetEnd = buffer.end;
  const ends = findEnds(buffer, count);
  let next = buffer.position;
  for (let i = 0; i < count; i++) {
    const begin = next;
    buffer.position = begin;
    // A body can't read into the next message, and the next one is found whatever this one holds.
    buffer.end = ends?.[i] ?? packetEnd;
    if (buffer.left < 4 + ID_SIZE) {
      return reader.broken(0, `message ${i + 1} of ${count} is cut off, packet of ${packetEnd} bytes`);
    }
    buffer.readInt();
    const message = new NetVO(buffer.readShort());
    const isKept = reader.keep?.(message.command, buffer.data.subarray(begin), ends ? 1 : count - i);
    const start = performance.now();
    let fault: unknown;
    if (!isKept) {
      try {
        decodeBody(buffer, message);
      } catch (error) {
        fault = error;
      }
    }
    if (!ends && (isKept || fault)) {
      if (fault) reader.broken(0, `message ${i + 1} of ${count}, ${message.command}: ${String(fault)}`);
      return;
    }
    next = ends?.[i] ?? buffer.position;
    if (fault) reader.broken(Number(message.command), String(fault));
    else if (!isKept) reader.message(message, performance.now() - start);
  }
}

/** What a message's length may leave out: itself, nothing, itself and the id, or the id alone. */
const UNCOUNTED_BYTES = [4, 0, 4 + ID_SIZE, ID_SIZE];

/**
 * Where each message ends. Servers differ in what a message's length counts: right is what leads exactly to the
 * packet's end. Nothing if no way does, so that only decoding one message shows where the next begins.
 */
function findEnds(buffer: BinaryBuffer, count: number): number[] | undefined {
  const first = buffer.position;
  for (const uncounted of UNCOUNTED_BYTES) {
    const ends: number[] = [];
    let begin = first;
    while (ends.length < count && begin + 4 + ID_SIZE <= buffer.end) {
      buffer.position = begin;
      const end = begin + buffer.readInt() + uncounted;
      if (end < begin + 4 + ID_SIZE) break;
      ends.push((begin = end));
    }
    if (ends.length === count && begin === buffer.end) {
      buffer.position = first;
      return ends;
    }
  }
  buffer.position = first;
  return undefined;
}

/** Fields that a newer server adds at the end are left unread. */
function decodeBody(buffer: BinaryBuffer, message: NetVO): void {
  if (buffer.left && !NetWorkSystem.ins.cmdDic.has(message.command)) throw new Error('unknown message');
  NetUtil.decode(buffer, message);
}

function patchInt(buffer: BinaryBuffer, at: number, value: number): void {
  const end = buffer.position;
  buffer.position = at;
  buffer.writeInt(value);
  buffer.position = end;
}
