import { Ev } from '#engine';
import { HtmlUtil, lanTxt, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PlayerBaseSkillView } from './PlayerBaseSkillView.ts';
import { PlayerPassiveSkillView } from './PlayerPassiveSkillView.ts';
import { JOB_CHANGED, JOB_MODULE, skillModel } from './SkillModel.ts';

const SKILL_MODULE = 11;
const STAGE_MODULE = 7;
const PASSIVE = 1;
const Red = { base: 277, job: 276 } as const;

/** The hero's skills: those that everybody learns, and those of his job once he has one. */
export class PlayerSkillView extends View('PlayerSkillSkin') {
  override onOpen(...params: unknown[]): void {
    const { tabBtn, txtZsInfo, stackView, showOpt } = this;
    txtZsInfo.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_1166);
    txtZsInfo.on(Ev.LINK, this.toJobs, this);
    observer.on(JOB_CHANGED, this.showJob, this);
    tabBtn.setCheckFun(PASSIVE, hasJob);
    tabBtn.init([PlayerBaseSkillView, PlayerPassiveSkillView], stackView, showOpt.tab, params);
    const pos = { right: 2, top: 8 };
    this.bindRedCtrl(Red.base, { ctrl: tabBtn.getTabBtn(0)!, pos });
    this.bindRedCtrl(Red.job, { ctrl: tabBtn.getTabBtn(PASSIVE)!, pos });
    this.showJob();
  }
  private showJob(): void {
    this.tabGrp.visible = skillModel.transId > 0;
    this.warnGrp.visible = !this.tabGrp.visible;
  }

  /** Where the player gets on towards a job; else he is told what it takes. */
  private toJobs(): void {
    if (!skillModel.getTransLvlEnough() && linkModel.getEntry(STAGE_MODULE)) linkModel.doLinkTo(STAGE_MODULE);
    else if (ModuleOpenUtil.checkModuleOpenById(JOB_MODULE, true)) ui.showMsg(lanTxt.k_433);
  }
}

function hasJob(): boolean {
  if (!skillModel.transId) ui.showMsg(lanTxt.k_433);
  return skillModel.transId > 0;
}

linkModel.register(SKILL_MODULE, { openView: PlayerSkillView });
linkModel.register(JOB_MODULE, { openView: 'SkillMainView', childLink: PASSIVE });
