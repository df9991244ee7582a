import { Ev } from '#engine';
import { type EndFun, loopMgr, runEnd } from '#pub';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { DialogRow } from '../tables.ts';
import { taskModel } from '../TaskModel.ts';

/** Seconds that a line stays when the player does nothing. */
const LINE_SECONDS = 3;

/** Lines of dialog over the scene, each with its `follow` behind it. A tap completes a line, or brings the next. */
export class NpcDialogView extends View('NpcDialogSkin') {
  override anima = 0;
  private endFun: EndFun = null;
  private row: DialogRow | undefined;

  /** `endFun` runs once, however the dialog ends; at once when there is no such dialog. */
  static play(dialogId: number, endFun?: EndFun): void {
    ui.closeByName(NpcDialogView);
    if (!config.dialog?.get(dialogId)) return runEnd(endFun);
    ui.popup(NpcDialogView, { params: [dialogId, endFun], closeOnClick: false, bgAlpha: 0.3 });
  }

  override onOpen(dialogId: number, endFun?: EndFun): void {
    this.left = this.right = this.top = this.bottom = 0;
    this.endFun = endFun;
    this.clk(this.tapped, this);
    this.lineView.on(Ev.COMPLETE, () => this.countDown(LINE_SECONDS), this);
    this.showLine(dialogId);
  }

  private showLine(id: number | undefined): void {
    loopMgr.clear(this.countDown, this);
    const row = (this.row = config.dialog?.get(id));
    if (!row) return this.close();
    Object.assign(taskModel, { isNpcClick: false, isEff: false, curNpcId: row.id });
    this.group_clickNext.visible = false;
    this.lineView.setData(row);
  }

  private tapped(): void {
    const follow = this.row?.follow;
    if (!taskModel.isEff) return this.showLine(follow);
    taskModel.isNpcClick = true;
    if (follow) taskModel.curNpcId = follow;
    else this.lineView.finish();
  }

  private countDown(seconds: number): void {
    if (!seconds) return this.showLine(this.row?.follow);
    this.group_clickNext.visible = true;
    this.lbl_time.text = `(${seconds}s)`;
    loopMgr.once(this.countDown, this, 1000, true, seconds - 1);
  }

  /** The callback may open the next dialog in this very view, so the view closes first. */
  override close(result?: number | null): void {
    const { endFun } = this;
    this.endFun = null;
    Object.assign(taskModel, { isNpcClick: false, isEff: false, curNpcId: 0 });
    super.close(result);
    runEnd(endFun);
  }
}
