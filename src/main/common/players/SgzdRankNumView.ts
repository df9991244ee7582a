import type { ComponentProps, KindOf } from '#engine';
import { fill, lanTxt } from '#pub';
import { View } from '#core/views/View';
import { type RankRange, readRank } from './RankItemView.ts';

declare module '#engine' {
  interface Kinds {
    SgzdRankNumView: KindOf<SgzdRankNumView, ComponentProps>;
  }
}

const LARGE = 3;

/** The place that a reward is for. Only a single place among the first three is written large. */
export class SgzdRankNumView extends View('SgzdRankNumSkin') {
  setRank(rank: RankRange): void {
    const [first, last] = readRank(rank);
    const isLarge = first === last && first > 0 && first <= LARGE;
    this.img_rank.visible = isLarge;
    this.txtIndex.visible = !isLarge && first > 0;
    this.txtCur.text = first;
    this.txtIndex.textFlow = fill(lanTxt.k_99, first === last ? first : `${first}～${last}`);
  }
}
