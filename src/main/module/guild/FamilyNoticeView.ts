/*
 * Fills the input with the present notice, then tidies, checks and sends what the player has
 * typed.
 */
import { lanTxt, netSender } from '#pub';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from './FamilyModel.ts';

/** An officer writes the guild's notice. */
export class FamilyNoticeView extends View('FamilyNoticeSkin') {
  override onOpen(): void {
    this.view.title = lanTxt.guildNoticeTitle;
    this.txtinput.text = familyModel.familyInfo?.notice;
    this.btn_ok.clk(this.save, this);
  }

  private async save(): Promise<void> {
    // Line breaks survive while other runs of whitespace shrink: "a  b\r\n c " becomes "a b\nc".
    const lines = this.txtinput.text.split(/\r\n?|\n/).map((line) => line.replace(/\s+/g, ' ').trim());
    const notice = lines.join('\n').trim();
    const verdict = await msgCheck(notice, TextKind.chat).catch(() => 1);
    // The view may have left the stage during the check; then nothing is sent.
    if (!this.stage) return;
    if (verdict !== 1) return ui.showMsg(lanTxt.guildNoticeRefused);
    netSender.c_3226(notice);
    this.close();
  }
}
