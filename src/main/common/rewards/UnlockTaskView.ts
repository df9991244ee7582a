import { lanTxt, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { CURRENCY_CHANGED, ITEMS_CHANGED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/**
 * The tasks that open a module, with the button that claims it: `{ is: 'UnlockTaskView', id: 'tasks' }` and
 * `this.tasks.show(Module.formation)`. The screen around it hears `MODULE_CLAIMED` and then shows the module in its
 * place.
 */
export class UnlockTaskView extends View('UnlockTaskSkin') {
  private lockedId = 0;
  private refusal = '';

  override onOpen(moduleId = this.lockedId): void {
    for (const event of [UNLOCK_TASK_PROGRESS, ITEMS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, this.redraw, this);
    this.btnOpen.clk(this.claim, this);
    this.show(moduleId, this.refusal);
  }

  /** `refusal` is the toast after a tap on the button while tasks are left. */
  show(moduleId: number, refusal = ''): void {
    this.lockedId = moduleId;
    this.refusal = refusal;
    this.redraw();
  }

  private redraw(): void {
    const { lockedId } = this;
    const rows = moduleTaskModel.tasksOf(lockedId);
    const reward = rows[0]?.reward?.[0];
    this.list.setDataArr(rows);
    this.grpReward.visible = !!reward;
    if (reward) this.reward.data = reward;
    this.btnOpen.visible = !moduleTaskModel.moduleIsInOpenList(lockedId);
    this.btnOpen.showEffect = moduleTaskModel.checkModuleTaskComplete(lockedId);
  }

  private claim(): void {
    const { lockedId } = this;
    if (!ModuleOpenUtil.checkModuleOpenById(lockedId, true)) return;
    if (moduleTaskModel.checkModuleTaskComplete(lockedId)) moduleTaskModel.claimModule(lockedId);
    else ui.showMsg(this.refusal || lanTxt.unlockTasksLeft);
  }
}
