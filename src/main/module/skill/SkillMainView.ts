import { linkModel } from '#core/jumps/LinkModel';
import { Module } from '#core/jumps/modules';
import { View } from '#core/views/View';

/** The space below the page: with the tab bar, and without it. */
const [TABS, EDGE] = [115, 12];

/** The hub behind the skill button. It has a tab for each of its modules that this build has. */
export class SkillMainView extends View('SkillMainSkin') {
  // All tabs have the title of this module.
  override moduleId = Module.skill;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, bottomBg, showOpt } = this;
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    const hasTabs = tabBtn.items.filter(({ visible }) => visible).length > 1;
    // With a single page there is no tab bar, and the page takes its room.
    tabBtn.visible = bottomBg.visible = hasTabs;
    stackView.bottom = hasTabs ? TABS : EDGE;
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
  }
}

linkModel.registerHub(SkillMainView, 'SkillMainSkin');
