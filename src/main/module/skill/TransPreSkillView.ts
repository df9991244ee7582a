/*
 * Fills the preview of one job, which is job 1 unless the opener passes another. Pictures and
 * texts come from the job's constants, the list of skills from the skill model.
 */
import { View } from '#core/views/View';
import { jobName, jobPictures, jobTrait } from './jobs.ts';
import { skillModel } from './SkillModel.ts';

/** The preview of a job: all skills that it gives. */
export class TransPreSkillView extends View('TransPreSkillSkin') {
  override onOpen(job = 1): void {
    const { emblem, traitGround } = jobPictures(job);
    this.imgType.source = emblem;
    this.gudType.source = traitGround;
    this.txtJob.text = jobName(job);
    this.txtType.text = jobTrait(job);
    this.transList.setDataArr(skillModel.getTransSkillList(job), 0);
  }
}
