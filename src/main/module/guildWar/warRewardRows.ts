import { fill, lanTxt } from '#pub';
import { Row } from '#core/views/Row';
import type { WarRewardRow } from './tables.ts';

/** The rewards for the domain's owner. */
export class SgzdFamilyRwdRender extends Row('SgzdFamilyRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.rewardList.setDataArr(this.data.uiShow);
  }
}

/** The rewards for a guild's or a player's place in the ranking. */
export class SgzdSingRwdRender extends Row('SgzdSingRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.rewardList.setDataArr(this.data.reward);
    this.txtRank.setRank(this.data.rank);
  }
}

/** The rewards for a score. */
export class SgzdDabiaoRwdRender extends Row('SgzdDabiaoRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.rewardList.setDataArr(this.data.reward);
    this.txtScore.textFlow = fill(lanTxt.k_357, this.data.point);
  }
}

/** The rewards for a stake, by the place that the guild reaches. */
export class CrossSgzdStakeRwdRender extends Row('CrossSgzdStakeRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    const [first, last] = this.data.rank?.split(',') ?? [];
    this.rewardList.setDataArr(this.data.reward);
    this.txtScore.textFlow = fill(lanTxt.k_2697, first === last ? first : `${first}~${last}`);
  }
}

/** A tile with a score and the first item of its reward. */
export class SgzdSingScoreRender extends Row('SgzdSingScoreRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.itemBase.setData(this.data.reward[0]);
    this.lblTitle.text = this.data.point ?? '';
  }
}
