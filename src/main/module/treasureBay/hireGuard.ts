import { ColorUtil, fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { firstCost } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { BayConst } from './tables.ts';

/**
 * The two ways to pay for a guard. A player who no longer wants to be asked about contracts is still asked about
 * diamonds.
 */
const CONTRACT = { payment: 1, questionKey: 23 } as const;
const DIAMONDS = { payment: 2, questionKey: 301 } as const;

/** Asks whether to hire another guard: for a contract, if the player has one, else for diamonds. */
export async function hireGuard(hired: number, hire: (payment: number) => void): Promise<void> {
  const limit = commonNum(BayConst.guards);
  const { itemCost, coinCost } = config.boatGuard.get(1) ?? {};
  if (hired >= limit) return ui.showMsg(lanTxt.k_246);
  const hasContract = ComUtil.checkItemIsEnough(itemCost, false);
  const { payment, questionKey } = hasContract ? CONTRACT : DIAMONDS;
  const price = firstCost(hasContract ? itemCost : coinCost);
  if (!price) return;
  const { name = '', quality = 1 } = gridModel.getIdCfg(price.key) ?? {};
  const question = fill(lanTxt.k_1379, ColorUtil.COLOR_STR[quality], name, price.value, hired, limit);
  if ((await ui.ask(question, questionKey)) && ComUtil.checkItemIsEnough(price)) hire(payment);
}
