import { RewardState } from '#core/items/rewardState';
import type { DisplayObject, Group } from '#engine';
import { lanTxt, RechargeType } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import type { ScaleButton } from '../controls/ScaleButton.ts';

// Shared by the rows and screens that reward players for the amount they have recharged.

/** The parts of an amount of money. */
export interface Amount {
  readonly grp: Group;
  readonly txt_y: DisplayObject;
  readonly img_zs: DisplayObject;
}

/**
 * Shows the unit of the amount: the sign for yuan, or the diamond icon in builds with foreign prices, which count
 * diamonds.
 */
export function showSign({ grp, txt_y, img_zs }: Amount): void {
  txt_y.removeSelf();
  img_zs.removeSelf();
  grp.addChild(RechargeType.isDollar ? img_zs : txt_y);
}

/**
 * Shows a tier's button in its state. When the tier is claimed, the stamp replaces the button; without a stamp the
 * button is disabled.
 */
export function showTierButton(status: number, button: ScaleButton, stamp?: DisplayObject): void {
  const isClaimed = status === RewardState.claimed;
  button.label = [lanTxt.k_1103, lanTxt.k_197, lanTxt.k_196][status]!;
  button.showEffect = status === RewardState.ready;
  if (!stamp) button.enabled = !isClaimed;
  else [button.visible, stamp.visible] = [!isClaimed, isClaimed];
}

/** Handles a tap on a tier's button: it opens the store until the tier is reached, and then claims the reward. */
export function handleTierTap(status: number, claim: () => unknown): void {
  if (status === RewardState.unmet) linkModel.linkToRmbView();
  else if (status === RewardState.ready) claim();
}
