/*
 * Lists the daily tasks of master and apprentice and lets the player claim or pursue them. The
 * view sorts the table's rows by status and draws again when the model reports changed tasks. A
 * row takes both count and status from `teacherModel`, and its single button claims a reward or
 * leads to where the task is done.
 */
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { TEACHER_TASKS_CHANGED } from './events.ts';
import type { TeacherTaskRow } from './tables.ts';
import { Status, teacherModel } from './TeacherModel.ts';

/**
 * What can be claimed comes first and what is done comes last. The numeric values of `Status`
 * don't follow this order.
 */
const ORDER = [Status.claimable, Status.unreached, Status.claimed];
/** Types of tasks that count defeated bosses. All others count how often something was done. */
const BOSS_TYPES = [8, 9];

export class TeacherDailyTaskView extends View('TeacherDailyTaskSkin') {
  override onOpen(): void {
    observer.on(TEACHER_TASKS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const rows = config.teacherTask.list;
    // One pass for each status keeps the table's order among tasks of equal status.
    this.list.setDataArr(
      ORDER.flatMap((status) => rows.filter((row) => teacherModel.taskStatus(row) === status)),
    );
  }
}

export class TeacherTaskRender extends Row('TeacherTaskRenderSkin')<TeacherTaskRow> {
  override onToStage(): void {
    this.btnGoto.clk(this.act, this);
  }

  protected override dataChanged(): void {
    const { id, type, need, name, reward } = this.data;
    // A task that the server hasn't listed counts as not begun.
    const count = teacherModel.getDailyTaskInfo(id)?.num ?? 0;
    const status = teacherModel.taskStatus(this.data);
    this.listRwd.setDataArr(gridModel.getGridVoList(reward));
    // Boss tasks put the name into the text as a value, whereas others use it as the beginning of
    // the text itself.
    this.lbl_des.textFlow = BOSS_TYPES.includes(type)
      ? fill(lanTxt.k_2145, need, name)
      : fill(name + lanTxt.k_2152, need);
    this.lblLimit.textFlow = fill(
      lanTxt.k_2127,
      count,
      need,
      count >= need ? ColorUtil.GREEN_S : ColorUtil.RED_S,
    );
    this.imgHas.visible = status === Status.claimed;
    this.btnGoto.visible = status !== Status.claimed;
    this.btnGoto.label = count < need ? lanTxt.k_284 : lanTxt.k_197;
    this.btnGoto.showEffect = status === Status.claimable;
  }

  private act(): void {
    // The status is checked at the tap, so the button follows the latest state. Claimed tasks hide
    // it, which leaves unreached ones for the link.
    if (teacherModel.taskStatus(this.data) === Status.claimable) request(10905).c_10903(this.data.id);
    else linkModel.doLinkTo(this.data.moduleId);
  }
}
