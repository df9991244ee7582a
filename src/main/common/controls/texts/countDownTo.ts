import { Ev, type Label } from '#engine';
import { CDUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';

/**
 * Lets a label count down to a time of the server, in `{0}` of `text`, until it leaves the stage. `ended` runs when
 * that time has come: at once, where it is past. `format` is one of `DateUtil`.
 */
export function countDownTo(
  label: Label,
  endTime: number,
  text: string,
  ended: () => void,
  format?: string,
): void {
  label.once(Ev.REMOVED, stop, label);
  const seconds = Math.ceil((endTime - svrTmModel.serverTime) / 1000);
  CDUtil.ins.addTxt(label, seconds, ended, null, text, format);
}

function stop(this: Label): void {
  CDUtil.ins.remove(this);
}
