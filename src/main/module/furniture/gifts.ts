import { request } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import type { HomeRow } from '#module/house/WedRoomModel';
import { wedModel } from '#module/marriage/WedModel';

/** There is somebody to give it to, and the player can pay for it; if not, he is told what is missing. */
export const canGive = ({ cost }: HomeRow): boolean => !!wedModel.target && ComUtil.checkItemIsEnough(cost);

/** False while another gift is on its way. */
export function giveToPartner({ id }: HomeRow): boolean {
  return !wedModel.target || request(9119).c_9118(wedModel.target.playerId, id);
}
