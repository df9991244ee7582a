/*
 * Draws a task's row from what `moduleTaskModel` says of its progress, completion and readiness to
 * be handed in; the text has its own function, which needs no row.
 */
import { ColorUtil, fill, lanTxt, markup, type Markup } from '#pub';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { Row } from '#core/views/Row';

/** The text of a task, followed by the player's progress in green or red. */
export function unlockTaskText(row: TaskFunctionRow): Markup {
  const progress = moduleTaskModel.progressOf(row);
  // Reaching the target is enough: with `param` 5, progress 5 is green and 4 is red.
  const colour = progress >= row.param ? ColorUtil.GREEN_S : ColorUtil.RED_S;
  return fill('{0}({1})', markup(row.taskTxt), fill(lanTxt.k_77, progress, row.param, colour));
}

export class UnlockTaskRender extends Row('UnlockTaskRenderSkin')<TaskFunctionRow> {
  override onToStage(): void {
    // Reads `data` at the tap, so a row given another task acts on that one.
    this.btnLink.clk(() => moduleTaskModel.doTask(this.data), this);
  }

  protected override dataChanged(): void {
    const { data, btnLink } = this;
    const isComplete = moduleTaskModel.taskIsComplete(data.id);
    const handsIn = moduleTaskModel.canHandIn(data);
    this.lblTitle.text = data.taskTitle;
    this.lblTitle.inLayout = !!data.taskTitle;
    this.lblTask.textFlow = unlockTaskText(data);
    this.imgComplete.visible = isComplete;
    // An unfinished task with nothing to hand in and a `moduleID` of 0 gets no button.
    btnLink.visible = !isComplete && (handsIn || !!data.moduleID);
    btnLink.label = handsIn ? lanTxt.k_1443 : lanTxt.k_284;
    btnLink.showEffect = handsIn;
  }
}
