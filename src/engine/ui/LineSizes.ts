/**
 * The places of the lines in a long list. A line that hasn't been shown yet is taken to be as high as the first one.
 */
export class LineSizes {
  private typical = 0;
  /** The sizes of lines that differ from the first one; null while there are none. */
  private own: number[] | null = null;
  /** The place of each line. */
  private starts: number[] = [];
  private stale = true;

  constructor(
    readonly count: number,
    private readonly gap: number,
  ) {}

  get known(): boolean {
    return this.typical > 0;
  }

  size(line: number): number {
    return this.own?.[line] ?? this.typical;
  }

  /** Notes the real size of a line. Returns how much larger it is than assumed. */
  measured(line: number, size: number): number {
    if (!this.typical) this.typical = size;
    const more = size - this.size(line);
    if (!more) return 0;
    this.own ??= [];
    this.own[line] = size;
    this.stale = true;
    return more;
  }

  start(line: number): number {
    if (!this.own) return line * (this.typical + this.gap);
    if (this.stale) {
      this.stale = false;
      let at = 0;
      for (let i = 0; i <= this.count; i++) {
        this.starts[i] = at;
        at += this.size(i) + this.gap;
      }
    }
    return this.starts[line]!;
  }

  /** From the first line to the end of the last one. */
  get total(): number {
    return this.count ? this.start(this.count) - this.gap : 0;
  }

  /** The line at this place, or the last one before it. */
  at(place: number): number {
    let low = 0;
    let high = this.count - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.start(middle) <= place) low = middle;
      else high = middle - 1;
    }
    return Math.max(0, low);
  }
}
