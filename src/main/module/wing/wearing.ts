import { netSender } from '#pub';
import { type Look, looks } from '#core/player/looks';
import { wingModel } from './WingModel.ts';

// What the page of the wing and the page of its skins have in common.

export const WEAR_ICONS = { on: 'zb_btn_hh_png', off: 'zb_btn_xx_png' } as const;

export const isWorn = (wingId: number): boolean => wingModel.illusionId === wingId;

export function toggleWear(wingId: number): void {
  if (isWorn(wingId)) netSender.c_1811(wingId);
  else netSender.c_1805(wingId);
}

/** The look of a wing alone, without the hero. */
export const lookOfWing = (wingId: number): Look => ({
  bodyResId: 0,
  weaponResId: 0,
  wingResId: looks.wing(wingId, true),
});
