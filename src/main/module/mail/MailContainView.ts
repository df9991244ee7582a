/*
 * Shows one mail, tells the server when an unread one is opened, and lets the player claim its
 * attachments or delete it. show draws the text once; showAttachments runs again on each event in
 * mailEvents with the newest record from mailModel, so the button can change without moving the
 * text.
 */
import { Ev } from '#engine';
import { fill, lanTxt, netSender, observer, request } from '#pub';
import type { MailInfo } from '#protocol/mail';
import { ComUtil } from '#core/util/ComUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { hasGift, mailEvents, mailModel } from './MailModel.ts';

/** A mail with its text and its attachments. */
export class MailContainView extends View('MailContainSkin') {
  override autoHideBackground = false;
  private mail!: MailInfo;

  override onOpen(mail: MailInfo): void {
    // Without a mail no handler is attached and nothing is drawn.
    if (!mail) return;
    this.mail = mail;
    if (!mail.readType) netSender.c_1904(mail.id);
    for (const event of mailEvents) observer.on(event, this.showAttachments, this);
    this.lbl_contain.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    this.btn_getReward.clk(this.claim, this);
    this.btn_delMail.clk(this.delete, this);
    this.show();
  }

  private show(): void {
    const { configId, replace, message, fj } = this.mail;
    const row = config.mail.get(configId);
    // A mail with a row in the table takes its text from there, with replace filled in; otherwise
    // message is the text itself.
    const text = row ? fill(row.text, replace).markup : message;
    this.lbl_contain.textFlow = `    ${text}`;
    this.grp_txtContent.scrollV = 0;
    this.currentState = fj?.length ? 'gifts' : 'plain';
    this.btn_delMail.visible = !mailModel.isSpecial(this.mail);
    this.showAttachments();
  }

  private showAttachments(): void {
    // When the server sends all mails again, their records are new ones.
    this.mail = mailModel.getMail(this.mail.id) ?? this.mail;
    const { btn_getReward, mail } = this;
    this.list.setDataArr(mail.fj);
    btn_getReward.setEnabled(!mail.isGet);
    btn_getReward.label = mail.isGet ? lanTxt.k_196 : lanTxt.k_197;
    btn_getReward.showEffect = hasGift(mail);
  }

  private claim(): void {
    const { mail } = this;
    if (mailModel.checkBagEnough(mail, true) && hasGift(mail)) request(1905).c_1906(mail.id);
  }

  private delete(): void {
    // A mail for which hasGift holds is kept, and the player gets a toast instead.
    if (hasGift(this.mail)) return ui.showMsg(lanTxt.k_1782);
    netSender.c_1911([this.mail.id]);
    // The view closes without waiting for an answer.
    this.close();
  }
}
