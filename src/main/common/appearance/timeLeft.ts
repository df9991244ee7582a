import { Ev, type Label } from '#engine';
import { CDUtil, lanTxt } from '#pub';
import { DAY } from '#core/time/durations';

/**
 * How long something timed still lasts: in whole days, and on the last day as a countdown, which stops when the label
 * leaves the stage. Once the time is over the label says so, and `ended` is called if it was counting.
 */
export function showTimeLeft(label: Label, ms: number, ended?: () => void): void {
  stopTimeLeft(label);
  if (ms > DAY) label.text = Math.round(ms / DAY) + lanTxt.k_258;
  else if (ms <= 0) label.text = lanTxt.k_1130;
  else {
    CDUtil.ins.addTxt(label, ms / 1000, () => {
      label.text = lanTxt.k_1130;
      ended?.();
    });
    label.once(Ev.REMOVED, stopCounting, label);
  }
}

export const stopTimeLeft = (label: Label): void => CDUtil.ins.remove(label);

function stopCounting(this: Label): void {
  stopTimeLeft(this);
}
