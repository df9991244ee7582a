/*
 * Shows the comments of one feature as a scrolling list under a header that folds away. Opening
 * resets the shared model to the wall's id and asks for a page; the model's events then redraw the
 * list from what it holds. Scrolling only notes that a further page is due, and the request leaves
 * when the movement ends. The same scroll events decide whether the header is folded.
 */
import { Ev, Tween } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CommentInputView, Subject } from './CommentInputView.ts';
import { commentModel } from './CommentModel.ts';
import { COMMENTS_CHANGED, COMMENTS_COUNTED } from './events.ts';

/** The height of the list with and without the header above it. */
const HEIGHT = { withHeader: 544, alone: 746 };
const FOLD_MS = 300;
/** The next page is loaded when the list is scrolled this near to its end. */
const NEAR_END = 40;

/** A wall: the comments on one feature, loaded page by page. */
export class CommentaryView extends View('CommentarySkin') {
  private lastScroll = 0;
  private isFolded = false;
  private isPageDue = false;

  override onOpen(menuId: number, param?: number): void {
    const row = commentModel.getComCfg(menuId, param);
    // Without a row for this feature the view closes before it has listened to anything or touched
    // the model.
    if (!row) return this.close();
    const { id, name, banner, icon } = row;
    for (const event of [COMMENTS_CHANGED, COMMENTS_COUNTED]) observer.on(event, this.showReviews, this);
    this.scroller.on(Ev.CHANGE, this.listScrolled, this);
    this.scroller.on(Ev.CHANGE_END, this.scrollEnded, this);
    this.btnComment.clk(() => ui.popup(CommentInputView, { params: [Subject.comment, id, name] }), this);
    this.btnClose.clk(() => this.close(), this);
    this.list.setDataArr(null);
    // The model has to point at this wall before the request below, since that request takes no
    // wall id and showReviews reads the count by the model's confId.
    commentModel.reset(id);
    this.grpHead.visible = !banner;
    this.imgHead.source = !banner && icon ? `${icon}_jpg` : null;
    this.imgBanner.source = banner ? `${banner}_jpg` : 'pl_banner_01_png';
    this.bgView.title = name;
    this.txtCount.text = '';
    this.txtNo.visible = this.isFolded = this.isPageDue = false;
    this.list.scrollV = this.lastScroll = 0;
    this.grpTop.scale = 1;
    this.grpContent.height = HEIGHT.withHeader;
    commentModel.send_101();
  }
  override destroy(): void {
    this.scroller.stop();
    this.stopFolding();
  }

  private showReviews(): void {
    const { reviews, confId } = commentModel;
    this.list.setDataArr(reviews);
    this.txtNo.visible = !reviews.length;
    this.txtCount.textFlow = fill(lanTxt.commentCount, commentModel.getComCount(confId) ?? 0);
  }

  private listScrolled(): void {
    const { scrollV, contentHeight, height } = this.list;
    // Content of at most 746 fits into the folded list, so it neither folds the header nor asks
    // for a page.
    if (contentHeight <= HEIGHT.alone) return;
    if (commentModel.hasMore && scrollV + height >= contentHeight - NEAR_END) this.isPageDue = true;
    // Folding needs a step from the top, such as 0 to 10; only a pull beyond the top, such as -10,
    // unfolds.
    if (this.lastScroll <= 0 && scrollV > 0) this.fold(true);
    else if (scrollV < 0) this.fold(false);
    this.lastScroll = scrollV;
  }
  private scrollEnded(): void {
    if (this.isPageDue) commentModel.send_101();
    this.isPageDue = false;
  }

  /** Hides the header to make room for the list, or shows it again. */
  private fold(folded: boolean): void {
    if (folded === this.isFolded) return;
    this.isFolded = folded;
    // Tweens still running towards the other state would compete with the new ones for scale and
    // height.
    this.stopFolding();
    const scale = folded ? 0 : 1;
    Tween.get(this.grpTop).to({ scaleX: scale, scaleY: scale }, FOLD_MS);
    Tween.get(this.grpContent).to({ height: folded ? HEIGHT.alone : HEIGHT.withHeader }, FOLD_MS);
  }
  private stopFolding(): void {
    Tween.removeTweens(this.grpTop);
    Tween.removeTweens(this.grpContent);
  }
}
