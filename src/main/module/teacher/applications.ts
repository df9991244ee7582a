import { lanTxt, netSender, observer } from '#pub';
import type { TeacherApplication } from '#protocol/teacher';
import { showVip, vipRules } from '#common/players/playerMarks';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { APPLICATION_TIP, Side, teacherModel } from './TeacherModel.ts';

/** The source of an application: the player has typed the master's id. */
const TYPED = 0;

/** Applies to a master by his id. */
export class TeacherStudentAlertView extends View('TeacherStudentAlertSkin') {
  override onOpen(): void {
    for (const button of [this.btnClose, this.btnChanel]) button.clk(() => this.close(), this);
    this.btnOk.clk(this.apply, this);
    this.input.text = '';
    if (this.input.promptDisplay) this.input.promptDisplay.textAlign = 'center';
  }

  private apply(): void {
    const typed = this.input.text.trim();
    if (!/^\d+$/.test(typed) || !Number.isSafeInteger(Number(typed))) return void ui.showMsg(lanTxt.k_2150);
    if (teacherModel.getStudentAutoTime(Side.pupil)) return;
    netSender.c_10901(Number(typed), TYPED);
    this.close();
  }
}

/**
 * A player applies to become this player's apprentice. Closing the popup without an answer brings back the small tip.
 */
export class TeacherApplayAlertView extends View('TeacherApplayAlertSkin') {
  private unanswered: TeacherApplication | null = null;

  override onOpen(application: TeacherApplication): void {
    const { name, power, vip, head, headFrame } = application;
    if (this.unanswered?.id !== application.id) this.restoreTip();
    this.unanswered = application;
    this.lblName.text = name;
    this.fntCombat.value = power;
    showVip(this.grpVip, this.fntVip, vip, vipRules.known);
    this.boxFace.setHeadInfo(head, headFrame);
    this.btnOk.clk(() => this.reply(true), this);
    this.btnChanel.clk(() => this.reply(false), this);
    for (const part of [this.btnClose, this.imgClose]) part.clk(() => this.close(), this);
  }
  override destroy(): void {
    this.restoreTip();
  }

  private reply(accepts: boolean): void {
    const { unanswered } = this;
    this.unanswered = null;
    if (unanswered) {
      // The server may have sent the application again meanwhile, which has brought its tip back.
      observer.post(LITTLE_TIP_REMOVE, APPLICATION_TIP, unanswered);
      netSender.c_10907(unanswered.id, Number(accepts));
    }
    this.close();
  }

  private restoreTip(): void {
    if (this.unanswered) observer.post(LITTLE_TIP_ADD, APPLICATION_TIP, this.unanswered);
    this.unanswered = null;
  }
}

littleTipKinds.add(APPLICATION_TIP, {
  icon: 'st_btn_bssq_png',
  key: ({ id }: TeacherApplication) => id,
  open: (application: TeacherApplication) => void ui.popup(TeacherApplayAlertView, { params: [application] }),
});
