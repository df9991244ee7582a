/*
 * Lists the books in a popup; each row takes a book's id as its data and marks the book if it is
 * active.
 */
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { floatBook, showBook } from './bookDisplay.ts';
import { deedbookModel } from './DeedBookModel.ts';

const FLOAT = { range: 15, speed: 0.3 };

export class DeedBookTipRender extends Row('DeedBookTipRenderSkin')<number> {
  override onToStage(): void {
    // Started here and not in `dataChanged`, because `floatBook` registers a new step function at
    // each call.
    floatBook(this, FLOAT.range, FLOAT.speed);
  }
  protected override dataChanged(): void {
    showBook(this, this.data);
    this.img_yjh.visible = deedbookModel.isActive(this.data);
  }
}

/** What each book gives. */
export class DeedBookTipView extends View('DeedBookTipSkin') {
  override onOpen(): void {
    this.list.setDataArr(deedbookModel.getBookBtnArr());
  }
}
