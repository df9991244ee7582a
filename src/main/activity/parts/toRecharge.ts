import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';

/** Leaves the activity hall for the recharge screen. */
export function toRecharge(): void {
  ui.closeByName('ActivityLobbyView');
  linkModel.linkToRmbView();
}
