/*
 * Opens a page with tabs for the collection module: the tab and child tab of the show options go
 * to the tab buttons together with the opening parameters, and the page's title is posted as an
 * event.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** The hub of the player's collections: cards, relics, pets, formations. */
export class AchieveView extends View('AchieveSkin') {
  override moduleId = Module.collection;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    this.tabBtn.init(null, this.stackView, tab, params, childTab);
    observer.post(MODULE_TITLE, 'module_title_30_png');
  }
}

linkModel.register(Module.collection, { openView: AchieveView });
linkModel.registerHub(AchieveView, 'AchieveSkin');
