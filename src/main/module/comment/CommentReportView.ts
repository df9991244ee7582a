/*
 * Shows a form that reports one comment or reply, and a second popup with the rules. Opening turns
 * either record into the same pair of ids, clears the form and selects the first reason. The check
 * boxes and the input then update the shared state, which is read when the player commits. The
 * form closes itself once the model reports success.
 */
import { Ev } from '#engine';
import { fill, HtmlUtil, lanTxt } from '#pub';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Subject } from './CommentInputView.ts';
import { commentModel } from './CommentModel.ts';
import type { Reply, Review } from './service.ts';

const MAX_LENGTH = { quote: 80, remark: 100 };

function quoteOf(content: string): string {
  // Spreading splits the text by code points, so the cut can't halve an emoji. A text of 81
  // characters keeps 80 and gets three dots; one of exactly 80 stays whole.
  const chars = [...content];
  return chars.length > MAX_LENGTH.quote ? `${chars.slice(0, MAX_LENGTH.quote).join('')}...` : content;
}

/** Reports a comment or a reply, for one of four reasons. */
export class CommentReportView extends View('CommentReportSkin') {
  override autoHideBackground = false;
  private readonly boxes = [this.select0, this.select1, this.select2, this.select3];
  private reason = 0;
  private record: Review | Reply | null = null;

  override onOpen(kind: number, record: Review | Reply): void {
    // A comment has its author's name in a nested object and goes out with commentId 0; a reply
    // already holds both values itself.
    const { name, commentId } =
      kind === Subject.comment ? { ...(record as Review).player, commentId: 0 } : (record as Reply);
    this.record = record;
    this.txt_jb.textFlow = fill(lanTxt.k_1671, name);
    this.lbl_content.textFlow = HtmlUtil.escape(quoteOf(record.content));
    Object.assign(this.input, { text: '', maxChars: MAX_LENGTH.remark, prompt: lanTxt.k_1672 });
    this.input.on(Ev.CHANGE, this.showLength, this);
    this.boxes.forEach((box, reason) => box.on(Ev.CHANGE, () => this.select(reason), this));
    this.btnCommit.clk(() => void this.report(record, commentId), this);
    this.btnReport.clk(() => ui.popup(CommentNoticeView), this);
    this.showLength();
    this.select(0);
  }

  private showLength(): void {
    this.txtLimit.textFlow = fill(lanTxt.k_25, this.input.text.length, MAX_LENGTH.remark);
  }
  private select(reason: number): void {
    this.reason = reason;
    // Setting every box makes them exclusive, and a second tap on the selected box leaves it
    // selected.
    this.boxes.forEach((box, i) => (box.selected = i === reason));
  }
  private async report(record: Review | Reply, commentId: number): Promise<void> {
    const { confId } = commentModel;
    const { id } = record;
    const { playerid } = userModel;
    const isAccepted = commentModel.send_106(confId, id, commentId, this.reason, this.input.text, playerid);
    // While the request was on its way, the form may have been opened for another comment.
    if ((await isAccepted) && this.stage && this.record === record) this.close();
  }
}

/** The rules for comments. */
export class CommentNoticeView extends View('CommentNoticeSkin') {
  override autoHideBackground = false;

  override onOpen(): void {
    this.lbl_content.textFlow = lanTxt.commentRules;
    this.btnCommit.clk(() => this.close(), this);
  }
}
