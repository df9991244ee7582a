import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

const SKILLS = 11;
/** Below the pages, with the tabs and without. */
const [TABS, EDGE] = [115, 12];

/** The hub behind the skill button. It has a tab for each of its modules that this build has. */
export class SkillMainView extends View('SkillMainSkin') {
  // On every tab: the frame shows the title of this one.
  override moduleId = SKILLS;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, bottomBg, showOpt } = this;
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    const hasTabs = tabBtn.items.filter(({ visible }) => visible).length > 1;
    // A page that is alone has the room of the bar, too.
    tabBtn.visible = bottomBg.visible = hasTabs;
    stackView.bottom = hasTabs ? TABS : EDGE;
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
  }
}

linkModel.registerHub(SkillMainView, 'SkillMainSkin');
