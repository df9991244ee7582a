/*
 * Shows the notices of masters who look for apprentices and lets the player act on them according
 * to his side. The view redraws as a whole from teacherModel when it opens and on wall or state
 * events: a master gets the controls for publishing his own notice, a pupil without a master those
 * for applying. A row sends its own application straight to the server. Both classes ask
 * seeksMaster, so the group and the row buttons follow the same condition.
 */
import { CDUtil, ColorUtil, lanTxt, netSender, observer, request } from '#pub';
import type { TeacherWallEntry } from '#protocol/teacher';
import { showInLine, showVip } from '#common/players/playerMarks';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { redMgr } from '#core/red/RedMgr';
import { commonNum } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TeacherStudentAlertView } from './applications.ts';
import { TEACHER_STATE_CHANGED, TEACHER_WALL_CHANGED } from './events.ts';
import { TeacherConst } from './tables.ts';
import { Side, teacherModel, TeacherRed } from './TeacherModel.ts';

const FROM_WALL = 1;
const [ONLINE, OFFLINE] = [0x6eb84a, 0xfef2d3];
/** On the wall every player has a VIP mark, with a number above level 0. */
const ALWAYS_MARKED = { mark: () => true, number: (level: number) => level > 0 };

const seeksMaster = (): boolean => teacherModel.stateKey === Side.pupil && !teacherModel.master;

/** The wall: notices of masters who look for apprentices. */
export class TeacherWallView extends View('TeacherWallSkin') {
  override onOpen(): void {
    teacherModel.clearWallRed('firstTeacherWallRed');
    this.btnSend.clk(this.publish, this);
    this.btnFind.clk(() => ui.popup(TeacherStudentAlertView), this);
    this.btnRefush.clk(this.refresh, this);
    for (const event of [TEACHER_WALL_CHANGED, TEACHER_STATE_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }
  override destroy(): void {
    teacherModel.clearWallRed('firstWallRed');
  }

  private draw(): void {
    this.list.setDataArr([...teacherModel.masterInfos]);
    this.lblNo.visible = !teacherModel.masterInfos.length;
    const isMaster = teacherModel.stateKey === Side.master;
    this.grpStudent.visible = seeksMaster();
    this.grpTeacher.visible = isMaster;
    // Only a master with a free place can have a wait; for others 0 leaves the countdown
    // unstarted.
    const until = isMaster && !teacherModel.isFull ? teacherModel.getWallCdTime() : 0;
    // Draw runs again on every wall or state event, so the countdown of the previous run is
    // dropped before a new one is bound to the same label.
    CDUtil.ins.remove(this.lblTeacheDes);
    this.lblTeacheDes.text = '';
    this.showWait(until > 0);
    if (until) countDownTo(this.lblTeacheDes, until, lanTxt.k_2123, () => this.showWait(false));
  }

  private showWait(waits: boolean): void {
    this.lblTeacheDes.visible = waits;
    this.btnSend.visible = !waits;
    // The effect reads grpTeacher.visible, so draw has to set that group before it calls showWait.
    this.btnSend.showEffect = !waits && this.grpTeacher.visible && redMgr.getKeyState(TeacherRed.wall);
  }

  private publish(): void {
    if (teacherModel.isFull) return void ui.showMsg(lanTxt.k_2165);
    if (teacherModel.getStudentAutoTime(Side.master)) return;
    if (teacherModel.checkHasByWall()) ui.showMsg(lanTxt.k_2170);
    else request(10921).c_10922();
  }

  private refresh(): void {
    // While the wait runs, a tap only reports the seconds left. The new wait is stored before
    // refushNumChange is called, and a refused tap sends nothing.
    if (teacherModel.refushNum > 0) return void ui.showMsg(lanTxt.k_2166, [teacherModel.refushNum]);
    teacherModel.refushNum = commonNum(TeacherConst.refreshWait);
    netSender.c_10920();
    ui.showMsg(lanTxt.k_2174);
    teacherModel.refushNumChange();
  }
}

export class TeacherWallRender extends Row('TeacherWallRenderSkin')<TeacherWallEntry> {
  override onToStage(): void {
    this.btn.clk(this.apply, this);
  }

  protected override dataChanged(): void {
    const { name, power, head, headFrame, level, vip, offlineTime, asked } = this.data;
    this.lblName.text = name;
    this.fntCombat.value = power;
    this.boxFace.setHeadInfo(head, headFrame);
    this.lblSvrLvl.text = getLvstring(level);
    showVip(this.vip_bg, this.fntVip, vip, ALWAYS_MARKED);
    for (const card of [this.imgCard, this.imgyue]) showInLine(card, false);
    this.lblStatus.text = offlineTime <= 0 ? lanTxt.k_974 : lanTxt.k_1274;
    this.lblStatus.textColor = offlineTime <= 0 ? ONLINE : OFFLINE;
    this.btn.visible = seeksMaster();
    this.btn.label = asked ? lanTxt.k_984 : lanTxt.k_985;
    this.btn.filters = asked ? ColorUtil.FILTER_GRAY : null;
  }

  private apply(): void {
    if (this.data.asked || teacherModel.getStudentAutoTime(Side.pupil)) return;
    // The mark is set before the server answers, so a second tap stops at the check above. The
    // view's spread copies the array but not its entries, so the mark also survives a redraw from
    // the same list.
    this.data.asked = 1;
    this.dataChanged();
    netSender.c_10901(this.data.id, FROM_WALL);
  }
}
