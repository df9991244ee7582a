import type { Container, Img } from '#engine';
import { MovieClip } from '#pub';
import type { RewardFigure } from '#common/rewards/RewardFigure';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { TitleRow } from './tables.ts';

/** A title's animation, or else its picture. */
export function showTitle(
  row: TitleRow | undefined,
  picture: Img,
  stage: Container,
  source = row?.showRes,
): void {
  const url = row?.showEffect;
  MovieClip.addDisplayMc(stage, url ? { url, pos: { x: 0, y: 0 } } : null, true);
  picture.source = row && !url ? `${source}_png` : null;
}

/** Wings would reach into the title. */
export function showWearer(figure: RewardFigure): void {
  figure.showLook({ ...ResNameUtil.getShowAvatarInfo(null, true), wingResId: 0 });
}
