/*
 * Shows the sprint's progress and lets the player claim its reward or go on to the stages. The
 * view keeps no sprint data: each redraw reads `sprintActModel`, and `SPRINT_CHANGED` or
 * `SPRINT_REDRAW` triggers it. A claim thus comes back through the model, and the view notices it
 * by comparing `isClaimed` with the value of the previous draw.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer, request } from '#pub';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { common, commonNum, type Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SPRINT_CHANGED, SPRINT_REDRAW } from '../events.ts';
import { sprintActModel, SprintGoal } from './SprintActivityModel.ts';

/**
 * `rewardType` is the key of the constant that holds the reward. Before the sprint's data has
 * arrived the list is empty, and its first entry `undefined`.
 */
const rewards = (): Pair[] => (sprintActModel.vo ? costs(common(sprintActModel.vo.rewardType)) : []);
function goalLine(text: string, constant: number, progress: number) {
  // Progress is capped at the goal: with a goal of 10 and a progress of 14 the line gets 10, 10
  // and 10.
  const goal = commonNum(constant);
  return fill(text, goal, Math.min(goal, progress), goal);
}

/** The sprint's two goals, its time and its reward. */
export class SprintActView extends View('SprintActSkin') {
  private wasClaimed = false;

  override onOpen(): void {
    // Must be set before the first draw, or a reward claimed earlier would pop up again on
    // opening.
    this.wasClaimed = sprintActModel.isClaimed;
    this.btnGo.clk(this.go, this);
    this.btnRwd.clk(() => linkModel.linkItemTips(gridModel.getGridVo(rewards()[0])), this);
    observer.on(SPRINT_REDRAW, this.updateView, this);
    observer.on(SPRINT_CHANGED, this.updateView, this, true);
  }

  private go(): void {
    // One button has two uses: it claims once a goal is met, and otherwise leads to the stages.
    // The view stays open if that jump doesn't succeed.
    if (sprintActModel.isMet) request(11621).c_11622();
    else if (linkModel.doLinkTo(Module.stage)) this.close();
  }

  private updateView(): void {
    const { vo, isMet, isClaimed } = sprintActModel;
    if (!vo) return;
    // `value2` counts stages and `value` counts days; `isMet` in the model pairs them the same
    // way.
    this.txtPort.textFlow = goalLine(lanTxt.k_2518, SprintGoal.stages, vo.value2);
    this.txtDay.textFlow = goalLine(lanTxt.k_2519, SprintGoal.days, vo.value);
    this.btnGo.visible = this.btnBg.visible = !isClaimed;
    this.imgHas.visible = isClaimed;
    this.img_godBg.source = `cchl_bg_${vo.rewardType}_png`;
    this.btnRwd.setData(rewards()[0]);
    this.btnBg.source = isMet ? 'cchl_txt_lq_png' : 'cchl_txt_qwcg _png';
    this.btnGo.showEffect = isMet;
    // True just for the draw in which the claim first shows. Later redraws find `wasClaimed` set,
    // so the reward pops up once.
    if (isClaimed && !this.wasClaimed) {
      const layoutOffset = { horizontalCenter: 0, top: 180 };
      ui.popup(AlertRwdGetView, { params: [rewards()], hideCloseImg: true, layoutOffset });
    }
    this.wasClaimed = isClaimed;
    countDownTo(this.txtTm, vo.endTime, lanTxt.k_208, () => {
      // When time runs out the main screen's button goes together with the view.
      observer.post(BUTTON_REMOVE, Module.sprintGoals);
      this.close();
    });
  }
}

linkModel.register(Module.sprintGoals, { openView: SprintActView, openType: 1 });
