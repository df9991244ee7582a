/*
 * Assembles a ranking page from shared pieces, with the list placed by `UNDER_TABS + 62` and the
 * player's own entry kept `UNDER_TABS` from the bottom.
 */
import type { SkinData } from '#engine';
import { crossBand, crossExtra, crossOwn } from '#skin/activity/ranks';
import { described, grounds, rowsBelow, UNDER_TABS } from '../festival/pieces.ts';

/** The players with the highest spending on all servers. */
export const ActivityNYCostRankSkin = {
  w: 640,
  h: 1022,
  kids: [
    ...grounds('ydxf_bg_1_jpg', 'ydxf_bg_jpg'),
    ...described,
    rowsBelow({ id: 'listRank', layout: 'column', gap: 6, rowClass: 'ActivityNYCostRankRender' }, UNDER_TABS + 62),
    { ...crossOwn, bottom: UNDER_TABS },
  ],
} as const satisfies SkinData;

/**
 * The last string is the name of the skin declared just below, so the two have to be renamed
 * together.
 */
export const ActivityNYCostRankRenderSkin = crossBand('czxg_panel_002_png', 'ActivityNYExtRankRender', 'ActivityNYExtRankRenderSkin') satisfies SkinData;
/**
 * Only the background picture is chosen here.
 */
export const ActivityNYExtRankRenderSkin = crossExtra('kfxhph_bg_djk_jpg') satisfies SkinData;
