import { guard, report } from '../event/guard.ts';
import type { Fn } from '../event/Listeners.ts';
import { ticker } from '../time/Ticker.ts';
import { Ease, type EaseFn, type EaseName } from './ease.ts';

/** The properties of a target that can be animated: every number. */
export type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface TweenOptions {
  /** Starts over at the end, for ever. */
  loop?: boolean;
  /** Called after each change. */
  onChange?: Fn;
  onChangeObj?: unknown;
}

const NO_ARGS: unknown[] = [];

interface Step {
  ms: number;
  /** Runs when the step begins. */
  start?(): void;
  /** Runs while the step goes on, with the share done. */
  run?(share: number): void;
}

interface Chain {
  ended: boolean;
  readonly target: object;
  advance(elapsed: number): void;
}

/** Tweens of one clock; battles have their own, which runs at their speed. */
export class TweenClock {
  scale = 1;
  private chains: Chain[] = [];
  private ticking = false;

  add(chain: Chain): void {
    this.chains.push(chain);
    if (this.ticking) return;
    this.ticking = true;
    ticker.add(this.tick, this);
  }

  get count(): number {
    return this.chains.reduce((n, c) => n + (c.ended ? 0 : 1), 0);
  }

  remove(match: (chain: Chain) => boolean): void {
    for (const chain of this.chains) if (match(chain)) chain.ended = true;
  }

  private tick(elapsed: number): void {
    const { chains } = this;
    for (let i = 0, n = chains.length; i < n; i++) {
      const chain = chains[i]!;
      try {
        if (!chain.ended) chain.advance(elapsed * this.scale);
      } catch (error) {
        // A setter of its target failed, and would in every frame.
        chain.ended = true;
        report(error, 'tween');
      }
    }
    if (chains.some((c) => c.ended)) this.chains = chains.filter((c) => !c.ended);
    if (this.chains.length) return;
    this.ticking = false;
    ticker.remove(this.tick, this);
  }
}

export const uiTweens = new TweenClock();
export const fightTweens = new TweenClock();

/**
 * A chain of steps on one target, run one after the other. A further `get` on the same target runs beside the
 * first. Targets may be displays or plain records.
 */
export class Tween<T extends object> implements Chain {
  ended = false;
  private readonly steps: Step[] = [];
  private index = 0;
  private spent = 0;
  private started = false;
  /** The values at the beginning, to which a loop returns. */
  private readonly first = new Map<keyof T, T[keyof T]>();

  private constructor(
    readonly target: T,
    private readonly options: TweenOptions,
    clock: TweenClock,
  ) {
    this.spent -= ticker.stalled * clock.scale;
    clock.add(this);
  }

  static get<T extends object>(target: T, options: TweenOptions = {}): Tween<T> {
    return new Tween(target, options, uiTweens);
  }
  /** For displays of the scene and of battles: runs at the speed of the battle. */
  static getInfight<T extends object>(target: T, options: TweenOptions = {}): Tween<T> {
    return new Tween(target, options, fightTweens);
  }
  /** Stops every tween of the target where it stands. */
  static removeTweens(target: object): void {
    for (const clock of [uiTweens, fightTweens]) clock.remove((c) => c.target === target);
  }
  static removeTween(tween: Chain | null | undefined): void {
    if (tween) tween.ended = true;
  }

  /** Moves numbers of the target to these values; at once without a duration. */
  to(values: Numbers<T>, ms = 0, ease: EaseFn | EaseName | null = null): this {
    const curve = typeof ease === 'function' ? ease : Ease[ease ?? 'linear'];
    const keys = Object.keys(values) as (keyof T)[];
    let from: number[] = [];
    this.steps.push({
      ms,
      start: () => {
        from = keys.map((k) => Number(this.target[k]) || 0);
      },
      run: (share) => {
        const at = share >= 1 ? 1 : curve(share);
        // This runs for every walking unit in every frame, so it must not create closures.
        for (let i = 0; i < keys.length; i++) {
          const end = values[keys[i] as keyof Numbers<T>] as number;
          (this.target as Record<keyof T, number>)[keys[i]!] =
            at === 1 ? end : from[i]! + (end - from[i]!) * at;
        }
      },
    });
    this.remember(keys);
    return this;
  }

  wait(ms: number): this {
    this.steps.push({ ms });
    return this;
  }

  /** Assigns properties, whatever their type. */
  set(values: Partial<T>): this {
    this.steps.push({ ms: 0, start: () => Object.assign(this.target, values) });
    this.remember(Object.keys(values) as (keyof T)[]);
    return this;
  }

  call(fn: Fn, owner?: unknown, args: unknown[] = []): this {
    this.steps.push({ ms: 0, start: () => void guard(fn, owner, args, 'tween') });
    return this;
  }

  private remember(keys: (keyof T)[]): void {
    if (!this.options.loop) return;
    for (const k of keys) if (!this.first.has(k)) this.first.set(k, this.target[k]);
  }

  /** When a step ends, the time that is left goes to the next one. */
  advance(elapsed: number): void {
    this.spent = Math.max(0, this.spent + elapsed);
    // The limit stops a loop whose steps have no duration.
    for (let budget = 2 * this.steps.length + 2; !this.ended && budget > 0; budget--) {
      const step = this.steps[this.index];
      if (!step) {
        if (!this.options.loop || !this.steps.length) this.ended = true;
        else this.restart();
        continue;
      }
      if (!this.started) {
        this.started = true;
        step.start?.();
        if (this.ended) return;
      }
      const done = this.spent >= step.ms;
      if (step.run) {
        step.run(done ? 1 : this.spent / step.ms);
        if (this.options.onChange) guard(this.options.onChange, this.options.onChangeObj, NO_ARGS, 'tween');
      }
      if (!done) return;
      this.spent -= step.ms;
      this.index++;
      this.started = false;
    }
  }

  /** Starts a loop again. After a long pause the rounds that were missed are skipped. */
  private restart(): void {
    const round = this.steps.reduce((sum, s) => sum + s.ms, 0);
    this.spent = round ? this.spent % round : 0;
    this.index = 0;
    for (const [k, v] of this.first) this.target[k] = v;
  }
}
