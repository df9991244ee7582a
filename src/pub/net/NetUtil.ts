import { BinaryBuffer } from './BinaryBuffer.ts';
import { NetVO } from './NetVO.ts';
import { NetWorkSystem, type Field } from './NetWorkSystem.ts';

/** The names of the buffer's operations by type id. */
const netvosy = [
  'Byte',
  'Int',
  'Long',
  'Short',
  'UTF',
  'IntArray',
  'ShortArray',
  'ByteArray',
  'LongArray',
  'UTFArray',
] as const;

const writers = netvosy.map((name) => BinaryBuffer.prototype[`write${name}`]);
const readers = netvosy.map((name) => BinaryBuffer.prototype[`read${name}`] as () => unknown);

const RECORD = 10;
const RECORD_LIST = 11;
/** No message nests deeper than a few records; more is a broken packet. */
const MAX_DEPTH = 32;

type Values = Record<string, unknown>;

/** Writes and reads the body of a message or record by its field list. */
export class NetUtil {
  static readonly netvosy = netvosy;

  static encode(buffer: BinaryBuffer, message: NetVO): void {
    const fields = NetWorkSystem.ins.getNetParmsByCmd(message.command);
    if (fields) encodeFields(buffer, message as unknown as Values, fields);
  }

  /** Fills a message whose `command` is set. Throws when the data doesn't hold what the field list says. */
  static decode(buffer: BinaryBuffer, message: NetVO): void {
    const fields = NetWorkSystem.ins.getNetParmsByCmd(message.command);
    if (fields) decodeFields(buffer, message, fields, 0);
  }

  /**
   * Writes a nested record after a flag byte. The field's type says which layout it has, so the record needs no
   * `command`.
   */
  static writeRef(buffer: BinaryBuffer, record: unknown, type: string): void {
    const fields = record ? NetWorkSystem.ins.objDic.get(type) : undefined;
    // Without a layout nothing can follow the flag, and a flag alone would make the server misread the rest.
    if (record && !fields) console.error(`no layout for the record type ${type}`);
    buffer.writeByte(fields ? 1 : 0);
    if (fields) encodeFields(buffer, record as Values, fields);
  }
}

function encodeFields(buffer: BinaryBuffer, values: Values, fields: readonly Field[]): void {
  for (const [name, type, record] of fields) {
    const value = values[name];
    if (type === RECORD) {
      NetUtil.writeRef(buffer, value, record);
    } else if (type === RECORD_LIST) {
      const list = (value || []) as readonly unknown[];
      buffer.writeCount(list.length);
      for (const item of list) NetUtil.writeRef(buffer, item, record);
    } else {
      writers[type]!.call(buffer, value);
    }
  }
}

function decodeFields(buffer: BinaryBuffer, message: NetVO, fields: readonly Field[], depth: number): void {
  if (depth > MAX_DEPTH) throw new RangeError('records nested too deep');
  const values = message as unknown as Values;
  for (const [name, type, record] of fields) {
    if (type === RECORD) {
      values[name] = buffer.readByte() ? decodeRecord(buffer, record, depth) : null;
    } else if (type === RECORD_LIST) {
      values[name] = decodeList(buffer, record, depth);
    } else {
      values[name] = readers[type]!.call(buffer);
    }
  }
}

function decodeRecord(buffer: BinaryBuffer, type: string, depth: number): NetVO {
  const fields = NetWorkSystem.ins.objDic.get(type);
  if (!fields) throw new Error(`no layout for the record type ${type}`);
  const record = new NetVO(type);
  decodeFields(buffer, record, fields, depth + 1);
  return record;
}

/** Null for an empty list; absent elements are left out. */
function decodeList(buffer: BinaryBuffer, type: string, depth: number): NetVO[] | null {
  const count = buffer.readCount(1);
  if (count <= 0) return null;
  const list: NetVO[] = [];
  for (let i = 0; i < count; i++) if (buffer.readByte() === 1) list.push(decodeRecord(buffer, type, depth));
  return list;
}
