/*
 * Registers the recharge feature with the main screen, the red dots and the chat while the module
 * loads. It exports nothing, so importing it is what puts the checks and the button's condition in
 * place.
 */
import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { buttonTraits } from '#core/mainScreen/buttons';
import { rechargeModel } from '#core/pay/RechargeModel';
import { redMgr } from '#core/red/RedMgr';
import { answerChat } from '#module/chat/chatAsks';
import { firstRechargeModel } from './FirstRechargeModel.ts';
import { hotPages } from './rechargeAsks.ts';

/** The red keys of the investment plan and of the holy land's gift. */
const INVESTMENTS = [301, 328];

/**
 * `shows` is asked before the red key, so a page without a tab can't light the dot. The first
 * number of `red` is the key and the rest are parameters: [7, 1, 2] asks for key 7 with [1, 2].
 */
const checkReMenGift = (): boolean =>
  ModuleOpenUtil.checkModuleOpenById(Module.hotGifts) &&
  hotPages.values.some(
    (page) => page.red && (page.shows?.() ?? true) && redMgr.getKeyState(page.red[0], page.red.slice(1)),
  );
const checkRechagreGift = (): boolean =>
  checkReMenGift() || INVESTMENTS.some((key) => redMgr.getKeyState(key));

rechargeModel.redChecks.add(1, () => firstRechargeModel.getFirstGetDayRed());
rechargeModel.redChecks.add(2, () => firstRechargeModel.checkFirstDailyRed());
rechargeModel.redChecks.add(111, checkRechagreGift);
rechargeModel.redChecks.add(113, checkReMenGift);

buttonTraits.add(Module.firstPurchase, { shows: () => firstRechargeModel.isOnOffer });
answerChat({ testPay: () => void rechargeModel.rechargeEnter(rechargeModel.getNormalGoods()[0]) });
