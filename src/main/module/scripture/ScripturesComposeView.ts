/*
 * Lets the player place three books from the bag and sends them off to be composed into a new one.
 * Placing a book takes a copy off the count in the list, and taking it back returns the copy, so
 * list and places together hold what the bag held at the last rebuild. The result arrives as an
 * event, is shown at once, and the list is built anew shortly afterwards.
 */
import { Ev } from '#engine';
import { lanTxt, loopMgr, MovieClip, observer, purchase } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { ScripturesRender } from './books.ts';
import { SCRIPTURE_COMPOSED, SCRIPTURES_CHANGED } from './events.ts';
import { type HeldBook, scripturesModel } from './ScripturesModel.ts';

const COMPOSED_EFFECT = 3;
const REBUILD_AFTER = 500;
const RESULT_STAYS = 5000;

/** Three books from the bag become a new one. */
export class ScripturesComposeView extends View('ScripturesComposeSkin') {
  private books: HeldBook[] = [];
  /**
   * One entry for each place, undefined while it is free. The entries are the same objects as in
   * books, so a change of count shows in the list.
   */
  private chosen: (HeldBook | undefined)[] = [];
  /** True from a composition until the list is built anew: the placed books are used up. */
  private isSpent = false;

  override onOpen(): void {
    scripturesModel.on(SCRIPTURE_COMPOSED, this.showResult, this);
    observer.on(SCRIPTURES_CHANGED, this.checkBooks, this);
    this.lstItem.on(Ev.ITEM_TAP, this.choose, this);
    this.places.forEach((cell, i) => cell.clk(() => this.takeBack(i), this));
    this.btnCompose.clk(this.compose, this);
    this.hideResult();
    this.rebuild();
  }

  private get places(): ScripturesRender[] {
    return [this.item1, this.item2, this.item3];
  }

  private rebuild(): void {
    this.books = scripturesModel.getScripturesList();
    this.chosen = this.places.map(() => undefined);
    this.isSpent = false;
    this.emptyView.visible = !this.books.length;
    this.showBooks();
  }
  /**
   * Builds the list anew if the bag has changed: another book was raised with copies, or a result was lost with the
   * connection.
   */
  private checkBooks(): void {
    // Adds the placed copies back before comparing. With 3 copies in the bag and one placed, the
    // list says 2, and 2 + 1 matches the 3 held, so the player's choice survives.
    const known = this.books.map((book) => book.count + this.chosen.filter((one) => one === book).length);
    const held = scripturesModel.getScripturesList().map(({ count }) => count);
    if (String(held) !== String(known)) this.rebuild();
  }
  private showBooks(): void {
    this.lstItem.setDataArr(this.books);
    this.places.forEach((cell, i) => cell.setScriptureInfo(this.chosen[i]?.itemId ?? 0));
    this.btnCompose.showEffect = this.chosen.every(Boolean);
  }

  private showResult(itemId: number): void {
    this.isSpent = true;
    this.itemResult.setScriptureInfo(itemId);
    MovieClip.playViewMc({ contianer: this.boxMc, playTp: COMPOSED_EFFECT });
    // A hide still pending from the previous result would otherwise blank this one too early.
    loopMgr.clear(this.hideResult, this);
    loopMgr.once(this.afterResult, this, REBUILD_AFTER);
  }
  private afterResult(): void {
    this.rebuild();
    loopMgr.once(this.hideResult, this, RESULT_STAYS);
  }
  private hideResult(): void {
    this.itemResult.setScriptureInfo(0);
  }

  private choose(): void {
    const book = this.lstItem.selectedItem as HeldBook | undefined;
    // Finds the first free place, or -1 when all are taken.
    const free = this.chosen.indexOf(undefined);
    this.hideResult();
    // A book whose copies are all placed stays in the list with count 0 and can't be chosen again.
    if (!book || book.count < 1) return;
    if (free < 0) return ui.showMsg(lanTxt.k_42);
    this.chosen[free] = book;
    book.count--;
    this.showBooks();
  }
  private takeBack(place: number): void {
    const book = this.chosen[place];
    if (!book) return;
    this.chosen[place] = undefined;
    book.count++;
    this.showBooks();
  }

  private compose(): void {
    // Free places drop out here, so two placed books give two ids, fewer than the three places,
    // and the message appears.
    const itemIds = this.chosen.flatMap((book) => book?.itemId ?? []);
    if (itemIds.length < this.chosen.length) ui.showMsg(lanTxt.k_43);
    else if (!this.isSpent) purchase(1744).c_1708(itemIds);
  }
}
