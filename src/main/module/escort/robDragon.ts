/*
 * Decides what a tap on a dragon leads to, the popup or a toast, and sells further robberies.
 * Neither function changes the model: the popup and the purchase send requests.
 */
import { FunctionVO, fill, lanTxt, purchase } from '#pub';
import type { Dart } from '#protocol/escort';
import { firstCost } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { vipModel } from '#module/vip/VipModel';
import { EscortCostTipView } from './EscortCostTipView.ts';
import { escortModel } from './EscortModel.ts';
import { EscortRobView } from './EscortRobView.ts';
import { EscortCommon } from './tables.ts';

/** What keeps the player from robbing this dragon. */
function refusalOf({ expireTime, playerId, spareRobCount }: Dart): string | undefined {
  // The first reason that applies is the one shown, so the order matters: the player's own dragon
  // that is already home counts as expired.
  if (expireTime < svrTmModel.serverTime) return lanTxt.k_922;
  if (playerId === userModel.playerid) return lanTxt.k_923;
  if (escortModel.robberyCount <= 0) return lanTxt.k_924;
  return spareRobCount > 0 ? undefined : lanTxt.k_925;
}

/** Offers to rob a dragon, or tells why that isn't possible. */
export function robDragon(dart: Dart): void {
  const refusal = refusalOf(dart);
  if (refusal) ui.showMsg(refusal);
  else ui.popup(EscortRobView, { params: [dart] });
}

/** Offers to buy another robbery, if the VIP level allows one more today. */
export function buyRobbery(): void {
  const price = firstCost(common(EscortCommon.robbery));
  // An item without a price in the table can't be bought, whatever the VIP level allows.
  if (!price || escortModel.buyTimes >= vipModel.addDragonNum().buyTimes)
    return ui.showMsg(lanTxt.escortNoPurchase);
  const name = config.item.get(price.key)?.name ?? '';
  // Runs only when the player agrees, and checks the money then, so nothing is sent if he can't
  // pay.
  const buy = (): void => void (ComUtil.checkItemIsEnough(price) && purchase(3101).c_3114());
  const question = fill(lanTxt.escortBuyRobbery, price.value, name);
  ui.popup(EscortCostTipView, { params: [FunctionVO.create(buy, null, question)] });
}
