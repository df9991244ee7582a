/*
 * Shows the tasks of the house and drives their whole course: sending goddesses, waiting,
 * claiming, and replacing the open ones for a price. HOUSE_TASKS_CHANGED redraws in place, while
 * opening and HOUSE_TASKS_RENEWED go through enter, which also plays the entrance of the rows.
 * Each row compares its task with the server's time and can turn from running to finished by
 * itself, without a message. A tap on a row then opens the choice of goddesses or claims the
 * reward.
 */
import { type DisplayObject, Tween } from '#engine';
import { CDUtil, fill, lanTxt, loopMgr, observer, purchase, request } from '#pub';
import type { HouseTask } from '#protocol/houseTasks';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOUSE_TASKS_CHANGED, HOUSE_TASKS_RENEWED } from './events.ts';
import { durationText } from './durationText.ts';
import { needsOf, rowOf, TaskStatus, wedTaskModel } from './WedTaskModel.ts';
import { WedTaskGodView } from './WedTaskGodView.ts';
import type { NeedIcon } from './WedTypeRender.ts';

/** The rows slide in one after the other. */
const Slide = { delayMs: 200, everyMs: 100, ms: 100 } as const;
const BAR_WIDTH = 161;

/** The tasks of the house, on which the player sends goddesses. */
export class WedTaskMainView extends View('WedTaskMainSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_xwrw_png';
    this.btnRenew.clk(this.renew, this);
    observer.on(HOUSE_TASKS_CHANGED, this.show, this);
    observer.on(HOUSE_TASKS_RENEWED, this.enter, this);
    this.enter();
  }

  private get cost() {
    return firstCost(wedTaskModel.getRefrushCost());
  }
  private show(): void {
    // Tasks that the tables don't have are left out, as a row couldn't draw them.
    this.list.setDataArr(wedTaskModel.tasks.filter(rowOf));
    const limit = wedTaskModel.getBaseTakeCount();
    // With a limit of 6 and 2 tasks taken this reads 4 of 6.
    this.lblCount.textFlow = fill(lanTxt.k_1995, limit - wedTaskModel.takeTaskCount, limit);
    const open = wedTaskModel.getNoAcceptTaskNum();
    const { cost } = this;
    this.grpCost.visible = open > 0;
    this.btnRenew.label = open ? '' : lanTxt.k_2065;
    this.btnRenew.aim = wedTaskModel.tasks.map(({ taskId }) => taskId).join();
    this.imgCost.source = cost ? `itemIcon_${cost.key}_png` : null;
    // The price counts per open task: three open ones at 50 show 150. Without open tasks the price
    // is hidden and the button says so instead.
    this.lblCost.text = open * (cost?.value ?? 0);
  }
  private renew(): void {
    const open = wedTaskModel.getNoAcceptTaskNum();
    const { cost } = this;
    if (!open) return ui.showMsg(lanTxt.k_2065);
    // The check takes the total for all open tasks, not the price of one. Without a price in the
    // table nothing is sent.
    if (cost && ComUtil.checkItemIsEnough({ key: cost.key, value: open * cost.value }))
      purchase(9133).c_9132();
  }

  // ---- the rows slide in ----

  private enter(): void {
    // Ends an entrance that may still be running before a new one starts. The list stays hidden
    // until the next frame, when slideIn reads the positions of the rows, so they don't flash in
    // their final places.
    this.stopRows();
    this.list.visible = false;
    this.show();
    loopMgr.doNextFrame(this.slideIn, this);
  }
  private slideIn(): void {
    const { list, scroller } = this;
    list.visible = true;
    // Scrolling is off while the rows move; entered turns it on again.
    scroller.vertical = 'off';
    list.children.forEach((row: DisplayObject, i) => {
      const { y } = row;
      row.visible = false;
      // Each row starts one list height below its place and stays invisible until its turn.
      row.y = y + list.height;
      Tween.get(row)
        .wait(Slide.delayMs + Slide.everyMs * i)
        .call(() => (row.visible = true))
        .to({ y }, Slide.ms);
    });
    // For five rows this is 200 + 500 = 700 ms. The last one waits 600 ms and moves for 100, so it
    // lands at that moment.
    loopMgr.once(this.entered, this, Slide.delayMs + Slide.everyMs * list.children.length);
  }
  private entered(): void {
    this.scroller.vertical = 'auto';
  }
  private stopRows(): void {
    // This also cancels a pending call of entered, which is why it is called by hand below;
    // otherwise scrolling would stay off.
    loopMgr.clearAll(this);
    for (const row of this.list.children) {
      Tween.removeTweens(row);
      row.visible = true;
    }
    this.list.setDataArr([]);
    this.entered();
  }
  /**
   * Tweens and delayed calls would otherwise outlive the view.
   */
  override destroy(): void {
    this.stopRows();
  }
}

export class WedTask1Render extends Row('WedTask1RenderSkin')<HouseTask> {
  override onToStage(): void {
    this.imgBg.clk(this.tapped, this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const row = rowOf(data);
    // Comes before the early return: a row that receives another task must not go on with the
    // countdown and bar of the former one.
    this.stop();
    if (!row) return;
    const { name, taskQuality, reward } = row;
    this.lblName.text = name;
    this.imgGrade.source = `xw_icn_${taskQuality}_png`;
    this.listRwd.setDataArr(gridModel.getGridVoList(reward, false, false) ?? []);
    const [qualities, types] = needsOf(row);
    this.listNeed.setDataArr(qualities.map((quality, i): NeedIcon => ({ quality, type: types[i] || 0 })));

    const isOpen = data.status === TaskStatus.open;
    const isFinished = data.status === TaskStatus.finished;
    this.lblTime.visible = isOpen;
    this.grpBar.visible = !isOpen;
    // The stamp follows the status from the server, while text and bar use isFinished, which also
    // counts a running task whose endTime has passed.
    this.imgDoneBg.visible = this.imgDone.visible = isFinished;
    if (isOpen) this.lblTime.textFlow = durationText(row);
    else if (wedTaskModel.isFinished(data)) this.showFinished();
    else this.showProgress();
    this.showAct();
  }
  private showAct(): void {
    const { data } = this;
    const isReady = wedTaskModel.isFinished(data);
    this.lblAct.text = isReady
      ? lanTxt.houseTaskClaim
      : data.status === TaskStatus.open
        ? lanTxt.houseTaskSend
        : '';
  }

  private showProgress(): void {
    this.lblLine.textFlow = lanTxt.k_2069;
    // At the end of the countdown the row switches to its claimable look on its own; tapped makes
    // the same comparison and then allows the claim.
    countDownTo(this.lblCount, this.data.endTime, '{0}', () => {
      this.showFinished();
      this.showAct();
    });
    loopMgr.loop(this.drawBar, this, SECOND, true);
  }
  private drawBar(): void {
    const { startTime, endTime } = this.data;
    // The share of time left. With start 1000, end 4600 and now 1900 it is 2700 / 3600 = 0.75, so
    // the bar is a quarter of 161 wide. The lower bound of 1 avoids a division by zero, and the
    // clamp below keeps the bar within its frame.
    const left = (endTime - svrTmModel.serverTime) / Math.max(1, endTime - startTime);
    this.imgBar.width = BAR_WIDTH * Math.max(0, Math.min(1, 1 - left));
  }
  private showFinished(): void {
    this.stop();
    this.imgBar.width = BAR_WIDTH;
    this.lblLine.textFlow = lanTxt.k_2068;
    this.lblCount.text = lanTxt.k_239;
  }
  private stop(): void {
    loopMgr.clear(this.drawBar, this);
    CDUtil.ins.remove(this.lblCount);
  }

  /**
   * A task still on its way matches neither branch, so the tap does nothing.
   */
  private tapped(): void {
    const { data } = this;
    if (data.status === TaskStatus.open) ui.popup(WedTaskGodView, { params: [data] });
    else if (wedTaskModel.isFinished(data)) request(9131).c_9130(data.taskId);
  }
}
