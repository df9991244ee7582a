import { lanTxt } from '#pub';
import type { WayButton } from '#common/tips/getWay/BtnGetWayRender';
import type { ShowStand } from '#core/player/looks';
import { LookKind, LookPart } from '#core/player/ShownLookModel';

/** The button that puts a look on, or takes off the one that is shown. */
export const wearFace = (part: number, isShown: boolean): WayButton => ({
  name: isShown ? lanTxt.k_1141 : lanTxt.k_1936,
  img: `cs_icn_${isShown ? 'xx' : 'hh'}_1${part === LookPart.body ? '_1' : ''}_png`,
});

export const standOfSuit = (suitId: number): ShowStand => ({
  weaponInfo: [LookKind.suit, suitId],
  clothInfo: [LookKind.suit, suitId],
});
