/*
 * Shows the score ranking and the two reward tables of the eternal battle. The ranking's rows come
 * from eterBattleModel and are announced by WHOLE_RANKS_ARRIVED, while the reward lists are filled
 * once on opening from the config tables. The row classes turn one entry each into texts, place
 * marks and item icons.
 */
import { groundOfPlace } from '#common/players/RankItemView';
import { fill, lanTxt } from '#pub';
import type { EternalRank } from '#protocol/eternal';
import { RankPopup } from '#common/players/RankPopup';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { eterBattleModel } from './EterBattleModel.ts';
import { WHOLE_RANKS_ARRIVED } from './events.ts';
import type { EternalGoalRow, EternalRankRow } from './tables.ts';

export class EternalRankRender extends Row('EternalRankRenderSkin')<EternalRank> {
  protected override dataChanged(): void {
    const { name, familyName, score } = this.data;
    // Rows count from 0 and places from 1, so the row with index 0 shows place 1. The order of the
    // list is thus the ranking itself.
    const place = this.itemIndex + 1;
    this.rankDi.source = groundOfPlace(place);
    this.rankItem.setRank(place);
    // An empty family name is replaced by a fixed text.
    fitText(this.txtInfo1, familyName || lanTxt.k_134, this.txtInfo1.width);
    fitText(this.txtInfo2, name, this.txtInfo2.width);
    this.txtInfo3.text = score;
  }
}

/** The ranking of all players by score. The fight's display requests it. */
export class EternalScoreRankView extends View('EternalScoreRankSkin', RankPopup) {
  override onOpen(): void {
    // The rows are given as a function, so that the list is read from the model when needed and
    // not fixed at opening.
    this.showTable(this.scoreList, { rows: () => eterBattleModel.wholeRanks, changed: WHOLE_RANKS_ARRIVED });
  }
}

export class EterPreRwdRender extends Row('EterPreRwdRenderSkin')<EternalRankRow> {
  protected override dataChanged(): void {
    this.txtRank.setRank(this.data.rank);
    this.rewardList.setDataArr(gridModel.getGridVoList(this.data.reward));
  }
}
export class EterRdDbRender extends Row('EterRdDbRenderSkin')<EternalGoalRow> {
  protected override dataChanged(): void {
    this.lblTitle.textFlow = fill('{0}' + lanTxt.k_944, this.data.point);
    // There is room for one item, so further items of the reward are not shown.
    this.itemBase.setData(gridModel.getGridVoList(this.data.reward)?.[0]);
  }
}

/** The rewards for places and for scores. */
export class EternalBattleRwdView extends View('EternalBattleRwdSkin') {
  override onOpen(): void {
    this.list1.setDataArr(config.eternalRank.list);
    this.list2.setDataArr(config.eternalGoal.list);
  }
}
