/*
 * Lists the rows of the achievement level table in their own order, each drawn with its number,
 * the points it takes and its reward.
 */
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { ActiveLevelRow } from './tables.ts';

/** The reward of each achievement level. */
export class AchieveRwdView extends View('AchieveRwdSkin') {
  override onOpen(): void {
    this.list.setDataArr(config.activeLevel.list);
  }
}

export class AchieveRwdRender extends Row('AchieveRwdRenderSkin')<ActiveLevelRow> {
  protected override dataChanged(): void {
    const { id, exp, reward } = this.data;
    this.lblNum.text = id;
    this.lblCount.text = exp;
    // Just the first entry is shown, even if the reward has more.
    this.itemView.setData(reward[0]);
    this.itemView.lblName.visible = false;
  }
}
