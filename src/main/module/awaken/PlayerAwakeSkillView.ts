import { Module } from '#core/jumps/modules';
import { loopMgr, observer } from '#pub';
import { AWAKENING_CHANGED, JOB_CHANGED } from '#common/events';
import { UIEffectUtil } from '#core/effect/UIEffectUtil';
import { CURRENCY_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { addSkillPage } from '#module/skill/skillAsks';
import { skillModel } from '#module/skill/SkillModel';
import { type AwakeSkill, awakeSkillModel } from './AwakeSkillModel.ts';
import { AWAKENINGS_ARRIVED } from './events.ts';

const JOB_CLIPS = ['skill_titlekz', 'skill_titlejsjx'] as const;

/** The awakening skills of the hero's job: a tree for each job stage that he has reached, and for the next one. */
export class PlayerAwakeSkillView extends View('PlayerAwakeSkillSkin') {
  private stages: readonly number[] = [];
  private hasEntered = false;

  override onOpen(): void {
    for (const event of [
      AWAKENINGS_ARRIVED,
      LEVEL_CHANGED,
      LIFE_STAGE_CHANGED,
      ITEMS_CHANGED,
      CURRENCY_CHANGED,
    ])
      observer.on(event, this.showStages, this);
    observer.on(AWAKENING_CHANGED, this.skillChanged, this);
    observer.on(JOB_CHANGED, this.showJob, this);
    this.showJob();
    loopMgr.doNextFrame(this.enter, this);
  }

  private showJob(): void {
    this.header.showJob(JOB_CLIPS);
    this.showStages();
  }
  private showStages(): void {
    this.stages = awakeSkillModel.zsLvlList.filter((stage) => stage <= userModel.reinStage + 1);
    this.awkList.setDataArr(this.stages);
  }
  private skillChanged({ zsLvl }: AwakeSkill): void {
    const at = this.stages.indexOf(zsLvl);
    if (at >= 0) this.awkList.fillRow(this.awkList.rowAt(at)!, at);
  }

  /**
   * Lets the rows rise in. Only the first time it scrolls to a skill that can be raised; later the player's place is
   * kept.
   */
  private enter(): void {
    if (!this.hasEntered) this.showFirst();
    this.hasEntered = true;
    UIEffectUtil.playListFade(this.awkList);
  }
  private showFirst(): void {
    const canRise = (skill?: AwakeSkill) => !!skill && awakeSkillModel.checkCanLvlRed(skill.id, skill.level);
    const first = this.stages.findIndex((stage) =>
      awakeSkillModel.getZsTransSKills(stage, skillModel.transId).some(canRise),
    );
    this.awkList.scrollToIndex(Math.max(0, first), 0, true);
  }
}

addSkillPage(Module.awakenSkills, PlayerAwakeSkillView);
