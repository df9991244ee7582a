import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** The last tab holds a hub, in which the module's own page is the third. */
const COMPOSE = { module: Module.compose, childTab: 2 } as const;

/** All that the player has: equipment, items and treasures, and what can be made of them. */
export class BagView extends View('BagSkin') {
  // All tabs belong to this module, so the frame always shows the bag's title.
  override moduleId = Module.bag;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    this.tabBtn.init(null, this.stackView, tab, params, childTab);
    observer.post(MODULE_TITLE, 'module_title_2_png');
  }
}

linkModel.registerHub(BagView, 'BagSkin', { [COMPOSE.module]: COMPOSE.childTab });
