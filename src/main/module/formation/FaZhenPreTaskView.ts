/*
 * Shows the tasks that must be done before the module can be claimed. Each row follows its own
 * progress and offers a way to act on its task, while the awaken button claims the module once the
 * tasks are complete. `moduleTaskModel` holds the state of both; the views only ask it again when
 * an event comes or a button is tapped.
 */
import { Module } from '#core/jumps/modules';
import { coloured, fill, lanTxt, markup, observer } from '#pub';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { CURRENCY_CHANGED, ITEMS_CHANGED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PreSkillFullScreenView } from './PreSkillFullScreenView.ts';
import { FORMATION_RED } from './tables.ts';

const PREVIEW_EFFECT = 94;
const [DONE, OPEN] = [0x00ff00, 0xff0000];

export class FaZhenPreTaskRender extends Row('FaZhenPreTaskRenderSkin')<TaskFunctionRow> {
  override onToStage(): void {
    // Progress is drawn again on item and currency changes too, not only on news about the tasks,
    // so the count and the hand-in button keep up with what the player holds.
    for (const event of [UNLOCK_TASK_PROGRESS, ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, this.dataChanged, this);
    this.btn_sure.clk(() => moduleTaskModel.doTask(this.data), this);
  }

  protected override dataChanged(): void {
    const { id, taskTxt, param, moduleID } = this.data;
    const isDone = moduleTaskModel.taskIsComplete(id);
    const handsIn = moduleTaskModel.canHandIn(this.data);
    const progress = coloured(String(moduleTaskModel.progressOf(this.data)), isDone ? DONE : OPEN);
    // The count stands behind the text: a progress of 3 with a `param` of 5 ends in (3/5), and
    // only the 3 is coloured.
    this.lbl_des.textFlow = fill('{0}({1}/{2})', markup(taskTxt), progress, param);
    this.img_complete.visible = isDone;
    // A task that is open but can neither be handed in nor lead to a module gets no button. When
    // both are possible, the label goes by the hand-in.
    this.btn_sure.visible = !isDone && (handsIn || !!moduleID);
    this.btn_sure.label = handsIn ? lanTxt.k_1443 : lanTxt.k_284;
  }
}

/** The tasks that awaken the formations; it stands in for their page until then. */
export class FaZhenPreTaskView extends View('FaZhenPreTaskSkin') {
  override onOpen(): void {
    const tasks = moduleTaskModel.tasksOf(Module.formation);
    // Only the first reward of the first task is shown; with no tasks or no reward the item is
    // hidden.
    const reward = tasks[0]?.reward?.[0];
    this.list_task.setDataArr(tasks);
    this.item_reward.visible = !!reward;
    if (reward) this.item_reward.data = reward;
    this.img_playSkill.clk(this.preview, this);
    this.btn_awake.clk(this.awaken, this);
    this.bindRedCtrl(FORMATION_RED, { ctrl: this.btn_awake, eff: true });
  }

  private preview(): void {
    ui.popup(PreSkillFullScreenView, { params: [PREVIEW_EFFECT], hideCloseImg: true });
  }
  /**
   * The open list is asked first, so a tap after the claim shows a message and doesn't claim a
   * second time.
   */
  private awaken(): void {
    if (moduleTaskModel.moduleIsInOpenList(Module.formation)) ui.showMsg(lanTxt.k_1627);
    else if (moduleTaskModel.checkModuleTaskComplete(Module.formation))
      moduleTaskModel.claimModule(Module.formation);
    else ui.showMsg(lanTxt.k_1628);
  }
}
