import { Ev } from '#engine';
import { fill, HtmlUtil, lanTxt, observer } from '#pub';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Subject } from './CommentInputView.ts';
import { commentModel } from './CommentModel.ts';
import { REPORT_TAKEN } from './events.ts';
import type { Reply, Review } from './service.ts';

const LONGEST = { quote: 80, remark: 100 };

function quoteOf(content: string): string {
  const chars = [...content];
  return chars.length > LONGEST.quote ? `${chars.slice(0, LONGEST.quote).join('')}...` : content;
}

/** Reports a comment or a reply, for one of four reasons. */
export class CommentReportView extends View('CommentReportSkin') {
  override autoHideBackground = false;
  private readonly boxes = [this.select0, this.select1, this.select2, this.select3];
  private reason = 0;

  override onOpen(kind: number, record: Review | Reply): void {
    const { name, commentId } =
      kind === Subject.comment ? { ...(record as Review).player, commentId: 0 } : (record as Reply);
    this.txt_jb.textFlow = fill(lanTxt.k_1671, name);
    this.lbl_content.textFlow = HtmlUtil.escape(quoteOf(record.content));
    Object.assign(this.input, { text: '', maxChars: LONGEST.remark, prompt: lanTxt.k_1672 });
    this.input.on(Ev.CHANGE, this.showLength, this);
    this.boxes.forEach((box, reason) => box.on(Ev.CHANGE, () => this.choose(reason), this));
    this.btnCommit.clk(() => this.report(record.id, commentId), this);
    this.btnReport.clk(() => ui.popup(CommentNoticeView), this);
    observer.on(REPORT_TAKEN, () => this.close(), this);
    this.showLength();
    this.choose(0);
  }

  private showLength(): void {
    this.txtLimit.textFlow = fill(lanTxt.k_25, this.input.text.length, LONGEST.remark);
  }
  private choose(reason: number): void {
    this.reason = reason;
    this.boxes.forEach((box, i) => (box.selected = i === reason));
  }
  private report(id: number, commentId: number): void {
    commentModel.send_106(
      commentModel.confId,
      id,
      commentId,
      this.reason,
      this.input.text,
      userModel.playerid,
    );
  }
}

/** The rules of the wall. */
export class CommentNoticeView extends View('CommentNoticeSkin') {
  override autoHideBackground = false;

  override onOpen(): void {
    this.lbl_content.textFlow = lanTxt.commentRules;
    this.btnCommit.clk(() => this.close(), this);
  }
}
