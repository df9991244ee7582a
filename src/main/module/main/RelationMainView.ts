/*
 * Pops up a short list of three modules right under the relations button of the main screen.
 * Loading the module registers the popup with `linkModel`; on opening, it works out its width
 * first and then looks up the button through `MainView` to place itself.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Area } from './buttonPlaces.ts';
import { MainView } from './MainView.ts';

const MODULES = [Module.marriage, Module.friend, Module.teacher];
const ICON = 94;
const OVERLAP = 10;
const WIDEST = 256;

/** Marriage, friends, and master and apprentice, below their common button. */
export class RelationMainView extends View('RelationMainSkin') {
  override onOpen(): void {
    const count = MODULES.length;
    this.mList.setDataArr(MODULES);
    // Neighbouring icons overlap, so three need 94 * 3 - 10 * 2 = 262.
    this.width = count >= 4 ? WIDEST : ICON * count - OVERLAP * (count - 1);
    const button = ui.getViewByName(MainView)?.getMainBtn(Module.relations, Area.top);
    if (!button) return;
    const { x, y } = button.localToGlobal(0, 0);
    // Centring must be cleared, or it would override the x and y set next.
    this.horizontalCenter = this.verticalCenter = NaN;
    this.x = Math.max(0, x + (button.width - this.width) / 2);
    this.y = y + button.height - 10;
  }
}

linkModel.register(Module.relations, {
  fun: () => ui.popup(RelationMainView, { hideCloseImg: true, bgAlpha: 0 }),
});
