import type { DisplayObject, Group, Label } from '#engine';
import { lanTxt, RechargeType, request } from '#pub';
import type { ScaleButton } from '#common/button/ScaleButton';
import { countDownTo } from '#common/text/countDownTo';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { type TierRow, TierStatus } from '#core/pay/tiers';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';

/** The parts of an amount of money. */
export interface Amount {
  readonly grp: Group;
  readonly txt_y: DisplayObject;
  readonly img_zs: DisplayObject;
}

/** Builds with cash prices count in diamonds, and have that icon behind an amount. */
export function showSign({ grp, txt_y, img_zs }: Amount): void {
  txt_y.removeSelf();
  img_zs.removeSelf();
  grp.addChild(RechargeType.isDollar ? img_zs : txt_y);
}

/** The button of a claimed tier gives way to the stamp; without one it stays, disabled. */
export function showTierButton(status: number, button: ScaleButton, stamp?: DisplayObject): void {
  const isClaimed = status === TierStatus.claimed;
  button.label = [lanTxt.k_1103, lanTxt.k_197, lanTxt.k_196][status]!;
  button.showEffect = status === TierStatus.ready;
  if (!stamp) button.enabled = !isClaimed;
  else [button.visible, stamp.visible] = [!isClaimed, isClaimed];
}

/** A tap on a tier's button: to the store until the tier is reached, then the claim. */
export function takeTier(status: number, claim: () => unknown): void {
  if (status === TierStatus.below) linkModel.linkToRmbView();
  else if (status === TierStatus.ready) claim();
}

export function takeDayTier({ id }: TierRow): void {
  takeTier(rechargeModel.getDayStateById(id), () => ComUtil.checkBagFull() || request(3906).c_3905(id));
}

/** The time that is left of the server's day. */
export function countDownDay(label: Label): void {
  countDownTo(label, svrTmModel.getEndTime(), lanTxt.k_1601, () => {});
}
