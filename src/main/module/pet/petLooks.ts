import { ColorUtil } from '#pub';
import type { Label } from '#engine';
import type { RewardFigure } from '#common/rewards/RewardFigure';
import type { PetRow } from './tables.ts';
import { petModel } from './PetModel.ts';

/** Shows the body that the pet has at a level; without one, at its present level. */
export function showPet(figure: RewardFigure, id: number, level?: number): void {
  figure.showLook({ bodyResId: petModel.getPetShowRes(id, level) }, 0);
}

/** A name in the colour of its quality. */
export function showName(
  label: Label,
  { name, quality }: Pick<PetRow, 'name' | 'quality'>,
  text = name,
): void {
  label.text = text;
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
}

export const namePicture = (id: number): string => `zc_txt_${id}_png`;
export const qualityBadge = (quality: number): string => `icn_bq_${quality}_png`;
