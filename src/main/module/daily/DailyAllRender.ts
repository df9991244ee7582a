/*
 * Draws a row of the task list and the popup with its details. The row takes its state from a
 * TaskEntry: dataChanged() first asks obstacle() whether the player is barred and checkTimes()
 * whether the hours are wrong, then picks the texts and the button from the answers. The handlers
 * are bound once and read this.data at the tap, so they act on the task the row shows at that
 * moment.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, markup, request, StringUtil } from '#pub';
import { lockText } from '#common/controls/texts/lockText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import { dailyTaskModel, type TaskEntry, TaskStatus } from './DailyTaskModel.ts';
import { checkTimes, getLimitTime } from './openingTimes.ts';
import { type DailyTaskRow, TaskGroup } from './tables.ts';

const iconOf = ({ moduleID, icon }: DailyTaskRow) => ({
  name: config.menu?.get(moduleID)?.name ?? '',
  img: `${icon}_png`,
});

/** More about a task than its row has room for. */
export class DailyTaskTipView extends View('DailyTaskTipSkin') {
  override onOpen({ dailyCnf: row, progress }: TaskEntry): void {
    const { name, number, activeValue, time, moduleID } = row;
    const hasLock = !!config.menu?.get(moduleID)?.openParam?.length;
    this.bgView.title = name;
    this.imgIcon.data = iconOf(row);
    // A number of 0 means the task has no daily limit, so no progress is shown for it.
    this.lblCount.text = number ? `${progress}/${number}` : lanTxt.dailyUnlimited;
    this.lblPoints.text = StringUtil.substitute(lanTxt.k_895, activeValue);
    this.lblTime.text = time ? getLimitTime(time) : lanTxt.dailyAllDay;
    this.lblLimit.text = hasLock ? dailyTaskModel.getLimitDes(moduleID) : lanTxt.dailyNoLimit;
    this.lblDes.textFlow = markup(row.desc);
    this.listRwd.setDataArr(row.reward);
  }
}

/** A task: how far it is, and the way to it or its reward. */
export class DailyAllRender extends Row('DailyAllRenderSkin')<TaskEntry> {
  override onToStage(): void {
    this.grp.clk(() => ui.popup(DailyTaskTipView, { params: [this.data] }), this);
    this.btn_goto.clk(this.go, this);
  }

  /**
   * A waiting reward comes first: the same button then sends the claim for this task and doesn't
   * leave the list. The cross boss has its own way in; other modules go through the general link.
   */
  private go(): void {
    const { id, moduleID } = this.data.dailyCnf;
    if (this.data.status === TaskStatus.claimable) request(2806).c_2805(id);
    else if (moduleID === Module.crossBoss) linkModel.linkToCrossBossView();
    else linkModel.doLinkTo(moduleID);
  }

  /** Why the player can't do the task yet; `undefined` when he can, or when only its reward is left to claim. */
  private obstacle() {
    // The order matters. A claimable task returns before the other checks, so its reward stays
    // within reach even if the player has no guild or the module is shut. The guild check comes
    // before the module's own lock, so a player without a guild reads that reason first. The
    // supreme dungeon counts as open here without being asked.
    const { type, moduleID } = this.data.dailyCnf;
    if (this.data.status === TaskStatus.claimable) return undefined;
    if (type === TaskGroup.guild && !familyModel.familyInfo) return lanTxt.k_892;
    const isOpen = moduleID === Module.supremeDungeon || ModuleOpenUtil.checkModuleOpenById(moduleID);
    return isOpen ? undefined : lockText(moduleID);
  }

  protected override dataChanged(): void {
    const { btn_goto } = this;
    const { dailyCnf: row, status, progress } = this.data;
    const { number, recommend } = row;
    const obstacle = this.obstacle();
    const closedText = checkTimes(row.time);
    const isClaimable = status === TaskStatus.claimable;
    // Green once the count is reached: with a number of 3, progress 2 is red and 3 is green.
    const colour = progress >= number ? ColorUtil.GREEN_S : ColorUtil.RED_S;

    this.btn.data = iconOf(row);
    this.img_tj.visible = !!recommend;
    this.img_tj.source = recommend ? `rc_ico_${recommend}_png` : null;
    this.lbl_count.textFlow = fill(lanTxt.k_85, progress, number, colour, row.name);
    this.lbl_des.textFlow = fill(lanTxt.k_890, row.activeValue);
    // At most one of three things shows: the obstacle, the count with its points, or lbl_over for
    // a task without a limit.
    this.lbl_count.visible = this.lbl_des.visible = !obstacle && number > 0;
    this.lbl_over.visible = !obstacle && !number;
    this.lbl_openDes.visible = !!obstacle;
    this.lbl_openDes.textFlow = obstacle ?? '';
    this.lbl_openTime.visible = !!closedText;
    this.lbl_openTime.text = closedText;
    this.img_over.visible = status === TaskStatus.finished;

    btn_goto.visible = !obstacle && status !== TaskStatus.finished;
    btn_goto.label = isClaimable ? lanTxt.k_197 : lanTxt.k_284;
    // A reward that waits can be claimed at any hour.
    btn_goto.enabled = isClaimable || !closedText;
    // Set after visible, which it reads, so that no effect plays on a hidden button.
    btn_goto.showEffect = isClaimable && btn_goto.visible;
  }
}
