import { Ev, type Label } from '#engine';
import { CDUtil, DateUtil, fill, lanTxt, type Markup, StringUtil } from '#pub';

const GREEN = '#6eb84a';

/** The two largest units, or else days, hours and minutes. */
export function leftTimeStr(ms: number, short = true): string {
  if (ms <= 0) return lanTxt.k_233;
  const seconds = Math.ceil(ms / 1000);
  return short ? DateUtil.getTmStr(seconds) : DateUtil.getTimeStrByFormat(seconds, DateUtil.DayHM);
}

/** The line with the time that an activity or a row has left: `lblTime.textFlow = timeLine(activity)`. */
export const timeLine = (
  of: { getLeastTimeStr(short?: boolean): string },
  short = true,
  colour = GREEN,
): Markup => fill(lanTxt.k_206, colour, of.getLeastTimeStr(short));

/** The same line, counting down while the label is on the stage; at the end it says that the activity is `over`. */
export function countDown(
  label: Label,
  ms: number,
  prefix = StringUtil.substitute(lanTxt.k_206, GREEN, '{0}'),
  over: string = lanTxt.k_384,
): void {
  CDUtil.ins.remove(label);
  const end = (): void => void (label.text = over);
  if (ms <= 0) return end();
  CDUtil.ins.addTxt(label, Math.ceil(ms / 1000), end, null, prefix);
  label.once(Ev.REMOVED, stopCounting, label);
}

function stopCounting(this: Label): void {
  CDUtil.ins.remove(this);
}
