/*
 * Lets the player pick between the two jobs, marks the picked one and shows its trait, and
 * requests exactly that job on confirmation. The request itself doesn't close the view; the answer
 * does, through JOB_CHANGED.
 */
import { observer, purchase } from '#pub';
import { JOB_CHANGED } from '#common/events';
import { View } from '#core/views/View';
import { jobName, JOBS, jobTrait } from './jobs.ts';
import { skillModel } from './SkillModel.ts';

/** The first choice of a job, which is free. */
export class SwitchJobNoUseView extends View('SwitchJobNoUseSkin') {
  private job = 1;

  override onOpen(job = 1): void {
    for (const one of JOBS) {
      this[`imgJob${one}`].clk(() => this.select(one), this);
      this[`txtJob${one}`].text = jobName(one);
    }
    this.btncal.clk(() => this.close(), this);
    this.btnCommon.clk(() => purchase(1711).c_1710(this.job), this);
    // A state that still carries job 0 posts no end to the choice: without a job in `transId` the
    // view stays open.
    observer.on(JOB_CHANGED, () => skillModel.transId && this.close(), this);
    this.select(job);
  }

  private select(job: number): void {
    const picture = job === 1 ? this.imgJob1 : this.imgJob2;
    this.job = job;
    this.imgSelect.x = picture.x + (picture.width - this.imgSelect.width) / 2;
    this.txtTrait.text = jobTrait(job);
  }
}
