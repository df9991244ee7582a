import { RewardState } from '#core/items/rewardState';
import type { DisplayObject, Group } from '#engine';
import { lanTxt, RechargeType } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import type { ScaleButton } from '../controls/ScaleButton.ts';

// What rows and screens with rewards for having recharged so much have in common.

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
  const isClaimed = status === RewardState.claimed;
  button.label = [lanTxt.k_1103, lanTxt.k_197, lanTxt.k_196][status]!;
  button.showEffect = status === RewardState.ready;
  if (!stamp) button.enabled = !isClaimed;
  else [button.visible, stamp.visible] = [!isClaimed, isClaimed];
}

/** A tap on a tier's button: to the store until the tier is reached, then the claim. */
export function takeTier(status: number, claim: () => unknown): void {
  if (status === RewardState.unmet) linkModel.linkToRmbView();
  else if (status === RewardState.ready) claim();
}
