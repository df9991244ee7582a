import { lanTxt, loopMgr, netSender, observer, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { common, config } from '#core/tables/config';
import { CONDITIONS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { jobName, jobTrait } from './jobTexts.ts';
import { SKILLS_POINTED } from './SkillItemGrid1Render.ts';
import { JOB_CHANGED, JOB_SKILLS, JOBS, skillModel } from './SkillModel.ts';

/** Global constant: what another job costs. */
const SWITCH_COST = 4200;
const POINT_DELAY = 500;

/** What everybody learns, and the two jobs, of which the player chooses one. */
export class PlayerBaseSkillView extends View('PlayerBaseSkillSkin') {
  override onOpen(skillId?: number): void {
    this.top = this.bottom = 0;
    for (const event of [JOB_CHANGED, JOB_SKILLS]) observer.on(event, this.showSkills, this);
    observer.on(CONDITIONS_CHANGED, this.showJobs, this);
    for (const job of JOBS) {
      this[`txtJob${job}`].text = jobName(job);
      this[`txtTrait${job}`].text = jobTrait(job);
      this[`btnTrans${job}`].clk(() => this.choose(job), this);
    }
    this.select(skillId);
    this.showSkills();
  }

  /** Marks the skill that the player was sent to, else one that he can raise. */
  private select(wanted = 0): void {
    const id = skillModel.getSkillById(wanted)?.id ?? skillModel.getCanLvlSkill();
    skillModel.setSelectId(id || -1);
    if (id) loopMgr.once(() => observer.post(SKILLS_POINTED, [id]), this, POINT_DELAY);
  }

  private showSkills(): void {
    this.baseSkillList.setDataArr(skillModel.baseSkillList);
    for (const job of JOBS) this[`coreList${job}`].setDataArr(skillModel.skillsOfJob(job));
    this.showJobs();
  }
  private showJobs(): void {
    const { transId } = skillModel;
    const canChoose = transId > 0 || skillModel.getTransLvlEnough();
    for (const job of JOBS) {
      const button = this[`btnTrans${job}`];
      this[`img${job}`].visible = job === transId;
      button.visible = canChoose && job !== transId;
      button.label = transId ? lanTxt.k_0 : lanTxt.k_51;
      button.showEffect = !transId;
    }
  }

  /** The first job is free; the other one has its price. */
  private async choose(job: number): Promise<void> {
    const cost = skillModel.transId ? common(SWITCH_COST) : '';
    const { key = 0, value = 0 } = firstCost(cost) ?? {};
    const question = cost
      ? StringUtil.substitute(lanTxt.k_1171, value, config.item?.get(key)?.name, jobName(job))
      : StringUtil.substitute(lanTxt.k_1170, jobName(job));
    if (!(await ui.ask(question))) return;
    if (!cost || ComUtil.checkItemIsEnough(cost)) netSender.c_1710(job);
  }
}
