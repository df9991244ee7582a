import { Ev, type Label } from '#engine';
import { CDUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';

/**
 * Lets a label count down to a server time until it leaves the stage. The time that is left replaces `{0}` in `text`.
 * `ended` runs at the end; at once if the time is past.
 */
export function countDownTo(label: Label, endTime: number, text: string, ended: () => void): void {
  label.once(Ev.REMOVED, stop, label);
  const seconds = Math.ceil((endTime - svrTmModel.serverTime) / 1000);
  CDUtil.ins.addTxt(label, seconds, ended, null, text);
}

function stop(this: Label): void {
  CDUtil.ins.remove(this);
}
