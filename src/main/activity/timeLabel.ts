import { Ev, type Label } from '#engine';
import { CDUtil, DateUtil, fill, lanTxt, StringUtil } from '#pub';
import { keepText } from '#common/controls/texts/keepText';

const GREEN = '#6eb84a';

/** Writes the two largest units, or with `short` false days, hours and minutes. */
export function leftTimeStr(ms: number, short = true): string {
  if (ms <= 0) return lanTxt.k_233;
  const seconds = Math.ceil(ms / 1000);
  return short ? DateUtil.getTmStr(seconds) : DateUtil.getTimeStrByFormat(seconds, DateUtil.DayHM);
}

interface Timed {
  getLeastTimeStr(short?: boolean): string;
}

/** Shows the time that an activity or row has left. Updates the text while the label is on the stage. */
export function showTimeLine(label: Label, of: Timed, short = true, colour = GREEN): void {
  keepText(label, () => fill(lanTxt.k_206, colour, of.getLeastTimeStr(short)));
}

/** Counts down by the second while the label is on the stage. At the end the label shows `over`. */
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
