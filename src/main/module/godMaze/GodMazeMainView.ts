import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { registerHall } from '#activity/hall/halls';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { View } from '#core/views/View';
import { GodMazeExploreView } from './GodMazeExploreView.ts';
import { GodMazeOutFightView } from './GodMazeOutFightView.ts';
import { GodMazeRankView } from './GodMazeRankView.ts';
import { GodMazeShopView } from './GodMazeShopView.ts';
import { GodMazeTalentListView } from './GodMazeTalentListView.ts';
import { GOD_MAZE_RED } from './tables.ts';

const PAGES = [
  GodMazeExploreView,
  GodMazeOutFightView,
  GodMazeTalentListView,
  GodMazeRankView,
  GodMazeShopView,
];

/** The goddess maze: its map, the line-up, the talents that were won, the ranking and the shop. */
export class GodMazeMainView extends View('GodMazeMainSkin') {
  override moduleId = Module.godMaze;

  override onOpen(): void {
    const { tabBtn } = this;
    this.bindRedCtrl(GOD_MAZE_RED, tabBtn.getTabBtn(PAGES.indexOf(GodMazeShopView))!, 'shop');
    // The main screen removes the button when the activity ends.
    observer.on(BUTTON_REMOVE, (moduleId: number) => moduleId === Module.godMaze && this.close(), this);
    tabBtn.init(PAGES, this.stackView, this.showOpt.tab, null, this.showOpt.childTab);
  }
}

registerHall(Module.godMaze, GodMazeMainView);
