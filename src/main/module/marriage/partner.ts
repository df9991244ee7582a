import type { Img, Label } from '#engine';
import type { RewardFigure } from '#common/rewards/RewardFigure';
import { getLvstring } from '#core/player/levelText';
import { looks, type PlayerLook } from '#core/player/looks';
import { userModel } from '#core/player/UserModel';
import { sexIcon, wedModel } from './WedModel.ts';

/** The parts of a screen that show one partner. */
export interface PartnerParts {
  readonly figure: RewardFigure;
  readonly name: Label;
  readonly level: Label;
  readonly sex: Img;
}

function show(
  parts: PartnerParts,
  who: { readonly name: string; readonly level: number; readonly sex: number },
  look: PlayerLook | null,
): void {
  parts.name.text = who.name;
  parts.level.text = getLvstring(who.level);
  parts.sex.source = sexIcon(who.sex);
  // Wings would cover the other partner.
  parts.figure.showLook({ ...looks.of(look, !look, true), wingResId: 0 }, who.sex);
}

export function showSelf(parts: PartnerParts): void {
  const { name, totalLvl: level, sex } = userModel;
  show(parts, { name, level, sex }, null);
}
/** Shows the player's partner. Returns false, and shows nobody, if there is none. */
export function showTarget(parts: PartnerParts): boolean {
  const { target } = wedModel;
  if (target) show(parts, target, target);
  else parts.figure.show(null);
  return !!target;
}
