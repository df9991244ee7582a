/*
 * Connects the recharge offers to the red dots, links, main screen, guide and battle. It exports
 * nothing: importing it does the registration. The functions handed over run later, when the other
 * side asks, so they answer from the state of the models at that moment.
 */
import { Module } from '#core/jumps/modules';
import { answerBattle } from '#battle/asks';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { RewardState } from '#core/items/rewardState';
import { linkModel } from '#core/jumps/LinkModel';
import { buttonTraits } from '#core/mainScreen/buttons';
import { rechargeModel } from '#core/pay/RechargeModel';
import { answerGuide } from '#module/guide/guideAsks';
import { accRechargeModel } from './AccRechargeModel.ts';
import { Kind, TierRed } from './tables.ts';

/**
 * A claimable tier alone isn't enough: while the module is closed to the player, the dot stays
 * dark.
 */
const checkDayRechargeRed = (): boolean =>
  ModuleOpenUtil.checkModuleOpenById(Module.dailyRecharge) &&
  rechargeModel.getDayRechargeArr().some(({ id }) => rechargeModel.getDayStateById(id) === RewardState.ready);

rechargeModel.redChecks.add(TierRed.daily, checkDayRechargeRed);
linkModel.linkChecks.add(Module.newRoleRecharge, () => accRechargeModel.accRechargeOpen);
linkModel.linkChecks.add(Module.limitedRecharge, () => accRechargeModel.limitIsOpen);
linkModel.linkChecks.add(Module.newLimitedRecharge, () => accRechargeModel.isRunning(Kind.newLimited));
// The effect is the whole picture of this button.
buttonTraits.add(Module.newRoleRecharge, {
  icon: () => '',
  effect: 'sc_btn',
  effectScale: 0.95,
  redAt: { x: 5, y: -30 },
});
answerGuide({ hasRecharged: () => accRechargeModel.isRecharge() });
// The same getter guards the link above, so battle and links agree on when the offer ends.
answerBattle({ rechargeOffered: () => accRechargeModel.accRechargeOpen });
