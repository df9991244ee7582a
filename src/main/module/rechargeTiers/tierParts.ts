/*
 * Holds what views of the daily recharge share: claiming a tier and the countdown to the end of
 * the day.
 */
import type { Label } from '#engine';
import { lanTxt, request } from '#pub';
import { handleTierTap } from '#common/rewards/rechargeTiers';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { rechargeModel } from '#core/pay/RechargeModel';
import type { TierRow } from '#core/pay/tiers';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';

/**
 * handleTierTap picks the action by the tier's state; a claim is sent only if the bag has room for
 * the whole reward.
 */
export function takeDayTier({ id, reward }: TierRow): void {
  handleTierTap(rechargeModel.getDayStateById(id), () => {
    if (ComUtil.hasRoomFor(reward)) request(3906).c_3905(id);
  });
}

/** Counts down to the end of the server's day. */
export function countDownDay(label: Label): void {
  countDownTo(label, svrTmModel.getEndTime(), lanTxt.k_1601, () => {});
}
