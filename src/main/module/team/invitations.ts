import { ColorUtil, lanTxt, loopMgr, StringUtil } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { TeamCommon } from './tables.ts';

/** When each player, or each channel of the chat, was last invited. Rows come and go, but the wait stays. */
export class Invitations {
  readonly times: Record<number, number> = {};

  /** Milliseconds between two invitations under one key. */
  get wait(): number {
    return commonNum(TeamCommon.inviteWait);
  }
  leftOf(key: number): number {
    return Math.max(0, (this.times[key] ?? -Infinity) + this.wait - svrTmModel.serverTime);
  }
  note(key: number): void {
    this.times[key] = svrTmModel.serverTime;
  }
  /** Tells how long it takes until the player can be invited again; false if he can be now. */
  refuses(id: number, name: string): boolean {
    if (!this.leftOf(id)) return false;
    ui.showMsg(lanTxt.k_2808, [name, this.wait / 1000]);
    return true;
  }
}

/** Shows the wait on a row's button, grey, second by second; then `ready` draws the row as usual. */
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
