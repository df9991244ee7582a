import { ColorUtil, lanTxt, loopMgr, StringUtil } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { TeamCommon } from './tables.ts';

/** When each player or chat channel was last invited. Kept here, because the rows with the buttons come and go. */
export class Invitations {
  readonly times: Record<number, number> = {};

  /** Milliseconds until the same player or channel can be invited again. */
  get wait(): number {
    return commonNum(TeamCommon.inviteWait);
  }
  leftOf(key: number): number {
    return Math.max(0, (this.times[key] ?? -Infinity) + this.wait - svrTmModel.serverTime);
  }
  note(key: number): void {
    this.times[key] = svrTmModel.serverTime;
  }
  /** Returns true, and shows a message, if the player was invited too short a time ago. */
  refuses(id: number, name: string): boolean {
    if (!this.leftOf(id)) return false;
    ui.showMsg(lanTxt.k_2808, [name, this.wait / 1000]);
    return true;
  }
}

/** Greys a row's button and counts down the wait on it. At the end, `ready` draws the row as usual. */
export function showWait(
  row: object,
  button: ScaleButton,
  left: () => number,
  text: string,
  ready: () => void,
): void {
  const tick = (): void => {
    const ms = left();
    button.filters = ms > 0 ? ColorUtil.FILTER_GRAY : null;
    if (ms > 0) {
      button.label = StringUtil.substitute(text, Math.floor(ms / 1000));
      return;
    }
    loopMgr.clearAll(row);
    ready();
  };
  loopMgr.clearAll(row);
  loopMgr.loop(tick, row, 1000, true);
}
