const MAX_TEXT = 0xffff;
const MAX_LIST = 0x7fff;

const encoder = new TextEncoder();
const decoder = new TextDecoder('utf-8', { ignoreBOM: true });

/** A 64-bit integer. Beyond the safe range of numbers (some ids) it is decimal text, so that no digit is lost. */
export type Long = number | string;

/**
 * The bytes of a packet, read from the start or written with growing room. Everything is big-endian and signed;
 * texts and lists start with a 16-bit count. Reading past `end` throws.
 */
export class BinaryBuffer {
  position = 0;
  /** Where reading stops: the end of the data, or of the message being read. */
  end: number;
  private bytes: Uint8Array;
  private view: DataView;

  constructor(data?: ArrayBuffer | Uint8Array) {
    this.bytes = data instanceof Uint8Array ? data : data ? new Uint8Array(data) : new Uint8Array(128);
    this.view = new DataView(this.bytes.buffer, this.bytes.byteOffset, this.bytes.byteLength);
    this.end = data ? this.bytes.length : 0;
  }

  /** The written bytes, without a copy. */
  get data(): Uint8Array {
    return this.bytes.subarray(0, this.end);
  }

  get left(): number {
    return this.end - this.position;
  }

  writeByte(value: unknown): void {
    const at = this.grow(1);
    this.view.setInt8(at, Number(value ?? 0));
  }

  writeShort(value: unknown): void {
    const at = this.grow(2);
    this.view.setInt16(at, Number(value ?? 0));
  }

  writeInt(value: unknown): void {
    const at = this.grow(4);
    this.view.setInt32(at, Number(value ?? 0));
  }

  writeLong(value: unknown): void {
    const number = Math.trunc(Number(value ?? 0));
    if (typeof value === 'string' && !Number.isSafeInteger(number)) {
      const exact = BigInt(value);
      const at = this.grow(8);
      this.view.setBigInt64(at, exact);
      return;
    }
    const at = this.grow(8);
    this.view.setInt32(at, Math.floor(number / 0x1_0000_0000));
    this.view.setUint32(at + 4, number);
  }

  writeUTF(value: unknown): void {
    const text = String(value ?? '');
    const data = encoder.encode(text);
    if (data.length > MAX_TEXT) throw new RangeError(`text of ${data.length} bytes`);
    const at = this.grow(2 + data.length);
    this.view.setUint16(at, data.length);
    this.bytes.set(data, at + 2);
  }

  writeIntArray(values: unknown): void {
    this.writeList(values, this.writeInt);
  }

  writeShortArray(values: unknown): void {
    this.writeList(values, this.writeShort);
  }

  writeByteArray(values: unknown): void {
    this.writeList(values, this.writeByte);
  }

  writeLongArray(values: unknown): void {
    this.writeList(values, this.writeLong);
  }

  writeUTFArray(values: unknown): void {
    this.writeList(values, this.writeUTF);
  }

  /** The count of a list whose elements follow. */
  writeCount(count: number): void {
    if (count > MAX_LIST) throw new RangeError(`list of ${count} elements`);
    this.writeShort(count);
  }

  readByte(): number {
    return this.view.getInt8(this.take(1));
  }

  readShort(): number {
    return this.view.getInt16(this.take(2));
  }

  readInt(): number {
    return this.view.getInt32(this.take(4));
  }

  readLong(): Long {
    const at = this.take(8);
    const number = this.view.getInt32(at) * 0x1_0000_0000 + this.view.getUint32(at + 4);
    return Number.isSafeInteger(number) ? number : String(this.view.getBigInt64(at));
  }

  readUTF(): string {
    const length = this.view.getUint16(this.take(2));
    const at = this.take(length);
    // Most texts are short and plain; the platform's decoder costs more than this loop for them.
    let text = '';
    for (let i = at; i < at + length; i++) {
      const byte = this.bytes[i]!;
      if (byte > 0x7f || length > 64) return this.decode(at, length);
      if (byte) text += String.fromCharCode(byte);
    }
    return text;
  }

  readIntArray(): number[] {
    return this.readList(this.readInt, 4);
  }

  readShortArray(): number[] {
    return this.readList(this.readShort, 2);
  }

  readByteArray(): number[] {
    return this.readList(this.readByte, 1);
  }

  readLongArray(): Long[] {
    return this.readList(this.readLong, 8);
  }

  readUTFArray(): string[] {
    return this.readList(this.readUTF, 2);
  }

  /** The count of a list whose elements take at least `size` bytes each; 0 or less means none. */
  readCount(size: number): number {
    const count = this.readShort();
    if (count * size > this.left) throw new RangeError(`list of ${count} elements in ${this.left} bytes`);
    return count;
  }

  /** Text without its NUL characters: some of the server's texts are padded with them. */
  private decode(at: number, length: number): string {
    return decoder.decode(this.bytes.subarray(at, at + length)).replace(/\0/g, '');
  }

  private writeList(values: unknown, write: (this: this, value: unknown) => void): void {
    const list = (values ?? []) as readonly unknown[];
    this.writeCount(list.length);
    for (const value of list) write.call(this, value);
  }

  private readList<T>(read: (this: this) => T, size: number): T[] {
    const list: T[] = [];
    for (let n = this.readCount(size); n > 0; n--) list.push(read.call(this));
    return list;
  }

  /** Makes room for `size` bytes at the position and moves the position behind them. May replace `bytes` and `view`. */
  private grow(size: number): number {
    const at = this.position;
    this.position += size;
    if (this.position > this.end) this.end = this.position;
    if (this.end > this.bytes.length) {
      const bytes = new Uint8Array(Math.max(this.end, this.bytes.length * 2));
      bytes.set(this.bytes);
      this.bytes = bytes;
      this.view = new DataView(bytes.buffer);
    }
    return at;
  }

  private take(size: number): number {
    const at = this.position;
    if (at + size > this.end) throw new RangeError(`${size} bytes wanted, ${this.end - at} left`);
    this.position = at + size;
    return at;
  }
}
