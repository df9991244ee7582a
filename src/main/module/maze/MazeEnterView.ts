import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { mazeModel } from './MazeModel.ts';
import { MAZE_MODULE } from './tables.ts';

/** Tells that the maze has opened, and leads into it. */
export class MazeEnterView extends View('MazeEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.maze): void {
    this.invite(limitPlayModel.describe(type), () => mazeModel.reqEnter());
  }
}

linkModel.register(MAZE_MODULE, { openView: MazeEnterView, openType: 1 });
