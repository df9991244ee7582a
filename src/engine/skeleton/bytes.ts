/** The one error that a broken skeleton file gives, whatever is wrong with it. */
export class SkeletonFileError extends Error {
  override name = 'SkeletonFileError';
}

const broken = (why: string): never => {
  throw new SkeletonFileError(`Broken skeleton file: ${why}`);
};

/** Reads a skeleton file from its start to its end. Every value is checked before it is returned. */
export class Reader {
  private readonly view: DataView;
  private at = 0;

  constructor(bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  private take(length: number): number {
    const from = this.at;
    if (length > this.view.byteLength - from) broken('it ends too early');
    this.at += length;
    return from;
  }

  byte(): number {
    return this.view.getUint8(this.take(1));
  }

  short(): number {
    return this.view.getUint16(this.take(2), true);
  }

  whole(): number {
    return this.view.getUint32(this.take(4), true);
  }

  real(): number {
    const value = this.view.getFloat32(this.take(4), true);
    return Number.isFinite(value) ? value : broken('a number is not finite');
  }

  /**
   * The number of records that follow. It is checked against the bytes that are left, so that a broken number can't
   * take much memory.
   */
  count(bytesEach: number): number {
    const count = this.short();
    if (count * bytesEach > this.view.byteLength - this.at) broken('a count is larger than the file');
    return count;
  }

  /** A number that points into a list; `none` (the highest one, read as -1) only where the caller allows it. */
  index(length: number, none = false): number {
    const index = this.short();
    if (none && index === 0xffff) return -1;
    return index < length ? index : broken('an index is out of range');
  }

  text(): string {
    const length = this.byte();
    const from = this.view.byteOffset + this.take(length);
    return new TextDecoder().decode(new Uint8Array(this.view.buffer, from, length));
  }

  reals(count: number): Float32Array {
    const list = new Float32Array(count);
    for (let i = 0; i < count; i++) list[i] = this.real();
    return list;
  }

  check(holds: boolean, why: string): void {
    if (!holds) broken(why);
  }

  end(): void {
    if (this.at !== this.view.byteLength) broken('there is more behind its end');
  }
}

/** The counterpart of `Reader`; it grows as it is written. */
export class Writer {
  private view = new DataView(new ArrayBuffer(4096));
  private at = 0;

  private take(length: number): number {
    const from = this.at;
    this.at += length;
    if (this.at > this.view.byteLength) {
      const larger = new Uint8Array(this.at * 2);
      larger.set(new Uint8Array(this.view.buffer));
      this.view = new DataView(larger.buffer);
    }
    return from;
  }

  byte(value: number): void {
    const from = this.take(1);
    this.view.setUint8(from, value);
  }

  /** Writes a number. An index of -1 means none. */
  short(value: number): void {
    if (value > 0xfffe) throw new RangeError('A skeleton file holds at most 65,534 records of a kind');
    const from = this.take(2);
    this.view.setUint16(from, value, true);
  }

  whole(value: number): void {
    const from = this.take(4);
    this.view.setUint32(from, value, true);
  }

  real(value: number): void {
    const from = this.take(4);
    this.view.setFloat32(from, value, true);
  }

  text(value: string): void {
    const bytes = new TextEncoder().encode(value);
    if (bytes.length > 255) throw new RangeError(`A name in a skeleton file is too long: ${value}`);
    this.byte(bytes.length);
    const from = this.take(bytes.length);
    new Uint8Array(this.view.buffer).set(bytes, from);
  }

  reals(values: Iterable<number>): void {
    for (const value of values) this.real(value);
  }

  bytes(): Uint8Array {
    return new Uint8Array(this.view.buffer.slice(0, this.at) as ArrayBuffer);
  }
}
