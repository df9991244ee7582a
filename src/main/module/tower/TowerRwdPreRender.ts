/*
 * Lists each chapter's rewards with its first floor and whether the player has come that far, and
 * opens at the furthest chapter reached.
 */
import { ColorUtil, coloured, fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { ChapterReward } from './tables.ts';
import { towerModel } from './TowerModel.ts';

/** Lists what the tower's floors give. */
export class TowerRwdPreView extends View('TowerRwdPreSkin') {
  override onOpen(): void {
    const rewards = towerModel.chapterRewards();
    this.list.setDataArr(rewards);
    // With three chapters reached this scrolls to index 2, the last of them. It relies on the
    // reached chapters standing first in the list.
    this.list.scrollToIndex(rewards.filter(({ status }) => status).length - 1, 0, true);
  }
}

export class TowerRwdPreRender extends Row('TowerRwdPreRenderSkin')<ChapterReward> {
  protected override dataChanged(): void {
    const { rwd, curId, status } = this.data;
    this.list.setDataArr(gridModel.getGridVoList(rwd, false, false));
    this.lbl_target.textFlow = fill(lanTxt.k_2465, curId);
    this.lbl_state.textFlow = status
      ? coloured(lanTxt.k_2466, ColorUtil.GREEN)
      : coloured(lanTxt.k_1646, ColorUtil.RED);
  }
}
