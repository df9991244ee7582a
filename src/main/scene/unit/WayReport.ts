import { getTimer } from '#engine';
import { loopMgr, netSender } from '#pub';
import { isArpg } from '#core/play/currentPlay';
import type { Spot } from '../move/DirUtil.ts';
import { map } from '../world.ts';

/** Least milliseconds between two reports. */
const GAP = 16;
/** The most milliseconds that a report is on its way to the server. */
const LATEST = 3000;

/** Tells the server where the hero goes. Of ways that follow each other closely it only learns the newest. */
export class WayReport {
  private lastSent = -Infinity;
  private waiting: readonly Spot[] | null = null;
  /** The server believes that the hero is on its way. */
  private told = false;

  constructor(private readonly hero: Spot) {}

  walks(way: readonly Spot[]): void {
    this.told = true;
    this.tell(way);
  }

  /** Tells the server that the hero has stopped on his way. Otherwise other players would see him walk on. */
  stops(): void {
    if (this.told && isArpg() && map.ready) this.tell([{ x: this.hero.x, y: this.hero.y }]);
    this.told = false;
  }

  /**
   * Tells the server where the hero stands on a new map. It may have taken his last way on the old map for one on this
   * map, and then other players would see him elsewhere.
   */
  arrives(): void {
    if (getTimer() - this.lastSent < LATEST) this.tell([{ x: this.hero.x, y: this.hero.y }]);
  }

  /** The hero is moved in a way that the server needn't be told. */
  forget(): void {
    if (this.waiting) loopMgr.clear(this.send, this);
    this.waiting = null;
    this.told = false;
  }

  private tell(way: readonly Spot[]): void {
    this.waiting = way;
    const left = this.lastSent + GAP - getTimer();
    if (left < 0) this.send();
    else loopMgr.once(this.send, this, left + 1);
  }

  private send(): void {
    const way = this.waiting;
    this.waiting = null;
    // The map has changed since, so the way is out of date.
    if (!way || !map.ready) return;
    this.lastSent = getTimer();
    const points = way.map(({ x, y }) => ({ x: Math.round(x), y: Math.round(y) }));
    netSender.c_1075(this.hero.x, this.hero.y, JSON.stringify(points));
  }
}
