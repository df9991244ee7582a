/*
 * Fills the popup with one book's text and pictures, then unfolds the background while the close
 * image fades in.
 */
import { Ease, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { View } from '#core/views/View';
import { floatBook, showBook } from './bookDisplay.ts';

const [GROW, FADE, FLOURISH_AFTER] = [150, 300, 180];

/** Announces a book that was activated. */
export class DeedBookSucView extends View('DeedBookSucSkin') {
  override anima = 0;

  override onOpen(bookId: number): void {
    showBook(this, bookId);
    floatBook(this);
    Tween.get(Object.assign(this.bgGrp, { scaleY: 0 })).to({ scaleY: 1 }, GROW, Ease.sineIn);
    Tween.get(Object.assign(this.imgClose, { alpha: 0 })).to({ alpha: 1 }, FADE);
    // 180 is later than GROW's 150, so the flourish starts only once the background has reached
    // its full height.
    loopMgr.once(this.flourish, this, FLOURISH_AFTER);
  }

  private flourish(): void {
    MovieClip.addDisplayMc(this.mcGrp, { url: 'xsjq_reminder', pos: { x: 320, y: 120 } }, true);
  }
}
