import { request } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import type { HomeRow } from '#module/house/WedRoomModel';
import { wedModel } from '#module/marriage/WedModel';

/** Whether the player has a partner and can pay for the gift. If he can't pay, a popup shows what is missing. */
export const canGive = ({ cost }: HomeRow): boolean => !!wedModel.target && ComUtil.checkItemIsEnough(cost);

/** Sends the gift. Returns false, and sends nothing, while another gift waits for its response. */
export function giveToPartner({ id }: HomeRow): boolean {
  return !wedModel.target || request(9119).c_9118(wedModel.target.playerId, id);
}
