import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** The page of another feature: without it there is no tab. */
const COMPOSE = { tab: 3, module: 75 } as const;

/** All that the player has: equipment, items and treasures, and what can be made of them. */
export class BagView extends View('BagSkin') {
  // On every tab: the frame shows the title of this one.
  override moduleId = 2;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    if (!linkModel.getPageClass(COMPOSE.module)) this.tabBtn.getTabBtn(COMPOSE.tab)?.removeSelf();
    this.tabBtn.init(null, this.stackView, tab, params, childTab);
    observer.post(MODULE_TITLE, 'module_title_2_png');
  }
}

linkModel.registerHub(BagView, 'BagSkin');
