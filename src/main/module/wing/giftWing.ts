import { rechargeModel } from '#core/pay/RechargeModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { taskModel } from '#module/quest/TaskModel';

// One skin is a gift: after a first recharge at once, otherwise after some time.

/** The global constants with the seconds to wait and with the skin. */
const Gift = { wait: 2008, wingId: 2009 } as const;

/** The server time until which the player must wait for this skin; `undefined` if he needn't wait. */
export function waitEndOf(wingId: number): number | undefined {
  if (rechargeModel.firstTime || wingId !== commonNum(Gift.wingId)) return undefined;
  const end = taskModel.relicTime + 1000 * commonNum(Gift.wait);
  return end > svrTmModel.serverTime ? end : undefined;
}
