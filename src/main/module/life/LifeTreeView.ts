/*
 * Paints the hero's job stage from `lifeTreeModel.lifeCfg` and turns taps into requests or popups.
 * Opening the page and five events lead to the same full repaint, which deals in turn with the
 * special skill, the unlocks and the advance to the next stage. A tap on the advance only sends a
 * request, so the page keeps its old state until an event reports the new one. Importing the
 * module also registers the view as the target of `Module.lifeTree`.
 */
import { Module } from '#core/jumps/modules';
import type { HorizontalLayout } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, markup, observer, purchase } from '#pub';
import { LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { JOB_CHANGED, SKILL_CHANGED } from '#common/events';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { LIFE_CHANGED } from './events.ts';
import { LifeSkillLevelUpView } from './LifeSkillLevelUpView.ts';
import { type LifeCfg, lifeTreeModel } from './LifeTreeModel.ts';
import { jobShare, ownProps, showSpecialSkill, specialSkill, stageCombat } from './stageFacts.ts';
import type { AdvancedRow } from './tables.ts';

/** The `y` of the list of skills, and how much higher it stands for `topStage`. */
const SKILLS = { y: 66, raised: 30 };
/** From this height of the page on there is room for a larger hero. */
const TALL_PAGE = 1220;
/** The gap between the requirements when there are just two. */
const PAIR_GAP = 130;
const NOTE = '#ff0c0c';

/** The row whose special skill is shown: that of the present stage, or of the next one before the first skill. */
const specialRow = ({ curCfg, nxtCfg }: LifeCfg): AdvancedRow | undefined =>
  curCfg?.addSkill && (curCfg.addSkill.length ? curCfg : nxtCfg);

/** The hero's job stage: its attributes and special skill, and what the next stage gives and needs. */
export class LifeTreeView extends View('LifeTreeSkin') {
  override onCreate(): void {
    this.lblLink.textFlow = markup(lanTxt.k_2491);
  }

  override onOpen(): void {
    this.currentState = this.height >= TALL_PAGE ? 'tall' : 'short';
    this.btnUp.clk(this.btnUpClick, this);
    this.lblLink.clk(this.clickTip, this);
    this.grpZhiYe.clk(this.zhiyeSkillClick, this);
    for (const event of [LIFE_STAGE_CHANGED, LIFE_CHANGED, LEVEL_CHANGED, SKILL_CHANGED, JOB_CHANGED])
      observer.on(event, this.updatePanel, this);
    // The events report only changes, so the first painting has to be started here.
    this.updatePanel();
  }

  private updatePanel(): void {
    const { lifeCfg } = lifeTreeModel;
    this.imgRoleBg.source = `zs_bg_js_${userModel.sex}_png`;
    this.combatView.setCombat(stageCombat(lifeCfg.curCfg));
    this.fntCombat.text = lifeCfg.reinStage;
    this.listProp.setDataArr(PropUtil.getPropVos(ownProps(lifeCfg)));
    this.showSpecial(lifeCfg);
    this.showUnlocks(lifeCfg);
    this.showAdvance(lifeCfg);
  }

  private showSpecial(lifeCfg: LifeCfg): void {
    const skill = specialSkill(specialRow(lifeCfg));
    this.grpZhiYe.visible = !!skill;
    if (!skill) return;
    const isActive = lifeCfg.reinStage > 0;
    // `attribute` has the form `key:amount`, so `ATT:50` would give `ATT` and `50`. Without an
    // attribute both parts are empty strings.
    const [key = '', amount = ''] = (skill.attribute ?? '').split(':');
    const effect = markup(config.propertytype.getCfgByProp('key', key)?.desc);
    const gain = coloured(fill(lanTxt.k_886, amount), ColorUtil.ORANGE_S);
    const note = isActive ? '' : coloured(fill('[{0}{1}]', fill(lanTxt.k_82, 1), lanTxt.k_2501), NOTE);
    this.imgAsIcon.source = `${skill.icon}_png`;
    this.txtAsName.text = skill.name;
    this.txtAsLevel.textFlow = isActive ? fill(lanTxt.k_81, skill.skillLevel) : markup(lanTxt.k_58);
    this.txtAsLevel.textColor = isActive ? ColorUtil.GREEN : ColorUtil.RED;
    this.txtAsDes.textFlow = fill('{0}{1}{2}', effect, gain, note);
    this.grpAct.visible = isActive;
    this.grpNoAct.visible = !isActive;
  }

  private showUnlocks({ reinStage, curCfg, max, unlock }: LifeCfg): void {
    this.grpLimit.visible = !max && unlock.length > 0;
    this.lblTitle1.source = reinStage > 0 ? 'zs_txt_zsjn1_png' : 'zs_txt_jszy_png';
    this.lblTitle2.source = reinStage > 0 ? 'zs_txt_zsgn1_png' : 'zs_txt_zsgn_png';
    // In a row for both jobs, the 1 leaves a lone skill to job 1: half of one rounds down to 0 and
    // is raised to 1, so the other job gets an empty list.
    this.skillList.setDataArr(curCfg ? jobShare(curCfg, 1) : []);
    // The list stands at 66, or at 36 for a stage in `topStage`.
    this.skillList.y = SKILLS.y - (lifeTreeModel.topStage.includes(reinStage) ? SKILLS.raised : 0);
    this.listWay.setDataArr(unlock);
  }

  private showAdvance({ reinStage, curCfg, nxtCfg, max }: LifeCfg): void {
    const { isAllReach } = lifeTreeModel;
    const tasks = lifeTreeModel.lifeTask();
    const isPair = tasks.length === 2;
    this.listTask.setDataArr(tasks);
    (this.listTask.layout as HorizontalLayout).gap = isPair ? PAIR_GAP : 0;
    this.imgLine.visible = isPair;
    this.grp_max.visible = max;
    this.grpTask.visible = !max && !isAllReach;
    // Below the last stage, `isAllReach` decides between the button and `grpTask`, so just one of
    // them shows. At the last stage both are hidden.
    this.btnUp.visible = this.btnUp.showEffect = !max && isAllReach;
    this.lblLink.visible = this.grpUpLevel.visible = !max;
    // `stageCombat` counts a missing row as 0, so the difference stays a number when either row is
    // absent.
    this.upStage.text = stageCombat(nxtCfg) - stageCombat(curCfg);
    this.nxtStage.text = reinStage + 1;
  }

  /**
   * Checks the model anew at the tap, in the order points, condition, level, and names only the
   * first thing that is lacking. With the points and the condition met, a hero at level 71 who
   * needs 95 gets the message with 95.
   */
  private btnUpClick(): void {
    const { reinPoint, needPoint, lowLevel } = lifeTreeModel;
    const row = lifeTreeModel.lifeCfg.curCfg;
    if (reinPoint < needPoint) ui.showMsg(lanTxt.k_307);
    else if (row?.condition && !lifeTreeModel.checkIsMaxLimt(row.id)) ui.showMsg(lanTxt.k_1567);
    else if (userModel.level < lowLevel) ui.showMsg(lanTxt.k_404, [lowLevel]);
    else purchase(5302).c_5305();
  }
  private clickTip(): void {
    ui.popup(LifeSkillLevelUpView);
  }
  /**
   * Takes the same row as `showSpecial`, so the popup explains the skill that the page shows.
   */
  private zhiyeSkillClick(): void {
    showSpecialSkill(specialRow(lifeTreeModel.lifeCfg), SkillFamily.lifeJob);
  }
}

linkModel.register(Module.lifeTree, { openView: LifeTreeView });
