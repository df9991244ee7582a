/*
 * Fills a row of the mail list from its MailInfo, with marks for the read state, unclaimed
 * attachments and running activities. A tap opens the mail in a view of its own.
 */
import { DateUtil } from '#pub';
import type { MailInfo } from '#protocol/mail';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { MailContainView } from './MailContainView.ts';
import { hasGift, mailModel } from './MailModel.ts';

const TIME = '{Y}/{M}/{D}({H}:{MI})';

/** A mail in the list. */
export class MailRender extends Row('MailRenderSkin')<MailInfo> {
  override onToStage(): void {
    // The data is read at the tap, so a row that was given another mail meanwhile opens the one it
    // shows now.
    this.clk(() => ui.popup(MailContainView, { params: [this.data] }), this);
  }

  protected override dataChanged(): void {
    const { data: mail } = this;
    fitText(this.lbl_title, mailModel.titleOf(mail), 300, [22, 20]);
    this.lbl_time.text = DateUtil.getTimeStrByYMD(mail.time, TIME);
    this.img_mail.source = mail.readType ? 'yj_icn_yd_png' : 'yj_icn_wd_png';
    this.img_reward.visible = hasGift(mail);
    this.imgAct.visible = mailModel.isSpecial(mail);
  }
}
