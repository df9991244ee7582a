import { Ev, type Label } from '#engine';
import { CDUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';

/**
 * Lets a label count down to a time of the server, in `{0}` of `text`, until it leaves the stage. `ended` runs when
 * that time has come: at once, where it is past.
 */
export function countDownTo(label: Label, endTime: number, text: string, ended: () => void): void {
  label.once(Ev.REMOVED, stop, label);
  CDUtil.ins.addTxt(label, Math.ceil((endTime - svrTmModel.serverTime) / 1000), ended, null, text);
}

function stop(this: Label): void {
  CDUtil.ins.remove(this);
}
