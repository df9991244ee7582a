import type { Markup } from '#pub';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { RankRange } from './RankItemView.ts';
import { RankPopup } from './RankPopup.ts';

export interface RankReward {
  /** One or several places, or a text for rewards that don't depend on a place. */
  readonly rank: RankRange;
  readonly reward: readonly GridKey[] | string;
}

export class RankRewardRender extends Row('RankRewardRenderSkin')<RankReward> {
  protected override dataChanged(): void {
    this.rankItem.setRank(this.data.rank);
    this.lstRwd.setDataArr(gridModel.getKnownGridVos(this.data.reward));
  }
}

/** Lists the rewards for the places of a ranking. */
export class RankRewardView extends View('RankRewardSkin', RankPopup) {
  override onOpen(rewards: readonly RankReward[] = [], note: string | Markup = ''): void {
    this.showTable(this.rewardList, { rows: () => rewards, own: () => note });
  }
}
