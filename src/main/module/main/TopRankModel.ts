import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { TopRankTipView } from './TopRankTipView.ts';

/** Announces the leaders of the rankings when they log in. */
export class TopRankModel extends BaseModel {
  n_1230({ time, info }: Msg<1230>): void {
    if (info) ui.addTo(TopRankTipView, { params: [{ time, info }] }, LAYER.mainTip);
  }
}

export const topRankModel = new TopRankModel();
