import { Module } from '#core/jumps/modules';
import type { TileLayout } from '#engine';
import { app, lanTxt, loopMgr, MovieClip, observer } from '#pub';
import {
  CURRENCY_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  LIFE_STAGE_CHANGED,
  STAGE_CHANGED,
} from '#core/events';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { AWAKENING_CHANGED, JOB_CHANGED, SKILL_CHANGED } from '#common/events';
import { AWAKENINGS_ARRIVED } from '#module/awaken/events';
import { JOB_SKILLS, SKILLS_POINTED } from './events.ts';
import { jobName, JOBS, jobTrait } from './jobs.ts';
import { addSkillPage } from './skillAsks.ts';
import { skillModel } from './SkillModel.ts';
import { SwitchJobNoUseView } from './SwitchJobNoUseView.ts';
import { SwitchJobView } from './SwitchJobView.ts';
import { TransPreSkillView } from './TransPreSkillView.ts';

/** After these events a skill may have another level, another red dot or another awakening skill in its place. */
const SKILL_EVENTS = [
  SKILL_CHANGED,
  AWAKENINGS_ARRIVED,
  AWAKENING_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  CURRENCY_CHANGED,
];
const POINT_DELAY_MS = 500;
/** From this height of the page on there is room for the skills of two stages of each job. */
const TWO_STAGES_HEIGHT = 1010;
/** The room for a job's skills: from below its picture to the buttons at the foot of the page. */
const SKILLS = { top: 586, aboveEdge: 96, rowHeight: 94 };
/** The buttons that choose a job stand above the skills on a tall stage, else near the lower edge. */
const CHOICE = { tallStage: 1280, y: 511, aboveEdge: 93 };
const CHOICE_CLIP = { url: 'port_btn', pos: { x: 42, y: 38 }, scale: 1.2 };
const JOB_CLIPS = {
  1: { url: 'skill_kz', pos: { x: 130, y: 108 } },
  2: { url: 'skill_js', pos: { x: 155, y: 108 } },
};

/** The skills that all players learn, and the two jobs, of which the player chooses one. */
export class PlayerBaseSkillView extends View('PlayerBaseSkillSkin') {
  override onCreate(): void {
    for (const job of JOBS) {
      this[`txtJob${job}`].text = jobName(job);
      this[`txtTrait${job}`].text = jobTrait(job);
      this[`btnTrans${job}`].data = { name: lanTxt.k_51, img: 'jn_icn_zz_png' };
    }
    this.btnSwitch.data = { name: lanTxt.k_0, img: 'jcjn_btn_qhzy_png' };
    this.btnRecycle.data = { name: lanTxt.k_91, img: 'jn_btn_khs01_png' };
  }

  override onOpen(skillId?: number): void {
    for (const job of JOBS) {
      const preview = () => ui.popup(TransPreSkillView, { params: [job] });
      this[`btnPre${job}`].clk(preview, this);
      this[`imgPre${job}`].clk(preview, this);
      this[`btnTrans${job}`].clk(() => ui.popup(SwitchJobNoUseView, { params: [job] }), this);
    }
    this.btnSwitch.clk(() => ui.popup(SwitchJobView), this);
    this.btnRecycle.clk(() => openNamed('SkillRecycleView'), this);
    for (const event of SKILL_EVENTS) observer.on(event, this.showSkills, this);
    for (const event of [JOB_CHANGED, JOB_SKILLS, LIFE_STAGE_CHANGED, STAGE_CHANGED])
      observer.on(event, this.showAll, this);
    this.showAll();
    this.select(skillId);
  }

  private showAll(): void {
    this.showSkills();
    this.showJobs();
  }

  private showSkills(): void {
    const stages = this.height >= TWO_STAGES_HEIGHT ? 2 : 1;
    const room = this.height - SKILLS.top - SKILLS.aboveEdge - stages * SKILLS.rowHeight;
    const gap = Math.floor(room / (stages + 1));
    this.baseSkillList.setDataArr(skillModel.baseSkillList);
    for (const job of JOBS) {
      const list = this[`coreList${job}`];
      const shown = skillModel.getTransSkillList(job).slice(0, stages);
      list.setDataArr(shown.flatMap(({ skills }) => skills));
      list.y = SKILLS.top + gap;
      (list.layout as TileLayout).verticalGap = gap;
    }
  }

  private showJobs(): void {
    const { transId } = skillModel;
    const canChoose = !transId && skillModel.getTransLvlEnough();
    const isTall = app.stageHeight >= CHOICE.tallStage;
    this.currentState = isTall ? 'tall' : 'short';
    for (const job of JOBS) {
      const button = this[`btnTrans${job}`];
      button.visible = canChoose;
      button.y = isTall ? CHOICE.y : this.height - CHOICE.aboveEdge;
      this[`img${job}`].visible = job === transId;
      MovieClip.addDisplayMc(button.btn, CHOICE_CLIP, canChoose);
      MovieClip.addDisplayMc(this[`zs${job}Grp`], JOB_CLIPS[job], job === transId);
    }
    this.btnSwitch.visible = this.btnRecycle.visible = transId > 0;
  }

  /** Selects the wanted skill; without one, a skill that the player can raise. */
  private select(wanted = 0): void {
    const skill =
      skillModel.getSkillById(Number(wanted)) ?? skillModel.getSkillById(skillModel.getCanLvlSkill());
    const lacksJob = !!skill?.transType && !skillModel.transId;
    const pointed = lacksJob ? skillModel.getCanLvlTransSkills() : skill ? [skill.id] : [];
    skillModel.setSelectId(skill && !lacksJob ? skill.id : -1);
    if (pointed.length) loopMgr.once(() => observer.post(SKILLS_POINTED, pointed), this, POINT_DELAY_MS);
  }
}

addSkillPage(Module.skill, PlayerBaseSkillView);
