/** Milliseconds in which gliding content loses about two thirds of its speed. */
const GLIDE_MS = 420;
/** Below this speed, in pixels a millisecond, the content stops. */
const STILL = 0.02;
/** The highest speed of gliding content, in pixels a millisecond. */
const FASTEST = 6;
/** How hard an edge pulls back content that went beyond it. */
const PULL = 0.013;
/** Only the finger's moves of the last milliseconds count for the speed after it is lifted. */
const COUNTED_MS = 90;

/**
 * One direction of a scroller: the content follows the finger, glides on when the finger is lifted, and springs back
 * from the edges. Positions count from the content's start, so they grow when the finger moves left or up.
 */
export class ScrollAxis {
  /** The highest scroll position. */
  max = 0;
  /** How much of the content is seen at once. */
  room = 0;
  bounce = true;
  position = 0;
  private speed = 0;
  /** The position if the content didn't resist beyond the edges. */
  private pulled = 0;
  private moves: { time: number; by: number }[] = [];

  get moving(): boolean {
    return this.speed !== 0 || this.beyond !== 0;
  }
  /** How far the content is beyond one of its edges. */
  private get beyond(): number {
    return this.position < 0 ? this.position : Math.max(0, this.position - this.max);
  }

  inside(position: number): number {
    return Math.max(0, Math.min(position, this.max));
  }
  /** Something else has moved the content, for example a tween. */
  shift(by: number): void {
    this.position += by;
    this.pulled += by;
  }

  /** Stops the content at this position. */
  hold(position: number): void {
    this.position = this.pulled = position;
    this.speed = 0;
    this.moves = [];
  }

  /** The finger has moved the content `by` pixels. */
  drag(by: number, time: number): void {
    this.moves.push({ time, by });
    this.pulled += by;
    if (!this.bounce) this.pulled = this.inside(this.pulled);
    const { pulled, max } = this;
    if (pulled < 0) this.position = -this.give(-pulled);
    else if (pulled > max) this.position = max + this.give(pulled - max);
    else this.position = pulled;
  }
  /** How far the content moves when the finger pulls it this far beyond an edge: less and less. */
  private give(distance: number): number {
    const room = this.room || 1;
    return (1 - 1 / ((distance * 0.55) / room + 1)) * room;
  }

  release(time: number): void {
    const recent = this.moves.filter((m) => time - m.time <= COUNTED_MS);
    this.moves = [];
    const span = recent.length ? recent.at(-1)!.time - recent[0]!.time : 0;
    // If all moves came at the same moment, there is no time to divide by: a frame is taken instead.
    const counted = span > 8 ? recent.slice(1) : recent;
    const speed = counted.reduce((sum, m) => sum + m.by, 0) / Math.max(span, 1000 / 60);
    this.speed = Math.abs(speed) > STILL * 5 ? Math.max(-FASTEST, Math.min(speed, FASTEST)) : 0;
  }

  /** The next step of gliding or springing back. Returns false once the content has stopped. */
  step(elapsed: number): boolean {
    const { beyond } = this;
    if (beyond) this.spring(beyond, elapsed);
    else if (this.speed) this.glide(elapsed);
    return this.moving;
  }

  private glide(elapsed: number): void {
    const left = Math.exp(-elapsed / GLIDE_MS);
    this.position += this.speed * GLIDE_MS * (1 - left);
    this.speed *= left;
    if (Math.abs(this.speed) < STILL) this.rest(Math.round(this.position));
    if (this.beyond && !this.bounce) this.rest(this.inside(this.position));
  }

  /** Pulls the content back to the edge, without swinging past it. */
  private spring(beyond: number, elapsed: number): void {
    const edge = this.position - beyond;
    const push = this.speed + PULL * beyond;
    const left = Math.exp(-PULL * elapsed);
    const next = (beyond + push * elapsed) * left;
    this.speed = (this.speed - PULL * push * elapsed) * left;
    if (Math.abs(next) < 0.5 || next * beyond < 0) this.rest(edge);
    else this.position = edge + next;
  }

  private rest(position: number): void {
    this.position = position;
    this.speed = 0;
  }
}
