import { clock } from '../world/clock.ts';
import { distance, type Spot } from './Ground.ts';

/** Pixels in a millisecond. */
const SPEED = 0.278;

/** Somebody who stands or walks in a shared scene. */
export class Body {
  private way: readonly Spot[];
  private since = 0;

  constructor(start: Spot) {
    this.way = [start];
  }

  /** Walks on from where it is through these points; without any it stops there. */
  walk(way: readonly Spot[]): void {
    this.way = [this.place, ...way];
    this.since = clock.now;
  }
  putAt(place: Spot): void {
    this.way = [place];
  }

  /** Where it is by now. */
  get place(): Spot {
    return this.ahead[0]!;
  }
  /** The present place, and the points that are still to come. */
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
  /** Where it stands or is going. */
  get goal(): Spot {
    return this.way.at(-1)!;
  }
  get isWalking(): boolean {
    return this.ahead.length > 1;
  }
}
