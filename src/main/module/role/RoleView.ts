import { lanTxt, loopMgr } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { Module } from '#core/jumps/modules';
import { userModel } from '#core/player/UserModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';

const ADVANCE_TAB = 2;
const FIRST_JOB = 1;

/** The hub of the hero: equipment, nobility, job stages and attributes, each on a tab. */
export class RoleView extends View('RoleSkin') {
  // All tabs have the title of this module.
  override moduleId = Module.role;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    // A tab whose page is not part of this build is hidden.
    for (const tab of tabBtn.items) tab.visible = !!linkModel.getPageClass(tab.moduleId);
    tabBtn.init(null, stackView, showOpt.tab, params, showOpt.childTab, 0, true);
    tabBtn.on(TAB_CHANGED, this.checkJob, this);
    // A jump may open this tab directly. The view can't close while the frame is still opening it.
    if (tabBtn.selectIndex === ADVANCE_TAB) loopMgr.doNextFrame(this.checkJob, this);
  }

  /** From job stage 1 on the player needs a job to advance: without one, he is sent to choose it. */
  private checkJob(): void {
    if (this.tabBtn.selectIndex !== ADVANCE_TAB || skillModel.transId > 0 || userModel.reinStage <= 0) return;
    ui.showMsg(lanTxt.k_433);
    openNamed('SwitchJobNoUseView', { params: [FIRST_JOB] });
    if (this.stage) this.close();
  }
}

linkModel.registerHub(RoleView, 'RoleSkin');
