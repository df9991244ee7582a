/*
 * Shows the state of a gift on any page or row that has a claim button and an image for claimed
 * gifts.
 */
import { RewardState } from '#core/items/rewardState';
import type { Img } from '#engine';
import { fill, lanTxt, type Markup } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { getLvstring } from '#core/player/levelText';

interface GiftParts {
  readonly btnGet: ScaleButton;
  readonly imgHas: Img;
}

export function showGiftState({ btnGet, imgHas }: GiftParts, status: number): void {
  btnGet.visible = status !== RewardState.claimed;
  // The labels follow the numbers of the states: 0 unmet, 1 ready, 2 claimed. Another number gives
  // an empty label.
  btnGet.label = [lanTxt.k_1081, lanTxt.k_197, lanTxt.k_196][status] ?? '';
  btnGet.showEffect = status === RewardState.ready;
  imgHas.visible = status === RewardState.claimed;
}

/** The name of a gift for reaching a level. */
export const growthTitle = (level: number | undefined): Markup => fill(lanTxt.k_226, getLvstring(level));
