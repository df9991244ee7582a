/*
 * Puts a button into the main screen's column that links to the growth road and shows the present
 * level with its count of finished goals. Loading the file adds the entry, and its `shows` test
 * decides whether the button appears. Once open, the view redraws itself on both growth events.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { GROW_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { addColumnEntry } from '#core/mainScreen/columnEntries';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { GROW_GOALS_CHANGED, GUIDE_RED } from '../events.ts';
import { experModel } from '../ExperModel.ts';

/** The way to the growth road in the main screen's right column, during a server's first week. */
export class NewExperienceBtnView extends View('NewExperienceBtnSkin') {
  override moduleId = Module.growthGoals;

  override onOpen(): void {
    this.clk(() => linkModel.doLinkTo(Module.growthGoals), this);
    this.bindRedCtrl(GUIDE_RED.growth, { ctrl: this.imgBtn, addToParent: true, pos: { x: 78, y: 24 } });
    for (const event of [GROW_CHANGED, GROW_GOALS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const level = experModel.trialLvL;
    const [done, total] = experModel.countOf(level);
    this.lblName.text = config.growUpReward.get(level)?.txt ?? '';
    // The counts give way to a fixed text when no goal is left: 3 of 5 writes both numbers, 5 of 5
    // writes none.
    this.lblNum.textFlow = done >= total ? fill(lanTxt.k_2526) : fill(lanTxt.k_2527, done, total);
    this.lbllvl.textFlow = fill(lanTxt.k_2530, level);
  }
}

addColumnEntry({
  name: '_experView',
  view: NewExperienceBtnView,
  shows: () =>
    ModuleOpenUtil.checkModuleOpenById(Module.growthGoals) &&
    svrTmModel.getPassDay() < experModel.showBtnExpDay &&
    experModel.checKIsShow(),
});
