import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { godMazeModel } from './GodMazeModel.ts';
import { MazeCoin } from './tables.ts';

/** Brings the maze what it has to know of the player's currencies, and the items what the maze keeps. */
export class GodMazeCtrl extends ActivityBaseCtrl {
  declare static readonly ins: GodMazeCtrl;

  override start(): void {
    for (const id of Object.values(MazeCoin)) {
      userModel.onCurrency(id, (count) => godMazeModel.setExploreValue(id, count));
      itemModel.currencies.add(id, () => godMazeModel.getExploreValue(id));
    }
  }
}

activityModel.startCtrl(GodMazeCtrl.ins);
