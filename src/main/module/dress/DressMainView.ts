import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { DressModule } from './DressModel.ts';

/** All that changes the character's look: wings, their skins, and fashions for body and weapon. */
export class DressMainView extends View('DressMainSkin') {
  // On every tab: the frame shows the title of this one.
  override moduleId = DressModule.body;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    // The pages of other features: without them there are no tabs.
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
  }
}

linkModel.registerHub(DressMainView, 'DressMainSkin');
