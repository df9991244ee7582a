import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import type { DataActivity } from '../records/DataActivity.ts';
import { checkPlayed } from './PaidRender.ts';

/** Leaves the hall for the recharge screen. With an activity, only as long as a recharge counts for it. */
export function toRecharge(activity?: DataActivity): void {
  if (activity && !checkPlayed(activity)) return;
  ui.closeByName('ActivityLobbyView');
  linkModel.linkToRmbView();
}
