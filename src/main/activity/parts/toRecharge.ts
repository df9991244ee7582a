import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';

/** From a panel to the recharge screen. */
export function toRecharge(): void {
  ui.closeByName('ActivityLobbyView');
  linkModel.linkToRmbView();
}
