/*
 * Fills a popup with the emblem, motto and first skills of the job in skillModel, plays its
 * entrance and closes on a tap. transId must be set before it opens, as n_1711 does.
 */
import { View } from '#core/views/View';
import { SuccessEntrance } from '#common/frame/SuccessEntrance';
import { jobPictures } from './jobs.ts';
import { skillModel } from './SkillModel.ts';

/** Celebrates the hero's first job and shows its first skills. */
export class SkillTransAniView extends View('SkillTransAniSkin') {
  private readonly entrance = new SuccessEntrance(this);

  override onOpen(): void {
    const { transId: job } = skillModel;
    const { emblem, motto } = jobPictures(job);
    this.clk(() => this.close(), this);
    this.imgType.source = emblem;
    this.imgTxt.source = motto;
    // Stages are sorted upwards, so the first is the lowest.
    this.skillList.setDataArr(skillModel.getTransSkillList(job)[0]?.skills);
    this.entrance.play();
  }
  override destroy(): void {
    this.entrance.end();
  }
}
