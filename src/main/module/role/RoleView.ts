import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { LIFE_RED } from '#module/life/LifeTreeModel';

const CHARACTER = 1;
const LIFE_TAB = 2;

/** The character: what it wears, what it has become, and its attributes, each on a tab. */
export class RoleView extends View('RoleSkin') {
  // On every tab: the frame shows the title of this one.
  override moduleId = CHARACTER;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    // The pages of other features: without them there are no tabs.
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
    this.bindRedCtrl(LIFE_RED, tabBtn.getTabBtn(LIFE_TAB)!);
  }
}

linkModel.registerHub(RoleView, 'RoleSkin');
