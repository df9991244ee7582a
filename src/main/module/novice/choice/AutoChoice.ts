import { loopMgr, StringUtil } from '#pub';

interface Countdown {
  /** With {0} for the seconds that are left. */
  readonly text: string;
  readonly seconds: number;
  /** Milliseconds until the countdown begins. */
  readonly wait?: number;
  readonly show: (text: string) => void;
  readonly choose: () => void;
}

/** Makes a choice for a player who makes none, so that the story goes on. */
export class AutoChoice {
  start(countdown: Countdown): void {
    const { seconds, wait } = countdown;
    if (wait) loopMgr.once(this.count, this, wait, true, countdown, seconds);
    else this.count(countdown, seconds);
  }
  stop(): void {
    loopMgr.clearAll(this);
  }

  private count(countdown: Countdown, left: number): void {
    if (left <= 0) return countdown.choose();
    countdown.show(StringUtil.substitute(countdown.text, left));
    loopMgr.once(this.count, this, 1000, true, countdown, left - 1);
  }
}

/** The countdown begins after ten seconds without a choice, and takes ten more. */
export const IDLE = { wait: 10_000, seconds: 10 } as const;
