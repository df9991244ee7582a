import { lanTxt, observer, purchase } from '#pub';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { describeBook } from './books.ts';
import { SCRIPTURES_CHANGED } from './events.ts';
import { type HeldBook, scripturesModel } from './ScripturesModel.ts';

/** The choice of a book for an empty slot. */
export class ScripturesLearnView extends View('ScripturesLearnSkin') {
  override onOpen(index: number, books: readonly HeldBook[]): void {
    const { lstItem, btnLearn } = this;
    lstItem.on(ROW_SELECTED, () => describeBook(this, lstItem.selectedItem), this);
    lstItem.setDataArr(books, 0);
    btnLearn.showEffect = true;
    btnLearn.clk(() => this.learn(index), this);
    // Close once the slot has a book: learning the same one again would raise it.
    const isTaken = (): boolean => !!scripturesModel.scriptures[index]?.info;
    observer.on(SCRIPTURES_CHANGED, () => isTaken() && this.close(), this);
  }

  private learn(index: number): void {
    const book = this.lstItem.selectedItem as HeldBook | undefined;
    if (!book) return ui.showMsg(lanTxt.k_11);
    if (purchase(1743).c_1706(index, book.itemId)) this.close();
  }
}
