import type { Container, Img } from '#engine';
import { MovieClip } from '#pub';
import type { RewardFigure } from '#common/rewards/RewardFigure';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { TitleRow } from './tables.ts';

/** Shows the animation of a title, or its picture if it has none. */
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

/** Shows the hero below a title, without his wings, which would cover it. */
export function showWearer(figure: RewardFigure): void {
  figure.showLook({ ...ResNameUtil.getShowAvatarInfo(null, true), wingResId: 0 });
}
