import { fill, lanTxt } from '#pub';
import { Row } from '#core/views/Row';
import type { WarRewardRow } from './tables.ts';

/** What the holder of the domain gets. */
export class SgzdFamilyRwdRender extends Row('SgzdFamilyRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.rewardList.setDataArr(this.data.uiShow);
  }
}

/** What a place in a ranking gives, to a guild or a player. */
export class SgzdSingRwdRender extends Row('SgzdSingRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.rewardList.setDataArr(this.data.reward);
    this.txtRank.setRank(this.data.rank);
  }
}

/** What a score gives. */
export class SgzdDabiaoRwdRender extends Row('SgzdDabiaoRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.rewardList.setDataArr(this.data.reward);
    this.txtScore.textFlow = fill(lanTxt.k_357, this.data.point);
  }
}

/** What a stake gives, by the place of the guild. */
export class CrossSgzdStakeRwdRender extends Row('CrossSgzdStakeRwdRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    const [first, last] = this.data.rank?.split(',') ?? [];
    this.rewardList.setDataArr(this.data.reward);
    this.txtScore.textFlow = fill(lanTxt.k_2697, first === last ? first : `${first}~${last}`);
  }
}

/** A score and the first thing that it gives, as a tile. */
export class SgzdSingScoreRender extends Row('SgzdSingScoreRenderSkin')<WarRewardRow> {
  protected override dataChanged(): void {
    this.itemBase.setData(this.data.reward[0]);
    this.lblTitle.text = this.data.point ?? '';
  }
}
