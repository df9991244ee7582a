/*
 * Lists the skills of the chosen job, grouped by job stage, and opens the popup with the stage
 * bonuses. onOpen draws what skillModel already holds and then sends c_1728; levels that reach the
 * model through n_1729 come back as JOB_SKILLS and redraw the list. A change of job redraws the
 * header as well, while the other events touch only the list.
 */
import { Module } from '#core/jumps/modules';
import { app, lanTxt, loopMgr, netSender, observer } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { UIEffectUtil } from '#core/effect/UIEffectUtil';
import { CURRENCY_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { JOB_CHANGED, SKILL_CHANGED } from '#common/events';
import { JOB_SKILLS } from './events.ts';
import { PassiveAddProView } from './PassiveAddProView.ts';
import { addSkillPage } from './skillAsks.ts';
import { skillModel } from './SkillModel.ts';
import { type HeroSkill, SkillKind } from './tables.ts';

const JOB_CLIPS = ['skill_titlekzbd', 'skill_titlejs'] as const;
const BONUS = { width: 540, height: 372 };

/** The skills of the hero's job, by job stages. */
export class PlayerPassiveSkillView extends View('PlayerPassiveSkillSkin') {
  override onCreate(): void {
    this.btnAddPro.data = { name: lanTxt.k_52, img: 'jcjn_btn_zzjc_png' };
  }

  override onOpen(): void {
    ItemFlyTo.setPassiveDisplay(this.btnAddPro);
    this.btnAddPro.clk(this.openBonus, this);
    for (const event of [ITEMS_CHANGED, LEVEL_CHANGED, CURRENCY_CHANGED, JOB_SKILLS, LIFE_STAGE_CHANGED])
      observer.on(event, this.showStages, this);
    observer.on(SKILL_CHANGED, this.skillChanged, this);
    observer.on(JOB_CHANGED, this.showJob, this);
    this.showJob();
    netSender.c_1728();
    // Waits a frame so that the list can lay out the rows that showJob has just set, before it
    // scrolls and fades them.
    loopMgr.doNextFrame(this.enter, this);
  }
  override destroy(): void {
    ItemFlyTo.setPassiveDisplay(null);
  }

  private showJob(): void {
    this.header.showJob(JOB_CLIPS);
    this.showStages();
  }
  private showStages(): void {
    // Without a job transId is 0, for which the model has no stages, so the list is empty.
    this.transList.setDataArr(skillModel.getTransSkillList(skillModel.transId));
  }
  private skillChanged({ skillType }: HeroSkill): void {
    if (skillType !== SkillKind.base) this.showStages();
  }

  /** Scrolls to the first stage with a skill that can be raised, and lets the rows rise in. */
  private enter(): void {
    const stages = skillModel.getTransSkillList(skillModel.transId);
    const first = stages.findIndex(({ skills }) => skillModel.rising(skills).length > 0);
    // findIndex gives -1 when no skill can be raised, and the list then starts at the top.
    this.transList.scrollToIndex(Math.max(0, first), 0, true);
    UIEffectUtil.playListFade(this.transList);
  }

  private openBonus(): void {
    // Centres a popup of the BONUS size: a stage of 720 by 1280 gives x = (720 - 540) / 2 = 90 and
    // y = (1280 - 372) / 2 = 454.
    const layoutOffset = { x: (app.stageWidth - BONUS.width) / 2, y: (app.stageHeight - BONUS.height) / 2 };
    ui.popup(PassiveAddProView, { layoutOffset });
  }
}

addSkillPage(Module.jobSkills, PlayerPassiveSkillView);
