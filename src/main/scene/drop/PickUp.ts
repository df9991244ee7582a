import { getTimer } from '#engine';
import { FunctionVO, loopMgr } from '#pub';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { myPlayer } from '../world.ts';
import type { DropItem } from './DropItem.ts';

/** The pause before the hero goes to the next drop, and between two checks that he is still on his way there. */
const PAUSE_MS = 200;
/** Pixels from which the hero reaches a drop that lies where nobody can walk. */
const REACH = 80;

/**
 * The hero walks over drops and takes them, one after the other. It ends with the last one, at the deadline, or when
 * the hero has somewhere else to go.
 */
export class PickUp {
  readonly done: Promise<void>;
  private finish!: () => void;
  private over = false;
  private goal: Spot | null = null;

  /** `deadline` is an engine time, 0 for none. */
  constructor(
    private readonly drops: DropItem[],
    deadline: number,
    private readonly take: (drop: DropItem) => void,
  ) {
    this.done = new Promise((resolve) => (this.finish = resolve));
    const time = deadline - getTimer();
    if (deadline) loopMgr.once(this.end, this, time);
    if (deadline && time <= 0) this.end();
    else this.next();
  }

  private next(): void {
    // Some drops may have been taken in another way meanwhile.
    while (this.drops.length && !this.drops[0]!.lies) this.drops.shift();
    if (this.drops.length) loopMgr.once(this.go, this, PAUSE_MS);
    else this.end();
  }

  private go(): void {
    const [drop] = this.drops;
    if (!drop?.lies) return this.next();
    if (myPlayer?.search(drop, new FunctionVO(this.arrive, this))) {
      this.goal = myPlayer.endPoint;
      if (this.goal) loopMgr.loop(this.watch, this, PAUSE_MS);
    } else if (myPlayer && !myPlayer.isDead && DirUtil.getDistance(myPlayer, drop) < REACH) this.arrive();
    else this.end();
  }

  /** A walk that is broken off doesn't call `arrive`. */
  private watch(): void {
    if (myPlayer?.endPoint !== this.goal) this.end();
  }

  private arrive(): void {
    if (this.over) return;
    loopMgr.clear(this.watch, this);
    const drop = this.drops.shift();
    if (drop?.lies) this.take(drop);
    this.next();
  }

  private end(): void {
    this.over = true;
    loopMgr.clearAll(this);
    this.finish();
  }
}
