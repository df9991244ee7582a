import { type DisplayObject, Tween } from '#engine';
import { loopMgr } from '#pub';

/** The places of the ring: the front first, then round to the right. */
const PLACES = [
  { x: 249, y: 257 },
  { x: 427, y: 221 },
  { x: 435, y: 99 },
  { x: 249, y: 61 },
  { x: 70, y: 97 },
  { x: 73, y: 220 },
] as const;
const COUNT = PLACES.length;
const MOVE = 300;
const STEP = 350;

/** The part that lies `steps` places further on. After part 6 comes part 1. */
export const partAfter = (part: number, steps: number): number => ((part - 1 + steps + COUNT) % COUNT) + 1;

/** Six items on a ring that turns, a place at a time, until the wanted one is in front. */
export class PartRing {
  /** The part that is in front, or will be once the ring stands still. */
  front = 1;

  /** `arrived` is called with each part that comes to the front. */
  constructor(
    private readonly items: readonly DisplayObject[],
    private readonly arrived: (part: number) => void,
  ) {}

  /** Turns the ring to a part by the shorter way, or upward if both ways are equally long. */
  turnTo(part: number): void {
    const from = this.front;
    const upward = (part - from + COUNT) % COUNT;
    const [way, steps] = upward > COUNT - upward ? [-1, COUNT - upward] : [1, upward];
    this.stop();
    this.front = part;
    this.move(partAfter(from, steps ? way : 0));
    for (let step = 1; step < steps; step++) {
      loopMgr.once(() => this.move(partAfter(from, way * (step + 1))), this, STEP * step);
    }
  }

  stop(): void {
    loopMgr.clearAll(this);
    for (const item of this.items) Tween.removeTweens(item);
  }

  private move(front: number): void {
    PLACES.forEach((place, i) => Tween.get(this.items[partAfter(front, i) - 1]!).to({ ...place }, MOVE));
    loopMgr.once(() => this.settle(front), this, MOVE);
  }
  /** Draws the items in front over those behind. */
  private settle(front: number): void {
    for (const item of this.items.toSorted((a, b) => a.y - b.y)) item.parent?.addChild(item);
    this.arrived(front);
  }
}
