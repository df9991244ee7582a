import { ColorUtil, fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { BayConst } from './tables.ts';

/** The two ways to pay for a guard. */
const GuardPay = { item: 1, coin: 2 } as const;
const QUIET_KEY = 23;

/** Asks whether to hire another guard: for the item, if the player has one, else for money. */
export async function hireGuard(hired: number, hire: (payment: number) => void): Promise<void> {
  const limit = commonNum(BayConst.guards);
  const { itemCost, coinCost } = config.boatGuard.get(1) ?? {};
  if (hired >= limit) return ui.showMsg(lanTxt.k_246);
  const hasItem = ComUtil.checkItemIsEnough(itemCost, false);
  const price = ComUtil.costSwitchKVData(hasItem ? itemCost : coinCost);
  if (!price) return;
  const { name = '', quality = 1 } = gridModel.getIdCfg(price.key) ?? {};
  const question = fill(lanTxt.k_1379, ColorUtil.COLOR_STR[quality], name, price.value, hired, limit);
  if (!(await ui.ask(question, QUIET_KEY))) return;
  if (hasItem) hire(GuardPay.item);
  else if (ComUtil.checkItemIsEnough(price)) hire(GuardPay.coin);
}
