/*
 * Draws one requirement of the next job stage from data that `lifeTreeModel` has prepared, with
 * its progress and a button. Drawing and tapping both depend on the type of the requirement, which
 * decides whether the button stays and where it leads.
 */
import { Module } from '#core/jumps/modules';
import { markup } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { LifeLevelView } from './LifeLevelView.ts';
import { lifeTreeModel, LifeTreeType, type Requirement } from './LifeTreeModel.ts';
import { visitMentor } from './mentor.ts';
import { progressShare, progressText } from './stageFacts.ts';

const BAR_WIDTH = 176;

/** A requirement of the next job stage, with the button that leads to where the player can meet it. */
export class LifeTaskRender extends Row('LifeTaskRenderSkin')<Requirement> {
  override onToStage(): void {
    this.btnGo.clk(this.btnclick, this);
  }

  protected override dataChanged(): void {
    const { type, msg, isReach, priImg, btnTxt, cur, need, totalNum, isEnd } = this.data;
    const { btnGo, imgHas } = this;
    this.lblMsg.textFlow = markup(msg);
    this.imgPre.source = priImg;
    // Only a met condition swaps the button for the mark; level and points keep theirs even when
    // reached.
    imgHas.visible = type === LifeTreeType.condition && isReach;
    btnGo.visible = !imgHas.visible;
    btnGo.label = btnTxt;
    btnGo.showEffect = type === LifeTreeType.cost && lifeTreeModel.checkLevlByReinStage();
    this.imgBar.width = BAR_WIDTH * progressShare(cur, need);
    this.lblCount.textFlow = progressText(cur, need);
    // A line separates the rows when there are three requirements, and the last row has none.
    this.imgLine.visible = totalNum > 2 && !isEnd;
  }

  private btnclick(): void {
    const { type, isReach, menuId } = this.data;
    // The task belongs to the whole stage, so the types for level and points are tested before it;
    // otherwise their buttons would lead to the mentor too.
    const task = lifeTreeModel.lifeCfg.curCfg?.task;
    if (type === LifeTreeType.lowLevel) linkModel.doLinkTo(Module.stage);
    else if (type === LifeTreeType.cost) ui.popup(LifeLevelView);
    else if (!isReach && task) visitMentor(task);
    else if (!isReach && menuId) linkModel.doLinkTo(menuId);
  }
}
