/** Notices that wait for the marquee: for everybody, and for those who are in a certain play. */
export class MarqueeQueue {
  private readonly general: string[] = [];
  private readonly ofPlay = new Map<number, string[]>();

  /** Without a play the notice is for everybody. */
  add(text: string, play = 0): void {
    if (!play) this.general.push(text);
    else if (this.ofPlay.has(play)) this.ofPlay.get(play)!.push(text);
    else this.ofPlay.set(play, [text]);
  }

  /** Whether anything waits that may be shown in this play. */
  has(play: number): boolean {
    return this.general.length > 0 || !!this.ofPlay.get(play)?.length;
  }

  /** Removes and returns the next notice. Those of the current play come first. */
  next(play: number): string | undefined {
    return this.ofPlay.get(play)?.shift() ?? this.general.shift();
  }

  clear(): void {
    this.general.length = 0;
    this.ofPlay.clear();
  }
  /** Drops the notices of all other plays, which are out of date. */
  enter(play: number): void {
    for (const other of this.ofPlay.keys()) if (other !== play) this.ofPlay.delete(other);
  }
}
