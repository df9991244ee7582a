import { getTimer, guard, type Fn, type Label } from '#engine';
import { HtmlUtil } from '../text/HtmlUtil.ts';
import { DateUtil } from './DateUtil.ts';
import { loopMgr } from './LoopMgr.ts';

const TICK_MS = 100;

interface Countdown {
  readonly label: Label;
  /** Text with {0} for the time; empty for the time alone. */
  prevLantxt: string;
  /** Whether the countdown began with more than a minute. Then its last minute is written as "0分". */
  showMin: boolean;
  /** The end by the running clock. Pauses move it. */
  endTm: number;
  /** When the countdown was paused; 0 while it runs. */
  pauseTm: number;
  fun: Fn | null | undefined;
  thisObj: unknown;
  /** True once the countdown was removed; the next tick deletes it. */
  invalid: boolean;
  /**
   * The time that was written last, and the label's runs after that. If the label has other runs now, somebody else has
   * set its text.
   */
  time: string;
  runs: Label['textFlow'] | null;
}

/**
 * Countdowns on labels, all with one timer. While a label isn't on the stage its text isn't updated, but the countdown
 * goes on and ends.
 */
export class CDUtil {
  private static _ins?: CDUtil;
  private readonly countdowns = new Map<number, Countdown>();
  /** Labels whose end callbacks are running. */
  private readonly ending = new Set<number>();

  static get ins(): CDUtil {
    return (this._ins ??= new CDUtil());
  }

  /**
   * Starts or restarts the countdown of a label. The two largest units of the remaining time replace `{0}` in the
   * prefix. The time's format doesn't depend on the template.
   */
  addTxt(
    label: Label | null | undefined,
    seconds: number,
    fun?: Fn | null,
    thisObj?: unknown,
    prevLantxt = '',
    _template: string = DateUtil.HMS,
  ): void {
    if (!label) return;
    const time = Math.max(0, seconds) || 0;
    const countdown: Countdown = {
      label,
      prevLantxt,
      fun,
      thisObj,
      showMin: time > 60,
      endTm: getTimer() + time * 1000,
      pauseTm: 0,
      invalid: false,
      time: '',
      runs: null,
    };
    this.countdowns.set(label.hashCode, countdown);
    if (!loopMgr.has(this.tick, this)) loopMgr.loop(this.tick, this, TICK_MS);
    // A countdown that is restarted by its own end callback waits for the next tick. With a time of 0 this would
    // recurse for ever.
    if (time > 0 || !this.ending.has(label.hashCode)) this.update(countdown);
  }

  hasTxt(label: Label): boolean {
    return this.countdowns.has(label.hashCode);
  }

  suspend(label: Label): void {
    const countdown = this.running(label);
    if (countdown && !countdown.pauseTm) countdown.pauseTm = getTimer();
  }

  resume(label: Label): void {
    const countdown = this.running(label);
    if (!countdown?.pauseTm) return;
    countdown.endTm += getTimer() - countdown.pauseTm;
    countdown.pauseTm = 0;
  }

  /** Stops the countdown without its end callback; the label keeps its text. */
  remove(label: Label): void {
    const countdown = this.running(label);
    if (countdown) countdown.invalid = true;
  }

  private running(label: Label): Countdown | undefined {
    const countdown = this.countdowns.get(label.hashCode);
    return countdown?.invalid ? undefined : countdown;
  }

  private tick(): void {
    // A copy, since end callbacks start and stop others. The latest come first.
    for (const countdown of [...this.countdowns.values()].reverse()) {
      if (this.countdowns.get(countdown.label.hashCode) !== countdown) continue;
      if (countdown.invalid) this.countdowns.delete(countdown.label.hashCode);
      else this.update(countdown);
    }
    if (!this.countdowns.size) loopMgr.clear(this.tick, this);
  }

  private update(countdown: Countdown): void {
    const { label, pauseTm, endTm, prevLantxt, showMin } = countdown;
    if (pauseTm) return;
    const left = endTm - getTimer();
    if (left <= 0) return this.end(countdown);
    if (!label.stage) return;
    const time = DateUtil.getTmStr(left / 1000, showMin);
    if (time === countdown.time && label.textFlow === countdown.runs) return;
    label.textFlow = prevLantxt ? HtmlUtil.getHtmlStr(prevLantxt, time) : HtmlUtil.getHtmlStr(time);
    countdown.time = time;
    countdown.runs = label.textFlow;
  }

  private end({ label, fun, thisObj }: Countdown): void {
    const id = label.hashCode;
    this.countdowns.delete(id);
    if (!fun) return;
    this.ending.add(id);
    guard(fun, thisObj, [], 'end of a countdown');
    this.ending.delete(id);
  }
}
