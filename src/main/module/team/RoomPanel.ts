import { loopMgr } from '#pub';
import type { TeamMember } from '#protocol/team';
import { Component } from '#core/views/Component';
import { SECOND } from '#core/time/durations';
import { TEAM_SIZE } from './tables.ts';

export const Timing = { idle: 0, matching: 1, countdown: 2 } as const;

/** A place in a room; an empty one has no id. */
export type Slot = Partial<TeamMember>;

const COUNTDOWN = 5;
/** The chance in each second of matching that the client asks the server for a player. */
const ATTEMPTS = 0.2;

/** The base of a room's view: its places, the match that fills them, and the countdown to the fight. */
export class RoomPanel extends Component {
  private _timing: number = Timing.idle;
  private seconds = 0;

  /** One of `Timing`. */
  get timing(): number {
    return this._timing;
  }
  set timing(timing: number) {
    if (timing === this._timing) return;
    this._timing = timing;
    loopMgr.clear(this.matchOn, this);
    loopMgr.clear(this.countOn, this);
    this.showMatch(null);
    this.showCountdown(null);
    this.seconds = timing === Timing.countdown ? COUNTDOWN : 0;
    if (timing === Timing.matching) loopMgr.loop(this.matchOn, this, SECOND);
    if (timing === Timing.countdown) loopMgr.loop(this.countOn, this, SECOND, true);
    this.timingChanged(timing);
  }

  /** Returns the places of the room. A full room starts the countdown, and one that is no longer full stops it. */
  protected slotsOf(members: readonly TeamMember[], isCaptain: boolean): readonly Slot[] {
    if (members.length >= TEAM_SIZE) this.timing = Timing.countdown;
    else if (!isCaptain || this.timing === Timing.countdown) this.timing = Timing.idle;
    return Array.from({ length: TEAM_SIZE }, (_, i) => members[i] ?? {});
  }
  protected toggleMatch(): void {
    if (this.timing !== Timing.countdown)
      this.timing = this.timing === Timing.matching ? Timing.idle : Timing.matching;
  }

  private matchOn(): void {
    this.showMatch(++this.seconds);
    if (Math.random() > 1 - ATTEMPTS) this.askMatch();
  }
  private countOn(): void {
    if (this.seconds > 0) {
      this.showCountdown(this.seconds--);
      return;
    }
    // The buttons have to work again if the server refuses.
    this.timing = Timing.idle;
    this.countdownEnded();
  }

  // ---- what a view does ----

  protected timingChanged(_timing: number): void {}
  /** Shows for how many seconds the match has been running; `null` hides the time. */
  protected showMatch(_seconds: number | null): void {}
  protected showCountdown(_seconds: number | null): void {}
  protected askMatch(): void {}
  protected countdownEnded(): void {}
}
