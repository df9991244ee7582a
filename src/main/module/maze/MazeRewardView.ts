/*
 * Lists the rows of `config.mazeFloor` and marks those that the player has reached, by comparing
 * the row's id with the best floor in `mazeModel`.
 */
import { coloured, ColorUtil, fill, lanTxt } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { mazeModel } from './MazeModel.ts';
import type { MazeFloorRow } from './tables.ts';

/** The rewards for reaching the floors. */
export class MazeRewardView extends View('MazeRewardSkin') {
  override onOpen(): void {
    this.listRank.setDataArr(config.mazeFloor.list);
  }
}

export class MazeRewardRender extends Row('MazeRewardRenderSkin')<MazeFloorRow> {
  protected override dataChanged(): void {
    const { id, reward } = this.data;
    // Uses `best`, not the present floor, so going back down loses nothing: with a best of 5, row
    // 5 is reached and row 6 isn't.
    const isReached = mazeModel.best >= id;
    this.imgRank.source = `hxmz_txt_${id}_png`;
    this.lblProm.textFlow = isReached
      ? coloured(lanTxt.k_196, ColorUtil.GREEN_S)
      : fill(lanTxt.mazeOpensAt, id);
    this.list.setDataArr(reward);
  }
}
