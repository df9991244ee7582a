import { ticker } from '../time/Ticker.ts';
import type { DisplayObject } from './DisplayObject.ts';
import { Ev } from './types.ts';

/** How long the place of a tap is watched, and how much time lies between two checks. */
const WATCH = { ms: 3000, gap: 100 };
/** The shortest time in which a player can react to a change on the screen, such as a popup that has opened or closed. */
const REACTION_MS = 250;
/**
 * The same for a button that says something else than the tapped one: he has to read it, and may be tapping already.
 * He needn't read what he has tapped just before, as when he raises something by two buttons in turn.
 */
const READING_MS = 600;
/** Taps within this distance of each other count as taps at one place. */
const REACH = 30;

const watches = new Set<TapWatch>();

/** Runs once a frame, when everything is laid out. */
export function watchTaps(): void {
  for (const watch of watches) watch.pass();
}

/** The object that answers a tap on `target`: itself, or its closest parent that listens for taps. */
function answererOf(target: DisplayObject): DisplayObject | null {
  let answerer: DisplayObject | null = target;
  while (answerer && !answerer.hasListener(Ev.TAP)) answerer = answerer.parent;
  return answerer;
}

/**
 * Remembers what a tap was for, and notices when something else takes its place: a button to buy or to discard instead
 * of the one that was tapped, or new words on it. A second tap, out of habit or impatience, isn't meant for that.
 */
export class TapWatch {
  /** What the tap was for. */
  readonly tapped: readonly unknown[];
  private present: readonly unknown[];
  private changedAt = -Infinity;
  private readonly begunAt = ticker.moment;
  private lookedAt = ticker.moment;

  constructor(
    private readonly x: number,
    private readonly y: number,
    private readonly at: (x: number, y: number) => DisplayObject,
    /** What the tap before this one was for. */
    private readonly before: readonly unknown[] = [],
  ) {
    this.tapped = this.present = this.find();
    watches.add(this);
  }
  end(): void {
    watches.delete(this);
  }

  pass(): void {
    const now = ticker.moment;
    if (now - this.begunAt > WATCH.ms) this.end();
    else if (now - this.lookedAt >= WATCH.gap) this.look();
  }

  /** Whether a tap there comes before the player can have seen what has changed. */
  isTooSoon(x: number, y: number): boolean {
    if (!watches.has(this) || !this.tapped[0] || Math.hypot(x - this.x, y - this.y) >= REACH) return false;
    this.look();
    const { present, tapped, before } = this;
    const mustRead = !!present[1] && !!tapped[1] && !isSame(present, before);
    const needed = mustRead ? READING_MS : REACTION_MS;
    return !isSame(present, tapped) && ticker.moment - this.changedAt < needed;
  }

  private look(): void {
    const found = this.find();
    this.lookedAt = ticker.moment;
    if (isSame(found, this.present)) return;
    this.present = found;
    this.changedAt = this.lookedAt;
  }
  private find(): readonly unknown[] {
    const answerer = answererOf(this.at(this.x, this.y));
    return [answerer, answerer?.purpose];
  }
}

const isSame = (a: readonly unknown[], b: readonly unknown[]): boolean => a.every((one, i) => one === b[i]);
