import { getTimer } from '#engine';

/** Damage of the hero and of the goddesses within one window of time. */
export interface Damage {
  myHurt: number;
  myGodHurt: number;
}

/** Measures the damage per second that the player's units deal, in one window of time after the other. */
export class DpsMeter {
  /** The last window that ended. */
  last: Damage = { myHurt: 0, myGodHurt: 0 };
  private hero = 0;
  private goddesses = 0;
  private since: number | null = null;

  /** Adds a change of hit points. Healing, which is above 0, doesn't count. */
  add(change: number, byHero: boolean): void {
    const damage = Math.max(0, -change);
    if (byHero) this.hero += damage;
    else this.goddesses += damage;
  }

  /** Ends the window and begins the next one. Returns the damage per second in the ended window. */
  next(): number {
    const now = getTimer();
    const { hero, goddesses, since } = this;
    this.last = { myHurt: hero, myGodHurt: goddesses };
    this.hero = this.goddesses = 0;
    this.since = now;
    return since === null || now <= since ? 0 : Math.ceil((1000 * (hero + goddesses)) / (now - since));
  }

  /** Forgets the damage so far: it was dealt in another play. */
  clear(): void {
    this.hero = this.goddesses = 0;
  }
}
