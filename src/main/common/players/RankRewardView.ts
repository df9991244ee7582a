import type { Markup } from '#pub';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { RankRange } from './RankItemView.ts';
import { RankPopup } from './RankPopup.ts';

export interface RankReward {
  /** Places, or a few words for what is won otherwise. */
  readonly rank: RankRange;
  readonly reward: readonly GridKey[] | string;
}

export class RankRewardRender extends Row('RankRewardRenderSkin')<RankReward> {
  protected override dataChanged(): void {
    this.rankItem.setRank(this.data.rank);
    this.lstRwd.setDataArr(gridModel.getKnownGridVos(this.data.reward));
  }
}

/** What the places of a ranking give. */
export class RankRewardView extends View('RankRewardSkin', RankPopup) {
  override onOpen(rewards: readonly RankReward[] = [], note: string | Markup = ''): void {
    this.showTable(this.rewardList, { rows: () => rewards, own: () => note });
  }
}
