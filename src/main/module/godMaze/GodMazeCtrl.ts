/*
 * For each id in `MazeCoin`, `start` passes currency updates on to the model and registers a
 * getter that reads the count back from there, so `itemModel` asks the model anew at each call.
 */
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { godMazeModel } from './GodMazeModel.ts';
import { MazeCoin } from './tables.ts';

/** Connects the maze's currencies: the model hears of changes, and `itemModel` can count them. */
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
