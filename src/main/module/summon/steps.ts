import { type DisplayObject, Tween } from '#engine';

type Look = Partial<Record<'x' | 'y' | 'alpha' | 'scale', number>>;

/** One step in the animation of a star or a card. */
export interface Step {
  readonly time: number;
  readonly prop: Look;
  /** This step and the following ones run at the same time as the earlier ones. */
  readonly newTween?: boolean;
}

interface Run {
  /** The animation starts at this time: everything before counts as done. */
  readonly from: number;
  /** Whether the steps from `newTween` on begin at time 0 again. */
  readonly restarts?: boolean;
  readonly beforeLast?: () => void;
  readonly ended?: () => void;
}

export function runSteps(target: DisplayObject, steps: readonly Step[], run: Run): void {
  const { from, restarts, beforeLast, ended } = run;
  let chain: Tween<DisplayObject> | undefined;
  const tween = () => (chain ??= Tween.get(target));
  let end = 0;
  for (const step of steps) {
    const { time, prop, newTween } = step;
    if (newTween) chain = undefined;
    const start = newTween && restarts ? 0 : end;
    end = start + time;
    if (beforeLast && step === steps.at(-1)) tween().call(beforeLast);
    if (start < from || end <= from) advance(target, prop, end <= from ? 1 : (from - start) / time);
    if (end > from) tween().to(prop, end - Math.max(start, from));
  }
  if (ended) tween().call(ended);
}

function advance(target: DisplayObject, prop: Look, share: number): void {
  for (const [key, value] of Object.entries(prop) as [keyof Look, number][]) {
    target[key] += (value - target[key]) * share;
  }
}
