/*
 * Fills the shared entry popup with the text of a limited play and enters the maze when the player
 * accepts.
 */
import { Module } from '#core/jumps/modules';
import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { mazeModel } from './MazeModel.ts';

/** Tells that the maze has opened, and leads into it. */
export class MazeEnterView extends View('MazeEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.maze): void {
    this.invite(limitPlayModel.describe(type), () => mazeModel.reqEnter());
  }
}

// Runs on import, so the maze link can open this popup only after the module is loaded.
linkModel.register(Module.maze, { openView: MazeEnterView, openType: 1 });
