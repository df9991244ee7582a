import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** The hub of the hero's look: wings, wing skins, and fashions for body and weapon. */
export class DressMainView extends View('DressMainSkin') {
  override moduleId = Module.fashion;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    // A tab whose page is not part of this build is hidden.
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
    tabBtn.on(TAB_CHANGED, this.showTitle, this);
    this.showTitle();
  }

  /** All tabs have the same title. */
  private showTitle(): void {
    observer.post(MODULE_TITLE, 'module_title_9_png');
  }
}

linkModel.registerHub(DressMainView, 'DressMainSkin');
