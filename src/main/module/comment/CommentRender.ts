/*
 * Draws a comment with its buttons and nested replies, and a single reply that can be reported.
 * The tap handlers read this.data when they run, so they act on the comment the row shows at that
 * moment. Likes and requests for more replies go through commentModel, which replaces the review
 * when the answer arrives; the row never edits its data.
 */
import { fill, HtmlUtil, lanTxt } from '#pub';
import { showInLine } from '#common/players/playerMarks';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { CommentInputView, Subject } from './CommentInputView.ts';
import { commentModel } from './CommentModel.ts';
import { CommentReportView } from './CommentReportView.ts';
import type { Reply, Review } from './service.ts';

const BOTTOM_MARGIN = 14;

/** A comment with its replies. */
export class CommentRender extends Row('CommentRenderSkin')<Review> {
  override onToStage(): void {
    this.btnLike.clk(this.like, this);
    this.btnReply.clk(
      () => ui.popup(CommentInputView, { params: [Subject.reply, this.data.id, this.data.player.name] }),
      this,
    );
    this.btnReport.clk(() => ui.popup(CommentReportView, { params: [Subject.comment, this.data] }), this);
    this.lblMore.clk(() => commentModel.send_105(commentModel.confId, this.data.id), this);
  }

  protected override dataChanged(): void {
    const { player, content, time, likes, isLiked, replies, replyCount } = this.data;
    this.faceView.setHeadInfo(player.head, player.headFrame);
    fitText(this.lblName, player.name, 260, [22, 18]);
    this.lblTime.textFlow = commentModel.getdayStr(time);
    // The text comes from a player, so it is escaped; otherwise a tag typed into a comment would
    // be read as markup.
    this.lbl_content.textFlow = HtmlUtil.escape(content);
    this.btnLike.label = fill(isLiked ? lanTxt.commentLiked : lanTxt.commentLike, likes).markup;
    this.lstReply.setDataArr(replies);
    showInLine(this.lstReply, !!replies.length);
    // A review may carry only some of its replies: with 2 of 5 present the line appears and names
    // 5, and once all are present it goes.
    showInLine(this.lblMore, replyCount > replies.length);
    this.lblMore.textFlow = fill(lanTxt.commentAllReplies, replyCount);
    // Must stay last, because the height of the body depends on the texts set above and on which
    // lines are shown.
    this.height = this.grpBody.y + this.grpBody.height + BOTTOM_MARGIN;
  }

  private like(): void {
    // isLiked changes only with the service's answer. A quick second tap therefore gets past this
    // check, but commentModel drops a request that equals one still waiting.
    if (this.data.isLiked) ui.showMsg(lanTxt.commentLikedBefore);
    else commentModel.send_104(commentModel.confId, this.data.id);
  }
}

/** A reply. A tap opens the form that reports it. */
export class CommentPlayRender extends Row('CommentPlayRenderSkin')<Reply> {
  override onToStage(): void {
    this.clk(() => ui.popup(CommentReportView, { params: [Subject.reply, this.data] }), this);
  }
  protected override dataChanged(): void {
    this.lbl_content.textFlow = fill(lanTxt.commentReply, this.data.name, this.data.content);
  }
}
