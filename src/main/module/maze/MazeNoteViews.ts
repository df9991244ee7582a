import { fill, lanTxt, netSender } from '#pub';
import { common } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { mazeModel } from './MazeModel.ts';
import { DoorState } from './tables.ts';

/** The constant with the VIP level of the privilege, and the compasses that it gives. */
const PRIVILEGE = 2302;
export const hasPrivilege = (): boolean => !!common(PRIVILEGE);

/** Asks whether to share the way to the next floor in the chat. */
export class MazeLXView extends View('MazeLXSkin') {
  override onOpen(): void {
    this.LblMsg.textFlow = fill(lanTxt.mazePublish, mazeModel.floor);
    this.btnLX.clk(() => {
      netSender.c_7711(Number(this.btnCheck.selected));
      this.close();
    }, this);
  }
}

/** Offers to tell others the way, if the player has found it. */
export function publishWay(): void {
  const isKnown = mazeModel.doors.some(({ state }) => state === DoorState.on);
  if (isKnown) ui.popup(MazeLXView);
  else ui.showMsg(lanTxt.mazeUnknown);
}

/** What VIPs have in the maze. */
export class MazeTQTipsView extends View('MazeTQTipsSkin') {
  override onOpen(): void {
    if (!hasPrivilege()) return this.close();
    const [level, count] = common(PRIVILEGE).split(':');
    this.lblDesc.textFlow = fill(lanTxt.mazePrivilege, level, count);
    this.btnSure.clk(() => this.close(), this);
  }
}
