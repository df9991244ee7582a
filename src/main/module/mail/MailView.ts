/*
 * Shows the mails held by mailModel and asks the server to claim or delete many at once. It
 * changes no mail itself: the answers go to the model, whose events call showMails again.
 */
import { lanTxt, netSender, observer, request } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { mailEvents, mailModel, MAIL_GIFT_RED } from './MailModel.ts';

/** The player's mails, those of running activities first. */
export class MailView extends View('MailSkin') {
  override onCreate(): void {
    netSender.c_1902();
  }

  override onOpen(): void {
    mailModel.isActShow = false;
    for (const event of mailEvents) observer.on(event, this.showMails, this);
    this.btn_oneKeyGet.clk(this.claimAll, this);
    this.btn_oneKeyDel.clk(this.deleteRead, this);
    this.bindRedCtrl(MAIL_GIFT_RED, this.btn_oneKeyGet);
    this.showMails();
  }

  private showMails(): void {
    const mails = mailModel.getMailArr() ?? [];
    // Worked out once for both filters, which keep the model's order within each group: A, B, C, D
    // with B and D special becomes B, D, A, C.
    const isSpecial = mails.map((mail) => mailModel.isSpecial(mail));
    this.list_mail.setDataArr([
      ...mails.filter((_, i) => isSpecial[i]),
      ...mails.filter((_, i) => !isSpecial[i]),
    ]);
    this.img_noneMail.visible = !mails.length;
  }

  private claimAll(): void {
    const mails = mailModel.getMailArr();
    if (mails && mailModel.checkBagEnough(mails, true)) request(1905).c_1908();
  }

  private async deleteRead(): Promise<void> {
    if (!mailModel.getMailArr()?.length) return ui.showMsg(lanTxt.k_1078);
    if (!(await ui.ask(lanTxt.k_458))) return;
    // Fetched again, since mails can come or go while the question is open.
    const read = mailModel.getMailArr()!.filter((mail) => mail.readType && !mailModel.isSpecial(mail));
    netSender.c_1911(read.map(({ id }) => id));
  }
}
