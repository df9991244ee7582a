import { observer, request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { costs } from '#core/items/costs';
import { common } from '#core/tables/config';
import { View } from '#core/views/View';
import { GOD_MAZE_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { MazeCommon } from './tables.ts';

/** Opens when the last enemy of a maze is beaten: shows the reward and leads into the next maze. */
export class GodMazeBossRwdView extends View('GodMazeBossRwdSkin') {
  override onOpen(): void {
    this.list_reward.setDataArr(gridModel.getGridVoList(costs(common(MazeCommon.breakthrough)), false));
    this.btn_getReward.clk(() => request(11000).c_11022(), this);
    observer.on(GOD_MAZE_CHANGED, () => !godMazeModel.isAtEnd && this.close(), this);
  }
}
