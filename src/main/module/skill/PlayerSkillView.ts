/*
 * Hosts the skill pages behind a tab bar, or a hint with a link while the hero has no job. onOpen
 * first sets up events, job checks and red dots, then visibility, and last hands the page classes
 * to the tab bar. JOB_CHANGED swaps the tab bar and the hint, and CONDITIONS_CHANGED decides again
 * which optional tabs show.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { lanTxt, markup, observer } from '#pub';
import { JOB_CHANGED } from '#common/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillPages } from './skillAsks.ts';
import { skillModel, SkillRed } from './SkillModel.ts';
import { SwitchJobNoUseView } from './SwitchJobNoUseView.ts';

const TAB_GAP = 20;
const DOT = { right: 2, top: 17 };
/**
 * The position here is the tab's tag, by which checks, red dots, visibility and pages are matched,
 * so the order must agree with the tabs in the skin.
 */
const TABS = [
  { moduleId: Module.skill, red: SkillRed.base, always: true },
  { moduleId: Module.jobSkills, red: SkillRed.job, always: true },
  { moduleId: Module.awakenSkills, red: SkillRed.awakening, always: false },
  { moduleId: Module.growthSkills, red: SkillRed.growth, always: false },
];

/** The hero's skills: those that everybody learns, and the other kinds once he has a job. */
export class PlayerSkillView extends View('PlayerSkillSkin') {
  override onOpen(...params: unknown[]): void {
    const { tabBtn, txtZsInfo, stackView, showOpt } = this;
    txtZsInfo.textFlow = markup(lanTxt.k_1166);
    txtZsInfo.on(Ev.LINK, this.toJobs, this);
    observer.on(JOB_CHANGED, this.showJob, this);
    observer.on(CONDITIONS_CHANGED, this.showTabs, this);
    TABS.forEach(({ red }, tag) => {
      // Tag 0 holds the base skills, which need no job, so it gets no check.
      if (tag) tabBtn.setCheckFun(tag, hasJob);
      this.bindRedCtrl(red, { ctrl: tabBtn.getTabBtn(tag)!, pos: DOT });
    });
    this.showJob();
    this.showTabs();
    const pages = TABS.map(({ moduleId }) => skillPages.get(moduleId));
    tabBtn.init(pages, stackView, showOpt.tab, params, showOpt.childTab, TAB_GAP, true);
  }

  private showJob(): void {
    this.tabGrp.visible = skillModel.transId > 0;
    this.warnGrp.visible = !this.tabGrp.visible;
  }
  private showTabs(): void {
    TABS.forEach(({ moduleId, always }, tag) => {
      // A tab that isn't permanent needs both a registered page and an open module.
      const isOpen = skillPages.has(moduleId) && ModuleOpenUtil.checkModuleOpenById(moduleId);
      this.tabBtn.getTabBtn(tag)!.visible = always || isOpen;
    });
    this.tabBtn.resetPositionByVisible();
  }

  /** Leads to the choice of a job, or to the life tree while the player may not choose one yet. */
  private toJobs(): void {
    if (skillModel.transId) return;
    // Opens the popup on job 1, since the link names no job; the buttons in PlayerBaseSkillView
    // pass their own.
    if (skillModel.getTransLvlEnough()) ui.popup(SwitchJobNoUseView, { params: [1] });
    else linkModel.doLinkTo(Module.lifeTree);
  }
}

/**
 * Shows a message whenever the job is missing, so it suits a tap on a tab; for a silent test read
 * transId, as showJob does.
 */
function hasJob(): boolean {
  if (!skillModel.transId) ui.showMsg(lanTxt.k_433);
  return skillModel.transId > 0;
}

linkModel.register(Module.skill, { openView: PlayerSkillView });
