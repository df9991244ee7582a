import { lanTxt, loopMgr } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';

const CHARACTER = 1;
const ADVANCE_TAB = 2;
const FIRST_JOB = 1;

/** The character: what it wears, what it has become, and its attributes, each on a tab. */
export class RoleView extends View('RoleSkin') {
  // On every tab: the frame shows the title of this one.
  override moduleId = CHARACTER;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    // The pages of other features: without them there are no tabs.
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
    tabBtn.on(TAB_CHANGED, this.checkJob, this);
    // A jump may lead straight to that tab; the view can't close while the frame is still opening it.
    if (tabBtn.selectIndex === ADVANCE_TAB) loopMgr.doNextFrame(this.checkJob, this);
  }

  /** From the first stage on, advancing takes a job. */
  private checkJob(): void {
    if (this.tabBtn.selectIndex !== ADVANCE_TAB || skillModel.transId > 0 || userModel.reinStage <= 0) return;
    ui.showMsg(lanTxt.k_433);
    openNamed('SwitchJobNoUseView', { params: [FIRST_JOB] });
    if (this.stage) this.close();
  }
}

linkModel.registerHub(RoleView, 'RoleSkin');
