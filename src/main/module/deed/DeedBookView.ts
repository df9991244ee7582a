/*
 * Shows the selected book with its progress and its tasks. `onOpen` takes the first tab from the
 * model, and a tap either moves to another tab or is refused with a message. Both ways of
 * selecting go through `openBook`, which draws what the model already holds and then sends c_7402
 * for that book. DEEDS_CHANGED only draws again, so the list keeps its scroll position.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, lanTxt, netSender, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { floatBook, showBook } from './bookDisplay.ts';
import { deedbookModel, DEEDS_CHANGED } from './DeedBookModel.ts';
import { DeedBookTipView } from './DeedBookTipView.ts';

/** The books as tabs, and the tasks of the selected one. */
export class DeedBookView extends View('DeedBookSkin') {
  private tab = 0;

  private get bookId(): number {
    // `tab` is an index into the model's book ids, not an id; 0 stands for a tab without a book.
    return deedbookModel.getBookBtnArr()[this.tab] ?? 0;
  }

  override onOpen(): void {
    this.tab = deedbookModel.getBookIndex();
    this.list_btn.on(Ev.ITEM_TAP, this.tabTapped, this);
    this.btnEffects.clk(() => ui.popup(DeedBookTipView), this);
    observer.on(DEEDS_CHANGED, this.draw, this);
    floatBook(this);
    this.openBook();
  }

  private tabTapped(): void {
    const { list_btn } = this;
    const missing = deedbookModel.getMissingBook(list_btn.selectedItem ?? 0);
    if (missing) {
      ui.showMsg(lanTxt.k_902, missing.bookName);
      // The list has already moved its selection when the tap arrives, so a refused tap must set
      // it back.
      list_btn.selectedIndex = this.tab;
    } else if (list_btn.selectedIndex !== this.tab) {
      this.tab = list_btn.selectedIndex;
      this.openBook();
    }
  }

  private openBook(): void {
    this.list.scrollV = 0;
    this.draw();
    netSender.c_7402(this.bookId);
  }

  private draw(): void {
    const { bookId, list_btn } = this;
    const { cur, count } = deedbookModel.getBookFinish(bookId);
    list_btn.setDataArr(deedbookModel.getBookBtnArr());
    list_btn.selectedIndex = this.tab;
    this.txt_act.textFlow = fill(lanTxt.k_901, cur, count);
    // At 4 of 5 the text shows; at 5 of 5 the image takes its place.
    this.txt_act.visible = cur < count;
    this.img_yjh.visible = cur >= count;
    showBook(this, bookId);
    this.list.setDataArr(deedbookModel.getDeedBookList(deedbookModel.tasksOf(bookId)));
  }
}

linkModel.register(Module.deedBook, { openView: DeedBookView, openType: 1 });
