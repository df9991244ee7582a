import { BinaryBuffer } from './BinaryBuffer.ts';
import { NetUtil } from './NetUtil.ts';
import { NetVO } from './NetVO.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

/*
 * Client packet: int length of the whole packet, int 0, int 0, short id, body.
 * Server packet: int (unused), short count, then per message int length of what follows it, short id, body.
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
  /** Takes a message, from its length to its end, before it is decoded; true when it is done with that. */
  keep?(id: string, message: Uint8Array): boolean;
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
  let next = buffer.position;
  for (let i = 0; i < count; i++) {
    buffer.end = packetEnd;
    buffer.position = next;
    const begin = buffer.position;
    const length = buffer.left < 4 + ID_SIZE ? 0 : buffer.readInt();
    if (length < ID_SIZE || length > buffer.left) {
      return reader.broken(0, `message ${i + 1} of ${count} is cut off, packet of ${packetEnd} bytes`);
    }
    // A body can't read into the next message, and the next one is found whatever this one holds.
    next = buffer.end = buffer.position + length;
    const message = new NetVO(buffer.readShort());
    if (reader.keep?.(message.command, buffer.data.subarray(begin))) continue;
    const start = performance.now();
    try {
      decodeBody(buffer, message);
    } catch (error) {
      reader.broken(Number(message.command), String(error));
      continue;
    }
    reader.message(message, performance.now() - start);
  }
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
