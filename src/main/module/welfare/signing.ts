import { fill, lanTxt, purchase } from '#pub';
import { firstCost } from '#core/items/costs';
import { common } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { MAKE_UP_COST, type WelfareRow } from './tables.ts';
import { welfareModel } from './WelfareModel.ts';

export const isMissed = ({ condition }: WelfareRow): boolean => condition < welfareModel.signIn.today;

/** Asks whether the player wants to pay for signing a missed day. */
export async function agreesToPay(): Promise<boolean> {
  const cost = firstCost(common(MAKE_UP_COST));
  if (!cost) return false;
  return (await ui.ask(fill(lanTxt.k_188, cost.value))) && ComUtil.checkItemIsEnough(cost);
}

/** Signs the day of this row. Asks first when the day was missed, since it may have ended while a popup was open. */
export async function sign(row: WelfareRow, hasAgreed = false): Promise<void> {
  if (isMissed(row) && !hasAgreed && !(await agreesToPay())) return;
  if (purchase(4303).c_4306(row.id)) welfareModel.renderIdx = row.id;
}
