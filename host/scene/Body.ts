import { clock } from '../world/clock.ts';
import { distance, type Spot } from './Ground.ts';

/** Walking speed in pixels per millisecond. */
const SPEED = 0.278;

/** Somebody who stands or walks in a shared scene. */
export class Body {
  private way: readonly Spot[];
  private since = 0;

  constructor(start: Spot) {
    this.way = [start];
  }

  /** Starts to walk from the current position through these points. Without any point it stops there. */
  walk(way: readonly Spot[]): void {
    this.way = [this.place, ...way];
    this.since = clock.now;
  }
  putAt(place: Spot): void {
    this.way = [place];
  }

  /** The current position, also while the body walks. */
  get place(): Spot {
    return this.ahead[0]!;
  }
  /** The current position, followed by the points that are still to come. */
  get ahead(): readonly Spot[] {
    let left = (clock.now - this.since) * SPEED;
    for (let i = 1; i < this.way.length; i++) {
      const [from, to] = [this.way[i - 1]!, this.way[i]!];
      const length = distance(from, to);
      if (left < length) {
        const t = left / length;
        const place = {
          x: Math.round(from.x + (to.x - from.x) * t),
          y: Math.round(from.y + (to.y - from.y) * t),
        };
        return [place, ...this.way.slice(i)];
      }
      left -= length;
    }
    return [this.goal];
  }
  /** The end of the body's way, or its position while it stands still. */
  get goal(): Spot {
    return this.way.at(-1)!;
  }
  get isWalking(): boolean {
    return this.ahead.length > 1;
  }
}
