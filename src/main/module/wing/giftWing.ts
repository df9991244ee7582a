import { rechargeModel } from '#core/pay/RechargeModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { taskModel } from '#module/quest/TaskModel';

/** Global constants: which skin is the gift, and after how many seconds it is free without a recharge. */
const Gift = { wait: 2008, wingId: 2009 } as const;

/** The server's time until which the player still has to wait for this skin; nothing where he needn't. */
export function waitEndOf(wingId: number): number | undefined {
  if (rechargeModel.firstTime || wingId !== commonNum(Gift.wingId)) return undefined;
  const end = taskModel.relicTime + 1000 * commonNum(Gift.wait);
  return end > svrTmModel.serverTime ? end : undefined;
}
